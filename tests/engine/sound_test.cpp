/*
 * Plays generated tones through OpenAL Soft, whose wave driver writes the output to a file, and
 * judges volume, clicks and silence from the samples in it. tone encodes a sine, measuredSound
 * waits until its length is known, and Heard reads what the device has added since the last look.
 * The device, its file and the read position are shared by the tests, so their order matters.
 * Positions and ends are tested with a manual clock instead.
 */
#include <gtest/gtest.h>
#include <sndfile.h>

#include <cstdlib>
#include <filesystem>
#include <thread>

#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/media/other_programs.h"
#include "engine/media/sound.h"
#include "tests/engine/temp_folder.h"

using namespace engine;

namespace {

// Samples a second, both for the generated tones and for the size of the output in listen.
constexpr int RATE = 44100;

// Writes the sound output of the tests into a file.
struct Heard {
  // Must run before the device is first opened, because OpenAL Soft takes its settings from the
  // file named in ALSOFT_CONF.
  Heard() {
    File config = folder.folder.resolve("device.conf");
    // The loops below read two bytes for each sample, so sample-type must stay int16.
    config.writeAll("[general]\ndrivers=wave\nsample-type=int16\n[wave]\nfile=" + wave.path() + "\n");
    ::setenv("ALSOFT_CONF", config.path().c_str(), 1);
  }
  // Returns the highest amplitude since the last call.
  int loudest() {
    // A file that does not exist yet counts as silence.
    auto bytes = wave.readAll().value_or(Bytes());
    int most = 0;
    // Starts at byte 128 or later so that the file header is not taken for sound. The position
    // stays where the loop ends, which makes the next call begin there. Low byte first: 0x80 0x3E
    // gives 0x3E80, or 16000.
    for (from = std::max<std::size_t>(from, 128); from + 1 < bytes.size(); from += 2)
      most = std::max(most, std::abs(static_cast<i16>(bytes[from] | bytes[from + 1] << 8)));
    return most;
  }
  // The largest step between two samples of a side since the last call. A click is a large one.
  int steepest() {
    auto bytes = wave.readAll().value_or(Bytes());
    const auto sample = [&](std::size_t at) { return static_cast<i16>(bytes[at] | bytes[at + 1] << 8); };
    int most = 0;
    // A frame has two sides of two bytes, so the next sample of the same side is 4 bytes on. The
    // last frame is left for the next call, which therefore also sees a step between the two
    // calls.
    for (from = std::max<std::size_t>(from, 128); from + 5 < bytes.size(); from += 2)
      most = std::max(most, std::abs(sample(from + 4) - sample(from)));
    return most;
  }
  // Waits for output rather than for time: 60 ms are 60 * 44100 / 1000 * 4 = 10584 more bytes in
  // the file.
  void listen(std::size_t ms) {
    const std::size_t end = size() + ms * RATE / 1000 * 4;
    EXPECT_TRUE(pumpUntil([&] { return size() >= end; }));
  }
  std::size_t size() const { return wave.size(); }
  // Must be declared before wave, whose initializer uses it.
  TempFolder folder;
  File wave = folder.folder.resolve("heard.wav");
  // Byte position in the file, shared by loudest and steepest: what one has read, the other no
  // longer sees.
  std::size_t from = 0;
};
Heard& heard() {
  // Created at the first use and kept until the process ends, like the device that writes into it.
  static Heard all;
  return all;
}

// The pitch is in radians for each sample: 0.06 * 44100 / 2π is about 421 Hz. The peak is 16000,
// which the volume tests count on.
Bytes tone(int format, int ms, double pitch = 0.06) {
  heard();
  File file = heard().folder.folder.resolve("tone");
  SF_INFO info{.samplerate = RATE, .channels = 1, .format = format};
  SNDFILE* out = sf_open(file.path().c_str(), SFM_WRITE, &info);
  std::vector<short> samples(static_cast<std::size_t>(RATE * ms / 1000));
  for (std::size_t i = 0; i < samples.size(); ++i)
    samples[i] = static_cast<short>(16000 * std::sin(static_cast<double>(i) * pitch));
  sf_writef_short(out, samples.data(), std::ssize(samples));
  // Closing completes the header and writes what is buffered, so it has to come before the file is
  // read.
  sf_close(out);
  return *file.readAll();
}
const int WAV = SF_FORMAT_WAV | SF_FORMAT_PCM_16;

// Also returns for data that is no sound: it is reported as measured too, with a length of 0.
Ref<Sound> measuredSound(Bytes bytes) {
  auto sound = Sound::fromBytes(std::move(bytes));
  Object owner;
  bool known = false;
  sound->measured.add(&owner, [&] { known = true; });
  EXPECT_TRUE(pumpUntil([&] { return known; }));
  return sound;
}

TEST(Sound, ReadsTheFormatsOfTheGame) {
  // The tolerance leaves room for the padding of lossy formats. One frame of MPEG layer III alone
  // has 1152 samples, about 26 ms.
  for (int format : {WAV, SF_FORMAT_OGG | SF_FORMAT_VORBIS, SF_FORMAT_MPEG | SF_FORMAT_MPEG_LAYER_III})
    EXPECT_NEAR(measuredSound(tone(format, 1500))->length(), 1500, 60) << std::hex << format;
  EXPECT_EQ(measuredSound(Bytes(1000, 7))->length(), 0);
  Bytes slow = tone(WAV, 1500);
  // The two upper bytes of the rate are already 0, so it becomes 4, which must be refused.
  slow[24] = 4, slow[25] = 0;  // samples a second
  EXPECT_EQ(measuredSound(slow)->length(), 0);
}

// Must run before the other tests that play sounds, because they share the device.
TEST(Sound, IsHeardFromTheMomentThatThereIsADevice) {
  const auto music = measuredSound(tone(WAV, 300));
  bool isSilent = false;
  onNote([&](std::string_view line) { isSilent |= line.starts_with("no sound device"); });
  // A folder with the same name, so that the device cannot create the file.
  std::filesystem::create_directory(heard().wave.path());
  // Starts while the device cannot be opened. The many repeats keep it playing until the obstacle
  // is gone.
  const auto channel = music->play(0, 9999);
  EXPECT_TRUE(pumpUntil([&] { return isSilent; }));
  onNote({});
  std::filesystem::remove(heard().wave.path());
  // The same channel becomes audible without a second call of play.
  EXPECT_TRUE(pumpUntil([&] { return heard().loudest() > 15'000; }));
  channel->stop();
}

TEST(Sound, PositionsAndEndsFollowTheClock) {
  Clock::useManual();
  auto sound = measuredSound(tone(WAV, 1000));
  Object owner;
  int ends = 0;
  auto play = [&](double start, int times) {
    auto channel = sound->play(start, times);
    channel->completed.add(&owner, [&] { ++ends; });
    return channel;
  };
  // The sound lasts 1000 ms. After 700 ms, twice has played the 600 ms from 400 to the end and is
  // 100 ms into its second pass. A count of 0 plays once.
  auto twice = play(400, 2), stopped = play(0, 9999), once = play(0, 0);
  Clock::advance(700);
  EXPECT_NEAR(twice->position(), 100, 5);  // starts from the beginning the second time
  EXPECT_NEAR(once->position(), 700, 5);
  EXPECT_EQ(ends, 0);
  Clock::advance(5000);
  // At 5700 ms both twice and once are over, while stopped is at 700 ms of its sixth pass.
  EXPECT_EQ(ends, 2);
  EXPECT_FALSE(once->isPlaying());
  EXPECT_NEAR(once->position(), 1000, 5);
  EXPECT_TRUE(stopped->isPlaying());
  stopped->stop();
  EXPECT_NEAR(stopped->position(), 700, 5);
  // Longer than all 9999 passes of 1000 ms, so an end would show if the stopped channel still ran.
  Clock::advance(20'000'000);
  EXPECT_NEAR(stopped->position(), 700, 5);
  EXPECT_EQ(ends, 2);

  // A file that is not a sound ends immediately, as does a start position behind the end.
  auto nothing = Sound::fromBytes(Bytes(100, 1))->play();
  nothing->completed.add(&owner, [&] { ++ends; });
  play(5000, 1);
  // Two more ends join the earlier two. They arrive through the loop, so listeners added after
  // play still hear them.
  EXPECT_TRUE(pumpUntil([&] { return Clock::advance(1), ends == 4; }));
  // The clock is global, and the following tests need it to run by itself.
  Clock::useSystem();
}

TEST(Sound, IsHeardAtItsVolumeUntilItIsStopped) {
  // Listens in pieces of 60 ms until one has the wanted peak, because a change takes a while to
  // reach the file. For 16000 the peak may differ by 802, for 0 by 2.
  auto hear = [](int level) {
    int last = 0;
    bool heardIt = pumpUntil([&] {
      heard().listen(60);
      last = heard().loudest();
      return std::abs(last - level) <= level / 20 + 2;
    });
    EXPECT_TRUE(heardIt) << level << " expected, last " << last;
  };
  auto music = measuredSound(tone(WAV, 300))->play(0, 9999);
  hear(16000);
  heard().listen(500);  // past its first end
  hear(16000);
  music->setVolume(0.25);
  hear(4000);
  measuredSound(tone(WAV, 300, 0.11))->play(0, 3, 0.5);
  // 16000 * 0.25 + 16000 * 0.5 = 12000. The two pitches differ, so their peaks meet again and
  // again.
  hear(12000);  // both sounds
  hear(4000);
  Sound::muteAll(true);
  hear(0);
  Sound::muteAll(false);
  hear(4000);
  music->stop();
  hear(0);
}

TEST(Sound, DoesNotClickWhenItStopsOrGoesOnInItsMiddle) {
  const auto sound = measuredSound(tone(WAV, 2000));
  // Skips the output of earlier tests, whose steps do not count here.
  heard().steepest();
  for (double start : {13., 110.}) {
    const auto music = sound->play(start);
    heard().listen(150);
    music->stop();
    heard().listen(150);
  }
  // The steepest step of the tone is about 16000 * 0.06 = 960, whereas a cut near its peak would
  // jump by up to 16000.
  EXPECT_LT(heard().steepest(), 2500);  // the tone's own are below 1000
}

// Must run after the others: the device begins its file anew.
TEST(Sound, TheDeviceIsClosedWhileNothingIsHeard) {
  // An open device keeps writing, even silence, so a file that does not grow for 300 ms means that
  // it is closed.
  const auto isClosed = [] {
    const std::size_t before = heard().size();
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    return heard().size() == before;
  };
  const auto music = measuredSound(tone(WAV, 300))->play(0, 9999);
  EXPECT_TRUE(pumpUntil([] { return heard().loudest() > 15'000; }));
  EXPECT_FALSE(isClosed());
  // The channel goes on playing without a sound, and that alone must close the device.
  music->setVolume(0);
  EXPECT_TRUE(pumpUntil(isClosed));
  // Only while the device is closed can its file be replaced. The read position returns to 0 with
  // it, or it would lie behind the end of the new, shorter file.
  heard().wave.deleteTree();
  heard().from = 0;
  music->setVolume(1);
  EXPECT_TRUE(pumpUntil([] { return heard().loudest() > 15'000; }));
}

}  // namespace
