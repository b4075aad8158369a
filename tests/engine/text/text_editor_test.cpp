/*
 * Types, presses keys, composes and touches, and checks the text, the focus and the events of a
 * TextEditor. Input does not call the editor directly: characters go through the handlers of
 * TextInput, keys are events of Application, and touches enter through the Stage. The focus thus
 * decides which field receives what is typed, and each test starts with the fixture's one editor
 * focused.
 */
#include <gtest/gtest.h>

#include "engine/app/application.h"
#include "engine/core/utf8.h"
#include "engine/display/image.h"
#include "engine/text/text_editor.h"

using namespace engine;

namespace {

struct Writing : testing::Test {
  Stage stage;
  // The stage keeps the editor alive, so this pointer must not be used once the editor has been
  // removed.
  TextEditor* editor = stage.add<TextEditor>();
  int changes = 0;

  Writing() {
    editor->setFormat({.size = 20});
    editor->setSize(200, 30);
    editor->addEventListener(CHANGE, &stage, [this] { ++changes; });
    editor->setFocus();
  }
  void write(const Text& text) { TextInput::entered()(text); }
  bool press(Key key, bool shift = false, bool control = false) {
    KeyEvent event(KEY_DOWN, key, shift, control);
    Application::events().dispatchEvent(event);
    // Prevented means that the editor used the key; false leaves it to others, such as the input
    // method.
    return event.isPrevented();
  }
};

TEST_F(Writing, TabGoesToTheNextFieldThatCanBeWrittenIn) {
  stage.setStageSize(800, 600);
  List<TextEditor*> others;
  for (int row = 1; row <= 5; ++row) {
    others.push_back(stage.add<TextEditor>());
    others.back()->setY(50.f * static_cast<float>(row));
  }
  others[0]->setVisible(false);
  others[1]->setEditable(false);
  stage.add<Quad>(200.f, 40.f)->setY(others[2]->y());  // simulates a dialog above the input
  // Tab passes over the hidden, the locked and the covered field to others[3]. Backwards it skips
  // the same three, and from the first field it goes round to the last.
  press(Key::Tab);
  EXPECT_TRUE(others[3]->hasFocus());
  press(Key::Tab, true);
  EXPECT_TRUE(editor->hasFocus());
  press(Key::Tab, true);
  EXPECT_TRUE(others[4]->hasFocus());
}

TEST_F(Writing, AFullFieldMayBeDroppedByWhoHearsIt) {
  const Weak<TextEditor> watch(editor);
  editor->setMaxLength(2);
  editor->addEventListener(FULL, &stage, [this] { stage.removeChildren(); });
  // The third character exceeds the limit of 2, and the listener removes the editor while it is
  // still handling this input.
  write("abc");
  EXPECT_FALSE(watch);
}

TEST_F(Writing, KeysMoveSelectAndDelete) {
  write("曹操abc");
  press(Key::Backspace);
  EXPECT_EQ(editor->text(), "曹操ab");
  press(Key::Home);
  press(Key::Right);
  write("-");
  EXPECT_EQ(editor->text(), "曹-操ab");
  press(Key::Right, true);
  press(Key::Right, true);
  write("X");
  EXPECT_EQ(editor->text(), "曹-Xb");
  press(Key::Left);
  press(Key::Delete);
  EXPECT_EQ(editor->text(), "曹-b");
  press(Key{'a'}, false, true);
  press(Key{'x'}, false, true);
  EXPECT_EQ(editor->text(), "");
  press(Key{'v'}, false, true);
  press(Key{'v'}, false, true);
  EXPECT_EQ(editor->text(), "曹-b曹-b");
  EXPECT_FALSE(press(Key{'q'})) << "letters come as text";
  // Three writes, Backspace and Delete make five, the cut and the two pastes eight. Moving and
  // selecting do not count.
  EXPECT_EQ(changes, 8);
}

TEST_F(Writing, LimitsHoldWhileTyping) {
  editor->setMaxLength(10, true);
  // With true, wide characters count double: 4 for 曹操, 3 for abc and 2 for 诸 make 9, so 葛 would
  // reach 11 and is left out. An x still fits, 关 no longer.
  write("曹操abc诸葛亮");
  EXPECT_EQ(editor->text(), "曹操abc诸");
  write("x");
  write("关");
  EXPECT_EQ(editor->text(), "曹操abc诸x");
  // Six bytes are two characters of three bytes each. Replacing them frees 4, which 关羽 fills, so 张
  // is dropped.
  editor->select(0, 6);
  write("关羽张");
  EXPECT_EQ(editor->text(), "关羽abc诸x");

  editor->setText("");
  editor->setMaxLength(3);
  editor->setAllowedCharacters("0-9a-c-");
  // The last minus of the pattern stands for itself. Filtered characters do not use up the limit:
  // 1, -, c and 9 pass, and the first three fit.
  write("x1-d曹c9");
  EXPECT_EQ(editor->text(), "1-c");
  EXPECT_EQ(countedLength("a曹\U0001F600", true), 7);
}

TEST_F(Writing, AListenerMayCutTheText) {
  editor->addEventListener(CHANGE, &stage,
                           [this] { editor->setText(Text(cutToLength(editor->text(), 4, true))); });
  write("一二三");
  EXPECT_EQ(editor->text(), "一二");
  // The cursor stood behind the third character; it must follow the cut text, or Backspace would
  // miss 二.
  press(Key::Backspace);
  EXPECT_EQ(editor->text(), "一");
}

TEST_F(Writing, InputMethodsComposeAtTheCursor) {
  write("ab");
  press(Key::Left);
  TextInput::composing()("ni", 2);
  EXPECT_EQ(editor->text(), "ab") << "not written yet";
  EXPECT_FALSE(press(Key::Backspace)) << "the input method's key";
  write("你");
  TextInput::composing()("", 0);
  EXPECT_EQ(editor->text(), "a你b");
  TextInput::composing()("한", 1);
  // Losing the focus writes the unfinished syllable into the text; after that, no field is left to
  // take the input.
  editor->clearFocus();
  EXPECT_EQ(editor->text(), "a你한b") << "the last syllable counts";
  write("lost");
  EXPECT_EQ(editor->text(), "a你한b");
}

TEST_F(Writing, OneLineOrMany) {
  int entered = 0;
  editor->addEventListener(ENTER, &stage, [&] { ++entered; });
  write("one\ntwo");
  press(Key::Enter);
  EXPECT_EQ(editor->text(), "onetwo");
  EXPECT_EQ(entered, 1);
  editor->setMultiline(true);
  press(Key::Enter);
  write("x\ny");
  EXPECT_EQ(editor->text(), "onetwo\nx\ny");
  press(Key::Up);
  press(Key::Up);
  press(Key::End);
  write("!");
  EXPECT_EQ(editor->text(), "onetwo!\nx\ny");
  EXPECT_EQ(entered, 1);
}

TEST_F(Writing, PasswordsAreNotShownOrCopied) {
  Clipboard::setText("old");
  editor->setPassword(true);
  write("密码ab");
  press(Key::Left);
  press(Key::Backspace);
  EXPECT_EQ(editor->text(), "密码b");
  press(Key{'a'}, false, true);
  press(Key{'c'}, false, true);
  EXPECT_EQ(Clipboard::text(), "old");
}

TEST_F(Writing, TouchesPlaceTheCursorAndMoveTheFocus) {
  auto* other = stage.add<TextEditor>();
  other->setPosition(0, 100);
  editor->setText("中文字");
  auto touch = [&](TouchPhase phase, float x, float y) {
    stage.touch(1, phase, {x, y});
    stage.flushTouches();
  };
  // Characters are 20 wide, so 22 is nearest to the place after 中, and 58 to the end. The drag
  // selects 文字, which x replaces.
  touch(TouchPhase::Began, 22, 10);
  touch(TouchPhase::Moved, 58, 10);
  touch(TouchPhase::Ended, 58, 10);
  write("x");
  EXPECT_EQ(editor->text(), "中x");
  touch(TouchPhase::Began, 10, 110);
  // A touch takes the focus away as it begins but gives it only when it ends, so a scroll that
  // starts on a field does not focus it.
  EXPECT_FALSE(editor->hasFocus());
  stage.cancelTouches();  // the touch became a scroll gesture
  EXPECT_FALSE(other->hasFocus());
  touch(TouchPhase::Began, 10, 110);
  touch(TouchPhase::Ended, 10, 110);
  EXPECT_TRUE(other->hasFocus());
  touch(TouchPhase::Began, 500, 500);
  EXPECT_FALSE(other->hasFocus());
  EXPECT_FALSE(TextInput::isActive());
  editor->setFocus();
  editor->removeFromParent();
  EXPECT_FALSE(TextInput::isActive());
}

}  // namespace
