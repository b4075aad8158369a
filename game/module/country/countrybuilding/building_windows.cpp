/*
 * Provides two dialogs for buildings in a city: one to choose a type and start it, the other to
 * donate towards it. Each is opened and filled by its own server message. In both, the clocks are
 * started before the rows are set, because a row finds its clock by its position in the list. The
 * chosen city's id is kept from the message for the later click.
 */
#include "game/component/kit.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/countrybuilding.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CountrybuildingCGMessage;

// The number is the building's position in the list, not an id. The rows, the start button and
// startClocks all have to count the same way.
ClockKey clockOf(i64 building) { return {ClockType::CLOCK_COUNTRYBUILDING_START, building}; }

// The translated name, or one derived from the type: "POWDER_STORE" becomes "Powder store".
Text nameOfBuilding(const Text& type) {
  Text words = type;
  // tolower and toupper are undefined for negative values, so each char goes through u8 first.
  for (char& letter : words)
    letter = letter == '_' ? ' ' : static_cast<char>(std::tolower(static_cast<u8>(letter)));
  if (!words.empty()) words[0] = static_cast<char>(std::toupper(static_cast<u8>(words[0])));
  return chosenText("CB.", type, words);
}

// One building type to choose from, with its level and, while its clock runs, the time until it is
// ready.
struct CountryBuildingTypeRender final : RowOf<CountryBuildingInfoData> {
  GImage* ground = addPanel({0, 0, 210, 270}, Panel::Card);
  GIcon* picture = addIcon({15, 14, 180, 156});
  GLabel* name = addLabel({8, 176, 194}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GLabel* level = addLabel({8, 206, 194}, {}, {.style = Looks::CAPTION, .align = Align::Center});
  GLabel* wait = addLabel({8, 234, 194}, {},
                          {.style = Looks::WARNING, .align = Align::Center, .size = 19, .shrinks = true});
  CountryBuildingTypeRender() {
    setSize(210, 270);
    addChoiceGlow();
  }
  void fill(const CountryBuildingInfoData& building) override {
    picture->setSource(ResourcePath::getCountrybuildingBig(building.buildingType));
    name->setText(nameOfBuilding(building.buildingType));
    level->setText(tr("countryTask.level", building.level));
    // The clock's own text is ignored, since showWait formats the remaining time inside a
    // translated sentence.
    followClock(this, clockOf(index()), [this](const Text&) { showWait(); });
  }
  void showWait() {
    const ClockKey clock = clockOf(index());
    // Without time left the label is emptied, which also clears what a reused row showed before.
    wait->setText(hasTimeLeft(clock)
                      ? tr("TribeTrial.readyIn", TimerManager::getClock(clock)->leftTimeFormat())
                      : Text());
  }
};

class CountryBuildingStartWindow final : public DialogFlat {
 public:
  CountryBuildingStartWindow() : DialogFlat({.title = "CB.countrybuilding", .width = WIDTH, .height = 490}) {}

  void fill(const Of<GC_COUNTRY_BUILDING_PANEL>& site) {
    // Stores the new city and resets the list only if it differs from the old one. A refresh for
    // the same city keeps the choice, which is matched by buildingType and so survives a change of
    // order.
    if (std::exchange(cityId_, site.cityId) != site.cityId) types_->reset();
    startClocks(ClockType::CLOCK_COUNTRYBUILDING_START, site.buildings, &CountryBuildingInfoData::leftTime);
    // Follows the clock of each building, not just the chosen one, so the start button is updated
    // whenever one of them changes, whichever is selected.
    for (int i = 0; i < std::ssize(site.buildings); ++i)
      followClock(whileOpen(), clockOf(i), [this](const Text&) { showChoice(); });
    types_->setItems(site.buildings);
    // Called once directly, so the button matches the new rows without waiting for a click or a
    // clock.
    showChoice();
  }

 private:
  static constexpr i32 WIDTH = 720;

  void initialize() override {
    types_ = addList<CountryBuildingTypeRender>({35, 80, 650, 270},
                                                {.kind = ListLayout::Kind::Horizontal,
                                                 .gap = 10,
                                                 .keepsChoice = by<&CountryBuildingInfoData::buildingType>});
    types_->editItemLayout().horizontalAlign = Align::Center;
    types_->addEventListener(CHANGE, this, &CountryBuildingStartWindow::showChoice);
    addLabel({35, 364, 650}, "CB.onlybuilding", {.style = Looks::HINT, .align = Align::Center});
    start_ = addButton({276, 406}, "CB.startbuilding", &CountryBuildingStartWindow::start);
  }
  void onClose() override { types_->reset(); }

  // A building can be started if it is chosen and its clock has no time left. The choice is tested
  // first, so no clock is looked up for an index without a selection.
  void showChoice() {
    start_->setEnabled(types_->chosen<CountryBuildingInfoData>() &&
                       !hasTimeLeft(clockOf(types_->selectedIndex())));
  }

  void start() {
    const auto* chosen = types_->chosen<CountryBuildingInfoData>();
    if (!chosen) return;
    // Sent before close(), because closing resets the list that the chosen pointer refers to.
    CG_COUNTRY_BUILDING_START(cityId_, chosen->buildingType);
    close();
  }

  GList* types_ = nullptr;
  GButton* start_ = nullptr;
  i32 cityId_ = 0;
};

// One donation track. The cost is kept as a member because the card's button reads its currency on
// a click, long after fill has returned.
struct DonateRender final : RowOf<BuildingDonateInfoData> {
  BonusInfoData cost;
  DonationCard* card = put({}, make<DonationCard>(540, Words("CB.donate"),
                                                  [this] { CG_COUNTRY_BUILDING_DONATE(cost.bonusType); }));
  DonateRender() { setSize(540, DonationCard::HEIGHT); }
  void fill(const BuildingDonateInfoData& track) override {
    // A track without a cost gets a default one, as front() must not be called on an empty list.
    cost = track.bonusInfo.empty() ? BonusInfoData{} : track.bonusInfo.front();
    // A track closes on reaching its goal only if it has one: maxDonate 500 ends when full,
    // maxDonate 0 does not.
    card->show({.currency = cost.bonusType,
                .given = Long::fromNumber(track.curDonate),
                .needed = Long::fromNumber(track.maxDonate),
                .perTime = cost.bonusValue,
                .lockedFrom = track.maxCd,
                .endsWhenFull = track.maxDonate > 0},
               {ClockType::CLOCK_COUNTRYBUILDING_DONATE, index()});
  }
};

class CountryBuildingDonateWindow final : public DialogFlat {
 public:
  CountryBuildingDonateWindow() : DialogFlat({.width = 920, .height = 480}) {}

  void fill(const Of<GC_COUNTRY_BUILDING_DONATE_PANEL>& site) {
    setTitle(nameOfBuilding(site.buildingType));
    picture_->setSource(ResourcePath::getCountrybuildingBig(site.buildingType));
    reward_->show(site.donateBonusInfo);
    startClocks(ClockType::CLOCK_COUNTRYBUILDING_DONATE, site.buildingDonateInfoes,
                &BuildingDonateInfoData::leftTime);
    tracks_->setItems(site.buildingDonateInfoes);
    // The city is an optional entry in extraInfo; -1 stands for a missing one.
    cityId_ = site.extraInfo["cityId"] ? site.extraInfo["cityId"].toInt() : -1;
    // City names come from the world configuration, so the link is set once that is loaded. The
    // callback reads cityId_ when it runs and so uses the latest city; without a name the link is
    // given an empty text.
    WorldMediator::home().model.loadConfigs(whileOpen(), [this] {
      const Text city = nameOfCity(cityId_);
      link_->show(city.empty() ? Text() : tr("CB.gotocity", CityLink::linked(city)));
    });
  }

 private:
  void initialize() override {
    addIcon({30, 76, 310, 376}, ResourcePath::getBackgrounds("countrybuilding_nonate"));
    picture_ = addIcon({35, 130, 300, 260});
    // Reads cityId_ on the click, so the link can be created before any city is known.
    link_ = put({40, 406}, make<CityLink>(290, [this] { goToCity(cityId_); }));
    tracks_ = addList<DonateRender>({352, 76, 540, 310}, {.gap = 8, .selectable = false});
    reward_ = addAmount({352, 408, 540}, {.caption = "CB.donate_perbonus", .align = Align::Center});
  }

  GIcon* picture_ = nullptr;
  CityLink* link_ = nullptr;
  GList* tracks_ = nullptr;
  Amount* reward_ = nullptr;
  i32 cityId_ = -1;
};

const ViewClass<CountryBuildingStartWindow> startWindow{
    WindowType::WINDOW_COUNTRYBUILDING_START,
    opensOn(GC_COUNTRY_BUILDING_PANEL, &CountryBuildingStartWindow::fill)};
const ViewClass<CountryBuildingDonateWindow> donateWindow{
    WindowType::WINDOW_COUNTRYBUILDING_DONATE,
    opensOn(GC_COUNTRY_BUILDING_DONATE_PANEL, &CountryBuildingDonateWindow::fill)};

}  // namespace
}  // namespace game
