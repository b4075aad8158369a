/*
 * Turns one chat line into markup, either as a single line or as a head with the words below it.
 * Both forms leave out system lines that the player has switched off, put pictures in place of
 * emote codes and choose colours by the line's scope. A name can be wrapped in a link whose
 * address carries it, and the reverse function reads it back when the link is tapped. The last two
 * functions prepare labels for such text. Nothing is kept between calls: the player's data and the
 * language are read anew.
 */
#include "game/module/social/chat/chat_utils.h"

#include "engine/codec/encoding.h"
#include "game/base/country_names.h"
#include "game/base/font_manager.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/g_label.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {
using namespace ChatConsts;

// privateLink writes this in front of the name and privatePartner strips it, so one constant
// serves both ways.
constexpr std::string_view PRIVATE_CHAT = "privatechat|";

// Catches two kinds: lines of the system channel, and lines that the system says in another
// channel, such as the country's.
bool isHidden(const ChatLine& line) {
  return !player().isChatShowSys && (line.scope == CHAT_SCOPE_SYSTEM || line.isSystem());
}

// Each name serves twice: in brackets it is the code inside a line, and after "emote_" it is the
// picture's name.
constexpr std::string_view EMOTES[] = {"smile",  "laugh", "wink", "love",  "cool",  "shy",
                                       "tongue", "think", "sad",  "cry",   "angry", "shock",
                                       "sleep",  "sweat", "wine", "flower"};

// The spaces on which the picture of a title stands.
int titleRoom() {
  constexpr std::pair<std::string_view, int> ROOMS[] = {
      {"en_US", 28}, {"vi_VN", 28}, {"ko_KR", 34}, {"th_TH", 27}, {"ja_JP", 20}};
  for (auto [language, room] : ROOMS)
    if (GameConfig::language == language) return room;
  return 21;
}

// Builds the head from left to right: room for the title's picture, country, king's title, name,
// then honour or level. Country and king keep their own colours inside the outer one.
Text senderHead(const ChatLine& line, i32 countryId) {
  if (line.fromRoleName == tr("Chat.system")) return ChatUtils::addColor(COLOR_SYSTEM, line.fromRoleName);
  Text head;
  if (!line.titlestr.empty() && !line.titleIcon.empty()) head.append(titleRoom(), ' ');
  if (countryId != 0)
    head += ChatUtils::addColor(getColorStringByCountry(countryId),
                                "[" + BattleType::getCountryName(countryId) + "]");
  // A title takes precedence: with one set, the king's title is left out.
  if (line.titlestr.empty() && !line.newkingstr.empty())
    head += ChatUtils::addColor(COLOR_KING, "[" + line.newkingstr + "]");
  head += line.fromRoleName;
  // Level 0 adds nothing. Level 12 reads "(Lv.12)" unless that level has an honour's name, which
  // then stands in the brackets instead.
  if (line.level != 0) {
    Text honour = JueWeiModelLocator::getNameByLevel(line.level);
    head += honour.empty() ? "(Lv." + std::to_string(line.level) + ")" : "(" + honour + ")";
  }
  return ChatUtils::addColor(line.fromRoleUUID == player().roleUUID ? COLOR_MYSELF : COLOR_NAME, head);
}

}  // namespace

std::span<const std::string_view> ChatUtils::emotes() { return EMOTES; }

Text ChatUtils::withEmotes(Text markup, int size) {
  // A line without a bracket can hold no code, which spares it the sixteen replacements.
  if (markup.find('[') == Text::npos) return markup;
  const Text side = std::to_string(size);
  for (std::string_view name : EMOTES)
    markup = StringUtil::replace(
        markup, "[" + Text(name) + "]",
        "<img src='emote_" + Text(name) + "' width='" + side + "' height='" + side + "'/>");
  return markup;
}

Text ChatUtils::cut(const Text& said, int letters) {
  Text shown = StringUtil::getCutString(said, letters);
  if (shown == said) return shown;
  // A cut through an emote leaves a last '[' with no ']' behind it. From "Hi [smi" all from the
  // bracket on is replaced, which gives "Hi ...".
  const std::size_t open = shown.rfind('[');
  if (open != Text::npos && shown.find(']', open) == Text::npos) shown.replace(open, Text::npos, "...");
  return shown;
}

Text ChatUtils::addColor(std::string_view color, std::string_view markup) {
  return Text("<font color='").append(color).append("'>").append(markup).append("</font>");
}

Text ChatUtils::privateLink(const Text& name, std::string_view markup) {
  // Nobody talks in private with himself or with the system, so these names come back as plain
  // markup.
  if (name == player().name || name == tr("Chat.system")) return Text(markup);
  const Text address = urlEncode(Text(PRIVATE_CHAT) + name, ";,/?:@&=+$!*()#");
  return StringUtil::createTextLink(markup, address);
}

std::optional<Text> ChatUtils::privatePartner(std::string_view linkName) {
  // Prefix and name were encoded together, so decoding has to come before the prefix is compared.
  Text name = urlDecode(linkName);
  if (!name.starts_with(PRIVATE_CHAT)) return {};
  return name.substr(PRIVATE_CHAT.size());
}

std::optional<Text> ChatUtils::formatMessage(const ChatLine& line) {
  if (isHidden(line)) return "";
  const auto linked = [](const Text& name) { return privateLink(name, name); };
  const Text &title = line.titlestr, &system = line.fromRoleName;
  const Text content = withEmotes(line.content), sender = title + linked(line.fromRoleName);
  switch (line.scope) {
    case CHAT_SCOPE_PRIVATE: {
      // The player's own side reads as "you" and carries no link; the other side can be tapped.
      const Text you = tr("Chat.you");
      return addColor(COLOR_PRIVATE,
                      tr("Chat.privateTalk", line.fromRoleUUID == player().roleUUID ? you : sender,
                         line.toRoleUUID == player().roleUUID ? you : linked(line.toRoleName), content));
    }
    case CHAT_SCOPE_COUNTRY: {
      const Text prefix = addColor(COLOR_COUNTRY, tr("Chat.countryTalkPrefix"));
      if (line.isSystem()) return prefix + addColor(COLOR_SYSTEM, system + ": " + content);
      return prefix + (title.empty() ? "" : addColor(COLOR_SYSTEM, title)) +
             privateLink(line.fromRoleName, addColor(COLOR_SYSTEM, system)) + addColor(COLOR_SYSTEM, ": ") +
             addColor(COLOR_COUNTRY, content);
    }
    case CHAT_SCOPE_WORLD:
      return addColor(COLOR_WORLD, line.countryId == 0
                                       ? tr("Chat.worldTalk2", sender, content)
                                       : tr("Chat.worldTalk", BattleType::getCountryName(line.countryId),
                                            sender, content));
    case CHAT_SCOPE_SYSTEM: return addColor(COLOR_SYSTEM, tr("Chat.systemTalk", content));
    // The sender's name is used bare here, so it cannot be tapped to start a private talk.
    case CHAT_SCOPE_CROSS: return addColor(COLOR_CROSS, tr("Chat.crossTalk", system, content));
    default: return {};
  }
}

std::optional<Text> ChatUtils::formatEmotMessage(const ChatLine& line) {
  struct Look {
    i32 scope;
    const char *color = nullptr, *systemColor = nullptr;
  };
  // No colour means that the whole scope speaks as the system. No system colour means that the
  // scope has no system form, so a private line gets a sender's head in any case.
  constexpr Look LOOKS[] = {{CHAT_SCOPE_PRIVATE, COLOR_WHILE, nullptr},
                            {CHAT_SCOPE_COUNTRY, COLOR_WHILE, COLOR_SYSTEM_NEW},
                            {CHAT_SCOPE_WORLD, COLOR_WORLD, COLOR_WORLD},
                            {CHAT_SCOPE_SYSTEM, nullptr, COLOR_SYSTEM_NEW},
                            {CHAT_SCOPE_CROSS, COLOR_CROSS, COLOR_CROSS}};
  const auto* look = std::ranges::find(LOOKS, line.scope, &Look::scope);
  // Tested before isHidden, so an unknown scope gives none even for a line that would be hidden.
  if (look == std::end(LOOKS)) return {};
  if (isHidden(line)) return "";
  const Text content = withEmotes(line.content);
  if (!look->color || (look->systemColor && line.isSystem()))
    return addColor(look->systemColor, Text(SYSTEN_SIGN) + content);
  Text head = senderHead(line, line.scope == CHAT_SCOPE_WORLD ? line.countryId : 0);
  // The wording also has a place for the content. It stays empty here, because the content follows
  // on its own line.
  if (line.scope == CHAT_SCOPE_CROSS) head = addColor(COLOR_CROSS, tr("Chat.crossTalknew", head, ""));
  return Text(HEAD_SIGN) + head + "\n" + addColor(look->color, content);
}

void ChatUtils::indentWrapped(GLabel* label) {
  constexpr float INDENT = 20;
  auto& format = label->editTextRendererProperties().format;
  if (!format) format.emplace();
  // The margin moves the whole text 20 to the right and the negative indent takes the first line
  // back, so that starts at 0 and wrapped lines start at 20.
  format->leftMargin = INDENT;
  format->indent = -INDENT;
}

// Changes the given label and returns the same one. In Korean and Thai each call moves it down by
// 8, so call it once for a label.
GLabel* ChatUtils::convertTextFieldToTLF(GLabel* plain) {
  if (!plain->parent()) return nullptr;
  plain->setIsHTML(true);
  auto& format = plain->editTextRendererProperties().format;
  if (!format) format.emplace();
  format->font = FontManager::FONT_NAME_BLACK30();
  if (GameConfig::language == "ko_KR" || GameConfig::language == "th_TH") plain->setY(plain->y() + 8);
  return plain;
}

}  // namespace game
