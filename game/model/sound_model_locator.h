#pragma once
#include "engine/core/clock.h"
#include "framework/core/singleton_factory.h"
#include "framework/managers/model_storeable.h"
#include "game/constant/sound_type.h"

namespace game {
using namespace framework;

// What the player hears: the two switches, and the music that belongs to the present screen.
//   SoundModelLocator::instance().playMusic(SoundType::MUSIC_CITY);
class SoundModelLocator final : public ModelStoreable {
 public:
  static SoundModelLocator& instance() { return SingletonFactory<SoundModelLocator>(); }
  SoundModelLocator() : ModelStoreable("soundconfig") {}

  bool soundOn = true, musicOn = true;  // to read and to bind
  FIELDS(soundOn, musicOn)
  void setSoundOn(bool on);
  void setMusicOn(bool on);

  void playMusic(std::string_view musicName);  // in place of the current one; the same goes on
  // The music sinks beneath a fanfare. Several of them sound one after another, each once.
  void playSound(std::string_view soundName);
  void playBlow();  // another one each time

  void activeSoundAndMusic(bool active);  // false: nothing is heard while the application is away
  void pause();
  void resume();

  void load(const Value& data) override;
  void save(Value& data) override;

 private:
  void playFanfare();

  Text currMusic_;
  List<Text> fanfares_;  // the first one sounds
  TimerId fanfare_ = 0;
  std::size_t blow_ = 0;
};

}  // namespace game
