/*
 * Checks a list that keeps renderers just for the items near its view, and the scrolling it shares
 * with ScrollContainer. The Lists fixture connects a ListView to an ObservableList; fill()
 * supplies numbers as items and draws a frame, and seen() turns the visible rows into text that
 * shows data and positions together. Rows are created and placed during a frame, so changes to the
 * items show up after the next look(). The finger tests use rows 40 points high unless they set up
 * others, so y = 60 lies on the second one.
 */
#include <gtest/gtest.h>

#include "engine/controls/label.h"
#include "engine/controls/list_view.h"
#include "engine/display/image.h"
#include "tests/support/player.h"

using namespace engine;

namespace {

// Counters shared by the rows of every list. They outlive the fixture, so SetUp resets them before
// each test.
int made = 0, filled = 0;

// 100 x 40, unless the item has a height of its own.
struct Row : ListItemRenderer {
  Row() { ++made; }
  void setData(Value data) override {
    // Clearing a renderer passes an empty value, which does not count as filling it.
    if (!data.isNone()) ++filled;
    // A negative number doubles as a height: -100 gives a row 100 points high.
    setSize(100, data.isNumber() && data.toInt() < 0 ? static_cast<float>(-data.toInt()) : 40);
    ListItemRenderer::setData(std::move(data));
  }
};

struct Lists : ::testing::Test {
  Player player;
  ListView* list = player.stage->add<ListView>();
  Ref<ObservableList> items = make<ObservableList>();
  int changes = 0;

  void SetUp() override {
    made = filled = 0;
    list->setItemRenderer<Row>();
    list->setSize(100, 200);
    list->addEventListener(CHANGE, list, [this] { ++changes; });
  }
  void fill(int count) {
    std::vector<int> numbers(static_cast<std::size_t>(count));
    for (int i = 0; i < count; ++i) numbers[static_cast<std::size_t>(i)] = i;
    // Replaces the contents of the same collection, so a list already connected to it sees a
    // change of data and not a new provider.
    items->setData(numbers);
    list->setDataProvider(items);
    player.look();
  }
  // The visible items from top to bottom, with their positions on the stage.
  Text seen() {
    player.look();
    // Rows are used again in any order, so the order of the children says nothing about their
    // place. The map sorts by y and then by x.
    std::map<std::pair<float, float>, Text> rows;
    for (const auto& child : view())
      if (auto* row = dynamic_cast<Row*>(child.get()); row && row->visible()) {
        Rect place = row->bounds(list);
        // The list may keep a row ready outside its area; such a row is not seen.
        if (Rect{0, 0, list->width(), list->height()}.intersected(place).isEmpty()) continue;
        rows[{place.y, place.x}] =
            row->data().toText() + "@" + numberToText(place.x) + "," + numberToText(place.y);
      }
    Text all;
    for (auto& [place, text] : rows) all += (all.empty() ? "" : " ") + text;
    return all;
  }
  // The first child of the list is the container that holds the renderers.
  const std::vector<Ref<DisplayObject>>& view() {
    return static_cast<Container*>(list->childAt(0))->children();
  }
};

TEST_F(Lists, MakesRenderersForWhatIsInViewAndUsesThemAgain) {
  fill(10'000);
  EXPECT_EQ(seen(), "0@0,0 1@0,40 2@0,80 3@0,120 4@0,160");
  // 100 / 40 = 2.5, so item 2 is half scrolled out and starts at -20.
  list->setVerticalScrollPosition(100);
  EXPECT_EQ(seen(), "2@0,-20 3@0,20 4@0,60 5@0,100 6@0,140 7@0,180");
  // Far beyond the end. The position is limited to 10000 * 40 - 200 = 399800, which puts item 9995
  // at the top.
  list->setVerticalScrollPosition(1e9f);
  EXPECT_EQ(seen(), "9995@0,0 9996@0,40 9997@0,80 9998@0,120 9999@0,160");
  // Six rows were the most in view at once, so 10000 items may cost no more than one spare
  // renderer.
  EXPECT_LE(made, 7);
  EXPECT_LT(filled, 25);
}

TEST_F(Lists, TheFirstItemsFetchTheirPicturesFirst) {
  // A local class cannot use the local variables of its function unless they are static. Being
  // static, the text has to be cleared by hand.
  static Text fetched;
  struct Picture final : Control {
    // Runs when the picture is validated, which is when a real one would request its file. The
    // text thus records the order of the requests.
    void commitData() override { fetched += static_cast<Row*>(parent())->data().toText() + " "; }
  };
  struct Pictured final : Row {
    Pictured() { add<Picture>(); }
  };
  fetched.clear();
  list->setItemRenderer<Pictured>();
  fill(100);
  EXPECT_EQ(fetched, "0 1 2 3 4 ");
}

TEST_F(Lists, OneRowIsReplacedInPlace) {
  fill(100);
  list->setVerticalScrollPosition(1000);
  player.look();
  filled = 0;
  // Position 1000 puts item 25 at the top, so item 26 is in view. Replacing it must fill one
  // renderer and leave the others alone.
  items->setItemAt(7777, 26);
  EXPECT_EQ(seen(), "25@0,0 7777@0,40 27@0,80 28@0,120 29@0,160");
  EXPECT_EQ(filled, 1);
  // The items move up by one while the scroll position stays. Changes above the view do not shift
  // the position, as the two insertions confirm.
  items->removeItemAt(0);
  EXPECT_EQ(seen(), "7777@0,0 27@0,40 28@0,80 29@0,120 30@0,160");
  items->addItemAt(-1, 0);
  items->addItemAt(-1, 0);
  EXPECT_EQ(list->verticalScrollPosition(), 1000);
}

TEST_F(Lists, RowsMayDifferInHeightAndWhatIsSeenKeepsItsPlace) {
  std::vector<int> heights;
  // Heights alternate between 20 and 100, so the rows start at 0, 20, 120 and 140.
  for (int i = 0; i < 50; ++i) heights.push_back(i % 2 ? -100 : -20);
  items->setData(heights);
  list->setDataProvider(items);
  EXPECT_EQ(seen(), "-20@0,0 -100@0,20 -20@0,120 -100@0,140");
  // The row grows by 40 after it was laid out, and the rows below must move down by just that
  // much.
  list->rendererAt(0)->setHeight(60);  // for example because a text arrived late
  EXPECT_EQ(seen(), "-20@0,0 -100@0,60 -20@0,160 -100@0,180");
  list->scrollToDisplayIndex(40);
  player.look();
  float before = list->rendererAt(39)->bounds(list).y;
  // The rows above have not been measured yet.
  list->setVerticalScrollPosition(list->verticalScrollPosition() - 150);
  player.look();
  // Scrolling back reveals rows whose heights differ from what was assumed for them. The
  // correction must not show: row 39 moves by the 150 points scrolled and no more.
  EXPECT_EQ(list->rendererAt(39)->bounds(list).y, before + 150);
}

TEST_F(Lists, AFingerLiftsOnlyOnTheItemOnWhichItCameDown) {
  fill(20);
  list->takesQuickTaps = true;
  int taps = 0;
  // The listeners sit on the renderers, not on the items, and stay there when a renderer gets
  // other data.
  for (const auto& row : view()) row->addEventListener(TRIGGERED, list, [&] { ++taps; });
  player.press({50, 60});
  items->setData(std::vector{0, 1, 5});  // the touched item is unchanged
  player.release({50, 60});
  EXPECT_EQ(taps, 1);
  EXPECT_EQ(list->selectedIndex(), 1);
  list->setSelectedIndex(-1);
  // The item under the finger is first replaced by another, then missing because the list became
  // shorter, then missing because the list is empty. None of these may count as a tap or select
  // anything.
  for (const auto& next : {std::vector{0, 2, 3}, std::vector{0}, std::vector<int>{}}) {
    items->setData(std::vector{0, 1, 2});
    player.press({50, 60});
    items->setData(next);
    player.release({50, 60});
  }
  items->setData(std::vector{0, 1, 2});
  player.press({50, 60});
  items->setData(std::vector{0, 2});
  // Goes straight to the stage, so that no frame is drawn between the change of data and the
  // release. The row still shows the old item and reports the tap, but the list must not select
  // the new item in its place.
  player.stage->touch(1, TouchPhase::Ended, {50, 60});
  player.stage->flushTouches();  // before the other item has been drawn
  EXPECT_EQ(list->selectedIndex(), -1);
  EXPECT_EQ(taps, 2);  // both taps count for the item that was visible
  player.press({50, 60});
  list->setDataProvider(nullptr);
  player.stage->touch(1, TouchPhase::Ended, {50, 60});
  player.stage->flushTouches();
  EXPECT_EQ(list->selectedIndex(), -1);

  fill(20);
  // Losing the item under the finger ends the tap but not the gesture: the same finger can still
  // drag the list.
  player.press({50, 180});
  std::vector<int> others(20, 99);
  items->setData(others);
  player.touch(TouchPhase::Moved, {50, 100});  // the touch can still scroll
  player.touch(TouchPhase::Moved, {50, 60});
  player.release({50, 60});
  EXPECT_GT(list->verticalScrollPosition(), 50);
}

TEST_F(Lists, SelectionIsATapOrCodeAndFollowsItsItems) {
  fill(20);
  player.tap({50, 60});
  EXPECT_EQ(list->selectedIndex(), 1);
  player.tap({50, 60});
  EXPECT_EQ(changes, 1);
  EXPECT_TRUE(list->rendererAt(1)->isSelected());
  // The selection belongs to the item, so its index moves from 1 to 2. No CHANGE is sent, since
  // the same item is still selected.
  items->addItemAt(99, 0);
  EXPECT_EQ(list->selectedIndex(), 2);
  EXPECT_EQ(list->selectedItem().toInt(), 1);
  EXPECT_EQ(changes, 1);
  // Removes by value, not by index. This is the selected item, so the selection ends and that is
  // reported.
  items->removeItem(1);
  EXPECT_EQ(list->selectedIndex(), -1);
  EXPECT_EQ(changes, 2);
  list->allowMultipleSelection = true;
  // These taps hit rows 2, 0, 1 and 2 again. With multiple selection a second tap deselects, which
  // leaves 0 and 1.
  for (float y : {100.f, 20.f, 60.f, 100.f}) player.tap({50, y});
  EXPECT_EQ(list->selectedIndices(), (std::vector<int>{0, 1}));
  EXPECT_EQ(list->selectedItems()[0].toInt(), 99);
  // Index 70 does not exist and is dropped; the others keep the order given.
  list->setSelectedIndices({3, 1, 70});
  EXPECT_EQ(list->selectedIndices(), (std::vector<int>{3, 1}));
  list->setSelectable(false);
  player.tap({50, 60});
  EXPECT_EQ(list->selectedIndex(), -1);
}

TEST_F(Lists, RestsWithoutItsRowsAndShowsTheSameAgain) {
  fill(100);
  list->setSelectedIndex(14);
  // 530 / 40 = 13.25, so the top row is cut off and item 14 is in view. A list that merely started
  // again at the top or at a full row would fail.
  list->setVerticalScrollPosition(530);
  const Text before = seen();
  // Holds the list while it has no parent, since it is put back on the stage later.
  const Ref<ListView> keep = list;
  list->removeFromParent();
  list->rest();
  EXPECT_TRUE(view().empty());
  player.stage->addChild(keep);
  EXPECT_EQ(seen(), before);
  EXPECT_TRUE(list->rendererAt(14)->isSelected());
}

TEST_F(Lists, EmptyingReleasesTheItems) {
  fill(5);
  list->setSelectedIndex(2);
  items->setData();
  EXPECT_EQ(seen(), "");
  EXPECT_EQ(list->selectedIndex(), -1);
  // Renderers kept for later use must let go of their data, or they would keep removed items
  // alive.
  for (const auto& child : view()) EXPECT_TRUE(static_cast<Row*>(child.get())->data().isNone());
  list->setDataProvider(nullptr);
  EXPECT_EQ(seen(), "");
}

TEST_F(Lists, AFingerScrollsAndATapOnTheWayStopsIt) {
  fill(1000);
  player.drag({50, 180}, {50, 30});
  float released = list->verticalScrollPosition();
  // The finger moves 150 points, but about the first 10 pass before the touch counts as a drag.
  EXPECT_NEAR(released, 140, 15);
  EXPECT_EQ(list->selectedIndex(), -1);  // not a tap
  player.wait(0.2);
  EXPECT_GT(list->verticalScrollPosition(), released + 50);  // continues to scroll
  EXPECT_TRUE(list->isScrolling());
  // The list is still moving, so this tap just stops it. The same tap on the resting list selects.
  player.tap({50, 100});
  float stopped = list->verticalScrollPosition();
  player.wait(0.5);
  EXPECT_NEAR(list->verticalScrollPosition(), stopped, 1);
  EXPECT_EQ(list->selectedIndex(), -1);
  EXPECT_FALSE(list->isScrolling());
  player.tap({50, 100});
  EXPECT_GE(list->selectedIndex(), 0);
  // A list at rest must not ask for frames, nor leave a listener on the frame signal.
  EXPECT_FALSE(player.stage->needsFrame());
  EXPECT_TRUE(frameSignal().empty());
}

TEST_F(Lists, GivesWayAtItsEndAndComesBack) {
  fill(1000);
  player.press({50, 50});
  // Pulls the list 140 points down from its top. The position becomes negative, but by less than
  // the finger's way, and returns to 0 after the release.
  for (float y = 60; y <= 190; y += 10) player.touch(TouchPhase::Moved, {50, y});
  float pulled = list->verticalScrollPosition();
  EXPECT_LT(pulled, -30);
  EXPECT_GT(pulled, -120);  // less than the touch has moved
  player.release({50, 190});
  player.wait(1);
  EXPECT_EQ(list->verticalScrollPosition(), 0);
  list->setElasticEdges(false);
  player.drag({50, 50}, {50, 180});
  EXPECT_EQ(list->verticalScrollPosition(), 0);
}

TEST_F(Lists, SnapsToPagesInBothDirections) {
  list->editItemLayout().kind = ListLayout::Kind::TiledRows;
  list->editItemLayout().paging = ListLayout::Paging::Horizontal;
  // 230 x 100 has room for two columns of 100 and two rows of 40. Nine items therefore need three
  // pages, with item 8 alone on the last.
  list->setSize(230, 100);
  list->snapToPages = true;
  fill(9);  // four items on each page
  EXPECT_EQ(seen(), "0@0,0 1@100,0 2@0,40 3@100,40");
  // 50 points are less than half a page, so it is the speed that turns the page. The slow drag of
  // the same length below falls back to page 1.
  player.drag({200, 50}, {150, 50}, 0.1);  // a fast swipe
  player.wait(1);
  EXPECT_EQ(list->horizontalPageIndex(), 1);
  EXPECT_EQ(seen(), "4@0,0 5@100,0 6@0,40 7@100,40");
  player.drag({50, 50}, {100, 50}, 0.4, true);  // slow, and released after a rest
  player.wait(1);
  EXPECT_EQ(list->horizontalPageIndex(), 1);
  list->scrollToPageIndex(list->horizontalPageIndex() + 1, 1, 0.5);
  // A second request while the first is still running must end on the last page and not beyond it.
  list->scrollToPageIndex(list->horizontalPageIndex() + 1, 1, 0.5);
  player.wait(1);
  EXPECT_EQ(list->horizontalScrollPosition(), list->maxHorizontalScrollPosition());
  EXPECT_EQ(seen(), "8@0,0");
  EXPECT_EQ(list->verticalScrollPosition(), 0);
}

// Items without a size. The gap is then the distance between two items.
struct Loose : ListItemRenderer {
  Loose() { add<Quad>(78, 78); }
};
TEST_F(Lists, AGapAloneMaySpaceTheItemsAndANegativeOneOverlaps) {
  list->setItemRenderer<Loose>();
  list->editItemLayout().kind = ListLayout::Kind::Horizontal;
  list->editItemLayout().horizontalGap = 85;
  list->setSize(200, 100);
  fill(10);
  // The items have no width, so each starts 85 after the one before. The content ends with the
  // last item's picture: 9 * 85 + 78 = 843, less the 200 in view.
  EXPECT_EQ(list->maxHorizontalScrollPosition(), 9 * 85 + 78 - 200);
  // The view covers 60 to 260. Item 0 reaches to 78 and is still partly visible; item 4 starts at
  // 4 * 85 = 340.
  list->setHorizontalScrollPosition(60);
  player.look();
  EXPECT_TRUE(list->rendererAt(0));  // its right end is still visible
  EXPECT_FALSE(list->rendererAt(4));
  list->setItemRenderer<Row>();
  list->editItemLayout().horizontalGap = -24;
  player.look();
  // These rows are 100 wide, so a gap of -24 puts the second one at 76.
  EXPECT_EQ(list->rendererAt(1)->x(), 76);
}

// A horizontal list inside each row of a vertical list.
struct Strip : ListItemRenderer {
  ListView* inner = add<ListView>();
  Strip() {
    setSize(100, 60);
    inner->setItemRenderer<Row>();
    inner->editItemLayout().kind = ListLayout::Kind::Horizontal;
    inner->setSize(100, 60);
    inner->setDataProvider(make<ObservableList>(std::vector{1, 2, 3, 4, 5}));
  }
};
TEST_F(Lists, AFingerBelongsToTheScrollerOfItsDirection) {
  list->setItemRenderer<Strip>();
  fill(20);
  auto* strip = static_cast<Strip*>(list->rendererAt(1));
  // Starts on the second strip, which covers y from 60 to 120. The finger goes 60 across and 10
  // up, so the strip takes it and the list stays still; the next drag goes mostly up and belongs
  // to the list.
  player.drag({80, 90}, {20, 80}, 0.2, true);
  player.wait(1);
  EXPECT_GT(strip->inner->horizontalScrollPosition(), 20);
  EXPECT_EQ(list->verticalScrollPosition(), 0);
  float across = strip->inner->horizontalScrollPosition();
  player.drag({80, 90}, {75, 30}, 0.2, true);
  player.wait(1);
  EXPECT_GT(list->verticalScrollPosition(), 30);
  EXPECT_EQ(strip->inner->horizontalScrollPosition(), across);
  EXPECT_EQ(list->selectedIndex(), -1);
  player.stage->wheel({50, 90}, {0, 1});  // the wheel scrolls the vertical list
  player.wait(0.5);
  EXPECT_GT(list->verticalScrollPosition(), 100);
  EXPECT_EQ(strip->inner->horizontalScrollPosition(), across);

  // A fast swipe may arrive as a single large step. It scrolls in the direction with the larger distance.
  float down = list->verticalScrollPosition();
  player.drag({80, 150}, {50, 100}, 0.02);
  player.wait(1);
  EXPECT_GT(list->verticalScrollPosition(), down);
  EXPECT_EQ(strip->inner->horizontalScrollPosition(), across);
}

TEST_F(Lists, AtItsEndAnInnerOneLeavesTheFingerToTheOuter) {
  auto* page = player.stage->add<ScrollContainer>();
  page->setSize(100, 300);
  // Moves the list from the stage into the page. With the quad below it the content is 500 high in
  // a view of 300, so both the list and the page can scroll.
  page->addChild(Ref<DisplayObject>(list));
  page->add<Quad>(100, 300)->setY(200);
  fill(10);
  player.drag({50, 150}, {50, 50}, 0.2, true);
  player.wait(1);
  EXPECT_GT(list->verticalScrollPosition(), 50);
  EXPECT_EQ(page->verticalScrollPosition(), 0);
  // With the inner list at its end, the same drag has to move the page.
  list->setVerticalScrollPosition(list->maxVerticalScrollPosition());
  player.drag({50, 150}, {50, 50}, 0.2, true);
  player.wait(1);
  EXPECT_EQ(list->verticalScrollPosition(), list->maxVerticalScrollPosition());
  EXPECT_GT(page->verticalScrollPosition(), 50);
}

TEST(ScrollContainer, FollowsWhatItsChildrenNeed) {
  Player player;
  auto* scroller = player.stage->add<ScrollContainer>();
  scroller->setSize(100, 50);
  auto* label = scroller->add<Label>("short");
  EXPECT_EQ(scroller->numChildren(), 1);
  // The scroller's one child is its view port; what is added to the scroller ends up in there.
  EXPECT_TRUE(dynamic_cast<ViewPort*>(label->parent()));
  EXPECT_EQ(scroller->maxVerticalScrollPosition(), 0);
  label->editTextRendererProperties().wordWrap = true;
  label->setMaxWidth(100);
  label->setText(Text(100, 'x'));
  player.look();
  // 100 characters at 10 on each line make ten lines of 20 points: 200, less the 50 in view.
  EXPECT_EQ(scroller->maxVerticalScrollPosition(), 150);
  player.drag({50, 40}, {50, 10}, 0.2, true);
  player.wait(1);
  EXPECT_NEAR(scroller->verticalScrollPosition(), 24, 8);
  scroller->removeChildren(true);
  player.look();
  // With its content gone the scroller has nowhere to scroll and must return to the start.
  EXPECT_EQ(scroller->verticalScrollPosition(), 0);
}

}  // namespace
