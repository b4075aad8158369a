#include "game/net/message/huanqingbaodian.h"

namespace game {

RECEIVE(HuanqingbaodianGCMessage);

}  // namespace game
