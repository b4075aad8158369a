#pragma once
#include "game/component/texture_window.h"

namespace game {

// A page of a tab group. Its content is added to _tabContainer, which is 940 points wide.
class TabWindow : public TextureWindow {
 public:
  explicit TabWindow(ViewOptions options = {.textureID = -1});
  i32 offsetX = 0;  // set in the constructor
  Container* _tabContainer = nullptr;

 protected:
  void buildFrame() override;
  void openFrame() override;
  // Sets the background of the whole group while this page is visible.
  void setTabBackground(const Text& name);
  // Puts a help button into the group's title bar while this page is visible. onShown(isOpen) is called when
  // its text opens and closes.
  void setHelp(i32 topic, const Words& title, std::function<void(bool)> onShown = {});
  Container& partsHome() override { return _tabContainer ? *_tabContainer : *this; }
  void closeView() override;             // with its group, which would be left empty
  void adaptation(DisplayObject* root);  // scales a container to the width of groups

 private:
  Text background_ = "tabbg";
  std::function<void()> addHelp_;
};

// The pages of the material group, which use the group's textures.
class MaterialWindow : public TabWindow {
 protected:
  void buildFrame() override;
  void initHead();  // adds the bar with the player's resources
};

}  // namespace game
