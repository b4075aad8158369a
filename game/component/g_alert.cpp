#include "game/component/g_alert.h"

#include "game/base/words.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/model/alert_model_locator.h"
#include "game/model/consume_manager.h"

namespace game {
namespace {

constexpr float HEIGHT = 307, TOP = 60, MESSAGE = 150;
constexpr char CLOSES_IT[] = "alert_close";

}  // namespace

void GAlert::initialize() {
  frame = addImage({0, 0, 400, HEIGHT}, "windowBox3", {.grid = Rect{30, 30, 10, 10}});
  scroller = add<ScrollContainer>();
  scroller->setPosition(38, TOP);
  scroller->setSize(324, MESSAGE);
  scroller->setVerticalScrollPolicy(ScrollPolicy::Off);  // switched on for long messages
  scroller->setHorizontalScrollPolicy(ScrollPolicy::Off);
  auto text = StyleManager::createLabelByStyle(StyleManager::STYLE_BLACK_22, {}, 9, 0, {}, Align::Center,
                                               306);  // centred, without overlapping the scroll bar
  text->setIsHTML(true);
  text->setColor(0xF0E1B6);
  scroller->addChild(text);
  label = text;

  checkButton = addCheck({124, 154}, "common.notShowTip", &GAlert::onCheck);
  covered = addLabel({30, 196, 340}, {}, {.style = Looks::HINT, .align = Align::Center, .size = 16});
  acceptButton =
      addButton({32, 226}, {}, [this] { answer(onAccept); }, {.style = StyleManager::STYLE_BUTTON_GREEN});
  refuseButton =
      addButton({217, 226}, {}, [this] { answer(onRefuse); }, {.style = StyleManager::STYLE_BUTTON_YELLOW});
  canBeLeft(this, [this] { return isOpen() && (answer(onLeave), true); });
  setResizeObject({.align = "C"});
  AlertModelLocator::instance().bind(10, this, &GAlert::onConsumeAlert);
}

void GAlert::showAlert(Container* container, const Alert& alert, ViewCallback onClose) {
  show(container, {.data = alert.message}, {}, std::move(onClose));
  label->setText(alert.message);
  acceptButton->setLabel(alert.accept.label.empty() ? tr("common.confirm") : alert.accept.label);
  refuseButton->setLabel(alert.refuse.label.empty() ? tr("common.cancel") : alert.refuse.label);
  refuseButton->setVisible(alert.hasRefuse);
  refuseButton->setName(CLOSES_IT);
  acceptButton->setName(alert.hasRefuse ? "" : CLOSES_IT);
  alertID = alert.alertID;
  checkButton->setVisible(alertID != -1);
  const Text purchases = ConsumeManager::coveredBy(alertID);
  covered->setText(purchases.empty() ? Text() : tr("common.notShowCovers", purchases));
  makeRoom();
  checkButton->setSelected(false);  // the check box belongs to this alert, not to the previous one
  acceptButton->setX(alert.hasRefuse ? 32 : 125);
  onAccept = alert.accept.callBack;
  onRefuse = alert.refuse.callBack;
  // Escape refuses, and takes note of what only tells. Where both buttons do something, it does neither.
  onLeave = alert.isChoice ? nullptr : alert.hasRefuse ? onRefuse : onAccept;
  AlertModelLocator::instance().setIsOpen(true);
  // A tap that begins before anybody can have read it is meant for what was in its place.
  setTouchable(false);
  setTimeout(whileOpen(), Stage::UNSEEN, [this] { setTouchable(true); });
}

// Centres short messages. Long ones scroll, with only whole lines visible at both ends. The box grows if a
// message would overlap the check box.
void GAlert::makeRoom() {
  constexpr float ABOVE_CHECK = 84, ROOM_BELOW_CHECK = 22;
  float message = wholeLines(*label, MESSAGE);
  bool scrolls = message < label->height();
  float room = checkButton->visible() ? ABOVE_CHECK : MESSAGE, more = std::max(message - room, 0.f);
  scroller->setVerticalScrollPolicy(scrolls ? ScrollPolicy::On : ScrollPolicy::Off);
  scroller->setY(TOP + std::floor(std::max(room - message, 0.f) / 2));
  scroller->setHeight(message);
  scroller->scrollToPosition(0, 0);
  checkButton->setY(154 + more);
  covered->setY(196 + more);
  covered->validate();
  if (!covered->text().empty()) more += std::max(covered->height() - ROOM_BELOW_CHECK, 0.f);
  acceptButton->setY(226 + more);
  refuseButton->setY(226 + more);
  frame->setHeight(HEIGHT + more);
  validate();
}

// Hides the alert before the callback is called, because hiding may show the next alert with other callbacks.
void GAlert::answer(Answer callBack) {
  AlertModelLocator::instance().setIsOpen(false);
  hide();
  if (callBack) callBack();
}

void GAlert::onCheck() {
  if (alertID != -1) AlertModelLocator::instance().changeState(alertID, !checkButton->isSelected());
}

void GAlert::onConsumeAlert(bool isShown) {
  if (alertID == 10) checkButton->setSelected(!isShown);
}

}  // namespace game
