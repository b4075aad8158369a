#pragma once
#include <algorithm>

#include "game/net/message/hero.h"

// Sort functions for the tavern's lists. Hired heroes come first. An offer without a heroID is an empty tile.
namespace game {

// Fills the list with empty tiles up to five rows of two, or to a complete last row.
template <class Offer>
void fillUp(List<Offer>& offers) {
  offers.resize(std::max<std::size_t>(10, offers.size() + offers.size() % 2));
}

bool sortMilFunc(const UserMilitaryHeroInfoData& a, const UserMilitaryHeroInfoData& b);
bool sortFunc(const UserMilitaryHeroInfoData& a, const UserMilitaryHeroInfoData& b);  // for special heroes
bool sortDpCivil(const UserCivilHeroInfoData& a, const UserCivilHeroInfoData& b);

}  // namespace game
