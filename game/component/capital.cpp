/*
 * Shows the player's gold, silver, wood, food and steel side by side, each as an icon with a
 * number. The constructor builds the columns with addAmount() and then binds every label to its
 * amount. Gold is followed through CapitalType; the others use the local follow(), which also
 * watches their limit.
 */
#include "game/component/capital.h"

#include "game/component/swell.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

constexpr float COLUMN = 125, ICON = 35;

// NaN is caught first because converting it to an integer is undefined; fractions are cut off, so
// 1234.9 gives "1234".
Text plain(double amount) { return std::isnan(amount) ? "0" : std::to_string(static_cast<i64>(amount)); }

// Updates the label whenever the amount or its limit changes.
void follow(GLabel* label, const double& amount, const i32& limit) {
  // Captures references, so amount and limit must outlive the bindings. Both are read anew on each
  // call, and reaching the limit exactly already turns the number red.
  auto refresh = [label, &amount, &limit] {
    label->setText(plain(amount));
    label->setColor(amount >= limit ? 0xFF0000 : 0xFFFFFF);
  };
  // The lambda is mutable because it keeps its RiseSign from call to call. The limit's binding has
  // none, since a new limit is no gain.
  player().bind(amount, label, [=, &amount, rise = RiseSign(label)]() mutable {
    refresh();
    rise.show(amount);
  });
  player().bind(limit, label, refresh);
}

}  // namespace

NumberText::NumberText(float x, float y, TextColor color, Align align, float width) {
  // The style comes first, so that the settings below override it.
  StyleWather::styleLabel(this, *StyleManager::getTextStyle(StyleManager::STYLE_BLACK_20));
  setHAlign(align);
  setFontSize(20);  // the size of the gold label, in every language
  setColor(color.value.value_or(0xFFFFFF));
  setMaxWidth(width);
  setPosition(x, y);
}

GLabel* Capital::addAmount(i32 type, float x, Ref<GLabel> label) {
  addImage({x, -5, ICON, ICON}, CapitalType::getIcon(type));
  label->setText("0");
  // The label starts 38 points into the column and may take 125 - 35 - 4 = 86, so it ends at 124,
  // just before the next icon.
  label->setMaxWidth(COLUMN - ICON - 4);
  label->setShrinks(true);
  return put({x + ICON + 3, 2}, label);
}

Capital::Capital() {
  gold_txt = addAmount(CapitalType::GOLD, 0,
                       StyleManager::createLabelByStyle(StyleManager::STYLE_BLACK_30, {}, 0, 0, {},
                                                        Align::Left, 0, false, 20));
  silver_txt = addAmount(CapitalType::SILVER, COLUMN, make<NumberText>());
  wood_txt = addAmount(CapitalType::WOOD, 2 * COLUMN, make<NumberText>());
  food_txt = addAmount(CapitalType::FOOD, 3 * COLUMN, make<NumberText>());
  steel_txt = addAmount(CapitalType::STEEL, 4 * COLUMN, make<NumberText>());

  CapitalType::follow(CapitalType::GOLD, gold_txt, [this, rise = RiseSign(gold_txt)]() mutable {
    gold_txt->setText(std::to_string(player().gold()));
    rise.show(static_cast<double>(player().gold()));
  });
  follow(silver_txt, player().silver, player().silverMax);
  follow(wood_txt, player().wood, player().woodMax);
  follow(food_txt, player().food, player().foodMax);
  follow(steel_txt, player().steel, player().steelMax);
}

}  // namespace game
