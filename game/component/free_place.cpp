/*
 * Finds a position where an object hides as little as possible of what matters on the stage.
 * Scenery walks the display tree in drawing order and collects the rectangles to avoid.
 * freePlace() returns the wanted place if it touches none of them; otherwise it scans rows from
 * the top and keeps the best candidate.
 */
#include "game/component/free_place.h"

#include "engine/controls/list_view.h"
#include "engine/controls/progress_bar.h"
#include "engine/text/text_renderer.h"
#include "game/component/g_icon.h"
#include "game/component/managers/stage_manager.h"

namespace game {
namespace {

constexpr float SPACE = 4;  // to everything else

float area(const Rect& place) { return place.width * place.height; }

// Where a large picture of a hero shows his face.
Rect faceIn(const Rect& picture) {
  // A picture of 200 x 300 at the origin gives {60, 0, 80, 165}.
  return {picture.x + 0.3f * picture.width, picture.y, 0.4f * picture.width, 0.55f * picture.height};
}

// The places of what is seen, from bottom to top.
struct Scenery {
  const DisplayObject* const self;
  const Rect stage = StageManager::stageLayoutBounds;
  List<Rect> taken = {};

  void take(const Rect& place, const Rect& shown) {
    if (const Rect seen = place.intersected(shown); !seen.isEmpty()) taken.push_back(seen.grown(SPACE));
  }
  // `shown` is a copy, so a clip narrows it for this object and its children, not for its
  // siblings.
  void add(const DisplayObject& object, const Matrix& outer, Rect shown) {
    if (!object.visible() || object.alpha() < 0.1f || &object == self) return;
    const Matrix matrix = outer * object.matrix();
    if (object.clip()) shown = shown.intersected(matrix.bounds(*object.clip()));
    if (shown.isEmpty()) return;
    const auto* container = dynamic_cast<const Container*>(&object);
    const auto* part = dynamic_cast<const TappedPart*>(container);
    const bool isTapped =
        part ? part->isTapped()
             : object.hasEventListener(TOUCH) && !dynamic_cast<const ListItemRenderer*>(&object);
    const bool isPicture = dynamic_cast<const GIcon*>(&object);
    const bool isSeen = isTapped || isPicture || dynamic_cast<const ProgressBar*>(&object);
    if (!container || isSeen) {
      const Rect place = object.contentBounds(matrix);
      if (dynamic_cast<const TextRenderer*>(&object)) return take(place, shown);
      // Whatever was collected so far is drawn below it.
      if (!container && place.grown(SPACE).intersected(stage) == stage) return taken.clear();  // a mask
      // Part of something as large as the palace may be covered, but not its name.
      const float most = area(stage) / (isPicture ? 5 : 20);
      // On a stage of 1280 x 720, a tapped part counts whole below an area of 46080 and a picture
      // below 184320. From there up to 460800 a picture counts with its face alone. Larger
      // containers are searched for smaller parts instead.
      if (isSeen && area(place) < most) return take(place, shown);
      if (isPicture && area(place) < area(stage) / 2) return take(faceIn(place), shown);
    }
    if (container)
      for (const auto& child : container->children()) add(*child, matrix, shown);
  }
};

}  // namespace

FreePlace freePlace(const Rect& wanted, const DisplayObject* self) {
  constexpr float STEP = 4, ASIDE = 0.5f;  // a place at a side has to be that much higher
  Scenery scenery{self};
  for (const auto& layer : StageManager::gpuRoot->children()) scenery.add(*layer, {}, scenery.stage);
  // The area of them that the place covers. Counting ends above the limit, because full views are slow.
  const auto covered = [](const List<Rect>& taken, const Rect& place, float limit) {
    // When it stops early the sum is incomplete but above the limit, which is enough for the
    // comparisons below. Where rectangles overlap, the area counts more than once.
    float sum = 0;
    for (const Rect& other : taken)
      if ((sum += area(place.intersected(other))) > limit) break;
    return sum;
  };
  const Rect stage = scenery.stage.grown(-SPACE);
  if (stage.contains({wanted.x, wanted.y}) && wanted.right() <= stage.right() &&
      wanted.bottom() <= stage.bottom() && covered(scenery.taken, wanted, 0) == 0)
    return {{wanted.x, wanted.y}};

  const float width = wanted.width, height = wanted.height, middle = stage.x + (stage.width - width) / 2;
  // This is also the result if the object is too large to fit anywhere.
  FreePlace best{{middle, stage.y}, std::numeric_limits<float>::max()};
  float distance = std::numeric_limits<float>::max();
  // `away` is never less than y, so rows from `distance` on cannot hold a better free place.
  for (float y = stage.y; y + height <= stage.bottom() && y < distance; y += STEP) {
    List<Rect> beside;
    std::ranges::copy_if(scenery.taken, std::back_inserter(beside),
                         [&](const Rect& other) { return other.bottom() > y && other.y < y + height; });
    List<float> edges{middle};
    // The free place nearest to the middle of a row is either the middle itself or right beside an
    // obstacle.
    for (const Rect& other : beside) edges.insert(edges.end(), {other.x - width, other.right()});
    for (const float x : edges) {
      // A place 200 beside the middle at y 20 counts as 120, so the middle at y 100 wins.
      const float away = y + ASIDE * std::abs(x - middle);
      if (away >= distance || x < stage.x || x + width > stage.right()) continue;
      const float covers = covered(beside, {x, y, width, height}, best.covers);
      // A free place replaces an earlier free one too, because the test above lets only nearer
      // ones through.
      if (covers < best.covers || covers == 0) best = {{x, y}, covers};
      if (covers == 0) distance = away;
    }
  }
  return best;
}

}  // namespace game
