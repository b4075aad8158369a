/*
 * Provides small display and input controls. Their constructors build the parts, and later calls
 * mostly update these in place: Star greys the images beyond the lit ones, GCounter passes taps,
 * held buttons and new ranges through step, CapitalCostor refills five pairs, and NpcTalker fits
 * its bubble to the text. GCounter alone reports back, through a callback that runs when a step
 * really changes the value.
 */
#include "game/component/small_controls.h"

#include "engine/controls/touch_tools.h"
#include "framework/util/number_formatter.h"
#include "game/component/simple_label.h"
#include "game/constant/color_util.h"
#include "game/model/capital_type.h"
#include "game/resource/resource_path.h"

namespace game {

BackgroundCurtain::BackgroundCurtain(float x, float y, float width, float height)
    : GImage(StyleManager::getTexture("windowBox"), Rect{10, 10, 40, 40}) {
  setPosition(x, y);
  setSize(width, height);
}

Star::Star(float x, float y, float gap) : Group(nullptr, Flow::Across, {.gap = gap}) {
  setPosition(x, y);
  setMaxStar(5);
}
void Star::setMaxStar(i32 count) {
  constexpr float SIZE = 30;
  count = std::clamp(count, 0, MOST);
  // Both loops start from the present count, so raising 5 to 7 adds two images and lowering 5 to 3
  // removes the last two.
  for (; maxStar_ < count; ++maxStar_)
    addImage({0, 0, SIZE, SIZE}, CapitalType::getIcon(CapitalType::STAR_LUCK));
  for (; maxStar_ > count; --maxStar_) removeChildAt(maxStar_ - 1, true);
  refresh();
}
void Star::setStar(i32 count) { star_ = count, refresh(); }
void Star::refresh() {
  // star_ may exceed maxStar_; then all images are lit. With star_ 3 of 5, indices 3 and 4 are
  // grey.
  for (i32 i = 0; i < maxStar_; ++i) ColorUtil::showGray(childAt(i), i >= star_);
}

GCounter::GCounter(float x, float y, i32 start, std::function<void(i32)> onChange, i32 maximum)
    : Group(nullptr, Flow::Across, {.gap = 8, .align = Align::Center}) {
  less_ = addPictureButton(NEXT, "btn_less");
  // Constant width, so that the buttons do not move while they are held.
  Group* field = addGroup({0, 0, 90, 46});
  field->addImage({0, 0, 90, 46}, "itemBox", {.grid = Rect{3, 3, 72, 72}});
  label_ = field->addLabel({4, 0, 82, 46}, {},
                           {.style = StyleManager::STYLE_BLACK_24, .align = Align::Center, .shrinks = true});
  more_ = addPictureButton(NEXT, "btn_more");
  for (auto [button, by] : {std::pair(less_, -1), std::pair(more_, 1)}) {
    auto change = [this, by = by] { step(by); };
    button->addEventListener(TRIGGERED, this, change);
    repeatWhileHeld(button, this, change);
  }
  setPosition(x, y);
  setValues(start, maximum, 0, std::move(onChange));
}

void GCounter::setValues(i32 start, i32 maximum, i32 minimum, std::function<void(i32)> onChange) {
  minimum_ = minimum;
  // std::clamp requires that the upper bound is not below the lower one, so a maximum of 0 with a
  // minimum of 1 becomes the range 1 to 1.
  maximum_ = std::max(maximum, minimum);
  onChange_ = std::move(onChange);
  value_ = std::clamp(start, minimum_, maximum_);
  // A step of 0 refreshes the label and the buttons without calling onChange_, since the value is
  // already in range.
  step(0);
}

void GCounter::step(i32 by) {
  i32 next = std::clamp(value_ + by, minimum_, maximum_);
  bool isChanged = std::exchange(value_, next) != next;
  label_->setText(std::to_string(value_));
  less_->setEnabled(value_ > minimum_);
  more_->setEnabled(value_ < maximum_);
  // A copy is called, because the callback may itself use setValues and so replace onChange_ while
  // it runs.
  if (auto call = onChange_; call && isChanged) call(value_);
}

// The order must match amounts in updateCost, as both are read with the same index.
constexpr i32 COSTS[] = {CapitalType::SILVER, CapitalType::WOOD, CapitalType::STEEL, CapitalType::FOOD,
                         CapitalType::GOLD};

CapitalCostor::CapitalCostor(float x, float y) : Group(nullptr, Flow::Across, {.gap = 16}) {
  setPosition(x, y);
  for (std::size_t i = 0; i < costs_.size(); ++i) {
    costs_[i] = addPair(NEXT, {}, Text("0"));
    costs_[i]->setVisible(false);
    costs_[i]->setIcon(StyleManager::getTexture(CapitalType::getIcon(COSTS[i])), SimpleLabel::IconSide::Left,
                       32);
  }
}
void CapitalCostor::updateCost(i32 silver, i32 wood, i32 steel, i32 food, i32 gold) {
  const i32 amounts[] = {silver, wood, steel, food, gold};
  for (std::size_t i = 0; i < costs_.size(); ++i) {
    costs_[i]->setVisible(amounts[i] > 0);
    costs_[i]->setText(NumberFormatter::formatRound(amounts[i]));
    costs_[i]->setContentColor(amounts[i] > CapitalType::getCount(COSTS[i]) ? ColorUtil::RED
                                                                            : ColorUtil::WHITE);
  }
}

NpcTalker::NpcTalker(i32 heroImage) {
  constexpr float WIDTH = ResourcePath::HALF_IMAGE_WIDTH_5, HEIGHT = ResourcePath::HALF_IMAGE_HEIGHT_5;
  addIcon({0, 0, WIDTH, HEIGHT}, ResourcePath::getHeroHalfImage(heroImage));
  bubble_ = addImage({WIDTH - 40, 30, 260, 60}, "tip_bg", {.grid = Rect{13, 13, 74, 74}});
  label_ = addLabel({WIDTH - 26, 42, 232}, {}, {.style = StyleManager::STYLE_BLACK_20, .html = true});
  bubble_->setVisible(false);
  setTouchable(false);
}
void NpcTalker::talk(const Text& text) {
  label_->setText(text);
  label_->validate();
  // The label starts 12 points below the bubble's top, so adding 26 leaves 14 below the text. The
  // height is up to date only after validate().
  bubble_->setHeight(label_->height() + 26);
  bubble_->setVisible(!text.empty());
}

}  // namespace game
