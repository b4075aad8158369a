/*
 * Stores the player's own boss rank in the player model, and the boss's state, remaining time and
 * city in the home map's model. The city becomes both the main city and the only list entry.
 */
#include "game/net/message/worldboss.h"

#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"

namespace game {

RECEIVE(WorldbossGCMessage)
    .on(GC_WORLD_BOSS_RANK_PANLE, [](const auto& ranking) { player().myBossRank = Value::box(ranking.self); })
    .on(GC_CITY_STATE, [](const auto& boss) {
      WorldModel& map = WorldModelLocator::getInstance();
      map.worldBossState = boss.state;
      map.worldBossTime = boss.leftTime;
      map.worldBossMainCity = boss.cityId;
      map.worldBossArr = {boss.cityId};  // Provisional: he holds no other city.
      map.setWBTimeDesc(boss.leftTime);
    });

}  // namespace game
