/*
 * Builds five dialogs for a password of digits from one class and a table of forms. A Form names
 * the sections, the fields, the texts and the function that sends; PasswordDialog lays itself out
 * from it, and DialogOf turns each form into a type that can be registered. On confirmation the
 * fields are checked for length, the new password is compared with its repetition and with the old
 * one, and the texts go to the form's send. The dialogs reach one another by window id, through
 * links and buttons.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/kit.h"
#include "game/net/message/lock.h"

namespace game {
namespace {
using namespace LockCGMessage;
using namespace WindowType;

// Serves as the most a field accepts and as the length isComplete() demands, so a password has
// exactly eight digits.
constexpr int DIGITS = 8;

// The fields of the forms. A new password is typed twice, and both get a mark.
enum Field { CURRENT, OLD, NEW, AGAIN, FIELD_COUNT };
// Indexed by Field, as are inputs_, marks_ and Typed, so the rows have to keep the order of the
// enum.
constexpr struct {
  Words caption, tooShort;
  const char* name = nullptr;
} FIELDS_SHOWN[FIELD_COUNT] = {{"Password.proPassword", "Password.lengthtip0", "input_lock"},
                               {"Password.oldmima", "Password.lengthtip", "input_lock_old"},
                               {"Password.setMima", "Password.lengthtip2", "input_lock_new"},
                               {"Password.confirmMima", "Password.lengthtip3", "input_lock_again"}};
using Typed = std::array<Text, FIELD_COUNT>;

enum class Ways { None, Links, Buttons };  // to the dialogs that change and remove the password

// From one entry to another: whichever of them the server's numbers have opened, the player can get to the
// one he needs.
struct Detour {
  Words says;
  i32 dialog = 0;
};

// Describes one dialog. A detour whose dialog is 0 means that there is none. With Ways::Buttons no
// confirm button is made, so send may stay null if the form has no fields either; any other form
// has to set it, because confirm() calls it without a test.
struct Form {
  struct Section {
    Words heading;
    List<Field> fields;
  };
  Words title = "Password.title";
  bool hasHelp = true;
  List<Section> sections;
  Ways ways = Ways::None;
  Words note = {};
  Detour detour = {};
  Words button = "common.confirm";
  void (*send)(const Typed&) = nullptr;
};

const Form SET{.sections = {{"Password.setMima", {NEW, AGAIN}}},
               .note = "Password.passwordlengthTip",
               .detour = {"Password.hasOne", WINDOW_PASSWORD_UNLOCK},
               .send = [](const Typed& typed) { CG_LOCK_PASSOWRD(typed[NEW]); }};
const Form UNLOCK{.sections = {{"Password.setMima", {CURRENT}}},
                  .ways = Ways::Links,
                  .note = "Password.passwordDescc",
                  .detour = {"Password.hasNone", WINDOW_PASSWORD_SET},
                  .send = [](const Typed& typed) { CG_LOCK_AUTHORIZE(typed[CURRENT]); }};
// Its section is a heading without fields, and the two buttons take the place of the confirm
// button, so there is nothing to send.
const Form PROTECTED{.sections = {{"Password.proPasswording", {}}},
                     .ways = Ways::Buttons,
                     .note = "Password.closeProDesc",
                     .detour = {"Password.stillLocked", WINDOW_PASSWORD_UNLOCK}};
// The repetition is compared in confirm() and not sent; the server gets the old password and one
// copy of the new.
const Form CHANGE_IT{.title = "Password.changeTitle",
                     .hasHelp = false,
                     .sections = {{"Password.oldPass", {OLD}}, {"Password.newPass", {NEW, AGAIN}}},
                     .send = [](const Typed& typed) { CG_LOCK_UPDATE_PASSOWRD(typed[OLD], typed[NEW]); }};
const Form REMOVE{.sections = {{"Password.proPasswordConfirm", {CURRENT}}},
                  .note = "Password.closeProTip",
                  .button = "Password.closePro",
                  .send = [](const Typed& typed) { CG_LOCK_SHUTDOWN(typed[CURRENT]); }};

// It stays open with what was typed until the server closes it.
class PasswordDialog : public DialogFlat {
 public:
  explicit PasswordDialog(const Form& form)
      : DialogFlat({.title = form.title,
                    .width = 829,
                    .height = 520,
                    .textures = "passwordProtect",
                    .textureID = WINDOW_PASSWORD_SET,
                    .releasesTextures = true}),
        form_(form) {}

 private:
  static constexpr float LEFT = 236, WIDTH = 560, BUTTONS = 436;

  void initialize() override {
    constexpr i32 HELP = 82;
    addPanel({24, 66, 781, 354});
    addImage({40, 130, 190, 220}, "mm_lock");
    float y = 84;
    // Sections are stacked by moving y down: 48 for a heading, 68 for a field, 8 after a section.
    // For SET the heading is at 84, the fields are at 132 and 200, and y ends at 276.
    for (const Form::Section& section : form_.sections) {
      addHeading({LEFT, y, WIDTH}, section.heading);
      y += 48;
      // exchange() hands the line its own y and moves y on to the next line in one step.
      for (Field field : section.fields) addLine(field, std::exchange(y, y + 68));
      y += 8;
    }
    if (form_.ways == Ways::Links) {
      addLink({LEFT + 60, y}, "Password.changePassword", WINDOW_PASSWORD_CHANGE);
      addLink({LEFT + 320, y}, "Password.closePro", WINDOW_PASSWORD_CLOSE);
      y += 52;
    }
    constexpr float DETOUR = 376, END = 408;
    // The note fills what is left above the detour, or above the end of the panel if there is no
    // detour. In SET that is 376 - 276, a height of 100, so a form with more fields leaves less
    // room for its note.
    if (!form_.note.isEmpty())
      addText({LEFT + 10, y, WIDTH - 20, (form_.detour.dialog ? DETOUR : END) - y}, form_.note,
              {.html = true});
    if (form_.detour.dialog) addLink({LEFT + 10, DETOUR}, form_.detour.says, form_.detour.dialog);
    if (form_.ways == Ways::Buttons) {
      addButton({170, BUTTONS, 220}, "Password.closePro",
                [] { WindowManager::showWindow(WINDOW_PASSWORD_CLOSE); }, {.style = Looks::SECOND_BUTTON});
      addButton({440, BUTTONS, 220}, "Password.changePassword",
                [] { WindowManager::showWindow(WINDOW_PASSWORD_CHANGE); });
    } else {
      addButton({305, BUTTONS, 220}, form_.button, &PasswordDialog::confirm, {.name = "btn_lock_send"});
    }
    if (form_.hasHelp) addHelp({36, 76}, HELP, "Password.title", Align::Left);
  }

  void addLine(Field field, float y) {
    addLabel({LEFT, y, 160, 54}, FIELDS_SHOWN[field].caption, {.align = Align::Right, .shrinks = true});
    // Fields that the form doesn't list keep a null here. The other methods go through all fields
    // and have to test for it.
    InputField* input = inputs_[field] =
        addInput({LEFT + 174, y, 230, 54}, {.maxLength = DIGITS, .secret = true});
    input->editor()->setAllowedCharacters("0-9");
    input->setName(FIELDS_SHOWN[field].name);
    input->addEventListener(ENTER, this, &PasswordDialog::confirm);
    // Relies on NEW and AGAIN being last in the enum: CURRENT and OLD stop here and get neither a
    // check button nor a mark.
    if (field < NEW) return;
    addButton({LEFT + 412, y + 3, 100, 48}, "Password.check", [this, field] { isComplete(field); },
              {.style = Looks::SECOND_BUTTON});
    marks_[field] = addImage({LEFT + 520, y + 9, 36, 36}, {});
  }

  void addLink(const Rect& at, Words says, i32 dialog) {
    GLabel* link = addLabel(at, "<u>" + says.text() + "</u>", {.style = Looks::GOOD, .html = true});
    whenTapped(link, this, [dialog] { WindowManager::showWindow(dialog); });
  }

  // The position has to be worked out from the scaled size, or the dialog would sit off centre. A
  // width of 829 becomes 696.36, which on a stage 1136 wide gives an x of 219.82.
  void onResize() override {
    constexpr float SCALE = 0.84f;
    setScale(SCALE);
    setPosition((StageManager::width() - m_width * SCALE) / 2,
                (StageManager::height() - m_height * SCALE) / 2);
  }
  // Marks from an earlier opening are hidden, since onClose() has emptied the fields they judged.
  void onOpen() override {
    onResize();
    for (GImage* mark : marks_)
      if (mark) mark->setVisible(false);
  }
  // Typed passwords are wiped on closing, so they are not there when the dialog is opened again.
  void onClose() override {
    for (InputField* input : inputs_)
      if (input) input->setText({});
  }

  // Checks one field and tells the player at once, by the mark if the field has one and by a
  // bubble if it is too short. The check button uses it for that effect alone, confirm() also for
  // the result.
  bool isComplete(Field field) {
    const bool holds = inputs_[field]->text().size() == DIGITS;
    if (GImage* mark = marks_[field]) {
      mark->setTexture(texture(holds ? "mm_gou" : "mm_cha"));
      mark->setVisible(true);
    }
    if (!holds) TipManager::bubble(tr(FIELDS_SHOWN[field].tooShort));
    return holds;
  }

  // Goes through the fields in the order of the enum and stops at the first incomplete one, so the
  // player gets one tip at a time. Nothing is sent before all checks have passed.
  void confirm() {
    Typed typed;
    for (Field field : {CURRENT, OLD, NEW, AGAIN}) {
      if (!inputs_[field]) continue;
      if (!isComplete(field)) return;
      typed[field] = inputs_[field]->text();
    }
    // Missing fields leave empty texts in typed. In a form without a new password both sides are
    // empty and therefore equal, so the check lets it pass.
    if (typed[NEW] != typed[AGAIN]) return TipManager::bubble(tr("Password.diftips"));
    // The test for OLD is needed for the same reason: when unlocking, NEW and OLD are both empty,
    // and without it the form would be refused as an unchanged password.
    if (inputs_[OLD] && typed[NEW] == typed[OLD]) return TipManager::bubble(tr("Password.diftips2"));
    form_.send(typed);
  }

  // A reference is enough, because the forms are constants that live as long as the program.
  const Form& form_;
  std::array<InputField*, FIELD_COUNT> inputs_{};
  std::array<GImage*, FIELD_COUNT> marks_{};
};

// Makes a separate type with a default constructor for each form. A reference can be a template
// argument here because the forms have static storage.
template <const Form& form>
struct DialogOf final : PasswordDialog {
  DialogOf() : PasswordDialog(form) {}
};
const ViewClass<DialogOf<SET>> passwordSetWins{"PasswordSetWins", WINDOW_PASSWORD_SET};
const ViewClass<DialogOf<UNLOCK>> unlockWin{"UnlockWin", WINDOW_PASSWORD_UNLOCK};
const ViewClass<DialogOf<PROTECTED>> passwordProtectDesc{"PasswordProtectDesc", WINDOW_PASSWORD_DESC};
const ViewClass<DialogOf<CHANGE_IT>> passwordChangeWin{"PasswordChangeWin", WINDOW_PASSWORD_CHANGE};
const ViewClass<DialogOf<REMOVE>> passwordConfirmClose{"PasswordConfirmClose", WINDOW_PASSWORD_CLOSE};

}  // namespace
}  // namespace game
