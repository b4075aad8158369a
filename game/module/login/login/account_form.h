#pragma once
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

  bool fitsLength(std::string_view password) const;
  Text lengthTip() const;
};

class AccountForm;

// The dialogs around the login share the pictures of its screen, and the shapes of what stands in them.
class AccountDialog : public DialogFlat {
 protected:
  AccountDialog(Words title, i32 width, i32 height);
  static constexpr float LINE = FormField::HEIGHT + 12;  // from one field to the next
  static constexpr ButtonLook GREEN{.style = Looks::MAIN_BUTTON};
  struct {
    const char* box = "dl_userBarBg2";  // of every line
    Rect grid{20, 18, 80, 20};
    float buttonWidth = 0;  // that of its style
  } formLook;

  // into: a part of the dialog that takes it in the dialog's place. A line's name is for scripts.
  FormField* addLine(const Rect& at, Words caption, const char* name, const InputLook& look = {},
                     Parts* into = nullptr);
  Group* addMiddleRow(float y, Parts* into = nullptr);  // stays in the middle, whichever of its parts show
  void addNote(const Rect& at, Words says);             // in the middle of a frame
  void addFrame(const Rect& at, Parts* into = nullptr);

  // The form with its button below it, at buttonY. send() is called for the button and for the Enter key in
  // the last field, and only with a form that has passed its checks.
  using Send = std::function<void(const Text& account, const Text& password)>;
  AccountForm* addForm(const AccountRules& rules, float buttonY, Words says, Send send,
                       const ButtonLook& look = GREEN);
  AccountForm* addRegistration(const AccountRules& rules, Words says);  // creates the account, and closes

 private:
  friend class AccountForm;
};

// An account, a password, and the password once more.
class AccountForm final : public Group {
 public:
  AccountForm(AccountDialog* dialog, float width, const AccountRules& rules);
  bool checkUserAndPass();  // tells the player what is wrong, if anything is
  void clear();
  FormField *account = nullptr, *password = nullptr, *confirmation = nullptr;

 private:
  enum class Part : u8 { Password, Confirmation, All };
  template <class F>
  void onLeave(FormField* field, F check);
  bool isAccountGood(bool isSent);
  bool isPasswordGood(Part part);
  void checkAccount();
  void onAccountChecked(const Text& problem);

  AccountDialog* dialog_ = nullptr;
  const AccountRules rules_;
  Text checked_, problem_;  // the account that the service was asked about last, and what is wrong with it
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

bool checkRegex(std::string_view key, std::string_view text);  // with a pattern of the service list

}  // namespace game
