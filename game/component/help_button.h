#pragma once
#include "game/component/group.h"

namespace engine {
class ScrollText;
}

namespace game {

// The rules of a feature in a frame.
class HelpBox : public Container, public Parts {
 public:
  static constexpr float WIDTH = 330, HEIGHT = 400;
  HelpBox();
  void showDesc(const Text& title, const List<Text>& lines);

 protected:
  Container& partsHome() override { return *this; }

 private:
  GImage* background_;
  GLabel* title_;
  ScrollText* text_;
};

// Opens and closes a help box. A touch elsewhere closes it, and so does leaving the screen.
class HelpButton : public Container {
 public:
  // Align::Left opens the box to the right of the button, everything else to its left. showfunc(isOpen) hears
  // of both.
  HelpButton(i32 helpid, Text title, Align halign, std::function<void(bool)> showfunc = {},
             TextureResource* customButtonResource = nullptr, const Text& customButtonName = {});
  void setBtnStyle(const TextureResource* resource = nullptr, const Text& textureName = {}, float width = 0,
                   float height = 0);
  void setBtnSize(float width, float height) { button_->setSize(width, height); }
  HelpBox* helpBox() const { return helpBox_; }

 protected:
  void onRemovedFromStage() override;

 private:
  void showHelp();
  void showHelpHandler(const List<Text>& lines);
  void onStageTouch(TouchEvent& event);
  void hideOthers(bool hide);

  const i32 helpid_;
  const Text title_;
  const float boxX_;
  std::function<void(bool)> showfunc_;
  HelpBox* helpBox_;
  Ref<Button> button_;
  Weak<Stage> stage_;  // while it is open
  List<std::pair<Weak<DisplayObject>, bool>> wasVisible_;
};

}  // namespace game
