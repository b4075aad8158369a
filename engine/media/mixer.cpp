#include "engine/media/mixer.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <dlfcn.h>
#include <sndfile.h>

#include <atomic>
#include <condition_variable>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <thread>

#include "engine/core/errors.h"
#include "engine/core/loop.h"

namespace engine {
namespace {

constexpr int BUFFERS = 4;  // of a fifth of a second each: enough to outlast a busy moment
// Samples a second. A buffer holds a fifth of them, so too few would leave it empty for ever.
constexpr int LOWEST_RATE = 1000, HIGHEST_RATE = 384'000;
constexpr auto SUPPLY = std::chrono::milliseconds(200);
constexpr auto FADING = std::chrono::milliseconds(50);  // the device ramps a voice that was stopped
constexpr auto SILENCE = std::chrono::seconds(5);  // after which the device is closed, to spare the battery
constexpr double RAMP = 0.2;  // seconds in which a sound rises that begins in its middle; one buffer at most
// Milliseconds that a device may need: nobody misses a beginning for them.
constexpr double OPENING_TIME = 500;
constexpr auto NEXT_TRY = std::chrono::seconds(2);  // to find a device, while something plays

// A missing device is no error here. Said before main(): a thread that reads the environment while it grows,
// as every lookup of a name does, may crash.
[[maybe_unused]] const int isQuiet = ::setenv("ALSOFT_LOGLEVEL", "0", 0);

// ALSA, which OpenAL uses where there is one, writes eight lines to the terminal whenever it finds no device.
void ignoreError(const char*, int, const char*, int, const char*, ...) {}
void silenceAlsa() {
  void* library = ::dlopen("libasound.so.2", RTLD_LAZY);
  void* setHandler = library ? ::dlsym(library, "snd_lib_error_set_handler") : nullptr;
  if (setHandler) reinterpret_cast<int (*)(decltype(&ignoreError))>(setHandler)(&ignoreError);
}

// An open sound, read as 16-bit stereo samples.
class Decoder {
 public:
  explicit Decoder(const SoundData& data) : bytes_(data.bytes) {
    static SF_VIRTUAL_IO memory{&Decoder::size, &Decoder::seek, &Decoder::read, nullptr, &Decoder::tell};
    file_ = bytes_ ? sf_open_virtual(&memory, SFM_READ, &info_, this)
                   : sf_open(data.path.c_str(), SFM_READ, &info_);
    if (file_ && info_.samplerate >= LOWEST_RATE && info_.samplerate <= HIGHEST_RATE &&
        (info_.channels == 1 || info_.channels == 2))
      return;
    sf_close(file_);
    file_ = nullptr;
  }
  ~Decoder() { sf_close(file_); }
  Decoder(const Decoder&) = delete;
  Decoder& operator=(const Decoder&) = delete;

  explicit operator bool() const { return file_ != nullptr; }
  int rate() const { return info_.samplerate; }
  double length() const { return static_cast<double>(info_.frames) * 1000 / info_.samplerate; }
  void seek(double ms) { sf_seek(file_, static_cast<sf_count_t>(ms * info_.samplerate / 1000), SEEK_SET); }
  sf_count_t read(short* samples, sf_count_t frames) {
    sf_count_t count = sf_readf_short(file_, samples, frames);
    if (info_.channels == 1)
      for (sf_count_t i = count; i-- > 0;) samples[2 * i] = samples[2 * i + 1] = samples[i];
    return count;
  }

 private:
  static sf_count_t size(void* self) { return std::ssize(*static_cast<Decoder*>(self)->bytes_); }
  static sf_count_t tell(void* self) { return static_cast<Decoder*>(self)->at_; }
  static sf_count_t seek(sf_count_t offset, int whence, void* self) {
    auto& decoder = *static_cast<Decoder*>(self);
    sf_count_t from = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? decoder.at_ : size(self);
    return decoder.at_ = std::clamp<sf_count_t>(from + offset, 0, size(self));
  }
  static sf_count_t read(void* to, sf_count_t count, void* self) {
    auto& decoder = *static_cast<Decoder*>(self);
    count = std::clamp<sf_count_t>(size(self) - decoder.at_, 0, count);
    if (count == 0) return 0;
    std::memcpy(to, decoder.bytes_->data() + decoder.at_, static_cast<std::size_t>(count));
    decoder.at_ += count;
    return count;
  }
  std::shared_ptr<const Bytes> bytes_;
  sf_count_t at_ = 0;
  SF_INFO info_{};
  SNDFILE* file_ = nullptr;
};

// One playback. Without a device it goes on in silence, so that it is heard at the right place from the
// moment in which there is one.
class Voice {
 public:
  Voice(const SoundData& data, double startMs, int times, float volume)
      : decoder_(data), startMs_(startMs), allTimes_(times), volume_(volume) {}
  ~Voice() { disconnect(); }
  Voice(const Voice&) = delete;
  Voice& operator=(const Voice&) = delete;

  void connect() {
    if (source_ || volume_ == 0) return;
    const double place = passed() < OPENING_TIME ? startMs_ : startMs_ + passed();
    if (isOverAt(place)) return;
    const double round = std::floor(place / decoder_.length());
    times_ = allTimes_ - static_cast<int>(round);
    emptyRounds_ = 0;
    if (place > 0) decoder_.seek(place - round * decoder_.length());
    alGetError();
    alGenSources(1, &source_);
    if (alGetError() != AL_NO_ERROR) {  // more at once than the device can play
      source_ = 0;
      return;
    }
    alGenBuffers(BUFFERS, buffers_);
    alSourcei(source_, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    setVolume(volume_);
    rising_ = place > 0 ? static_cast<sf_count_t>(RAMP * decoder_.rate()) : 0;
    for (ALuint buffer : buffers_) fill(buffer);
    alSourcePlay(source_);
  }
  void disconnect() {
    if (!source_) return;
    alSourceStop(source_);
    alDeleteSources(1, &source_);
    alDeleteBuffers(BUFFERS, buffers_);
    source_ = 0;
  }

  void setVolume(float volume) {
    if (isEnding()) return;
    volume_ = volume;
    if (source_) alSourcef(source_, AL_GAIN, volume);
  }
  // A wave that is cut off clicks. The device itself ramps a change of the volume, and is given the time.
  void end() {
    setVolume(0);
    if (!isEnding()) end_ = std::chrono::steady_clock::now() + FADING;
  }
  bool isHeard() const { return volume_ > 0 || isEnding(); }
  bool isEnding() const { return end_ != std::chrono::steady_clock::time_point{}; }

  // Keeps the device supplied; false when everything has been heard.
  bool serve() {
    if (isEnding() && (!source_ || std::chrono::steady_clock::now() >= end_)) return false;
    if (!source_) return !isOverAt(startMs_ + passed());
    ALint used = 0, state = 0;
    alGetSourcei(source_, AL_BUFFERS_PROCESSED, &used);
    while (used-- > 0) {
      ALuint buffer = 0;
      alSourceUnqueueBuffers(source_, 1, &buffer);
      fill(buffer);
    }
    alGetSourcei(source_, AL_SOURCE_STATE, &state);
    if (state == AL_PLAYING) return true;
    if (times_ > 0) alSourcePlay(source_);  // the supply had run dry
    return times_ > 0;
  }

 private:
  double passed() const {
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begun_).count();
  }
  bool isOverAt(double place) const {  // counted on over all repetitions
    return !decoder_ || startMs_ >= decoder_.length() || place >= decoder_.length() * allTimes_;
  }
  void fill(ALuint buffer) {
    sf_count_t frames = decoder_.rate() / 5, have = 0;
    samples_.resize(static_cast<std::size_t>(2 * frames));
    while (times_ > 0 && have < frames) {
      sf_count_t count = decoder_.read(&samples_[static_cast<std::size_t>(2 * have)], frames - have);
      have += count;
      emptyRounds_ = count > 0 ? 0 : emptyRounds_ + 1;
      if (count > 0) continue;
      times_ = emptyRounds_ < 2 ? times_ - 1 : 0;
      decoder_.seek(0);
    }
    if (have == 0) return;
    for (sf_count_t i = 0; i < std::min(rising_, have); ++i)
      for (auto sample : {2 * i, 2 * i + 1}) {
        short& level = samples_[static_cast<std::size_t>(sample)];
        level = static_cast<short>(level * i / rising_);
      }
    rising_ = 0;
    alBufferData(buffer, AL_FORMAT_STEREO16, samples_.data(), static_cast<ALsizei>(4 * have),
                 decoder_.rate());
    alSourceQueueBuffers(source_, 1, &buffer);
  }
  Decoder decoder_;
  const double startMs_;
  const int allTimes_;
  float volume_;
  const std::chrono::steady_clock::time_point begun_ = std::chrono::steady_clock::now();
  int times_ = 0;  // left, the present one included
  int emptyRounds_ = 0;
  sf_count_t rising_ = 0;                           // frames at its beginning
  std::chrono::steady_clock::time_point end_ = {};  // once it was stopped
  ALuint source_ = 0;
  ALuint buffers_[BUFFERS] = {};
  std::vector<short> samples_;
};

class Mixer {
 public:
  static Mixer& get() {
    static auto* mixer = new Mixer;
    static struct AtExit {
      ~AtExit() { mixer->finish(); }
    } atExit;
    return *mixer;
  }

  void order(std::function<void(Mixer&)> call) {
    ++underWay_;
    std::lock_guard lock(mutex_);
    orders_.push_back(std::move(call));
    ordered_.notify_one();
  }

  bool isBusy() const { return underWay_ > 0 || ending_ > 0; }

  // Everything below belongs to the thread.
  std::unordered_map<u64, std::unique_ptr<Voice>> voices;
  void play(u64 id, std::unique_ptr<Voice> voice) {
    if (context_) voice->connect();
    voices[id] = std::move(voice);
  }
  void setVolume(u64 id, float volume) {
    auto at = voices.find(id);
    if (at == voices.end()) return;
    at->second->setVolume(volume);
    if (context_) at->second->connect();
  }
  // A headset may be unplugged at any time, and another device appear.
  void lookForDevice() {
    ALCint isConnected = context_ != nullptr;
    if (context_) alcGetIntegerv(device_, ALC_CONNECTED, 1, &isConnected);
    const auto now = std::chrono::steady_clock::now();
    if (isConnected || now < nextTry_) return;
    nextTry_ = now + NEXT_TRY;
    close();
    device_ = alcOpenDevice(nullptr);
    context_ = device_ ? alcCreateContext(device_, nullptr) : nullptr;
    alcMakeContextCurrent(context_);
    if (!context_ && !std::exchange(isSilent_, true))
      runOnMain([] { note("no sound device: playing in silence"); });
    if (!context_) return close();
    isSilent_ = false;
    mute(muted_);
    for (auto& [id, voice] : voices) voice->connect();
  }
  void mute(bool muted) {
    muted_ = muted;
    if (context_) alListenerf(AL_GAIN, muted ? 0 : 1);
  }

 private:
  Mixer() {
    thread_ = std::thread([this] { run(); });
  }
  // Keeps the device while something is heard, and some seconds longer.
  void useDevice() {
    const auto now = std::chrono::steady_clock::now();
    if (!muted_ && std::ranges::any_of(voices, [](auto& voice) { return voice.second->isHeard(); }))
      heardAt_ = now;
    isNeeded_ = now - heardAt_ < SILENCE;
    if (isNeeded_) return lookForDevice();
    if (context_) nextTry_ = {};
    close();
  }
  void finish() {
    order([](Mixer& mixer) { mixer.finished_ = true; });
    thread_.join();
  }

  void close() {
    for (auto& [id, voice] : voices) voice->disconnect();
    if (!device_) return;
    alcMakeContextCurrent(nullptr);
    if (context_) alcDestroyContext(std::exchange(context_, nullptr));
    alcCloseDevice(std::exchange(device_, nullptr));
  }

  void run() {
    silenceAlsa();
    std::vector<std::function<void(Mixer&)>> orders;
    while (!finished_) {
      {
        std::unique_lock lock(mutex_);
        auto ordered = [this] { return !orders_.empty(); };
        if (!isNeeded_)
          ordered_.wait(lock, ordered);
        else
          ordered_.wait_for(lock, ending_ > 0 ? FADING : context_ ? SUPPLY : NEXT_TRY, ordered);
        orders.swap(orders_);
      }
      for (auto& call : orders) call(*this);
      const std::size_t done = orders.size();
      orders.clear();
      useDevice();
      std::erase_if(voices, [](auto& voice) { return !voice.second->serve(); });
      ending_ = std::ranges::count_if(voices, [](auto& voice) { return voice.second->isEnding(); });
      underWay_ -= done;
    }
    voices.clear();
    close();
  }

  ALCdevice* device_ = nullptr;
  ALCcontext* context_ = nullptr;
  std::chrono::steady_clock::time_point nextTry_;
  std::chrono::steady_clock::time_point heardAt_ = std::chrono::steady_clock::now() - SILENCE;
  bool isNeeded_ = false;  // the device
  bool isSilent_ = false, muted_ = false, finished_ = false;
  std::thread thread_;
  std::mutex mutex_;
  std::condition_variable ordered_;
  std::vector<std::function<void(Mixer&)>> orders_;
  std::atomic<std::size_t> underWay_ = 0;  // orders
  std::atomic<i64> ending_ = 0;            // voices that were stopped and still exist
};

}  // namespace

double mixer::measure(const SoundData& data) {
  Decoder decoder(data);
  return decoder ? decoder.length() : 0;
}

u64 mixer::play(SoundData data, double startMs, int times, double volume) {
  static u64 last = 0;
  Mixer::get().order([data = std::move(data), startMs, times, volume, id = ++last](Mixer& mixer) {
    mixer.play(id, std::make_unique<Voice>(data, startMs, times, static_cast<float>(volume)));
  });
  return last;
}

void mixer::setVolume(u64 voice, double volume) {
  Mixer::get().order([voice, volume](Mixer& mixer) { mixer.setVolume(voice, static_cast<float>(volume)); });
}

void mixer::stop(u64 voice) {
  Mixer::get().order([voice](Mixer& mixer) {
    auto at = mixer.voices.find(voice);
    if (at != mixer.voices.end()) at->second->end();
  });
}

void mixer::muteAll(bool mute) {
  Mixer::get().order([mute](Mixer& mixer) { mixer.mute(mute); });
}

bool mixer::isBusy() { return Mixer::get().isBusy(); }

}  // namespace engine
