#pragma once
#include "game/component/g_icon.h"
#include "game/component/g_image.h"
#include "game/component/g_label.h"
#include "game/component/managers/tip_manager.h"

namespace game {

// A short message that appears over an object, rises and disappears. Shown by TipManager::bubble. Several
// over the same target are placed below each other.
class GBubble final : public Container {
 public:
  GBubble() { setTouchable(false); }
  static Ref<GBubble> create();                               // reuses a finished bubble if there is one
  static inline std::optional<TextFormat> defaultTextFormat;  // font and weight; set before the first bubble

  void show(Container* container, const BubbleData& data, DisplayObject* target = nullptr,
            const BubbleArgs& args = {}, std::function<void()> onComplete = {});

 private:
  static List<Ref<GBubble>> over(const DisplayObject* anchor, const Container& in);  // the oldest first
  void start();
  void lift(float distance);
  void addBacking(const Rect& content);
  void destroy();

  BubbleArgs bubbleArgs_;
  std::function<void()> onComplete_;
  const DisplayObject* anchor_ = nullptr;
  Ref<GImage> backing_;
  Ref<GIcon> icon_;
  Ref<GLabel> label_;
  bool started_ = false;
  float lifted_ = 0;  // by later ones, beside its own rise
  float half_ = 0;    // half of its height after layout
};

}  // namespace game
