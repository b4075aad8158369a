/*
 * Describes shop stock and carries out purchases from it. A Shelves object holds only fixed lines,
 * while the purchase counts are kept with the player under the shelf's name, so one constant
 * object serves all players. sell runs a whole purchase; a shop with its own way of payment calls
 * price first and handOver afterwards.
 */
#pragma once
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/phases.h"
#include "realm/server/words.h"

namespace realm {

// An item in a shop. The player's purchases are counted by its position.
struct Stock {
  i32 templateId, count, price;
  i32 limit = 0;         // 0: unlimited
  bool isDaily = false;  // whether the limit applies per day
  BonusInfoData goods(i32 times = 1) const { return itemBonus(templateId, count * times); }
  Text name(const Session& player) const { return say(player, itemTemplate(templateId).name); }
  Text desc(const Session& player) const { return say(player, itemTemplate(templateId).desc); }
  Text icon() const { return itemTemplate(templateId).icon; }
};

class Shelves {
 public:
  Shelves(const char* name, List<Stock> lines) : name_(name), lines_(std::move(lines)) {}

  i32 size() const { return static_cast<i32>(lines_.size()); }
  const Stock& operator[](i32 place) const { return lines_.at(static_cast<std::size_t>(place)); }
  // Returns a reference, so that handOver can raise the count in place. Daily lines are counted
  // under a second name in the per-day records.
  i32& bought(Session& player, i32 place) const {
    return (*this)[place].isDaily ? keptToday<Counts>(player, (Text(name_) + "Today").c_str())[place]
                                  : kept<Counts>(player, name_)[place];
  }
  // Daily counts are kept under another name and stay as they are.
  void restock(Session& player) const { kept<Counts>(player, name_).clear(); }
  bool has(Session& player, i32 place, i32 times = 1) const {
    // Tested before the shelf is indexed, since positions arrive in player requests.
    if (place < 0 || place >= size() || times < 1) return false;
    return (*this)[place].limit == 0 || times <= (*this)[place].limit - bought(player, place);
  }
  // Returns the price, or refuses the purchase when the item is sold out.
  i32 price(Session& player, i32 place, i32 times = 1) const {
    return has(player, place, times) ? (*this)[place].price * times
                                     : refuse(player, "That is sold out. | 该商品已售罄。");
  }

  bool handOver(Session& player, i32 place, i32 times = 1) const {
    // Tested again, because callers may take payment between price and this call.
    if (!has(player, place, times)) return tell(player, "That is sold out. | 该商品已售罄。"), false;
    bought(player, place) += times;
    give(player, {(*this)[place].goods(times)});
    reportDeed(player, Deed::BuyInShop);
    return true;
  }
  bool sell(Session& player, i32 currency, i32 place, i32 times = 1) const {
    const i32 cost = price(player, place, times);
    // Stops at the first failure: a refusal takes no money, and goods follow only a successful
    // payment.
    return cost >= 0 && takeCurrency(player, currency, cost) && handOver(player, place, times);
  }

 private:
  using Counts = std::map<i32, i32>;

  // Only the pointer is held, so the name must outlive the shelf, as a string literal does.
  const char* name_ = nullptr;
  List<Stock> lines_;
};

}  // namespace realm
