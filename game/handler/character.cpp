/*
 * Brings the player's character and the functions open to him up to date. The detailed information
 * fills the player model and then enters the game; later messages change single properties, report
 * a new level, or open and close functions. Numbers and texts share setProperties(), which gets
 * the role type and id along with the values.
 */
#include "game/net/message/character.h"

#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/model/activity_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/net/message/scene.h"
#include "game/service/news.h"

namespace game {
namespace {

// The fields are stored before enterGame(), so that what it starts finds the player's id, name,
// level and country in the model.
void onCharacter(const Of<CharacterGCMessage::GC_CHARACTER_DETAIL_INFO>& reply) {
  const CharacterData& character = reply.character;
  player().set(player().roleUUID, character.roleUUID);
  player().set(player().roleUUIDStr, character.roleUUID.toString());
  player().set(player().name, character.name);
  player().set(player().level, character.level);
  player().set(player().icon, character.icon);
  player().set(player().hairImg, character.hairImg);
  player().set(player().country, character.country);
  enterGame();
}

// The values are stored for whatever role the message names, but the command goes out only for the
// player's own role, and only after the model has changed.
void onNumbers(const Of<CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER>& change) {
  player().setProperties(change.roleType, change.uuid, change.properties);
  if (change.roleType == PlayerModelLocator::OWN_ROLE)
    NResponder::dispatch(ApplicationCMD::GC_PROPERTY_CHANGED_NUMBER_ROLE_TYPE_1);
}

void onTexts(const Of<CharacterGCMessage::GC_PROPERTY_CHANGED_STRING>& change) {
  player().setProperties(change.roleType, change.uuid, change.properties);
}

// Plays the sound, raises the level in the model and reports the rise with its bonus. The level is
// only ever raised here: if the property update came first, or the model is already higher, it
// stays, and the report still names the level from the message.
void onLevelUp(const Of<CharacterGCMessage::GC_LEVEL_UP>& rise) {
  SoundModelLocator::instance().playSound(SoundType::SOUND_PLAYERLEVELUP);
  // The property update may arrive later or not at all.
  if (rise.level > player().level) player().set(player().level, rise.level);
  tellLevel(rise.level, rise.bonus);
}

// The messages carry 16-bit function ids, while the function model is given lists of 32-bit ones,
// so the ids are copied one by one.
List<i32> widened(const List<i16>& ids) { return {ids.begin(), ids.end()}; }

}  // namespace

RECEIVE(CharacterGCMessage)
    .on(GC_CHARACTER_DETAIL_INFO, onCharacter)
    .on(GC_PROPERTY_CHANGED_NUMBER, onNumbers)
    .on(GC_PROPERTY_CHANGED_STRING, onTexts)
    .on(GC_OPEN_FUNC_LIST, [](const auto& reply) { functions().setOpenlist(widened(reply.ids)); })
    .on(GC_OPEN_NEW_FUNC_LIST, [](const auto& reply) { functions().setOpenlist(widened(reply.ids), true); })
    .on(GC_CLOSE_FUNC_LIST, [](const auto& reply) { functions().closeList(widened(reply.ids)); })
    .on(GC_CONDITION_CHAR_FUNC_STATES, [](const auto& reply) { functions().conditionOpenList(reply.states); })
    .on(GC_FUNC_INTENTION_EXTRA_INFO,
        [](const auto& reply) {
          // The parameters are handed to ActivityManager under the function's index; nothing is
          // opened here.
          ActivityManager::instance().saveIntentionParameters(reply.funcIndex, reply.intentionID,
                                                              reply.intentionType);
        })
    .on(GC_LEVEL_UP, onLevelUp);

}  // namespace game
