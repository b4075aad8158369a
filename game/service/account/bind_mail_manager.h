#pragma once
#include "game/base/words.h"

namespace game {

// Binds an account of a store channel to an e-mail address, so that the player can log in on other devices.
class BindMailManager {
 public:
  static inline bool needBindAfterLogin = false;  // the home screen opens the dialog for it

  // Checks before the login whether the account has an address. Returns true if a request was sent; the login
  // continues after its response.
  static bool checkBindMail();
  static void checkBindAndLogin();
  static void checkAndDoLumseeLogin();  // uses the address for the next login

  static void doBindMail(const Text& mail, const Text& password);
  static void doBindHandler(const Text& email, i8 success, const Text& tips);
};

}  // namespace game
