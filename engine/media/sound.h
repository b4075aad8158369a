#pragma once
#include "engine/core/clock.h"
#include "engine/core/signal.h"
#include "engine/core/types.h"

namespace engine {

class Sound;

// One playback of a sound. It continues even if nobody holds a reference.
class SoundChannel : public Object {
 public:
  Signal<> completed;  // after the last repetition; not emitted by stop()

  double position() const;  // milliseconds from the beginning of the sound; constant after the end
  double volume() const { return volume_; }
  void setVolume(double volume);  // 0 to 1
  bool isPlaying() const { return playing_ != nullptr; }
  void stop();

 private:
  friend class Sound;
  SoundChannel(Ref<Sound> sound, double start, int times, double volume);
  void planEnd();
  void finish();

  Ref<Sound> sound_;
  Ref<SoundChannel> playing_;  // a reference to itself while it plays
  u64 voice_;
  double position_;  // at begun_, or after the end
  int times_;
  double volume_;
  i64 begun_;
};

// Encoded sound, either a file or bytes in memory. It is decoded while it plays.
struct SoundData {
  Text path;
  std::shared_ptr<const Bytes> bytes = {};
};

// A piece of music or a sound effect: MP3, Ogg Vorbis, FLAC or WAV. It can be played several times at once.
// Positions and ends follow Clock, so that the game works the same without a sound device.
class Sound : public Object {
 public:
  explicit Sound(SoundData data);
  static Ref<Sound> fromFile(std::string_view address);  // relative to the application's folder
  static Ref<Sound> fromBytes(Bytes bytes);

  double length() const { return length_; }  // in milliseconds; 0 while unknown and for invalid data
  Signal<> measured;

  // `times` is the number of repetitions; each starts at the beginning of the sound.
  Ref<SoundChannel> play(double startMs = 0, int times = 1, double volume = 1);

  static void muteAll(bool mute);  // sounds continue silently

 private:
  friend class SoundChannel;
  SoundData data_;
  double length_ = 0;
  bool isMeasured_ = false;
};

}  // namespace engine
