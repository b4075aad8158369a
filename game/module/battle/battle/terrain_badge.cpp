/*
 * Turns a terrain number into a picture with a tip. The number is checked against the table first,
 * and an unknown one hides the badge and leaves the old picture and tip in place.
 */
#include "game/module/battle/battle/terrain_badge.h"

#include "game/base/words.h"
#include "game/component/managers/tip_manager.h"

namespace game {
namespace {

struct Terrain {
  const char* picture = nullptr;
  Words name;
};
const Terrain CITY{"chengchi", "World.terrainCity"};
// The terrain number is the index here, so the order is fixed; 4 and 6 are both the city.
const Terrain TERRAINS[] = {{"suiji", "Battle.anyTerrain"},
                            {"pingyuan", "World.terrainPlane"},
                            {"shuiyu", "World.terrainRiver"},
                            {"shandi", "World.terrainHill"},
                            CITY,
                            {"senlin", "World.terrainForest"},
                            CITY};

}  // namespace

TerrainBadge::TerrainBadge() : picture_(addImage({0, 0, 48, 48}, {})) {}

void TerrainBadge::show(i32 terrain) {
  const bool isKnown = terrain >= 0 && terrain < std::ssize(TERRAINS);
  setVisible(isKnown);
  if (!isKnown) return;
  const Terrain& shown = TERRAINS[terrain];
  picture_->setTexture(texture(shown.picture));
  TipManager::registTip(this, tr(shown.name));
}

}  // namespace game
