#pragma once
#include "game/component/group.h"
#include "game/component/menu.h"
#include "game/constant/ui_name_type.h"
#include "game/model/game_func_model_locator.h"

namespace game {

// For what does not grow when it is pressed.
void darkenWhenPressed(GButton* button, const Ref<Texture>& picture);

// An entry of the home screen's menus: its name in UINameType, which is also the key of its caption in
// "face"; the function that must be open; and the window or screen that it opens.
struct FaceEntry {
  const char* name = nullptr;
  bool GameFuncModelLocator::*shownBy = nullptr;  // null: always visible
  i32 opens = 0;
  // A submenu; the entry is hidden if none of its entries is available.
  std::span<const FaceEntry> below = {};
  const char* picture = name;
  void (*asks)() = nullptr;  // the request for a window that only opens with a reply
  i32 window = 0;            // the number of that window, for links that use it
};

void openFace(i32 id);  // opens a window or screen; ignores 0
Ref<GButton> faceButton(const PictureName& picture);
Ref<Menu> faceMenu(const FaceEntry& entry);

// A row or column of entries. Unavailable ones take no space, and the menu stays at its edge.
class FaceMenu : public Group {
 public:
  static constexpr float ENTRY = 78;  // size of an entry
  // `shift` is an offset from the registered position.
  explicit FaceMenu(std::span<const FaceEntry> entries, Point shift = {},
                    Direction direction = Direction::Horizontal);
  i32 getVisibleMenuCount() const;
  void setVisible(bool visible) override;

 protected:
  void closeList();  // closes an open submenu
  MenuGroup* group_ = nullptr;

 private:
  void onLayout();
  const Direction direction_;
};

}  // namespace game
