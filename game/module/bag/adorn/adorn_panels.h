#pragma once
#include "game/module/bag/adorn/openings.h"
#include "game/module/bag/bag/item_views.h"

// The panels on the right side of the adornment workshop.
namespace game {

// The adornments that can be made from the selected base, and their costs.
class AdornComposePanel final : public Group {
 public:
  AdornComposePanel();
  void setData(const CommonItem* item0, const CommonItem* item1, const CommonItem* commonItemLarge,
               i32 needJadeNum);
  void setComposeCommonItem(CommonItem* needComposeItem) { composeItem_ = needComposeItem; }
  void showHelp(bool isShow) { compose_->setVisible(!isShow); }

 private:
  struct Slot {
    ItemIcon* icon = nullptr;
    GLabel* label = nullptr;
    void show(const CommonItem* item, const Text& suffix = {}) const;
  };
  Slot addIngredient(float y);
  void compose();

  Ref<CommonItem> composeItem_;
  Slot first_, second_, jade_, product_;
  GButton* compose_ = nullptr;
};

// Selects the rarities of which all base adornments are dismantled.
class AdornBatchPanel final : public Group {
 public:
  AdornBatchPanel();
  List<i32> getSelectType() const;

 private:
  void reset();
  void tell();
  std::array<GCheck*, 3> checks_;
  bool isResetting_ = false;
};

// The selected adornment, which can be carved or, in the other mode, dismantled.
class AdornDeComposePanel final : public ItemSheet {
 public:
  AdornDeComposePanel();
  void setData(const AdornToCarve& data);
  void showDeCompose(bool decomposes);
  AdornBatchPanel* batComposePanel = nullptr;

 private:
  AdornToCarve data_;
  GLabel *carved_ = nullptr, *wearer_ = nullptr;
  Group *carving_ = nullptr, *decomposing_ = nullptr;
  GButton* carve_ = nullptr;
};

}  // namespace game
