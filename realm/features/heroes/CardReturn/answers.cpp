// Card packages for tokens, and chests for the score.
#include <set>

#include "engine/codec/json.h"
#include "game/component/goods.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/intention_shops.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/heroes/card/cards.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// TOKENS and SCORE are the amounts for index 0 and grow with index + 1. The third pack, index 2,
// costs 120 tokens and adds 30 score.
constexpr i32 TYPE = WindowType::WINDOW_CARD_RETURN, PACKS = 3, CHESTS = 3, TOKENS = 40, SCORE = 10,
              PAUSE = 10;

// The score only grows. Claiming a chest records its index in the set and spends nothing, so one
// score can open several chests.
struct CardReturn {
  i32 score = 0;
  std::set<i32> claimed;
};
CardReturn& returnOf(Session& player) { return kept<CardReturn>(player, "cardReturn"); }

// The index goes straight into both arrays, so callers must keep it from 0 to 2. Rarity runs from
// 4 to 6 and the price is 40, 80 or 120 tokens. The panel leaves cd at 0; a purchase passes PAUSE.
CardHeroPackageData packOf(Session& player, i32 index, i32 cd = 0) {
  constexpr const char* NAMES[] = {"Yellow Package | 黄色卡包", "Red Package | 红色卡包",
                                   "Purple Package | 紫色卡包"};
  constexpr i32 FACES[] = {Roster::DIAOCHAN, Roster::HUANG_ZHONG, Roster::LU_BU};
  return {.index = index,
          .name = say(player, NAMES[index]),
          .halfIcon = FACES[index],
          .rarity = 4 + index,
          .needToken = TOKENS * (index + 1),
          .cd = cd};
}

// A claimed chest stays claimed whatever the score. Otherwise the comparison itself, 0 or 1, is
// the status, and the claim handler matches it against CLAIMABLE. Chest 1 needs 20 score and holds
// 100 gold and 6000 spirit.
CardHeroScoreRewardData chestOf(Session& player, i32 index) {
  const CardReturn& state = returnOf(player);
  const i32 needed = SCORE * (index + 1);
  return {.index = index,
          .needScore = needed,
          .status = state.claimed.contains(index) ? RewardState::CLAIMED : state.score >= needed,
          .boss = index == CHESTS - 1,
          .bonusInfos = {{CapitalType::GOLD, 5 * needed}, {CapitalType::SPIRIT, 300 * needed}}};
}

void sendPanel(Session& player) {
  player.send(GC_CARD_HERO_INTENTION_PANEL,
              {.intentionType = TYPE,
               .intentionId = Activity::INSTANCE,
               .leftTime = Activity::secondsLeft(player),
               .token = cardTokens(player),
               .packs = {packOf(player, 0), packOf(player, 1), packOf(player, 2)},
               .score = returnOf(player).score});
}

const RunningActivity cardReturn{{.type = TYPE,
                                  .name = "Card Return | 卡牌回馈",
                                  .desc = "Turn card tokens into new cards. | 用副将令抽取新的副将卡。",
                                  .enter = sendPanel}};

}  // namespace

ANSWERS {
  server.on(CG_CARD_HERO_INTENTION_RANDOM, [](Session& player, i32 index) {
    // The index comes from the client and must be checked before packOf uses it on its arrays.
    if (index < 0 || index >= PACKS) return;
    const CardHeroPackageData pack = packOf(player, index, PAUSE);
    if (cardTokens(player) < pack.needToken)
      return tell(player, "You do not have enough card tokens. | 副将令不足。");
    // cardTokens hands back a reference, so this lowers the player's own count. The check above
    // keeps it from going below zero.
    cardTokens(player) -= pack.needToken;
    returnOf(player).score += SCORE * (index + 1);
    const CardHeroGetResultData result = drawCard(player);
    player.send(CardheroGCMessage::GC_CARD_HERO_GET, {.cardHeroID = result.cardHeroID,
                                                      .status = result.status,
                                                      .extraGet = result.extraGet,
                                                      .extraInfo = result.extraInfo});
    // Only the bought pack is sent, with its pause set. Token and score are read again here, so
    // the client gets the totals after the purchase.
    player.send(GC_CARD_HERO_INTENTION_UPDATE,
                {.token = cardTokens(player), .score = returnOf(player).score, .packs = {pack}});
  });
  server.on(CG_CARD_HERO_INTENTION_DETAIL, [](Session& player, i32 index) {
    List<BonusInfoData> cards;
    // The same four heroes are listed for each index, which is merely echoed back. Icon and name
    // travel as JSON in the bonus's extra text.
    for (i32 id : {Roster::LU_BU, Roster::CAO_CAO, Roster::ZHANG_FEI, Roster::DIAOCHAN})
      cards.push_back({Goods::HERO, 1,
                       writeJson(Value::table({{"icon", id}, {"name", say(player, findFigure(id)->name)}}))});
    player.send(GC_CARD_HERO_INTENTION_DETAIL, {index, cards});
  });
  server.on(CG_CARD_HERO_INTENTION_SCORE_PANEL, [](Session& player) {
    player.send(GC_CARD_HERO_INTENTION_SCORE_PANEL,
                {returnOf(player).score, {chestOf(player, 0), chestOf(player, 1), chestOf(player, 2)}});
  });
  server.on(CG_CARD_HERO_INTENTION_SCORE_REWARD, [](Session& player, i32 index, i32 choice) {
    // An index out of range is moved to the nearest chest, so -1 means chest 0 and 7 means chest
    // 2.
    const CardHeroScoreRewardData chest = chestOf(player, std::clamp(index, 0, CHESTS - 1));
    if (chest.status != RewardState::CLAIMABLE) return;
    // Recorded before the update below, so that chestOf then reports the chest as claimed and a
    // repeated request stops at the status check.
    returnOf(player).claimed.insert(chest.index);
    // The last chest gives one of its two bonuses: 9000 spirit for choice 1, 150 gold for any
    // other choice. The comparison yields 0 or 1, so no choice can index past the list. Other
    // chests give both.
    reward(player, chest.boss ? List<BonusInfoData>{chest.bonusInfos[choice == 1]} : chest.bonusInfos);
    player.send(GC_CARD_HERO_INTENTION_SCORE_UPDATE, {.rows = {chestOf(player, chest.index)}});
  });
}

}  // namespace realm
