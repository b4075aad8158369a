/*
 * Plays tweens by firing the frame signal by hand, so each check falls at an exact share of the
 * duration. The cases cover easing, one tween taking a property from another, chained steps, and
 * targets that die in their own callbacks. Two tests end by requiring an empty frame signal, so a
 * listener left behind elsewhere in the process would fail them.
 */
#include "engine/tween/tween.h"

#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/display/container.h"

using namespace engine;

namespace {

void frames(int count, double seconds) {
  for (int i = 0; i < count; ++i) frameSignal()(seconds);
}

TEST(Tween, EasesToTheEndAndCallsOnce) {
  auto box = make<Container>();
  int done = 0;
  tween(box, 1).x(100).alphaFrom(0).onComplete([&] { ++done; });
  EXPECT_EQ(box->alpha(), 0);  // no flash before the first frame of the animation
  frames(1, 0.5);
  EXPECT_FLOAT_EQ(box->x(), 75);  // quadratic out
  EXPECT_EQ(done, 0);
  frames(3, 0.5);
  EXPECT_EQ(box->x(), 100);
  EXPECT_EQ(box->alpha(), 1);
  EXPECT_EQ(done, 1);
  EXPECT_TRUE(frameSignal().empty());  // no longer listens for frames
}

TEST(Tween, ALaterOneTakesItsPropertyOver) {
  auto box = make<Container>();
  Text done;
  tween(box, 1).x(100).ease(ease::linear).onComplete([&] { done += "x"; });
  tween(box, 1).y(100).x(50).ease(ease::linear).onComplete([&] { done += "xy"; });
  frames(1, 0.5);
  tween(box, 1).x(0).ease(ease::linear);
  frames(1, 0.5);
  // The second tween has moved x from 0 to 25 when the third takes over; half of the way from 25
  // to 0 is 12.5.
  EXPECT_FLOAT_EQ(box->x(), 12.5f);
  EXPECT_EQ(box->y(), 100);
  EXPECT_EQ(done, "xy");  // the first tween had no properties left to animate
  killTweensOf(box);
  frames(1, 1);
  EXPECT_FLOAT_EQ(box->x(), 12.5f);
}

TEST(Tween, StepsFollowEachOtherOnSeveralTargets) {
  auto first = make<Container>(), second = make<Container>();
  Text order;
  tween(first, 0.2)
      .x(10)
      .onComplete([&] { order += "a"; })
      .then(0.3)
      .onComplete([&] { order += "b"; })
      .then(second.get(), 0.5)
      .x(10)
      .with(first.get(), 1)
      .x(0)
      .ease(ease::linear)
      .then(0.1)
      .onComplete([&] { order += "c"; });
  frames(5, 0.1);
  EXPECT_EQ(order, "ab");
  EXPECT_EQ(first->x(), 10);
  EXPECT_EQ(second->x(), 0);
  frames(5, 0.1);
  EXPECT_NEAR(first->x(), 5, 0.01);
  EXPECT_EQ(second->x(), 10);
  // The slower part of the parallel step has 0.5 s left and the last step takes 0.1 s, which makes
  // six frames; the seventh leaves room for rounding.
  frames(7, 0.1);
  EXPECT_EQ(order, "abc");
}

TEST(Tween, EndsWithItsTargetEvenInItsOwnCalls) {
  auto box = make<Container>();
  int calls = 0;
  tween(box, 1).value(0, 1, [&](float) {
    ++calls;
    box = nullptr;
  });
  frames(2, 0.1);
  EXPECT_EQ(calls, 1);
  auto other = make<Container>();
  tween(other, 0.1).x(1).onComplete([&] { other = nullptr; });
  frames(2, 0.1);
  EXPECT_FALSE(other);
  EXPECT_TRUE(frameSignal().empty());
}

}  // namespace
