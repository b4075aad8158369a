#pragma once
#include "engine/controls/image_loader.h"
#include "game/net/family.h"

namespace game {

class CommonItem;

// How a reward or a cost looks: an entry is a currency, or its extra information describes an item, the head
// of a hero or a buff for some time.
class Goods {
 public:
  explicit Goods(const BonusInfoData& entry);
  explicit Goods(const CommonItem& item);
  enum class Kind : u8 { Currency, Item, Hero, Buff };
  static constexpr i32 HERO = 111, ITEM = 200;  // values of bonusType

  const Kind kind;
  const double amount;
  Text name() const;
  Text text() const;  // what it is for
  PictureSource picture(bool large = false) const;
  bool isFragment() const;  // of a superior weapon
  Text amountText() const;  // short, "1.2万"; of a buff how long it lasts
  u32 color() const;        // of the name, by rarity

 private:
  i32 type_;
  Value item_;
};

// "Attack 120", by the number of the attribute.
Text attributeText(i32 key, const Text& value);

// "5/12"
Text outOf(std::integral auto part, std::integral auto whole) {
  return std::to_string(part) + "/" + std::to_string(whole);
}

// The same as markup: what the player has, red when it is not enough, and what is needed.
Text ownedOfNeeded(double owned, double needed);

}  // namespace game
