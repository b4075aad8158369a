#include "game/module/heroes/pub/offer_order.h"

namespace game {

// Heroes with an adviser first, then those for ordinary hiring (with empty tiles last), then the others, by
// increasing id.
bool sortMilFunc(const UserMilitaryHeroInfoData& a, const UserMilitaryHeroInfoData& b) {
  auto rank = [](const UserMilitaryHeroInfoData& offer) {
    const int group = offer.imState == AdviserOfOffer::WITH_ADVISER ? 0 : offer.heroHireType == 0 ? 1 : 2;
    const i64 key = offer.realTempId;
    return std::tuple(!offer.hired, group, group == 2 ? key : -key);
  };
  return rank(a) < rank(b);
}

bool sortFunc(const UserMilitaryHeroInfoData& a, const UserMilitaryHeroInfoData& b) {
  auto rank = [](const UserMilitaryHeroInfoData& offer) {
    return std::tuple(offer.hired != 0, offer.imState == AdviserOfOffer::WITH_ADVISER, offer.realTempId);
  };
  return rank(a) > rank(b);
}

// Compared as text: 9001 comes before 10001.
bool sortDpCivil(const UserCivilHeroInfoData& a, const UserCivilHeroInfoData& b) {
  auto rank = [](const UserCivilHeroInfoData& offer) {
    return std::tuple(offer.hired != 0, std::to_string(offer.realTempId));
  };
  return rank(a) > rank(b);
}

}  // namespace game
