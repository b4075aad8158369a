#pragma once

// Milliseconds for a frame of the home screen in motion, against which other screens are measured.
double homeFrame();
