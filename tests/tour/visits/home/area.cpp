/*
 * Visits panels of cities and offices by client requests and taps.
 */
#include "game/net/message/area.h"
#include "game/net/message/official.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("PanelInComeMode") {
  // Asked for before the panel opens, because the open itself passes no list.
  AreaCGMessage::CG_REQUEST_INCOME_MODE_LIST(1);
  player.open();
}
VISIT("PanelOfficePower.applications") { OfficialCGMessage::CG_APPLY_LIST(); }
VISIT("PanelOfficePower.deputies") {
  // Builds on the visit above by its name.
  player.open("PanelOfficePower.applications");
  player.tap("AreaCity.manage");
}
VISIT("PanelOfficesInfo") { OfficialCGMessage::CG_SHOW_PALACE(10); }
VISIT("OfficialSalaryWindow") {
  player.open("PalaceScreenNew");
  player.tap("PalaceScreen.btnSalary");
}

}  // namespace realm
