/*
 * Checks packets, which store a picture with its atlas, font or animation as one block of bytes,
 * and the two classes that load them from files. readBack() writes a packet and unpacks it again
 * in memory, while store() puts one into a temporary folder for PacketManager and AssetManager to
 * load by URL. Loading finishes in the event loop, so the tests pump it until a callback or a
 * state shows the end. The later tests are about lifetime: who keeps a packet or its textures, and
 * what happens when a file or a listener is gone.
 */
#include <gtest/gtest.h>

#include "engine/codec/atf.h"
#include "engine/codec/image.h"
#include "engine/core/clock.h"
#include "engine/core/loop.h"
#include "engine/display/stage.h"
#include "engine/text/bitmap_font.h"
#include "framework/animation/player/animation_player.h"
#include "framework/resource/asset_manager.h"
#include "framework/resource/packet_manager.h"
#include "tests/engine/temp_folder.h"

namespace framework {
namespace {

// At scale 2, sword measures 4 by 2 points and shield 2 by 2.
constexpr std::string_view ATLAS =
    "<TextureAtlas imagePath='icons.png'><SubTexture name='sword' x='0' y='0' width='8' height='4'/>"
    "<SubTexture name='shield' x='8' y='0' width='4' height='4'/></TextureAtlas>";
constexpr std::string_view FONT =
    "<Font><info face='digits' size='10'/><common lineHeight='12' base='9'/>"
    "<chars><char id='48' x='0' y='0' width='4' height='4' xoffset='0' yoffset='0' "
    "xadvance='5'/></chars></Font>";
// R_Idle lasts 0.3 s: one frame of 0.1 s at 10 fps and one of double length. Its second frame is
// put together from two parts.
constexpr std::string_view ANIMATION =
    "<AnimationQuene partMode='1'><Animation name='R_Idle' fps='10'><Frame texture='sword' x='3'/>"
    "<Frame duration='2'><Part texture='sword'/><Part texture='shield' x='10'/></Frame></Animation>"
    "<Animation name='L'><Frame texture='shield'/></Animation></AnimationQuene>";

Pixels picture() { return {16, 4, Bytes(16 * 4 * 4, 200)}; }

PacketData icons(std::string_view atlas = ATLAS) { return {"icons", picture(), Xml::parse(atlas), 2}; }

class PacketTest : public testing::Test, public Owner {
 protected:
  // Sends the data through the written form and back, and returns once the packet is built. Packet
  // picks the class that unpacks it, and the fixture is the owner of the request.
  template <class Packet = TexturePacket>
  Ref<Packet> readBack(const PacketData& data) {
    auto packet = make<Packet>();
    bool isBuilt = false;
    packet->unCompress(this, writePacket(data), [&](TexturePacket*) { isBuilt = true; });
    EXPECT_TRUE(pumpUntil([&] { return isBuilt; }));
    return packet;
  }
  Text store(const Text& name, const PacketData& data) {
    temp.folder.resolve(name).writeAll(writePacket(data));
    return temp.folder.resolve(name).url();
  }
  TempFolder temp;
};

// Makes the two methods public so that the layout can be tested without a real picture.
struct PlainPacket : BytePacket {
  using BytePacket::compressBytes, BytePacket::unCompressBytes;
};

TEST_F(PacketTest, HoldsDataConfigurationLengthAndTrailer) {
  auto written = make<PlainPacket>(), read = make<PlainPacket>();
  written->compressBytes(bytesOf("ATF"), bytesOf("<SheetPacket />"));
  // The layout is 3 bytes of data, 15 of configuration, the configuration's length in 4 bytes with
  // the high byte first (0x0F), and the 13 characters of the trailer: 35 in all. The size is given
  // because the zeros would otherwise end the literal.
  EXPECT_EQ(textOf(written->content()), std::string_view("ATF<SheetPacket />\0\0\0\x0FPKT-velkorand", 35));
  read->unCompressBytes(written->content());
  EXPECT_EQ(textOf(read->dataBytes()), "ATF");
  EXPECT_EQ(textOf(read->configBytes()), "<SheetPacket />");

  // In turn: a trailer without a length, nothing at all, no trailer, a length of 3 with only 2
  // bytes before it, and a length far beyond the content.
  for (std::string_view bad : {std::string_view("PKT-velkorand"), std::string_view(),
                               std::string_view("<xml/>"), std::string_view("ab\0\0\0\x03PKT-velkorand", 19),
                               std::string_view("ab\xFF\xFF\xFF\xFFPKT-velkorand", 19)})
    EXPECT_THROW(read->unCompressBytes(Bytes(bad.begin(), bad.end())), PacketError);
}

TEST_F(PacketTest, BringsAnAtlasBack) {
  auto packet = readBack(icons());
  EXPECT_EQ(packet->textureCount(), 2);
  EXPECT_EQ(packet->textureAtlas()->getTexture("shield")->width(), 2);
  // The id comes from the imagePath of the atlas, not from the name given to PacketData.
  EXPECT_EQ(packet->id(), "icons.png");
  EXPECT_FALSE(packet->isFont());
  // The packed bytes are released once the packet is built.
  EXPECT_TRUE(packet->content().empty());

  auto single = readBack(
      icons("<TextureAtlas><SubTexture name='all' x='2' y='0' width='3' height='4'/></TextureAtlas>"));
  // With a single picture in the atlas, texture() is that picture itself, so it must own the root
  // that no other texture would release.
  EXPECT_EQ(single->texture(), single->textureAtlas()->getTexture("all"));
  EXPECT_TRUE(single->texture()->ownsRoot);
}

TEST_F(PacketTest, ATextureContainerComesBackAsItWasDrawn) {
  Pixels drawn{64, 32, {}};
  for (int i = 0; i < 64 * 32; ++i) {
    u8 alpha = static_cast<u8>(i % 256);  // colours are premultiplied
    // The remainder keeps each colour at or below alpha. For i = 10 and part = 7 it is 70 % 11 =
    // 4, under an alpha of 10.
    for (int part : {3, 5, 7}) drawn.rgba.push_back(static_cast<u8>(i * part % (alpha + 1)));
    drawn.rgba.push_back(alpha);
  }
  Bytes atf = Atf::write(drawn);
  EXPECT_EQ(Atf::read(atf)->decode().rgba, drawn.rgba);
  auto packet = readBack({"global1", atf,
                          Xml::parse("<TextureAtlas><SubTexture name='a' width='8' height='8'/><SubTexture "
                                     "name='b' x='8' width='8' height='8'/></TextureAtlas>")});
  EXPECT_TRUE(packet->isAtf());
  // Without an imagePath the id is the name with ".png" added.
  EXPECT_EQ(packet->id(), "global1.png");
  EXPECT_EQ(packet->texture()->width(), 64);
  EXPECT_EQ(packet->textureCount(), 2);
}

TEST_F(PacketTest, BringsFontsBack) {
  PacketData data("digits", picture());
  data.fontXML = Xml::parse(FONT);
  auto packet = readBack(data);
  EXPECT_TRUE(packet->isFont());
  EXPECT_FALSE(packet->textureAtlas());
  ASSERT_TRUE(BitmapFont::has("digits"));
  EXPECT_TRUE(BitmapFont::get("digits")->has(U'0'));
}

TEST_F(PacketTest, BringsAnimationsBackAndPlaysThem) {
  PacketData data = icons();
  data.animationXML = Xml::parse(ANIMATION);
  auto packet = readBack<AnimationPacket>(data);
  EXPECT_EQ(packet->scaleFactor(), 2);
  EXPECT_EQ(packet->animationXML()["id"], "icons.png");
  EXPECT_TRUE(packet->partMode());

  auto stage = make<Stage>();
  auto* player = stage->add<AnimationPlayer>(packet->textureAtlas(), packet->animationXML(), "R_Idle");
  EXPECT_EQ(player->bounds(stage), (Rect{3, 0, 4, 2}));  // in points, with a scale of 2
  frameSignal()(0.1);
  // The sword reaches from 0 to 4 and the shield from 10 to 12, so the bounds are 12 wide.
  EXPECT_EQ(player->bounds(stage), (Rect{0, 0, 12, 2}));
  int completed = 0;
  // Two runs of 0.3 s end at 0.6 s. 0.55 s is not enough, the 5 s during the pause do not count,
  // and the next 0.1 s passes the end. Later frames must not report it again.
  player->playAnimation("R_Idle", 2, true, this, [&] { ++completed; });
  frameSignal()(0.55);
  EXPECT_EQ(completed, 0);
  player->pause(true);
  frameSignal()(5);
  player->pause(false);
  frameSignal()(0.1);
  frameSignal()(5);
  EXPECT_EQ(completed, 1);
  // An unknown animation still reports its completion, so a caller waiting for it is not left
  // hanging.
  player->playAnimation("missing", 1, true, this, [&] { ++completed; });
  frameSignal()(0.01);
  EXPECT_EQ(completed, 2);
}

TEST_F(PacketTest, TheManagerLoadsOnceForAllAndCountsUses) {
  auto manager = make<PacketManager>();
  // The query stays part of the key and of the texture's id, although the file on disk has no such
  // suffix.
  Text url = store("icons.atf", icons()) + "?version=3", answers;
  for (const char* name : {"a", "b"})
    manager->loadResource(url, this, [&, name](TexturePacket* packet) {
      answers += name;
      // An exception in one listener must not keep the next one from its answer.
      if (answers == "a") throw std::runtime_error("a listener fails");
      EXPECT_EQ(packet->texture()->id, url);
    });
  manager->usePacket(url);
  manager->usePacket(url);
  ASSERT_TRUE(pumpUntil([&] { return answers == "ab"; }));
  // With the file gone, the third request can be answered only from the loaded packet, and it is
  // answered at once.
  temp.folder.resolve("icons.atf").deleteTree();
  manager->loadResource(url, this, [&] { answers += "c"; });
  EXPECT_EQ(answers, "abc");
  // usePacket() was called twice, so the first removal only lowers the count. The second one drops
  // the packet and releases its texture, even though a reference is still held here.
  manager->removePacket(url);
  Ref<TexturePacket> packet = manager->getPacket(url);
  ASSERT_TRUE(packet);
  manager->removePacket(url);
  EXPECT_FALSE(manager->getPacket(url));
  EXPECT_FALSE(packet->texture());
}

TEST_F(PacketTest, ABatchEndsWhateverBecomesOfItsFiles) {
  auto manager = make<PacketManager>();
  // One file exists and the other does not. The batch still ends exactly once, and the missing one
  // leaves a packet without a texture.
  List<Text> urls{store("a.atf", icons()), temp.folder.resolve("missing.atf").url()};
  int batches = 0;
  manager->loadResources(urls, this, [&] { ++batches; });
  ASSERT_TRUE(pumpUntil([&] { return batches == 1; }));
  EXPECT_TRUE(manager->getPacket(urls[0])->texture());
  EXPECT_FALSE(manager->getPacket(urls[1])->texture());

  // An unsupported file type; the next file must still load.
  manager->loadResource("picture.png", this, [] { ADD_FAILURE(); });
  manager->loadResource(store("b.atf", icons()), this, [&] { ++batches; });
  EXPECT_TRUE(pumpUntil([&] { return batches == 2; }));
  manager->removePacket(urls[0]);
  manager->loadResource(urls[0], this, [&] { ADD_FAILURE(); });  // cancelled while loading
  // Removing a packet that is still loading drops its listener. A new request for the same URL
  // must then start afresh and not be taken for the cancelled one.
  manager->removePacket(urls[0]);
  manager->loadResource(urls[0], this, [&] { ++batches; });
  EXPECT_TRUE(pumpUntil([&] { return batches == 3; }));
}

TEST_F(PacketTest, IsNotKeptForThoseWhoHaveGone) {
  auto manager = make<PacketManager>();
  const Text loading = store("a.atf", icons()), queued = store("b.atf", icons()),
             wanted = store("c.atf", icons());
  auto row = make<Object>();
  for (const Text& url : {loading, queued, wanted})
    manager->loadResource(url, row.get(), [] { ADD_FAILURE(); });
  int answers = 0;
  // wanted now has a second requester, which keeps it in the queue after row is gone. The other
  // two were requested by row alone.
  manager->loadResource(wanted, this, [&] { ++answers; });
  row = nullptr;
  ASSERT_TRUE(pumpUntil([&] { return answers == 1; }));
  EXPECT_FALSE(manager->getPacket(loading));
  EXPECT_FALSE(manager->getPacket(queued));
  // A request that was dropped must not block its URL: the same file can still be loaded later.
  manager->loadResource(queued, this, [&] { ++answers; });
  EXPECT_TRUE(pumpUntil([&] { return answers == 2; }));
}

TEST_F(PacketTest, IsKeptForAMinuteWithoutAUse) {
  auto manager = make<PacketManager>();
  const Text used = store("a.atf", icons()), unused = store("b.atf", icons());
  manager->usePacket(used);
  Ref<TextureAtlas> shown;
  for (const Text& url : {used, unused})
    manager->loadResource(url, this, [&](TexturePacket* packet) { shown = packet->textureAtlas(); });
  ASSERT_TRUE(pumpUntil([&] { return manager->getPacket(unused) != nullptr; }));
  Clock::advance(50'000);
  EXPECT_TRUE(manager->getPacket(unused));
  // 61 s in total, just past the minute. The packet in use is not affected.
  Clock::advance(11'000);
  EXPECT_FALSE(manager->getPacket(unused));
  EXPECT_TRUE(manager->getPacket(used));
  EXPECT_TRUE(shown->texture()->root()) << "who still shows the pictures keeps them";
}

TEST_F(PacketTest, TheQueueMakesOfEachFileWhatItIs) {
  auto write = [&](const char* name, std::string_view content) {
    temp.folder.resolve(name).writeAll(content);
  };
  temp.folder.resolve("sheet.png").writeAll(encodePng(picture()));
  write("sheet.xml",
        "<TextureAtlas imagePath='sheet.png'><SubTexture name='page' x='0' y='0' width='8' height='4'/>"
        "</TextureAtlas>");
  // Starts with a byte order mark and a line break, and list.txt with a line break. Both must
  // still be recognised by their content.
  write("marked.xml", "\xEF\xBB\xBF\n <config level='3'/>");
  write("list.txt", "\r\n[1, 2]");
  write("raw.c.d", "raw");
  write("font.fnt",
        "<font><info face='x' size='10'/><common lineHeight='12' base='9'/><pages><page "
        "file='page.png'/></pages>"
        "<chars/></font>");
  auto assets = make<AssetManager>();
  auto url = [&](const char* name) { return temp.folder.resolve(name).url(); };
  assets->enqueue(url("font.fnt"), List<Text>{url("sheet.xml"), url("marked.xml") + "?v=1"}, url("list.txt"),
                  url("missing.atf"), temp.folder.resolve("raw.c.d"), url("sheet.png"));
  // The list counts with each of its entries, which gives seven. The missing file counts too and
  // must not stop the queue from finishing.
  EXPECT_EQ(assets->numQueuedAssets(), 7);
  std::vector<double> ratios;
  auto report = [&](double ratio) { ratios.push_back(ratio); };
  assets->loadQueue(this, report);
  ASSERT_TRUE(pumpUntil([&] { return assets->IsLoaded(); }));
  EXPECT_TRUE(std::is_sorted(ratios.begin(), ratios.end()));
  EXPECT_EQ(ratios.front(), 0);
  // The value 1 marks the end, so it may be reported only once.
  EXPECT_EQ(std::count(ratios.begin(), ratios.end(), 1), 1);

  EXPECT_EQ(assets->getTextureNames(), (List<Text>{"page", "sheet"}));
  EXPECT_EQ(assets->getTexture("page")->width(), 8);
  EXPECT_EQ(assets->getXml("marked")["level"], "3");
  EXPECT_EQ(assets->getObject("list").size(), 2u);
  // Only the last extension is cut off, so "raw.c.d" is found as "raw.c".
  EXPECT_EQ(textOf(assets->getByteArray("raw.c")), "raw");
  EXPECT_TRUE(BitmapFont::has("page"));
  assets->loadQueue(this, report);
  // An empty queue reports its end straight away.
  EXPECT_EQ(ratios.back(), 1);
  // A path that ends with a slash has no file name to store the asset under.
  EXPECT_THROW(assets->enqueue("texture/"), std::invalid_argument);
}

TEST_F(PacketTest, AtlasesGiveTheirMemoryBackWhileNobodyNeedsThem) {
  PacketData data("icons", Atf::write(picture()), Xml::parse(ATLAS), 2);
  auto assets = make<AssetManager>();
  assets->enqueue(store("icons.atf", data));
  assets->loadQueue();
  ASSERT_TRUE(pumpUntil([&] { return assets->IsLoaded(); }));
  auto sword = assets->getTexture("sword");
  auto first = make<Object>(), second = make<Object>();
  // Nobody has asked for the atlases yet, and that already counts as disposed.
  EXPECT_TRUE(assets->textureDisposed());
  assets->useTextureAtlases(first);
  assets->useTextureAtlases(second);
  // The same object asks twice but counts once, so a single unload for second is enough below.
  assets->useTextureAtlases(second);
  EXPECT_FALSE(assets->unLoadTextureAtlases(first));
  EXPECT_FALSE(assets->textureDisposed());
  EXPECT_TRUE(assets->unLoadTextureAtlases(second));
  EXPECT_TRUE(assets->textureDisposed());

  int reloaded = 0, restored = 0;
  assets->texturesRestored.add(this, [&] { ++restored; });
  assets->reLoadTextureAtlases(this, [&] { ++reloaded; });
  EXPECT_EQ(reloaded, 0) << "the file is read again first";
  ASSERT_TRUE(pumpUntil([&] { return reloaded == 1; }));
  EXPECT_EQ(restored, 1);
  // The texture object stays the same across unloading and reloading; its memory is what goes and
  // returns. Images that hold it need no new texture.
  EXPECT_EQ(assets->getTexture("sword"), sword);

  // A file that could not be read is tried again at the next opening.
  const File file = temp.folder.resolve("icons.atf");
  // In the first pass the file is missing: the callback still comes, but the texture holds no
  // memory. In the second pass the file is back and the same sword is filled again.
  for (const bool isThere : {false, true}) {
    if (isThere)
      store("icons.atf", data);
    else
      file.deleteTree();
    assets->unLoadTextureAtlases(first);
    assets->reLoadTextureAtlases(this, [&] { ++reloaded; });
    ASSERT_TRUE(pumpUntil([&] { return reloaded == (isThere ? 3 : 2); }));
    EXPECT_EQ(sword->root()->isHeld(), isThere);
  }
}

}  // namespace
}  // namespace framework
