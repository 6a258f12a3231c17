#pragma once

#include "scenes/kit/node.h"

class Loading;

/// A map's full-screen "LoadingWindow", hidden at first. Activating it and calling `click` builds the map afresh.
Loading& addLoadingWindow(kit::Node screen);
