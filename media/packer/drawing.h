#pragma once
#include "engine/display/texture.h"

namespace packer {

// Renders an SVG text. scale is the number of pixels for each unit. Throws when the text is damaged.
engine::Pixels render(const engine::Text& svg, double scale);

// For opaque pictures. JPEG files are small and fast to decode.
engine::Bytes encodeJpeg(const engine::Pixels& pixels);

}  // namespace packer
