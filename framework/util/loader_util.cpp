/*
 * Passes loads and decoding on to the engine, turning its answers into optional bytes and its byte
 * counts into a fraction.
 */
#include "framework/util/loader_util.h"

#include "engine/codec/image.h"
#include "framework/logger/log.h"

namespace framework {

LoadId LoaderUtil::start(Owner& owner, const Text& url, OnBytes done, OnProgress progress) {
  auto onAnswer = [url, done = std::move(done)](Answer& answer) {
    std::optional<Bytes> bytes;
    if (answer)
      bytes = std::move(answer.body);
    else
      Log::fatal(nullptr, "[LoaderUtil]loadBinary地址错误:" + url);
    // Called after a failure too, with no value.
    done(bytes);
  };
  if (!progress) return load(&owner, {.url = url}, std::move(onAnswer));
  return load(&owner, {.url = url}, std::move(onAnswer),
              [progress = std::move(progress)](i64 loaded, i64 total) {
                // Without a positive total there is no fraction to report; 50 of 200 bytes give
                // 0.25, and more than the total still gives 1.
                if (total > 0)
                  progress(std::min(1.0, static_cast<double>(loaded) / static_cast<double>(total)));
              });
}

void LoaderUtil::decode(Owner& owner, Bytes bytes, OnPixels done) {
  decodeImage(&owner, std::move(bytes), std::move(done));
}

}  // namespace framework
