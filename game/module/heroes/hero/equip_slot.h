/*
 * Pairs the state of one equipment slot with the tab that draws it, for use by both the hero view
 * and the equipment window.
 */
#pragma once
#include "game/component/kit.h"
#include "game/net/message/common_item.h"

namespace game {

class UserHeroData;

// One of a hero's seven equipment slots.
struct EquipSlot {
  static constexpr i32 COUNT = ItemPosition::ADORN;
  i32 position = 0;      // counted from 1
  Ref<CommonItem> item;  // null: empty
  // Set only for an empty slot, when the search that includes the bags finds an item.
  bool canBeFilled = false;
  FIELDS(position, item, canBeFilled)
};
List<EquipSlot> equipSlotsOf(const UserHeroData* hero);

class EquipTabItem final : public RowOf<EquipSlot> {
 public:
  static constexpr float WIDTH = 90, HEIGHT = 112;
  EquipTabItem();

 private:
  void fill(const EquipSlot& slot) override;
  ItemIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
  GImage* redPoint_ = nullptr;
};

}  // namespace game
