#include "game/module/home/faceui/marquee.h"

#include "engine/app/application.h"
#include "engine/core/utf8.h"
#include "engine/core/watching.h"
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"

namespace game {
namespace {

constexpr float WIDTH = 720, HEIGHT = 103;
constexpr float LEFT = 90, RIGHT = WIDTH - 90;  // the part of the band in which texts are visible
constexpr float SPEED = 110;                    // in points per second
constexpr double SLIDE = 0.5;
constexpr float ASIDE = 20;

float backIn(float t) { return 1 - ease::backOut(1 - t); }

}  // namespace

// A text that moves from the right end of the band to the left, and waits there.
class MarqueeText final : public Container, public Parts {
 public:
  explicit MarqueeText(const Text& text) {
    setClip(Rect{LEFT, 0, RIGHT - LEFT, HEIGHT});
    showLabel = addLabel({RIGHT, 36}, text, {.style = Looks::HEADING, .html = true});
    showLabel->validate();
  }
  void move(double seconds) {
    const float way = SPEED * static_cast<float>(seconds);
    showLabel->setX(std::max(showLabel->x() - way, LEFT - showLabel->width()));
  }
  bool isOut() const { return showLabel->x() + showLabel->width() <= LEFT; }
  GLabel* showLabel = nullptr;

 private:
  Container& partsHome() override { return *this; }
};

Marquee::Marquee() {
  viewPort = Rect{0, 0, WIDTH, HEIGHT};
  setTouchable(false);
  marqueeBg = addGroup({0, 0}, {.hidden = true});
  marqueeBg->addImage({0, 0, WIDTH, HEIGHT}, "marqueeBg");
  NResponder::add(ApplicationCMD::ADD_ANNOUNCE_MARQUEE, this, [this](const Text& text) { setData(text); });
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &Marquee::forget);
}

void Marquee::forget() {
  clearTimer(std::exchange(restart_, 0));
  killTweensOf(marqueeBg);
  groupArray.clear();
  if (currText) std::exchange(currText, {})->removeFromParent(true);
  marqueeBg->setVisible(false);
  running = State::Idle;
}

void Marquee::setData(Value data) {
  constexpr i64 RESTART = 600;
  constexpr int LONGEST = 1000;
  constexpr std::size_t MOST_WAITING = 40;  // the oldest ones are dropped
  const Text text(cutToLength(data.toText(), LONGEST, false));
  if (text.empty()) return;
  groupArray.insert(groupArray.end(), 2, text);
  while (groupArray.size() > MOST_WAITING) groupArray.pop_front();
  if (running == State::Idle && !restart_)
    start();
  else if (running == State::Closing && !restart_)  // texts that arrive meanwhile are shown together
    restart_ = setTimeout(this, RESTART, &Marquee::start);
}

void Marquee::start() {
  restart_ = 0;
  running = State::Showing;
  marqueeBg->setVisible(true);
  tween(marqueeBg, SLIDE)
      .ease(backIn)
      .yFrom(ASIDE)
      .y(0)
      .alphaFrom(0)
      .alpha(1)
      .onComplete(this, &Marquee::next);
}

void Marquee::next() {
  constexpr double LEAST = 6;
  constexpr i64 STEP = 250;
  if (groupArray.empty()) {
    running = State::Closing;
    tween(marqueeBg, SLIDE).ease(ease::backOut).y(-ASIDE).alpha(0).onComplete(this, [this] {
      marqueeBg->setVisible(false);
      running = State::Idle;
    });
    return;
  }
  currText = make<MarqueeText>(groupArray.front());
  groupArray.pop_front();
  marqueeBg->addChild(currText);
  stays_ = LEAST;
  // With each frame, or, while nobody watches, a few times a second, so that a phone stays cool. In the
  // background the text stands still.
  loopSignal().add(currText.get(), [this](double seconds) { move(seconds); });
  setViewInterval(currText.get(), STEP, [this] {
    if (!isWatched() && Application::isActive()) move(STEP / 1000.);
  });
}

void Marquee::move(double seconds) {
  constexpr double AGAIN = 1;
  currText->move(seconds);
  if ((stays_ -= seconds) > 0) return;
  stays_ = AGAIN;
  if (!currText->isOut()) return;
  std::exchange(currText, {})->removeFromParent(true);
  next();
}

}  // namespace game
