#pragma once

// The time for a frame of the animated home screen in milliseconds. Other screens are compared with it.
double homeFrame();
