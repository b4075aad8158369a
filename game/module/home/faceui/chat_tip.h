#pragma once
#include "game/component/parts.h"
#include "game/model/chat_model_locator.h"
#include "game/service/ui_face_manager.h"

namespace game {

// The latest chat line on the home screen and the maps. A tap opens the chat.
class ChatTip final : public Container, public Parts, public IChatTip {
 public:
  ChatTip();
  void show() override { setVisible(true); }
  void hide() override { setVisible(false); }
  void setVisible(bool visible) override;  // the button is visible together with the permanent interface

 private:
  Container& partsHome() override { return *this; }
  void showLine(const ChatLine& line);
  void onTouch(TouchEvent& event);

  GLabel* msgText = nullptr;
  DisplayObject* touchArea_ = nullptr;
  Point mouseDown_;
  bool _athome = false;  // the application is in the background
};

}  // namespace game
