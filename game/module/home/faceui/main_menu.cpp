/*
 * Fills the face menus from the entry tables; the main one moves the children of its first button
 * into a tip.
 */
#include "game/module/home/faceui/main_menu.h"

#include "game/component/managers/tip_manager.h"
#include "game/module/home/faceui/face_entries.h"
#include "game/service/sdk/sdk_type.h"

namespace game {

MainMenu::MainMenu() : FaceMenu(MAIN_ENTRIES, {-17, -28}) {
  // MAIN_ENTRIES must yield at least one menu, as front() needs it.
  Menu* button = group_->getIndexMenus().front();
  Value entries = Value::list();
  for (const Ref<Menu>& entry : button->childrenMenus()) entries.append(entry);
  TipManager::registTip(button, entries, {.align = "BR", .offset = {-14, -ENTRY}});
}

TopMenu::TopMenu() : FaceMenu(TOP_ENTRIES, {0, -12}) {}
RightBottomMenu::RightBottomMenu() : FaceMenu(RIGHT_BOTTOM_ENTRIES, {0, -18}) {}
LeftBottomMenu::LeftBottomMenu() : FaceMenu(LEFT_BOTTOM_ENTRIES, {0, 4}) {
  if (!SDKType::isKaoType()) return;
  // Counting on from the table's size puts the additional entries behind the regular ones.
  auto index = static_cast<i32>(LEFT_BOTTOM_ENTRIES.size());
  for (const FaceEntry& entry : KAKAO_ENTRIES) group_->addMenu(index++, faceMenu(entry));
}

}  // namespace game
