#pragma once
#include "framework/core/model/long.h"
#include "game/model/world/map_kind.h"

namespace game {
using namespace framework;

// Sends the message that an action has on a certain map family or in certain battles. If there is none,
// nothing is sent.
//   WorldMessageManager::CG_VIEW_WORLD_BATTLE(model.traits().family, cityId);
namespace WorldMessageManager {

// The family of the player's current map; the dream land counts as home.
MapFamily playersMap();

// ---- for a given map
void enter(MapKind map);
void requestStratagems(MapKind map);
void CG_START_MOVE(MapFamily map, i32 heroID, i32 targetCityID);
void CG_REQUEST_MOVE(MapFamily map, i32 heroID, i32 targetCityID, const List<i32>& passByCities);
void CG_REQUEST_MOVE_ONE(MapFamily map, i32 heroID, i32 targetCityID, const List<i32>& passByCities);
void CG_REQUEST_MOVE_TWO(MapFamily map, i32 heroID, i32 targetCityID, const List<i32>& passByCities);
void CG_STOP_MOVE(MapFamily map, i32 heroID);
void CG_REQUEST_FOG_BATTLE_INFO(MapFamily map, i32 fogID);
void CG_REQUEST_PROVISION(MapFamily map);
void CG_GET_PROVISION_BONUS(MapFamily map);
void CG_GET_ALL_PROVISION_BONUS(MapFamily map);
void CG_REQUEST_WORLD_CITY_EXTRA_INFO(MapFamily map, i32 cityID);
void CG_WORLD_CITY_INFO(MapFamily map);
void CG_VIEW_WORLD_BATTLE(MapFamily map, i32 cityID);
void CG_GUARDS_REFRESH_TIME(MapFamily map, i32 cityID);

// ---- for the player's current map
void CG_ENTER_BATTLEFIELD(Long heroUUID);
void CG_AFFIRM_RETREAT_BATTLE(const List<Long>& heros, i32 cityId, i32 fromCity = 0);
void CG_AFFIRM_RETREAT_BATTLE_NEW2(const List<Long>& heros, i32 cityId, i32 fromCity = 0);
void CG_AFFIRM_ASSAULT_BATTLE(const List<Long>& heros, i32 cityId);
void CG_AFFIRM_ASSAULT_BATTLE_NEW(const List<Long>& heros, i32 cityId, i32 fromCity = 0);
void CG_AFFIRM_ASSAULT_BATTLE_NEW2(const List<Long>& heros, i32 cityId, i32 fromCity = 0);
void CG_SINGLE_BATTLE(Long heroUUID);
void CG_PHANTOM_BATTLE(Long heroUUID, bool isMul = false);
void CG_RECEIVE_OFFICIAL_TOKEN(i32 tokenID, const List<i32>& heros);
void CG_PUBLISH_OFFICIAL_TOKEN(i32 cityID);
void CG_REQUEST_OFFICIAL_TOKEN();

// ---- for the type of the current battle, or else for the player's current map
void CG_LEAVE_BATTLE();
void CG_CHOOSE_BATTLE(Long heroUUID, i32 actionType, i32 attackId);
void CG_HEROBATTLE_DETAILTIPS(i32 herolocation, Long heroUUID);
void CG_CHANGE_RATTAN_ARMOR(Long heroUUID);

}  // namespace WorldMessageManager
}  // namespace game
