/*
 * Handles the country's research: donations of books or gold to technologies, daily buffs, and a
 * shop that trades books for resources. Books are the common currency; they are held in the
 * Workshop, topped up once a day by workshopOf and spent through pays. A donation raises both the
 * experience of one technology and the total of the workshop, and levels are computed from these
 * numbers rather than stored. Purchases check their limits before they charge, then count the
 * purchase and send the panel again.
 */
#include "game/net/message/countrytechnology.h"
#include "game/net/message/countrytechnologyshop.h"
#include "realm/features/country/country/duties.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace CountrytechnologyCGMessage;
using namespace TechnologyPayment;

// A technology gains a level every 100 points up to level 5, so it is full at 500. The workshop
// gains one every 1000 points.
constexpr i32 COST = 10, PER_LEVEL = 100, HIGHEST = 5, WORKSHOP_LEVEL = 1000, DAILY_BOOKS = 120,
              BUFFS_A_DAY = 2, BUFF_PRICE = 20;
// The position is the id of the technology. It also indexes the experience, the studied flags and
// the buff counts, so entries must keep their order. The placeholder takes the percentage of the
// effect.
constexpr std::pair<const char*, const char*> ARTS[] = {
    {"Iron Ploughs | 铁犁牛耕", "Food of all lords +{0}% | 全国粮食产量+{0}%"},
    {"Repeating Crossbows | 元戎连弩", "Attack in sieges +{0}% | 攻城战攻击+{0}%"},
    {"Post Roads | 驿道", "Marching speed +{0}% | 行军速度+{0}%"},
    {"Rammed Walls | 版筑城墙", "Defence in cities +{0}% | 守城防御+{0}%"}};

struct Workshop {
  // These starting values give levels 2, 1, 0 and 5.
  std::array<i32, std::size(ARTS)> exp{280, 140, 0, 500};
  std::array<bool, std::size(ARTS)> isStudied{true, true, false, true};
  i32 books = 0, total = 2350;
  Wait cooldown;
};

using Counts = std::array<i32, std::size(ARTS)>;
struct Day {
  bool hasBooks = false;
  Counts buffs{};
};
Day& dayOf(Session& player) { return keptToday<Day>(player, "technologyDay"); }

// Adds the day's 120 books on the first call of each day; the exchange sets the flag and returns
// its old value, so later calls add none. Unspent books are kept. Code that reads the number of
// books should come through here, or it could miss the daily addition.
Workshop& workshopOf(Session& player) {
  Workshop& workshop = kept<Workshop>(player, "countryTechnology");
  if (!std::exchange(dayOf(player).hasBooks, true)) workshop.books += DAILY_BOOKS;
  return workshop;
}
i32 iconOf(std::size_t id) { return 9301 + static_cast<i32>(id); }

CountryTecnologyInfoData artOf(Session& player, std::size_t id) {
  const Workshop& workshop = workshopOf(player);
  // Experience may go on growing beyond 500; only the level is capped.
  const i32 level = std::min(workshop.exp.at(id) / PER_LEVEL, HIGHEST);
  // Each level is worth 2 percent: with 280 points the level is 2, the effect 4, the next effect 6
  // and the progress 80 of 100. At the highest level the bar is shown full, because the remainder
  // of 500 would be 0.
  return {.technologyID = static_cast<i32>(id),
          .technologyName = say(player, ARTS[id].first),
          .technologyState = workshop.isStudied[id],
          .curLevelEffect = say(player, ARTS[id].second, 2 * level),
          .nextLevelEffect = say(player, ARTS[id].second, 2 * level + 2),
          .developeCondition = 2,
          .currTechnologyExp = level == HIGHEST ? PER_LEVEL : workshop.exp[id] % PER_LEVEL,
          .needTotalTechnologyExp = PER_LEVEL,
          .technologyIsFullLevel = level == HIGHEST,
          .technologyLevel = level,
          .technologyIcon = iconOf(id),
          .officialCondition = say(player, "General or higher | 将军及以上"),
          .expOfBook = 10,
          .expOfGold = 30};
}

void showWorkshop(Session& player) {
  const Workshop& workshop = workshopOf(player);
  // The size of the growing list is the id of the next technology, so the panel lists them in the
  // order of ARTS.
  List<CountryTecnologyInfoData> arts;
  while (arts.size() < std::size(ARTS)) arts.push_back(artOf(player, arts.size()));
  // A total of 2350 is shown as level 2 with 350 of 1000 points.
  player.send(GC_COUNTRY_TECHNOLOGY_PANEL, {.workShopLevel = workshop.total / WORKSHOP_LEVEL,
                                            .curWorkShopExp = workshop.total % WORKSHOP_LEVEL,
                                            .totalWorkShopExp = WORKSHOP_LEVEL,
                                            .bookCount = workshop.books,
                                            .CD = workshop.cooldown.left(player),
                                            .contributeType = BY_BOOKS,
                                            .contributeCostCount = COST,
                                            .maxCD = Collection::LIMIT,
                                            .technologyList = arts});
}

// Charges the price and returns whether it was paid. Any way other than BY_GOLD is paid in books.
// When there are too few, the player is told and none are removed, so callers can give the goods
// as soon as this returns true.
bool pays(Session& player, i32 way, i32 price) {
  if (way == BY_GOLD) return take(player, {{CapitalType::GOLD, price}});
  if (workshopOf(player).books < price)
    return tell(player, "You do not have enough books. | 书简不足"), false;
  workshopOf(player).books -= price;
  return true;
}

void contribute(Session& player, i32 id, i32 way) {
  Workshop& workshop = workshopOf(player);
  // artOf uses a checked access, so an id out of range throws here, before anything is charged;
  // the unchecked access to the experience below relies on this. A negative id becomes a huge
  // index and fails in the same way.
  const CountryTecnologyInfoData art = artOf(player, static_cast<std::size_t>(id));
  if (art.technologyState == TechnologyState::RESTING)
    return tell(player, "Research on this has not started yet. | 此科技尚未研发");
  // The cooldown is tested before the payment, so a donor who has to wait is not charged. Three
  // donations in a row bring it to 1800 seconds, and the next is possible once it falls below
  // 1500.
  if (workshop.cooldown.left(player) >= Collection::LIMIT || !pays(player, way, COST)) return;
  // Both ways cost 10, but gold brings 30 points and books 10.
  const i32 gain = way == BY_GOLD ? art.expOfGold : art.expOfBook;
  workshop.exp[id] += gain;
  workshop.total += gain;
  workshop.cooldown.add(player, Collection::COOLDOWN);
  // The technology is built again here because the earlier copy holds the level and progress from
  // before the donation.
  player.send(GC_CONTRIBUTE_SUCCESS_PANEL, {.workShopLevel = workshop.total / WORKSHOP_LEVEL,
                                            .curWorkShopExp = workshop.total % WORKSHOP_LEVEL,
                                            .totalWorkShopExp = WORKSHOP_LEVEL,
                                            .bookCount = workshop.books,
                                            .CD = workshop.cooldown.left(player),
                                            .contributeType = way,
                                            .contributeCostCount = COST,
                                            .maxCD = Collection::LIMIT,
                                            .technology = artOf(player, static_cast<std::size_t>(id))});
}

// Lists one buff per technology. Its effect is a fixed 10 percent whatever the level, and it is
// shown as open from 100 points, which is level 1. The last one is offered for gold, the others
// for books.
void showBuffs(Session& player) {
  const Workshop& workshop = workshopOf(player);
  const Counts& taken = dayOf(player).buffs;
  List<TechnologyBuffInfoData> buffs;
  for (std::size_t id = 0; id < std::size(ARTS); ++id)
    buffs.push_back({.technologyID = static_cast<i32>(id),
                     .buffName = say(player, ARTS[id].first),
                     .buffIcon = iconOf(id),
                     .buffEffect = say(player, ARTS[id].second, 10),
                     .canExchangeCount = BUFFS_A_DAY,
                     .hasExchangeCount = taken[id],
                     .needBook = BUFF_PRICE,
                     .needGold = BUFF_PRICE,
                     .exchangeType = id == 3 ? BY_GOLD : BY_BOOKS,
                     .canExchange = taken[id] < BUFFS_A_DAY,
                     .hasOpen = workshop.exp[id] >= PER_LEVEL,
                     .exchangeCondition = say(player, "Unlocks at Lv.1 | 科技1级解锁")});
  player.send(GC_EXCHANGE_SHOP_PANEL, {workshop.books, buffs});
}

struct Product {
  BonusInfoData gain;
  const char* source = nullptr;
  i32 books, most;
};
// The position is the product's id and the index of its count in Shop::taken. The last two numbers
// are the price in books and the most that can be bought in one period.
const Product PRODUCTS[] = {{{CapitalType::SILVER, 20'000}, "From the mint | 官铸银两", 15, 3},
                            {{CapitalType::WOOD, 12'000}, "From the royal woods | 御林木材", 15, 3},
                            {{CapitalType::FOOD, 30'000}, "From the granary | 官仓军粮", 20, 2},
                            {{CapitalType::STEEL, 2000}, "From the armoury | 武库镔铁", 30, 1}};

struct Shop {
  Period renewal{7200};
  std::array<i32, std::size(PRODUCTS)> taken{};
};
// Clears the purchase counts when a new period starts, so the limits apply to one period and not
// to a calendar day.
Shop& shopOf(Session& player) {
  Shop& shop = kept<Shop>(player, "technologyShop");
  if (shop.renewal.isNew(player)) shop.taken = {};
  return shop;
}

void showProducts(Session& player) {
  Shop& shop = shopOf(player);
  List<CountryTechnologyShopProductInfoData> products;
  for (const Product& product : PRODUCTS)
    products.push_back({.productId = static_cast<i32>(products.size()),
                        .bonuse = {product.gain},
                        .tip = say(player, product.source),
                        .exchange = product.books,
                        .maxTimes = product.most,
                        .currTimes = shop.taken[products.size()]});
  player.send(GC_COUNTRY_TECHNOLOGY_SHOP_PANEL, {products, shop.renewal.left(player)});
}

void exchange(Session& player, const List<i32>& of) {
  // The request carries the product's id as its first entry; an empty list throws.
  const auto id = static_cast<std::size_t>(of.at(0));
  // The checked access also guards the lookups in PRODUCTS, since both arrays have the same
  // length. The limit is tested before the payment, so a product that is sold out costs no books.
  if (i32& taken = shopOf(player).taken.at(id);
      taken < PRODUCTS[id].most && pays(player, BY_BOOKS, PRODUCTS[id].books)) {
    ++taken;
    reward(player, {PRODUCTS[id].gain});
    showBuffs(player);  // updates the number of books
  }
  showProducts(player);
}

}  // namespace

ANSWERS {
  server.on(CG_REQ_COUNTRY_TECHNOLOGY_PANEL, showWorkshop);
  server.on(CG_REQ_CONTRIBUTE, contribute);
  server.on(CG_REQ_START_DEVELOPE, [](Session& player, i32 id) {
    // Sets the flag and reads its old value in one step: a technology at rest starts being
    // researched, while one already under research only brings the message.
    if (std::exchange(workshopOf(player).isStudied.at(id), true))
      tell(player, "This is already being researched. | 该科技正在研发中。");
    showWorkshop(player);
  });
  server.on(CG_REQ_RESET_CONTRIBUTE_CD, [](Session& player) {
    Wait& cooldown = workshopOf(player).cooldown;
    // Gold is taken only while a cooldown is running, so a needless request costs nothing. If the
    // payment fails, the cooldown stays.
    if (!cooldown.isOver(player) && take(player, {{CapitalType::GOLD, RESET_GOLD}})) cooldown = {};
    showWorkshop(player);
  });
  server.sells(
      PaidAction{"COUNTRY_TECHNOLOGY_CD"},
      [](Session& player) {
        // Refuses when there is no cooldown to clear; otherwise the result is the price.
        return workshopOf(player).cooldown.isOver(player)
                   ? refuse(player, "You can donate right away. | 现在即可捐献。")
                   : RESET_GOLD;
      },
      [](Session& player) {
        workshopOf(player).cooldown = {};
        showWorkshop(player);
      });
  server.on(CG_REQ_EXCHANGE_SHOP_PANEL, showBuffs);
  server.on(CG_REQ_EXCHANGE_BUFF, [](Session& player, i32 id, i32 way) {
    // The count is a reference into the day's record, so the increase lasts until the next day. It
    // is tested before the payment, so a third purchase of the same buff is not charged.
    if (i32& taken = dayOf(player).buffs.at(id); taken < BUFFS_A_DAY && pays(player, way, BUFF_PRICE))
      ++taken;
    showBuffs(player);
  });
  server.on(CountrytechnologyshopCGMessage::CG_COUNTRY_TECHNOLOGY_SHOP_PANEL, showProducts);
  server.sells(PaidAction{"COUNTRY_TECHNOLOGY_EXCHANGE"}, 0, exchange);
}

}  // namespace realm
