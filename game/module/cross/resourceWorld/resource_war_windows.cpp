// The windows of the resource war: area details, mine and daily rewards, the battle report and the war team.
#include "game/component/bonus.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"
#include "game/module/cross/resourceWorld/war_piece.h"
#include "game/module/home/official/official_enum.h"
#include "game/net/message/crossteambattle.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossresourceCGMessage;
using namespace CrossresourceGCMessage;
using namespace AreaOwner;
using namespace ResourceReward;
using Official = CrossResourceOfficalRankInfoData;

// ---- an area

struct Terrain {
  i32 type;
  const char* name = nullptr;
  const char* picture = nullptr;
};
// Rows are found by their type, not by their position, so the order is free.
constexpr Terrain TERRAINS[] = {{BattleType::TERRAIN_PLAIN, "World.terrainPlane", "sj_dx_pingyuan"},
                                {BattleType::TERRAIN_RIVER, "World.terrainRiver", "sj_dx_shui"},
                                {BattleType::TERRAIN_HILL, "World.terrainHill", "sj_dx_shan"},
                                {BattleType::TERRAIN_FOREST, "World.terrainForest", "sj_dx_pingyuan"}};

// The yields of an area below a heading, two per line.
struct YieldLine {
  // A line is either a heading without yields or up to two yields without a heading. showYields
  // keeps the two kinds apart.
  Text heading;
  List<std::pair<BonusInfoData, Text>> yields;
};
// One kind of row draws both headings and yields, since a list has a single row type. The heading
// and the cells share the same space, and whichever part the line lacks is left blank.
struct YieldRow final : RowOf<YieldLine> {
  YieldRow() {
    setSize(390, 30);
    heading->setTouchable(false);
  }
  struct Cell {
    GIcon* icon = nullptr;
    GLabel* text = nullptr;
  };
  // Icon and text take 190 from x, so the first cell ends at 194 and the second can begin at 202.
  Cell addCell(float x) {
    return {addIcon({x, 1, 28, 28}),
            addLabel({x + 36, 4, 154}, {}, {.style = Looks::SMALL, .shrinks = true})};
  }
  GLabel* heading = addLabel({0, 3, 390}, {}, {.style = Looks::NAME, .align = Align::Center, .size = 20});
  // Member initializers run before the constructor's body, so the heading and the cells already
  // exist when the body uses them.
  std::array<Cell, 2> cells{addCell(4), addCell(202)};

  // Sets every part, even the empty ones, so nothing stays from a line the row showed before. A
  // line with one yield blanks the second cell.
  void fill(const YieldLine& line) override {
    heading->setText(line.heading);
    for (std::size_t i = 0; i < cells.size(); ++i) {
      const bool isThere = i < line.yields.size();
      cells[i].icon->setSource(isThere ? Goods(line.yields[i].first).picture() : PictureSource());
      cells[i].text->setText(isThere ? line.yields[i].second : Text());
    }
  }
};

class AreaInfoWindow final : public DialogFlat {
 public:
  AreaInfoWindow()
      : DialogFlat(
            {.width = 514, .height = 410, .textures = "crossCountryRes", .textureID = WarPiece::TEXTURES}) {}

  // Runs for each reply about an area. It relies on the controls made in initialize and keeps the
  // area's id, which the attack buttons send back later.
  void fill(const Of<GC_CROSS_RESOURCE_POINT_INFO>& reply) {
    const ResourcePointInfoData& point = reply.point;
    areaId_ = reply.areaId;
    setTitle(point.pointName + "(id:" + std::to_string(areaId_) + ")");
    // The search compares only the type of each row, and the result is used only if a row was
    // found.
    if (auto known = std::ranges::find(TERRAINS, point.areaType, &Terrain::type);
        known != std::end(TERRAINS)) {
      terrain_->setText(tr(Words::key(known->name)));
      terrainPicture_->setTexture(texture(known->picture));
    }
    defenders_->setText(point.defenceSoilder);
    percent_->setText(std::to_string(point.defenceBonusPercent) + "%");
    // Reaching the minimum is enough for red: with a minimum of 30, a bonus of 30 is red and 31 is
    // white.
    percent_->setContentColor(point.defenceBonusPercent <= point.minPercent ? ColorUtil::RED
                                                                            : ColorUtil::WHITE);
    // The server counts in milliseconds and the countdown in seconds: 90000 becomes 90.
    protection_->start(point.avoidAttackCD.toNumber() / 1000);
    showYields(point);
    showAttacks(point);
  }

 private:
  void initialize() override {
    terrainPicture_ = addImage({34, 62, 34, 34}, "sj_dx_pingyuan");
    terrain_ = addLabel({76, 66, 110}, {}, {.style = Looks::NAME});
    protection_ = addCountdown({190, 66, 290}, "AreaInfoWindowtimerClock",
                               {.says = "CrossResource.timerLabel",
                                .hidesAtEnd = true,
                                .style = Looks::WARNING,
                                .align = Align::Right});
    defenders_ = addPair({32, 100, 448}, "CrossResource.nameLabel", {}, {.size = 20, .shrinks = true});
    percent_ = addPair({34, 128}, "CrossResource.jlNumLabel", {}, {.size = 20});
    addPanel({46, 162, 422, 170}, Panel::Inset);
    yields_ = addList<YieldRow>({62, 170, 390, 154}, {.gap = 1, .selectable = false});
    // The x of 0 does not last: showAttacks sets the position each time an area is shown,
    // depending on whether the second button is there.
    occupy_ =
        addButton({0, 340}, "CrossResource.zlBtn", [this] { attack(BattleType::BATTLE_TYPE_RESBATTLE_ZL); });
    plunder_ =
        addButton({283, 340}, "CrossResource.ldBtn", [this] { attack(BattleType::BATTLE_TYPE_RESBATTLE_LD); },
                  {.style = Looks::SECOND_BUTTON});
  }

  // The clock would otherwise go on running for a closed window.
  void onClose() override { protection_->stop(); }

  // Turns the two lists of yields into one list of lines, each part led by its heading. Three
  // output yields and one daily yield give five lines: heading, two yields, one yield, heading,
  // one yield. An empty list leaves its heading standing alone.
  void showYields(const ResourcePointInfoData& point) {
    List<YieldLine> lines;
    auto add = [&](Words heading, const List<BonusInfoData>& entries, auto textOf) {
      lines.push_back({tr(heading), {}});
      for (std::size_t i = 0; i < entries.size(); ++i) {
        // Every even index starts a new line. This includes index 0, so a yield never lands in the
        // heading's line.
        if (i % 2 == 0) lines.emplace_back();
        lines.back().yields.emplace_back(entries[i], textOf(entries[i]));
      }
    };
    add("CrossResource.clLabel", point.outPutBonus,
        [](const BonusInfoData& entry) { return tr("CrossResource.label", entry.bonusValue); });
    // Items are told apart only by name, so theirs follows the amount, as in "5*name". Other kinds
    // show the amount alone.
    add("CrossResource.jlLabel", point.dailyDefenceBonus, [](const BonusInfoData& entry) {
      const Text amount = std::to_string(entry.bonusValue);
      return entry.bonusType == Goods::ITEM ? amount + "*" + entry.extraInfo["name"].toText() : amount;
    });
    yields_->setItems(lines);
  }

  // A free area can only be occupied. An area of the player's own side cannot be attacked.
  void showAttacks(const ResourcePointInfoData& point) {
    // MIDDLE lies halfway between LEFT and the second button's x of 283: (62 + 283) / 2 is 172.5.
    // A single button therefore stands centred.
    constexpr float LEFT = 62, MIDDLE = 173;
    // An area belongs to the player's side only if both server and country match, the same test as
    // isOwn in the model.
    const bool isOwn = point.serverID == war().serverId && point.country == war().country;
    // The side matters only for areas held by players. The right to fight comes from getIsBattle,
    // which lets everyone try while no fighters are named.
    const bool canAttack = war().getIsBattle(player().roleUUID) && !(point.owerType == PLAYERS && isOwn);
    occupy_->setVisible(canAttack);
    plunder_->setVisible(canAttack && point.owerType != NOBODYS);
    // Reads the visibility set on the line above, so the order of these two matters.
    occupy_->setX(plunder_->visible() ? LEFT : MIDDLE);
  }

  void attack(i32 battleType) { CG_CROSS_RESOURCE_BATTLE(areaId_, battleType); }

  i32 areaId_ = 0;
  GImage* terrainPicture_ = nullptr;
  GLabel* terrain_ = nullptr;
  Countdown* protection_ = nullptr;
  SimpleLabel *defenders_ = nullptr, *percent_ = nullptr;
  GList* yields_ = nullptr;
  GButton *occupy_ = nullptr, *plunder_ = nullptr;
};

// ---- rewards

// The daily reward. It can be claimed once free of charge, or doubled for gold.
class MineralRewardWindow final : public DialogFlat {
 public:
  MineralRewardWindow()
      : DialogFlat({.title = "CrossResource.deilyReward",
                    .width = 526,
                    .height = 397,
                    .textures = "dailyReward",
                    .textureID = WindowType::WINDOW_MINERAL_REWARD}) {}

  // The cost shown is the price of doubling, which is why it stands directly above the second
  // button.
  void fill(const Of<GC_CROSS_RESOURCE_DEBONUS_PANEL>& panel) {
    if (panel.panelType == ONE_MINE) return;
    price_->show(CapitalType::GOLD, panel.cost);
    rewards_->setItems(panel.bonuses);
  }

 private:
  void initialize() override {
    addIcon({30, 62, 466, 226}, ResourcePath::getBackgrounds("hourrewardBg"));
    rewards_ = addList<BonusItemNew>({48, 74, 443, 204},
                                     {.kind = ListLayout::Kind::TiledRows, .gap = 12, .selectable = false});
    addDivider({40, 298, 446});
    // The window closes right after sending the request and does not wait for the answer.
    addButton({62, 326}, "WishPondWindow.btnGetAward", [this] {
      CG_CROSS_RESOURCE_REQ_DAILY_BONUS();
      hide();
    });
    addButton({296, 326}, "Kf.doublePick",
              [this] {
                buy(this, ConsumeType::RESOURCE_BATTLE_REWARD);
                hide();
              },
              {.style = Looks::SECOND_BUTTON});
    price_ = addAmount({296, 302, 168}, {.align = Align::Center, .icon = 24});
  }

  GList* rewards_ = nullptr;
  Amount* price_ = nullptr;
};

// The yield of one mine or of all mines.
class ResourceBattleRewardDialog final : public DialogFlat {
 public:
  ResourceBattleRewardDialog() : DialogFlat({.width = 523, .height = 312}) {}

  // One dialog serves both cases. isAll_ remembers which one was sent, because the buttons need it
  // to choose their request.
  void fill(const Of<GC_CROSS_RESOURCE_DEBONUS_PANEL>& panel) {
    isAll_ = panel.panelType == ALL_MINES;
    setTitle(isAll_ ? tr("CrossResource.yjkaicai") : tr("CrossResource.mineReward"));
    rewards_->setItems(panel.bonuses);
    price_->show(CapitalType::GOLD, panel.cost);
  }

 private:
  void initialize() override {
    rewards_ = addRewards({74, 76, 375, 110}, Align::Center);
    addDivider({40, 200, 443});
    addButton({62, 240}, "CrossResource.getreward", &ResourceBattleRewardDialog::collect);
    addButton({293, 240}, "CrossResource.doubleReward", &ResourceBattleRewardDialog::collectTwice,
              {.style = Looks::SECOND_BUTTON});
    price_ = addAmount({293, 208, 168}, {.align = Align::Center, .icon = 26});
  }

  // Collects from all mines or from the one noted in the model. If no mine is noted, nothing is
  // sent and the dialog stays open.
  void collect() {
    if (isAll_)
      CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS();
    else if (war().currentMineID)
      CG_CROSS_RESOURCE_REQ_EXPLOIT_BONUS(*war().currentMineID);
    else
      return;
    // Hiding comes last: closing clears the mine's id, which the request above still needs.
    hide();
  }

  // Works like collect, but a single mine is named by mapId here. NO_MAP is -1, so an id of 0 is
  // valid.
  void collectTwice() {
    if (isAll_)
      buy(this, ConsumeType::RESOURCE_BATTLE_YJ);
    else if (war().mapId > ResourceBattleModelLocator::NO_MAP)
      buy(this, ConsumeType::RESOURCE_BATTLE_DOUBLE, {war().mapId});
    else
      return;
    hide();
  }

  // Forgets the mine, so that a later opening cannot collect from the one shown before.
  void onClose() override {
    war().currentMineID.reset();
    war().mapId = ResourceBattleModelLocator::NO_MAP;
  }

  bool isAll_ = false;
  GList* rewards_ = nullptr;
  Amount* price_ = nullptr;
};

// ---- the report

struct ResourceBattleLogItem final : RowOf<Text> {
  ResourceBattleLogItem() { setSize(760, 28); }
  GLabel* line = addLabel({0, 2, 760}, {}, {.html = true, .shrinks = true});
  void fill(const Text& text) override {
    setLabel({});  // otherwise the text would also appear as the row's own label
    line->setText(text);
  }
};

class ResourceBattleLog final : public TextureWindow {
 public:
  ResourceBattleLog() : TextureWindow({.textures = "crossCountryRes", .textureID = WarPiece::TEXTURES}) {}

  void fill(const Of<GC_CROSS_RESOURCE_BATTLE_INFO>& report) {
    // Hides the whole group, since the icon would otherwise stand beside an empty headline.
    headline_->setVisible(!report.headline.empty());
    headlineText_->setText(report.headline);
    lines_->setItems(report.lines);
  }

 private:
  void initialize() override {
    // The same size as the panel below, so the window is measured by its frame and not by its
    // contents.
    viewPort = Rect{0, 0, 847, 386};
    addPanel({0, 0, 847, 386}, Panel::Window);
    addTitle({224, 14, 400}, "CrossResource.log");
    addClose({790, 12});
    headline_ = addGroup({42, 66});
    headline_->addImage({0, 0, 40, 40}, "attackicon");
    headlineText_ =
        headline_->addLabel({52, 7, 700}, {}, {.style = Looks::LARGE, .html = true, .shrinks = true});
    // Rows of 28 with gaps of 17 repeat every 45, so a height of 230 shows five whole rows: 5 * 45
    // - 17 = 208.
    lines_ = addList<ResourceBattleLogItem>({44, 122, 760, 230}, {.gap = 17, .selectable = false});
  }

  Group* headline_ = nullptr;
  GLabel* headlineText_ = nullptr;
  GList* lines_ = nullptr;
};

// ---- the war team

struct ResourceBattleHeroItem final : RowOf<TeamMemberInfoData> {
  // The picture, the labels and the card are member initializers, so they are already in place
  // when the body adds the glow.
  ResourceBattleHeroItem() {
    setSize(126, 150);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 126, 150}, Panel::Card);
  GIcon* head = addIcon({23, 12, 80, 80});
  GLabel* name = addLabel({4, 96, 118}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  GLabel* level = addLabel({4, 122, 118}, {}, {.style = Looks::TINY, .align = Align::Center});

  void fill(const TeamMemberInfoData& member) override {
    // A zero id marks a vacant slot, which shows a placeholder text and neither head nor level.
    const bool isThere = static_cast<bool>(member.id);
    head->setSource(isThere ? PictureSource(ResourcePath::getCharacterHeadImage(member.icon))
                            : PictureSource());
    name->setText(isThere ? member.name : tr("CrossResource.emptySlot"));
    level->setText(isThere ? lordLevel(member.level) : Text());
  }
};

// Lets the player fill the slots of the war team from a table of officials. The player selects a
// slot, and a tap on an official puts that person into it. All changes stay in team_ until save
// sends them.
class ResourceBattleOfficeDialog final : public DialogFlat {
 public:
  ResourceBattleOfficeDialog()
      : DialogFlat({.title = "CrossResource.officeList",
                    .width = 755,
                    .height = 573,
                    .textures = "crossCountryRes",
                    .textureID = WarPiece::TEXTURES}) {}

  // Only when it opens: a repeated answer must not undo the player's changes.
  void fill(const Of<GC_CROSS_ADJUEST_TEAM_PANEL>&) {
    if (!team_.empty()) return;
    // The team gets at least as many slots as the server allows, and members beyond that number
    // are kept: 3 members and a count of 5 give two vacant slots, while 6 members and a count of 5
    // stay 6.
    team_ = war().battleNums;
    team_.resize(
        std::max(team_.size(), static_cast<std::size_t>(std::clamp(war().battleCount, 0, MOST_SLOTS))));
    slots_->setItems(team_);
    const auto vacant = std::ranges::find(team_, Long(), &TeamMemberInfoData::id);
    // Starts at the first vacancy, so the next official chosen fills it. In a full team the first
    // slot is selected and would be replaced.
    choose(vacant == team_.end() ? 0 : static_cast<int>(vacant - team_.begin()));
    showOfficials();
  }

 private:
  // Limits only the slots added for the server's count. A longer list of members is not cut.
  static constexpr i32 MOST_SLOTS = 50;
  // A slot takes 126 plus a gap of 8, so five of them need 5 * 134 = 670, the width of the list.
  static constexpr int IN_VIEW = 5;

  void initialize() override {
    slots_ =
        addList<ResourceBattleHeroItem>({42, 62, 670, 156}, {.kind = ListLayout::Kind::Horizontal, .gap = 8});
    slots_->addEventListener(CHANGE, this, [this] {
      // A negative index means that nothing is selected. The last slot is kept then, so
      // currentIndex_ always remains usable as an index.
      if (slots_->selectedIndex() >= 0) currentIndex_ = slots_->selectedIndex();
    });
    officials_ = addTable<Official>(
        {42, 226, 671, 270},
        {{"official.rank", 2, placeOf(&Official::rank)},
         {"official.level", 2, lordLevelOf(&Official::level)},
         {"official.name", 3, [](const Official& lord) { return lord.playerName; }},
         {"official.grade", 3,
          [](const Official& lord) { return OfficialEnum::getOfficialGrade(lord.grade); }},
         {"official.type", 4,
          [](const Official& lord) { return OfficialEnum::getOfficialType(lord.officialType); }}},
        {.rowHeight = 42, .selectable = true, .empty = "CrossResource.noOfficials"});
    officials_->list()->addEventListener(CHANGE, this, [this] {
      if (const Official* official = officials_->chosen()) changeHero(*official);
    });
    addButton({294, 504}, "HeroWindow.saveBtn", &ResourceBattleOfficeDialog::save);
  }

  // Asks ResourceBattleScreen to close its side panel.
  void onOpen() override { NResponder::dispatch(GC_CROSS_RESOURCE_CLOSERIGHT); }
  // An empty team_ is also the sign for fill to take the team from the model again at the next
  // opening.
  void onClose() override { team_.clear(); }

  // Selects a slot and brings it into view. The slots 0 to 4 fit without scrolling; slot 5 is the
  // first that needs it.
  void choose(int slot) {
    currentIndex_ = slot;
    slots_->setSelectedIndex(slot);
    if (slot >= IN_VIEW) slots_->scrollToDisplayIndex(slot);
  }

  // Players who are in the team are highlighted.
  void showOfficials() {
    officials_->setItems(war().officeArrs,
                         [this](const Official& official) { return isInTeam(official.id); });
  }
  // A zero id is ruled out first, because it would match every vacant slot.
  bool isInTeam(Long id) const { return id && std::ranges::count(team_, id, &TeamMemberInfoData::id) > 0; }

  // Puts an official into the selected slot, replacing whoever was there. Someone already in the
  // team is refused with a message, so nobody can hold two slots.
  void changeHero(const Official& chosen) {
    // A copy, because the argument refers to the table's own data and showOfficials gives the
    // table new items.
    const Official official = chosen;
    if (team_.empty()) return;
    if (isInTeam(official.id)) {
      TipManager::bubble(tr("CrossResource.inTeam", official.playerName));
      // Setting the items again brings the highlights back in line with the team after the refused
      // tap.
      return showOfficials();
    }
    TeamMemberInfoData& member = team_[currentIndex_];
    // Replaces the whole entry, so fields not named here, such as isCanExploit, fall back to their
    // defaults instead of staying from the previous member.
    member = {.id = official.id, .icon = official.icon, .level = official.level, .name = official.playerName};
    // Remembered because new items can change the list's selection, and the listener would then
    // overwrite currentIndex_.
    const int slot = currentIndex_;
    slots_->setItems(team_);
    choose(slot);
    showOfficials();
  }

  // Sends only the slots that are taken: the ids {7, 0, 9} go out as {7, 9}. The dialog stays open
  // with its copy unchanged.
  void save() {
    List<Long> members;
    for (const TeamMemberInfoData& member : team_)
      if (member.id) members.push_back(member.id);
    CrossteambattleCGMessage::CG_TEAM_BATTLE_SAVE_TEAM_MEMBER(members, war().headerIndex);
  }

  List<TeamMemberInfoData> team_;  // edited copy; the model changes only when the server has confirmed
  int currentIndex_ = 0;
  GList* slots_ = nullptr;
  Table<Official>* officials_ = nullptr;
};

const ViewClass<AreaInfoWindow> areaInfoWindow{WindowType::WINDOW_AREAINFO,
                                               opensOn(GC_CROSS_RESOURCE_POINT_INFO, &AreaInfoWindow::fill)};
// This window and the next hear the same message. Their conditions are exact opposites, so each
// panel type opens one of them and never both.
const ViewClass<MineralRewardWindow> mineralRewardWindow{
    WindowType::WINDOW_MINERAL_REWARD, opensOn(GC_CROSS_RESOURCE_DEBONUS_PANEL, &MineralRewardWindow::fill,
                                               {.when = [](const Of<GC_CROSS_RESOURCE_DEBONUS_PANEL>& panel) {
                                                 return panel.panelType != ONE_MINE &&
                                                        panel.panelType != ALL_MINES;
                                               }})};
const ViewClass<ResourceBattleRewardDialog> resourceBattleRewardDialog{
    WindowType::WINDOW_RESOURCEBATTLE_REWARD,
    opensOn(GC_CROSS_RESOURCE_DEBONUS_PANEL, &ResourceBattleRewardDialog::fill,
            {.when = [](const Of<GC_CROSS_RESOURCE_DEBONUS_PANEL>& panel) {
              return panel.panelType == ONE_MINE || panel.panelType == ALL_MINES;
            }})};
const ViewClass<ResourceBattleLog> resourceBattleLog{
    WindowType::WINDOW_RESOURCEBATTLE_LOG, opensOn(GC_CROSS_RESOURCE_BATTLE_INFO, &ResourceBattleLog::fill)};
const ViewClass<ResourceBattleOfficeDialog> resourceBattleOfficeDialog{
    WindowType::WINDOW_RESOURCEBATTLE_OFFICE,
    opensOn(GC_CROSS_ADJUEST_TEAM_PANEL, &ResourceBattleOfficeDialog::fill)};

}  // namespace
}  // namespace game
