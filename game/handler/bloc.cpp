/*
 * Switches the bloc button on, storing its bloc id first so that the id is there when showBlocBtn
 * changes.
 */
#include "game/net/message/bloc.h"

#include "game/model/battle_model_locator.h"

namespace game {

RECEIVE(BlocGCMessage).on(GC_SHOW_BLOC_BUTTON, [](const auto& reply) {
  battle().showBlocBtnBlocID = reply.blocId;
  battle().set(battle().showBlocBtn, true);
});

}  // namespace game
