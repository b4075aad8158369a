/*
 * Turns rewards and common items into one form from which names, pictures, amounts and colours are
 * read. The kind is settled once at construction, and the methods choose by it between the
 * currency tables and the item's own record. Helpers build reward entries that this classification
 * understands, and texts for attributes and costs.
 */
#include "game/component/goods.h"

#include "engine/codec/json.h"
#include "framework/util/number_formatter.h"
#include "game/base/words.h"
#include "game/component/managers/style_manager.h"
#include "game/constant/color_util.h"
#include "game/model/attribute_name.h"
#include "game/model/capital_type.h"
#include "game/net/message/common_item.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

// An empty text, "{}" and "[]" have at most two characters and describe nothing, so the entry is a
// currency whatever its type. The buff flag is checked before the type: type 111 with a
// description is a hero only if it is not marked as a buff.
Goods::Kind kindOf(const BonusInfoData& entry) {
  if (entry.extraInfo.size() <= 2 || !entry.extraInfo.json().isTable()) return Goods::Kind::Currency;
  if (entry.extraInfo["isBuffBonus"].toBool()) return Goods::Kind::Buff;
  return entry.bonusType == Goods::HERO ? Goods::Kind::Hero : Goods::Kind::Item;
}

}  // namespace

Goods::Goods(const BonusInfoData& entry)
    : kind(kindOf(entry)),
      amount(entry.bonusValue),
      type_(entry.bonusType),
      item_(kind == Kind::Currency ? Value() : entry.extraInfo.json()) {}

// Copies the fields under the same keys that the accessors read from a reward's extra information,
// so both sources are displayed alike.
Goods::Goods(const CommonItem& item)
    : kind(Kind::Item),
      amount(item.count),
      type_(ITEM),
      item_(Value::table({{"name", item.name},
                          {"desc", item.desc},
                          {"icon", item.icon},
                          {"itemType", item.itemType},
                          {"rarity", item.rarity}})) {}

Text Goods::name() const {
  return kind == Kind::Currency ? CapitalType::getName(type_) : item_["name"].toText();
}

Text Goods::text() const { return serverMarkup(item_["desc"]); }

PictureSource Goods::picture(bool large) const {
  if (kind == Kind::Currency) {
    if (large) return CapitalType::getLargeIcon(type_);
    return StyleManager::getTexture(CapitalType::getIcon(type_));
  }
  Text icon = item_["icon"].toText();
  // Without an icon name there is no path to build, and the caller gets a null source.
  if (icon.empty()) return nullptr;
  switch (kind) {
    case Kind::Hero: return ResourcePath::getHeroHeadImage(icon);
    case Kind::Buff: return ResourcePath::getBuffLarger(icon);
    default: return ResourcePath::getItemImage(icon);
  }
}

bool Goods::isFragment() const {
  constexpr i32 WEAPON_FRAGMENT = 70;
  return kind == Kind::Item && item_["itemType"].toInt() == WEAPON_FRAGMENT;
}

Text Goods::amountText() const {
  return kind == Kind::Buff ? NumberFormatter::formatTime(item_["buffBonusTime"].toInt64())
                            : NumberFormatter::formatRound(amount);
}

u32 Goods::color() const {
  // Whatever has no rarity takes the ordinary title colour.
  return item_.has("rarity") ? ColorUtil::getColorByQuality(item_["rarity"].toInt()) : ColorUtil::LABEL_TITLE;
}

BonusInfoData rewardWith(i32 type, i32 amount, const Text& icon) {
  // With an icon, the written table is longer than two characters, so kindOf() does not take the
  // entry for a currency. Without one the text is empty, and it does. The type is narrowed to 16
  // bits below and must fit.
  const Text extra = icon.empty() ? Text() : writeJson(Value::table({{"icon", icon}}));
  return {static_cast<i16>(type), amount, extra};
}

Text attributeText(i32 key, const Text& value) { return attributeName(key) + " " + value; }

Text ownedOfNeeded(double owned, double needed) {
  // Equal amounts are enough: 5 of 5 is green, 4 of 5 red. The needed amount stays outside the
  // colour markup.
  return ColorUtil::addHtmlColor(owned < needed ? ColorUtil::RED_STRING : ColorUtil::GREEN_STRING,
                                 NumberFormatter::formatRound(owned)) +
         "/" + NumberFormatter::formatRound(needed);
}

}  // namespace game
