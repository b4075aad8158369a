/*
 * Lists the effects of one mastery and lets the player activate them in turn. The opening supplies
 * hero and mastery, a request built from them brings the panel, and fill puts its effects into the
 * list. Each change of the chosen row, and each change of the two bound player values, runs
 * showCost, which shows either the hint for an active effect or the price of an inactive one.
 * Closing empties the list and requests the mastery panel of the hero.
 */
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/openings.h"
#include "game/net/message/mastery.h"

namespace game {
namespace {

using namespace MasteryCGMessage;
using namespace MasteryGCMessage;

struct ZhuanJingDialogItem final : RowOf<MasteryEffectMsgModelData> {
  ZhuanJingDialogItem() {
    setSize(756, 96);
    addChoiceGlow();
  }
  void fill(const MasteryEffectMsgModelData& effect) override {
    icon->setSource(ResourcePath::getMastery(effect.icon));
    // Effects that are not active yet appear in grey.
    ColorUtil::showGray(icon, effect.activeState == 0);
    name->setText(effect.name);
    about->setText(effect.desc);
    state->setText(effect.activeDesc);
    state->setColor(effect.activeState != 0 ? Ink::GOOD : Ink::HINT);
  }
  GImage* ground = addPanel({0, 0, 756, 96}, Panel::Card);
  GIcon* icon = addIcon({12, 10, 76, 76});
  GLabel* name = addLabel({104, 14, 420}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* about = addLabel({104, 41, 630, 46}, {}, {.style = Looks::SMALL, .html = true, .shrinks = true});
  GLabel* state =
      addLabel({534, 16, 204}, {}, {.style = Looks::SMALL, .align = Align::Right, .shrinks = true});
};

// An effect that has just been activated counts as gone, so that the next one is selected.
Value keyOf(const Value& item) {
  // Effect 12 has the key 12 while inactive and -12 afterwards. The remembered key then matches no
  // row, and the list falls back to its starting position. An item of another type gets an empty
  // key.
  const auto* effect = item.as<MasteryEffectMsgModelData>();
  if (!effect) return {};
  return effect->activeState != 0 ? -effect->masteryEffectId : effect->masteryEffectId;
}

// The effects of a mastery, which are activated one after another.
class ZhuanjingDialog final : public DialogFlat {
 public:
  ZhuanjingDialog() : DialogFlat({.width = 816, .height = 656}) {}

 private:
  struct CostColumn {
    Amount *owned = nullptr, *cost = nullptr;
  };

  void initialize() override {
    // Rows are 96 high with a gap of 6, so four take 402 of the 456 points and part of a fifth is
    // visible.
    effects_ = addList<ZhuanJingDialogItem>({30, 68, 756, 456},
                                            {.gap = 6, .keepsChoice = keyOf, .startsAnew = true});
    effects_->addEventListener(CHANGE, this, &ZhuanjingDialog::showCost);
    addDivider({30, 530, 756});
    hint_ = addLabel({30, 574, 756}, "Zhuanjing.qingshiyongzhuanjing",
                     {.style = Looks::GOOD, .align = Align::Center, .hidden = true});
    // Lies in the same strip as the hint. Both start hidden, and showCost shows at most one of
    // them.
    purchase_ = addGroup({44, 552}, {.hidden = true});
    purchase_->addLabel({0, 4, 100}, "common.ownLb", {.style = Looks::CAPTION});
    purchase_->addLabel({0, 46, 100}, "common.costLb", {.style = Looks::CAPTION});
    float x = 100;
    for (CostColumn& column : columns_) {
      column = {purchase_->addAmount({x, 0, 220}), purchase_->addAmount({x, 42, 220})};
      x += 170;
    }
    purchase_->addButton({560, 12}, "Zhuanjing.jihuo", &ZhuanjingDialog::activate);

    takes(EFFECTS_OF_MASTERY, &ZhuanjingDialog::choose);
    // Reads choice_, so the choice has to be taken over before this request goes out.
    asks([this] { CG_MASTERY_EFFECT_PANEL(choice_.heroId, choice_.masteryId); });
    hears(GC_MASTERY_EFFECT_PANEL, &ZhuanjingDialog::fill);
  }
  void onOpen() override {
    // The owned amounts are computed only when showCost runs, so it must run again when these
    // values change during the visit.
    player().bind(player().wakenToken, whileOpen(), [this] { showCost(); });
    player().bind(player().ordnenceNum, whileOpen(), [this] { showCost(); });
  }
  void onClose() override {
    effects_->setItems(List<MasteryEffectMsgModelData>());
    effects_->reset();
    CG_MASTERY_PANEL(choice_.heroId);
  }

  void choose(const MasteryChoice& choice) { choice_ = choice; }
  void fill(const Of<GC_MASTERY_EFFECT_PANEL>& panel) {
    // Adopts the mastery of the reply and, if it differs from the stored one, discards the list's
    // state, which belonged to other effects.
    if (std::exchange(choice_.masteryId, panel.masteryId) != panel.masteryId) effects_->reset();
    setTitle(panel.masteryName);
    // Because effects are activated in order, the number of active ones is also the index of the
    // first inactive one. With 3 of 5 active the list starts at index 3, the fourth row. With all
    // active it starts at the top.
    const auto active =
        std::ranges::count_if(panel.effects, [](const auto& effect) { return effect.activeState != 0; });
    // Set before the items, so that the new list already begins there.
    effects_->startAt(active < std::ssize(panel.effects) ? static_cast<int>(active) : 0);
    effects_->setItems(panel.effects);
  }
  void showCost() {
    const auto* effect = effects_->chosen<MasteryEffectMsgModelData>();
    if (effect) subject_.turnTo(effect->masteryEffectId, {purchase_});
    hint_->setVisible(effect && effect->activeState != 0);
    purchase_->setVisible(effect && effect->activeState == 0);
    // From here on effect is not null, since the group is visible only with a chosen, inactive
    // effect.
    if (!purchase_->visible()) return;
    for (std::size_t i = 0; i < columns_.size(); ++i) {
      // An effect with a single cost hides the second column. Costs beyond the second are not
      // shown.
      const bool isUsed = i < effect->costModels.size();
      columns_[i].owned->setVisible(isUsed);
      columns_[i].cost->setVisible(isUsed);
      if (isUsed) showColumn(columns_[i], effect->costModels[i]);
    }
  }
  void showColumn(const CostColumn& column, const MasteryEffectActivityCostModelData& cost) {
    // The ID is read in two ways: as a type of currency, or as the template of an item that is
    // counted in the bags.
    const bool isCurrency = cost.type == MasteryCost::CURRENCY;
    const double owned =
        isCurrency ? CapitalType::getCount(cost.id) : items().getItemNumberByTemplateIdAndBagId(cost.id);
    const PictureSource icon =
        isCurrency ? PictureSource(texture(CapitalType::getIcon(cost.id))) : PictureSource();
    // Currencies are recognised by their icon. Items have none here and put their name before the
    // number, as in "Scroll*5".
    const Text name = isCurrency ? "" : cost.name + "*";
    column.owned->show(icon, name + numberToText(owned));
    column.cost->show(icon, name + NumberFormatter::formatRound(cost.amount));
    // Owning 3 of 5 is marked as lacking, owning exactly 5 is not.
    column.cost->setLacking(owned < cost.amount);
  }
  void activate() {
    // Without a chosen effect nothing is sent.
    if (const auto* effect = effects_->chosen<MasteryEffectMsgModelData>())
      CG_MASTERY_EFFECT_ACTIVE(choice_.heroId, choice_.masteryId, effect->masteryEffectId);
  }

  MasteryChoice choice_;
  Subject subject_;
  GList* effects_ = nullptr;
  GLabel* hint_ = nullptr;
  Group* purchase_ = nullptr;
  std::array<CostColumn, 2> columns_;
};
const ViewClass<ZhuanjingDialog> zhuanjingDialog{WindowType::WINDOW_ZHUAN_JING_DIALOG};

}  // namespace
}  // namespace game
