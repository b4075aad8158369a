#pragma once
#include "engine/display/texture.h"

namespace engine {

// How the desktop knows the window among the others.
void setWindowClass(const char* name);  // before it opens
void setWindowIcon(Pixels picture);     // once it is open

}  // namespace engine
