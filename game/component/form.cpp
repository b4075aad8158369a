#include "game/component/form.h"

#include "game/common/managers/tip_manager.h"

namespace game {

FormField::FormField(Parts* view, const Rect& at, Words caption, const InputLook& look) : Group(view) {
  constexpr float kMark = 44;
  float height = at.height > 0 ? at.height : 48, width = at.width > 0 ? at.width : 420;
  addLabel({0, 0, CAPTION, height}, caption, {.style = StyleManager::STYLE_BLACK_24});
  input = addInput({CAPTION, 0, width - CAPTION - kMark, height}, look);
  mark_ = addImage({width - kMark + 8, (height - 32) / 2, 32, 32}, {}, {.hidden = true});
}

Text FormField::text() const { return StringUtil::trim(input->text()); }

void FormField::setMark(bool isAccepted) {
  auto mark = texture(isAccepted ? "name_available" : "name_error");
  mark_->setTexture(mark ? mark : texture(isAccepted ? "check_selected" : "red"));
  mark_->setVisible(true);
}
void FormField::clearMark() { mark_->setVisible(false); }

bool passes(DisplayObject* view, std::initializer_list<FormCheck> checks) {
  for (const FormCheck& check : checks) {
    if (check.holds) {
      if (check.accepts && check.field) check.field->setMark(true);
      continue;
    }
    TipManager::bubble(check.says.text(), view, {.size = 25, .bold = true});
    if (check.field) check.field->setMark(false), check.field->input->editor()->setFocus();
    return false;
  }
  return true;
}

}  // namespace game
