/*
 * Builds the side panel of the war map, which shows either a small map with counts of held areas
 * or a list of team members with their mines. The parts share the war() model: server messages
 * trigger a reread of it, and drawing takes the areas straight from it. The small and the large
 * map follow each other through CROSS_RESOURCE_MAP_MOVE, whose first argument names the sender.
 * The large map must have made its grid before initMap runs, because the scales come from its
 * size. The tab buttons' selected state decides whether the panel slides open or closed.
 */
#include "game/module/cross/resourceWorld/cross_country_right.h"

#include "engine/tween/tween.h"
#include "game/base/country_names.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/application_cmd.h"
#include "game/module/cross/resourceWorld/diamond.h"
#include "game/module/cross/resourceWorld/resource_battle_map.h"
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"
#include "game/module/world/map/view_box.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossresourceCGMessage;

// The first two values tag the sender of CROSS_RESOURCE_MAP_MOVE. FROM_LARGE_MAP must equal the
// constant of the same name in resource_battle_map.cpp.
constexpr i32 FROM_LARGE_MAP = 1, FROM_SMALL_MAP = 0, COUNTRIES = 3;
constexpr u32 FREE = 0x8A8272;
constexpr Rect PAGE{74, 100, 390, 520};  // content area within the panel

// Country numbers outside 1 to 3 count as free, which also keeps them from being used as an index
// in upData.
bool isHeld(const ResourceAreaInfoData& area) { return area.country >= 1 && area.country <= COUNTRIES; }
u32 colorOf(i32 country) { return BattleType::getCountryColorUint(country); }

// The small map: each area is a small diamond in the colour of the country that holds it.
class SmallField final : public DisplayObject {
 public:
  explicit SmallField(Point size) : size_(size) {}
  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds({0, 0, size_.x, size_.y}); }

 protected:
  void render(Painter& painter, const DrawState& state) override {
    if (!war().areaDataDictionary) return;
    const float width = war().scaleX * ResourceBattleAreaItem::WIDTH,
                height = war().scaleY * ResourceBattleAreaItem::HEIGHT;
    for (const auto& [id, area] : *war().areaDataDictionary) {
      const float cells = area.icon == ResourceBattleAreaItem::MAIN_AREA ? 2 : 1;
      const auto row = static_cast<float>(area.x), column = static_cast<float>(area.y);
      // Rows run down to the right and columns down to the left, as on the large map. In a grid of
      // 4 by 4 a cell is 92.5 by 46.25 here, so row 1, column 0 has its top corner at x = 185 +
      // 46.25 = 231.25 and y = 23.125.
      const Point top{size_.x / 2 + (row - column) * width / 2, (row + column) * height / 2};
      // The factor 0.94 leaves a thin gap between neighbours, so areas of the same colour stay
      // distinct.
      const Point size{width * cells * 0.94f, height * cells * 0.94f};
      Diamond::draw(painter, state.matrix, {top.x - size.x / 2, top.y, size.x, size.y}, *Texture::white(),
                    packColor(isHeld(area) ? colorOf(area.country) : FREE, state.alpha));
    }
  }

 private:
  const Point size_;
};

}  // namespace

// The small map's panel. Touching it moves the large map.
class CrossCountryResMap final : public WarPiece {
 public:
  CrossCountryResMap() {
    addHeading({0, 0, PAGE.width}, "CrossResource.field");
    addPanel({0, 44, PAGE.width, SIZE.y + 2 * MARGIN}, Panel::Inset);
    field_ = addGroup({(PAGE.width - SIZE.x) / 2, 44 + MARGIN, SIZE.x, SIZE.y});
    field_->setName("small_field");
    field_->setClip(Rect{0, 0, SIZE.x, SIZE.y});
    field_->put({}, make<SmallField>(SIZE));
    view_ = field_->add<ViewBox>();
    field_->addEventListener(TOUCH, this, &CrossCountryResMap::onTouch);
    Group* holders = addColumn({0, 300, PAGE.width}, {.gap = 8});
    for (i32 country = 0; country <= COUNTRIES; ++country) {
      Group* line = holders->addGroup({.width = PAGE.width, .height = 44});
      line->addPanel({0, 0, PAGE.width, 44}, Panel::Card);
      line->add<Quad>(18, 18, country == 0 ? FREE : colorOf(country))->setPosition(18, 13);
      line->addLabel({50, 9, 200},
                     country == 0 ? tr("CrossResource.free") : BattleType::getCountryName(country));
      counts_[country] = line->addLabel({250, 9, 120}, {}, {.style = Looks::VALUE, .align = Align::Right});
    }
    NResponder::add(CROSS_RESOURCE_MAP_MOVE, this, [this](i32 source, float x, float y) {
      // Moves sent by this panel are ignored here because onTouch has already drawn them. The
      // large map sends its own position, which is negative when scrolled, so the negated values
      // are the view's top left corner in map points.
      if (source == FROM_LARGE_MAP) showView(-x, -y);
    });
    NResponder::add(GC_SYNC_CROSS_RESOURCE_AREAS_INFO, this, &CrossCountryResMap::upData);
  }

  void initSelect() {
    // The lower limit of 1 prevents a division by zero for an empty grid. With 10 cells per side
    // the large map is 1940 wide, so the scale is 370 / 1940, about 0.19.
    war().scaleX = SIZE.x / std::max(war().bigMapWidth, 1);
    war().scaleY = SIZE.y / std::max(war().bigMapHeight, 1);
    showView(-war().startMapX, -war().startMapY);
    upData();
  }

  void upData() {
    std::array<i32, COUNTRIES + 1> held{};
    // Without area data the counts are all zero. Free areas and unknown countries both go to index
    // 0.
    if (war().areaDataDictionary)
      for (const auto& [id, area] : *war().areaDataDictionary)
        ++held[isHeld(area) ? static_cast<std::size_t>(area.country) : 0];
    for (std::size_t country = 0; country < held.size(); ++country)
      counts_[country]->setText(std::to_string(held[country]));
    // SmallField keeps no copy of the areas and reads them while drawing, so a new owner becomes
    // visible only after a redraw is requested.
    changed();
  }

 private:
  // The ratio of 2 to 1 equals that of a cell, 194 to 97, so a square grid gets the same scale in
  // both directions.
  static constexpr Point SIZE{370, 185};
  static constexpr float MARGIN = 12;

  // Takes the view's top left corner in points of the large map and scales it, with the stage
  // size, to the small map.
  void showView(float x, float y) {
    view_->show({x * war().scaleX, y * war().scaleY, StageManager::width() * war().scaleX,
                 StageManager::height() * war().scaleY});
  }

  // The touched point becomes the centre of the large map's view.
  void onTouch(TouchEvent& event) {
    const Touch* touch = event.getTouch(field_);
    if (!touch || (touch->phase != TouchPhase::Began && touch->phase != TouchPhase::Moved)) return;
    const Point at = touch->location(field_);
    const float width = StageManager::width() * war().scaleX, height = StageManager::height() * war().scaleY;
    // The inner max keeps the upper limit from falling below the lower one, which std::clamp
    // requires. With a view 100 wide, a touch at x = 30 gives -20 and becomes 0, and one at x =
    // 350 gives 300 and becomes 270.
    const float x = std::clamp(at.x - width / 2, 0.f, std::max(SIZE.x - width, 0.f)),
                y = std::clamp(at.y - height / 2, 0.f, std::max(SIZE.y - height, 0.f));
    showView(x / war().scaleX, y / war().scaleY);
    // These coordinates are in points of the small map, unlike those the large map sends.
    // ResourceBattleMap::move divides them by the scale.
    NResponder::dispatch(CROSS_RESOURCE_MAP_MOVE, FROM_SMALL_MAP, x, y);
  }

  Group* field_ = nullptr;
  ViewBox* view_ = nullptr;
  std::array<GLabel*, COUNTRIES + 1> counts_;
};

namespace {

// A member of the war team, with the member's area and the yield of its mine.
struct MemberRow final : RowOf<TeamMemberInfoData> {
  MemberRow() { setSize(PAGE.width, 88); }
  GImage* ground = addPanel({0, 0, PAGE.width, 88}, Panel::Card);
  GIcon* head = addIcon({10, 10, 68, 68});
  GLabel* name = addLabel({90, 8, 180}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* level = addLabel({90, 34, 180}, {}, {.style = Looks::TINY, .color = Ink::CAPTION});
  GLabel* post = addLabel({90, 56, 180}, {}, {.style = Looks::SMALL, .size = 18, .shrinks = true});
  GButton* mine =
      addButton({276, 22, 104, 44}, "CrossResource.collect", [this] { withItem(&MemberRow::collect); });

  // A member without an id is an empty slot. Its other parts are hidden and keep their old
  // content, so visibility has to be set both ways before the early return.
  void fill(const TeamMemberInfoData& member) override {
    const bool isThere = static_cast<bool>(member.id);
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{head, level, post})
      part->setVisible(isThere);
    mine->setVisible(isThere && member.areaID != 0);
    mine->setEnabled(member.isCanExploit != 0);
    name->setText(isThere ? member.name : tr("CrossResource.emptySlot"));
    if (!isThere) return;
    head->setSource(ResourcePath::getCharacterHeadImage(member.icon));
    level->setText(lordLevel(member.level));
    post->setText(member.areaID != 0 ? member.areaName : tr("CrossResource.noArea"));
  }
  void collect(const TeamMemberInfoData& member) {
    // The request carries only the member's id, so the member and the area are stored in the
    // shared model before it is sent.
    war().currentMineID = member.id;
    war().mapId = member.areaID;
    CG_CROSS_RESOURCE_REQ_EXPLOIT_BONUS_PANEL(member.id);
  }
};

}  // namespace

class CrossCountryResBattle final : public WarPiece {
 public:
  // The listener keeps a reference to the large map, which must therefore outlive this list.
  explicit CrossCountryResBattle(ResourceBattleMap& bigMap) {
    addHeading({0, 0, PAGE.width}, "CrossResource.team");
    members_ = addList<MemberRow>({0, 40, PAGE.width, 410}, {.gap = 6, .empty = "CrossResource.noTeam"});
    members_->addEventListener(CHANGE, this, [this, &bigMap] {
      const auto* member = members_->chosen<TeamMemberInfoData>();
      if (!member) return;
      // The id is copied before the selection is cleared, so nothing below depends on the chosen
      // member. Clearing the selection lets the same row be chosen again.
      const i32 areaId = member->areaID;
      members_->setSelectedIndex(-1);
      bigMap.moveById(areaId);
    });
    addButton({0, 462, 188, 50}, "CrossResource.adjust", CG_CROSS_REQ_ADJUEST_TEAM_PANEL,
              {.style = Looks::SECOND_BUTTON});
    NResponder::add(GC_SYNC_TEAM_MEMBER_INFO, this, &CrossCountryResBattle::upData);
    NResponder::add(GC_CROSS_RESOURCE_EXTRACT_INFO, this, &CrossCountryResBattle::upData);
  }
  void upData() { members_->setItems(war().battleNums); }

 private:
  GList* members_ = nullptr;
};

CrossCountryRight::CrossCountryRight(ResourceBattleMap& bigMap) {
  addImage({TABS, 84, OPEN - TABS, HEIGHT - 84}, "map_diban", {.grid = Rect{30, 30, 10, 10}});
  auto addTab = [this](float y, const PictureName& picture, auto show) {
    GButton* tab = addPictureButton({0, y}, picture, show);
    // showMap and showArmy read isSelected, so they rely on the button having switched its state
    // before it calls them.
    tab->isToggle = true;
    return tab;
  };
  _mapBtn = addTab(130, "res_shiju", &CrossCountryRight::showMap);
  battleBtn = addTab(270, "res_army", &CrossCountryRight::showArmy);
  map = put({PAGE.x, PAGE.y}, make<CrossCountryResMap>());
  battle = put({PAGE.x, PAGE.y}, make<CrossCountryResBattle>(bigMap));
  // This button sits beside the list's own button but is a child of the outer panel. Hiding the
  // list does not hide it, so each change of page must set its visibility too.
  yjBtn =
      addButton({PAGE.x + 202, PAGE.y + 462, 188, 50}, "CrossResource.yjkaicai", &CrossCountryRight::exploit);
  NResponder::add(GC_SYNC_ALL_TEAM_MEMBER_INFO, this, &CrossCountryRight::showExploit);
  NResponder::add(GC_SYNC_CROSS_RESOURCE_STATE, this, &CrossCountryRight::showExploit);
  // Reports true only if a page was open, and closes it in that case. The comma operator runs
  // clear and then yields true.
  canBeLeft(this, [this] { return (_mapBtn->isSelected() || battleBtn->isSelected()) && (clear(), true); });
  // This must come last, because clear uses the buttons and pages created above.
  clear();
}

void CrossCountryRight::initMap() { map->initSelect(); }

void CrossCountryRight::clear() {
  // A slide still running would overwrite the position set on the next line.
  killTweensOf(this);
  setX(StageManager::width() - TABS);
  _mapBtn->setSelected(false);
  battleBtn->setSelected(false);
  map->setVisible(false);
  battle->setVisible(false);
  yjBtn->setVisible(false);
}

void CrossCountryRight::showMap() {
  battleBtn->setSelected(false);
  map->setVisible(true);
  battle->setVisible(false);
  yjBtn->setVisible(false);
  map->upData();
  // A second touch on the open tab deselects it, so the same handler closes the panel. The page
  // stays visible while it slides out.
  moveTo(_mapBtn->isSelected() ? _openPos : _closePos);
}

void CrossCountryRight::showArmy() {
  _mapBtn->setSelected(false);
  map->setVisible(false);
  battle->setVisible(true);
  // This must follow the change of battle's visibility, which showExploit reads.
  showExploit();
  battle->upData();
  moveTo(battleBtn->isSelected() ? _openPos : _closePos);
}

void CrossCountryRight::showExploit() {
  yjBtn->setVisible(battle->visible() && war().state == ResourceWarState::WAR);
  // Without battle rights data the button keeps its previous enabled state.
  if (war().battleRights) yjBtn->setEnabled(war().canExploit());
}

void CrossCountryRight::exploit() {
  CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS_PANEL();
  // A tab left selected would be switched off by the next touch, and the panel would stay closed.
  battleBtn->setSelected(false);
  moveTo(_closePos);
}

void CrossCountryRight::moveTo(i32 target) {
  constexpr double SECONDS = 0.3;
  tween(this, SECONDS).x(static_cast<float>(target));
}

}  // namespace game
