/*
 * Loads one character's texture packet and plays its attack animation at ten fixed points, once
 * the loader calls back with an atlas. muster() begins with dismiss(), so calling it again does
 * not pile up soldiers.
 */
#include "game/module/heroes/newTrain/drill_squad.h"

#include "framework/animation/player/animation_player.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"

namespace game {

constexpr i32 SPEARMAN = 102011;
// The entries alternate between the two rows. Within a row the step is (55, 25): 250,180 is
// followed by 305,205 and 110,210 by 165,235.
constexpr Point PLACES[] = {{250, 180}, {110, 210}, {305, 205}, {165, 235}, {360, 230},
                            {220, 260}, {415, 255}, {275, 285}, {470, 280}, {330, 310}};

void DrillSquad::muster() {
  dismiss();
  loading_ = make<Object>();
  ResourceManager::loadPacket(
      ResourcePath::getCharacterRes(SPEARMAN), loading_.get(), [this](TexturePacket* packet) {
        if (!packet->textureAtlas()) return;
        for (Point place : PLACES)
          add<AnimationPlayer>(packet->textureAtlas(), packet->animationXML(), "R_Attack")
              ->setPosition(place.x, place.y);
      });
}

void DrillSquad::dismiss() {
  loading_ = nullptr;
  removeChildren(true);
}

}  // namespace game
