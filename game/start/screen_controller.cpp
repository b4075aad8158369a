/*
 * Links each screen id to the class of its view. A constant table holds the pairs, and
 * initController walks it once, giving ScreenManager a factory for each id and then the same class
 * name for openOnReplies. A factory asks ViewClassEntry for the view by name when it is called.
 */
#include "game/start/screen_controller.h"

#include "game/base/game_config.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/view_class.h"

namespace game {
namespace {

struct ScreenRow {
  i32 id;
  // Points to a string literal, which lives as long as the program, so the factories can keep
  // copies of it.
  std::string_view className;
};

using namespace ScreenType;
constexpr ScreenRow SCREENS[] = {
    {LOADING_SCREEN, "LoadingScreen"},
    {QUICK_LOGIN_SCREEN, "QuickLoginScreen"},
    {CREATE_ROLE_SCREEN, "CreateRoleScreen"},
    {GAMEWORLD_SCREEN, "GameWorldNew"},
    {BATTLE_SCREEN, "Battle"},
    {MISSION_SCREEN, "Mission"},
    {WORLD_SCREEN, "World"},
    {ARENA_SCREEN, "ArenaScreenNew"},
    {CROSS_WORLD_SCREEN, "CrossWorldScreen"},
    {SUPREME_SCREEN, "SupremeScreen"},
    {CROSS_COUNTRY_SCREEN, "CrossCountryScreen"},
    {CROSS_WORLD_FAR_ARMY_SCREEN, "CrossWorldFarArmyScreen"},
    {BIOGRAPHIES_SCREEN, "BiographiesScreen"},
    {RESOURCE_WORLD_SCREEN, "ResourceBattleScreen"},
    {CROSS_TRAINING_SCREEN, "CrossTrainingScreen"},
    {ACTIVITY_SCREEN, "NewExcitingActivityScreen"},
    {RACETRACK_SCREEN, "RaceTrackScreen"},
    {IOS_TAKE_SCREEN, "IOSTakeScreen"},
    {WANGCHAO_SCREEN, "WangchaoScreen"},
    {CROSSTEAM_SCREEN, "CrossTeamScreen"},
    {RANKRACE_SCREEN, "RankRaceScreen"},
    {CROSSALLIANCE_SCREEN, "CrossAllianceScreen"},
    {PRIOR_ORDER_SCREEN, "PriororderScreen"},
    {COLORGIFT_SCREEN, "ColorGiftScreen"},
    {DREAMLAND_SCREEN, "DreamLandScreen"},
    {LUCKYLOTTO_SCREEN, "LuckyLottoScreen"},
    {CROSS_TOURNAMENT_SCREEN, "CrossTournamentScreen"},
    {CROSS_JIUDING_SCREEN, "CrossJiuDingScreen"},
    {CROSS_JIUDING_WAR_RULE_SCREEN, "CrossJiudingWarRuleScreen"},
    {GAMEWORLD_SCREEN_PALACE, "PalaceScreenNew"},
};
// Adding or removing a row stops the build until this number is changed too.
static_assert(std::size(SCREENS) == 30);

}  // namespace

void ScreenController::initController() {
  for (auto [id, className] : SCREENS) {
    // The loop copies the row, so the new name leaves the table as it is and reaches both calls
    // below. GameConfig::language must be set before this runs.
    if (id == QUICK_LOGIN_SCREEN && GameConfig::language == "zh_TW") className = "QuickLoginScreenTW";
    ScreenManager::registScreen(id, [className] { return ViewClassEntry::create(className); });
    ScreenManager::openOnReplies(id, className);
  }
}

}  // namespace game
