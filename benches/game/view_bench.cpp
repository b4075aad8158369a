/*
 * Opens a window of 50 market entries fifteen times on a test stage and takes the median time.
 * Each round creates a new window and measures from showing it until the player has looked at it;
 * creating and hiding it are not timed.
 */
#include <chrono>

#include "benches/support/goal.h"
#include "engine/text/text_field.h"
#include "tests/support/game_stage.h"

using namespace game;

namespace {

// A large view with all kinds of controls, 300 in total.
struct Market final : Window {
  void initialize() override {
    // Ten columns and five rows fill 1280 x 720; entry 13 lies at (384, 144). A pair counts as two
    // controls, which makes six for each entry.
    for (int i = 0; i < 50; ++i) {
      float x = static_cast<float>(i % 10) * 128, y = static_cast<float>(i / 10) * 144;
      Text number = std::to_string(i);
      addImage({x, y, 120, 136}, "windowBox", {.grid = Rect{10, 10, 40, 40}});
      addIcon({x + 8, y + 8, 40, 40}, texture("item"));
      addLabel({x + 52, y + 8, 64}, "Item " + number);
      addPair({x + 8, y + 52}, Text("Price"), number);
      addButton({x + 8, y + 80, 100, 40}, Text("Buy"));
    }
  }
};

double openSeconds() {
  GameStage stand;
  defaultTextRendererFactory = []() -> Ref<TextRenderer> { return make<TextField>(); };
  for (auto name : {"windowBox", "item", "button_white_up", "button_white_down", "button_white_disabled"})
    stand.draw({name}, 100, 40);
  List<double> times;
  for (int i = 0; i < 15; ++i) {
    auto market = make<Market>();
    auto begin = std::chrono::steady_clock::now();
    market->show(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
    stand.player.look();
    times.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count());
    market->hide(true);
  }
  // Puts the median of the 15 times at index 7, so a slow first opening hardly matters.
  std::ranges::nth_element(times, times.begin() + 7);
  return times[7];
}

const Goal OPENING{"view: milliseconds to open a window of 300 controls", 16,
                   [] { return openSeconds() * 1000; }};

}  // namespace
