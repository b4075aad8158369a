#pragma once
#include "game/constant/chat_consts.h"
#include "game/model/session_model.h"
#include "game/net/message/chat.h"

namespace game {

// A line as the client shows it.
struct ChatLine {
  Text content;  // may hold markup: show it by ChatUtils
  Text fromRoleName;
  Long fromRoleUUID;
  i32 scope = 0;  // one of ChatConsts::CHAT_SCOPE_...
  Text toRoleName;
  Long toRoleUUID;
  i32 countryId = 0;       // the sender's
  bool showForce = false;  // even from players on the blacklist
  Text titlestr;           // the sender's title
  double kingstr = 0;      // above 0: a bubble shows the line
  i32 icon = 0;
  i32 level = 0;
  Text newkingstr;  // a mark before the sender's name
  Text titleIcon;

  bool isSystem() const;        // said by the system, in whatever scope
  const Text& partner() const;  // of a private line: whom the player talks with
};

namespace ApplicationCMD {
inline constexpr Action<ChatLine> GC_CHAT_MSG{"ApplicationCMD_GC_CHAT_MSG"};  // a line to be shown
}  // namespace ApplicationCMD

// All that was said, as far as the player wants to hear it. Until the chat view is there, lines wait.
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
  static constexpr i32 model = 1;  // lines with portraits, levels and titles

  List<ChatLine> chatList;         // the latest, the oldest first
  List<ChatLine> chatPersonlist;   // private ones, in the order of their arrival
  List<Text> chatpersonNameList;   // whom the player talks with, the latest first
  List<Player> chatPlayerListNew;  // who was seen in chat
  List<BlackListInfoData> blackList;
  i32 blacklistMax = 0;
  List<Sent> chatSendList;  // what the player said, the oldest first
  List<Text> redPoint;      // partners with lines that nobody has read
  Text otherName;           // with whom the chat view shows the talk
  bool haveInited = false;  // the chat view is there
  bool isShowingOldMsg = false;
  static constexpr std::size_t maxPrivateName = 10;

  bool addChatMessage(ChatLine line);  // false when the player does not want it
  // What was said before. Private lines among them that the stored talks hold are not filed once more.
  void addHistory(const List<ChatLine>& lines);
  void initedHandler();  // the chat view can show lines
  void pushPersonChatData(const ChatLine& line);

  List<ChatLine> getAllPrivateList() const;  // the newest line with each partner
  List<ChatLine> getOnePrivateList(const Text& otherName) const;
  void delPrivateList(const Text& otherName);
  void delredpoint(const Text& otherName);

  bool isInBlackListNew(std::string_view charId) const;
  void addBlackListNew(const Text& chatId, const Text& name);  // asks the server
  bool isInChatPlayerListNew(std::string_view role) const;

  void addChatSendMessage(const Text& content);
  Text getChatSendMessage(i32 index) const;  // -1 the last one, -2 the one before it, and so on in a circle
  bool checkInvalid(std::string_view content);  // whether it holds a masked word

  void closeChatTip();  // the bubble, where it must not show
  void loadTalks();     // those that the lord had before, once he has entered the game

 private:
  void setDefaultChatContent();
  bool isWelcome(const ChatLine& line) const;
  void addPlayer(const ChatLine& line);
  void saveTalks() const;
  bool isRetold(const ChatLine& line);  // and forgets it, for a line may have been said twice
  List<ChatLine> retold_;               // which a history may tell again
  Text storePath_;                      // of the account that is logged in
  std::optional<List<Text>> maskedWords_;
};

}  // namespace game
