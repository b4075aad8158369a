#include "game/component/g_alert.h"

#include "game/common/managers/locale_manager.h"
#include "game/common/managers/style_manager.h"
#include "game/common/model/alert_model_locator.h"
#include "game/component/g_button.h"
#include "game/component/g_label.h"

namespace game {
namespace {

Text labelOf(const Value& arguments, std::string_view key) {
  Text label = arguments["label"].toText();
  return label.empty() ? LocaleManager::getString(key) : label;
}

}  // namespace

void GAlert::initialize() {
  addChild(StyleManager::createScale9Image("windowBox3", 400, 307, {30, 30, 10, 10}));
  scroller = add<Scroller>();
  scroller->setPosition(40, 60);
  scroller->setSize(324, 150);
  auto message = StyleManager::createLabelByStyle("black-22", {.align = "center", .maxWidth = 324});
  label = message;
  scroller->addChild(message);

  checkButton = add<CheckBox>(LocaleManager::getString("common.notShowTip.@text"));
  checkButton->setPosition(124, 154);
  checkButton->addEventListener(CHANGE, this, &GAlert::onCheck);
  auto addButton = [this](const char* style, float x, auto onClick) {
    auto button = StyleManager::createButtonByStyle(style);
    button->setPosition(x, 226);
    button->addEventListener(TRIGGERED, this, onClick);
    addChild(button);
    return button.get();
  };
  acceptButton = addButton("style_button_green", 32, [this] { answer(onAccept); });
  refuseButton = addButton("style_button_yellow", 217, [this] { answer(onRefuse); });
  setResizeObject({.align = "C"});
  AlertModelLocator::instance().bind("10", this, &GAlert::onConsumeAlert);
}

void GAlert::show(Container* container, Value vars, ViewCallback onOpen, ViewCallback onClose) {
  Window::show(container, vars, std::move(onOpen), std::move(onClose));
  acceptButton->setLabel(labelOf(vars["acceptArgs"], "common.confirm.@text"));
  refuseButton->setLabel(labelOf(vars["refuseArgs"], "common.cancel.@text"));
  bool hasRefuse = vars["hasRefuse"].toBool();
  refuseButton->setVisible(hasRefuse);
  alertID = vars["alertID"].toInt();
  checkButton->setVisible(alertID != -1);
  checkButton->setSelected(false);  // noted for this alert, not for the one before
  acceptButton->setX(hasRefuse ? 32 : 125);
  onAccept = vars["acceptArgs"]["callBack"];
  onRefuse = vars["refuseArgs"]["callBack"];
  AlertModelLocator::instance().setIsOpen(true);
}

void GAlert::setData(Value data) {
  Window::setData(data);
  if (!data.isText()) return;
  label->setColor(0xF0E1B6);
  label->setText(data.toText());
}

// Hiding may bring up the next request, with other callbacks.
void GAlert::answer(const Value& callBack) {
  Value answered = callBack;
  AlertModelLocator::instance().setIsOpen(false);
  hide();
  answered.call();
}

void GAlert::onCheck() { AlertModelLocator::instance().changeState(alertID, !checkButton->isSelected()); }

void GAlert::onConsumeAlert(bool isShown) {
  if (alertID == 10) checkButton->setSelected(!isShown);
}

}  // namespace game
