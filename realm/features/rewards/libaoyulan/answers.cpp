/*
 * Gives a hero or a skin at certain VIP levels, or gold when the player already owns it. The
 * EXCLUSIVES table decides what a level offers, and stateOf combines it with the player's level
 * and the claim record "vipExclusive" for the panel, the icon and the claim alike. Apart from
 * these answers, tellWaiting reports the lowest claimable level to the client, and toldLevel
 * remembers the last report so that only changes are sent.
 */
#include "game/net/message/vip.h"
#include "realm/features/heroes/tujian/looks.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"

namespace realm {
namespace {

using namespace VipCGMessage;
using namespace VipGCMessage;
using namespace VipRewardType;

// For a SKIN entry, heroID holds the id of the look instead of a hero.
struct Exclusive {
  i32 vipLevel, type, heroID;
  const char* name = nullptr;
};
// tellWaiting reports the first claimable row, so the rows must stay in ascending order for the
// lowest level to come first.
constexpr Exclusive EXCLUSIVES[] = {{3, HERO, Roster::HUANG_ZHONG, "Huang Zhong | 黄忠"},
                                    {6, SKIN, MOONLIGHT, "Moonlight | 拜月"},
                                    {9, HERO, Roster::LU_BU, "Lü Bu | 吕布"}};

// Returns an empty entry instead of failing, so a level sent by the client needs no check
// beforehand: 5 gives type 0, an empty name and image 0.
Exclusive exclusiveOf(i32 vipLevel) {  // type 0: the level has no exclusive hero or skin
  const auto* found = std::ranges::find(EXCLUSIVES, vipLevel, &Exclusive::vipLevel);
  return found == std::end(EXCLUSIVES) ? Exclusive{0, 0, 0, ""} : *found;
}

// The type test keeps levels without an entry from ever becoming claimable. Without it, a player
// of VIP level 7 could claim at level 5.
i32 stateOf(Session& player, i32 vipLevel) {
  return rewardState(
      player, "vipExclusive", vipLevel,
      exclusiveOf(vipLevel).type && player.number(RoleProperties::ROLEBASE_VIP_LEVEL) >= vipLevel);
}

// The gold named in replaceReward must match the amount that the claim handler pays for a
// duplicate.
void sendPanel(Session& player, i32 vipLevel) {
  const Exclusive reward = exclusiveOf(vipLevel);
  player.send(GC_CHONGZHI_EXTRA_PANEL, {.imageId = reward.heroID,
                                        .name = say(player, reward.name),
                                        .skinDesc = reward.type == SKIN ? gainOfLook(player) : "",
                                        .strategy = 58 + vipLevel,
                                        .forceValue = 80 + vipLevel,
                                        .commanderValue = 90 + vipLevel,
                                        .rewardType = reward.type,
                                        .replaceReward = say(player, "200 gold | 200金币"),
                                        .rewardState = stateOf(player, vipLevel),
                                        .activateLevel = reward.vipLevel});
}

void sendIcon(Session& player, i32 vipLevel) {
  const Exclusive reward = exclusiveOf(vipLevel);
  player.send(
      GC_CHONGZHI_EXTRA_ICON,
      {.imageId = reward.heroID, .rewardType = reward.type, .rewardState = stateOf(player, vipLevel)});
}

// The VIP level with an unclaimed reward. The client opens the overview at this level.
i32& toldLevel(Session& player) { return kept<i32>(player, "vipWaiting"); }

void tellWaiting(Session& player) {
  // Returning before toldLevel is touched leaves the change to be reported once the player is in
  // the game.
  if (!player.isInGame()) return;
  i32 level = 0;
  for (const Exclusive& reward : EXCLUSIVES)
    if (level == 0 && stateOf(player, reward.vipLevel) == RewardState::CLAIMABLE) level = reward.vipLevel;
  // At VIP level 7 with nothing claimed, this reports 3, then 6 once 3 is claimed, and finally 0,
  // which turns the hint off. The exchange stores the new level even when it equals the old one
  // and no message is needed.
  if (std::exchange(toldLevel(player), level) != level)
    player.send(GC_VIP_REWARD_CAN_RECEIVE_TIP, {.vipRewardState = level > 0, .vipLevelCanReward = level});
}

}  // namespace

ANSWERS {
  server.entered.add(&server, [](Session& player) { toldLevel(player) = 0; });
  server.answered.add(&server, tellWaiting);
  server.on(CG_CHONGZHI_EXTRA_PANEL, sendPanel);
  server.on(CG_CHONGZHI_EXTRA_ICON, sendIcon);
  server.on(CG_CHONGZHI_EXTRA_REQ_REWARD, [](Session& player, i32 vipLevel) {
    if (const Exclusive reward = exclusiveOf(vipLevel); stateOf(player, vipLevel) == RewardState::CLAIMABLE) {
      // Ownership must be settled before awardHero runs, or the new hero would be found in the
      // list and paid as a duplicate. For a skin, giveLook hands it over and reports in one call
      // whether it was new.
      const bool isNew = reward.type == SKIN
                             ? giveLook(player, reward.heroID)
                             : !std::ranges::count(player.role().heroes, reward.heroID, &Hero::heroID);
      if (isNew && reward.type == HERO) awardHero(player, reward.heroID);
      // Recorded in both cases. A new hero or skin has already been given, so its list is empty,
      // while a duplicate brings 200 gold.
      claimOnce(player, "vipExclusive", vipLevel,
                isNew ? List<BonusInfoData>{} : List<BonusInfoData>{{CapitalType::GOLD, 200}});
    }
    sendPanel(player, vipLevel);
    sendIcon(player, vipLevel);
  });
  server.on(CG_CHONGZHI_EXTRA_HERO_DESC, [](Session& player) {
    // The request names no hero, so the same description is sent whichever reward is open.
    player.send(
        GC_CHONGZHI_EXTRA_HERO_DESC,
        {.armyType = say(player, "Veterans of the guard | 亲卫精兵"),
         .terrainTalent = say(player, "On plains, attack +25% | 平原作战，攻击+25%"),
         .tactics = say(player, "Strikes three ranks of the enemy at once. | 同时攻击敌军三排。"),
         .heroTalent = say(player, "His troops never lose heart while he stands. | 主将不倒，士气不衰。")});
  });
}

}  // namespace realm
