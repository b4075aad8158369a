#include "game/net/message/huanqingbaodian.h"

#include "game/model/player_model_locator.h"

namespace game {
namespace {

// Stores the id of the displayed pass, which the requests of the mini games contain.
template <class Pass>
void keepPass(const Pass& pass) {
  player().miniGameId = pass.gameId;
  player().passId = pass.currPassId;
}

}  // namespace

RECEIVE(HuanqingbaodianGCMessage)
    .on(GC_MINI_GAME_PASS_INFO, keepPass<Of<GC_MINI_GAME_PASS_INFO>>)
    .on(GC_MINI_GAME_SHEN_JIANG_PASS_INFO, keepPass<Of<GC_MINI_GAME_SHEN_JIANG_PASS_INFO>>)
    .on(GC_MINI_GAME_IDEAMAN_PASS_INFO, keepPass<Of<GC_MINI_GAME_IDEAMAN_PASS_INFO>>);

}  // namespace game
