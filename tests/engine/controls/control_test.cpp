/*
 * Runs buttons, labels, radio buttons and a theme on a simulated stage and checks what a user
 * would notice: sizes, events and visible skins. A Player supplies the stage, plays the fingers
 * and draws a frame in look(). Sizes of controls settle in a frame or in an explicit validate(),
 * so the size checks come after one of these. The Press tests share a fixture with one button,
 * whose events are collected as letters in a string, so that one comparison covers both their
 * number and their order.
 */
#include <gtest/gtest.h>

#include "engine/controls/button.h"
#include "engine/controls/label.h"
#include "engine/controls/theme.h"
#include "engine/display/image.h"
#include "tests/support/player.h"

using namespace engine;

namespace {

// As wide as all its labels together.
struct Row : Control {
  int layouts = 0;
  Point measure() override {
    // The children must be measured first, since their widths are added up here. Without it a
    // changed label would still report its old width.
    validateChildren(*this);
    Point size;
    for (const auto& child : children()) size = {size.x + child->width(), std::max(size.y, child->height())};
    return size;
  }
  void layout() override { ++layouts; }
  // Carries a change upwards: the label's new size invalidates the inner row, and the inner row's
  // new size the outer one.
  void childResized(Control*) override { invalidate(INVALID_SIZE); }
};

TEST(Control, ParentsFollowTheirChildrenWithinOneFrame) {
  Player player;
  auto* outer = player.stage->add<Row>();
  auto* inner = outer->add<Row>();
  auto* label = inner->add<Label>("four");
  player.look();
  EXPECT_EQ(outer->width(), 40);
  EXPECT_FALSE(player.stage->needsFrame());
  // The count is taken relative to this point because the first frame may need more than one
  // layout. Two texts set before the next frame must cost one further layout, and the last text
  // counts: six characters of 10 points make 60.
  int layouts = outer->layouts;
  label->setText("eleven long");
  label->setText("sixsix");
  EXPECT_TRUE(player.stage->needsFrame());
  player.look();
  EXPECT_EQ(outer->width(), 60);
  EXPECT_EQ(outer->layouts, layouts + 1);
  label->setText("sixSIX");  // the size is unchanged, so the parents need no layout
  player.look();
  EXPECT_EQ(outer->layouts, layouts + 1);
}

// A control that invalidates itself inside its own layout would loop forever if a frame waited for
// it to settle. The frame has to give up after fewer than 100 rounds, still size the label next to
// it, and take the control up again in the next frame.
TEST(Control, OneThatNeverSettlesHoldsNothingUp) {
  Player player;
  struct Restless : Control {
    int times = 0;
    void layout() override { ++times, invalidate(); }
  };
  auto* restless = player.stage->add<Restless>();
  auto* label = player.stage->add<Label>("x");
  player.look();
  EXPECT_EQ(label->width(), 10);
  int times = restless->times;
  EXPECT_LT(times, 100);
  player.look();
  EXPECT_GT(restless->times, times);  // continues in every frame
}

TEST(Label, WrapsAtItsWidthAndSizesOffTheStage) {
  Player player;
  auto label = make<Label>("twenty characters ab");
  // The label has no parent that would validate it, so the test does. Twenty characters of 10
  // points give 200; wrapped at 100 they become two lines of 20 points each.
  label->validate();
  EXPECT_EQ(label->width(), 200);
  label->editTextRendererProperties().wordWrap = true;
  label->setMaxWidth(100);
  label->validate();
  EXPECT_EQ(label->width(), 100);
  EXPECT_EQ(label->height(), 40);
  // An explicit width of 300 takes precedence over the maximum of 100. The text fits on one line
  // of 200 again, and aligned right it starts at 300 - 200 = 100.
  label->setWidth(300);
  label->editTextRendererProperties().format = TextFormat{.align = Align::Right};
  label->validate();
  EXPECT_EQ(label->textRenderer()->x(), 100);
}

struct SpecialButton : Button {};

// The initializers add letters, so the order string shows which ran and how often. The plain
// button gets "b". The named one gets "g": "unknown" has no initializer, "green" is the first name
// that has one, and "red" is then ignored. SpecialButton gets nothing, because a base class does
// not count.
TEST(Theme, DressesByExactClassAndNameOnceOnly) {
  Player player;
  auto theme = make<Theme>(player.stage.get());
  Text order;
  theme->setInitializer<Button>([&](Button*) { order += "b"; });
  theme->setInitializer<Button>([&](Button*) { order += "g"; }, "green");
  theme->setInitializer<Button>([&](Button*) { order += "r"; }, "red");
  auto window = make<Container>();
  auto* plain = window->add<Button>();
  auto* named = window->add<Button>();
  named->styleNames.add("unknown");
  named->styleNames.add("green");
  named->styleNames.add("red");
  window->add<SpecialButton>();
  EXPECT_EQ(order, "");
  player.stage->addChild(window);
  EXPECT_EQ(order, "bg");
  // Neither a move within the same parent nor a second arrival on the stage may dress a button
  // again.
  window->addChild(Ref<DisplayObject>(plain));
  window->removeFromParent();
  player.stage->addChild(window);
  EXPECT_EQ(order, "bg");
}

struct Press : ::testing::Test {
  Player player;
  // This initializer uses the player, so the player has to be declared before the button.
  Button* button = player.stage->add<Button>("Buy");
  Text heard;
  void SetUp() override {
    // The button covers x from 100 to 200 and y from 100 to 150. The coordinates in the tests
    // below rely on this.
    button->setPosition(100, 100);
    button->setSize(100, 50);
    button->addEventListener(TRIGGERED, button, [&] { heard += "t"; });
    button->addEventListener(CHANGE, button, [&] { heard += "c"; });
  }
};

TEST_F(Press, TriggersOnlyWhereItEndsOnTheButton) {
  player.tap(button);
  EXPECT_EQ(heard, "t");
  player.press({150, 120});
  EXPECT_EQ(button->state(), ButtonState::Down);
  player.touch(TouchPhase::Moved, {300, 120});
  EXPECT_EQ(button->state(), ButtonState::Up);
  player.release({300, 120});
  EXPECT_EQ(heard, "t");
  player.press({150, 120});
  player.stage->cancelTouches();
  EXPECT_EQ(button->state(), ButtonState::Up);
  EXPECT_EQ(heard, "t");
  // Disabling the button during the press must swallow the release, and the tap after it finds the
  // button still disabled.
  player.press({150, 120});
  button->setEnabled(false);
  player.release({150, 120});
  player.tap(button);
  EXPECT_EQ(heard, "t");
}

// A reply from the server may change the button during a touch.
TEST_F(Press, EndsWithTheButtonUnderTheFinger) {
  auto* outer = player.stage->add<Control>();
  auto* panel = outer->add<Container>();
  panel->addChild(button);
  button->takesQuickTaps = true;
  Text fingers;
  // Tells the two ways a touch can end for the button: "c" when it is taken away from it, "e" when
  // the finger lifts normally.
  button->addEventListener(TOUCH, button, [&](TouchEvent& event) {
    if (event.getTouch(button, TouchPhase::Cancelled)) fingers += "c";
    if (event.getTouch(button, TouchPhase::Ended)) fingers += "e";
  });
  int background = 0;
  // Counts touches that end anywhere on the stage. When the button has lost its press, lifting the
  // finger must not count as a touch of whatever lies behind it.
  player.stage->addEventListener(TOUCH, button, [&](TouchEvent& event) {
    background += event.getTouch(player.stage.get(), TouchPhase::Ended) != nullptr;
  });
  const struct {
    const char* name = nullptr;
    std::function<void()> change, back;
  } cases[] = {
      {"hidden", [&] { button->setVisible(false); }, [&] { button->setVisible(true); }},
      {"panel hidden", [&] { panel->setVisible(false); }, [&] { panel->setVisible(true); }},
      {"panel not touchable", [&] { panel->setTouchable(false); }, [&] { panel->setTouchable(true); }},
      {"panel disabled", [&] { outer->setEnabled(false); }, [&] { outer->setEnabled(true); }},
      {"taken away", [&] { panel->removeFromParent(); }, [&] { outer->addChild(panel); }},
      {"another item", [&] { player.stage->endPresses(*panel); }, [] {}},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.name);
    // Taking the panel away may drop the last reference to it, and it is needed again when the
    // change is undone.
    Ref<Container> keep = panel;
    player.press({150, 120});
    EXPECT_EQ(button->state(), ButtonState::Down);
    one.change();
    // Makes the stage notice the change before it is undone. Without this step the press would
    // survive, as the end of this test shows.
    player.stage->flushTouches();
    one.back();
    EXPECT_EQ(button->state(), ButtonState::Up);
    EXPECT_EQ(std::exchange(fingers, {}), "c");
    player.release({150, 120});
    EXPECT_EQ(heard + fingers, "");
    EXPECT_EQ(background, 0);
    player.tap(button);
    EXPECT_EQ(std::exchange(heard, {}), "t");
    fingers = {};
    // The tap that proves the button works again also ends on the stage, so its count must be
    // cleared before the next case.
    background = 0;
  }
  // A button stays pressed when it is hidden only while its view is being filled, or when its picture is
  // replaced.
  player.press({150, 120});
  panel->setVisible(false);
  panel->setVisible(true);
  button->setSkin(Look::Default, make<Quad>(100, 50));
  player.release({150, 120});
  EXPECT_EQ(heard, "t");
}

TEST_F(Press, OfOneFingerEndsWhenTheOtherOnesTapHidesTheButton) {
  auto* panel = player.stage->add<Container>();
  panel->addChild(button);
  auto* hide = player.stage->add<Button>("Hide");
  hide->setSize(50, 50);
  hide->addEventListener(TRIGGERED, hide, [&] { panel->setVisible(false); });
  player.press({10, 10}, 1);
  player.press({150, 120}, 2);
  // Both fingers are passed straight to the stage and handled by one flush. The first one's tap
  // hides the panel, and the second one's release must already respect that.
  player.stage->touch(1, TouchPhase::Ended, {10, 10});
  player.stage->touch(2, TouchPhase::Ended, {150, 120});
  player.stage->flushTouches();
  EXPECT_FALSE(panel->visible());
  EXPECT_EQ(heard, "");
}

TEST_F(Press, ASmallButtonIsHitBesideItsPicture) {
  button->setSize(10, 10);
  // A width of 10 lacks 40 points to the minimum of 50, which makes 20 on each side: the touch
  // area reaches from 80 to 130. So x = 88 hits and x = 78 misses.
  button->minTouchWidth = button->minTouchHeight = 50;
  player.tap({88, 120});
  EXPECT_EQ(heard, "t");
  player.tap({78, 105});
  EXPECT_EQ(heard, "t");
}

TEST_F(Press, ATogglingOneTellsBeforeItTriggers) {
  button->isToggle = true;
  player.tap(button);
  EXPECT_TRUE(button->isSelected());
  button->setSelected(false);
  button->setSelected(false);
  // The tap gives "ct", the change before the trigger. The first setSelected(false) adds "c"; the
  // second changes nothing and is silent.
  EXPECT_EQ(heard, "ctc");
}

TEST_F(Press, AListenerMayThrowTheButtonAway) {
  // The button leaves the stage while its own event is still being delivered, and the tap has to
  // run to its end regardless.
  button->addEventListener(TRIGGERED, button, [&] { button->removeFromParent(true); });
  player.tap(button);
  EXPECT_EQ(player.stage->numChildren(), 0);
}

TEST_F(Press, ShowsTheSkinOfItsState) {
  // Gives up the size from SetUp, so that the skin can determine it.
  button->setSize(Control::UNSET, Control::UNSET);
  Ref<Quad> skins[5];
  for (int i = 0; i < 5; ++i) button->setSkin(Look(i), skins[i] = make<Quad>(30 + 10 * float(i), 20));
  // Lists each visible skin as its index in plus signs, closed by a bar: "++|" means that skin 2
  // alone is shown.
  auto shown = [&] {
    player.look();
    Text visible;
    for (int i = 0; i < 5; ++i)
      if (skins[i]->parent() && skins[i]->visible()) visible += Text(i, '+') + "|";
    return visible;
  };
  EXPECT_EQ(shown(), "+|");
  EXPECT_EQ(button->width(), 30);  // the size of the default skin
  // This skin was made 40 wide but is stretched to the button's 30, so changing the state does not
  // change the button's size.
  EXPECT_EQ(skins[1]->width(), 30);
  player.press({105, 105});
  EXPECT_EQ(shown(), "++|");
  player.release({105, 105});
  button->setSelected(true);
  EXPECT_EQ(shown(), "+++|");
  button->setEnabled(false);
  EXPECT_EQ(shown(), "++++|");
  // Without a disabled skin, a button that is both disabled and selected falls back to the
  // selected one.
  button->setSkin(Look::Disabled, nullptr);
  EXPECT_EQ(shown(), "+++|");
  EXPECT_FALSE(skins[4]->parent());
}

TEST(ToggleGroup, KeepsOneSelected) {
  Player player;
  auto group = make<ToggleGroup>();
  std::vector<RadioButton*> radios;
  int changes = 0;
  group->addEventListener(CHANGE, group.get(), [&] { ++changes; });
  for (int i = 0; i < 3; ++i) {
    radios.push_back(player.stage->add<RadioButton>("choice"));
    radios.back()->setY(50 * float(i));
    group->add(radios.back());
  }
  player.tap(radios[1]);
  player.tap(radios[1]);
  EXPECT_EQ(group->selectedIndex(), 1);
  radios[2]->setSelected(true);
  EXPECT_FALSE(radios[1]->isSelected());
  // One change comes from the first tap and one from the code. Adding the radio buttons and
  // tapping the selected one again report nothing.
  EXPECT_EQ(changes, 2);
}

}  // namespace
