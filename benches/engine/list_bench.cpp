/*
 * Checks that scrolling a list costs about the same for 10,000 entries as for 100, and that a
 * frame of it allocates nothing. Both goals work on Roll, whose constructor fills the list and
 * already scrolls 1,000 frames, so that the measured calls of next() meet a list in steady use.
 */
#include <numeric>

#include "benches/support/allocations.h"
#include "benches/support/goal.h"
#include "engine/controls/label.h"
#include "engine/controls/list_view.h"
#include "engine/display/image.h"
#include "tests/support/player.h"

using namespace engine;

namespace {

struct Row : ListItemRenderer {
  Row() { setSkin(Look::Default, make<Quad>(300, 40, 0x332920)); }
  void setData(Value data) override {
    ListItemRenderer::setData(data);
    char text[16];
    std::snprintf(text, sizeof text, "Hero %d", data.toInt() % 1000);
    name->setText(text);
  }
  Label* name = add<Label>();
};

// Scrolls a list through its items, frame by frame.
struct Roll {
  explicit Roll(int count) {
    list->setItemRenderer<Row>();
    list->setSize(300, 600);
    std::vector<i64> numbers(static_cast<std::size_t>(count));
    std::iota(numbers.begin(), numbers.end(), 0);
    list->setDataProvider(make<ObservableList>(numbers));
    // Safe to call here, since the members below have their initial values before the
    // constructor's body runs.
    for (int i = 0; i < 1000; ++i) next();
  }
  void next() {
    at = at + 13 > list->maxVerticalScrollPosition() ? 0 : at + 13;
    list->setVerticalScrollPosition(at);
    player.look();
  }
  // Must stay above list, which is created on this player's stage: members are initialised in the
  // order of their declaration.
  Player player;
  ListView* list = player.stage->add<ListView>();
  float at = 0;
};

const Goal LENGTH{"list: a frame of 10,000 entries scrolling, against 100", 1.1, [] {
                    Roll large(10'000), small(100);
                    return ratio([&] { large.next(); }, [&] { small.next(); });
                  }};
const Goal MEMORY{"list: allocations in a frame of scrolling", 0, [] {
                    Roll list(10'000);
                    return allocationsOf([&] { list.next(); });
                  }};

}  // namespace
