#pragma once
#include "engine/media/sound.h"

// Plays sounds on a thread of its own. Without a sound device nothing is heard.
namespace engine::mixer {

double measure(const SoundData& data);  // in milliseconds, 0 for invalid data; any thread may call it

u64 play(SoundData data, double startMs, int times, double volume);  // returns the voice's id
void setVolume(u64 voice, double volume);
void stop(u64 voice);
void muteAll(bool mute);
bool isBusy();  // true while calls wait for the thread

}  // namespace engine::mixer
