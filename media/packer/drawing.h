#pragma once
#include "engine/display/texture.h"

namespace realm {

// Renders an SVG text at so many pixels for each of its units. Throws when it is damaged.
engine::Pixels render(const engine::Text& svg, double scale);

// For opaque pictures: small, and read in a moment.
engine::Bytes encodeJpeg(const engine::Pixels& pixels);

}  // namespace realm
