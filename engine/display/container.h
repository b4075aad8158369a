#pragma once
#include <limits>

#include "engine/display/display_object.h"

namespace engine {

// Holds its children; later ones are drawn above earlier ones.
class Container : public DisplayObject {
 public:
  ~Container() override;

  // Takes the child from a former parent; one that is here already moves to the place. Adding none does
  // nothing.
  DisplayObject* addChild(const Ref<DisplayObject>& child) { return addChildAt(child, ON_TOP); }
  static constexpr int ON_TOP = std::numeric_limits<int>::max();
  virtual DisplayObject* addChildAt(const Ref<DisplayObject>& child, int index);
  // Creates a child in place:  auto* title = add<Label>(...);
  template <class T, class... Args>
  T* add(Args&&... args) {
    auto child = make<T>(std::forward<Args>(args)...);
    addChild(child);
    return child.get();
  }
  virtual Ref<DisplayObject> removeChild(DisplayObject* child, bool dispose = false);
  Ref<DisplayObject> removeChildAt(int index, bool dispose = false);
  void removeChildren(bool dispose = false);

  int numChildren() const { return static_cast<int>(children_.size()); }
  DisplayObject* childAt(int index) const;
  int getChildIndex(const DisplayObject* child) const;
  void setChildIndex(DisplayObject* child, int index);
  DisplayObject* getChildByName(std::string_view name) const;
  bool contains(const DisplayObject* object) const { return object && object->isInside(this); }
  const std::vector<Ref<DisplayObject>>& children() const { return children_; }

  // Touches on parts report this container.
  bool touchGroup = false;

  Rect contentBounds(const Matrix& matrix) const override;
  DisplayObject* hitTest(Point local) override;
  void rest() override;
  void dispose() override;

 protected:
  void render(Painter& painter, const DrawState& state) override;
  virtual void childShown(DisplayObject*) {}  // one of them was hidden or shown

 private:
  friend class DisplayObject;
  void setStage(Stage* stage) override;
  std::vector<Ref<DisplayObject>> children_;
};

}  // namespace engine
