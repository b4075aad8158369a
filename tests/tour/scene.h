#pragma once
#include "engine/controls/button.h"
#include "engine/text/text_field.h"

namespace game {
using namespace engine;

// What some part of the stage shows at one moment, in design pixels and from the bottom up.
class Scene {
 public:
  explicit Scene(const List<DisplayObject*>& roots);

  // Texts that are cut, leave their frames or lack something, and what covers each other: a sentence for
  // each.
  List<Text> faults() const;
  std::optional<Point> bareSpot() const;  // a place on the stage where no picture lies

  List<Text> texts() const;                                // each with its place, sorted
  List<Button*> buttons() const;                           // that are enabled and that a finger reaches
  std::optional<Point> reach(const Button& button) const;  // where, in device pixels
  static Text describe(const DisplayObject& object);       // so that a developer finds it in the code
  static bool leadsOut(const Button& button);              // by its name or label

 private:
  struct Surroundings {
    Rect shown;                            // by all clips
    Rect room;                             // the same, but endless where the player can scroll
    const DisplayObject* space = nullptr;  // the scroller or map that moves it
    bool isOnMap = false;
  };
  struct Item {
    DisplayObject* object;
    Rect place;
    Surroundings around;
    int order;
    List<Rect> lines;  // of a text: where its ink lies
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
