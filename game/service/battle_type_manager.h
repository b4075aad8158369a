/*
 * Sorts battle types into named groups and declares the functions that act on a type. Rules
 * elsewhere ask check() whether a type is in a group instead of comparing types themselves, so a
 * new type gets its behaviour by being added to the right groups. The functions at the end lead
 * through a battle: line-up, battlefield, result, next screen.
 */
#pragma once
#include <functional>
#include <optional>

#include "game/constant/battle_type.h"

namespace game {
// The declaration is enough here, since OnDialogue only names a reference to a list of these.
struct DialogueStepInfoData;
}

// Rules that depend on the type of a battle: permitted actions, the line-up, and the screen afterwards.
//   if (BattleTypeManager::check(BattleTypeManager::CopyHeroBattle)) ...
namespace game::BattleTypeManager {
using namespace BattleType;

// A set of battle types in one 64-bit number, with bit n standing for type n. It is cheap to copy
// and is passed by value.
class Group {
 public:
  constexpr Group(std::initializer_list<i32> types) {
    // Types must lie between 0 and 63, as a larger shift is undefined. For the constexpr groups
    // below, such a type is a compile error.
    for (i32 type : types) members_ |= u64{1} << type;
  }
  // The range is tested before the shift, so any number may be asked for. With types 1 and 3 the
  // members are binary 1010: type 3 gives 1, type 2 gives 0.
  constexpr bool has(i32 type) const { return type >= 0 && type < 64 && (members_ >> type & 1); }

 private:
  u64 members_ = 0;
};

inline constexpr Group Mission{BATTLE_TYPE_SIMPLE};
inline constexpr Group More{BATTLE_TYPE_MORE};
inline constexpr Group Country{BATTLE_TYPE_COUNTRY};
inline constexpr Group Guide{BATTLE_TYPE_GUIDE};
// Wider than its name: resource battles, cross training and the cross rank race follow the same
// rules, whereas BATTLE_TYPE_CROSSARENA is not included.
inline constexpr Group Arena{BATTLE_TYPE_ARENA, BATTLE_TYPE_RESBATTLE_ZL, BATTLE_TYPE_RESBATTLE_LD,
                             BATTLE_TYPE_CROSS_TRAINING, BATTLE_TYPE_CROSS_RANK};
inline constexpr Group Tower{BATTLE_TYPE_TOWER};
inline constexpr Group CrossArena{BATTLE_TYPE_CROSSARENA};
inline constexpr Group CrossSupreme{BATTLE_TYPE_SUPREME};
inline constexpr Group RandomEvent{BATTLE_TYPE_RANDOMEVENT};
inline constexpr Group PeoplePublicBattle{BATTLE_TYPE_PEOPLEPUB};
inline constexpr Group CountryOrCross{BATTLE_TYPE_COUNTRY, BATTLE_TYPE_CROSS, BATTLE_TYPE_YUANZHENG,
                                      BATTLE_TYPE_COPY, BATTLE_TYPE_DYNASTY};
// Compared with CountryOrCross this adds the tribe but leaves out BATTLE_TYPE_COPY and
// BATTLE_TYPE_DYNASTY.
inline constexpr Group CountryOrTribeOrCross{BATTLE_TYPE_COUNTRY, BATTLE_TYPE_CROSS, BATTLE_TYPE_TRIBE,
                                             BATTLE_TYPE_YUANZHENG};
// The union of the two groups above; a type added to one of them belongs here as well.
inline constexpr Group CountryOrTribeOrCrossOrCountry{BATTLE_TYPE_COUNTRY, BATTLE_TYPE_CROSS,
                                                      BATTLE_TYPE_TRIBE,   BATTLE_TYPE_YUANZHENG,
                                                      BATTLE_TYPE_COPY,    BATTLE_TYPE_DYNASTY};
// Also contains BATTLE_TYPE_COPY, which the name does not mention.
inline constexpr Group CountryOrTribe{BATTLE_TYPE_COUNTRY, BATTLE_TYPE_TRIBE, BATTLE_TYPE_COPY};
// Copies of the heroes fight, so their state on the map is irrelevant.
inline constexpr Group CopyHeroBattle{BATTLE_TYPE_ARENA,        BATTLE_TYPE_CROSSARENA,
                                      BATTLE_TYPE_SUPREME,      BATTLE_TYPE_EXPEDITION,
                                      BATTLE_TYPE_RESBATTLE_ZL, BATTLE_TYPE_RESBATTLE_LD,
                                      BATTLE_TYPE_ZHULU,        BATTLE_TYPE_CROSS_TRAINING,
                                      BATTLE_TYPE_RANDOMEVENT,  BATTLE_TYPE_FIVE_ELEMENTS,
                                      BATTLE_TYPE_CROSS_RANK,   BATTLE_TYPE_LEGION_ENDLESS,
                                      BATTLE_TYPE_LEGION_PASS,  BATTLE_TYPE_DREAMLAND,
                                      BATTLE_CORSS_TOURNAMENT,  BATTLE_TYPE_FIGHTSOUL_MYSTERY};
// The same two types as CrossArena and CrossSupreme together.
inline constexpr Group CanNotAutoBattle{BATTLE_TYPE_CROSSARENA, BATTLE_TYPE_SUPREME};
// The player is always the attacker.
inline constexpr Group HeroInAttrackSide{
    BATTLE_TYPE_MORE,       BATTLE_TYPE_SIMPLE,    BATTLE_TYPE_SPECIAL,     BATTLE_TYPE_FOG,
    BATTLE_TYPE_GUIDE,      BATTLE_TYPE_TOWER,     BATTLE_TYPE_RANDOMEVENT, BATTLE_TYPE_JIANGXING,
    BATTLE_TYPE_EXPEDITION, BATTLE_TYPE_BIOGRAPHY, BATTLE_TYPE_LEGION_PASS, BATTLE_TYPE_LEGION_ENDLESS};
inline constexpr Group CrossWorld{BATTLE_TYPE_CROSS};
inline constexpr Group CrossResource{BATTLE_TYPE_RESBATTLE_ZL, BATTLE_TYPE_RESBATTLE_LD};
inline constexpr Group CrossRankRace{BATTLE_TYPE_CROSS_RANK};
inline constexpr Group teamBattle{BATTLE_TYPE_TEARMWAR};
inline constexpr Group zhuluBattle{BATTLE_TYPE_ZHULU};
inline constexpr Group fiveElementsBattle{BATTLE_TYPE_FIVE_ELEMENTS};
inline constexpr Group crossTrainBattle{BATTLE_TYPE_CROSS_TRAINING};
inline constexpr Group crossTournament{BATTLE_CORSS_TOURNAMENT};
inline constexpr Group killDzBattle{BATTLE_TYPE_KILL_DZ};
inline constexpr Group killBossBattle{BATTLE_TYPE_COUNTRYWAR};
// The player can skip the playback.
inline constexpr Group quickBattle{
    BATTLE_TYPE_SIMPLE,      BATTLE_TYPE_MORE,          BATTLE_TYPE_FOG,
    BATTLE_TYPE_TOWER,       BATTLE_TYPE_EXPEDITION,    BATTLE_TYPE_LEGION_ENDLESS,
    BATTLE_TYPE_JIANGXING,   BATTLE_TYPE_BIOGRAPHY,     BATTLE_TYPE_ZHULU,
    BATTLE_TYPE_RANDOMEVENT, BATTLE_TYPE_FIVE_ELEMENTS, BATTLE_TYPE_ARENA,
    BATTLE_TYPE_DREAMLAND,   BATTLE_TYPE_PEOPLEPUB,     BATTLE_TYPE_FIGHTSOUL_MYSTERY,
    BATTLE_TYPE_CROSS_RANK};
inline constexpr Group OnekeyRecruit{BATTLE_TYPE_SIMPLE,   BATTLE_TYPE_MORE,  BATTLE_TYPE_SPECIAL,
                                     BATTLE_TYPE_FOG,      BATTLE_TYPE_TOWER, BATTLE_TYPE_BIOGRAPHY,
                                     BATTLE_TYPE_JIANGXING};
inline constexpr Group showHeroBattle{BATTLE_TYPE_SIMPLE, BATTLE_TYPE_MORE, BATTLE_TYPE_FOG};
// One of the conditions in needPerRun, next to the player's level and the start from a line-up.
inline constexpr Group optimizationBattle{BATTLE_TYPE_SIMPLE, BATTLE_TYPE_MORE,        BATTLE_TYPE_SPECIAL,
                                          BATTLE_TYPE_FOG,    BATTLE_TYPE_ARENA,       BATTLE_TYPE_EXPEDITION,
                                          BATTLE_TYPE_TOWER,  BATTLE_TYPE_RANDOMEVENT, BATTLE_TYPE_PEOPLEPUB};

// Any negative type stands for the current battle, so the result then depends on battle() at the
// time of the call.
bool check(Group types, i32 type = -1);  // -1: the current battle
bool isCrossServer();                    // the opponents are from another server
bool needPerRun();
// A few types have a fixed name, which goes before the given one. The others use name, then the
// name of the battle's city.
Text getBattleNameByType(i32 type = -1, std::optional<Text> name = {});

// Replaces a line-up that is already open, except in the dreamland, where an open one stays.
void showBattleBeginWin(i32 type);
void goBack();                   // returns to the previous screen
void battleBegionCancleClick();  // leaves the line-up
// Reads the type of the current battle, as do the functions for cancelling and confirming, so
// battle() must still describe the battle that is being left.
void battleReturn();             // leaves the battlefield
// Leaves the result. After a defeat in the campaign, a dialogue is shown first.
using OnDialogue = std::function<void(const List<DialogueStepInfoData>&)>;
// The callback may run after this function has returned, so whatever it captures must live that
// long. It is not called if no dialogue arrives in time.
void battleEndConfirm(const OnDialogue& onDialogueList);

}  // namespace game::BattleTypeManager
