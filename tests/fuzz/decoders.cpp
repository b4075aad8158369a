/*
 * Maps the name of a format to a function that pushes raw bytes through the engine's reader for
 * it. Results are dropped, since the bytes matter and not the output. Several feeders go on to
 * decode, play, write back or lay out what was read, so that later stages meet the same input.
 */
#include "tests/fuzz/decoders.h"

#include <algorithm>
#include <thread>

#include "engine/codec/atf.h"
#include "engine/codec/image.h"
#include "engine/codec/json.h"
#include "engine/codec/xml.h"
#include "engine/core/bytes.h"
#include "engine/media/mixer.h"
#include "engine/text/text_field.h"

using namespace engine;

static void feedPicture(ByteView bytes) { decodeImage(bytes); }

static void feedTexture(ByteView bytes) {
  if (auto atf = Atf::read(bytes)) atf->decode();
}

// The first buffers are decoded before playback starts.
static void feedSound(ByteView bytes) {
  const SoundData sound{{}, std::make_shared<const Bytes>(bytes.begin(), bytes.end())};
  mixer::measure(sound);
  // Stopping at once and then waiting for the mixer keeps the work of one input out of the next.
  mixer::stop(mixer::play(sound, 0, 1, 1));
  while (mixer::isBusy()) std::this_thread::yield();
}

static void feedJson(ByteView bytes) {
  if (auto value = parseJson(textOf(bytes))) writeJson(*value);
}

static void feedXml(ByteView bytes) { Xml::parse(textOf(bytes)).toText(); }

static void feedText(ByteView bytes) {
  for (const Text& text : {Text(textOf(bytes)), foreignMarkup(textOf(bytes))}) {
    TextField field(text, {.size = 20});
    field.setHtml(true);
    field.setWordWrap(true);
    field.setMaxWidth(200);
    field.measure();
  }
}

const Decoder* Decoder::named(std::string_view name) {
  static constexpr Decoder ALL[] = {{"atf", feedTexture}, {"gif", feedPicture}, {"jpeg", feedPicture},
                                    {"json", feedJson},   {"pix", feedPicture}, {"png", feedPicture},
                                    {"sound", feedSound}, {"text", feedText},   {"xml", feedXml}};
  // The table is static, so the returned pointer stays valid.
  const auto* found = std::ranges::find(ALL, name, &Decoder::name);
  return found == std::end(ALL) ? nullptr : found;
}
