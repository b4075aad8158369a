#pragma once
#include "game/module/bag/adorn/openings.h"
#include "game/module/bag/bag/item_views.h"

// The right side of the adornment workshop.
namespace game {

// What the chosen base adornment can become, and what that takes.
class AdornComposePanel final : public Group {
 public:
  AdornComposePanel();
  void setData(const CommonItem* item0, const CommonItem* item1, const CommonItem* commonItemLarge,
               i32 needJadeNum);
  void setComposeCommonItem(CommonItem* needComposeItem) { composeItem_ = needComposeItem; }
  void showHelp(bool isShow) { compose_->setVisible(!isShow); }

 private:
  struct Slot {
    ItemIcon* icon;
    GLabel* label;
    void show(const CommonItem* item, const Text& suffix = {}) const;
  };
  Slot addIngredient(float y);
  void compose();

  Ref<CommonItem> composeItem_;
  Slot first_, second_, jade_, product_;
  GButton* compose_;
};

// The rarities of which all base adornments are to be taken apart.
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

// The chosen adornment of the storage: to be carved or, in its other mode, taken apart.
class AdornDeComposePanel final : public ItemSheet {
 public:
  AdornDeComposePanel();
  void setData(const AdornToCarve& data);
  void showDeCompose(bool decomposes);
  AdornBatchPanel* batComposePanel;

 private:
  AdornToCarve data_;
  GLabel *carved_, *wearer_;
  Group *carving_, *decomposing_;
  GButton* carve_;
};

}  // namespace game
