/*
 * Covers the country's technologies, which are raised by contributing books or gold, and the shop
 * that exchanges the same means for buffs. The panel replies deliver the state; later requests
 * pick a technology by the technologyID found there and, for a contribution or an exchange, add a
 * TechnologyPayment.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// Provisional.
namespace TechnologyState {
// A CountryTecnologyInfoData made by default has this state too, so zero does not prove that a
// reply set it.
inline constexpr i32 RESTING = 0;
}

struct CountryTecnologyInfoData {
  i32 technologyID = 0;
  Text technologyName;
  i32 technologyState = 0;  // TechnologyState
  Markup curLevelEffect;
  Markup nextLevelEffect;
  i32 developeCondition = 0;
  i32 currTechnologyExp = 0;
  i32 needTotalTechnologyExp = 0;
  i8 technologyIsFullLevel = 0;
  i32 technologyLevel = 0;
  i32 technologyIcon = 0;
  Text officialCondition;
  i32 expOfBook = 0;  // that one contribution adds
  i32 expOfGold = 0;
  Extra extraInfo;
  FIELDS(technologyID, technologyName, technologyState, curLevelEffect, nextLevelEffect, developeCondition,
         currTechnologyExp, needTotalTechnologyExp, technologyIsFullLevel, technologyLevel, technologyIcon,
         officialCondition, expOfBook, expOfGold, extraInfo)
};

// Provisional.
namespace TechnologyPayment {
// Counts from 1, so the 0 that exchangeType starts with is neither payment; have a real one before
// it goes into CG_REQ_EXCHANGE_BUFF.
inline constexpr i32 BY_BOOKS = 1, BY_GOLD = 2;
}

struct TechnologyBuffInfoData {
  i32 technologyID = 0;
  Text buffName;
  i32 buffIcon = 0;
  Text buffEffect;
  i32 canExchangeCount = 0;
  i32 hasExchangeCount = 0;
  i32 needBook = 0;
  i32 needGold = 0;
  i32 exchangeType = 0;  // TechnologyPayment
  i8 canExchange = 0;
  i8 hasOpen = 0;
  Text exchangeCondition;
  i32 CD = 0;
  Extra extraInfo;
  FIELDS(technologyID, buffName, buffIcon, buffEffect, canExchangeCount, hasExchangeCount, needBook, needGold,
         exchangeType, canExchange, hasOpen, exchangeCondition, CD, extraInfo)
};

namespace CountrytechnologyCGMessage {
// Provisional: what these carry.
REQUEST(13078, CG_REQ_CONTRIBUTE, i32 technologyID, i32 contributeType);  // TechnologyPayment
REQUEST(13079, CG_REQ_COUNTRY_TECHNOLOGY_PANEL);
// Both parameters are i32, so swapped arguments compile: technology 2 paid by books is (2, 1),
// while (1, 2) means technology 1 paid by gold.
REQUEST(13080, CG_REQ_EXCHANGE_BUFF, i32 technologyID, i32 exchangeType);  // TechnologyPayment
REQUEST(13081, CG_REQ_EXCHANGE_SHOP_PANEL);
REQUEST(13082, CG_REQ_RESET_CONTRIBUTE_CD);
REQUEST(13083, CG_REQ_START_DEVELOPE, i32 technologyID);
}  // namespace CountrytechnologyCGMessage

namespace CountrytechnologyGCMessage {
REPLY(13085, GC_COUNTRY_TECHNOLOGY_PANEL, i32 workShopLevel, i32 curWorkShopExp, i32 totalWorkShopExp,
      i32 bookCount, i32 CD, i32 contributeType, i32 contributeCostCount, i32 maxCD,
      List<CountryTecnologyInfoData> technologyList, Extra extraInfo);
// Has the same eight leading numbers as GC_COUNTRY_TECHNOLOGY_PANEL, but one technology instead of
// the list. Update the shared numbers together and replace the list entry with the same
// technologyID; taking it for the whole list would drop the others.
REPLY(13084, GC_CONTRIBUTE_SUCCESS_PANEL, i32 workShopLevel, i32 curWorkShopExp, i32 totalWorkShopExp,
      i32 bookCount, i32 CD, i32 contributeType, i32 contributeCostCount, i32 maxCD,
      CountryTecnologyInfoData technology, Extra extraInfo);
REPLY(13086, GC_EXCHANGE_SHOP_PANEL, i32 bookCount, List<TechnologyBuffInfoData> buffList, Extra extraInfo);
}  // namespace CountrytechnologyGCMessage

namespace ApplicationCMD {
using namespace CountrytechnologyGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
