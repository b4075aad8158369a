/*
 * Opens the views of item boxes, suits, washing and adornments. Many of them need a certain item,
 * so held() first makes sure that the player owns one. The view then opens by its number, by a
 * client request, or by showWindow() with the data it needs.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/adorn/openings.h"
#include "game/module/bag/bag/openings.h"
#include "game/module/bag/wash/openings.h"
#include "game/net/message/adorn.h"
#include "game/net/message/intention_shops.h"
#include "realm/server/belongings.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {
using namespace ItemCGMessage;

// Returns the client's record of an item in the bag. Gives the player a new one if the last visit has used it
// up.
Ref<CommonItem> held(Visitor& player, i32 templateId) {
  if (itemCount(player.session(), templateId) == 0) giveItem(player.session(), templateId);
  // The item is given on the server side. The wait leaves time for the news to reach the client,
  // whose own record is looked up next.
  player.wait(200);
  return ItemModelLocator::instance().getTheFewestItem(templateId);
}

void openBox(Visitor& player, i32 templateId) {
  // Set before open(), which has no parameter that could name the item.
  PlayerModelLocator::instance().bagOptionalItem = held(player, templateId);
  player.open();
}

}  // namespace

VISIT("OptionalBoxPanel") { openBox(player, ItemId::CHOICE_CHEST); }
VISIT("BatchOptionalBoxPanel") { openBox(player, ItemId::SUPPLY_CHEST); }
VISIT("FullLevelOptionalBoxPanel") { openBox(player, ItemId::MASTER_CHEST); }
VISIT("SuitCompositionWindow") { CG_SUIT_INFO(held(player, ItemId::suitDrawing(1))->templateId); }
VISIT("SuitCompositionAnimation") {
  // held() returns the client's record. Its index leads to the session's record of the same suit,
  // which is told to the client again once needAnimation is set.
  CommonItem& suit = *itemAt(player.session(), BagKind::BAG, held(player, ItemId::suit(3))->index);
  SuitCompositionModel::instance().needAnimation = true;
  tellItem(player.session(), suit);
  player.wait(2000);
}
VISIT("TaozhuangPanel") { CG_SHOP_SUIT_SHOW_PANEL(1, ItemId::suitDrawing(2)); }

VISIT("AutoWashDialog") {
  player.open("WashWindow");
  player.tap("AutoWash.open");
}
VISIT("WashPresentWindow") { IntentionCGMessage::CG_REQ_RESET_WASH_GIVE(1); }
VISIT("ActivityWashWindow") { WindowManager::showWindow(WASH_OF_ACTIVITY, SkillWash::LevelUp); }
VISIT("ActivityWashWindow.none") { WindowManager::showWindow(WASH_OF_ACTIVITY, SkillWash::Random); }
VISIT("ActivityWashWindow.appointed") {
  Session& lord = player.session();
  // front() below needs at least one hero. Without heroes the visit ends before it shows the
  // window.
  if (lord.role().heroes.empty()) return;
  if (CommonItem* worn = itemAt(lord, BagKind::WORN, 0, lord.role().heroes.front().uuid)) {
    // Replaces whatever skills the item had by four equal ones, so the result does not depend on
    // earlier visits.
    worn->specAttrs.assign(4, equipmentSkill(lord, 1, 5));
    tellItem(lord, *worn);
  }
  player.wait(200);
  WindowManager::showWindow(WASH_OF_ACTIVITY, SkillWash::Appointed);
}

VISIT("AdornWindow") { player.open(); }
VISIT("AdornWindow.unbuilt") {
  player.open();
  player.wait(1000);
  // Sent a second after opening, to change a view that is already on the stage. Fields not named
  // here keep their defaults.
  player.session().send(AdornGCMessage::GC_REQUEST_ADORN_FACTORY, {.maxFactoryLvl = 5});
}
VISIT("AdornWindow.storage") { WindowManager::showWindow(WORKSHOP_AT_TAB, 1); }
VISIT("AdornWindow.decomposing") { WindowManager::showWindow(WORKSHOP_AT_TAB, 2); }
VISIT("AdornCarveDialog") {
  WindowManager::showWindow(CARVING_OF_ADORN, {.dataItem = held(player, ItemId::adornment(4))});
}
VISIT("AdornHuifuDialog") {
  // Works on a clone rather than on the record from held(). The current AdornProperty is also
  // entered as backAdornProperty, so both hold the same value.
  Ref<CommonItem> carved = held(player, ItemId::adornment(4))->clone();
  setExtra(*carved, "backAdornProperty", carved->extraInfo["AdornProperty"]);
  WindowManager::showWindow(RECOVERY_OF_ADORN, {.dataItem = carved});
}

}  // namespace realm
