/*
 * Lets a test use a stage in simulated time, with texts of known size. Every wait runs whole
 * frames, each of which moves the clock, sends the frame signal and draws; taps and drags are made
 * of touches with such waits between them. The manual clock and the text factory are global, so
 * they are replaced only while a Player lives.
 */
#pragma once
#include "engine/controls/text_properties.h"
#include "engine/core/clock.h"
#include "engine/display/stage.h"
#include "engine/display/touch.h"
#include "tests/support/quad_painter.h"

namespace engine {

// A text whose characters are all 10 wide and 20 high, so that layouts are predictable.
class PlainText final : public TextRenderer {
 public:
  static Ref<TextRenderer> create() { return make<PlainText>(); }
  void setText(Text text) override { text_ = std::move(text), changed(); }
  const TextFormat& format() const override { return format_; }
  void setFormat(const TextFormat& format) override { format_ = format, changed(); }
  void setHtml(bool) override {}
  void setBorder(bool) override {}
  void setWordWrap(bool wrap) override { wrap_ = wrap; }
  void setMaxWidth(float width) override { maxWidth_ = width; }
  // With wrapping and a maximum width of 100, 25 characters are 250 long and take three lines:
  // {100, 60}. An empty text is still one line high.
  Point measure() override {
    float length = 10.f * static_cast<float>(text_.size());
    if (!wrap_ || length <= maxWidth_) return {length, 20};
    return {maxWidth_, 20 * std::ceil(length / maxWidth_)};
  }
  float baseline() override { return 15; }
  int lineCount() override { return static_cast<int>(measure().y / 20); }
  Rect contentBounds(const Matrix& matrix) const override {
    Point size = const_cast<PlainText*>(this)->measure();
    return matrix.bounds({0, 0, size.x, size.y});
  }

 protected:
  void render(Painter&, const DrawState&) override {}

 private:
  TextFormat format_;
  bool wrap_ = false;
  float maxWidth_ = 1e9f;
};

// Simulates a player in front of a stage: advances time, draws and touches.
class Player {
 public:
  Player() {
    Clock::useManual();
    former_ = std::exchange(defaultTextRendererFactory, &PlainText::create);
    stage = make<Stage>();
    stage->setStageSize(800, 600);
  }
  ~Player() {
    // The children go while the manual clock and the plain texts are still in place.
    stage->removeChildren(true);
    stage = nullptr;
    defaultTextRendererFactory = former_;
    Clock::useSystem();
  }

  void look() { painter_.clear(), stage->drawFrame(painter_); }
  // Advances the time in frames of 1/50 s.
  void wait(double seconds) {
    // Rounds to whole frames: 0.1 s makes 5, and less than 0.01 s makes none.
    for (int frames = static_cast<int>(std::lround(seconds * 50)); frames > 0; --frames) {
      Clock::advance(20);
      frameSignal()(0.02);
      look();
    }
  }
  // Draws first, so that the touch meets the current picture, and flushes so that it does not wait
  // for the next frame.
  void touch(TouchPhase phase, Point point, int id = 1) {
    look();
    stage->touch(id, phase, point);
    stage->flushTouches();
  }
  void press(Point point, int id = 1) { touch(TouchPhase::Began, point, id); }
  void release(Point point, int id = 1) { touch(TouchPhase::Ended, point, id); }
  // Waits without a limit, so the point must become tappable at some time.
  void tap(Point point) {
    while (!stage->acceptsTap(point)) wait(0.02);  // he sees first what is there
    tapQuickly(point);
  }
  void tapQuickly(Point point) { press(point), wait(0.1), release(point), look(); }
  void tap(const DisplayObject* object) { tap(middle(object)); }
  // Drags at constant speed. With rest, the finger stops before it is lifted.
  void drag(Point from, Point to, double seconds = 0.2, bool rest = false) {
    press(from);
    // In 0.2 s there are 10 steps, so a drag from x = 0 to 100 moves 10 per frame. The last share
    // is 1, which ends exactly at the target.
    int steps = static_cast<int>(std::lround(seconds * 50));
    for (int i = 1; i <= steps; ++i) {
      wait(0.02);
      float share = static_cast<float>(i) / static_cast<float>(steps);
      touch(TouchPhase::Moved, {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share});
    }
    if (rest) wait(0.3);
    release(to);
  }
  // The object must be on a stage, whose coordinates the result uses.
  static Point middle(const DisplayObject* object) {
    Rect bounds = object->bounds(object->stage());
    return {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
  }

  Ref<Stage> stage;

 private:
  QuadPainter painter_;
  TextRendererFactory former_;
};

}  // namespace engine
