/*
 * Shows one piece of equipment and sends requests to refine it, of kind 0, 1 or 2: the first is
 * free, the others take a stone or else gold. The base window lists the pieces and calls choose,
 * which hands the piece to the panel. The server's counters fill in the prices, and a price of 0
 * skips the question about gold and locks the button after the tap. A request raises a flag; the
 * next change of the chosen piece lowers it and plays the effect or its sound.
 */
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/consume_manager.h"
#include "game/model/item_model_locator.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/wash/openings.h"
#include "game/module/bag/wash/wash_views.h"
#include "game/net/message/item.h"

namespace game {
namespace {
using namespace ItemCGMessage;

// The chosen piece on the anvil, and the three ways to refine it.
class WashDescPanel final : public Group {
 public:
  WashDescPanel() {
    addPanel({0, 0, 500, 532}, Panel::Raised);
    addImage({130, 0}, "wash_anvil");
    icon_ = addItem({202, 22, 96, 96});
    name_ = addLabel({20, 168, 460}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    attributes_ = put({20, 206}, make<WashAttributes>(460.f));
    const Words captions[] = {"EquipmentWindow.btnLabelFreeWash", "EquipmentWindow.btnLabelGoldWash",
                              "EquipmentWindow.btnLabelVipWash"};
    // The index is at once the kind that is sent and the place in gold_, costs_ and buttons_. The
    // columns start at 20, 176 and 332; with a width of 148 the last ends at 480, as far from the
    // right edge as the first is from the left.
    for (i32 costIndex = 0; costIndex < 3; ++costIndex) {
      const auto at = static_cast<std::size_t>(costIndex);
      const float x = 20 + 156.f * costIndex;
      costs_[at] = addAmount({x, 378, 148}, {.align = Align::Center});
      buttons_[at] = addButton({x, 412, 148, 48}, captions[at], [this, costIndex] { wash(costIndex); },
                               {.name = costIndex == 0 ? UINameType::BUTTON_WASH_FREE : nullptr});
    }
    effect_ = addCheck({20, 478}, "EquipmentWindow.washMc",
                       [this] { login().isShowWashEffect = effect_->isSelected(); });
    addButton({332, 470, 148, 48}, "AutoWash.open",
              [this] { WindowManager::showWindow(AUTO_WASH_OF_ITEM, item_, Shown::OnTop); },
              {.style = Looks::SECOND_BUTTON});
  }

  void updateWashData(const Of<ItemGCMessage::GC_WASH_UPDATE>& counters) {
    costs_[0]->show(PictureSource(), tr("EquipmentWindow.freeLeft", counters.timeFreeNum));
    buttons_[0]->setEnabled(counters.timeFreeNum > 0);
    showCost(1, player().washItemnum, "wash_stone", counters.goldNum);
    showCost(2, player().finalItemnum, "wash_whetstone", counters.extraInfo["superWashGold"].toInt());
  }

  void setData(CommonItem* item) {
    item_ = item;
    // An answer for the piece before must not play the effect over this one.
    isWashSent_ = false;
    effect_->setSelected(login().isShowWashEffect);
    attributes_->forget();
    if (item) show();
  }
  void setDataHero(Ref<UserHeroData> hero) { player().washHero = std::move(hero); }

  void onTold() {
    for (GButton* button : buttons_) unlock(*button);
  }
  void onChanged() {
    if (!item_) return;
    show();
    // The flag is taken down as it is read, so one request gives one effect, and a change without
    // a request gives none.
    if (!std::exchange(isWashSent_, false)) return;
    effect_->isSelected() ? playWashEffect(this, {250, 70}) : playWashSound();
  }

 private:
  // Gold is spent only when the stones have run out.
  void showCost(std::size_t kind, i32 stones, const PictureName& picture, i32 gold) {
    // Stones in hand make the price 0. Without them the server's price counts, and one that is not
    // above 0 gives way to the table: for kind 1, no stones and 0 gold give 5.
    gold_[kind] = stones > 0 ? 0 : gold > 0 ? gold : WASH_GOLD[kind];
    costs_[kind]->setLacking(false);
    stones > 0 ? costs_[kind]->show(texture(picture), outOf(stones, 1))
               : costs_[kind]->showCost(CapitalType::GOLD, gold_[kind]);
  }

  void show() {
    icon_->show(Goods(*item_));
    showName(name_, *item_);
    attributes_->show(*item_);
  }

  void wash(i32 costIndex) {
    if (!item_) return;
    // Two questions may come first, about the hidden skill and then about gold. The item is
    // captured at the tap, so the request names that piece even if item_ has changed meanwhile.
    confirmWash(this, *item_, [this, costIndex, item = item_] {
      confirmGold(costIndex, [this, costIndex, item] {
        const Long hero = uuidOf(player().washHero);
        isWashSent_ = true;
        // It takes a stone, and with the last one gone, the next refining costs gold.
        const auto kind = static_cast<std::size_t>(costIndex);
        if (gold_[kind] == 0) lockAWhile({buttons_[kind]});
        // Kinds 1 and 2 share one message and are told apart by its last value.
        costIndex == 0 ? CG_WASH_FREE(item->bagId, hero, item->index)
                       : CG_WASH_GOLD(item->bagId, hero, item->index, costIndex);
      });
    });
  }

  // These have no price to ask the server for, but a place in the player's settings.
  void confirmGold(i32 costIndex, std::function<void()> wash) {
    // The type finds the player's setting for the question. The one of kind 0 is never looked up,
    // as its gold stays at 0 and the test stops there.
    constexpr i32 CONSUME_TYPES[] = {0, 9, 18};
    const i32 gold = gold_[costIndex], type = CONSUME_TYPES[costIndex];
    if (gold == 0 || !ConsumeManager::checkNeedAlert(type)) return wash();
    TipManager::alert(ConsumeManager::alertOf(type), tr("EquipmentWindow.reallyWash", gold),
                      {this, std::move(wash)});
  }

  Ref<CommonItem> item_;
  bool isWashSent_ = false;
  ItemIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
  WashAttributes* attributes_ = nullptr;
  std::array<i32, 3> gold_{};  // that the next refining of each kind will cost
  std::array<Amount*, 3> costs_;
  std::array<GButton*, 3> buttons_;
  GCheck* effect_ = nullptr;
};

class WashWindow final : public WashListWindow {
  void initialize() override {
    setHelp(132, "EquipmentWindow.washHelpTitle");
    setTabBackground("wash_bg");
    // Made first, as addLists is given the finished panel.
    panel_ = put(PANEL, make<WashDescPanel>());
    addLists("EquipmentWindow.washNpcTalk", panel_);
    asks(
        CG_WASH_UPDATE, ApplicationCMD::GC_WASH_UPDATE,
        [this](const auto& counters) { panel_->updateWashData(counters); }, Opens::WithAnswer);
  }

  void onOpen() override { showHeroes(); }

  Items candidates(Items refinable) override {
    // Nothing is left out of the list here; a copy of it also goes to the player's data.
    player().dataShowEquips = Value::list(toItems(refinable));
    return refinable;
  }

  void choose(CommonItem* item, int position) override {
    player().selectWashIndex = position;
    panel_->setData(item);
    panel_->setDataHero(item ? hero_ : nullptr);
  }

  void onTold() override { panel_->onTold(); }
  void onChanged() override { panel_->onChanged(); }

  WashDescPanel* panel_ = nullptr;
};

const ViewClass<WashWindow> washWindow{WindowType::WINDOW_WASH};

}  // namespace
}  // namespace game
