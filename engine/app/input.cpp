/*
 * Turns SDL events into touches, wheel movements, keys and text, and passes them on to Application
 * or to the signals of TextInput. Positions are converted to device pixels on the way, because SDL
 * reports the mouse in window units and fingers as fractions of the window. The mouse is touch 0
 * and fingers count from 1. Text input and the clipboard also work without a video driver, by
 * falling back on state kept here.
 */
#include "engine/app/input.h"

#include <SDL.h>

#include "engine/app/window.h"
#include "engine/core/utf8.h"

namespace engine {
namespace {

bool hasVideo() { return SDL_GetCurrentVideoDriver() != nullptr; }  // false in tests and tools
// Kept apart from SDL's own state, so that isActive() gives the same answer with and without
// video.
bool isWriting = false;
Text localClipboard;

// Numbers fingers from 1; 0 is the mouse.
int fingerNumber(SDL_FingerID finger, bool ends) {
  // The slot index plus 1 is the finger's number, and a lifted finger leaves an empty slot for the
  // next one. If fingers 1 and 2 are down and 1 lifts, a new finger becomes 1 while the other
  // stays 2.
  static std::vector<std::optional<SDL_FingerID>> down;
  auto at = std::find(down.begin(), down.end(), finger);
  if (at == down.end()) at = std::find(down.begin(), down.end(), std::nullopt);
  if (at == down.end()) at = down.insert(at, finger);
  *at = ends ? std::nullopt : std::optional(finger);
  // Taken from the position, so the number is still right for the event that has just emptied the
  // slot.
  return static_cast<int>(at - down.begin()) + 1;
}

// SDL's codes for printing keys already are code points and pass through unchanged. Keys without a
// character carry the scancode bit, so those not in the table, such as F1, become None.
Key keyOf(SDL_Keycode code) {
  static constexpr std::pair<SDL_Keycode, Key> KEYS[] = {
      {SDLK_BACKSPACE, Key::Backspace}, {SDLK_TAB, Key::Tab},       {SDLK_RETURN, Key::Enter},
      {SDLK_KP_ENTER, Key::Enter},      {SDLK_DELETE, Key::Delete}, {SDLK_LEFT, Key::Left},
      {SDLK_RIGHT, Key::Right},         {SDLK_UP, Key::Up},         {SDLK_DOWN, Key::Down},
      {SDLK_HOME, Key::Home},           {SDLK_END, Key::End},       {SDLK_PAGEUP, Key::PageUp},
      {SDLK_PAGEDOWN, Key::PageDown},   {SDLK_ESCAPE, Key::Back},   {SDLK_AC_BACK, Key::Back},
      {SDLK_AC_SEARCH, Key::Search},    {SDLK_MENU, Key::Menu},     {SDLK_APPLICATION, Key::Menu}};
  for (auto [from, to] : KEYS)
    if (from == code) return to;
  return code < SDLK_SCANCODE_MASK ? static_cast<Key>(code) : Key::None;
}

void handleKey(const SDL_KeyboardEvent& event) {
  auto held = [&](int mask) { return (event.keysym.mod & mask) != 0; };
  KeyEvent key(event.type == SDL_KEYDOWN ? KEY_DOWN : KEY_UP, keyOf(event.keysym.sym), held(KMOD_SHIFT),
               held(KMOD_CTRL | KMOD_GUI), held(KMOD_ALT));
  key.repeated = event.repeat != 0;
  Application::key(key);
}

void handleMouse(const SDL_Event& event, const Window& window) {
  // True while the mouse controls a second finger, mirrored at the centre, to simulate a pinch.
  static bool mirrored = false;
  bool isButton = event.type != SDL_MOUSEMOTION;
  // The button fields may be read only for button events, since the event is a union; hence the
  // test of isButton first.
  if (isButton && event.button.button != SDL_BUTTON_LEFT) return;
  Point ratio = window.pixelRatio(), size = window.size();
  int x = isButton ? event.button.x : event.motion.x, y = isButton ? event.button.y : event.motion.y;
  // With a pixel ratio of 2, a mouse position of 100 becomes 200.
  Point at{static_cast<float>(x) * ratio.x, static_cast<float>(y) * ratio.y};
  bool isDown = !isButton && event.motion.state & SDL_BUTTON_LMASK;
  TouchPhase phase = event.type == SDL_MOUSEBUTTONDOWN ? TouchPhase::Began
                     : isButton                        ? TouchPhase::Ended
                     : isDown                          ? TouchPhase::Moved
                                                       : TouchPhase::Hover;
  // Decided only at the press and kept until the next one. If Ctrl were read on each event,
  // releasing it during a drag would leave touch 1 without an end.
  if (phase == TouchPhase::Began)
    mirrored = Application::switches().simulatesMultiTouch && SDL_GetModState() & KMOD_CTRL;
  Application::touch(0, phase, at);
  // In a window of 800 x 600, a mouse at (100, 200) puts the second finger at (700, 400).
  if (mirrored && phase != TouchPhase::Hover) Application::touch(1, phase, {size.x - at.x, size.y - at.y});
}

}  // namespace

void handleInput(const SDL_Event& event, const Window& window) {
  switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
    case SDL_MOUSEMOTION: handleMouse(event, window); break;
    case SDL_MOUSEWHEEL: {
      int x = 0, y = 0;
      SDL_GetMouseState(&x, &y);
      Point ratio = window.pixelRatio();
      // Undoes the system's flipped direction. SDL counts scrolling up as positive, so the
      // vertical amount is also negated below: a normal step of 1 upwards arrives as -1.
      float sign = event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -1.f : 1.f;
      Application::wheel({static_cast<float>(x) * ratio.x, static_cast<float>(y) * ratio.y},
                         {event.wheel.preciseX * sign, -event.wheel.preciseY * sign});
      break;
    }
    case SDL_FINGERDOWN:
    case SDL_FINGERUP:
    case SDL_FINGERMOTION: {
      bool ends = event.type == SDL_FINGERUP;
      // Must run before the multi-touch test, so that the slots of ignored fingers are also freed
      // when they lift.
      int number = fingerNumber(event.tfinger.fingerId, ends);
      if (number > 1 && !Application::switches().multiTouch) break;
      // SDL gives finger positions as fractions: 0.5 in a drawable 1080 pixels wide becomes 540.
      Application::touch(number,
                         event.type == SDL_FINGERDOWN ? TouchPhase::Began
                         : ends                       ? TouchPhase::Ended
                                                      : TouchPhase::Moved,
                         {event.tfinger.x * window.size().x, event.tfinger.y * window.size().y});
      break;
    }
    case SDL_KEYDOWN:
    case SDL_KEYUP: handleKey(event.key); break;
    case SDL_TEXTINPUT: TextInput::entered()(madeWhole(event.text.text)); break;
    case SDL_TEXTEDITING: TextInput::composing()(madeWhole(event.edit.text), event.edit.start); break;
    case SDL_TEXTEDITING_EXT: {
      // The receiver of this event owns its text. The pointer frees it after the listeners have
      // run, even if one throws.
      std::unique_ptr<char, decltype(&SDL_free)> text(event.editExt.text, SDL_free);
      TextInput::composing()(madeWhole(text.get()), event.editExt.start);
      break;
    }
  }
}

void TextInput::start(const Rect& field) {
  isWriting = true;
  if (!hasVideo()) return;
  const Rect pixels = Application::toDevice(field);
  const Point ratio = Application::pixelRatio();
  // SDL expects window units, so the device pixels are divided by the ratio: 300 at a ratio of 2
  // becomes 150.
  SDL_Rect place{static_cast<int>(pixels.x / ratio.x), static_cast<int>(pixels.y / ratio.y),
                 static_cast<int>(pixels.width / ratio.x), static_cast<int>(pixels.height / ratio.y)};
  SDL_SetTextInputRect(&place);
  // Starting again reopens an on-screen keyboard that was closed. Without one it would only cancel a running
  // composition.
  if (!SDL_IsTextInputActive() || SDL_HasScreenKeyboardSupport()) SDL_StartTextInput();
}
void TextInput::stop() {
  isWriting = false;
  if (hasVideo()) SDL_StopTextInput();
}
bool TextInput::isActive() { return isWriting; }
Signal<Text>& TextInput::entered() {
  // Created at the first call and never destroyed, so the reference stays valid even while the
  // process exits.
  static auto* signal = new Signal<Text>;
  return *signal;
}
Signal<Text, int>& TextInput::composing() {
  static auto* signal = new Signal<Text, int>;
  return *signal;
}

Text Clipboard::text() {
  if (!hasVideo()) return localClipboard;
  // SDL returns a copy that the caller must release with SDL_free.
  std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
  return text ? madeWhole(text.get()) : Text();
}
void Clipboard::setText(const Text& text) {
  localClipboard = text;
  if (hasVideo()) SDL_SetClipboardText(text.c_str());
}

}  // namespace engine
