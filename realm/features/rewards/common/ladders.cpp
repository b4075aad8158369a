/*
 * Implements the reward ladders that the programmes share, together with their prize series and
 * the closing of home screen entries. A ladder holds only rules: state combines them with the
 * player's claims, and claim, waiting and claimAll all go through state, so a step is judged the
 * same way everywhere. Named ladders register themselves on construction. An entry closed for the
 * day is noted with its day and put back by the watcher at the end.
 */
#include "realm/features/rewards/common/ladders.h"

#include "game/net/message/character.h"
#include "realm/server/kept.h"

namespace realm {
namespace {

// The list is created on first use, because ladders in other source files are constructed at
// start-up in no fixed order and may register before this file's own globals exist.
List<const Ladder*>& namedLadders() {
  static List<const Ladder*> ladders;
  return ladders;
}

using DaysOfClosing = std::map<i32, i32>;  // the day on which each function was closed

}  // namespace

// Registers the address, so a named ladder must stay in place for the whole run, as a constant at
// namespace scope does.
Ladder::Ladder(Rules rules) : rules(rules) {
  if (rules.name) namedLadders().push_back(this);
}

const List<const Ladder*>& Ladder::named() { return namedLadders(); }

i32 Ladder::state(Session& player, i32 step) const {
  // The range is checked before isReached is called, because some conditions use the step as an
  // array index and step numbers come straight from client requests.
  return rewardState(player, rules.kind, step,
                     step >= 1 && step <= rules.steps && rules.isReached(player, step));
}

bool Ladder::claim(Session& player, i32 step) const {
  if (state(player, step) != 1) return false;
  claimOnce(player, rules.kind, step, rules.rewards(step));
  return true;
}

List<i32> Ladder::waiting(Session& player) const {
  List<i32> steps;
  for (i32 step = 1; step <= rules.steps; ++step)
    if (state(player, step) == 1) steps.push_back(step);
  return steps;
}

void Ladder::claimAll(Session& player) const {
  for (i32 step : waiting(player)) claim(player, step);
}

std::function<i32(Session&)> readyIn(std::initializer_list<const Ladder*> ladders) {
  // Copies the pointers into a list, since the array behind an initializer_list is gone by the
  // time the function is called.
  return [ladders = List<const Ladder*>(ladders)](Session& player) {
    i32 ready = 0;
    for (const Ladder* ladder : ladders) ready += static_cast<i32>(ladder->waiting(player).size());
    return ready;
  };
}

i32 levelOf(Session& player) { return player.number(RoleProperties::ROLEBASE_LEVEL); }
i32 loginDays(Session& player) { return (isNewcomer(player) ? 1 : 3) + today(player); }

BonusInfoData plainPrize(i32 step) {
  // The kind repeats every five steps while the amount grows: step 2 gives 2 books, step 7 has a
  // worth of 2 and gives 4.
  const i32 worth = 1 + step / 5;
  switch (step % 5) {
    case 1: return {CapitalType::SILVER, 10'000 * worth};
    case 2: return itemBonus(ItemId::EXP_BOOK, 2 * worth);
    case 3: return {CapitalType::FOOD, 5000 * worth};
    case 4: return itemBonus(ItemId::REFINING_STONE, 3 * worth);
    default: return {CapitalType::GOLD, 20 * worth};
  }
}

BonusInfoData richPrize(i32 step) {
  // Grows every four steps: step 3 gives one great book, step 7 two.
  const i32 worth = 1 + step / 4;
  switch (step % 4) {
    case 1: return {CapitalType::GOLD, 100 * worth};
    case 2: return itemBonus(ItemId::gem(3), worth);
    case 3: return itemBonus(ItemId::GREAT_EXP_BOOK, worth);
    default: return itemBonus(ItemId::MASTER_CHEST, worth);
  }
}

void closeFunction(Session& player, i32 function) {
  const auto id = static_cast<i16>(function);
  // The client is told only if the entry was really there, so closing twice is harmless.
  if (std::erase(player.role().functions, id))
    player.send(CharacterGCMessage::GC_CLOSE_FUNC_LIST, {.ids = {id}});
}

void closeForToday(Session& player, i32 function) {
  kept<DaysOfClosing>(player, "closedToday")[function] = today(player);
  closeFunction(player, function);
}

ANSWERS {
  watch(server, [](Session& player) {
    // Closings of today stay in the map. Any other is undone and its record dropped, so the
    // function is added back once and not on each later call.
    std::erase_if(kept<DaysOfClosing>(player, "closedToday"), [&](const auto& closed) {
      const auto [function, day] = closed;
      if (day == today(player)) return false;
      player.role().functions.push_back(static_cast<i16>(function));
      // The client announces the functions of GC_OPEN_NEW_FUNC_LIST, but this one was open before.
      player.send(CharacterGCMessage::GC_CONDITION_CHAR_FUNC_STATES,
                  {.states = {{.funcId = function, .state = 1}}});
      return true;
    });
  });
}

}  // namespace realm
