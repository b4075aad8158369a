#pragma once
#include "engine/display/texture.h"

namespace practice {

// Renders an SVG text at so many pixels for each of its units. Throws when it is damaged.
engine::Pixels render(const engine::Text& svg, double scale);

}  // namespace practice
