#include "game/component/managers/screen_manager.h"
#include "game/constant/screen_type.h"
#include "game/module/world/map/world_base.h"
#include "game/module/world/screen/map_title.h"
#include "game/net/message/crossregimentwar.h"

namespace game {
namespace {

// Where the teams of the three countries take cities from each other.
class CrossTeamScreen final : public WorldBase {
 public:
  CrossTeamScreen() : WorldBase(MapKind::CrossTeam) {}

 private:
  void initialize() override { add<CrossCountryTeamWorldTitle>(false); }
};

const ViewClass<CrossTeamScreen> crossTeamScreen{"CrossTeamScreen"};
const AlwaysHears openings{CrossregimentwarGCMessage::GC_CROSS_RW_OPEN_MAP,
                           [] { ScreenManager::setCurrentScreen(ScreenType::CROSSTEAM_SCREEN); }};

}  // namespace
}  // namespace game
