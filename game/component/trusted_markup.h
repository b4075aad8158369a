#pragma once
#include "engine/text/markup.h"
#include "game/component/words.h"

namespace game {

// Markup that the client has made itself.
struct Trusted {
  Text markup;
};

// tr() for whatever reads markup: alerts, bubbles, tips and labels with .html. Every text among the arguments
// shows as it was written, unless it is Trusted.
//   TipManager::alert(-1, trMarkup("AreaCity.dialogDismiss", official.name), ...);
template <class... A>
Text trMarkup(Words words, const A&... arguments) {
  auto safe = []<class T>(const T& argument) {
    if constexpr (std::is_same_v<T, Trusted>)
      return argument.markup;
    else if constexpr (std::is_convertible_v<T, std::string_view>)
      return escapeMarkup(argument);
    else
      return argument;
  };
  return tr(words, safe(arguments)...);
}

}  // namespace game
