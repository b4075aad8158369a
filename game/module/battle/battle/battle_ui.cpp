/*
 * Builds the title and a row of command buttons, and keeps the row in step with the battle. Each
 * command carries its own condition, isOffered, and showCommands() asks all of them again whenever
 * an event in listen() may have changed an answer. Taps send requests at once or, if they cost
 * gold, after a question through ask(). The constructor runs once; init() prepares the row for a
 * battlefield and clear() ends it, withdrawing any open question. The building offers live outside
 * the screen in a session model, because they can arrive before it is ready.
 */
#include "game/module/battle/battle/battle_ui.h"

#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_codes.h"
#include "game/constant/ui_name_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/world/march/openings.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/countrybuilding.h"
#include "game/net/message/hero.h"
#include "game/service/battle_manager.h"
#include "game/service/battle_type_manager.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace BattleTypeManager;

constexpr float TITLE = 440, COMMAND = 76;
const LabelLook CAPTION{.style = Looks::OVER_SCENE, .align = Align::Center, .size = 17, .shrinks = true};

bool isForCity() { return check(CountryOrTribeOrCrossOrCountry); }

// Offers of the country's buildings. They may arrive while the screen is still loading, and are valid for one
// battlefield.
struct BuildingOffers final : SessionModel<BuildingOffers> {
  bool canBlast = false;
  // Empty while there is no offer; otherwise the price. A price of 0 is still an offer.
  std::optional<i32> mightyPhantomGold;
};
bool& canBlast() { return BuildingOffers::instance().canBlast; }
std::optional<i32>& mightyPhantomGold() { return BuildingOffers::instance().mightyPhantomGold; }
const AlwaysHears mightyPhantomOffered{ApplicationCMD::GC_SHOW_POWERFUL_CALL_PHANTOM_BUTTON,
                                       [](const auto& offer) { mightyPhantomGold() = offer.cost; }};
const AlwaysHears blastOffered{ApplicationCMD::GC_SHOW_EXPLODE_BUTTON,
                               [](const auto&) { canBlast() = true; }};
// Offers of the previous battlefield end here, not in BattleUI::clear(), so an offer that arrives
// after entering survives until the screen is shown.
const AlwaysHears fieldEntered{ApplicationCMD::GC_ENTER_BATTLEFIELD, [](const auto&) {
                                 canBlast() = false;
                                 mightyPhantomGold().reset();
                               }};

// The first of the player's heroes in the queues for whom `fits` returns true.
const HeroBattleInfoData* findOwn(bool (*fits)(const HeroBattleInfoData&)) {
  for (const HeroBattleInfoData& hero : battle().queueOf(battle().ownLocation()))
    if (BattleManager::getHeroDataByID(hero.heroUUID) && fits(hero)) return &hero;
  return nullptr;
}
const HeroBattleInfoData* anyOwn() {
  return findOwn([](const HeroBattleInfoData&) { return true; });
}
const HeroBattleInfoData* waitingOwn() {
  return findOwn([](const HeroBattleInfoData& hero) { return hero.heroState == BATTLE_STATE_WAIT; });
}

// Provisional: a hero who can change his rattan armour has it among his tips.
const HeroBattleInfoData* ownInRattan() {
  return findOwn([](const HeroBattleInfoData& hero) {
    auto tips = battle().soldierTips.find(hero.heroUUID);
    return tips != battle().soldierTips.end() &&
           std::ranges::any_of(tips->second, [](const BattleTipInfoData& tip) {
             return tip.icon == BATTLE_BUFF_MENGHUO_RATTANARMOR || tip.icon == BATTLE_BUFF_RMENGHUO_TENGJIA;
           });
  });
}

}  // namespace

BattleUI::BattleUI() {
  title_ = addGroup({0, 10});
  title_->addImage({0, 0, TITLE, 48}, "battle_band");
  terrain_ = title_->put({30, 0}, make<TerrainBadge>());
  name_ = title_->addLabel({84, 8, TITLE - 168}, {},
                           {.style = Looks::TITLE, .align = Align::Center, .size = 26, .shrinks = true});
  row_ = addRow({8, 0});
  // The order of these calls is the order in the row. The first command added must be the one to
  // leave, as keepWayOut() shows only commands_.front().
  addPlayCommands();
  addCityCommands();
  listen();
  setVisible(false);
}

// The returned reference stays valid while further commands are added, because a deque does not
// move its elements when it grows at the end. The callers below depend on that.
BattleUI::Command& BattleUI::addCommand(const char* name, Words says, std::function<bool()> isOffered,
                                        std::function<void()> onTap) {
  Command& command = commands_.emplace_back();
  command.all = row_->addGroup({.width = COMMAND, .height = 78});
  command.button = command.all->addPictureButton({6, 0}, name, std::move(onTap));
  command.caption = addCaption(*command.all, command.button, {0, 53, COMMAND}, says, CAPTION);
  command.isOffered = std::move(isOffered);
  return command;
}

// The countdown refreshes the commands when it ends. It does not block the button: the tap
// handlers check secondsLeft() themselves.
Countdown* BattleUI::addCooldown(Command& command, const char* clock) {
  return command.all->addCountdown(
      {0, 20, COMMAND}, clock,
      {.hidesAtEnd = true, .style = Looks::OVER_SCENE, .align = Align::Center, .size = 20},
      [this] { showCommands(); });
}

void BattleUI::addPlayCommands() {
  leadsOut(addCommand(
               "battle_leave", "Battle.leave", [] { return true; },
               [] { NResponder::dispatch(ApplicationCMD::BATTLE_RETURN); })
               .button);
  Command& automatic = addCommand(
      "battle_auto", "Battle.auto", [] { return !check(CanNotAutoBattle); },
      [] { battle().set(battle().isAutoBattle, !battle().isAutoBattle); });
  // Lies over the button and must not take touches, or the command could not be switched off
  // again. The binding shows it just while the automatic battle is on.
  GImage* lit = automatic.all->addImage({-2, -8}, "battle_auto_on", {.touchable = false});
  battle().bind(battle().isAutoBattle, lit, &GImage::setVisible);
  Command& skip = addCommand(
      "battle_skip", "Battle.skip", [] { return check(quickBattle); },
      [] { battle().set(battle().isquickBattle, true); });
  UIModelLocator::instance().addUI(UINameType::BUTTON_AUTOBATTLE, automatic.button);
  UIModelLocator::instance().addUI(UINameType::BUTTON_QUICKOVER, skip.button);
  addCommand("battle_rattan", "Battle.rattan", ownInRattan, [] {
    // Searched again on the tap, since the tips may have changed after the button was shown.
    if (const auto* hero = ownInRattan()) WorldMessageManager::CG_CHANGE_RATTAN_ARMOR(hero->heroUUID);
  });
  Command& help = addCommand(
      "battle_reinforce", "Battle.reinforce", [] { return check(More); },
      [this] {
        if (helpCooldown_->secondsLeft() > 0) return TipManager::bubble(tr("Battle.notYet"));
        // The cooldown does not start here: the reply GC_CALL_REINFORCE makes listen() request the
        // remaining time, and GC_REIN_FORCE_CD then starts it.
        SceneCGMessage::CG_CALL_REINFORCE();
      });
  helpCooldown_ = addCooldown(help, "battleHelpCd");
}

void BattleUI::addCityCommands() {
  // The city commands need a battle for a city and at least one hero of the player in the queue of
  // his side, waiting or fighting.
  auto takesPart = [] { return isForCity() && anyOwn(); };
  Command& single = addCommand("battle_duel", "Battle.heroSingle", takesPart, [this] { duel(); });
  duel_ = single.button;
  duelCooldown_ = addCooldown(single, "battleSingleCd");
  Command& phantom = addCommand(
      "battle_phantom", "Battle.phantom", [=] { return takesPart() && !mightyPhantomGold(); },
      [this] { summonPhantom(false); });
  // Provisional: the mighty phantom has no request of its own, so it takes the place of the plain one.
  Command& mighty = addCommand(
      "battle_phantom", "Battle.mightyPhantom", [=] { return takesPart() && mightyPhantomGold(); },
      [this] { summonPhantom(false); });
  // Both buttons use the same picture; the name tells them apart.
  mighty.button->setName("battle_mighty_phantom");
  mighty.all->addImage({-2, -8}, "battle_auto_on", {.touchable = false});
  Command& many =
      addCommand("battle_phantoms", "Battle.phantoms", takesPart, [this] { summonPhantom(true); });
  // Kept together because summonPhantom() locks all three at once.
  phantoms_ = {phantom.button, mighty.button, many.button};
  addCommand("battle_march", "Battle.march", takesPart, [this] { march(); });
  addCommand(
      "battle_conquer", "Battle.conquer", [this] { return canConquer_; }, BattleManager::requestConquer);
  addCommand(
      "battle_token", "Battle.callToArms", [=] { return takesPart() && !player().inWangchao; },
      [this] {
        // This request goes out on the tap itself; only the publishing waits for the player's
        // consent.
        WorldMessageManager::CG_REQUEST_OFFICIAL_TOKEN();
        ask(tr("Battle.reallyCall"),
            [] { WorldMessageManager::CG_PUBLISH_OFFICIAL_TOKEN(battle().countryBattleCityID); });
      });
  addCommand(
      "battle_bloc", "bloc.bloc", [] { return battle().showBlocBtn; },
      [] { WindowManager::showWindow(WindowType::WINDOW_BLOC_BATTLE); });
  addCommand("battle_blast", "Battle.blast", canBlast, [this] {
    CountrybuildingCGMessage::CG_COUNTRY_BUILDING_EXPLODE();
    // An offer is good for one use. It is cleared before showCommands(), which would otherwise
    // leave the button visible.
    canBlast() = false;
    showCommands();
  });
}

void BattleUI::listen() {
  using namespace ApplicationCMD;
  NResponder::add(CONQUEST_OFFERED, this, [this](bool isOffered) {
    canConquer_ = isOffered;
    showCommands();
  });
  // The two offers are stored by the listeners at the top of the file; showCommands() only reads
  // them, so they have to be stored before it runs.
  NResponder::add(GC_SHOW_EXPLODE_BUTTON, this, &BattleUI::showCommands);
  NResponder::add(GC_SHOW_POWERFUL_CALL_PHANTOM_BUTTON, this, &BattleUI::showCommands);
  NResponder::add(HIDE_BLOC_BUTTON, this, [this] {
    battle().set(battle().showBlocBtn, false);
    showCommands();
  });
  NResponder::add(GC_SHOW_BLOC_BUTTON, this, &BattleUI::showCommands);
  NResponder::add(GC_JOIN_WAITQUEUE, this, &BattleUI::showCommands);
  NResponder::add(GC_REMOVE_WAITQUEUE, this, &BattleUI::showCommands);
  NResponder::add(GC_HEROBATTLE_TIPS, this, &BattleUI::showCommands);
  NResponder::add(BATTLE_END_SHOW, this, [this] {
    // init() makes the row visible again for the next battle.
    row_->setVisible(false);
    withdrawQuestion();
  });
  NResponder::add(GC_HEROBATTLE_DETAILTIPS, this, &BattleUI::showDetails);
  NResponder::add(GC_REIN_FORCE_CD, this, [this] { helpCooldown_->start(battle().battleHelpCd); });
  NResponder::add(GC_CALL_REINFORCE, this, [] { BattleCGMessage::CG_REIN_FORCE_CD(); });
  NResponder::add(GC_SINGLE_BATTLE, this, [this] { duelCooldown_->start(battle().singleCd); });
}

// Can run again for each battlefield, since it builds nothing. It does not make the screen itself
// visible; that is left to the caller.
void BattleUI::init() {
  terrain_->show(battle().terrain);
  name_->setText(getBattleNameByType());
  row_->setVisible(true);
  // With 0 seconds left, neither duel() nor the call for help is refused because of time remaining
  // from an earlier battle.
  duelCooldown_->start(0);
  helpCooldown_->start(0);
  showCommands();
  fitStage();
}

void BattleUI::clear() {
  canConquer_ = false;
  duelCooldown_->stop();
  helpCooldown_->stop();
  withdrawQuestion();
  setVisible(false);
}

// The battle may end before the player has answered.
void BattleUI::ask(const Text& question, std::function<void()> onYes) {
  // Remembered because a question is withdrawn by its text. It is not cleared by an answer, only
  // by withdrawQuestion().
  question_ = question;
  askPlayer(question, {this, std::move(onYes)});
}
void BattleUI::withdrawQuestion() {
  // The qualifier is needed: the member of the same name hides the free function. The exchange
  // empties question_, so a second call does nothing.
  if (!question_.empty()) game::withdrawQuestion(std::exchange(question_, {}));
}

void BattleUI::keepWayOut() {
  // If the row is visible, the button to leave is too, because its condition is always true.
  if (visible() && row_->visible()) return;
  setVisible(true);
  init();
  // Must come after init(), whose showCommands() shows every offered command. A later event that
  // calls showCommands() brings the others back.
  for (Command& command : commands_) command.all->setVisible(&command == &commands_.front());
}

void BattleUI::fitStage() {
  title_->setX((StageManager::width() - TITLE) / 2);
  // 78 is the height of a command, so the row ends at the bottom of the stage.
  row_->setPosition(StageManager::isIphoneX() ? 70 : 8, StageManager::height() - 78);
}

void BattleUI::showCommands() {
  for (Command& command : commands_) command.all->setVisible(command.isOffered());
}

void BattleUI::showDetails(const Of<BattleGCMessage::GC_HEROBATTLE_DETAILTIPS>& details) {
  if (!visible()) return;
  const Text lines = StringUtil::join(details.tips, "\n", &BattleDetailTipInfoData::desc);
  TipManager::tip(lines.empty() ? tr("Battle.noTips") : lines, 0, "");
}

// Checks in turn for a waiting hero, the cooldown and the price. A free duel is sent at once, one
// with a price only after the player agrees.
void BattleUI::duel() {
  const HeroBattleInfoData* hero = waitingOwn();
  if (!hero) return TipManager::bubble(tr("Battle.noWaitingHero"));
  if (duelCooldown_->secondsLeft() > 0) return TipManager::bubble(tr("Battle.notYet"));
  // Copies the UUID, as the hero may have left the queue by the time the player answers.
  auto send = [uuid = hero->heroUUID] { WorldMessageManager::CG_SINGLE_BATTLE(uuid); };
  if (battle().singleGlod <= 0) {
    // Locked before sending, so that a second tap cannot start another duel before the reply
    // brings the new price.
    lockUntil(ApplicationCMD::GC_SINGLE_BATTLE, {duel_});  // the next may cost gold
    return send();
  }
  ask(tr("Battle.duelCosts", hero->heroName, battle().singleGlod), send);
}

void BattleUI::summonPhantom(bool isMany) {
  const HeroBattleInfoData* hero = anyOwn();
  if (!hero) return;
  auto send = [=, uuid = hero->heroUUID] { WorldMessageManager::CG_PHANTOM_BATTLE(uuid, isMany); };
  // A single phantom costs the price of the mighty offer if there is one, otherwise the usual
  // price; several at once always use the usual price.
  const i32 gold = isMany ? battle().phantomGlod : mightyPhantomGold().value_or(battle().phantomGlod);
  // Free phantoms count only for the single command: with a price of 20 and one free phantom left,
  // the single one is sent at once, while several lead to the question.
  if (gold <= 0 || (!isMany && battle().freePhantomAmount > 0)) {
    for (GButton* button : phantoms_)  // the next one may cost gold
      lockUntil(ApplicationCMD::GC_PHANTOM_BATTLE, {button});
    return send();
  }
  const Text name = hero->heroName;
  ask(isMany ? tr("Battle.phantomsCost", name, gold) : tr("Battle.phantomCosts", name, gold), send);
}

// The target is selected on the map, where the queues are no longer available.
void BattleUI::march() {
  MarchSource from;
  for (const HeroBattleInfoData& queued : battle().queueOf(battle().ownLocation()))
    if (UserHeroData* hero = BattleManager::getHeroDataByID(queued.heroUUID);
        hero && queued.heroState == BattleType::BATTLE_STATE_WAIT)
      from.herolist.push_back(hero);
  // Checked before leaving the battle, so the player stays if nobody can march; the next line also
  // needs a first hero.
  if (from.herolist.empty()) return TipManager::bubble(tr("March.noneWaits"));
  from.cityId = from.herolist[0]->cityID;
  battle().countryBattleCityID = from.cityId;  // the server may have sent the player to this city
  NResponder::dispatch(ApplicationCMD::BATTLE_RETURN);
  WindowManager::showWindow(MARCH_FROM_BATTLE, from);
}

}  // namespace game
