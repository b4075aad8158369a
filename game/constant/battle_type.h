#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Constants of the protocol for battles, countries and the states of heroes. The codes in battle reports are
// in battle_codes.h.
namespace BattleType {

inline constexpr i32 BATTLE_TYPE_SIMPLE = 0, BATTLE_TYPE_MORE = 1, BATTLE_TYPE_SPECIAL = 2,
                     BATTLE_TYPE_COUNTRY = 3, BATTLE_TYPE_FOG = 4, BATTLE_TYPE_SINGLE = 5,
                     BATTLE_TYPE_GUIDE = 6, BATTLE_TYPE_TRIBE = 7, BATTLE_TYPE_ARENA = 8,
                     BATTLE_TYPE_TOWER = 9, BATTLE_TYPE_CROSS = 10, BATTLE_TYPE_CROSSARENA = 11,
                     BATTLE_TYPE_EXPEDITION = 12, BATTLE_TYPE_SUPREME = 13, BATTLE_TYPE_RANDOMEVENT = 14,
                     BATTLE_TYPE_JIANGXING = 15, BATTLE_TYPE_YUANZHENG = 16, BATTLE_TYPE_COPY = 17,
                     BATTLE_TYPE_BIOGRAPHY = 18, BATTLE_TYPE_RESBATTLE_ZL = 20, BATTLE_TYPE_RESBATTLE_LD = 21,
                     BATTLE_TYPE_TEARMWAR = 22, BATTLE_TYPE_ZHULU = 23, BATTLE_TYPE_CROSS_TRAINING = 24,
                     BATTLE_TYPE_KILL_DZ = 25, BATTLE_TYPE_DYNASTY = 26, BATTLE_TYPE_FIVE_ELEMENTS = 27,
                     BATTLE_TYPE_CROSS_RANK = 28, BATTLE_TYPE_LEGION_ENDLESS = 29,
                     BATTLE_TYPE_LEGION_PASS = 30, BATTLE_TYPE_PEOPLEPUB = 32, BATTLE_TYPE_DREAMLAND = 33,
                     BATTLE_CORSS_TOURNAMENT = 34, BATTLE_TYPE_COUNTRYWAR = 35,
                     BATTLE_TYPE_FIGHTSOUL_MYSTERY = 36;

// The states of a hero on a map. They are bits and can be combined.
inline constexpr i32 SOLDIER_STATE_MOVE = 1, SOLDIER_STATE_BATTLE = 2, SOLDIER_STATE_IDLE = 4,
                     SOLDIER_STATE_RECRUIT = 8, SOLDIER_STATE_BLOC = 16, SOLDIER_STATE_SLAVE = 32,
                     SOLDIER_STATE_AUTO_ATK = 64, SOLDIER_STATE_AUTO_DEF = 128;

constexpr bool checkSoldierState(i32 state, i32 bits) { return (state & bits) == bits; }

// The states of a hero in a battle's queue.
inline constexpr i32 BATTLE_STATE_FIGHT = 0, BATTLE_STATE_WAIT = 1;
inline constexpr u32 BATTLE_STATE_COLOR_FIGHT = 0xFFFFFF, BATTLE_STATE_COLOR_WAIT = 0xA1EC07;

// The types of combatants.
inline constexpr i32 HERO_TYPE_PLAYER = 1, HERO_TYPE_HERO = 2, HERO_TYPE_NPC = 3, HERO_TYPE_PHANTOM = 4,
                     HERO_TYPE_GUARD = 5, HERO_TYPE_SOLDIER = 6, HERO_TYPE_JIN = 7, HERO_PHANTOM_OFFLINE = 19,
                     HERO_TYPE_MAN_SHU = 101, HERO_TYPE_MAN_WEI = 102, HERO_TYPE_MAN_WU = 103,
                     HERO_TYPE_MAN = 200;

inline constexpr i32 LOCATION_ATTRACK = 0, LOCATION_DEFANCE = 1;

// The types of terrain. 0 is chosen at random; 6 is also a city.
inline constexpr i32 TERRAIN_PLAIN = 1, TERRAIN_RIVER = 2, TERRAIN_HILL = 3, TERRAIN_CITY = 4,
                     TERRAIN_FOREST = 5;

// A hero chooses one of three tactics, or uses a skill.
inline constexpr i32 ACTION_TYPE_FUNCTION = 1, ACTION_TYPE_SKILL = 2, ACTION_SKILL_RUSH = 1,
                     ACTION_SKILL_ATTRACK = 2, ACTION_SKILL_DEFANCE = 3;

// The phases of the far army event, which is active during COUNTDOWN and BATTLE.
inline constexpr i32 CROSS_FARARMY_NULL = 0, CROSS_FARARMY_PREPARE = 1, CROSS_FARARMY_COUNTDOWN = 2,
                     CROSS_FARARMY_BATTLE = 3, CROSS_FARARMY_FINISH = 4;

// Countries and factions of roles, cities, heroes and armies.
inline constexpr i32 COUNTRY_NO = 0, COUNTRY_WEI = 1, COUNTRY_SHU = 2, COUNTRY_WU = 3, COUNTRY_MAN = 4,
                     COUNTRY_BLUE = 5, COUNTRY_RED = 6, COUNTRY_HEBEI = 7, COUNTRY_SHUDI = 8,
                     COUNTRY_JIANGDONG = 9, COUNTRY_HUANGJIN = 10, COUNTRY_FARARMY = 11, COUNTRY_COPY = 12,
                     HUANGJIN_FIGHT = 13, COUNTRY_DONGZHUO = 14, COUNTRY_YI = 15, COUNTRY_YINBING = 16,
                     COUNTRY_LIUBIAO = 17, COUNTRY_YUANSHU = 18, COUNTRY_MATENG = 19,
                     COUNTRY_YI_LITTLE_BOSS = 1000, CROSS_LM_JIFEN_CITY = 1100;

inline constexpr u32 COUNTRY_COLOR_WEI = 0x61B7FF, COUNTRY_COLOR_SHU = 0xA1EC07, COUNTRY_COLOR_WU = 0xF26F20,
                     COUNTRY_COLOR_BLUE = COUNTRY_COLOR_WEI, COUNTRY_COLOR_RED = COUNTRY_COLOR_WU,
                     COUNTRY_COLOR_YELLOW = 0xFFFF00;
inline constexpr std::string_view CountryColor[] = {"#ffffff", "#30bde0", "#36ca2f", "#e9432d"};

}  // namespace BattleType
}  // namespace game
