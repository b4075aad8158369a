#pragma once
#include "engine/display/stage.h"
#include "framework/core/responder/action.h"

namespace game {
using namespace framework;

// Where something stands on the stage, whatever its size.
struct ResizeDescriptor {
  DisplayObject* target = nullptr;
  Text align = "C";
  std::optional<Point> offset = {};        // in the target's own units
  DisplayObject* relativeSpace = nullptr;  // the area to align in; none: the whole stage
  bool autoTopLeft = true;
  std::function<void()> callBack = {};  // after every placement
  bool override = false;                // takes the place of an earlier registration
};

// Keeps display objects at an edge, a corner or the centre, also when the stage changes.
//   ResizeManager::add(button, ResizeManager::TOP_RIGHT, Point{-10, 20});
// A registration ends with its target.
class ResizeManager {
 public:
  static constexpr const char *CENTER = "C", *CENTER_LEFT = "CL", *CENTER_LEFT_2 = "CL2",
                              *CENTER_RIGHT = "CR", *TOP_CENTER = "TC", *TOP_LEFT = "TL", *TOP_RIGHT = "TR",
                              *BOTTOM_CENTER = "BC", *BOTTOM_LEFT = "BL", *BOTTOM_RIGHT = "BR";
  static constexpr Action<> RESIZED{"resized"};               // after every pass
  static constexpr Action<> BEFORE_RESIZED{"beforeResized"};  // before it

  static void initialize(Stage* stage, bool autoStart = true);
  static Text getAlignString(i32 code);  // 1 "TL" to 9 "BR", as on a keypad read from the top

  // A target that is registered keeps its first registration.
  static void add(DisplayObject* target, Text align = CENTER, std::optional<Point> offset = {},
                  DisplayObject* relativeSpace = nullptr, bool autoTopLeft = true,
                  std::function<void()> callBack = {});
  static void addQuick(const ResizeDescriptor& descriptor);
  static void refresh(DisplayObject* target = nullptr);  // none: all of them
  static bool hasResize(const DisplayObject* target);
  static void remove(const DisplayObject* target);
  static std::optional<Point> countPosition(DisplayObject* target, Text align = CENTER,
                                            std::optional<Point> offset = {},
                                            DisplayObject* relativeSpace = nullptr);

  // Called in order after the placements of every pass.
  template <class O, class F>
  static void addResizeListener(O* owner, F listener) {
    listeners().add(owner, std::move(listener));
  }
  template <class O, class F>
  static void removeResizeListener(O* owner, F method) {
    listeners().remove(owner, method);
  }
  static void start();  // follows the stage by itself
  static void stop();

 private:
  static Signal<>& listeners();
};

}  // namespace game
