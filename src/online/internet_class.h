#pragma once

#include "platform/connectivity.h"

/// Whether the internet can really be reached.
struct InternetClass {
    static bool hasConnection() { return platform::connectivity().answering(); }
};
