/*
 * Tracks whether a GL context exists and what it can do, and decides when texture handles are
 * deleted. While a frame is collected, freeTexture() only queues them, and holdTextures(false)
 * deletes the queue. Without a context, handles are dropped without a GL call.
 */
#include "engine/display/gpu.h"

#include <epoxy/gl.h>

#include "engine/codec/image_blocks.h"
#include "engine/display/texture.h"

namespace engine {
namespace {

struct State {
  bool hasContext = false, isSoftware = false, holds = false;
  std::vector<u32> freed;  // deleted when holdTextures(false) is called
};
State& state() {
  // Never destroyed, so objects that free textures during program exit can still use it.
  static auto* state = new State;
  return *state;
}

}  // namespace

bool Gpu::hasContext() { return state().hasContext; }
bool Gpu::isSoftware() { return state().isSoftware; }

bool Gpu::supports(BlockFormat format) {
  auto has = [](const char* extension) { return epoxy_has_gl_extension(extension); };
  if (!hasContext() || isSoftware()) return false;
  switch (format) {
    case BlockFormat::Dxt1:
      return has("GL_EXT_texture_compression_s3tc") || has("GL_EXT_texture_compression_dxt1");
    case BlockFormat::Dxt5: return has("GL_EXT_texture_compression_s3tc");
    case BlockFormat::Etc1: return has("GL_OES_compressed_ETC1_RGB8_texture");
  }
  return false;
}

void Gpu::contextCreated() {
  State& gpu = state();
  gpu.hasContext = true;
  glGetIntegerv(GL_MAX_TEXTURE_SIZE, &maxTextureSize);
  auto* renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  // glGetString() may return null, from which a string_view must not be built.
  std::string_view name = renderer ? renderer : "";
  gpu.isSoftware = false;
  for (std::string_view software : {"llvmpipe", "softpipe", "swrast", "SwiftShader"})
    gpu.isSoftware |= name.find(software) != name.npos;
  // Comes last, so that listeners already see the new limits.
  renewed()();
}

Signal<>& Gpu::renewed() {
  static auto* signal = new Signal<>;
  return *signal;
}

void Gpu::contextLost() {
  state().hasContext = false;
  // These handles died with their context; deleting them later could hit textures of the next one.
  state().freed.clear();
  TextureRoot::forgetAll();
}

void Gpu::holdTextures(bool hold) {
  State& gpu = state();
  gpu.holds = hold;
  if (hold || gpu.freed.empty()) return;
  if (gpu.hasContext) glDeleteTextures(static_cast<int>(gpu.freed.size()), gpu.freed.data());
  gpu.freed.clear();
}

void Gpu::freeTexture(u32 handle) {
  State& gpu = state();
  if (gpu.holds)
    gpu.freed.push_back(handle);
  else if (gpu.hasContext)
    glDeleteTextures(1, &handle);
}

}  // namespace engine
