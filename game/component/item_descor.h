#pragma once
#include "game/component/group.h"

namespace game {

class CommonItem;

// Describes an item: its name in the colour of its quality, its attributes and its purpose.
class ItemDescor : public Group {
 public:
  ItemDescor(float x, float y, float width = 270, float size = 20);
  void setSource(Ref<CommonItem> item);     // null: shows nothing
  void setShowSuitAdditionAttr(bool show);  // also shows the special attributes of a suit
  enum class Omitted : u8 { Nothing, Name, NameAndAttributes };
  // Hides what the view shows elsewhere; call it before setSource().
  void omit(Omitted omitted) { omitted_ = omitted; }

 private:
  void refresh();
  Ref<CommonItem> item_;
  GLabel *name_ = nullptr, *text_ = nullptr;
  Omitted omitted_ = Omitted::Nothing;
  bool showsSuitAttributes_ = false;
};
class ItemDescorHD final : public ItemDescor {
 public:
  ItemDescorHD(float x, float y) : ItemDescor(x, y, 380, 22) {}
};

}  // namespace game
