/*
 * Lays out the common frame of the event's pages: a panel and backdrop of fixed size, a centred
 * title with a close button, and a countdown row. A page calls buildFrame() first, because later
 * additions lie over its backdrop. The countdown row keeps time and state apart: start() sets the
 * seconds, while tell() takes the state from a message and picks the caption.
 */
#include "game/module/events/zhuanti/themed_page.h"

#include "game/module/rewards/common/reward_parts.h"

namespace game {

EventClock::EventClock(Parts* view, i32 clock, std::function<void()> onEnd) : Group(view) {
  Group* line = addRow({}, {.gap = 10, .align = Align::Center});
  line->addImage({0, 0, 26, 26}, "zm_kuang_time");
  title_ = line->addLabel(NEXT, "Zhuanti.jssj", {.style = Looks::OVER_SCENE});
  left_ = line->addCountdown(NEXT, clock, {.style = Looks::VALUE}, std::move(onEnd));
}

void EventClock::tell(const Extra& extraInfo) {
  // A message without this key leaves the earlier state, and so the caption, as it was.
  if (const Value& state = extraInfo["activityState"]; !state.isNone()) state_ = state.toInt();
  if (state_ == ThemedEventState::RUNNING) title_->setText(tr("Zhuanti.jssj"));
  if (state_ == ThemedEventState::ONLY_CLAIMS) title_->setText(tr("TeamWar.pitchBtn") + tr("Zhuanti.jssj"));
}

ThemedPage::ThemedPage(float width, float height, const char* picture)
    : TextureWindow({.textures = "zhuanti", .textureID = WindowType::WINDOW_ZHUANTI_MAIN}),
      width_(width),
      height_(height),
      picture_(picture) {}

void ThemedPage::buildFrame() {
  TextureWindow::buildFrame();
  viewPort = Rect{0, 0, width_, height_};
  addPanel({0, 0, width_, height_}, Panel::Window);  // visible until the picture has loaded
  addIcon({0, 0, width_, height_}, ResourcePath::getBackgrounds(picture_));
}

EventClock* ThemedPage::addEventClock(const Rect& at, i32 clock, std::function<void()> onEnd) {
  return put(at, make<EventClock>(this, clock, std::move(onEnd)));
}

void ThemedPage::addPageTitle(Words says) {
  // Both are centred: at a width of 900 the plate spans 200 to 700 and the text 250 to 650.
  addImage({width_ / 2 - 250, 8, 500, 62}, "qb_titleLabel");
  addLabel({width_ / 2 - 200, 12, 400, 50}, says, centredLine(Looks::HEADLINE));
  addClose({width_ - 60, 14});
}

}  // namespace game
