#pragma once
#include "game/component/kit.h"
#include "game/net/message/herozhuosheng.h"

namespace game {

ViewOptions ascensionTextures();
// "5/3" as markup: what is needed, red when the player has less, and what he has.
Text neededOfOwned(double needed, double owned);

// A tab of the ascension under its own sky, with its help in the group's bar.
class AscensionTab : public TabWindow {
 protected:
  AscensionTab(const char* background, i32 helpId, i32 tabId) : TabWindow(ascensionTextures()) {
    setTabBackground(background);
    setHelp(helpId, windowTitle(tabId));
  }
  void buildFrame() override;
  // Gives the pager those who can ascend, and tells with whom to begin.
  static i32 offerHeroes(Pager* pager);
  static Text titleFor(i32 heroId, Words what);
};

}  // namespace game
