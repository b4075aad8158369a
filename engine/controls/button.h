#pragma once
#include "engine/controls/control.h"
#include "engine/controls/text_properties.h"
#include "engine/display/touch.h"

namespace engine {

inline constexpr EventType<> TRIGGERED{"triggered"};  // pressed and released on the button

inline constexpr Name PICKER_LIST_BUTTON{
    "pickerListButton"};  // style name of buttons that open a drop-down list

enum class ButtonState : u8 { Up, Down, Disabled };

// The states for which a button can have its own skin, icon and text style. The others use the default.
enum class Look : u8 { Default, Up, Down, Selected, Disabled };

// Manual: top left corner, moved by the offsets.
enum class IconPosition : u8 { Left, Right, Top, Bottom, Manual };

// The positions of icon and label, which are centred together.
struct ButtonLayout {
  IconPosition iconPosition = IconPosition::Left;
  float gap = 0;
  float paddingLeft = 0, paddingRight = 0, paddingTop = 0, paddingBottom = 0;
  float iconOffsetX = 0, iconOffsetY = 0;
  float labelOffsetX = 0, labelOffsetY = 0;
};

// A button. Raises TRIGGERED when it is pressed and released; not when the press turns into scrolling or
// dragging.
//   auto* buy = add<Button>("Buy");
//   buy->addEventListener(TRIGGERED, this, &Shop::onBuy);
class Button : public Control {
 public:
  explicit Button(Text label = {});

  const Text& label() const { return label_; }
  std::string_view caption() const override { return label_; }
  virtual void setLabel(Text label) { assign(label_, std::move(label), INVALID_DATA); }

  // Null removes the skin. The button has the size of its default skin or of its content, and scales the
  // skins to its size.
  virtual void setSkin(Look look, Ref<DisplayObject> skin) { skins_.set(*this, look, std::move(skin), 0); }
  void setIcon(Look look, Ref<DisplayObject> icon) {
    icons_.set(*this, look, std::move(icon), skins_.count());
  }
  DisplayObject* skin(Look look) const { return skins_.items[static_cast<std::size_t>(look)].get(); }
  DisplayObject* icon(Look look) const { return icons_.items[static_cast<std::size_t>(look)].get(); }
  TextProperties& editLabelProperties(Look look);
  const ButtonLayout& contentLayout() const { return layout_; }
  ButtonLayout& editContentLayout() { return invalidate(INVALID_SIZE), layout_; }

  bool isToggle = false;  // a tap toggles isSelected
  bool isSelected() const { return selected_; }
  virtual void setSelected(bool selected);  // raises CHANGE
  void setEnabled(bool enabled) override;
  ButtonState state() const { return state_; }
  void rest() override;                                                // releases the label's renderer
  bool isPointedAt() const { return pointerStage_.get() != nullptr; }  // hover: its images are brighter

 protected:
  virtual void onStateChanged(ButtonState) {}
  virtual void onTouchHandled(TouchPhase) {}  // called after the button has handled the touch
  virtual void onTap();                       // toggles if enabled, then raises TRIGGERED
  virtual void refreshLabelStyles();          // passes the text style to the renderer
  TextRenderer* labelRenderer() const { return renderer_.get(); }  // null without a label

  void commitData() override;
  Point measure() override;
  void layout() override;
  void onRemovedFromStage() override;

 private:
  static constexpr std::size_t LOOKS = 5;
  // Images for different states; all are children, and one is visible.
  struct Pictures {
    std::array<Ref<DisplayObject>, LOOKS> items;
    DisplayObject* current = nullptr;
    Point natural;  // the original size of the default image
    void set(Button& button, Look look, Ref<DisplayObject> picture, int index);
    int count() const;
    void show(const Button& button);
  };
  // Returns the image for a state, the best substitute, or null.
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
  int touch_ = -1;  // the finger that presses it
  ButtonState state_ = ButtonState::Up;
  bool selected_ = false;
  Weak<EventDispatcher> pointerStage_;  // listened to while the pointer is over the button
};

class CheckBox : public Button {
 public:
  explicit CheckBox(Text label = {}) : Button(std::move(label)) { isToggle = true; }
};

// Cannot be deselected by tapping it again; its ToggleGroup deselects the others.
class RadioButton : public Button {
 public:
  using Button::Button;

 protected:
  void onTap() override;
};

// A group of buttons of which at most one is selected. It exists as long as its buttons. Raises CHANGE.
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
