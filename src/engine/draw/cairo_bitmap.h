#pragma once

/// The bridge between our bitmaps and Cairo, for the drawing code only.

#include "engine/draw/bitmap.h"

#include <cairo.h>

#include <functional>
#include <memory>

using CairoSurface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

/// What `draw` paints on a clear surface of this size.
Bitmap paintWithCairo(int width, int height, const std::function<void(cairo_t*)>& draw);
CairoSurface toCairo(const Bitmap& bitmap);
