/*
 * Turns an item into a name label and one block of HTML text. Both setters store their value and
 * rebuild everything through refresh(), so their order does not matter; what omit() stores only
 * counts from the next refresh on.
 */
#include "game/component/item_descor.h"

#include "game/component/goods.h"
#include "game/constant/color_util.h"
#include "game/net/message/common_item.h"

namespace game {

// Compared with the position of an item to recognise a suit part.
constexpr i16 SUIT = 8;

ItemDescor::ItemDescor(float x, float y, float width, float size)
    : Group(nullptr, Flow::Down, {.gap = 8}),
      name_(addLabel({0, 0, width}, {}, {.style = StyleManager::STYLE_BLACK_24})),
      text_(
          addLabel({0, 0, width}, {}, {.style = StyleManager::STYLE_BLACK_20, .size = size, .html = true})) {
  setPosition(x, y);
}

void ItemDescor::setSource(Ref<CommonItem> item) {
  item_ = std::move(item);
  refresh();
}

void ItemDescor::setShowSuitAdditionAttr(bool show) {
  showsSuitAttributes_ = show;
  refresh();
}

void ItemDescor::refresh() {
  List<Text> lines;
  if (item_) {
    Goods goods(*item_);
    name_->setText(goods.name());
    name_->setColor(goods.color());
    name_->setVisible(omitted_ == Omitted::Nothing);
    if (omitted_ != Omitted::NameAndAttributes)
      for (const AttrDescBaseData& attribute : item_->baseAttrs)
        lines.push_back(attributeText(attribute.key, attribute.mainValue));
    // Suit parts keep their special attributes back until setShowSuitAdditionAttr(true); at
    // position 8 without it, only base attributes and the description are listed.
    if (item_->position != SUIT || showsSuitAttributes_)
      for (const AttrDescSpecData& attribute : item_->specAttrs)
        lines.push_back(ColorUtil::addHtmlColor(
            ColorUtil::GREEN_STRING,
            attribute.name + " Lv." + std::to_string(attribute.level) + "  " + attribute.value));
    if (!item_->desc.empty()) lines.push_back(item_->desc);
  } else {
    // No lines were collected either, so the join below empties the text as well.
    name_->setText({});
  }
  text_->setText(StringUtil::join(lines, "<br>"));
}

}  // namespace game
