/*
 * Adds a panel of scores to a world map on which teams conquer cities. A button in the map's bar
 * toggles the panel, and each opening requests both the team scores and the points for the cities.
 * The screen listens for the two answers and hands them to the panel, in whichever order they
 * arrive. The panel's visibility is the only record of whether it is open.
 */
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/module/world/map/world_base.h"
#include "game/module/world/screen/map_bar.h"
#include "game/module/world/screen/map_title.h"
#include "game/net/message/crossregimentwar.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// The current scores of the teams, and the points for each kind of city.
class BattleScores final : public Group {
  using Row = RwBattleScoreModelData;

 public:
  BattleScores() {
    viewPort = Rect{0, 0, WIDTH, 300};
    // Takes touches itself, so that they don't reach the map beneath the panel.
    addPanel({0, 0, WIDTH, 300}, Panel::Window)->setTouchable(true);
    scores_ = addTable<Row>(
        {20, 20, WIDTH - 40, 196},
        {{"crossCountyTeam.team", 2,
          [](const Row& team) { return Cell(team.teamName, BattleType::getCountryColorUint(team.camp)); }},
         {"crossCountyTeam.cities", 1, &Row::citys},
         {"crossCountyTeam.now", 1, &Row::score},
         {"crossCountyTeam.totalScore", 1, &Row::hisScore}});
    worth_ = addLabel({30, 226, WIDTH - 60}, {}, {.style = Looks::SMALL, .align = Align::Center});
    ResizeManager::add(this, ResizeManager::TOP_CENTER, Point{0, 130});
    setVisible(false);
  }

  void toggle() {
    setVisible(!visible());
    // Hiding sends nothing. On opening, the contents of the last time remain visible until the new
    // answers replace them.
    if (!visible()) return;
    CrossregimentwarCGMessage::CG_CROSS_RW_BATTLE_SCORE_INFO();
    CrossregimentwarCGMessage::CG_CROSS_RW_CITY_SCORE_INFO();
  }
  void showScores(const Of<GC_CROSS_RW_BATTLE_SCORE_INFO>& told) {
    // The second argument picks out the row of the player's own team.
    scores_->setItems(told.scores, [](const Row& team) { return team.self != 0; });
  }
  void showWorth(const Of<GC_CROSS_RW_CITY_SCORE_INFO>& told) {
    Text lines;
    for (const RwCityScoreModelData& kind : told.citys) lines += kind.typeName + ": " + kind.desc + "\n";
    worth_->setText(lines);
  }

 private:
  static constexpr float WIDTH = 560;
  Table<Row>* scores_ = nullptr;
  GLabel* worth_ = nullptr;
};

// The map screen on which the teams of the three countries conquer cities.
class CrossTeamScreen final : public WorldBase {
 public:
  CrossTeamScreen() : WorldBase(MapKind::CrossTeam) {}

 private:
  void initialize() override {
    add<CrossCountryTeamWorldTitle>(false);
    scores_ = add<BattleScores>();
    bar().addEntry("btn_team_scores", "crossCountyTeam.scores", [this] { scores_->toggle(); });
    hears(GC_CROSS_RW_BATTLE_SCORE_INFO, [this](const auto& told) { scores_->showScores(told); });
    hears(GC_CROSS_RW_CITY_SCORE_INFO, [this](const auto& told) { scores_->showWorth(told); });
  }
  // Without this the panel would still count as open when the screen returns, and the first press
  // of its button would hide it.
  void onClose() override { scores_->setVisible(false); }

  BattleScores* scores_ = nullptr;
};

const ViewClass<CrossTeamScreen> crossTeamScreen;

}  // namespace
}  // namespace game
