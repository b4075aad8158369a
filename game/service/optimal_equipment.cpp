/*
 * Sends one move request for each item that getOptimalEquip() returns, and shows the outcome in a
 * bubble at once, without waiting for an answer from the server.
 */
#include "game/service/optimal_equipment.h"

#include "framework/logger/log.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/words.h"
#include "game/model/item_model_locator.h"
#include "game/net/message/item.h"

namespace game {

bool putOnOptimalEquip(Long heroUuid) {
  const auto& model = ItemModelLocator::instance();
  const Items better = model.getOptimalEquip(heroUuid);
  for (const auto& piece : better) {
    Log::log(&model,
             StringUtil::substitute("send move name={0} rarity={1} specAttrsLength={2} specAttrsTotal={3}",
                                    piece->name, piece->rarity, piece->specAttrs.size(), piece->specAllLv()));
    // The target slot is one less than the item's position, so position 3 goes to slot 2 of the
    // worn items.
    ItemCGMessage::CG_MOVE_ITEM(BagKind::BAG, piece->index, BagKind::WORN,
                                static_cast<i16>(piece->position - 1), heroUuid);
  }
  if (better.empty())
    TipManager::bubble(tr("cocos.equipnoChange"));
  else
    TipManager::bubble(tr("cocos.equipnoChangeC"), nullptr, {.color = ColorUtil::GREEN});
  return !better.empty();
}

}  // namespace game
