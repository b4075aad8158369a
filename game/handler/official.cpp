#include "game/net/message/official.h"

#include "game/base/pending.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

void showPost(i32 palaceId, i8 attack, i8 apply, const Text& palaceName,
              const List<OfficialInfoData>& palaces) {
  WindowManager::showWindow(WindowType::WINDOW_PALACES_OFFICES_INFO,
                            Value::table({{"palaceId", palaceId},
                                          {"attack", attack},
                                          {"apply", apply},
                                          {"palaceName", palaceName},
                                          {"palaces", Value::box(palaces)}}));
}

void showPower(const char* type, const char* key, Value list) {
  WindowManager::showWindow(WindowType::WINDOW_OFFICE_POWER, Value::table({{"type", type}, {key, list}}));
}

}  // namespace

RECEIVE(OfficialGCMessage)
    .on(GC_SHOW_PALACE, showPost)
    .on(GC_UPDATE_PALACES,
        [](const List<KeyValuePairIntData>& changes, const Extra& extraInfo) {
          PlayerModelLocator::instance().updateOfficialAdd(changes);
          NResponder::dispatch(GC_UPDATE_PALACES, changes, extraInfo);
        })
    .on(GC_APPLY_LIST,
        [](const List<ApplyInfoData>& list) { showPower("GC_APPLY_LIST", "applyInfos", Value::box(list)); })
    .on(GC_OFFICIAL_LIST,
        [](const List<OfficialData>& list) {
          showPower("GC_OFFICIAL_LIST", "officialInfos", Value::box(list));
        })
    .on(GC_OFFICIAL_SALARIES_PANEL,
        [](const List<OfficialSalariesInfoMsgData>& list) {
          WindowManager::showWindow(WindowType::WINDOW_OFFICIAL_SALARY, Value::box(list));
        })
    .on(GC_OFFICIAL_TOKEN_LIST,
        [](const List<OfficialTokenData>& tokens) {
          pending("BattleModelLocator.setOfficalTokens", {Value::box(tokens)});
        })
    .on(GC_NEW_OFFICIAL_TOKEN,
        [](const OfficialTokenData& token) {
          pending("BattleModelLocator.addOfficalToken", {Value::box(token)});
        })
    .on(GC_OFFICIAL_TOKEN_EXPIRED,
        [](i32 tokenID) { pending("BattleModelLocator.removeOfficalToken", {tokenID}); });

}  // namespace game
