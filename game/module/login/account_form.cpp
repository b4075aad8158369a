/*
 * Checks an account, a password and its repetition, first field by field as the player leaves
 * them, then together when the owning dialog calls passes. Limits and pattern keys come from the
 * rules, the patterns themselves from the service list. If the account must be free, leaving its
 * field also asks the login service; the answer comes later and is kept in problem_ beside the
 * account it was asked for. The dialogs at the end are bases for those around the login.
 */
#include "game/module/login/account_form.h"

#include "engine/codec/encoding.h"
#include "engine/text/utf8.h"
#include "game/common/managers/service_manager.h"
#include "game/constant/application_cmd.h"
#include "game/module/login/login_manager.h"
#include "game/module/login/service_terms.h"
#include "game/resource/resource_path.h"

namespace game {

bool fitsPattern(std::string_view text, std::string_view key) {
  const Text pattern = ServiceManager::getGlobalValueByName(key).toText();
  return !pattern.empty() && matches(text, pattern);
}

// Counts UTF-16 units in UTF-8 text; nextChar moves the position on. A character above 0xFFFF
// counts twice, so one Latin letter and one emoji make 3, although they take 5 bytes.
int lengthOf(std::string_view text) {
  int units = 0;
  for (std::size_t at = 0; at < text.size();) units += nextChar(text, at) > 0xFFFF ? 2 : 1;
  return units;
}

AccountForm::AccountForm(DialogFlat* dialog, const Rect& at, const AccountRules& rules)
    : Group(dialog), dialog_(dialog), rules_(rules) {
  constexpr float ROW = FormField::HEIGHT + 12;
  const InputLook PLAIN{.required = true}, SECRET{.secret = true, .required = true};
  account = addField({0, 0, at.width}, Words::key(rules.caption), PLAIN);
  password = addField({0, ROW, at.width}, Words::key(rules.newPassword), SECRET);
  confirmation = addField({0, 2 * ROW, at.width}, "login.confirmPW", SECRET);
  account->next(password);
  password->next(confirmation);
  // An account that is given cannot be edited, and passes leaves out its check too.
  if (rules.pattern.empty())
    account->setEditable(false);
  else
    onLeave(account, [this] { checkAccount(); });
  // Without a pattern the passwords are not checked on leaving; length and equality wait for
  // passes.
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

// When the player merely leaves the field, isSent is false and the line about a missing account
// counts as met. The pattern is applied in either case.
bool AccountForm::isAccountGood(bool isSent) {
  const Text refused = rules_.refused.empty() ? ServiceManager::getGlobalValueByName("userNameInfo").toText()
                                              : Words::key(rules_.refused).text();
  return game::passes(dialog_,
                      {{!isSent || !account->typed().empty(), Words::key(rules_.missing), account},
                       {fitsPattern(account->text(), rules_.pattern), refused, account, !rules_.mustBeFree}},
                      {.movesCursor = isSent});
}

void AccountForm::checkAccount() {
  if (!isAccountGood(false) || !rules_.mustBeFree) return;
  checked_ = account->text();
  // The refusal of an earlier account must not be held against this one while its answer is under
  // way.
  problem_.clear();
  LoginManager::checkUserName(checked_, this, &AccountForm::onAccountChecked);
}

// An empty problem means that the service has no objection to the account.
void AccountForm::onAccountChecked(const Text& problem) {
  problem_ = problem;
  account->setMark(problem.empty());
  TipManager::bubble(problem.empty() ? tr("login.accountOK") : problem, dialog_);
}

// After the password alone, an empty confirmation is allowed, but one already written must match.
// With ACCOUNT_TW, "abcdefgh" and no confirmation meet the length and equality rules, "abcdefg" is
// too short with 7 of at least 8, and "abcdefgh" beside "abcdefg" fails as unequal. The other two
// parts demand the confirmation as well.
bool AccountForm::isPasswordGood(Part part) {
  const Text &word = password->typed(), &again = confirmation->typed();
  const bool hasPattern = !rules_.passwordPattern.empty(), isWhole = part != Part::Password;
  const int length = lengthOf(word);
  return game::passes(
      dialog_,
      {{!word.empty(), "login.nullPW", password},
       {!isWhole || !again.empty(), "login.nullPW", confirmation},
       {length >= rules_.shortest && length <= rules_.longest, "login.tipPW", password, !hasPattern},
       {!hasPattern || fitsPattern(word, rules_.passwordPattern), "login.tipPWError", password, hasPattern,
        false},
       {again == word || (!isWhole && again.empty()), "login.tipConfirmPW", confirmation, isWhole}},
      {.movesCursor = part == Part::All});
}

bool AccountForm::passes() {
  // A refusal counts only while the field still holds the account that was asked about. An answer
  // not yet received holds nothing back here.
  if (!problem_.empty() && checked_ == account->text()) return TipManager::bubble(problem_, dialog_), false;
  return (rules_.pattern.empty() || isAccountGood(true)) && isPasswordGood(Part::All);
}

AccountDialog::AccountDialog(Words title, i32 width, i32 height)
    : DialogFlat(title.text(), width, height, ResourcePath::getTextureDictionary("quickLogin"), 2, true) {}

void AccountDialogTW::onOpen() {
  AccountDialog::onOpen();
  NResponder::dispatch(ApplicationCMD::TW_QUICK_LOGIN_SET_INPUT, false);
}
void AccountDialogTW::addTerms(float y) {
  auto* terms = put({}, make<ServiceTermsTW>(this));
  // The width is needed for centring, so the layout is brought up to date first. Terms 400 wide in
  // a dialog of 600 then start at 100.
  terms->validate();
  terms->setPosition((static_cast<float>(m_width) - terms->width()) / 2, y);
}
void AccountDialogTW::onClose() {
  AccountDialog::onClose();
  NResponder::dispatch(ApplicationCMD::TW_QUICK_LOGIN_SET_INPUT, true);
}

}  // namespace game
