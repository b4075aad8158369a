#include "game/service/equipping.h"

#include "engine/core/clock.h"
#include "framework/logger/log.h"
#include "game/base/words.h"
#include "game/component/answer_wait.h"
#include "game/component/managers/tip_manager.h"
#include "game/model/item_model_locator.h"
#include "game/net/message/item.h"

namespace game {

void moveItem(const CommonItem& item, i16 from, i16 to, i16 place, Long hero) {
  struct Move {
    Text uuid;
    i16 bag, index;
    i64 time;
  };
  static auto& moves = *new List<Move>;  // of items that still lie where they lay
  const i64 now = Clock::millis();
  std::erase_if(moves, [&](const Move& move) {
    const bool hasMoved = move.uuid == item.uuid && (move.bag != from || move.index != item.index);
    return hasMoved || now - move.time >= ANSWER_PATIENCE;
  });
  if (std::ranges::count(moves, item.uuid, &Move::uuid) > 0) return;
  moves.push_back({item.uuid, from, item.index, now});
  ItemCGMessage::CG_MOVE_ITEM(from, item.index, to, place, hero);
}

bool putOnOptimalEquip(Long heroUuid) {
  const Items better = items().getOptimalEquip(heroUuid);
  for (const auto& piece : better) {
    Log::log(&items(),
             StringUtil::substitute("send move name={0} rarity={1} specAttrsLength={2} specAttrsTotal={3}",
                                    piece->name, piece->rarity, piece->specAttrs.size(), piece->specAllLv()));
    moveItem(*piece, BagKind::BAG, BagKind::WORN, static_cast<i16>(piece->position - 1), heroUuid);
  }
  if (better.empty())
    TipManager::bubble(tr("cocos.equipnoChange"));
  else
    TipManager::bubble(tr("cocos.equipnoChangeC"), nullptr, {.color = ColorUtil::GREEN});
  return !better.empty();
}

}  // namespace game
