/*
 * Checks when icons load, show and give up their pictures, and how long a picture's packet stays
 * in ResourceManager afterwards. The tests write small packets into a temporary folder, hand their
 * addresses to GIcon objects and look at the icon's size or at the packet store. Loading takes
 * posted work, arriving files and stage frames, so settle() has to run before a result is read;
 * steps taken before it happen while a load is still under way.
 */
#include "engine/codec/image.h"
#include "engine/core/loop.h"
#include "engine/store/file.h"
#include "framework/resource/packet_data.h"
#include "tests/engine/temp_folder.h"
#include "tests/game/component/kit.h"
#include "tests/support/loads.h"

namespace game {
namespace {

struct IconTest : Desk {
  // A packet with one picture of this width.
  PictureSource packet(const Text& name, int width) {
    File file = folder.folder.resolve(name + ".atf");
    // The picture is four pixels high with four bytes a pixel, so it needs width * 16 bytes: 128
    // for a width of 8. The width is what tells the tests which picture an icon shows.
    file.writeAll(
        framework::writePacket({name, encodePng({width, 4, Bytes(static_cast<std::size_t>(width) * 16, 255)}),
                                Xml::parse("<SheetData/>")}));
    return {file.url(), {}};
  }
  // Goes round many times because one arrival can post further work. Sixty waits of 0.06 make 3.6
  // seconds of stage time. A failed assertion leaves only this helper, and the calling test goes
  // on.
  void settle() {
    for (int i = 0; i < 60; ++i) {
      runPosted();
      ASSERT_TRUE(pumpUntil(hasAllArrived));
      player.wait(0.06);
    }
  }
  TempFolder folder;
};

TEST_F(IconTest, ShowsWhatWasAskedForLast) {
  auto* icon = page->add<GIcon>();
  int shown = 0;
  icon->registCallBack(this, [&] { ++shown; });
  icon->setSource(packet("first", 8));
  player.look();
  // The first picture is still awaited here, so its late arrival must neither show nor count as a
  // completion.
  icon->setSource(packet("second", 16));
  settle();
  EXPECT_EQ(icon->naturalWidth(), 16);
  EXPECT_EQ(shown, 1);

  // An icon releases its picture when it leaves the stage, and loads it again when it is drawn.
  Ref<GIcon> keep = icon;
  icon->removeFromParent();
  EXPECT_EQ(icon->naturalWidth(), 0);
  page->addChild(keep);
  settle();
  EXPECT_EQ(icon->naturalWidth(), 16);
  icon->removeFromParent();
  // The source is cleared while the icon is off the stage, so drawing it again must not bring back
  // the released picture.
  icon->setSource(nullptr);
  page->addChild(keep);
  settle();
  EXPECT_EQ(icon->naturalWidth(), 0);
}

TEST_F(IconTest, WhatAServerNamesAndNobodyHasDrawnShowsAnotherOfItsKind) {
  const Text known = packet("known", 24).address;
  // No packet was written under the first address; the width of 24 shows that the second one has
  // stepped in.
  auto* icon = page->add<GIcon>(PictureSource{StringUtil::replace(known, "known", "9017"), known});
  settle();
  EXPECT_EQ(icon->naturalWidth(), 24);
}

TEST_F(IconTest, CompletionsMayAskForTheNextPictureOrEndTheIcon) {
  auto* icon = page->add<GIcon>(packet("first", 8));
  PictureSource second = packet("second", 16);
  List<float> widths;
  icon->registCallBack(this, [&] {
    widths.push_back(icon->naturalWidth());
    // The callback replaces itself during its own call, and its successor takes the icon off the
    // page during another.
    icon->setSource(second);
    icon->registCallBack(this, [&] { widths.push_back(icon->naturalWidth()), icon->removeFromParent(); });
  });
  settle();
  EXPECT_THAT(widths, testing::ElementsAre(8, 16));
}

TEST_F(IconTest, PacketsGoWithTheLastIconThatShowsOrAwaitsThem) {
  PictureSource shared = packet("shared", 8), passed = packet("passed", 8);
  auto* one = page->add<GIcon>(passed);
  auto other = make<GIcon>(shared);  // never added to the stage
  other->validate();
  player.look();
  one->setSource(shared);  // as when a list reuses a row
  settle();
  EXPECT_FALSE(ResourceManager::getPacket(passed.address));
  // The other icon still uses this packet, so it goes only when that icon does.
  one->removeFromParent();
  EXPECT_TRUE(ResourceManager::getPacket(shared.address));
  other = nullptr;
  EXPECT_FALSE(ResourceManager::getPacket(shared.address));
}

TEST_F(IconTest, APictureThatHasJustArrivedTakesNoTouchesBesideIt) {
  auto* icon = page->add<GIcon>(packet("wide", 90), 20.f, 4.f);
  icon->validate();
  ASSERT_TRUE(pumpUntil([&] { return icon->isLoaded(); }));
  EXPECT_FALSE(icon->hitTest({60, 2})) << "it is laid out with the next frame";
  EXPECT_TRUE(icon->hitTest({10, 2}));
}

TEST_F(IconTest, AWindowThatOpensAgainHasItsPicturesUntilItRests) {
  PictureSource shown = packet("shown", 8), awaited = packet("awaited", 8);
  Ref<Window> window = make<Window>();
  window->add<GIcon>(shown);
  window->show(page);
  player.look();
  settle();
  // Starts the load without drawing, so that the picture is still awaited when the window closes.
  window->add<GIcon>(awaited)->validate();
  window->hide();
  settle();
  EXPECT_TRUE(ResourceManager::getPacket(shown.address));
  EXPECT_FALSE(ResourceManager::getPacket(awaited.address))
      << "the next window's pictures do not wait for it";
  Clock::advance(60'000);
  EXPECT_FALSE(ResourceManager::getPacket(shown.address));
}

TEST_F(IconTest, AFormerPictureIsKeptForAMinute) {
  const PictureSource former = packet("former", 8), next = packet("next", 8);
  for (const auto& [shown, reopens] : {std::pair(next, false),
                                       {next, true},
                                       {PictureSource(), false}}) {  // an empty cell may be filled again
    Ref<Window> window = make<Window>();
    auto* icon = window->add<GIcon>(former);
    window->show(page);
    player.look();
    settle();
    icon->setSource(shown);
    settle();
    if (reopens) window->hide(), settle(), window->show(page), player.look();
    EXPECT_TRUE(ResourceManager::getPacket(former.address)) << shown.address;
    Clock::advance(60'000);
    EXPECT_FALSE(ResourceManager::getPacket(former.address)) << shown.address << reopens;
    window->hide(true);
  }
}

}  // namespace
}  // namespace game
