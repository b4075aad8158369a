/*
 * Builds the parts that the panels of weapons and souls share, and turns numbers into their texts.
 * A part lays out its labels once, in its constructor, and is refilled through show whenever its
 * data changes. The cost lines also keep what they were given, because a change of the purse makes
 * them draw again without a call from their panel.
 */
#include "game/module/bag/weapon/armoury_views.h"

#include <cstdio>

#include "game/component/small_controls.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/module/bag/bag/item_views.h"

namespace game {

// The parts are centred on x = 228, half of the panel's 456: the picture at 144 + 84, the band at
// 48 + 180.
Showcase::Showcase(const PictureName& backdrop) {
  addPanel({0, 0, Armoury::PANEL.width, Armoury::PANEL.height}, Panel::Raised);
  addImage({4, 4, 448, 220}, backdrop);
  picture_ = addIcon({144, 12, 168, 168});
  addPanel({48, 184, 360, 38}, Panel::Band);
  name_ =
      addLabel({78, 184, 300, 38}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
}

void Showcase::show(PictureSource picture, Text name, u32 color) {
  picture_->setSource(std::move(picture));
  name_->setText(std::move(name));
  name_->setColor(color);
}

NowAndNext::NowAndNext(Words now, Words next) {
  const LabelLook caption{.style = Looks::CAPTION, .align = Align::Center, .size = 18, .shrinks = true};
  addPanel({0, 0, 200, 100});
  addLabel({8, 8, 184}, now, caption);
  now_ = addLabel({8, 34, 184, 60}, {}, {.style = Looks::VALUE, .align = Align::Center, .size = 20});
  addImage({203, 38, 26, 24}, "hechengjiantou");
  addPanel({232, 0, 200, 100});
  nextCaption_ = addLabel({240, 8, 184}, next, caption);
  next_ = addLabel({240, 34, 184, 60}, {}, {.style = Looks::GOOD, .align = Align::Center, .size = 20});
}

void NowAndNext::show(Text now, Text next) {
  now_->setText(std::move(now));
  next_->setText(std::move(next));
  next_->setColor(Ink::GOOD);
  nextCaption_->setVisible(true);
}

// Goes through show and then overrides two of its settings, the colour and the caption, so the
// order matters. The next show restores both.
void NowAndNext::showLast(Text now, Text remark) {
  show(std::move(now), std::move(remark));
  next_->setColor(Ink::AMOUNT);
  nextCaption_->setVisible(false);
}

CostLines::CostLines(Words owned, Words cost) {
  addLabel({12, 0, 116, 30}, owned, {.style = Looks::CAPTION, .shrinks = true});
  owned_ = {addAmount({136, 0}, {.hidden = true}), addAmount({286, 0}, {.hidden = true})};
  addLabel({12, 36, 116, 30}, cost, {.style = Looks::CAPTION, .shrinks = true});
  needed_ = {addAmount({136, 36}, {.hidden = true}), addAmount({286, 36}, {.hidden = true})};
  NResponder::add(ApplicationCMD::GC_PROPERTY_CHANGED_NUMBER_ROLE_TYPE_1, this, &CostLines::refresh);
}

// Sets its own visibility by the list, so a panel that wants it hidden in spite of its costs must
// hide it after this call.
void CostLines::show(List<BonusInfoData> costs) {
  costs_ = std::move(costs);
  setVisible(!costs_.empty());
  refresh();
}

void CostLines::refresh() {
  // One cost leaves the second column hidden, and a cost beyond the second is not drawn. For a
  // currency, 50 owned covers a cost of 50, while 49 marks it as lacking.
  for (std::size_t i = 0; i < needed_.size(); ++i) {
    needed_[i]->setVisible(i < costs_.size());
    owned_[i]->setVisible(false);
    if (i >= costs_.size()) continue;
    const BonusInfoData& cost = costs_[i];
    const Goods goods(cost);
    const bool isCurrency = goods.kind == Goods::Kind::Currency;
    const double owned = CapitalType::getCount(cost.bonusType);
    needed_[i]->show(goods.picture(), std::to_string(cost.bonusValue));
    needed_[i]->setLacking(isCurrency && owned < cost.bonusValue);
    owned_[i]->setVisible(isCurrency);
    if (isCurrency) owned_[i]->show(i32{cost.bonusType}, owned);
  }
}

// Seven significant digits hide the rounding of a float: 0.1f gives "0.1". From ten million on the
// result has an exponent, as in "1e+07".
Text decimalText(float value) {
  char digits[24];
  std::snprintf(digits, sizeof digits, "%.7g", static_cast<double>(value));
  return digits;
}

Text gainText(i32 attribute, const Text& value) {
  return tr("WeaponWindow.gain", attributeName(attribute), value);
}

void showStars(Star* star, i32 lit, i32 maximum) {
  star->setMaxStar(maximum);
  star->setStar(lit);
}

void cheer(Text text, DisplayObject* over, u32 color) {
  TipManager::bubble(std::move(text), over, {.size = 25, .color = color, .bold = true});
}

}  // namespace game
