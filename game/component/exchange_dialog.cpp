/*
 * Lets the player choose how many of one ware to take and shows what they cost together. offer()
 * fills the controls that buildFrame() has made, so the frame must exist first. It also derives
 * the largest quantity; the counter then reports changes to showTotal(), and confirm() passes the
 * chosen count to the derived shop.
 */
#include "game/component/exchange_dialog.h"

#include "game/component/kit.h"
#include "game/component/small_controls.h"

namespace game {

ExchangeDialog::ExchangeDialog(Words title) : DialogFlat({.title = title, .width = 600, .height = 470}) {}

void ExchangeDialog::buildFrame() {
  DialogFlat::buildFrame();
  addPanel({24, 66, 552, 140}, Panel::Inset);
  icon_ = addItem({40, 82, 108, 108});
  name_ = addLabel({164, 78, 250, 32}, {}, {.style = Looks::HEADING, .shrinks = true});
  limit_ = addLabel({414, 78, 148, 32}, {},
                    {.style = Looks::CAPTION, .align = Align::Right, .html = true, .shrinks = true});
  note_ = addText({166, 116, 404, 80}, {}, {.style = Looks::SMALL});

  const LabelLook caption{.style = Looks::CAPTION, .align = Align::Right, .shrinks = true};
  addLabel({30, 222, 140, 36}, "kit.price", caption);
  price_ = addAmount({190, 222, 0, 36});
  addLabel({30, 268, 140, 46}, "kit.count", caption);
  counter_ = put({190, 268}, make<GCounter>(0.f, 0.f, 1, nullptr, 1));
  // Reads most_ when it is pressed, so it fits the ware that was offered last.
  auto takeMost = [this] {
    counter_->setValues(most_, most_, 1, [this](i32) { showTotal(); });
    showTotal();
  };
  addButton({400, 267, 116, 50}, "kit.most", takeMost, {.style = Looks::SECOND_BUTTON});
  addLabel({30, 324, 140, 36}, "kit.total", caption);
  total_ = addAmount({190, 324, 0, 36}, {.style = Looks::AMOUNT});

  addDivider({24, 374, 552});
  addButton({100, 394}, "common.confirm", &ExchangeDialog::confirm);
  addButton({336, 394}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
}

void ExchangeDialog::offer(const Ware& ware, double holdings) {
  constexpr double MOST_AT_ONCE = 9999;
  ware_ = ware;
  holdings_ = holdings;
  ware.showOn(*icon_);
  name_->setText(ware.shownName());
  limit_->setText(ware.status.empty() ? ware.limitLine() : ware.status);
  note_->setText(ware.note.empty() && ware.reward ? Goods(*ware.reward).text() : ware.note);
  price_->show(ware.currency, ware.price);
  const double free = ware.limit > 0 ? MOST_AT_ONCE : 1;  // goods without a price need a limit, too
  // Holdings of 1000 at a price of 300 give 3.33; with 2 left to buy it becomes 2, otherwise the
  // cast below cuts it to 3. The test of the price also avoids a division by zero.
  double most = ware.price > 0 ? std::min(holdings / ware.price, MOST_AT_ONCE) : free;
  if (ware.limit > 0) most = std::min<double>(most, ware.left());
  // At least 1, even if the player cannot pay for one; showTotal() then marks the total as
  // lacking.
  most_ = static_cast<i32>(std::max(most, 1.));
  counter_->setValues(1, most_, 1, [this](i32) { showTotal(); });
  showTotal();
}

void ExchangeDialog::showTotal() {
  // Multiplied as double, because 300000 x 9999 would already exceed an i32.
  double total = static_cast<double>(ware_.price) * counter_->currentValue();
  total_->show(ware_.currency, total);
  total_->setLacking(total > holdings_);
}

void ExchangeDialog::confirm() {
  exchange(counter_->currentValue());
  hide();
}

}  // namespace game
