/*
 * Sends requests to move items and remembers each one until it is settled. moveItem first drops
 * the settled entries, then sends only if no entry for the same item and place is left.
 * putOnOptimalEquip sends its pieces through the same check, so repeated taps do not repeat
 * requests.
 */
#include "game/service/equipping.h"

#include "engine/core/clock.h"
#include "framework/logger/log.h"
#include "game/base/words.h"
#include "game/component/answer_wait.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/refusal.h"
#include "game/model/item_model_locator.h"
#include "game/net/message/item.h"

namespace game {

namespace {

// A request to move the item with this uuid away from its place.
struct Move {
  i16 bag, index;
  Long wearer;
  Text uuid;
  i64 time;
  bool isUnderWay() const {
    const CommonItem* there = items().getItem(bag, index, wearer);
    // An empty place or another uuid there means that the item has moved.
    return there && there->uuid == uuid && Clock::millis() - time < ANSWER_PATIENCE;
  }
};

struct Moves final : Owner {
  List<Move> sent;
  Moves() {
    // The callback is not told which move was refused, so it forgets those that are at least
    // REFUSAL_DELAY old and keeps the younger ones.
    afterRefusal(*this, [this] {
      std::erase_if(sent, [](const Move& move) { return Clock::millis() - move.time >= REFUSAL_DELAY; });
    });
  }
};

}  // namespace

void moveItem(const CommonItem& item, i16 from, i16 to, i16 place, Long hero) {
  static auto& moves = *new Moves;
  std::erase_if(moves.sent, [](const Move& move) { return !move.isUnderWay(); });
  const auto isThisOne = [&](const Move& move) {
    return move.uuid == item.uuid && move.bag == from && move.index == item.index;
  };
  if (std::ranges::any_of(moves.sent, isThisOne)) return;
  moves.sent.push_back({from, item.index, hero, item.uuid, Clock::millis()});
  ItemCGMessage::CG_MOVE_ITEM(from, item.index, to, place, hero);
}

bool putOnOptimalEquip(Long heroUuid) {
  const Items better = items().getOptimalEquip(heroUuid);
  for (const auto& piece : better) {
    Log::log(&items(),
             StringUtil::substitute("send move name={0} rarity={1} specAttrsLength={2} specAttrsTotal={3}",
                                    piece->name, piece->rarity, piece->specAttrs.size(), piece->specAllLv()));
    // Positions count from 1 and places from 0: position 3 goes to place 2.
    moveItem(*piece, BagKind::BAG, BagKind::WORN, static_cast<i16>(piece->position - 1), heroUuid);
  }
  if (better.empty())
    TipManager::bubble(tr("cocos.equipnoChange"));
  else
    TipManager::bubble(tr("cocos.equipnoChangeC"), nullptr, {.color = ColorUtil::GREEN});
  // True means that better pieces were found, even if moveItem held back some that were already
  // under way.
  return !better.empty();
}

}  // namespace game
