#pragma once
#include "game/component/kit.h"
#include "game/model/chat_model_locator.h"

namespace game {

inline constexpr float CHAT_ROW_WIDTH = 552;

// A line in the chat: the portrait of who says it, which a tap asks more about, his name, and what he says;
// or a notice of the system.
class ChatRow final : public RowOf<ChatLine> {
 public:
  ChatRow();

 protected:
  void fill(const ChatLine& line) override;

 private:
  Long sender_;
  GImage* portraitFrame_ = nullptr;
  GIcon *portrait_ = nullptr, *title_ = nullptr;
  GLabel* head_ = nullptr;
  GImage* ground_ = nullptr;
  GLabel* content_ = nullptr;
};

// Somebody whom the player has talked with in private. A new line leaves him the same item of the list.
struct ChatPartner {
  Text name;
  Text lastLine;
  FIELDS(name, lastLine)
};
class ChatPartnerRow final : public RowOf<ChatPartner> {
 public:
  ChatPartnerRow();

 protected:
  void fill(const ChatPartner& partner) override;

 private:
  GImage* unread_ = nullptr;
  GLabel *name_ = nullptr, *last_ = nullptr;
};

}  // namespace game
