#pragma once
#include "engine/core/types.h"

namespace engine {

enum class BlockFormat : u8;

// What the present GPU context can do. Without one (tests, tools) textures keep their sizes and nothing else.
class Gpu {
 public:
  static bool hasContext();
  static bool isSoftware();  // compressed textures are decoded when they load: drawing them is slow there
  static bool supports(BlockFormat format);
  static inline int maxTextureSize = 0;  // of a side; a new context sets it

  // Where nobody looks, one texel stands in for each image, and keeps its size; packets are not decoded.
  // A new context brings the real ones.
  static inline bool usesStandIns = false;

  // For the window. After a new context every texture uploads itself again.
  static void contextCreated();
  static void contextLost();

  // For the painter: a texture that is freed while its frame is collected goes afterwards.
  static void holdTextures(bool hold);
  static void freeTexture(u32 handle);
};

}  // namespace engine
