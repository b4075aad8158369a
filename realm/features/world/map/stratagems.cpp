// The stratagems of officials, the loot of ruins, and an army that moves around on the home map.
#include "engine/core/random.h"
#include "game/model/capital_type.h"
#include "game/net/message/buff.h"
#include "game/net/message/crossleague.h"
#include "game/net/message/worldexpedition.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BuffCGMessage;
using namespace BuffGCMessage;
using namespace WorldexpeditionGCMessage;

// LIFE and REST are in seconds, while setTimeout() counts in milliseconds, so LIFE is multiplied
// by 1000 there. OWN and FOREIGN fill cityBelong and ANY fills battleState in the list that the
// client gets.
constexpr i32 LIFE = 600, REST = 120, OWN = 1, FOREIGN = 2, ANY = -1;
constexpr i32 HOST_CAMP = 18;
constexpr i64 HOST_REST = 45'000;

// The id is at once the key of the player's waiting time, the buff's template and its icon, so the
// list and the buff on a city must go on using the same number.
constexpr struct {
  i32 id, hero, cityBelong;
  const char *name = nullptr, *desc = nullptr;
} STRATAGEMS[] = {
    {1, Roster::ZHOU_YU, FOREIGN, "Fire Attack | 火攻",
     "Burns the stores of an enemy city. | 焚烧敌方城池的粮草。"},
    {2, Roster::ZHUGE_LIANG, OWN, "Empty Fort | 空城计",
     "Attackers of your city lose heart. | 进攻我方城池的敌军士气下降。"},
    {3, Roster::CAO_CAO, OWN, "War Drums | 擂鼓",
     "The defenders of your city strike harder. | 我方城池守军攻击提升。"},
};

// The operator [] makes an entry at the first use, so a stratagem that the player has never used
// can be asked for as well. The result is a reference: set() on it changes what is kept.
Wait& restOf(Session& player, i32 id) { return kept<std::map<i32, Wait>>(player, "stratagems")[id]; }

void tellOfficials(Session& player) {
  List<CivilOfficialData> officials;
  for (const auto& known : STRATAGEMS)
    officials.push_back({.civilTmplId = known.id,
                         .headIcon = static_cast<i16>(known.hero),
                         .leftCdTime = restOf(player, known.id).left(player),
                         .lifeTime = LIFE,
                         .cdTime = REST,
                         .buffName = say(player, known.name),
                         .buffDesc = say(player, known.desc),
                         .buffTmplId = known.id,
                         .effectIconId = known.id,
                         .suitTerrains = {1, 2, 3, 4, 5},
                         .cityBelong = known.cityBelong,
                         .battleState = ANY});
  player.send(GC_CIVIL_BUFF_LIST, {.civils = officials});
}

// Puts the buff on a city of the map in view, tells the client, and sets a timer that takes it off
// again. A request that fails a check gets no reply.
void useStratagem(GameServer& server, Session& player, i32 id, i32 cityId) {
  Map& map = mapOf(player, mapInView(player));
  const auto* known = std::ranges::find_if(STRATAGEMS, [=](const auto& one) { return one.id == id; });
  // The id is checked first, so restOf() makes no entries for ids outside the table.
  if (known == std::end(STRATAGEMS) || !map.cities.contains(cityId) || !restOf(player, id).isOver(player))
    return;
  // The rest belongs to the stratagem, not to the city: after 120 seconds it can be used on a
  // second city while the first still has 480 seconds of its buff left.
  restOf(player, id).set(player, REST);
  List<BuffInfoData>& buffs = map.cities[cityId].buffs;
  const auto isOfThis = [=](const BuffInfoData& buff) { return buff.buffTmplId == id; };
  // A city holds each buff once. Used again after 120 seconds, the old one goes and the new one
  // runs its full time, until second 720.
  std::erase_if(buffs, isOfThis);
  buffs.push_back({.buffTmplId = id,
                   .name = say(player, known->name),
                   .icon = id,
                   .desc = say(player, known->desc),
                   .leftTime = LIFE,
                   .visible = 1});
  // The map of the league war uses the messages of the home map.
  const bool isCross = map.family() == MapFamily::Cross && map.kind != MapKind::CrossAlliance;
  if (isCross)
    player.send(GC_CROSS_BUFF_ADD, {.targetId = cityId, .buff = buffs.back()});
  else
    player.send(GC_BUFF_ADD, {.targetId = cityId, .buff = buffs.back()});
  // The new object takes the place of the one from an earlier use on the same city, and the
  // earlier timer ends with it. Otherwise that timer would lift the renewed buff at second 600.
  const Ref<Object> lifting = map.stratagems[{cityId, id}] = make<Object>();
  // The session may be gone after ten minutes, so the timer holds the role and looks for its
  // session then. The buff leaves the city even if nobody is there to be told.
  setTimeout(lifting.get(), LIFE * 1000, [=, &server, &map, &role = player.role()] {
    std::erase_if(map.cities[cityId].buffs, isOfThis);
    Session* lord = server.sessionOf(role);
    if (lord && isCross) lord->send(GC_CROSS_BUFF_REMOVE, {.targetId = cityId, .buffid = id});
    if (lord && !isCross) lord->send(GC_BUFF_REMOVE, {.targetId = cityId, .buffid = id});
  });
}

// One request takes one portion from a ruin: with 3 left, the player gets 5,000 silver and 2
// remain. The list is sent in any case, so the client's count agrees again after a vain request.
void takeBooty(Session& player, i32 cityId) {
  for (ConquerCityInfoOfMsgData& ruin : ruinsOf(player)) {
    if (ruin.cityId != cityId || ruin.bootyLeft <= 0) continue;
    --ruin.bootyLeft;
    giveCurrency(player, CapitalType::SILVER, 5000);
    tell(player, "Spoils: 5,000 silver. | 获得战利品：银币5000");
  }
  tellRuins(player);
}

void releaseHost(Session& player, const Map& map) {
  const WorldExpeditionTeamShowInfoData host{.teamId = "host",
                                             .name = say(player, "Northern Host | 北伐军"),
                                             .countryIndex = BattleType::COUNTRY_FARARMY,
                                             .cityId = HOST_CAMP};
  // The client must know the team before the first move of it arrives.
  player.send(GC_WORLD_EXPEDITION_SHOW_LIST, {.teams = {host}});
  // The timer's lifetime ends when the player disconnects or enters the map again.
  const auto roaming = make<Object>();
  player.role().features["host"] = Value::box(roaming);
  // The lambda is mutable because its own copy of the team remembers where the host stands from
  // one move to the next.
  setInterval(roaming.get(), HOST_REST, [lord = Weak(&player), team = host, &map]() mutable {
    const std::span<const i32> ways = map.files->neighbours(team.cityId);
    if (!lord || ways.empty()) return;
    // With three ways and a draw of 0.5, the product 1.5 is cut to index 1. The draw must stay
    // below 1, or the index would pass the end.
    const i32 next = ways[static_cast<std::size_t>(randomUnit() * static_cast<double>(ways.size()))];
    // The message needs both ends of the way, so the team's city changes only after it.
    lord->send(GC_WORLD_EXPEDITION_NPC_MOVE, {.citys = {team.cityId, next}, .team = team});
    team.cityId = next;
  });
}

}  // namespace

// The two requests name the city and the stratagem in opposite order, and the handler for the
// league turns them round.
ANSWERS {
  server.on(CG_REQUEST_CIVIL_LIST, tellOfficials);
  server.on(CG_USE_BUFF,
            [&server](Session& player, i32 id, i32 cityId) { useStratagem(server, player, id, cityId); });
  server.on(
      CrossleagueCGMessage::CG_CROSS_LG_USE_STRATAGEM,
      [&server](Session& player, i32, i32 cityId, i32 id) { useStratagem(server, player, id, cityId); });
  server.on(ConquercityCGMessage::CG_CONQUER_REWARD, takeBooty);
  mapEntered().add(&server, [&server](Session& player, Map& map) {
    if (server.speaksUnasked && map.kind == MapKind::Home) releaseHost(player, map);
  });
}

}  // namespace realm
