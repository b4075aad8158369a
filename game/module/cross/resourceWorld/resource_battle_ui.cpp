/*
 * Builds the controls that lie over the war's map and fills them from the server's messages. The
 * constructor lays out three corners once and leaves everything hidden. addEvents then starts
 * listening, and the first full reply is stored in info_, starts the countdowns and makes the
 * controls visible. Later stage messages redraw from that stored reply together with the stage in
 * war(), so they are ignored until it exists. removeEvents must follow each addEvents, as it takes
 * away the listeners and the clocks.
 */
#include "game/module/cross/resourceWorld/resource_battle_ui.h"

#include "game/base/game_config.h"
#include "game/component/caption.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/game_func_model_locator.h"
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"
#include "game/net/message/crossteambattle.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossresourceCGMessage;

// The countdowns are created under these names and removeEvents stops them by the same names, so a
// new clock has to be added in both places.
constexpr char STATE_CLOCK[] = "ResourceBattleUISjClock", REWARD_CLOCK[] = "ResourceBattleUIjlClock",
               PROTECTION_CLOCK[] = "ResourceBattleUImzClock";
constexpr float LINE_WIDTH = 260, LINE_HEIGHT = 34, ENTRY = 87;
// The caption is 8 wider than its entry and starts 4 to the left, so it stands out equally on both
// sides: from -4 to 91 over an entry from 0 to 87.
constexpr Rect CAPTION_AT{-4, 70, ENTRY + 8};
constexpr LabelLook CAPTION{.style = Looks::OVER_SCENE, .align = Align::Center, .size = 17, .shrinks = true};
constexpr i32 HELP = 38;

double secondsOf(Long milliseconds) { return milliseconds.toNumber() / 1000; }

}  // namespace

ResourceBattleUI::ResourceBattleUI() {
  addState();
  addEntries();
  addReward();
  setVisible(false);
}

// ---- top left

void ResourceBattleUI::addState() {
  Group* header = addGroup({});
  header->addImage({0, 0}, "zdb_tt_1");
  header->addImage({10, 8}, "res_country");
  state_ = header->addLabel({92, 10, 230}, {}, {.style = Looks::HEADING, .shrinks = true});
  header->addImage({92, 44, 24, 24}, "zm_kuang_time");
  // When the time runs out, the war counts as closed until an extract message with the war stage
  // sets isOpen again.
  stateTime_ = header->addCountdown({124, 43, 150}, STATE_CLOCK, {.style = Looks::WARNING},
                                    [] { war().isOpen = false; });
  ResizeManager::add(header, ResizeManager::TOP_LEFT);

  Group* lines = addColumn({0, 0, LINE_WIDTH + 60}, {.gap = 4});
  // The row is 60 wider than a line to leave room for the add button: 260 + 8 + 34 = 302 of 320.
  battlesLine_ =
      lines->addRow({.width = LINE_WIDTH + 60, .height = LINE_HEIGHT}, {.gap = 8, .align = Align::Center});
  battles_ =
      addLine(battlesLine_)
          ->addLabel({14, 4, LINE_WIDTH - 20}, {}, {.style = Looks::VALUE, .size = 20, .shrinks = true});
  add_ = battlesLine_->addPictureButton({.width = 34, .height = 34}, "res_add",
                                        [this] { buy(this, ConsumeType::RESOURCE_BATTLE_ADDBATTLENUM); });
  // Reads html because showState colours the percentage with markup.
  scaleLine_ = addLine(lines);
  scale_ = scaleLine_->addLabel({14, 4, LINE_WIDTH - 20}, {},
                                {.style = Looks::VALUE, .size = 20, .html = true, .shrinks = true});
  protectionLine_ = addLine(lines);
  // The end of the countdown hides the whole line, because the label alone would leave its
  // background behind.
  protection_ =
      protectionLine_->addCountdown({14, 4, LINE_WIDTH - 20}, PROTECTION_CLOCK,
                                    {.says = "CrossResource.mzLabel", .style = Looks::WARNING, .size = 20},
                                    [this] { protectionLine_->setVisible(false); });
  ResizeManager::add(lines, ResizeManager::TOP_LEFT, Point{12, 88});
}

Group* ResourceBattleUI::addLine(Group* column) {
  Group* line = column->addGroup({.width = LINE_WIDTH, .height = LINE_HEIGHT});
  line->addImage({0, 0, LINE_WIDTH, LINE_HEIGHT}, "jiagebg");
  return line;
}

// ---- top right, from the edge inwards

Group* ResourceBattleUI::addEntry() { return entries_.emplace_back(addGroup({0, 0, ENTRY, 96})); }

// The new entry goes to the end of entries_, so the order of the calls decides the place on the
// screen: the first entry stands furthest to the right.
Group* ResourceBattleUI::addEntry(Words caption, const PictureName& picture, std::function<void()> onTap) {
  Group* entry = addEntry();
  GButton* button = entry->addPictureButton({}, picture, std::move(onTap));
  addCaption(*entry, button, CAPTION_AT, caption, CAPTION);
  return entry;
}

void ResourceBattleUI::addEntries() {
  // The button is smaller than its entry: it starts at 35 and ends at 79, which leaves 8 free on
  // the right.
  leadsOut(addEntry()->addPictureButton({ENTRY - 52, 8, 44, 44}, "dialog_closeBtn", [] {
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  }))->setName("btn_windowClose_14");
  Group* rules = addEntry();
  rules->addLabel(CAPTION_AT, "CrossResource.helpType", CAPTION)->setTouchable(false);
  rules->put({}, make<HelpButton>(HELP, tr("CrossResource.helpType"), Align::Right, nullptr,
                                  ResourceManager::getTextureResource(TEXTURES), "res_playRule"));
  report_ = addEntry("CrossResource.report", "res_battleResult", CG_CROSS_RESOURCE_REQ_BATTLE_INFO_PANEL);
  Group* teamWar = addEntry("CrossResource.teamWar", "tearBattle",
                            [] { CrossteambattleCGMessage::CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL(1); });
  // The entries are placed again because showing or hiding this one opens or closes a gap in the
  // row.
  functions().bind(functions().resourceTeamWar, this, [this, teamWar](bool isOpen) {
    teamWar->setVisible(isOpen);
    placeEntries();
  });
  ResizeManager::addResizeListener(this, &ResourceBattleUI::placeEntries);
}

// Steps leftwards from the right edge, and only visible entries use up a step. On a stage 1000
// wide the entries stand at 895, 802, 709 and 616; with the report hidden, the team war moves up
// from 616 to 709.
void ResourceBattleUI::placeEntries() {
  float x = StageManager::width() - 12;
  for (Group* entry : entries_)
    if (entry->visible()) entry->setPosition(x -= ENTRY + 6, 8);
}

// ---- bottom left

void ResourceBattleUI::addReward() {
  constexpr Point SIZE{230, 108};
  const bool hasChat = GameConfig::isOnDevice();  // elsewhere the chat has a line of its own
  Group* corner = addGroup({0, 0, SIZE.x, SIZE.y + 84});
  corner->addPictureButton({0, 0}, "ltIcon", [] { NResponder::dispatch(CHAT_SWITCH, true); }, {},
                           {.hidden = !hasChat});
  Group* reward = corner->addGroup({0, 84, SIZE.x, SIZE.y});
  reward->addImage({0, 0, SIZE.x, SIZE.y}, "tip_bg", {.grid = Rect{13, 13, 74, 74}});
  reward->addImage({10, 16}, "res_chest");
  reward->addLabel({90, 8, 134}, "CrossResource.awardLabel",
                   {.style = Looks::NAME, .size = 19, .shrinks = true});
  // claim_ is created only after this countdown, so the callback reads the member when the time is
  // up instead of capturing the button now.
  rewardTime_ = reward->addCountdown({90, 34, 130}, REWARD_CLOCK, {.hidesAtEnd = true, .style = Looks::SMALL},
                                     [this] { claim_->setEnabled(isCanDailyBonus_); });
  claim_ =
      reward->addButton({88, 58, 130, 42}, "CrossResource.claim", CG_CROSS_RESOURCE_REQ_DAILY_BONUS_PANEL,
                        {.enabled = false, .name = "res_getReward"});
  ResizeManager::add(corner, ResizeManager::BOTTOM_LEFT, Point{12, -12});
}

// ---- what the server says

void ResourceBattleUI::addEvents() {
  // Hiding the controls and dropping the old reply makes each opening wait for fresh values; until
  // then onState has nothing to redraw.
  setVisible(false);
  info_.reset();
  NResponder::add(GC_CROSS_RESOURCE_EXTRACT_INFO, this, &ResourceBattleUI::showExtract);
  NResponder::add(GC_SYNC_CROSS_RESOURCE_STATE, this, &ResourceBattleUI::onState);
  NResponder::add(GC_SYNC_CROSS_RESOURCE_DAILY_REWARD, this, &ResourceBattleUI::onReward);
}

void ResourceBattleUI::removeEvents() {
  for (const char* clock : {STATE_CLOCK, REWARD_CLOCK, PROTECTION_CLOCK}) TimerManager::removeClock(clock);
  NResponder::remove(GC_CROSS_RESOURCE_EXTRACT_INFO, this, &ResourceBattleUI::showExtract);
  NResponder::remove(GC_SYNC_CROSS_RESOURCE_STATE, this, &ResourceBattleUI::onState);
  NResponder::remove(GC_SYNC_CROSS_RESOURCE_DAILY_REWARD, this, &ResourceBattleUI::onReward);
}

void ResourceBattleUI::showExtract(const Info& info) {
  // Stored first, because showState reads info_ without checking it.
  info_ = info;
  stateTime_->start(secondsOf(info.leftTime));
  startReward(info.dailyCountdown, info.canReceiveDaily == 1);
  // Protection needs both the flag and a time other than zero. Otherwise the countdown is started
  // with 0, so that no time from an earlier reply goes on running.
  const bool isProtected = info.isProtected == 1 && info.protectionTime;
  protection_->start(isProtected ? secondsOf(info.protectionTime) : 0);
  protectionLine_->setVisible(isProtected);
  setVisible(true);
  showState();
}

// Needs info_ to be set, which both callers make sure of. The stage comes from war(), so the model
// must have taken in the message before this runs.
void ResourceBattleUI::showState() {
  // Any stage other than preparation is shown as war.
  const bool isWar = war().state != ResourceWarState::PREPARATION;
  state_->setText(isWar ? tr("CrossResource.state2") : tr("CrossResource.state1"));
  report_->setVisible(isWar);
  battlesLine_->setVisible(isWar && info_->showsBattles != 0);
  battles_->setText(tr("CrossResource.battleNumLabel", info_->battlesLeft));
  // More battles can be bought only when none are left: the button shows at 0 and is hidden at 1.
  add_->setVisible(info_->battlesLeft < 1);
  scaleLine_->setVisible(isWar && info_->showsPercent != 0);
  scale_->setText(tr("CrossResource.scaleNumLabel",
                     ColorUtil::addHtmlColor(info_->percent <= info_->minPercent ? Ink::WARNING : Ink::VALUE,
                                             std::to_string(info_->percent) + "%")));
  // The report entry may just have appeared or gone, which shifts the entries to its left.
  placeEntries();
}

void ResourceBattleUI::onState(const Of<GC_SYNC_CROSS_RESOURCE_STATE>& next) {
  if (!info_) return;  // the complete data has not arrived yet
  showState();
  // Provisional: one of the two tells the time left, the other when the stage began or how long it is.
  const auto [less, more] = std::minmax({secondsOf(next.startTime), secondsOf(next.leftTime)});
  // The smaller value wins unless it is zero or less: 0 and 90 seconds start the clock at 90, and
  // so do 90 and 5000.
  stateTime_->start(less > 0 ? less : more);
}

void ResourceBattleUI::onReward(const Of<GC_SYNC_CROSS_RESOURCE_DAILY_REWARD>& reward) {
  startReward(reward.countdown, reward.canReceive == 1);
}

void ResourceBattleUI::startReward(Long countdown, bool canReceive) {
  // Set before the countdown starts, because the callback at its end reads this flag to decide
  // whether the button can be used.
  isCanDailyBonus_ = canReceive;
  rewardTime_->start(secondsOf(countdown));
  claim_->setEnabled(canReceive);
}

}  // namespace game
