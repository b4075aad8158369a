#pragma once
#include "game/component/parts.h"

namespace game {

// One of the pictures of a view that a server chooses by its number or name. One that nobody has drawn looks
// like the first.
inline Ref<Texture> numberedPicture(Parts& view, const Text& kind, const Text& number) {
  const Ref<Texture> own = view.texture(kind + number);
  return own ? own : view.texture(kind + "1");
}
inline Ref<Texture> numberedPicture(Parts& view, const Text& kind, i32 number) {
  return numberedPicture(view, kind, std::to_string(number));
}

}  // namespace game
