/*
 * Three independent displays: one dims a button by the backend's login state when asked to, one
 * falls back to a default picture at the start, and one copies a name out of the opening link.
 */
#include "online/account/login_displays.h"

#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/attribution.h"
#include "platform/backend.h"
#include "platform/log.h"
#include "storage/text_fields.h"

void BtnSocialActivation::checkConnection() {
    const float opacity = platform::backend().isLoggedIn() ? 1 : 0.5f;
    btnEnviar->child(0).get<Text>().color.a = opacity;
    btnEnviar->child(1).get<Image>().color.a = opacity;
}

void LoadProfilePic::onStart() {
    if (!platform::backend().isLoggedIn()) profilePic->picture = defaultPicture;
}

void GetDataLink::onStart() {
    constexpr std::string_view wanted = "namestring=";
    const std::string data = platform::attribution().lastLink();
    logInfo("Opened with: {}", data);
    // From "a=1&namestring=Ann" the text becomes "Ann". If the parameter occurs twice the last one
    // wins; without it the text stays.
    for (const std::string_view parameter : fields::split(data, '&'))
        if (parameter.starts_with(wanted)) texto->text = parameter.substr(wanted.size());
}
