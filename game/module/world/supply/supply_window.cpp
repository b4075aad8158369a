/*
 * Shows what the country's cities yield in a period, the provisions still to be collected and a
 * small picture of the map. A request goes out for GC_PROVISION_INFO, and every such reply passes
 * through fill, which renews the labels, rewards and buttons. When nothing is left to collect, a
 * countdown takes the place of the count and asks again at its end. The picture is ordered
 * separately, and only when the situation has changed.
 */
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/service/world/world_mediator.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace WorldMessageManager;

// What the country's cities yield, and who holds them.
class SupplyWindow final : public TabWindow {
 public:
  SupplyWindow() : TabWindow({.textures = "country", .textureID = WindowType::GROUP_COUNTRY}) {}

 private:
  void initialize() override {
    setTabBackground("warBg");
    addPanel({10, 10, 424, 490}, Panel::Raised);
    cityCount_ = addLabel({30, 26, 384}, {}, {.style = Looks::HEADING, .align = Align::Center});
    // The panel frames the picture by 4 on each side: it starts at 18 where the picture starts at
    // 22, and is 408 wide around 400.
    addPanel({18, 82, MAP + 8, MAP + 8});
    addIcon({22, 86, MAP, MAP}, ResourcePath::getWorldBlockImage("block_bg"));
    overview_ = addIcon({22, 86, MAP, MAP});

    addPanel({444, 10, 486, 490}, Panel::Raised);
    period_ = addTitle({464, 18, 446, 44}, {});
    addHeading({464, 72, 446}, "World.cityTotalOutput");
    addImage({590, 102}, "supply_sack");
    output_ = addLabel({656, 116, 200}, {}, {.style = Looks::AMOUNT});
    addHeading({464, 164, 446}, "World.supplyBonus");
    technology_ =
        addLabel({464, 210, 446}, {}, {.style = Looks::SMALL, .align = Align::Center, .hidden = true});
    addCityBox();
    bonuses_ = addRewards({464, 262, 446, 78}, Align::Center);
    addLabel({464, 350, 446}, "World.supplyDesc", {.style = Looks::HINT, .align = Align::Center, .size = 17});

    left_ = addLabel({456, 446, 110}, {}, {.style = Looks::VALUE, .align = Align::Center});
    // Lies on the same spot as left_. They never show together, since fill empties the count
    // before it starts the countdown and stops the countdown when there is a count.
    wait_ = addCountdown({456, 446, 110}, "provisions",
                         {.hidesAtEnd = true, .style = Looks::WARNING, .align = Align::Center},
                         &SupplyWindow::askAgain);
    collect_ = addButton({572, 434}, "Quest.getRewards", [] { CG_GET_PROVISION_BONUS(playersMap()); },
                         {.enabled = false, .name = "btn_countryBonus"});
    // Both buttons start disabled and are enabled by fill, so nothing can be collected before the
    // first reply.
    collectAll_ = addButton({748, 434}, "World.quanbulingqu",
                            [] { CG_GET_ALL_PROVISION_BONUS(playersMap()); }, {.enabled = false});
    asks([] { CG_REQUEST_PROVISION(playersMap()); }, ApplicationCMD::GC_PROVISION_INFO, &SupplyWindow::fill);
  }

  void addCityBox() {
    cityBox_ = addGroup({464, 196}, {.hidden = true});
    cityBox_->addPictureButton({}, "supply_city", &SupplyWindow::showCity)->setName("supply_city");
    occupation_ = cityBox_->addLabel({64, 16, 180}, {}, {.style = Looks::SMALL, .shrinks = true});
    cityBox_->addImage({250, 16}, "supply_arrow");
    cityBox_->addLabel({290, 16, 156}, "World.bintieBonus", {.style = Looks::GOOD, .shrinks = true});
  }

  // Stops the countdown so that a closed window does not ask the server, and makes the next
  // opening count as a first one again.
  void onClose() override {
    wait_->stop();
    isWaiting_ = false;
  }

  void fill(const Of<ApplicationCMD::GC_PROVISION_INFO>& reply) {
    const ProvisionInfoData& provision = reply.provision;
    period_->setText(tr("World.supplyPeriod", provision.section, provision.multiple));
    output_->setText(std::to_string(provision.output));
    technology_->setVisible(!provision.technologyName.empty());
    technology_->setText(tr("World.techInfo", provision.technologyName));
    // The city box and the technology line take up the same place, so exactly one of them shows:
    // the line if a technology is named, otherwise the box.
    cityBox_->setVisible(provision.technologyName.empty());
    occupation_->setText(tr("World.occupyCityDesc", provision.cityName));
    cityName_ = provision.cityName;
    bonuses_->setItems(provision.bonuses);

    const bool hasAny = provision.leftProvisions > 0;
    // With 5 left it reads "5/24"; with none it is empty and leaves the room to the countdown.
    left_->setText(hasAny ? std::to_string(provision.leftProvisions) + "/24" : Text());
    // The first wait after an opening lasts at least 1, so a time of 0 still runs a countdown
    // whose end asks once more. Later waits take the server's time as it is, so a repeated 0 is
    // not stretched to 1 and asked about every second. isWaiting_ stays set until the window
    // closes, even if provisions come in between.
    if (hasAny)
      wait_->stop();
    else  // with none left at the opening it asks as well
      wait_->start(std::exchange(isWaiting_, true) ? provision.leftGetBonusTime
                                                   : std::max(provision.leftGetBonusTime, 1));
    collect_->setEnabled(hasAny);
    collectAll_->setEnabled(hasAny);
    // The exchange stores the new situation and compares the old one. Since onClose leaves
    // situation_ alone, opening again with the same situation keeps the picture already drawn.
    if (std::exchange(situation_, provision.situation) != provision.situation) drawOverview();
  }

  void drawOverview() {
    const Overview wish{.situation = situation_,
                        .width = static_cast<i32>(MAP),
                        .height = static_cast<i32>(MAP),
                        .squareSize = 12};
    // The picture and the number of own cities come together in the callback, so the heading above
    // the map is blank until the first picture is there.
    WorldMediator::home().getWorldTexture(
        this, wish, [this](const Text&, i32 ownCities, const Ref<Texture>& picture) {
          overview_->setSource(picture);
          cityCount_->setText(tr("World.cityCount") + ": " + std::to_string(ownCities));
        });
  }

  // The windows are hidden only if the home map knows the city and can go to it; otherwise the
  // player stays here.
  void showCity() {
    WorldMediator& mediator = WorldMediator::home();
    if (mediator.model.getCityDataByName(cityName_) && mediator.gotoWorldCityPlaceByName(cityName_))
      WindowManager::hideWindow(WindowType::GROUP_COUNTRY);
  }

  static constexpr float MAP = 400;
  GLabel *cityCount_ = nullptr, *period_ = nullptr, *output_ = nullptr, *technology_ = nullptr,
         *occupation_ = nullptr, *left_ = nullptr;
  GIcon* overview_ = nullptr;
  Group* cityBox_ = nullptr;
  GList* bonuses_ = nullptr;
  Countdown* wait_ = nullptr;
  GButton *collect_ = nullptr, *collectAll_ = nullptr;
  // Both are from the last reply: the name is for a tap on the city, the situation tells whether
  // the picture is out of date.
  Text cityName_, situation_;
  bool isWaiting_ = false;
};

// The provisions entry on the bar of the home world opens the window by this type.
const ViewClass<SupplyWindow> supplyWindow{WindowType::WINDOW_JUN_ZI};

}  // namespace
}  // namespace game
