/*
 * Passes the result of the free reward on as an event, in a table with the single key "result";
 * stores nothing.
 */
#include "game/net/message/crossbrocadecarp.h"

#include "game/constant/application_cmd.h"

namespace game {

RECEIVE(CrossbrocadecarpGCMessage).on(GC_BROCADE_CARP_FREE_REWARD, [](const auto& reply) {
  NResponder::dispatch(ApplicationCMD::GC_CROSS_LUCKY_CARP_FREEBOX,
                       Value::table({{"result", i32{reply.result}}}));
});

}  // namespace game
