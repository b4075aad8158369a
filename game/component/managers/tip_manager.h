#pragma once
#include "engine/controls/image_loader.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/tip_renderer.h"

namespace game {

class GAlert;

// Closes a question without an answer when the phase ends to which its action belongs.
class QuestionPhase final : public Registration {
 public:
  explicit QuestionPhase(Owner& phase) { joinOwner(phase); }

 private:
  void ownerEnded() override;
};

// The label and callback of an alert's button. The callback belongs to an owner and is dropped with it.
//   askPlayer(tr("shop.reallyBuy", price), {this, &Shop::buy});
// If the owner is not an object but a phase, such as whileOpen() or the time until a clock ends, the question
// closes with it: to agree then would cost the player something for nothing.
//   askPlayer(tr("shop.reallyHurry", price), {delivery_->whileRunning(), [] { CG_HURRY(); }});
struct AlertAction {
  AlertAction() = default;
  AlertAction(Text label) : label(std::move(label)) {}
  template <class O, class F>
  AlertAction(O* owner, F call, Text label = {}) : label(std::move(label)) {
    if constexpr (std::derived_from<O, Object>) {
      callBack = [alive = Weak<Object>(owner), call = ownedCallable<void>(owner, std::move(call))] {
        if (alive) call();
      };
    } else {
      callBack = ownedCallable<void>(owner, std::move(call));
      phase = std::make_shared<QuestionPhase>(*owner);
    }
  }
  Text label;  // empty: "confirm" or "cancel"
  std::function<void()> callBack;
  std::shared_ptr<QuestionPhase> phase;  // null: the question stays until it is answered
};

// The content of a bubble: a text with markup, a picture, or both.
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
  float range = 100;                 // distance it rises
  double durationRate = 1;           // factor for all its durations
  std::optional<Point> offset = {};  // y: the start position relative to the target's top
  bool isCrit = true;                // pops before it rises
  // Of messages there are at most five at once: a sixth takes the place of the oldest, which leaves.
  bool isMessage = false;
};

// The position and style of a touch tip. By default it is a text at the finger.
//   {.align = "TR", .offset = {60, 60}}   at the upper right corner of what was touched, moved by that
struct TipLook {
  Text align = {};  // as in ResizeDescriptor; empty: at the finger
  Point offset = {};
  DisplayObject* beside = nullptr;  // null: the touched object
  bool onStage = false;             // aligned with the stage instead
  bool atFingerOnWeb = false;       // in the web edition always at the finger
  BaseTipRenderer* renderer = nullptr;
  float width = 400;  // maximum width of the text
};

// Messages to the player: tips on touched objects, timed tips, alerts that wait for an answer one after
// another, and bubbles that rise and disappear. Requests made in the background are shown when the
// application is active again.
class TipManager {
 public:
  static void initialize(Stage* stage);

  // Shows the tip when the target is touched, and hides it at the next touch anywhere. The tip is a text, any
  // data that the renderer supports, or a function that returns it. A target keeps its first renderer.
  static void registTip(Container* target, Value tip = {}, const TipLook& look = {});
  static void registTip(Container* target, std::function<Value()> tip, const TipLook& look = {});
  static void unRegistTip(Container* target);
  static void hideTip();  // hides the visible tip, as the next touch would
  static void showTip(DisplayObject* target, Point position, Value data = {});

  // Shows a tip for some milliseconds; 0: until the next touch. An empty align places it where the last touch
  // began.
  static void tip(Value data = {}, i32 delay = 2000, Text align = "C", std::optional<Point> offset = {},
                  BaseTipRenderer* renderer = nullptr);

  // For alerts that the player can switch off, by their alertID; alerts.h has the others. Returns false if he
  // has: the caller then does at once what "confirm" would do. One with alertID -1 always shows.
  static bool alert(i32 alertID, Text message, AlertAction accept = {}, AlertAction refuse = {},
                    bool hasRefuse = true, i32 windowType = 0);
  static void onStageModalTouch();  // closes the open alert without an answer
  static void withdrawQuestions();  // does the same for all alerts with two buttons, including waiting ones

  // Shows a bubble above the centre of the target, or of the stage. onComplete is called when it has
  // disappeared.
  static void bubble(BubbleData data, DisplayObject* target = nullptr, const BubbleArgs& args = {},
                     std::function<void()> onComplete = {});
};

}  // namespace game
