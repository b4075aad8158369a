#pragma once
#include "game/component/dialog_flat.h"
#include "game/component/kit.h"

namespace game {

// What an account must look like. Patterns are named by their keys in the service list; one that is not there
// lets nothing through.
struct AccountRules {
  std::string_view caption = "login.account", missing = "login.nullAccount";
  std::string_view pattern = "userNameRegex";  // none: the account is given, and the player cannot change it
  std::string_view refused = {};               // none: the service list has the text, "userNameInfo"
  bool mustBeFree = true;                      // which the account service is asked as soon as it is written
  std::string_view newPassword = "login.password", passwordPattern = {};
  int shortest = 6, longest = 20;
};

// An account, a password, and the password once more.
class AccountForm final : public Group {
 public:
  AccountForm(DialogFlat* dialog, const Rect& at, const AccountRules& rules);
  bool passes();  // tells the player what is wrong, if anything is
  void clear();
  FormField *account, *password, *confirmation;

 private:
  enum class Part : u8 { Password, Confirmation, All };
  template <class F>
  void onLeave(FormField* field, F check);
  bool isAccountGood(bool isSent);
  bool isPasswordGood(Part part);
  void checkAccount();
  void onAccountChecked(const Text& problem);

  DialogFlat* dialog_;
  const AccountRules rules_;
  Text checked_, problem_;  // the account that the service was asked about last, and what is wrong with it
};

// The dialogs around the login share the pictures of its screen.
class AccountDialog : public DialogFlat {
 protected:
  AccountDialog(Words title, i32 width, i32 height);
};

// In the zh_TW edition the login screen hides its own inputs beneath a dialog.
class AccountDialogTW : public AccountDialog {
 protected:
  using AccountDialog::AccountDialog;
  void onOpen() override;
  void onClose() override;
  void addTerms(float y);
};
inline constexpr AccountRules ACCOUNT_TW{
    .mustBeFree = false, .passwordPattern = "passWordRegex", .shortest = 8, .longest = 16};

bool fitsPattern(std::string_view text, std::string_view key);  // of the service list
int lengthOf(std::string_view text);                            // as the account service counts

}  // namespace game
