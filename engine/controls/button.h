#pragma once
#include "engine/controls/control.h"
#include "engine/controls/text_properties.h"
#include "engine/display/touch.h"

namespace engine {

inline constexpr EventType<> TRIGGERED{"triggered"};  // pressed and released on the spot

inline constexpr Name PICKER_LIST_BUTTON{"pickerListButton"};  // style name of what opens a drop-down list

enum class ButtonState : u8 { Up, Down, Disabled };

// What a button can have a skin, an icon or a text of its own for. Looks that are not given show the default
// one.
enum class Look : u8 { Default, Up, Down, Selected, Disabled };

enum class IconPosition : u8 { Left, Right, Top, Bottom, Manual };  // manual: top left, moved by the offsets

// Where icon and label stand inside a button; both are centred together.
struct ButtonLayout {
  IconPosition iconPosition = IconPosition::Left;
  float gap = 0;
  float paddingLeft = 0, paddingRight = 0, paddingTop = 0, paddingBottom = 0;
  float iconOffsetX = 0, iconOffsetY = 0;
  float labelOffsetX = 0, labelOffsetY = 0;
};

// Raises TRIGGERED for a press that ends on it. A press that turns into a scroll or a drag is none.
//   auto* buy = add<Button>("Buy");
//   buy->addEventListener(TRIGGERED, this, &Shop::onBuy);
class Button : public Control {
 public:
  explicit Button(Text label = {});

  const Text& label() const { return label_; }
  virtual void setLabel(Text label) { assign(label_, std::move(label), INVALID_DATA); }

  // None clears. The button is as large as its default skin or its content, and stretches the skins over
  // itself.
  virtual void setSkin(Look look, Ref<DisplayObject> skin) { skins_.set(*this, look, std::move(skin), 0); }
  void setIcon(Look look, Ref<DisplayObject> icon) {
    icons_.set(*this, look, std::move(icon), skins_.count());
  }
  DisplayObject* skin(Look look) const { return skins_.items[static_cast<std::size_t>(look)].get(); }
  DisplayObject* icon(Look look) const { return icons_.items[static_cast<std::size_t>(look)].get(); }
  TextProperties& editLabelProperties(Look look);
  const ButtonLayout& contentLayout() const { return layout_; }
  ButtonLayout& editContentLayout() { return invalidate(INVALID_SIZE), layout_; }

  bool isToggle = false;  // a tap turns isSelected over
  bool isSelected() const { return selected_; }
  virtual void setSelected(bool selected);  // raises CHANGE
  void setEnabled(bool enabled) override;
  ButtonState state() const { return state_; }
  void rest() override;                                                // without its label's renderer
  bool isPointedAt() const { return pointerStage_.get() != nullptr; }  // its pictures are brighter then

 protected:
  virtual void onStateChanged(ButtonState) {}
  virtual void onTouchHandled(TouchPhase) {}                       // after the button did its part
  virtual void onTap();                                            // toggles, then raises TRIGGERED
  virtual void refreshLabelStyles();                               // hands the label's looks to its renderer
  TextRenderer* labelRenderer() const { return renderer_.get(); }  // none without a label

  void commitData() override;
  Point measure() override;
  void layout() override;
  void onRemovedFromStage() override;

 private:
  static constexpr std::size_t LOOKS = 5;
  // Pictures that stand in for each other; all are children, one is visible.
  struct Pictures {
    std::array<Ref<DisplayObject>, LOOKS> items;
    DisplayObject* current = nullptr;
    Point natural;  // size of the default one when it was given
    void set(Button& button, Look look, Ref<DisplayObject> picture, int index);
    int count() const;
    void show(const Button& button);
  };
  // The given one that fits the state best, or none.
  template <class Item>
  static const Item& choose(const std::array<Item, LOOKS>& items, const Button& button);
  Point pictureSize() const;
  void onTouch(TouchEvent& event);
  void setState(ButtonState state);
  void followPointer(TouchEvent& event);
  void setPointedAt(bool isPointedAt);

  Text label_;
  Pictures skins_, icons_;
  std::array<std::unique_ptr<TextProperties>, LOOKS> texts_;
  ButtonLayout layout_;
  Ref<TextRenderer> renderer_;
  int touch_ = -1;  // the finger that presses
  ButtonState state_ = ButtonState::Up;
  bool selected_ = false;
  Weak<EventDispatcher> pointerStage_;  // listened to while the pointer is above the button
};

class CheckBox : public Button {
 public:
  explicit CheckBox(Text label = {}) : Button(std::move(label)) { isToggle = true; }
};

// Stays selected when it is tapped again; a ToggleGroup lets go of the others.
class RadioButton : public Button {
 public:
  using Button::Button;

 protected:
  void onTap() override;
};

// Of several buttons one at most is selected. Lives as long as they do. Raises CHANGE.
class ToggleGroup : public EventDispatcher {
 public:
  void add(Button* button);
  int selectedIndex() const { return selected_; }  // -1 for none
  void setSelectedIndex(int index);

 private:
  std::vector<Weak<Button>> buttons_;
  int selected_ = -1;
};

}  // namespace engine
