/*
 * Edits a UTF-8 text with cursor, selection and unfinished input-method composition, and displays
 * it through a TextField. The cursor and the selection's anchor are byte offsets into text_, but
 * the field shows the composition inserted at the cursor, or dots for a password, so offsets pass
 * through toShown() and fromShown(). Typed, pasted and composed input reaches text_ through
 * replaceSelection(); show() then rebuilds the field and scrolls to the cursor. One editor at a
 * time has the focus: setFocus() connects the key and input listeners, and clearFocus()
 * disconnects them and keeps a pending composition.
 */
#include "engine/text/text_editor.h"

#include "engine/app/application.h"
#include "engine/core/utf8.h"

namespace engine {

constexpr i64 BLINK_TIME = 530;
constexpr int KEY_PRIORITY = 100;  // before other key listeners
constexpr float CURSOR_WIDTH = 2;
constexpr u32 SELECTION_COLOR = 0x3390FF;
constexpr std::string_view DOT = "•";  // replaces each character of a password

// Weak, so that having the focus does not keep an editor alive.
static Weak<TextEditor>& focused() {
  static Weak<TextEditor> editor;
  return editor;
}

static u32 size32(std::string_view text) { return static_cast<u32>(text.size()); }

// The pattern lists characters and ranges, as in "0-9a-f_". A '-' at its beginning or end stands
// for itself, and an empty pattern allows everything.
static bool isAllowed(std::string_view pattern, char32_t character) {
  if (pattern.empty()) return true;
  for (std::size_t at = 0; at < pattern.size();) {
    char32_t first = nextChar(pattern, at), last = first;
    if (at + 1 < pattern.size() && pattern[at] == '-') last = nextChar(pattern, ++at);
    if (character >= first && character <= last) return true;
  }
  return false;
}

// Steps back over UTF-8 continuation bytes (10xxxxxx) to the start of a character: in "aé", 3
// leads to 1. Offset 0 stays 0.
static u32 previousChar(std::string_view text, u32 offset) {
  while (offset > 0 && (static_cast<u8>(text[--offset]) & 0xC0) == 0x80) {
  }
  return offset;
}

// Collects the editors that can be tapped, in drawing order.
static void findEditors(Container& in, List<TextEditor*>& found) {
  for (const Ref<DisplayObject>& child : in.children()) {
    if (!child->visible()) continue;
    if (auto* editor = dynamic_cast<TextEditor*>(child.get())) {
      const Rect place = editor->bounds(editor->stage());
      // An editor whose centre is covered by another object is left out, so Tab does not lead to a
      // field hidden behind something else.
      if (editor->stage()->hitTest({place.x + place.width / 2, place.y + place.height / 2}) == editor)
        found.push_back(editor);
    } else if (auto* container = dynamic_cast<Container*>(child.get())) {
      findEditors(*container, found);
    }
  }
}

TextEditor::TextEditor() : field_(add<TextField>()), prompt_(add<TextField>()) {
  prompt_->setAlpha(0.5f);
  setClip(Rect{0, 0, size_.x, size_.y});
  addEventListener(TOUCH, this, &TextEditor::onTouch);
  show();
}

void TextEditor::setText(Text text) {
  std::erase(text, '\r');  // converts line ends of other systems
  // An unchanged text sends no CHANGE, so a listener that sets the same text again causes no
  // endless loop.
  if (text == text_) return;
  text_ = std::move(text);
  composition_.clear();
  // Keeps the cursor position, because a listener may shorten the text while the player is typing.
  for (u32* place : {&anchor_, &cursor_})
    if (*place >= text_.size())
      *place = size32(text_);
    else
      *place = previousChar(text_, *place + 1);
  show();
  dispatchEventWith(CHANGE);
}

void TextEditor::setFormat(const TextFormat& format) {
  field_->setFormat(format);
  prompt_->setFormat(format);
  show();
}
void TextEditor::setPrompt(Text prompt) {
  prompt_->setText(std::move(prompt));
  show();
}
void TextEditor::setMultiline(bool multiline) {
  isMultiline_ = multiline;
  show();
}
void TextEditor::setPassword(bool password) {
  isPassword_ = password;
  show();
}
void TextEditor::setEditable(bool editable) {
  if (isEditable_ == editable) return;
  // setFocus() connects TextInput according to isEditable_, so the focus is given up before the
  // flag changes.
  clearFocus();
  isEditable_ = editable;
}
void TextEditor::setWidth(float width) {
  size_.x = std::max(0.f, width);
  show();
}
void TextEditor::setHeight(float height) {
  size_.y = std::max(0.f, height);
  show();
}

void TextEditor::dispose() {
  clearFocus();
  Container::dispose();
}

// A dot takes three bytes, so in the password "aé" the offset 3, behind two characters, becomes 6.
// The composition is not counted.
u32 TextEditor::toShown(u32 offset) const {
  if (!isPassword_) return offset;
  return static_cast<u32>(DOT.size()) * static_cast<u32>(countedLength(text_.substr(0, offset), false));
}
// The reverse of toShown(): in a password, 7 / 3 gives two characters, and their bytes are counted
// in text_. It knows nothing of a composition, which is why keys and touches do not move the
// cursor during one.
u32 TextEditor::fromShown(u32 offset) const {
  if (!isPassword_) return std::min(offset, size32(text_));
  return static_cast<u32>(cutToLength(text_, static_cast<int>(offset / DOT.size()), false).size());
}
// compositionCursor_ counts characters, so it is converted to bytes of the shown text before it is
// added.
u32 TextEditor::shownCursor() const {
  if (composition_.empty()) return toShown(cursor_);
  std::size_t composed = isPassword_ ? static_cast<std::size_t>(compositionCursor_) * DOT.size()
                                     : cutToLength(composition_, compositionCursor_, false).size();
  return toShown(cursor_) + static_cast<u32>(composed);
}

void TextEditor::show() {
  Text shown = text_;
  shown.insert(cursor_, composition_);
  if (isPassword_) {
    // Counted after the composition is inserted, so that its characters are hidden as well.
    int length = countedLength(shown, false);
    shown.clear();
    while (length-- > 0) shown += DOT;
  }
  setClip(Rect{0, 0, size_.x, size_.y});
  for (TextField* field : {field_, prompt_}) {
    field->setWordWrap(isMultiline_);
    field->setWidth(size_.x);
  }
  prompt_->setVisible(shown.empty());
  prompt_->setY(isMultiline_ ? 0 : (size_.y - prompt_->measure().y) / 2);
  field_->setText(std::move(shown));
  scrollToCursor();
}

void TextEditor::scrollToCursor() {
  Point text = field_->measure();
  // Leaves room for the cursor behind the last letter.
  text.x += CURSOR_WIDTH;
  // Comes before layout() is read, because the positions below depend on the field's width.
  if (!isMultiline_) field_->setWidth(text.x > size_.x ? 0 : size_.x);
  const TextLayout& layout = field_->layout();
  u32 at = shownCursor();
  const TextLayout::Line& line = layout.lineAt(at);
  float x = layout.xAt(line, at);
  // Scrolls only as far as needed and leaves no empty space behind the text.
  auto scroll = [](float present, float all, float view, float begin, float end) {
    if (all <= view) return 0.f;
    // With a text of 300, a view of 100 and position 0, a cursor at 150 to 152 moves the field to
    // -52, so that the cursor touches the right edge. Going back to 40 then gives -40, and it
    // touches the left edge. The beginning wins if both ends do not fit.
    return std::max(-begin, std::min(view - end, std::clamp(present, view - all, 0.f)));
  };
  field_->setX(scroll(field_->x(), text.x, size_.x, x, x + CURSOR_WIDTH));
  field_->setY(isMultiline_ ? scroll(field_->y(), text.y, size_.y, line.top, line.top + line.height)
                            : (size_.y - text.y) / 2);
  changed();
}

// Skips the search through the children, so a hit yields the editor itself, which findEditors()
// compares against.
DisplayObject* TextEditor::hitTest(Point local) { return DisplayObject::hitTest(local); }

void TextEditor::render(Painter& painter, const DrawState& state) {
  const TextLayout& layout = field_->layout();
  // Contains the field's scroll position, so rectangles in layout coordinates move with the text.
  Matrix place = state.matrix * field_->matrix();
  // Calls visit for the part of each line that lies between two offsets.
  auto eachLine = [&](u32 begin, u32 end, auto&& visit) {
    for (const TextLayout::Line& line : layout.lines) {
      if (end <= line.textBegin || begin > line.textEnd) continue;
      float left = layout.xAt(line, std::max(begin, line.textBegin));
      float right = layout.xAt(line, std::min(end, line.textEnd));
      visit(line, Rect{left, line.top, right - left, line.height});
    }
  };
  if (hasFocus_ && anchor_ != cursor_)
    eachLine(toShown(selectionBegin()), toShown(selectionEnd()), [&](const auto&, const Rect& rect) {
      painter.rect(rect, place, packColor(SELECTION_COLOR, state.alpha * 0.5f));
    });
  // The selection is painted before the text and lies under it; the composition's underline and
  // the cursor follow and lie on top.
  Container::render(painter, state);
  u32 color = packColor(format().color, state.alpha);
  if (!composition_.empty()) {
    // What the field shows beyond text_ is the composition. For a password of three characters and
    // two composed ones this is 15 - 9 = 6 bytes, two dots.
    u32 begin = toShown(cursor_), length = static_cast<u32>(field_->text().size()) - toShown(size32(text_));
    eachLine(begin, begin + length, [&](const auto& line, const Rect& rect) {
      painter.rect({rect.x, line.baseline + 2, rect.width, 1}, place, color);
    });
  }
  if (hasFocus_ && isCursorLit_) {
    const TextLayout::Line& line = layout.lineAt(shownCursor());
    painter.rect({layout.xAt(line, shownCursor()), line.top, CURSOR_WIDTH, line.height}, place, color);
  }
}

void TextEditor::setFocus() {
  if (!stage()) return;
  if (hasFocus_) {  // the player may have closed the on-screen keyboard
    if (isEditable_) TextInput::start(bounds(stage()));
    return;
  }
  // Must come before the assignment below, because the other editor's clearFocus() empties
  // focused().
  if (TextEditor* other = focused().get()) other->clearFocus();
  focused() = this;
  hasFocus_ = true;
  stage()->addEventListener(TOUCH, this, &TextEditor::onStageTouch);
  Application::events().addEventListener(KEY_DOWN, this, &TextEditor::onKey, KEY_PRIORITY);
  // An editor that is not editable still gets the focus and the keys, so its text can be selected
  // and copied.
  if (isEditable_) {
    TextInput::entered().add(this, &TextEditor::insert);
    TextInput::composing().add(this, &TextEditor::onComposing);
    TextInput::start(bounds(stage()));
  }
  blink();
  dispatchEventWith(FOCUS_IN);
}

void TextEditor::clearFocus() {
  if (!hasFocus_) return;
  Ref<TextEditor> alive(this);  // listeners may release the editor
  // Reset first: a nested call returns at once, and the insert() below does not start the blinking
  // again.
  hasFocus_ = false;
  focused() = {};
  stage()->removeEventListener(TOUCH, this, &TextEditor::onStageTouch);
  Application::events().removeEventListener(KEY_DOWN, this, &TextEditor::onKey);
  TextInput::entered().remove(this, &TextEditor::insert);
  TextInput::composing().remove(this, &TextEditor::onComposing);
  TextInput::stop();
  clearTimer(blink_);
  // Passes a copy, because insert() clears composition_. The usual filter and length limit apply
  // here too.
  if (!composition_.empty()) insert(Text(composition_));  // keeps an unfinished composition
  anchor_ = cursor_;
  changed();
  dispatchEventWith(FOCUS_OUT);
}

// Shows the cursor and restarts its blinking.
void TextEditor::blink() {
  clearTimer(blink_);
  isCursorLit_ = true;
  blink_ = setViewInterval(this, BLINK_TIME, [this] {
    isCursorLit_ = !isCursorLit_;
    changed();
  });
  changed();
}

// The anchor is the fixed end of the selection and the cursor the moving one; without selects both
// meet at the new place.
void TextEditor::moveCursor(u32 to, bool selects) {
  cursor_ = to;
  if (!selects) anchor_ = to;
  if (hasFocus_) blink();
  scrollToCursor();
}

// begin may lie behind end: select(5, 2) leaves the anchor at 5 and the cursor at 2. Both should
// be starts of characters.
void TextEditor::select(u32 begin, u32 end) {
  u32 size = size32(text_);
  anchor_ = std::min(begin, size);
  moveCursor(std::min(end, size), true);
}

void TextEditor::insert(const Text& typed) {
  Ref<TextEditor> alive(this);  // a FULL listener may release the editor
  Text kept;
  for (std::size_t at = 0; at < typed.size();) {
    char32_t c = nextChar(typed, at);
    // Control characters such as tabs are dropped. A line break depends on isMultiline_ alone, not
    // on the allowed characters.
    bool isWritten = c == '\n' ? isMultiline_ : c >= ' ' && c != 0x7F && isAllowed(allowed_, c);
    if (isWritten) appendChar(kept, c);
  }
  // Cleared before the field is rebuilt, or the confirmed text would appear twice.
  composition_.clear();
  if (maxLength_ > 0) {
    Text rest = text_;
    // The selection is about to be replaced, so it does not count: with a limit of 10 and 3 of 10
    // characters selected, 3 new ones fit.
    rest.erase(selectionBegin(), selectionEnd() - selectionBegin());
    const std::size_t written = kept.size();
    kept = cutToLength(kept, maxLength_ - countedLength(rest, wideAsTwo_), wideAsTwo_);
    if (kept.size() < written) dispatchEventWith(FULL);
  }
  // An empty text would make replaceSelection() delete the selection. show() is still needed to
  // remove the composition from the field.
  if (kept.empty())
    show();
  else
    replaceSelection(kept);
}

void TextEditor::replaceSelection(std::string_view with) {
  u32 begin = selectionBegin(), end = selectionEnd();
  if (begin == end && with.empty()) return;
  text_.replace(begin, end - begin, with);
  anchor_ = cursor_ = begin + size32(with);
  if (hasFocus_) blink();
  show();
  // Sent last, when text, cursor and field agree, because a listener may call setText().
  dispatchEventWith(CHANGE);
}

void TextEditor::onComposing(const Text& text, int cursor) {
  Ref<TextEditor> alive(this);
  // The first composed text removes the selection; later ones find none, and the call does
  // nothing.
  if (!text.empty()) replaceSelection({});
  composition_ = text;
  compositionCursor_ = cursor;
  show();
}

void TextEditor::onKey(KeyEvent& event) {
  // During a composition the keys are left to the input method. Keys not handled here go on to
  // other listeners.
  if (!composition_.empty() || !handleKey(event)) return;
  event.stopImmediatePropagation();
  event.preventDefault();
}

// Returns true if the editor has handled the key.
bool TextEditor::handleKey(const KeyEvent& event) {
  auto go = [&](u32 to) { return moveCursor(to, event.shift), true; };
  auto erase = [&](u32 other) {
    if (!isEditable_) return true;
    // Without a selection, the range from the cursor to other is selected and erased. At the end
    // of the text Delete gets other == cursor_, and nothing happens.
    if (anchor_ == cursor_) anchor_ = other;
    return replaceSelection({}), true;
  };
  // Left or Right without Shift first collapses a selection to its edge instead of moving on.
  bool hasSelection = anchor_ != cursor_ && !event.shift;
  switch (event.key) {
    case Key::Left: return go(hasSelection ? selectionBegin() : neighbour(-1));
    case Key::Right: return go(hasSelection ? selectionEnd() : neighbour(1));
    case Key::Up: return go(vertically(-1));
    case Key::Down: return go(vertically(1));
    case Key::Home: return go(lineEnd(false));
    case Key::End: return go(lineEnd(true));
    // Removes one code point, so an accent typed as a combining mark goes before its letter;
    // Delete takes both together.
    case Key::Backspace: return erase(previousChar(text_, cursor_));
    case Key::Delete: return erase(neighbour(1));
    case Key::Back: return clearFocus(), true;  // closes the keyboard first
    case Key::Tab: {
      List<TextEditor*> ring;
      findEditors(*stage(), ring);
      std::erase_if(ring, [](TextEditor* editor) { return !editor->isEditable_; });
      if (event.shift) std::ranges::reverse(ring);
      if (ring.empty()) return true;
      auto next = std::ranges::find(ring, this);
      // An editor that is not in the ring, such as a read-only one, continues with the first, and
      // the last wraps around.
      if (next == ring.end() || ++next == ring.end()) next = ring.begin();
      // Holds the target, because focus listeners run before select() is called.
      const Ref<TextEditor> editor(*next);
      editor->setFocus();
      editor->select(0, size32(editor->text_));
      return true;
    }
    case Key::Enter:
      if (!isMultiline_)
        dispatchEventWith(ENTER);
      else if (isEditable_)
        insert("\n");
      return true;
    default: break;
  }
  if (!event.control) return false;
  // A password is never copied to the clipboard; the shortcut still counts as handled.
  bool canCopy = !isPassword_ && anchor_ != cursor_;
  switch (i32 key = static_cast<i32>(event.key)) {
    case 'a': return select(0, size32(text_)), true;
    case 'c':
    case 'x':
      if (canCopy) Clipboard::setText(text_.substr(selectionBegin(), selectionEnd() - selectionBegin()));
      if (canCopy && isEditable_ && key == 'x') replaceSelection({});
      return true;
    case 'v':
      if (isEditable_) insert(Clipboard::text());
      return true;
    default: return false;
  }
}

// The next cursor position to the left or right; combining marks stay with their letter.
u32 TextEditor::neighbour(int direction) const {
  const TextLayout& layout = field_->layout();
  // Starts from the far end of the shown text and narrows down to the closest offset: with 0, 3
  // and 6 offered and the cursor at 3, right gives 6.
  u32 at = toShown(cursor_), best = direction < 0 ? 0 : size32(field_->text());
  auto offer = [&](u32 place) {
    if (direction < 0 ? place < at && place > best : place > at && place < best) best = place;
  };
  for (const TextLayout::Line& line : layout.lines) {
    offer(line.textBegin);
    offer(line.textEnd);
  }
  for (const TextLayout::Glyph& glyph : layout.glyphs) offer(glyph.offset);
  return fromShown(best);
}

u32 TextEditor::vertically(int lines) const {
  const TextLayout& layout = field_->layout();
  const TextLayout::Line& line = layout.lineAt(toShown(cursor_));
  // The line is an element of layout.lines, so the pointer difference is its index. Above the
  // first line the cursor goes to the start of the text, below the last to its end.
  auto target = &line - layout.lines.data() + lines;
  if (target < 0) return 0;
  if (target >= static_cast<std::ptrdiff_t>(layout.lines.size())) return size32(text_);
  const TextLayout::Line& other = layout.lines[static_cast<std::size_t>(target)];
  return fromShown(layout.offsetAt({layout.xAt(line, toShown(cursor_)), other.top + other.height / 2}));
}

u32 TextEditor::lineEnd(bool right) const {
  const TextLayout& layout = field_->layout();
  const TextLayout::Line& line = layout.lineAt(toShown(cursor_));
  // An extreme x picks the edge of the displayed line, so Home and End stop at a word wrap too.
  float x = right ? std::numeric_limits<float>::max() : std::numeric_limits<float>::lowest();
  return fromShown(layout.offsetAt({x, line.top + line.height / 2}));
}

void TextEditor::onTouch(TouchEvent& event) {
  constexpr int MOUSE = 0;
  const Touch* touch = event.getTouch(this);
  if (!touch) return;
  // A finger may be about to scroll, so it sets the focus when it is lifted; the mouse sets it at once.
  bool begins = touch->phase == (hasFocus_ || touch->id == MOUSE ? TouchPhase::Began : TouchPhase::Ended);
  // A finger lifted outside the editor does not give it the focus.
  begins = begins && hitTest(touch->location(this));
  if (begins) setFocus();
  if (!begins && !(hasFocus_ && touch->phase == TouchPhase::Moved)) return;
  if (!composition_.empty()) return;
  if (begins && touch->tapCount == 2) return select(0, size32(text_));
  // The first touch sets both ends of the selection; moves that follow drag the cursor and leave
  // the anchor. The location is relative to field_, which includes scrolling.
  moveCursor(fromShown(field_->layout().offsetAt(touch->location(field_))), !begins);
}

// A touch outside the editor removes the focus.
void TextEditor::onStageTouch(TouchEvent& event) {
  // Returns right after clearFocus(), whose listeners may have released the editor.
  for (const Touch& touch : event.touches)
    if (touch.phase == TouchPhase::Began && touch.target && !touch.target->isInside(this))
      return clearFocus();
}

}  // namespace engine
