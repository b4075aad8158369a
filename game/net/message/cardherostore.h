/*
 * Asks for the token panel with an empty request and describes its answer, a token count and three
 * product lists. The lists share one element type, so swapping two of them in the reply or a
 * handler would still compile.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct CardHeroStoreProductInfoData {
  i32 productId = 0;
  Text name;
  i32 rarity = 0;
  Text title;
  i32 leftCount = 0;
  i32 limit = 0;
  i32 exchange = 0;
  i32 state = 0;
  Extra extraInfo;
  FIELDS(productId, name, rarity, title, leftCount, limit, exchange, state, extraInfo)
};

namespace CardherostoreCGMessage {
REQUEST(18103, CG_CARD_HERO_TOKEN_PANEL);
}  // namespace CardherostoreCGMessage

namespace CardherostoreGCMessage {
REPLY(18104, GC_CARD_HERO_TOKEN_PANEL, i32 tokenCounts, List<CardHeroStoreProductInfoData> yellowProducts,
      List<CardHeroStoreProductInfoData> redProducts, List<CardHeroStoreProductInfoData> purpleProducts,
      Extra extraInfo);
}  // namespace CardherostoreGCMessage

namespace ApplicationCMD {
using namespace CardherostoreGCMessage;
}
}  // namespace game
