#pragma once
#include "engine/controls/theme.h"
#include "engine/display/image.h"

// The gallery's looks, drawn by code.
namespace skins {

using engine::u32;

inline constexpr u32 INK = 0x17120F, PANEL = 0x2A211B, EDGE = 0x8A6A3C, GOLD = 0xE3BD76, CREAM = 0xF4E7C9,
                     DIM = 0x9C8B70;
inline constexpr u32 RED = 0xA63A2B, GREEN = 0x3F7D5C, BLUE = 0x3A6C8F;

// A box with round corners, lighter at the top, that stretches.
engine::Ref<engine::Scale9Image> box(u32 color, u32 edge, float width = 0, float height = 0,
                                     float radius = 8);
engine::Ref<engine::DisplayObject> disc(float size, u32 color, u32 edge);
engine::Ref<engine::DisplayObject> tick(bool round, bool ticked);
engine::Ref<engine::Texture> seal(u32 color, float size = 64);  // a small emblem

engine::Ref<engine::Theme> dress(engine::Container* root);

}  // namespace skins
