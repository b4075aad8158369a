#include "realm/features/egg/egg.h"
