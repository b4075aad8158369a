#pragma once
#include "game/component/texture_window.h"

namespace game {

// A panel that a group of tabs shows. Its content goes into _tabContainer, laid out 940 wide.
class TabWindow : public TextureWindow {
 public:
  explicit TabWindow(ViewOptions options = {.textureID = -1});
  i32 offsetX = 0;  // set it in the constructor
  Container* _tabContainer = nullptr;

 protected:
  void buildFrame() override;
  void openFrame() override;
  void setTabBackground(const Text& name);  // the picture behind the whole group while this panel shows
  Container& partsHome() override { return _tabContainer ? *_tabContainer : *this; }
  void adaptation(DisplayObject* root);  // enlarges a container to the width that groups give

 private:
  Text background_ = "tabbg";
};

// The panels of the material group draw from the group's textures.
class MaterialWindow : public TabWindow {
 protected:
  void buildFrame() override;
  void initHead();  // adds the strip of resources
};

}  // namespace game
