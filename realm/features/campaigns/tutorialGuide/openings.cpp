/*
 * Releases a role's functions in stages once the tutorial is over. Progress holds the functions
 * that are still locked, and endLessons fills that list. From then on a new main quest, reported
 * through openForQuest, or a new level, noticed by the listener on server.answered, leads to
 * openMore. This moves the functions of the rows reached from the locked list to the role's list
 * and sends the client just those. Once the locked list is empty, there is nothing left to do.
 */
#include "realm/features/campaigns/tutorialGuide/openings.h"

#include "game/constant/game_func_type.h"
#include "game/constant/others_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/character.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"

namespace realm {
namespace {

using namespace GameFuncType;
using namespace WindowType;

// The functions that a player unlocks after the tutorial. A row is unlocked by its level or its main quest,
// whichever comes first. Functions in no row are unlocked with the last row.
constexpr i32 NO_QUEST = 100;
// clang-format off
const struct Opening {
  // Both numbers are lower limits, so NO_QUEST holds a row back only while main quest numbers stay
  // below 100. A higher number would reach the last row as well and unlock everything at once.
  i32 level, quest;
  // The last row can leave this empty, because reaching it releases whatever is still locked.
  List<i16> functions;
} OPENINGS[] = {
    {1, 1, {GENERAL, QUEST, SETTING, MAINCITY, MISSION, WORLD, DOCK, WORLD_CHAT, QUICK_OPEN_MAIL, FUNC_OPEN_TIPS,
            AREA_RESIDENT, AREA_MILL, AREA_FARM, AREA_BARRACKS, AREA_STEEL, AREA_PALACE, LIST_GENERAL, LIST_BUILDING,
            RESIDENT1, BUILDING1, BUILDING2, BUILDING3, BUILDING4, BUILDINGGOLD, CIVILIAN, PASSWORD_IS_SET,
            OthersType::WINDOW_VERY, OthersType::WINDOW_GIFTCODE}},
    {5, 2, {EQUIP, OPEN_OPTIMAL_EQUIPS, SHOP_REFRESH, OPEN_BAOJIAN}},
    {6, 3, {RANDOM_EVENT, QUICK_DAILY, DAILY_SIGH_VISIBLE, DAY_REWARD, OPEN_JIAOCHANG}},
    {7, 4, {OPEN_ONLINE_GIFT, ONE_KEY_RECRUIT}},
    {8, 5, {MATERIAL, QUICK_MARKET, QUICK_SACRIFICE}},
    {8, 6, {TIME_REWARD}},
    {9, 7, {OPEN_DISPATCHHERO, EARNMODE}},
    {9, 8, {COUNTRY, PERSONAL_TOKEN_ENABLE, QUICK_NOTE, OPEN_AIMS}},
    {10, 9, {OPEN_KEEP_LOGIN, GIFTPACKET, OthersType::WINDOW_GIFT}},
    {10, 10, {TECH, GAME_ACTIVITY, OPEN_LVGIFTPACKET}},
    {11, 11, {OPEN_HEROTRAIN, OPEN_GEREN_TASK}},
    {11, 12, {WEAPONS, AUTO_BUILDING, AUTO_BATTLE}},
    {12, 13, {QUICK_ARENA, ARENA_TIP, OPEN_GOLDSHOP_NEW, RANK, SALARY}},
    {12, 14, {OPEN_COMMERCE, QUICK_PEDDLER, COUNTRY_BUILDING_DONATE}},
    {13, 15, {GAME_TOWER, FIRST_VERY, OPEN_NEW_HAND}},
    {14, NO_QUEST, {BIOGRAPHIES, QUICK_VISIT, OPEN_WEEKTASK}},
    {15, NO_QUEST, {OPEN_CARD_HERO, QUICK_TREASURE, QUICK_LUCKY_ROTARY}},
    {16, NO_QUEST, {QUICK_JITUAN, QUICK_TRIBE_TOKEN, TAOFA_TOKEN, TAB_TRIBE_WAR, TRIBE_WAR, OPENTRIBEWAR,
                    COUNTRY_TRIBE_TRAIN, COUNTRY_TRIBE_DIPLOMAT, OPEN_YANWU}},
    {17, NO_QUEST, {ADORN, OPEN_GONGFANG, QUICK_WASH, OPEN_MEDAL}},
    {18, NO_QUEST, {OPEN_EXPEDITION, OPEN_TUNTIAN, GameFuncType::GROUP_SHOP, GOLD_SHOP, WINDOW_GOLDSHOP}},
    {19, NO_QUEST, {QUICK_BOMB_EGG, LEVEL_FUNDS}},
    {20, NO_QUEST, {FAMOUS_HERO, POST_OFFICE_SHINE, HERO_HOUSE, LITTLE_SECRETARY, LITTLE_SECRETARY_QUICK}},
    {21, NO_QUEST, {OPEN_HORSE, HORSE_RACE, QUICK_FESTIVAL}},
    // A country mission replaces the main quest while it runs, so no later row depends on a quest.
    {22, NO_QUEST, {ACTIVITY, COUNTRY_TASK_FACETIP, OPEN_SLAVE, TIP_SLAVE, QUICK_ONEKEY_SLAVE, OPEN_ZHANLING}},
    {23, NO_QUEST, {QUICK_ZHANXING, WINDOW_JIANGXING_CHALLENGE, QUICK_WISH_POND, OPEN_WORLD_TASK}},
    {24, NO_QUEST, {WORLD_BOSS_QUICK, OPEN_COUNTRYWAR, WINDOW_COUNTRY_WAR_RANK, OPEN_DONGYUAN}},
    {25, NO_QUEST, {LEGION_COPY, QUICK_BAIJIANG, QUICK_HONOR_OF_HONOR, QUICK_DINNER}},
    {26, NO_QUEST, {FIVE_ELEMENTS_ARRAY, ELEMENT_OPEN, FIVE_ELEMENT_SHINE, OPEN_JUEWEI, OPEN_JUEWEI_REWARD}},
    {27, NO_QUEST, {OPEN_ZHANHUN, OPEN_WEAPON_GRADEUP, AREA_PRIORORDER, GUOYUN_OPEN}},
    {28, NO_QUEST, {QUICK_CROSS_BATTLE, OPEN_CROSS_ARENA, RANK_RACE, OPEN_FENGDI}},
    {30, NO_QUEST, {COUNTRYTECHNOLOGY, COUNTRY_RESEARCH, OPEN_COUNTRY_PRIZE, OPEN_COUNTYU_AWARD, LIANG_CANG, SHI_EN,
                    TAKE, OPEN_ZHUANJING, OPEN_HEROSKIN, OPEN_TIANMING, AUTO_ASSIST, OFFLINE_OPEN,
                    STRATEGY, GUOGUAN}},
    {31, NO_QUEST, {CROSS_COUNTRY_TASK, CROSS_TEAM, CROSS_TEAM_TODAY, CROSS_TEAM_RESULT, QUICK_CROSS_TRAINING,
                    OPEN_CROSS_SUPREME, DREAM_LAND, OPEN_BAOWU, GOD_MONSTER, OPEN_AUTO_HANGUP}},
    {32, NO_QUEST, {COUNTRY_COPY_VISIBLE, COUNTRY_COPY_CONSTANCE, TAB_COUNTRY_FENPEI, COUNTRY_FENPEI_PICK,
                    SHARP_WEAPON_TECH, SHARP_WEAPON_REWARD, SUMMON_GUARD, QUICK_KILL_DZ, KILL_CHEST, OPEN_ANDAO}},
    {33, NO_QUEST, {NATIONAL_TREASURE, HANHOUSE_TREASURE, QUICK_DRINK, PAPER_TALK, OPEN_BAODIAN, OPEN_ZHUANTI,
                    LUCKY_CARP, QUICK_PRAY_FOR_BLESS, SHIJIE_REWARD, RESOURCE_YUE_XIANG, OPEN_WEEKLY_CARD}},
    {34, NO_QUEST, {OPEN_WANGCHAO_TASK, COUNTRY_JUNZI_BTN, COUNTRY_JUNZI_TAB, COUNTRY_COPY_BTN, COUNTRY_COPY_TAB,
                    SITUATION, QUICK_JUNZI, QUICK_CONQUER_BOOTY, QUICK_CONQUER_MOURN, OPEN_XIANGONG}},
    {35, NO_QUEST, {}},
};
// clang-format on

struct Progress {
  // Empty for a role that has not been through endLessons, and then openMore does nothing.
  List<i16> later;  // functions that are still locked
  // The values seen last, kept to notice a change. Level 0 is below the starting level, so the
  // first check after loading a fresh Progress counts as a change.
  i32 quest = 1, level = 0;
};
Progress& progressOf(Session& player) { return kept<Progress>(player, "openings"); }

// Reads the current level from the player, not Progress::level, which only serves to detect
// changes. The quest has to come from Progress, where openForQuest stores it.
bool isReached(Session& player, const Opening& row) {
  return player.number(RoleProperties::ROLEBASE_LEVEL) >= row.level || progressOf(player).quest >= row.quest;
}

// Removes the functions of all rows reached from the locked list and returns them.
List<i16> takeReached(Session& player) {
  auto& later = progressOf(player).later;
  List<i16> reached;
  // The last row is tested first: the remaining list is handed over whole, including functions
  // that appear in no row.
  if (isReached(player, std::end(OPENINGS)[-1])) return std::exchange(later, {});
  // All rows reached are gone through again each time, but functions released earlier are no
  // longer in the locked list, so std::erase returns 0 and they are not reported twice. At level
  // 5, the first row adds nothing new and the second releases EQUIP and its companions. A function
  // that the role's saved list never contained is not released either.
  for (const Opening& row : OPENINGS)
    if (isReached(player, row))
      for (i16 function : row.functions)
        if (std::erase(later, function)) reached.push_back(function);
  return reached;
}

void openMore(Session& player) {
  Progress& progress = progressOf(player);
  if (progress.later.empty()) return;
  const List<i16> reached = takeReached(player);
  if (reached.empty()) return;
  auto& functions = player.role().functions;
  functions.insert(functions.end(), reached.begin(), reached.end());
  // Carries just the additions, unlike GC_OPEN_FUNC_LIST, with which the tutorial sends the
  // complete list.
  player.send(CharacterGCMessage::GC_OPEN_NEW_FUNC_LIST, {.ids = reached});
}

}  // namespace

// The locked list must be filled before takeReached, which removes from it what is already due.
// The role's list is replaced, not extended: a function opened during the tutorial remains only if
// a row already reached contains it. At level 1 with quest 1 that is the first row. Nothing is
// sent here, so the caller has to tell the client.
void endLessons(Session& player, List<i16> everything) {
  progressOf(player).later = std::move(everything);
  player.role().functions = takeReached(player);
}

void openForQuest(Session& player, i32 quest) {
  // The new quest is stored before openMore runs, because isReached reads it from there. During
  // the tutorial the number is merely recorded, and endLessons takes it into account later. A
  // lower number locks nothing again.
  if (std::exchange(progressOf(player).quest, quest) != quest) openMore(player);
}

ANSWERS {
  server.answered.add(&server, [](Session& player) {
    if (!player.isInGame()) return;
    const i32 level = player.number(RoleProperties::ROLEBASE_LEVEL);
    // Comparing with the level seen last keeps the table from being searched each time. Code that
    // raises a level therefore need not call this unlocking itself.
    if (std::exchange(progressOf(player).level, level) != level) openMore(player);
  });
}

}  // namespace realm
