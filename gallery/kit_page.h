#pragma once
#include "gallery/page.h"
#include "game/component/kit.h"

namespace gallery {

// A page drawn with the game's own textures, which load first.
engine::Ref<engine::DisplayObject> kitPage(void (*describe)(game::Group& page));
// A framed part of it with a title.
game::Group* section(game::Group& page, const engine::Text& title, const engine::Rect& at);

}  // namespace gallery
