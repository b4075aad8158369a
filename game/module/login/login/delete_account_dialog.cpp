/*
 * Leads the player through two questions to the message that deletes the account. The page with
 * the password comes first, and its button opens the panel with the second question; in the zh_TW
 * edition that button sends the message directly. Each question has a gate, a button with a clock,
 * which lock() closes and the end of the clock opens. Page and panel are never shown together, and
 * each opening starts again from the page.
 */
#include "engine/codec/json.h"
#include "game/base/game_config.h"
#include "game/base/timer_manager.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "game/module/login/login/account_form.h"
#include "game/net/message/player.h"

namespace game {
namespace {

// Nobody deletes an account by accident: each of the two buttons on the way can be pressed only after a wait.
class DeleteAccountDialog final : public AccountDialog {
 public:
  DeleteAccountDialog() : AccountDialog("SettingWindow.deleteTitle", 650, 415) {}

 protected:
  void initialize() override;
  void onOpen() override;

 private:
  // A button that counts down before it can be pressed.
  struct Gate {
    GButton* button = nullptr;
    // The label without the seconds; count() builds each countdown text from it, and the end of
    // the clock puts it back.
    Text label;
    Ref<TimerClock> clock;
  };
  void setUp(Gate& gate, GButton* button, Words label, i32 clock);
  static void lock(Gate& gate);
  static void count(const Gate& gate);
  void showPanel(bool isShown);
  void onDelete();
  void send();
  static bool isRegional() { return GameConfig::language == "zh_TW"; }

  FormField* password_ = nullptr;
  Group *page_ = nullptr, *panel_ = nullptr;  // the first question, and the second
  Gate delete_, confirm_;
};
const ViewClass<DeleteAccountDialog> deleteAccountDialog{WindowType::DELETE_ACCOUNT_DIALOG};

void DeleteAccountDialog::initialize() {
  constexpr LabelLook NOTICE{.html = true};
  page_ = addGroup({});
  auto* content = page_->addColumn({40, 84}, {.gap = 20});
  // Stands in a column, so the notice below it is placed by the column and not by a fixed
  // position.
  password_ =
      addLine({0, 0, 590}, "SettingWindow.shuruzhanghumima", "input_password", {.secret = true}, content);
  content->addLabel({0, 0, 570}, "SettingWindow.delUserCfm", NOTICE);
  setUp(delete_, addMiddleRow(335, page_)->addButton(NEXT, {}, &DeleteAccountDialog::onDelete, GREEN),
        "MailWindow.delete", ClockType::CLOCK_DELETE_ACCOUNT);

  panel_ = addGroup({});
  addFrame({24, 68, 602, 248}, panel_);
  panel_->addText({44, 84, 570, 216}, "SettingWindow.delUserCfm", NOTICE);
  // Same height as the row of the first page, so the confirming button comes up near where the
  // finger has just been. The lock in onDelete() keeps a double tap from going through.
  Group* answers = addMiddleRow(335, panel_);
  setUp(confirm_, answers->addButton(NEXT, {}, &DeleteAccountDialog::send), "common.confirm",
        ClockType::CLOCK_DELETE_ACCOUNT_VERIF);
  answers->addButton(NEXT, "common.cancel", [this] { showPanel(false); }, {.style = Looks::SECOND_BUTTON});
  canBeLeft(panel_, [this] { showPanel(false); });
}

void DeleteAccountDialog::showPanel(bool isShown) {
  panel_->setVisible(isShown);
  page_->setVisible(!isShown);
}

void DeleteAccountDialog::setUp(Gate& gate, GButton* button, Words label, i32 clock) {
  gate = {button, label.text(), TimerManager::addClock(clock)};
  // The callbacks hold the gate by reference and outlast this call, so a gate must be a member of
  // the dialog and never a local variable. The first one opens the gate, the second renews the
  // countdown.
  gate.clock->registCallBack(
      this, [&gate] { gate.button->setLabel(gate.label), gate.button->setEnabled(true); },
      [&gate] { count(gate); });
}
void DeleteAccountDialog::lock(Gate& gate) {
  constexpr double SECONDS = 9;
  gate.button->setEnabled(false);
  gate.clock->start(SECONDS);
  // Shows the full time at once, without waiting for the clock's first report.
  count(gate);
}
void DeleteAccountDialog::count(const Gate& gate) {
  // leftTime() is in milliseconds: 9000 left gives the label followed by "(9)". Once the clock has
  // stopped the label is left alone, so no count is written over the plain text.
  if (gate.clock->running())
    gate.button->setLabel(gate.label + "(" + std::to_string(std::lround(gate.clock->leftTime() / 1000)) +
                          ")");
}

void DeleteAccountDialog::onOpen() {
  AccountDialog::onOpen();
  // The service list decides whether a password is asked for, under one of two keys; zh_TW never
  // asks.
  const char* key = services().v ? "showSsPwdInput" : "showPwdInput";
  password_->setVisible(!isRegional() && ServiceManager::checkValueForApp(key));
  password_->setText("");
  // The dialog may have been closed on the second question.
  showPanel(false);
  confirm_.button->setEnabled(false);
  lock(delete_);
}

void DeleteAccountDialog::onDelete() {
  if (isRegional()) return send();
  // A hidden password field cannot be filled in, so it counts as passed.
  if (!passes(this, {{!password_->visible() || !password_->typed().empty(), "SettingWindow.pleaseInputPwd"}}))
    return;
  showPanel(true);
  // Locked at every visit to the panel: whoever cancels and comes back waits the nine seconds
  // again.
  lock(confirm_);
}

void DeleteAccountDialog::send() {
  // The password travels as JSON, {"password": ...}. The dialog closes without waiting for an
  // answer.
  PlayerCGMessage::CG_DELETE_USER("127.0.0.1", isRegional() ? "tw" : "lumsee",
                                  writeJson(Value::table({{"password", password_->typed()}})));
  hide();
}

}  // namespace
}  // namespace game
