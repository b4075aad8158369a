#pragma once
#include "engine/core/signal.h"

namespace engine {

enum class BlockFormat : u8;

// The capabilities of the present GL context. Without one, as in tests and tools, textures only have a size.
class Gpu {
 public:
  static bool hasContext();
  // Software renderers draw compressed textures slowly, so these are decoded when they load.
  static bool isSoftware();
  static bool supports(BlockFormat format);
  static inline int maxTextureSize = 0;  // width and height limit; set with each context

  // For runs that nobody watches: each image is replaced by a single texel of the same nominal size, and
  // packets are not decoded. A new context loads the real images.
  static inline bool usesStandIns = false;

  // Normally an image that has to be reloaded appears some frames later. For screenshots this makes the frame
  // wait for it.
  static inline bool waitsForPictures = false;

  // Called by the window. When the system has replaced the context, contextLost() is called first.
  static void contextCreated();
  static void contextLost();
  // A new context exists: textures that are rendered at run time must be rendered again.
  static Signal<>& renewed();

  // Called by the painter: textures freed while a frame is collected are deleted after it.
  static void holdTextures(bool hold);
  static void freeTexture(u32 handle);
};

}  // namespace engine
