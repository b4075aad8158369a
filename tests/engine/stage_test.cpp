/*
 * Tests the display tree, touches, buttons, panning and zooming, movie clips and atlases with
 * simulated input. Most tests that need touches or time use a Player, while the tree and the
 * measurements need only a bare Stage. Listeners write into a Diary or count, and the expectations
 * compare the result after each step. Touches given directly to the stage are collected until
 * flushTouches delivers them, which lets a test put several phases into one frame.
 */
#include <gtest/gtest.h>

#include "engine/controls/button.h"
#include "engine/controls/pan_zoom.h"
#include "engine/core/errors.h"
#include "engine/core/user_input.h"
#include "engine/display/image.h"
#include "engine/display/movie_clip.h"
#include "engine/display/texture_atlas.h"
#include "tests/support/player.h"

using namespace engine;

namespace {

// Records events in order.
struct Diary : Object {
  // Entries are joined by single spaces. As an Object, a Diary can also own the listeners that
  // write into it.
  Text text;
  void note(std::string_view line) { text += (text.empty() ? "" : " ") + Text(line); }
  // Empties the diary as well, so each check sees only what happened since the last one.
  Text read() { return std::exchange(text, {}); }
};

TEST(Containers, KeepTheirOrderAndTellOfComingAndGoing) {
  Stage stage;
  Diary diary;
  auto box = make<Container>();
  std::vector<Ref<Quad>> quads;
  for (const char* name : {"a", "b", "c"}) {
    quads.push_back(make<Quad>(10.f, 10.f));
    quads.back()->setName(name);
    box->addChild(quads.back());
  }
  auto order = [&] {
    Text names;
    for (auto& child : box->children()) names += child->name();
    return names;
  };
  // Adding a child again moves it to the end: abc becomes bca.
  box->addChild(quads[0]);
  EXPECT_EQ(order(), "bca");
  // The index counts after the child has left its old place: c goes to the front and bca becomes
  // cba.
  box->addChildAt(quads[2], 0);
  EXPECT_EQ(order(), "cba");
  box->addChildAt(box, 0);  // a container cannot contain itself
  EXPECT_EQ(box->numChildren(), 3);
  EXPECT_EQ(box->getChildByName("b"), quads[1].get());
  EXPECT_EQ(box->getChildByName("x"), nullptr);

  // ADDED bubbles up to the stage, but only for the box itself. Its parts were added earlier and
  // are not announced again, though ADDED_TO_STAGE does reach b.
  stage.addEventListener(ADDED, &diary, [&](Event& event) {
    diary.note(event.target == box.get() ? "box added" : "part added");
  });
  quads[1]->addEventListener(ADDED_TO_STAGE, &diary, [&] { diary.note("b on"); });
  quads[1]->addEventListener(REMOVED_FROM_STAGE, &diary, [&] {
    // The event has to come while the object still has its stage, so that listeners can use it.
    diary.note(quads[1]->stage() ? "b off" : "too late");
    quads[2]->removeFromParent();  // a neighbour that has not received the event yet
  });
  stage.addChild(box);
  EXPECT_EQ(diary.read(), "box added b on");
  auto other = make<Container>();
  // Moving b to another parent takes it from the box first. Its listener then removes c as well,
  // which leaves only a.
  other->addChild(quads[1]);
  EXPECT_EQ(order(), "a");
  EXPECT_EQ(diary.read(), "b off");
  auto* late = other.get();
  // Adds a child while removeChildren is at work. Only the children present at the start may go,
  // so the newcomer stays and the count is 1.
  quads[0]->addEventListener(REMOVED, late, [&] { box->addChild(late); });
  box->removeChildren();
  EXPECT_EQ(box->numChildren(), 1);
  box->removeFromParent(true);
  // Disposing the box once more must do no harm.
  box->dispose();
  EXPECT_EQ(quads[0]->stage(), nullptr);
}

TEST(DisplayObjects, MeasureThemselvesInTheirParent) {
  Stage stage;
  auto* box = stage.add<Container>();
  box->setPosition(100, 50);
  box->setScale(2);
  auto* quad = box->add<Quad>(30, 10);
  quad->setPivot(30, 0);
  quad->setRotation(static_cast<float>(M_PI / 2));
  // Turned by 90 degrees, the sides of 30 and 10 change places.
  EXPECT_NEAR(quad->width(), 10, 1e-4);
  EXPECT_NEAR(quad->height(), 30, 1e-4);
  // Around its pivot the turned quad covers x from -10 to 0 and y from -30 to 0. Doubled and moved
  // by (100, 50), that is 80 to 100 and -10 to 50.
  Rect bounds = quad->bounds(&stage);
  EXPECT_NEAR(bounds.x, 80, 1e-3);
  EXPECT_NEAR(bounds.y, -10, 1e-3);
  // The way back: (90, 20) is (-5, -15) in the box, and undoing the rotation and the pivot gives
  // (15, 5).
  Point local = quad->globalToLocal({90, 20});
  EXPECT_NEAR(local.x, 15, 1e-3);
  EXPECT_NEAR(local.y, 5, 1e-3);
  auto* image = box->add<Image>(Texture::fromColor(0, 20, 10));
  image->setWidth(60);
  image->setScaleX(-image->scaleX());  // mirrored
  EXPECT_EQ(image->width(), 60);
  // A new width must keep the mirroring: 30 / 20 is 1.5, with the minus sign retained.
  image->setWidth(30);
  EXPECT_EQ(image->scaleX(), -1.5f);
}

TEST(Touches, ReachWhatLiesThereAndBubble) {
  Player player;
  Diary diary;
  auto* group = player.stage->add<Container>();
  auto* button = group->add<Quad>(100, 100);
  auto* cover = player.stage->add<Quad>(50, 50);
  // Lies over the button but lets touches through, so the button below is still the target.
  cover->setTouchable(false);
  // Listens on the group, not on the button, so a note also proves that the event has bubbled.
  group->addEventListener(TOUCH, &diary, [&](TouchEvent& event) {
    // The letter is picked by the number of the phase less one, so the string must follow the
    // order of the enum.
    if (const Touch* touch = event.getTouch(group))
      diary.note(Text(touch->target.get() == button ? "button" : "group") +
                 "BMSE"[static_cast<int>(touch->phase) - 1]);
  });
  player.drag({20, 20}, {300, 20}, 0.04);  // the touch belongs to the button until it is released
  EXPECT_EQ(diary.read(), "buttonB buttonM buttonM buttonE");
  player.tap({300, 300});
  EXPECT_EQ(diary.read(), "");
  // From now on the group itself is the target instead of the child that was hit.
  group->touchGroup = true;
  player.tap({20, 20});
  EXPECT_EQ(diary.read(), "groupB groupE");

  // Two phases in the same frame are both reported; moves are combined.
  player.stage->touch(1, TouchPhase::Began, {10, 10});
  for (float x : {20.f, 30.f, 40.f}) player.stage->touch(1, TouchPhase::Moved, {x, 10});
  player.stage->touch(1, TouchPhase::Ended, {40, 10});
  player.stage->flushTouches();
  EXPECT_EQ(diary.read(), "groupB groupM groupE");
}

// The system cancels all touches when the application is interrupted. The fingers may be lifted after the
// return.
TEST(Touches, ALiftWithoutAPressIsNoTap) {
  Player player;
  auto* quad = player.stage->add<Quad>(100, 100);
  int lifts = 0;
  quad->addEventListener(
      TOUCH, quad, [&](TouchEvent& event) { lifts += event.getTouch(quad, TouchPhase::Ended) != nullptr; });
  for (int id : {0, 1}) {
    player.touch(TouchPhase::Hover, {20, 20}, 0);
    player.press({20, 20}, id);
    // Ends the press without an Ended phase. The move and the release that follow belong to no
    // press and must not be reported as a lift.
    player.stage->cancelTouches();
    player.touch(TouchPhase::Moved, {30, 20}, id);
    player.release({30, 20}, id);
    EXPECT_EQ(lifts, 0);
    // The cancelled press must not spoil the next one: a complete tap counts exactly once.
    player.press({20, 20}, id);
    player.release({20, 20}, id);
    EXPECT_EQ(std::exchange(lifts, 0), 1);
  }
}

TEST(Touches, FingersTapTwiceLikeTheMouse) {
  Player player;
  auto* quad = player.stage->add<Quad>(200, 200);
  Text taps;
  quad->addEventListener(TOUCH, quad, [&](TouchEvent& event) {
    if (const Touch* touch = event.getTouch(quad, TouchPhase::Began)) taps += std::to_string(touch->tapCount);
  });
  for (int id : {0, 1}) {
    const auto tap = [&](Point at, i64 wait) {
      Clock::advance(wait);
      for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) player.stage->touch(id, phase, at);
      player.stage->flushTouches();
    };
    // The long pause separates this tap from those of the previous round, so counting starts at 1.
    tap({20, 20}, 1000);
    // 200 ms later and 5 points away is still near enough for a double tap. The four taps together
    // give 1, 2, 1, 1.
    tap({25, 20}, 200);
    tap({150, 20}, 200);  // too far away
    tap({150, 20}, 400);  // too late
    EXPECT_EQ(std::exchange(taps, {}), "1211") << id;
  }
}

// Each case taps a button, changes something and taps the same place again, once after 0.1 s and
// once after 0.6 s. A quick second tap must not trigger what the user cannot have seen yet, while
// a later one counts unless something covers the button.
TEST(Touches, ASecondTapDoesNothingThatTheUserDidNotExpectAtTheFirst) {
  constexpr double SOON = 0.1, LATER = 0.6;
  const struct {
    const char* after;
    // A label that differs only in its number, such as Claim 1 and Claim 2, is no change of
    // meaning. Buy instead of Claim 1 is one.
    std::function<void(Button&)> change;  // between the two taps
    // sends marks the first tap as one that sent a request, which blocks a quick second tap.
    // isQuick lifts that block and the one for a new label.
    bool sends, isQuick;
    int soon, later;  // how often the second tap counts
  } cases[] = {
      {"nothing has changed", [](Button&) {}, false, false, 1, 1},
      {"it counts", [](Button& button) { button.setLabel("Claim 2"); }, false, false, 1, 1},
      {"it says something else", [](Button& button) { button.setLabel("Buy"); }, false, false, 0, 1},
      {"it is for another item", [](Button& button) { button.stage()->endPresses(button); }, false, false, 0,
       1},
      {"something covers it", [](Button& button) { button.stage()->add<Button>()->setSize(99, 99); }, false,
       false, 0, 0},
      {"the first has sent a request", [](Button&) {}, true, false, 0, 1},
      {"it is made for quick taps", [](Button& button) { button.setLabel("Next"); }, true, true, 1, 1}};
  for (const auto& one : cases)
    for (const double pause : {SOON, LATER}) {
      // A new player for every combination, so no press or waiting time carries over.
      Player player;
      auto* button = player.stage->add<Button>("Claim 1");
      button->setSize(99, 99);
      button->takesQuickTaps = one.isQuick;
      int taps = 0;
      button->addEventListener(TRIGGERED, button, [&] {
        ++taps;
        if (one.sends) UserInput::current()->hasSent = true;
      });
      player.tapQuickly({20, 20});
      one.change(*button);
      player.wait(pause);
      player.tapQuickly({20, 20});
      // The first tap always counts. For the Buy case that makes 1 after 0.1 s and 2 after 0.6 s.
      EXPECT_EQ(taps, 1 + (pause == SOON ? one.soon : one.later)) << one.after << ", after " << pause;
    }
}

TEST(Touches, WhatAppearsLateIsSeenFirst) {
  Player player;
  auto* button = player.stage->add<Button>("Claim");
  button->setSize(99, 99);
  int taps = 0;
  button->addEventListener(TRIGGERED, button, [&] { ++taps; });
  player.tapQuickly({20, 20});
  // Long after the first tap, so only the time since the new label can block the next one.
  player.wait(2.9);
  button->setLabel("Buy");
  player.wait(0.25);
  player.tapQuickly({20, 20});  // he has lost his patience
  EXPECT_EQ(taps, 1);
  player.wait(0.2);
  // 0.25 + 0.2 = 0.45 s after the label has changed, which is long enough to have read it.
  player.tapQuickly({20, 20});
  EXPECT_EQ(taps, 2);
}

TEST(Touches, AListenerMayRemoveWhatIsTouched) {
  Player player;
  auto* quad = player.stage->add<Quad>(100, 100);
  int heard = 0, onStage = 0;
  // Removes and disposes the quad during the delivery of its own event. The release that follows
  // must not reach it again.
  quad->addEventListener(TOUCH, quad, [&] { ++heard, quad->removeFromParent(true); });
  player.stage->addEventListener(TOUCH, player.stage.get(), [&](TouchEvent& event) {
    onStage += event.getTouch(player.stage.get(), TouchPhase::Ended) != nullptr;
  });
  player.tap({20, 20});
  EXPECT_EQ(heard, 1);
  // Whether the stage still hears of the release is left open. It must only not hear of it twice.
  EXPECT_LE(onStage, 1);
}

TEST(Touches, DragAndPinchKeepAPictureOverItsView) {
  Player player;  // 800 x 600
  auto* map = player.stage->add<Container>();
  auto* ground = map->add<Quad>(2000, 2000);
  // A picture of 2000 x 2000 in a view of 800 x 600, with a scale between 0.5 and 2.
  auto panZoom = make<PanZoom>(map, Point{2000, 2000}, Point{800, 600}, 0.5f, 2.f);
  std::vector<PanZoom::Phase> phases;
  int moves = 0;
  panZoom->moved.add(panZoom.get(), [&] { ++moves; });
  map->addEventListener(TOUCH, panZoom.get(),
                        [&](TouchEvent& event) { phases.push_back(panZoom->follow(event)); });
  using enum PanZoom::Phase;

  player.press({400, 300});
  // Four points are within the tolerance for an unsteady finger, so the map rests and a tap on it
  // stays a tap.
  player.touch(TouchPhase::Moved, {404, 300});  // a small movement
  player.release({404, 300});
  EXPECT_EQ(phases, (std::vector{Resting, Resting, Resting}));
  EXPECT_EQ(moves, 0);
  player.drag({700, 500}, {400, 300});
  EXPECT_EQ(phases.back(), Ended);
  EXPECT_EQ(map->x(), -300);
  EXPECT_EQ(map->y(), -200);
  // From -300 a drag by 600 would end at 300 and uncover the left edge, so it stops at 0.
  player.drag({100, 100}, {700, 100});
  EXPECT_EQ(map->x(), 0);

  // Two fingers around (400, 300) move apart. The point between them must stay in place.
  Point before = ground->globalToLocal({400, 300});
  player.press({300, 300}, 1);
  player.press({500, 300}, 2);
  // Both fingers move before the flush. Their distance grows from 200 to 400, which doubles the
  // scale in one step.
  player.stage->touch(1, TouchPhase::Moved, {200, 300});
  player.stage->touch(2, TouchPhase::Moved, {600, 300});
  player.stage->flushTouches();
  EXPECT_EQ(phases.back(), Zooming);
  EXPECT_EQ(map->scaleX(), 2);
  Point after = ground->globalToLocal({400, 300});
  EXPECT_NEAR(before.x, after.x, 1e-3);
  EXPECT_NEAR(before.y, after.y, 1e-3);
  player.release({200, 300}, 1);
  player.release({600, 300}, 2);
  player.stage->wheel({0, 0}, {0, 100});
  // The wheel goes down to the smallest scale. The pinch left x at 400 - 400 * 2 = -400, so the
  // left edge of the view shows picture point 200. Keeping that point there at scale 0.5 gives x =
  // -200 * 0.5 = -100.
  EXPECT_EQ(map->scaleX(), 0.5f);
  EXPECT_EQ(map->x(), -100);
}

TEST(MovieClips, PlayOnTheStageAloneAndEndTheirPasses) {
  Player player;
  List<Ref<Texture>> frames;
  for (u32 color : {1, 2, 3}) frames.push_back(Texture::fromColor(color));
  // Three frames at 10 a second, so a pass takes 0.3 s.
  auto clip = make<MovieClip>(frames, 10.f);
  int passes = 0;
  clip->addEventListener(COMPLETE, clip.get(), [&] { ++passes; });
  player.wait(1);
  // Time does not count for a clip that is not on the stage.
  EXPECT_EQ(clip->texture(), frames[0]);
  player.stage->addChild(clip);
  player.wait(0.15);
  EXPECT_EQ(clip->texture(), frames[1]);
  player.wait(0.2);
  // After 0.35 s in all, the clip is 0.05 s into its second pass.
  EXPECT_EQ(clip->texture(), frames[0]);
  EXPECT_EQ(passes, 1);
  clip->loop = false;
  player.wait(1);
  // Without loop the running pass is finished and its last frame stays visible.
  EXPECT_EQ(clip->texture(), frames[2]);
  EXPECT_EQ(passes, 2);
  // A clip that has ended gives up its frame listener and costs nothing more.
  EXPECT_TRUE(frameSignal().empty());
  clip->play();  // from the start
  // Captures a plain pointer, so the listener does not keep its own clip alive. With clip set to
  // null below, the stage holds the clip, and it is removed in the middle of its own event.
  clip->addEventListener(COMPLETE, clip.get(), [last = clip.get()] { last->removeFromParent(true); });
  clip = nullptr;
  player.wait(1);
  EXPECT_EQ(player.stage->numChildren(), 0);
}

TEST(Atlases, StayWhatTheyAreWhileTheirImageIsGone) {
  auto texture = Texture::fromColor(0xFFFFFF, 64, 64);
  Xml description = Xml::parse(
      R"(<TextureAtlas><SubTexture name="hero10" x="0" y="0" width="8" height="4"/>
         <SubTexture name="Hero2" x="8" y="0" width="8" height="8" frameX="-1" frameY="-2" frameWidth="10"
         frameHeight="12"/><SubTexture name="tip" x="0" y="8" width="4" height="8" rotated="true"/></TextureAtlas>)");
  auto atlas = make<TextureAtlas>(texture, description);
  EXPECT_EQ(atlas->count(), 3);
  // In plain byte order the capital H would come first.
  EXPECT_EQ(atlas->getNames(), (List<Text>{"hero10", "Hero2", "tip"}));
  // The frame counts, not the 8 points stored in the image: the transparent border belongs to the
  // size.
  EXPECT_EQ(atlas->getTexture("Hero2")->height(), 12);
  // Stored turned, as 4 x 8. Upright it is 8 wide.
  EXPECT_EQ(atlas->getTexture("tip")->width(), 8);
  EXPECT_EQ(atlas->getTexture("Tip"), nullptr);
  auto region = atlas->getTexture("hero10");
  // A region handed out earlier must keep its size while the image is unloaded, so that layouts
  // stay as they are.
  atlas->unload();
  EXPECT_EQ(region->width(), 8);
  int done = 0;
  atlas->reload([&] { ++done; });
  // Here the callback has already run when reload returns.
  EXPECT_EQ(done, 1);
  atlas->dispose();
  // A second dispose must have no effect.
  atlas->dispose();
}

}  // namespace
