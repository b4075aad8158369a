#include "realm/features/hen/hen.h"
