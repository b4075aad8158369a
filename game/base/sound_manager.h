#pragma once
#include "engine/media/sound.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// Plays music and sound effects by name. A stopped sound continues at the same position when it is played
// again. Views use SoundModelLocator instead, which applies the player's settings.
class SoundManager final : public Object {
 public:
  static SoundManager& getInstance() { return SingletonFactory<SoundManager>(); }

  // Returns false when the name is already in use.
  bool addLibrarySound(Ref<Sound> sound, const Text& name, bool isMusic = false);
  // Loaded when it is first played.
  bool addExternalSound(const Text& path, const Text& name, bool isMusic = false);
  void removeSound(std::string_view name);  // channels that are playing continue
  void removeAllSounds() { sounds_.clear(); }

  // Music loops endlessly. An effect can be played several times in parallel. A muted sound does not start.
  void playSound(std::string_view name, double volume = 1, double startTime = 0, i32 loops = 0);
  void stopSound(std::string_view name);
  void pauseSound(std::string_view name) { stopSound(name); }

  // Apply to the sounds that are playing, or were stopped by stopAllSounds(); with false, to all sounds.
  void playAllSounds(bool useCurrentlyPlayingOnly = false);
  void stopAllSounds(bool useCurrentlyPlayingOnly = true);
  void pauseAllSounds(bool useCurrentlyPlayingOnly = true) { stopAllSounds(useCurrentlyPlayingOnly); }

  // Muted music continues silently.
  void muteAllSounds() { muteAll(false, true); }
  void unmuteAllSounds() { muteAll(false, false); }
  void muteAllMusics() { muteAll(true, true); }
  void unmuteAllMusics() { muteAll(true, false); }

  void fadeSound(std::string_view name, double targetVolume = 0, double seconds = 1);
  void setSoundVolume(std::string_view name, double volume);
  double getSoundVolume(std::string_view name) const;
  double getSoundPosition(std::string_view name) const;  // milliseconds
  double getSoundDuration(std::string_view name) const;  // 0 before the sound has been loaded
  Sound* getSoundObject(std::string_view name) const;
  bool isSoundPaused(std::string_view name) const;
  bool isSoundPausedByAll(std::string_view name) const;

  struct Record {
    Text name, path;
    Ref<Sound> sound;
    Ref<SoundChannel> channel;  // the latest channel
    double position = 0;        // where the sound was stopped
    double volume = 1;          // volume of the latest channel
    bool isMusic = false;
    bool paused = true;
    bool pausedByAll = false;
    bool mute = false;
  };
  const List<Record>& sounds() const { return sounds_; }

 private:
  Record* find(std::string_view name);
  const Record* find(std::string_view name) const { return const_cast<SoundManager*>(this)->find(name); }
  void stop(Record& record);
  void setVolume(Record& record, double volume);
  void muteAll(bool musics, bool mute);
  bool add(Record sound);

  List<Record> sounds_;
  bool mutesSounds_ = false, mutesMusics_ = false;  // also applies to sounds that are added later
};

}  // namespace game
