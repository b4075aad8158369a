#pragma once
#include "game/component/words.h"

namespace game {

// Ties an account that came through a channel to an e-mail address, with which the player can then log in
// anywhere.
class BindMailManager {
 public:
  static inline bool needBindAfterLogin = false;  // the home screen asks for the address

  // Whether the account has an address is asked before the login. True: it is being asked, and what follows
  // comes with the answer.
  static bool checkBindMail();
  static void checkBindAndLogin();
  static void checkAndDoLumseeLogin();  // the next login is that of the address

  static void doBindMail(const Text& mail, const Text& password);
  static void doBindHandler(const Text& email, i8 success, const Text& tips);
};

}  // namespace game
