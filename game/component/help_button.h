#pragma once
#include "framework/net/socket/wire.h"
#include "game/component/group.h"

namespace engine {
class ScrollText;
}

namespace game {

// A help id with its title and, after the server's reply, its lines.
struct HelpTopic {
  i32 id;
  Text title;
  List<Markup> lines = {};
};

// A framed text with the rules of a feature.
class HelpBox : public Container, public Parts {
 public:
  static constexpr float WIDTH = 330, HEIGHT = 400;
  HelpBox();
  void showDesc(const List<HelpTopic>& topics);  // the first topic gives the title

 protected:
  Container& partsHome() override { return *this; }

 private:
  GImage* background_ = nullptr;
  GLabel* title_ = nullptr;
  ScrollText* text_ = nullptr;
};

// Opens and closes a help box. The box also closes after a touch elsewhere and when the screen changes.
class HelpButton : public Container {
 public:
  // Align::Left opens the box to the right of the button, all other values to the left. showfunc(isOpen) is
  // called after opening and closing.
  HelpButton(i32 helpid, Text title, Align halign, std::function<void(bool)> showfunc = {},
             TextureResource* customButtonResource = nullptr, const Text& customButtonName = {})
      : HelpButton(List<HelpTopic>{{helpid, std::move(title)}}, halign, std::move(showfunc),
                   customButtonResource, customButtonName) {}
  HelpButton(List<HelpTopic> topics, Align halign, std::function<void(bool)> showfunc = {},
             TextureResource* customButtonResource = nullptr, const Text& customButtonName = {});
  void setBtnStyle(const TextureResource* resource = nullptr, const Text& textureName = {}, float width = 0,
                   float height = 0);
  void setBtnSize(float width, float height) { button_->setSize(width, height); }
  HelpBox* helpBox() const { return helpBox_; }

 protected:
  void onRemovedFromStage() override { close(); }

 private:
  void showHelp();
  void open();
  void close();
  void showTopics();
  void onStageTouch(TouchEvent& event);
  void hideOthers(bool hide);

  List<HelpTopic> topics_;
  const bool opensRight_;
  std::function<void(bool)> showfunc_;
  HelpBox* helpBox_ = nullptr;
  Ref<Button> button_;
  bool isOpen_ = false;
  Weak<Stage> stage_;  // the stage on which it was opened
  List<std::pair<Weak<DisplayObject>, bool>> wasVisible_;
};

// A help button with two topics.
class HelpButtonTwo final : public HelpButton {
 public:
  HelpButtonTwo(i32 helpId1, Text title1, i32 helpId2, Text title2, Align halign)
      : HelpButton({{helpId1, std::move(title1)}, {helpId2, std::move(title2)}}, halign) {}
};

}  // namespace game
