#pragma once
#include "engine/core/event.h"
#include "engine/display/geometry.h"
#include "engine/display/painter.h"

namespace engine {

class Container;
class Stage;
struct TouchEvent;

inline constexpr EventType<> ADDED{"added"};  // bubbles
inline constexpr EventType<> REMOVED{"removed"};
inline constexpr EventType<> ADDED_TO_STAGE{"addedToStage"};
inline constexpr EventType<> REMOVED_FROM_STAGE{"removedFromStage"};
inline constexpr EventType<TouchEvent> TOUCH{"touch"};

struct DrawState {
  Matrix matrix;  // local to stage
  float alpha;    // of all ancestors and the object itself
};

// Anything that can stand on the stage. Positions are in points of its parent.
class DisplayObject : public EventDispatcher {
 public:
  DisplayObject() = default;
  ~DisplayObject() override;

  float x() const { return x_; }
  float y() const { return y_; }
  float scaleX() const { return scaleX_; }
  float scaleY() const { return scaleY_; }
  float rotation() const { return rotation_; }  // radians, clockwise
  float pivotX() const { return pivotX_; }
  float pivotY() const { return pivotY_; }
  float alpha() const { return alpha_; }
  bool visible() const { return visible_; }
  bool touchable() const { return touchable_; }
  virtual void setX(float x) { place(x_, x); }
  virtual void setY(float y) { place(y_, y); }
  void setPosition(float x, float y) { setX(x), setY(y); }
  void setScaleX(float scale) { turn(scaleX_, scale); }
  void setScaleY(float scale) { turn(scaleY_, scale); }
  void setScale(float scale) { setScaleX(scale), setScaleY(scale); }
  void setRotation(float radians) { turn(rotation_, radians); }
  void setPivotX(float x) { turn(pivotX_, x); }
  void setPivotY(float y) { turn(pivotY_, y); }
  void setPivot(float x, float y) { setPivotX(x), setPivotY(y); }
  void alignPivot(float horizontal = 0.5f, float vertical = 0.5f);  // as shares of its own size
  virtual void setAlpha(float alpha);
  virtual void setVisible(bool visible);
  void setTouchable(bool touchable) { touchable_ = touchable; }

  // The bounds in the parent. Writing scales the picture; controls and resizable pictures lay out anew
  // instead.
  virtual float width() const;
  virtual float height() const;
  virtual void setWidth(float width);
  virtual void setHeight(float height);
  virtual void setSize(float width, float height) { setWidth(width), setHeight(height); }

  const Text& name() const;
  virtual void setName(Text name);

  Container* parent() const { return parent_; }
  Stage* stage() const { return stage_; }
  const Matrix& matrix() const;                       // local to parent
  Matrix matrixTo(const DisplayObject* space) const;  // none: the topmost ancestor
  Rect bounds(const DisplayObject* space) const;
  Point globalToLocal(Point stagePoint) const;
  Point localToGlobal(Point localPoint) const;
  void removeFromParent(bool dispose = false);
  bool isInside(const DisplayObject* ancestor) const;  // the ancestor itself counts
  bool isShown() const;  // on a stage, and neither hidden nor inside something that is

  // Rare looks; an object without them pays nothing.
  void setFilter(std::optional<ColorMatrix> matrix);  // on the object and all inside it
  void setBlendMode(BlendMode mode);
  void setClip(std::optional<Rect> rect);                        // in its own points; clips touches too
  void setMask(const Ref<Texture>& texture, const Rect& place);  // shows where the texture is opaque
  void setCircleMask(std::optional<Rect> place);
  bool hasFilter() const { return extras_ && extras_->filter; }
  const std::optional<Rect>& clip() const;

  // Draws the object with its looks. Called by the parent.
  void draw(Painter& painter, const Matrix& parentMatrix, float parentAlpha);
  // Bounds of what it shows, seen through a matrix.
  virtual Rect contentBounds(const Matrix& matrix) const = 0;
  // The object that a finger touches at this local point, if any.
  virtual DisplayObject* hitTest(Point local);

  // Asks for a new frame; every change of a look calls it. Not inline: the setters would end in a conditional
  // jump into another function, which processors fail to predict when it lies far away, and moving would take
  // twice as long.
  void changed();
  // For what will not be seen for a while: lets go of whatever it makes again by itself when it is drawn.
  virtual void rest() {}
  void dispose() override;
  bool isDisposed() const { return disposed_; }

 protected:
  virtual void render(Painter& painter, const DrawState& state) = 0;
  virtual void onAddedToStage() {}
  virtual void onRemovedFromStage() {}
  EventDispatcher* eventParent() const override;
  bool hitsClip(Point local) const { return !extras_ || !extras_->clip || extras_->clip->contains(local); }

 private:
  friend class Container;
  friend class Stage;
  struct Extras {
    Text name;
    std::optional<ColorMatrix> filter;
    std::optional<Rect> clip;
    BlendMode blend = BlendMode::Normal;
    Ref<Texture> mask;
    Rect maskPlace;
  };
  Extras& extras();
  void place(float& field, float value) {
    if (field == value) return;
    field = value;
    moved_ = true;
    changed();
  }
  void turn(float& field, float value) {
    if (field == value) return;
    field = value;
    moved_ = turned_ = true;
    straight_ = false;
    changed();
  }
  virtual void setStage(Stage* stage);
  void turn() const;
  // outer * matrix(). What has just moved is not written down first: reading it back at once costs more than
  // working it out.
  Matrix within(const Matrix& outer) const {
    if (!straight_) return outer * matrix();
    return {outer.a,
            outer.b,
            outer.c,
            outer.d,
            outer.a * x_ + outer.c * y_ + outer.tx,
            outer.b * x_ + outer.d * y_ + outer.ty};
  }

  // What every frame reads lies together.
  Container* parent_ = nullptr;
  Stage* stage_ = nullptr;
  std::unique_ptr<Extras> extras_;
  float x_ = 0, y_ = 0, scaleX_ = 1, scaleY_ = 1, rotation_ = 0, pivotX_ = 0, pivotY_ = 0;
  float alpha_ = 1;
  mutable bool moved_ = false;
  mutable bool turned_ = false;
  mutable bool straight_ = true;  // neither scaled nor turned nor with a pivot, as most objects are
  bool visible_ = true;
  bool touchable_ = true;
  bool disposed_ = false;
  mutable Matrix matrix_;

 public:
  std::optional<Rect> viewPort;  // a frame that others may ask for instead of the bounds
};

}  // namespace engine
