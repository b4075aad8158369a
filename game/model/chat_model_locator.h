#pragma once
#include "game/constant/chat_consts.h"
#include "game/model/session_model.h"
#include "game/net/message/chat.h"

namespace game {

// A chat line for display.
struct ChatLine {
  Text content;  // may contain markup: display it with ChatUtils
  Text fromRoleName;
  Long fromRoleUUID;
  i32 scope = 0;  // one of ChatConsts::CHAT_SCOPE_...
  Text toRoleName;
  Long toRoleUUID;
  i32 countryId = 0;       // the sender's country
  bool showForce = false;  // shown even if the sender is on the blacklist
  Text titlestr;           // the sender's title
  double kingstr = 0;      // above 0: the line is shown in a bubble
  i32 icon = 0;
  i32 level = 0;
  Text newkingstr;  // a prefix before the sender's name
  Text titleIcon;

  bool isSystem() const;        // a message of the system, in any scope
  const Text& partner() const;  // for private lines: the other player
};

namespace ApplicationCMD {
inline constexpr Action<ChatLine> GC_CHAT_MSG{"ApplicationCMD_GC_CHAT_MSG"};  // a new line to display
}  // namespace ApplicationCMD

// All chat lines that the player wants to see. Until the chat view exists, lines are kept here.
class ChatModelLocator final : public SessionModel<ChatModelLocator> {
 public:
  void onCreated() { setDefaultChatContent(); }
  void carryOver(ChatModelLocator& former) { maskedWords_ = std::move(former.maskedWords_); }

  struct Player {
    Text name;
    Text LongStr;  // the role's id in decimal digits
  };
  struct Sent {
    Text content;
    Text time;
  };
  static constexpr Long longZero{};
  static constexpr i32 model = 1;  // lines are shown with portraits, levels and titles

  List<ChatLine> chatList;         // the latest lines, oldest first
  List<ChatLine> chatPersonlist;   // private lines, in order of arrival
  List<Text> chatpersonNameList;   // partners of private talks, latest first
  List<Player> chatPlayerListNew;  // players who were seen in the chat
  List<BlackListInfoData> blackList;
  i32 blacklistMax = 0;
  List<Sent> chatSendList;  // lines that the player has sent, oldest first
  List<Text> redPoint;      // partners with unread lines
  Text otherName;           // the partner whose talk the chat view shows
  bool haveInited = false;  // the chat view exists
  bool isShowingOldMsg = false;
  static constexpr std::size_t maxPrivateName = 10;

  bool addChatMessage(ChatLine line);  // returns false if the player has filtered it out
  // Adds earlier lines. Private lines that are already in the stored talks are skipped.
  void addHistory(const List<ChatLine>& lines);
  void initedHandler();  // called when the chat view can display lines
  void pushPersonChatData(const ChatLine& line);

  List<ChatLine> getAllPrivateList() const;  // the latest line of each partner
  List<ChatLine> getOnePrivateList(const Text& otherName) const;
  void delPrivateList(const Text& otherName);
  void delredpoint(const Text& otherName);

  bool isInBlackListNew(std::string_view charId) const;
  void addBlackListNew(const Text& chatId, const Text& name);  // sends the request to the server
  bool isInChatPlayerListNew(std::string_view role) const;

  void addChatSendMessage(const Text& content);
  // -1: the latest, -2: the one before it, and so on, wrapping around.
  Text getChatSendMessage(i32 index) const;
  bool checkInvalid(std::string_view content);  // true if it contains a forbidden word

  void closeChatTip();  // closes the bubble where it must not be visible
  void loadTalks();     // loads the stored talks after the lord has entered the game

 private:
  void setDefaultChatContent();
  bool isWelcome(const ChatLine& line) const;
  void addPlayer(const ChatLine& line);
  void saveTalks() const;
  bool isRetold(const ChatLine& line);  // removes the match, because a line may have been sent twice
  List<ChatLine> retold_;               // stored lines that a history may repeat
  Text storePath_;                      // for the account that is logged in
  std::optional<List<Text>> maskedWords_;
};

}  // namespace game
