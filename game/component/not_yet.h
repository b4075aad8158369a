#pragma once
#include "game/component/texture_window.h"

// Parts of the kit that are still being built.
#if __has_include("game/component/capital.h")
#include "game/component/capital.h"
#else
namespace game {
class Capital : public Container {};
}  // namespace game
#endif

#if __has_include("game/component/help_button.h")
#include "game/component/help_button.h"
#else
namespace game {
class HelpButton : public Container {
 public:
  template <class... A>
  explicit HelpButton(const A&...) {}
};
}  // namespace game
#endif
