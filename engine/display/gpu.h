#pragma once
#include "engine/core/signal.h"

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

  // A picture that has to be read again shows a moment later. In a frame that somebody keeps it is there.
  static inline bool waitsForPictures = false;

  // For the window, also when the system has changed the context itself: first that the old one is lost.
  static void contextCreated();
  static void contextLost();
  static Signal<>& renewed();  // there is a new one: who draws into textures does it again

  // For the painter: a texture that is freed while its frame is collected goes afterwards.
  static void holdTextures(bool hold);
  static void freeTexture(u32 handle);
};

}  // namespace engine
