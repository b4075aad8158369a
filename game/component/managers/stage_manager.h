#pragma once
#include <limits>

#include "engine/display/stage.h"

namespace game {
using namespace engine;

// Maps the screen to the coordinates of views: 1280 x 720 design pixels, extended in width or height to the
// screen's aspect ratio.
class StageManager {
 public:
  static constexpr double UNBOUNDED = std::numeric_limits<double>::infinity();

  static inline Stage* nativeStage = nullptr;     // above the main stage; in device pixels
  static inline Stage* gpuStage = nullptr;        // in device pixels
  static inline Container* gpuRoot = nullptr;     // in design pixels; contains the layers
  static inline Container* naviteRoot = nullptr;  // in design pixels, on the native stage
  // Device pixels for each design pixel.
  static inline double scaleFactor = std::numeric_limits<double>::quiet_NaN();
  static inline i32 fullScreenWidth = 0, fullScreenHeight = 0;    // in device pixels
  static inline i32 stageLayoutWidth = 0, stageLayoutHeight = 0;  // in design pixels
  static inline Rect stageLayoutBounds;
  static float width() { return static_cast<float>(stageLayoutWidth); }
  static float height() { return static_cast<float>(stageLayoutHeight); }
  static inline double originalWidth = 0, originalHeight = 0, minScreenWidth = 0, minScreenHeight = 0,
                       maxScreenWidth = UNBOUNDED, maxScreenHeight = UNBOUNDED;

  static void prepare(double width, double height, double minWidth = 0, double minHeight = 0,
                      double maxWidth = UNBOUNDED, double maxHeight = UNBOUNDED);
  using RootFactory = std::function<Ref<DisplayObject>()>;
  static void startup(Stage* nativeStage, RootFactory rootGame, std::function<void()> onReady = {});

  static void keepInside(DisplayObject* object);    // moves an object that extends beyond the stage
  static bool isIphoneX(bool onlyiPhoneX = false);  // the screen needs a margin at its left edge
  // A layer that covers the whole stage and receives all touches. Calls onTouch() when one ends.
  static Ref<Container> createStageModalBlocker(std::function<void()> onTouch = {}, u32 modalColor = 0,
                                                float modalAlpha = 0.5f);
};

}  // namespace game
