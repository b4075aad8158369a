/*
 * Points the player at a control or rectangle with an arrow and a bubble on the tip layer, and can
 * darken the rest of the stage. pointTarget stores the target and leads to tryPointing, which
 * scrolls it into view, draws, and installs listeners and timers. These belong to pointing_, so
 * forgetTarget ends them together before another target is set. After that, follow redraws when
 * the target has moved, until an accepted tap, the target's removal or a call of hide clears the
 * overlay. The two stage locks and the tactics guide lie on the same layer but are held
 * separately.
 */
#include "game/service/tutorial_modal.h"

#include <numbers>

#include "engine/display/stage.h"
#include "engine/tween/tween.h"
#include "framework/logger/log.h"
#include "game/component/kit.h"
#include "game/component/managers/layer_manager.h"
#include "game/constant/ui_name_type.h"
#include "game/model/login_model_locator.h"

namespace game {
namespace {

constexpr i64 BEAT = 200;  // milliseconds between two attempts, and until taps are accepted
// With a beat of 200 ms, a target that is not on the stage is given up after about one second.
constexpr int MOST_TRIES = 5;

Container* tipLayer() { return LayerManager::getLayer(LayerManager::LAYER_NAME_TIP); }

// Locks are not counted: locking twice reuses the same blocker, and a single unlock removes it.
void lockWith(Ref<Container>& lock, float alpha) {
  if (!lock) lock = StageManager::createStageModalBlocker({}, 0x000000, alpha);
  LayerManager::addToLayer(lock, LayerManager::LAYER_NAME_TIP);
}

// The member is emptied before the removal, so code that runs during the removal already finds it
// null. The temporary reference keeps the part alive until the call is over.
template <class T>
void drop(Ref<T>& part) {
  if (part) std::exchange(part, nullptr)->removeFromParent(true);
}

bool isBuilding(const DisplayObject& target) {
  return dynamic_cast<const GButton*>(&target) && target.name().starts_with("are_");
}

// Counts as the first visit of the day.
void enterBuilding(DisplayObject& building, bool wasTouched) {
  if (building.name() == UINameType::AREA_COMMERCE) login().set(login().shanghuiPopinMain, false);
  if (building.name() == UINameType::AREA_SHILIAN) login().set(login().shilianPopinMain, false);
  // Needed when the tap landed elsewhere, which can dismiss the arrow if there is no mask. After a
  // tap on the building itself, a second event would enter it twice.
  if (!wasTouched) building.dispatchEventWith(TRIGGERED);
}

// Scrolls all lists and maps that contain the target, so that it is in the middle.
void bringIntoView(DisplayObject& target) {
  // Goes from the innermost scroller outwards. Each one is validated before the next is measured,
  // because its new position changes where the target lies in the outer ones.
  for (Container* around = target.parent(); around; around = around->parent()) {
    auto* scroller = dynamic_cast<Scroller*>(around);
    if (!scroller) continue;
    const Rect place = target.bounds(scroller);
    // Returns how far to scroll along one axis, 0 if the target is already fully visible. Example:
    // a target at 500 with length 100 in a view of 400 gives 500 + (100 - 400) / 2 = 350, which
    // leaves it at 150 to 250, in the middle.
    auto way = [](float from, float length, float view) {
      return from >= 0 && from + length <= view ? 0 : from + (length - view) / 2;
    };
    const float x = scroller->horizontalScrollPosition() + way(place.x, place.width, scroller->width());
    const float y = scroller->verticalScrollPosition() + way(place.y, place.height, scroller->height());
    // Targets near the start or end of the content cannot be centred, so the position stays within
    // the scrollable range.
    scroller->scrollToPosition(std::clamp(x, 0.f, scroller->maxHorizontalScrollPosition()),
                               std::clamp(y, 0.f, scroller->maxVerticalScrollPosition()));
    scroller->validate();
  }
}

}  // namespace

// The arrow with its bubble.
class TutorialTip final : public Group {
 public:
  TutorialTip() {
    // The pivot is the middle of the lower edge, where the arrow's point is. Position and rotation
    // therefore both refer to the point.
    arrow_->alignPivot(0.5f, 1);
    arrow_->play();
  }

  void show(const Rect& target, const Pointing& how) {
    bubble_->setVisible(!how.tip.empty());
    words_->setText(how.tip);
    // The text must be set before this, because the bubble grows with it: a text 40 high gives 40
    // + 2 * 22 = 84.
    const Point size{WIDTH, words_->Aheight() + 2 * MARGIN};
    ground_->setHeight(size.y);

    const Point stage{StageManager::width(), StageManager::height()};
    // Only the part of the target on the stage counts, so the arrow never aims beyond the edge. An
    // unknown direction is logged and leaves the arrow where it was.
    const Rect at = target.intersected({0, 0, stage.x, stage.y});
    if (how.direction < 1 || how.direction > std::ssize(SIDES))
      Log::fatal(this, "方向数据配置错误:", how.direction);
    else
      placeBeside(at, stage, size, static_cast<std::size_t>(how.direction) - 1);
    // The arrow's point normally touches the target's edge. The target is therefore shrunk by 1
    // for the test below, so that mere contact does not count as covering it.
    Rect covered = arrow_->bounds(this);
    if (bubble_->visible()) covered = covered.united({bubble_->x(), bubble_->y(), size.x, size.y});
    // The target must always receive its tap.
    setTouchable(covered.intersected(at.grown(-1)).isEmpty());
  }

 private:
  static constexpr float ARROW_LENGTH = 60, QUARTER = std::numbers::pi_v<float> / 2;
  // Indexed by direction minus 1. Opposite sides must stay paired at 0 and 1 and at 2 and 3,
  // because placeBeside finds the opposite side with index ^ 1. The arrow points down when
  // unturned, which suits the place above the target.
  static constexpr struct Side {
    Point outwards;
    float turn;
  } SIDES[] = {{{1, 0}, QUARTER}, {{-1, 0}, -QUARTER}, {{0, 1}, 2 * QUARTER}, {{0, -1}, 0}};

  // If the requested side has no room, the opposite one is used, then the others. If none has, the tip covers
  // as little of the target as possible.
  void placeBeside(const Rect& at, Point stage, Point size, std::size_t requested) {
    // How much space a side lacks for arrow and bubble, 0 if they fit. Example: with a stage 1000
    // wide and a target ending at 900, the right side has 100 but needs 60 + 260, so 220 are
    // missing.
    const auto missing = [&](std::size_t side) {
      const Point out = SIDES[side].outwards;
      const float room = out.x > 0   ? stage.x - at.right()
                         : out.x < 0 ? at.x
                         : out.y > 0 ? stage.y - at.bottom()
                                     : at.y;
      const float needed = !bubble_->visible() ? 0 : out.x != 0 ? size.x : size.y;
      return std::max(0.f, ARROW_LENGTH + needed - room);
    };
    // On a tie the first entry wins, so the order of this list is the order of preference. For a
    // requested index of 3 it is 3, 2, 1, 0.
    const std::size_t side =
        std::ranges::min({requested, requested ^ 1, requested ^ 2, requested ^ 3}, {}, missing);
    const auto [out, turn] = SIDES[side];
    const float inwards = missing(side);
    // For out.x of 1, 0 and -1 this yields the right edge, the middle and the left edge: 180, 140
    // and 100 for a target at 100 with width 80. Missing space then moves the point back over the
    // target.
    const Point tip{at.x + at.width * (1 + out.x) / 2 - out.x * inwards,
                    at.y + at.height * (1 + out.y) / 2 - out.y * inwards};
    arrow_->setRotation(turn);
    arrow_->setPosition(tip.x, tip.y);
    const float x = tip.x + out.x * (ARROW_LENGTH + size.x / 2) - size.x / 2;
    const float y = tip.y + out.y * (ARROW_LENGTH + size.y / 2) - size.y / 2;
    // The upper left corner takes precedence if the bubble is larger than the stage. std::clamp
    // would not allow an upper limit below the lower one.
    bubble_->setPosition(std::max(0.f, std::min(x, stage.x - size.x)),
                         std::max(0.f, std::min(y, stage.y - size.y)));
  }

  static constexpr float WIDTH = 260, MARGIN = 22;
  // The order of these members matters: they are initialised in it, ground_ and words_ need
  // bubble_, and later children are drawn on top.
  Group* bubble_ = addGroup({});
  GImage* ground_ = bubble_->addImage({0, 0, WIDTH, 72}, "trialTip_bg");
  GLabel* words_ = bubble_->addLabel({17, MARGIN, WIDTH - 34}, {},
                                     {.style = Looks::PAPER_BODY, .align = Align::Center, .bold = true});
  MovieClip* arrow_ = addMovie({}, "Arrow", 12);
};

// Explains the three tactics, each of which beats the next, for one of them or for all in turn.
class TacticsGuide final : public Group {
 public:
  static constexpr float WIDTH = 620, HEIGHT = 480;

  // A type from 1 to 3 shows that tactic's arrow, another value shows all three in turn. Icons and
  // names appear in both cases. The children are added on each call, so an instance is meant for
  // one call.
  void playArrow(i32 type, std::function<void()> onEnd) {
    constexpr double SECONDS_EACH = 0.8, SECONDS_TO_READ = 2;
    constexpr float RADIUS = 66;
    constexpr struct Order {
      Words name;
      Point at;
    } ORDERS[] = {{"TacticsGuide.attack", {310, 140}},
                  {"TacticsGuide.defend", {470, 330}},
                  {"TacticsGuide.charge", {150, 330}}};

    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Window);
    addTitle({60, 20, WIDTH - 120}, "TacticsGuide.title");
    addLabel({30, 428, WIDTH - 60}, "TacticsGuide.rule",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    const bool showsAll = type < 1 || type > std::ssize(ORDERS);
    double delay = 0;
    for (int i = 0; i < std::ssize(ORDERS); ++i) {
      const auto& [name, at] = ORDERS[i];
      addIcon({at.x - 55, at.y - 62, 110, 110},
              ResourcePath::getTutorialImage(PictureFamily{"order", "order1"}[i + 1]));
      addLabel({at.x - 70, at.y + 50, 140}, name, {.style = Looks::HEADING, .align = Align::Center});
      if (!showsAll && type != i + 1) continue;

      // The remainder closes the circle: the third tactic points to the first.
      const Point to = ORDERS[(i + 1) % std::ssize(ORDERS)].at;
      Group* way = addGroup({at.x, at.y});
      // The group is turned towards the next tactic, so the arrow inside can be laid out and moved
      // along a plain horizontal axis.
      way->setRotation(std::atan2(to.y - at.y, to.x - at.x));
      // Leaves RADIUS free around both icons and 30 more at the start. From (310, 140) to (470,
      // 330) the distance is about 248, so the arrow is about 86 long.
      const float length = std::hypot(to.x - at.x, to.y - at.y) - 2 * RADIUS - 30;
      GIcon* arrow = way->addIcon({RADIUS + 30, -16, length, 32}, ResourcePath::getTutorialImage("beats"));
      tween(arrow, SECONDS_EACH).alphaFrom(0).xFrom(RADIUS - 30).delay(delay);
      delay += SECONDS_EACH;
    }
    // delay is now the end of the last arrow. All three take 2.4 s plus 2 s to read, so onEnd runs
    // after 4400 ms; a single one takes 2800 ms.
    setTimeout(this, std::lround((delay + SECONDS_TO_READ) * 1000), std::move(onEnd));
  }
};

TutorialModal::TutorialModal() {
  // A new stage size starts the pointing afresh, with scrolling and a new count of attempts. The
  // options are copied because pointTarget assigns to how_ while reading its argument.
  NResponder::add(ResizeManager::RESIZED, this, [this] {
    if (target_) pointTarget(target_.get(), Pointing(how_));
  });
}
// Defined here because TutorialTip and TacticsGuide are complete types in this place, while the
// header merely declares them.
TutorialModal::~TutorialModal() = default;

// A target on the stage is pointed at immediately, another one is awaited. A null target just ends
// the previous pointing; what is already drawn stays until the next draw or hide.
void TutorialModal::pointTarget(DisplayObject* target, const Pointing& how) {
  forgetTarget();
  target_ = target;
  how_ = how;
  tries_ = 0;
  if (!target) return;
  if (target->stage()) return tryPointing();
  setViewInterval(&pointing_, BEAT, &TutorialModal::tryPointing);
}

void TutorialModal::tryPointing() {
  // target_ is weak, so the target may have been destroyed while it was awaited.
  if (!target_) return hide();
  if (!target_->stage()) {
    if (++tries_ < MOST_TRIES) return;
    // target_ is kept after giving up, so a resize of the stage starts new attempts.
    pointing_.endAll();
    return Log::fatal(this, "[TutorialModal]pointTarget指向的UI未在舞台:", target_->name());
  }
  // Ends the repeated attempts. This has to come before the listeners below are added, since they
  // have the same owner and would be ended too. Scrolling must in turn precede the measuring of
  // the bounds.
  pointing_.endAll();
  bringIntoView(*target_.get());
  draw(drawn_ = targetBounds(), how_);
  follow();
  target_->addEventListener(REMOVED_FROM_STAGE, &pointing_, &TutorialModal::hide);
  target_->addEventListener(WHEEL, &pointing_, &TutorialModal::holdStill);
  target_->addEventListener(TOUCH, &pointing_, [this](TouchEvent& event) {
    // The same event may tell the scroller that another finger was lifted.
    const bool hasEnd = event.getTouch(StageManager::gpuStage, TouchPhase::Ended);
    if (!hasEnd && event.getTouch(target_.get(), TouchPhase::Moved)) holdStill(event);
  });
  setViewInterval(&pointing_, BEAT, &TutorialModal::follow);
  // A tap that is still in progress when the arrow appears does not dismiss it if the finger is
  // lifted within this time.
  setTimeout(&pointing_, BEAT, [this] {
    StageManager::gpuStage->addEventListener(TOUCH, &pointing_, &TutorialModal::onStageTouch);
  });
}

// While everything else is dark, neither wheel nor finger scrolls the list or map that contains the target. A
// list would reuse the target for another item.
void TutorialModal::holdStill(Event& event) {
  if (isMask) event.stopPropagation();
}

// Follows the target, because windows move and maps scroll. Nothing is shown while the target is covered: the
// player would be sent to what he cannot see, and could not close what covers it.
void TutorialModal::follow() {
  if (!target_) return hide();
  // drawn_ holds the bounds without the offset, which draw adds. The visibility is set after
  // drawing, because draw creates a new mask.
  if (const Rect now = targetBounds(); now != drawn_) draw(drawn_ = now, how_);
  const bool isFree = !isCovered();
  tutorialTip->setVisible(isFree);
  if (mask_) mask_->setVisible(isFree);
}

// True if a window, its mask or an alert lies over the target's middle.
bool TutorialModal::isCovered() const {
  // A target on one of these layers counts as uncovered, whatever windows are open.
  for (std::string_view above :
       {LayerManager::LAYER_NAME_TOP, LayerManager::LAYER_NAME_CHAT, LayerManager::LAYER_NAME_TIP})
    if (target_->isInside(LayerManager::getLayer(above))) return false;
  const Rect at = target_->bounds(target_->stage());
  const Point middle{at.x + at.width / 2, at.y + at.height / 2};
  const Container& windows = *LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW);
  // Goes from the topmost window down. Once the target's own window is reached, those below it no
  // longer matter. A target outside all windows is compared with every one of them.
  for (int i = windows.numChildren(); i-- > 0;) {
    DisplayObject& window = *windows.childAt(i);
    if (target_->isInside(&window)) return false;
    if (window.hitTest(window.globalToLocal(middle))) return true;
  }
  return false;
}

Rect TutorialModal::targetBounds() const {
  const Rect all = target_->bounds(tipLayer());
  if (!isBuilding(*target_.get())) return all;
  // For a building just the middle half counts, for the arrow as well as for the hole in the mask:
  // 80 by 40 at (100, 200) becomes 40 by 20 at (120, 210).
  return {all.x + all.width / 4, all.y + all.height / 4, all.width / 2, all.height / 2};
}

// Without a target there is nothing to follow and no listener for taps, so the drawing stays until
// another call replaces or hides it.
void TutorialModal::pointBounds(const Rect& bounds, const Pointing& how) {
  forgetTarget();
  draw(bounds, how);
}

void TutorialModal::draw(Rect bounds, const Pointing& how) {
  bounds.x += how.offset.x;
  bounds.y += how.offset.y;
  drop(mask_);
  const float width = StageManager::width(), height = StageManager::height();
  // Without a hole the mask would lock the whole stage.
  isMask = how.hasModal && !bounds.intersected({0, 0, width, height}).isEmpty();
  if (isMask) {
    mask_ = make<Container>();
    mask_->setAlpha(how.alpha);
    // Four rectangles leave the hole free. On a stage of 1000 by 600 with a hole of 100 by 50 at
    // (400, 200), they are 200 high above, 350 high below, 400 wide on the left and 500 wide on
    // the right. A hole that reaches beyond an edge makes a size zero or negative, and that part
    // is left out.
    for (const Rect& dark :
         {Rect{0, 0, width, bounds.y}, Rect{0, bounds.bottom(), width, height - bounds.bottom()},
          Rect{0, bounds.y, bounds.x, bounds.height},
          Rect{bounds.right(), bounds.y, width - bounds.right(), bounds.height}})
      if (dark.width > 0 && dark.height > 0)
        mask_->add<Quad>(dark.width, dark.height, 0x000000)->setPosition(dark.x, dark.y);
    tipLayer()->addChild(mask_);
  } else {
    // Pointing without a mask closes the tactics guide, while with a mask it stays.
    hideTactics();
  }
  if (!tutorialTip) tutorialTip = make<TutorialTip>();
  // Added after the mask, so that the arrow and its bubble are not darkened.
  tipLayer()->addChild(tutorialTip);
  tutorialTip->show(bounds, how);
}

void TutorialModal::onStageTouch(TouchEvent& event) {
  const Touch* touch = event.getTouch(StageManager::gpuStage, TouchPhase::Ended);
  // While the target is covered the tip is invisible, and taps then belong to whatever covers it.
  // Taps on the tip layer itself, such as on the bubble, do not dismiss the arrow either.
  if (!touch || !tutorialTip->visible() || isDark(touch->global())) return;
  if (tipLayer()->hitTest(touch->location(tipLayer()))) return;
  // hide forgets the target, so it is held here, and whether it was touched is determined
  // beforehand. hide has to run before dismissed is emitted: a listener may point at the next
  // target, which a later hide would remove again.
  const Ref<DisplayObject> target = target_.get();
  const bool wasTouched = target && touch->target && touch->target->isInside(target.get());
  hide();
  if (target && isBuilding(*target)) enterBuilding(*target, wasTouched);
  dismissed();
}

// Includes what is beyond the edge of the stage, where the mask ends but a mouse can be released.
bool TutorialModal::isDark(Point global) const {
  const Point at = tipLayer()->globalToLocal(global);
  // The mask's hole is shifted by the offset but drawn_ is not, so the offset is subtracted from
  // the point instead.
  return isMask && !drawn_.contains({at.x - how_.offset.x, at.y - how_.offset.y});
}

// Ends following and listening but leaves the drawing, so that the next draw can reuse the tip.
void TutorialModal::forgetTarget() {
  pointing_.endAll();
  target_ = nullptr;
}

// May be called repeatedly, since absent parts are skipped. It also releases the transparent lock,
// so a lock that is to last must be set after this call.
void TutorialModal::hide() {
  isMask = false;
  forgetTarget();
  drop(mask_);
  drop(tutorialTip);
  unlockStage();
  hideTactics();
}

void TutorialModal::lockStage() { lockWith(lock_, 0); }
void TutorialModal::unlockStage() { drop(lock_); }
void TutorialModal::lockStageBlack() { lockWith(blackLock_, 0.5f); }
void TutorialModal::unlockStageBlack() { drop(blackLock_); }

// Replaces a guide that is already showing. The guide does not disappear when onEnd runs; that
// takes a call of hideTactics, hide, or a pointing without a mask.
void TutorialModal::showTacticsGuide(i32 type, std::function<void()> onEnd) {
  hideTactics();
  tactics_ = make<TacticsGuide>();
  tactics_->setSize(TacticsGuide::WIDTH, TacticsGuide::HEIGHT);
  tipLayer()->addChild(tactics_);
  tactics_->playArrow(type, std::move(onEnd));
  ResizeManager::add(tactics_.get());
}

void TutorialModal::hideTactics() { drop(tactics_); }

}  // namespace game
