#pragma once
#include "game/net/family.h"

namespace game {

// Ties a quick account to an e-mail address.
namespace BindingCGMessage {
REQUEST(13449, CG_BINDING, Text email, Text password);
}
namespace BindingGCMessage {
REPLY(13450, GC_BINDING, Text email, i8 success, Text tips, Extra extraInfo);
}

}  // namespace game
