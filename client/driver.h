#pragma once
#include "engine/core/types.h"

// Plays a player by a script in place of the main loop: one command a line, each answered by a line, "ok" or
// "failed: " and why. The first failure ends it. Returns the status to end with.
//   wait screen 4 [ms]          or window 3104, closed 3104, text "Enter", control btn_bag, message GC_PING
//   tap "Enter"                 or a control's name, or a point: 640,360
//   hold 640,360 900            drag 300,400 900,400 [ms]
//   type "text"                 back
//   clock 5000                  background 200000            network off|on
//   show texts                  or controls, screen, windows, messages
//   shot city.png               quit
int drive(const engine::Text& file);  // "-" is the standard input
