#pragma once
#include "game/component/parts.h"

namespace game {

// A picture that a server names; one that nobody drew is the usual one of its kind.
inline Ref<Texture> textureOr(Parts& view, const Text& name, const Text& usual) {
  Ref<Texture> own = view.texture(name);
  return own ? own : view.texture(usual);
}

}  // namespace game
