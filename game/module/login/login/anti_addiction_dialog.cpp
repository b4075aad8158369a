/*
 * Takes a name and an identity number, tests both on the device and hands them to LoginManager.
 * confirm() runs for the button and for Enter in the second field, and login().loginModel decides
 * which of two checks it asks for. onClose() clears that model, so whoever wants the government
 * check must set it again before the next confirmation.
 */
#include "framework/managers/system_manager.h"
#include "game/component/kit.h"
#include "game/model/login_model_locator.h"
#include "game/module/login/login/account_form.h"
#include "game/service/account/identity.h"
#include "game/service/account/login_manager.h"

namespace game {
namespace {

// Asks for the player's legal name and identity number, which limit the playing time of minors.
class AntiAddictionDialog final : public AccountDialog {
 public:
  AntiAddictionDialog() : AccountDialog("AntiAddiction.title", 611, 415) { closesOutside = false; }

 protected:
  void initialize() override {
    addNote({24, 62, 563, 84}, "AntiAddiction.theme");
    name_ = addLine({10, 158, 580}, "AntiAddiction.realname", "input_name",
                    {.prompt = "AntiAddiction.tipRealname"});
    number_ = addLine({10, 224, 580}, "AntiAddiction.realID", "input_number",
                      {.prompt = "AntiAddiction.tipRealID"});
    // Each field has its own height on the stage; the lower one lifts the dialog less, to -10
    // instead of -30.
    makeRoomForKeyboard(name_, -30);
    makeRoomForKeyboard(number_, -10);
    number_->input->editor()->setAllowedCharacters("0-9X");
    number_->input->editor()->setMaxLength(18);
    name_->next(number_);
    number_->input->addEventListener(ENTER, this, &AntiAddictionDialog::confirm);
    addMiddleRow(300)->addButton(NEXT, "AntiAddiction.btnAuthentication", &AntiAddictionDialog::confirm,
                                 GREEN);
    addLabel({24, 366, 563}, "AntiAddiction.tipbeizu",
             {.style = Looks::SMALL, .color = Ink::VALUE, .align = Align::Center});
  }
  void onOpen() override {
    AccountDialog::onOpen();
    name_->setText("");
    number_->setText("");
  }
  void onClose() override {
    AccountDialog::onClose();
    login().loginModel.clear();
  }

 private:
  // On a phone. The way back waits for the tap that ended the writing: a button must not leave the finger.
  void makeRoomForKeyboard(FormField* field, float y) {
    constexpr i64 TAP = 300;
    if (SystemManager::isPC()) return;
    // Going from one field straight to the other ends one focus and begins the next. Clearing the
    // timer keeps the pending return from pulling the dialog back while the second field is in
    // use.
    field->input->addEventListener(FOCUS_IN, this, [this, y] { clearTimer(returning_), setY(y); });
    field->input->addEventListener(FOCUS_OUT, this, [this] {
      // Back to the middle: a dialog 415 high on a stage 640 high gets y = 112.5.
      returning_ = setTimeout(this, TAP, [this] { setY((StageManager::height() - height()) / 2); });
    });
  }
  void confirm() {
    const Text name = name_->text(), number = number_->text();
    // Nothing is sent unless both tests hold. The dialog does not close itself here, so the
    // entries stay for another try.
    if (!passes(this, {{isRealName(name), "AntiAddiction.tipHanzi"},
                       {checkIDLastbit(number), "AntiAddiction.tipNum"}}))
      return;
    if (login().loginModel == "ZXBIDENTIFICATION")
      LoginManager::checkIDAndNameForGovernment(name, number);
    else
      LoginManager::checkIDAndName(name, number);
  }

  FormField *name_ = nullptr, *number_ = nullptr;
  TimerId returning_ = 0;
};
const ViewClass<AntiAddictionDialog> antiAddictionDialog{WindowType::DIALOG_ANTI_ADDICTION};

}  // namespace
}  // namespace game
