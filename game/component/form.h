#pragma once
#include "game/component/group.h"
#include "game/component/managers/tip_manager.h"

namespace game {

// A line of a form: its caption, where the player writes, and a mark that tells whether it will do.
class FormField final : public Group {
 public:
  static constexpr float CAPTION = 152, HEIGHT = 56;
  FormField(Parts* view, const Rect& at, Words caption, const InputLook& look);
  Text text() const { return StringUtil::trim(typed()); }
  const Text& typed() const { return input->text(); }
  void setText(Text text) { input->setText(std::move(text)); }
  void setEditable(bool editable) { input->editor()->setEditable(editable); }
  void setMark(bool isAccepted);
  void next(FormField* field);  // takes the cursor at the Enter key
  InputField* input;

 private:
  GImage* mark_;
};

// One thing that must hold before a form is sent.
struct FormCheck {
  bool holds;
  Words says;                  // what the player is told otherwise
  FormField* field = nullptr;  // gets the cursor then, and a mark
  bool accepts = false;        // holding, it is enough for the field's mark
  bool movesCursor = true;
};
struct FormJudge {
  BubbleArgs tells = {};
  bool movesCursor = true;  // not while the player is on his way to another field
};
// The first that does not hold is told over the view, and the form is not sent:
//   if (!passes(this, {{!account.empty(), "login.nullAccount", account_},
//                      {password.size() >= 6, "login.tipPW", password_, true},
//                      {confirmed == password, "login.tipConfirmPW", confirm_, true}}))
//     return;
bool passes(DisplayObject* view, std::initializer_list<FormCheck> checks, const FormJudge& judge = {});

}  // namespace game
