#pragma once

/// The privacy policy and the terms, as windows that any screen can carry.

#include "scenes/kit/window.h"

kit::Window addPolicyPage(kit::Node screen);
kit::Window addTermsPage(kit::Node screen);
