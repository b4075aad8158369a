#pragma once
#include "game/net/message/hero_data.h"

namespace game {

using Heroes = List<Ref<UserHeroData>>;

bool hasEnoughTroops(const UserHeroData& hero);
bool isAllowedInBattle(const UserHeroData& hero);  // where only some heroes are

// Whom a line-up offers, in the order that the player gave them last.
namespace Fill {
Heroes allowedReadyFirst();
Heroes allReadyFirst();
Heroes allAllowedFirst();
Heroes ownOf(const List<Long>& heroUUIDs);  // those that the player still has, in this order
}  // namespace Fill

}  // namespace game
