#include "game/net/message/intention.h"

#include "game/net/message/intention_challenges.h"
#include "game/net/message/intention_gold.h"
#include "game/net/message/intention_lottery.h"
#include "game/net/message/intention_shops.h"

namespace game {

// These messages are used by many features, which declare in their own folders which replies open their
// windows.
RECEIVE(IntentionGCMessage);

}  // namespace game
