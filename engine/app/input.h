#pragma once
#include "engine/core/event.h"
#include "engine/core/signal.h"
#include "engine/display/geometry.h"

namespace engine {

// Keys that print a character carry its number (letters in lower case): event.key == Key{'c'} &&
// event.control.
enum class Key : i32 {
  None = 0,
  Backspace = 8,
  Tab = 9,
  Enter = 13,
  Space = ' ',
  Delete = 127,
  Left = 0x110000,  // beyond every character
  Right,
  Up,
  Down,
  Home,
  End,
  PageUp,
  PageDown,
  Back,  // leaves the application unless a listener prevents it; Escape on the desktop
  Search,
  Menu,
};

// Listeners of Application::events(). stopImmediatePropagation() keeps a key from the other listeners,
// preventDefault() from what the system does with it.
struct KeyEvent : Event {
  KeyEvent(Name type, Key key, bool shift = false, bool control = false, bool alt = false)
      : Event(type), key(key), shift(shift), control(control), alt(alt) {}
  Key key;
  bool shift, control, alt;  // control is the command key on a Mac
  bool repeated = false;
};
inline constexpr EventType<KeyEvent> KEY_DOWN{"keyDown"};
inline constexpr EventType<KeyEvent> KEY_UP{"keyUp"};

// What the keyboard and the input methods write, for the one text field that has the focus: it starts the
// input, listens, and stops it when it loses the focus.
class TextInput {
 public:
  // The field's place on the stage, so that the keyboard and the candidate list keep clear of it. Starting
  // again moves it.
  static void start(const Rect& field);
  static void stop();
  static bool isActive();
  static Signal<Text>& entered();  // text to insert at the cursor
  // What the input method is still composing, to be shown underlined at the cursor ("" when it is done), and
  // where the composition's own cursor stands, in characters.
  static Signal<Text, int>& composing();
};

class Clipboard {
 public:
  static Text text();
  static void setText(const Text& text);
};

}  // namespace engine
