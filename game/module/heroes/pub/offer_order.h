#pragma once
#include <algorithm>

#include "game/net/message/hero.h"

// The orders of the tavern's lists. Who is hired comes first; an offer without a heroID is an empty tile.
namespace game {

// To five rows of two, or to a whole last row.
template <class Offer>
void fillUp(List<Offer>& offers) {
  offers.resize(std::max<std::size_t>(10, offers.size() + offers.size() % 2));
}

bool sortMilFunc(const UserMilitaryHeroInfoData& a, const UserMilitaryHeroInfoData& b);
bool sortFunc(const UserMilitaryHeroInfoData& a, const UserMilitaryHeroInfoData& b);  // of special heroes
bool sortDpCivil(const UserCivilHeroInfoData& a, const UserCivilHeroInfoData& b);

}  // namespace game
