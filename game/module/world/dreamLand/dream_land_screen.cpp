/*
 * Shows the dream realm as a world map, with a title that counts the held cities, a line with the
 * times left, and bar buttons for the city preview and the progress rewards. The widgets are built
 * in initialize without numbers, and the answer GC_ENTER_DREAM_LAND_MAP fills them and has the
 * map's marks redrawn. Opening the screen or a character sync places the army instead. The model's
 * progressReward ties the rewards answer to the red point, so that a later map answer can set it
 * again.
 */
#include "game/component/kit.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/map_piece.h"
#include "game/module/world/map/world_base.h"
#include "game/module/world/screen/map_bar.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// The name of the grade, and the share of its cities that the player holds.
class DreamLandWorldTitle final : public MapPiece {
 public:
  DreamLandWorldTitle() {
    viewPort = Rect{0, 0, 322, 72};
    addImage({}, "map_title");
    name_ = addLabel({30, 8, 262}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    share_ = addBar({61, 48, 200, 22});
    count_ = addLabel({61, 48, 200}, {}, {.style = Looks::TINY, .align = Align::Center});
    ResizeManager::add(this, ResizeManager::TOP_CENTER, Point{0, 50});
  }

  // The held count comes from the caller but the total from the model's city infos at this moment,
  // so 12 held of 40 fills 12/40 of the bar. City infos that change later don't show until the
  // next call.
  void update(i32 held) {
    name_->setText(dream().gradeName);
    share_->setMaximum(static_cast<double>(dream().cityInfos().size()));
    share_->setValue(held);
    count_->setText(tr("DreamLand.held", held, dream().cityInfos().size()));
  }

 private:
  GLabel *name_ = nullptr, *count_ = nullptr;
  GProgressBar* share_ = nullptr;
};

class DreamlandTimeFace final : public MapPiece {
 public:
  DreamlandTimeFace() {
    addPanel({0, 0, 230, 44}, Panel::Raised);
    addImage({6, 6, 32, 32}, "sj_attacker");
    times_ = addLabel({44, 9, 178}, {}, {.style = Looks::SMALL, .shrinks = true});
    ResizeManager::add(this, ResizeManager::TOP_LEFT, Point{0, 270});  // below the quests
  }
  void updateTimes(i32 left, i32 max) { times_->setText(tr("DreamLand.timesLeft", left, max)); }

 private:
  GLabel* times_ = nullptr;
};

// The realm as in a dream: one army takes it city by city.
class DreamLandScreen final : public WorldBase {
 public:
  DreamLandScreen() : WorldBase(MapKind::DreamLand) {}

 private:
  void initialize() override {
    // Not touchable, because onResize stretches it over the whole stage and it would otherwise
    // take the touches meant for the map.
    veil_ = addImage({}, "dream_veil", {.touchable = false});
    times_ = add<DreamlandTimeFace>();
    title_ = add<DreamLandWorldTitle>();
    // Both entries read the grade when they are pressed, not when they are built, so a change of
    // grade needs no new buttons.
    bar().addEntry("btn_dream_cities", "DreamLand.cities",
                   [] { DreamlandCGMessage::CG_DREAM_LAND_CITY_PREVIEW(dream().grade); });
    Group* rewards = bar().addEntry("btn_dream_rewards", "DreamLand.rewards",
                                    [] { DreamlandCGMessage::CG_DREAM_LAND_PROGRESS_REWARD(dream().grade); });
    rewardWaits_ = rewards->addRedPoint({54, 2});

    // The screen opens with this answer.
    NResponder::add(GC_ENTER_DREAM_LAND_MAP, this, &DreamLandScreen::showMap);
    hears(GC_ENTER_DREAM_SYNC_CHARACTER, &DreamLandScreen::showArmy);
    // A single claimable tier is enough to light the red point.
    hears(GC_DREAM_LAND_PROGRESS_REWARD, [this](const auto& tiers) {
      dream().progressReward = std::ranges::count(tiers.progressReward, RewardState::CLAIMABLE,
                                                  &ProgressRewardData::rewardState) > 0;
      rewardWaits_->setVisible(dream().progressReward);
    });
    NResponder::add(GC_ENTER_DREAM_PASS, this, [](const auto& result) {
      if (result.isPassed) TipManager::tip(tr("DreamLand.passed", dream().gradeName), 4000);
    });
  }

  void onOpen() override { showArmy(); }
  void onResize() override { veil_->setSize(StageManager::width(), StageManager::height()); }

  // The count goes into the model before marksChanged, so that a redraw set off by that call finds
  // the new one.
  void showMap(const Of<GC_ENTER_DREAM_LAND_MAP>& map) {
    title_->update(map.haveCityNum);
    times_->updateTimes(map.leftNum, map.maxNum);
    rewardWaits_->setVisible(dream().progressReward);
    model.totalCityCount = map.haveCityNum;
    model.marksChanged();
  }

  // The map is placed by the model's currentCityID, which must therefore be up to date before the
  // sync event is heard.
  void showArmy() {
    showSoldiers();
    mediator.resetMapPlaceByID(dream().currentCityID);
  }

  GImage *veil_ = nullptr, *rewardWaits_ = nullptr;
  DreamlandTimeFace* times_ = nullptr;
  DreamLandWorldTitle* title_ = nullptr;
};

const ViewClass<DreamLandScreen> dreamLandScreen;

}  // namespace
}  // namespace game
