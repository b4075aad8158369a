/*
 * Builds one record for each equipment position of a hero and draws such a record as a tab with
 * icon, name and red point.
 */
#include "game/module/heroes/hero/equip_slot.h"

#include "game/model/item_model_locator.h"
#include "game/net/message/hero_data.h"

namespace game {

// Without a hero the list is empty rather than full of empty slots. The bags are searched only
// where nothing is worn, so a filled slot keeps canBeFilled false whatever lies in them.
List<EquipSlot> equipSlotsOf(const UserHeroData* hero) {
  if (!hero) return {};
  List<EquipSlot> slots;
  for (i32 position = 1; position <= EquipSlot::COUNT; ++position) {
    const Items worn = items().getEquipByPosition(hero->heroUUID, position);
    EquipSlot& slot = slots.emplace_back(EquipSlot{.position = position});
    if (worn.empty())
      slot.canBeFilled = !items().getEquipByPositionWithBags(hero->heroUUID, position).empty();
    else
      slot.item = worn.front();
  }
  return slots;
}

EquipTabItem::EquipTabItem() {
  icon_ = addItem({4, 4, 82, 82});
  icon_->setTouchable(false);
  name_ = addLabel({2, 88, WIDTH - 4}, {}, {.style = Looks::TINY, .align = Align::Center, .shrinks = true});
  redPoint_ = addRedPoint({66, 2});
  setSize(WIDTH, HEIGHT);
  addChoiceGlow();
}

void EquipTabItem::fill(const EquipSlot& slot) {
  // An empty slot clears the icon, so a tab that is filled again does not keep its former item.
  if (slot.item)
    icon_->show(Goods(*slot.item));
  else
    icon_->clear();
  name_->setText(chosenText("HeroWindow.slot", slot.position, tr("kit.otherKind", slot.position)));
  redPoint_->setVisible(slot.canBeFilled);
}

}  // namespace game
