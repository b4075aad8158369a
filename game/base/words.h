#pragma once
#include "engine/core/value.h"
#include "framework/util/string_util.h"
#include "game/base/resource_id.h"

namespace game {
using namespace framework;

// What a view says to the player: a text of the language file by its key, or a text made at run time.
//   addLabel({40, 90}, "login.account");                      // a literal is a key
//   label->setText(tr("YanWuWindow.lblUnlook", panel.level));  // {0} is the level
// A literal that is no key does not compile.
class Words {
 public:
  constexpr Words() = default;
  template <std::size_t N>
  consteval Words(const char (&key)[N]) : text_(key, N - 1), isKey_(true) {
    if (text_.find('.') == std::string_view::npos) throw "texts for the player are written as their keys";
  }
  Words(const Text& text) : text_(text) {}
  Words(std::string_view text) : text_(text) {}
  static Words key(std::string_view key) {  // a constant out of a table
    Words words(key);
    return words.isKey_ = true, words;
  }
  template <std::same_as<Text> T>
  static Words key(const T&) = delete;  // one that is put together: see chosenText()
  bool isEmpty() const { return text_.empty(); }
  Text text() const;

 private:
  std::string_view text_;  // lives as long as the statement that it stands in
  bool isKey_ = false;
};

// The text, with {0}, {1} ... replaced by the arguments.
template <class... A>
Text tr(Words words, const A&... arguments) {
  if constexpr (sizeof...(A) == 0)
    return words.text();
  else
    return StringUtil::substitute(words.text(), arguments...);
}

// The text whose key ends in a number or a name that is chosen at run time, most often by a server, and what
// stands there when nobody has written that one.
//   tr(chosenText("Kf.task", task.taskType, "Kf.anyTask"), task.targetNum)
Text chosenText(std::string_view beginning, const ResourceId& which, const Words& otherwise);

}  // namespace game
