/*
 * Checks a hero's states on three map families, then sends the dismissal, at once or after a
 * confirmation. A hero in an automatic attack or defence gets its own message, which takes
 * precedence over the one for battle.
 */
#include "game/service/hero_dismissal.h"

#include "game/base/words.h"
#include "game/component/managers/alerts.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero.h"

namespace game {
namespace {

// True if the hero has one of these states on any map.
bool doesAnywhere(const HeroData& hero, i32 bits) {
  // Merging the states first means that a bit set on a single map is enough.
  return ((hero.heroState.at(MapFamily::Home) | hero.heroState.at(MapFamily::Cross) |
           hero.heroState.at(MapFamily::Dynasty)) &
          bits) != 0;
}

}  // namespace

void fireHero(i32 heroType, i32 heroID, const Text& name) {
  // If the player's data has no such hero, the checks are skipped and the request is still sent.
  if (const UserHeroData* hero = player().getUserHeroDataByHeroID(heroID)) {
    if (doesAnywhere(*hero, BattleType::SOLDIER_STATE_AUTO_ATK | BattleType::SOLDIER_STATE_AUTO_DEF))
      return TipManager::bubble(tr("Hangup.fireAlert"));
    if (doesAnywhere(*hero, BattleType::SOLDIER_STATE_BATTLE))
      return TipManager::bubble(tr("HeroWindow.fireAlert"));
  }
  // Captures by value, because the dialog may call it after this method has returned.
  auto fire = [=] { HeroCGMessage::CG_FIRE_HERO(static_cast<i8>(heroType), heroID); };
  if (heroType == HeroType::MILITARY)
    askPlayer(tr("dialog.dialogFireHero", name), {&player(), fire});
  else
    fire();
}

}  // namespace game
