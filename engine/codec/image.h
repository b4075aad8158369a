#pragma once
#include "engine/core/background.h"
#include "engine/display/texture.h"

namespace engine {

// PNG, JPEG, GIF (its first frame) or PIX. Empty, with a line in the log, for anything else. From any thread.
Pixels decodeImage(ByteView bytes);
Bytes encodePng(const Pixels& pixels);

// The same on another thread:  decodeImage(this, bytes, [=](Pixels& pixels) { ... });
template <class O, class Done>
TicketId decodeImage(O* owner, Bytes bytes, Done done) {
  return inBackground(
      owner, [bytes = std::move(bytes)] { return decodeImage(bytes); }, std::move(done));
}

// The same for a picture that only becomes a texture: it may be a stand-in (Gpu::usesStandIns).
std::optional<Pixels> standInFor(ByteView bytes);
template <class O, class Done>
TicketId decodeTexture(O* owner, ByteView bytes, Done done) {
  if (auto standIn = standInFor(bytes))
    return inBackground(
        owner, [standIn] { return *standIn; }, std::move(done));
  return decodeImage(owner, Bytes(bytes.begin(), bytes.end()), std::move(done));
}

// Pixels carry colours multiplied by alpha; files do not.
void multiplyAlpha(Pixels& pixels);
void divideAlpha(Pixels& pixels);

}  // namespace engine
