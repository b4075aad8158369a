/*
 * Restores a texture in two ways: reloadTexture() loads the address asynchronously and uploads the
 * picture, while pictureIn() returns a function that reads a local file on the spot. Both apply
 * change first and then look for the picture in the result.
 */
#include "framework/resource/reload_texture.h"

#include "engine/codec/image.h"
#include "engine/store/file.h"
#include "framework/core/packet/byte_packet.h"
#include "framework/logger/log.h"
#include "framework/util/loader_util.h"

namespace framework {
namespace {

void upload(TextureRoot* root, ByteView bytes, std::function<void(bool isRestored)> done) {
  ByteView picture = BytePacket::dataOf(bytes);
  if (textOf(picture).starts_with("ATF")) {
    if (!root->uploadAtf(picture, [done] { done(true); })) done(false);
    return;
  }
  decodeTexture(root, picture, [root, done](Pixels& pixels) {
    // Empty pixels mean that decoding failed; nothing is uploaded then.
    if (!pixels.isEmpty()) root->uploadPixels(pixels);
    done(!pixels.isEmpty());
  });
}

}  // namespace

void reloadTexture(TextureRoot* root, const Text& url, std::function<void()> done,
                   std::function<Bytes(Bytes)> change) {
  LoaderUtil::loadBinary(root, url, [=](std::optional<Bytes>& bytes) {
    // loadBinary() has already logged the failure, so just the end is reported.
    if (!bytes) return done();
    upload(root, change ? change(std::move(*bytes)) : *bytes, [=](bool isRestored) {
      if (!isRestored) Log::log(nullptr, "Texture restoration failed:" + url);
      done();
    });
  });
}

std::function<Bytes()> pictureIn(const Text& url, std::function<Bytes(Bytes)> change) {
  const auto file = File::fromAddress(url);
  if (!file) return nullptr;
  return [file = *file, change = std::move(change)] {
    Bytes bytes = file.readAll().value_or(Bytes());
    if (change) bytes = change(std::move(bytes));
    // Drops what follows the picture; resize() keeps the front, where the picture has to be.
    bytes.resize(BytePacket::dataOf(bytes).size());
    return bytes;
  };
}

}  // namespace framework
