/*
 * Sends the player's requests as the message that fits his map, because the map families have
 * separate messages for the same action. sendOn receives the cross, the dynasty and the remaining
 * variant, followed by the arguments they share; where the arguments differ or a family has no
 * such message, the functions choose by themselves. Requests about marches and cities are given
 * the family by the caller, while those about battles and tokens derive it from the player's state
 * at the time of the call. Some battle requests look at the type of the current battle first. No
 * state is kept here.
 */
#include "game/service/world/world_message_manager.h"

#include "game/constant/battle_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/battle.h"
#include "game/net/message/buff.h"
#include "game/net/message/cross.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/crossleague.h"
#include "game/net/message/crossrank.h"
#include "game/net/message/crossregimentwar.h"
#include "game/net/message/crossresource.h"
#include "game/net/message/crossteambattle.h"
#include "game/net/message/crosstournament.h"
#include "game/net/message/crosstraining.h"
#include "game/net/message/dreamland.h"
#include "game/net/message/dynasty.h"

namespace game::WorldMessageManager {
namespace {

using namespace BattleType;
using namespace CrossCGMessage;
using namespace CrossrankCGMessage;
using namespace CrosstournamentCGMessage;
using namespace CrossresourceCGMessage;
using namespace CrossteambattleCGMessage;
using namespace CrosstrainingCGMessage;
using namespace DreamlandCGMessage;
using namespace DynastyCGMessage;
namespace Battle = BattleCGMessage;
namespace Home = WorldCGMessage;
namespace Official = OfficialCGMessage;

constexpr i8 ITEMS_LAST = 0;

i32 battleType() { return battle().battleType; }
// Leaves out the team map, which playersMap considers only after the dynasty map.
bool isInCross() { return player().inCrossWorld || player().inCrossAlliance; }

// For the battlefield and tokens, the dynasty map has precedence over the alliance map.
MapFamily playersMapDynastyFirst() {
  // Differs from playersMap only if the dynasty and the alliance flag are both set: this gives
  // Dynasty, playersMap gives Cross. The cross world wins in both.
  return player().inWangchao && !player().inCrossWorld ? MapFamily::Dynasty : playersMap();
}

// The messages carry city and fog ids in 16 bits. 9001 fits, but an id above 32767 would wrap:
// 40000 becomes -25536.
i16 narrow(i32 id) { return static_cast<i16>(id); }
List<i16> narrow(const List<i32>& ids) { return {ids.begin(), ids.end()}; }

}  // namespace

// Several flags may be set at once, so the order of the tests decides: dynasty and team together
// give Dynasty. The dream land is never the result; requests for it need a caller that names the
// family.
MapFamily playersMap() {
  if (isInCross()) return MapFamily::Cross;
  if (player().inWangchao) return MapFamily::Dynasty;
  return player().inCrossTeam ? MapFamily::Cross : MapFamily::Home;
}

// Goes by the kind, not the family, because maps of one family are entered by different messages.
// Kinds without a case, such as CrossCountry, use the message of the cross world.
void enter(MapKind map) {
  switch (map) {
    case MapKind::Home: return Home::CG_ENTER_WORLD();
    case MapKind::Dynasty: return CG_ENTER_DYNASTY_MAP();
    case MapKind::DreamLand: return CG_ENTER_DREAM_LAND_MAP(0);
    case MapKind::CrossTeam: return CrossregimentwarCGMessage::CG_CROSS_RW_ENTER();
    case MapKind::CrossAlliance: return CrossleagueCGMessage::CG_CROSS_LG_ENTER();
    case MapKind::Jiuding: return CrossjiudingCGMessage::CG_CROSS_JIUDING_ENTER();
    default: return CG_ENTER_CROSS_MAP();
  }
}

// Nothing is sent for the dream land, so a caller there must not wait for an answer.
void requestStratagems(MapKind map) {
  if (map != MapKind::DreamLand) BuffCGMessage::CG_REQUEST_CIVIL_LIST();
}

void CG_START_MOVE(MapFamily map, i32 heroID, i32 targetCityID) {
  // sendOn has a single place for families other than cross and dynasty, so home and dream land
  // are told apart beforehand. Both functions need the same parameters for this choice to compile.
  const auto other = map == MapFamily::DreamLand ? CG_DREAM_LAND_START_MOVE : Home::CG_START_MOVE;
  sendOn(map, CG_CROSS_START_MOVE, CG_DYNASTY_START_MOVE, other, heroID, narrow(targetCityID));
}

// The list is the whole path; WorldMediator passes its last city as the target too, so both must
// be changed together.
void CG_REQUEST_MOVE(MapFamily map, i32 heroID, i32 targetCityID, const List<i32>& passByCities) {
  const auto other = map == MapFamily::DreamLand ? CG_DREAM_LAND_MOVE : Home::CG_REQUEST_MOVE;
  sendOn(map, CG_CROSS_REQUEST_MOVE, CG_DYNASTY_REQUEST_MOVE, other, heroID, narrow(targetCityID),
         narrow(passByCities));
}

// Other families send nothing. The ids arrive masked from WorldMediator::requestMove, so they have
// to fit into 16 bits after masking, not just before.
void CG_REQUEST_MOVE_ONE(MapFamily map, i32 heroID, i32 targetCityID, const List<i32>& passByCities) {
  if (map == MapFamily::Home) Home::CG_REQUEST_MOVE_ONE(heroID, narrow(targetCityID), narrow(passByCities));
}

// The counterpart for moveMaskMode 2, under the same conditions as CG_REQUEST_MOVE_ONE.
void CG_REQUEST_MOVE_TWO(MapFamily map, i32 heroID, i32 targetCityID, const List<i32>& passByCities) {
  if (map == MapFamily::Home) Home::CG_REQUEST_MOVE_TWO(heroID, narrow(targetCityID), narrow(passByCities));
}

// Unlike the start of a march, this makes no distinction for the dream land, which shares the home
// message.
void CG_STOP_MOVE(MapFamily map, i32 heroID) {
  sendOn(map, CG_CROSS_STOP_MOVE, CG_DYNASTY_STOP_MOVE, Home::CG_STOP_MOVE, heroID);
}

void CG_REQUEST_FOG_BATTLE_INFO(MapFamily map, i32 fogID) {
  if (map == MapFamily::Home) Home::CG_REQUEST_FOG_BATTLE_INFO(narrow(fogID));
}

// This and the two provision requests below are ignored outside the home family, so callers need
// not test the map but get no answer there.
void CG_REQUEST_PROVISION(MapFamily map) {
  if (map == MapFamily::Home) Home::CG_REQUEST_PROVISION();
}

void CG_GET_PROVISION_BONUS(MapFamily map) {
  if (map == MapFamily::Home) Home::CG_GET_PROVISION_BONUS();
}

void CG_GET_ALL_PROVISION_BONUS(MapFamily map) {
  if (map == MapFamily::Home) Home::CG_GET_ALL_PROVISION_BONUS();
}

void CG_REQUEST_WORLD_CITY_EXTRA_INFO(MapFamily map, i32 cityID) {
  sendOn(map, CG_REQUEST_CROSS_WORLD_CITY_EXTRA_INFO, CG_REQUEST_DYNASTY_WORLD_CITY_EXTRA_INFO,
         Home::CG_REQUEST_WORLD_CITY_EXTRA_INFO, narrow(cityID));
}

// Cross and dream land send nothing. sendOn would not do here, since it would use the home message
// for the dream land.
void CG_WORLD_CITY_INFO(MapFamily map) {
  if (map == MapFamily::Dynasty) CG_DYNASTY_CITY_INFO();
  if (map == MapFamily::Home) Home::CG_WORLD_CITY_INFO();
}

void CG_VIEW_WORLD_BATTLE(MapFamily map, i32 cityID) {
  sendOn(map, CG_CROSS_VIEW_WORLD_BATTLE, CG_DYNASTY_VIEW_WORLD_BATTLE, Home::CG_VIEW_WORLD_BATTLE,
         narrow(cityID));
}

// The dynasty map and the dream land use the home message; only the cross family is left out.
void CG_GUARDS_REFRESH_TIME(MapFamily map, i32 cityID) {
  if (map != MapFamily::Cross) Home::CG_GUARDS_REFRESH_TIME(narrow(cityID));
}

// The family comes from playersMapDynastyFirst, unlike in the other battle requests below, which
// use playersMap.
void CG_ENTER_BATTLEFIELD(Long heroUUID) {
  sendOn(playersMapDynastyFirst(), CG_CROSS_ENTER_BATTLEFIELD, CG_DYNASTY_ENTER_BATTLEFIELD,
         Battle::CG_ENTER_BATTLEFIELD, heroUUID);
}

// The city of origin is sent on the home map only. The cross and dynasty messages used here lack
// it, and with different arguments sendOn cannot be used.
void CG_AFFIRM_RETREAT_BATTLE(const List<Long>& heros, i32 cityId, i32 fromCity) {
  switch (playersMap()) {
    case MapFamily::Cross: return CG_CROSS_AFFIRM_RETREAT_BATTLE(heros, cityId);
    case MapFamily::Dynasty: return CG_DYNASTY_AFFIRM_RETREAT_BATTLE(heros, cityId);
    default: return Battle::CG_AFFIRM_RETREAT_BATTLE_V2(fromCity, heros, cityId);
  }
}

// Sends the city of origin on every map. It is the last parameter here but the first in the
// message; as both cities are plain numbers, the compiler would not notice if they were exchanged.
void CG_AFFIRM_RETREAT_BATTLE_NEW2(const List<Long>& heros, i32 cityId, i32 fromCity) {
  sendOn(playersMap(), CG_CROSS_AFFIRM_RETREAT_BATTLE_V2, CG_DYNASTY_AFFIRM_RETREAT_BATTLE_V2,
         Battle::CG_AFFIRM_RETREAT_BATTLE_V2, fromCity, heros, cityId);
}

void CG_AFFIRM_ASSAULT_BATTLE(const List<Long>& heros, i32 cityId) {
  sendOn(playersMap(), CG_CROSS_AFFIRM_ASSAULT_BATTLE, CG_DYNASTY_AFFIRM_ASSAULT_BATTLE,
         Battle::CG_AFFIRM_ASSAULT_BATTLE, heros, cityId);
}

// Only the home message contains the city of origin; on other maps fromCity is dropped and the
// call equals CG_AFFIRM_ASSAULT_BATTLE.
void CG_AFFIRM_ASSAULT_BATTLE_NEW(const List<Long>& heros, i32 cityId, i32 fromCity) {
  if (playersMap() == MapFamily::Home) return Battle::CG_AFFIRM_ASSAULT_BATTLE_V2(fromCity, heros, cityId);
  CG_AFFIRM_ASSAULT_BATTLE(heros, cityId);
}

// In contrast to CG_AFFIRM_ASSAULT_BATTLE_NEW, the city of origin reaches the server on every map,
// again as the first argument.
void CG_AFFIRM_ASSAULT_BATTLE_NEW2(const List<Long>& heros, i32 cityId, i32 fromCity) {
  sendOn(playersMap(), CG_CROSS_AFFIRM_ASSAULT_BATTLE_V2, CG_DYNASTY_AFFIRM_ASSAULT_BATTLE_V2,
         Battle::CG_AFFIRM_ASSAULT_BATTLE_V2, fromCity, heros, cityId);
}

void CG_SINGLE_BATTLE(Long heroUUID) {
  sendOn(playersMap(), CG_CROSS_SINGLE_BATTLE, CG_DYNASTY_SINGLE_BATTLE, Battle::CG_SINGLE_BATTLE, heroUUID);
}

// The two variants differ in their arguments: the multiple battle takes one value more, so they
// cannot share a call.
void CG_PHANTOM_BATTLE(Long heroUUID, bool isMul) {
  if (isMul)
    sendOn(playersMap(), CG_CROSS_PHANTOM_MULTY_BATTLE, CG_DYNASTY_PHANTOM_MULTY_BATTLE,
           Battle::CG_PHANTOM_MULTY_BATTLE, heroUUID, ITEMS_LAST);
  else
    sendOn(playersMap(), CG_CROSS_PHANTOM_BATTLE_NEW, CG_DYNASTY_PHANTOM_BATTLE_NEW,
           Battle::CG_PHANTOM_BATTLE_NEW, heroUUID);
}

// The dynasty map sends no token requests. As it has precedence here, a player with both the
// dynasty and the alliance flag sends nothing either; the same holds for the two functions below.
void CG_RECEIVE_OFFICIAL_TOKEN(i32 tokenID, const List<i32>& heros) {
  if (playersMapDynastyFirst() == MapFamily::Cross) CG_RECEIVE_CROSS_OFFICIAL_TOKEN(tokenID, heros);
  if (playersMapDynastyFirst() == MapFamily::Home) Official::CG_RECEIVE_OFFICIAL_TOKEN(tokenID, heros);
}

void CG_PUBLISH_OFFICIAL_TOKEN(i32 cityID) {
  if (playersMapDynastyFirst() == MapFamily::Cross) CG_PUBLISH_CROSS_OFFICIAL_TOKEN(cityID);
  if (playersMapDynastyFirst() == MapFamily::Home) Official::CG_PUBLISH_OFFICIAL_TOKEN(cityID);
}

void CG_REQUEST_OFFICIAL_TOKEN() {
  if (playersMapDynastyFirst() == MapFamily::Cross) CG_REQUEST_CROSS_OFFICIAL_TOKEN();
  if (playersMapDynastyFirst() == MapFamily::Home) Official::CG_REQUEST_OFFICIAL_TOKEN();
}

// The battle type is tested before the map, because these battles have messages of their own
// wherever the player is. Other types depend on the map.
void CG_LEAVE_BATTLE() {
  switch (battleType()) {
    case BATTLE_TYPE_RESBATTLE_ZL:
    case BATTLE_TYPE_RESBATTLE_LD: return CG_CROSS_RESOURCE_LEAVE_BATTLE();
    case BATTLE_TYPE_TEARMWAR: return CG_TEAM_BATTLE_LEAVE();
    case BATTLE_TYPE_CROSS_TRAINING: return CG_CROSS_TRING_LEAVE_BATTLE();
    case BATTLE_CORSS_TOURNAMENT: return CG_CROSS_TOURNAMENT_BATTLE_LEAVE();
    default:
      return sendOn(playersMap(), CG_CROSS_LEAVE_BATTLE, CG_DYNASTY_LEAVE_BATTLE, Battle::CG_LEAVE_BATTLE);
  }
}

void CG_CHOOSE_BATTLE(Long heroUUID, i32 actionType, i32 attackId) {
  // The message has 8 bits for the action, so values must lie between -128 and 127: 200 would
  // arrive as -56.
  const auto action = static_cast<i8>(actionType);
  switch (battleType()) {
    case BATTLE_TYPE_RESBATTLE_ZL:
    case BATTLE_TYPE_RESBATTLE_LD: return CG_CROSS_RESOURCE_CHOOSE_BATTLE(heroUUID, action, attackId);
    case BATTLE_TYPE_TEARMWAR: return CG_TEAM_BATTLE_CHOOSE_BATTLE(heroUUID, action, attackId);
    case BATTLE_TYPE_CROSS_TRAINING: return CG_CROSS_TRAINING_CHOOSE_BATTLE(heroUUID, action, attackId);
    // Ranking battles have their own message for this choice, while CG_LEAVE_BATTLE handles them
    // by the map.
    case BATTLE_TYPE_CROSS_RANK: return CG_CROSS_RANK_CHOOSE_BATTLE(heroUUID, action, attackId);
    case BATTLE_CORSS_TOURNAMENT: return CG_CROSS_TOURNAMENT_BATTLE_CHOOSE_BATTLE(heroUUID, action, attackId);
    default:
      return sendOn(playersMap(), CG_CROSS_CHOOSE_BATTLE, CG_DYNASTY_CHOOSE_BATTLE, Battle::CG_CHOOSE_BATTLE,
                    heroUUID, action, attackId);
  }
}

// The order of the arguments changes: the battle types with their own message take the hero first,
// the map messages take the place first.
void CG_HEROBATTLE_DETAILTIPS(i32 herolocation, Long heroUUID) {
  const auto place = static_cast<i8>(herolocation);
  const i32 type = battleType();
  if (type == BATTLE_TYPE_TEARMWAR) return CG_TEAM_BATTLE_HERO_DETAILTIPS(heroUUID, place);
  if (type == BATTLE_TYPE_CROSS_TRAINING) return CG_CROSS_TRAINING_BATTLE_DETAILTIPS(heroUUID, place);
  // Ranking and tournament also require the cross world or the alliance map; otherwise the request
  // falls through to the message of the map. The two types above apply on any map.
  if (isInCross() && type == BATTLE_TYPE_CROSS_RANK) return CG_CROSS_RANK_BATTLE_DETAILTIPS(heroUUID, place);
  if (isInCross() && type == BATTLE_CORSS_TOURNAMENT)
    return CG_CROSS_TOURNAMENT_BATTLE_HERO_DETAILTIPS(heroUUID, place);
  sendOn(playersMap(), CG_CROSS_HEROBATTLE_DETAILTIPS, CG_DYNASTY_HEROBATTLE_DETAILTIPS,
         Battle::CG_HEROBATTLE_DETAILTIPS, place, heroUUID);
}

// Chooses like CG_LEAVE_BATTLE, by type first and then by map. A new battle type with its own
// messages needs a case in each of these functions, or its requests go out as those of the map.
void CG_CHANGE_RATTAN_ARMOR(Long heroUUID) {
  switch (battleType()) {
    case BATTLE_TYPE_RESBATTLE_ZL:
    case BATTLE_TYPE_RESBATTLE_LD: return CG_CROSS_RESOURCE_CHANGE_RATTAN_ARMOR(heroUUID);
    case BATTLE_TYPE_TEARMWAR: return CG_TEAM_BATTLE_CHANGE_RATTAN_ARMOR(heroUUID);
    case BATTLE_TYPE_CROSS_TRAINING: return CG_CROSS_TRAINING_CHANGE_RATTAN_ARMOR(heroUUID);
    case BATTLE_CORSS_TOURNAMENT: return CG_CROSS_TOURNAMENT_CHANGE_RATTAN_ARMOR(heroUUID);
    default:
      return sendOn(playersMap(), CG_CROSS_CHANGE_RATTAN_ARMOR, CG_DYNASTY_ATTACK_CHANGE_RATTAN_ARMOR,
                    Battle::CG_CHANGE_RATTAN_ARMOR, heroUUID);
  }
}

}  // namespace game::WorldMessageManager
