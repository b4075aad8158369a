#pragma once
#include "engine/media/device.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// The way to Facebook's own library. A client without one says so at once: nobody waits for it.
class FacebookManager final : public Object {
 public:
  static constexpr const char* LIBRARY = "facebook";  // the extension's id
  static FacebookManager& getInstance() { return SingletonFactory<FacebookManager>(); }

  void loginFacebook();  // ends in the login with that account, or in nothing
  void logoutFacebook();
  void ads();  // tells Facebook that the game was opened

 private:
  bool prepare(void (FacebookManager::*then)());  // false when there is no library
  void setUp();
  void useToken();
  Value call(std::string_view function, const Value::ListItems& arguments = {});

  Ref<Extension> library_;
  bool isInitialized_ = false;
};

}  // namespace game
