#pragma once
#include "engine/display/image.h"
#include "game/component/texture_window.h"

namespace game {

// The full-screen frame: a picture over the whole stage, a bar with title and close button along its top
// edge, and content laid out on 1280 x 720. Panels inside choose the picture with GC_SET_BACKGROUND.
class SimpleFlatWindow : public TextureWindow {
 public:
  using TextureWindow::TextureWindow;

 protected:
  void buildFrame() override;
  void openFrame() override;

  virtual void closeWindow() { hide(); }  // the close button
  virtual void onStageResized();
  void putUnderTitle(Container* content);  // content that the bar and the black cover hide

  // The stage in points of the frame: its size, and how far it reaches beyond the design area.
  i32 viewWidth = 1280, viewHeight = 720;
  float marginX = 0, marginY = 0;

  Ref<Quad> backgroundBlack;  // until the first picture is there
  GLabel* labelTitle = nullptr;

 private:
  void measureStage();
  void loadBackground(const PictureName& name);
  void onBackgroundLoaded();
  void coverStage();
  void placeBar();
  Quad* ground_ = nullptr;  // nothing shines through while a picture loads
  DisplayObject* bgTitle_ = nullptr;
  GButton* btnClose_ = nullptr;
};

// The same with a content area that lies under the title bar.
class SimpleFlatWindowNew : public SimpleFlatWindow {
 public:
  using SimpleFlatWindow::SimpleFlatWindow;

 protected:
  void buildFrame() override;
  Container* windowContainer = nullptr;
};

}  // namespace game
