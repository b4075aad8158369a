#pragma once
#include "engine/core/clock.h"
#include "engine/core/signal.h"
#include "engine/core/types.h"

namespace engine {

class Sound;

// One playback. It goes on to its end although nobody may hold it.
class SoundChannel : public Object {
 public:
  Signal<> completed;  // played to its end, as often as was asked; not after stop()

  double position() const;  // milliseconds from the sound's beginning; stands still after the end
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
  Ref<SoundChannel> playing_;  // itself, until the end
  u64 voice_;
  double position_;  // at begun_, or after the end
  int times_;
  double volume_;
  i64 begun_;
};

// What the device decodes, piece by piece: a file, or bytes in memory.
struct SoundData {
  Text path;
  std::shared_ptr<const Bytes> bytes = {};
};

// A piece of music or an effect: MP3, Ogg Vorbis, FLAC or WAV. Plays may overlap. Positions and ends follow
// the engine's clock, so that without a sound device everything goes its way in silence.
class Sound : public Object {
 public:
  explicit Sound(SoundData data);
  static Ref<Sound> fromFile(std::string_view address);  // relative ones lie in the application's folder
  static Ref<Sound> fromBytes(Bytes bytes);

  double length() const { return length_; }  // milliseconds; 0 until it is known, and for what is no sound
  Signal<> measured;

  // times: how often it is played in all; every repetition starts from the beginning.
  Ref<SoundChannel> play(double startMs = 0, int times = 1, double volume = 1);

  static void muteAll(bool mute);  // nothing stops, nothing is heard

 private:
  friend class SoundChannel;
  SoundData data_;
  double length_ = 0;
  bool isMeasured_ = false;
};

}  // namespace engine
