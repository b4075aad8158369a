#pragma once
#include "engine/display/texture.h"
#include "engine/net/load.h"
#include "framework/core/responder/action.h"

namespace framework {

// Loads files on behalf of an owner. The callback is always asynchronous, and is not called after the owner
// has ended.
//   LoaderUtil::loadBinary(this, url, [](std::optional<Bytes>& bytes) { ... });
class LoaderUtil {
 public:
  // None when loading failed; the error has been logged.
  using OnBytes = std::function<void(std::optional<Bytes>&)>;
  using OnPixels = std::function<void(Pixels&)>;   // empty when the file is not a picture
  using OnProgress = std::function<void(double)>;  // from 0 to 1

  template <class O, class F>
  static LoadId loadBinary(O* owner, const Text& url, F onComplete, OnProgress onProgress = {}) {
    return start(*owner, url, ownedCallable<void, std::optional<Bytes>&>(owner, std::move(onComplete)),
                 std::move(onProgress));
  }
  // Loads a picture from bytes or from an address.
  template <class O, class F>
  static void loadContent(O* owner, const Text& url, F onComplete, OnProgress onProgress = {}) {
    OnPixels done = ownedCallable<void, Pixels&>(owner, std::move(onComplete));
    loadBinary(
        owner, url,
        [owner, done = std::move(done)](std::optional<Bytes>& bytes) {
          decode(*owner, std::move(bytes).value_or(Bytes()), done);
        },
        std::move(onProgress));
  }
  template <class O, class F>
  static void loadContent(O* owner, Bytes bytes, F onComplete) {
    decode(*owner, std::move(bytes), ownedCallable<void, Pixels&>(owner, std::move(onComplete)));
  }

 private:
  static LoadId start(Owner& owner, const Text& url, OnBytes done, OnProgress progress);
  static void decode(Owner& owner, Bytes bytes, OnPixels done);
};

}  // namespace framework
