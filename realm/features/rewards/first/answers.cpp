/*
 * Grants a one-time gift for the first top-up of any size: silver and a chest through a one-step
 * ladder, and a hero beside it. The ladder's claim decides whether anything is given, and the hero
 * and the removal of the home screen entry depend on its result. The panel lists the prizes by
 * hand, so it has to be changed along with the ladder's rewards.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/engage.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/shops/very/charges.h"
#include "realm/server/heroes.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

constexpr i32 SILVER = 100'000, HERO = Roster::SUN_SHANGXIANG;

// It has no name, so it does not appear among the named ladders and is claimed only through its
// own panel.
const Ladder first{
    {"firstRecharge", 1, [](Session& player, i32) { return chargedGold(player) > 0; },
     [](i32) {
       return List<BonusInfoData>{{CapitalType::SILVER, SILVER}, itemBonus(ItemId::MASTER_CHEST)};
     }}};

void sendPanel(Session& player) {
  const ItemTemplate& chest = itemTemplate(ItemId::MASTER_CHEST);
  player.send(EngageGCMessage::GC_FIRST_CHARGE_PANEL,
              {.state = first.state(player, 1) + 1,
               .title = say(player, "Any amount will do | 充值任意金额"),
               .content = say(player,
                              "Lady Sun joins you with your first top-up, and she does not come alone. | "
                              "首次充值，弓腰姬即携厚礼来投。"),
               .prizes = {{.prizeType = PrizeType::TYPE_HERO,
                           .iconId = std::to_string(HERO),
                           .amount = 1,
                           .name = say(player, "Lady Sun | 孙尚香")},
                          {.prizeType = PrizeType::TYPE_ITEM,
                           .iconId = chest.icon,
                           .amount = 1,
                           .name = say(player, chest.name)},
                          {.prizeType = PrizeType::TYPE_MATERIAL,
                           .iconId = std::to_string(CapitalType::SILVER),
                           .amount = SILVER},
                          {.prizeType = PrizeType::TYPE_DOUBLE}}});
}

// With a single step this counts 1 while the gift can be claimed and 0 otherwise.
const Waiting gift{GameFuncType::FIRST_VERY, readyIn({&first})};

}  // namespace

ANSWERS {
  server.on(EngageCGMessage::CG_FIRST_CHARGE, sendPanel);
  server.on(EngageCGMessage::CG_FIRST_CHARGE_PRIZE, [](Session& player) {
    // The result is kept because the state has changed after the claim and could not tell a first
    // claim from a repeated one. Without it the hero would be awarded on every request.
    const bool isGiven = first.claim(player, 1);
    if (isGiven) awardHero(player, HERO);
    sendPanel(player);
    // Closes the entry without noting a day, so unlike closeForToday it does not bring it back on
    // the next one.
    if (isGiven) closeFunction(player, GameFuncType::FIRST_VERY);
  });
}

}  // namespace realm
