/*
 * Draws a distorted letter as a PNG, sends it as Base64 and checks the answer by a counter in the
 * role's features. challenge() raises the counter, and its remainder by 4 picks the letter. The
 * handler compares the answer with the same remainder, so no separate solution is stored.
 */
#include "engine/codec/encoding.h"
#include "engine/codec/image.h"
#include "engine/core/random.h"
#include "game/net/message/common.h"
#include "realm/features/social/security/challenge.h"
#include "realm/server/belongings.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The security challenge: a picture of a letter, and four possible answers.

namespace realm {
namespace {

constexpr int WIDTH = 200, HEIGHT = 100, DOT = 11;
// Each row of a letter is five bits wide, with the leftmost dot in bit 4.
constexpr u8 LETTERS[4][7] = {{14, 17, 17, 31, 17, 17, 17},
                              {30, 17, 17, 30, 17, 17, 30},
                              {14, 17, 16, 16, 16, 17, 14},
                              {30, 17, 17, 17, 17, 17, 30}};

// Draws the letter distorted and with noise.
Bytes pictureOf(int letter) {
  Pixels picture{WIDTH, HEIGHT, {}};
  // The left edge is 30 to 109. With five dots of 11 and a sway of up to 6, the letter ends by 170
  // and so fits the width of 200.
  const int left = 30 + randomBelow(80);
  for (int y = 0; y < HEIGHT; ++y) {
    for (int x = 0; x < WIDTH; ++x) {
      // A plain cast would turn -0.5 into 0 and widen the first column to the left; floor() gives
      // -1, which is outside the letter.
      const int column = static_cast<int>(std::floor((x - left + 6 * std::sin(y / 11.0)) / DOT));
      const int row = static_cast<int>(std::floor((y - 12 + 3 * std::sin(x / 9.0)) / DOT));
      const bool isLetter =
          column >= 0 && column < 5 && row >= 0 && row < 7 && (LETTERS[letter][row] >> (4 - column) & 1);
      // Inverts about one pixel in 24, inside and outside the letter alike.
      const bool isInk = isLetter != (randomBelow(24) == 0);
      const u32 colour = isInk ? 0x3A1A0C : 0xEAD9B0;
      picture.rgba.insert(picture.rgba.end(), {static_cast<u8>(colour >> 16), static_cast<u8>(colour >> 8),
                                               static_cast<u8>(colour), 255});
    }
  }
  return encodePng(picture);
}

}  // namespace

// The letters follow a fixed order, so that scripts can answer as well.
void challenge(Session& player) {
  Value& asked = player.role().features["challenges"];
  // Must come before the picture is drawn, because the handler checks against the raised counter.
  // A new role starts with the letter at index 1, and a wrong answer leads on to index 2.
  asked = asked.toInt() + 1;
  player.send(CommonGCMessage::GC_LOCAL_STRVERIFY,
              {.url = toBase64(pictureOf(asked.toInt() % 4)), .time = 60});
}

ANSWERS {
  server.on(CommonCGMessage::CG_LOCAL_STRVERIFY_RESULT, [](Session& player, i8 answer) {
    if (answer != player.role().features["challenges"].toInt() % 4) return challenge(player);
    tell(player, "Thank you, my lord. | 验证通过。");
  });
}

}  // namespace realm
