#pragma once
#include "engine/codec/xml.h"
#include "framework/core/responder/action.h"

// What the lower folders tell those above them.
namespace game::ShellEvents {
using namespace framework;

inline constexpr Action<Xml> CONFIG_READ{"Shell_CONFIG_READ"};
inline constexpr Action<> CHARGE_ASKED{"Shell_CHARGE_ASKED"};  // by the button beside the gold
inline constexpr Action<> CHAT_BEGUN{"Shell_CHAT_BEGUN"};
inline constexpr Action<> CHAT_TIP_CLOSED{"Shell_CHAT_TIP_CLOSED"};

// Which members of groups have a tab.
inline constexpr Action<List<i32>, bool> TABS_LISTED{"Shell_TABS_LISTED"};  // true: added to the others
inline constexpr Action<i32, bool, i32> TAB_SET{"Shell_TAB_SET"};           // window, open, index or -1
inline constexpr Action<List<i32>> TABS_CLOSED{"Shell_TABS_CLOSED"};

}  // namespace game::ShellEvents
