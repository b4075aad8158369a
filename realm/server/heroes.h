#pragma once
#include <span>

#include "game/net/message/hero.h"
#include "realm/server/game_server.h"

// The list of all heroes, and the heroes that belong to a player. Each change is also sent to the client.
//   giveHero(player, Roster::MA_CHAO);
//   if (Hero* hero = findHero(player.role(), uuid)) {
//     hero->cityId = 7;
//     tellHero(player, *hero);
//   }
namespace realm {

// The heroIDs that features refer to. The same number identifies the hero's pictures.
namespace Roster {
inline constexpr i32 CAO_CAO = 20001, MENG_HUO = 20002, SIMA_YI = 20003, DONG_ZHUO = 20004, SUN_QUAN = 20005,
                     GUAN_YU = 20006, ZHANG_FEI = 20007, ZHAO_YUN = 20008, MA_CHAO = 20009,
                     XIAHOU_DUN = 20010, ZHANG_LIAO = 20011, ZHUGE_LIANG = 20012, LU_BU = 20013,
                     DIAOCHAN = 20014, XU_CHU = 20015, GAN_NING = 20016, TAISHI_CI = 20017, LU_XUN = 20018,
                     LU_MENG = 20019, SUN_CE = 20020, DA_QIAO = 20021, XIAO_QIAO = 20022,
                     SUN_SHANGXIANG = 20023, PANG_TONG = 20024, JIANG_WEI = 20025, WEI_YAN = 20026,
                     YUAN_SHAO = 20027, HUA_TUO = 20028, LIU_BEI = 20029, ZHANG_JIAO = 20030, GUO_JIA = 20031,
                     HUANG_ZHONG = 20032, HUANG_GAI = 20033, XUN_YU = 20036, LU_SU = 20037, ZHOU_YU = 20038,
                     LIAO_HUA = 20039, DIAN_WEI = 20104;
}

struct Figure {
  i32 heroID = 0;
  const char* name = "";  // both languages, for say(); skill likewise
  i8 heroType = HeroType::MILITARY;
  i32 force = 0;  // 1 Wei, 2 Shu, 3 Wu, 4 none
  i16 quality = 0;
  i32 govern = 0, brave = 0;
  i32 soldierType = 0;     // 1 shield bearers, 2 cavalry, 3 archers, 4 spearmen
  const char* skill = "";  // for a civil hero: the strategy
  i8 sex = 1;
};
std::span<const Figure> roster();
const Figure* findFigure(i32 heroID);

Hero* findHero(Role& role, i32 heroID);
Hero* findHero(Role& role, Long uuid);
List<Hero*> fightingHeroes(Role& role);
// Returns the hero's data for the client, including the values that depend on level and bonuses.
Ref<HeroData> dataOf(const Session& reader, const Hero& hero);
// Returns by how many percent a hero of this arm and quality attacks harder on this terrain.
i32 terrainBonus(i32 soldierType, i32 quality, i32 terrain);
Hero makeHero(i32 heroID, i32 level);  // a hero without an owner, for opponents

// Adds a hero to the fighting heroes, or to the waiting heroes when all places are taken. Returns null for an
// unknown id. A hero that the player already has is not changed. Pointers from findHero() stay valid until a
// hero is removed.
Hero* giveHero(Session& player, i32 heroID, i32 level = 1);
void presentHero(Session& player, const Figure& figure);  // in a window of the client
// As a reward, which the client presents. In the place of one who serves already comes gold.
inline constexpr i32 GOLD_FOR_A_KNOWN_HERO = 500;
void awardHero(Session& player, i32 heroID, i32 level = 1);
void takeHero(Session& player, i32 heroID);
i32 withinReach(Session& player, i32 level);  // limits the level to the player's level
i32 godLevel(Session& player);  // level at which god heroes join; all other heroes join at level 1
void giveHeroExp(Session& player, Hero& hero, i32 exp);  // up to the player's level
// Returns false when the hero has reached the player's level. The player then sees a message.
bool canLearn(Session& player, const Hero& hero);
// How many of these lessons, of so much experience each, it takes until he can learn no more.
i32 usefulLessons(Session& player, const Hero& hero, i32 exp, i32 lessons);
Signal<Session&, const Hero&, i32>& heroGainedExp();
// Returns the number of growth stages passed, 0 to 4 (awakened, broken through, reborn, hallowed).
i32 growthOf(const Hero& hero);
void setWaiting(Session& player, Hero& hero, bool isWaiting);
void tellHero(Session& player, const Hero& hero);  // call after any other change
// Sets a value by RoleProperties that no hero message contains. It is sent again each time the player enters
// the game.
void setHeroNumber(Session& player, Hero& hero, i32 key, i32 value);

// Sets a bonus for all heroes of the player, including heroes that join later.
void setBonusOfAll(Session& player, const Text& source, const Hero::Bonus& bonus);

void addFirstHeroes(Role& role);  // the twelve heroes of a new role
void tellHeroes(Session& player);

}  // namespace realm
