/*
 * Builds the home screen's menus from tables of entries and keeps a row or column as long as its
 * visible entries. faceMenu turns one entry into a button with a caption, its listeners and,
 * recursively, its submenu. FaceMenu puts these into a MenuGroup, whose layout callback comes back
 * to onLayout to settle visibility and then measure.
 */
#include "game/module/home/faceui/face_menu.h"

#include "game/component/g_button.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/style_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/ui_model_locator.h"

namespace game {
namespace {

constexpr float ENTRY_SCALE = 0.9f;

constexpr float spacingOf(Direction direction) { return direction == Direction::Horizontal ? 80 : 75; }

}  // namespace

void darkenWhenPressed(GButton* button, const Ref<Texture>& picture) {
  auto pressed = make<GImage>(picture);
  pressed->setColor(0xC8C0B8);
  button->setSkin(Look::Down, pressed);
  button->scaleMode = false;
}

// Windows and screens share one range of numbers: ids from FIRST_WINDOW upwards are windows, lower
// ones are screens.
void openFace(i32 id) {
  if (id >= GameFuncModelLocator::FIRST_WINDOW)
    WindowManager::setCurrentWindow(id);
  else if (id)
    ScreenManager::setCurrentScreen(id);
}

Ref<GButton> faceButton(const PictureName& picture) {
  auto button = make<GButton>();
  StyleWather::styleButton(button.get(), StyleManager::resource, picture.name);
  button->setScale(ENTRY_SCALE);
  button->initScale = ENTRY_SCALE;
  return button;
}

Ref<Menu> faceMenu(const FaceEntry& entry) {
  auto button = faceButton(entry.picture);
  // The id is captured by value, so the listener doesn't depend on the entry. An entry with
  // neither `opens` nor `asks` gets no listener here, and its caller can add one.
  if (entry.opens) button->addEventListener(TRIGGERED, button.get(), [id = entry.opens] { openFace(id); });
  if (entry.asks) button->addEventListener(TRIGGERED, button.get(), [asks = entry.asks] { asks(); });
  auto menu = make<Menu>(button);
  auto* caption = menu->addLabel({-5, 54, 88, 20}, chosenText("face.", entry.name, {}), MENU_CAPTION);
  caption->setTouchable(false);
  auto& letters = *caption->editTextRendererProperties().format;
  letters.strokeColor = Ink::OUTLINE, letters.strokeWidth = 2;  // outlined, to be readable on any background
  menu->setMvOffset(-6, -4, 1.2f);
  menu->setShineArgs(true);
  for (const FaceEntry& child : entry.below) menu->add(faceMenu(child));
  // A parent starts out active only if at least one child counts as shown, so the children have to
  // be added first.
  if (!entry.below.empty()) menu->setIsActive(menu->childShowCount() > 0);
  if (entry.shownBy) functions().bind(functions().*entry.shownBy, menu.get());
  UIModelLocator::instance().addUI(entry.name, menu.get());
  return menu;
}

FaceMenu::FaceMenu(std::span<const FaceEntry> entries, Point shift, Direction direction)
    : group_(add<MenuGroup>(spacingOf(direction), direction, [this] { onLayout(); })), direction_(direction) {
  group_->setPosition(shift.x, shift.y);
  i32 index = 0;
  for (const FaceEntry& entry : entries) group_->addMenu(index++, faceMenu(entry));
}

i32 FaceMenu::getVisibleMenuCount() const {
  return static_cast<i32>(std::ranges::count_if(group_->getIndexMenus(), &Menu::showAvailable));
}

void FaceMenu::setVisible(bool visible) {
  Group::setVisible(visible);
  if (!visible) closeList();
}

// At most one submenu is taken to be open: the first child found on the stage ends the search.
void FaceMenu::closeList() {
  for (const Menu* menu : group_->getIndexMenus())
    for (const Ref<Menu>& child : menu->childrenMenus())
      if (child->stage()) return TipManager::hideTip();
}

// Changes one parent entry per pass: setVisible starts another layout, which handles the next
// mismatch. The size is only measured once all parents agree with their active state, so three
// visible entries in a row give 3 * 80 = 240 by 78.
void FaceMenu::onLayout() {
  if (!group_) return;
  for (Menu* menu : group_->getIndexMenus())
    if (!menu->childrenMenus().empty() && menu->visible() != menu->isActive())
      return menu->setVisible(menu->isActive());  // also updates the layout
  float length = spacingOf(direction_) * getVisibleMenuCount();
  Rect port{0, 0, ENTRY, ENTRY};
  (direction_ == Direction::Horizontal ? port.width : port.height) = length;
  viewPort = port;
  ResizeManager::refresh(this);
}

}  // namespace game
