#pragma once

namespace game {

// Whether login views may offer accounts of other services.
struct FacebookUtils {
  static bool check();
  static bool checkSigninA() { return false; }  // for Apple accounts
};
struct TaptapUtils {
  static bool checkCreate();
  static bool checkShow();  // valid after the build's settings file was read
};

}  // namespace game
