#include "game/component/window.h"
#include "realm/features/egg/egg.h"
