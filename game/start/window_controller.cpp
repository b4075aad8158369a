#include "game/start/window_controller.h"

#include "game/base/game_config.h"
#include "game/component/managers/window_manager.h"
#include "game/resource/resource_path.h"
#include "game/start/window_table.h"

namespace game {

static_assert(std::size(WINDOWS) == 607 && std::size(GROUPS) == 91);

void WindowController::initController() {
  for (const GroupRow& group : GROUPS) {
    List<i32> members(group.members.begin(), std::find(group.members.begin(), group.members.end(), 0));
    WindowOptions options{
        .modalAutoHide = false, .textureID = Text(group.textureID), .style = Text(group.style)};
    if (!group.texture.empty()) options.textureSource = ResourcePath::getTextureDictionary(group.texture);
    WindowManager::registWindow(group.id, members, options);
  }
  for (const WindowRow& row : WINDOWS) {
    std::string_view className = row.className;
    if (className == "CardPrayWindow" && GameConfig::loginSdk == "wq") className = "CardPrayWQWindow";
    WindowManager::registWindow(row.id, [=] { return ViewClassEntry::create(className); },
                                {.hasModal = !(row.flags & NOT_MODAL),
                                 .modalAutoHide = (row.flags & CLOSES_OUTSIDE) != 0,
                                 .align = row.flags & TOP_LEFT ? "TL" : "C",
                                 .singleShow = (row.flags & ALONE) != 0,
                                 .hideCurrentAble = !(row.flags & STAYS)});
    WindowManager::windowNavigator()->openOnReplies(row.id, className);
  }
}

}  // namespace game
