/*
 * Joins GoogleTest, the game stage and Object into one fixture base for component tests.
 */
#pragma once
#include <gmock/gmock.h>

#include "tests/support/game_stage.h"

namespace game {

struct Desk : testing::Test, GameStage, Object {
  using GameStage::GameStage;
};

}  // namespace game
