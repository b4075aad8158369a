/*
 * Runs a game in which the player pays a play to shuffle three cards and turns one, or buys all
 * three at once. The state lives in one Cards record per player, and its phase decides which
 * operation is accepted: DEALT, then WASHED, then ONE_TURNED, with a purchase leading from DEALT
 * to ALL_TURNED. Turning cards pays out at once and raises the luck that scales later rewards. The
 * next three cards are dealt through enter, on request or on reopening.
 */
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/intention_gold.h"
#include "realm/features/events/draws.h"

namespace realm {
// A card game: three cards are dealt and shuffled, and the player turns one.
namespace {
using namespace IntentionGCMessage;
using namespace CardState;

constexpr i32 TYPE = WindowType::WINDOW_LUCKY_CARD, PRICE = 10, ALL = 60;

struct Cards {
  i8 phase = DEALT;
  i32 plays = 3, luck = 40, turn = 0;
};
Cards& cardsOf(Session& player) { return kept<Cards>(player, "luckyCards"); }
// Each turn takes its own three consecutive prizes: turn 2, place 1 is prize 7.
BonusInfoData cardAt(const Cards& cards, i32 place) { return prizeAt(cards.turn * 3 + place); }

// Keep these in ascending order of luck, because giveCard takes the last entry that matches. Luck
// 320 passes 100 and 300, so the reward is doubled; below 100 it stays single.
constexpr struct {
  i32 times, luck;  // luck at which the reward is multiplied
} SCALES[] = {{1, 100}, {2, 300}, {3, 600}, {5, 1000}};

void giveCard(Session& player, const Cards& cards, i32 place) {
  BonusInfoData card = cardAt(cards, place);
  i32 times = 1;
  for (const auto& scale : SCALES)
    if (cards.luck >= scale.luck) times = scale.times;
  card.bonusValue *= times;
  give(player, {card});
}

void sendCards(Session& player) {
  const Cards& cards = cardsOf(player);
  List<KeyIntValueInfoData> scales;
  for (const auto& scale : SCALES) scales.push_back({"×" + std::to_string(scale.times), scale.luck});
  player.send(GC_CARD_PANEL, {.intentionId = Activity::INSTANCE,
                              .panelType = cards.phase,
                              .leftTime = Activity::secondsLeft(player),
                              .scales = scales,
                              .luckyValue = cards.luck,
                              .cards = {cardAt(cards, 0), cardAt(cards, 1), cardAt(cards, 2)},
                              .batchBuy = 1,
                              .count = cards.plays,
                              .gold = ALL});
}

// If the player left after turning a card, the next cards are dealt when the event is opened again.
void enter(Session& player) {
  // A shuffled card set stays as it is here, so a play that was already used is not lost when the
  // player leaves before picking.
  if (Cards& cards = cardsOf(player); cards.phase >= ONE_TURNED) {
    cards.phase = DEALT;
    ++cards.turn;
  }
  sendCards(player);
}

const RunningActivity luckyCards{
    {.type = TYPE,
     .name = "Lucky Cards | 幸运翻牌",
     .desc = "Three cards, shuffled before your eyes. Pick one! | 三张好牌，洗牌后任选其一！",
     .enter = enter}};

}  // namespace

ANSWERS {
  server.on(IntentionCGMessage::CG_CARD_OPERATE, [](Session& player, i32, i32 operation, i32 place) {
    Cards& cards = cardsOf(player);
    if (operation == CardOperation::BEGIN && cards.phase == DEALT && cards.plays > 0) {
      --cards.plays;
      cards.phase = WASHED;  // the client shuffles the cards itself
    } else if (operation == CardOperation::PICK && cards.phase == WASHED) {
      cards.phase = ONE_TURNED;
      // An outside place is moved to the nearest card, so 7 turns the last one. The luck rises
      // afterwards: at 90 this card pays once, and the new 115 counts for the next.
      giveCard(player, cards, std::clamp(place, 0, 2));
      cards.luck += 25;
      sendCards(player);
    } else if (operation == CardOperation::NEW_TURN) {
      enter(player);
    }
  });
  server.sells(
      ConsumeType::INTENTION_CARD, [](Session&, const List<i32>& asked) { return PRICE * asked.at(0); },
      [](Session& player, const List<i32>& asked) {
        cardsOf(player).plays += asked.at(0);
        sendCards(player);
      });
  server.sells(
      ConsumeType::INTENTION_CARD_OPEN,
      [](Session& player) {
        // All cards can be bought only before the shuffle, which keeps a set from paying both
        // ways.
        return cardsOf(player).phase == DEALT ? ALL
                                              : refuse(player, "No cards have been dealt yet. | 尚未发牌。");
      },
      [](Session& player) {
        Cards& cards = cardsOf(player);
        cards.phase = ALL_TURNED;
        // No play is used, and all three cards are paid at the same luck.
        for (i32 place = 0; place < 3; ++place) giveCard(player, cards, place);
        cards.luck += 60;
        sendCards(player);
      });
  server.helps[10] = {"Each play shuffles the cards. Then pick one. | 消耗一次机会洗牌，任选一张翻开。",
                      "Your luck grows with every turn and multiplies your rewards. | "
                      "每次翻牌提升幸运值，幸运值越高奖励倍数越高。"};
}

}  // namespace realm
