/*
 * Receives the gold coupon shop messages and attaches no handler.
 */
#include "game/net/message/goldcouponshop.h"

namespace game {

RECEIVE(GoldcouponshopGCMessage);

}  // namespace game
