#pragma once
#include "game/component/parts.h"

namespace game {

// What the player wants to see of the chat, and the ways to his partners and to the blacklist.
class ChatSettingDialog final : public Container, public Parts {
 public:
  explicit ChatSettingDialog(std::function<void()> closeFunction = {});
  void show(Container* container);
  void hide() { onClose(); }
  void popSelected(bool selected);  // the box for bubbles; it writes the setting as a tap does
  void title(const Text& title);

 protected:
  void initialize();
  void onOpen();
  void onClose();
  void closeDialog() { onClose(); }
  void place();

 private:
  Container& partsHome() override { return *this; }
  void closeView() override { closeDialog(); }
  std::function<void()> closeFunction_;
  GLabel* title_ = nullptr;
  GCheck* bubbles_ = nullptr;
};

}  // namespace game
