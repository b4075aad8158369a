#pragma once
#include "game/component/g_icon.h"
#include "game/component/parts.h"

namespace game {

class Goods;

// The framed picture of an item with its amount.
//   auto* icon = make<ItemIcon>(78, 78);
//   icon->show(Goods(reward));
class ItemIcon : public Container, public Parts {
 public:
  enum class Frame : u8 { None, Plain };
  ItemIcon(float width, float height, float x = 0, float y = 0, Frame frame = Frame::Plain);

  void setSource(PictureSource source) { icon_->setSource(std::move(source)); }
  const PictureSource& source() const { return icon_->source(); }
  bool isFragment() const { return icon_->isFragment(); }
  void setIsFragment(bool fragment) { icon_->setIsFragment(fragment); }
  // Abbreviates the amount; 0 is not shown, and 1 only if showsOne is set.
  void setCount(double amount, bool showsOne = false);
  void setFrame(const PictureName& picture, const TextureResource* from = nullptr);
  void show(const Goods& goods);  // picture, badge, amount and tip
  void clear();
  void setTip(const Goods& goods);  // a touch shows name and description beside the icon
  GIcon* icon() const { return icon_; }

 protected:
  Container& partsHome() override { return *this; }

 private:
  void write(const Text& amount);
  const float width_, height_;
  GImage* frame_ = nullptr;
  GIcon* icon_ = nullptr;
  Quad* band_ = nullptr;
  GLabel* count_ = nullptr;
};
// A weapon without a frame.
class WeaponIcon final : public ItemIcon {
 public:
  WeaponIcon(float width, float height, float x, float y) : ItemIcon(width, height, x, y, Frame::None) {}
};
using ItemIconNew = ItemIcon;
using ItemIconHD = ItemIcon;

}  // namespace game
