#include "platform/local/local_connectivity.h"

#include "platform/local/switchboard.h"
#include "platform/settings.h"

#include <curl/curl.h>
#include <memory>

namespace platform {

namespace {

size_t discard(char*, size_t size, size_t count, void*) {
    return size * count;
}

bool answers(const std::string& address, long timeoutMilliseconds) {
    const std::unique_ptr<CURL, void (*)(CURL*)> request(curl_easy_init(), curl_easy_cleanup);
    if (!request) return false;
    curl_easy_setopt(request.get(), CURLOPT_URL, address.c_str());
    curl_easy_setopt(request.get(), CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(request.get(), CURLOPT_TIMEOUT_MS, timeoutMilliseconds);
    curl_easy_setopt(request.get(), CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(request.get(), CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(request.get(), CURLOPT_WRITEFUNCTION, discard);
    return curl_easy_perform(request.get()) == CURLE_OK;
}

} // namespace

bool LocalConnectivity::reachable() const {
    return !switchboard().offline;
}

bool LocalConnectivity::probe(int timeoutMilliseconds) {
    if (switchboard().unavailable("connectivity")) return false;
    const std::string address = settings().get("connectivityProbeUrl");
    return address.empty() || answers(address, timeoutMilliseconds);
}

} // namespace platform
