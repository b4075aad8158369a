#pragma once
#include "engine/display/image.h"
#include "game/component/texture_window.h"

namespace game {

// The frame of full-screen windows: a background picture, a bar with title and close button at the top, and
// content in 1280 x 720 points. Members select the picture with GC_SET_BACKGROUND.
class SimpleFlatWindow : public TextureWindow {
 public:
  using TextureWindow::TextureWindow;

 protected:
  void buildFrame() override;
  void openFrame() override;

  virtual void closeWindow() { hide(); }  // called by the close button
  virtual void onStageResized();
  // Adds content that is drawn below the title bar and the black cover.
  void putUnderTitle(Container* content);

  // The size of the stage in the frame's points, and its overhang beyond the design area.
  i32 viewWidth = 1280, viewHeight = 720;
  float marginX = 0, marginY = 0;

  Ref<Quad> backgroundBlack;  // shown until the first picture is loaded
  GLabel* labelTitle = nullptr;

 private:
  void measureStage();
  void loadBackground(const PictureName& name);
  void onBackgroundLoaded();
  void coverStage();
  void placeBar();
  Quad* ground_ = nullptr;  // covers the scene below while a picture is loading
  DisplayObject* bgTitle_ = nullptr;
  GButton* btnClose_ = nullptr;
};

// The same frame with a content area below the title bar.
class SimpleFlatWindowNew : public SimpleFlatWindow {
 public:
  using SimpleFlatWindow::SimpleFlatWindow;

 protected:
  void buildFrame() override;
  Container* windowContainer = nullptr;
};

}  // namespace game
