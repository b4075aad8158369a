#pragma once
#include "game/component/group.h"
#include "game/component/menu.h"
#include "game/constant/ui_name_type.h"
#include "game/model/game_func_model_locator.h"

namespace game {

// An entry of the menus over the city: its name in UINameType, which is also, below "face", the key of its
// caption; the function that must be open; and the window or screen that it leads to.
struct FaceEntry {
  const char* name;
  bool GameFuncModelLocator::*shownBy = nullptr;  // none: always
  i32 opens = 0;
  std::span<const FaceEntry> below = {};  // shown when it is touched; it hides while none of them can be used
  const char* picture = name;
  void (*asks)() = nullptr;  // for a window that only the server opens
  i32 window = 0;            // that one, for the roads that name it
};

void openFace(i32 id);  // a window or a screen; 0 does nothing
Ref<GButton> faceButton(const PictureName& picture);
Ref<Menu> faceMenu(const FaceEntry& entry);

// A row or column of entries. Those of closed functions leave no gap, and the menu stays at its edge.
class FaceMenu : public Group {
 public:
  static constexpr float ENTRY = 78;  // the room that one takes
  // The shift moves it off the place where it is registered.
  explicit FaceMenu(std::span<const FaceEntry> entries, Point shift = {},
                    Direction direction = Direction::Horizontal);
  i32 getVisibleMenuCount() const;
  void setVisible(bool visible) override;

 protected:
  void closeList();  // of the entries below one of its own
  MenuGroup* group_;

 private:
  void onLayout();
  void restShines();
  const Direction direction_;
  bool isResting_ = false;
};

}  // namespace game
