// Line-ups for battles against computer-controlled armies.
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/model/player_model_locator.h"
#include "game/model/zhulu_model_locator.h"
#include "game/module/battle/lineup/battle_begin_base.h"
#include "game/net/message/fiveelementsbattle.h"
#include "game/net/message/herostar.h"
#include "game/service/battle_type_manager.h"

namespace game {
namespace {

using Costs = LineUp::Costs;
using BattleTypeManager::battleBegionCancleClick;
using BattleTypeManager::goBack;

// Filters a copy of the player's heroes, so herosAll itself stays complete. The result keeps the
// order of herosAll, not that of zhuluHeros, and is empty if no team has been chosen.
Heroes zhuluTeam() {
  Heroes heroes = player().herosAll;
  std::erase_if(heroes, [](const auto& hero) {
    return std::ranges::count(zhulu().zhuluHeros, hero->heroUUID, &ZhuluHeroMsgInfoData::heroUUID) == 0;
  });
  return heroes;
}

void leaveTower() {
  goBack();
  HerostarCGMessage::CG_TOUGHEN();
}

void leaveZhulu() {
  goBack();
  WindowManager::setCurrentWindow(WindowType::WINDOW_ZHULU);
}

// clang-format off
constexpr LineUp
    TOWER        {Fill::allowedReadyFirst, LineUp::markAndStartBattle, leaveTower,              Costs::Never},
    RANDOM_EVENT {Fill::allReadyFirst,     LineUp::markAndStartBattle, battleBegionCancleClick, Costs::Never},
    FIVE_ELEMENTS{Fill::allowedReadyFirst, LineUp::markAndStartBattle, battleBegionCancleClick, Costs::Never},
    DREAMLAND    {Fill::allAllowedFirst,   LineUp::markAndStartBattle, battleBegionCancleClick, Costs::Never, true},
    MYSTERY      {Fill::allAllowedFirst,   LineUp::markAndStartBattle, battleBegionCancleClick, Costs::IfAny, true},
    ZHULU        {zhuluTeam,               LineUp::startBattle,        leaveZhulu,              Costs::Always};
// clang-format on

constexpr float NOTE = 444;  // position of a text below the button to fight

struct BattleBeginRandomEventNew final : BattleBeginNormalNew {
  BattleBeginRandomEventNew() : BattleBeginNormalNew(RANDOM_EVENT) {}
};

struct BattleBeginTowerNew final : BattleBeginNormalNew {
  BattleBeginTowerNew() : BattleBeginNormalNew(TOWER) {}
  // The base class fills the whole window first, and then only the title is replaced. Floor 10 is
  // shown as 10, while floor 13 lies in the elite tower and is shown as 13 - 10 = 3.
  void showDetails() override {
    constexpr i32 COMMON_FLOORS = 10;  // floors of the elite tower are counted after these
    BattleBeginNormalNew::showDetails();
    if (battle().towerFloor.empty()) return;  // the name of the battle contains the floor
    const i32 floor = Value(battle().towerFloor).toInt();
    title_->setText(tr("Tower.lblWarTowerInfo", floor > COMMON_FLOORS ? floor - COMMON_FLOORS : floor,
                       battle().towerBarrier));
  }
};

// Shares the rules of the normal line-up and differs only in a fixed text below the button.
struct BattleBeginLeigonEndlessCopyNew final : BattleBeginBaseNew {
  BattleBeginLeigonEndlessCopyNew() : BattleBeginBaseNew(BattleBeginNormalNew::NORMAL) {}
  void initComponents() override {
    board_->addLabel({MIDDLE, NOTE, MIDDLE_WIDTH}, "LegionCopy.endlessTitle", CENTRED);
  }
};

class BattleBeginDreamlandNew final : public BattleBeginBaseNew {
 public:
  BattleBeginDreamlandNew() : BattleBeginBaseNew(DREAMLAND) {}

 private:
  void initComponents() override {
    attacks_ = board_->addLabel({MIDDLE, NOTE, MIDDLE_WIDTH}, {}, CENTRED);
    // The numbers of attacks can change while the window is open, so the message runs the same
    // function as showDetails().
    hears(ApplicationCMD::GC_BATTLE_INFO, &BattleBeginDreamlandNew::updateTimes);
  }
  void showDetails() override { updateTimes(); }
  // The list must not outlive this window: isAllowedInBattle() takes an empty list as "everyone
  // may fight", so ids left here would restrict later line-ups that use the same test.
  void onClose() override { battle().onbattleHeroIds.clear(); }
  void updateTimes() {
    info_->setText(battle().limitDecs);
    attacks_->setText(tr("DreamLand.attackTimes", battle().currentAttackTime, battle().maxAttackTime));
  }
  GLabel* attacks_ = nullptr;
};

class BattleBeginFSMysteryNew final : public BattleBeginBaseNew {
 public:
  BattleBeginFSMysteryNew() : BattleBeginBaseNew(MYSTERY) {}

 private:
  void initComponents() override { stamina_ = board_->addLabel({MIDDLE, NOTE, MIDDLE_WIDTH}, {}, CENTRED); }
  // Both texts are read from the battle model each time, so useTili and limitDecs must be set
  // before the details are shown.
  void showDetails() override {
    info_->setText(battle().limitDecs);
    stamina_->setText(tr("FightSoulMystery.costTili", battle().useTili));
  }
  GLabel* stamina_ = nullptr;
};

class BattleBeginFiveElementsNew final : public BattleBeginBaseNew {
 public:
  BattleBeginFiveElementsNew() : BattleBeginBaseNew(FIVE_ELEMENTS) {}

 private:
  void initComponents() override {
    cost_ = board_->addLabel({MIDDLE, 150, MIDDLE_WIDTH}, {}, CENTRED);
    // Right-aligned, so that the text ends next to the charge button however long the numbers get.
    // The label ends at MIDDLE + MIDDLE_WIDTH / 2 + 50, which is 12 before the button's position.
    stock_ = board_->addLabel({MIDDLE, NOTE, MIDDLE_WIDTH / 2 + 50}, {},
                              {.style = Looks::OVER_SCENE, .align = Align::Right, .html = true});
    // Buying energy takes two steps. This first request only asks; the server's answer arrives in
    // offerEnergy(), and the request with CONFIRMED is sent when the player accepts there.
    board_->addPictureButton({MIDDLE + MIDDLE_WIDTH / 2 + 62, NOTE - 2}, "charge",
                             [] { FiveelementsbattleCGMessage::CG_FEB_ADD_ENERGY(FebQuestion::ASK); });
    restriction_ = board_->addLabel({MIDDLE, NOTE + 44, MIDDLE_WIDTH}, {}, CENTRED);
    hears(ApplicationCMD::GC_FEB_ADD_ENERGY, &BattleBeginFiveElementsNew::offerEnergy);
    // A changed stock can also change which text is chosen, so all details are written again.
    hears(ApplicationCMD::GC_FEB_ENERGY_UPDATE, [this] { showDetails(); });
  }

  // The stock counts as full from the maximum on: with a maximum of 100, a stock of 99 uses the
  // first text, while 100 and 120 use the second.
  void showDetails() override {
    const i32 stock = battle().febTotalEnergy, most = battle().febMaxEnergy;
    cost_->setText(tr("common.costLb") + ": " + tr("fiveElementsArray.numberVitality", battle().febEnergy));
    stock_->setText(stock < most ? tr("fiveElementsArray.overVitality1", stock, most)
                                 : tr("fiveElementsArray.overVitality2", stock, most));
    // The empty text matters too, because it removes the restriction of a battle shown earlier in
    // the same window.
    restriction_->setText(battle().specialTalent.empty()
                              ? Text()
                              : tr("Elements.guanqiaxianzhi") + " " + battle().specialTalent);
  }

  // A free offer and a paid one share the same confirmation to the server. They differ in the kind
  // of alert and in the button's label, which is passed only for the free one.
  void offerEnergy(const Of<FiveelementsbattleGCMessage::GC_FEB_ADD_ENERGY>& offer) {
    const bool isFree = offer.addType == FebEnergy::FOR_FREE;
    const AlertAction accept{this,
                             [] { FiveelementsbattleCGMessage::CG_FEB_ADD_ENERGY(FebQuestion::CONFIRMED); },
                             isFree ? tr("fiveElementsArray.receive") : Text()};
    isFree ? tellPlayer(offer.desc, accept) : askPlayer(offer.desc, accept);
  }

  GLabel *cost_ = nullptr, *stock_ = nullptr, *restriction_ = nullptr;
};

class BattleBeginZhuLuNew final : public BattleBeginBaseNew {
 public:
  BattleBeginZhuLuNew() : BattleBeginBaseNew(ZHULU) {}

 private:
  void initComponents() override {
    board_->addButton({BUTTON, 524}, "ZhuLu.changeHeros", [] {
      WindowManager::showWindow(WindowType::WINDOW_ZHULU_HERO_BATTLE_SELECT, Shown::OnTop);
    });
    // The new team has to be in the model before the slots are filled again, because both
    // zhuluTeam() and showDetails() read it from there.
    hears(ApplicationCMD::ZHULU_BATTLE_HEROS_OK, [this](const List<ZhuluHeroMsgInfoData>& team) {
      zhulu().zhuluHeros = team;
      fillAll();
    });
  }

  // Writes on each occupied slot how often its hero has fought and may fight. The entry is used
  // right after the search, so a hero in a slot must also be in zhuluHeros; zhuluTeam() offers
  // only such heroes.
  void showDetails() override {
    const auto& team = zhulu().zhuluHeros;
    for (BattleBeginItemNew* slot : own_) {
      if (!slot->hero()) continue;
      const auto entry = std::ranges::find(team, slot->hero()->heroUUID, &ZhuluHeroMsgInfoData::heroUUID);
      slot->setBattleNum(entry->count, entry->maxCount);
    }
  }

  // Only the list of candidates is dropped. The chosen team in zhuluHeros remains for the next
  // time the window opens.
  void onClose() override { zhulu().currentCanBattleHeros.clear(); }
};

// They stay whatever else opens, because the battlefield behind them is empty.
const ViewClass<BattleBeginNormalNew> normal{WindowType::WINDOW_BATTLE_BEGIN, STAYS};
// The same class serves a second window type here, so this registration gets a name of its own.
const ViewClass<BattleBeginNormalNew> raid{"BattleBeginRaidNew", WindowType::WINDOW_BATTLE_BEGIN_RAID, STAYS};
const ViewClass<BattleBeginRandomEventNew> randomEvent{WindowType::WINDOW_BATTLE_BEGIN_RANDOMEVENT, STAYS};
const ViewClass<BattleBeginTowerNew> tower{WindowType::WINDOW_BATTLE_BEGIN_TOWER, STAYS};
const ViewClass<BattleBeginLeigonEndlessCopyNew> endless{WindowType::WINDOW_LEGION_ENDLESS_BATTLE, STAYS};
const ViewClass<BattleBeginDreamlandNew> dreamland{WindowType::WINDOW_BATTLE_BEGIN_DREAMLAND, STAYS};
const ViewClass<BattleBeginFSMysteryNew> mystery{WindowType::WINDOW_BATTLE_BEGIN_FIGHTSOUL_MYSTERY, STAYS};
const ViewClass<BattleBeginFiveElementsNew> fiveElements{WindowType::WINDOW_FIVE_ELEMENTS_BATTLE, STAYS};
// From here on, the name zhulu means this object within the unnamed namespace and hides the
// function zhulu(). Code that calls the function has to stay above this line.
const ViewClass<BattleBeginZhuLuNew> zhulu{WindowType::WINDOW_ZHULU_BATTLE, STAYS};

}  // namespace
}  // namespace game
