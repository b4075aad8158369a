/*
 * Runs the single steps of a tutorial. create picks the class for a step type, execute waits until
 * the application is active, and start calls the guide of that class. A step finishes through end,
 * directly or after giveUp has logged what was missing, and end reports it to QuestManager. Timers
 * and listeners are tied to running_, so ending that group stops the step; callbacks given to the
 * modal, the talker or an effect hold a weak reference instead.
 */
#include "game/service/tutorialGuide/tutorial_step.h"

#include "engine/app/application.h"
#include "engine/tween/tween.h"
#include "framework/logger/log.h"
#include "game/component/kit.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/service/quest_manager.h"
#include "game/service/talker.h"
#include "game/service/tutorial_modal.h"

namespace game {
namespace {

constexpr i64 BEAT = 200;  // milliseconds between two checks of the stage

TutorialModal& modal() { return TutorialModal::instance(); }

// Returns null for a control that is unknown, not shown or reused, so callers need only one check.
DisplayObject* shownControl(const Text& name) {
  DisplayObject* control = UIModelLocator::instance().getUI(name);
  // A row that a list has reused for another item is still registered under its former name, too.
  const auto* row = dynamic_cast<ListItemRenderer*>(control);
  const bool isReused = row && row->owner() && row->name() != name;
  return control && control->isShown() && !isReused ? control : nullptr;
}

// An explaining picture near the top of the stage.
class TutorialGraphics final : public GIcon {
 public:
  explicit TutorialGraphics(const Text& picture)
      : GIcon(ResourcePath::getTutorialImage(PictureFamily{"", "raiders"}[picture]), 520, 240) {
    // Lets taps through to the controls beneath the picture.
    setTouchable(false);
  }
  void showGraphics() {
    LayerManager::addToLayer(this, LayerManager::LAYER_NAME_TIP);
    ResizeManager::add(this, ResizeManager::TOP_CENTER, Point{0, 90});
  }
};

// Shows the tactics guide, requests the battle, and ends when the player has returned from it.
struct BattleStep final : TutorialStep {
  using TutorialStep::TutorialStep;

  void guide() override {
    NResponder::add(ApplicationCMD::SCREEN_ENTER, &running_, [this](i32 screen) {
      // Only a screen entered after the battle screen ends the step; screens entered before it
      // leave hasBegun false.
      if (screen != ScreenType::BATTLE_SCREEN && hasBegun) return end();
      hasBegun = screen == ScreenType::BATTLE_SCREEN;
    });
    // hasBegun survives a second execute, which renews the listener above but must not request the
    // battle again.
    if (hasBegun) return;
    if (parameter(1).empty()) return fight();
    modal().lockStage();
    // The weak reference is needed because the guide can outlast the step; the modal is hidden in
    // either case.
    modal().showTacticsGuide(number(1), [step = Weak<BattleStep>(this)] {
      if (step) step->fight();
      modal().hide();
    });
  }
  void fight() {
    NewbieCGMessage::CG_REQUEST_NEWBIE_BATTLE(number(0));
    // Keeps the tutorial from hanging when the battle does not open in time. If it has opened, the
    // timer does nothing.
    setTimeout(&running_, PATIENCE, [this] {
      if (ScreenManager::currentScreen() != ScreenType::BATTLE_SCREEN) giveUp("battle " + parameter(0));
    });
  }
  bool hasBegun = false;
};

struct JumpStep final : TutorialStep {
  using TutorialStep::TutorialStep;

  void guide() override {
    const i32 view = number(0);
    const bool isScreen = ScreenManager::hasScene(view);
    if (!isScreen && !WindowManager::hasWindow(view)) {
      // An unknown view can never open, so the step gives up after PAUSE instead of waiting for
      // PATIENCE.
      setTimeout(&running_, PAUSE, [this] { giveUp("view " + parameter(0)); });
      return;
    }
    isScreen ? ScreenManager::setCurrentScreen(view) : WindowManager::showWindow(view);
    // Polls because opening may take a while. Whichever timer comes first, this one or the one
    // below, ends the step and thereby cancels the other.
    setInterval(&running_, BEAT, [=, this] {
      if (isScreen ? ScreenManager::isOpen(view) : WindowManager::isOpen(view)) end();
    });
    setTimeout(&running_, PATIENCE, [this] { giveUp("view " + parameter(0)); });
  }
};

// Ends when the player taps and the guide closes. Waits for some time if the control does not exist.
struct PointStep final : TutorialStep {
  using TutorialStep::TutorialStep;

  void guide() override {
    waited = 0;
    modal().dismissed.add(&running_, &PointStep::finish);
    setViewInterval(&running_, BEAT, &PointStep::look);
    // The first check runs at once; otherwise the pointer would appear 200 milliseconds late.
    look();
  }
  void look() {
    DisplayObject* control = shownControl(parameter(0));
    // Also keeps the listeners below from being added again at each check while the target stays
    // the same.
    if (modal().isPointingAt(control)) return;
    if (!control) {
      modal().hide();
      // Misses add up over the whole run, even if the control was visible in between. If PATIENCE
      // were 1000, the sixth miss would give up, at 1200.
      if ((waited += BEAT) > PATIENCE) giveUp("control " + parameter(0));
      return;
    }
    modal().pointTarget(control, {.tip = parameter(1), .direction = number(2), .hasModal = hasModal()});
    // Listens on the control, too, because the tap may remove it from the stage before the guide receives the
    // touch.
    control->addEventListener(TRIGGERED, &running_, &PointStep::onTapped);
    control->addEventListener(TOUCH, &running_, &PointStep::onTouch);
  }
  void onTouch(TouchEvent& event) {
    const auto isTap = [](const Touch& touch) {
      // Taps on the darkened area do not count as taps on the control.
      return touch.phase == TouchPhase::Ended && !modal().isDark(touch.global());
    };
    if (std::ranges::any_of(event.touches, isTap)) onTapped();
  }
  // The timer lets the control handle the same tap before the step ends. TRIGGERED and TOUCH may
  // both set one, but the first to fire cancels the other through end.
  void onTapped() { setTimeout(&running_, 0, &PointStep::finish); }
  void finish() {
    modal().hide();
    end();
  }
  i64 waited = 0;
};

struct CloseStep final : TutorialStep {
  using TutorialStep::TutorialStep;

  void guide() override {
    // Set before the windows are hidden and independent of them: the step ends after 400
    // milliseconds even if nothing was open.
    setTimeout(&running_, 2 * BEAT, [this] { end(); });  // waits until windows have faded out
    number(0) == 0 ? WindowManager::hideAllWindow() : WindowManager::hideWindow(number(0));
  }
};

// Created on first use, so registOpenEffect works even while other static objects are still being
// set up.
std::map<i32, OpenFuncStep::Effect>& openEffects() {
  static std::map<i32, OpenFuncStep::Effect> effects;
  return effects;
}

}  // namespace

// Returns null for a type without a class, so the caller has to check the result.
Ref<TutorialStep> TutorialStep::create(const NewbieStepInfoData& stepInfo) {
  switch (stepInfo.newbieType) {
    case NewbieType::BATTLE: return make<BattleStep>(stepInfo);
    case NewbieType::JUMP: return make<JumpStep>(stepInfo);
    case NewbieType::POINT: return make<PointStep>(stepInfo);
    case NewbieType::TALK: return make<TalkStep>(stepInfo);
    case NewbieType::OPEN_FUNC: return make<OpenFuncStep>(stepInfo);
    case NewbieType::CLOSE: return make<CloseStep>(stepInfo);
    default: return nullptr;
  }
}

// Points at the control with the given name. There is no sixth parameter, so no picture is shown.
NewbieStepInfoData TutorialStep::getTestStep(const Text& uiName) {
  return {.stepID = 1111111,
          .newbieType = NewbieType::POINT,
          .newbieParameters = {uiName, "点击", "1", "0", "1"}};
}

TutorialStep::TutorialStep(const NewbieStepInfoData& stepInfo)
    : stepID(stepInfo.stepID),
      autoJumpTime(stepInfo.autoJumpTime),
      tutorialType(stepInfo.newbieType),
      parameters(stepInfo.newbieParameters) {}

// The picture belongs to a layer of the stage and would stay there after the step is gone.
TutorialStep::~TutorialStep() { hideGraphics(); }

// A missing parameter reads as empty text, which is how steps recognise optional ones.
Text TutorialStep::parameter(std::size_t index) const {
  return index < parameters.size() ? parameters[index] : Markup();
}

void TutorialStep::execute() {
  // Clears what an earlier run left behind, so executing a step twice does not double its timers
  // and listeners.
  running_.endAll();
  Application::runWhenActive(&running_, &TutorialStep::start);
}

void TutorialStep::start() {
  // Finishing the step inside guide may release the last other reference to it.
  const Ref<TutorialStep> alive = this;
  // Given in seconds: 5 becomes 5000 milliseconds. Set before guide, so that a step ending there
  // cancels this timer, too.
  if (autoJumpTime != 0)
    setTimeout(&running_, i64{autoJumpTime} * 1000, [this] {
      QuestManager::instance().hideTutorial();
      end();
    });
  hideGraphics();
  guide();
  // Comes after guide on purpose: if the step has already ended there, dispose has cleared the
  // parameters, and no picture is left on the stage.
  if (const Text picture = parameter(5); !picture.empty()) {
    auto graphics = make<TutorialGraphics>(picture);
    graphics->showGraphics();
    graphics_ = graphics;
  }
}

void TutorialStep::end() {
  const Ref<TutorialStep> alive = this;
  // Cleans up before reporting, because completeStep may start the next step. questID and stepID
  // survive dispose and can still be passed on.
  dispose();
  QuestManager::instance().completeStep(questID, stepID);
}

void TutorialStep::giveUp(std::string_view missing) {
  Log::fatal(this, "tutorial step", stepID, "waited in vain for", missing);
  end();
}

// The step cannot be executed again afterwards, since its parameters are gone.
void TutorialStep::dispose() {
  running_.endAll();
  parameters.clear();
  hideGraphics();
}

void TutorialStep::hideGraphics() {
  if (graphics_) std::exchange(graphics_, nullptr)->removeFromParent(true);
}

Weak<Talker> TalkStep::talker;

// Holds a strong reference during hide, because removal from the stage may release the talker.
void TalkStep::hideTalker() {
  if (const Ref<Talker> speaking = talker.get()) speaking->hide();
}

void TalkStep::guide() {
  // Reuses the talker of an earlier step if it still exists. A new one is held only by this
  // reference until talk adds it to a layer.
  const Ref<Talker> speaker = talker ? Ref<Talker>(talker.get()) : make<Talker>();
  talker = speaker.get();
  // The text "A\nB" makes two sentences: the first tap shows B, the second calls onRead.
  const List<Text> sentences = StringUtil::split(parameter(1), '\n');
  const DialogueStepInfoData line{
      .halfBodyType = number(0) == 0 ? HalfBodyType::THE_PLAYER : HalfBodyType::A_HERO,
      .halfBodyID = number(0),
      .contents = {sentences.begin(), sentences.end()}};
  auto onRead = [step = Weak<TalkStep>(this)] {
    // Hidden before end, because end may start another talk step with the same talker, which would
    // then be hidden again.
    hideTalker();
    if (step) step->end();
  };
  speaker->talk(line, onRead, hasModal(), number(2));
}

// A later registration for the same function replaces the earlier one.
void OpenFuncStep::registOpenEffect(i32 funcID, Effect effect) { openEffects()[funcID] = std::move(effect); }

OpenFuncStep::Effect OpenFuncStep::flyingTo(Text uiName) {
  return [uiName](std::function<void()> onComplete, const Text& tip) {
    Container* layer = LayerManager::getLayer(LayerManager::LAYER_NAME_TIP);
    auto* seal = layer->add<Group>();
    seal->setTouchable(false);
    seal->setPosition(StageManager::width() / 2, StageManager::height() / 2 - 40);
    seal->addIcon({-130, -130, 260, 260}, ResourcePath::getTutorialImage("opened"));
    Group* words = seal->addGroup({-300, 110});
    words->addPanel({0, 0, 600, 56}, Panel::Band);
    words->addLabel({40, 10, 520}, tip, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});

    // The default goal is the seal's own place, so it shrinks where it is if the control is not on
    // the stage.
    Point goal{seal->x(), seal->y()};
    if (const DisplayObject* control = UIModelLocator::instance().getUI(uiName);
        control && control->stage()) {
      const Rect place = control->bounds(layer);
      goal = {place.x + place.width / 2, place.y + place.height / 2};
    }
    // The seal grows for 0.4 seconds, rests for 1.4 and flies for 0.6, so onComplete runs after
    // 2.4 seconds. The words fade from 1.8 to 2.0, as the flight begins.
    constexpr double SHOWN = 1.8;
    tween(words, 0.2).alpha(0).delay(SHOWN);
    tween(seal, 0.4)
        .scaleFrom(0)
        .ease(ease::backOut)
        .then(SHOWN - 0.4)
        .then(0.6)
        .x(goal.x)
        .y(goal.y)
        .scale(0.3f)
        .onComplete([seal, onComplete] {
          onComplete();
          seal->removeFromParent(true);
        });
  };
}

void OpenFuncStep::guide() {
  const auto effect = openEffects().find(number(0));
  // An effect has to call this when it is done; otherwise the function stays closed and the step
  // waits for autoJumpTime, if there is one. The function opens before end, so that the next step
  // can already use it.
  auto onShown = [step = Weak<OpenFuncStep>(this), function = number(0)] {
    if (!step) return;
    functions().open(function);
    step->end();
  };
  modal().lockStage();
  (effect == openEffects().end() ? flyingTo({}) : effect->second)(onShown, parameter(1));
}

}  // namespace game
