/*
 * Offers a choice of rate and duration, shows its price and, after the player's consent, sends the
 * purchase. The method show stores the offers and the running mode and fills the rows; a change in
 * either toggle group leads to showCost, which looks the price up again. From confirm, one or two
 * questions lead to buy, which sends the request and raises bought. Modes and durations count from
 * 1, but rows and arrays from 0, hence the many steps of one.
 */
#include "game/module/home/area/income_modes.h"

#include "engine/codec/encoding.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/module/home/area/area_types.h"

namespace game {
namespace {

// The foot begins under the four rows: 4 * 46 + 14 = 198, which puts the dividing line at 190 and
// the price at 210.
constexpr float TIMES = 300, ROW = 46, FOOT = 4 * ROW + 14;

RadioButton* addChoice(Group& form, ToggleGroup& group, const Rect& at, Text label = {}) {
  auto* button = form.put(at, make<RadioButton>(std::move(label)));
  group.add(button);
  return button;
}

}  // namespace

IncomeModes::IncomeModes(Parts* view, const IncomeLook& look) : Group(view), look_(look) {
  for (std::size_t i = 0; i < rows_.size(); ++i) {
    rows_[i] = addChoice(*this, *modes_, {0, ROW * i}, tr(Words::key(look.yield)));
    rows_[i]->editLabelProperties(Look::Default).isHTML = true;
  }
  for (std::size_t i = 0; i < std::size(look.days); ++i)
    addChoice(*this, *times_, {TIMES, ROW * i}, tr(Words::key(look.days[i])));
  // Selected before the listeners are added, because showCost writes to cost_ and confirm_, which
  // are still null here.
  modes_->setSelectedIndex(0);
  times_->setSelectedIndex(0);
  modes_->addEventListener(CHANGE, this, &IncomeModes::showCost);
  times_->addEventListener(CHANGE, this, &IncomeModes::showCost);

  addImage({0, FOOT - 8, 460, 4}, "fenge", {.touchable = false});
  cost_ = addPair({0, FOOT + 12}, Words::key(look.cost), Text("0"));
  cost_->setIcon(StyleManager::getTexture(CapitalType::getIcon(CapitalType::GOLD)));
  left_ = addRow({TIMES, FOOT + 4}, {.gap = 8, .align = Align::Center, .hidden = true});
  left_->addImage(NEXT, "zm_kuang_time");
  // After the end no mode counts as running, so confirm neither refuses a lower mode nor asks
  // about a change.
  countdown_ = left_->addCountdown(NEXT, look.clock, {}, [this] {
    left_->setVisible(false);
    running_ = leftTime_ = 0;
  });
  confirm_ = addButton({146, FOOT + 54}, "common.confirm", [this] { confirm(); }, {.enabled = false});
}

void IncomeModes::stop() { countdown_->stop(); }

const IncomeModeInfoData* IncomeModes::offerOf(i32 mode) const {
  // Searches from the back, so the later of two entries for the same mode counts. The result
  // points into offers_ and is valid until show replaces the list.
  auto last = std::ranges::find(offers_.rbegin(), offers_.rend(), mode, &IncomeModeInfoData::incomeMode);
  return last == offers_.rend() ? nullptr : &*last;
}

Text IncomeModes::rateOf(i32 mode) const {
  const IncomeModeInfoData* offer = offerOf(mode);
  return offer ? std::to_string(offer->incomeRate) + "%" : Text();
}

void IncomeModes::show(const List<IncomeModeInfoData>& modes, i32 area, i32 incomeMode, i32 leftTime) {
  offers_ = modes;
  areaType = area;
  running_ = incomeMode;
  leftTime_ = leftTime;
  const bool isExp = area == CityType::EXP && look_.yieldOfExp;
  const Text yield = tr(Words::key(isExp ? look_.yieldOfExp : look_.yield));
  for (std::size_t row = 0; row < rows_.size(); ++row) {
    const auto mode = static_cast<i32>(row + 1);
    const Text rate = look_.rateColors ? ColorUtil::addHtmlColor(look_.rateColors[row], rateOf(mode))
                                       : IncomeType::addHtmlIncomeColor(rateOf(mode), mode);
    rows_[row]->setLabel(yield + " <b>" + rate + "</b>");
    rows_[row]->setVisible(offerOf(mode) != nullptr);
  }
  // Moves away from a mode that is not offered: if the first offer has mode 3, index 2 is
  // selected. Without offers the selection stays, and showCost disables the button.
  if (!modes.empty() && !offerOf(choice().mode)) modes_->setSelectedIndex(modes.front().incomeMode - 1);
  left_->setVisible(leftTime > 0);
  countdown_->start(leftTime);
  // Called directly, since the prices may have changed while the selection has not.
  showCost();
}

void IncomeModes::showCost() {
  const Choice chosen = choice();
  const auto time = static_cast<std::size_t>(chosen.time - 1);
  const IncomeModeInfoData* offer = offerOf(chosen.mode);
  cost_->setText(std::to_string(offer && time < offer->costs.size() ? offer->costs[time] : 0));
  confirm_->setEnabled(offer != nullptr);
}

void IncomeModes::confirm() {
  const Choice chosen = choice();
  // With mode 3 running, 2 is refused, while 3 and 4 pass.
  if (look_.neverLower && running_ > chosen.mode) return TipManager::bubble(tr("AreaCity.unExchange"));
  const bool isExp = areaType == CityType::EXP && look_.startOfExp;
  const auto time = static_cast<std::size_t>(chosen.time - 1);
  const Text question =
      tr(Words::key(isExp ? look_.startOfExp : look_.start), cost_->text(), tr(Words::key(look_.days[time])),
         rateOf(chosen.mode), lowerCase(CityType::getAreaName(chosen.area)));
  // Choice and question are copied, so the player buys what the question named even if the
  // selection changes meanwhile.
  const auto askToStart = [this, chosen, question] {
    askPlayer(question, {this, [this, chosen] { buy(chosen); }, tr("common.yes")}, tr("common.no"));
  };
  // The value from show stays until the countdown ends; until then, the question about the change
  // comes first.
  if (leftTime_ == 0) return askToStart();
  askPlayer(tr("AreaCity.dialogChangeConfirm"), {this, askToStart});
}

void IncomeModes::buy(Choice chosen) {
  AreaCGMessage::CG_CHANGE_INCOME_MODE(static_cast<i16>(chosen.area), static_cast<i16>(chosen.mode),
                                       static_cast<i16>(chosen.time));
  bought();
}

}  // namespace game
