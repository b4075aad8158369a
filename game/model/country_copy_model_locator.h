#pragma once
#include "game/model/session_model.h"
#include "game/net/message/countryraid.h"

namespace game {

// The country's raid, shared by the map and the raid's windows.
class CountryCopyModelLocator final : public SessionModel<CountryCopyModelLocator> {
 public:
  List<CountryRaidCityInfoData> countryCopyCitys;  // the last complete list
  List<CountryRaidCityInfoData> marks;  // the latest state of each city, valid until its clock has run out
  bool isFirst = true;                  // the map must request the cities when it opens
  i32 curPro = 0;                       // progress in per cent
  i32 pririod = 0;                      // of the booty
  List<BootyInfoMsgData> booty;         // the last list

  // The piece of booty whose applicants are displayed.
  i32 curBotyId = 0;
  Text curItemName;
  i32 curSelectIndex = -1;
  bool isKing = false;  // the player may distribute it
  i32 count = 0;        // remaining number of pieces
};

}  // namespace game
