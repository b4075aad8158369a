#pragma once
#include "game/component/texture_window.h"

namespace game {

struct DialogOptions {
  Words title = {};
  i32 width = 544, height = 377;
  TextureFiles textures = {};  // the following are described in ViewOptions
  ResourceId textureID = "";
  bool releasesTextures = false;
  std::optional<bool> closesOutside = {};  // unset: if it is small
};

// The frame of a dialog: a panel, a title bar and a close button. Small dialogs have no close button and
// close when the player taps beside them, unless their options say otherwise.
class DialogFlat : public TextureWindow {
 public:
  explicit DialogFlat(DialogOptions options = {});
  ~DialogFlat() override;

  const Text& title() const { return m_title; }
  virtual void setTitle(Text title);
  GLabel* getTitleLabel() const { return titleLabel; }
  bool isEnabledOfClose() const { return m_isEnabledOfClose; }
  void setIsEnabledOfClose(bool enabled);
  void setIsShowOfClose(bool shown);
  bool touchOutsideToClose() const { return m_touchOutsideToClose; }
  void setTouchOutsideToClose(bool closes);

 protected:
  void buildFrame() override;
  void openFrame() override;
  virtual void closeDialog() { hide(); }  // called by the close button

  i32 m_width, m_height;
  Text m_title;
  GLabel* titleLabel = nullptr;
  DisplayObject* background = nullptr;
  GIcon* background2 = nullptr;  // an additional picture above the panel; hidden by default
  Container* banner = nullptr;
  GButton* closeBtn = nullptr;

 private:
  std::array<GImage*, 2> clouds_{};
  bool m_isEnabledOfClose = false, m_touchOutsideToClose = false;
};

using Dialog = DialogFlat;

}  // namespace game
