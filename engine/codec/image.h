#pragma once
#include <optional>

#include "engine/codec/pixels.h"
#include "engine/core/background.h"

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

// The size that the image will have, or nothing if it will not be decoded: it is none, or too large.
std::optional<PictureSize> imageSize(ByteView bytes);

// Converts from the straight alpha of files to the premultiplied alpha of Pixels.
void multiplyAlpha(Pixels& pixels);
void divideAlpha(Pixels& pixels);

}  // namespace engine
