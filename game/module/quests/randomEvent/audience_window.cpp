/*
 * Lays out the parts of the window that stay the same: portrait, paper sheet, title and close
 * button. Subclasses add their content to the sheet group, whose origin is the paper's corner.
 */
#include "game/module/quests/randomEvent/audience_window.h"

namespace game {

void AudienceWindow::buildFrame() {
  TextureWindow::buildFrame();
  viewPort = Rect{0, 0, 727, 454};
  portrait = addIcon({-50, 54, 419, 394});
  portrait->setTouchable(false);
  addPanel({-40, 440, 360, 14}, Panel::Band);
  // The frame is 14 larger than SHEET, so the paper at (307, 7) keeps a border of 7 on each side.
  addPanel({300, 0, SHEET.width + 14, SHEET.height + 14}, Panel::Window);
  sheet = addGroup({307, 7});
  sheet->addPanel(SHEET, Panel::Paper);
  title = sheet->addLabel({56, 16, SHEET.width - 112, 38}, {},
                          {.style = Looks::PAPER_TITLE, .align = Align::Center, .shrinks = true});
  sheet->addDivider({20, 60, SHEET.width - 40});
  addClose({678, 12});
}

}  // namespace game
