#pragma once
#include "engine/controls/image_loader.h"
#include "game/net/family.h"

namespace game {

class CommonItem;

// How a reward or cost is displayed. An entry is a currency, or its extra information describes an item, a
// hero or a temporary buff.
class Goods {
 public:
  explicit Goods(const BonusInfoData& entry);
  explicit Goods(const CommonItem& item);
  enum class Kind : u8 { Currency, Item, Hero, Buff };
  static constexpr i32 HERO = 111, ITEM = 200;  // values of bonusType

  const Kind kind;
  const double amount;
  Text name() const;
  Text text() const;  // the description
  PictureSource picture(bool large = false) const;
  bool isFragment() const;  // true for fragments of superior weapons
  Text amountText() const;  // abbreviated, for example "1.2万"; the duration for a buff
  u32 color() const;        // of the name, by quality

 private:
  i32 type_;
  Value item_;
};

// A reward that the server describes by its type and a picture. Without a picture it is a currency.
BonusInfoData rewardWith(i32 type, i32 amount, const Text& icon);

// For example "Attack 120"; `key` is the attribute's number.
Text attributeText(i32 key, const Text& value);

// For example "5/12".
Text outOf(std::integral auto part, std::integral auto whole) {
  return std::to_string(part) + "/" + std::to_string(whole);
}

// The same with markup: the owned amount is red if it is not enough.
Text ownedOfNeeded(double owned, double needed);

}  // namespace game
