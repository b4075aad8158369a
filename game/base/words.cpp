/*
 * Turns a Words into displayable text: run-time text is returned unchanged, and a key is looked up
 * through LocaleManager.
 */
#include "game/base/words.h"

#include "game/base/locale_manager.h"

namespace game {

Text Words::text() const {
  if (!isKey_) return Text(text_);
  constexpr std::string_view ENDING = ".@text";
  // Without an '@', "login.account" is looked up as "login.account.@text"; a key that has one is
  // used unchanged.
  return LocaleManager::getString(text_.find('@') == std::string_view::npos ? Text(text_).append(ENDING)
                                                                            : Text(text_));
}

Text chosenText(std::string_view beginning, const ResourceId& which, const Words& otherwise) {
  const Text* chosen = LocaleManager::find(Text(beginning).append(which).append(".@text"));
  return chosen ? *chosen : otherwise.text();
}

}  // namespace game
