/*
 * Shows the player's horses, lets them be unlocked, fed and given stars, and has dialogs for the
 * rider, the next star and the attributes per star. Control runs mostly through the server: a
 * button sends a CG_ request, and a GC_ message refreshes HorseWindow or opens one of the two
 * DialogFlat classes. HorseWindow::showHorse is the centre: it stores the shown record in horse_,
 * passes it to DevelopPanel and rewrites the matching row of menu_. The rider dialog is opened
 * locally instead, with the ids carried by RIDER_OF_HORSE.
 */
#include "engine/tween/tween.h"
#include "game/component/chosen_record.h"
#include "game/component/help_button.h"
#include "game/component/hero_dialogs.h"
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/horse/openings.h"
#include "game/net/message/hero.h"
#include "game/net/message/hero_data.h"
#include "game/net/message/horse.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HorseCGMessage;
using namespace HorseGCMessage;
using Properties = HorseBasePropertyMsgModelData;
using MenuEntry = HorseMenuMsgModelData;

// Both DialogFlat classes pass this id together with the texture name "Horse", the same pair that
// horseGroup is registered with.
constexpr i32 TEXTURES = WindowType::GROUP_HORSE;

PictureName starsOf(i32 star) { return PictureFamily{"horse_star_", "horse_star_5"}[star]; }
Text levelOf(i32 level) { return "Lv" + std::to_string(level); }
Text gain(i32 amount) { return "+" + std::to_string(amount); }
Text heading(Words title) { return "<font color='#FECB00'><b>" + tr(title) + "</b></font><br>"; }
// Gives empty text past the end, so that callers can pair lists of different lengths without
// checking the index first.
Text lineAt(const List<Markup>& lines, std::size_t at) { return at < lines.size() ? lines[at] : Markup(); }
// Skills are a flat list read in pairs: {"A", "b", "C", "d"} gives "A(b)" at 0 and "C(d)" at 2.
// Only the second entry may be missing, which gives "C()"; the caller must keep the index itself
// inside the list.
Text skillAt(const Properties& horse, std::size_t at) {
  return horse.skills[at] + "(" + lineAt(horse.skills, at + 1) + ")";
}

struct Figure {
  Words caption;
  // A pointer to a member lets one loop read the same figure from several records, as in
  // horse.*value.
  i32 Properties::*value;
};
// Order and number of the rows bind describe and HorseUpdateStarDialog. Its addSide creates the
// three labels by hand, so a fourth entry here needs a fourth label there; otherwise that pointer
// stays null and fill dereferences it.
constexpr Figure FIGURES[] = {{"HorseWindow.slAtt", &Properties::atk},
                              {"HorseWindow.slDef", &Properties::defence},
                              {"HorseWindow.slTroops", &Properties::matrixSolider}};

// The result contains HTML, so a label that shows it must be created with html = true, as in
// HorseWindow and HorsePropItem.
Text describe(const Properties& horse) {
  Text text;
  for (const Figure& figure : FIGURES)
    text += tr(figure.caption) + " " + ColorUtil::addHtmlColor(Ink::GOOD, gain(horse.*figure.value)) + "<br>";
  text += heading("HorseWindow.lblFeatureTitle");
  for (const Text& feature : horse.features) text += feature + "<br>";
  text += heading("HorseWindow.lblSpeedTitle") + horse.speed + "<br>";
  if (!horse.skills.empty()) text += heading("HorseWindow.jineng");
  // Steps by two because skillAt consumes two entries at a time.
  for (std::size_t at = 0; at < horse.skills.size(); at += 2) text += skillAt(horse, at) + "<br>";
  return text;
}

struct HorseRender final : RowOf<MenuEntry> {
  HorseRender() {
    setSize(214, 84);
    addChoiceGlow();
  }
  // A lockState of 0 means locked, and any other value counts as owned in all these views. Both
  // cases are written out on each call because a row is filled again after a change: a horse that
  // has just been unlocked must lose its grey head and show "Lv1", say, in place of the word for
  // locked.
  void fill(const MenuEntry& horse) override {
    head->setSource(ResourcePath::getHorseHeadImage(horse.icon));
    ColorUtil::showGray(head, horse.lockState == 0);
    name->setText(horse.name);
    level->setText(horse.lockState == 0 ? tr("HorseWindow.locked") : levelOf(horse.level));
    stars->setTexture(texture(starsOf(horse.star)));
  }
  GImage* card = addPanel({0, 0, 214, 84}, Panel::Card);
  ItemIcon* head = addItem({8, 8, 68, 68});
  GLabel* name = addLabel({84, 8, 124}, {}, {.style = Looks::NAME, .size = 19, .shrinks = true});
  GLabel* level = addLabel({84, 34, 124}, {}, {.style = Looks::TINY});
  GImage* stars = addImage({84, 56, 100, 20}, "horse_star_0");
};

// Unlocks and feeds a horse, and increases its stars.
class DevelopPanel final : public Group {
 public:
  // Builds the locked and the owned state once, both hidden. Nothing but the background is visible
  // until setData picks one of them.
  explicit DevelopPanel(Parts* view) : Group(view) {
    addPanel({0, 0, 700, 128}, Panel::Raised);
    locked_ = addGroup({}, {.hidden = true});
    price_ = locked_->addAmount({0, 16, 700}, {.caption = "common.costLb", .align = Align::Center});
    locked_->addButton({280, 62, 140, 48}, "HorseWindow.unlock", [this] {
      // The id is copied when the button is pressed, so the request still names this horse if
      // setData has replaced horseId_ before the action runs.
      askIfGold(state_.unlockResourceType, state_.unlockResourceValue, "consume.unlockHorse",
                {this, [id = horseId_] { CG_HORSE_UNLOCK(id); }});
    });

    owned_ = addGroup({}, {.hidden = true});
    level_ = owned_->addLabel({18, 10, 70, 26}, {}, {.style = Looks::AMOUNT});
    experience_ = owned_->addBar({90, 12, 590, 22});
    for (std::size_t way = 0; way < feeds_.size(); ++way) {
      Feed& feed = feeds_[way];
      // The places start at x = 18, 174 and 330. The first has its own caption; the second and
      // third share the other one.
      feed.group = owned_->addGroup({18 + 156.f * way, 42});
      feed.price = feed.group->addAmount({0, 0, 146}, {.align = Align::Center, .icon = 26});
      feed.group->addButton(
          {0, 32, 146, 46}, way == 0 ? Words("HorseWindow.feed") : Words("HorseWindow.feedWell"),
          [this, way] {
            // The index is in range only because setData hides the group of each way without an
            // entry in addExpCost. The request tells the ways apart by cost type, not by index.
            const auto& cost = state_.addExpCost[way];
            askIfGold(cost.costType, cost.costValue, "consume.feedHorse",
                      {this, [id = horseId_, type = cost.costType] { CG_HORSE_ADD_EXP(id, type); }});
          });
    }
    starItem_ = owned_->addLabel(
        {484, 44, 206}, {}, {.style = Looks::SMALL, .align = Align::Center, .size = 18, .shrinks = true});
    // This only sends the preview value. GC_HORSE_STARUP_VIEW then opens HorseUpdateStarDialog,
    // whose confirm button sends the same message with CONFIRMED.
    owned_->addButton({514, 74, 146, 46}, "HorseWindow.starUp",
                      [this] { CG_HORSE_STARUP(horseId_, PREVIEW); });
  }

  // Keeps copies of the id and the state, because the buttons read them later, when they are
  // pressed. The groups for locked and owned horses exclude each other, as both depend on
  // lockState.
  void setData(const Properties& horse, const HorseExtendInfoMsgModelData& state) {
    horseId_ = horse.horseId;
    state_ = state;
    locked_->setVisible(state.lockState == 0);
    price_->showCost(state.unlockResourceType, state.unlockResourceValue);
    owned_->setVisible(state.lockState != 0);
    level_->setText(levelOf(horse.level));
    experience_->show(state.exp, state.maxExp);
    for (std::size_t way = 0; way < feeds_.size(); ++way) {
      // With two costs from the server, ways 0 and 1 are shown and way 2 is hidden. A hidden way
      // is skipped before its cost is read, which would lie past the end of the list.
      const bool isOffered = way < state.addExpCost.size();
      feeds_[way].group->setVisible(isOffered);
      if (!isOffered) continue;
      feeds_[way].price->showCost(state.addExpCost[way].costType, state.addExpCost[way].costValue);
      // Quick taps are switched off for a way that costs gold, and set anew each time since the
      // cost type can differ between horses.
      feeds_[way].group->takesQuickTaps = !CapitalType::isGold(state.addExpCost[way].costType);
    }
    // The server determines the maximum number of stars, so the request is also possible if no item is named.
    starItem_->setText(state.starItemName.empty()
                           ? Text()
                           : state.starItemName + " ×" + std::to_string(state.starItemCount));
  }

  // The level label jumps to 1.6 times its size and shrinks back to normal within 0.4 seconds.
  // HorseWindow calls this when it hears HORSE_LV_UP_MC.
  void celebrate() { tween(level_, 0.4).scaleFrom(1.6f).scale(1); }

 private:
  static constexpr i32 PREVIEW = 0;
  struct Feed {
    Group* group = nullptr;
    Amount* price = nullptr;
  };

  i32 horseId_ = 0;
  HorseExtendInfoMsgModelData state_;
  Group *locked_ = nullptr, *owned_ = nullptr;
  Amount* price_ = nullptr;
  GLabel *level_ = nullptr, *starItem_ = nullptr;
  GProgressBar* experience_ = nullptr;
  std::array<Feed, 3> feeds_;
};

class HorseWindow final : public TabWindow {
  void initialize() override {
    constexpr i32 HELP = 63;
    addPanel({6, 8, 226, 530});
    // The choice is tied to horseId and not to the row, since showMenu sorts the list and the row
    // of a horse can change.
    list_ = addList<HorseRender>({12, 14, 214, 518}, {.gap = 2, .keepsChoice = by<&MenuEntry::horseId>});
    list_->addEventListener(CHANGE, this, [this] {
      const auto* horse = list_->chosen<MenuEntry>();
      if (!horse) return;
      // The chosen id is recorded before the request goes out, so that showHorse can consult
      // subject_ when the answer arrives.
      subject_.choose(horse->horseId, {saddle_, develop_});
      CG_HORSE_INFO(horse->horseId);
    });

    addImage({238, 8, 450, 306}, "horse_pasture");
    body_ = addIcon({283, 44, 360, 270});
    name_ = addTitle({333, 12, 260}, {});
    addPictureButton({634, 258}, "horse_fangdajing",
                     [this] {
                       // An id of 0 stands for no horse shown yet, so there is nothing to ask for.
                       if (horse_.horseId != 0) CG_HORSE_SHOW(horse_.horseId, horse_.star);
                     },
                     {}, {.name = "horse_details"});
    saddle_ = addGroup({246, 226}, {.hidden = true});
    saddle_->addPictureButton({0, 0, 80, 80}, "horse_saddle", &HorseWindow::chooseRider, {},
                              {.name = "horse_rider"});
    riderIcon_ = saddle_->put({}, make<HeroIcon>(80.f, 80.f));
    // The rider's icon covers the saddle button. It must let touches through, or a horse with a
    // rider could no longer open the rider dialog.
    riderIcon_->setTouchable(false);
    addPanel({238, 318, 450, 88});
    story_ = addText({250, 324, 428, 78}, {}, {.style = Looks::SMALL, .size = 17, .html = true});
    addPanel({692, 8, 246, 398});
    properties_ = addText({704, 18, 226, 380}, {}, {.style = Looks::SMALL, .size = 18, .html = true});
    develop_ = put({238, 410}, make<DevelopPanel>(this));
    addBanner(ApplicationCMD::HORSE_LV_UP, "HorseWindow.levelUp", 130, 0.7);
    addBanner(ApplicationCMD::HORSE_UNLOCK_SUCCESS, "HorseWindow.unlocked", 200, 0.45);
    addBanner(ApplicationCMD::HORSE_UPDATE_STAR, "HorseWindow.starGained", 50, 0.45);
    addHelp({244, 14}, HELP, "HorseWindow.helpTitle", Align::Left);

    asks(CG_HORSE_PANEL, GC_HORSE_PANEL_MENU, &HorseWindow::showMenu);
    hears(GC_UPDATE_HORSE_INFO, &HorseWindow::showHorse);
    // The event comes from this window's own celebrate, which sends it for a gained level.
    hears(ApplicationCMD::HORSE_LV_UP_MC, [this] { develop_->celebrate(); });
  }
  void onClose() override { list_->reset(); }

  // Creates a hidden banner that shows itself on the event. It starts at y = 260 and climbs by
  // rise: the level banner with 130 stops at y = 130, the unlock banner with 200 at y = 60. It
  // then stays for a second, fades in 0.1 seconds and is hidden.
  void addBanner(const Action<Text>& event, Words says, float rise, double seconds) {
    constexpr float START = 260;
    auto* banner = addGroup({293, START}, {.hidden = true});
    banner->addPanel({0, 0, 340, 56}, Panel::Band);
    banner->addLabel({0, 0, 340, 56}, says,
                     {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    banner->setTouchable(false);
    hears(event, [=] {
      // A second event may come while the banner still moves. Without stopping the old tween, its
      // end would fade and hide the banner that has just been restarted.
      killTweensOf(banner);
      banner->setVisible(true);
      banner->setAlpha(1);
      tween(banner, seconds).yFrom(START).y(START - rise).then(1).then(0.1).alpha(0).onComplete([=] {
        banner->setVisible(false);
      });
    });
  }

  void showMenu(const Of<GC_HORSE_PANEL_MENU>& reply) {
    menu_ = reply.menu;
    // Owned horses come before locked ones, and equal lock states are ordered by rising id. The
    // swapped a and b in the first place reverse that part: lockState and id of (0, 2), (1, 5),
    // (1, 3) become (1, 3), (1, 5), (0, 2).
    std::ranges::sort(menu_, [](const MenuEntry& a, const MenuEntry& b) {
      return std::pair(b.lockState, a.horseId) < std::pair(a.lockState, b.horseId);
    });
    // The list gets the items in the order of menu_. showHorse relies on this when it uses an
    // index of menu_ as the row of the list.
    list_->setItems(menu_);
  }

  // Turns the type of an update into effects. Fed experience shows a picture chosen by its
  // multiple over the horse, while stars, unlocking and levels are sent as events to the banners
  // made in initialize.
  void celebrate(const Of<GC_UPDATE_HORSE_INFO>& update) {
    using namespace HorseUpdate;
    if (update.updateType == EXPERIENCE)
      TipManager::bubble({texture(PictureFamily{"horse_p", "js-crit-any"}[update.multiple]), {}}, body_);
    if (update.updateType == STAR) NResponder::dispatch(ApplicationCMD::HORSE_UPDATE_STAR, "");
    if (update.updateType == UNLOCKED) NResponder::dispatch(ApplicationCMD::HORSE_UNLOCK_SUCCESS, "");
    if (update.updateType != LEVEL) return;
    // A new level sends two events: the first raises the banner, the second makes the level label
    // in DevelopPanel shrink into place.
    NResponder::dispatch(ApplicationCMD::HORSE_LV_UP, "");
    NResponder::dispatch(ApplicationCMD::HORSE_LV_UP_MC, "");
  }

  void showHorse(const Of<GC_UPDATE_HORSE_INFO>& update) {
    // The panel is the reply to its request.
    if (WindowManager::isOpen(WindowType::WINDOW_QUICKEXCHANGE_HEROCHECK)) return;
    // Effects come before the check for data, so an update with a type but no records still
    // celebrates and leaves the shown horse as it was.
    celebrate(update);
    if (update.baseProperty.empty() || update.extendInfo.empty()) return;
    const HorseExtendInfoMsgModelData& state = update.extendInfo.front();
    horse_ = update.baseProperty.front();
    // The id in the stored record is the one that subject_ returns. The rider dialog, the details
    // button, DevelopPanel and the search in menu_ all work with it from here on.
    horse_.horseId = subject_.named(horse_.horseId);
    subject_.turnTo(horse_.horseId, {saddle_, develop_});
    const Properties& horse = horse_;
    showRider(state.heroIconId);
    // A locked horse can have no rider chosen, so the saddle goes with the lock state.
    saddle_->setVisible(state.lockState != 0);
    name_->setText(horse.name);
    body_->setSource(ResourcePath::getHorseBodyImage(horse.icon));
    story_->setText("<font color='#FECB00'>" + tr("HorseWindow.descPanelTitle") + "</font><br>" + horse.desc);
    properties_->setText(describe(horse));
    develop_->setData(horse, state);
    // Brings the list in line with the update without asking for the menu again. Only star, level
    // and lock state are copied, and the order stays: a horse unlocked here keeps its row until
    // showMenu sorts again.
    for (int row = 0; row < std::ssize(menu_); ++row) {
      MenuEntry& entry = menu_[row];
      if (entry.horseId != horse.horseId) continue;
      entry.star = horse.star;
      entry.level = horse.level;
      entry.lockState = state.lockState;
      list_->dataProvider()->setItemAt(Value::box(entry), row);
    }
  }

  // Finds the rider among the player's heroes by head icon, because the update names no hero id.
  // An icon of 0, or one that no hero has, leaves riderID_ at 0 and hides the icon, so the saddle
  // button beneath is seen.
  void showRider(i32 headIconID) {
    const auto& heroes = player().herosAll;
    const auto rider = std::ranges::find_if(
        heroes, [=](const auto& hero) { return headIconID != 0 && hero->headIconID == headIconID; });
    riderID_ = rider == heroes.end() ? 0 : (*rider)->heroID;
    riderIcon_->setVisible(riderID_ != 0);
    // The check also protects the dereference: riderID_ differs from 0 only if the search found a
    // hero.
    if (riderID_ != 0) riderIcon_->setDataHero(HeroFace(**rider));
  }

  void chooseRider() { WindowManager::showWindow(RIDER_OF_HORSE, {horse_.horseId, riderID_}, Shown::OnTop); }

  List<MenuEntry> menu_;
  ChosenRecord subject_;
  Properties horse_;  // that is shown
  i32 riderID_ = 0;
  GList* list_ = nullptr;
  GIcon* body_ = nullptr;
  GLabel *name_ = nullptr, *story_ = nullptr, *properties_ = nullptr;
  Group* saddle_ = nullptr;
  HeroIcon* riderIcon_ = nullptr;
  DevelopPanel* develop_ = nullptr;
};
const ViewClass<HorseWindow> horseWindow{WindowType::WINDOW_HORSE};
// The group has the horse window as its single tab.
const TabGroup horseGroup{WindowType::GROUP_HORSE, {WindowType::WINDOW_HORSE}, {.texture = "Horse"}};

// Lets the player choose or remove the rider of one horse. The base class shows the heroes and
// calls wear or takeOff; this class supplies the texts and the requests.
class HorseSelectHero final : public WearerDialog {
  void initialize() override {
    // Stores the ids passed by HorseWindow::chooseRider; onOpen and both requests read them from
    // horse_.
    takes(RIDER_OF_HORSE, [this](const HorseAndRider& horse) { horse_ = horse; });
  }

  void onOpen() override {
    const UserHeroData* rider = player().getUserHeroDataByHeroID(horse_.HorseHero);
    offer(rider != nullptr, rider,
          {.unworn = tr("HorseWindow.labelDesc"),
           .atWearer = tr("HorseWindow.hasEquippedDesc"),
           .atOther = tr("HorseWindow.changeEquipDesc"),
           .wear = tr("HorseWindow.btnST"),
           .takeOff = tr("HorseWindow.xiazhen")});
  }

  void wear(const UserHeroData& hero) override {
    // The hero is named by heroUUID here, although the current rider was looked up by heroID. The
    // dialog closes without waiting for a reply.
    CG_HORSE_EQUIP(horse_.horseId, hero.heroUUID);
    hide();
  }

  void takeOff() override {
    // Removal names the horse and its kind of companion, not the hero who rides it.
    HeroCGMessage::CG_HERO_REMOVE_TARGET(HeroCompanion::HORSE, horse_.horseId);
    hide();
  }

  HorseAndRider horse_;
};
const ViewClass<HorseSelectHero> horseSelectHero{WindowType::WINDOW_HORSE_SELECT_HERO};

// The changes with the next star.
class HorseUpdateStarDialog final : public DialogFlat {
 public:
  HorseUpdateStarDialog()
      : DialogFlat({.title = "HorseWindow.shengxingxiaoguo",
                    .width = 846,
                    .height = 582,
                    .textures = "Horse",
                    .textureID = TEXTURES}) {}

  void fill(const Of<GC_HORSE_STARUP_VIEW>& preview) {
    // A preview needs exactly two records, the present star first and the next one second. With
    // another number the button is disabled, so that no star can be confirmed without a
    // comparison.
    confirm_->setEnabled(preview.baseProperty.size() == 2);
    if (preview.baseProperty.size() != 2) return;
    const Properties &now = preview.baseProperty[0], &after = preview.baseProperty[1];
    // Kept for the confirm button, which must name the horse that was previewed.
    horseId_ = now.horseId;
    body_->setSource(ResourcePath::getHorseBodyImage(now.icon));
    for (std::size_t side = 0; side < 2; ++side) {
      const Properties& horse = preview.baseProperty[side];
      sides_[side].stars->setTexture(texture(starsOf(horse.star)));
      sides_[side].level->setText(levelOf(horse.level));
      for (std::size_t row = 0; row < std::size(FIGURES); ++row) {
        const i32 value = horse.*FIGURES[row].value;
        // The present value gets a plus sign and the next one does not: 120 and 150 appear as
        // "+120" and "150".
        sides_[side].figures[row]->setText(side == 0 ? gain(value) : std::to_string(value));
      }
    }
    changes_->setText(changes(now, after));
  }

 private:
  struct Side {
    GImage* stars = nullptr;
    GLabel* level = nullptr;
    std::array<GLabel*, std::size(FIGURES)> figures;
  };

  void initialize() override {
    static constexpr i32 CONFIRMED = 1;
    addImage({20, 150, 300, 204}, "horse_pasture");
    body_ = addIcon({40, 159, 260, 195});
    addPanel({330, 66, 500, 424});
    sides_ = {addSide(440, Ink::AMOUNT), addSide(670, Ink::GOOD)};
    // The captions and arrows start at y = 140 and go down by 32, giving 140, 172 and 204. addSide
    // uses the same three heights, so both must be changed together.
    for (float y = 140; const Figure& figure : FIGURES) {
      addLabel({346, y, 100}, figure.caption, {.style = Looks::CAPTION});
      addImage({612, y, 40, 24}, "horse_jiantou");
      y += 32;
    }
    addDivider({340, 240, 480});
    changes_ = addText({346, 252, 474, 230}, {}, {.style = Looks::SMALL, .html = true});
    // Starts disabled, and fill enables it once a full preview has arrived.
    confirm_ = addButton({226, 506}, "common.confirm",
                         [this] {
                           CG_HORSE_STARUP(horseId_, CONFIRMED);
                           hide();
                         },
                         {.enabled = false});
    addButton({452, 506}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
  }

  // Creates one column; initialize calls it for the present star at x = 440 and for the next at x
  // = 670.
  Side addSide(float x, u32 color) {
    const LabelLook look{.color = color, .align = Align::Center};
    return {addImage({x + 10, 78, 130, 26}, "horse_star_0"),
            addLabel({x, 108, 150}, {}, look),
            {addLabel({x, 140, 150}, {}, look), addLabel({x, 172, 150}, {}, look),
             addLabel({x, 204, 150}, {}, look)}};
  }

  // Pairs the lines of both records by index. A feature missing from the next record leaves
  // nothing after the arrow.
  static Text changes(const Properties& now, const Properties& after) {
    const Text arrow = "<font color='#4CC04C'>→</font>";
    Text text = heading("HorseWindow.lblFeatureTitle");
    for (std::size_t at = 0; at < now.features.size(); ++at)
      text += now.features[at] + arrow + lineAt(after.features, at) + "<br>";
    text += "<br>" + heading("HorseWindow.lblSpeedTitle") + now.speed + arrow + after.speed;
    text += "<br><br>" + heading("HorseWindow.jineng");
    // Runs over the skills of the next star, so one gained with it is listed too, with nothing
    // before its arrow. From {"A", "b"} to {"A", "c", "D", "e"} gives "A(b) → A(c)" and then "→
    // D(e)".
    for (std::size_t at = 0; at < after.skills.size(); at += 2)
      text += (at < now.skills.size() ? skillAt(now, at) + " " : Text()) + arrow + " " + skillAt(after, at) +
              "<br><br>";
    return text;
  }

  i32 horseId_ = 0;
  GIcon* body_ = nullptr;
  std::array<Side, 2> sides_;
  GLabel* changes_ = nullptr;
  GButton* confirm_ = nullptr;
};
const ViewClass<HorseUpdateStarDialog> horseUpdateStarDialog{
    WindowType::WINDOW_HORSE_UPDATE_STAR,
    opensOn(GC_HORSE_STARUP_VIEW, &HorseUpdateStarDialog::fill, {.shown = Shown::OnTop})};

struct HorsePropItem final : RowOf<Properties> {
  // As large as the list in HorsePropDialog, so that one record fills one page. Keep both sizes
  // equal.
  HorsePropItem() { setSize(720, 490); }
  void fill(const Properties& horse) override {
    name->setText(horse.name + " " + levelOf(horse.level));
    stars->setTexture(texture(starsOf(horse.star)));
    body->setSource(ResourcePath::getHorseBodyImage(horse.icon));
    text->setText(describe(horse));
  }
  GLabel* name = addTitle({10, 30, 360}, {});
  GImage* stars = addImage({110, 88, 160, 32}, "horse_star_0");
  GImage* pasture = addImage({0, 150, 380, 258}, "horse_pasture");
  GIcon* body = addIcon({26, 162, 328, 246});
  GImage* panel = addPanel({390, 0, 326, 490});
  GLabel* text = addLabel({406, 14, 296}, {}, {.style = Looks::SMALL, .html = true});
};

// Shows the attributes of a horse for each number of stars.
class HorsePropDialog final : public DialogFlat {
 public:
  HorsePropDialog()
      : DialogFlat({.title = "HorseWindow.zuoqishuxing",
                    .width = 846,
                    .height = 582,
                    .textures = "Horse",
                    .textureID = TEXTURES}) {}

  void fill(const Of<GC_HORSE_SHOW>& reply) {
    if (reply.baseProperty.empty()) return;
    pages_->setItems(reply.baseProperty);  // updates the list and keeps the page
    // Stores the new id and compares it with the former one. For the same horse the player stays
    // on the current page; only another horse causes a jump.
    const i32 shown = std::exchange(horseId_, reply.baseProperty.front().horseId);
    if (shown == horseId_) return;
    // The new pages must be laid out before the list can scroll to one of them. The star serves
    // directly as page index, so a horse without stars starts on page 0.
    pages_->validate();
    pages_->scrollToPageIndex(reply.star, 0);
  }

 private:
  void initialize() override {
    pages_ = addList<HorsePropItem>(
        {63, 70, 720, 490}, {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
  }

  // Starts at an id that differs from 0 and from positive ids, so the first reply for such a horse
  // scrolls to its star.
  i32 horseId_ = -1;
  GList* pages_ = nullptr;
};
const ViewClass<HorsePropDialog> horsePropDialog{
    WindowType::WINDOW_HORSE_PROP, opensOn(GC_HORSE_SHOW, &HorsePropDialog::fill, {.shown = Shown::OnTop})};

}  // namespace

}  // namespace game
