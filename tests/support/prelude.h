#pragma once
// What every test needs; the build compiles it once for all.
#define GTEST_HAS_PTHREAD 1  // as the library tells its users on their command line
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/prelude.h"
