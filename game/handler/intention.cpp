#include "game/net/message/intention.h"

#include "game/net/message/intention_challenges.h"
#include "game/net/message/intention_gold.h"
#include "game/net/message/intention_lottery.h"
#include "game/net/message/intention_shops.h"

namespace game {

// The family serves many features. Each says in its own folder which of the replies open its windows.
RECEIVE(IntentionGCMessage).answeredByAny();

}  // namespace game
