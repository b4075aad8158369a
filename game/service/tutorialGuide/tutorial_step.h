#pragma once
#include "game/net/message/newbie.h"

namespace engine {
class DisplayObject;
}

namespace game {

class Talker;

// A step of a tutorial, described by the server. Parameters 0 to 3 depend on its kind; 4 darkens the rest of
// the screen, and 5 is the name of a picture to show. If a step waits in vain, this is logged and it counts
// as completed, so that the player is never stuck.
class TutorialStep : public Object {
 public:
  static constexpr i64 PATIENCE = 5000;  // milliseconds to wait for a control or battle
  // Milliseconds before an unknown step is reported, because the server may repeat it.
  static constexpr i64 PAUSE = 500;

  static Ref<TutorialStep> create(const NewbieStepInfoData& stepInfo);  // null for an unknown kind
  static NewbieStepInfoData getTestStep(const Text& uiName);

  explicit TutorialStep(const NewbieStepInfoData& stepInfo);
  ~TutorialStep() override;
  void execute();  // restarts the step if it is running
  void dispose() override;

  i32 questID = 0;
  const i32 stepID, autoJumpTime, tutorialType;

 protected:
  virtual void guide() = 0;
  void end();
  void giveUp(std::string_view missing);
  Text parameter(std::size_t index) const;
  i32 number(std::size_t index) const { return Value(parameter(index)).toInt(); }
  bool hasModal() const { return number(4) != 0; }

  Lifetime running_{*this};

 private:
  void start();
  void hideGraphics();

  List<Markup> parameters;
  Ref<DisplayObject> graphics_;
};

class TalkStep final : public TutorialStep {
 public:
  using TutorialStep::TutorialStep;
  static void hideTalker();

 private:
  void guide() override;
  static Weak<Talker> talker;  // owned by the stage while it is visible
};

class OpenFuncStep final : public TutorialStep {
 public:
  using TutorialStep::TutorialStep;
  using Effect = std::function<void(std::function<void()> onComplete, const Text& tip)>;
  static void registOpenEffect(i32 funcID, Effect effect);
  static Effect flyingTo(Text uiName);  // a seal with the tip appears and flies to the control

 private:
  void guide() override;
};

}  // namespace game
