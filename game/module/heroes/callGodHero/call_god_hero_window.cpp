/*
 * Two views of a summons that runs in rounds: a tab that shows the rounds and a window that
 * presents the result. The panel message from the server goes to fill, which keeps it in panel_
 * and gives its round numbers to the pager. From then on updateRound draws the chosen round from
 * panel_, whether the pager or a new message called it. The buttons change nothing in panel_
 * themselves: new numbers come with the next panel message, and a result message opens the second
 * window.
 */
#include "engine/tween/tween.h"
#include "game/component/claim.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/effect_manager.h"
#include "game/model/capital_type.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/herosummon.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HerosummonCGMessage;
using namespace HerosummonGCMessage;

constexpr i32 HELP = 65;
// callHeroHandler hands the numeric value to buy: 0 for FOR_FREE, 1 for ONCE, 2 for MANY_TIMES.
// Reordering the names therefore changes what is requested.
enum Summons { FOR_FREE, ONCE, MANY_TIMES };

// Both windows draw from the same textures under the ID of the tab group, so the two constructors
// share these options.
ViewOptions summonsTextures() {
  return {.textures = "callGodHero", .textureID = WindowType::GROUP_CALL_GODHERO};
}

// Summons a god hero in several rounds.
class CallGodHeroWindow final : public TabWindow {
 public:
  CallGodHeroWindow() : TabWindow(summonsTextures()) {}

  // Runs for the message that opens the window and for later ones while it is open. A first fill
  // goes to the current round, a later one leaves the player where he is: if he looks at round 2
  // while currRound moves on to 4, the pager stays at 2.
  void fill(const Of<GC_HERO_SUMMON_PANEL>& panel) {
    // Has to be worked out before panel_ is overwritten. A totalRound of 0 means that no panel is
    // held, which is the state onClose leaves behind.
    const bool isFirst = panel_.intentionId != panel.intentionId || panel_.totalRound == 0;
    panel_ = panel;
    List<i32> rounds;
    for (const HeroSummonDetailData& detail : panel.summonDetails) rounds.push_back(detail.round);
    // The order of the details in the message does not matter, since the pager gets the round
    // numbers in ascending order.
    std::ranges::sort(rounds);
    pager_->setIds(rounds, isFirst ? panel.currRound : pager_->current());
    left_->start(panel.countDown);
    free_->setVisible(panel.freeSummon > 0);
    price_->show(CapitalType::GOLD, panel.goldConsume);
    // Called even if the pager has not moved, because the gauge, rewards and current round may
    // differ in the new panel.
    updateRound(pager_->current());
  }

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    GIcon* landscape = addIcon({8, 8, 1120, 646});
    landscape->delayCommit = false;  // before the rays that shine in it
    landscape->setSource(ResourcePath::getBackgrounds("godHero_bg"));
    // The order of these three decides what covers what: the background effect plays in halo_
    // behind the figure, the summoning effect in burst_ in front of it.
    halo_ = addGroup({});
    figure_ = addIcon({180, 70, HALF_WIDTH, HALF_HEIGHT});
    burst_ = addGroup({});
    name_ = addTitle({250, 530, 364}, {});
    gauge_ = addBar({182, 590, 500, 26});
    pager_ = addPager({50, 290, 764}, &CallGodHeroWindow::updateRound, {.wraps = false});
    left_ = addCountdown({34, 30, 400}, ClockType::CLOCK_CALL_GODHERO,
                         {.says = "CallGodHero.left", .inWords = true, .style = Looks::OVER_SCENE}, CLOSES);
    addPanel({836, 76, 276, 560}, Panel::Plate);
    round_ = addTitle({844, 88, 260}, {});
    addHeading({846, 146, 256}, "CallGodHero.rewards");
    rewards_ = addRewards({846, 180, 256, 78}, Align::Center);
    rewardState_ =
        addLabel({846, 260, 256}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    // Only sends the question for the round on view. The panel with the chances appears when the
    // reply arrives, in the listener at the end of initialize.
    addButton({890, 292}, "CallGodHero.chances",
              [this] { CG_HERO_SUMMON_RANDOM_REWARD(panel_.intentionId, pager_->current()); },
              {.style = Looks::SECOND_BUTTON});
    // The server determines the number of multiple summonses and asks for the price.
    calls_ = addGroup({846, 400});
    // Stays hidden until fill finds a freeSummon above 0.
    free_ = calls_->addButton({44, 0}, "CallGodHero.free", [this] { callHeroHandler(FOR_FREE); },
                              {.hidden = true, .name = "btn_freeSummon"});
    price_ = calls_->addAmount({44, 66, 168}, {.align = Align::Center});
    calls_->addButton({44, 100}, "CallGodHero.once", [this] { callHeroHandler(ONCE); },
                      {.name = "btn_summon"});
    calls_->addButton({44, 166}, "CallGodHero.many", [this] { callHeroHandler(MANY_TIMES); },
                      {.style = Looks::SECOND_BUTTON});
    // Shares its place with the buttons in calls_. updateRound gives it text only while those are
    // hidden.
    otherRound_ = addLabel({846, 470, 256}, {}, {.style = Looks::HINT, .align = Align::Center});
    addHelp({1066, 20}, HELP, "CallGodHero.title");
    randomAwardPanel = addGroup({370, 230}, {.hidden = true});
    randomAwardPanel->addPanel({0, 0, 480, 170}, Panel::Window);
    randomAwardPanel->addTitle({60, 14, 360}, "CallGodHero.chances");
    chances_ = randomAwardPanel->addRewards({20, 70, 440, 78}, Align::Center);

    // A touch that begins anywhere in the window outside the panel closes it. Touches on the panel
    // itself are left out, so the player can look at the rewards in it.
    addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(this, TouchPhase::Began) && !event.getTouch(randomAwardPanel))
        randomAwardPanel->setVisible(false);
    });
    hears(GC_HERO_SUMMON_RANDOM_REWARD, [this](const auto& reply) {
      chances_->setItems(reply.bonuses);
      randomAwardPanel->setVisible(true);
    });
  }

  void onOpen() override {
    // onClose stops the effect by the same name and the same "L", so the two calls must be changed
    // together.
    EffectManager::instance().playEffect(halo_, 432, 270, "callGodHeroBg", "L",
                                         {.loopCount = 0, .scale = 1.7f});
  }
  void onClose() override {
    EffectManager::instance().stopEffect("callGodHeroBg", "L");
    // Emptying the panel sets totalRound back to 0. The next fill then counts as the first one and
    // opens at the current round instead of the round viewed last.
    panel_ = {};
  }

  // Draws one round from panel_. The chances are hidden first because they were asked for the
  // round shown before.
  void updateRound(i32 round) {
    randomAwardPanel->setVisible(false);
    // Looked up by round number, not by position, as the details in panel_ keep the order of the
    // message.
    auto detail = std::ranges::find(panel_.summonDetails, round, &HeroSummonDetailData::round);
    const bool isKnown = detail != panel_.summonDetails.end();
    // Also visible if the current round is not in the list and therefore cannot be selected.
    calls_->setVisible(round == panel_.currRound || std::ranges::count(panel_.summonDetails, panel_.currRound,
                                                                       &HeroSummonDetailData::round) == 0);
    // Reads back the visibility set just above, so it must come after it. With currRound 3 and
    // round 3 in the list, round 2 is reported as over and round 4 as still waiting.
    otherRound_->setText(calls_->visible()          ? Text()
                         : round < panel_.currRound ? tr("CallGodHero.roundOver")
                                                    : tr("CallGodHero.roundWaits"));
    // Without details the figure, gauge and rewards stay as they were. The summoning buttons have
    // already been updated at this point.
    if (!isKnown) return;
    figure_->setSource(ResourcePath::getHeroHalfImage(detail->icon));
    name_->setText(detail->hasHero ? tr("CallGodHero.joined", detail->heroName) : detail->heroName);
    gauge_->show(detail->summonValue, detail->summonMax);
    round_->setText(tr("CallGodHero.round", round, panel_.totalRound));
    rewards_->setItems(detail->bonusInfos);
    // A reward that is neither ready nor taken clears the label, so no text of another round
    // remains.
    const Claim state = claimOf(detail->rewardState);
    rewardState_->setText(state == Claim::Ready   ? tr("CallGodHero.reached")
                          : state == Claim::Taken ? tr("CallGodHero.received")
                                                  : Text());
  }

  // Shared by the three buttons, which differ only in the mode. The effect starts right after the
  // call to buy and does not wait for the result message.
  void callHeroHandler(Summons mode) {
    buy(whileOpen(), ConsumeType::HERO_SUMMON, {mode});
    EffectManager::instance().playEffect(burst_, 432, 290, "callGodHeroAction", "L", {.scale = 1.7f});
  }

  // The last message from the server, which updateRound and the chances button read. It is empty
  // while the window is closed.
  Of<GC_HERO_SUMMON_PANEL> panel_;
  Group *halo_ = nullptr, *burst_ = nullptr, *calls_ = nullptr, *randomAwardPanel = nullptr;
  GIcon* figure_ = nullptr;
  GLabel *name_ = nullptr, *round_ = nullptr, *rewardState_ = nullptr, *otherRound_ = nullptr;
  GButton* free_ = nullptr;
  GProgressBar* gauge_ = nullptr;
  Pager* pager_ = nullptr;
  Countdown* left_ = nullptr;
  GList *rewards_ = nullptr, *chances_ = nullptr;
  Amount* price_ = nullptr;
};
const ViewClass<CallGodHeroWindow> callGodHeroWindow{WindowType::WINDOW_CALL_GODHERO,
                                                     opensOn(GC_HERO_SUMMON_PANEL, &CallGodHeroWindow::fill)};
const TabGroup callGodheroGroup{
    WindowType::GROUP_CALL_GODHERO, {WindowType::WINDOW_CALL_GODHERO}, {.texture = "callGodHero"}};

// The result of a summons. It closes only when the player takes the reward.
class CallGodHeroSuccessWindow final : public TextureWindow {
 public:
  CallGodHeroSuccessWindow() : TextureWindow(summonsTextures()) {}
  // The window shows either a hero or an item. The picture that is not needed gets an empty
  // source, so nothing of an earlier result is left when the window is filled again.
  void fill(const Of<GC_HERO_SUMMON_RESULT>& result) {
    const bool isHero = result.rewardType == SummonReward::HERO;
    intentionId = result.intentionId;
    hero_->setSource(isHero ? ResourcePath::getHeroHalfImage(result.icon) : PictureSource());
    item_->setVisible(!isHero);
    item_->setSource(isHero ? PictureSource() : ResourcePath::getItemImage(result.icon));
    // Provisional: no number of the result can be its name, so it is looked for here.
    name_->setText(result.extraInfo["name"].toText());
    // The hero fades in from transparent. For an item hero_ has an empty picture, so the fade has
    // nothing to show.
    hero_->setAlpha(0);
    tween(hero_, 0.6).alpha(1);
  }

 private:
  void initialize() override {
    addImage({}, "godHero_sucBg");
    addLabel({40, 24, 480}, "CallGodHero.success", {.style = Looks::HEADLINE, .align = Align::Center});
    hero_ = addIcon({91, 84, 377, 355});
    item_ = addItem({220, 200, 120, 120});
    name_ = addTitle({100, 430, 360}, {});
    leadsOut(addButton({196, 490}, "MailWindow.receiveRewards",
                       [this] {
                         close();
                         CG_HERO_SUMMON_REWARD(intentionId);
                       },
                       {.name = "btn_takeSummoned"}));
  }

  // Kept from the result by fill, because the button needs it later to claim the reward of this
  // very summons.
  i32 intentionId = 0;
  GIcon* hero_ = nullptr;
  ItemIcon* item_ = nullptr;
  GLabel* name_ = nullptr;
};
const ViewClass<CallGodHeroSuccessWindow> callGodHeroSuccessWindow{
    WindowType::WINDOW_CALL_GODHERO_SUCCESS,
    opensOn(GC_HERO_SUMMON_RESULT, &CallGodHeroSuccessWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
