#pragma once
#include <set>

#include "game/model/session_model.h"
#include "game/net/message/common_item.h"

namespace game {

// What the client does with an item follows from its kind, which follows from its itemType.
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

// A place of the god equipment, and the uuid of the piece that is chosen for it: empty for none.
struct GodEquipChoice {
  i32 position = 0;
  Text uid;
};

namespace ApplicationCMD {
// An item has changed in place, or has gone. The server's message of this name is no more than its cause.
inline constexpr Action<CommonItem*> GC_ITEM_UPDATE{"ItemModelLocator_GC_ITEM_UPDATE"};
inline constexpr Action<CommonItem*> GC_ITEM_ADD{"ApplicationCMD_GC_ITEM_ADD"};
// A piece was chosen for a place (true) or given up; there is none when the place is only cleared.
inline constexpr Action<GodEquipChoice, CommonItem*, bool> GC_GOD_EQUIP_ARR{
    "ApplicationCMD_GC_GOD_EQUIP_ARR"};
inline constexpr Action<Items> GC_GOD_EQUIP_ALL_ARR{"ApplicationCMD_GC_GOD_EQUIP_ALL_ARR"};
}  // namespace ApplicationCMD

// Every item of the player, as the server last told it. A bag's property tells of items that come and go; one
// that changes in place only raises GC_ITEM_UPDATE, so a view of a whole bag needs both.
class ItemModelLocator final : public SessionModel<ItemModelLocator> {
 public:
  ItemModelLocator();

  i32 bagSize = 0;
  i32 reperchaseSize = 0;
  Items bags;                      // by template, the largest stack first
  std::map<Long, Items> equipMap;  // by wearer
  Items reperchases;               // the most precious first, then what expires first
  Items gems;                      // the highest template first
  Items suits;                     // the pieces that composed suits are made of
  Items adorn;
  Items elements;
  Items treasuresData;
  List<Ref<ShopItem>> shops;  // by position

  // What the server tells. The wearer matters only for BagKind::WORN.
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
  i32 getSpaceBagIndex() const;  // -1 when the bag is full

  // For BagKind::WORN these look at all heroes.
  i32 getItemNumberByTemplateIdAndBagId(i32 templateId, i32 kind = BagKind::BAG) const;
  Items getItemsByTemplateIdAndBagId(i32 templateId, i32 kind = BagKind::BAG) const;
  i32 getHeroEquipNumber(i32 templateId) const;        // worn and in the bag
  CommonItem* getTheFewestItem(i32 templateId) const;  // in spite of its name, the largest stack
  Items getCommonItemsByItemType(i32 itemType, std::optional<i32> itemType2 = {}) const;
  Items getElementItemByType(i32 itemType) const;
  Items getFilterGemArr() const;  // those that are not set into a weapon
  CommonItem* getSuitHiddenItemByPosition(const CommonItem* suitItem, i32 position) const;

  // What fits a slot, where a suit fits every slot of equipment: what is worn first, then the best of the
  // bag.
  Items getEquipByPosition(Long heroUuid, i32 slot) const;
  Items getEquipByPositionWithBags(Long heroUuid, i32 slot) const;
  Items getByPositionBags(i32 slot,
                          bool isTestLock = false) const;  // with four skills, the lowest template first
  Items getAllHeroEquipByPosition(i32 position) const;
  Items getOptimalEquip(Long heroUuid) const;  // the pieces of the bag that beat what the hero wears

  static ItemKind getItemType(i32 itemType);
  static ItemKind getItemType(const CommonItem& item) { return getItemType(item.itemType); }
  static bool isAdorn(i32 itemType);  // also what adornments are made of
  static Text getAttributeString(const CommonItem& item);
  struct AttributeText {
    Text key, value;
  };
  static AttributeText getSingleAttributeString(const CommonItem& item, i32 key);
  static Text getSuitSkillString(const CommonItem& hiddenPart);

  // The pieces that are chosen for the god equipment, one for each place.
  const std::array<GodEquipChoice, ItemPosition::LAST_EQUIP>& selectArr() const { return selectArr_; }
  void upDateDatabyPos(i32 position, const CommonItem& item, bool isOn);
  void clearSel();
  const Items& getEquipWithSkillOnWear() const { return chosenPieces_; }
  void updateEquipWithSkillOnWear(bool isOn, Ref<CommonItem> item);
  void clearEquipWithSkillOnWear() { chosenPieces_.clear(); }
  Items getGodEquipItemList();  // chooses for the player, unless all six are chosen

  static bool getBaoWuIsActiveo(const CommonItem& treasure);
  i32 getBaoWuActiveSkillNum(const CommonItem& treasure) const;
  List<i32> getBaoWuActiveSkill(const CommonItem& treasure) const;  // their types

  // What one view leaves for the next.
  i32 suitId = 0;     // the template of the suit that the bag showed last
  Text dataItemUuid;  // that suit
  i32 posId = 0;      // its slot for an element stone
  i32 baowuFacLevel = 1;
  Ref<CommonItem> curSelectItem;  // the treasure whose attributes or skills are exchanged
  i32 curSelectItemSkillNum = 0;
  List<i32> selectSkillPos;
  i32 curPosition = 0;  // of the god equipment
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

  std::set<i32> runningClocks_;  // by the index of what was sold
  std::array<GodEquipChoice, ItemPosition::LAST_EQUIP> selectArr_;
  Items chosenPieces_;
};

// Those of the items that pass the test, in their order.
template <class Test>
Items itemsWith(const Items& items, Test&& test) {
  Items passed;
  for (const Ref<CommonItem>& item : items)
    if (test(*item)) passed.push_back(item);
  return passed;
}

}  // namespace game
