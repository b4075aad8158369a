#pragma once
#include "engine/core/event.h"
#include "engine/core/signal.h"
#include "engine/display/geometry.h"

namespace engine {

// Keys that print a character have its code point (lower case for letters) as their value: event.key ==
// Key{'c'} && event.control.
enum class Key : i32 {
  None = 0,
  Backspace = 8,
  Tab = 9,
  Enter = 13,
  Space = ' ',
  Delete = 127,
  Left = 0x110000,  // above all code points
  Right,
  Up,
  Down,
  Home,
  End,
  PageUp,
  PageDown,
  Back,  // leaves the application unless a listener prevents it; Escape on a desktop
  Search,
  Menu,
};

// Sent to listeners of Application::events(). stopImmediatePropagation() hides the key from the remaining
// listeners, preventDefault() suppresses the system's own action.
struct KeyEvent : Event {
  KeyEvent(Name type, Key key, bool shift = false, bool control = false, bool alt = false)
      : Event(type), key(key), shift(shift), control(control), alt(alt) {}
  Key key;
  bool shift, control, alt;  // control is the Command key on a Mac
  bool repeated = false;
};
inline constexpr EventType<KeyEvent> KEY_DOWN{"keyDown"};
inline constexpr EventType<KeyEvent> KEY_UP{"keyUp"};

// Text input from the keyboard and input methods, for the one text field that has the focus. The field starts
// the input, listens, and stops it when it loses the focus.
class TextInput {
 public:
  // The field's place on the stage, so that the keyboard and the candidate list do not cover it. Call it
  // again to move the place.
  static void start(const Rect& field);
  static void stop();
  static bool isActive();
  static Signal<Text>& entered();  // text to insert at the cursor
  // The text that the input method is still composing, to be shown underlined at the cursor, and the position
  // of the composition's own cursor in characters. "" ends the composition.
  static Signal<Text, int>& composing();
};

class Clipboard {
 public:
  static Text text();
  static void setText(const Text& text);
};

}  // namespace engine
