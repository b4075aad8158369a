/*
 * Shows the egg window and the views on top of it: the rewards of five smashed eggs, the fragment
 * exchange and the decompose dialog. The last three open BombEggWindow first.
 */
#include "game/constant/window_type.h"
#include "game/net/message/fragmentexchange.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_lottery.h"
#include "realm/features/events/draws.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("BombEggWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_BOMB_EGG, 1); }
VISIT("EggRewardPanel") {
  player.open("BombEggWindow");
  player.wait(500);
  Of<IntentionGCMessage::GC_SMASH_EGG_FIVE> smashed{.eggType = 1, .hammerLeft = 3};
  // Wraps each of the five prizes in a result of its own, one per egg.
  for (const BonusInfoData& prize : prizes(5)) smashed.results.push_back({.bonusInfos = {prize}});
  player.session().send(IntentionGCMessage::GC_SMASH_EGG_FIVE, smashed);
}
VISIT("BombEggFragExchange") {
  player.open("BombEggWindow");
  player.open();
}
VISIT("BombEggDecomposeDialog") {
  player.open("BombEggWindow");
  player.tap("btn_frag_entrance");
  player.wait(500);
  Of<FragmentexchangeGCMessage::GC_TEMPORARY_BOX_PANEL> box{
      .intentionId = 1, .fragment = 30, .leftTime = 3600};
  // Four different prizes with rising amounts: prize 0 comes once, prize 3 four times.
  for (i32 prize = 0; prize < 4; ++prize)
    box.prizes.push_back(
        {.prizeId = prize, .bonusInfo = {prizeAt(prize)}, .bonusNum = prize + 1, .fragment = 3});
  player.session().send(FragmentexchangeGCMessage::GC_TEMPORARY_BOX_PANEL, box);
  player.wait(300);
  // The selection has to come first, as the decompose button acts on the selected prizes.
  player.tap("common.selectAll");
  player.tap("BombEgg.decompose");
}

}  // namespace realm
