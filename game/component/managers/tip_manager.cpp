#include "game/component/managers/tip_manager.h"

#include <deque>

#include "engine/app/application.h"
#include "framework/core/responder/n_responder.h"
#include "game/base/font_manager.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/g_alert.h"
#include "game/component/g_bubble.h"
#include "game/component/leaving.h"
#include "game/component/managers/alerts.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/tip_renderer.h"
#include "game/constant/application_cmd.h"
#include "game/model/alert_model_locator.h"

namespace game {
namespace {

struct TouchTip;
using TouchTips = std::unordered_map<const DisplayObject*, std::unique_ptr<TouchTip>>;
TouchTips& touchTips() {
  static auto* tips = new TouchTips;
  return *tips;
}

// The tip registered for a target; ends with the target.
struct TouchTip final : Registration {
  explicit TouchTip(Container* target) : target(target) { joinOwner(*target); }
  ~TouchTip() override = default;
  void ownerEnded() override { touchTips().erase(target); }
  BaseTipRenderer& box() {
    if (!renderer) renderer = make<SimpleTipRenderer>(width);
    return *renderer;
  }
  Container* const target;
  std::function<Value()> tip;
  std::optional<ResizeDescriptor> placement;
  Ref<BaseTipRenderer> renderer;  // created when it is shown for the first time
  float width = 0;
};

// If there are more, the oldest waiting alert is dropped without an answer.
constexpr std::size_t MOST_ALERTS = 6;

// State that exists for the whole run.
struct Service : Owner {
  Stage* stage = nullptr;
  Ref<BaseTipRenderer> plainTip, currentTip;
  Weak<DisplayObject> currentTarget;
  Point touchPoint;  // position of the last press
  TimerId tipTime = 0;
  Ref<GAlert> alertBoxes[2];
  Ref<Container> modalBlocker;
  std::deque<Alert> alerts;  // the first one is visible
  Text newestMessage;
  List<i32> newestSubject;

  void onStageTouch(TouchEvent& event);
  void hideTip();
  void setTip(BaseTipRenderer* next);
  void showAlert();
  void raiseAlert();
  void onAlertClosed();
};
Service& service() {
  static auto* state = new Service;
  return *state;
}

Container* layer(std::string_view name) { return LayerManager::getLayer(name); }

// Shows a tip, and moves it inside the stage if requested.
void showBox(BaseTipRenderer& box, ShowVars vars, bool keepInside) {
  if (vars.position) box.endPlacement();  // the same box is used with and without alignment
  box.show(layer(LayerManager::LAYER_NAME_TIP), std::move(vars));
  box.validate();
  if (keepInside) StageManager::keepInside(&box);
}

void Service::hideTip() {
  clearTimer(std::exchange(tipTime, 0));
  if (auto tip = std::exchange(currentTip, nullptr)) tip->hide();
}

// One at a time: the next touch hides the current one only. The key leaves it if it waits for a touch; one
// that vanishes by itself may be the warning that the same key leaves the game.
void Service::setTip(BaseTipRenderer* next) {
  if (currentTip.get() != next) hideTip();
  currentTip = next;
  canBeLeft(next, [this] { return currentTip && tipTime == 0 && (hideTip(), true); });
  currentTarget = {};  // otherwise a tap on the former target would count as a second tap
}

void Service::onStageTouch(TouchEvent& event) {
  for (const Touch& touch : event.touches) {
    DisplayObject* touched = touch.target.get();
    if (!touched) continue;
    if (currentTip && touched->isInside(currentTip)) {  // an interactive tip stays until the finger is lifted
      if (touch.phase == TouchPhase::Ended) hideTip();
      continue;
    }
    if (touch.phase == TouchPhase::Cancelled) hideTip();  // the touch has turned into scrolling
    if (touch.phase != TouchPhase::Began) continue;
    touchPoint = StageManager::gpuRoot->globalToLocal(touch.global());
    bool closes = currentTip && touched == currentTarget.get();
    hideTip();
    if (closes) {  // a second tap on the same target only closes the tip
      currentTarget = {};
      continue;
    }
    TipManager::showTip(touched, touchPoint);
    NResponder::dispatch(ApplicationCMD::ONSTAGETOUCH_BEGIN, touched);
  }
}

void Service::showAlert() {
  if (alerts.empty() || !stage) return;
  Container* windows = layer(LayerManager::LAYER_NAME_WINDOW);
  if (!modalBlocker->stage()) windows->addChild(modalBlocker);
  const Alert next = alerts.front();
  alertBoxes[next.isSecondBox]->showAlert(windows, next, [this] { onAlertClosed(); });
}

// A window that opens meanwhile would cover the alert, whose blocker may cover the window's way out.
void Service::raiseAlert() {
  if (alerts.empty()) return;
  const Ref<GAlert>& box = alertBoxes[alerts.front().isSecondBox];
  if (!box->isOpen()) return;
  for (const Ref<DisplayObject>& part : {Ref<DisplayObject>(modalBlocker), Ref<DisplayObject>(box)})
    LayerManager::addToLayer(part, LayerManager::LAYER_NAME_WINDOW);
}

void Service::onAlertClosed() {
  if (!alerts.empty()) alerts.pop_front();
  newestMessage.clear();
  AlertModelLocator::instance().setIsOpen(false);
  if (alerts.empty())
    modalBlocker->removeFromParent();
  else
    showAlert();
}

bool isQuestion(const Alert& alert) { return alert.hasRefuse; }

// Those that wait, and then the one that shows: when it closes, the next one opens.
void withdraw(const std::function<bool(const Alert&)>& isMeant) {
  Service& s = service();
  if (!s.stage || s.alerts.empty()) return;
  if (isMeant(s.alerts.back())) s.newestMessage.clear();
  s.alerts.erase(std::remove_if(s.alerts.begin() + 1, s.alerts.end(), isMeant), s.alerts.end());
  GAlert& box = *s.alertBoxes[s.alerts.front().isSecondBox];
  if (!isMeant(s.alerts.front()) || !box.isOpen()) return;
  AlertModelLocator::instance().setIsOpen(false);
  box.hide();
  if (!s.alerts.empty()) return;
  // A tap that was on its way to the answer must not hit what lies below.
  layer(LayerManager::LAYER_NAME_WINDOW)->addChild(s.modalBlocker);
  setTimeout(&s, Stage::QUIET, [&s] {
    if (s.alerts.empty()) s.modalBlocker->removeFromParent();
  });
}

}  // namespace

void QuestionPhase::ownerEnded() {
  withdraw([this](const Alert& alert) { return alert.accept.phase.get() == this; });
}

bool requestAlert(Alert alert) {
  if (alert.message.empty() && !alert.hasRefuse) {
    if (!alert.accept.callBack) return false;  // an empty alert would only block the view
    alert.message = tr("kit.confirmToGoOn");
  }
  Service& s = service();
  Application::runWhenActive(&s, [=, &s] {
    if (alert.accept.phase && !alert.accept.phase->owner()) return;  // it has ended meanwhile
    if (alert.message == s.newestMessage && alert.subject == s.newestSubject && !s.alerts.empty()) return;
    s.newestMessage = alert.message;
    s.newestSubject = alert.subject;
    if (s.alerts.size() == MOST_ALERTS) s.alerts.erase(s.alerts.begin() + 1);
    s.alerts.push_back(alert);
    if (s.alerts.size() == 1) s.showAlert();
  });
  return true;
}

void TipManager::initialize(Stage* stage) {
  Service& s = service();
  s.stage = stage;
  for (auto& box : s.alertBoxes) box = make<GAlert>();
  s.plainTip = make<SimpleTipRenderer>();
  GBubble::defaultTextFormat = TextFormat{.font = FontManager::FONT_NAME_BLACK30(),
                                          .size = 24,
                                          .color = 0x99FF00,
                                          .bold = true,
                                          .strokeColor = 0x1A0C08,
                                          .strokeWidth = 2};  // readable on any background
  stage->addEventListener(TOUCH, &s, &Service::onStageTouch);
  NResponder::add(ON_WINDOW_OPEN, &s, &Service::raiseAlert);
  s.modalBlocker = StageManager::createStageModalBlocker({}, 0, 0.4f);
  s.showAlert();  // an alert from the start of the client may be waiting
}

void TipManager::registTip(Container* target, Value tip, const TipLook& look) {
  registTip(
      target, [tip = std::move(tip)] { return tip; }, look);
}

void TipManager::registTip(Container* target, std::function<Value()> tip, const TipLook& look) {
  target->touchGroup = true;
  auto& entry = touchTips()[target];
  if (!entry) {
    entry = std::make_unique<TouchTip>(target);
    entry->renderer = look.renderer;
    entry->width = look.width;
  }
  entry->tip = std::move(tip);
  entry->placement = {};
  if (look.align.empty() || (look.atFingerOnWeb && GameConfig::isOnWeb())) return;
  DisplayObject* beside = look.onStage ? nullptr : look.beside ? look.beside : target;
  entry->placement =
      ResizeDescriptor{.align = look.align, .offset = look.offset, .relativeSpace = beside, .override = true};
}

void TipManager::unRegistTip(Container* target) { touchTips().erase(target); }

void TipManager::hideTip() { service().hideTip(); }

void TipManager::showTip(DisplayObject* target, Point position, Value data) {
  auto found = touchTips().find(target);
  if (found == touchTips().end()) return;
  TouchTip& entry = *found->second;
  ShowVars vars{.data = data.isNone() ? entry.tip() : std::move(data), .resizeObject = entry.placement};
  if (!entry.placement) vars.position = position;
  Service& s = service();
  s.setTip(&entry.box());
  s.currentTarget = target;
  showBox(*s.currentTip, std::move(vars), true);
}

void TipManager::tip(Value data, i32 delay, Text align, std::optional<Point> offset,
                     BaseTipRenderer* renderer) {
  Service& s = service();
  if (!s.stage) return;
  Application::runWhenActive(&s, [=, &s, shown = Ref(renderer)] {
    s.setTip(shown ? shown : s.plainTip);
    ShowVars vars{.data = data};
    if (align.empty())
      vars.position = s.touchPoint;
    else
      vars.resizeObject = ResizeDescriptor{.align = align, .offset = offset, .override = true};
    showBox(*s.currentTip, std::move(vars), align.empty());
    clearTimer(std::exchange(s.tipTime, 0));
    if (delay > 0) s.tipTime = setTimeout(&s, delay, &Service::hideTip);
  });
}

bool TipManager::alert(i32 alertID, Text message, AlertAction accept, AlertAction refuse, bool hasRefuse,
                       i32 windowType) {
  if (alertID != -1 && !AlertModelLocator::instance().getState(alertID)) return false;
  return requestAlert({.message = std::move(message),
                       .accept = std::move(accept),
                       .refuse = std::move(refuse),
                       .hasRefuse = hasRefuse,
                       .alertID = alertID,
                       .isSecondBox = windowType != 0});
}

void TipManager::onStageModalTouch() {
  Service& s = service();
  if (!s.stage) return;
  s.modalBlocker->removeFromParent();
  // Hiding one may show the next one.
  bool wasOpen[] = {s.alertBoxes[0]->isOpen(), s.alertBoxes[1]->isOpen()};
  for (int i : {0, 1})
    if (wasOpen[i]) s.alertBoxes[i]->hide();
}

void TipManager::withdrawQuestions() { withdraw(isQuestion); }

void withdrawQuestion(const Text& message) {
  withdraw([&](const Alert& alert) { return isQuestion(alert) && alert.message == message; });
}

void tellPlayer(Text message, AlertAction confirm) {
  requestAlert({.message = std::move(message), .accept = std::move(confirm), .hasRefuse = false});
}

void askPlayer(Text message, AlertAction accept, AlertAction refuse) {
  requestAlert({.message = std::move(message), .accept = std::move(accept), .refuse = std::move(refuse)});
}

void alertWithChoice(Text message, AlertAction first, AlertAction second) {
  requestAlert({.message = std::move(message),
                .accept = std::move(first),
                .refuse = std::move(second),
                .isChoice = true});
}

void TipManager::bubble(BubbleData data, DisplayObject* target, const BubbleArgs& args,
                        std::function<void()> onComplete) {
  Service& s = service();
  if (!s.stage) return;
  Application::runWhenActive(&s, [=, watched = Weak<DisplayObject>(target)] {
    if (target && !watched) return;
    GBubble::create()->show(layer(LayerManager::LAYER_NAME_TIP), data, target, args, onComplete);
  });
}

}  // namespace game
