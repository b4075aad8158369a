#pragma once
// The headers that all tests need, precompiled.
#define GTEST_HAS_PTHREAD 1  // as set by the library's own build settings
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/prelude.h"
