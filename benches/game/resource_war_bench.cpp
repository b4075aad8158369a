/*
 * Compares dragging the field of the resource war with dragging the home screen in the same
 * client, so that the speed of the machine largely cancels out.
 */
#include "benches/game/watcher.h"
#include "benches/support/goal.h"
#include "game/component/managers/screen_manager.h"

using namespace game;

namespace {

const Goal DRAG{"resource war: a frame of dragging its field, against one of the home screen in motion", 2,
                [] {
                  Watcher watcher;
                  watcher.pass(3000);
                  const double home = watcher.dragCost();
                  ScreenManager::setCurrentScreen(ScreenType::RESOURCE_WORLD_SCREEN);
                  watcher.pass(4000);
                  return watcher.dragCost() / home;
                }};

}  // namespace
