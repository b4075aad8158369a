#pragma once
#include "gallery/page.h"
#include "game/component/kit.h"

namespace gallery {

// Creates a page that uses the game's textures, and shows it when they have loaded.
engine::Ref<engine::DisplayObject> kitPage(void (*describe)(game::Group& page));
// Adds a framed section with a title to the page.
game::Group* section(game::Group& page, const engine::Text& title, const engine::Rect& at);

}  // namespace gallery
