/*
 * Demonstrates movement in three panels: a comparison of easing curves, a chained tween on a label
 * that removes itself, and seals carried between slots by drag and drop. The first panel runs by
 * itself on a timer, while the others wait for a touch. In the drag panel the textures of the slot
 * images are the only state, and a drop exchanges them.
 */
#include "engine/controls/button.h"
#include "engine/controls/touch_tools.h"
#include "engine/tween/tween.h"
#include "gallery/page.h"
#include "gallery/skins.h"

using namespace engine;
using namespace gallery;

namespace {

Ref<DisplayObject> makeMotion() {
  auto page = make<Container>();
  auto* ways = panel(page, "Ways to move", 0, 0, 520, 300);
  struct Way {
    const char* name = nullptr;
    Ease ease;
  };
  float y = 0;
  for (Way way : {Way{"linear", ease::linear},
                  {"quadOut", ease::quadOut},
                  {"quadInOut", ease::quadInOut},
                  {"backOut", ease::backOut}}) {
    write(ways, way.name, 0, y + 8, 18, skins::DIM);
    auto runner = make<Image>(skins::seal(skins::RED, 40));
    runner->setPosition(110, y);
    ways->addChild(runner);
    // Captures a plain pointer because the runner itself holds this function as a listener. A Ref
    // here would make the runner keep itself alive.
    auto go = [runner = runner.get(), way] {
      if (!runner->stage()) return;
      // Out, pause and back take 1.2 + 0.4 + 1.2 = 2.8 seconds. The interval of 3200 ms leaves 0.4
      // seconds of rest, so a new run starts only after the last has ended.
      tween(runner, 1.2).x(420).ease(way.ease).then(0.4).then(1.2).x(110).ease(way.ease);
    };
    runner->addEventListener(ADDED_TO_STAGE, runner.get(), go);
    setInterval(runner.get(), 3200, go);
    y += 58;
  }

  auto* steps = panel(page, "Steps", 540, 0, 510, 300);
  auto* pop = place<Button>(steps, 0, 190, "Pop");
  pop->addEventListener(TRIGGERED, steps, [steps] {
    auto* bubble = write(steps, "EXP +120", 240, 150, 28, 0x99FF00);
    bubble->setTouchable(false);
    // The label needs its measured size before the pivot can be aligned to it.
    bubble->validate();
    bubble->alignPivot();
    // Grows, settles, then rises and fades, 1.8 seconds in all. Each tap creates its own label, so
    // several can be in flight, and each removes itself at the end.
    tween(bubble, 0.2).scale(1.3).then(0.1).scale(1.1).y(140).then(1.5).y(50).alpha(0).onComplete([bubble] {
      bubble->removeFromParent(true);
    });
  });

  auto* carry = panel(page, "Carry a seal to another place", 0, 320, 1050, 320);
  u32 colors[] = {skins::RED, skins::GREEN, skins::BLUE};
  for (int i = 0; i < 5; ++i) {
    auto* slot = place<Container>(carry, 40 + 200.f * i, 60);
    slot->addChild(skins::box(skins::INK, skins::EDGE, 120, 120));
    slot->touchGroup = true;
    // The last two slots start without a texture, as places to drop on. The test also keeps the
    // index within the three colours.
    auto* seal = place<Image>(slot, 20, 20, i < 3 ? skins::seal(colors[i], 80) : nullptr);
    slot->addEventListener(TOUCH, slot, [=](TouchEvent& event) {
      const Touch* touch = event.getTouch(slot, TouchPhase::Began);
      if (!touch || !seal->texture()) return;
      auto picture = make<Image>(seal->texture());
      // Half of the seal's 80, which centres the picture on its origin.
      picture->setPosition(-40, -40);
      seal->setAlpha(0.3f);
      startDrag(slot, *touch, seal, picture);
    });
    // Swaps the two textures. Dropping on an empty slot therefore moves the seal, because the
    // source receives the null texture. The local Ref keeps the old texture alive during the
    // exchange.
    slot->addEventListener(DROP, slot, [=](DragEvent& event) {
      auto* other = event.data.as<Image>();
      Ref<Texture> mine = seal->texture();
      seal->setTexture(other->texture());
      other->setTexture(mine);
      event.accepted = true;
    });
    // Undoes the fading from the start of the drag, whether or not a slot accepted the drop.
    slot->addEventListener(DRAG_END, slot, [=] { seal->setAlpha(1); });
  }
  return page;
}

const Page page{"Motion", makeMotion};

}  // namespace
