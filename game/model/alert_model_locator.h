#pragma once
#include "framework/core/singleton_factory.h"
#include "framework/managers/model_storeable.h"

namespace game {
using namespace framework;

// The alerts that the player has suppressed on this device, by number.
class AlertModelLocator final : public ModelStoreable {
 public:
  static AlertModelLocator& instance() { return SingletonFactory<AlertModelLocator>(); }
  AlertModelLocator() : ModelStoreable("alertModel") {}

  static constexpr i32 BATTLE_SKILLS = 100;  // no alert, but the setting for skill animations in battles
  bool getState(i32 alertID) const;          // true if the alert may be shown
  void changeState(i32 alertID, bool state);
  // For check boxes: calls back with the state now and after every change.
  template <class O, class F>
  void bind(i32 alertID, O* target, F setter) {
    Text key = std::to_string(alertID);
    alertMap_.try_emplace(key, true);
    bindProperty(key, target, std::move(setter));
  }

  bool getAletIsOpen() const { return isAletOpen_; }  // true while an alert is visible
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
