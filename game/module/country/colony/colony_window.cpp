/*
 * Shows one colony city at a time with its yield, cost, labourers and current stage, and lets the
 * player page between cities, carry out the stage's operation or pay to end its cooldown. Paging
 * only picks the city and sends a request; the GC_COLONY_PANEL answer then fills the window
 * through showColonyIntro. The list of cities lives in ActivityManager and is read afresh at each
 * use. The operation type from the answer decides the labels, whether the button is enabled and
 * whether a country to rob can be picked.
 */
#include "game/base/country_names.h"
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/model/activity_manager.h"
#include "game/module/country/colony/openings.h"
#include "game/module/country/country/country_parts.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace ColonyCGMessage;
using namespace ColonyOperation;

struct OperationLook {
  Words time, action;
};
// Indexed directly by the operation type, so the entries must keep the order of the values from
// DISPATCH to RAID. showOperation checks that range before it reads here; types outside it have no
// entry.
constexpr OperationLook OPERATIONS[] = {{"TunTian.paiqianTime", "TunTian.paiqian"},
                                        {"TunTian.laozuoTime", "TunTian.shouhuo"},
                                        {"TunTian.shouhuoTime", "TunTian.shouhuo"},
                                        {"TunTian.qiangshouTime", "TunTian.qiangshou"}};

const List<ColonyCityMsgInfoData>& colonies() { return ActivityManager::instance().colonyCitieData; }

class TunTianWindow final : public TabWindow {
  void initialize() override {
    title_ = addTitle({220, 4, 500, 44}, {});
    map_ = put({50, 56}, make<SituationInfo>(350));
    description_ = addGroup({50, 56}, {.hidden = true});
    description_->addPanel({0, 0, 350, 350}, Panel::Paper);
    events_ = description_->addText({20, 20, 310, 310}, {}, {.style = Looks::PAPER_CAPTION, .html = true});
    timer_ = addGroup({50, 412}, {.hidden = true});
    stage_ = timer_->addLabel({0, 0, 230}, {}, {.align = Align::Right, .shrinks = true});
    left_ = timer_->addCountdown({240, 0, 110}, ClockType::CLOCK_TUNTIAN_BASE, {.style = Looks::VALUE},
                                 &TunTianWindow::askAgain);
    free_ = timer_->addPair({180, 50}, "TunTian.leftSlaveNum");
    addButton({50, 448}, "TunTian.tunTianInfo", [this] { showDescription(map_->visible()); },
              {.style = Looks::SECOND_BUTTON});
    addFields();
    nextCycle_ =
        addLabel({410, 446, 480}, {}, {.style = Looks::CAPTION, .align = Align::Center, .hidden = true});
    operation_ =
        put({700, 422},
            make<PaidCooldown>(
                CooldownLook{"TunTian.paiqian", "TunTian.chongzhi", true}, [this] { operate(); },
                [this] { buy(operation_->whileLocked(), ConsumeType::CLEAT_COLCNY_CD, {curCityId_}); }));
    operation_->setVisible(false);
    previous_ =
        addPictureButton({2, 210}, "arrow_left", [this] { turnPage(-1); }, {}, {.name = "colony_previous"});
    next_ = addPictureButton({894, 210}, "arrow_right", [this] { turnPage(1); }, {}, {.name = "colony_next"});
    addHelp({886, 6}, 9, "TunTian.tunTianHelp");

    takes(COLONY_OF_CITY, [this](const WorldCityInfoData& city) {
      const auto listed = std::ranges::find(colonies(), city.cityID, &ColonyCityMsgInfoData::cityId);
      // A city that has no colony in the list falls back to the first page.
      setPage(listed == colonies().end() ? 0 : static_cast<i32>(listed - colonies().begin()));
    });
    // Reads asked_ when the request is sent, so it asks for the page chosen by then.
    asks([this] { CG_COLONY_PANEL(asked_); }, GC_COLONY_PANEL, &TunTianWindow::showColonyIntro);
  }

  void addFields() {
    addPanel({410, 56, 480, 358}, Panel::Raised);
    addHeading({426, 64, 448}, "TunTian.farmInfo");
    output_ = addAmount({434, 102, 250}, {.caption = "TunTian.Output"});
    season_ = addLabel({690, 106, 190}, {}, {.style = Looks::GOOD, .size = 19, .shrinks = true});
    cost_ = addAmount({434, 138, 440}, {.caption = "TunTian.paiqianCost"});
    link_ = put({426, 178}, make<CityLink>(448, [this] { goToCity(curCityId_); }));
    addHeading({426, 224, 448}, "TunTian.ruzhuLaogong");
    // The order follows the country numbers: index i stands for country i + 1 here, in
    // chooseVictim and in showOperation.
    const Words names[] = {"TunTian.wei", "TunTian.shu", "TunTian.wu"};
    for (std::size_t i = 0; i < labourers_.size(); ++i) {
      const float y = 264 + 36.f * i;
      labourers_[i] = addPair({434, y}, names[i]);
      victims_[i] = addCheck({660, y - 4}, "TunTian.victim", [this, i] { chooseVictim(i); });
      victims_[i]->setVisible(false);
    }
    own_ = addPair({434, 374}, "TunTian.wo");
    robbed_ = addLabel({640, 376, 240}, {}, {.style = Looks::WARNING, .size = 19, .shrinks = true});
  }

  void onOpen() override {
    showDescription(false);
    // Preselects the first country that isn't the player's: index 0, or index 1 for a player of
    // COUNTRY_WEI.
    chooseVictim(player().country == BattleType::COUNTRY_WEI ? 1 : 0);
  }

  void showDescription(bool shown) {
    description_->setVisible(shown);
    map_->setVisible(!shown);
  }

  // Makes the three checks act as one choice and stores the country number, so index 2 gives
  // victim_ 3. Setting a check can call back into this method; isChoosing_ turns such nested calls
  // away, which would otherwise overwrite the choice during the loop.
  void chooseVictim(std::size_t index) {
    if (std::exchange(isChoosing_, true)) return;
    victim_ = static_cast<i32>(index) + 1;
    for (std::size_t i = 0; i < victims_.size(); ++i) victims_[i]->setSelected(i == index);
    isChoosing_ = false;
  }

  // Keeps the page within the list: with 4 cities, page 5 becomes 3 and the next arrow disappears.
  // An empty list gives page 0, no arrows and asked_ 0.
  void setPage(i32 page) {
    const i32 last = std::max(static_cast<i32>(colonies().size()) - 1, 0);
    currentPage_ = std::clamp(page, 0, last);
    previous_->setVisible(currentPage_ > 0);
    next_->setVisible(currentPage_ < last);
    asked_ = colonies().empty() ? 0 : colonies()[currentPage_].cityId;
    city_.choose(asked_, {operation_});
  }

  void turnPage(i32 step) {
    setPage(currentPage_ + step);
    // Must follow setPage, which has just moved asked_ to the new city.
    CG_COLONY_PANEL(asked_);
  }

  // The type and city ids are stored first, because showOperation, showCity and setMapPoint read
  // them from the fields. asked_ takes over the city of the answer, so later requests stay with
  // what is shown.
  void showColonyIntro(const Of<GC_COLONY_PANEL>& panel) {
    const ColonyCityMsgInfoData& city = panel.colonyCity;
    type_ = panel.operateType;
    asked_ = curCityId_ = city_.named(city.cityId);
    city_.turnTo(curCityId_, {operation_});
    ActivityManager::instance().curTunTianLeftTime = city.stageLeftTime;
    Text events;
    for (const Text& event : panel.colonyEvents) events += event + "\n";
    events_->setText(events);
    free_->setText(std::to_string(panel.freeLabor));
    showOperation(panel);
    showCity(city);
    // An empty situation leaves the map picture as it was.
    if (!city.situation.empty()) map_->showSituation(city.situation, 0);
    setMapPoint();
  }

  void showOperation(const Of<GC_COLONY_PANEL>& panel) {
    // Resting types show the line about the next round in place of the timer. The range check
    // guards the lookups in OPERATIONS, and a type that is neither resting nor known gets no stage
    // text and no button.
    const bool rests = type_ == BETWEEN_CYCLES || type_ == NO_COLONY,
               isKnown = type_ >= DISPATCH && type_ <= RAID;
    timer_->setVisible(!rests);
    stage_->setText(isKnown ? tr(OPERATIONS[type_].time) : Text());
    left_->start(panel.colonyCity.stageLeftTime);
    nextCycle_->setVisible(rests);
    nextCycle_->setText(panel.nextRoundLeftTime + tr("TunTian.nextActivity"));
    operation_->setVisible(isKnown);
    if (isKnown) operation_->action->setLabel(tr(OPERATIONS[type_].action));
    // Harvesting needs labourers of the player's own in this city, and LABOUR is never enabled.
    // For the other types operateState decides.
    operation_->action->setEnabled(type_ == HARVEST ? panel.colonyCity.labors > 0
                                                    : type_ != LABOUR && panel.operateState != 0);
    // During LABOUR the limit is the largest i32, which no cooldown can exceed.
    operation_->start(ClockType::CLOCK_TUNTIAN_CD, panel.cd,
                      type_ == LABOUR ? std::numeric_limits<i32>::max() : panel.maxCD);
    // The increment stands left of the && so that it runs for each box, hidden or not. In a raid,
    // a player of country 2 sees the boxes of countries 1 and 3.
    for (i32 country = 1; GCheck * victim : victims_)
      victim->setVisible(country++ != player().country && type_ == RAID);
  }

  void showCity(const ColonyCityMsgInfoData& city) {
    if (type_ == NO_COLONY) {
      title_->setText(tr("TunTian.noTask"));
      for (Amount* line : {output_, cost_}) line->show(PictureSource{}, tr("TunTian.noOpen"));
      link_->show({});
    } else {
      title_->setText(city.cityName + " " + city.fieldName);
      output_->show(city.produceType, city.produceValue);
      cost_->show(city.dispatchType, city.dispatchValue);
      link_->show(
          tr("TunTian.goto", CityLink::linked(city.cityName), BattleType::getCountryName(city.country)));
    }
    // Countries without an entry count as zero: a list of 5, 2 shows 5, 2, 0.
    for (std::size_t i = 0; i < labourers_.size(); ++i)
      labourers_[i]->setText(std::to_string(i < city.laborOfCountry.size() ? city.laborOfCountry[i] : 0));
    own_->setText(std::to_string(city.labors));
    robbed_->setText(city.robbedLabors > 0 ? tr("TunTian.robinfo", city.robbedLabors) : Text());
    // The season is optional; without it the text stays empty and no brackets are drawn.
    const Text season = city.extraInfo["seasonInfo"] ? city.extraInfo["seasonInfo"].toText() : Text();
    season_->setText(season.empty() ? season : "(" + season + ")");
  }

  void setMapPoint() {
    List<i32> cityIds;
    for (const ColonyCityMsgInfoData& colony : colonies()) cityIds.push_back(colony.cityId);
    // The ids are copied into the callback because the list may have changed when it runs. The
    // highlighted city is read through this at that time.
    map_->mark(cityIds, [this, cityIds](const List<Point>& places) {
      auto place = places.begin();
      for (i32 cityId : cityIds) {
        // The places are matched only to cities with a name, so an unnamed city is skipped without
        // using one up. With three cities whose second has no name, the third takes the second
        // place.
        if (nameOfCity(cityId).empty() || place == places.end()) continue;
        map_->marks->addImage({place->x - 16, place->y - 16}, {})
            ->setTexture(texture(cityId == curCityId_ ? "tt_tipIconLight" : "tt_tipIcon"));
        ++place;
      }
    });
  }

  // A country to rob is sent only for a raid; other operations send 0.
  void operate() { CG_COLONY_OPERATE(curCityId_, type_ == RAID ? victim_ : 0); }

  GLabel *title_ = nullptr, *events_ = nullptr, *stage_ = nullptr, *season_ = nullptr, *robbed_ = nullptr,
         *nextCycle_ = nullptr;
  SituationInfo* map_ = nullptr;
  Group *description_ = nullptr, *timer_ = nullptr;
  Countdown* left_ = nullptr;
  SimpleLabel *free_ = nullptr, *own_ = nullptr;
  Amount *output_ = nullptr, *cost_ = nullptr;
  CityLink* link_ = nullptr;
  std::array<SimpleLabel*, 3> labourers_{};
  std::array<GCheck*, 3> victims_{};
  PaidCooldown* operation_ = nullptr;
  GButton *previous_ = nullptr, *next_ = nullptr;
  ChosenRecord city_;
  i32 currentPage_ = 0;
  // asked_ moves as soon as the player pages, curCityId_ only with the answer. Operating, paying
  // and the city link use curCityId_, so they apply to the city on screen.
  i32 asked_ = 0, curCityId_ = 0;  // the city that is shown
  i32 type_ = NO_COLONY, victim_ = 0;
  bool isChoosing_ = false;
};

const ViewClass<TunTianWindow> tunTianWindow{WindowType::WINDOW_TUANTIAN};
const TabGroup tuntianGroup{WindowType::GROUP_TUNTIAN,
                            {WindowType::WINDOW_TUANTIAN},
                            {.texture = "country", .textureID = WindowType::GROUP_COUNTRY}};

}  // namespace
}  // namespace game
