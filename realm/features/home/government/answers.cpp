/*
 * Presents one affair at a time from a fixed table and pays out the resources of the choice taken.
 * Free choices arrive as a plain message and those that cost gold through the server's sales, but
 * both end in adopt, which moves on to the next affair, raises loyalty and uses up one of the
 * day's affairs. Full loyalty can be exchanged for a chest, which sets it back to 0. The state is
 * read through governmentOf, which also renews the daily number.
 */
#include "game/model/capital_type.h"
#include "game/net/message/politics.h"

#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The daily affairs. Each one offers two choices, and both raise the people's loyalty.

namespace realm {
namespace {
using namespace PoliticsCGMessage;
using namespace PoliticsGCMessage;
using namespace RoleProperties;
using namespace Roster;

// A new player starts at 50 and fills the bar with two affairs. After a chest it takes four.
constexpr i16 MOST_LOYAL = 100, PLEASED = 25;
constexpr i8 AFFAIRS_A_DAY = 10;

struct Choice {
  const char* name = nullptr;
  i32 icon;
  i16 bonusType;
  // A gold price of 0 marks a choice that CG_ADOPT_EVENT accepts. Others must be bought.
  i32 amount, gold;
};
struct Affair {
  i32 picture;
  const char* about = nullptr;
  Choice choices[2];
};
// The order matters, because Government::affair is an index into this table and event numbers are
// derived from it. An entry can be added at the end without renumbering the others.
constexpr Affair AFFAIRS[] = {
    {1,
     "After a week of rain the river stands a hand below the dyke. The villages downstream ask what they "
     "shall do. | 连雨七日，河水距堤顶仅余一掌。下游各村请示对策。",
     {{"Send every man with a basket to the dyke. | 征发壮丁，担土护堤。", ZHUGE_LIANG, CapitalType::FOOD,
       3000, 0},
      {"Pay masons to build it in stone. | 雇请石匠，改筑石堤。", SUN_QUAN, CapitalType::FOOD, 9000, 10}}},
    {2,
     "Two merchants claim the same stall at the north gate. Each has a witness, and each witness is his "
     "cousin. | 两名商人争夺北门的同一个摊位。各有证人，而证人都是自家表亲。",
     {{"Let them share it, a day each. | 两家轮流，各用一日。", LIU_BEI, CapitalType::SILVER, 3000, 0},
      {"Build a second row of stalls. | 加建一排摊位。", GAN_NING, CapitalType::SILVER, 9000, 10}}},
    {3,
     "Bandits have been seen in the hills. The woodcutters will not go out without an escort. | "
     "山中有盗匪出没，樵夫无人护送不敢进山。",
     {{"Lend them twenty spearmen. | 拨二十名枪兵护送。", ZHAO_YUN, CapitalType::WOOD, 2500, 0},
      {"Hunt the bandits down before they settle. | 趁其未稳，进山清剿。", ZHANG_FEI, CapitalType::WOOD, 8000,
       10}}},
    {4,
     "The granary keeper swears that the rats took forty sacks. Nobody has seen a rat that large. | "
     "仓吏发誓说老鼠偷走了四十袋粮。可谁也没见过那么大的老鼠。",
     {{"Count the sacks every evening. | 每晚清点粮袋。", TAISHI_CI, CapitalType::FOOD, 3000, 0},
      {"Replace the keeper, and the locks. | 换掉仓吏，也换掉锁。", GUAN_YU, CapitalType::FOOD, 9500, 12}}},
    {5,
     "An old smith offers to teach his craft before he dies. His price is a house with a view of the river. "
     "| 一位老铁匠愿在有生之年传授技艺，只求一所临河的宅院。",
     {{"Give him a room behind the forge. | 铁匠铺后给他一间屋。", HUANG_ZHONG, CapitalType::STEEL, 1500, 0},
      {"Give him his house. | 赐他宅院。", LU_XUN, CapitalType::STEEL, 5000, 15}}},
    {6,
     "The people ask for lanterns and music at the full moon. The treasurer asks for silence. | "
     "百姓请求月圆夜张灯奏乐，司库只求清静。",
     {{"Let every street bring its own lanterns. | 令各街自备灯火。", DIAOCHAN, CapitalType::SILVER, 2500, 0},
      {"Open the palace garden for the night. | 开放王宫后苑一夜。", SUN_SHANGXIANG, CapitalType::SILVER,
       8500, 10}}}};

// Whatever is not silver, wood or steel counts as food, so a new kind of bonus in the table needs
// a case here.
i32 propertyOf(i32 currency) {
  return currency == CapitalType::SILVER  ? ROLEBASE_SILVER
         : currency == CapitalType::WOOD  ? ROLEBASE_WOOD
         : currency == CapitalType::STEEL ? ROLEBASE_STEEL
                                          : ROLEBASE_FOOD;
}

// Only left is renewed each day. The position in the table and the loyalty carry over.
struct Government {
  std::size_t affair = 0;
  i16 loyalty = 50;
  i8 left = AFFAIRS_A_DAY;
  i32 day = 0;
};
Government& governmentOf(Session& player) {
  Government& government = kept<Government>(player, "politics");
  const i32 day = today(player);
  // Stores today's date and compares the old one in a single step, so the first access on a new
  // day restores the ten affairs. No timer at midnight is needed, but code that reads left must
  // come through here.
  if (std::exchange(government.day, day) != day) government.left = AFFAIRS_A_DAY;
  return government;
}

// Returns the choice for an eventId, which consists of the affair's number and the position of the choice.
const Choice* choiceOf(Government& government, i32 eventId) {
  // Each affair owns two numbers: index 2 has 5 and 6, and 6 selects its second choice. A number
  // from an affair already settled no longer fits the current one and gives null, so a repeated
  // request does not pay twice.
  const i32 first = static_cast<i32>(government.affair) * 2 + 1;
  if (government.left <= 0 || eventId < first || eventId > first + 1) return nullptr;
  return &AFFAIRS[government.affair].choices[eventId - first];
}

void openChest(Session& player) {
  const List<BonusInfoData> content = {{CapitalType::SILVER, 20'000}, {CapitalType::FOOD, 20'000}};
  // Callers check that loyalty is full. Setting it to 0 here keeps the same bar from paying for a
  // second chest.
  governmentOf(player).loyalty = 0;
  give(player, content);
  player.send(GC_UPDATE_LOYAL, {.loyalty = 0, .maxLoyalty = MOST_LOYAL, .bonuses = content});
}

void adopt(Session& player, i32 eventId) {
  Government& government = governmentOf(player);
  // Checked again here, because the sale passes on the event number without looking at it. The
  // pointer leads into the constant table, so it stays valid when the affair changes below.
  const Choice* choice = choiceOf(government, eventId);
  if (!choice) return;
  government.affair = (government.affair + 1) % std::size(AFFAIRS);
  // A player who has not claimed a full chest stays at 100: 100 + 25 is cut back, and the surplus
  // is lost.
  government.loyalty = std::min<i16>(static_cast<i16>(government.loyalty + PLEASED), MOST_LOYAL);
  player.add(propertyOf(choice->bonusType), choice->amount);
  player.send(GC_ADOPT_EVENT, {.bonuses = {{choice->bonusType, choice->amount}}});
  // The client closes the window after the last affair, and the player could not claim a full chest any more.
  if (--government.left == 0 && government.loyalty == MOST_LOYAL) openChest(player);
  player.set(ROLEBASE_POLITICS_AMOUNT, government.left);
  reportDeed(player, Deed::SettleAffair);
}

}  // namespace

ANSWERS {
  server.entered.add(
      &server, [](Session& player) { player.set(ROLEBASE_POLITICS_AMOUNT, governmentOf(player).left); });
  watch(server, [](Session& player) {
    // Calling governmentOf renews the number when the day changes, so a player who stays online
    // sees the new affairs without entering again.
    const i32 left = governmentOf(player).left;
    if (player.number(ROLEBASE_POLITICS_AMOUNT) != left) player.set(ROLEBASE_POLITICS_AMOUNT, left);
  });
  server.helps[148] = {
      "Ten affairs come before you each day. Settle each in one of two ways. | "
      "每日有十件政务，每件有两种处置。",
      "Costlier advice brings more. | 花费越多，收获越丰。",
      "Every affair that you settle makes the people more loyal. Once they are fully loyal, they fill the "
      "chest for you. | 每处理一件政务都会提升民忠；民忠满值时可领取宝箱。"};

  server.on(CG_REQUEST_EVENT_INFO, [](Session& player) {
    Government& government = governmentOf(player);
    const Affair& affair = AFFAIRS[government.affair];
    List<PoliticesEventInfo> choices;
    for (const Choice& choice : affair.choices)
      choices.push_back({.eventId = static_cast<i32>(government.affair * 2 + choices.size() + 1),
                         .name = say(player, choice.name),
                         .bonusType = choice.bonusType,
                         .amount = choice.amount,
                         .gold = choice.gold,
                         .icon = choice.icon});
    player.send(GC_UPDATE_EVENT_INFO, {.politicsMaxAmount = AFFAIRS_A_DAY,
                                       .politicsAmount = government.left,
                                       .backgroundIcon = affair.picture,
                                       .loyalty = government.loyalty,
                                       .name = say(player, affair.about),
                                       .maxLoyalty = MOST_LOYAL,
                                       .events = choices});
  });
  server.on(CG_ADOPT_EVENT, [](Session& player, i32 eventId) {
    const Choice* choice = choiceOf(governmentOf(player), eventId);
    // A choice with a price is ignored here; otherwise it could be had without paying.
    if (choice && choice->gold == 0) adopt(player, eventId);
  });
  auto price = [](Session& player, const List<i32>& parameters) {
    // The first parameter is the event number. A missing or outdated one is refused instead of
    // being given a price.
    const Choice* choice = parameters.empty() ? nullptr : choiceOf(governmentOf(player), parameters[0]);
    return choice ? choice->gold : refuse(player, "This affair is already settled. | 此政务已处理。");
  };
  server.sells(ConsumeType::ADOPT_EVENT, price, [](Session& player, const List<i32>& parameters) {
    if (!parameters.empty()) adopt(player, parameters[0]);
  });
  server.on(CG_GIVE_LOYAL_REWARD, [](Session& player) {
    // Serves players who fill the bar before the day's last affair; after the last one, adopt
    // opens the chest itself.
    if (governmentOf(player).loyalty == MOST_LOYAL) openChest(player);
  });
}

}  // namespace realm
