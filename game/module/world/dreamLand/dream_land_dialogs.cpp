/*
 * Shows the dreamland: the list of its cities, the details of one, the treasure of a city and the
 * rewards for the number of cities held. The dialogs are filled by the server's answers, which the
 * registrations at the end tie to the fill() methods. An answer about the list, the treasure or
 * the rewards carries a grade; it is kept, in the row types or in the dialog, and goes back with
 * the requests that follow. The list leads on to the treasure and the details, and city names lead
 * to their place on the map.
 */
#include "engine/controls/touch_tools.h"
#include "engine/core/random.h"
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/screen_type.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/cityInfo/city_rules.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace DreamlandCGMessage;
using namespace WindowType;

// The width of the dialogs. The row types have a WIDTH of their own, 580, which leaves a margin of
// 24 on either side.
constexpr i32 WIDTH = 628;

// The dialogs differ in title and height only. They share one texture id, whatever their own
// window type is.
DialogOptions dreamDialog(Words title, i32 height) {
  return {.title = title,
          .width = WIDTH,
          .height = height,
          .textures = "dreamland",
          .textureID = WINDOW_DREAMLAND_CITYINFO_DETAIL,
          .releasesTextures = true};
}

// In cells of 136, about the middle of the dialog.
class DreamBonuses final : public Group {
 public:
  // Centres the bonuses while they fit. Three take 3 * 136 less the last gap of 25, that is 383;
  // of the room of 580 this leaves 197, so the list starts at 98.5 and is 383 wide. From five on
  // the difference would be negative, so the list starts at 0 and fills the room.
  void show(const List<BonusInfoData>& bonuses) {
    list_->setItems(bonuses);
    list_->setX(std::max(0.f, ROOM - bonuses.size() * CELL + GAP) / 2);
    list_->setWidth(ROOM - 2 * list_->x());
  }

 private:
  static constexpr float ROOM = WIDTH - 48, CELL = 136, GAP = CELL - 111;
  GList* list_ = addList<BonusitemLarge>(
      {0, 0, ROOM, 165}, {.kind = ListLayout::Kind::Horizontal, .gap = GAP, .selectable = false});
};

Text linkTo(const Text& cityName, i32 cityId) {
  return ColorUtil::addHtmlColor("#00cc00", StringUtil::createTextLink(cityName, std::to_string(cityId)));
}

class DreamLandCityInfoDetail final : public DialogFlat {
 public:
  DreamLandCityInfoDetail() : DialogFlat(dreamDialog({}, 500)) {}

  // Can run again for another city while the dialog is open, so it also resets what the new city
  // lacks: the guard's picture, the list of missing cities and the stamp.
  void fill(const Of<GC_DREAM_LAND_CITY_INFO>& city) {
    setTitle(city.cityName);
    guard_->setVisible(city.heroHeadId != 0);
    head_->setSource(city.heroHeadId ? PictureSource(ResourcePath::getCharacterHeadImage(city.heroHeadId))
                                     : PictureSource());
    owner_->setText(city.country);
    guardName_->setText(city.heroName.empty() ? tr("DreamLand.Null") : city.heroName);
    terrain_->setIcon(texture(getTerrainTexture(city.terrain)), SimpleLabel::IconSide::Left, 30);
    terrain_->setText(" " + getTerrainName(city.terrain));
    limits_->setText(city.limit.empty() ? tr("DreamLand.Null") : StringUtil::join(city.limit, ", "));
    bonuses_->show(city.bonuses);

    // Holds the preceding cities that the player still lacks. They are the possible goals of
    // leadToPreceding().
    missing_.clear();
    for (const PreCityInfoData& before : city.preCityInfo)
      if (!before.alreadyHave) missing_.push_back(before.cityId);
    // The text names all preceding cities, also those already held, while a tap leads only to one
    // of the missing.
    preceding_->setText(
        tr("DreamLand.CityInfo", StringUtil::join(city.preCityInfo, ", ", [](const PreCityInfoData& before) {
             return linkTo(before.cityName, before.cityId);
           })));
    // The line shows only if at least one city is missing. leadToPreceding() relies on this, since
    // it takes an element without looking at the size.
    preceding_->setVisible(!city.haveCity && !missing_.empty());
    held_->setVisible(city.haveCity != 0);
  }

 private:
  void initialize() override {
    addImage({24, 58}, "dream_scene");
    guard_ = addGroup({50, 72}, {.hidden = true});
    guard_->addImage({}, "headbg");
    head_ = guard_->addIcon({10, 10, 108, 108});
    // The mask must cover the frame and not just the head. The icon stands at 10, 10 in the group,
    // so -10, -10 brings the mask back to the frame's corner, and 108 + 2 * 10 gives its size of
    // 128.
    head_->setMask(texture("headbg"), {-10, -10, 128, 128});
    Group* facts = addColumn({206, 68}, {.gap = 7});
    owner_ = facts->addPair(NEXT, "DreamLand.ascription");
    guardName_ = facts->addPair(NEXT, "DreamLand.CityKeepWatch");
    terrain_ = facts->addPair(NEXT, "World.terrain");
    limits_ = facts->addPair({.width = 390}, "DreamLand.limit");

    addHeading({40, 226, WIDTH - 80}, "DreamLand.CityBonus");
    bonuses_ = put({24, 266}, make<DreamBonuses>());
    preceding_ = addLabel({30, 442, WIDTH - 60}, {},
                          {.style = Looks::SMALL, .align = Align::Center, .html = true, .hidden = true});
    preceding_->setName("preceding_cities");
    whenTapped(preceding_, this, &DreamLandCityInfoDetail::leadToPreceding);
    // Lies in the same place as the line of preceding cities. The two do not meet, as the stamp
    // needs haveCity to be set and the line needs it to be 0.
    held_ = addStamp({250, 432}, "DreamLand.CityStateHave");
    held_->setVisible(false);
  }

  // Goes to one of the missing cities at random, whichever name was tapped. With three of them, a
  // draw of 0.5 gives 1.5, cut to index 1, the second city.
  void leadToPreceding() {
    WorldMediator::of(dream()).gotoWorldCityPlace(
        missing_.at(static_cast<std::size_t>(randomUnit() * static_cast<double>(missing_.size()))));
    close();
  }

  Group *guard_ = nullptr, *held_ = nullptr;
  GIcon* head_ = nullptr;
  SimpleLabel *owner_ = nullptr, *guardName_ = nullptr, *terrain_ = nullptr, *limits_ = nullptr;
  DreamBonuses* bonuses_ = nullptr;
  GLabel* preceding_ = nullptr;
  List<i32> missing_;  // of the preceding cities
};

struct CityPreviewRow final : RowOf<CityPreviewData> {
  static constexpr float WIDTH = 580, HEIGHT = 42, COLUMN = 170;
  static inline i32 grade = 0;  // of the cities that the server has told
  CityPreviewRow() {
    setSize(WIDTH, HEIGHT);
    whenTapped(name, this, [this] { withItem(&CityPreviewRow::leadThere); });
    box->setName("dream_box");
    details->setName("dream_details");
  }
  GImage* stripe = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Plate);
  GLabel* name = addLabel({0, 8, COLUMN}, {}, {.style = Looks::SMALL, .align = Align::Center, .html = true});
  GLabel* guard =
      addLabel({COLUMN, 8, COLUMN}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  GLabel* state = addLabel({2 * COLUMN, 8, COLUMN}, {}, {.style = Looks::SMALL, .align = Align::Center});
  // Shares its place with the button for details; fill() shows one of them at most.
  GButton* box = addPictureButton({522, 1}, "box", [this] { withItem(&CityPreviewRow::openBox); });
  GButton* details = addPictureButton({522, 1}, "zd-ck", [this] { withItem(&CityPreviewRow::showDetails); });

  void fill(const CityPreviewData& city) override {
    stripe->setVisible(index() % 2 == 1);
    name->setText(linkTo(city.cityName, city.cityId));
    guard->setText(city.heroName);
    state->setText(city.cityState == DreamCityState::NOT_HELD ? tr("DreamLand.CityStateNo")
                                                              : tr("DreamLand.CityStateHave"));
    state->setColor(city.cityState == DreamCityState::NOT_HELD ? Ink::HINT : Ink::GOOD);
    // A held city offers its treasure while it can be claimed and its details otherwise; a city
    // not held offers neither. The box has to be set first, because the next line reads its
    // visibility.
    box->setVisible(city.cityState == DreamCityState::HELD &&
                    city.treasureRewardState == RewardState::CLAIMABLE);
    details->setVisible(city.cityState == DreamCityState::HELD && !box->visible());
  }
  void leadThere(const CityPreviewData& city) {
    WorldMediator::of(dream()).gotoWorldCityPlace(city.cityId);
    WindowManager::hideWindow(WINDOW_DREAMLAND_ALLCITY);
  }
  void openBox(const CityPreviewData& city) { CG_DREAM_LAND_CLICK_TREASURE(grade, city.cityId); }
  // The window must be open when the answer comes, since its registration drops an answer to a
  // closed one. It therefore shows first, still without the new city's facts.
  void showDetails(const CityPreviewData& city) {
    WindowManager::showWindow(WINDOW_DREAMLAND_CITYINFO_DETAIL);
    CG_DREAM_LAND_CITY_INFO(grade, city.cityId);
  }
};

class DreamLandAllCityDialog final : public DialogFlat {
 public:
  DreamLandAllCityDialog() : DialogFlat(dreamDialog("DreamLand.allcityTitle", 500)) {}
  void fill(const Of<GC_DREAM_LAND_CITY_PREVIEW>& all) {
    // Set together with the items, as the requests of the rows take the grade from here. All rows
    // share it, so it must belong to the list on show.
    CityPreviewRow::grade = all.grade;
    cities_->setItems(all.previews);
  }

 private:
  void initialize() override {
    // The captions use the column width of the rows, so both stay aligned: they start at 24, 194
    // and 364. The place of the buttons has no caption.
    constexpr float COLUMN = CityPreviewRow::COLUMN;
    constexpr LabelLook CAPTION{.style = Looks::CAPTION, .align = Align::Center};
    addPanel({24, 58, CityPreviewRow::WIDTH, 38}, Panel::Band);
    addLabel({24, 64, COLUMN}, "DreamLand.CityName", CAPTION);
    addLabel({24 + COLUMN, 64, COLUMN}, "DreamLand.CityHero", CAPTION);
    addLabel({24 + 2 * COLUMN, 64, COLUMN}, "DreamLand.CityState", CAPTION);
    // The height of 378 holds nine rows of 42; more have to be scrolled to.
    cities_ = addList<CityPreviewRow>({24, 100, CityPreviewRow::WIDTH, 378}, {.selectable = false});
  }

  GList* cities_ = nullptr;
};

struct ProgressRewardRow final : RowOf<ProgressRewardData> {
  static constexpr float WIDTH = 580, HEIGHT = 100;
  static inline i32 grade = 0;  // of the rewards that the server has told
  ProgressRewardRow() {
    setSize(WIDTH, HEIGHT);
    rewards->setTouchable(false);
  }
  GImage* card = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GLabel* caption = addLabel({10, 16, 130}, "DreamLand.getCityCount",
                             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  GLabel* count = addLabel({10, 46, 130}, {}, {.style = Looks::TITLE, .align = Align::Center});
  GList* rewards = addRewards({150, 11, 270, 78});
  GButton* receive =
      addButton({430, 24, 136, 52}, "DreamLand.getBonus", [this] { withItem(&ProgressRewardRow::claim); });
  Group* received = addStamp({434, 25}, "DreamLand.getBonusOver");

  void fill(const ProgressRewardData& tier) override {
    count->setText(std::to_string(tier.cityNum));
    rewards->setItems(tier.bonusInfos);
    // The button and the stamp share one place. A tier that is neither claimable nor claimed shows
    // neither of them.
    receive->setVisible(tier.rewardState == RewardState::CLAIMABLE);
    received->setVisible(tier.rewardState == RewardState::CLAIMED);
  }
  // A tier is named to the server by its number of cities and not by its place in the list.
  void claim(const ProgressRewardData& tier) { CG_DREAM_LAND_RECEIVE_PROGRESS_REWARD(grade, tier.cityNum); }
};

class DreamLandBoxInfoDialog final : public DialogFlat {
 public:
  DreamLandBoxInfoDialog() : DialogFlat(dreamDialog("DreamLand.PassBonusTitle", 540)) {}
  // As with the list of cities, the grade is set with the rows whose claims will send it.
  void fill(const Of<GC_DREAM_LAND_PROGRESS_REWARD>& tiers) {
    ProgressRewardRow::grade = tiers.grade;
    tiers_->setItems(tiers.progressReward);
  }

 private:
  void initialize() override {
    addLabel({24, 62, ProgressRewardRow::WIDTH}, "DreamLand.PassBonusIntro",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    // Four tiers fit: 4 * 100 and 3 gaps of 6 make 418 of the 420.
    tiers_ =
        addList<ProgressRewardRow>({24, 98, ProgressRewardRow::WIDTH, 420}, {.gap = 6, .selectable = false});
  }

  GList* tiers_ = nullptr;
};

class DreamLandBoxDialog final : public DialogFlat {
 public:
  DreamLandBoxDialog() : DialogFlat(dreamDialog({}, 500)) {}

  // The grade and the city are kept, because the claim comes later, when the player taps. The
  // bonuses show in either case; without canReceive they can be looked at but not claimed.
  void fill(const Of<GC_DREAM_LAND_CLICK_TREASURE>& box) {
    grade_ = box.grade;
    cityId_ = box.cityId;
    setTitle(tr("DreamLand.occupyBonusTitle", box.cityName));
    bonuses_->show(box.bonuses);
    receive_->setVisible(box.canReceive != 0);
  }

 private:
  void initialize() override {
    addImage({24, 58}, "dream_scene");
    addImage({50, 72}, "dream_chest");
    addLabel({206, 104, 310}, "DreamLand.occupyBonusDialog", {.style = Looks::OVER_SCENE});
    addHeading({40, 226, WIDTH - 80}, "DreamLand.occupyBonus");
    bonuses_ = put({24, 262}, make<DreamBonuses>());
    receive_ = addButton({230, 430}, "DreamLand.getBonus", &DreamLandBoxDialog::receive);
  }

  // Closes at once without waiting for the answer, so the button cannot be tapped a second time.
  void receive() {
    CG_DREAM_LAND_RECEIVE_TREASURE(grade_, cityId_);
    close();
  }

  DreamBonuses* bonuses_ = nullptr;
  GButton* receive_ = nullptr;
  i32 grade_ = 0, cityId_ = 0;
};

// The tap opens it; the answer fills it, unless it was closed meanwhile.
const ViewClass<DreamLandCityInfoDetail> cityInfoDetail{
    WINDOW_DREAMLAND_CITYINFO_DETAIL,
    opensOn(GC_DREAM_LAND_CITY_INFO, &DreamLandCityInfoDetail::fill, {.when = [](const auto&) {
              return WindowManager::isActiving(WINDOW_DREAMLAND_CITYINFO_DETAIL);
            }})};
// The three dialogs below are opened by the answer itself. If the player has left the dreamland
// before it arrives, it must not bring up a window over another screen.
constexpr auto isOnMap = [](const auto&) {
  return ScreenManager::currentScreen() == ScreenType::DREAMLAND_SCREEN;
};
const ViewClass<DreamLandAllCityDialog> allCityDialog{
    WINDOW_DREAMLAND_ALLCITY,
    opensOn(GC_DREAM_LAND_CITY_PREVIEW, &DreamLandAllCityDialog::fill, {.when = isOnMap})};
const ViewClass<DreamLandBoxInfoDialog> boxInfoDialog{
    WINDOW_DREAMLAND_CITYBONUS,
    opensOn(GC_DREAM_LAND_PROGRESS_REWARD, &DreamLandBoxInfoDialog::fill, {.when = isOnMap})};
const ViewClass<DreamLandBoxDialog> boxDialog{
    WINDOW_DREAMLAND_CITYBOX,
    opensOn(GC_DREAM_LAND_CLICK_TREASURE, &DreamLandBoxDialog::fill, {.when = isOnMap})};

}  // namespace
}  // namespace game
