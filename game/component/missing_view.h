#pragma once
#include "game/component/view_class.h"

namespace game {

// Where a view stands in the client.
enum class ViewKind : u8 { Window, Panel, Screen };

// Makes a view of the class that has registered itself under the name. While nobody has, it is a plain frame
// that says so; each such class counts among pendingCalls().
Ref<Window> makeView(std::string_view className, ViewKind kind);

// Of all classes that have registered themselves.
List<std::string_view> viewClassNames();

}  // namespace game
