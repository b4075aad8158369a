#include "game/net/message/intention.h"

#include "game/net/message/intention_challenges.h"
#include "game/net/message/intention_gold.h"
#include "game/net/message/intention_lottery.h"
#include "game/net/message/intention_shops.h"

namespace game {

// This family needs a source because its messages stand in several headers.
RECEIVE(IntentionGCMessage);

}  // namespace game
