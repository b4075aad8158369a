#pragma once
#include <set>

#include "game/model/session_model.h"
#include "game/net/message/common_item.h"

namespace game {

// The kind of an item, derived from its itemType, determines what can be done with it.
enum class ItemKind : u8 {
  NONE,
  TYPE_EQUIP,
  TYPE_ADORN,
  TYPE_SUIT,
  TYPE_TREASURE,
  TYPE_GENERAL,
  TYPE_GENERAL_HEROCARD,
  TYPE_SUWEAPON_FRAGMENT,
  TYPE_CHEST,
  TYPE_CAPACITY,
  TYPE_NEWCHEST,
  TYPE_NEWCHEST_BATCH,
  TYPE_FULL_LEVEL_OPTIONAL_CHEST,
};

// A slot of the god equipment with the uuid of the chosen item; empty: none.
struct GodEquipChoice {
  i32 position = 0;
  Text uid;
};

namespace ApplicationCMD {
// An item has changed or was removed. This is not the server's message with the same name, which only causes
// it.
inline constexpr Action<CommonItem*> GC_ITEM_UPDATE{"ItemModelLocator_GC_ITEM_UPDATE"};
inline constexpr Action<CommonItem*> GC_ITEM_ADD{"ApplicationCMD_GC_ITEM_ADD"};
// An item was chosen for a slot (true) or removed from it; null if the slot is only cleared.
inline constexpr Action<GodEquipChoice, CommonItem*, bool> GC_GOD_EQUIP_ARR{
    "ApplicationCMD_GC_GOD_EQUIP_ARR"};
inline constexpr Action<Items> GC_GOD_EQUIP_ALL_ARR{"ApplicationCMD_GC_GOD_EQUIP_ALL_ARR"};
}  // namespace ApplicationCMD

// All items of the player, as last sent by the server. A bag's property changes when items are added or
// removed; an item that changes only raises GC_ITEM_UPDATE. A view of a whole bag therefore needs both.
class ItemModelLocator final : public SessionModel<ItemModelLocator> {
 public:
  ItemModelLocator();

  i32 bagSize = 0;
  i32 reperchaseSize = 0;
  Items bags;                      // by template, the largest stack first
  std::map<Long, Items> equipMap;  // by the hero who wears them
  Items reperchases;               // the most valuable first, then by expiry
  Items gems;                      // the highest template first
  Items suits;                     // components of composed suits
  Items adorn;
  Items elements;
  Items treasuresData;
  List<Ref<ShopItem>> shops;  // by position

  // Stores lists from the server. wearId is only used for BagKind::WORN.
  void setItems(i32 kind, Items items, Long wearId = {});
  void updateItem(i32 kind, Ref<CommonItem> item, Long wearId = {});
  void removeItem(i32 kind, i32 index, Long wearId = {});
  void moveItem(i32 fromKind, i32 fromIndex, i32 toKind, i32 toIndex, Long wearId);
  void swapItem(Long fromWearer, i32 fromKind, i32 fromIndex, Long toWearer, i32 toKind, i32 toIndex);
  void resetCapacity(i32 kind, i32 capacity);
  void setOffers(List<Ref<ShopItem>> offers);
  void updateOffer(Ref<ShopItem> offer);

  const Items& getItems(i32 kind, Long wearId = {}) const;
  CommonItem* getItem(i32 kind, i32 index, Long wearId = {}) const;
  Items getItemsByIndexGroup(const List<i32>& indexes, i32 kind, Long wearId = {}) const;
  CommonItem* getCommonItemByUuidFromHero(std::string_view uuid) const;
  bool baghasEmpty() const { return std::ssize(bags) < bagSize; }
  i32 getSpaceBagIndex() const;  // -1 if the bag is full

  // For BagKind::WORN they include all heroes.
  i32 getItemNumberByTemplateIdAndBagId(i32 templateId, i32 kind = BagKind::BAG) const;
  Items getItemsByTemplateIdAndBagId(i32 templateId, i32 kind = BagKind::BAG) const;
  i32 getHeroEquipNumber(i32 templateId) const;        // worn items and those in the bag
  CommonItem* getTheFewestItem(i32 templateId) const;  // returns the largest stack, despite its name
  Items getCommonItemsByItemType(i32 itemType, std::optional<i32> itemType2 = {}) const;
  Items getElementItemByType(i32 itemType) const;
  Items getFilterGemArr() const;  // gems that are not inlaid in a weapon
  CommonItem* getSuitHiddenItemByPosition(const CommonItem* suitItem, i32 position) const;

  // Items that fit a slot; a suit fits every equipment slot. The worn item comes first, then the best ones of
  // the bag.
  Items getEquipByPosition(Long heroUuid, i32 slot) const;
  Items getEquipByPositionWithBags(Long heroUuid, i32 slot) const;
  // With four skills: the lowest template first.
  Items getByPositionBags(i32 slot, bool isTestLock = false) const;
  Items getAllHeroEquipByPosition(i32 position) const;
  Items getOptimalEquip(Long heroUuid) const;  // items in the bag that are better than the worn ones

  static ItemKind getItemType(i32 itemType);
  static ItemKind getItemType(const CommonItem& item) { return getItemType(item.itemType); }
  static bool isAdorn(i32 itemType);  // including the materials for adornments
  static Text getAttributeString(const CommonItem& item);
  struct AttributeText {
    Text key, value;
  };
  static AttributeText getSingleAttributeString(const CommonItem& item, i32 key);
  static Text getSuitSkillString(const CommonItem& hiddenPart);

  // The items chosen for the god equipment, one for each slot.
  const std::array<GodEquipChoice, ItemPosition::LAST_EQUIP>& selectArr() const { return selectArr_; }
  void upDateDatabyPos(i32 position, const CommonItem& item, bool isOn);
  void clearSel();
  const Items& getEquipWithSkillOnWear() const { return chosenPieces_; }
  void updateEquipWithSkillOnWear(bool isOn, Ref<CommonItem> item);
  void clearEquipWithSkillOnWear() { chosenPieces_.clear(); }
  Items getGodEquipItemList();  // chooses items automatically unless all six are chosen

  static bool getBaoWuIsActiveo(const CommonItem& treasure);
  i32 getBaoWuActiveSkillNum(const CommonItem& treasure) const;
  List<i32> getBaoWuActiveSkill(const CommonItem& treasure) const;  // types of its active skills

  // State that views share.
  i32 suitId = 0;     // template of the suit that the bag showed last
  Text dataItemUuid;  // uuid of that suit
  i32 posId = 0;      // its slot for an element stone
  i32 baowuFacLevel = 1;
  Ref<CommonItem> curSelectItem;  // the treasure whose attributes or skills are being exchanged
  i32 curSelectItemSkillNum = 0;
  List<i32> selectSkillPos;
  i32 curPosition = 0;  // slot of the god equipment
  bool goldShop_buyten = false;

 private:
  void onLogout();
  Items* find(i32 kind, Long wearId);
  void refresh(i32 kind, const Items& items);
  void put(Ref<CommonItem> item, i32 kind, i32 index, Long wearId);
  void startClock(const CommonItem& sold);
  void stopClock(i32 index);
  void stopClocks();
  std::array<bool, 2> activeSkillRows(const CommonItem& treasure) const;

  std::set<i32> runningClocks_;  // by index of the sold item
  std::array<GodEquipChoice, ItemPosition::LAST_EQUIP> selectArr_;
  Items chosenPieces_;
};

inline ItemModelLocator& items() { return ItemModelLocator::instance(); }

// Returns the items that pass the test, in their order.
template <class Test>
Items itemsWith(const Items& items, Test&& test) {
  Items passed;
  for (const Ref<CommonItem>& item : items)
    if (test(*item)) passed.push_back(item);
  return passed;
}

}  // namespace game
