#include "game/service/screen_faces.h"

namespace game {
namespace {

using namespace ScreenType;

constexpr ScreenFaces NOTHING, MAP{.header = true, .shared = true, .soldiers = true},
    FOREIGN_MAP{.shared = true, .soldiers = true}, OTHERS{.header = true, .soldiers = true};

constexpr struct {
  i32 id;
  ScreenFaces faces;
} SCREENS[] = {
    {QUICK_LOGIN_SCREEN, NOTHING},
    {CREATE_ROLE_SCREEN, NOTHING},
    {GAMEWORLD_SCREEN, {.header = true, .shared = true, .soldiers = true, .top = true, .home = true}},
    {BATTLE_SCREEN, {.soldiers = true}},
    {MISSION_SCREEN, MAP},
    {WORLD_SCREEN, {.header = true, .shared = true, .soldiers = true, .top = true}},
    {ARENA_SCREEN, NOTHING},
    {CROSS_WORLD_SCREEN, FOREIGN_MAP},
    {SUPREME_SCREEN, NOTHING},
    {CROSS_COUNTRY_SCREEN, MAP},
    {CROSS_WORLD_FAR_ARMY_SCREEN, FOREIGN_MAP},
    {BIOGRAPHIES_SCREEN, NOTHING},
    {RESOURCE_WORLD_SCREEN, NOTHING},
    {CROSS_TRAINING_SCREEN, NOTHING},
    {ACTIVITY_SCREEN, NOTHING},
    {RACETRACK_SCREEN, NOTHING},
    {IOS_TAKE_SCREEN, NOTHING},
    {WANGCHAO_SCREEN, MAP},
    {CROSSTEAM_SCREEN, MAP},
    {RANKRACE_SCREEN, NOTHING},
    {CROSSALLIANCE_SCREEN, MAP},
    {PRIOR_ORDER_SCREEN, NOTHING},
    {COLORGIFT_SCREEN, NOTHING},
    {DREAMLAND_SCREEN, {.header = true, .shared = true}},
    {LUCKYLOTTO_SCREEN, NOTHING},
    {CROSS_TOURNAMENT_SCREEN, NOTHING},
    {JIE_LIANGDAO_SCREEN, NOTHING},
    {CROSS_JIUDING_SCREEN, MAP},
    {CROSS_JIUDING_WAR_RULE_SCREEN, NOTHING},
    {GAMEWORLD_SCREEN_PALACE, NOTHING},
};

}  // namespace

ScreenFaces facesOf(i32 screenID) {
  for (const auto& screen : SCREENS)
    if (screen.id == screenID) return screen.faces;
  return OTHERS;
}

}  // namespace game
