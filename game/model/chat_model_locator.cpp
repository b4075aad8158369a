/*
 * Filters incoming chat lines, keeps the recent ones in chatList and files private ones by partner
 * as well. Until initedHandler() runs, lines are merely collected; it replays them through
 * addChatMessage(), which from then on files private talks and dispatches GC_CHAT_MSG. During a
 * replay isShowingOldMsg suppresses red points and saving, and the talks are saved once at the
 * end. Stored talks and the server's history can overlap, so retold_ holds the lines known before
 * a replay. Nothing is stored until loadTalks() has set storePath_.
 */
#include "game/model/chat_model_locator.h"

#include <ctime>

#include "engine/codec/encoding.h"
#include "engine/core/clock.h"
#include "engine/core/utf8.h"
#include "engine/store/local_store.h"
#include "framework/util/string_util.h"
#include "game/base/game_config.h"
#include "game/base/locale_manager.h"
#include "game/base/words.h"
#include "game/constant/application_cmd.h"
#include "game/constant/shell_events.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

// Limits memory use in long sessions; the oldest entries are dropped.
constexpr std::size_t MOST_PLAYERS = 1000, MOST_PRIVATE_LINES = 1000;

Text systemName() { return tr("Chat.system"); }

// Removes suffixes such as the server in "Lu Su(S12)".
Text bareName(std::string_view name) {
  auto isOfMark = [](char32_t c) {
    return (c >= 0x4E00 && c <= 0x9FA5) || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') ||
           (c >= '0' && c <= '9') || c == '.';
  };
  Text bare;
  for (std::size_t at = 0; at < name.size();) {
    std::size_t end = at + 1;
    if (name[at] == '(') {
      // nextChar() moves next past the character it reads, while end follows only after an
      // accepted one. So end stops at the first character that cannot belong to a suffix.
      for (std::size_t next = end; next < name.size() && isOfMark(nextChar(name, next));) end = next;
      // Only a filled, closed bracket is skipped: "Lu Su(S12)" becomes "Lu Su", but "Lu Su()" and
      // "Lu Su(a b)" stay whole.
      if (end > at + 1 && end < name.size() && name[end] == ')') {
        at = end + 1;
        continue;
      }
    }
    // Copying single bytes keeps UTF-8 intact, as no byte of a longer character equals '('.
    bare += name[at++];
  }
  return bare;
}

Text localTime() {
  Clock::Date date = Clock::localDate();
  std::tm parts{};
  parts.tm_year = date.year - 1900;
  // tm_mon counts from 0 and the month is passed on unchanged, so date.month has to count from 0
  // too.
  parts.tm_mon = date.month;
  parts.tm_mday = date.day;
  // strftime() takes the name of the day from here and does not derive it from the date.
  parts.tm_wday = date.weekday;
  parts.tm_hour = date.hours;
  parts.tm_min = date.minutes;
  parts.tm_sec = date.seconds;
  char text[64];
  return {text, std::strftime(text, sizeof text, "%a %b %e %H:%M:%S %Y", &parts)};
}

}  // namespace

bool ChatLine::isSystem() const { return !fromRoleUUID && fromRoleName == systemName(); }

const Text& ChatLine::partner() const {
  return fromRoleUUID == player().roleUUID ? toRoleName : fromRoleName;
}

// Private talks are stored on the device, for each account and server, separately for each lord.
static Text talksOf(const Text& account) {
  return "chatconfig/" + urlEncode(account) + "_" + urlEncode(login().userServerId);
}

// A guest who has linked his lord to an account keeps the lord's talks.
static void takeOverTalks(const Text& lord) {
  const auto guests = LocalStore::open(talksOf(login().quickUserName)),
             own = LocalStore::open(talksOf(login().userName));
  // If both names lead to the same store, the set and erase below would delete the talks. Talks
  // that the account already has for this lord take precedence over the guest's.
  if (guests == own || own->data.has(lord) || !guests->data.has(lord)) return;
  own->data.set(lord, Value(guests->data[lord]));
  guests->data.erase(lord);
  SystemManager::keepSoon(own);
  SystemManager::keepSoon(guests);
}

void ChatModelLocator::loadTalks() {
  const Text path = talksOf(login().userName);
  // Lines that came before the stored ones were read are set aside and appended after them, which
  // keeps the list in order of time.
  const List<ChatLine> sinceLogin = std::exchange(chatPersonlist, {});
  const bool wasReplaying = std::exchange(isShowingOldMsg, true);
  // Must precede the reading below, which otherwise would miss the guest's talks.
  takeOverTalks(player().roleUUID.toString());
  const Value talks = LocalStore::open(path)->data[player().roleUUID.toString()];
  for (const Value& line : talks.items())
    pushPersonChatData({.content = line["content"].toText(),
                        .fromRoleName = line["from"].toText(),
                        .fromRoleUUID = Long::of(line["fromID"].toLong()),
                        .scope = ChatConsts::CHAT_SCOPE_PRIVATE,
                        .toRoleName = line["to"].toText(),
                        .toRoleUUID = Long::of(line["toID"].toLong()),
                        .icon = line["icon"].toInt(),
                        .level = line["level"].toInt()});
  storePath_ = path;
  // From here on the stored lines count as known, so that a line received since login is not filed
  // a second time.
  retold_ = chatPersonlist;
  for (const ChatLine& line : sinceLogin)
    if (!isRetold(line)) pushPersonChatData(line);
  // The earlier value is restored instead of false, since a replay may already have been under
  // way.
  isShowingOldMsg = wasReplaying;
  saveTalks();
}
static const AlwaysHears entry{ApplicationCMD::ON_GAME_ENTER,
                               [] { ChatModelLocator::instance().loadTalks(); }};

void ChatModelLocator::saveTalks() const {
  constexpr std::size_t MOST_STORED = 100, MOST_LORDS = 4;
  if (storePath_.empty() || isShowingOldMsg) return;  // a history is stored once, not after each line
  Value talks = Value::list();
  // Stores the newest 100 lines at most. The std::min is needed because last() must not be asked
  // for more elements than there are.
  for (const ChatLine& line : std::span(chatPersonlist).last(std::min(chatPersonlist.size(), MOST_STORED)))
    talks.append(Value::table({{"content", line.content},
                               {"from", line.fromRoleName},
                               {"fromID", Value::Long{line.fromRoleUUID.value}},
                               {"to", line.toRoleName},
                               {"toID", Value::Long{line.toRoleUUID.value}},
                               {"icon", line.icon},
                               {"level", line.level}}));
  const auto store = LocalStore::open(storePath_);
  const Text lord = player().roleUUID.toString();
  // Nothing to store and nothing to remove, so the file is left alone.
  if (chatPersonlist.empty() && !store->data.has(lord)) return;
  // This relies on the table keeping its entries in the order of insertion.
  store->data.erase(lord);  // moves the lord to the end, so that the least recently used one is dropped first
  if (!chatPersonlist.empty()) store->data.set(lord, talks);
  while (store->data.size() > MOST_LORDS) store->data.erase(Text(store->data.entries().front().first));
  SystemManager::keepSoon(store);
}

bool ChatModelLocator::isWelcome(const ChatLine& line) const {
  using namespace ChatConsts;
  if (!player().isChatShowSys && (line.scope == CHAT_SCOPE_SYSTEM || line.isSystem())) return false;
  // These lines skip the blacklist: forced ones, those of the world and system scopes and those
  // without a sender's id.
  if (line.showForce || line.scope == CHAT_SCOPE_WORLD || line.scope == CHAT_SCOPE_SYSTEM ||
      !line.fromRoleUUID)
    return true;
  // Both ends are checked, so the player's own lines to someone on the blacklist are dropped as
  // well.
  return !isInBlackListNew(line.fromRoleUUID.toString()) && !isInBlackListNew(line.toRoleUUID.toString());
}

bool ChatModelLocator::addChatMessage(ChatLine line) {
  using namespace ChatConsts;
  if (!isWelcome(line)) return false;
  // Private lines that arrive before initedHandler() are not lost: they wait in chatList and are
  // filed when it replays them.
  const bool isTalk = haveInited && line.scope == CHAT_SCOPE_PRIVATE && line.fromRoleUUID;
  // isRetold() uses up an entry of retold_, so it may be asked only during a replay and once for
  // each line.
  if (isTalk && !(isShowingOldMsg && isRetold(line))) pushPersonChatData(line);
  chatList.push_back(line);
  addPlayer(line);
  if (chatList.size() > MAX_CHATLINE) chatList.erase(chatList.begin());
  // chatList already has its copy, so kingstr changes only in the line that the listeners receive.
  if (isShowingOldMsg)
    line.kingstr = 0;
  else if (line.scope == CHAT_SCOPE_PRIVATE || line.scope == CHAT_SCOPE_WORLD ||
           line.scope == CHAT_SCOPE_CROSS || (line.scope == CHAT_SCOPE_COUNTRY && !line.isSystem()))
    line.kingstr = 2;
  if (haveInited) NResponder::dispatch(ApplicationCMD::GC_CHAT_MSG, line);
  return true;
}

void ChatModelLocator::addPlayer(const ChatLine& line) {
  if (line.fromRoleName.empty() || line.scope == ChatConsts::CHAT_SCOPE_CROSS || !line.fromRoleUUID) return;
  Text id = line.fromRoleUUID.toString();
  // The sender's name may carry a suffix that player().name lacks, so it is removed before the
  // comparison.
  if (bareName(line.fromRoleName) == player().name || isInChatPlayerListNew(id)) return;
  chatPlayerListNew.push_back({line.fromRoleName, id});
  if (chatPlayerListNew.size() > MOST_PLAYERS) chatPlayerListNew.erase(chatPlayerListNew.begin());
  update(chatPlayerListNew);
}

void ChatModelLocator::initedHandler() {
  // Only the first call replays. The list is emptied beforehand because addChatMessage() fills it
  // again; otherwise each line would be in it twice.
  if (!std::exchange(haveInited, true)) addHistory(std::exchange(chatList, {}));
}

void ChatModelLocator::addHistory(const List<ChatLine>& lines) {
  const bool wasReplaying = std::exchange(isShowingOldMsg, true);  // no bubble is shown again
  retold_ = chatPersonlist;
  for (const ChatLine& line : lines) addChatMessage(line);
  isShowingOldMsg = wasReplaying;
  saveTalks();
}

// Strikes off the entry it finds, so that repeated texts are counted correctly. If "hi" is known
// once and the history has it twice, the first is recognised and the second is filed as new.
bool ChatModelLocator::isRetold(const ChatLine& line) {
  const auto same = std::ranges::find_if(retold_, [&](const ChatLine& known) {
    return known.fromRoleUUID == line.fromRoleUUID && known.toRoleUUID == line.toRoleUUID &&
           known.content == line.content;
  });
  if (same == retold_.end()) return false;
  retold_.erase(same);
  return true;
}

void ChatModelLocator::pushPersonChatData(const ChatLine& line) {
  const Text partner = line.partner();
  // Moves the partner to the front: the names are ordered by their latest line, and the last one
  // is dropped first.
  std::erase(chatpersonNameList, partner);
  chatpersonNameList.insert(chatpersonNameList.begin(), partner);
  chatPersonlist.push_back(line);
  if (chatPersonlist.size() > MOST_PRIVATE_LINES) chatPersonlist.erase(chatPersonlist.begin());
  while (chatpersonNameList.size() > maxPrivateName) {
    const Text dropped = chatpersonNameList.back();
    // The lines go with the name, since the lists are built from the names and could no longer
    // show them.
    std::erase_if(chatPersonlist, [&](auto& old) { return old.partner() == dropped; });
    chatpersonNameList.pop_back();
    delredpoint(dropped);  // otherwise its mark could not be cleared any more
  }
  // A mark is set only for a new line from someone else whose talk is not the current one,
  // otherName, and only once for each partner.
  if (haveInited && !isShowingOldMsg && partner != otherName && line.fromRoleUUID != player().roleUUID &&
      std::ranges::find(redPoint, partner) == redPoint.end())
    redPoint.push_back(partner);
  saveTalks();
  update(chatpersonNameList);
}

// Talks are told apart by name, not by id, so lines from before and after a change of name form
// two talks.
static bool isWith(const ChatLine& line, const Text& name) {
  return line.fromRoleName == name || line.toRoleName == name;
}

List<ChatLine> ChatModelLocator::getAllPrivateList() const {
  List<ChatLine> newest;
  for (const Text& name : chatpersonNameList) {
    // Searching from the back finds the latest line with this partner.
    auto line = std::find_if(chatPersonlist.rbegin(), chatPersonlist.rend(),
                             [&](auto& one) { return isWith(one, name); });
    // A name can outlast its lines, because pushPersonChatData() drops the oldest ones beyond
    // MOST_PRIVATE_LINES. Such a partner is left out.
    if (line != chatPersonlist.rend()) newest.push_back(*line);
  }
  return newest;
}

List<ChatLine> ChatModelLocator::getOnePrivateList(const Text& name) const {
  List<ChatLine> talk;
  for (const ChatLine& line : chatPersonlist)
    if (isWith(line, name)) talk.push_back(line);
  return talk;
}

void ChatModelLocator::delPrivateList(const Text& name) {
  const Text gone = name;  // copied: `name` may refer to the entry that is erased
  if (std::erase(chatpersonNameList, gone)) delredpoint(gone);
  std::erase_if(chatPersonlist, [&](auto& line) { return isWith(line, gone); });
  saveTalks();
  update(chatpersonNameList);
}

void ChatModelLocator::delredpoint(const Text& name) {
  std::erase(redPoint, name);
  // The common signal goes out only when no partner has a mark left.
  if (redPoint.empty()) NResponder::dispatch(ApplicationCMD::CHAT_RED, 1, false);
}

bool ChatModelLocator::isInBlackListNew(std::string_view charId) const {
  return std::ranges::find(blackList, charId, &BlackListInfoData::charId) != blackList.end();
}

// Only sends the request; blackList does not change here.
void ChatModelLocator::addBlackListNew(const Text& chatId, const Text& name) {
  ChatCGMessage::CG_BLACKLIST_ADD(chatId, name);
}

bool ChatModelLocator::isInChatPlayerListNew(std::string_view role) const {
  return std::ranges::find(chatPlayerListNew, role, &Player::LongStr) != chatPlayerListNew.end();
}

void ChatModelLocator::addChatSendMessage(const Text& content) {
  chatSendList.push_back({content, localTime()});
}

Text ChatModelLocator::getChatSendMessage(i32 index) const {
  const i64 count = static_cast<i64>(chatSendList.size());
  if (index >= 0 || count == 0) return {};
  // Index -1 is the newest message, -2 the one before, and going past the oldest starts again at
  // the newest. With 3 messages, -1, -2 and -3 lead to the positions 2, 1 and 0, and -4 to 2
  // again. The remainder of a negative number is negative or 0, so the position stays within the
  // list.
  return chatSendList[count + (i64{index} + 1) % count - 1].content;
}

bool ChatModelLocator::checkInvalid(std::string_view content) {
  // The words are split at the first check and kept, so a later change of language does not affect
  // them.
  if (!maskedWords_) {
    maskedWords_ = StringUtil::split(lowerCase(tr("Chat.maskValue")), ':');
    // An empty word is found in any text, so a stray ':' in the list would make all messages
    // invalid.
    std::erase(*maskedWords_, Text());
  }
  const Text small = lowerCase(content);
  // Matches inside longer words too: "art" would also reject "party".
  return std::ranges::any_of(*maskedWords_, [&](auto& word) { return small.find(word) != Text::npos; });
}

// The notices have no sender's id and bear the system's name, so isSystem() holds for them and
// addChatMessage() drops them if the player has turned system lines off.
void ChatModelLocator::setDefaultChatContent() {
  NResponder::dispatch(ShellEvents::CHAT_BEGUN);
  const int count = GameConfig::language == "ko_KR" ? 1 : 3;
  for (int i = 1; i <= count; ++i)
    addChatMessage({.content = LocaleManager::getString("Chat.notice" + std::to_string(i) + ".@text"),
                    .fromRoleName = systemName(),
                    .scope = ChatConsts::CHAT_SCOPE_SYSTEM});
}

void ChatModelLocator::closeChatTip() { NResponder::dispatch(ShellEvents::CHAT_TIP_CLOSED); }

}  // namespace game
