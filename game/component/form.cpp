/*
 * Builds form rows of caption, input and mark, and checks a form's conditions up to the first that
 * fails. That one is explained in a bubble and, if it names a field, shown there.
 */
#include "game/component/form.h"

namespace game {

FormField::FormField(Parts* view, const Rect& at, Words caption, const InputLook& look) : Group(view) {
  constexpr float GAP = 12, MARK = 32, STAR = 28;
  float height = at.height > 0 ? at.height : HEIGHT, width = at.width > 0 ? at.width : 420;
  // With a width of 420 the box takes 212, from 164 to 376, and the mark starts one GAP later at
  // 388.
  const Rect box{CAPTION + GAP, 0, width - CAPTION - 2 * GAP - MARK, height};
  auto* name =
      addLabel({0, 0, CAPTION}, caption, {.style = StyleManager::STYLE_BLACK_24, .align = Align::Right});
  // The label's height is needed for centring it.
  name->validate();
  name->setY((height - name->height()) / 2);
  input = addInput(box, look);
  if (look.required) {
    input->setPadding(12, 8);
    auto* star = addImage({box.right() - STAR, (height - 16) / 2, 16, 16}, "dl-xinghao");
    // The star lies over the input, which should get the taps.
    star->setTouchable(false);
  }
  mark_ = addImage({width - MARK, (height - MARK) / 2, MARK, MARK}, {}, {.hidden = true});
}

void FormField::setMark(bool isAccepted) {
  mark_->setTexture(texture(isAccepted ? "name_available" : "name_error"));
  mark_->setVisible(true);
}

void FormField::next(FormField* field) {
  input->addEventListener(ENTER, field, [field] { field->input->editor()->setFocus(); });
}

bool passes(DisplayObject* view, std::initializer_list<FormCheck> checks, const FormJudge& judge) {
  for (const FormCheck& check : checks) {
    if (check.holds) {
      // A later condition on the same field can still turn this into the error icon.
      if (check.accepts && check.field) check.field->setMark(true);
      continue;
    }
    TipManager::bubble(check.says.text(), view, judge.tells);
    if (!check.field) return false;
    check.field->setMark(false);
    if (judge.movesCursor && check.movesCursor) check.field->input->editor()->setFocus();
    return false;
  }
  return true;
}

}  // namespace game
