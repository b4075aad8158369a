/*
 * Sets up the map screen of the league war with its title and two entries in the top right corner,
 * one asking the server for the rules and one opening the kill ranking.
 */
#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/component/menu.h"
#include "game/module/world/map/world_base.h"
#include "game/module/world/screen/map_title.h"
#include "game/net/message/crossleague.h"

namespace game {
namespace {

// The map screen of the league war, in which leagues fight for cities.
class CrossAllianceScreen final : public WorldBase {
 public:
  CrossAllianceScreen() : WorldBase(MapKind::CrossAlliance) {}

 private:
  void initialize() override {
    add<CrossCountryTeamWorldTitle>(true);
    addEntry(20, "btn_leagueRules", "CrossAlliance.winRules",
             [] { CrossleagueCGMessage::CG_CROSS_LG_SEASON_WIN_RULE(0); });
    addEntry(110, "btn_leagueRanking", "CrossAlliance.ranking",
             [] { WindowManager::showWindow(WindowType::WINDOW_CROSSALLIANCE_KILL_RANK); });
  }

  // fromRight is a distance from the right edge, hence the minus sign in the offset. The entries
  // at 20 and 110 lie 90 apart, which leaves a gap of 12 between groups 78 wide.
  void addEntry(float fromRight, const PictureName& picture, Words caption, void (*onTap)()) {
    Group* entry = addGroup({0, 0, 78, 78});
    GButton* button = entry->addPictureButton({}, picture, onTap);
    button->setName(picture.name);
    addCaption(*entry, button, {-6, 57, 90}, caption, MENU_CAPTION);
    ResizeManager::add(entry, ResizeManager::TOP_RIGHT, Point{-fromRight, 60});
  }
};

const ViewClass<CrossAllianceScreen> allianceScreen;

}  // namespace
}  // namespace game
