#pragma once
#include "engine/media/sound.h"

// The sound device and all that plays on it, served by a thread of its own. Without a device nothing is
// played.
namespace engine::mixer {

double measure(const SoundData& data);  // length in milliseconds, 0 for what is no sound; for any thread

u64 play(SoundData data, double startMs, int times, double volume);  // the voice's number
void setVolume(u64 voice, double volume);
void stop(u64 voice);
void muteAll(bool mute);
bool isBusy();  // with any of these orders

}  // namespace engine::mixer
