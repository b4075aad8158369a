/*
 * Checks that the bag stays fast with 2,000 items: opening and scrolling are compared with 50
 * items, and a burst of 500 updates must show within one frame's time. OpenBag opens the real
 * window in a practice realm and puts items straight into the model. The goals then switch between
 * its two item lists, many and few, which are created once and reused.
 */
#include <chrono>

#include "benches/support/goal.h"
#include "game/component/g_list.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/item_model_locator.h"
#include "realm/server/item_catalogue.h"
#include "tests/support/quad_painter.h"
#include "tests/support/realm_run.h"

using namespace game;

namespace {

// Far above the 16.7 milliseconds allowed, so a broken check cannot pass for a good time.
constexpr double FAILED = 1000;

// Items that share six pictures, so that only their number matters.
Items goods(const realm::Session& player, i16 count) {
  Items items;
  for (i16 index = 0; index < count; ++index) {
    // The equipment number runs from 1 to 6 and starts again: index 5 gives 6, index 6 gives 1.
    // The index set below still tells the items apart.
    auto& item = items.emplace_back(realm::newItem(player, realm::ItemId::equipment(1 + index % 6, 4)));
    item->templateId = item->index = index;
  }
  return items;
}

struct OpenBag : RealmRun {
  OpenBag() {
    hold(many);
    open();
    // The grid can be looked up only after open() has waited for the window.
    grid = dynamic_cast<GList*>(find("rdr_bagItem"));
  }
  // Only replaces the data. A bag that is already open has to be told through model.update(), as
  // the scrolling goal does.
  void hold(const Items& items) {
    model.bags = items;
    model.bagSize = static_cast<i32>(items.size());
  }
  void open() {
    WindowManager::showWindow(WindowType::WINDOW_BAG);
    passUntil([] { return find("rdr_bagItem_0") != nullptr; }, "the bag does not open");
    pass(1000);
  }
  void draw() {
    painter.clear();
    Application::stage().drawFrame(painter);
  }

  ItemModelLocator& model = ItemModelLocator::instance();
  const Items many = goods(session(), 2000), few = goods(session(), 50);
  GList* grid = nullptr;
  QuadPainter painter;
};

const Goal OPENING{"bag: opening it with 2,000 items, against 50", 1.25, [] {
                     OpenBag bag;
                     // Changes the items while the window is hidden, so the opening itself has to
                     // deal with the new number.
                     auto reopen = [&](const Items& items) {
                       WindowManager::hideAllWindow();
                       bag.pass(1000);
                       bag.hold(items);
                       bag.open();
                     };
                     return ratio([&] { reopen(bag.many); }, [&] { reopen(bag.few); });
                   }};

const Goal SCROLLING{"bag: scrolling 2,000 items, against 50", 1.25, [] {
                       OpenBag bag;
                       auto scroll = [&](const Items& items) {
                         bag.hold(items);
                         bag.model.update(bag.model.bags);
                         for (int frame = 0; frame < 120; ++frame) {
                           // Scrolls from 360 up to 0 at frame 60 and back down to 354 at frame
                           // 119.
                           bag.grid->scrollToPosition(0, 6 * static_cast<float>(std::abs(frame - 60)));
                           bag.draw();
                         }
                       };
                       return ratio([&] { scroll(bag.many); }, [&] { scroll(bag.few); });
                     }};

const Goal BURST{
    "bag: milliseconds until 500 updates of 2,000 items show, choice and scroll kept", 16.7, [] {
      // One of the updated entries, since 603 = 3 + 150 * 4. So the check below sees both a
      // changed text and a kept choice.
      constexpr int CHOSEN = 603;
      OpenBag bag;
      bag.grid->setSelectedIndex(CHOSEN);
      bag.grid->scrollToDisplayIndex(CHOSEN);
      bag.draw();
      const float position = bag.grid->verticalScrollPosition();
      double best = FAILED;
      // Every round uses a new count, from 2 to 11, so a number left over from the round before
      // cannot be taken for the update.
      for (i16 count = 2; count < 12; ++count) {
        Items updates;
        // Takes every fourth item, 500 in all. The updates are clones made before the clock
        // starts, so neither the copying counts nor do the bag's own items change.
        for (std::size_t index = 3; index < bag.many.size(); index += 4)
          updates.emplace_back(bag.many[index]->clone())->count = count;
        const auto begin = std::chrono::steady_clock::now();
        for (const auto& item : updates) bag.model.updateItem(BagKind::BAG, item);
        bag.draw();
        best = std::min(
            best,
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
        // Looked up after the time is taken. The entry was scrolled into view before, as its
        // renderer is needed here.
        const bool isShown = RealmRun::find(std::to_string(count), *bag.grid->rendererAt(CHOSEN));
        if (!isShown || bag.grid->selectedIndex() != CHOSEN || bag.grid->verticalScrollPosition() != position)
          return FAILED;
      }
      return best;
    }};

}  // namespace
