// Three opponents per round. Each one has preferred hands and gives a reward when defeated.
#include "game/model/capital_type.h"
#include "game/net/message/drinking.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace DrinkingCGMessage;
using namespace DrinkingGCMessage;
using namespace DrinkingResult;

// A player starts with five games that cost no gold: three free ones and two for tokens.
constexpr i32 FREE_GAMES = 3, FIRST_TOKENS = 2, PRICE = 10, DRINKERS = 3;

// Each round takes the next DRINKERS entries and wraps around at the end. The number of entries
// must stay a multiple of DRINKERS, or sendPanel would read past the end.
constexpr i32 GUESTS[] = {Roster::ZHANG_FEI, Roster::GUAN_YU,  Roster::LU_BU,
                          Roster::CAO_CAO,   Roster::ZHAO_YUN, Roster::ZHOU_YU};
constexpr i32 HANDS[] = {2, 1, 3, 1, 2};  // the opponent's hands, in a fixed sequence

// hero is the index of the current opponent and reaches 3 when all of them are beaten. games runs
// on through all rounds, because it picks the opponent's next hand.
struct Table {
  i32 round = 1, hero = 0, games = 0, free = FREE_GAMES, tokens = FIRST_TOKENS;
  i32 playerHand = 0, heroHand = 0;
  bool hasWon = false;  // the reward has not been claimed yet
};
Table& tableOf(Session& player) { return kept<Table>(player, "drinking"); }
// The three opponents pay 4000, 8000 and 12000 silver.
BonusInfoData rewardOf(i32 hero) { return {CapitalType::SILVER, 4000 * (hero + 1)}; }

void sendPanel(Session& player) {
  const Table& table = tableOf(player);
  List<DrinkingHeroData> heroes;
  for (i32 i = 0; i < DRINKERS; ++i) {
    // Round 1 starts at entry 0, round 2 at entry 3, and round 3 at entry 0 again. findFigure must
    // know every entry of GUESTS, because its result is dereferenced at once.
    const Figure& figure = *findFigure(GUESTS[(table.round - 1) * DRINKERS % std::ssize(GUESTS) + i]);
    heroes.push_back({.heroID = figure.heroID,
                      .bonusType = rewardOf(i).bonusType,
                      .bonusCount = rewardOf(i).bonusValue,
                      .heroName = say(player, figure.name),
                      .headID = figure.heroID,
                      .halfBodyID = figure.heroID,
                      .isComplete = i < table.hero});
  }
  player.send(GC_DRINKING_GAME_PANEL_INFO,
              {.planCount = table.round,
               .heroIndex = table.hero,
               .leftCount = table.free,
               .leftDinkingTokenCount = table.tokens,
               .goldCost = std::to_string(PRICE),
               .drinkingHeros = heroes,
               .bonuses = table.hasWon ? List<BonusInfoData>{rewardOf(table.hero)} : List<BonusInfoData>{},
               .playerGesture = table.playerHand,
               .heroGesture = table.heroHand});
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_DRINKING_GAME_PANEL_INFO, sendPanel);
  server.on(CG_DRINKING_GAME, [](Session& player, i32 hand) {
    Table& table = tableOf(player);
    // A won reward must be claimed before the next game, because the next result overwrites
    // hasWon.
    if (hand < 1 || hand > 3 || table.hasWon) return;
    if (table.hero >= DRINKERS)
      return tell(player, "All three are under the table. Invite others! | 三位英雄都已醉倒，请邀请他人！");
    // One game uses up one free game, one token or the price, in this order. A failed payment
    // returns before games advances, so the opponent's next hand stays the same.
    if (table.free > 0)
      --table.free;
    else if (table.tokens > 0)
      --table.tokens;
    else if (!player.pay(PRICE))
      return;
    table.playerHand = hand;
    table.heroHand = HANDS[table.games++ % std::ssize(HANDS)];
    // Each hand beats the next one, and the last hand beats the first.
    const i32 result = hand == table.heroHand ? DRAWN : hand % 3 + 1 == table.heroHand ? WON : LOST;
    // Hand 3 against 1 wins, because 3 % 3 + 1 is 1. Hand 2 against 1 gives 3 and loses. After a
    // draw or a loss hero does not move, so the next game is against the same opponent.
    table.hasWon = result == WON;
    player.send(GC_DRINKING_GAME_RESULT, {.gameResult = result,
                                          .heroIndex = table.hero,
                                          .leftCount = table.free,
                                          .leftDinkingTokenCount = table.tokens,
                                          .playerGesture = hand,
                                          .heroGesture = table.heroHand});
  });
  server.on(CG_CLAIM_DRINKING_BONUS, [](Session& player) {
    Table& table = tableOf(player);
    // The flag is cleared in the same step that tests it, so a second claim for the same win gives
    // nothing.
    if (!std::exchange(table.hasWon, false)) return;
    reward(player, {rewardOf(table.hero)});
    // hero moves on only after the reward is given, because rewardOf depends on it.
    ++table.hero;
    player.send(GC_CLAIM_DRINKING_BONUS_SUCCESS,
                {say(player, "He drinks, and pays! | 对手认输饮酒，奖励到手！")});
    sendPanel(player);
  });
  server.on(CG_DRINKING_HERO_FRESH, [](Session& player) {
    Table& table = tableOf(player);
    // Going back to opponent 0 with a reward waiting would change it to the first opponent's 4000
    // silver.
    if (table.hasWon) return;
    // A new round can start before all three are beaten. It does not refill the free games or
    // tokens.
    table.hero = 0;
    ++table.round;
    sendPanel(player);
  });
  server.helps[15] = {
      "The fist blunts the scissors, the scissors cut the cloth, the palm covers the fist. | "
      "石头胜剪刀，剪刀胜布，布胜石头。",
      "Free games come first, then tokens, then gold. | 依次消耗免费次数、行酒令与金币。"};
}

}  // namespace realm
