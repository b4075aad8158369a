/*
 * A dialog that sends the request to delete an account after a password and a confirmation. Both
 * buttons work through a Gate: lock() disables the button and starts its clock, the ticks write
 * the seconds left into the label, and the end of the clock restores the label and enables the
 * button. The delete button is locked when the dialog opens, the confirming one when onDelete()
 * shows the panel. With the language zh_TW there is no panel: the first button sends at once.
 */
#include "engine/codec/json.h"
#include "game/common/game_config.h"
#include "game/common/managers/service_manager.h"
#include "game/common/managers/timer_manager.h"
#include "game/common/model/service_model_locator.h"
#include "game/module/login/account_form.h"
#include "game/net/message/player.h"

namespace game {
namespace {

// Nobody deletes an account by accident: each of the two buttons on the way can be pressed only after a wait.
class DeleteAccountDialog final : public AccountDialog {
 public:
  DeleteAccountDialog() : AccountDialog("SettingWindow.changeUserStatus", 650, 415) {}

 protected:
  void initialize() override;
  void onOpen() override;

 private:
  // A button that counts down before it can be pressed.
  struct Gate {
    GButton* button = nullptr;
    // The caption without the seconds. count() appends to it, and it is put back when the clock
    // has run out.
    Text label;
    Ref<TimerClock> clock;
  };
  void setUp(Gate& gate, GButton* button, Words label, i32 clock);
  static void lock(Gate& gate);
  static void count(const Gate& gate);
  void onDelete();
  void send();
  static bool isRegional() { return GameConfig::language == "zh_TW"; }

  FormField* password_ = nullptr;
  Group* panel_ = nullptr;
  Gate delete_, confirm_;
};
const ViewClass<DeleteAccountDialog> deleteAccountDialog{"DeleteAccountDialog"};

void DeleteAccountDialog::initialize() {
  AccountDialog::initialize();
  constexpr ButtonLook GREEN{.style = StyleManager::STYLE_BTN_FLAT_GREEN};
  auto* content = addColumn({24, 76}, {.gap = 16});
  password_ = content->addField({0, 0, 600}, "SettingWindow.shuruzhanghumima", {.secret = true});
  content->addText({0, 0, 600, 160}, "SettingWindow.delUserCfm",
                   {.style = StyleManager::STYLE_BLACK_22, .html = true});
  setUp(delete_, addButton({240, 335}, {}, &DeleteAccountDialog::onDelete, GREEN), "MailWindow.delete",
        ClockType::CLOCK_DELETE_ACCOUNT);

  // Added last, so that it lies over the password field and the delete button while it is visible.
  panel_ = addGroup({0, 49}, {.hidden = true});
  panel_->addImage({4, 0, 642, 360}, "dl-kuang1", {.grid = Rect{12, 12, 36, 36}});
  panel_->addText({50, 40, 550, 210}, "SettingWindow.delUserCfm",
                  {.style = StyleManager::STYLE_BLACK_22, .html = true});
  setUp(confirm_, panel_->addButton({130, 280}, {}, &DeleteAccountDialog::send), "common.confirm",
        ClockType::CLOCK_DELETE_ACCOUNT_VERIF);
  panel_->addButton({360, 280}, "common.cancel", [this] { panel_->setVisible(false); },
                    {.style = StyleManager::STYLE_BUTTON_YELLOW});
}

void DeleteAccountDialog::setUp(Gate& gate, GButton* button, Words label, i32 clock) {
  gate = {button, label.text(), TimerManager::addClock(clock)};
  // The callbacks refer to the gate itself and not to a copy, so it must outlive them at the same
  // place. The gates are members for that reason; a local one would leave the callbacks with a
  // dangling reference.
  gate.clock->registCallBack(
      this, [&gate] { gate.button->setLabel(gate.label), gate.button->setEnabled(true); },
      [&gate] { count(gate); });
}
void DeleteAccountDialog::lock(Gate& gate) {
  constexpr double SECONDS = 9;
  gate.button->setEnabled(false);
  gate.clock->start(SECONDS);
  // Writes the seconds at once, without waiting for the first tick. The clock has to be started
  // before, since count() does nothing while it stands still.
  count(gate);
}
void DeleteAccountDialog::count(const Gate& gate) {
  // The time left is divided from milliseconds and rounded: 8600 is shown as (9), 8400 as (8). A
  // clock that has stopped leaves the label alone, so the restored caption is not overwritten.
  if (gate.clock->running())
    gate.button->setLabel(gate.label + "(" + std::to_string(std::lround(gate.clock->leftTime() / 1000)) +
                          ")");
}

void DeleteAccountDialog::onOpen() {
  AccountDialog::onOpen();
  const char* key = ServiceModelLocator::getInstance().v ? "showSsPwdInput" : "showPwdInput";
  // The password is asked for only outside zh_TW and only if the app's setting says so; which
  // setting counts depends on the service model.
  password_->setVisible(!isRegional() && ServiceManager::checkValueForApp(key));
  password_->setText("");
  panel_->setVisible(false);
  // Its countdown does not start here but in onDelete(), when the panel appears.
  confirm_.button->setEnabled(false);
  lock(delete_);
}

void DeleteAccountDialog::onDelete() {
  if (isRegional()) return send();
  // A hidden password field is not checked, otherwise the player could never satisfy it.
  if (!passes(this, {{!password_->visible() || !password_->typed().empty(), "SettingWindow.pleaseInputPwd"}}))
    return;
  panel_->setVisible(true);
  // Done each time the panel is shown, so cancelling does not spare the player the next wait.
  lock(confirm_);
}

void DeleteAccountDialog::send() {
  PlayerCGMessage::CG_DELETE_USER("127.0.0.1", isRegional() ? "tw" : "lumsee",
                                  writeJson(Value::table({{"password", password_->typed()}})));
  hide();
  panel_->setVisible(false);
}

}  // namespace
}  // namespace game
