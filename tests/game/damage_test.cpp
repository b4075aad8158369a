/*
 * Feeds randomly damaged bytes to the message reader, the packet loader and the texture decoder.
 * Each test first proves that the intact data is read completely, then damages copies of it many
 * times and ignores what comes out, since a crash, an unexpected exception or a sanitizer report
 * is the failure. The fixture fixes the random sequence and silences notes while a test runs.
 */
#include "tests/support/damage.h"

#include <gtest/gtest.h>

#include "engine/codec/atf.h"
#include "engine/codec/image.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "framework/net/socket/message.h"
#include "framework/resource/texture_packet.h"

using namespace framework;

namespace {

// Damaged data must be rejected or read as something else. The sanitizers detect memory errors.
struct DamageTest : testing::Test, Owner {
  DamageTest() {
    // A fixed seed repeats the same damage in every run, so a failure can be reproduced.
    seedRandom(11);
    onNote([](std::string_view) {});
  }
  ~DamageTest() override { onNote({}); }

  // Creates a message body in which many texts and lists are not empty.
  static Bytes message(wire::Fields fields) {
    Bytes noise(400);
    // Two thirds of the bytes are set to 0 and the rest lie between 0 and 3, which keeps many of
    // the lengths read from them small.
    for (u8& byte : noise) byte = static_cast<u8>(randomBelow(3) ? 0 : randomBelow(4));
    ByteReader reader(noise);
    // Reading the noise as a message and writing the values back turns it into a well-formed body.
    return written(fields, wire::Values(fields, reader));
  }
  static Bytes written(wire::Fields fields, const wire::Values& values) {
    ByteBuffer body;
    wire::write(body, fields, values.addresses());
    // The bytes are copied, because the view ends with the local buffer.
    return {body.view().begin(), body.view().end()};
  }
};

TEST_F(DamageTest, EveryMessageIsReadAsItWasWrittenAndNeverBeyondItsEnd) {
  int messages = 0;
  for (Receiver* receiver : Receiver::all())
    receiver->eachMessage([&](i32 id, wire::Fields fields) {
      ++messages;
      for (int round = 0; round < 40; ++round) {
        Bytes good = message(fields);
        ByteReader whole(good);
        wire::Values values(fields, whole);
        EXPECT_TRUE(!whole.failed() && whole.bytesAvailable() == 0) << id;
        EXPECT_EQ(written(fields, values), good) << id;
        for (int change = 0; change < 100; ++change) {
          Bytes bad = damaged(good);
          ByteReader reader(bad);
          wire::Values{fields, reader};
        }
      }
    });
  // Without this check the test would pass with no receivers registered.
  EXPECT_GT(messages, 40);
}

// A texture file of 16 x 16 pixels, compressed in one block format.
Bytes blocks(BlockFormat format) {
  ByteBuffer levels;
  for (int coding = 0; coding < 3; ++coding) {
    // Of the three slots, ETC1 data goes into the last and DXT data into the first; the others
    // hold only a length of 0.
    bool isPresent = coding == (format == BlockFormat::Etc1 ? 2 : 0);
    levels.writeI32(isPresent ? static_cast<i32>(blockBytes(format, 16, 16)) : 0);
    for (std::size_t i = 0; isPresent && i < blockBytes(format, 16, 16); ++i)
      levels.writeI8(randomBelow(256));
  }
  ByteBuffer atf;
  atf.writeBytes(Bytes{'A', 'T', 'F', 0, 0, 0, 255, 3});
  // The length also counts the four header bytes written next. For DXT1 it is 3 * 4 + 128 + 4 =
  // 144.
  atf.writeI32(static_cast<i32>(levels.length() + 4));
  atf.writeBytes(Bytes{static_cast<u8>(format == BlockFormat::Dxt5 ? 5 : 3), 4, 4, 1});
  atf.writeBytes(levels);
  return {atf.view().begin(), atf.view().end()};
}

TEST_F(DamageTest, PacketsAndTextures) {
  Pixels pixels{16, 16, Bytes(16 * 16 * 4, 255)};
  for (u8& value : pixels.rgba) value = static_cast<u8>(255 - randomBelow(2));
  Xml atlas = Xml::parse(
      "<TextureAtlas><SubTexture name='a' x='0' y='0' width='8' height='8' frameX='-1' frameY='-1' "
      "frameWidth='10' frameHeight='10'/><SubTexture name='b' x='8' width='8' height='8'/></TextureAtlas>");
  Xml font = Xml::parse(
      "<Fonts><Font><info face='damaged' size='10'/><common lineHeight='12' base='9'/><chars><char id='48' "
      "x='0' y='0' width='4' height='4' xadvance='5'/></chars><kernings><kerning first='48' second='48' "
      "amount='-1'/></kernings></Font></Fonts>");
  Xml animation = Xml::parse(
      "<AnimationQuene partMode='1'><Animation name='R' fps='10'><Frame texture='a' x='3'/></Animation>"
      "</AnimationQuene>");
  List<Bytes> pictures{encodePng(pixels), Atf::write(pixels), blocks(BlockFormat::Dxt1),
                       blocks(BlockFormat::Dxt5), blocks(BlockFormat::Etc1)};
  // Tells whether the packet was built with both textures, a and b. A PacketError is a proper
  // rejection, while other exceptions escape and fail the test.
  auto read = [&](const Bytes& bytes) {
    auto packet = make<AnimationPacket>();
    bool isBuilt = false;
    try {
      packet->unCompress(this, bytes, [&] { isBuilt = true; });
    } catch (const PacketError&) {
      return false;
    }
    // Building ends in a later callback that writes to a local variable, so the loop must run
    // until then.
    EXPECT_TRUE(pumpUntil([&] { return isBuilt; }));
    bool isWhole = packet->textureCount() == 2;
    packet->dispose();
    return isWhole;
  };
  for (const Bytes& picture : pictures) {
    PacketData data("damaged", picture, atlas);
    data.fontXML = font;
    data.animationXML = animation;
    Bytes good = writePacket(data);
    EXPECT_TRUE(read(good));
    for (int change = 0; change < 400; ++change) read(damaged(good));
    for (int change = 0; change < 400; ++change) {
      // Here only the picture is damaged and then packed anew, so the packet around it stays
      // well-formed. Each change starts from the intact picture, so damage does not pile up.
      data.sheetContent = damaged(picture);
      read(writePacket(data));
      // Without a GPU the texture stays compressed, so it is decoded here.
      if (auto atf = Atf::read(std::get<Bytes>(data.sheetContent))) atf->decode();
    }
  }
}

}  // namespace
