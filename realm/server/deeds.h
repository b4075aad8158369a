#pragma once
#include "realm/server/game_server.h"

namespace realm {

// What quests and tasks count. A feature says in one call that the lord has done something:
//   reportDeed(player, Deed::RecruitHero);
enum class Deed {
  LogIn,
  SettleAffair,  // of the palace
  UpgradeBuilding,
  RecruitHero,
  TrainHero,
  WearEquipment,
  BuyInShop,
  ResearchTechnology,
  WinBattle,  // of any kind
  ClearRaid,  // besides WinBattle
  FightInArena,
  MarchOnMap,
  TakeCity,
  SignIn,
  Chat,
  FinishDispatch,
  SettleEvent,  // on the map
};

void reportDeed(Session& player, Deed deed, i32 count = 1);
void forgetDeeds(Session& player, std::initializer_list<Deed> deeds);  // they do not count any more
i32 deedsOf(Session& player, Deed deed);                               // since the lord was made
i32 deedsToday(Session& player, Deed deed);

// For those who count: heard after each report.
Signal<Session&>& deedReported();

}  // namespace realm
