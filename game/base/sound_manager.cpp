/*
 * Keeps a list of named sounds and turns requests by name into playing channels. Each record holds
 * the latest channel together with the volume, stop position and mute state, and through these
 * fields playSound() continues what stopSound() interrupted. An unknown name is ignored or
 * answered with a default. The mute switches for music and effects are kept outside the records,
 * so that sounds added later start with them.
 */
#include "game/base/sound_manager.h"

#include "engine/tween/tween.h"

namespace game {
namespace {

constexpr i32 ENDLESS = 9999;

}  // namespace

// The result points into sounds_, so use it before sounds are added or removed.
SoundManager::Record* SoundManager::find(std::string_view name) {
  auto at = std::ranges::find(sounds_, name, &Record::name);
  return at == sounds_.end() ? nullptr : &*at;
}

bool SoundManager::addLibrarySound(Ref<Sound> sound, const Text& name, bool isMusic) {
  return add({.name = name, .sound = std::move(sound), .isMusic = isMusic});
}

bool SoundManager::addExternalSound(const Text& path, const Text& name, bool isMusic) {
  return add({.name = name, .path = path, .isMusic = isMusic});
}

bool SoundManager::add(Record sound) {
  if (find(sound.name)) return false;
  sound.mute = sound.isMusic ? mutesMusics_ : mutesSounds_;
  sounds_.push_back(std::move(sound));
  return true;
}

void SoundManager::removeSound(std::string_view name) {
  std::erase_if(sounds_, [&](auto& s) { return s.name == name; });
}

void SoundManager::playSound(std::string_view name, double volume, double startTime, i32 loops) {
  Record* record = find(name);
  if (!record || record->mute) return;
  if (!record->sound) record->sound = Sound::fromFile(record->path);
  // Stops the previous channel, because music loops endlessly and the reference to the channel is about to be
  // replaced.
  if (record->isMusic && record->channel) record->channel->stop();
  // A stopped sound resumes at its stored position, and startTime does not count then. Music
  // ignores loops; for an effect, 0 or less is raised to 1.
  record->channel = record->sound->play(record->paused ? record->position : startTime,
                                        record->isMusic ? ENDLESS : std::max(loops, 1), volume);
  record->volume = volume;
  record->paused = false;
}

void SoundManager::stopSound(std::string_view name) {
  if (Record* record = find(name)) stop(*record);
}

void SoundManager::stop(Record& record) {
  record.paused = true;
  if (!record.channel) return;
  // A sound that has finished starts from the beginning the next time.
  record.position = record.channel->isPlaying() ? record.channel->position() : 0;
  record.channel->stop();
}

void SoundManager::playAllSounds(bool useCurrentlyPlayingOnly) {
  // The exchange comes first in the condition, so that the mark is cleared even when all sounds
  // are played.
  for (Record& record : sounds_)
    if (std::exchange(record.pausedByAll, false) || !useCurrentlyPlayingOnly)
      playSound(record.name, record.volume);
}

void SoundManager::stopAllSounds(bool useCurrentlyPlayingOnly) {
  for (Record& record : sounds_) {
    // Sounds that are already stopped keep their position and their pausedByAll mark. A second
    // call therefore does not make playAllSounds(true) forget what the first one stopped.
    if (useCurrentlyPlayingOnly && record.paused) continue;
    record.pausedByAll = useCurrentlyPlayingOnly;
    stop(record);
  }
}

void SoundManager::setVolume(Record& record, double volume) {
  // A volume of 0 also keeps playSound() from starting the sound until another volume is set.
  // record.volume is left alone, so that muteAll() can return to it: music played at 0.6 goes to 0
  // and back to 0.6.
  record.mute = volume == 0;
  if (!record.channel) return;
  killTweensOf(record.channel.get());  // it may fade
  record.channel->setVolume(volume);
}

void SoundManager::muteAll(bool musics, bool mute) {
  (musics ? mutesMusics_ : mutesSounds_) = mute;
  for (Record& record : sounds_)
    if (record.isMusic == musics) setVolume(record, mute ? 0 : record.volume);
}

// Unlike setVolume(), a fade does not touch record.mute, so a sound that has faded to 0 can be
// played again.
void SoundManager::fadeSound(std::string_view name, double targetVolume, double seconds) {
  const Record* record = find(name);
  if (!record || !record->channel) return;
  tween(record->channel.get(), seconds)
      .to<&SoundChannel::volume, &SoundChannel::setVolume>(static_cast<float>(targetVolume));
  // Without a duration the volume is set directly and does not depend on the first step of the
  // tween.
  if (seconds <= 0) record->channel->setVolume(targetVolume);
}

void SoundManager::setSoundVolume(std::string_view name, double volume) {
  if (Record* record = find(name)) setVolume(*record, volume);
}

double SoundManager::getSoundVolume(std::string_view name) const {
  const Record* record = find(name);
  // Without a channel this is 1, whatever the record's volume or mute state.
  return record && record->channel ? record->channel->volume() : 1;
}

double SoundManager::getSoundPosition(std::string_view name) const {
  const Record* record = find(name);
  return record && record->channel ? record->channel->position() : 0;
}

double SoundManager::getSoundDuration(std::string_view name) const {
  Sound* sound = getSoundObject(name);
  return sound ? sound->length() : 0;
}

Sound* SoundManager::getSoundObject(std::string_view name) const {
  const Record* record = find(name);
  // Also null for an external sound that has not been played yet, because playSound() loads the
  // file.
  return record ? record->sound.get() : nullptr;
}

bool SoundManager::isSoundPaused(std::string_view name) const {
  const Record* record = find(name);
  return record && record->paused;
}

bool SoundManager::isSoundPausedByAll(std::string_view name) const {
  const Record* record = find(name);
  return record && record->pausedByAll;
}

}  // namespace game
