#pragma once
#include "game/component/group.h"
#include "game/component/managers/tip_manager.h"

namespace game {

// A row of a form: caption, input field, and an icon that shows whether the input is valid.
class FormField final : public Group {
 public:
  static constexpr float CAPTION = 152, HEIGHT = 56;
  FormField(Parts* view, const Rect& at, Words caption, const InputLook& look);
  Text text() const { return StringUtil::trim(typed()); }
  const Text& typed() const { return input->text(); }
  void setText(Text text) { input->setText(std::move(text)); }
  void setEditable(bool editable) { input->editor()->setEditable(editable); }
  void setMark(bool isAccepted);
  void next(FormField* field);  // the field that gets the focus when Enter is pressed
  InputField* input = nullptr;

 private:
  GImage* mark_ = nullptr;
};

// A condition that a form must meet before it is sent.
struct FormCheck {
  bool holds;
  Words says;                  // the message if the condition is not met
  FormField* field = nullptr;  // gets the focus and an error icon then
  bool accepts = false;        // true: if the condition is met, the field is marked as valid
  bool movesCursor = true;
};
struct FormJudge {
  BubbleArgs tells = {};
  bool movesCursor = true;  // false while the player is moving to another field
};
// Checks the conditions in order. For the first that is not met, shows its message and returns false:
//   if (!passes(this, {{!account.empty(), "login.nullAccount", account_},
//                      {password.size() >= 6, "login.tipPW", password_, true},
//                      {confirmed == password, "login.tipConfirmPW", confirm_, true}}))
//     return;
bool passes(DisplayObject* view, std::initializer_list<FormCheck> checks, const FormJudge& judge = {});

}  // namespace game
