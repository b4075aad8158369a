#pragma once

namespace game {

// Whether the login views may offer accounts of others.
struct FacebookUtils {
  static bool check();
  static bool checkSigninA() { return false; }  // Apple's
};
struct TaptapUtils {
  static bool checkCreate();
  static bool checkShow();  // known once the build's setting file has been read
};

}  // namespace game
