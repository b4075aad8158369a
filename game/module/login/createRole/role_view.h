#pragma once
#include "game/component/kit.h"
#include "game/component/texture_window.h"

namespace game {

// A step on the way from the login to the first lord. It fills the stage: what belongs together stands in the
// middle, on 1280 x 720.
class RoleView : public TextureWindow {
 public:
  static constexpr float WIDTH = 1280, HEIGHT = 720;

 protected:
  RoleView();  // with the textures of the screen
  RoleView(List<Text> textures, const ResourceId& textureID);
  void initialize() override;
  void onResize() override;
  static Group* addTitle(Parts& where, const Rect& at, const Text& picture, Words says);
  static void goTo(i32 viewID, Value data);  // another view of the screen
  Group* middle_ = nullptr;
};

// The views of the role screen.
enum RoleViewId : i32 { VIEW_SELECT_FORCE = 1, VIEW_CREATE_ROLE = 2, VIEW_SELECT_ROLE = 3 };

}  // namespace game
