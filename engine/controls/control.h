#pragma once
#include <typeinfo>

#include "engine/core/name.h"
#include "engine/display/container.h"

namespace engine {

// What a control must do again before it is drawn. Kinds add up.
enum Invalid : u8 {
  INVALID_DATA = 1,   // what it shows
  INVALID_STYLE = 2,  // skins, fonts, the state it is in
  INVALID_SIZE = 4,   // how large it is and where its parts lie
  INVALID_ALL = 7
};

// The looks that a theme knows a control by.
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

// The base of everything that sizes itself and lays out its parts. Setters only note what has changed; the
// work is done once, right before the next frame, or at once by validate(). Sizes are in the control's own
// points, whatever its scale, and follow the content until they are set.
class Control : public Container {
 public:
  static constexpr float UNSET = std::numeric_limits<float>::quiet_NaN();
  static constexpr float NO_LIMIT = std::numeric_limits<float>::infinity();

  Control();
  ~Control() override;

  float width() const override { return std::isnan(set_.x) ? size_.x : set_.x; }
  float height() const override { return std::isnan(set_.y) ? size_.y : set_.y; }
  void setWidth(float width) override { resetSize(set_.x, width); }  // UNSET: follow the content again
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
  // A finger hits at least this area around the control's middle, however small the picture is.
  float minTouchWidth = 0, minTouchHeight = 0;

  bool isEnabled() const { return enabled_; }
  virtual void setEnabled(bool enabled);  // a disabled control swallows touches
  StyleNames styleNames;

  void invalidate(int kinds = INVALID_ALL);
  void validate();  // does now what is due; sizes are right afterwards
  static void validateChildren(const Container& container);
  static void validateAll();  // everything on any stage; the stage calls it before a frame

  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds({0, 0, width(), height()}); }
  DisplayObject* hitTest(Point local) override;

 protected:
  // The steps of a validation, in order. draw() runs the last three; whoever replaces one calls the base's.
  virtual void initialize() {}            // once, before the first
  virtual void commitData() {}            // hands data and looks to the parts
  virtual Point measure() { return {}; }  // the content's size
  virtual void layout() {}                // places the parts in width() x height()
  virtual void draw();
  bool isInvalid(int kinds) const { return current_ & kinds; }  // what the running validation is about

  Rect touchArea() const;

  // A control inside took another size.
  virtual void childResized(Control*) {}
  void onAddedToStage() override;

  // Takes another picture in the place of a part; none removes it.
  void replacePart(Ref<DisplayObject>& part, Ref<DisplayObject> picture, int index);

  // For setters: stores a new value and remembers what it touches.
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
  int queued_ = -1;  // place among those that wait for the next frame
  u8 invalid_ = INVALID_ALL;
  u8 current_ = 0;
  bool initialized_ = false;
  bool validating_ = false;
  bool enabled_ = true;
  bool styled_ = false;
};

}  // namespace engine
