#pragma once
#include "engine/app/input.h"
#include "engine/core/clock.h"
#include "engine/display/container.h"
#include "engine/text/text_field.h"

namespace engine {

inline constexpr EventType<> ENTER{"enter"};  // Enter was pressed in a single-line field
inline constexpr EventType<> FULL{"full"};    // typed or pasted text was cut off at the maximum length
inline constexpr EventType<> FOCUS_IN{"focusIn"};
inline constexpr EventType<> FOCUS_OUT{"focusOut"};

// An editable text with cursor, selection, keyboard and input method support, used by all input controls.
// Dispatches CHANGE whenever the text changes, by the player or by code.
//   auto* name = add<TextEditor>();
//   name->setSize(200, 30), name->setMaxLength(10, true), name->setPrompt("...");
class TextEditor : public Container {
 public:
  TextEditor();

  const Text& text() const { return text_; }
  void setText(Text text);
  const TextFormat& format() const { return field_->format(); }
  void setFormat(const TextFormat& format);
  void setPrompt(Text prompt);  // shown while the text is empty
  void setPromptFormat(const TextFormat& format) { prompt_->setFormat(format); }
  void setMultiline(bool multiline);  // Enter starts a new line, and long lines wrap
  void setPassword(bool password);
  void setEditable(bool editable);  // if false, text can still be selected and copied

  // The following limits apply to typed and pasted text. Characters: single ones and ranges, such as
  // "0-9a-z"; empty: all.
  void setAllowedCharacters(Text pattern) { allowed_ = std::move(pattern); }
  void setMaxLength(int length, bool wideAsTwo = false) {
    maxLength_ = length;
    wideAsTwo_ = wideAsTwo;
  }  // 0: no limit

  float width() const override { return size_.x; }
  float height() const override { return size_.y; }
  void setWidth(float width) override;
  void setHeight(float height) override;
  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds({0, 0, size_.x, size_.y}); }
  DisplayObject* hitTest(Point local) override;

  bool hasFocus() const { return hasFocus_; }
  bool isComposing() const { return !composition_.empty(); }  // keys belong to the input method then
  void setFocus();
  void clearFocus();
  // Byte offsets in the text. The cursor is placed at the end.
  void select(u32 begin, u32 end);
  u32 selectionBegin() const { return std::min(anchor_, cursor_); }
  u32 selectionEnd() const { return std::max(anchor_, cursor_); }

  void dispose() override;

 protected:
  void render(Painter& painter, const DrawState& state) override;
  void onRemovedFromStage() override { clearFocus(); }

 private:
  void insert(const Text& typed);
  void replaceSelection(std::string_view with);
  void onComposing(const Text& text, int cursor);
  void onKey(KeyEvent& event);
  bool handleKey(const KeyEvent& key);
  void onTouch(TouchEvent& event);
  void onStageTouch(TouchEvent& event);
  u32 neighbour(int direction) const;  // the next cursor position
  u32 vertically(int lines) const;
  u32 lineEnd(bool right) const;
  void moveCursor(u32 to, bool selects);
  void blink();
  void show();  // updates the display after a change
  void scrollToCursor();
  // Converts an offset to the displayed text, where a password consists of dots.
  u32 toShown(u32 offset) const;
  u32 fromShown(u32 offset) const;
  u32 shownCursor() const;

  Text text_, allowed_;
  Text composition_;           // unfinished text of an input method, shown at the cursor
  int compositionCursor_ = 0;  // in characters
  u32 anchor_ = 0, cursor_ = 0;
  int maxLength_ = 0;
  bool wideAsTwo_ = false, isMultiline_ = false, isPassword_ = false, isEditable_ = true;
  bool hasFocus_ = false, isCursorLit_ = false;
  TimerId blink_ = 0;
  Point size_{100, 24};
  TextField* field_ = nullptr;
  TextField* prompt_ = nullptr;
};

}  // namespace engine
