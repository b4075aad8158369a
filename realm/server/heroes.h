#pragma once
#include <span>

#include "game/net/message/hero.h"
#include "realm/server/game_server.h"

// The heroes of the age, and those who serve a lord. The client hears of every change by the real messages.
//   giveHero(player, Roster::MA_CHAO);
//   if (Hero* hero = findHero(player.role(), uuid)) {
//     hero->cityId = 7;
//     tellHero(player, *hero);
//   }
namespace realm {

// The heroID of those whom features name; it is also the number of their pictures.
namespace Roster {
inline constexpr i32 CAO_CAO = 20001, LIU_BEI = 20029, SUN_QUAN = 20005, GUAN_YU = 20006, ZHANG_FEI = 20007,
                     ZHAO_YUN = 20008, MA_CHAO = 20009, ZHUGE_LIANG = 20012, LU_BU = 20013, DIAOCHAN = 20014,
                     SUN_SHANGXIANG = 20023, HUA_TUO = 20028, HUANG_ZHONG = 20032, ZHOU_YU = 20038;
}

struct Figure {
  i32 heroID = 0;
  const char* name = "";  // for say(), like the skill
  i8 heroType = HeroType::MILITARY;
  i32 force = 0;  // 1 Wei, 2 Shu, 3 Wu, 4 none of them
  i16 quality = 0;
  i32 govern = 0, brave = 0;
  i32 soldierType = 0;     // from 1: foot, horse, bows, strategists
  const char* skill = "";  // of a civil hero: his strategy
  i8 sex = 1;
};
std::span<const Figure> roster();
const Figure* findFigure(i32 heroID);

Hero* findHero(Role& role, i32 heroID);
Hero* findHero(Role& role, Long uuid);
List<Hero*> fightingHeroes(Role& role);
Ref<HeroData> dataOf(const Session& reader, const Hero& hero);  // with what follows from level and bonuses
Hero makeHero(i32 heroID, i32 level);                           // who serves nobody: for opponents

// He fights while a place is free, else he waits. None for an id that is not in the roster; who serves
// already stays as he is. The pointers of findHero() are good until a hero is taken.
Hero* giveHero(Session& player, i32 heroID, i32 level = 1);
void presentHero(Session& player, const Figure& figure);  // in a window of the client
// As a reward, which the client presents. In the place of one who serves already comes gold.
inline constexpr i32 GOLD_FOR_A_KNOWN_HERO = 500;
void awardHero(Session& player, i32 heroID, i32 level = 1);
void takeHero(Session& player, i32 heroID);
i32 withinReach(Session& player, i32 level);  // no higher than his lord's
i32 godLevel(Session& player);  // that of the god heroes who join him: they alone come at a higher one
void giveHeroExp(Session& player, Hero& hero, i32 exp);  // up to the level of his lord
bool canLearn(Session& player, const Hero& hero);        // false, and the player is told, when he is there
// How many of these lessons, of so much experience each, it takes until he can learn no more.
i32 usefulLessons(Session& player, const Hero& hero, i32 exp, i32 lessons);
Signal<Session&, const Hero&, i32>& heroGainedExp();
i32 growthOf(const Hero& hero);  // 0 to 4: awakened, broken through, reborn, hallowed
void setWaiting(Session& player, Hero& hero, bool isWaiting);
void tellHero(Session& player, const Hero& hero);  // after any other change
// A number that no hero message carries, by RoleProperties; it is told again at every entry.
void setHeroNumber(Session& player, Hero& hero, i32 key, i32 value);

// What the lord gives to each of them, also to those who are still to come.
void setBonusOfAll(Session& player, const Text& source, const Hero::Bonus& bonus);

void addFirstHeroes(Role& role);  // the dozen with which a lord begins
void tellHeroes(Session& player);

}  // namespace realm
