#pragma once
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/net/message/player.h"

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
  static Group* addTitle(Parts& where, const Rect& at, const PictureName& picture, Words says);
  template <class T>  // another view of the screen
  static void goTo(const Opening<T>& opening, std::type_identity_t<T> argument) {
    if (Screen* screen = ScreenManager::getScene(ScreenType::CREATE_ROLE_SCREEN))
      screen->showView(opening, std::move(argument));
  }
  Group* middle_ = nullptr;
};

// The views of the role screen.
enum RoleViewId : i32 { VIEW_SELECT_FORCE = 1, VIEW_CREATE_ROLE = 2, VIEW_SELECT_ROLE = 3 };

struct Newcomer {
  List<InitRoleTemplateData> lords;  // what he may look like
  i32 country = 0;
};
inline constexpr Opening<List<InitRoleTemplateData>> CHOICE_OF_FORCE{VIEW_SELECT_FORCE};
inline constexpr Opening<Newcomer> CREATION_OF_ROLE{VIEW_CREATE_ROLE};
inline constexpr Opening<List<RoleInfoData>> CHOICE_OF_ROLE{VIEW_SELECT_ROLE};

}  // namespace game
