/*
 * Turns a Ware into the contents of a shop card. The WareCard constructor builds the fixed parts
 * once, with or without a button, and keeps pointers to those that vary. show() then rewrites
 * these for the given ware, so a card can be reused, and takes the name, the limit line and the
 * icon's contents from the Ware itself.
 */
#include "game/component/shop_cell.h"

#include "game/component/kit.h"
#include "game/model/capital_type.h"

namespace game {

Text Ware::shownName() const { return name.empty() && reward ? Goods(*reward).name() : name; }

Text Ware::limitLine() const {
  if (limit <= 0) return {};
  Text count = outOf(left(), limit);
  return (limitCaption.empty() ? tr("kit.limit") : limitCaption) + " " +
         ColorUtil::addHtmlColor(isSoldOut() ? Ink::WARNING : Ink::VALUE, count);
}

void Ware::showOn(ItemIcon& icon) const {
  reward ? icon.show(Goods(*reward)) : icon.clear();
  // Set after the reward, since an explicit picture or amount must replace what the reward put
  // into the icon.
  if (!picture.isNone()) icon.setSource(picture);
  if (amount > 0) icon.setCount(amount);
}

PictureSource currencyIcon(i32 capitalType) {
  return StyleManager::getTexture(CapitalType::getIcon(capitalType));
}

WareCard::WareCard(const WareLook& look) {
  constexpr float WIDTH = 200;
  bool hasButton = !look.buy.isEmpty();
  setSize(WIDTH, hasButton ? 262 : 212);
  addPanel({0, 0, WIDTH, height()}, Panel::Card);
  addPanel({4, 6, WIDTH - 8, 34}, Panel::Band);
  name_ =
      addLabel({8, 6, WIDTH - 16, 34}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  icon = addItem({55, 48, 90, 90});
  limit_ = addLabel({8, 141, WIDTH - 16, 26}, {},
                    {.style = Looks::CAPTION, .align = Align::Center, .html = true, .shrinks = true});
  addPanel({16, 169, WIDTH - 32, 32}, Panel::Plate);
  Group* prices = addColumn({0, 169, WIDTH}, {.align = Align::Center})
                      ->addRow({.height = 32}, {.gap = 8, .align = Align::Center});
  price_ = prices->addAmount(NEXT);
  Group* former = prices->addGroup(NEXT);
  former_ = former->addLabel({}, {}, {.style = Looks::HINT});
  strike_ = former->put({}, make<Quad>(1.f, 2.f, Ink::WARNING));
  if (hasButton) buyButton = addButton({22, 205, 160, 52}, look.buy);
  // The stamp takes the place of the button, which show() hides whenever the stamp is visible;
  // without a button it lies over the icon.
  stamp_ = addStamp({36, hasButton ? 203.f : 70.f}, look.soldOut);
}

void WareCard::show(const Ware& ware) {
  name_->setText(ware.shownName());
  ware.showOn(*icon);
  ColorUtil::showGray(icon, ware.isSoldOut());
  limit_->setText(ware.status.empty() ? ware.limitLine() : ware.status);
  price_->show(ware.currency, ware.price);
  price_->setLacking(ware.isTooDear);
  former_->parent()->setVisible(ware.formerPrice > ware.price);
  former_->setText(std::to_string(ware.formerPrice));
  // The label has to be laid out before its width and height are read, or the strike would match
  // the former text.
  former_->validate();
  strike_->setWidth(former_->width());
  strike_->setY(std::floor(former_->height() / 2));
  const bool isClosed = ware.isSoldOut() && !ware.staysOpen;
  if (buyButton) buyButton->setVisible(!isClosed);
  stamp_->setVisible(isClosed);
}

}  // namespace game
