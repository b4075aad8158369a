#pragma once
#include "game/net/message/hero_data.h"

namespace game {

using Heroes = List<Ref<UserHeroData>>;

bool hasEnoughTroops(const UserHeroData& hero);
bool isAllowedInBattle(const UserHeroData& hero);  // for battles that only some heroes may fight

// The heroes that a line-up offers, in the order last chosen by the player.
namespace Fill {
Heroes allowedReadyFirst();
Heroes allReadyFirst();
Heroes allAllowedFirst();
Heroes ownOf(const List<Long>& heroUUIDs);  // skips heroes that the player no longer has
}  // namespace Fill

}  // namespace game
