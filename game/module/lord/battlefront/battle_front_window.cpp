/*
 * Shows the player's formations, lets one be activated, put to use or rearranged by dragging
 * heroes, and raises the level of the factory behind them. The panel reply fills formations_ and
 * the list, and a change of the selected row runs showFormation, which draws slots, buttons and
 * effects from the chosen entry. Requests for activation, use and strengthening leave the display
 * as it is until a reply comes in, while saving places updates it at once. The skill values belong
 * to the window, not to a formation, and have to be read before the effects are shown. Two dialogs
 * show the skill's levels and choose its heroes.
 */
#include "engine/controls/touch_tools.h"
#include "engine/display/touch.h"
#include "framework/util/number_formatter.h"
#include "framework/util/string_util.h"
#include "game/component/help_button.h"
#include "game/component/hero_icon.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/battlefront/openings.h"
#include "game/net/message/battlefront.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {

using namespace BattlefrontCGMessage;
using namespace BattlefrontGCMessage;
using namespace BattleFrontSlot;
using namespace BattleFrontState;
using Formation = BattleFrontMsgModelData;

// Three rows of three places: index / 3 is the row, counted from the front, and index % 3 the
// place within it.
constexpr std::size_t SLOTS = 9;

// An empty list still yields one line break, because callers append the next label straight after
// the result and it would otherwise run on in the same line.
Text linesOf(const List<AttributeInfoMsgData>& attributes) {
  Text lines;
  for (const AttributeInfoMsgData& attribute : attributes)
    lines += attribute.propertyKey + attribute.propertyValue + "<br>";
  return lines.empty() ? "<br>" : lines;
}

Text heading(const Text& title) { return ColorUtil::addHtmlColor(Ink::TITLE, title) + "<br>"; }

// The server sends no heroes for a locked formation, so the fighting heroes are shown in its slots.
List<i32> slotsOf(const Formation& formation) {
  // For a locked formation, heros holds place numbers counted from 1 instead of hero ids. With {1,
  // 5}, places 0 and 4 get the first two fighting heroes and the other seven stay UNUSED. When the
  // heroes run out, the remaining open places become EMPTY, so they are still drawn.
  if (formation.battleFrontState != LOCKED) return formation.heros;
  const auto& heroes = player().heros;
  auto next = heroes.begin();
  List<i32> slots(SLOTS, UNUSED);
  for (std::size_t at = 0; at < SLOTS; ++at)
    if (std::ranges::count(formation.heros, static_cast<i32>(at) + 1) > 0)
      slots[at] = next == heroes.end() ? EMPTY : (*next++)->heroID;
  return slots;
}

// Costs of zero are left out. If nothing remains, the result is an empty text without the label,
// so the price line stays blank.
Text activationCost(const Formation& formation) {
  List<Text> costs;
  for (const BonusInfoData& cost : formation.activateRes)
    if (cost.bonusValue != 0)
      costs.push_back(CapitalType::getName(cost.bonusType) + " " + std::to_string(cost.bonusValue));
  return costs.empty() ? Text() : tr("BattleFront.activeCost") + StringUtil::join(costs, "; ");
}

// A row of the formation list: a locked formation has a grey icon, the one in use a tick.
struct TabRenderer final : RowOf<Formation> {
  TabRenderer() {
    setSize(150, 100);
    addChoiceGlow();
  }
  void fill(const Formation& formation) override {
    icon->setSource(ResourcePath::getBattleFrontImage(formation.battleFrontId));
    ColorUtil::showGray(icon, formation.battleFrontState == LOCKED);
    name->setText(formation.name);
    inUse->setVisible(formation.battleFrontState == IN_USE);
  }
  // These members are initialized in the order of their declaration, before the constructor body,
  // so the card is added first and the icon, name and tick follow it.
  GImage* card = addPanel({0, 0, 150, 100}, Panel::Card);
  GIcon* icon = addIcon({44, 6, 62, 62});
  GLabel* name = addLabel({6, 70, 138}, {},
                          {.style = Looks::SMALL, .align = Align::Center, .size = 18, .shrinks = true});
  GImage* inUse = addImage({116, 6, 28, 28}, "tick");
};

// One of the nine positions of the formation.
class FrontRenderer final : public Group {
 public:
  explicit FrontRenderer(Parts* view) : Group(view) { head_->setTouchable(false); }

  // Can also be EMPTY or UNUSED, so compare it with these before treating it as a hero id.
  i32 value() const { return value_; }
  // The icon is hidden, not emptied, when the hero leaves, so this may still hold the previous
  // face. Check value() first, as pickUp does.
  const std::optional<HeroFace>& face() const { return head_->dataHero(); }

  // Three looks are possible: UNUSED hides the whole slot, an id without hero data leaves only the
  // ground, and a known hero gets icon and name. The value is stored even if no hero is found,
  // because putDown and save work with values and not with what is drawn.
  void setValue(i32 heroID) {
    value_ = heroID;
    subject_.turnTo(heroID, {this});
    const UserHeroData* hero = player().getHeroDataByHeroID(heroID);
    setVisible(heroID != UNUSED);
    head_->setVisible(hero);
    if (hero) head_->setDataHero(HeroFace(*hero));
    name_->setText(hero ? hero->name : Text());
  }

 private:
  i32 value_ = UNUSED;
  Subject subject_;
  GImage* ground_ = addImage({0, 0, 140, 104}, "bgheadbg");
  HeroIcon* head_ = put({34, 4}, make<HeroIcon>(72.f, 72.f));
  GLabel* name_ = addLabel({4, 78, 132}, {},
                           {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 17, .shrinks = true});
};

// Two tab pages of HTML text: the bonuses of a formation, and the formations it restrains or is
// restrained by.
class BattleFrontDetailPanel final : public Group {
 public:
  explicit BattleFrontDetailPanel(Parts* view) : Group(view) {
    constexpr LabelLook TEXT{.style = Looks::SMALL, .size = 17, .html = true};
    tabs_ = addTabs({0, 0, 150, 38}, {"BattleFront.detail", "BattleFront.restrain"});
    addPanel({0, 40, 304, 204});
    // Both texts have the same rectangle, since each sits in the group of its own tab page.
    detail_ = tabs_->setPage(0, addGroup({}))->addText({12, 48, 284, 190}, {}, TEXT);
    restrain_ = tabs_->setPage(1, addGroup({}))->addText({12, 48, 284, 190}, {}, TEXT);
  }

  // Rewrites both pages and returns to the first tab, also when only refreshed data of the same
  // formation came in. The row labels end without a break and rely on linesOf to supply it, even
  // for a row without attributes.
  void updateDetail(const Formation& formation) {
    tabs_->setSelectedIndex(0);
    detail_->setText(heading(tr("BattleFront.bfEffect")) + linesOf(formation.attrs) +
                     heading(tr("BattleFront.heroattr")) + tr("BattleFront.bfBefore") + "  " +
                     linesOf(formation.frontRowAttrs) + tr("BattleFront.bfMiddle") + "  " +
                     linesOf(formation.middleRowAttrs) + tr("BattleFront.bfBack") + "  " +
                     linesOf(formation.backRowAttrs));
    Text text = heading(tr("BattleFront.restrain") + "：");
    for (const RestrainInfoMsgData& weaker : formation.restrainInfo)
      text += weaker.battleFrontName + " " + linesOf(weaker.restrainAttrs);
    text += heading(tr("BattleFront.restrained") + "：");
    for (const RestrainInfoMsgData& stronger : formation.beRestrainInfo)
      text += stronger.battleFrontName + " <br>";
    restrain_->setText(text);
  }

 private:
  Tabs* tabs_ = nullptr;
  GLabel *detail_ = nullptr, *restrain_ = nullptr;
};

// Owns the received formations and the places being edited. The list holds the selection, so
// chosen() is asked again whenever a button is pressed instead of keeping a pointer.
class BattleFrontWindow final : public TabWindow {
 public:
  BattleFrontWindow()
      : TabWindow({.textures = "battlefront",
                   .textureID = WindowType::WINDOW_BATTLE_FRONT,
                   .releasesTextures = true}) {}

 private:
  // The widgets are built before the message handlers are registered, because showPanel, update
  // and onIntensified write to them without checking for null.
  void initialize() override {
    constexpr i32 HELP = 146;
    addFactory();
    addPanel({6, 106, 162, 432});
    // The selection is tied to battleFrontId, so that it can outlast update, which replaces the
    // row objects with fresh copies.
    list_ =
        addList<TabRenderer>({12, 112, 150, 420}, {.gap = 4, .keepsChoice = by<&Formation::battleFrontId>});
    list_->addEventListener(CHANGE, this, &BattleFrontWindow::showFormation);
    addField();
    details_ = put({632, 106}, make<BattleFrontDetailPanel>(this));
    addSkill();
    // The strengthening button is hidden while the help is open and comes back when it closes.
    put({888, 10}, make<HelpButton>(HELP, windowTitle(WindowType::WINDOW_BATTLE_FRONT), Align::Right,
                                    [this](bool isOpen) { intensify_->setVisible(!isOpen); }));

    asks(CG_BATTLEFRONT_PANEL, GC_BATTLEFRONT_PANEL_MENU, &BattleFrontWindow::showPanel);
    hears(GC_UPDATE_BATTLEFRONT_INFO, &BattleFrontWindow::update);
    hears(GC_BATTLEFRONT_INTENSIFY, &BattleFrontWindow::onIntensified);
  }
  void onClose() override { list_->reset(); }

  void addFactory() {
    constexpr LabelLook NOTE{.style = Looks::HINT, .size = 16, .shrinks = true};
    addPanel({6, 6, 930, 96}, Panel::Raised);
    level_ = addLabel({20, 12, 320}, {}, {.style = Looks::HEADING, .shrinks = true});
    skillTip_ =
        addLabel({20, 46, 330}, {}, {.style = Looks::GOOD, .size = 16, .html = true, .shrinks = true});
    info_ = addLabel({20, 72, 330}, {}, NOTE);
    // Groups what is of use only while the factory can still rise, so that showFactory can switch
    // it with one call. It starts hidden until the first factory data arrives.
    workshop_ = addGroup({}, {.hidden = true});
    experience_ = workshop_->addBar({366, 14, 340, 20});
    workshop_->addLabel({366, 44, 100}, "BattleFront.strongOwner", NOTE);
    workshop_->addLabel({366, 74, 100}, "BattleFront.strongOnceCost", NOTE);
    // One column for each of the two cost types, with the owned amount above the price. The
    // columns start at x = 470 and x = 590.
    for (std::size_t at = 0; at < 2; ++at) {
      const float x = 470 + 120.f * at;
      owned_[at] = workshop_->addAmount({x, 40, 116}, {.style = Looks::SMALL, .icon = 26});
      costs_[at] = workshop_->addAmount({x, 70, 116}, {.style = Looks::SMALL, .icon = 26});
    }
    // The check box is read at the moment of the press and decides between ten rounds and one.
    intensify_ = workshop_->addButton({730, 10, 146, 46}, "BattleFront.strong",
                                      [this] { CG_BATTLEFRONT_INTENSIFY(tenTimes_->isSelected() ? 10 : 1); });
    intensify_->takesQuickTaps = true;
    tenTimes_ = workshop_->addCheck({730, 58}, "BattleFront.strongTen");
  }

  void addField() {
    // Rows 0, 1 and 2 start at x = 478, 330 and 182.
    auto columnAt = [](std::size_t row) { return 478 - 148.f * row; };  // the front row is on the right
    addImage({172, 106, 456, 372}, "front_bg");
    for (std::size_t row = 0; Words title : {Words("BattleFront.bfBefore"), Words("BattleFront.bfMiddle"),
                                             Words("BattleFront.bfBack")})
      addLabel({columnAt(row++), 114, 140}, title,
               {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 19});
    // Slots are filled column by column: index 4 has row 1 and place 1, which gives x = 330 and y
    // = 255. The name counts from 1, so this one is "front_slot5".
    for (std::size_t at = 0; at < SLOTS; ++at) {
      auto* slot = frontList[at] = put({columnAt(at / 3), 146 + 109.f * (at % 3)}, make<FrontRenderer>(this));
      slot->setName("front_slot" + std::to_string(at + 1));
      slot->setValue(UNUSED);
      // Every slot is both the start and the target of a drag. The index is captured by value,
      // since the loop variable is gone when the event arrives.
      slot->addEventListener(TOUCH, this, [this, at](TouchEvent& event) { pickUp(at, event); });
      slot->addEventListener(DROP, this, [this, at](DragEvent& event) { putDown(at, event); });
    }
    // Three buttons share this rectangle, so at most one of them may be visible. showFormation and
    // putDown keep to that: activation needs a locked formation, use an open one that is not in
    // use, and saving the one in use.
    constexpr Rect BUTTON{470, 486, 150, 48};
    price_ = addLabel({178, 486, 286, 48}, {}, {.style = Looks::SMALL, .size = 17});
    activate_ = addButton(BUTTON, "BattleFront.activeBtn",
                          [this] { CG_ACTIVATE_BATTLEFRONT(chosen()->battleFrontId); },
                          {.hidden = true, .name = UINameType::BUTTON_BATTLE_FRONT_ACTIVE});
    use_ = addButton(BUTTON, "BattleFront.usedBtn", [this] { CG_USE_BATTLEFRONT(chosen()->battleFrontId); },
                     {.hidden = true});
    save_ = addButton(BUTTON, "BattleFront.saveBtn", &BattleFrontWindow::save, {.hidden = true});
    // Covers the area of the price and the buttons. It is shown only for the formation in use,
    // whose price text is empty, and putDown hides it when the save button appears.
    used_ = addLabel({178, 486, 444, 48}, "BattleFront.usedLabel",
                     {.style = Looks::GOOD, .align = Align::Center, .size = 19, .hidden = true});
  }

  void addSkill() {
    addPanel({632, 354, 304, 184}, Panel::Raised);
    skillName_ = addLabel({646, 364, 236}, {}, {.style = Looks::NAME, .shrinks = true});
    addPictureButton({890, 360}, "skillinfo_btn",
                     [this] {
                       if (chosen()) CG_MAGNIFIER_PANEL(chosen()->battleFrontId);
                     },
                     {}, {.name = "front_skill"});
    skillText_ = addText({646, 402, 278, 78}, {}, {.style = Looks::SMALL, .size = 17, .html = true});
    noSkill_ = addLabel({646, 484, 278, 48}, {}, {.style = Looks::HINT, .align = Align::Center, .size = 17});
    skillHeroes_ = addGroup({}, {.hidden = true});
    heroCount_ = skillHeroes_->addLabel({646, 486, 150, 44}, {}, {.style = Looks::SMALL, .shrinks = true});
    skillHeroes_->addButton({802, 486, 124, 44}, "BattleFront.setBtn",
                            [this] {
                              // Limit and ids are read when the button is pressed, so the dialog
                              // starts from the latest skill data. The ids arrive as one text:
                              // "40,12" becomes the two entries "40" and "12".
                              WindowManager::showWindow(HEROES_OF_FORMATION_SKILL,
                                                        {heroNumMax, StringUtil::split(heroIds, ',')},
                                                        Shown::OnTop);
                            },
                            {.style = Looks::SECOND_BUTTON});
  }

  // Null while nothing is selected. The pointer refers to the list's current item, so fetch it
  // anew after the items were replaced.
  const Formation* chosen() const { return list_->chosen<Formation>(); }

  // The skill data is read before the list is filled, because a change of selection leads to
  // showFormation, which uses heroNumMax and currLevel.
  void showPanel(const Of<GC_BATTLEFRONT_PANEL_MENU>& panel) {
    formations_ = panel.battleFrontList;
    showFactory(panel.factoryInfo);
    readSkill(panel.extraInfo);
    // Stays 0 if no formation is in use, so the list then starts at the first row.
    int inUse = 0;
    for (int at = 0; const Formation& formation : formations_) {
      if (formation.battleFrontState == IN_USE) inUse = at;
      ++at;
    }
    list_->startAt(inUse);
    list_->setItems(formations_);
  }

  // Takes over the formations in the reply by id: known ones are replaced, unmentioned ones stay,
  // and unknown ids are ignored. The rows keep their order, which lets formations_ be written back
  // to the list by index. showFormation is called directly because the same row can stay selected
  // while its content has changed.
  void update(const Of<GC_UPDATE_BATTLEFRONT_INFO>& reply) {
    for (const Formation& fresh : reply.battleFrontInfo)
      for (Formation& known : formations_)
        if (known.battleFrontId == fresh.battleFrontId) known = fresh;
    readSkill(reply.extraInfo);
    for (int row = 0; const Formation& formation : formations_)
      list_->dataProvider()->setItemAt(Value::box(formation), row++);
    showFormation();
  }

  // Called for the first panel and after each strengthening. At the highest level the bar, costs
  // and button disappear together and another note is shown.
  void showFactory(const BattleFrontFactoryMsgModelData& factory) {
    const bool isFull = factory.fullStatus == 1;
    level_->setText(tr("BattleFront.BFLevel", factory.factoryLv));
    info_->setText(isFull ? tr("BattleFront.strongHighest") : tr("BattleFront.strongIntro"));
    workshop_->setVisible(!isFull);
    experience_->show(factory.factoryExp, factory.maxExp);
    // Limited to the shorter of the two lists, so surplus costs in the message cannot reach past
    // the two columns.
    for (std::size_t at = 0; at < std::min(factory.upgradeCosts.size(), costs_.size()); ++at) {
      const BonusInfoData& cost = factory.upgradeCosts[at];
      const Ref<Texture> icon = texture(CapitalType::getIcon(cost.bonusType));
      // The owned amount comes with the cost as "have" and counts as 0 if it is absent.
      owned_[at]->show(
          icon, NumberFormatter::formatRound(cost.extraInfo["have"] ? cost.extraInfo["have"].toNumber() : 0));
      costs_[at]->show(icon, NumberFormatter::formatRound2(cost.bonusValue));
    }
  }

  // Rounds are reported by their yield, the highest first, and a yield without gain gets no
  // bubble. With exp_4 = 0, exp_2 = 40 and exp_1 = 10, two bubbles appear: 40 at yield 2, then 10
  // at yield 1.
  void onIntensified(const Of<GC_BATTLEFRONT_INTENSIFY>& reply) {
    showFactory(reply.factoryInfo);
    for (auto [yield, gain] :
         {std::pair(4, reply.exp_4), std::pair(2, reply.exp_2), std::pair(1, reply.exp_1)})
      if (gain > 0)
        TipManager::bubble(tr("BattleFront.strongProgress", yield, gain), experience_, {.color = Ink::GOOD});
  }

  // Empty data leaves the earlier values standing, and so does a missing "heroIds" or a missing
  // pair of next-level entries. A reply about something else therefore does not wipe the skill
  // display.
  void readSkill(const Extra& skill) {
    constexpr i32 NO_FURTHER_LEVEL = -1;
    if (skill.empty()) return;
    currLevel = skill["currLevel"].toInt();
    if (!skill["nextOpenLevel"].isNone() && !skill["nextSkillNum"].isNone()) {
      const i32 level = skill["nextOpenLevel"].toInt(), heroes = skill["nextSkillNum"].toInt();
      noSkillTipStr = tr("BattleFront.noSkillTipLabel", level);
      // With -1 as the next level there is no level to name, so the tip mentions only the number
      // of heroes.
      skillTip_->setText(level == NO_FURTHER_LEVEL ? tr("BattleFront.skillTipLabel2", heroes)
                                                   : tr("BattleFront.skillTipLabel1", level, heroes));
    }
    // A negative maximum becomes 0, which the rest of the window takes as "no heroes can be set
    // yet".
    heroNumMax = std::max(skill["heroMaxCount"].toInt(), 0);
    heroCount_->setText(tr("BattleFront.takeEffect") +
                        StringUtil::substitute("{0}/{1}", skill["heroCount"].toInt(), heroNumMax));
    if (!skill["heroIds"].isNone()) heroIds = skill["heroIds"].toText();
  }

  // Redraws the selected formation, after a change of row as well as after an update. The visible
  // save button doubles as the mark for unsaved moves: if the server's places still equal places_,
  // only the effects are renewed. Selecting another formation fails the isInUse test, so the moves
  // are dropped. Without a selection the state controls are hidden and nothing else is touched.
  void showFormation() {
    const Formation* formation = chosen();
    const bool isLocked = formation && formation->battleFrontState == LOCKED;
    const bool isInUse = formation && formation->battleFrontState == IN_USE;
    // Unsaved moves stay unless the server has changed the places.
    if (save_->visible() && isInUse && formation->heros == places_) return showEffects(*formation);
    activate_->setVisible(isLocked);
    use_->setVisible(formation && !isLocked && !isInUse);
    save_->setVisible(false);
    used_->setVisible(isInUse);
    if (!formation) return;
    subject_.turnTo(formation->battleFrontId, {activate_, use_, save_});
    price_->setText(isLocked ? activationCost(*formation) : Text());
    // Keeps the places as received, not as dragged, so that a later update can be compared with
    // them. For a formation in use slotsOf returns heros unchanged, which makes that comparison
    // valid. If fewer than nine places come in, the remaining slots are set to UNUSED and vanish.
    places_ = slotsOf(*formation);
    for (std::size_t at = 0; at < SLOTS; ++at)
      frontList[at]->setValue(at < places_.size() ? places_[at] : UNUSED);
    showEffects(*formation);
  }

  // Relies on heroNumMax, currLevel and noSkillTipStr, so readSkill has to run first. The hero
  // controls and the note lie in the same area and exclude each other.
  void showEffects(const Formation& formation) {
    details_->updateDetail(formation);
    const Extra& skill = formation.extraInfo;
    skillHeroes_->setVisible(!skill.empty() && heroNumMax > 0 && formation.battleFrontState == IN_USE);
    noSkill_->setVisible(!skillHeroes_->visible());
    if (skill.empty()) return;
    // The level is added only above 0, for example " Lv.3".
    skillName_->setText(skill["skillName"].toText() +
                        (currLevel > 0 ? " Lv." + std::to_string(currLevel) : ""));
    skillText_->setText(serverMarkup(skill["skillDesc"]));
    // With heroNumMax above 0 the note is visible only if this formation is not in use, so it gets
    // a different text from the case in which the skill allows no heroes yet.
    noSkill_->setText(heroNumMax > 0 ? tr("BattleFront.noSkillTipLabel2") : noSkillTipStr);
  }

  // Starts a drag only when a touch begins on a slot with a hero and the selected formation is in
  // use. Other formations can be looked at but not rearranged.
  void pickUp(std::size_t at, TouchEvent& event) {
    const Touch* touch = event.getTouch(frontList[at], TouchPhase::Began);
    if (!touch || frontList[at]->value() <= EMPTY || !chosen() || chosen()->battleFrontState != IN_USE)
      return;
    constexpr float SIZE = 91;
    auto cursor = make<HeroIcon>(SIZE, SIZE);
    // Moves the icon by half its size, 45.5 each way, so that its centre and not its corner lies
    // on the drag point.
    cursor->setPosition(-SIZE / 2, -SIZE / 2);
    cursor->setDataHero(frontList[at]->face());
    // Has to be set for putDown, which takes the source from here and not from the dragged value.
    carried_ = at;
    startDrag(frontList[at], *touch, frontList[at]->value(), cursor);
  }

  // Swaps the two slots, so a hero dropped on an EMPTY place simply moves there: 12 and EMPTY
  // become EMPTY and 12. Equal values, as when a hero is dropped on its own slot, leave the event
  // unaccepted and the save button as it was. Nothing is sent before save.
  void putDown(std::size_t at, DragEvent& event) {
    const i32 hero = frontList[carried_]->value(), other = frontList[at]->value();
    if (hero == other) return;
    event.accepted = true;
    frontList[carried_]->setValue(other);
    frontList[at]->setValue(hero);
    save_->setVisible(true);
    used_->setVisible(false);
  }

  // Sends all nine values in slot order, including EMPTY and UNUSED. places_ takes them over
  // without waiting for a reply, so they become the new basis for the comparison in showFormation.
  void save() {
    places_.clear();
    for (const FrontRenderer* slot : frontList) places_.push_back(slot->value());
    CG_SAVE_HEROSITE(chosen()->battleFrontId, places_);
    save_->setVisible(false);
    used_->setVisible(true);
  }

  List<Formation> formations_;
  Subject subject_;
  i32 currLevel = 0, heroNumMax = 0;  // of the skill
  Text noSkillTipStr, heroIds;
  List<i32> places_;         // of the selected formation, as they were received or saved last
  std::size_t carried_ = 0;  // the slot from which a hero is being dragged
  GLabel *level_ = nullptr, *skillTip_ = nullptr, *info_ = nullptr, *price_ = nullptr, *used_ = nullptr,
         *skillName_ = nullptr, *skillText_ = nullptr, *noSkill_ = nullptr, *heroCount_ = nullptr;
  Group *workshop_ = nullptr, *skillHeroes_ = nullptr;
  GProgressBar* experience_ = nullptr;
  std::array<Amount*, 2> owned_, costs_;
  GButton *intensify_ = nullptr, *activate_ = nullptr, *use_ = nullptr, *save_ = nullptr;
  GCheck* tenTimes_ = nullptr;
  GList* list_ = nullptr;
  std::array<FrontRenderer*, SLOTS> frontList;
  BattleFrontDetailPanel* details_ = nullptr;
};
const ViewClass<BattleFrontWindow> battleFrontWindow{WindowType::WINDOW_BATTLE_FRONT};

// Shows the skill of a formation level by level.
class BattleFrontSkillInfoDialog final : public DialogFlat {
 public:
  BattleFrontSkillInfoDialog() : DialogFlat({.width = 580, .height = 405, .closesOutside = false}) {}

  // Levels count from 1 and pages from 0, so level 3 opens page 2.
  void fill(const Of<GC_MAGNIFIER_PANEL>& skill) {
    levels_ = skill.skillInfo;
    turnTo(skill.currLevel - 1);
  }

 private:
  void initialize() override {
    addPanel({64, 102, 452, 240});
    // Shown in place of about_ when there are no levels; turnTo switches between the two.
    empty_ = addLabel({82, 102, 416, 240}, "kit.empty", {.color = Ink::HINT, .align = Align::Center});
    about_ = addGroup({});
    level_ = about_->addLabel({70, 64, 440}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    about_->addHeading({74, 110, 432}, "BattleFront.talentTitle");
    talent_ = about_->addLabel({82, 150, 416}, {}, {.style = Looks::SMALL, .html = true});
    about_->addHeading({74, 218, 432}, "BattleFront.skillTitle");
    special_ = about_->addLabel({82, 258, 416}, {}, {.style = Looks::SMALL, .html = true});
    opens_ = about_->addLabel({30, 356, 520}, {},
                              {.style = Looks::HINT, .align = Align::Center, .html = true, .shrinks = true});
    pager_ = addPager({14, 200, 552}, &BattleFrontSkillInfoDialog::turnTo, {.wraps = false});
  }

  // Serves both fill and the pager's buttons. The pager receives the page count and the page
  // first, since the level shown is then read back from it. An empty list ends here with a cleared
  // title, before levels_ is indexed.
  void turnTo(i32 page) {
    pager_->setPages(levels_.size(), page);
    about_->setVisible(!levels_.empty());
    empty_->setVisible(levels_.empty());
    if (levels_.empty()) return setTitle({});
    const BattleFrontSkillInfoMsgData& skill = levels_[pager_->current()];
    setTitle(skill.skillName);
    level_->setText(tr("BattleFront.skillLevel") + std::to_string(skill.skillLevel));
    talent_->setText(skill.talentDesc);
    special_->setText(skill.specialDesc);
    opens_->setText(tr("BattleFront.skillTipLabel1", skill.activationLevel, skill.heroNum));
  }

  List<BattleFrontSkillInfoMsgData> levels_;
  Pager* pager_ = nullptr;
  Group* about_ = nullptr;
  GLabel *level_ = nullptr, *talent_ = nullptr, *special_ = nullptr, *opens_ = nullptr, *empty_ = nullptr;
};
// Opens when the server answers the request sent by the skill button of the formation window, and
// fill receives that answer.
const ViewClass<BattleFrontSkillInfoDialog> battleFrontSkillInfoDialog{
    WindowType::WINDOW_BATTLE_FRONT_SKILL_INFO,
    opensOn(GC_MAGNIFIER_PANEL, &BattleFrontSkillInfoDialog::fill, {.shown = Shown::OnTop})};

// Selects the heroes who get the skill. If there are too many, the oldest selection is removed.
class BattleFrontSetHeroDialog final : public DialogFlat {
 public:
  BattleFrontSetHeroDialog()
      : DialogFlat(
            {.title = "BattleFront.setHeroTitle", .width = 580, .height = 370, .closesOutside = false}) {}

 private:
  void initialize() override {
    constexpr LabelLook TIP{.style = Looks::HINT, .align = Align::Center, .shrinks = true};
    count_ = addLabel({20, 64, 540}, {}, {.align = Align::Center});
    selector_ =
        put({40, 100}, make<GHerosSelector>("hero_fighting", GHerosSelector::Predicate{}, true, 500.f));
    // The limit is enforced after each change of the selection, not by blocking further taps.
    selector_->listHeros->addEventListener(CHANGE, this, &BattleFrontSetHeroDialog::dropOldest);
    addLabel({20, 230, 540}, "BattleFront.setHeroTip", TIP);
    addLabel({20, 258, 540}, "BattleFront.setHeroTip2", TIP);
    addButton({206, 298}, "BattleFront.saveBtn", &BattleFrontSetHeroDialog::save);
    takes(HEROES_OF_FORMATION_SKILL, &BattleFrontSetHeroDialog::fill);
  }

  // Turns hero ids into row numbers, so the list has to be refreshed first. The order of the ids
  // is kept, because dropOldest depends on it: with rows 12, 31, 40 and ids "40", "12", the picks
  // are {2, 0}. Ids without a row are skipped.
  void fill(const SkillHeroes& skill) {
    // No more than three, because the request in save has room for three heroes; a maximum of 5
    // gives 3, a negative one 0.
    most_ = static_cast<std::size_t>(std::clamp(skill.heroNumMax, 0, 3));
    count_->setText(tr("BattleFront.curSetHeroNum", skill.heroNumMax));
    selector_->updateList();
    List<int> picks;
    for (std::size_t at = 0; at < std::min(skill.heroArr.size(), most_); ++at)
      for (int index = 0; index < selector_->getHeroCount(); ++index)
        if (selector_->listHeros->dataProvider()->getItemAt(index).as<UserHeroData>()->heroID ==
            std::atoi(skill.heroArr[at].c_str()))
          picks.push_back(index);
    selector_->setSelectedIndices(picks);
  }

  // Removes the front entry once the limit is passed. With a limit of 2 and picks {2, 0}, tapping
  // row 1 gives {2, 0, 1}, which becomes {0, 1}.
  void dropOldest() {
    const List<int> picks = selector_->getSelectedIndices();  // in the order of selection
    if (picks.size() > most_) selector_->setSelectedIndices({picks.begin() + 1, picks.end()});
  }

  void save() {
    List<i32> heroes = selector_->getSelectedItemsProperties(&UserHeroData::heroID);
    // The message always carries three ids, and -1 fills the free ones: a single hero 12 is sent
    // as 12, -1, -1.
    heroes.resize(3, -1);
    CG_BATTLE_FRONT_CONFIG(heroes[0], heroes[1], heroes[2]);
    hide();
  }

  std::size_t most_ = 0;
  GLabel* count_ = nullptr;
  GHerosSelector* selector_ = nullptr;
};
const ViewClass<BattleFrontSetHeroDialog> battleFrontSetHeroDialog{WindowType::WINDOW_BATTLE_FRONT_SET_HERO};

}  // namespace

}  // namespace game
