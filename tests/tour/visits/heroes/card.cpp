/*
 * Visits the card windows in three ways: by opening them and tapping on, by showing a window with
 * card data in hand, and by sending a result message. Two helpers serve them: one fetches the data
 * of a card, the other goes through the window of card sets.
 */
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/card_hero_manager.h"
#include "game/module/heroes/card/openings.h"
#include "realm/server/game_server.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

// Returns a copy of the card's data. The id must be one that the loaded configs know, because the
// result of the lookup is dereferenced at once.
CardHeroData cardOf(Visitor& player, i32 id) {
  CardHeroManager::loadConfigs();
  // Gives the configs time to load before the lookup below.
  player.wait(200);
  return *CardHeroManager::getCardHeroDataByID(id);
}

void fromCardSets(Visitor& player, const char* button) {
  player.open("NewCardGroupWindow");
  player.tap(button);
}

}  // namespace

VISIT("CardMajorWindow") { player.open(); }
VISIT("CardMajorWindow.choice") {
  player.open();
  player.tap("card_slot0");
}
VISIT("CardPrayWQWindow") {
  player.open();
  // The frame of the tab group contains the close button. This view is in the group only in one store's
  // edition.
  player.tolerates("cannot be left");
}
VISIT("DeputyHeroShopWindow") { player.open(); }
VISIT("DeputyHeroShopWindow.shelf") {
  player.open();
  player.tap("btn_purpleDeputyHero");
}
VISIT("DeputyHeroInfoPopWindow") { WindowManager::showWindow(DETAILS_OF_CARD, cardOf(player, 11001)); }
VISIT("CardUpdateWindow") { WindowManager::showWindow(UPGRADE_OF_CARD, cardOf(player, 11001)); }
VISIT("CardHeroInfoPopWindow") {
  WindowManager::showWindow(
      POP_UP_OF_CARD,
      {.type = CardPopUp::Form::New, .cardHeroData = cardOf(player, 11002), .extraGet = true});
}
VISIT("CardPrayLevelupWindow") {
  WindowManager::showWindow(GROWTH_OF_CARD, {.cardHeroData = cardOf(player, 11002)});
}
VISIT("ItemMaterialPopWindow") {
  WindowManager::showWindow(
      POP_UP_OF_SPECIAL_CARD,
      {.specialCardType = 2, .icon = "ticket_5", .name = say(player.session(), "Prayer Token | 祈愿令")});
}
VISIT("CardHeroGetTenPopWindow") {
  // The first result carries its card's data; the others below have just an id.
  List<CardHeroGetResultData> results{
      {.cardHeroID = 11001, .status = 1, .cardHeros = {cardOf(player, 11001)}}};
  // Ids 11003 to 11011 add nine results to the one above, which makes the ten of this window.
  for (i32 id = 11003; id <= 11011; ++id) results.push_back({id});
  player.session().send(CardheroGCMessage::GC_CARD_HERO_TEN_GET_RESULT, {.results = results});
}
VISIT("NewCardGroupPreview") { fromCardSets(player, "btn_cardStages"); }
VISIT("CardGroupExchange") { fromCardSets(player, "CardGroupEquip.equip"); }
VISIT("CardInfoPanel") { fromCardSets(player, "card.cardInfoss"); }
// Starts from the exchange visit, which itself goes through the window of card sets.
VISIT("CardCompareInfoPanel") {
  player.open("CardGroupExchange");
  player.tap("card.cardDuibi");
}

}  // namespace realm
