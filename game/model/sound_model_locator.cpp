/*
 * Plays the music of the present screen and lowers it while fanfares sound. playSound() queues a
 * fanfare, playFanfare() plays the first one and sets a timer, and the timer goes on to the next
 * or lets the music rise again. The two switches reach the SoundManager as muting, and load() and
 * save() exchange them with the stored data.
 */
#include "game/model/sound_model_locator.h"

#include "framework/logger/log.h"
#include "game/base/game_config.h"
#include "game/base/sound_manager.h"

namespace game {
namespace {

void muteSounds(bool mute) {
  SoundManager& manager = SoundManager::getInstance();
  mute ? manager.muteAllSounds() : manager.unmuteAllSounds();
}

void muteMusics(bool mute) {
  SoundManager& manager = SoundManager::getInstance();
  mute ? manager.muteAllMusics() : manager.unmuteAllMusics();
}

// They have a melody of their own.
constexpr const char* FANFARES[] = {SoundType::SOUND_BATTLEWIN, SoundType::SOUND_TASKCOMPLETE,
                                    SoundType::SOUND_IDEASUCCEED, SoundType::SOUND_BUILDINGLEVELUP,
                                    SoundType::SOUND_PLAYERLEVELUP};
constexpr i64 FANFARE = 1100;                                     // ms until its melody has ended
constexpr double BENEATH_IT = 0.15, SINKING = 0.1, RISING = 0.8;  // a share of the volume; seconds

void fadeMusic(const Text& music, double volume, double seconds) {
  SoundManager& manager = SoundManager::getInstance();
  if (manager.getSoundVolume(music) > 0) manager.fadeSound(music, volume, seconds);  // 0: it is muted
}

}  // namespace

void SoundModelLocator::setSoundOn(bool on) {
  set(soundOn, on);
  muteSounds(!on);
}

void SoundModelLocator::setMusicOn(bool on) {
  set(musicOn, on);
  muteMusics(!on);
}

void SoundModelLocator::playMusic(std::string_view musicName) {
  SoundManager& manager = SoundManager::getInstance();
  // A film stops all sounds.
  if (musicName == currMusic_ && !manager.isSoundPaused(musicName)) return;
  if (!currMusic_.empty()) manager.stopSound(currMusic_);
  currMusic_ = musicName;
  manager.playSound(currMusic_);
  // A fanfare may be sounding already, so the new music starts lowered; the running timer raises
  // it later.
  if (!fanfares_.empty()) fadeMusic(currMusic_, BENEATH_IT, 0);
}

void SoundModelLocator::playSound(std::string_view soundName) {
  // With the sound off a fanfare is not queued, so the music is not lowered for something unheard.
  if (!soundOn || std::ranges::count(FANFARES, soundName) == 0)
    return SoundManager::getInstance().playSound(soundName);
  if (std::ranges::count(fanfares_, soundName) > 0) return;
  fanfares_.emplace_back(soundName);
  if (fanfares_.size() == 1) playFanfare();
}

void SoundModelLocator::playFanfare() {
  SoundManager::getInstance().playSound(fanfares_.front());
  fadeMusic(currMusic_, BENEATH_IT, SINKING);
  // Of two fanfares queued together, the second starts after 1100 ms and the music rises after
  // 2200 ms.
  fanfare_ = setTimeout(this, FANFARE, [this] {
    fanfares_.erase(fanfares_.begin());
    fanfares_.empty() ? fadeMusic(currMusic_, 1, RISING) : playFanfare();
  });
}

void SoundModelLocator::playBlow() { playSound(SoundType::BLOWS[blow_++ % std::size(SoundType::BLOWS)]); }

void SoundModelLocator::activeSoundAndMusic(bool active) {
  Log::warn(this, "activeSoundAndMusic: ", active);
  // The switches themselves stay unchanged, so the player's choice applies again when the
  // application returns.
  muteSounds(!active || !soundOn);
  muteMusics(!active || !musicOn);
}

void SoundModelLocator::pause() {
  // If names were left here, the next music would start lowered with no timer to raise it.
  fanfares_.clear();
  clearTimer(fanfare_);
  SoundManager::getInstance().stopAllSounds();
}

void SoundModelLocator::resume() {
  // The name is cleared first, since playMusic() returns early for the current music unless it is
  // paused.
  if (Text music = std::exchange(currMusic_, {}); !music.empty()) playMusic(music);
}

void SoundModelLocator::load(const Value& data) {
  auto stored = [&](std::string_view name) {
    // A missing entry means on, except in Japanese, where it means off.
    return data.has(name) ? data[name].toBool() : GameConfig::language != "ja_JP";
  };
  setSoundOn(stored("soundOn"));
  setMusicOn(stored("musicOn"));
}

void SoundModelLocator::save(Value& data) {
  data.set("soundOn", soundOn);
  data.set("musicOn", musicOn);
}

}  // namespace game
