/*
 * Leads the player through a change of name in two dialogs, and lists the lords who have changed
 * theirs. The first dialog asks for the terms and sends the typed name to be verified. If that
 * succeeds, terms and name go together through RENAME_ON_TERMS to the second dialog, which shows
 * the price and sends the decision. The list of lords is independent of these steps.
 */
#include "framework/util/string_util.h"
#include "game/base/country_names.h"
#include "game/base/server_date.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/capital_type.h"
#include "game/module/lord/majesty/openings.h"
#include "game/net/message/rename.h"

namespace game {
namespace {

using namespace RenameCGMessage;
using namespace RenameGCMessage;

class ChangeNameDialog final : public DialogFlat {
 public:
  ChangeNameDialog() : DialogFlat({.title = "ChangeName.titles", .width = 612, .height = 403}) {}

 private:
  void initialize() override {
    constexpr int LONGEST_NAME = 10;
    addLabel({50, 78, 512}, "ChangeName.ChangeNewNames", {.style = Looks::LARGE, .align = Align::Center});
    input_ = addInput({126, 120, 360, 50}, {.maxLength = LONGEST_NAME});
    input_->setName("rename_input");
    auto* terms = addColumn({50, 190, 512}, {.gap = 10, .align = Align::Center});
    vip_ = terms->addLabel({.width = 512}, {}, {.style = Looks::GOOD, .align = Align::Center});
    terms->addLabel({.width = 512}, "ChangeName.ChangeDesc", {.style = Looks::HINT, .align = Align::Center});
    // When the countdown ends, the line about the VIP level takes its place again.
    wait_ =
        terms->addCountdown({.width = 512}, ClockType::CLOCK_RENAME_CD,
                            {.says = "ChangeName.timeCds", .style = Looks::WARNING, .align = Align::Center},
                            [this] { showWait(false); });
    addButton({110, 324}, "common.confirm", &ChangeNameDialog::check);
    addButton({334, 324}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    showWait(false);

    asks(CG_RENAME_EDIT_NAME, GC_RENAME_EDIT_NAME, &ChangeNameDialog::showTerms);
    // By now terms_ holds the price from showTerms and the name from check. Without success the
    // second dialog does not open and the typed name stays in the field.
    hears(GC_RENAME_VERIFY_RESULT, [this](const auto& reply) {
      if (reply.success != 0) WindowManager::showWindow(RENAME_ON_TERMS, terms_);
    });
  }

  void onOpen() override { input_->setText({}); }

  // Keeps the price for the second dialog and shows the conditions in this one. A needVipLevel of
  // 0 leaves the VIP line empty, and a countDown of 0 keeps the waiting line hidden.
  void showTerms(const Of<GC_RENAME_EDIT_NAME>& terms) {
    terms_.needGolds = terms.needGold;
    terms_.isHaveProps = terms.isHaveProp;
    vip_->setText(terms.needVipLevel > 0 ? tr("ChangeName.ChangeVip", terms.needVipLevel) : Text());
    wait_->start(terms.countDown);
    showWait(terms.countDown > 0);
  }

  // Shows exactly one of the two lines, since they take turns in the same column.
  void showWait(bool waits) {
    vip_->setVisible(!waits);
    wait_->setVisible(waits);
  }

  // An empty field gives a hint and sends nothing. The name is stored before the request, because
  // the reply handler passes on terms_ and does not read the field again.
  void check() {
    if (input_->text().empty()) return TipManager::bubble(tr("ChangeName.ChangeTips"));
    terms_.curName = input_->text();
    CG_RENAME_VERIFY_NEWNAME(terms_.curName);
  }

  RenameTerms terms_;
  InputField* input_ = nullptr;
  GLabel* vip_ = nullptr;
  Countdown* wait_ = nullptr;
};
const ViewClass<ChangeNameDialog> changeNameDialog{WindowType::WINDOW_CHANGENAME};

class ChangeNameConfirm final : public DialogFlat {
 public:
  ChangeNameConfirm()
      : DialogFlat({.title = "ChangeName.titles",
                    .width = 570,
                    .height = 337,
                    .textures = "mainCity",
                    .textureID = 42}) {}

 private:
  void initialize() override {
    addLabel({40, 76, 490}, "ChangeName.confirmTip", {.align = Align::Center});
    name_ = addLabel({40, 118, 490}, {}, {.style = Looks::TITLE, .color = Ink::GOOD, .align = Align::Center});
    price_ = addAmount({40, 186, 490}, {.caption = "ChangeName.costTip", .align = Align::Center});
    addButton({96, 256}, "common.confirm", &ChangeNameConfirm::decide);
    addButton({306, 256}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    takes(RENAME_ON_TERMS, &ChangeNameConfirm::fill);
  }

  void fill(const RenameTerms& terms) {
    terms_ = terms;
    name_->setText(terms.curName);
    // A rename item comes before gold: with one in hand the price names the item, and needGolds is
    // not shown.
    if (terms.isHaveProps > 0)
      price_->show(texture("gaiming_small"), tr("ChangeName.costItem"));
    else
      price_->show(texture(CapitalType::getIcon(CapitalType::GOLD)), std::to_string(terms.needGolds));
  }

  // Uses the same test as fill, so the payment matches the price on screen. The dialog closes
  // without waiting for the answer.
  void decide() {
    CG_RENAME_DECIDE(terms_.isHaveProps > 0 ? RenamePayment::WITH_CARD : RenamePayment::WITH_GOLD,
                     terms_.curName);
    hide();
  }

  RenameTerms terms_;
  GLabel* name_ = nullptr;
  Amount* price_ = nullptr;
};
const ViewClass<ChangeNameConfirm> changeNameConfirm{WindowType::WINDOW_CHANGENAME_CONFIRM};

using Change = RenameRecordToClientModelData;

// The time arrives as decimal text. Text that does not begin with a number gives 0, which sorts
// behind any later time.
i64 timeOf(const Change& change) { return std::strtoll(change.changeTime.c_str(), nullptr, 10); }

// Months count from 0 here, so 1 is added: month 0 is printed as 1. Numbers are not padded with
// zeros.
Text dateOf(const Change& change) {
  const auto date = serverDate(timeOf(change));
  return StringUtil::substitute("{0}-{1}-{2}", date.year, date.month + 1, date.day);
}

// Lists the lords who have changed their names.
class QunXiongLuDialog final : public TextureWindow {
 public:
  QunXiongLuDialog()
      : TextureWindow({.textures = "mainCity", .textureID = 20008, .releasesTextures = true}) {}

 private:
  void initialize() override {
    addPanel({0, 0, 900, 560}, Panel::Window);
    addIcon({14, 14, 872, 110}, ResourcePath::getBackgrounds("changeNameBg"));
    addLabel({200, 44, 500}, "ChangeName.roster", {.style = Looks::HEADLINE, .align = Align::Center});
    addClose({840, 18});
    auto* roster =
        addTable<Change>({24, 132, 852, 408},
                         {{"majesty.country", 1,
                           [](const Change& change) { return BattleType::getCountryName(change.countryId); }},
                          {"ChangeName.before", 2, &Change::previousName},
                          {"ChangeName.after", 2, &Change::afterName},
                          {"ChangeName.date", 2, dateOf}});
    asks(CG_RENAME_RECORD, GC_RENAME_RECORD, [=](const auto& reply) {
      // Sorting needs a copy, because the reply is const.
      List<Change> changes = reply.records;
      // Puts the latest change first. Changes with equal times keep the order in which the server
      // sent them.
      std::ranges::stable_sort(changes, std::greater(), timeOf);
      roster->setItems(changes);
    });
  }
};
const ViewClass<QunXiongLuDialog> qunXiongLuDialog{WindowType::WINDOW_QUNXIONGLU};

}  // namespace

}  // namespace game
