#pragma once
#include "engine/codec/xml.h"
#include "framework/core/responder/action.h"

// Events by which lower layers notify higher ones, on which they must not depend.
namespace game::ShellEvents {
using namespace framework;

inline constexpr Action<Xml> CONFIG_READ{"Shell_CONFIG_READ"};
inline constexpr Action<> CHARGE_ASKED{"Shell_CHARGE_ASKED"};  // the button beside the gold was tapped
inline constexpr Action<> CHAT_BEGUN{"Shell_CHAT_BEGUN"};
inline constexpr Action<> CHAT_TIP_CLOSED{"Shell_CHAT_TIP_CLOSED"};

// Which members of a window group have a tab.
inline constexpr Action<List<i32>, bool> TABS_LISTED{"Shell_TABS_LISTED"};  // true: added to the others
// Window, whether it has a tab, position or -1.
inline constexpr Action<i32, bool, i32> TAB_SET{"Shell_TAB_SET"};
inline constexpr Action<List<i32>> TABS_CLOSED{"Shell_TABS_CLOSED"};

}  // namespace game::ShellEvents
