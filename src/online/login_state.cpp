/*
 * Asks the backend only if the social network has a login.
 */
#include "online/login_state.h"

#include "platform/backend.h"
#include "platform/social_network.h"

bool online::isLoggedIn() {
    return platform::socialNetwork().isLoggedIn() && platform::backend().isLoggedIn();
}
