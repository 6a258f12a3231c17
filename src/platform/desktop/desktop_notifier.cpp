/*
 * Sends notifications over the D-Bus session bus. Both public functions share one connection, made
 * on first use, and sending merely queues a message, which the flush pushes out.
 */
#include "platform/desktop/desktop_notifier.h"

#include "platform/assets.h"
#include "platform/log.h"

#include <gio/gio.h>

namespace platform {

namespace {

/// Null where the desktop has none.
GDBusConnection* sessionBus() {
    // A failed attempt is remembered too, so there is no second try in this process.
    static GDBusConnection* const bus = g_bus_get_sync(G_BUS_TYPE_SESSION, nullptr, nullptr);
    return bus;
}

/// By its path, since a game that has not been installed is in no icon theme.
std::string icon() {
    return Assets(Assets::besideExecutable()).locate("art/startup/app_icon.svg").value_or("");
}

} // namespace

void notifyDesktop(const std::string& title, const std::string& text, bool sound) {
    GDBusConnection* const bus = sessionBus();
    if (!bus) {
        logInfo("The desktop has no notification service to show \"{}\"", text);
        return;
    }
    // GLib would otherwise end the whole process when the session bus closes.
    g_dbus_connection_set_exit_on_close(bus, false);

    constexpr const char* service = "org.freedesktop.Notifications";
    constexpr guint32 replacesNone = 0;
    constexpr gint32 defaultLifetime = -1;
    GVariantBuilder hints;
    g_variant_builder_init(&hints, G_VARIANT_TYPE_VARDICT);
    g_variant_builder_add(&hints, "{sv}", "suppress-sound", g_variant_new_boolean(!sound));
    g_variant_builder_add(&hints, "{sv}", "desktop-entry", g_variant_new_string("mitzlings-tumble"));
    // The variant copies the strings, so they need not outlive this call. The null stands for an
    // empty list of actions, and building the variant uses up the hints.
    GVariant* arguments = g_variant_new("(susssasa{sv}i)", "Mitzlings Tumble", replacesNone, icon().c_str(),
                                        title.c_str(), text.c_str(), nullptr, &hints, defaultLifetime);
    g_dbus_connection_call(bus, service, "/org/freedesktop/Notifications", service, "Notify", arguments, nullptr,
                           G_DBUS_CALL_FLAGS_NONE, -1, nullptr, nullptr, nullptr);
}

void flushNotifications() {
    if (GDBusConnection* bus = sessionBus()) g_dbus_connection_flush_sync(bus, nullptr, nullptr);
}

} // namespace platform
