#include "game/net/message/character.h"

#include "game/base/pending.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/net/message/scene.h"

namespace game {
namespace {

GameFuncModelLocator& functions() { return GameFuncModelLocator::instance(); }

void onCharacter(const CharacterData& character) {
  PlayerModelLocator& player = PlayerModelLocator::instance();
  player.set(player.roleUUID, character.roleUUID);
  player.set(player.roleUUIDStr, character.roleUUID.toString());
  player.set(player.name, character.name);
  player.set(player.level, character.level);
  player.set(player.icon, character.icon);
  player.set(player.hairImg, character.hairImg);
  player.set(player.country, character.country);
  enterGame();
}

void onNumbers(i16 roleType, Long uuid, const List<KeyValuePairIntData>& properties) {
  PlayerModelLocator::instance().setProperties(roleType, uuid, properties);
  if (roleType == PlayerModelLocator::OWN_ROLE)
    NResponder::dispatch(ApplicationCMD::GC_PROPERTY_CHANGED_NUMBER_ROLE_TYPE_1);
}

void onTexts(i16 roleType, Long uuid, const List<KeyValuePairStringData>& properties) {
  PlayerModelLocator::instance().setProperties(roleType, uuid, properties);
}

void onLevelUp(i16 level, const List<BonusInfoData>& bonus, i16 number, const Text& text,
               const Extra& extraInfo) {
  SoundModelLocator::instance().playSound(SoundType::SOUND_PLAYERLEVELUP);
  NResponder::dispatch(CharacterGCMessage::GC_LEVEL_UP, level, bonus, number, text, extraInfo);
}

}  // namespace

RECEIVE(CharacterGCMessage)
    .on(GC_CHARACTER_DETAIL_INFO, onCharacter)
    .on(GC_PROPERTY_CHANGED_NUMBER, onNumbers)
    .on(GC_PROPERTY_CHANGED_STRING, onTexts)
    .on(GC_OPEN_FUNC_LIST,
        [](const List<i16>& ids) {
          functions().setOpenlist({ids.begin(), ids.end()});
        })
    .on(GC_OPEN_NEW_FUNC_LIST,
        [](const List<i16>& ids) {
          functions().setOpenlist({ids.begin(), ids.end()}, true);
        })
    .on(GC_CLOSE_FUNC_LIST,
        [](const List<i16>& ids) {
          functions().closeList({ids.begin(), ids.end()});
        })
    .on(GC_CONDITION_CHAR_FUNC_STATES,
        [](const List<ConditionCharFuncInfoData>& states) { functions().conditionOpenList(states); })
    .on(GC_FUNC_INTENTION_EXTRA_INFO,
        [](i32 funcIndex, i32 intentionID, i32 intentionType) {
          pending("ActivityManager.saveIntentionParameters", {funcIndex, intentionID, intentionType});
        })
    .on(GC_LEVEL_UP, onLevelUp);

}  // namespace game
