/*
 * Draws one mark from top to bottom: glow, picture or face, a ribbon with text or time, and a bar.
 * show() rebuilds these parts when the mark differs from the last one, then ties the time to a
 * clock or to a starting moment. From then on showTime() alone changes what is written, with the
 * parts that build() has left in the members.
 */
#include "game/module/world/map/mark_view.h"

#include "framework/util/number_formatter.h"
#include "framework/util/string_util.h"
#include "game/base/timer_manager.h"
#include "game/component/g_label.h"
#include "game/component/g_progress_bar.h"
#include "game/component/managers/effect_manager.h"
#include "game/constant/color_util.h"

namespace game {
namespace {

constexpr double WARNING_TIME = 600'000;  // milliseconds
constexpr float LINE = 24, PADDING = 10, BAR = 110, FACE = 54, GLOW = 90;

}  // namespace

void MarkView::show(const Mark& mark) {
  const TimerClock* clock = mark.clock ? TimerManager::getClock(*mark.clock) : nullptr;
  // An equal mark keeps its parts, so showing it again costs no more than new ticks and a new
  // time.
  if (mark != mark_ || numChildren() == 0) {
    mark_ = mark;
    build();
  }
  // A clock may have been made anew under the same key.
  ticks_ = clock || mark_.since ? make<Object>() : nullptr;
  // A clock that does not run gets no callback, but showTime() below still writes its time once.
  if (clock && clock->running())
    TimerManager::getClock(*mark_.clock)->registCallBack(ticks_.get(), onRunOut, [this] { showTime(); });
  if (mark_.since) setViewInterval(ticks_.get(), 1000, [this] { showTime(); });
  showTime();
}

void MarkView::build() {
  removeChildren(true);
  ribbon_ = nullptr;
  label_ = nullptr;
  bar_ = nullptr;
  // The upper edge of the next part. Without a picture the ribbon is centred on the place, from
  // -12 to 12. A picture 60 high moves it to 28, and a bar under the ribbon then begins at 54.
  float below = -LINE / 2;
  if (!mark_.glow.empty()) {
    auto* light = add<Container>();
    light->add<Quad>(GLOW, GLOW, 0, 0.f)->setPosition(-GLOW / 2, -GLOW / 2);  // its place until it is loaded
    auto shine = [light, glow = mark_.glow] {
      EffectManager::instance().playEffect(light, 0, 0, "fiefFlag", "L", {.loopCount = 0, .instance = glow});
    };
    shine();
    light->addEventListener(ADDED_TO_STAGE, this, shine);  // an effect ends when the map leaves the stage
  }
  if (!mark_.picture.isNone()) below = addCentred({}, mark_.picture)->height() / 2 - 2;
  if (!mark_.face.isNone())
    addIcon({-FACE / 2, -FACE / 2, FACE, FACE}, mark_.face)->setCircleMask(Rect{0, 0, FACE, FACE});
  if (!mark_.text.empty() || mark_.clock || mark_.since) {
    auto* line = add<MapPiece>();
    line->onTap = onTextTap;
    ribbon_ = line->addImage({0, below, BAR, LINE}, "piaozi", {.grid = Rect{14, 0, 92, LINE}});
    label_ = line->addLabel({0, below + 2}, {}, {.style = Looks::TINY, .html = true});
    below += LINE + 2;
  }
  if (mark_.share || mark_.period > 0) {
    bar_ = addBar({-BAR / 2, below, BAR, mark_.barText.empty() ? 14.f : 20.f});
    bar_->setMaximum(1);
    bar_->setValue(mark_.share.value_or(0));
    addLabel({-BAR / 2, below, BAR}, mark_.barText,
             {.style = Looks::TINY, .align = Align::Center, .shrinks = true});
  }
}

void MarkView::showTime() {
  // Without a label the mark has neither text nor clock nor start, so no time can be shown. Past
  // this line the ribbon exists too.
  if (!label_) return;
  const TimerClock* clock = mark_.clock ? TimerManager::getClock(*mark_.clock) : nullptr;
  Text time;
  if (clock) time = clock->leftTimeFormat();
  if (clock && mark_.warns)
    time = ColorUtil::addHtmlColor(clock->leftTime() > WARNING_TIME ? Ink::GOOD : Ink::WARNING, time);
  // The time left is in milliseconds, the period in seconds: with 60,000 left of 60 the bar is at
  // 0, with nothing left at 1.
  if (clock && mark_.period > 0) bar_->setValue(1 - clock->leftTime() / 1000 / mark_.period);
  if (mark_.since) time = NumberFormatter::formatTime(static_cast<double>(Clock::millis() - *mark_.since));

  // With a text the time fills its placeholder; without one it stands alone.
  label_->setText(mark_.text.empty() ? time : StringUtil::substitute(mark_.text, time));
  label_->validate();
  // Label and ribbon are centred by their new width: a label 80 wide goes to -40, its ribbon is
  // 100 wide and goes to -50.
  label_->setX(-label_->width() / 2);
  ribbon_->setVisible(!label_->text().empty());
  ribbon_->setWidth(label_->width() + 2 * PADDING);
  ribbon_->setX(-ribbon_->width() / 2);
}

}  // namespace game
