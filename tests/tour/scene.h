#pragma once
#include "engine/controls/button.h"
#include "engine/text/text_field.h"

namespace game {
using namespace engine;

// A snapshot of the visible objects in some part of the stage, in design pixels and from bottom to top.
class Scene {
 public:
  explicit Scene(const List<DisplayObject*>& roots);

  // Returns a description of each layout fault: texts that are cut off, protrude from their frames or lack
  // values, and objects that cover each other.
  List<Text> faults() const;
  std::optional<Point> bareSpot() const;  // a point on the stage that no picture covers

  List<Text> texts() const;       // with their positions, sorted
  List<Button*> buttons() const;  // enabled buttons that can be touched
  // A point where a touch reaches the button, in device pixels.
  std::optional<Point> reach(const Button& button) const;
  // Describes the object for a developer who must find it in the code.
  static Text describe(const DisplayObject& object);
  // Whether the name or label suggests that the button closes the view.
  static bool leadsOut(const Button& button);

 private:
  struct Surroundings {
    Rect shown;  // visible area after all clipping
    Rect room;   // the same, but unlimited in the directions in which the player can scroll
    const DisplayObject* space = nullptr;  // the scroller or map that contains the object
    bool isOnMap = false;
  };
  struct Item {
    DisplayObject* object = nullptr;
    Rect place;
    Surroundings around;
    int order;
    List<Rect> lines;  // the area covered by each line of a text
    Rect visible() const { return place.intersected(around.shown); }
  };
  void collect(DisplayObject& object, const Matrix& outer, Surroundings around);
  std::optional<Rect> frameOf(const Item& text) const;
  bool isVeiled(const Item& lower, const Item& upper) const;
  void checkWords(const Item& text, List<Text>& faults) const;
  void checkRoom(const Item& text, List<Text>& faults) const;
  void checkTextCovers(const Item& text, List<Text>& faults) const;
  void checkButton(const Item& button, List<Text>& faults) const;

  List<Item> texts_, buttons_, pictures_;
  int count_ = 0;
};

}  // namespace game
