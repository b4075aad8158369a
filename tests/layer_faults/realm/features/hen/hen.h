#include "realm/features/egg/egg.h"
#include "game/component/window.h"
