/*
 * Implements what all display objects share: placement, looks, drawing, touches, stage and
 * disposal. The matrix is computed when it is asked for and cached, and conversions between
 * coordinate systems multiply the matrices along the chain of parents. Rarely used looks sit in
 * Extras, allocated at the first setting, so plain objects take a short way through draw().
 * Visible changes end in changed(), which requests a frame from the stage if there is one.
 */
#include "engine/display/display_object.h"

#include "engine/display/container.h"
#include "engine/display/stage.h"

namespace engine {

DisplayObject::~DisplayObject() = default;

DisplayObject::Extras& DisplayObject::extras() {
  if (!extras_) extras_ = std::make_unique<Extras>();
  return *extras_;
}

void DisplayObject::changed() {
  if (stage_) stage_->requestFrame();
}
EventDispatcher* DisplayObject::eventParent() const { return parent_; }

const Text& DisplayObject::name() const {
  static const Text none;
  return extras_ ? extras_->name : none;
}
void DisplayObject::setName(Text name) { extras().name = std::move(name); }

void DisplayObject::setAlpha(float alpha) {
  if (alpha_ == alpha) return;
  alpha_ = alpha;
  changed();
}
void DisplayObject::setVisible(bool visible) {
  if (visible_ == visible) return;
  visible_ = visible;
  changed();
  if (parent_) parent_->childShown(this);
}

float DisplayObject::width() const { return bounds(parent_).width; }
float DisplayObject::height() const { return bounds(parent_).height; }
void DisplayObject::setWidth(float width) {
  // At scale 0 the width is 0 and gives no ratio to work with. Otherwise the scale grows in
  // proportion: scale 2 at width 50 becomes 4 for width 100. Content without a width keeps its
  // scale.
  if (scaleX_ == 0) setScaleX(1);
  float present = this->width();
  if (present > 0) setScaleX(scaleX_ * width / present);
}
void DisplayObject::setHeight(float height) {
  if (scaleY_ == 0) setScaleY(1);
  float present = this->height();
  if (present > 0) setScaleY(scaleY_ * height / present);
}

void DisplayObject::alignPivot(float horizontal, float vertical) {
  Rect own = contentBounds({});
  setPivot(own.x + own.width * horizontal, own.y + own.height * vertical);
}

// Computes the part of the matrix that depends on scale and rotation; matrix() adds the
// translation.
void DisplayObject::turn() const {
  float cosine = 1, sine = 0;
  if (rotation_ != 0) {
    cosine = std::cos(rotation_);
    sine = std::sin(rotation_);
  }
  matrix_.a = scaleX_ * cosine;
  matrix_.b = scaleX_ * sine;
  matrix_.c = -scaleY_ * sine;
  matrix_.d = scaleY_ * cosine;
  turned_ = false;
  // True if the matrix only translates. Testing c is unnecessary: a is 1 and b is 0 only if the
  // sine is 0, and then c is 0 too.
  straight_ = matrix_.a == 1 && matrix_.b == 0 && matrix_.d == 1 && pivotX_ == 0 && pivotY_ == 0;
}

const Matrix& DisplayObject::matrix() const {
  // turned_ is looked at only when moved_ is set, so a change of scale or rotation has to set
  // both.
  if (!moved_) return matrix_;
  if (turned_) turn();
  // Places the pivot at x_, y_: with x 100, pivot 10 and scale 2, tx is 80, and the local 10 lands
  // on 80 + 20 = 100.
  matrix_.tx = x_ - pivotX_ * matrix_.a - pivotY_ * matrix_.c;
  matrix_.ty = y_ - pivotX_ * matrix_.b - pivotY_ * matrix_.d;
  moved_ = false;
  return matrix_;
}

Matrix DisplayObject::matrixTo(const DisplayObject* space) const {
  Matrix up;
  const DisplayObject* at = this;
  for (; at && at != space; at = at->parent_) up = at->matrix() * up;
  // Null as the space ends here as well, with the matrix of the root included.
  if (at == space) return up;
  // `space` is no ancestor, so the matrix goes through the root.
  Matrix down;
  for (at = space; at; at = at->parent_) down = at->matrix() * down;
  return down.inverted().value_or(Matrix{}) * up;
}

Rect DisplayObject::bounds(const DisplayObject* space) const {
  // The cached matrix suffices here. Without a parent both are null, which gives the same result
  // as matrixTo().
  if (space == parent_) return contentBounds(matrix());
  return contentBounds(matrixTo(space));
}

Point DisplayObject::globalToLocal(Point stagePoint) const {
  return matrixTo(nullptr).inverted().value_or(Matrix{}) * stagePoint;
}
Point DisplayObject::localToGlobal(Point localPoint) const { return matrixTo(nullptr) * localPoint; }

bool DisplayObject::isInside(const DisplayObject* ancestor) const {
  // Starts with the object itself, so an object counts as inside itself.
  for (const DisplayObject* at = this; at; at = at->parent_)
    if (at == ancestor) return true;
  return false;
}

bool DisplayObject::isShown() const {
  const DisplayObject* at = this;
  while (at && at->visible_) at = at->parent_;
  // The loop reaches null only if the object and all its ancestors are visible.
  return stage_ && !at;
}

void DisplayObject::removeFromParent(bool dispose) {
  if (parent_)
    parent_->removeChild(this, dispose);
  else if (dispose)
    this->dispose();
}

void DisplayObject::setFilter(std::optional<ColorMatrix> matrix) {
  // Clearing a look that was never set must not allocate the extras.
  if (!matrix && !extras_) return;
  extras().filter = matrix;
  changed();
}
void DisplayObject::setBlendMode(BlendMode mode) {
  extras().blend = mode;
  changed();
}
void DisplayObject::setClip(std::optional<Rect> rect) {
  if (!rect && !extras_) return;
  if (extras().clip == rect) return;
  extras().clip = rect;
  changed();
}
const std::optional<Rect>& DisplayObject::clip() const {
  static const std::optional<Rect> none;
  return extras_ ? extras_->clip : none;
}
void DisplayObject::setMask(const Ref<Texture>& texture, const Rect& place) {
  extras().mask = texture;
  // draw() decides by the place whether there is a mask, so without a texture the place has to be
  // empty.
  extras().maskPlace = texture ? place : Rect{};
  changed();
}
void DisplayObject::setCircleMask(std::optional<Rect> place) {
  // A null texture with a place that is not empty stands for the circle.
  extras().mask = nullptr;
  extras().maskPlace = place.value_or(Rect{});
  changed();
}

void DisplayObject::draw(Painter& painter, const Matrix& parentMatrix, float parentAlpha) {
  if (!visible_ || alpha_ <= 0 || scaleX_ == 0 || scaleY_ == 0) return;
  DrawState state{within(parentMatrix), parentAlpha * alpha_};
  if (!extras_) {
    render(painter, state);
    return;
  }
  const Extras& looks = *extras_;
  bool masked = !looks.maskPlace.isEmpty(), blended = looks.blend != BlendMode::Normal;
  // The painter gets the bounding box of the transformed clip, so under rotation the clipped area
  // is larger than the rectangle.
  if (looks.clip) painter.pushClip(state.matrix.bounds(*looks.clip));
  if (masked) {
    // The painter expects a mask on the unit square; the matrix moves it to its place.
    const Rect& place = looks.maskPlace;
    painter.pushMask(looks.mask.get(),
                     state.matrix * Matrix{place.width, 0, 0, place.height, place.x, place.y});
  }
  if (hasFilter()) painter.pushFilter(*looks.filter);
  if (blended) painter.pushBlend(looks.blend);
  render(painter, state);
  // The states are nested, so they are popped in the reverse order of the pushes.
  if (blended) painter.popBlend();
  if (hasFilter()) painter.popFilter();
  if (masked) painter.popMask();
  if (looks.clip) painter.popClip();
}

DisplayObject* DisplayObject::hitTest(Point local) {
  if (!visible_ || !touchable_ || !hitsClip(local)) return nullptr;
  return contentBounds({}).contains(local) ? this : nullptr;
}

void DisplayObject::setStage(Stage* stage) {
  if (stage_ == stage) return;
  if (stage) {
    // The stage is set before the listeners run, and on leaving it is cleared after them, so they
    // can reach it in both cases. changed() needs it too.
    stage_ = stage;
    changed();
    onAddedToStage();
    dispatchEventWith(ADDED_TO_STAGE);
  } else {
    changed();
    onRemovedFromStage();
    dispatchEventWith(REMOVED_FROM_STAGE);
    stage_ = nullptr;
  }
}

void DisplayObject::dispose() {
  if (disposed_) return;
  // Set first, so that a call back into dispose() returns at once. The object stays in its parent;
  // removeFromParent(true) does both.
  disposed_ = true;
  removeEventListeners();
  endAll();
  if (extras_) extras_->mask = nullptr;
}

}  // namespace engine
