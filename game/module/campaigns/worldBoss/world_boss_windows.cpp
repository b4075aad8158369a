/*
 * Presents the world boss event: a window with the boss's progress, a countdown and the player's
 * reward, a dialog with the ranking, and a message across the stage. The reward window and the
 * ranking ask the server and are filled from the replies; after a claim the reward window asks
 * again instead of changing its own data. The message is opened by two server notices, and each of
 * them restarts its fade, which closes it at the end.
 */
#include "engine/core/random.h"
#include "engine/tween/tween.h"
#include "game/base/country_names.h"
#include "game/component/edge_areas.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/worldboss.h"

namespace game {
namespace {

using namespace WorldbossCGMessage;
using namespace WorldbossGCMessage;

ViewOptions boss() { return {.textures = "worldBoss", .textureID = WindowType::GROUP_WORLD_BOSS}; }

// The task of the event, the player's result, and the reward for his rank.
class WorldBossTaskInfo final : public Group {
 public:
  // Creates the parts without data. The texts and rewards that depend on the event come with
  // rewardData().
  explicit WorldBossTaskInfo(Parts* view) : Group(view) {
    addPanel({0, 0, 400, 446}, Panel::Raised);
    text_ = addText({20, 16, 360, 92}, {}, {.style = Looks::SMALL});
    addDivider({16, 114, 368});
    score_ = addPair({20, 126, 300}, "WorldBoss.jishanpc", {}, {.shrinks = true});
    rank_ = addPair({20, 156}, "WorldBoss.rank");
    title_ = addImage({330, 124, 48, 48}, {}, {.hidden = true});
    result_ = addLabel({250, 156, 130}, {}, {.style = Looks::GOOD, .align = Align::Right});
    addHeading({16, 190, 368}, "WorldBoss.rankReward");
    rewards_ = addRewards({20, 226, 360, 74}, Align::Center);
    extra_ = addGroup({});
    extra_->addLabel({20, 308, 120}, "WorldBoss.extraReward", {.style = Looks::CAPTION});
    extraRewards_ = extra_->addRewards({140, 306, 240, 70});
    // The button is locked until the reply. The window also hears that reply and asks for the
    // panel again, and this brings the label for a claimed reward.
    claim_ = addButton({116, 386}, "kit.claim", [this] {
      CG_WORLD_BOSS_GET_REWARD();
      lockUntil(GC_WORLD_BOSS_GET_REWARD, {claim_});
    });
  }

  // Fills the panel anew from one reply. It may run any number of times while the window is open,
  // so optional parts are switched off as well as on.
  void rewardData(i32 state, const Text& desc, i8 battleResult,
                  const WorldBossCharacterRankInfoData& standing) {
    constexpr i8 LOST = 0;
    // A rank of 0 or less means that the player is not ranked.
    const bool isRanked = standing.rank > 0, isTaken = standing.bonusReceived != 0;
    text_->setText(desc);
    score_->setText(standing.skillNum);
    rank_->setText(isRanked ? std::to_string(standing.rank) : tr("kit.unranked"));
    title_->setVisible(standing.title != 0);
    // Looked up only for a title other than 0. Without a title the image is hidden and keeps its
    // old texture.
    if (standing.title != 0) title_->setTexture(texture(PictureFamily{"", "9001"}[standing.title]));
    // The result is left empty while the state is above 0 and for a player without a rank. With
    // state 0, rank 3 and battleResult 0 it reads as lost; any other battleResult reads as won.
    result_->setText(state > 0 || !isRanked ? Text()
                     : battleResult == LOST ? tr("WorldBoss.lost")
                                            : tr("WorldBoss.won"));
    result_->setColor(battleResult == LOST ? Ink::WARNING : Ink::GOOD);
    rewards_->setItems(standing.rankBonuses);
    extra_->setVisible(standing.hasExtraBonus != 0);
    extraRewards_->setItems(standing.extraRankBonuses);
    claim_->setLabel(isTaken ? tr("kit.claimed") : tr("kit.claim"));
    // Depends on the rank rewards alone: extra rewards without rank rewards leave the button
    // disabled.
    claim_->setEnabled(!isTaken && !standing.rankBonuses.empty());
  }

 private:
  GLabel *text_ = nullptr, *result_ = nullptr;
  SimpleLabel *score_ = nullptr, *rank_ = nullptr;
  GList *rewards_ = nullptr, *extraRewards_ = nullptr;
  GImage* title_ = nullptr;
  Group* extra_ = nullptr;
  GButton* claim_ = nullptr;
};

class WorldBossRewardWindow final : public TabWindow {
 public:
  WorldBossRewardWindow() : TabWindow(boss()) {}

 private:
  static constexpr i32 HELP = 104;

  void initialize() override {
    addImage({0, 0, 940, 548}, "wb_bg");
    addIcon({34, 56, 460, 460 * 0.8f}, ResourcePath::getBackgrounds("worldBossImg"));
    addImage({20, 10}, "wb_titleImg");
    addLabel({20, 18, 300}, "TabWindow.title21501", {.style = Looks::HEADLINE, .align = Align::Center});
    addImage({24, 426}, "wb_desc");
    addLabel({24, 442, 490}, "WorldBoss.call", {.style = Looks::OVER_SCENE, .align = Align::Center});
    bar_ = addBar({24, 496, 490, 28});
    // Lies over the bar, and fill() shows it once no progress is left.
    fled_ = addLabel({24, 498, 490}, "WorldBoss.bitFail",
                     {.style = Looks::OVER_SCENE, .align = Align::Center, .hidden = true});

    time_ = addRow({540, 20}, {.gap = 8, .align = Align::Center, .hidden = true});
    time_->addImage({0, 0, 28, 28}, "zm_kuang_time");
    caption_ = time_->addLabel(NEXT, "Kf.battleTimeDown", {.style = Looks::OVER_SCENE});
    // The countdown is given askAgain, so the next phase of the event comes from a new reply and
    // is not worked out here.
    left_ = time_->addCountdown(NEXT, "WorldBossRewardWindow", {.style = Looks::WARNING},
                                &WorldBossRewardWindow::askAgain);
    task_ = put({530, 72}, make<WorldBossTaskInfo>(this));
    addPictureButton({440, 12}, "quanbupaiming",
                     [] { WindowManager::showWindow(WindowType::WINDOW_WORLD_BOSS_RANK, Shown::OnTop); });
    addHelp({892, 6}, HELP, "WorldBoss.helpDesc");
    asks(CG_WORLD_BOSS_PANLE, GC_WORLD_BOSS_PANLE, &WorldBossRewardWindow::fill);
    hears(GC_WORLD_BOSS_GET_REWARD, &WorldBossRewardWindow::askAgain);
  }

  void fill(const Of<GC_WORLD_BOSS_PANLE>& panel) {
    const WorldBossDetailInfoData& event = panel.detail;
    // A leftProgress of 50 sets the bar to 0.5.
    bar_->setValue(static_cast<float>(event.leftProgress) / 100);
    fled_->setVisible(event.leftProgress <= 0);
    task_->rewardData(event.state, event.desc, event.battleResult, panel.standing);
    caption_->setText(event.state == BossCountdown::UNTIL_HE_LEAVES ? tr("Kf.timeDown")
                                                                    : tr("Kf.battleTimeDown"));
    // The row needs both a running state and time left, so a state whose time is already 0 shows
    // no clock.
    time_->setVisible(event.state > BossCountdown::NONE && event.leftTime > 0);
    // leftTime is in milliseconds and the countdown takes seconds: 1500 becomes 1.5, as the
    // decimal point in the divisor keeps the fraction. Without a running state the countdown is
    // stopped, or an earlier one would go on.
    event.state > BossCountdown::NONE ? left_->start(event.leftTime / 1000.) : left_->stop();
  }

  GProgressBar* bar_ = nullptr;
  GLabel *fled_ = nullptr, *caption_ = nullptr;
  Group* time_ = nullptr;
  Countdown* left_ = nullptr;
  WorldBossTaskInfo* task_ = nullptr;
};

class WorldBossRankWindow final : public DialogFlat {
 public:
  WorldBossRankWindow() : DialogFlat({.title = "WorldBoss.killRank", .width = 600, .height = 684}) {}

 private:
  using Rank = WorldBossRankInfoData;

  void initialize() override {
    ranks_ =
        addTable<Rank>({20, 60, 560, 604},
                       {{"KillDZ.rankOrder", 1, placeOf(&Rank::rank)},
                        {"LuckyRotary.countryTitle", 1,
                         [](const Rank& row) {
                           return Cell(BattleType::getCountryName(row.country),
                                       BattleType::getCountryColorUint(row.country));
                         }},
                        {"WorldBoss.zhugong", 2, &Rank::name},
                        {"WorldBoss.jishanpc", 2, &Rank::killNum}},
                       {.ownRow = true, .ownCaption = "LuckyRotary.myRank", .unranked = "KillDZ.noRank"});
    asks(CG_WORLD_BOSS_RANK_PANLE, GC_WORLD_BOSS_RANK_PANLE, &WorldBossRankWindow::fill);
  }

  // Clears the table so that the next opening does not show the old ranking until the reply
  // arrives.
  void onClose() override {
    ranks_->setItems({});
    ranks_->clearOwn();
  }

  void fill(const Of<GC_WORLD_BOSS_RANK_PANLE>& ranking) {
    // Null if the player model holds no such record, and then no row is marked as the player's.
    const Rank* own = player().myBossRank.as<Rank>();
    // The player's row is found by its rank, not by name. The separate row for him is filled from
    // the reply instead, and is cleared when his rank there is 0.
    ranks_->setItems(ranking.ranks, [&](const Rank& row) { return own && row.rank == own->rank; });
    ranking.self.rank > 0 ? ranks_->setOwn(ranking.self) : ranks_->clearOwn();
  }

  Table<Rank>* ranks_ = nullptr;
};

// A full-width message about the arrival or an attack of the boss, or the result of the fight.
class WorldBossAletMsg final : public TextureWindow {
 public:
  // The message can also be closed early by a click outside it.
  WorldBossAletMsg() : TextureWindow(boss()) { closesOutside = true; }
  void announce(const Of<GC_SCREEN_BROADCAST>& notice) {
    if (notice.bossSkill != 0) flash();
    // Must be set before shout(), whose call of onResize() places the band according to whether
    // the boss is visible.
    boss_->setVisible(true);
    notice.bossSkill != 0 ? shout("wb_bossskill", "WorldBoss.strikes", 2.5)
                          : shout("wb_battleopen", "WorldBoss.comes", 2.5);
  }
  void showResult(const Of<GC_IS_SUCCESS>& end) {
    boss_->setVisible(false);
    end.result != 0 ? shout("wb_win", "WorldBoss.won", 1.5) : shout("wb_loss", "WorldBoss.lost", 1.5);
  }

 private:
  static constexpr float BOSS = 575, WIDTH = 856, HEIGHT = 83;
  // Seconds at full opacity before the fade begins. A notice of the boss thus lasts 2 + 2.5 = 4.5
  // seconds and a result 2 + 1.5 = 3.5.
  static constexpr double STANDS = 2;

  void initialize() override {
    // Added first, so the lightning is behind the notice. As a group of its own it does not fade
    // with it.
    lightning_ = addGroup({});
    notice_ = addGroup({});
    boss_ = notice_->addIcon({0, 0, BOSS, BOSS * 0.8f}, ResourcePath::getBackgrounds("worldBossImg"));
    band_ = notice_->addImage({0, 0, WIDTH, HEIGHT}, {});
    words_ = notice_->addLabel({0, 0, WIDTH}, {}, {.style = Looks::HEADLINE, .align = Align::Center});
  }

  void onOpen() override { onResize(); }

  // The timer that clears the lightning is bound to the open window. Bolts left over from an early
  // close would make flash() return at once the next time.
  void onClose() override { lightning_->removeChildren(true); }

  void onResize() override {
    // The label is the last part that initialize() creates, so once it exists the others do too. A
    // resize before that has nothing to place.
    if (!words_) return;
    const float width = StageManager::width(), height = StageManager::height();
    coverStage(*this);
    boss_->setPosition((width - BOSS) / 2, (height - BOSS * 0.8f) / 2);
    // The band is centred, but 190 lower while the boss is visible. On a stage 1000 wide its x is
    // (1000 - 856) / 2 = 72.
    const Point at{(width - WIDTH) / 2, (height - HEIGHT) / 2 + (boss_->visible() ? 190.f : 0)};
    band_->setPosition(at.x, at.y);
    words_->setPosition(at.x, at.y + 20);
  }

  void shout(const char* band, Words words, double fading) {
    band_->setTexture(texture(band));
    words_->setText(tr(words));
    onResize();
    // A fade still running from an earlier notice would dim this one and close the window too
    // soon. The alpha is then reset, as that fade may have been halfway.
    killTweensOf(notice_);
    notice_->setAlpha(1);
    tween<DisplayObject>(notice_, fading).delay(STANDS).alpha(0).onComplete(this, &WorldBossAletMsg::close);
  }

  // Three flashes of lightning in random order, each covering the stage.
  void flash() {
    constexpr i64 BETWEEN = 200, ALL = 1500;
    // Bolts already on the stage are left to finish, and no second series is added to them.
    if (lightning_->numChildren() > 0) return;
    List<int> bolts{0, 1, 2};
    // The bolts appear at 0, 200 and 400 milliseconds and stay until all are removed together at
    // 1500.
    for (i64 at = 0; !bolts.empty(); at += BETWEEN) {
      // Relies on randomUnit() staying below 1. With three bolts left, 0.7 gives 2.1, cut to index
      // 2, the last one.
      const auto next = bolts.begin() + static_cast<int>(randomUnit() * static_cast<double>(bolts.size()));
      // The number is copied into the callback, since the iterator is invalid after the erase
      // below and the callback runs later.
      setTimeout(whileOpen(), at, [this, bolt = *next] {
        lightning_->addIcon(
            {0, 0, StageManager::width(), StageManager::height()},
            ResourcePath::getBackgrounds(PictureFamily{"flashelectric", "flashelectric1"}[bolt]));
      });
      bolts.erase(next);
    }
    setTimeout(whileOpen(), ALL, [this] { lightning_->removeChildren(true); });
  }

  Group *lightning_ = nullptr, *notice_ = nullptr;
  GIcon* boss_ = nullptr;
  GImage* band_ = nullptr;
  GLabel* words_ = nullptr;
};

const ViewClass<WorldBossRewardWindow> worldBossRewardWindow{WindowType::WINDOW_WORLD_BOSS_REWARD};
const TabGroup worldBossGroup{
    WindowType::GROUP_WORLD_BOSS, {WindowType::WINDOW_WORLD_BOSS_REWARD}, {.texture = "worldBoss"}};
const ViewClass<WorldBossRankWindow> worldBossRankWindow{WindowType::WINDOW_WORLD_BOSS_RANK};
// Both notices open the same window, so a result that arrives during an attack notice replaces it
// through shout().
const ViewClass<WorldBossAletMsg> worldBossAletMsg{
    WindowType::WINDOW_WORLD_BOSS_TIP, TOP_LEFT, STAYS,
    opensOn(GC_SCREEN_BROADCAST, &WorldBossAletMsg::announce, {.shown = Shown::OnTop}),
    opensOn(GC_IS_SUCCESS, &WorldBossAletMsg::showResult, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
