/*
 * Packs a two-frame animation into bytes, unpacks it and checks single screen pixels while it
 * plays. squares() builds the packet, and the test pumps the loop until it is unpacked before it
 * puts a player on the stage. After that, time passes through frameSignal(), and each group of
 * pixel checks follows a draw() of its own.
 */
#include "engine/codec/atf.h"
#include "engine/core/clock.h"
#include "engine/core/loop.h"
#include "framework/animation/player/animation_player.h"
#include "framework/resource/texture_packet.h"
#include "tests/engine/screen.h"

namespace framework {
namespace {

// A red and a blue square of 8 pixels. Their size in points is half of that.
Bytes squares() {
  Pixels pixels{16, 8, {}};
  for (int i = 0; i < 16 * 8; ++i)
    for (int part : {i % 16 < 8 ? 255 : 0, 0, i % 16 < 8 ? 0 : 255, 255})
      pixels.rgba.push_back(static_cast<u8>(part));
  PacketData data("squares", Atf::write(pixels),
                  Xml::parse("<TextureAtlas><SubTexture name='red' width='8' height='8'/>"
                             "<SubTexture name='blue' x='8' width='8' height='8'/></TextureAtlas>"),
                  2);
  data.animationXML = Xml::parse(
      "<AnimationQuene><Animation name='L' fps='10'><Frame texture='red'/><Frame texture='blue' x='4'/>"
      "</Animation></AnimationQuene>");
  return writePacket(data);
}

using AnimationOnScreen = Screen;

TEST_F(AnimationOnScreen, AppearsAsItWasPacked) {
  auto packet = make<AnimationPacket>();
  bool isBuilt = false;
  packet->unCompress(packet.get(), squares(), [&] { isBuilt = true; });
  ASSERT_TRUE(pumpUntil([&] { return isBuilt; }));
  auto* player = stage().add<AnimationPlayer>(packet->textureAtlas(), packet->animationXML(), "L");
  player->setPosition(100, 40);
  player->setScale(5);
  draw();
  // A square of 4 points at scale 5 is 20 pixels wide, so red covers x from 100 to 120 and 130 is
  // still background.
  EXPECT_EQ(at(110, 50), 0xFF0000u);
  EXPECT_EQ(at(130, 50), 0u);
  // At 10 fps a frame lasts 0.1 s, so 0.11 s reaches the second one. Its offset of 4 points
  // becomes 20 pixels, and blue covers 120 to 140.
  frameSignal()(0.11);
  draw();
  EXPECT_EQ(at(110, 50), 0u);
  EXPECT_EQ(at(130, 50), 0x0000FFu);
  player->setScaleX(-5);  // mirrored
  draw();
  EXPECT_EQ(at(70, 50), 0x0000FFu);
  EXPECT_EQ(at(130, 50), 0u);

  packet->texture()->root()->unload();
  bool isBack = false;
  packet->textureAtlas()->reload([&] { isBack = true; });
  EXPECT_TRUE(isBack) << "what came from memory cannot come back, and says so";
}

}  // namespace
}  // namespace framework
