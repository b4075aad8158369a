/*
 * The form with account, password and confirmation, and the dialogs that carry it. AccountRules
 * decides what is checked: fields are tested when the player leaves them, as far as there are
 * patterns, and all together in checkUserAndPass() before anything is sent. Whether a name is free
 * is asked of the login manager, and the answer is kept in problem_ together with the name it was
 * given for, checked_. AccountDialog builds the lines and buttons, and its addForm() ties the
 * checks to the sending.
 */
#include "game/module/login/login/account_form.h"

#include "engine/codec/encoding.h"
#include "engine/core/utf8.h"
#include "game/constant/application_cmd.h"
#include "game/model/service_manager.h"
#include "game/module/login/login/service_terms.h"
#include "game/service/account/login_manager.h"

namespace game {

bool checkRegex(std::string_view key, std::string_view text) {
  const Text pattern = ServiceManager::getGlobalValueByName(key).toText();
  // The pattern comes from the global values under the key. If it is empty nothing matches, so a
  // missing pattern refuses every text.
  return !pattern.empty() && matches(text, pattern);
}

bool AccountRules::fitsLength(std::string_view password) const {
  int units = 0;  // of 16 bits, as the account service counts
  // Characters above U+FFFF take two units in UTF-16: two letters and one emoji count as 4.
  // Counting bytes would be wrong as well, since an accented letter has two in UTF-8 but is one
  // unit.
  for (std::size_t at = 0; at < password.size();) units += nextChar(password, at) > 0xFFFF ? 2 : 1;
  return units >= shortest && units <= longest;
}
Text AccountRules::lengthTip() const { return tr("login.tipPW", shortest, longest); }

AccountForm::AccountForm(AccountDialog* dialog, float width, const AccountRules& rules)
    : Group(dialog), dialog_(dialog), rules_(rules) {
  constexpr float LINE = AccountDialog::LINE;
  account =
      dialog->addLine({0, 0, width}, Words::key(rules.caption), "input_account", {.required = true}, this);
  password = dialog->addLine(
      {0, LINE, width}, Words::key(rules.newPassword), "input_password",
      {.prompt = tr("login.hintPW", rules.shortest, rules.longest), .secret = true, .required = true}, this);
  confirmation = dialog->addLine({0, 2 * LINE, width}, "login.confirmPW", "input_confirmation",
                                 {.secret = true, .required = true}, this);
  account->next(password);
  password->next(confirmation);
  // No pattern for the account means that the name is given: it cannot be edited, and
  // checkUserAndPass() does not test it either.
  if (rules.pattern.empty())
    account->setEditable(false);
  else
    onLeave(account, [this] { checkAccount(); });
  // Without a password pattern the two password fields are checked only on sending. The account's
  // listener has to be set before this return.
  if (rules.passwordPattern.empty()) return;
  onLeave(password, [this] { isPasswordGood(Part::Password); });
  onLeave(confirmation, [this] { isPasswordGood(Part::Confirmation); });
}

// A field that goes with its dialog has nothing to say.
template <class F>
void AccountForm::onLeave(FormField* field, F check) {
  field->input->addEventListener(FOCUS_OUT, this, [this, check] {
    if (dialog_->isOpen()) check();
  });
}

void AccountForm::clear() {
  for (FormField* field : {account, password, confirmation}) field->setText("");
}

// Serves both occasions. On sending, an empty name is reported as missing and the cursor moves to
// the field; when the player merely leaves the field, that row passes and the cursor stays where
// he went.
bool AccountForm::isAccountGood(bool isSent) {
  const Text refused = rules_.refused.empty() ? ServiceManager::getGlobalValueByName("userNameInfo").toText()
                                              : Words::key(rules_.refused).text();
  return passes(dialog_,
                {{!isSent || !account->typed().empty(), Words::key(rules_.missing), account},
                 {checkRegex(rules_.pattern, account->text()), refused, account, !rules_.mustBeFree}},
                {.movesCursor = isSent});
}

void AccountForm::checkAccount() {
  if (!isAccountGood(false) || !rules_.mustBeFree) return;
  // Remembers which name the question is about, because the player may type on before the answer
  // comes. The old problem is cleared so that it is not held against the new name.
  checked_ = account->text();
  problem_.clear();
  LoginManager::checkUserName(checked_, this, &AccountForm::onAccountChecked);
}

void AccountForm::onAccountChecked(const Text& problem) {
  if (!dialog_->isOpen() || checked_ != account->text()) return;  // the player has gone on meanwhile
  problem_ = problem;
  account->setMark(problem.empty());
  TipManager::bubble(problem.empty() ? tr("login.accountOK") : problem, dialog_);
}

// The part says how much the player has filled in so far. After the password alone the
// confirmation may still be empty, but if something stands there it has to match: with "abc" as
// password, an empty confirmation passes and "abd" does not. For the other parts an empty
// confirmation is refused.
bool AccountForm::isPasswordGood(Part part) {
  const Text &word = password->typed(), &again = confirmation->typed();
  const bool hasPattern = !rules_.passwordPattern.empty(), isWhole = part != Part::Password;
  return passes(dialog_,
                {{!word.empty(), "login.nullPW", password},
                 {!isWhole || !again.empty(), "login.nullPW", confirmation},
                 {rules_.fitsLength(word), rules_.lengthTip(), password, !hasPattern},
                 {!hasPattern || checkRegex(rules_.passwordPattern, word), "login.tipPWError", password,
                  hasPattern, false},
                 {again == word || (!isWhole && again.empty()), "login.tipConfirmPW", confirmation, isWhole}},
                {.movesCursor = part == Part::All});
}

bool AccountForm::checkUserAndPass() {
  // A name that was refused is refused again without another question, but only as long as it is
  // unchanged. After an edit the old answer no longer counts.
  if (!problem_.empty() && checked_ == account->text()) return TipManager::bubble(problem_, dialog_), false;
  return (rules_.pattern.empty() || isAccountGood(true)) && isPasswordGood(Part::All);
}

AccountDialog::AccountDialog(Words title, i32 width, i32 height)
    : DialogFlat({.title = title,
                  .width = width,
                  .height = height,
                  .textures = "quickLogin",
                  .textureID = 2,
                  .releasesTextures = true}) {}

FormField* AccountDialog::addLine(const Rect& at, Words caption, const char* name, const InputLook& look,
                                  Parts* into) {
  FormField* field = (into ? into : this)->addField(at, caption, look);
  InputField* input = field->input;
  input->setName(name);
  // The bar is no skin of the input: what is written ends before the star that stands on it.
  constexpr float STAR = 24;
  input->setBackgroundSkin(nullptr);
  auto* bar = field->addImage({input->x(), input->y(), input->width(), input->height()}, formLook.box,
                              {.grid = formLook.grid});
  // Moved to the lowest place in the field, or the picture would cover the input.
  field->addChildAt(Ref(bar), 0);
  // Narrowed only after the bar has taken its size from the input; the other way round the bar
  // would end before the star too.
  if (look.required) input->setWidth(input->width() - STAR);
  return field;
}

// The outer column is as wide as the dialog and centres the row in it, so the row stays in the
// middle however many buttons it gets.
Group* AccountDialog::addMiddleRow(float y, Parts* into) {
  auto* whole =
      (into ? into : this)->addColumn({0, y, static_cast<float>(m_width)}, {.align = Align::Center});
  return whole->addRow(NEXT, {.gap = 90, .align = Align::Center});
}

void AccountDialog::addFrame(const Rect& at, Parts* into) {
  (into ? into : this)->addImage(at, "dl-kuang1", {.grid = Rect{12, 12, 36, 36}});
}

void AccountDialog::addNote(const Rect& at, Words says) {
  constexpr float INSET = 20;
  addFrame(at);
  auto* note = addLabel({at.x + INSET, at.y, at.width - 2 * INSET}, says,
                        {.style = Looks::SMALL, .align = Align::Center});
  // The height depends on how the text wraps, so the layout is forced before it is read. A note 20
  // high in a box of 60 at y = 100 then lands at 120.
  note->validate();
  note->setY(at.y + (at.height - note->height()) / 2);
}

AccountForm* AccountDialog::addForm(const AccountRules& rules, float buttonY, Words says, Send send,
                                    const ButtonLook& look) {
  auto* form = put({20, 80}, make<AccountForm>(this, static_cast<float>(m_width) - 50, rules));
  // Shared by the button and the Enter key in the confirmation, so neither way gets round the
  // checks. The form is captured as a pointer, while send is moved in, because the function
  // outlives this call.
  auto onSend = [form, send = std::move(send)] {
    if (form->checkUserAndPass()) send(form->account->text(), form->password->typed());
  };
  form->confirmation->input->addEventListener(ENTER, this, onSend);
  addMiddleRow(buttonY)
      ->addButton({.width = formLook.buttonWidth}, says, onSend, look)
      ->DisplayObject::setName("btn_account_send");
  return form;
}

AccountForm* AccountDialog::addRegistration(const AccountRules& rules, Words says) {
  // The dialog closes as soon as the request is made and does not wait for its result.
  return addForm(rules, 320, says, [this](const Text& account, const Text& password) {
    LoginManager::needBackToLogin = false;
    LoginManager::createAccount(account, password);
    hide();
  });
}

void AccountDialogTW::onOpen() {
  AccountDialog::onOpen();
  // onClose() dispatches the same command with true. The two belong together: without the second,
  // the receiver would be left with the value set here.
  NResponder::dispatch(ApplicationCMD::TW_QUICK_LOGIN_SET_INPUT, false);
}
void AccountDialogTW::addTerms(float y) { addMiddleRow(y)->put(NEXT, make<ServiceTermsTW>(this)); }
void AccountDialogTW::onClose() {
  AccountDialog::onClose();
  NResponder::dispatch(ApplicationCMD::TW_QUICK_LOGIN_SET_INPUT, true);
}

}  // namespace game
