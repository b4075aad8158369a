/*
 * Checks the smaller controls and touch helpers: tab bar, progress bar, slider, scrolling text,
 * image loader, holding, locking and dragging. Most tests place one of them on a Player's stage,
 * move a finger or the clock and compare the events heard with a short text or a count. The
 * Scrolling and Pictures fixtures hold what several tests need. Pictures writes real PNG files to
 * a temporary folder, and as loading finishes outside the frames, its tests have to pump the loop
 * between two looks.
 */
#include <gtest/gtest.h>

#include "engine/codec/image.h"
#include "engine/controls/image_loader.h"
#include "engine/controls/progress_bar.h"
#include "engine/controls/scroll_text.h"
#include "engine/controls/tab_bar.h"
#include "engine/controls/touch_tools.h"
#include "engine/core/loop.h"
#include "engine/core/user_input.h"
#include "engine/store/file.h"
#include "tests/support/player.h"

using namespace engine;

namespace {

TEST(TabBar, FollowsItsItemsAndTellsRealChangesOnly) {
  Player player;
  auto* bar = player.stage->add<TabBar>();
  Text heard;
  bar->addEventListener(CHANGE, bar, [&] { heard += numberToText(bar->selectedIndex()) + " "; });
  bar->setTabInitializer([](Button* tab, const Value& item) {
    tab->setLabel(item.toText());
    tab->setSize(50, 20);
  });
  bar->setGap(5);
  auto items = make<ObservableList>(std::vector{1101, 1102, 1103});
  bar->setDataProvider(items);
  player.look();
  // Three tabs of 50 and two gaps of 5. The second tab covers 55 to 105, so x = 60 hits it.
  EXPECT_EQ(bar->width(), 160);
  player.tap({60, 10});
  player.tap({60, 10});
  bar->setSelectedIndex(1);
  Button* second = bar->tabAt(1);
  // Inserting in front keeps the existing tab and its selection; it moves to index 2 without an
  // event.
  items->addItemAt(1100, 0);
  player.look();
  EXPECT_EQ(bar->tabAt(2), second);
  EXPECT_TRUE(second->isSelected());
  EXPECT_EQ(heard, "1 ");
  items->removeItem(1102);
  items->removeItem(1103);
  player.look();
  // Removing the selected item selects the one that takes its place, still index 2. Removing that
  // one too leaves index 1 as the last, so each removal is a real change.
  EXPECT_EQ(heard, "1 2 1 ");
  EXPECT_TRUE(bar->tabAt(1)->isSelected());
  bar->setSelectedIndex(-1);
  EXPECT_EQ(heard, "1 2 1 -1 ");
}

TEST(ProgressBar, FillsFromItsLeastWidth) {
  Player player;
  auto* bar = player.stage->add<ProgressBar>();
  auto fill = make<Quad>(38, 20);
  bar->setBackgroundSkin(make<Quad>(238, 20));
  bar->setFillSkin(fill);
  bar->setMaximum(200);
  // The fill grows from its own 38 to the background's 238: 38 + 200 * 50 / 200 = 88. A value
  // above the maximum counts as the maximum, and a value of 0 hides the fill.
  for (auto [value, width] : {std::pair{50.f, 88.f}, {200.f, 238.f}, {900.f, 238.f}}) {
    bar->setValue(value);
    player.look();
    EXPECT_EQ(fill->width(), width);
  }
  bar->setValue(0);
  player.look();
  EXPECT_FALSE(fill->visible());
}

TEST(Slider, IsMovedInStepsAndNotByTheListAroundIt) {
  Player player;
  auto* scroller = player.stage->add<ScrollContainer>();
  scroller->setSize(200, 100);
  scroller->setVerticalScrollPolicy(ScrollPolicy::On);
  // Makes the content higher than the scroller, so it could scroll if it took the finger.
  scroller->add<Quad>(10, 500)->setTouchable(false);
  auto* slider = scroller->add<Slider>();
  slider->setSize(110, 20);
  slider->setThumbSkin(make<Quad>(10, 20));
  slider->setMaximum(10);
  slider->step = 1;
  int changes = 0;
  slider->addEventListener(CHANGE, slider, [&] { ++changes; });
  // The thumb can travel 110 - 10 = 100 points, 10 for each step. Moving 52 gives 5.2, rounded to
  // 5, and each step on the way sends one CHANGE. The finger also moves 50 down, which must not
  // reach the scroller.
  player.drag({5, 10}, {57, 60});
  EXPECT_EQ(slider->value(), 5);
  EXPECT_EQ(changes, 5);
  player.wait(0.5);
  EXPECT_EQ(scroller->verticalScrollPosition(), 0);
}

struct Scrolling : ::testing::Test {
  Player player;
  ScrollContainer* scroller = player.stage->add<ScrollContainer>();
  void SetUp() override {
    scroller->setSize(100, 100);
    scroller->setVerticalScrollPolicy(ScrollPolicy::On);
    scroller->add<Quad>(10, 500)->setTouchable(false);
  }
  // Returns how far the content has moved. The first 10 points could still become a tap.
  float dragUp(float from, float to) {
    const float before = scroller->verticalScrollPosition();
    // The finger rests before it lifts, so no momentum is added to the distance.
    player.drag({50, from}, {50, to}, 0.2, true);
    return scroller->verticalScrollPosition() - before;
  }
};

TEST_F(Scrolling, BeginsAnewAfterThePartUnderTheFingerHasVanished) {
  for (const bool withItsRow : {false, true}) {
    auto* row = scroller->add<Container>();
    auto* button = row->add<Button>("Claim");
    button->setSize(100, 400);
    player.press({50, 20});
    // Once the button alone is removed, once the row that holds it. In both cases the scroller
    // must forget this touch, or the next drag would not start from its own finger's position.
    withItsRow ? row->removeFromParent() : button->removeFromParent();
    player.release({50, 20});
    // 30 points less the 10 that could still be a tap.
    EXPECT_NEAR(dragUp(90, 60), 20, 1) << withItsRow;
  }
}

TEST_F(Scrolling, IsNoTapAndNeedsNone) {
  auto* button = scroller->add<Button>("Buy");
  button->setSize(100, 500);
  int taps = 0;
  button->addEventListener(TRIGGERED, button, [&] {
    ++taps;
    UserInput::current()->hasSent = true;
  });
  player.tapQuickly({50, 90});
  EXPECT_NEAR(dragUp(90, 40), 40, 1) << "too early for a tap";
  button->setLabel("Sell");
  player.look();
  player.tapQuickly({50, 40});
  // The two quick taps count and the drag between them does not, although it began where the first
  // tap was.
  EXPECT_EQ(taps, 2) << "he has not tapped there yet";
}

TEST(ScrollText, WrapsAtItsWidth) {
  Player player;
  auto* text = player.stage->add<ScrollText>(Text(100, 'x'));
  text->setSize(100, 50);
  // Ten lines of 20 points less the 50 in view. No frame is drawn before, so the limit has to be
  // right as soon as it is asked for.
  EXPECT_EQ(text->maxVerticalScrollPosition(), 150);
}

struct Pictures : ::testing::Test {
  Player player;
  ImageLoader* icon = player.stage->add<ImageLoader>();
  File folder{testing::TempDir() + "pictures"};
  int complete = 0;
  void SetUp() override {
    icon->addEventListener(COMPLETE, icon, [this] { ++complete; });
  }
  void TearDown() override { folder.deleteTree(); }
  Text picture(const char* name, int width, int height) {
    File file = folder.resolve(name);
    // Four bytes for each pixel; the encoder needs exactly width * height * 4 of them.
    file.writeAll(encodePng({width, height, Bytes(static_cast<std::size_t>(width * height * 4), 255)}));
    return file.url();
  }
  // The first look starts the loading, pumping the loop lets it finish, and the second look lays
  // out the picture that arrived.
  void settle(const std::function<bool()>& done) {
    player.look();
    pumpUntil(done);
    player.look();
  }
};

TEST_F(Pictures, OnlyTheLatestSourceIsShownOrWhatStandsInForIt) {
  Text wide = picture("wide.png", 40, 20), high = picture("high.png", 10, 30);
  icon->setSource({wide, {}});
  player.look();  // under way
  // No file of the first name was written, so the second source has to stand in. The request for
  // the wide picture is still open and must not win if it finishes later.
  icon->setSource({folder.resolve("undrawn.png").url(), high});
  settle([&] { return complete > 0; });
  EXPECT_EQ(icon->height(), 30);
  // The condition is never met, so this waits the full time and gives a late result of the first
  // request the chance to show up.
  pumpUntil([] { return false; }, 100);
  EXPECT_EQ(complete, 1);
  icon->setMaintainAspectRatio(false);
  icon->setSize(100, 50);
  player.look();
  EXPECT_EQ(icon->childAt(0)->width(), 100);
  // Stretching changes the displayed size, while the natural width remains that of the file.
  EXPECT_EQ(icon->naturalWidth(), 10);
  icon->setSource(nullptr);
  player.look();
  EXPECT_FALSE(icon->isLoaded());
  EXPECT_FALSE(icon->childAt(0)->visible());
}

TEST(Holding, RepeatsUntilTheFingerLeaves) {
  Player player;
  auto* button = player.stage->add<Quad>(100, 100);
  int books = 0;
  repeatWhileHeld(button, button, [&] { ++books; });
  player.press({50, 50});
  Clock::advance(2050);
  player.release({50, 50});
  Clock::advance(1000);
  // Holding for 650 gives one call, as the later presses show, and 2050 gives 15. The other 14
  // thus fall into 1400, about one every 100. The time after the release adds none.
  EXPECT_EQ(books, 15);
  player.press({50, 50});
  Clock::advance(650);
  player.touch(TouchPhase::Moved, {200, 50});
  Clock::advance(1000);
  player.release({200, 50});
  EXPECT_EQ(books, 16);
  player.press({50, 50});
  Clock::advance(650);
  // The held object disappears without any release, and the repetition must end all the same.
  button->removeFromParent();
  Clock::advance(1000);
  EXPECT_EQ(books, 17);
}

TEST(TouchLock, LetsTouchesThroughItsOpeningOnly) {
  Player player;
  auto* button = player.stage->add<Button>();
  button->setSize(200, 50);
  int taps = 0;
  button->addEventListener(TRIGGERED, button, [&] { ++taps; });
  // Added last, so it lies above the button and catches its touches until it has an opening.
  auto* lock = player.stage->add<TouchLock>();
  player.tap({50, 20});
  EXPECT_EQ(taps, 0);
  lock->opening = Rect{0, 0, 100, 100};
  player.tap({50, 20});
  // The button reaches to 200 but the opening ends at 100, so this tap is still blocked.
  player.tap({150, 20});
  EXPECT_EQ(taps, 1);
}

TEST(Dragging, CarriesAPictureToWhatAcceptsIt) {
  Player player;
  auto* source = player.stage->add<Quad>(50, 50);
  auto* slot = player.stage->add<Quad>(50, 50);
  slot->setPosition(300, 300);
  Text heard;
  source->addEventListener(TOUCH, source, [&](TouchEvent& event) {
    if (const Touch* touch = event.getTouch(source, TouchPhase::Began))
      startDrag(source, *touch, "Cao", make<Quad>(20, 20));
  });
  source->addEventListener(DRAG_END, source,
                           [&](DragEvent& event) { heard += event.accepted ? "taken " : "back "; });
  slot->addEventListener(DRAG_ENTER, slot, [&] { heard += "enter "; });
  slot->addEventListener(DRAG_LEAVE, slot, [&] { heard += "leave "; });
  slot->addEventListener(DROP, slot, [&](DragEvent& event) {
    heard += event.data.toText() + " ";
    // The target accepts in DROP, and the source reads the answer in DRAG_END, which is why
    // "taken" comes last.
    event.accepted = true;
  });
  player.drag({20, 20}, {320, 320});
  EXPECT_EQ(heard, "enter Cao taken ");
  heard = "";
  // Ends where nothing accepts the picture, and without touching the slot on the way, so the
  // source hears just that it came back.
  player.drag({20, 20}, {600, 320});
  EXPECT_EQ(heard, "back ");
  // Only the source and the slot remain; the dragged picture has left the stage both times.
  EXPECT_EQ(player.stage->numChildren(), 2);
}

}  // namespace
