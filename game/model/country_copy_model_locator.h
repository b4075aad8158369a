#pragma once
#include "game/model/session_model.h"
#include "game/net/message/countryraid.h"

namespace game {

// The country's raid, as the map and the raid's windows share it.
class CountryCopyModelLocator final : public SessionModel<CountryCopyModelLocator> {
 public:
  List<CountryRaidCityInfoData> countryCopyCitys;  // as told last
  List<CountryRaidCityInfoData> marks;  // the last word on each city, which holds until its clock has run out
  bool isFirst = true;                  // the cities have not come yet: the map asks for them when it opens
  i32 curPro = 0;                       // per cent
  i32 pririod = 0;                      // of the booty

  // The piece of booty whose applicants are shown.
  i32 curBotyId = 0;
  Text curItemName;
  i32 curSelectIndex = -1;
  bool isKing = false;  // the player may hand it out
  i32 count = 0;        // so many more times
};

}  // namespace game
