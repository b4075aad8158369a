/*
 * Shows a country raid to its players: the raid's state, the booty shared out after it, and a
 * dialog with the applicants for one piece of that booty. The two tabs each send a request and are
 * filled from its answer, while the dialog is filled from the message that opens it. They work
 * together through the model behind raid(): the booty answer stores the phase and the pieces
 * there, the rows read the phase to choose their buttons, and the dialog finds the name of its
 * piece there. The model therefore has to be written before the rows are filled.
 */
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/country_copy_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/module/country/country/activity_panels.h"
#include "game/net/message/countryraid.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CountryraidCGMessage;
using namespace WindowType;
using namespace RaidStep;

CountryCopyModelLocator& raid() { return CountryCopyModelLocator::instance(); }

class CountryCopyWindow final : public TabWindow {
  void initialize() override {
    page_ = addGroup({});
    level_ = page_->addTitle({10, 10, 390, 44}, {});
    situation_ = page_->put({10, 62}, make<SituationInfo>(390));
    awaits_ = page_->addLabel({10, 466, 250}, {}, {.align = Align::Right});
    left_ = page_->addCountdown({270, 466, 130}, ClockType::CLOCK_COUNTRY_COPY_REWARD,
                                {.hidesAtEnd = true, .style = Looks::WARNING}, &CountryCopyWindow::askAgain);
    page_->addPanel({410, 10, 520, 490}, Panel::Raised);
    page_->addHeading({430, 16, 380}, "countryTask.taskDescription");
    target_ = page_->addLabel({434, 52, 380}, {}, {.shrinks = true});
    kills_ = page_->addLabel({434, 80, 380}, {}, {.style = Looks::GOOD, .shrinks = true});
    result_ = page_->addImage({826, 30, 80, 80}, {});
    page_->addLabel({434, 114, 130}, "CountryCopy.progress", {.style = Looks::CAPTION});
    progress_ = page_->addBar({566, 114, 340, 24});
    link_ = page_->put({420, 146}, make<CityLink>(500, [this] { enterCity(); }));
    page_->addHeading({430, 190, 480}, "countryTask.currentNick");
    rank_ = page_->put({420, 228}, make<CountryCharacterRank>(this, Words("countryTask.rankReward")));
    claim_ = page_->addButton({586, 430}, "countryTask.btnGetReward", CG_COUNTRY_RAID_REWARD);
    addHelp({880, 14}, 22, "CountryCopy.countryTitle");
    asks(CG_COUNTRY_RAID_PANEL, GC_COUNTRY_RAID_PANEL, &CountryCopyWindow::fill);
  }

  // The page stays hidden until fill shows it, so an opening window does not present empty labels
  // or numbers from an earlier answer. The booty tab is switched by tabRewardFenpei, read again at
  // each opening.
  void onOpen() override {
    page_->setVisible(false);
    WindowManager::setWindowOpen(WINDOW_COUNTRY_REWARD_DISTRIBUTE, functions().tabRewardFenpei);
  }

  void fill(const Of<GC_COUNTRY_RAID_PANEL>& panel) {
    page_->setVisible(true);
    // Kept because enterCity needs it later, when the link is clicked and the message is gone.
    cityId_ = panel.cityId;
    raid().curPro = panel.scale;
    level_->setText(tr("CountryCopy.level", int{panel.countryLevel}));
    situation_->showSituation(panel.situation, panel.cityId);
    target_->setText(tr("CountryCopy.jishaNum", panel.targetKill.toString()));
    kills_->setText(tr("CountryCopy.ownKill") + " " + panel.killTotal.toString());
    link_->showEntry(panel.cityName);
    showPercent(progress_, panel.scale);
    rank_->showRankInfo(panel.rankInfo);
    // The rank reward can be claimed once the raid is over, if it has not been received yet and
    // there is at least one bonus in it.
    claim_->setVisible(panel.raidStep == OVER && !panel.rankInfo.bonusReceived &&
                       !panel.rankInfo.rankBonuses.empty());
    // A result of 0 or less has no picture, so the image is hidden and the picture family is
    // indexed with positive results alone.
    result_->setVisible(panel.result > 0);
    if (panel.result > 0)
      result_->setTexture(texture(PictureFamily{"gj_state_", "gj_state_other"}[panel.result]));
    // The step decides which of the two times counts. AWAITED with openLeftTime 90 gives 90 and
    // the opening text; UNDER_WAY takes attackLeftTime; any other step gives 0, which hides the
    // label below.
    const i32 left = panel.raidStep == AWAITED     ? panel.openLeftTime
                     : panel.raidStep == UNDER_WAY ? panel.attackLeftTime
                                                   : 0;
    left_->start(left);
    awaits_->setVisible(left > 0);
    // The second text is also set when the raid is over, but the label is hidden then, because
    // left is 0.
    awaits_->setText(panel.raidStep == AWAITED ? tr("CountryCopy.openDesc") : tr("CountryCopy.attackEnds"));
  }

  // Starts the guide to the city, closes the window and then tells the server. Both groups are
  // hidden because this window is a tab in each of them and does not know through which one it was
  // opened.
  void enterCity() {
    WorldMediator::home().guideToWorldCity(cityId_);
    WindowManager::hideWindow(GROUP_COUNTRY_TASK_COPY);
    WindowManager::hideWindow(GROUP_COUNTRY_TASK_COPY_OPEN);
    CG_COUNTRY_RAID_CITY();
  }

  // The widgets are created in initialize and are null before it; onOpen and fill use them without
  // a check.
  Group* page_ = nullptr;
  GLabel *level_ = nullptr, *awaits_ = nullptr, *target_ = nullptr, *kills_ = nullptr;
  SituationInfo* situation_ = nullptr;
  Countdown* left_ = nullptr;
  GImage* result_ = nullptr;
  GProgressBar* progress_ = nullptr;
  CityLink* link_ = nullptr;
  CountryCharacterRank* rank_ = nullptr;
  GButton* claim_ = nullptr;
  i32 cityId_ = 0;
};

// The phases after the raid: applications for the booty, then claims, then nothing.
constexpr i32 FIRST_AFTER_RAID = 3, FIRST_OF_CLAIMS = 4, FIRST_AFTER_CLAIMS = 6;

// A piece is named after its first bonus. The empty case is tested first because front() on an
// empty list is undefined.
Text nameOf(const BootyInfoMsgData& booty) {
  return booty.bonuses.empty() ? Text() : Goods(booty.bonuses.front()).name();
}

// One piece of booty with its buttons. The buttons read item() when clicked instead of keeping an
// id, so they act on the piece the row holds at that moment.
struct ApplyRewardItem final : RowOf<BootyInfoMsgData> {
  GImage* ground = addPanel({0, 0, 900, 98}, Panel::Card);
  GList* goods = addRewards({12, 10, 170, 78});
  GLabel* name = addLabel({190, 16, 340}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* state = addLabel({190, 54, 340}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GButton* applicants =
      addButton({540, 22}, "CountryCopy.applyTitle", [this] { CG_BOOTY_APPLY_LIST(item()->bootyId); },
                {.style = Looks::SECOND_BUTTON});
  // Apply and withdraw are stacked at y 5 and 51, and the claim button at y 22 overlaps both. They
  // can share the space because fill shows either the pair or the claim button, not both.
  GButton* apply =
      addButton({718, 5, 170, 42}, "CountryCopy.apply", [this] { CG_BOOTY_APPLY(item()->bootyId); });
  GButton* withdraw =
      addButton({718, 51, 170, 42}, "CountryCopy.giveUp", [this] { CG_BOOTY_GIVE_IP(item()->bootyId); },
                {.style = Looks::SECOND_BUTTON});
  ClaimButton* claim = addClaim({718, 22}, [this] { CG_BOOTY_REWARD(item()->bootyId); });
  ApplyRewardItem() { setSize(900, 98); }

  void fill(const BootyInfoMsgData& booty) override {
    goods->setItems(booty.bonuses);
    // With a single bonus or none the texts move left from 190 to 108, next to the shorter list of
    // goods.
    for (GLabel* line : {name, state}) line->setX(booty.bonuses.size() > 1 ? 190 : 108);
    name->setText(nameOf(booty));
    // A name in recieveName means that the piece has been given to somebody; until then the line
    // shows the applications.
    state->setText(booty.recieveName.empty() ? tr("CountryCopy.applied", booty.applyCount, booty.scale)
                                             : tr("CountryCopy.givenTo", booty.recieveName));
    const bool isGiven = !booty.recieveName.empty();
    const bool hasApplied = booty.applyState != 0 && booty.applyState != BootyState::TAKEN;  // Provisional
    // Puts the note in front of the text set above, so it has to come after that call.
    if (hasApplied && !isGiven) state->setText(tr("CountryCopy.ownApplication") + " " + state->text());
    state->setColor(hasApplied && !isGiven ? Ink::GOOD : Ink::CAPTION);
    // The owner is recognised by name, as the message carries no id of the receiver that is
    // compared here.
    const bool isOwn = booty.recieveName == player().name;
    // Applying is possible in any period below 4 as long as the piece is not given: period 3 shows
    // the pair, period 4 does not. The period comes from the model, which the window writes before
    // it fills the rows.
    const bool canApply = raid().pririod < FIRST_OF_CLAIMS && !isGiven;
    apply->setVisible(canApply);
    withdraw->setVisible(canApply);
    // A piece given to the player shows the claim button in any period, and one given to somebody
    // else shows no button but the list of applicants. A piece not given yet shows it from period
    // 4 on.
    claim->setVisible(!canApply && (!isGiven || isOwn));
    claim->show(booty.applyState == BootyState::TAKEN ? Claim::Taken : Claim::Ready, IS_GUESS);
  }
};

class CountryDistributeRewardWindow final : public TabWindow {
  void initialize() override {
    addImage({14, 2, 56, 56}, "booty_chest");
    standing_ = addGroup({80, 18}, {.hidden = true});
    applications_ = standing_->addPair({}, "CountryCopy.canApplyNum");
    kills_ = standing_->addPair({250, 0}, "TribeTrial.curkill");
    period_ = addLabel({530, 18, 240}, {}, {.align = Align::Right, .shrinks = true});
    left_ =
        addCountdown({778, 18, 100}, ClockType::CLOCK_COUNTRY_COPY_DISTRIBUTE,
                     {.hidesAtEnd = true, .style = Looks::WARNING}, &CountryDistributeRewardWindow::askAgain);
    addPanel({10, 62, 920, 438});
    booty_ = addList<ApplyRewardItem>({20, 72, 900, 418}, {.gap = 6, .selectable = false});
    addHelp({886, 10}, 23, "CountryCopy.countryTitle");
    asks(CG_COUNTRY_RAID_BOOTY, GC_BOOTY_PANEL, &CountryDistributeRewardWindow::fill);
  }

  void fill(const Of<GC_BOOTY_PANEL>& panel) {
    // Both values go to the model before setItems, since each row reads the period in its fill and
    // would otherwise choose its buttons by the former phase. The dialog later looks up its piece
    // in the stored list.
    raid().pririod = panel.period;
    raid().booty = panel.bootyInfoes;
    applications_->setText(outOf(panel.availableCount, panel.total));
    kills_->setText(panel.killCount.toString());
    booty_->setItems(panel.bootyInfoes);
    const bool isTimed = panel.leftTime > 0, takesApplications = panel.period < FIRST_OF_CLAIMS;
    // With time running, the end is period 6; without it, period 4 is already the end. So leftTime
    // 120 in period 4 is still the time for claims, while leftTime 0 in period 4 is over.
    const bool isOver = isTimed ? panel.period >= FIRST_AFTER_CLAIMS : !takesApplications;
    standing_->setVisible(takesApplications);
    left_->start(panel.leftTime);
    // In period 6 time may still be left, and hidesAtEnd alone would keep showing it; the alpha
    // hides the countdown although it has been started.
    left_->setAlpha(isOver ? 0 : 1);
    // Without time and not over, the period is below 4: periods below 3 show the attack text, and
    // period 3 shows nothing.
    if (isOver)
      period_->setText(tr("CountryCopy.timoOver"));
    else if (isTimed)
      period_->setText(takesApplications ? tr("CountryCopy.aplplyDao") : tr("CountryCopy.aplplyLingqu"));
    else
      period_->setText(panel.period < FIRST_AFTER_RAID ? tr("CountryCopy.attackString") : Text());
    // The dialog of applicants shows the state before this answer, so it is closed and has to be
    // opened again from a row.
    WindowManager::hideWindow(WINDOW_COUNTRY_DISTRIBUTE);
  }

  Group* standing_ = nullptr;
  SimpleLabel *applications_ = nullptr, *kills_ = nullptr;
  GLabel* period_ = nullptr;
  Countdown* left_ = nullptr;
  GList* booty_ = nullptr;
};

// The applicants for a piece of the booty.
class AppListSp final : public DialogFlat {
 public:
  AppListSp() : DialogFlat({.title = "CountryCopy.applyTitle", .width = 620, .height = 520}) {}

  // Remembers the piece and the rights of the player in the model, then shows the applicants. The
  // message has only the id of the piece; its name is taken from the booty stored by the booty
  // window.
  void fill(const Of<GC_BOOTY_APPLY_LIST>& told) {
    raid().curBotyId = told.bootyId;
    // If the id is not in the stored list, the name stays empty instead of end() being
    // dereferenced.
    const auto piece = std::ranges::find(raid().booty, told.bootyId, &BootyInfoMsgData::bootyId);
    raid().curItemName = piece == raid().booty.end() ? Text() : nameOf(*piece);
    raid().isKing = told.isKing;
    raid().count = told.leftDistribute;
    // A rank of -1 stands for a player without a rank and is shown as words.
    rank_->setText(told.rank == -1 ? tr("Medal.unRankLabel") : std::to_string(told.rank));
    left_->setText(std::to_string(told.leftDistribute));
    // The number left and the button are for the king alone. A king with nothing left to give
    // still sees the button, but disabled.
    left_->setVisible(raid().isKing);
    distribute_->setVisible(raid().isKing);
    distribute_->setEnabled(raid().count > 0);
    applicants_->setItems(told.rankInfoes);
    // Clears the choice in the model and in the table together, so that an index chosen for the
    // former piece does not point at an applicant for this one.
    applicants_->list()->setSelectedIndex(raid().curSelectIndex = -1);
  }

 private:
  void initialize() override {
    setIsShowOfClose(true);
    applicants_ = addTable<ApplyInfoMsgData>(
        {30, 70, 560, 350},
        {{"CountryWar.name", 1, &ApplyInfoMsgData::name},
         {"CountryWar.totalkill", 1,
          [](const ApplyInfoMsgData& applicant) { return applicant.kill.toString(); }}},
        {.selectable = true});
    applicants_->list()->addEventListener(
        CHANGE, this, [this] { raid().curSelectIndex = applicants_->list()->selectedIndex(); });
    rank_ = addPair({40, 432}, "countryTask.currentRank");
    left_ = addPair({40, 466}, "CountryCopy.leftTime");
    distribute_ = addButton({416, 436}, "CountryCopy.fenpei", &AppListSp::distribute);
  }

  // Nothing is sent without a chosen applicant; a bubble says so instead. Otherwise the message
  // goes out after the player has confirmed the name and the piece.
  void distribute() {
    const ApplyInfoMsgData* chosen = applicants_->chosen();
    if (!chosen) return TipManager::bubble(tr("CountryCopy.cannotFenpei"), this, {.size = 24});
    // The two ids are copied when the question opens, so a new list or another choice arriving
    // meanwhile does not change what is confirmed.
    askPlayer(tr("CountryCopy.lingquConfirm", raid().curItemName, chosen->name),
              {this, [charId = chosen->charId, bootyId = raid().curBotyId] {
                 CG_BOOTY_DISTRIBUTE(charId, bootyId);
               }});
  }

  Table<ApplyInfoMsgData>* applicants_ = nullptr;
  SimpleLabel *rank_ = nullptr, *left_ = nullptr;
  GButton* distribute_ = nullptr;
};

const ViewClass<CountryCopyWindow> copyWindow{WINDOW_COUNTRY_TASK_COPY};
const TabGroup countryTaskCopyGroup{GROUP_COUNTRY_TASK_COPY,
                                    {WINDOW_COUNTRY_TASK_COPY, WINDOW_COUNTRY_REWARD_DISTRIBUTE},
                                    {.texture = "countryCopy"}};
// Holds the raid window alone, without the booty tab, and borrows the texture id of the group with
// two tabs.
const TabGroup countryTaskCopyOpenGroup{
    GROUP_COUNTRY_TASK_COPY_OPEN,
    {WINDOW_COUNTRY_TASK_COPY},
    {.texture = "countryCopy", .textureID = WindowType::GROUP_COUNTRY_TASK_COPY}};
const ViewClass<CountryDistributeRewardWindow> bootyWindow{WINDOW_COUNTRY_REWARD_DISTRIBUTE};
// The dialog is opened by the arriving list, which the applicants button of a booty row asks for,
// and not by the click itself.
const ViewClass<AppListSp> applicantsWindow{
    WINDOW_COUNTRY_DISTRIBUTE, opensOn(GC_BOOTY_APPLY_LIST, &AppListSp::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
