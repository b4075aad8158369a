/*
 * Prepares and shows a battle by joining a backing quad, the field, the battle UI, the soldier
 * queues and the order controls. Server commands and onOpen lead into the same two methods:
 * showBattleInfo announces a battle and enterBattlefield lays out its field. Each takes its news
 * from a flag in the battle model and resets it, so one piece of news is handled once whichever
 * caller comes first. Timers of one battlefield hang on field_, which endField replaces;
 * clearField also empties the display and, unless another field is waiting, the model.
 */
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/module/battle/battle/battle_control.h"
#include "game/module/battle/battle/battle_solider_layer.h"
#include "game/module/battle/battle/battle_ui.h"
#include "game/module/battle/battle/float_texts.h"
#include "game/module/battle/battle/openings.h"
#include "game/module/battle/playback/around_effect_manager.h"
#include "game/module/battle/playback/battle_layer.h"
#include "game/net/message/countrybuilding.h"
#include "game/service/battle_manager.h"
#include "game/service/battle_type_manager.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace BattleTypeManager;

constexpr i64 FLOAT_TEXT_DELAY = 500, AROUND_EFFECT_DELAY = 2000, WAY_OUT_CHECK = 1000;
// The figures count as drawn for a field scale of 0.68: there characterScale is 1, and at full
// field scale it is 1 / 0.68, about 1.47.
constexpr float FIELD_WIDTH = 1920, FIELD_HEIGHT = 1080, FIGURES_DRAWN_FOR = 0.68f;

// The screen on which every battle is prepared and shown.
class Battle final : public Screen {
 public:
  Battle() : Screen(battleView()) {}

 private:
  void initialize() override {
    beside_ = put({}, make<Quad>(1.f, 1.f, Ink::OUTLINE));
    layer_ = put({}, make<BattleLayer>());
    ui_ = put({}, make<BattleUI>());
    queues_ = put({}, make<BattleSoliderLayer>());
    control_ = put({}, make<BattleControlNew>());
    // The field drives the controls through these signals, so both must exist before this point.
    // An entrance tells who stands where, a question opens the choice, a fight closes it, and a
    // used skill is struck from its side.
    layer_->entered.add(this, &Battle::onEntrance);
    layer_->asked.add(control_, &BattleControlNew::ask);
    layer_->fought.add(control_, &BattleControlNew::stop);
    layer_->skillUsed.add(control_, &BattleControlNew::spendSkill);
    battle().battleLayerInited = true;

    using namespace ApplicationCMD;
    hears(GC_BATTLE_INFO, &Battle::showBattleInfo);
    hears(GC_ENTER_BATTLEFIELD, &Battle::enterBattlefield);
    hears(BATTLE_FIELD_CHANGE, &Battle::changeField);
    hears(BATTLE_RETURN, [this] {
      leave();
      battleReturn();
    });
    hears(GC_CONQUER_SUCCESS_ADDMASK, [](i32 isConquer, const Text& prizeInfo) {
      WindowManager::showWindow(CONQUEST_WITH_PRIZE, isConquer ? prizeInfo : Text(), Shown::OnTop);
    });
    hears(GC_COUNTRY_BUILDING_EXPLODE,
          [] { WindowManager::showWindow(WindowType::WINDOW_ARSENAL_BATTLE_MASK, Shown::OnTop); });
  }

  void onOpen() override {
    player().isQuestIn = false;
    // The announcement has to come first. Its clearField would otherwise wipe the field just
    // entered, because enterBattlefield has reset hasNewField by then and the model would be
    // emptied as well.
    showBattleInfo();
    enterBattlefield();
    // Needed here too, since enterBattlefield returns early when no new field is waiting and then
    // leaves the player's map flags as they were.
    followMap();
    setViewInterval(whileOpen(), WAY_OUT_CHECK, &Battle::keepWayOut);
  }

  // Line-ups and results lead out of the screen. The server can announce a battle without a line-up, and its
  // messages or a return from the background can close the windows.
  void keepWayOut() {
    if (ScreenManager::currentScreen() == ScreenType::BATTLE_SCREEN && WindowManager::currentWindow() == -1)
      ui_->keepWayOut();
  }

  void onClose() override {
    clearField();
    player().set(player().inCrossWorld, false);
    player().set(player().inWangchao, false);
    // The next battle may be there already.
    if (!battle().hasNewInfo) {
      battle().announced.reset();
      // Maps choose their own afterwards; the arena and the biographies play what there is.
      SoundModelLocator::instance().playMusic(SoundType::MUSIC_CITY);
    }
    // A waiting field keeps these flags. Without isBattling, enterBattlefield would refuse it
    // outside the guide when the screen opens again.
    if (!battle().hasNewField)
      battle().isBattling = battle().isCrossBattle = battle().isWangchaoBattle = false;
    BattleManager::clearBattleWindows();
    crossCountry().isInCrossCountryScreen = false;
  }

  void onResize() override {
    // The stage can change size before initialize has built the parts.
    if (!ui_) return;
    const float width = StageManager::width(), height = StageManager::height();
    // The larger ratio makes the field cover the stage, and the cap of 1 keeps it from being
    // enlarged. A stage of 960 x 810 gives max(0.5, 0.75) = 0.75, so the field is 1440 x 810 and
    // hangs over by 240 on the left and right. On 2560 x 1440 the scale stays 1 and beside_ fills
    // the margins of 320 and 180.
    const float scale = std::min(std::max(width / FIELD_WIDTH, height / FIELD_HEIGHT), 1.f);
    BattleManager::characterScale = scale / FIGURES_DRAWN_FOR;
    beside_->setSize(width, height);
    if (GIcon* background = backGroundContent()) {
      background->setScale(scale);
      // Cutting to an integer before the shift keeps the picture on whole units; a difference of
      // -480 gives -240, and an odd one such as -321 gives -161.
      background->setPosition(static_cast<float>(static_cast<i32>(width - FIELD_WIDTH * scale) >> 1),
                              static_cast<float>(static_cast<i32>(height - FIELD_HEIGHT * scale) >> 1));
    }
    layer_->fitStage();
    ui_->fitStage();
    queues_->fitStage();
    placeControl();
  }

  void followMap() {
    player().set(player().inCrossWorld, battle().isCrossBattle);
    player().set(player().inWangchao, battle().isWangchaoBattle);
    // This flag is only raised here, never lowered; onClose takes it back.
    if (battle().isCrossBattle && crossCountry().isInBattle) crossCountry().isInCrossCountryScreen = true;
  }

  void showBackground() {
    setBackground(ResourcePath::getWarBackgroundImage(battle().mapID));
    // Setting a background must not leave the quad above it, so the quad is sent to the bottom
    // again each time.
    setChildIndex(beside_, 0);
    SoundModelLocator::instance().playMusic(
        check(CountryOrTribeOrCrossOrCountry) ? SoundType::MUSIC_COUNTRYBATTLE : SoundType::MUSIC_RAIDBATTLE);
  }

  void showBattleInfo() {
    if (!std::exchange(battle().hasNewInfo, false)) return;
    clearField();
    // An announcement without a positive battleID still clears the old field, but opens no
    // line-up.
    if (battle().battleID <= 0) return;
    showBackground();
    showBattleBeginWin(battle().battleType);
  }

  void enterBattlefield() {
    // The order of the tests matters: when there is neither a battle nor the guide, hasNewField is
    // not touched and the field stays waiting for a later call.
    if (!(battle().isBattling || check(Guide)) || !std::exchange(battle().hasNewField, false)) return;
    // Not clearField: hasNewField is already false here, so that would empty the model of the very
    // field about to be shown.
    endField();
    followMap();
    showBackground();
    // Owned by field_, so leaving within these two seconds drops the timer and no effects load
    // over the next battlefield.
    setTimeout(field_.get(), AROUND_EFFECT_DELAY,
               [this] { around_.loadEffect(battle().mapID, this, backGroundContent()); });
    WindowManager::hideWindow(WindowType::WINDOW_BATTLE_END);
    ui_->setVisible(true);
    ui_->init();
    layer_->layoutBattleField();
    queues_->setVisible(true);
    queues_->showMySide(check(killDzBattle) ? BattleSoliderLayer::ATTACKERS_ONLY
                                            : BattleSoliderLayer::BOTH_SIDES);
    queues_->setWaitList();
    // The background has just been replaced and the battle type may differ, so scale, position and
    // the width of the controls are worked out afresh.
    onResize();
    if (check(More)) BattleCGMessage::CG_REIN_FORCE_CD();
    if (check(Tower)) WindowManager::hideWindow(WindowType::WINDOW_SHI_LIAN_TA);
  }

  // In a battle for a city the box of the controls is wider; the choices keep to its right.
  void placeControl() {
    const bool isWeb = GameConfig::isOnWeb();
    const float scale = isWeb ? 0.9f : 1, narrow = isWeb ? 360 : 420, wide = isWeb ? 510 : 540;
    const float width = check(CountryOrTribeOrCrossOrCountry) ? wide : narrow;
    control_->setScale(scale);
    control_->setPosition(StageManager::width() - width, StageManager::height() - (isWeb ? 477 : 440));
    // The margin is in the control's own units, hence the division by its scale. Off the web the
    // narrow box gives 420 - 420 = 0 and the wide one 540 - 420 = 120; on the web the narrow box
    // gives 360 / 0.9 - 420 = -20.
    control_->setLeftMargin(width / scale - 420);
  }

  void onEntrance(const BattleStep::Entrance& entrance) {
    control_->note(entrance);
    // Reads the first soldier without a test, so an entrance must bring at least one.
    const Extra& counters = entrance.soldiers.front().extraInfo;
    if (counters.empty()) return;
    const bool isLeft = entrance.hero.location == LOCATION_ATTRACK;
    // The counters are copied into the timer's function, since the entrance may be gone half a
    // second later.
    setTimeout(field_.get(), FLOAT_TEXT_DELAY, [=] { raiseFloatTexts(counters, isLeft); });
  }

  void changeField(Long heroUUID) {
    // A hero who is already queued here is turned down before anything is torn down. Battles of
    // the CopyHeroBattle kind skip this test.
    if (!check(CopyHeroBattle) && BattleManager::getHeroInWaitList(heroUUID))
      return TipManager::bubble(tr("Battle.heroInCurrentBattle"));
    leave();
    ui_->setVisible(true);  // its way out stays, should the server not answer
    WorldMessageManager::CG_ENTER_BATTLEFIELD(heroUUID);
  }

  void leave() {
    WindowManager::hideWindow(WindowType::WINDOW_CONQUER_BATTLE_MASK);
    WindowManager::hideWindow(WindowType::WINDOW_BATTLE_BEGIN);
    if (!std::exchange(battle().isBattling, false)) NResponder::dispatch(ApplicationCMD::BATTLE_FINISHED);
    clearField();
    layer_->dispatchLeaveMessage();
  }

  // What belongs to one battlefield.
  void endField() {
    // Letting go of the old object cancels the timers it owns; the new one takes those of the next
    // field.
    field_ = make<Object>();
    control_->stop();
    around_.dispose();
    battle().set(battle().isquickBattle, false);
  }

  void clearField() {
    endField();
    layer_->clearBattleField();
    // News of the next field can arrive before the old one is left. Its data already sits in the
    // model then, so only the display is cleared.
    if (!battle().hasNewField) {
      battle().clearField();
      ui_->clear();
    }
    queues_->setVisible(false);
    queues_->closeList();
  }

  Quad* beside_ = nullptr;  // the field, which is never enlarged
  BattleLayer* layer_ = nullptr;
  BattleUI* ui_ = nullptr;
  BattleSoliderLayer* queues_ = nullptr;
  BattleControlNew* control_ = nullptr;
  AroundEffectManager around_;
  Ref<Object> field_;  // owns the timers
};

const ViewClass<Battle> battleScreen;

}  // namespace
}  // namespace game
