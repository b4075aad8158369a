#pragma once
#include "game/model/world/world_model.h"

namespace game {

// The names of pictures among the maps' textures.
PictureName getCountryTexture(i32 country);
PictureName getTerrainTexture(i32 terrain);
PictureName getCityTexture(i32 terrain, bool isFortress = false);
PictureName getRuinTexture(const ConquerCityInfoOfMsgData& ruin);
Text getTerrainName(i32 terrain);

// All of these speak of the model's current city.
i32 dialogOfCity(const WorldModel& map);

enum class HangupOffer : u8 { None, Attack, Defence };
HangupOffer checkHangup(const WorldModel& map);

// The rows that show; either side may have none.
struct CityTroops {
  List<BattleCityTroopInfoData> attackers, defenders;
};
CityTroops troopsOfCity(const WorldModel& map);

bool isBarredByWorldBoss(const WorldModel& map);

}  // namespace game
