/*
 * Opens the window of the tab last recorded in zhulu() when an expedition permit arrives.
 */
#include "game/net/message/expedition.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/zhulu_model_locator.h"

namespace game {
namespace {

void reopenLastTab() {
  using namespace WindowType;
  // An index that matches none of these cases opens no window.
  switch (zhulu().curTabIndex) {
    case ZhuluModelLocator::TAB_EXPEDITION: return WindowManager::showWindow(WINDOW_EXPEDITION);
    case ZhuluModelLocator::TAB_ZHULU: return WindowManager::showWindow(WINDOW_ZHULU);
    // Falls back to the expedition window while the zhanhun function is off.
    case ZhuluModelLocator::TAB_MYSTERY:
      return WindowManager::showWindow(functions().zhanhun ? WINDOW_FIGHTSOUL_MYSTERY : WINDOW_EXPEDITION);
  }
}

}  // namespace

RECEIVE(ExpeditionGCMessage).after(GC_EXPEDITION_PERMIT, reopenLastTab);

}  // namespace game
