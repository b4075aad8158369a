/*
 * Draws rewards singly or in a centred row. Each renderer wraps its BonusInfoData in a Goods and
 * takes the picture, name and amount from there. Bonus holds a horizontal list that gets its
 * renderers from a factory. Its setData() reads the gap as the step from one item to the next,
 * while setData2() reads it as the space between items of itemWidth.
 */
#include "game/component/bonus.h"

#include "game/base/game_config.h"
#include "game/component/goods.h"
#include "game/component/item_icon.h"
#include "game/component/managers/tip_manager.h"
#include "game/constant/color_util.h"

namespace game {

constexpr float SIZE = 78;

// Members are initialised in the order of their declaration in the header, so the icon is added
// first, then the band, then the name. Reordering the declarations would change that.
BonusItem::BonusItem(TextColor amountColor)
    : icon_(put({}, make<ItemIcon>(SIZE, SIZE))),
      bgLabelUpside_(put({0, 56}, make<Quad>(SIZE, 22, 0, 0.7f))),
      labelUpside_(addLabel({0, 55, SIZE}, {},
                            {.style = StyleManager::STYLE_BLACK_20,
                             .color = ColorUtil::LABEL_TITLE,
                             .align = Align::Center,
                             .shrinks = true})),
      labelDownside_(addLabel({0, GameConfig::language == "ko_KR" ? 75.f : 82.f, SIZE}, {},
                              {.color = amountColor, .align = Align::Center, .shrinks = true})) {
  setSize(SIZE, 110);
}

void BonusItem::fill(const BonusInfoData& entry) {
  Goods goods(entry);
  bool isItem = goods.kind == Goods::Kind::Item || goods.kind == Goods::Kind::Hero;
  icon_->setSource(goods.picture());
  icon_->setIsFragment(goods.isFragment());
  // The picture is smaller if there is a name at its bottom edge, so that the name does not cover it.
  constexpr float EDGE = 3, ABOVE_BAND = 52;
  // An item gets 78 - 6 = 72 points at x = 3. Anything else gets 52 at x = 13 and ends at y = 55,
  // just above the band at 56.
  const float side = isItem ? SIZE - 2 * EDGE : ABOVE_BAND;
  icon_->icon()->setPosition((SIZE - side) / 2, EDGE);
  icon_->icon()->setSize(side, side);
  bgLabelUpside_->setVisible(!isItem);
  labelUpside_->setVisible(!isItem);
  labelUpside_->setText(goods.name());
  // A buff always has its text. An item needs more than 1, so a single one shows no number; other
  // rewards need more than 0, unless showsZero is set.
  bool hasAmount =
      goods.kind == Goods::Kind::Buff || goods.amount > (isItem ? 1 : 0) || (!isItem && showsZero);
  labelDownside_->setText(hasAmount ? goods.amountText() : Text());
}

Bonus::Bonus(float x, float y, i32 maxWidth, bool hasBg, i32 gap, i32 itemWidth,
             std::function<Ref<ListItemRenderer>()> renderer)
    : m_maxWidth(maxWidth), m_gap(gap), itemWidth_(itemWidth) {
  setPosition(x, y);
  float width = static_cast<float>(maxWidth);
  if (hasBg) addChild(StyleManager::createScale9Image("rewards_bg", width, 155, {50, 77, 2, 1}));
  // Without an item width, the gap runs from left edge to left edge, so the picture's width is
  // taken off: 85 leaves 7 points between two items.
  float between = itemWidth > 0 ? static_cast<float>(gap) : static_cast<float>(gap) - SIZE;
  rewardList =
      add<GList>(width, 110.f, ListLook{.kind = ListLayout::Kind::Horizontal, .gap = between, .fixed = true});
  rewardList->setItemRendererFactory(std::move(renderer));
  rewardList->setY(30);
}

void Bonus::setData(const List<BonusInfoData>& rewards) {
  i32 width = m_gap * static_cast<i32>(rewards.size());
  rewardList->setItems(rewards);
  rewardList->setWidth(static_cast<float>(width));
  rewardList->validate();
  // The width counts a full gap for the last item too, so that gap is replaced by the item's real
  // 78 points. Three rewards with a gap of 85 in 500 give (500 - 255 + 85 - 78) / 2 = 126.
  rewardList->setX(static_cast<float>((m_maxWidth - width + m_gap - static_cast<i32>(SIZE)) >> 1));
}

void Bonus::setData2(const List<BonusInfoData>& rewards) {
  rewardList->setItems(rewards);
  auto count = static_cast<i32>(rewards.size());
  // There is one gap fewer than items, hence the added gap. Three items of 91 with a gap of 10 in
  // 500 start at (500 - 303 + 10) / 2 = 103.5.
  rewardList->setX(static_cast<float>(m_maxWidth - count * (itemWidth_ + m_gap) + m_gap) / 2);
}

void Bonus::setMaxWidth(i32 width) {
  m_maxWidth = width;
  rewardList->setX(static_cast<float>((width - static_cast<i32>(rewardList->width())) >> 1));
}

void Bonus::removeData() {
  rewardList->setItems(List<BonusInfoData>{});
  rewardList->setX(0);
}

BonusItemNew::BonusItemNew(float width, float height) : icon_(put({}, make<ItemIcon>(width, height))) {
  setSize(width, height);
}
void BonusItemNew::fill(const BonusInfoData& entry) { icon_->show(Goods(entry)); }

BonusItemforCross::BonusItemforCross() : icon_(addItem({0, 0, SIZE, SIZE})) {
  setSize(SIZE, SIZE);
  // Neither the band nor the label takes touches, so that a touch there can reach the icon, which
  // carries the tip.
  put({0, 56}, make<Quad>(SIZE, 22, 0, 0.7f))->setTouchable(false);
  label_ = addLabel({0, 56, SIZE, 22}, {},
                    {.style = Looks::SMALL, .color = Ink::TITLE, .align = Align::Center, .shrinks = true});
  label_->setTouchable(false);
}

void BonusItemforCross::fill(const BonusInfoData& entry) {
  Goods goods(entry);
  icon_->setSource(goods.picture());
  icon_->setIsFragment(goods.isFragment());
  label_->setText(goods.amountText());
  icon_->setTip(goods);
}

BonusitemLarge::BonusitemLarge(bool isNamedElsewhere) {
  constexpr float LARGE = 111;
  setSize(LARGE, isNamedElsewhere ? LARGE : 165);
  icon_ = addItem({0, 0, LARGE, LARGE});
  // The label is created even when hidden, so fill() can set it without a check.
  name_ = addLabel({0, LARGE + 4, LARGE}, {},
                   {.style = Looks::SMALL, .align = Align::Center, .hidden = isNamedElsewhere});
}

void BonusitemLarge::fill(const BonusInfoData& entry) {
  Goods goods(entry);
  icon_->show(goods);
  name_->setText(goods.name());
  name_->setColor(goods.color());
}

}  // namespace game
