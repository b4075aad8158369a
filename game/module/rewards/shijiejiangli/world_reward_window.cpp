/*
 * Offers a reward that can be taken free or in a paid form. The panel message supplies both forms,
 * and their buffs are converted to ordinary rewards so that one kind of list can draw everything.
 * Neither button claims directly: it sends a check, and the answer decides whether the player must
 * confirm first. Only then is the free claim sent or the purchase started.
 */
#include "engine/codec/json.h"
#include "game/component/kit.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/worldreward.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace WorldrewardCGMessage;
using namespace WorldrewardGCMessage;

// Provisional: its time is in milliseconds, as that of every other buff among rewards, or in seconds where
// those would make less than a minute or a broken second.
i64 millisecondsOf(const WorldBuffRewardData& buff) {
  // 120000 is kept as it is, 3600 becomes 3600000, and 90500 is taken as seconds because it is not
  // a whole number of seconds in milliseconds. The value is widened before the multiplication so
  // that the product is not confined to 32 bits.
  return buff.effectTime >= 60'000 && buff.effectTime % 1000 == 0 ? buff.effectTime
                                                                  : i64{buff.effectTime} * 1000;
}

// Returns a variant's rewards, followed by its buffs converted to rewards.
List<BonusInfoData> entriesOf(const WorldRewardInfosData& variant) {
  List<BonusInfoData> entries = variant.bonusInfos;
  for (const WorldBuffRewardData& buff : variant.buffs) {
    // A buff has no bonus type to describe it, so its icon, time and name travel as JSON in the
    // extra information of a reward with type 0 and value 1.
    const Value described = Value::table({{"isBuffBonus", true},
                                          {"icon", buff.icon},
                                          {"buffBonusTime", static_cast<double>(millisecondsOf(buff))},
                                          {"name", tr("ShiJieJiangLi.buff")}});
    entries.push_back({0, 1, writeJson(described)});
  }
  return entries;
}

// A reward in two variants, one free and one for gold.
class ShijiejiangliWindow final : public CurtainWindow {
 public:
  ShijiejiangliWindow() : CurtainWindow("ShiJieJiangLi.helptitle", 20221, 20222) {}

 private:
  void initialize() override {
    // Both cards keep the same margin: the left one starts 6 after LEFT, and the right one ends 6
    // before LEFT + CONTENT.
    constexpr float COLUMN = 260, RIGHT = LEFT + CONTENT - COLUMN - 6;
    addHelp({16, 14}, 58, "ShiJieJiangLi.helptitle", Align::Left);
    addLabel({LEFT + 10, 108, CONTENT - 20, 32}, "ShiJieJiangLi.sjjltitle",
             {.align = Align::Center, .html = true, .shrinks = true});
    addPanel({LEFT + 6, 152, COLUMN, 246}, Panel::Card);
    free_ = addRewards({LEFT + 12, 184, COLUMN - 12, 76}, Align::Center);
    // The argument tells the server which form is meant, 1 for free and 0 for paid. The answer
    // carries it back as isFree.
    addButton({LEFT + 52, 326}, "ShiJieJiangLi.sjjlmianfeilingqu", [] { CG_WORLD_REWARD_CHECK_BUFF(1); });
    addPanel({RIGHT, 152, COLUMN, 246}, Panel::Lit);
    paid_ = addRewards({RIGHT + 6, 184, COLUMN - 12, 76}, Align::Center);
    price_ = addAmount({RIGHT, 284, COLUMN}, {.align = Align::Center});
    addButton({RIGHT + 46, 326}, "ShiJieJiangLi.sjjllingqu", [] { CG_WORLD_REWARD_CHECK_BUFF(0); });
    addLabel({LEFT + 10, 410, CONTENT - 20, 30}, "ShiJieJiangLi.sjjltishi",
             {.style = Looks::HINT, .align = Align::Center, .html = true, .shrinks = true});
    asks(CG_REQ_WORLD_REWARD_PANEL, GC_WORLD_REWARD_PANEL, &ShijiejiangliWindow::fill);
    hears(GC_WORLD_REWARD_CHECK_BUFF, &ShijiejiangliWindow::onChecked);
  }

  void fill(const Of<GC_WORLD_REWARD_PANEL>& panel) {
    if (panel.rewardState == WorldRewardState::CLAIMED) return close();
    // A state that is neither claimed nor on offer leaves the lists and the price untouched.
    if (panel.rewardState != WorldRewardState::ON_OFFER) return;
    List<WorldRewardInfosData> variants = panel.rewards;
    // Makes both indices below valid. Missing forms become empty ones, and surplus forms are
    // dropped. The position decides the meaning: the first is free and the second is paid.
    variants.resize(2);
    free_->setItems(entriesOf(variants[0]));
    paid_->setItems(entriesOf(variants[1]));
    price_->show(CapitalType::GOLD, variants[1].goldCost);
  }

  void onChecked(const Of<GC_WORLD_REWARD_CHECK_BUFF>& check) {
    // Copies isFree out of the message, since the player may confirm long after this method has
    // returned.
    auto claim = [this, isFree = check.isFree != 0] {
      if (isFree)
        CG_WORLD_REWARD();
      else
        buy(this, ConsumeType::WORLD_REWARD);
    };
    // The text of the question comes from the server. Without a prompt the same function runs
    // immediately, so both ways end in the same claim.
    if (check.isPrompt)
      askPlayer(check.promptBuff, {this, claim});
    else
      claim();
  }

  GList *free_ = nullptr, *paid_ = nullptr;
  Amount* price_ = nullptr;
};

const ViewClass<ShijiejiangliWindow> shijiejiangliWindow{WindowType::WINDOW_SHI_JIE_JIANG_LI};

}  // namespace
}  // namespace game
