#pragma once
#include "engine/core/bytes.h"

namespace framework {
using namespace engine;

// A frame on the wire: its total length in 16 bits, the message's id in 16 bits, the body.
inline constexpr std::size_t FRAME_HEADER = 4;

// Splits a byte stream into frames, however it is divided into packets. Only an incomplete frame at the end
// is copied.
class FrameReader {
 public:
  // Calls handle(id, body) for each complete frame. When it returns false, the remaining bytes are dropped.
  // Returns false when a frame has an invalid length.
  template <class Handle>
  bool feed(ByteView arrival, Handle&& handle) {
    if (!kept_.empty()) {
      kept_.insert(kept_.end(), arrival.begin(), arrival.end());
      arrival = kept_;
    }
    std::size_t at = 0;
    while (arrival.size() - at >= FRAME_HEADER) {
      ByteReader header(arrival.subspan(at));
      const std::size_t length = header.readU16();
      if (length < FRAME_HEADER) return false;
      if (arrival.size() - at < length) break;
      const i32 id = header.readI16();
      if (!handle(id, arrival.subspan(at + FRAME_HEADER, length - FRAME_HEADER))) return true;
      at += length;
    }
    if (kept_.empty())
      kept_.assign(arrival.begin() + static_cast<std::ptrdiff_t>(at), arrival.end());
    else
      kept_.erase(kept_.begin(), kept_.begin() + static_cast<std::ptrdiff_t>(at));
    return true;
  }
  void clear() { kept_ = Bytes(); }

 private:
  Bytes kept_;  // the incomplete frame
};

}  // namespace framework
