#pragma once
#include "engine/display/texture.h"

namespace engine {

// Name and icon by which the desktop identifies the window.
void setWindowClass(const char* name);  // call before the window opens
void setWindowIcon(Pixels picture);     // call after the window has opened

}  // namespace engine
