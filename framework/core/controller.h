#pragma once
#include "framework/core/singleton_factory.h"

namespace framework {

// Base of registries that are filled once at the start:  Controller::initialize<WindowController>();
class Controller : public Object {
 public:
  template <std::derived_from<Controller> C>
  static void initialize() {
    SingletonFactory<C>();
  }
  void onCreated() { initController(); }

 protected:
  virtual void initController() = 0;
};

}  // namespace framework
