#pragma once

#include "platform/connectivity.h"

/// Whether the internet can really be reached right now. Every call asks anew, and blocks for up to five seconds.
struct InternetClass {
    static bool hasConnection() { return platform::connectivity().probe(); }
};
