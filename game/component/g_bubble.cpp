#include "game/component/g_bubble.h"

#include <stdexcept>

#include "engine/core/clock.h"
#include "engine/tween/tween.h"
#include "framework/util/object_pool.h"
#include "game/base/game_config.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/style_wather.h"

namespace game {
namespace {

constexpr float GAP = 37;         // distance between two bubbles over the same target
constexpr float CLIMB = 100;      // after rising this far, a bubble no longer displaces the next one
constexpr double STACKING = 1.5;  // seconds for which the next bubble is placed below
constexpr float WIDEST = 0.7f;    // fraction of the stage's width, leaves space for the pop animation
constexpr std::size_t MOST_MESSAGES = 5;
constexpr i64 PATIENCE = 3000;  // milliseconds to wait for a picture
constexpr float ABOVE = 3;      // space between the text and the edges of its background

// The most recent bubble over each target, until one of them ends: the next one starts at the top again.
struct Latest {
  i64 time;
  float y;
};
std::unordered_map<const DisplayObject*, Latest>& gaps() {
  static auto* latest = new std::unordered_map<const DisplayObject*, Latest>;
  return *latest;
}

Rect stageArea() {
  if (GameConfig::isOnWeb())
    return {0, 0, static_cast<float>(StageManager::fullScreenWidth),
            static_cast<float>(StageManager::fullScreenHeight)};
  return StageManager::stageLayoutBounds;
}

}  // namespace

Ref<GBubble> GBubble::create() { return ObjectPool::getObject<GBubble>(); }

void GBubble::show(Container* container, const BubbleData& data, DisplayObject* target,
                   const BubbleArgs& args, std::function<void()> onComplete) {
  if (!defaultTextFormat) throw std::logic_error("Bubble defaultTextFormat需首先设置 ！");
  if ((target && !target->stage()) || (data.icon.isNone() && data.text.empty()))
    return ObjectPool::disposeObject(Ref(this));
  bubbleArgs_ = args;
  onComplete_ = std::move(onComplete);
  anchor_ = target ? target : container;
  started_ = false;
  lifted_ = 0;
  if (args.isMessage) {
    List<Ref<GBubble>> messages = over(anchor_, *container);
    std::erase_if(messages, [](const Ref<GBubble>& bubble) { return !bubble->bubbleArgs_.isMessage; });
    if (messages.size() >= MOST_MESSAGES) messages.front()->destroy();
  }

  Rect area = target ? target->bounds(container) : stageArea();
  float y = std::trunc(area.y + (args.offset ? args.offset->y : area.height * 0.3f));
  if (auto latest = gaps().find(anchor_); latest != gaps().end()) {
    const auto& [time, before] = latest->second;
    double passed = static_cast<double>(Clock::millis() - time) / 1000 / (STACKING * args.durationRate);
    if (passed < 1) y = before + GAP - CLIMB * static_cast<float>(passed);
  }
  gaps()[anchor_] = {Clock::millis(), y};
  setScale(1);
  setPivot(0, 0);
  setAlpha(0);  // invisible until its picture is loaded
  setPosition(area.x + area.width / 2, y);
  container->addChild(this);

  if (!data.text.empty()) {
    label_ = make<GLabel>();
    TextFormat format = *defaultTextFormat;
    format.size = args.size;
    format.color = args.color;
    format.align = Align::Center;
    if (args.bold) format.bold = *args.bold;
    StyleWather::styleLabel(label_, format);
    label_->setIsHTML(true);
    label_->setText(data.text);
    label_->setMaxWidth(stageArea().width * WIDEST);
    addChild(label_);
  }
  if (data.icon.isNone()) return start();
  icon_ = make<GIcon>(data.icon);
  addChild(icon_);
  setTimeout(icon_.get(), PATIENCE, [this] { start(); });
  icon_->registLayoutCallBack(icon_.get(), [this] {
    if (icon_ && icon_->isLoaded()) start();
  });
}

void GBubble::start() {
  if (std::exchange(started_, true)) return;
  setAlpha(1);
  Control::validateChildren(*this);
  if (label_)
    label_->setPosition(icon_ ? icon_->width() + 10 : 0,
                        icon_ ? std::floor((icon_->height() - label_->height()) / 2) : 0);
  Rect content = contentBounds({});
  if (label_) addBacking(content);
  setPivot(content.x + content.width / 2, content.y + content.height / 2);
  const double rate = bubbleArgs_.durationRate;
  half_ = (content.height / 2 + ABOVE) * (bubbleArgs_.isCrit ? 1.1f : 1);
  // Bubbles with several lines or a high picture need more distance, so that they neither cover nor overtake
  // others. Below slow ones, a quick one rises as slowly. None starts further down than one line for each of
  // the others: it lifts them instead.
  List<Ref<GBubble>> others = over(anchor_, *parent());
  std::erase_if(others, [this](const Ref<GBubble>& one) { return one == this || !one->started_; });
  const Rect area = stageArea();
  const float lowest = std::min(y() + GAP * static_cast<float>(others.size()), area.bottom() - half_);
  for (const Ref<GBubble>& other : others) {
    setY(std::max(y(), other->y() - other->lifted_ + other->half_ + half_));
    const double speed = other->bubbleArgs_.range / other->bubbleArgs_.durationRate;
    bubbleArgs_.range = std::min(bubbleArgs_.range, static_cast<float>(speed * rate));
  }
  if (const float below = y() - lowest; below > 0) {
    for (const Ref<GBubble>& other : others) other->lift(below);
    setY(lowest);
  }
  // Keeps the bubble inside the stage.
  float half = content.width / 2 * (bubbleArgs_.isCrit ? 1.3f : 1);
  if (half * 2 < area.width) setX(std::clamp(x(), area.x + half, area.right() - half));

  float from = y(), to = from - bubbleArgs_.range;
  if (bubbleArgs_.isCrit)
    tween(this, 0.2 * rate)
        .scale(1.3f)
        .then(0.1 * rate)
        .scale(1.1f)
        .y(from - 10)
        .then(1.5 * rate)
        .y(to)
        .ease(ease::linear)
        .onComplete(&GBubble::destroy);
  else
    tween(this, 1.5 * rate).y(to).ease(ease::linear).onComplete(&GBubble::destroy);
}

List<Ref<GBubble>> GBubble::over(const DisplayObject* anchor, const Container& in) {
  List<Ref<GBubble>> bubbles;
  for (const auto& child : in.children())
    if (auto* bubble = dynamic_cast<GBubble*>(child.get()); bubble && bubble->anchor_ == anchor)
      bubbles.push_back(Ref(bubble));
  return bubbles;
}

// Its y belongs to its own rise.
void GBubble::lift(float distance) {
  lifted_ += distance;
  setPivotY(pivotY() + distance / scaleY());
}

// Adds a dark background, so that the text is readable over other content.
void GBubble::addBacking(const Rect& content) {
  constexpr float BESIDE = 14;
  backing_ = StyleManager::createImage("panel_plate", content.width + 2 * BESIDE, content.height + 2 * ABOVE,
                                       Rect{11, 11, 18, 6});
  if (!backing_) return;
  backing_->setPosition(content.x - BESIDE, content.y - ABOVE);
  addChildAt(backing_, 0);
}

void GBubble::destroy() {
  Ref<GBubble> keep(this);
  killTweensOf(this);
  if (auto call = std::exchange(onComplete_, {})) call();
  gaps().erase(std::exchange(anchor_, nullptr));
  // Otherwise the pooled bubble would keep its text's memory.
  if (label_) std::exchange(label_, nullptr)->removeFromParent(true);
  if (icon_) icon_->removeFromParent(true);
  icon_ = nullptr;
  if (backing_) std::exchange(backing_, nullptr)->removeFromParent(true);
  removeFromParent();
  ObjectPool::disposeObject(keep);
}

}  // namespace game
