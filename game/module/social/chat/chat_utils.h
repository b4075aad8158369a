#pragma once
#include <span>

#include "game/model/chat_model_locator.h"

namespace game {

class GLabel;

// Turns chat lines into markup. Names and titles show as they were written; of what a line says, colours,
// underlining and event links count. An empty text is a line that the player has switched off, none one of a
// scope that nobody knows.
class ChatUtils {
 public:
  // See formatEmotMessage.
  static constexpr std::string_view HEAD_SIGN = "[:head:]", SYSTEN_SIGN = "[:system:]";

  // In one line, for the bubble and the home screen.
  static std::optional<Text> formatMessage(const ChatLine& line);
  // For labels that show such a line: what wraps is indented, so that it cannot pass for the line of another.
  static void indentWrapped(GLabel* label);
  // For the chat view: HEAD_SIGN, the sender, a line break and what he says; or SYSTEN_SIGN before what the
  // system says.
  static std::optional<Text> formatEmotMessage(const ChatLine& line);

  static Text addColor(std::string_view color, std::string_view markup);

  // A name in a text opens a talk with that player. The other way round: whose name a link stands for.
  static Text privateLink(const Text& name, std::string_view markup);
  static std::optional<Text> privatePartner(std::string_view linkName);

  // What "[smile]" and its like show as a picture.
  static std::span<const std::string_view> emotes();
  static Text withEmotes(Text markup, int size = 30);
  static Text cut(const Text& said, int letters);  // between two emotes, not inside one

  // Makes a label show markup in the chat's font. None when it stands nowhere yet.
  static GLabel* convertTextFieldToTLF(GLabel* plain);
};

}  // namespace game
