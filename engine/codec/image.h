#pragma once
#include "engine/core/background.h"
#include "engine/display/texture.h"

namespace engine {

// Decodes PNG, JPEG, GIF (first frame) or PIX. Returns no pixels and logs the reason for anything else. Any
// thread may call it.
Pixels decodeImage(ByteView bytes);
Bytes encodePng(const Pixels& pixels);

// The same on another thread:  decodeImage(this, bytes, [=](Pixels& pixels) { ... });
template <class O, class Done>
TicketId decodeImage(O* owner, Bytes bytes, Done done) {
  return inBackground(
      owner, [bytes = std::move(bytes)] { return decodeImage(bytes); }, std::move(done));
}

// Returns a placeholder if only the size matters (Gpu::usesStandIns).
std::optional<Pixels> standInFor(ByteView bytes);
template <class O, class Done>
TicketId decodeTexture(O* owner, ByteView bytes, Done done) {
  if (auto standIn = standInFor(bytes))
    return inBackground(
        owner, [standIn] { return *standIn; }, std::move(done));
  return decodeImage(owner, Bytes(bytes.begin(), bytes.end()), std::move(done));
}

// Converts from the straight alpha of files to the premultiplied alpha of Pixels.
void multiplyAlpha(Pixels& pixels);
void divideAlpha(Pixels& pixels);

}  // namespace engine
