#pragma once
#include "framework/core/model/model.h"
#include "framework/managers/system_manager.h"

namespace framework {

// A model that is saved on the device. It is loaded when it is created and on every activation, and saved on
// every deactivation and at the exit. Create it through SingletonFactory, which calls onCreated().
class ModelStoreable : public Model, public IStoreable {
 public:
  explicit ModelStoreable(Text path) : path_(std::move(path)) {}
  ~ModelStoreable() override { SystemManager::removeStoreable(this); }
  void onCreated() { SystemManager::addStoreable(this); }
  Text path() const override { return path_; }
  void dispose() override {
    Model::dispose();
    SystemManager::removeStoreable(this);
  }

 private:
  const Text path_;
};

}  // namespace framework
