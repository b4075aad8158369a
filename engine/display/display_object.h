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
  Matrix matrix;  // local to stage coordinates
  float alpha;    // product of the object's own and all its ancestors' alpha
};

// Base class of everything that can be added to a stage. Positions are in the parent's coordinates.
class DisplayObject : public EventDispatcher {
 public:
  DisplayObject() = default;
  ~DisplayObject() override;

  float x() const { return x_; }
  float y() const { return y_; }
  float scaleX() const { return scaleX_; }
  float scaleY() const { return scaleY_; }
  float rotation() const { return rotation_; }  // in radians, clockwise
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
  void alignPivot(float horizontal = 0.5f, float vertical = 0.5f);  // as fractions of its own size
  virtual void setAlpha(float alpha);
  virtual void setVisible(bool visible);
  void setTouchable(bool touchable) { touchable_ = touchable; }

  // The size of the bounds in the parent. Setting it scales the object; controls and resizable images change
  // their layout instead.
  virtual float width() const;
  virtual float height() const;
  virtual void setWidth(float width);
  virtual void setHeight(float height);
  virtual void setSize(float width, float height) { setWidth(width), setHeight(height); }

  const Text& name() const;
  virtual void setName(Text name);

  Container* parent() const { return parent_; }
  Stage* stage() const { return stage_; }
  const Matrix& matrix() const;                       // local to parent coordinates
  Matrix matrixTo(const DisplayObject* space) const;  // null: the root
  Rect bounds(const DisplayObject* space) const;
  Point globalToLocal(Point stagePoint) const;
  Point localToGlobal(Point localPoint) const;
  void removeFromParent(bool dispose = false);
  bool isInside(const DisplayObject* ancestor) const;  // true for the object itself
  bool isShown() const;  // true if it is on a stage and neither it nor an ancestor is hidden

  // Rarely used effects, stored separately so that other objects need no memory for them.
  void setFilter(std::optional<ColorMatrix> matrix);  // applies to the object and its children
  void setBlendMode(BlendMode mode);
  void setClip(std::optional<Rect> rect);                        // in local coordinates; also limits touches
  void setMask(const Ref<Texture>& texture, const Rect& place);  // visible where the texture is opaque
  void setCircleMask(std::optional<Rect> place);
  bool hasFilter() const { return extras_ && extras_->filter; }
  const std::optional<Rect>& clip() const;

  // Draws the object with its effects. Called by the parent.
  void draw(Painter& painter, const Matrix& parentMatrix, float parentAlpha);
  // Bounds of the content, transformed by a matrix.
  virtual Rect contentBounds(const Matrix& matrix) const = 0;
  // The object that a touch at this local point reaches, or null.
  virtual DisplayObject* hitTest(Point local);
  // What is written on a control.
  virtual std::string_view caption() const { return {}; }

  // Requests a new frame; every setter that changes the appearance calls it. Not inline: the setters would
  // end in a conditional jump to another function, which processors predict badly over long distances, and
  // moving an object would take twice as long.
  void changed();
  // Releases resources that are recreated when the object is drawn again. Called when it will not be visible
  // for a while.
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
  // Returns outer * matrix(). If the matrix has changed, it is computed here and not stored, because storing
  // it and reading it back at once is slower.
  Matrix within(const Matrix& outer) const {
    if (!straight_) return outer * matrix();
    return {outer.a,
            outer.b,
            outer.c,
            outer.d,
            outer.a * x_ + outer.c * y_ + outer.tx,
            outer.b * x_ + outer.d * y_ + outer.ty};
  }

  // Members that are read in every frame are next to each other in memory.
  Container* parent_ = nullptr;
  Stage* stage_ = nullptr;
  std::unique_ptr<Extras> extras_;
  float x_ = 0, y_ = 0, scaleX_ = 1, scaleY_ = 1, rotation_ = 0, pivotX_ = 0, pivotY_ = 0;
  float alpha_ = 1;
  mutable bool moved_ = false;
  mutable bool turned_ = false;
  mutable bool straight_ = true;  // neither scale, rotation nor pivot, which is true for most objects
  bool visible_ = true;
  bool touchable_ = true;
  bool disposed_ = false;
  mutable Matrix matrix_;

 public:
  std::optional<Rect> viewPort;  // bounds for layout, if they differ from the real ones
  bool takesQuickTaps = false;   // see Stage::acceptsTap()
  bool isHarmless = false;       // true if taps do not act on what is selected; see Stage::quietenActions()
};

}  // namespace engine
