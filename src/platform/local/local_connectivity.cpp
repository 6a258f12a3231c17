#include "platform/local/local_connectivity.h"

#include "platform/http.h"
#include "platform/local/switchboard.h"
#include "platform/settings.h"

namespace platform {

bool LocalConnectivity::reachable() const {
    return !switchboard().offline;
}

bool LocalConnectivity::probe(int timeoutMilliseconds) {
    if (switchboard().unavailable("connectivity")) return false;
    const std::string address = settings().get("connectivityProbeUrl");
    if (address.empty()) return true;
    const int status =
        http().fetch({.url = address, .timeoutMilliseconds = timeoutMilliseconds, .statusOnly = true}).status;
    return status >= 200 && status <= 298;
}

} // namespace platform
