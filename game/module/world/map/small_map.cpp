/*
 * Draws the whole map scaled down to a panel, with a dot or sign for each city that the city layer
 * holds, a sign for the current city and a frame for the visible part. Map places become panel
 * places through smallOf(), and a touch goes the other way by division with the same scale. The
 * owner calls refreshMap() when cities change and resetBox() when the view moves; the finger's
 * place is handed to lookAt_, so this class never moves the large map itself.
 */
#include "game/module/world/map/small_map.h"

#include "game/component/g_label.h"
#include "game/constant/battle_type.h"
#include "game/constant/color_util.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/city_layer.h"
#include "game/module/world/map/view_box.h"

namespace game {
namespace {

constexpr float SIDE = 340, MARGIN = 16, HEADING = 42;
constexpr u32 FOGGED = 0x9AA0A6;
constexpr const char* DOT = "s_city";

}  // namespace

// The longer side of the map decides the scale, so both sides fit: a map of 3400 by 1700 gets the
// scale 0.1 and is shown as 340 by 170.
SmallMap::SmallMap(WorldMediator& mediator, const CityLayer& cities, std::function<void(Point)> lookAt)
    : mediator_(mediator),
      cities_(cities),
      lookAt_(std::move(lookAt)),
      scale_(SIDE /
             static_cast<float>(std::max(mediator.model.traits().width, mediator.model.traits().height))) {
  const MapTraits& map = mediator.model.traits();
  const Point size = smallOf({static_cast<float>(map.width), static_cast<float>(map.height)});
  addPanel({0, 0, size.x + 2 * MARGIN, size.y + HEADING + MARGIN}, Panel::Window);
  count_ = addLabel({MARGIN, 12, size.x}, {}, {.style = Looks::CAPTION, .align = Align::Center});
  map_ = put({MARGIN, HEADING}, make<MapPiece>());
  map_->setName("small_map");
  map_->setClip(Rect{0, 0, size.x, size.y});
  land_ = map_->put({0, 0, size.x, size.y}, make<GImage>(Texture::white()));
  land_->setSize(size.x, size.y);  // the land's picture is larger
  land_->setColor(0xC8C8C8);
  // The dots have a layer of their own, so those made later still lie beneath the current city's
  // sign and the frame.
  dotLayer_ = map_->add<MapPiece>();
  current_ = map_->addCentred({}, "s_current");
  box_ = map_->add<ViewBox>();
  map_->addEventListener(TOUCH, this, &SmallMap::onTouch);
}

// Without a picture the plain white texture takes its place, tinted by the land's colour.
void SmallMap::setLand(Ref<Texture> land) { land_->setTexture(land ? land : Texture::white()); }

const char* SmallMap::getSmallMapCapitalTexture(i32 country) {
  using namespace BattleType;
  switch (country) {
    case COUNTRY_WEI:
    case COUNTRY_BLUE:
    case COUNTRY_HEBEI: return "s_capital_wei";
    case COUNTRY_SHU:
    case COUNTRY_SHUDI: return "s_capital_shu";
    case COUNTRY_WU:
    case COUNTRY_RED:
    case COUNTRY_JIANGDONG: return "s_capital_wu";
    case COUNTRY_YI_LITTLE_BOSS: return "s_dynasty_boss";
    default: return "s_capital_atk";
  }
}

// The first case that fits wins: a capital keeps its sign even while it is fought for. A plain
// city gets DOT itself, which refreshMap() recognises by its address.
const char* SmallMap::signOf(const WorldCityInfoData& city) const {
  const WorldModel& model = mediator_.model;
  auto isAmong = [&](const List<i32>& ids) { return std::ranges::count(ids, city.cityID) > 0; };
  if (model.isCapital(city.cityID)) return getSmallMapCapitalTexture(city.country);
  if (model.isWangchaoWorld && isAmong(WangchaoWorldModelLocator::getInstance().dynastyBossCityIds))
    return getSmallMapCapitalTexture(BattleType::COUNTRY_YI_LITTLE_BOSS);
  if (model.isCrossAlliance && city.extraInfo.json().has("crossScore"))
    return getSmallMapCapitalTexture(BattleType::CROSS_LM_JIFEN_CITY);
  if (model.isDreamLand && isAmong(dream().treasureIds[dream().grade])) return "s_box";
  return city.fighting > 0 ? "s_fighting" : DOT;
}

void SmallMap::refreshMap() {
  const WorldModel& model = mediator_.model;
  for (const WorldCityInfoData& city : model.cityInfos()) {
    // A city without an item on the map gets no dot.
    if (!cities_.getCityItem(city.cityID)) continue;
    Dot& dot = dots_[city.cityID];
    const char* sign = signOf(city);
    // The sign is stored while the image is made, so the comparison below finds no difference and
    // does not replace a fresh picture.
    if (!dot.image)
      dot.image = dotLayer_->addCentred(smallOf(cities_.centreOf(city.cityID)), dot.sign = sign);
    if (std::exchange(dot.sign, sign) != sign) replace(dot.image, sign);
    const u32 color =
        city.unlocked > 0 ? ColorUtil::getColorByCountry(static_cast<u32>(city.country)) : FOGGED;
    // Plain dots alone bear the colour of their country, or grey while the city is locked. Other
    // signs are set to white, which leaves their own colours as they are.
    dot.image->setColor(sign == DOT ? color : ColorUtil::WHITE);
  }
  count_->setText(tr("World.citiesHeld", model.totalCityCount, model.cityList().size()));
  const Point hero = smallOf(cities_.centreOf(mediator_.currentCityID));
  current_->setVisible(cities_.getCityItem(mediator_.currentCityID) != nullptr);
  // The sign stands 14 pixels above the centre of the city, so that the dot stays visible.
  current_->setPosition(hero.x, hero.y - 14);
}

void SmallMap::resetBox(const Rect& view) {
  const Point at = smallOf({view.x, view.y}), size = smallOf({view.width, view.height});
  box_->show({at.x, at.y, size.x, size.y});
}

void SmallMap::onTouch(TouchEvent& event) {
  const Touch* touch = event.getTouch(map_);
  if (!touch || (touch->phase != TouchPhase::Began && touch->phase != TouchPhase::Moved)) return;
  const Point at = touch->location(map_);
  // Back to the large map: at a scale of 0.1 a touch at (50, 20) asks for the place (500, 200).
  // Moved touches count too, so the screen follows a finger that slides.
  lookAt_({at.x / scale_, at.y / scale_});
}

}  // namespace game
