#include "platform/local/local_attribution.h"

#include "platform/local/switchboard.h"

#include <charconv>
#include <utility>

namespace platform {

LocalAttribution::LocalAttribution() {
    switchboard().everyStep([this] { deliver(); });
}

std::string LocalAttribution::dataOf(std::string_view link) {
    link = link.substr(0, link.find_first_of("#\r\n"));
    if (const size_t query = link.find('?'); query != link.npos) link.remove_prefix(query + 1);

    // A "+" stays as it is: it is a Base64 digit here, not a space.
    std::string data;
    for (size_t at = 0; at < link.size(); ++at) {
        unsigned char byte = 0;
        const char* digits = link.data() + at + 1;
        const bool escape =
            link[at] == '%' && at + 2 < link.size() && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2;
        data += escape ? char(byte) : link[at];
        if (escape) at += 2;
    }
    return data;
}

void LocalAttribution::deliver() {
    std::vector<std::string>& links = switchboard().openedLinks;
    if (switchboard().failing("attribution")) links.clear();
    if (!receiver || links.empty()) return;
    delivered = dataOf(links.front());
    links.erase(links.begin());
    // A copy, since the receiver may replace itself.
    const Receiver current = receiver;
    current(delivered);
}

} // namespace platform
