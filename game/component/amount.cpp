/*
 * Builds a row of caption, icon and number and fills it with an amount. The show() overloads lead
 * to the one that takes a finished text, which sets the icon, gap and number and resets the
 * colour. layout() then aligns the row within the group.
 */
#include "game/component/amount.h"

#include "framework/util/number_formatter.h"
#include "game/component/goods.h"
#include "game/component/managers/style_manager.h"
#include "game/model/capital_type.h"

namespace game {

Amount::Amount(Parts* view, const AmountLook& look) : Group(view), align_(look.align) {
  line_ = addRow({}, {.gap = 4, .align = Align::Center});
  line_->addLabel(NEXT, look.caption, {.style = look.captionStyle, .hidden = look.caption.isEmpty()});
  icon_ = line_->addIcon({0, 0, look.icon, look.icon});
  number_ = line_->addLabel(NEXT, {}, {.style = look.style});
  // Remembers the colour that the style gave the label, because setLacking(false) has to restore
  // it.
  color_ = number_->color();
  setVisible(!look.hidden);
}

// Uses the shared textures, because the world map's texture set has other images with the same names.
void Amount::show(i32 capitalType, double amount) {
  show(StyleManager::getTexture(CapitalType::getIcon(capitalType)), amount);
}

void Amount::show(PictureSource icon, double amount) {
  show(std::move(icon), NumberFormatter::formatRound(amount));
}

void Amount::show(PictureSource icon, Text amount) {
  icon_->setVisible(!icon.isNone());
  // Keeps the distance between caption and number when there is an icon.
  line_->setGap(icon.isNone() ? 10 : 4);
  // The icon is moved only after both isNone() checks, which need it intact.
  icon_->setSource(std::move(icon));
  number_->setText(std::move(amount));
  setLacking(false);
}

void Amount::show(const BonusInfoData& reward) {
  PictureSource picture = Goods(reward).picture();
  // Without a picture of its own, the reward's bonusType is taken as the capital type.
  if (picture.isNone()) return show(reward.bonusType, reward.bonusValue);
  show(std::move(picture), reward.bonusValue);
}

void Amount::showCost(i32 capitalType, double amount) {
  show(capitalType, amount);
  // Must follow show(), which resets the colour. If the player has 200, a cost of 200 keeps the
  // normal colour and 201 gets the warning.
  setLacking(CapitalType::getCount(capitalType) < amount);
}

void Amount::follow(i32 capitalType) {
  CapitalType::follow(capitalType, this, [this, capitalType] {
    // Smaller amounts are shown in full, so that every purchase is visible.
    constexpr double EXACT_BELOW = 100'000;
    const double amount = std::floor(CapitalType::getCount(capitalType));
    PictureSource icon = StyleManager::getTexture(CapitalType::getIcon(capitalType));
    if (amount < EXACT_BELOW) return show(std::move(icon), std::to_string(static_cast<i64>(amount)));
    show(std::move(icon), amount);
  });
}

void Amount::setLacking(bool isLacking) { number_->setColor(isLacking ? Ink::WARNING : color_); }

void Amount::layout() {
  line_->validate();
  // A group 160 wide with a line of 100 leaves 60: x is 30 when centred, 60 at the right and 0 at
  // the left.
  float room = width() - line_->width();
  float x = align_ == Align::Center ? room / 2 : align_ == Align::Right ? room : 0;
  line_->setPosition(std::floor(x), std::floor((height() - line_->height()) / 2));
}

}  // namespace game
