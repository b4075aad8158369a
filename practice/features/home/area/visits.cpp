/*
 * Requests palace 10 for the office panel, and reaches the salary window through the palace
 * screen's button.
 */
#include "game/net/message/official.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("PanelOfficesInfo") { OfficialCGMessage::CG_SHOW_PALACE(10); }
VISIT("OfficialSalaryWindow") {
  player.open("PalaceScreenNew");
  player.tap("PalaceScreen.btnSalary");
}

}  // namespace practice
