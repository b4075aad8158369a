/*
 * Gives the player food, silver and steel for provisions that grow with time. Nothing counts them
 * up: each request works out their number from one stored time, and taking some moves that time
 * forward. Looking, taking one and taking all run through the same function and end with the same
 * message.
 */
#include "game/model/capital_type.h"
#include "realm/features/world/cityInfo/output.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"

namespace realm {
namespace {

constexpr i64 HOUR = 3'600'000;
constexpr i32 MOST = 24, AT_FIRST = 6;
// The city of Wan, which doubles the steel production of the country that holds it.
constexpr i32 IRON_CITY = 29;

// Provisions increase by one per hour. Instead of their number, the time at which they were empty is stored.
i64 emptyAt(Session& player) {
  Value& kept = player.role().features["provisionsEmptyAt"];
  const i64 now = timeOf(player);
  // A new player starts with 6 provisions. After 30 hours away the time is pulled up to 24 hours
  // ago, so no more than 24 are ever there.
  kept = std::max(kept ? kept.toInt64() : now - AT_FIRST * HOUR, now - MOST * HOUR);
  return kept.toInt64();
}

ProvisionInfoData provisionsOf(Session& player) {
  const Map& map = mapOf(player);
  const i64 now = timeOf(player), waited = now - emptyAt(player);
  // After six and a half hours there are 6 provisions, and the next comes in 1800 seconds.
  ProvisionInfoData info{.section = static_cast<i16>(now / HOUR % 24),
                         .multiple = 1,
                         .situation = situationOf(player),
                         .cityName = map.nameOf(IRON_CITY),
                         .isCityUnlocked = 1,
                         .leftGetBonusTime = static_cast<i32>((HOUR - waited % HOUR) / 1000),
                         .leftProvisions = static_cast<i16>(waited / HOUR)};
  i32 steel = 1;
  for (const auto& [id, city] : map.cities) {
    if (city.country != player.role().info.country) continue;
    info.output += outputOf(*map.files->city(id));
    if (id == IRON_CITY) steel = 2;
  }
  // These are the amounts for one provision. An output of 1250 gives 1250 food, 625 silver and 125
  // steel, or 250 steel with the iron city.
  info.bonuses = {{CapitalType::FOOD, info.output},
                  {CapitalType::SILVER, info.output / 2},
                  {CapitalType::STEEL, info.output / 10 * steel}};
  return info;
}

void collect(Session& player, i32 most) {
  ProvisionInfoData info = provisionsOf(player);
  const i32 count = std::min<i32>(most, info.leftProvisions);
  if (count > 0) {
    // Moving the time by whole hours keeps the hour that has begun: six and a half hours less one
    // provision leave five and a half.
    player.role().features["provisionsEmptyAt"] = emptyAt(player) + count * HOUR;
    for (BonusInfoData& bonus : info.bonuses) bonus.bonusValue *= count;
    reward(player, info.bonuses);
  }
  player.send(WorldGCMessage::GC_PROVISION_INFO, {.provision = provisionsOf(player)});
}

}  // namespace

ANSWERS {
  server.on(WorldCGMessage::CG_REQUEST_PROVISION, [](Session& player) { collect(player, 0); });
  server.on(WorldCGMessage::CG_GET_PROVISION_BONUS, [](Session& player) { collect(player, 1); });
  server.on(WorldCGMessage::CG_GET_ALL_PROVISION_BONUS, [](Session& player) { collect(player, MOST); });
}

}  // namespace realm
