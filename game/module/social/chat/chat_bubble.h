#pragma once
#include <deque>

#include "engine/core/clock.h"
#include "game/component/parts.h"
#include "game/model/chat_model_locator.h"

namespace game {

// Shows new lines one after the other in a box that rises at the bottom of the screen.
class ChatBubble final : public Container, public Parts {
 public:
  ChatBubble();
  void leaveScreen();  // a screen closes: what may not show on the next one goes
  void forget();

 private:
  Container& partsHome() override { return *this; }
  void build();
  void add(const ChatLine& line);
  void showNext();
  void rise();
  void sink();
  void onSunk();

  GImage *background_ = nullptr, *arrow_ = nullptr;
  GLabel* text_ = nullptr;
  std::deque<Text> waiting_;
  bool isShowing_ = false;
  TimerId timer_ = 0;
};

}  // namespace game
