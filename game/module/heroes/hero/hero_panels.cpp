/*
 * Builds the panels that take the place of a hero's pages: his attributes, his country with its
 * companions, his masteries and his captivity. The constructors lay out the controls once and
 * leave the panel hidden; later calls put in the hero's data. Masteries need a round trip: show()
 * sends the request for a heroID, and fill() accepts the answer only if it is for that hero. The
 * captivity panel instead reads a clock from the model once a second for as long as it holds a
 * hero.
 */
#include "game/module/heroes/hero/hero_panels.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/slave_model_locator.h"
#include "game/module/heroes/hero/hero_info.h"
#include "game/module/heroes/hero/openings.h"
#include "game/net/message/reincarnatedking.h"
#include "game/net/message/situation.h"
#include "game/net/message/slave.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

// With HERO_SIDE at 432 by 586, INNER is 432 - 2 * 20 = 392.
constexpr float WIDTH = HERO_SIDE.width, HEIGHT = HERO_SIDE.height, MARGIN = 20, INNER = WIDTH - 2 * MARGIN;

// One line of the attribute panel. The member pointer lets a single loop read the fields of
// whichever hero is given; unit is appended to the number, so a block of 12 reads "12%".
struct Attribute {
  Words name;
  i32 UserHeroData::*value;
  const char* unit = "";
};
// Provisional: the rates are taken for whole percent.
constexpr Attribute ATTRIBUTES[] = {
    {"HeroWindow.atttrack", &UserHeroData::atk},
    {"HeroWindow.defance", &UserHeroData::defence},
    {"HeroWindow.hp", &UserHeroData::hpMax},
    {"HeroWindow.skillAtk", &UserHeroData::skillAtk},
    {"HeroWindow.skillDefence", &UserHeroData::skillDefence},
    {"HeroWindow.block", &UserHeroData::block, "%"},
    {"HeroWindow.damageRate", &UserHeroData::damageRate, "%"},
    {"HeroWindow.decrdamageRate", &UserHeroData::decrdamageRate, "%"},
    {"HeroWindow.skillDamageRate", &UserHeroData::skillDamageRate, "%"},
    {"HeroWindow.skillDecrdamageRate", &UserHeroData::skillDecrdamageRate, "%"},
    {"HeroWindow.eleAtk", &UserHeroData::eleAtk},
    {"HeroWindow.eleDef", &UserHeroData::eleDef},
    {"HeroWindow.extraAtk", &UserHeroData::extraAtk},
    {"HeroWindow.extraDef", &UserHeroData::extraDef},
    {"HeroWindow.extraHp", &UserHeroData::extraHp},
};

// 1 Wei, 2 Shu, 3 Wu, 4 warlords, 5 Han; 0: none.
i32 forceOf(const UserHeroData& hero) {
  // Values outside 1 to 5 become 0, so callers need to test only for 0 and don't look up a picture
  // for an unknown country: 6 gives 0, 3 stays 3.
  const i32 force = hero.extraInfo["situationType"].toInt();
  return force >= 1 && force <= 5 ? force : 0;
}

// Keeps the heroID beside the server's data, because a row needs both when one of its buttons is
// tapped.
struct Mastery {
  i32 heroID;
  MasteryMsgModelData data;
  FIELDS(heroID, data)
};

// The controls are member initializers, so they are added in the order of their declaration,
// before the constructor's body runs. The ground has to stay first to lie beneath the others.
struct MasteryRow final : RowOf<Mastery> {
  MasteryRow() { setSize(INNER, 160); }
  void fill(const Mastery& mastery) override {
    const MasteryMsgModelData& data = mastery.data;
    icon->setSource(ResourcePath::getMastery(data.icon));
    name->setText(data.name);
    progress->setText(data.activiteAll ? tr("Zhuanjing.allActive")
                                       : tr("Zhuanjing.active", data.activiteEffects));
    about->setText(data.desc);
    // Provisional: other states than 0 are taken for one that is in use. The server decides either way.
    use->setLabel(data.useState == 0 ? tr("Zhuanjing.use") : tr("Zhuanjing.inUse"));
  }
  void open(const Mastery& mastery) {
    // MasteryChoice takes the masteryId first, CG_MASTERY_USE below the heroID. Both are i32, so
    // the compiler would not notice an exchange.
    WindowManager::showWindow(EFFECTS_OF_MASTERY, {mastery.data.masteryId, mastery.heroID}, Shown::OnTop);
  }
  void putInUse(const Mastery& mastery) {
    MasteryCGMessage::CG_MASTERY_USE(mastery.heroID, mastery.data.masteryId);
  }

  GImage* ground = addPanel({0, 0, INNER, 160}, Panel::Card);
  GIcon* icon = addIcon({12, 12, 80, 80});
  GLabel* name = addLabel({104, 12, 170}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* progress =
      addLabel({274, 14, 104}, {}, {.style = Looks::GOOD, .align = Align::Right, .shrinks = true});
  GLabel* about = addLabel({104, 44, 276}, {}, {.style = Looks::HINT});
  GButton* effects =
      addButton({40, 102, 148, 46}, "Zhuanjing.effects", [this] { withItem(&MasteryRow::open); });
  GButton* use = addButton({204, 102, 148, 46}, {}, [this] { withItem(&MasteryRow::putInUse); },
                           {.style = Looks::SECOND_BUTTON});
};

}  // namespace

HeroAttributes::HeroAttributes(Parts* view) : Group(view) {
  addPanel({0, 0, WIDTH, HEIGHT}, Panel::Window);
  heroNameLabel_ = addLabel({MARGIN, 16, INNER}, {}, {.style = Looks::HEADING, .align = Align::Center});
  float y = 56;
  // The 15 lines start at y = 56 and are 34 apart, which puts the last at 56 + 14 * 34 = 532. One
  // more would start at 566 and hardly fit into the height of 586.
  for (const Attribute& attribute : ATTRIBUTES) {
    addLabel({MARGIN + 10, y + 2, 270}, attribute.name, {.style = Looks::CAPTION, .shrinks = true});
    values_.push_back(
        addLabel({300, y, 100}, {}, {.style = Looks::VALUE, .align = Align::Right, .shrinks = true}));
    y += 34;
  }
  setVisible(false);
}

// values_ was filled in the order of ATTRIBUTES, so the same index serves both. Null empties the
// name and the values but leaves the panel's visibility alone.
void HeroAttributes::setData(const UserHeroData* hero) {
  showName(heroNameLabel_, hero ? hero->name : Text(), hero ? hero->quality : 0);
  for (std::size_t i = 0; i < values_.size(); ++i)
    values_[i]->setText(hero ? std::to_string(hero->*ATTRIBUTES[i].value) + ATTRIBUTES[i].unit : Text());
}

ForcesInfo::ForcesInfo(Parts* view) : Group(view) {
  emblem_ = addImage({(WIDTH - 140) / 2, 30, 140, 140}, {});
  name_ = addLabel({MARGIN, 180, INNER}, {}, {.style = Looks::TITLE, .align = Align::Center});
  addHeading({MARGIN, 236, INNER}, "HeroWindow.companions");
  companions_ = addLabel({MARGIN, 278, INNER}, {}, {.style = Looks::VALUE, .align = Align::Center});
  addLabel({MARGIN, 440, INNER}, "HeroWindow.forceHint", {.style = Looks::HINT, .align = Align::Center});
  forceSkills_ =
      addButton({36, 512}, "HeroWindow.forceSkills", SituationCGMessage::CG_SITUATION_CURRENT_SKILL);
  monarchSkills_ = addButton({228, 512}, "HeroWindow.monarchSkills",
                             ReincarnatedkingCGMessage::CG_KING_UNION_SKILL, {.style = Looks::SECOND_BUTTON});
  setVisible(false);
}

// Null and a hero without a country are treated alike: force is 0, the emblem is hidden and no
// companions are collected. The two buttons depend on the player's opened functions, not on the
// hero.
void ForcesInfo::setData(const UserHeroData* hero) {
  const i32 force = hero ? forceOf(*hero) : 0;
  emblem_->setVisible(force != 0);
  if (force != 0) emblem_->setTexture(texture(PictureFamily{"hero_force_", "hero_force_1"}[force]));
  name_->setText(chosenText("HeroWindow.force", force, tr("kit.otherKind", force)));
  List<Text> names;
  for (const Ref<UserHeroData>& other : player().heros)
    if (force != 0 && forceOf(*other) == force) names.push_back(other->name);
  companions_->setText(names.empty() ? tr("HeroWindow.none") : StringUtil::join(names, "\n"));
  forceSkills_->setVisible(functions().shilihejiOpen);
  monarchSkills_->setVisible(functions().junzhuhejiOpen);
}

ZhuanjingInfo::ZhuanjingInfo(Parts* view) : Group(view) {
  addPanel({0, 0, WIDTH, HEIGHT}, Panel::Window);
  addHeading({MARGIN, 16, INNER}, "HeroWindow.mastery");
  masteries_ = addList<MasteryRow>({MARGIN, 60, INNER, HEIGHT - 80}, {.gap = 8, .selectable = false});
  setVisible(false);
}

void ZhuanjingInfo::show(i32 heroID) {
  // Rows of another hero are removed at once, since they would otherwise stay until the answer
  // comes. For the same hero they remain while fresh data is requested.
  if (std::exchange(heroID_, heroID) != heroID) masteries_->setItems(List<Mastery>());
  setVisible(true);
  MasteryCGMessage::CG_MASTERY_PANEL(heroID);
}

void ZhuanjingInfo::fill(const Of<MasteryGCMessage::GC_MASTERY_PANEL>& panel) {
  // If the player goes from hero 7 to hero 9 before the first answer arrives, the one for 7 is
  // dropped here.
  if (panel.heroId != heroID_) return;
  List<Mastery> rows;
  for (const MasteryMsgModelData& mastery : panel.masteries) rows.push_back({heroID_, mastery});
  masteries_->setItems(rows);
}

HeroSlave::HeroSlave(Parts* view) : Group(view) {
  picture_ = addIcon({130, 44, HALF_WIDTH, HALF_HEIGHT});
  ColorUtil::addDisplayObjectLowLightFilter(picture_);
  addImage({90, 20}, "hero_bars");
  auto* side = addGroup({HERO_SIDE.x, 130});
  side->addPanel({0, 0, WIDTH, 310}, Panel::Window);
  name_ = side->addLabel({MARGIN, 28, INNER}, {}, {.style = Looks::TITLE, .align = Align::Center});
  side->addLabel({MARGIN, 84, INNER}, "HeroWindow.captive", {.align = Align::Center});
  state_ = side->addLabel({MARGIN, 176, INNER}, {}, {.style = Looks::WARNING, .align = Align::Center});
  // The button reads hero_ when it is tapped, which relies on the panel being hidden while hero_
  // is null.
  escape_ = side->addButton({132, 230}, "HeroWindow.escape",
                            [this] { SlaveCGMessage::CG_SLAVE_ESCAPE(hero_->heroUUID); });
  setVisible(false);
}

// The old timer is cleared before the return for null, because showTime() dereferences hero_ and
// must not run without one. The exchange also resets ticks_ to 0, so the same timer isn't cleared
// twice. The direct call of showTime() fills in the state without waiting for the first tick.
void HeroSlave::setHeroData(Ref<UserHeroData> hero) {
  hero_ = std::move(hero);
  setVisible(hero_ != nullptr);
  clearTimer(std::exchange(ticks_, 0));
  if (!hero_) return;
  picture_->setSource(halfImageOf(*hero_));
  showName(name_, hero_->name, hero_->quality);
  showTime();
  ticks_ = setViewInterval(this, 1000, &HeroSlave::showTime);
}

// A missing clock and a stopped one both mean that no escape is under way: the text is emptied and
// the button can be used. While the clock runs, the button is disabled, so a second escape can't
// be started.
void HeroSlave::showTime() {
  const TimerClock* clock = prisonCamp().getHeroEscapeClock(*hero_);
  const bool isEscaping = clock && clock->running();
  state_->setText(isEscaping ? tr("HeroWindow.escaping", clock->leftTimeFormat()) : Text());
  escape_->setEnabled(!isEscaping);
}

}  // namespace game
