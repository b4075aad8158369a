#include "engine/codec/image.h"
#include "engine/core/loop.h"
#include "engine/store/file.h"
#include "framework/core/packet/packet_data.h"
#include "tests/engine/temp_folder.h"
#include "tests/game/component/kit.h"
#include "tests/support/loads.h"

namespace game {
namespace {

struct IconTest : Desk {
  // A packet of one picture that is so wide.
  Text packet(const Text& name, int width) {
    File file = folder.folder.resolve(name + ".atf");
    file.writeAll(
        framework::writePacket({name, encodePng({width, 4, Bytes(static_cast<std::size_t>(width) * 16, 255)}),
                                Xml::parse("<SheetData/>")}));
    return file.url();
  }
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
  icon->setSource(packet("second", 16));
  settle();
  EXPECT_EQ(icon->naturalWidth(), 16);
  EXPECT_EQ(shown, 1);

  // Off the stage it gives the picture back, and fetches it when it is drawn again.
  Ref<GIcon> keep = icon;
  icon->removeFromParent();
  EXPECT_EQ(icon->naturalWidth(), 0);
  page->addChild(keep);
  settle();
  EXPECT_EQ(icon->naturalWidth(), 16);
  icon->removeFromParent();
  icon->setSource(nullptr);
  page->addChild(keep);
  settle();
  EXPECT_EQ(icon->naturalWidth(), 0);
}

TEST_F(IconTest, CompletionsMayAskForTheNextPictureOrEndTheIcon) {
  auto* icon = page->add<GIcon>(packet("first", 8));
  Text second = packet("second", 16);
  List<float> widths;
  icon->registCallBack(this, [&] {
    widths.push_back(icon->naturalWidth());
    icon->setSource(second);
    icon->registCallBack(this, [&] { widths.push_back(icon->naturalWidth()), icon->removeFromParent(); });
  });
  settle();
  EXPECT_THAT(widths, testing::ElementsAre(8, 16));
}

TEST_F(IconTest, PacketsGoWithTheLastIconThatShowsOrAwaitsThem) {
  Text shared = packet("shared", 8), passed = packet("passed", 8);
  auto* one = page->add<GIcon>(passed);
  auto other = make<GIcon>(shared);  // never on the stage
  other->validate();
  player.look();
  one->setSource(shared);  // as in a list that scrolls on
  settle();
  EXPECT_FALSE(ResourceManager::getPacket(passed));
  one->removeFromParent();
  EXPECT_TRUE(ResourceManager::getPacket(shared));
  other = nullptr;
  EXPECT_FALSE(ResourceManager::getPacket(shared));
}

TEST_F(IconTest, AListThatOpensAgainHasItsPicturesUntilItRests) {
  Text picture = packet("row", 8);
  auto* window = page->add<Container>();
  auto* list = window->add<ListView>();
  list->setSize(100, 40);
  list->setItemRendererFactory([&]() -> Ref<ListItemRenderer> {
    auto row = make<ListItemRenderer>();
    row->setSize(100, 20);
    row->add<GIcon>(picture, 20.f, 20.f);
    return row;
  });
  list->setDataProvider(make<ObservableList>(List<Text>{"one"}));
  player.look();
  settle();
  Ref<Container> closed = window;
  window->removeFromParent();
  EXPECT_TRUE(ResourceManager::getPacket(picture));
  closed->rest();
  EXPECT_FALSE(ResourceManager::getPacket(picture));
}

}  // namespace
}  // namespace game
