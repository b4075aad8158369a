#pragma once
#include <random>
#include <set>

#include "framework/net/socket/message.h"

namespace game {
using namespace framework;

inline Text twoBytes(std::size_t value) { return {static_cast<char>(value >> 8), static_cast<char>(value)}; }
inline Text frameOf(i32 id, const Text& body) {
  return twoBytes(body.size() + 4) + twoBytes(static_cast<std::size_t>(id)) + body;
}
inline i32 idOf(const Text& frame) { return static_cast<u8>(frame[2]) << 8 | static_cast<u8>(frame[3]); }

// Generates the messages of a faulty server. The same seed gives the same messages.
class Noise {
 public:
  explicit Noise(u32 seed) : random_(seed) {
    for (Receiver* receiver : Receiver::all())
      receiver->eachMessage([&](i32 id, wire::Fields fields) { messages_.emplace_back(id, fields); });
    std::ranges::sort(messages_);
  }
  std::size_t below(std::size_t limit) { return random_() % limit; }

  Text bytes(std::size_t length) {
    Text made(length, 0);
    for (char& byte : made) byte = static_cast<char>(below(256));
    return made;
  }
  // Returns one message of each type in random order, with some truncated and unknown ones between them.
  List<Text> frames(const std::set<i32>& except = {}) {
    std::ranges::shuffle(messages_, random_);
    List<Text> made;
    for (const auto& [id, fields] : messages_) {
      if (except.contains(id)) continue;
      const Text body = bodyOf(fields);
      made.push_back(frameOf(id, body));
      if (below(8) == 0) made.push_back(frameOf(id, body.substr(0, below(body.size() + 1))));
      const i32 other = below(2) ? id : static_cast<i32>(below(65536));
      if (below(8) == 0 && !except.contains(other)) made.push_back(frameOf(other, bytes(below(60))));
    }
    return made;
  }

 private:
  // Returns how many bytes the fields take, or 0 when the body is too short.
  static std::size_t lengthOf(wire::Fields fields, const Text& body) {
    ByteReader reader(bytesOf(body));
    wire::Values values(fields, reader);
    return reader.failed() ? 0 : body.size() - reader.bytesAvailable();
  }
  // Creates a random body that can be decoded. It starts with zeros, which are valid for every message, and
  // replaces them from left to right. The decoder reveals the type at each position: a number accepts any
  // value, a list's count is invalid when it is large, and a text's length extends the body by the same
  // number of bytes.
  Text bodyOf(wire::Fields fields) {
    Text body(8192, 0);
    auto lengthWith = [&](std::size_t at, char byte, std::size_t count = 1) {
      body.replace(at, count, count, byte);
      std::size_t length = lengthOf(fields, body);
      body.replace(at, count, count, 0);
      return length;
    };
    const std::size_t calm = 2 + below(12);
    for (std::size_t at = 0, length = lengthOf(fields, body); at < length && at < 1000;) {
      // Most numbers have four bytes, so testing four bytes at once is much faster.
      if (std::size_t numbers = lengthWith(at, 0x7F, 4) != 0 ? 4 : lengthWith(at, 0x7F) != 0; numbers > 0) {
        for (; numbers > 0 && at < length; --numbers) body[at++] = number(calm);
      } else if (lengthWith(at + 1, 1) == length + 1) {
        const Text words = text();
        body.replace(at, 2 + words.size(), twoBytes(words.size()) + words);
        at += 2 + words.size();
        length += words.size();
      } else {
        body[at + 1] = static_cast<char>(below(below(4) ? 4 : 12));
        at += 2;
        length = lengthOf(fields, body);
      }
    }
    const std::size_t length = lengthOf(fields, body);
    if (length == 0) throw std::logic_error("the noise is no message");
    return body.substr(0, length);
  }
  // Returns a byte of a number. Most numbers are small, since types, indices and keys are.
  char number(std::size_t calm) {
    if (below(calm) > 1) return 0;
    const std::size_t kinds[] = {1, below(8), below(8), below(256), 0x7F, 0x80, 0xFF};
    return static_cast<char>(kinds[below(std::size(kinds))]);
  }
  // Returns a text from a list of difficult cases: invalid characters, markup, JSON, and pictures that have
  // crashed the client before.
  Text text() {
    static const Text json =
        R"({"count":-2147483648,"shine":1,"icon":1e99,"level":[],"name":{},"title":"\uffff","countryId":99})";
    static const Text overrun =
        "R0lGODlhAQABAPAAAP8AAAAAACH5BAAAAAAALAAAAAD/AP0AAQMRAf/EABQAAQACKHM1j38AAAAAAAAAAAAAAAAAAAAACP/E"
        "ABQQAQAAAAAAAAAAAAAAAAAAAAD/xAAVAQEBAAAAAAAAAAAAAAAAAAAHCf/MAAhCUpFiscH/AMQdAQAABwADAAAAAAAAAAAA"
        "AAACAwQFBgcIAAEJ/8QANREAAQIEBAMGBQEAAkAC9kQBADs=";
    static const Text drawing =
        "R1hYWFhYAQEBAQEBASwBAQEBAQEBAQo8c3ZnIHhtbG5zPSdodHRwOi8vd3d3LnczLm9yZy8yMDAwL3N2Zycgd2lkdGg9JzIw"
        "MDAwJyBoZWlnaHQ9JzIwMDAwJz48cmVjdCB3aWR0aD0nOScgaGVpZ2h0PSc5JyBmaWxsPSdyZWQnLz48L3N2Zz4K";
    static const Text kinds[] = {"",
                                 "",
                                 "Cao\xEF\xBF\xBF",
                                 "曹操.s1",
                                 "good morning everybody \xEF\xFF\xFF",
                                 overrun,
                                 drawing,
                                 "-1",
                                 "1e999",
                                 "{0}{1}%s\xEF\xBF\xBF",
                                 "\xE6\x9B\xFF",
                                 Text(120, 'W') + "\xEF\xBF\xBF",
                                 "<font size='900' color='#'><a href='event:'><b>&#xFFFF;</u>",
                                 "file:///",
                                 "../..",
                                 "[1,",
                                 json};
    return kinds[below(std::size(kinds))];
  }

  std::mt19937 random_;
  List<std::pair<i32, wire::Fields>> messages_;
};

}  // namespace game
