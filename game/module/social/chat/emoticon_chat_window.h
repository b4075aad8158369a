#pragma once
#include "engine/app/input.h"
#include "engine/text/text_field.h"
#include "game/model/chat_model_locator.h"
#include "game/module/social/chat/chat_setting_dialog.h"

namespace game {

class GImage;

// The chat: a panel at the left edge with a tab for each channel. Opened by CHAT_SWITCH; a touch beside it
// closes it. The private tab first lists the player's partners.
class EmoticonChatWindow final : public Container, public Parts {
 public:
  static EmoticonChatWindow& instance() { return SingletonFactory<EmoticonChatWindow>(); }
  void initialize();  // once, when the home screen is there
  void open();
  void close();
  void talkWith(const Text& name, Long id = {});  // in private

 private:
  Container& partsHome() override { return *this; }
  bool isOpen() const { return blocker_->parent(); }  // not while it slides away
  void forgetLord();
  void build();
  void place();
  Group* addEmotes();
  void write(const Text& emote);

  void showChannel(i32 scope);
  void showLines();
  void showPartners();
  void onLine(ChatLine line);
  void onLink(LinkEvent& link);

  void send();
  void say(const Text& text);
  void onFound(const Of<ApplicationCMD::GC_CHAT_PLAYER_INFO_RESULT>& lord);
  void recall(int steps);
  void onKey(KeyEvent& event);
  Long partnerID() const;  // 0 before a line or the server has told it
  bool isBlocked() const;  // the partner
  void showBlocked();
  void blockPartner();  // or hears him again
  void reportPartner();
  void showSettings();

  ChatModelLocator& chat_ = ChatModelLocator::instance();
  List<ChatLine> lines_;  // of all channels but the private ones
  i32 scope_ = ChatConsts::CHAT_SCOPE_WORLD;
  i32 recalled_ = 0;  // how far back in what the player has said
  Text written_;      // before he went back
  bool hasAskedForBlacklist_ = false;
  Long otherID_;  // the partner's, from a tapped line or the server; 0: their talk tells it
  Text unsent_;   // stays in the field until the server has found its receiver

  Ref<Container> blocker_;
  GImage *ground_ = nullptr, *unread_ = nullptr;
  struct Tab {
    i32 scope;
    GButton* button = nullptr;
  };
  List<Tab> tabs_;
  GList *talk_ = nullptr, *partners_ = nullptr;
  GLabel *nobody_ = nullptr, *partner_ = nullptr;
  GButton* block_ = nullptr;
  Group *partnerBar_ = nullptr, *writing_ = nullptr, *emotes_ = nullptr;
  InputField* input_ = nullptr;
  Ref<ChatSettingDialog> settings_;
};

}  // namespace game
