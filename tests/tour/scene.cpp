/*
 * Takes a flat record of the display tree and searches it for layout faults that a player would
 * notice. The constructor walks down from the roots and sorts what it finds into texts, buttons
 * and pictures, each with its place in the coordinates of gpuRoot, its drawing order and the area
 * around it. The checks compare these records with each other, and for taps they also ask the
 * application what lies at a pixel. The records point to the live objects, so a scene must be used
 * before the views change.
 */
#include "tests/tour/scene.h"

#include <cctype>

#include "engine/app/application.h"
#include "engine/controls/list_view.h"
#include "engine/controls/progress_bar.h"
#include "engine/core/errors.h"
#include "game/component/g_label.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/window.h"

namespace game {
namespace {

constexpr float SLACK = 3;              // tolerance in design pixels for overlapping and protruding objects
constexpr float SMALLEST_LETTERS = 11;  // the minimum font size to which a text may shrink
constexpr float ENDLESS = 1e6;

// Null is passed through as null, so a parent can be given without a check.
template <class T>
T* as(DisplayObject* object) {
  return dynamic_cast<T*>(object);
}
template <class T>
const T* ancestor(const DisplayObject& object) {
  // The search begins at the parent, so an object is not its own ancestor; callers that accept the
  // object itself must test for it.
  for (const DisplayObject* at = object.parent(); at; at = at->parent())
    if (auto* found = dynamic_cast<const T*>(at)) return found;
  return nullptr;
}

Text whole(float number) { return std::to_string(std::lround(number)); }
Point middle(const Rect& place) { return {place.x + place.width / 2, place.y + place.height / 2}; }
float area(const Rect& place) { return place.width * place.height; }
bool overlap(const Rect& a, const Rect& b) {
  // Both directions must exceed the tolerance: a common strip of 50 x 3 px does not count as
  // overlapping.
  const Rect both = a.intersected(b);
  return both.width > SLACK && both.height > SLACK;
}

// Returns by how much inner protrudes from outer, such as "by 12 px on the right", or "".
Text excess(const Rect& inner, const Rect& outer) {
  const std::pair<float, const char*> sides[] = {{inner.right() - outer.right(), "on the right"},
                                                 {inner.bottom() - outer.bottom(), "at the bottom"},
                                                 {outer.x - inner.x, "on the left"},
                                                 {outer.y - inner.y, "at the top"}};
  // Only the side that protrudes most is named: 5 px on the right and 12 px at the bottom give "by
  // 12 px at the bottom".
  const auto& [most, side] = *std::ranges::max_element(sides, {}, &std::pair<float, const char*>::first);
  return most > SLACK ? "by " + whole(most) + " px " + side : Text();
}

Text className(const DisplayObject& object) {
  Text name = typeName(typeid(object));
  // Template arguments must go first, because the search for the last colon would otherwise find
  // one inside them.
  name = name.substr(0, name.find('<'));
  return name.substr(name.rfind(':') + 1);
}

Text quoted(Text words) {
  constexpr std::size_t LONGEST = 48;
  std::ranges::replace(words, '\n', ' ');
  if (words.size() <= LONGEST) return '"' + words + '"';
  // The limit counts bytes, so the cut moves back to the start of a UTF-8 character. If bytes 47
  // to 49 form one character, end goes from 48 to 47 and the whole character is dropped.
  std::size_t end = LONGEST;
  while ((words[end] & 0xC0) == 0x80) --end;
  return '"' + words.substr(0, end) + "…\"";
}

// Returns the area that the letters cover in each line, without the space above and below.
List<Rect> inkOf(const TextField& text, const Matrix& matrix) {
  List<Rect> lines;
  for (const TextLayout::Line& line : text.layout().lines)
    if (line.width > 0)
      lines.push_back(
          matrix.bounds({line.x, line.top + line.height * 0.18f, line.width, line.height * 0.68f}));
  return lines;
}

bool isTouchable(const DisplayObject& object) {
  for (const DisplayObject* at = &object; at; at = at->parent())
    if (!at->touchable()) return false;
  return true;
}

// Returns whether the button has no visible parts. Such a button is a touch area above another picture.
bool isBare(const Button& button) {
  // A button without any children is bare too, since none_of holds for an empty list.
  return std::ranges::none_of(button.children(),
                              [](const auto& part) { return part->visible() && part->alpha() > 0; });
}

// Returns whether the shape is wide enough to frame a text. The caption of a round button or a building may
// be wider than its picture.
bool isPlate(const Rect& place) { return place.width >= 1.6f * place.height; }

// Application::objectAt works with device pixels, whereas the scene's places are in the
// coordinates of gpuRoot, so each place passes through here before a hit test.
Rect toDevice(const Rect& place) {
  return Application::toDevice(StageManager::gpuRoot->matrix().bounds(place));
}

}  // namespace

// Each root needs a parent, and the roots must come from bottom to top, because the numbering of
// the drawing order continues from one root to the next.
Scene::Scene(const List<DisplayObject*>& roots) {
  const Rect stage = StageManager::stageLayoutBounds;
  for (DisplayObject* root : roots)
    collect(*root, root->parent()->matrixTo(StageManager::gpuRoot), {stage, stage});
}

// Records an object and then its children, so that a higher order means drawn later. The
// surroundings are a copy, hence changes apply to this subtree alone. Their shown part is what can
// be seen now, while room is where an object may lie without being lost; the two differ inside
// scrollers and maps.
void Scene::collect(DisplayObject& object, const Matrix& outer, Surroundings around) {
  if (!object.visible() || object.alpha() < 0.1f) return;
  const Matrix matrix = outer * object.matrix();
  auto* container = as<Container>(&object);
  auto* scroller = as<Scroller>(&object);
  if (object.clip()) {
    const Rect clip = matrix.bounds(*object.clip());
    around.shown = around.shown.intersected(clip);
    around.room = around.room.intersected(clip);
  }
  if (auto* moved = as<ViewPort>(&object) ? as<Scroller>(object.parent()) : nullptr) {
    const auto moves = [&](float way, ScrollPolicy policy) {
      // There must be something to scroll in any case. Paging containers count as movable even
      // when their policy is off.
      return way > 0 && (policy != ScrollPolicy::Off || moved->snapToPages);
    };
    const bool across = moves(moved->maxHorizontalScrollPosition(), moved->horizontalScrollPolicy());
    const bool down = moves(moved->maxVerticalScrollPosition(), moved->verticalScrollPolicy());
    Rect& room = around.room;
    // What lies beyond the edge can be scrolled into view, so the room opens along the moving axis
    // and keeps its limits on the other.
    if (across) room = {-ENDLESS, room.y, 2 * ENDLESS, room.height};
    if (down) room = {room.x, -ENDLESS, room.width, 2 * ENDLESS};
    // Objects with different spaces move against each other; the checks use this to decide which
    // ones can be compared.
    if (across || down) around.space = moved;
    around.isOnMap |= across && down;
  } else if (container && !scroller && object.hasEventListener(WHEEL)) {  // a map
    around = {around.shown, {-ENDLESS, -ENDLESS, 2 * ENDLESS, 2 * ENDLESS}, &object, true};
  }

  Item item{&object, {}, around, ++count_, {}};
  List<Item>* kind = nullptr;
  if (auto* text = as<TextField>(&object)) {
    kind = &texts_;
    item.lines = inkOf(*text, matrix);
    for (const Rect& line : item.lines) item.place = item.place.united(line);
  } else if (auto* button = as<Button>(&object)) {
    // The thumb of a scroll bar is not recorded as a button, but its children are still visited
    // below.
    if (!button->styleNames.contains(SCROLL_BAR_THUMB)) kind = &buttons_;
  } else if (!container) {
    kind = &pictures_;
  }
  if (kind && kind != &texts_) item.place = object.contentBounds(matrix);
  // Texts and buttons entirely outside the stage are kept so that the checks can report them.
  // Pictures out there, and objects hidden by a clip or scrolled away, are dropped.
  const bool isOffStage = kind != &pictures_ && around.room == StageManager::stageLayoutBounds;
  // A text without visible lines has an empty place and is not recorded, so frameOf may rely on
  // lines[0].
  if (kind && !item.place.isEmpty() && (!item.visible().isEmpty() || isOffStage))
    kind->push_back(std::move(item));
  if (!container) return;
  // A copy, because querying a list's scroll range may add its scroll bar.
  const auto children = container->children();
  for (const auto& child : children) collect(*child, matrix, around);
}

// Builds a phrase such as: the text "Close" (at 12,40 in Window). The position is relative to the
// parent of the placed object, so that it can be found in the view's code. The owner is the
// nearest window or list item; if the search reaches the top of the tree, no owner is named. The
// object must have a parent.
Text Scene::describe(const DisplayObject& object) {
  Text what = className(object);
  const DisplayObject* placed = &object;  // the object that the view's code has positioned
  if (auto* text = dynamic_cast<const TextField*>(&object)) {
    what = "the text " + quoted(text->text());
    if (as<Label>(text->parent()) || as<Button>(text->parent())) placed = text->parent();
  } else if (auto* button = dynamic_cast<const Button*>(&object)) {
    what = "the button " + (!button->label().empty()  ? quoted(button->label())
                            : !button->name().empty() ? button->name()
                                                      : what);
  }
  const DisplayObject* owner = placed->parent();
  while (owner->parent() && !dynamic_cast<const Window*>(owner) &&
         !dynamic_cast<const ListItemRenderer*>(owner))
    owner = owner->parent();
  const Rect place = placed->bounds(placed->parent());
  return what + " (at " + whole(place.x) + "," + whole(place.y) +
         (owner->parent() ? " in " + className(*owner) : "") + ")";
}

bool Scene::leadsOut(const Button& button) {
  const Text words = button.name() + button.label();
  // The first letters are missing so that capital and small spellings both match, as in "Close"
  // and "closeButton".
  return std::ranges::any_of(std::initializer_list<const char*>{"lose", "ancel", "ack", "eave", "ome"},
                             [&](const char* part) { return words.find(part) != Text::npos; });
}

List<Text> Scene::faults() const {
  List<Text> faults;
  for (const Item& text : texts_) {
    checkWords(text, faults);
    checkRoom(text, faults);
    checkTextCovers(text, faults);
  }
  for (const Item& button : buttons_) checkButton(button, faults);
  return faults;
}

// Whether a line ends between two Latin letters. Offsets into a text with markup do not tell.
static bool breaksWord(const TextField& text) {
  // A line break between "Rewar" and "ds" has letters on both sides and counts, while one beside a
  // space does not. The size check covers a line that ends with the text.
  const auto isLetter = [&](u32 offset) {
    return offset < text.text().size() && std::isalpha(static_cast<unsigned char>(text.text()[offset]));
  };
  return !text.isHtml() && std::ranges::any_of(text.layout().lines, [&](const TextLayout::Line& line) {
    return !line.endsParagraph && line.textEnd > 0 && isLetter(line.textEnd - 1) && isLetter(line.textEnd);
  });
}

void Scene::checkWords(const Item& item, List<Text>& faults) const {
  const auto& text = static_cast<const TextField&>(*item.object);
  const auto has = [&](std::string_view part) { return text.text().find(part) != Text::npos; };
  if (has("{0}") || has("{1}") || has("{2}") || has("{3}"))
    faults.push_back(describe(text) + " lacks a value: give tr() one for each {n}");
  // In a text with markup, a tag is visible only in its quoted form. In a plain text the raw tag
  // is visible as well.
  const auto shows = [&](const Text& tag) { return has(quotedMarkup(tag)) || (!text.isHtml() && has(tag)); };
  if (shows("<font") || shows("<br"))
    faults.push_back(describe(text) +
                     " shows its markup: its label needs .html, or its message Markup for Text");
  if (breaksWord(text)) faults.push_back(describe(text) + " breaks a word: shorten it, or give it room");
}

// Reports at most one fault for a text, and the order decides which: outside its room, too high
// for its label, outside its frame, shortened by its label, or too small. A shortened text is
// recognised by the field holding other words than its label.
void Scene::checkRoom(const Item& item, List<Text>& faults) const {
  auto& text = static_cast<TextField&>(*item.object);
  const auto* label = as<GLabel>(text.parent());
  // Both scales shrink the letters. Size 16 at 0.6 gives 9.6 and is reported; size 24 at 0.6 gives
  // 14.4 and passes, as does size 12 at 0.8, because only scales below 0.75 are examined.
  const float scale = text.scaleX() * (label ? label->scaleX() : 1);
  const std::optional<Rect> frame = frameOf(item);
  Text fault;
  if (Text by = excess(item.place, item.around.room); !by.empty())
    fault = (item.around.room == StageManager::stageLayoutBounds ? "leaves the stage " : "is cut ") + by;
  else if (label && text.lineCount() > 1 && text.measure().y > label->maxHeight() + 2 * SLACK)
    fault = "leaves its place: its " + std::to_string(text.lineCount()) + " lines need " +
            whole(text.measure().y) + " px and have " + whole(label->maxHeight());
  else if (by = frame ? excess(item.place, *frame) : ""; !by.empty())
    fault = "leaves its frame of " + whole(frame->width) + " x " + whole(frame->height) + " " + by;
  else if (label && label->text() != text.text())
    fault = "is cut short: shorten it, or give it room";
  else if (scale < 0.75f && text.format().size * scale < SMALLEST_LETTERS)
    fault = "has shrunk to size " + whole(text.format().size * scale) + ": shorten it, or give it room";
  if (!fault.empty()) faults.push_back(describe(text) + " " + fault);
}

// Returns the frame in which a text must fit: the topmost button, stretched panel or window background below
// it.
std::optional<Rect> Scene::frameOf(const Item& text) const {
  std::optional<Rect> touched;
  // Pictures are stored in drawing order, so going backwards meets the topmost one first.
  for (auto picture = pictures_.rbegin(); picture != pictures_.rend(); ++picture) {
    const Rect& place = picture->place;
    if (picture->order > text.order || !overlap(place, text.place)) continue;
    // A frame must move together with the text and be at least as high as its first line, which
    // rules out thin separators.
    if (picture->around.space != text.around.space || place.height < text.lines[0].height) continue;
    if (ancestor<ProgressBar>(*picture->object)) continue;
    auto* panel = as<Scale9Image>(picture->object);
    auto* button = as<Button>(picture->object->parent());
    const bool isStretched = panel && panel->texture() && panel->width() > panel->texture()->width() + SLACK;
    const bool isSkin = button && !as<ListItemRenderer>(button);
    // The skin of a button frames only a text inside that same button, and only if the button is
    // wide, has no icon and lies under the middle of the text. Other pictures need to be stretched
    // and at least 80 px wide; the lowest picture of the scene qualifies at any size.
    const bool isFrame = isSkin ? isPlate(place) && text.object->isInside(button) &&
                                      !button->icon(Look::Default) && place.contains(middle(text.place))
                                : (isStretched && place.width >= 80) || &*picture == &pictures_.front();
    if (!isFrame) continue;
    touched = place;
    for (const Item& other : pictures_)  // frames can consist of two pictures
      if (other.place.y == place.y && other.place.height == place.height &&
          !other.place.intersected(place.grown(1)).isEmpty())
        touched = touched->united(other.place);
    // A frame under the middle of the text ends the search. One that is merely touched is kept as
    // a fallback while lower pictures are tried.
    if (place.contains(middle(text.place))) break;
  }
  return touched;
}

// Returns whether a panel between the two objects hides the lower one.
bool Scene::isVeiled(const Item& lower, const Item& upper) const {
  // The lower item must be passed first. A veil has to cover the whole common area and be more
  // than four times as large as the lower item: over a button of 100 x 40 px it needs more than
  // 16000 square px, so 200 x 100 is enough. Parts of the lower item itself do not count.
  const Rect both = lower.visible().intersected(upper.visible());
  return std::ranges::any_of(pictures_, [&](const Item& picture) {
    return picture.order > lower.order && picture.order < upper.order &&
           !picture.object->isInside(lower.object) && area(picture.place) > 4 * area(lower.place) &&
           excess(both, picture.visible()).empty();
  });
}

void Scene::checkTextCovers(const Item& text, List<Text>& faults) const {
  // The lines are tested one by one, since the box around the whole text would include free space
  // beside short lines.
  const auto touches = [&](const Rect& place) {
    return std::ranges::any_of(
        text.lines, [&](const Rect& line) { return overlap(line.intersected(text.around.shown), place); });
  };
  const auto meets = [&](const Item& other) {
    const bool isOverMap = text.around.isOnMap || other.around.isOnMap;
    // Whatever floats above a map can be freed by moving the map, so only objects of the same
    // space are compared there.
    if (isOverMap && other.around.space != text.around.space) return false;
    return overlap(text.visible(), other.visible()) &&
           !(text.order < other.order ? isVeiled(text, other) : isVeiled(other, text));
  };
  for (const Item& other : texts_) {
    // Skipping lower texts means that each pair is examined once, with the present text as the
    // lower one.
    if (other.order <= text.order || !meets(other)) continue;
    // The same words drawn twice at nearly the same place are a shadow effect and no fault.
    const bool isShadow =
        static_cast<TextField*>(other.object)->text() == static_cast<TextField*>(text.object)->text() &&
        excess(text.place, other.place).empty();
    const auto crosses = [&](const Rect& line) { return touches(line.intersected(other.around.shown)); };
    if (!isShadow && std::ranges::any_of(other.lines, crosses))
      faults.push_back(describe(*other.object) + " covers " + describe(*text.object));
  }
  for (const Item& button : buttons_) {
    if (text.around.isOnMap || text.object->isInside(button.object) || as<ListItemRenderer>(button.object))
      continue;
    if (isBare(*as<Button>(button.object))) continue;
    // A text may be the caption of a button without being its child. The corners of round buttons are free.
    const bool isCaption = button.order < text.order && button.place.contains(middle(text.place));
    // A round button 60 px high is reduced by 10 px at its edges, a wide one by 1 px.
    const Rect solid = button.visible().grown(isPlate(button.place) ? -1 : -button.place.height / 6);
    if (!isCaption && meets(button) && touches(solid))
      faults.push_back(describe(*text.object) + " runs into " + describe(*button.object));
  }
}

// Returns after the first fault, so a button is reported once at most. Buttons on maps, list items
// and untouchable buttons are not examined.
void Scene::checkButton(const Item& item, List<Text>& faults) const {
  const auto& button = static_cast<const Button&>(*item.object);
  if (item.around.isOnMap || as<ListItemRenderer>(item.object) || !isTouchable(button)) return;
  // The room already includes all that scrolling can reveal, so a middle outside it stays out of
  // reach.
  if (!item.around.room.contains(middle(item.place)))
    return faults.push_back(describe(button) + " is cut off " + excess(item.place, item.around.room));
  if (!excess(item.place, item.around.shown).empty()) return;  // partly scrolled out of view
  for (const Item& other : buttons_) {
    if (other.order <= item.order || other.object->isInside(&button) || as<ListItemRenderer>(other.object))
      continue;
    if (other.around.isOnMap || isVeiled(item, other) || !isTouchable(*other.object)) continue;
    if (isBare(button) || isBare(*as<Button>(other.object))) continue;
    const float smaller = std::min(area(item.place), area(other.place));
    // A small button on a large one is accepted: 20 x 20 px on 100 x 40 px passes, because 4 * 400
    // is less than 4000.
    const bool isBadge = 4 * smaller < area(item.place);
    // Two wide buttons may share a tenth of the smaller area. If either is round, its box has
    // empty corners, hence the larger share.
    const float share = isPlate(item.place) && isPlate(other.place) ? 0.1f : 0.3f;
    if (!isBadge && area(item.place.intersected(other.visible())) > share * smaller)
      return faults.push_back(describe(*other.object) + " covers " + describe(button));
  }
  if (!button.isEnabled() || reach(button)) return;
  // No tested point reached the button, so the object at its middle is examined. It may be null,
  // but null matches no recorded item, and so cover is dereferenced only after one of the two
  // searches has found it.
  DisplayObject* cover = Application::objectAt(middle(toDevice(item.place)));
  const auto isOwn = [&](const Item& other) { return other.object == cover; };
  if (std::ranges::any_of(pictures_, isOwn) || std::ranges::any_of(texts_, isOwn))
    if (area(cover->bounds(StageManager::gpuRoot)) <
        // Larger pictures are masks that block touches intentionally.
        area(StageManager::stageLayoutBounds) / 2)
      faults.push_back(describe(*cover) + " covers " + describe(button) + " and takes its taps");
}

// Looks for a point that no picture covers, at the middle first and then towards the edges, 3 px
// inside the stage. Returns nothing if all nine points are covered. Texts and buttons are not
// considered.
std::optional<Point> Scene::bareSpot() const {
  const Rect stage = StageManager::stageLayoutBounds.grown(-SLACK);
  for (float down : {0.5f, 0.f, 1.f})
    for (float across : {0.5f, 0.f, 1.f}) {
      const Point spot{stage.x + stage.width * across, stage.y + stage.height * down};
      if (std::ranges::none_of(pictures_,
                               [&](const Item& picture) { return picture.visible().contains(spot); }))
        return spot;
    }
  return {};
}

List<Text> Scene::texts() const {
  List<Text> texts;
  for (const Item& text : texts_) texts.push_back(describe(*text.object));
  return texts;
}

// Returns the enabled buttons that a tap can reach at this moment, from bottom to top.
List<Button*> Scene::buttons() const {
  List<Button*> found;
  for (const Item& item : buttons_)
    if (auto* button = static_cast<Button*>(item.object); button->isEnabled() && reach(*button))
      found.push_back(button);
  return found;
}

// Returns a device pixel at which a tap hits the button, or nothing if it is not recorded, not
// visible or covered at all nine points tried. For a visible area of 100 x 40 at 200,300 the first
// tries are 250,320, then 220,320 and 280,320.
std::optional<Point> Scene::reach(const Button& button) const {
  const auto item = std::ranges::find(buttons_, &button, &Item::object);
  if (item == buttons_.end() || item->visible().isEmpty()) return {};
  const Rect place = toDevice(item->visible());
  for (float down : {0.5f, 0.2f, 0.8f})
    for (float across : {0.5f, 0.2f, 0.8f}) {
      const Point pixel{place.x + place.width * across, place.y + place.height * down};
      DisplayObject* hit = Application::objectAt(pixel);
      // A hit on a part of the button counts, but one on another button nested in it does not.
      if (hit == &button || (hit && !as<Button>(hit) && ancestor<Button>(*hit) == &button)) return pixel;
    }
  return {};
}

}  // namespace game
