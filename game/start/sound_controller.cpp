/*
 * Registers the game's sounds with SoundManager from lists of names. Each name is used twice:
 * ResourcePath turns it into the path, and the sound is then registered under the name itself.
 */
#include "game/start/sound_controller.h"

#include "game/base/sound_manager.h"
#include "game/constant/sound_type.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

using namespace SoundType;

// The list that holds a name decides how it is registered: these pass true as the third argument,
// while BLOWS and SOUNDS leave it at its default.
constexpr const char* MUSICS[] = {MUSIC_CITY,  MUSIC_COUNTRYBATTLE, MUSIC_FARMLAND,
                                  MUSIC_LOGIN, MUSIC_RAIDBATTLE,    MUSIC_RAIDFACE};
// The themes of the three countries are registered as effects, because they are played only once.
constexpr const char* SOUNDS[] = {
    SOUND_BATTLEWIN,   SOUND_SACRIFICE,  SOUND_BUILDINGLEVELUP, SOUND_CLICK,      SOUND_EQUIPDROPDOWN,
    SOUND_EQUIPDROPUP, SOUND_EQUIPWASH,  SOUND_IDEASUCCEED,     SOUND_NEWMESSAGE, SOUND_PLAYERLEVELUP,
    SOUND_SHOPREFRESH, SOUND_SKILLSTART, SOUND_TASKCOMPLETE,    SOUND_USEITEM,    SOUND_PRINT,
    MUSIC_LIUBEI,      MUSIC_CAOCAO,     MUSIC_SUNQUAN};

}  // namespace

void SoundController::initController() {
  SoundManager& manager = SoundManager::getInstance();
  for (const char* name : MUSICS) manager.addExternalSound(ResourcePath::getSoundPath(name), name, true);
  for (const char* name : BLOWS) manager.addExternalSound(ResourcePath::getSoundPath(name), name);
  for (const char* name : SOUNDS) manager.addExternalSound(ResourcePath::getSoundPath(name), name);
}

}  // namespace game
