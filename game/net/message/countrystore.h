/*
 * Shows the country's treasury: what it gives for silver, the lots that restock it for coupons, a
 * preview by store level and a record of exchanges. Each of the four panels is asked for by a
 * request without parameters and answered under the next number, as 18580 is by 18581.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// Something that the treasury gives for official silver.
struct MaterialInfoMsgData {
  List<BonusInfoData> bonuses;
  i32 leftNum = 0;
  i32 useSilver = 0;
  i32 materialId = 0;
  Extra extraInfo;
  FIELDS(bonuses, leftNum, useSilver, materialId, extraInfo)
};

// Provisional.
namespace ReplenishmentState {
// Zero is also the default of ReplenishmentInfoMsgData::state, so an entry that was not filled in
// reads as on offer.
inline constexpr i32 ON_OFFER = 0;
}

// A lot by which the treasury is restocked.
struct ReplenishmentInfoMsgData {
  List<BonusInfoData> bonuses;
  i32 goodsNum = 0;
  i32 useCoupon = 0;
  i32 state = 0;  // ReplenishmentState
  i32 replenishmentId = 0;
  Extra extraInfo;
  FIELDS(bonuses, goodsNum, useCoupon, state, replenishmentId, extraInfo)
};

struct MateriaPreviewlInfoMsgData {
  i32 countryStoreLevel = 0;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(countryStoreLevel, bonuses, extraInfo)
};

struct CountryStoreExchangeRecordMsgData {
  // The time comes as ready Text of no format fixed here, so keep the order of the list instead of
  // sorting by it.
  Text timeStr;
  Text characterName;
  Markup itemName;
  Extra extraInfo;
  FIELDS(timeStr, characterName, itemName, extraInfo)
};

namespace CountrystoreCGMessage {
REQUEST(18580, CG_COUNTRY_STORE_MATERIAL);
REQUEST(18582, CG_COUNTRY_STORE_REPLENISHMENT);
REQUEST(18584, CG_COUNTRY_STORE_MATERIAL_PREVIEW);
REQUEST(18586, CG_COUNTRY_STORE_RECORD);
}  // namespace CountrystoreCGMessage

namespace CountrystoreGCMessage {
REPLY(18581, GC_COUNTRY_STORE_MATERIAL, i32 mySilver, i8 canReplenishment,
      List<MaterialInfoMsgData> materialInfos, Extra extraInfo);
// Provisional: the order of the two numbers.
REPLY(18583, GC_COUNTRY_STORE_REPLENISHMENT, i32 leftTime, i32 countryCoupons,
      List<ReplenishmentInfoMsgData> replenishmentInfos, Extra extraInfo);
REPLY(18585, GC_COUNTRY_STORE_MATERIAL_PREVIEW, List<MateriaPreviewlInfoMsgData> materiaPreviewlInfos,
      Extra extraInfo);
REPLY(18587, GC_COUNTRY_STORE_RECORD, List<CountryStoreExchangeRecordMsgData> records, Extra extraInfo);
}  // namespace CountrystoreGCMessage

namespace ApplicationCMD {
using namespace CountrystoreGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
