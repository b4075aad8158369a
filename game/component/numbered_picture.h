#pragma once
#include "game/component/parts.h"

namespace game {

// One of the pictures of a view that a server chooses by its number or name. One that nobody has drawn looks
// like the usual one.
inline Ref<Texture> numberedPicture(Parts& view, const Text& kind, const Text& number,
                                    const Text& usual = "1") {
  const Ref<Texture> own = view.texture(kind + number);
  return own ? own : view.texture(kind + usual);
}
inline Ref<Texture> numberedPicture(Parts& view, const Text& kind, i32 number, const Text& usual = "1") {
  return numberedPicture(view, kind, std::to_string(number), usual);
}

}  // namespace game
