// The list of players who have conquered the ruins of the player's country. The player can join them.
#include "game/model/world/world_model.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace ConquercityCGMessage;
using namespace ConquercityGCMessage;

// The length of this list matters too: join and tellConquerors use it to tell whether the player
// is among the conquerors. It must not be empty, because tellBooty takes its first entry as the
// leader.
List<ConquerRoleInfoOfMsgData> firstConquerors(Session& player) {
  return {{.name = say(player, "Old Huang | 老黄"), .hairImg = 100002, .level = 64},
          {.name = say(player, "Swift Lin | 林如风"), .hairImg = 100001, .level = 58}};
}

void tellConquerors(Session& player, i32 cityId) {
  // Without a ruin in this city there is no list to show, and the client gets no answer.
  const ConquerCityInfoOfMsgData* ruin = ofCity(ruinsOf(player), cityId);
  if (!ruin) return;
  List<ConquerRoleInfoOfMsgData> conquerors = firstConquerors(player);
  // No separate flag is kept for joining. With two fixed conquerors, a count of 3 means that the
  // player has joined; the player is then added at the end of the list and can't join again.
  const bool hasJoined = ruin->conquerCount > std::ssize(conquerors);
  const RoleInfoData& lord = player.role().info;
  if (hasJoined) conquerors.push_back({.name = lord.name, .hairImg = lord.hairImg, .level = lord.level});
  player.send(GC_CONQUER_ROLE_LIST, {.cityId = cityId, .conquerors = conquerors, .canConquer = !hasJoined});
}

// The count is set and not raised, so joining twice still leaves it at 3. It must change before
// the two messages below, which are built from the ruins.
void join(Session& player, i32 cityId) {
  if (ConquerCityInfoOfMsgData* ruin = ofCity(ruinsOf(player), cityId))
    ruin->conquerCount = static_cast<i32>(firstConquerors(player).size()) + 1;
  tellRuins(player);
  tellConquerors(player, cityId);
}

void tellNoRuins(Session& player) { tell(player, "No city lies in ruins now. | 目前没有城池沦为废墟"); }

void tellBooty(Session& player) {
  if (ruinsOf(player).empty()) return tellNoRuins(player);  // the client shows no empty list
  const Map& map = mapOf(player);
  // The same leader is shown as the conqueror of all ruins.
  const ConquerRoleInfoOfMsgData leader = firstConquerors(player).front();
  List<RuinInfoOfMsgData> ruins;
  for (const ConquerCityInfoOfMsgData& ruin : ruinsOf(player))
    ruins.push_back({.cityId = ruin.cityId,
                     .cityName = map.nameOf(ruin.cityId),
                     .leftTime = ruin.leftTime,
                     .conquerName = leader.name,
                     .conquerHairImg = leader.hairImg});
  player.send(GC_CONQUER_BOOTY_PANEL, {.ruins = ruins});
}

}  // namespace

ANSWERS {
  server.on(CG_CONQUER_ROLE_LIST, tellConquerors);
  server.on(CG_CONQUER_TOGETHER, join);
  server.on(CG_CONQUER_BOOTY, tellBooty);
  server.on(CG_BROWSE_RUIN, [](Session& player) {
    // The request names no city, so the first ruin is opened. The check for an empty list must
    // come before front().
    const auto& ruins = ruinsOf(player);
    ruins.empty() ? tellNoRuins(player) : tellConquerors(player, ruins.front().cityId);
  });
  server.helps[34] = {"A conquered city lies in ruins for a while. | 被征服的城池会在一段时间内化为废墟。",
                      "Lords of the kingdom that took it may join its conquerors and share its spoils. | "
                      "攻占方的主公可以加入征服者，分享战利品。"};
}

}  // namespace realm
