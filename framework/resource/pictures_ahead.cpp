/*
 * Fetches and decodes pictures in the background and keeps them in one shared list until decode()
 * asks for the same bytes. A request is matched by content, not by address, and takes its entry
 * out of the list. forget() ends outstanding reads before it empties the list.
 */
#include "framework/resource/pictures_ahead.h"

#include <mutex>

#include "engine/codec/image.h"
#include "engine/display/gpu.h"
#include "engine/net/load.h"
#include "framework/resource/byte_packet.h"

namespace framework {
namespace {

struct Ahead {
  Bytes packet;
  // A view into packet, whose bytes therefore must not change while the entry lives.
  ByteView picture;
  Pixels pixels;
  void decode() {  // decodes once; a second thread waits for the first
    std::call_once(begun, [this] { pixels = decodeImage(picture); });
  }
  std::once_flag begun;
};

struct Readers : Owner {
  List<std::shared_ptr<Ahead>> all;
};
Readers& readers() {
  static auto* all = new Readers;
  return *all;
}

}  // namespace

void PicturesAhead::read(const List<Text>& packets) {
  if (Gpu::usesStandIns) return;
  for (const Text& url : packets)
    load(&readers(), {.url = url}, [](Answer& answer) {
      if (!answer) return;  // the error is reported when the picture is requested regularly
      auto ahead = std::make_shared<Ahead>();
      ahead->packet = std::move(answer.body);
      ahead->picture = BytePacket::dataOf(ahead->packet);
      // ATF data is uploaded to the GPU as it is, so there are no pixels to prepare.
      if (textOf(ahead->picture).starts_with("ATF")) return;
      readers().all.push_back(ahead);
      inBackground(
          &readers(), [ahead] { return ahead->decode(), true; }, [](bool) {});
    });
}

void PicturesAhead::decode(Object* owner, ByteView picture, std::function<void(Pixels&)> done) {
  auto& all = readers().all;
  const auto found = std::ranges::find_if(
      all, [&](const auto& ahead) { return std::ranges::equal(ahead->picture, picture); });
  if (found == all.end()) {
    if (const auto standIn = standInFor(picture))
      inBackground(
          owner, [standIn] { return *standIn; }, std::move(done));
    else
      decodeImage(owner, Bytes(picture.begin(), picture.end()), std::move(done));
    return;
  }
  inBackground(
      owner,
      [ahead = *found] {
        // Waits if the preload is still decoding, or decodes here if it has not begun. The pixels
        // are moved out, so an entry can serve a single request.
        ahead->decode();
        return std::move(ahead->pixels);
      },
      std::move(done));
  all.erase(found);
}

void PicturesAhead::forget() {
  readers().endAll();  // cancels the reads that are still running
  readers().all.clear();
}

}  // namespace framework
