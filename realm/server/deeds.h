#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Player actions that quests and tasks count. A feature reports an action with one call:
//   reportDeed(player, Deed::RecruitHero);
enum class Deed {
  LogIn,
  SettleAffair,  // in the palace
  UpgradeBuilding,
  RecruitHero,
  TrainHero,
  WearEquipment,
  BuyInShop,
  ResearchTechnology,
  WinBattle,  // of any kind
  ClearRaid,  // reported in addition to WinBattle
  FightInArena,
  MarchOnMap,
  TakeCity,
  SignIn,
  Chat,
  FinishDispatch,
  SettleEvent,  // on the map
};

void reportDeed(Session& player, Deed deed, i32 count = 1);
void forgetDeeds(Session& player, std::initializer_list<Deed> deeds);  // resets the counters
i32 deedsOf(Session& player, Deed deed);                               // total since the role was created
i32 deedsToday(Session& player, Deed deed);

// Emitted after each report.
Signal<Session&>& deedReported();

}  // namespace realm
