/*
 * Takes a name and an identity number, checks both on the device and passes them to one of two
 * checks of the login service. Which one is decided by loginModel, shared state that is read on
 * confirming and cleared on closing, so it has to be set before the player confirms. Both fields
 * are emptied on every opening. Confirming does not close the dialog.
 */
#include "framework/managers/system_manager.h"
#include "game/common/model/login_model_locator.h"
#include "game/module/login/account_form.h"
#include "game/module/login/identity.h"
#include "game/module/login/login_manager.h"

namespace game {
namespace {

// Asks for the player's legal name and identity number, which limit the playing time of minors.
class AntiAddictionDialog final : public AccountDialog {
 public:
  AntiAddictionDialog() : AccountDialog("AntiAddiction.title", 611, 415) {}

 protected:
  void initialize() override {
    AccountDialog::initialize();
    // A tap beside the dialog must not close it, as closing also clears loginModel.
    setTouchOutsideToClose(false);
    addImage({24, 62, 563, 84}, "dl-kuang1", {.grid = Rect{12, 12, 36, 36}});
    addLabel({40, 74, 531}, "AntiAddiction.theme", {.style = StyleManager::STYLE_BLACK_20});
    // These are heights for the whole dialog while a field has the focus; negative ones push its
    // top edge above that of its parent.
    constexpr float NAME_ROOM = -30, NUMBER_ROOM = -10;
    name_ = addRow(158, "AntiAddiction.realname", "AntiAddiction.tipRealname", NAME_ROOM);
    number_ = addRow(224, "AntiAddiction.realID", "AntiAddiction.tipRealID", NUMBER_ROOM);
    // Only digits and a capital X can be typed; a small x is not taken.
    number_->input->editor()->setAllowedCharacters("0-9X");
    number_->input->editor()->setMaxLength(18);
    name_->next(number_);
    addButton({220, 296}, "AntiAddiction.btnAuthentication", &AntiAddictionDialog::confirm,
              {.style = StyleManager::STYLE_BTN_FLAT_GREEN});
    addLabel({24, 366, 563}, "AntiAddiction.tipbeizu",
             {.style = StyleManager::STYLE_BLACK_20, .color = ColorUtil::WHITE, .align = Align::Center});
  }
  void onOpen() override {
    AccountDialog::onOpen();
    name_->setText("");
    number_->setText("");
  }
  void onClose() override {
    AccountDialog::onClose();
    // The mode holds for one showing. If it stayed, a later showing without a mode of its own
    // would take the same route.
    LoginModelLocator::instance().loginModel.clear();
  }

 private:
  // On a phone the dialog makes room for the keyboard.
  FormField* addRow(float y, Words caption, Words hint, float room) {
    FormField* field = addField({10, y, 580}, caption, {.prompt = hint});
    // On a PC the dialog does not move for a field that gains the focus. Leaving a field sets the
    // height to 130 everywhere.
    if (!SystemManager::isPC()) field->input->addEventListener(FOCUS_IN, this, [this, room] { setY(room); });
    field->input->addEventListener(FOCUS_OUT, this, [this] { setY(130); });
    return field;
  }
  void confirm() {
    const Text name = name_->text(), number = number_->text();
    // Nothing is sent until both entries hold; passes tells the player what is wrong.
    if (!passes(this, {{isRealName(name), "AntiAddiction.tipHanzi"},
                       {checkIDLastbit(number), "AntiAddiction.tipNum"}}))
      return;
    // Any other value, the empty one included, leads to the ordinary check.
    if (LoginModelLocator::instance().loginModel == "ZXBIDENTIFICATION")
      LoginManager::checkIDAndNameForGovernment(name, number);
    else
      LoginManager::checkIDAndName(name, number);
  }

  FormField *name_ = nullptr, *number_ = nullptr;
};
const ViewClass<AntiAddictionDialog> antiAddictionDialog{"AntiAddictionDialog"};

}  // namespace
}  // namespace game
