/*
 * Draws the scrolling course and keeps the board of finished horses. A single scroll value, in
 * points of the turf, drives the picture strips; each multiplies it by its own pace, which creates
 * the depth. The owner sets the width with fit, starts a race with sethorseEnter and then adds to
 * the scroll with trackmove.
 */
#include "game/module/cross/raceTrack/race_track.h"

#include <cmath>

#include "engine/tween/tween.h"
#include "game/component/g_image.h"
#include "game/component/g_label.h"

namespace game {

class RaceTrackBG::Strips final : public DisplayObject {
 public:
  struct Strip {
    Ref<Texture> picture;
    float y, pace;  // pace: speed relative to the turf
  };
  List<Strip> strips;
  float scroll = 0, width = 1280;
  Rect contentBounds(const Matrix&) const override { return {}; }

 protected:
  void render(Painter& painter, const DrawState& state) override {
    for (const Strip& strip : strips) {
      if (!strip.picture) continue;
      const float length = strip.picture->width();
      // Starts at or left of the edge and repeats the picture up to the width. With scroll 1000,
      // pace 0.5 and length 300 the copies begin at -200, 100, 400 and so on.
      for (float x = -std::fmod(scroll * strip.pace, length); x < width; x += length)
        painter.texture(*strip.picture, state.matrix * Matrix{1, 0, 0, 1, std::floor(x), strip.y},
                        packColor(0xFFFFFF, state.alpha));
    }
  }
};

RaceTrackBG::RaceTrackBG(Parts* view) : Group(view) {
  setTouchable(false);
  strips_ = put({}, make<Strips>());
  strips_->strips = {
      {texture("race_stand"), 150, 0.5f}, {texture("race_turf"), 372, 1}, {texture("race_rail"), 344, 1}};
  board_ = addColumn({24, 90, 260}, {.gap = 4});
}

void RaceTrackBG::fit(float width) { strips_->width = width; }

void RaceTrackBG::sethorseEnter(i32 step) {
  constexpr float A_STEP = 700;
  // A race joined at a later step starts with the course already shifted, and the former race's
  // board is emptied.
  strips_->scroll = A_STEP * step;
  board_->removeChildren(true);
  changed();
}

void RaceTrackBG::trackmove(float scroll) {
  strips_->scroll += scroll;
  changed();
}

void RaceTrackBG::showIndex(i32, const RaceResultData& horse) {
  Group* line = board_->addGroup({.width = 260, .height = 42});
  line->addPanel({0, 0, 260, 42}, Panel::Plate);
  const bool hasMedal = horse.ranking >= 1 && horse.ranking <= 3;
  if (hasMedal)
    line->addImage({8, 3, 36, 36}, PictureFamily{"paihangsz_", "paihangsz_1"}[horse.ranking]);
  else
    line->addLabel({8, 8, 36}, std::to_string(horse.ranking),
                   {.style = Looks::AMOUNT, .align = Align::Center});
  line->addLabel({54, 9, 196}, horse.horseName, {.style = Looks::NAME, .shrinks = true});
  tween(line, 0.3).alphaFrom(0);
}

}  // namespace game
