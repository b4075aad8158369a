/*
 * Creates the edge menus from their entry tables and lets the main one fold behind a switch
 * button. Folding changes visibility alone, so entries keep their index, and the new state is
 * announced to listeners.
 */
#include "game/module/gameWorld/faceui/main_menu.h"

#include "framework/core/responder/n_responder.h"
#include "game/constant/application_cmd.h"
#include "game/module/gameWorld/faceui/face_entries.h"

namespace game {

MainMenu::MainMenu() : FaceMenu(MAIN_ENTRIES, {-17, -31}) {
  auto entry = faceMenu({.name = UINameType::BUTTON_SWITCH});
  entry->displayButton()->addEventListener(TRIGGERED, this, [this] { fold(!isFolded_); });
  // The switch takes the index after the last entry, so fold() can match menus to the table by
  // position and leaves the switch visible.
  group_->addMenu(static_cast<i32>(MAIN_ENTRIES.size()), entry);
}

void MainMenu::fold(bool isFolded) {
  // An unchanged state sends no second announcement.
  if (isFolded == isFolded_) return;
  isFolded_ = isFolded;
  const auto& functions = GameFuncModelLocator::instance();
  List<Menu*> menus = group_->getIndexMenus();
  for (std::size_t i = 0; i < MAIN_ENTRIES.size(); ++i)
    menus[i]->setVisible(!isFolded && functions.*MAIN_ENTRIES[i].shownBy);
  NResponder::dispatch(ApplicationCMD::UI_MAINMENU_STATE, !isFolded);
}

TopMenu::TopMenu() : FaceMenu(TOP_ENTRIES, {0, -14}) {}
RightBottomMenu::RightBottomMenu() : FaceMenu(RIGHT_BOTTOM_ENTRIES, {0, -29}) {}
LeftBottomMenu::LeftBottomMenu() : FaceMenu(LEFT_BOTTOM_ENTRIES) {}

}  // namespace game
