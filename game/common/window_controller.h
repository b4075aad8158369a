/*
 * Declares the controller that registers windows and flat window groups under numeric IDs, with
 * initController() as its hook into the framework's Controller.
 */
#pragma once
#include "framework/core/controller.h"
#include "game/common/window_manager.h"

namespace game {
using namespace framework;

// Registers every window and group at the start.
class WindowController final : public Controller {
 public:
  // Callers that pass no options get a window with modalAutoHide off.
  void registWindow(i32 windowID, std::string_view windowClass,
                    WindowOptions options = {.modalAutoHide = false});
  void registFlatWindowGroup(i32 windowID, const List<i32>& members, const Text& texture = {},
                             Text textureID = {});

 protected:
  void initController() override;
};

}  // namespace game
