#pragma once
#include "game/component/g_icon.h"
#include "game/component/g_image.h"
#include "game/component/g_label.h"
#include "game/component/managers/tip_manager.h"

namespace game {

// A short message that pops up over something, rises and vanishes. TipManager::bubble shows one. Several over
// the same target stand below each other.
class GBubble final : public Container {
 public:
  GBubble() { setTouchable(false); }
  static Ref<GBubble> create();                               // one that has vanished, or a new one
  static inline std::optional<TextFormat> defaultTextFormat;  // its font and weight; set it before the first

  void show(Container* container, const BubbleData& data, DisplayObject* target = nullptr,
            const BubbleArgs& args = {}, std::function<void()> onComplete = {});

 private:
  void start();
  void addBacking(const Rect& content);
  void destroy();

  BubbleArgs bubbleArgs_;
  std::function<void()> onComplete_;
  const DisplayObject* anchor_ = nullptr;
  Ref<GImage> backing_;
  Ref<GIcon> icon_;
  Ref<GLabel> label_;
  bool started_ = false;
  float half_ = 0;  // its height, once it has settled
};

}  // namespace game
