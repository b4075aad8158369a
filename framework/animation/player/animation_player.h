#pragma once
#include "engine/display/display_object.h"
#include "framework/animation/player/animation_clip.h"

namespace framework {
using namespace engine;

class AssetManager;

// Plays the named animations of an animation packet or of a texture resource. Time passes only while the
// player is on the stage.
//   auto* soldier = add<AnimationPlayer>(packet->textureAtlas(), packet->animationXML(), "R_Idle");
//   soldier->playAnimation("R_Attack", 1, true, this, &Drill::onStruck);
//
// A packet describes its animations in this form:
//   <AnimationQuene id="201001" partMode="0" fps="12">
//     <Animation name="R_Idle" fps="8"> <Frame texture="idle1" x="-40" y="-90" duration="2"/> ...
//     </Animation>
//   </AnimationQuene>
// x and y are the position of the texture's top left corner; duration is a number of frames. In part mode a
// Frame contains Part elements instead, in drawing order, each with texture, x, y, scaleX, scaleY, rotation
// (radians) and alpha.
class AnimationPlayer : public DisplayObject {
 public:
  AnimationPlayer(Ref<TextureAtlas> atlas, Xml animationXML, std::string_view start = {});
  // An animation consists of all textures whose names begin with the animation's name.
  AnimationPlayer(const AssetManager& textures, const List<Text>& names, std::string_view start);

  // loops = 0 repeats until the next call. onComplete() is called after the last loop, unless another
  // animation was started before.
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
  std::vector<std::pair<Text, List<Ref<Texture>>>> sequences_;  // used when created from a texture resource

  List<AnimationClip::Frame> frames_;
  std::size_t frame_ = 0;
  double time_ = 0;  // how long the current frame has been visible
  int loops_ = 0;    // loops left to play; 0: endless
  bool isPlaying_ = false, isPaused_ = false;
  std::unique_ptr<Signal<>> completed_ = std::make_unique<Signal<>>();
};

// For packets whose frames are composed of parts.
class PartAnimationPlayer : public AnimationPlayer {
 public:
  PartAnimationPlayer(Ref<TextureAtlas> atlas, Xml animationXML)
      : AnimationPlayer(std::move(atlas), std::move(animationXML)) {}
};

}  // namespace framework
