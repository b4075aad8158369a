#pragma once
#include "game/component/group.h"

namespace game {

class CommonItem;

// Tells what an item is: its name in the colour of its quality, its attributes and what it is for.
class ItemDescor : public Group {
 public:
  ItemDescor(float x, float y, float width = 270, float size = 20);
  void setSource(Ref<CommonItem> item);     // none: nothing
  void setShowSuitAdditionAttr(bool show);  // the special attributes of a suit, too
  enum class Omitted : u8 { Nothing, Name, NameAndAttributes };
  void omit(Omitted omitted) { omitted_ = omitted; }  // what its view shows elsewhere; before the item is set

 private:
  void refresh();
  Ref<CommonItem> item_;
  GLabel *name_, *text_;
  Omitted omitted_ = Omitted::Nothing;
  bool showsSuitAttributes_ = false;
};
class ItemDescorHD final : public ItemDescor {
 public:
  ItemDescorHD(float x, float y) : ItemDescor(x, y, 380, 22) {}
};

}  // namespace game
