#pragma once
#include "engine/controls/image_loader.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/tip_renderer.h"

namespace game {

class GAlert;

// What a button of an alert says and does. The action belongs to an owner and is forgotten with it.
//   TipManager::alert(-1, tr("shop.reallyBuy", price), {this, &Shop::buy});
struct AlertAction {
  AlertAction() = default;
  AlertAction(Text label) : label(std::move(label)) {}
  template <class O, class F>
  AlertAction(O* owner, F call, Text label = {}) : label(std::move(label)) {
    callBack = [alive = Weak<Object>(owner), call = ownedCallable<void>(owner, std::move(call))] {
      if (alive) call();
    };
  }
  Text label;  // empty: "confirm" or "cancel"
  std::function<void()> callBack;
};

// What a bubble shows: a text with markup, a picture, or both.
struct BubbleData {
  template <std::convertible_to<Text> T>
  BubbleData(T text) : text(std::move(text)) {}
  BubbleData(PictureSource icon, Text text) : icon(std::move(icon)), text(std::move(text)) {}
  PictureSource icon;
  Text text;
};
struct BubbleArgs {
  float size = 22;
  u32 color = 0xFF0000;
  std::optional<bool> bold = {};
  float range = 100;                 // how far it rises
  double durationRate = 1;           // stretches all of its times
  std::optional<Point> offset = {};  // its y: where it starts, below the target's top
  bool isCrit = true;                // pops before it rises
};

// How a touch tip looks, if not like a text at the finger:
//   {.align = "TR", .offset = {60, 60}}   at the upper right corner of what was touched, moved by that
struct TipLook {
  Text align = {};  // as in ResizeDescriptor; none: at the finger
  Point offset = {};
  DisplayObject* beside = nullptr;  // none: what was touched
  bool onStage = false;             // aligned with the whole stage instead
  bool atFingerOnWeb = false;       // there, whatever the align says
  BaseTipRenderer* renderer = nullptr;
  float width = 400;  // of a text, at most
};

// How the client speaks to the player: tips at what was touched, tips for a moment, alerts that wait for an
// answer one after the other, and bubbles that rise and vanish. What is asked for in the background shows
// when the player is back.
class TipManager {
 public:
  static void initialize(Stage* stage);

  // A touch on the target shows the tip, the next touch anywhere hides it. The tip is a text, whatever the
  // renderer understands, or a function that makes it (Value::function). A target keeps its first renderer.
  static void registTip(Container* target, Value tip = {}, const TipLook& look = {});
  static void unRegistTip(Container* target);
  static void hideTip();  // the one that shows, as the next touch would
  static void showTip(DisplayObject* target, Point position, Value data = {});

  // For a time in milliseconds; 0: until the next touch. An empty align puts it where the last touch began.
  static void tip(Value data = {}, i32 delay = 2000, Text align = "C", std::optional<Point> offset = {},
                  BaseTipRenderer* renderer = nullptr);

  // False when the player has switched this alert off: the caller then does at once what "confirm" would do.
  // alertID -1 cannot be switched off.
  static bool alert(i32 alertID, Text message, AlertAction accept = {}, AlertAction refuse = {},
                    bool hasRefuse = true, i32 windowType = 0);
  static void onStageModalTouch();  // closes the open alert without an answer
  static void withdrawQuestions();  // the same for all that have two buttons, also those that wait

  // Over the middle of the target, or of the stage. onComplete when it has vanished.
  static void bubble(BubbleData data, DisplayObject* target = nullptr, const BubbleArgs& args = {},
                     std::function<void()> onComplete = {});
};

}  // namespace game
