/*
 * Four windows shown over the world map let the player pick one of two crossings, read a scout's
 * report on a cleared fog, see the limits that lie on a city, and learn how the three countries
 * stand. Each builds its widgets once in initialize and leaves the changing ones empty. Their
 * content comes later: from the data of the opening, from the map's model, from a server answer or
 * from a notice. The constants at the end tie each class to its window type, and the last one also
 * ties its window to the notice that fills it.
 */
#include <charconv>

#include "engine/controls/touch_tools.h"
#include "engine/tween/tween.h"
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/time_left.h"
#include "game/model/player_model_locator.h"
#include "game/module/world/cityInfo/city_rules.h"
#include "game/module/world/map/map_piece.h"
#include "game/module/world/notices/openings.h"
#include "game/net/message/autoassist.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// Through which of two cities the assistant leads the heroes.
class InterSectionDialog final : public DialogFlat {
 public:
  InterSectionDialog()
      : DialogFlat({.title = "InterSection.title",
                    .width = 520,
                    .height = 400,
                    .textures = "world",
                    .textureID = MapPiece::TEXTURES,
                    .releasesTextures = true,
                    .closesOutside = false}) {}

 private:
  void initialize() override {
    setIsShowOfClose(false);
    addLabel({30, 62, 460}, "InterSection.intro", {.style = Looks::SMALL, .align = Align::Center});
    addWay(0, 30);
    addWay(1, 270);
    addButton({176, 326}, "InterSection.surebtn", &InterSectionDialog::confirm);
    takes(WAY_TO_CITY, &InterSectionDialog::showFork);
  }

  // The index ties together the picture, the check box, the name and the crossing of one way, so
  // all four have to use the same number. The listeners keep only that index and read fork_ at the
  // moment of the tap, so they follow whatever fork was shown last.
  void addWay(std::size_t way, float x) {
    addPanel({x, 130, 220, 184}, Panel::Card);
    cities_[way] = addImage({x + 35, 140, 150, 110}, {});
    boxes_[way] = addCheck({x + 20, 262}, {});
    boxes_[way]->setName("way" + std::to_string(way));
    // A tap has already switched the box when this runs. Tapping the empty box 1 makes it selected
    // and chooses way 1. Tapping it again clears it, so 1 - 1 = 0 is chosen instead, and one way
    // is still ticked.
    boxes_[way]->addEventListener(TRIGGERED, this,
                                  [this, way] { choose(boxes_[way]->isSelected() ? way : 1 - way); });
    names_[way] = addLabel({x + 70, 266, 140}, {}, {.style = Looks::GOOD, .shrinks = true});
    whenTapped(names_[way], this,
               [this, way] { WorldMediator::home().gotoCityByName(fork_.crossings[way].name); });
  }

  // The fork is copied because later taps and confirm need it after this call has ended. If the
  // model knows no city by a crossing's name, the name is still shown and the picture stays as it
  // was. The last call brings the boxes in line with chosen_, which starts at the first way and is
  // not reset by a new fork.
  void showFork(const Intersection& fork) {
    fork_ = fork;
    for (std::size_t way : {0u, 1u}) {
      names_[way]->setText(fork.crossings[way].name);
      const CityData* city = WorldMediator::home().model.getCityDataByName(fork.crossings[way].name);
      if (city) cities_[way]->setTexture(texture(getCityTexture(city->terrain)));
    }
    choose(chosen_);
  }

  // Expects 0 or 1, since the other box is found as 1 - way, an unsigned difference that would
  // wrap for anything larger.
  void choose(std::size_t way) {
    chosen_ = way;
    boxes_[way]->setSelected(true);
    boxes_[1 - way]->setSelected(false);
  }

  // Sends the ids of the destination and of the chosen crossing, then shows the bubble and closes
  // without waiting for an answer.
  void confirm() {
    AutoassistCGMessage::CG_AUTO_ATTACK_CITY_NEW(fork_.destination.id, fork_.crossings[chosen_].id, 1);
    TipManager::bubble(tr("InterSection.tips", fork_.destination.name), nullptr, {.color = ColorUtil::GREEN});
    close();
  }

  std::array<GImage*, 2> cities_{};
  std::array<GCheck*, 2> boxes_{};
  std::array<GLabel*, 2> names_{};
  Intersection fork_;
  std::size_t chosen_ = 0;
};

// A scout reports that a fog has cleared; it lifts when he is dismissed.
class FogFinishWindow final : public TextureWindow {
 public:
  FogFinishWindow()
      : TextureWindow({.textures = "world", .textureID = MapPiece::TEXTURES, .releasesTextures = true}) {}

 private:
  // Everything hangs in one group, so a single tap handler and a single fade serve the picture,
  // the scout and the texts alike.
  void initialize() override {
    picture_ = addGroup({});
    picture_->setName("fog_finished");
    picture_->addImage({0, 130}, "mu_wujiang");
    picture_->addIcon({10, 0, 372, 350}, ResourcePath::getHeroHalfImage(SCOUT));
    picture_->addLabel({370, 180, 380}, "World.fogFinished",
                       {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    report_ = picture_->addLabel({380, 244, 360}, {}, {.align = Align::Center});
    picture_->addLabel({380, 314, 360}, "World.fogTap", {.style = Looks::CAPTION, .align = Align::Center});
    whenTapped(picture_, this, &FogFinishWindow::dismiss);
    canBeLeft(picture_, [this] { dismiss(); });
  }

  // Undoes what dismiss left behind, a picture that is transparent and deaf to touch, before it
  // fades in. The mediator is remembered here so that onClose clears the fog on the same map, even
  // if another has become current by then. Without a fog or its city the report is left empty.
  void onOpen() override {
    picture_->setTouchable(true);
    picture_->setAlpha(0);
    tween(picture_, 0.2).alpha(1);
    mediator_ = &WorldMediator::current();
    const WorldModel& map = mediator_->model;
    const FogData* fog = map.roadManager().fog(map.finishedFogID);
    const CityData* city = fog ? map.getCityDataByID(fog->city) : nullptr;
    report_->setText(city ? tr("World.fogReport", city->name) : Text());
    if (fog) mediator_->resetMapPlaceByID(fog->city);
  }

  // Touch goes off first, so that a second tap during the half second of fading does not start the
  // fade again. The window closes only when the fade is complete.
  void dismiss() {
    picture_->setTouchable(false);
    tween(picture_, 0.5).alpha(0).onComplete(whileOpen(), [this] { close(); });
  }

  void onClose() override {
    // The exchange puts -1 into the model before the fog is deleted, so whatever the deletion sets
    // off no longer finds a finished fog there. With finishedFogID at 7, the model holds -1 and
    // deleteFogByID receives 7.
    if (mediator_) mediator_->deleteFogByID(std::exchange(mediator_->model.finishedFogID, -1));
  }

  static constexpr i32 SCOUT = 20151;
  Group* picture_ = nullptr;
  GLabel* report_ = nullptr;
  WorldMediator* mediator_ = nullptr;
};

struct StrategyLimitRow final : RowOf<BuffInfoData> {
  static constexpr float WIDTH = 480, HEIGHT = 88;
  StrategyLimitRow() { setSize(WIDTH, HEIGHT); }
  GImage* card = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GIcon* icon = addIcon({16, 22, 44, 44});
  GLabel* name = addLabel({74, 8, 280}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* time = addLabel({360, 10, 104}, {}, {.style = Looks::CAPTION, .align = Align::Right});
  GLabel* desc = addLabel({74, 38, 390, 46}, {}, {.style = Looks::SMALL, .size = 18, .shrinks = true});

  void fill(const BuffInfoData& limit) override {
    icon->setSource(effectSign(*this, limit.icon));
    name->setText(limit.name);
    desc->setText(limit.desc);
    // The text that comes with a tick is ignored, as it may belong to a clock followed earlier. If
    // a row moves from index 0 to index 2, a tick of clock 0 makes it draw the time of clock 2.
    followClock(this, clock(), [this](const Text&) { showTime(); });
  }
  // A row that shows another limit still hears the clock of the last one.
  ClockKey clock() const { return {ClockType::CLOCK_STRATEGY_LIMIT_COUNTDOWN, index()}; }
  void showTime() {
    // The clock is looked up only once it is known to have time left; otherwise the label is
    // emptied.
    time->setText(hasTimeLeft(clock()) ? TimerManager::getClock(clock())->leftTimeFormat() : Text());
  }
};

class StrategyLimitDialog final : public DialogFlat {
 public:
  StrategyLimitDialog()
      : DialogFlat({.title = "World.strategyLimitTitle",
                    .width = 520,
                    .height = 364,
                    .textures = "world",
                    .textureID = MapPiece::TEXTURES,
                    .releasesTextures = true}) {}

 private:
  void initialize() override {
    limits_ = addList<StrategyLimitRow>({20, 64, StrategyLimitRow::WIDTH, 280},
                                        {.gap = 6, .selectable = false, .empty = "World.emptyLabel"});
    takes(LIMITS_OF_CITY, [this](i32 cityId) { cityId_ = cityId; });
    // The request reads cityId_ when it is sent, so it names the city that the opening has handed
    // over by then.
    asks([this] { BuffCGMessage::CG_CITY_BUFF_LIST(cityId_); }, GC_CITY_BUFF_LIST,
         &StrategyLimitDialog::fill);
  }
  // Hidden until the answer is in, so that neither the rows of the last city nor the label for an
  // empty list shows too early.
  void onOpen() override { limits_->setVisible(false); }

  void fill(const Of<GC_CITY_BUFF_LIST>& answer) {
    // An answer for another city is dropped: if city 5 is open and a late list for city 3 arrives,
    // 3 differs from 5 and nothing changes.
    if (answer.targetId != cityId_) return;
    // The clocks have to be started before the rows are set, because each row looks up its clock
    // by its own index as it is filled.
    startClocks(ClockType::CLOCK_STRATEGY_LIMIT_COUNTDOWN, answer.listData, &BuffInfoData::leftTime);
    limits_->setItems(answer.listData);
    limits_->setVisible(true);
  }

  GList* limits_ = nullptr;
  i32 cityId_ = 0;
};

// Which of the three countries stand together, and what fighting each other brings them.
class ZhengbaSituationPanel final : public TextureWindow {
 public:
  ZhengbaSituationPanel() : TextureWindow({.textures = "worldSituation"}) {}

  void fill(const Of<GC_ALLIANCE_NOTICE>& notice) {
    // When the strong contend and the first weak country is the player's own, he reads only the
    // reason. In the other cases the notice about attacking follows it after a comma.
    const bool isLeftOut = notice.allianceType == AllianceType::STRONG_CONTEND &&
                           !notice.weakCountries.empty() && notice.weakCountries.front() == player().country;
    description_->setText(isLeftOut ? notice.reason : notice.reason + "," + notice.atkNotice);
    // Bounded by both sizes: a third entry in the notice is ignored, and a missing one leaves its
    // card unchanged.
    for (std::size_t i = 0; i < std::min(fronts_.size(), notice.expNotice.size()); ++i) {
      const AlianceExpNoticeData& front = notice.expNotice[i];
      fronts_[i].attacker->setTexture(badgeOf(front.atkCountryId));
      fronts_[i].defender->setTexture(badgeOf(front.defCountryId));
      fronts_[i].text->setText(front.expNotice);
      fronts_[i].text->setColor(colorOf(front.expNoticeColor));
    }
    // The pair named in the title is the weak countries when they are allied and the strong ones
    // when they contend. Any other type leaves title and arrow as they are.
    if (notice.allianceType == AllianceType::WEAK_ALLY)
      showPair(ALLIED, "World.allied", notice.weakCountries);
    if (notice.allianceType == AllianceType::STRONG_CONTEND)
      showPair(CONTENDING, "World.contend", notice.strongCountries);
  }

 private:
  static constexpr PictureFamily ALLIED{"arraw_lm", "arraw_lm12"}, CONTENDING{"arraw_zb", "arraw_zb12"};
  struct Front {
    GImage *attacker = nullptr, *defender = nullptr;
    GLabel* text = nullptr;
  };

  void initialize() override {
    addImage({}, "lm_big_diban");
    addTitle({220, 14, 360, 46}, "World.situation");
    addClose({744, 12});
    addImage({26, 76}, "lm_ditu");
    // Added after the map and before the three badges, so that it lies over the one and under the
    // others.
    arrow_ = addImage({26, 76}, "arraw_lm12");
    addImage({164, 100}, "gj-wei");
    addImage({54, 290}, "gj-shu");
    addImage({274, 290}, "gj-wu");

    title_ = addTitle({440, 77, 284, 50}, "World.threeStand");
    description_ = addText({390, 140, 384, 84}, {}, {.style = Looks::SMALL});
    fronts_ = {addFront(232, "gj-shu"), addFront(322, "gj-wu")};
    addButton({316, 428}, "common.confirm", CLOSES);
  }

  Front addFront(float y, const char* defender) {
    addPanel({386, y, 390, 84}, Panel::Card);
    addImage({452, y + 26}, "cross_battle_VS");
    return {addImage({396, y + 16, 52, 52}, "gj-wei"), addImage({492, y + 16, 52, 52}, defender),
            addLabel({554, y + 16, 214}, {}, {.style = Looks::SMALL})};
  }

  // An id that is neither Shu nor Wu, zero included, gets the badge of Wei.
  Ref<Texture> badgeOf(i32 country) {
    return texture(country == BattleType::COUNTRY_SHU  ? "gj-shu"
                   : country == BattleType::COUNTRY_WU ? "gj-wu"
                                                       : "gj-wei");
  }

  // Reads the hexadecimal digits after the sign: "#FF8000" gives 0xFF8000. Text without the sign,
  // with no digit after it or with a value too large for 32 bits gives 0, because from_chars
  // leaves the colour untouched when it fails.
  static u32 colorOf(std::string_view written) {
    u32 color = 0;
    if (written.starts_with('#'))
      std::from_chars(written.data() + 1, written.data() + written.size(), color, 16);
    return color;
  }

  void showPair(const PictureFamily& arrows, Words title, const List<i32>& countries) {
    if (countries.size() < 2) return;
    // Sorted so that either order finds the same picture: countries 3 and 1 become 1 and 3, and
    // the key is "13". The two names are references into the list, which is valid here because the
    // list outlives them.
    const auto [first, second] = std::minmax(countries[0], countries[1]);
    const Text pair = std::to_string(first) + std::to_string(second);
    title_->setText(tr(title, BattleType::getCountryName(first), BattleType::getCountryName(second)));
    arrow_->setTexture(texture(arrows[pair]));
  }

  GImage* arrow_ = nullptr;
  GLabel *title_ = nullptr, *description_ = nullptr;
  std::array<Front, 2> fronts_{};
};

const ViewClass<InterSectionDialog> interSectionDialog{WindowType::WINDOW_INTERSECTION_SELECT_DIALOG, STAYS};
const ViewClass<FogFinishWindow> fogFinishWindow{WindowType::WINDOW_FOG_FINISH};
const ViewClass<StrategyLimitDialog> strategyLimitDialog{WindowType::WINDOW_STRATEGY_LIMIT_DIALOG};
const ViewClass<ZhengbaSituationPanel> zhengbaSituationPanel{
    WindowType::WINDOW_CROSSALLIANCE_WORLD_SITUATION,
    opensOn(GC_ALLIANCE_NOTICE, &ZhengbaSituationPanel::fill)};

}  // namespace
}  // namespace game
