/*
 * Plays sounds by the engine's clock while the mixer makes them audible. A Sound measures its
 * length in the background; a SoundChannel starts its voice at once and derives position and end
 * from Clock. If the length is still unknown, `measured` triggers the planning of the end. A
 * channel holds a reference to itself until finish() or stop().
 */
#include "engine/media/sound.h"

#include "engine/core/background.h"
#include "engine/media/mixer.h"
#include "engine/store/file.h"

namespace engine {

SoundChannel::SoundChannel(Ref<Sound> sound, double start, int times, double volume)
    : sound_(std::move(sound)),
      voice_(mixer::play(sound_->data_, start, times, volume)),
      position_(start),
      times_(times),
      volume_(volume),
      begun_(Clock::millis()) {
  playing_ = this;
  if (sound_->isMeasured_)
    planEnd();
  else
    sound_->measured.add(this, &SoundChannel::planEnd);
}

void SoundChannel::planEnd() {
  // For a length of 2000 ms, 3 times and a start at 500, 5500 ms are left, counted from begun_ and
  // not from this call. A start beyond the end, or a length of 0, leaves nothing.
  double left = position_ < sound_->length() ? sound_->length() * times_ - position_ : 0;
  i64 end = begun_ + static_cast<i64>(left);
  setTimeout(this, end - Clock::millis(), &SoundChannel::finish);
}

void SoundChannel::finish() {
  position_ = sound_->length();
  if (Clock::isManual()) mixer::stop(voice_);  // a manual clock may be ahead of the device
  // Keeps the channel alive while completed() runs, even if nobody else holds it.
  Ref<SoundChannel> alive = std::move(playing_);
  completed();
}

double SoundChannel::position() const {
  if (!playing_) return position_;
  double at = position_ + static_cast<double>(Clock::millis() - begun_);
  double length = sound_->length();
  // With a length of 2000, 4500 becomes 500 if the sound repeats and 2000 if it does not.
  return length > 0 && times_ > 1 ? std::fmod(at, length) : length > 0 ? std::min(at, length) : at;
}

void SoundChannel::setVolume(double volume) {
  volume_ = std::clamp(volume, 0.0, 1.0);
  if (playing_) mixer::setVolume(voice_, volume_);
}

void SoundChannel::stop() {
  if (!playing_) return;
  // Must come before playing_ is cleared, after which position() returns only the stored value.
  position_ = position();
  endAll();
  mixer::stop(voice_);
  playing_ = nullptr;
}

Sound::Sound(SoundData data) : data_(std::move(data)) {
  inBackground(
      this, [data = data_] { return mixer::measure(data); },
      [this](double length) {
        length_ = length;
        isMeasured_ = true;
        measured();
      });
}

Ref<Sound> Sound::fromFile(std::string_view address) {
  return make<Sound>(SoundData{File::fromAddress(address).value_or(File()).path()});
}

Ref<Sound> Sound::fromBytes(Bytes bytes) {
  return make<Sound>(SoundData{{}, std::make_shared<const Bytes>(std::move(bytes))});
}

Ref<SoundChannel> Sound::play(double startMs, int times, double volume) {
  return Ref<SoundChannel>::adopt(
      new SoundChannel(this, std::max(startMs, 0.0), std::max(times, 1), std::clamp(volume, 0.0, 1.0)));
}

void Sound::muteAll(bool mute) { mixer::muteAll(mute); }

}  // namespace engine
