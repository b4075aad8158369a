/*
 * Visits the hero window in several states, and dialogs about heroes that are shown directly or
 * asked for by a client request. The visits share one session, so what one of them tells the
 * client about a hero can still show in the next.
 */
#include "tests/tour/visit.h"

#include "game/component/managers/window_manager.h"
#include "game/module/heroes/hero/openings.h"
#include "game/net/message/reincarnatedking.h"
#include "game/net/message/situation.h"
#include "game/service/new_hero.h"
#include "realm/server/heroes.h"
#include "realm/server/words.h"

namespace realm {
using namespace Roster;

VISIT("HeroWindow") {
  tellHeroes(player.session());  // restores the state of heroes that an earlier visit has shown as captives
  player.wait(100);
  player.open();
}
VISIT("HeroWindow.details") {
  player.open("HeroWindow");
  player.tap("HeroWindow.details");
}
VISIT("HeroWindow.masteries") {
  player.open("HeroWindow");
  // The mastery button is tapped second, after the growth view has been brought up.
  player.tap("HeroWindow.growth");
  player.tap("btn_way_mastery");
}
VISIT("HeroWindow.captive") {
  const Hero* free = findHero(player.session().role(), GUAN_YU);
  if (!free) return;  // the hero has been dismissed
  // The state is changed on a copy: the client is told of a captive, while the role's own hero
  // stays free. The next list of heroes sent from the role therefore undoes it.
  Hero hero = *free;
  hero.state = BattleType::SOLDIER_STATE_SLAVE;
  tellHero(player.session(), hero);
  player.wait(100);
  player.open();
}
VISIT("HaveHeroDialog") {
  tryShowNewHero({.heroType = HeroType::MILITARY,
                  .heroName = say(player.session(), "Ma Chao | 马超"),
                  .halfBodyID = MA_CHAO,
                  .force = 97,
                  .command = 88});
}
VISIT("MarrytoSunDialog") { WindowManager::showWindow(MARRIAGE_OF_HERO, {SUN_SHANGXIANG, SUN_SHANGXIANG}); }
VISIT("HuatuoAssistDialog") { WindowManager::showWindow(ASSISTANCE_OF_HERO, {HUA_TUO, HUA_TUO}); }
VISIT("ZhuanjingDialog") {
  WindowManager::showWindow(EFFECTS_OF_MASTERY, {.masteryId = 1, .heroId = GUAN_YU});
}
VISIT("SituationSkillDescDialog") { SituationCGMessage::CG_SITUATION_CURRENT_SKILL(); }
VISIT("SituationAllDescDialog") { SituationCGMessage::CG_SITUATION_ALL_DESC(); }
VISIT("EmperorSkillDialog") { ReincarnatedkingCGMessage::CG_KING_UNION_SKILL(); }

}  // namespace realm
