/*
 * Proves that the leak measurement finds leaks, by making a window leak one kind of resource at a
 * time, and that a new session does not keep the views of the last one. The first test swaps the
 * window's opening action through a static function, so one registered window serves each case.
 * The second opens the client's views, holds weak references to them and lists which ones outlive
 * the restart.
 */
#include "tests/memory/reopening.h"

#include <gmock/gmock.h>

#include "game/component/kit.h"
#include "game/component/managers/window_manager.h"
#include "game/component/window.h"

namespace game {
namespace {

// Returns the names of the figures that grow.
List<Text> leaksOf(Reopening& player, const Reopening::Subject& subject) {
  // The warm-up is max(2, 2 / 10) = 2 openings; while a figure keeps growing, the rounds open the
  // view 2, 4, 8, 16, 32 and 64 times.
  const Holdings left = player.leftBy(subject, 2);
  List<Text> names;
  for (const Figure& figure : FIGURES)
    if (left.*figure.field > figure.noise) names.push_back(figure.name);
  return names;
}

struct Leaky final : Window {
  static inline std::function<void(Leaky&)> atOpening;
  void onOpen() override { atOpening(*this); }
};

TEST(Reopening, FindsEveryKindOfLeak) {
  Reopening player;
  constexpr i32 WINDOW = 31'999;
  WindowManager::registWindow(WINDOW, [] { return make<Leaky>(); });
  // The unary plus yields a temporary, so the lambda needs no capture of WINDOW even if the
  // parameter is a reference.
  const Reopening::Subject leaky{"Leaky", [] { WindowManager::showWindow(+WINDOW); }};
  List<Ref<Texture>> textures;
  List<std::shared_ptr<void>> blocks;
  Text history;
  const std::pair<const char*, std::function<void(Leaky&)>> leaks[] = {
      {"objects", [](Leaky& view) { view.add<Container>(); }},
      {"bytes of objects", [&](Leaky&) { history.append(1000, '.'); }},
      {"bytes of libraries", [&](Leaky&) { blocks.emplace_back(std::malloc(500'000), std::free); }},
      {"listeners", [](Leaky& view) { view.addEventListener(TOUCH, &view, [] {}); }},
      {"timers", [](Leaky& view) { setInterval(&view, 60'000, [] {}); }},
      {"textures", [&](Leaky&) { textures.push_back(Texture::fromColor(0)); }}};
  for (const auto& [figure, leak] : leaks) {
    // The address sanitizer has its own allocator, for which this figure is not available.
    if (__has_feature(address_sanitizer) && figure == Text("bytes of libraries")) continue;
    Leaky::atOpening = leak;
    // One leak may raise several figures, as a new object also has bytes.
    EXPECT_THAT(leaksOf(player, leaky), testing::Contains(figure));
  }
}

// A view that is kept after a logout would show the previous player's data until the server has answered.
TEST(Reopening, TheNextLordFindsNoViewOfTheLast) {
  ViewVisitor player;
  List<Visit> visits = everyVisit();
  // Contains views registered by other tests.
  std::erase_if(visits, [](const Visit& visit) { return visit.area == "kit"; });
  const auto lookAtAll = [&] {
    for (const Visit& visit : visits) player.enter(visit), player.leave();
  };
  lookAtAll();
  List<Weak<Window>> views;
  for (const auto& [id, record] : WindowManager::windowNavigator()->map())
    if (record->view && record->create && !record->view->outlivesSession) views.emplace_back(record->view);
  // With too few views the final check would pass on an almost empty list.
  EXPECT_GT(views.size(), 500u);
  for (i32 id = 0; id < 100; ++id)
    if (ScreenManager::hasScene(id) && !ScreenManager::getScene(id)->outlivesSession)
      views.emplace_back(ScreenManager::getScene(id));
  player.beginAnew();
  List<Text> left;
  for (const Weak<Window>& former : views)
    if (const Window* view = former.get()) left.emplace_back(typeid(*view).name());
  EXPECT_THAT(left, testing::IsEmpty());
  lookAtAll();
}

}  // namespace
}  // namespace game
