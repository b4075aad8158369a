/*
 * Pairs a function that yields a picture's bytes again with one that logs a failed restoration,
 * choosing between rereading the file and keeping a copy.
 */
#include "framework/resource/picture_at.h"

#include "engine/store/file.h"
#include "framework/logger/log.h"
#include "framework/resource/byte_packet.h"

namespace framework {

TextureRoot::Source pictureAt(const Text& url, ByteView picture, std::function<Bytes(Bytes)> change) {
  const auto onRead = [url](bool isBack) {
    if (!isBack) Log::log(nullptr, "Texture restoration failed:" + url);
  };
  const auto file = File::fromAddress(url);
  if (!file) {
    const ByteView data = BytePacket::dataOf(picture);
    return {[kept = Bytes(data.begin(), data.end())] { return kept; }, onRead};
  }
  const auto read = [file = *file, change = std::move(change)] {
    Bytes bytes = file.readAll().value_or(Bytes());
    if (change) bytes = change(std::move(bytes));
    // Keeps as many leading bytes as the picture has, so the picture has to lie at the front of
    // the packet.
    bytes.resize(BytePacket::dataOf(bytes).size());
    return bytes;
  };
  return {read, onRead};
}

}  // namespace framework
