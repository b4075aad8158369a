#pragma once
#include "engine/media/sound.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// Plays the client's music and sound effects by their names. A stopped sound goes on where it was when it is
// played again. Views do not call it: SoundModelLocator knows what the player wants to hear.
class SoundManager final : public Object {
 public:
  static SoundManager& getInstance() { return SingletonFactory<SoundManager>(); }

  // False when the name is taken.
  bool addLibrarySound(Ref<Sound> sound, const Text& name, bool isMusic = false);
  bool addExternalSound(const Text& path, const Text& name, bool isMusic = false);  // read when first played
  void removeSound(std::string_view name);                                          // what plays goes on
  void removeAllSounds() { sounds_.clear(); }

  // Music repeats without an end. Several plays of an effect overlap. A muted sound does not begin.
  void playSound(std::string_view name, double volume = 1, double startTime = 0, i32 loops = 0);
  void stopSound(std::string_view name);
  void pauseSound(std::string_view name) { stopSound(name); }

  // What plays at the moment, and what was stopped that way; or every sound there is.
  void playAllSounds(bool useCurrentlyPlayingOnly = false);
  void stopAllSounds(bool useCurrentlyPlayingOnly = true);
  void pauseAllSounds(bool useCurrentlyPlayingOnly = true) { stopAllSounds(useCurrentlyPlayingOnly); }

  // A muted music goes on in silence.
  void muteAllSounds() { muteAll(false, true); }
  void unmuteAllSounds() { muteAll(false, false); }
  void muteAllMusics() { muteAll(true, true); }
  void unmuteAllMusics() { muteAll(true, false); }

  void fadeSound(std::string_view name, double targetVolume = 0, double seconds = 1);
  void setSoundVolume(std::string_view name, double volume);
  double getSoundVolume(std::string_view name) const;
  double getSoundPosition(std::string_view name) const;  // milliseconds
  double getSoundDuration(std::string_view name) const;  // known once it has been played
  Sound* getSoundObject(std::string_view name) const;
  bool isSoundPaused(std::string_view name) const;
  bool isSoundPausedByAll(std::string_view name) const;

  struct Record {
    Text name, path;
    Ref<Sound> sound;
    Ref<SoundChannel> channel;  // of the latest play
    double position = 0;        // where it was stopped
    double volume = 1;          // of the latest play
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
  bool mutesSounds_ = false, mutesMusics_ = false;  // those that are yet to come, too
};

}  // namespace game
