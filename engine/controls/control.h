#pragma once
#include <typeinfo>

#include "engine/core/name.h"
#include "engine/display/container.h"

namespace engine {

// What has to be updated before a control is drawn. Values can be combined.
enum Invalid : u8 {
  INVALID_DATA = 1,   // its content
  INVALID_STYLE = 2,  // skins, fonts, state
  INVALID_SIZE = 4,   // its size and the layout of its parts
  INVALID_ALL = 7
};

// Names by which a theme selects the style of a control.
class StyleNames {
 public:
  void add(Name name) {
    if (!contains(name)) names_.push_back(name);
  }
  bool contains(Name name) const { return std::find(names_.begin(), names_.end(), name) != names_.end(); }
  auto begin() const { return names_.begin(); }
  auto end() const { return names_.end(); }

 private:
  std::vector<Name> names_;
};

// Base class of controls, which compute their own size and layout. Setters only mark what has changed; the
// update takes place once before the next frame, or at once in validate(). Sizes are in local points,
// independent of the scale, and follow the content unless they are set.
class Control : public Container {
 public:
  static constexpr float UNSET = std::numeric_limits<float>::quiet_NaN();
  static constexpr float NO_LIMIT = std::numeric_limits<float>::infinity();

  Control();
  ~Control() override;

  float width() const override { return std::isnan(set_.x) ? size_.x : set_.x; }
  float height() const override { return std::isnan(set_.y) ? size_.y : set_.y; }
  void setWidth(float width) override { resetSize(set_.x, width); }  // UNSET: follows the content
  void setHeight(float height) override { resetSize(set_.y, height); }
  bool hasOwnWidth() const { return !std::isnan(set_.x); }
  bool hasOwnHeight() const { return !std::isnan(set_.y); }
  float minWidth() const { return min_.x; }
  float minHeight() const { return min_.y; }
  float maxWidth() const { return max_.x; }
  float maxHeight() const { return max_.y; }
  void setMinHeight(float height) { assign(min_.y, height, INVALID_SIZE); }
  virtual void setMaxWidth(float width) { assign(max_.x, width, INVALID_SIZE); }
  virtual void setMaxHeight(float height) { assign(max_.y, height, INVALID_SIZE); }
  // The minimum touch area around the centre, for small controls.
  float minTouchWidth = 0, minTouchHeight = 0;

  bool isEnabled() const { return enabled_; }
  virtual void setEnabled(bool enabled);  // a disabled control receives touches and ignores them
  StyleNames styleNames;

  void invalidate(int kinds = INVALID_ALL);
  void validate();  // updates at once; sizes are valid afterwards
  static void validateChildren(const Container& container);
  static void validateAll();  // for all controls on a stage; called before each frame

  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds({0, 0, width(), height()}); }
  DisplayObject* hitTest(Point local) override;

 protected:
  // The steps of a validation, in this order. draw() calls the last three. Overrides call the base class.
  virtual void initialize() {}            // once, before the first validation
  virtual void commitData() {}            // passes data and styles to the parts
  virtual Point measure() { return {}; }  // returns the size of the content
  virtual void layout() {}                // arranges the parts within width() x height()
  virtual void draw();
  // The kinds that the current validation updates.
  bool isInvalid(int kinds) const { return current_ & kinds; }

  Rect touchArea() const;

  // Called when a child control has changed its size.
  virtual void childResized(Control*) {}
  void onAddedToStage() override;

  // Replaces an image part; null removes it.
  void replacePart(Ref<DisplayObject>& part, Ref<DisplayObject> picture, int index);

  // For setters: stores a new value and marks what it affects.
  template <class T>
  bool assign(T& field, std::type_identity_t<T> value, int kinds) {
    if (field == value) return false;
    field = std::move(value);
    invalidate(kinds);
    return true;
  }

 private:
  friend class Theme;
  void resetSize(float& field, float value);
  void enqueue();

  Point size_;
  Point set_{UNSET, UNSET};
  Point min_{0, 0};
  Point max_{NO_LIMIT, NO_LIMIT};
  int queued_ = -1;  // index in the validation queue
  u8 invalid_ = INVALID_ALL;
  u8 current_ = 0;
  bool initialized_ = false;
  bool validating_ = false;
  bool enabled_ = true;
  bool styled_ = false;
};

}  // namespace engine
