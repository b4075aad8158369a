/*
 * Plays generated one-second sounds through the sound manager and the model above it, and checks
 * what is heard, from which position and how loudly. The fixture replaces the system clock with a
 * manual one, so time passes only where a test advances it. Manager and model are shared
 * instances, so the constructor empties the library, registers two musics and two effects and
 * turns both switches on. Tests of changing volume use passes, which also sends frame signals; the
 * others just advance the clock.
 */
#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/loop.h"
#include "game/base/game_config.h"
#include "game/base/sound_manager.h"
#include "game/model/sound_model_locator.h"
#include "tests/engine/temp_folder.h"

namespace game {
namespace {

// One second of silence.
Ref<Sound> silence() {
  // One channel of 8-bit samples at 8000 per second makes RATE the number of data bytes as well as
  // the sample rate, which gives exactly one second. Numbers are written lowest byte first. The
  // samples are 128 because unsigned 8-bit sound has its zero level in the middle.
  constexpr u32 RATE = 8000;
  Bytes wav;
  auto text = [&](std::string_view value) { wav.insert(wav.end(), value.begin(), value.end()); };
  auto number = [&](u32 value, int bytes) {
    for (int i = 0; i < bytes; ++i) wav.push_back(static_cast<u8>(value >> 8 * i));
  };
  text("RIFF");
  number(36 + RATE, 4);
  text("WAVEfmt ");
  number(16, 4);
  number(1, 2);
  number(1, 2);
  number(RATE, 4);
  number(RATE, 4);
  number(1, 2);
  number(8, 2);
  text("data");
  number(RATE, 4);
  wav.resize(wav.size() + RATE, 128);
  auto sound = Sound::fromBytes(std::move(wav));
  // The length is not known at once, so the sound is handed out only when it is; the tests depend
  // on its length of 1000 ms.
  pumpUntil([&] { return sound->length() > 0; });
  return sound;
}

struct GameSoundTest : testing::Test {
  GameSoundTest() {
    Clock::useManual();
    manager.removeAllSounds();
    for (const char* name : {"music_a", "music_b"}) manager.addLibrarySound(silence(), name, true);
    for (const char* name : {"click", "theme"}) manager.addLibrarySound(silence(), name);
    model.playMusic("");
    model.setSoundOn(true);
    model.setMusicOn(true);
  }
  ~GameSoundTest() override { Clock::useSystem(); }
  double position(std::string_view name) const { return manager.getSoundPosition(name); }
  // The name must be registered, because the search result is used without a check for the end. A
  // sound that has never been played may have no channel.
  bool plays(std::string_view name) const {
    auto at = std::ranges::find(manager.sounds(), name, &SoundManager::Record::name);
    return at->channel && at->channel->isPlaying();
  }

  // Time moves in steps of 50 ms, each followed by a frame signal, so 1200 ms are 24 frames. A
  // duration that is no multiple of 50 is rounded up.
  double passes(i64 milliseconds) {  // returns the volume of "music_a"
    for (i64 passed = 0; passed < milliseconds; passed += 50) {
      Clock::advance(50);
      frameSignal()(0.05);
    }
    return manager.getSoundVolume("music_a");
  }

  TempFolder temp;
  SoundManager& manager = SoundManager::getInstance();
  SoundModelLocator& model = SoundModelLocator::instance();
};

TEST_F(GameSoundTest, ReturnsToAMusicWhereItWasLeft) {
  model.playMusic("music_a");
  Clock::advance(400);
  model.playMusic("music_b");
  EXPECT_FALSE(plays("music_a"));
  Clock::advance(5000);
  EXPECT_TRUE(plays("music_b"));  // music loops
  model.playMusic("music_a");
  EXPECT_EQ(position("music_a"), 400);
  // Asking for the music that is already playing must not restart it, or the position would fall
  // back to 0.
  model.playMusic("music_a");
  EXPECT_EQ(position("music_a"), 400);
}

TEST_F(GameSoundTest, PlaysEffectsOnceFromTheirStart) {
  manager.playSound("theme");
  Clock::advance(1500);
  EXPECT_FALSE(plays("theme"));
  // The application is deactivated and activated.
  model.pause();
  model.resume();
  manager.playSound("theme");
  EXPECT_TRUE(plays("theme"));
  EXPECT_EQ(position("theme"), 0);
}

TEST_F(GameSoundTest, SinksBeneathAFanfareUnlessItIsMuted) {
  manager.addLibrarySound(silence(), SoundType::SOUND_BATTLEWIN);
  model.playMusic("music_a");
  model.playSound(SoundType::SOUND_BATTLEWIN);
  EXPECT_LT(passes(500), 0.2);
  EXPECT_EQ(passes(4000), 1);
  model.playSound(SoundType::SOUND_BATTLEWIN);
  passes(50);
  // The switch is turned off while the fanfare holds the music down. When the fanfare ends, the
  // volume must stay at 0 instead of returning to 1.
  model.setMusicOn(false);
  EXPECT_EQ(passes(4000), 0);
}

TEST_F(GameSoundTest, FanfaresSoundOneAfterAnother) {
  const Text quest = SoundType::SOUND_TASKCOMPLETE, level = SoundType::SOUND_PLAYERLEVELUP;
  for (const Text& name : {quest, level}) manager.addLibrarySound(silence(), name);
  model.playMusic("music_b");
  // The fanfares queue up, and the repeated one is dropped. After 1200 ms the first has ended and
  // the second is sounding, so the music stays low; at 3200 ms it is back at full volume.
  for (const Text& name : {quest, level, level}) model.playSound(name);
  EXPECT_TRUE(plays(quest) && !plays(level));
  model.playMusic("music_a");
  EXPECT_LT(manager.getSoundVolume("music_a"), 0.2) << "music that begins meanwhile";
  EXPECT_LT(passes(1200), 0.2);
  EXPECT_TRUE(!plays(quest) && plays(level));
  EXPECT_EQ(passes(2000), 1) << "the second one sounds once";

  for (const Text& name : {quest, level}) model.playSound(name);
  // A pause discards waiting fanfares. Otherwise the second would be sounding 1200 ms later and
  // the music would still be low.
  model.pause();
  model.resume();
  EXPECT_EQ(passes(1200), 1);
  EXPECT_FALSE(plays(level));
}

TEST_F(GameSoundTest, KeepsMutedMusicGoingButBeginsNone) {
  model.playMusic("music_a");
  model.setMusicOn(false);
  Clock::advance(300);
  EXPECT_EQ(manager.getSoundVolume("music_a"), 0);
  // Music chosen while the switch is off is only noted. Turning the switch on does not start it
  // either; resume does.
  model.playMusic("music_b");
  EXPECT_FALSE(plays("music_b"));
  model.setMusicOn(true);
  EXPECT_FALSE(plays("music_b"));
  model.resume();
  EXPECT_TRUE(plays("music_b"));

  model.setSoundOn(false);
  manager.playSound("click");
  EXPECT_TRUE(manager.isSoundPaused("click"));
  manager.addLibrarySound(silence(), "later");
  manager.playSound("later");
  EXPECT_FALSE(plays("later"));
  model.activeSoundAndMusic(false);
  EXPECT_EQ(manager.getSoundVolume("music_b"), 0);
  // This lifts only the temporary silence. The player's own sound switch is still off, so the
  // click below stays silent.
  model.activeSoundAndMusic(true);
  EXPECT_EQ(manager.getSoundVolume("music_b"), 1);
  manager.playSound("click");
  EXPECT_FALSE(plays("click"));
}

TEST_F(GameSoundTest, RestartsExactlyWhatItStopped) {
  manager.playSound("theme");
  manager.playSound("music_a");
  Clock::advance(250);
  manager.stopAllSounds();
  EXPECT_FALSE(plays("theme") || plays("music_a"));
  // Both continue at 250 ms, where they were stopped, and the click, which was not playing then,
  // must not start.
  manager.playAllSounds(true);
  EXPECT_EQ(position("theme"), 250);
  EXPECT_EQ(position("music_a"), 250);
  EXPECT_FALSE(plays("click"));
}

TEST_F(GameSoundTest, RemembersTheSwitches) {
  Value stored = Value::table({{"soundOn", false}});
  model.load(stored);
  EXPECT_FALSE(model.soundOn);
  EXPECT_TRUE(model.musicOn);
  // When nothing is stored the language decides: for ja_JP both switches begin off, whereas the
  // missing musicOn above came out as on.
  GameConfig::language = "ja_JP";
  model.load(Value::table());
  EXPECT_FALSE(model.soundOn || model.musicOn);
  GameConfig::language = "";
  model.setMusicOn(true);
  model.save(stored);
  EXPECT_TRUE(stored["musicOn"].toBool());
}

}  // namespace
}  // namespace game
