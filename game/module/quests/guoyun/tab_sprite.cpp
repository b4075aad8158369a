/*
 * Shows one task on two tabs, its details and its ranking. setData stores the task's id, clears
 * what the previous task left and asks for the details; choosing a tab sends the request for that
 * page. The replies come back through the window into showDetails and showRanking. The stored id
 * is also what the claim and star buttons send, so setData has to run before they are used.
 */
#include "game/module/quests/guoyun/tab_sprite.h"

#include "engine/codec/json.h"
#include "game/component/juewei_level_item.h"
#include "game/component/leaving.h"
#include "game/component/small_controls.h"
#include "game/component/table.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

using namespace CountrytotemsCGMessage;
using namespace CountrytotemsGCMessage;

// The values double as tab indexes, so their order must match the captions given to addTabs.
enum Page { DETAILS, RANKING };

void showProgress(SimpleLabel* label, GProgressBar* bar, i32 done, i32 goal) {
  label->setText(outOf(done, goal));
  // A goal of zero gives an empty bar instead of a division by zero. The casts keep the fraction:
  // 3 of 4 gives 0.75, where whole numbers would give 0.
  bar->setValue(goal > 0 ? static_cast<float>(done) / static_cast<float>(goal) : 0);
}

}  // namespace

PictureSource totemTaskPicture(i32 icon) { return ResourcePath::getGuoYunImage(icon); }

TabSprite::TabSprite(Parts* view, std::function<void()> onBack) : Group(view) {
  // The button takes a copy of onBack; the move into canBeLeft has to come after it, or the button
  // would get an emptied function.
  addPictureButton({4, 0}, "return", onBack);
  canBeLeft(this, std::move(onBack));
  tabs_ = addTabs({76, 8, 170, 46}, {"Guoyun.details", "Guoyun.ranking"}, [this](int page) { ask(page); });
  addPanel({0, 52, 644, 480});

  // The contents sit in a group of their own inside the page, so they can be hidden while loading
  // without touching the page that the tabs switch.
  details_ = tabs_->setPage(DETAILS, addGroup({0, 52}))->addGroup({});
  picture_ = details_->addIcon({24, 22, 110, 110});
  name_ = details_->addLabel({150, 20, 300, 40}, {}, {.style = Looks::TITLE, .shrinks = true});
  stars_ = details_->put({470, 26}, make<Star>());
  stars_->setMaxStar(MOST_TOTEM_STARS);
  description_ = details_->addText({150, 68, 470, 70});
  country_ = details_->addPair({26, 152, 590}, "Guoyun.countryProgress");
  countryBar_ = details_->addBar({26, 184, 590, 14}, StyleManager::STYLE_PROGRESSBAR_FLAT_YELLOW);
  own_ = details_->addPair({26, 210, 590}, "Guoyun.ownProgress");
  ownBar_ = details_->addBar({26, 242, 590, 14}, StyleManager::STYLE_PROGRESSBAR_FLAT);
  details_->addHeading({26, 270, 590}, "Quest.rewards");
  rewards_ = details_->addRewards({26, 314, 590, 84}, Align::Center);
  raise_ = details_->addButton({130, 412}, "Guoyun.raiseStars", [this] { raiseStars(); },
                               {.style = Looks::SECOND_BUTTON});
  claim_ = details_->addClaim({346, 412}, [this] { CG_COUNTRY_TOTEMS_TASK_REWARD(taskId_); });

  Group* ranking = tabs_->setPage(RANKING, addGroup({0, 52}));
  ranks_ = ranking->addTable<Place>(
      {10, 10, 624, 420},
      {{"Guoyun.place", 1, placeOf(&Place::rank)},
       {"Guoyun.lord", 2.4f, [](const Place& place) { return place.lord.charName; }},
       {"Guoyun.level", 1,
        [](const Place& place) { return JueWeiModelLocator::getLevelText(place.lord.level); }},
       {"Guoyun.done", 1.2f, [](const Place& place) { return place.lord.finishNum; }},
       {"Quest.rewards", 2, &Place::prizes}},
      {.rowHeight = 62});
  ownRank_ = ranking->addLabel({20, 438, 604, 32}, {},
                               {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
}

void TabSprite::setData(const CountryTotemsTaskInfoData& task) {
  // The id must be set before ask, which sends it.
  taskId_ = task.taskId;
  // The old details and ranking are cleared at once, so they do not appear under the new task
  // while its reply is on the way.
  details_->setVisible(false);
  ranks_->setItems({});
  ownRank_->setText({});
  tabs_->setSelectedIndex(DETAILS);
  ask(DETAILS);
}

void TabSprite::ask(int page) {
  page == DETAILS ? CG_COUNTRY_TOTEMS_TASK_DETAILS(taskId_) : CG_COUNTRY_TOTEMS_TASK_RANK(taskId_);
}

void TabSprite::showDetails(const Of<GC_COUNTRY_TOTEMS_TASK_DETAILS>& details) {
  details_->setVisible(true);
  picture_->setSource(totemTaskPicture(details.icon));
  name_->setText(details.name);
  stars_->setStar(std::clamp(details.star, 0, MOST_TOTEM_STARS));
  description_->setText(details.desc);
  showProgress(country_, countryBar_, details.finishNum, details.goalNum);
  showProgress(own_, ownBar_, details.myFinishNum, details.myGoalNum);
  rewards_->setItems(details.rewards);
  // Kept for raiseStars, which needs the price when the button is pressed.
  brushCost_ = details.brushCost;
  // A waiting reward comes first, whatever the counts say. Without one, 5 of 5 counts as taken and
  // 3 of 5 as not yet earned.
  const bool isDone = details.myFinishNum >= details.myGoalNum;
  claim_->show(details.existReward ? Claim::Ready : isDone ? Claim::Taken : Claim::NotYet, IS_GUESS);
}

void TabSprite::raiseStars() {
  // The id is copied now, so a confirmation given later still applies to the task the question was
  // asked about.
  auto raise = [taskId = taskId_] { CG_COUNTRY_TOTEMS_TASH_BRUSH_STAR(taskId); };
  if (brushCost_ > 0) {
    askPlayer(tr("Guoyun.raiseStarsDesc", brushCost_), {this, raise});
  } else {
    // With no cost there is no question, so the button is locked before sending and stays so until
    // new details arrive.
    lockUntil(GC_COUNTRY_TOTEMS_TASK_DETAILS, {raise_});
    raise();
  }
}

void TabSprite::showRanking(const Of<GC_COUNTRY_TOTEMS_TASK_RANK>& ranking) {
  List<Place> places;
  for (std::size_t i = 0; i < ranking.ranks.size(); ++i) {
    // Places count from 1, so index 0 is place 1.
    Place& place = places.emplace_back(Place{static_cast<i32>(i) + 1, ranking.ranks[i], {}});
    // The reward list may be shorter than the ranking; later places stay in the table without
    // prizes.
    if (i >= ranking.rewards.size()) continue;
    for (const TotemsRankRewardData& prize : ranking.rewards[i].rewards)
      place.prizes.push_back(rewardWith(prize.prizeType, prize.amount, prize.icon));
  }
  // The player's own row is found by name.
  ranks_->setItems(places, [](const Place& place) { return place.lord.charName == player().name; });
  ownRank_->setText(ranking.myRank > 0 ? tr("Guoyun.ownRank", ranking.myRank, ranking.myFinishNum)
                                       : tr("kit.unranked"));
}

}  // namespace game
