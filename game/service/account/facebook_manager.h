#pragma once
#include "engine/media/other_programs.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// The interface to Facebook's native extension. If it is missing, callers are informed at once.
class FacebookManager final : public Object {
 public:
  static constexpr const char* LIBRARY = "facebook";  // id of the extension
  static FacebookManager& getInstance() { return SingletonFactory<FacebookManager>(); }

  void loginFacebook();  // logs in with that account, unless the player cancels
  void logoutFacebook();
  void ads();  // reports the start of the game to Facebook

 private:
  bool prepare(void (FacebookManager::*then)());  // returns false if the extension is missing
  void setUp();
  void useToken();
  Value call(std::string_view function, const Value::ListItems& arguments = {});

  Ref<Extension> library_;
  bool isInitialized_ = false;
};

}  // namespace game
