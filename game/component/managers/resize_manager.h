#pragma once
#include "engine/display/stage.h"
#include "framework/core/responder/action.h"

namespace game {
using namespace framework;

// The position of an object relative to the stage.
struct ResizeDescriptor {
  DisplayObject* target = nullptr;
  Text align = "C";
  std::optional<Point> offset = {};        // in the target's coordinates
  DisplayObject* relativeSpace = nullptr;  // the area in which it is aligned; null: the stage
  bool autoTopLeft = true;
  std::function<void()> callBack = {};  // called after each placement
  bool override = false;                // replaces an earlier registration
};

// Aligns display objects with an edge, a corner or the centre, also after the stage has changed its size.
//   ResizeManager::add(button, ResizeManager::TOP_RIGHT, Point{-10, 20});
// A registration ends with its target.
class ResizeManager {
 public:
  static constexpr const char *CENTER = "C", *CENTER_LEFT = "CL", *CENTER_LEFT_2 = "CL2",
                              *CENTER_RIGHT = "CR", *TOP_CENTER = "TC", *TOP_LEFT = "TL", *TOP_RIGHT = "TR",
                              *BOTTOM_CENTER = "BC", *BOTTOM_LEFT = "BL", *BOTTOM_RIGHT = "BR";
  static constexpr Action<> RESIZED{"resized"};               // after all objects were placed
  static constexpr Action<> BEFORE_RESIZED{"beforeResized"};  // before objects are placed

  static void initialize(Stage* stage, bool autoStart = true);
  static Text getAlignString(i32 code);  // 1 "TL" to 9 "BR", in reading order

  // Has no effect if the target is already registered, unless override is set.
  static void add(DisplayObject* target, Text align = CENTER, std::optional<Point> offset = {},
                  DisplayObject* relativeSpace = nullptr, bool autoTopLeft = true,
                  std::function<void()> callBack = {});
  static void addQuick(const ResizeDescriptor& descriptor);
  static void refresh(DisplayObject* target = nullptr);  // null: all targets
  static bool hasResize(const DisplayObject* target);
  static void remove(const DisplayObject* target);
  static std::optional<Point> countPosition(DisplayObject* target, Text align = CENTER,
                                            std::optional<Point> offset = {},
                                            DisplayObject* relativeSpace = nullptr);

  // Called in order after all objects were placed.
  template <class O, class F>
  static void addResizeListener(O* owner, F listener) {
    listeners().add(owner, std::move(listener));
  }
  template <class O, class F>
  static void removeResizeListener(O* owner, F method) {
    listeners().remove(owner, method);
  }
  static void start();  // starts listening for size changes
  static void stop();

 private:
  static Signal<>& listeners();
};

}  // namespace game
