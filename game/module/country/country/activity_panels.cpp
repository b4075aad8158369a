/*
 * Shows one activity with its texts, countdown, city link and the player's rank, and a help sheet
 * that covers them. ActivityInfo owns the rank panel and passes the rank data on to it. Its
 * showPanelInfo must run before showCityInfo, because it hides the link and sets isInXiangyang,
 * which showCityInfo reads. CountryHelp holds no pointer to the others: it dispatches
 * GC_YINCANGPANEL, and ActivityInfo hides or shows its own texts in answer.
 */
#include "game/module/country/country/activity_panels.h"

#include "game/component/time_left.h"
#include "game/constant/activity_type.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/world_mediator.h"

namespace game {

CountryCharacterRank::CountryCharacterRank(Parts* view, Words rewards) : Group(view) {
  // All parts below the heading move down by this amount: the rewards start at y 58 without a
  // heading and at 94 with one.
  const float down = rewards.text().empty() ? 0 : 36;
  addPanel({0, 0, 500, 150 + down});
  if (down > 0) addHeading({10, 50, 480}, rewards);
  title_ = addImage({12, 6, 40, 40}, {}, {.hidden = true});
  texts_ = addGroup({});
  rank_ = texts_->addLabel({58, 12, 220}, {}, {.style = Looks::VALUE, .shrinks = true});
  extraState_ = texts_->addLabel({286, 14, 204}, {},
                                 {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  rewards_ = addRewards({14, 58 + down, 262, 78});
  nothing_ =
      addLabel({14, 84 + down, 262}, "countryTask.noReward", {.style = Looks::HINT, .align = Align::Center});
  extra_ = addRewards({296, 58 + down, 184, 78}, Align::Center);
  received_ = addStamp({176, 76 + down}, "kit.claimed");
}

void CountryCharacterRank::showRankInfo(const CharacterRankInfoData& rank) {
  title_->setVisible(rank.title != 0);
  // Without a title picture the rank text moves left into its place.
  rank_->setX(rank.title != 0 ? 58 : 16);
  if (rank.title != 0) title_->setTexture(texture(PictureFamily{"", "9001"}[rank.title]));
  rank_->setText(rank.rankIndex.empty() ? tr("kit.unranked")
                                        : tr("countryTask.currentRank") + " " + rank.rankIndex);
  rewards_->setItems(rank.rankBonuses);
  nothing_->setVisible(rank.rankBonuses.empty());
  // The stamp needs rewards to lie on. An empty list shows only the noReward text, even if
  // bonusReceived is set.
  received_->setVisible(rank.bonusReceived && !rank.rankBonuses.empty());
  extra_->setItems(rank.extraRankBonuses);
  ColorUtil::showGray(extra_, !rank.hasExtraBonus);
  extraState_->setVisible(!rank.extraRankBonuses.empty());
  extraState_->setText(rank.hasExtraBonus ? tr("countryTask.addRewardHasGot")
                                          : tr("countryTask.addRewardNoGot"));
}

ActivityInfo::ActivityInfo(Parts* view, bool isWangchao) : Group(view), isWangchao_(isWangchao) {
  addPanel({0, 0, 520, 380}, Panel::Raised);
  name_ = addLabel({20, 12, 360}, {}, {.style = Looks::HEADING, .shrinks = true});
  time_ = addLabel({380, 14, 120}, {}, {.style = Looks::WARNING, .align = Align::Right});
  addDivider({16, 48, 488});
  caption_ = addLabel({20, 56, 380}, "countryTask.taskDescription", {.style = Looks::CAPTION});
  description_ = addText({20, 86, 390, 84}, {}, {.style = Looks::SMALL, .html = true});
  state_ = addImage({414, 70, 92, 92}, {}, {.hidden = true});
  link_ = put({10, 176}, make<CityLink>(500, [this] { enterCity(); }));
  rank_ = put({10, 220}, make<CountryCharacterRank>(this));
  // The event carries true when the help closes. Hiding is accepted only on the stage, but showing
  // at any time, so texts hidden earlier come back even after the panel has left the stage.
  NResponder::add(ApplicationCMD::GC_YINCANGPANEL, this, [this](bool isHelpHidden) {
    // The help of another tab covers nothing here.
    if (isHelpHidden || stage()) setShowScrollText(isHelpHidden);
  });
  setVisible(false);
}

void ActivityInfo::showPanelInfo(const ActivityDetailInfoData& detail, const CharacterRankInfoData& rank,
                                 i32 goalCityTime) {
  setVisible(true);
  link_->setVisible(false);
  rank_->showRankInfo(rank);
  description_->setText(detail.activityDesc);
  const bool isDecided =
      detail.activityState != ActivityState::NONE && detail.activityState != ActivityState::OPEN;
  state_->setVisible(isDecided);
  if (isDecided)
    state_->setTexture(texture(PictureFamily{"gj_state_", "gj_state_other"}[detail.activityState]));

  // Emptying clock_ here leaves no key of the previous activity behind if the new one has no
  // countdown. The time text is cleared for the same reason: with a negative leftTime nothing
  // below would overwrite it.
  if (clock_) TimerManager::removeClock(*std::exchange(clock_, {}));
  time_->setText({});
  if (detail.leftTime >= 0) {
    // Type and ID together make the key, for example "3_12", so activities of different types with
    // the same ID don't share a clock.
    clock_ = std::to_string(detail.activityType) + "_" + std::to_string(detail.activityID);
    countDown(this, *clock_, detail.leftTime, [this](const Text& left) { time_->setText(left); });
  }

  isInXiangyang = detail.activityType == ActivityType::XIANGYANG_ZHAN;
  // For XIANGYANG_ZHAN the hold time takes the place of the name: 125 is split into 2 and 5, and a
  // negative value, the default, means that the city is not held.
  name_->setText(!isInXiangyang     ? detail.activityName
                 : goalCityTime < 0 ? tr("World.nothold")
                                    : tr("World.holdtime", goalCityTime / 60, goalCityTime % 60));
}

void ActivityInfo::showCityInfo(i32 cityID, const Text& cityName) {
  cityID_ = cityID;
  isInXiangyang ? link_->show(CityLink::linked(tr("countryTask.enter"))) : link_->showEntry(cityName);
}

void ActivityInfo::setShowScrollText(bool shown) {
  caption_->setVisible(shown);
  rank_->setShowScrollText(shown);
}

// Uses the city kept by showCityInfo, except for the dynasty, which has its own entry. In a
// cross-country activity the map changes only during a battle, but the windows close in all cases.
void ActivityInfo::enterCity() {
  if (isWangchao_)
    WorldModelLocator::getInstance().enterDynasty();
  else if (!isCrossCountry)
    WorldMediator::home().gotoWorldCityPlace(cityID_);
  else if (crossCountry().isInBattle) {
    WorldMediator& cross = WorldMediator::of(CrossWorldModelLocator::getInstance());
    // The map is entered first, so that the jump to the city takes place on it.
    cross.enterMap(MapKind::CrossCountry);
    cross.gotoWorldCityPlace(cityID_);
  }
  WindowManager::hideAllWindow();
}

CountryHelp::CountryHelp() {
  sheet_ = addGroup({0, 48}, {.hidden = true});
  sheet_->addPanel({0, 0, 920, 446}, Panel::Window)->setTouchable(true);
  text_ = sheet_->addText({40, 34, 840, 380}, "kit.empty", {.html = true});
  addPictureButton({876, 0}, "btn_help", [this] { setShown(!sheet_->visible()); })->setName("country_help");
}

void CountryHelp::showDesc(const List<Markup>& desc) {
  Text lines;
  for (const Text& line : desc) lines += line + "\n";
  text_->setText(lines);
}

// Listeners get the opposite of shown: true means that the help is gone and their texts may
// return. Changing the sheet's visibility without this call would leave them out of step.
void CountryHelp::setShown(bool shown) {
  sheet_->setVisible(shown);
  NResponder::dispatch(ApplicationCMD::GC_YINCANGPANEL, !shown);
}

}  // namespace game
