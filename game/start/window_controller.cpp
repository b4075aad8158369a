/*
 * Registers the game's windows with WindowManager, first the tab groups and then the single
 * windows. The tables come from TabGroup and ViewClassEntry; this code only translates their looks
 * and flags into WindowOptions. Single windows are also announced to the navigator, which must
 * exist by then.
 */
#include "game/start/window_controller.h"

#include "engine/media/other_programs.h"
#include "game/base/game_config.h"
#include "game/component/managers/window_manager.h"
#include "game/resource/resource_path.h"
#include "game/service/ui_face_manager.h"

namespace game {

void WindowController::initController() {
  for (const auto& [id, group] : TabGroup::all()) {
    const auto& [texture, textureID, style] = group->look;
    WindowOptions options{.modalAutoHide = false, .textureID = textureID, .style = Text(style)};
    // A group without a texture name keeps the default textureSource.
    if (!texture.empty()) options.textureSource = ResourcePath::getTextureDictionary(texture);
    WindowManager::registWindow(id, group->tabs, options);
  }
  for (const auto& [id, window] : ViewClassEntry::windows()) {
    const int flags = window.flags;
    std::string_view className = window.className;
    // Replaced before the lambda copies it, so the factory and openOnReplies use the same class.
    if (className == "CardPrayWindow" && isBuiltFor("wq")) className = "CardPrayWQWindow";
    // Three flags switch something off. With flags 0 a window has a modal, is centred, is not
    // singleShow and has hideCurrentAble set.
    WindowManager::registWindow(id, [=] { return ViewClassEntry::create(className); },
                                {.hasModal = !(flags & NOT_MODAL),
                                 .modalAutoHide = false,
                                 .align = flags & TOP_LEFT ? "TL" : "C",
                                 .singleShow = (flags & ALONE) != 0,
                                 .hideCurrentAble = !(flags & STAYS)});
    WindowManager::windowNavigator()->openOnReplies(id, className);
  }
  // When no browser can be opened, shows the address in a dialog instead.
  pageUnopened().add(this, [](const Text& address) { UIFaceManager::showWebPage(address, true); });
}

}  // namespace game
