#pragma once
#include "game/net/message/newbie.h"

namespace engine {
class DisplayObject;
}

namespace game {

class Talker;

// One step of a tutorial, as the server describes it. Parameters 0 to 3 belong to its kind; 4 darkens all
// else, and 5 names a picture that shows meanwhile. No step traps the player: what it waits for in vain is
// logged, and the step counts as done.
class TutorialStep : public Object {
 public:
  // Provisional: the parameters of each kind.
  enum Kind : i32 {
    BATTLE = 1,     // battle, type of the tactics guide before it (none: no guide)
    JUMP = 2,       // a screen or a window
    POINT = 3,      // name of the control, tip, direction
    TALK = 4,       // portrait (0: the lord's), a sentence a line, side
    OPEN_FUNC = 5,  // function, tip
    CLOSE = 6,      // window (0: all)
  };
  static constexpr i64 PATIENCE = 5000;  // milliseconds for a control or a battle to appear
  static constexpr i64 PAUSE = 500;  // before a step that nobody knows is reported: the server may repeat it

  static Ref<TutorialStep> create(const NewbieStepInfoData& stepInfo);  // none for an unknown kind
  static NewbieStepInfoData getTestStep(const Text& uiName);

  explicit TutorialStep(const NewbieStepInfoData& stepInfo);
  ~TutorialStep() override;
  void execute();  // from its beginning, also when it runs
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
  static Weak<Talker> talker;  // the stage holds it while it speaks
};

class OpenFuncStep final : public TutorialStep {
 public:
  using TutorialStep::TutorialStep;
  using Effect = std::function<void(std::function<void()> onComplete, const Text& tip)>;
  static void registOpenEffect(i32 funcID, Effect effect);
  static Effect flyingTo(Text uiName);  // a seal appears with the tip and flies to that control

 private:
  void guide() override;
};

}  // namespace game
