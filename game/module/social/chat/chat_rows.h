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
  GImage* portraitFrame_;
  GIcon *portrait_, *title_;
  GLabel* head_;
  GImage* ground_;
  GLabel* content_;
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
  GImage* unread_;
  GLabel *name_, *last_;
};

}  // namespace game
