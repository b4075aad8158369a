#pragma once
#include "framework/core/model/model_storeable.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// Which alerts the player has switched off on this device, by their numbers.
class AlertModelLocator final : public ModelStoreable {
 public:
  static AlertModelLocator& instance() { return SingletonFactory<AlertModelLocator>(); }
  AlertModelLocator() : ModelStoreable("alertModel") {}

  static constexpr i32 BATTLE_SKILLS = 100;  // no alert: whether battles show how skills are cast
  bool getState(i32 alertID) const;          // whether it may show
  void changeState(i32 alertID, bool state);
  // For check boxes: called with the switch at once and on every change.
  template <class O, class F>
  void bind(i32 alertID, O* target, F setter) {
    Text key = std::to_string(alertID);
    alertMap_.try_emplace(key, true);
    bindProperty(key, target, std::move(setter));
  }

  bool getAletIsOpen() const { return isAletOpen_; }  // an alert is on the screen
  void setIsOpen(bool open) { isAletOpen_ = open; }

  void load(const Value& data) override;
  void save(Value& data) override;

 protected:
  PropertyMap* bindSource() override { return &alertMap_; }

 private:
  PropertyMap alertMap_;
  bool isAletOpen_ = false;
};

}  // namespace game
