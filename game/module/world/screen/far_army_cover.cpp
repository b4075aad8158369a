/*
 * Lays the title of the war over a map and, until the battle begins, a sheet of clouds with a
 * countdown, during which the map's bar is hidden. The method update reads the state of the war,
 * builds the clouds when they are first needed and asks the server for the camps. The answer
 * reaches showCamps, which fills the title and starts the countdown. Its end is dispatched as an
 * event that brings onCountdownComplete to lift the clouds.
 */
#include "game/module/world/screen/far_army_cover.h"

#include "engine/core/random.h"
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_face_type.h"
#include "game/model/world/cross_models.h"
#include "game/service/ui_face_manager.h"

namespace game {
namespace {

using FarArmy = CrossWorldFarArmyModelLocator;
constexpr float TITLE = 620;
constexpr Point WAIT{420, 68};

}  // namespace

FarArmyCover::FarArmyCover(const WorldModel& map, DisplayObject& bar) : map_(map), bar_(bar) {
  title_ = addGroup({});
  title_->addPanel({0, 0, TITLE, 44}, Panel::Band);
  camps_ = title_->addLabel({40, 8, TITLE - 80}, {},
                            {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
  NResponder::add(ApplicationCMD::GC_CROSS_EXPEDITION_CAMP, this, &FarArmyCover::showCamps);
  NResponder::add(ApplicationCMD::CS_EXPEDITION_CD_COMPLETE, this, &FarArmyCover::onCountdownComplete);
  ResizeManager::addResizeListener(this, &FarArmyCover::layOut);
}

void FarArmyCover::update() {
  const bool isAtWar = FarArmy::instance().checkIsCrossFarArmyState(map_);
  const bool isCovered = isAtWar && FarArmy::instance().state == FarArmyState::COUNTDOWN;
  // Built once, on the first countdown, and from then on only shown or hidden.
  if (isCovered && !clouds_) createCloudMask();
  if (clouds_) clouds_->setVisible(isCovered);
  bar_.setVisible(!isCovered);
  title_->setVisible(isAtWar);
  // Has to follow the creation of the clouds, which are not placed until this call.
  layOut();
  if (!isAtWar) return;
  showHeroes();
  // Asked last, when the clouds have their final visibility, since showCamps starts the countdown
  // only under visible clouds.
  CrossexpeditionCGMessage::CG_CROSS_EXPEDITION_CAMP();
}

// They wait out of sight until the battle begins, whether the countdown or the server's word ends first.
void FarArmyCover::showHeroes() {
  DisplayObject* heroes = UIFaceManager::getUIElement(UIFaceType::SOLDIER_LIST);
  if (heroes && FarArmy::instance().checkIsInBattleFarArmy(ScreenManager::currentScreen()))
    heroes->setVisible(true);
}

void FarArmyCover::createCloudMask() {
  constexpr u32 MIST = 0xC3CBD1;
  // Index 0 puts the clouds behind the title, which stays readable in front of them.
  clouds_ = static_cast<MapPiece*>(addChildAt(make<MapPiece>(), 0));
  sky_ = clouds_->add<MapPiece>();
  sky_->add<Quad>(1280, 720, MIST);  // nobody looks through between the clouds
  // Sixteen clouds, centred at x 190, 490, 790 and 1090 and at y 60, 260, 460 and 660. The random
  // part of the scale keeps them from looking alike.
  for (float column = 0; column < 4; ++column)
    for (float row = 0; row < 4; ++row)
      sky_->addCentred({190 + column * 300, 60 + row * 200}, "wu")
          ->setScale(1.2f + static_cast<float>(randomUnit()));
  wait_ = clouds_->addGroup({});
  wait_->addPanel({0, 0, WAIT.x, WAIT.y}, Panel::Plate);
  countdown_ = wait_->addCountdown({0, 16, WAIT.x}, ClockType::YUANZHENG_TIMER,
                                   {.says = "World.warBegins", .style = Looks::TITLE, .align = Align::Center},
                                   [] { NResponder::dispatch(ApplicationCMD::CS_EXPEDITION_CD_COMPLETE); });
}

void FarArmyCover::showCamps(const Of<CrossexpeditionGCMessage::GC_CROSS_EXPEDITION_CAMP>& camps) {
  camps_->setText(tr("World.warCamps", camps.attackServer, BattleType::getCountryName(camps.attackCountry),
                     camps.defenceServer));
  // The countdown exists only once the clouds do, so this check also guards the pointer.
  if (clouds_ && clouds_->visible()) countdown_->start(camps.countdown);
}

// Lifts the cover without asking the model, whose state may still say countdown at this moment.
void FarArmyCover::onCountdownComplete() {
  if (clouds_) clouds_->setVisible(false);
  bar_.setVisible(true);
  showHeroes();
}

void FarArmyCover::layOut() {
  title_->setPosition((StageManager::width() - TITLE) / 2, 6);
  if (!clouds_) return;
  // The larger ratio wins, so no edge stays bare: a stage of 2560 x 720 gives 2 and 1, and the sky
  // becomes 2560 x 1440. The plate with the countdown lies outside the sky and keeps its size.
  sky_->setScale(std::max(StageManager::width() / 1280, StageManager::height() / 720));
  wait_->setPosition((StageManager::width() - WAIT.x) / 2, (StageManager::height() - WAIT.y) / 2);
}

void FarArmyCover::showFinishWindow() {
  const FarArmy& war = FarArmy::instance();
  if (war.state != FarArmyState::FINISHED) return;
  WindowManager::showWindow(war.isShowRank() ? WindowType::GROUP_CROSS_EXPEDITION_STATE_FINISH
                                             : WindowType::GROUP_CROSS_EXPEDITION_STATE_4);
}

}  // namespace game
