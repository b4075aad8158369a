#pragma once
#include "engine/display/display_object.h"
#include "framework/animation/player/animation_clip.h"

namespace framework {
using namespace engine;

class AssetManager;

// Plays the named animations of an animation packet, or of a texture resource. It advances only on the stage.
//   auto* soldier = add<AnimationPlayer>(packet->textureAtlas(), packet->animationXML(), "R_Idle");
//   soldier->playAnimation("R_Attack", 1, true, this, &Drill::onStruck);
//
// A packet describes them as
//   <AnimationQuene id="201001" partMode="0" fps="12">
//     <Animation name="R_Idle" fps="8"> <Frame texture="idle1" x="-40" y="-90" duration="2"/> ...
//     </Animation>
//   </AnimationQuene>
// where x and y are the place of the texture's corner and the duration counts frames. In part mode a Frame
// holds Part elements instead, the lowest first, each with a texture, x, y, scaleX, scaleY, rotation
// (radians) and alpha.
class AnimationPlayer : public DisplayObject {
 public:
  AnimationPlayer(Ref<TextureAtlas> atlas, Xml animationXML, std::string_view start = {});
  // Each animation consists of the textures whose names begin with its name.
  AnimationPlayer(const AssetManager& textures, const List<Text>& names, std::string_view start);

  // loops 0 goes on until the next call. onComplete() comes after the last loop, unless another animation
  // took over.
  void playAnimation(std::string_view name, int loops = 0, bool autoPlay = true);
  template <class O, class F>
  void playAnimation(std::string_view name, int loops, bool autoPlay, O* owner, F onComplete) {
    playAnimation(name, loops, autoPlay);
    completed_->add(owner, std::move(onComplete));
  }
  void pause(bool pause);

  Rect contentBounds(const Matrix& matrix) const override;
  void dispose() override;

 protected:
  void render(Painter& painter, const DrawState& state) override;
  void onAddedToStage() override { listen(); }
  void onRemovedFromStage() override { listen(); }

 private:
  void listen();
  void onFrame(double seconds);
  void finish();

  Ref<TextureAtlas> atlas_;
  Xml animationXML_;
  std::vector<std::pair<Text, List<Ref<Texture>>>> sequences_;  // of a texture resource

  List<AnimationClip::Frame> frames_;
  std::size_t frame_ = 0;
  double time_ = 0;  // that the frame has been shown
  int loops_ = 0;    // still to play; 0: no end
  bool isPlaying_ = false, isPaused_ = false;
  std::unique_ptr<Signal<>> completed_ = std::make_unique<Signal<>>();
};

// For packets whose animations are put together from parts.
class PartAnimationPlayer : public AnimationPlayer {
 public:
  PartAnimationPlayer(Ref<TextureAtlas> atlas, Xml animationXML)
      : AnimationPlayer(std::move(atlas), std::move(animationXML)) {}
};

}  // namespace framework
