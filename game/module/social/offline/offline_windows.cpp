/*
 * Two windows for the assistant that works while the player is away: one sets it up, the other
 * reports what it did. The buttons of the settings window send requests, and its contents follow
 * the panel messages that fill() receives. Its two amounts are either on show or being edited, and
 * a panel may arrive in the middle of editing, so much of the code protects what is being typed.
 * The report's button leads back to the settings by asking for a new panel.
 */
#include "framework/util/number_formatter.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/social/autoAssist/assistant_dialog.h"
#include "game/net/message/autooffline.h"

namespace game {
namespace {
using namespace AutoofflineCGMessage;
using namespace AutoofflineGCMessage;

Ref<Texture> iconOf(i32 capitalType) { return StyleManager::getTexture(CapitalType::getIcon(capitalType)); }

class OfflineSetWindow final : public AssistantDialog {
 public:
  OfflineSetWindow() : AssistantDialog("Offline.title") {}

  void fill(const Of<GC_AUTO_OFFLINE_PANEL>& panel) {
    hasPanel_ = true;
    // The two buttons share one place, and offOn decides which is seen: above zero the assistant
    // is on and can be closed. A tap on either just sends the request; the buttons change places
    // when the next panel comes.
    open_->setVisible(panel.offOn <= 0);
    close_->setVisible(panel.offOn > 0);
    // Editing goes on unless the fields still hold exactly what confirm() sent. If 500 and 20 were
    // sent and are still there, this panel ends the editing; if the player has meanwhile typed
    // 5000, it continues. Before a confirm() confirmed_ is empty, which differs from each written
    // pair, so an unrelated panel cannot end the editing either.
    const bool isEditing = editing_->visible() && written() != confirmed_;
    // Has to come after the comparison above, because setEditing() clears confirmed_.
    if (!isEditing) setEditing(false);
    food_.show(panel.food, isEditing);
    tokens_.show(std::to_string(panel.specialToken), isEditing);
    cities_->show(panel.attackCities);
    hours_->setText(tr("Offline.viptime", panel.time));
    showEndDate(panel.endTime);
  }

 private:
  static constexpr float OWN = LEFT + 70, BAG = LEFT + 340, COLUMN = 220;

  void initialize() override {
    constexpr i32 HELP = 76;
    addAdvice("Offline.desc");

    addSection(64, 226, "Offline.aim");
    addLabel({LEFT, 112, WIDTH}, "autoAssist.autoCities", {.style = Looks::CAPTION, .align = Align::Center});
    cities_ = put({LEFT + 15, 146}, make<AutoAssistCities>(this));
    hours_ = addLabel({LEFT + 30, 214, 390}, {}, {.style = Looks::SMALL, .shrinks = true});
    addLabel({LEFT + 30, 244, 390}, "Offline.viptime2", {.style = Looks::HINT, .shrinks = true});
    open_ = addButton({LEFT + 430, 216}, "autoAssist.open", [] { CG_AUTO_OFFLINE_ATTACK(1); });
    close_ = addButton({LEFT + 430, 216}, "autoAssist.close", [] { CG_AUTO_OFFLINE_ATTACK(0); },
                       {.style = Looks::SECOND_BUTTON, .hidden = true});

    addSection(300, 274, "Offline.finishCost");
    addLabel({OWN, 346, COLUMN}, "Offline.own", {.style = Looks::CAPTION});
    addLabel({BAG, 346, COLUMN}, "Offline.offBag", {.style = Looks::CAPTION});
    addAmount({OWN, 386, COLUMN})->follow(CapitalType::FOOD);
    // The remembered amount has to equal the text the field starts with. show() then takes the
    // field for untouched, and the first panel may replace the "0" even during editing.
    food_ = {addDigits(378, "input_offline_food"), "0"};
    food_.field->setText("0");
    addAmount({OWN, 442, COLUMN})->follow(CapitalType::SPECIAL_TOKEN);
    tokens_ = {addDigits(434, "input_offline_tokens")};
    showing_ = addGroup({MIDDLE - 188, 502});
    showing_->addButton({}, "Offline.offLineReturn", CG_AUTO_OFFLINE_RESOURCE_RESTORE,
                        {.style = Looks::SECOND_BUTTON});
    showing_->addButton({208, 0}, "Offline.offLineSet", [this] { setEditing(true); });
    // Lies in the same place as showing_; setEditing() makes one of the two visible.
    editing_ = addGroup({MIDDLE - 188, 502});
    editing_->addButton({}, "common.confirm", &OfflineSetWindow::confirm);
    editing_->addButton({208, 0}, "common.cancel", [this] { setEditing(false); },
                        {.style = Looks::SECOND_BUTTON});
    canBeLeft(editing_, [this] { setEditing(false); });

    addEndDate(586);
    addHelp({352, 70}, HELP, "Offline.title", Align::Left);
    asksUnlessGiven(CG_AUTO_OFFLINE_PANEL);
  }
  // The window may have been closed in the middle of editing, so an opening starts with locked
  // fields.
  void onOpen() override { setEditing(false); }

  // What the offline bag holds. What the player is typing stays, whatever the server tells.
  struct Supply {
    InputField* field = nullptr;
    Text told;
    // Outside editing the new amount is written without a condition. During editing it is written
    // only over an untouched field: with 300 told and 300 in the field, a new 450 replaces it, but
    // a typed 35 stays. In both cases 450 is remembered for the next comparison.
    void show(const Text& amount, bool isEditing) {
      if (!isEditing || field->text() == told) field->setText(amount);
      told = amount;
    }
  };
  InputField* addDigits(float y, const char* name) {
    InputField* field = addInput({BAG, y, COLUMN, 46}, {.maxLength = 10, .size = 22});
    field->editor()->setAllowedCharacters("0-9");
    field->setName(name);
    return field;
  }
  // Besides switching the buttons and the fields, this forgets the confirmed pair. Otherwise a
  // pair sent in an earlier round of editing could end a new one as soon as the same amounts were
  // typed again.
  void setEditing(bool isEditing) {
    showing_->setVisible(!isEditing);
    editing_->setVisible(isEditing);
    confirmed_.reset();
    for (InputField* field : {food_.field, tokens_.field}) {
      field->editor()->setEditable(isEditing);
      field->setAlpha(isEditing ? 1 : 0.7f);
    }
  }
  void confirm() {
    // Ten digits can be more than the wire holds.
    const double typed = textToNumber(tokens_.field->text()).value_or(0);
    // Food travels as text and needs no limit, while the tokens go as an i32. A typed 9999999999
    // is lowered to 2147483647, and an empty field sends 0. The limit is applied while the number
    // is still a double, since casting a double that is out of range to i32 is undefined.
    CG_AUTO_OFFLINE_RESOURCE_SET(food_.field->text(), static_cast<i32>(std::min<double>(typed, INT32_MAX)));
    // The text as typed is kept, not the limited number, because fill() compares it with the
    // fields. Editing stays open until that comparison succeeds or the player cancels.
    confirmed_ = written();
  }
  std::pair<Text, Text> written() const { return {food_.field->text(), tokens_.field->text()}; }

  AutoAssistCities* cities_ = nullptr;
  GLabel* hours_ = nullptr;
  GButton *open_ = nullptr, *close_ = nullptr;
  Supply food_, tokens_;
  std::optional<std::pair<Text, Text>> confirmed_;  // since he began to type
  Group *showing_ = nullptr, *editing_ = nullptr;
};
const ViewClass<OfflineSetWindow> offlineSetWindow{WindowType::WINDOW_OFFLINE_SET,
                                                   opensOn(GC_AUTO_OFFLINE_PANEL, &OfflineSetWindow::fill)};

// Gives the two largest units that apply and drops the rest. 45 gives seconds alone; 3725 gives 1
// hour and 2 minutes, as 3725 % 3600 is 125 and 125 / 60 is 2. A full 7200 still names its 0
// minutes.
Text getOfflineAssistTotalTime(i32 seconds) {
  constexpr i32 MINUTE = 60, HOUR = 3600;
  if (seconds < MINUTE) return tr("autoAssist.totalSecond", seconds);
  const Text minutes = tr("autoAssist.totalMinute", seconds % HOUR / MINUTE);
  return seconds < HOUR ? minutes : tr("autoAssist.totalHour", seconds / HOUR) + minutes;
}

// What the assistant has done while the player was away.
class OfflineFinishWindow final : public Dialog {
 public:
  OfflineFinishWindow() : Dialog({.title = "Offline.title", .width = 590, .height = 410}) {}

  void fill(const Of<GC_AUTO_OFFLINE_REPORT>& report) {
    // Puts the number in colour by means of HTML, so a label that gets this text has to be created
    // with .html = true.
    const auto counted = [](Words caption, const Text& number) {
      return tr(caption) + ColorUtil::addHtmlColor(Ink::VALUE, number);
    };
    time_->setText(tr("Offline.finishTip", getOfflineAssistTotalTime(report.time)));
    // The list is brought up to date first, so that selectAll() works on the current heroes.
    heroes_->updateList();
    heroes_->selectAll();
    kills_->setText(counted("Hangup.kill", report.kill));
    exp_->setText(counted("Hangup.exp", report.exp));
    spent_.show(report.costFood, report.costSpecialToken);
    left_.show(report.food, report.specialToken);
  }

 private:
  static constexpr float LEFT = 80, RIGHT = 420;

  struct Supplies {
    void show(const Text& amount, i32 count) const {
      // An empty amount is passed on as it is and does not go through the number formatter.
      food->show(iconOf(CapitalType::FOOD), amount.empty() ? amount : NumberFormatter::formatRound(amount));
      tokens->show(iconOf(CapitalType::SPECIAL_TOKEN), std::to_string(count));
    }
    Amount *food = nullptr, *tokens = nullptr;
  };
  void initialize() override {
    time_ = addLabel({20, 60, 550}, {}, {.align = Align::Center, .shrinks = true});
    heroes_ = put({25, 92}, make<GHerosSelector>("hero_fighting", nullptr, true));
    // The heroes are here to be looked at: without touch, a tap cannot undo the selection that
    // fill() makes.
    heroes_->setTouchable(false);
    heroes_->listHeros->editItemLayout().horizontalAlign = Align::Center;
    kills_ = addLabel({LEFT, 226, 220}, {}, {.style = Looks::CAPTION, .html = true});
    exp_ = addLabel({RIGHT - 90, 226, 220}, {}, {.style = Looks::CAPTION, .html = true});
    spent_ = addSupplies(260, "Offline.finishCost");
    left_ = addSupplies(296, "Offline.finishStock");
    // The answer to this request is the message that opens the settings window, so closing the
    // report leads there with the current stock.
    addButton({211, 340}, "card.btnClose", [this] {
      hide();
      CG_AUTO_OFFLINE_PANEL();
    });
  }
  // Makes one row, a caption with food and tokens beside it. Both rows use it, so what was spent
  // and what is left stand in the same columns.
  Supplies addSupplies(float y, Words caption) {
    addLabel({LEFT, y + 3, 160}, caption, {.style = Looks::CAPTION, .shrinks = true});
    return {addAmount({LEFT + 170, y, 150}), addAmount({RIGHT, y, 130})};
  }
  GLabel *time_ = nullptr, *kills_ = nullptr, *exp_ = nullptr;
  GHerosSelector* heroes_ = nullptr;
  Supplies spent_, left_;
};
const ViewClass<OfflineFinishWindow> offlineFinishWindow{
    WindowType::WINDOW_OFFLINE_FINISH, opensOn(GC_AUTO_OFFLINE_REPORT, &OfflineFinishWindow::fill)};

}  // namespace
}  // namespace game
