/*
 * Lets GLib repair the bytes, copies the result and frees GLib's own buffer.
 */
#include "platform/utf8.h"

#include <glib.h>

std::string platform::asUtf8(std::string_view bytes) {
    char* valid = g_utf8_make_valid(bytes.empty() ? "" : bytes.data(), static_cast<gssize>(bytes.size()));
    std::string text = valid;
    g_free(valid);
    return text;
}
