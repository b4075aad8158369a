/*
 * Measures how long it takes to build a window of 300 mixed controls and draw its first frame.
 * Windows keeps a stage, a theme and a texture for all runs, and open() creates, times and removes
 * one window. The goal takes the median of 41 runs, so a few slow ones do not change the result.
 */
#include <chrono>

#include "benches/support/goal.h"
#include "engine/controls/button.h"
#include "engine/controls/image_loader.h"
#include "engine/controls/label.h"
#include "engine/controls/progress_bar.h"
#include "engine/controls/theme.h"
#include "engine/display/stage.h"
#include "tests/support/quad_painter.h"

using namespace engine;

namespace {

// A window like those of the game, with themed buttons, texts, icons and bars. Its textures are already
// loaded.
struct Windows {
  Windows() {
    // The initializer refers to this object, so a Windows must not be copied or moved once it is
    // built.
    theme->setInitializer<Button>([this](Button* button) {
      for (Look look : {Look::Default, Look::Down, Look::Selected, Look::Disabled})
        button->setSkin(look, skin());
      button->editLabelProperties(Look::Default).format = TextFormat{.size = 20};
    });
  }
  // Each call makes a new image over the shared texture, so the four looks of a button get
  // separate skins.
  Ref<DisplayObject> skin() const { return make<Scale9Image>(texture, Rect{8, 8, 48, 48}); }
  Ref<Container> fill(int controls) const {
    auto window = make<Container>();
    for (int i = 0; i < controls; ++i) {
      DisplayObject* control = nullptr;
      // Of 300 controls, 60 each are buttons, images and bars, and 120 are labels, as both
      // remainders 3 and 4 end there.
      if (i % 5 == 0) {
        control = window->add<Button>("购买 " + std::to_string(i));
      } else if (i % 5 == 1) {
        control = window->add<ImageLoader>(texture);
      } else if (i % 5 == 2) {
        auto* bar = window->add<ProgressBar>();
        bar->setBackgroundSkin(skin());
        bar->setFillSkin(skin());
        bar->setValue(0.5f);
        control = bar;
      } else {
        auto* label = window->add<Label>("武将等级 Lv." + std::to_string(i));
        label->editTextRendererProperties().format = TextFormat{.size = 18};
        control = label;
      }
      control->setPosition(static_cast<float>(i % 20 * 60), static_cast<float>(i / 20 * 40));
    }
    return window;
  }
  // Creates the window and draws its first frame. Returns the time in milliseconds.
  double open(int controls) {
    auto begin = std::chrono::steady_clock::now();
    auto window = fill(controls);
    stage->addChild(window);
    painter.clear();
    stage->drawFrame(painter);
    std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - begin;
    // Comes after the time is taken, so that removal does not count, and leaves the stage empty
    // for the next run.
    window->removeFromParent(true);
    return time.count();
  }

  Ref<Texture> texture = Texture::fromPixels({64, 64, Bytes(64 * 64 * 4, 255)});
  Ref<Stage> stage = make<Stage>();
  Ref<Theme> theme = make<Theme>(stage.get());
  QuadPainter painter;
};

const Goal OPENING{"window: milliseconds to open one of 300 controls", 16, [] {
                     Windows windows;
                     std::vector<double> times;
                     for (int i = 0; i < 41; ++i) times.push_back(windows.open(300));
                     // Puts the value with rank 20 of 0 to 40 in its sorted place, which is the
                     // median, without sorting the rest.
                     std::nth_element(times.begin(), times.begin() + 20, times.end());
                     return times[20];
                   }};

}  // namespace
