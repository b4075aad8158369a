/*
 * Shows the profile of a lord, and dialogs for the make-up of the player's strength, a comparison
 * with another lord and the player's currencies. The reply GC_MAJESTY_PANEL opens the profile, and
 * fill decides from it which groups of controls are visible, so one window serves both the player
 * and other lords. The strength dialogs ask the server for their data, while the currency dialog
 * reads the local model. The comparison receives the id of the lord on display through
 * COMPARISON_WITH_LORD. Values that can change while a window is open are bound in onOpen for just
 * that time.
 */
#include "engine/controls/touch_tools.h"
#include "engine/display/touch.h"
#include "game/component/caption.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/table.h"
#include "game/constant/chat_consts.h"
#include "game/model/capital_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/majesty/openings.h"
#include "game/net/message/rename.h"
#include "game/net/message/skin.h"
#include "game/resource/resource_desc_manager.h"

namespace game {
namespace {

using namespace MajestyCGMessage;
using namespace MajestyGCMessage;
using namespace WindowType;

// Gives the translated fallback for an empty text, so that a row of the profile does not stay
// blank.
Text orElse(const Text& text, Words otherwise) { return text.empty() ? tr(otherwise) : text; }
// Returns a callback that holds a copy of the window id, so the window is opened on the click and
// not while the button is being built.
auto opens(i32 window) {
  return [window] { WindowManager::showWindow(window, Shown::OnTop); };
}

struct MajestyHeroItem final : RowOf<MajestyBattleHeroModelData> {
  MajestyHeroItem() { setSize(92, 112); }
  void fill(const MajestyBattleHeroModelData& hero) override {
    head->setSource(ResourcePath::getHeroHeadImage(hero.headIconId));
    level->setText(StringUtil::substitute("Lv.{0}", hero.heroLevel));
  }
  ItemIcon* head = addItem({3, 0, 86, 86});
  GLabel* level = addLabel({0, 88, 92}, {}, {.style = Looks::SMALL, .align = Align::Center});
};

// The profile of a lord. The player's own profile also has buttons to change it.
class MajestyWindow final : public DialogFlat {
 public:
  MajestyWindow()
      : DialogFlat({.title = "majesty.info",
                    .width = 1075,
                    .height = 638,
                    .textures = "mainCity",
                    .textureID = 42,
                    .releasesTextures = true}) {}

  void fill(const Of<GC_MAJESTY_PANEL>& lord) {
    // Has to come first: isOwn compares this id further down, and with the id of the lord shown
    // before it would show or hide the wrong controls.
    roleId_ = lord.roldId;
    // The icon is optional in extraInfo. Without it the image is hidden, so the icon of a lord
    // shown earlier cannot remain.
    const Value& titleIcon = lord.extraInfo["titleIcon"];
    titleIcon_->setVisible(!titleIcon.isNone());
    if (!titleIcon.isNone()) titleIcon_->setSource(ResourcePath::getTitleIcon(titleIcon.toText()));
    portrait_->setSource(ResourcePath::getCharacterHalfImage(lord.iconId));
    // This group follows the comparison of ids, while self_ and other_ at the end follow the
    // isSelf flag of the reply.
    own_->setVisible(isOwn());
    // juewei_ lies inside own_, so the peerage button appears only if the function is on and the
    // profile is the player's own.
    juewei_->setVisible(functions().juewei);
    name_->setText(lord.roleName);
    country_->setText(lord.countryName);
    official_->setText(orElse(lord.officialName, "common.countryNo"));
    // From certain levels on, a badge stands in for the number. The row then gets another caption
    // and an empty text, which leaves room for the badge placed over it.
    const bool hasTitle = JueWeiModelLocator::getLevelIsOn(lord.level);
    level_->setTitle(hasTitle ? tr("Juewei.jueweis") : tr("majesty.level"));
    level_->setText(hasTitle ? Text() : std::to_string(lord.level));
    badge_->setVisible(hasTitle);
    badge_->setData(lord.level);
    vip_->setText(std::to_string(lord.vipLevel));
    worn_->setText(orElse(lord.title, "common.countryNo"));
    arena_->setText(orElse(lord.arena, "majesty.noArenaRank"));
    prior_->setText(std::to_string(lord.prior));
    heroes_->setItems(lord.heros);
    // Exactly one of the two button groups is visible: self_ for any value of isSelf but 0, other_
    // for 0.
    self_->setVisible(lord.isSelf != 0);
    other_->setVisible(lord.isSelf == 0);
  }

 private:
  void initialize() override {
    addImage({20, 62, 480, 556}, "majesty_screen");
    portrait_ = addIcon({28, 178, 464, 436});
    titleIcon_ = addIcon({140, 80, 240, 72});

    addPanel({510, 62, 545, 420}, Panel::Raised);
    name_ = addTitle({610, 72, 345}, {});
    country_ = addPair({534, 128, 250}, "majesty.country");
    official_ = addPair({784, 128, 248}, "majesty.official", {}, {.align = Align::Right});
    level_ = addPair({534, 168, 250}, "majesty.level");
    // Placed inside the row of level_, where the number would stand. fill shows one or the other.
    badge_ = put({630, 164}, make<JueweiLevelItem>());
    vip_ = addPair({784, 168, 248}, "majesty.viplevel", {}, {.align = Align::Right});
    worn_ = addPair({534, 208, 330}, "majesty.title");
    arena_ = addPair({534, 248, 330}, "majesty.arena");
    prior_ = addPair({534, 288, 330}, "majesty.prior", {}, {.color = Ink::AMOUNT});
    addHeading({524, 326, 517}, "majesty.battleHeros");
    heroes_ = addList<MajestyHeroItem>({534, 364, 498, 112},
                                       {.kind = ListLayout::Kind::Horizontal, .gap = 8, .selectable = false});

    // addFormerNames comes last so that its touch blocker is added after the buttons it has to
    // cover.
    addOwnParts();
    addButtons();
    addFormerNames();
  }

  void addOwnParts() {
    own_ = addGroup({}, {.hidden = true});
    own_->addPictureButton({990, 70}, "g_icon_btn", opens(WINDOW_CHANGENAME), {}, {.name = "btn_rename"});
    // Opens nothing itself. The list of former names becomes visible when the reply reaches the
    // handler in addFormerNames.
    own_->addButton({872, 202, 168, 40}, "ChangeName.onceNameDe",
                    [] { RenameCGMessage::CG_RENAME_FORMERNAME(player().roleUUID.toString()); },
                    {.style = Looks::SECOND_BUTTON});
    juewei_ = own_->addGroup({28, 72});
    GButton* peerage =
        juewei_->addPictureButton({14, 0}, "jueweiIcon", opens(WINDOW_JUEWEI), {}, {.name = "btn_juewei"});
    addCaption(*juewei_, peerage, {0, 70, 100}, "Juewei.helps",
               {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    experience_ = own_->addBar({60, 582, 400, 24});
    full_ = own_->addGroup({462, 578});
    full_->addImage({0, 0, 32, 32}, "majesty_full");
    TipManager::registTip(full_, tr("NewTrainWindow.ExpFullTips"));
  }

  void addButtons() {
    self_ = addGroup({}, {.hidden = true});
    // The click only requests the skins. ImageryDialog opens when the list arrives.
    self_->addPictureButton({420, 72}, "majesty_imagery", SkinCGMessage::CG_LORD_SKIN_LIST, {},
                            {.name = "btn_imagery"});
    self_->addButton({872, 282, 168, 40}, "majesty.priorInfo", opens(WINDOW_MAJESTY_OWNINFO),
                     {.style = Looks::SECOND_BUTTON});
    self_->addLabel({520, 504, 130}, "majesty.sendChatTip", {.style = Looks::CAPTION, .shrinks = true});
    // std::exchange returns the old x and stores 800, so the first button stands at 654 and the
    // second at 800. A third scope would land on top of the second and needs a position of its
    // own.
    for (float x = 654; Words scope : {Words("majesty.country"), Words("majesty.world")}) {
      auto* radio = self_->put({std::exchange(x, 800.f), 498}, make<RadioButton>(tr(scope)));
      StyleManager::dressCheck(radio);
      scope_->add(radio);
    }
    // Indexes follow the order in which the buttons were added: 0 is the country, 1 the world. The
    // world is chosen at first, and sendToChat depends on this order.
    scope_->setSelectedIndex(1);
    self_->addButton({935, 494, 120, 44}, "majesty.send", &MajestyWindow::sendToChat,
                     {.style = Looks::SECOND_BUTTON});
    self_->addButton({512, 560}, "MyResource.myresourceTxt", opens(WINDOW_MAJESTY_RESOURCE),
                     {.style = Looks::SECOND_BUTTON});
    self_->addButton({699, 560}, "majesty.titleInfoBtn", opens(WINDOW_CHANGE_TITLE),
                     {.style = Looks::SECOND_BUTTON});
    self_->addButton({886, 560}, "majesty.changeAvatar", opens(WINDOW_MAJESTY_AVATARS),
                     {.style = Looks::SECOND_BUTTON});

    other_ = addGroup({}, {.hidden = true});
    // roleId_ is read on the click, so the comparison is with the lord shown at that moment and
    // not the one known when the button was made.
    other_->addButton({590, 524}, "majesty.comparePrior",
                      [this] { WindowManager::showWindow(COMPARISON_WITH_LORD, roleId_, Shown::OnTop); });
    // Requests the player's own profile. The reply goes through fill again and turns this same
    // window from the other lord to the player.
    other_->addButton({808, 524}, "majesty.myInfo", [] { CG_MAJESTY_PANEL(player().roleUUIDStr); });
  }

  // The former names are a layer inside this window, not a window of their own. The layer starts
  // hidden and is shown by the reply.
  void addFormerNames() {
    former_ = addGroup({}, {.hidden = true});
    auto* blocker = former_->put({}, make<TouchLock>());
    // Waits for the end of the touch. Hiding the layer when the touch begins would leave the rest
    // of that touch to the controls underneath.
    blocker->addEventListener(TOUCH, this, [this, blocker](TouchEvent& event) {
      if (event.getTouch(blocker, TouchPhase::Ended)) former_->setVisible(false);
    });
    canBeLeft(former_, [this] { former_->setVisible(false); });
    former_->addPanel({540, 130, 490, 380}, Panel::Window);
    formerTitle_ = former_->addTitle({570, 146, 430}, {});
    formerNames_ = former_->addTable<FormerNameModelData>(
        {560, 196, 450, 294}, {{"ChangeName.date", 1, &FormerNameModelData::date},
                               {"ChangeName.before", 1, &FormerNameModelData::name}});
    // The table is filled before the layer is shown, so the records of an earlier request do not
    // appear first.
    hears(RenameGCMessage::GC_RENAME_FORMERNAME, [this](const auto& reply) {
      formerNames_->setItems(reply.records);
      former_->setVisible(true);
    });
  }

  void onOpen() override {
    // The layer may still have been visible when the window was last closed.
    former_->setVisible(false);
    // The bar depends on both the experience and its maximum, so a change of either one has to
    // redraw it.
    player().bind(player().currentExp, whileOpen(), [this] { showExperience(); });
    player().bind(player().expMax, whileOpen(), [this] { showExperience(); });
    // After a rename the heading of the former names follows at once. The name in the profile is
    // replaced only if the profile is the player's own, or another lord would get the player's
    // name.
    player().bind(player().name, whileOpen(), [this] {
      formerTitle_->setText(player().name + tr("ChangeName.onceNameWeil"));
      if (isOwn()) name_->setText(player().name);
    });
  }

  // Meaningful only after fill has stored the id of a lord.
  bool isOwn() const { return roleId_ == player().roleUUID; }

  // The mark for full experience appears from the maximum on, including values above it: with a
  // maximum of 500 it is hidden at 499 and visible at 500 and 520.
  void showExperience() {
    experience_->show(player().currentExp, player().expMax);
    full_->setVisible(player().currentExp >= player().expMax);
  }

  // Index 1 is the world button. Any other index, including none chosen, sends to the country.
  void sendToChat() {
    CG_MAJESTY_CHAT(scope_->selectedIndex() == 1 ? ChatConsts::CHAT_SCOPE_WORLD
                                                 : ChatConsts::CHAT_SCOPE_COUNTRY);
  }

  Long roleId_;
  GIcon *portrait_ = nullptr, *titleIcon_ = nullptr;
  GLabel *name_ = nullptr, *formerTitle_ = nullptr;
  SimpleLabel *country_ = nullptr, *official_ = nullptr, *level_ = nullptr, *vip_ = nullptr, *worn_ = nullptr,
              *arena_ = nullptr, *prior_ = nullptr;
  JueweiLevelItem* badge_ = nullptr;
  GList* heroes_ = nullptr;
  Group *own_ = nullptr, *juewei_ = nullptr, *full_ = nullptr, *self_ = nullptr, *other_ = nullptr,
        *former_ = nullptr;
  GProgressBar* experience_ = nullptr;
  Ref<ToggleGroup> scope_ = make<ToggleGroup>();  // visibility of the profile in the chat
  Table<FormerNameModelData>* formerNames_ = nullptr;
};
// The title dialog requests the panel again when it closes, so fill also has to work on a window
// that is already open and must set every part that differs between lords.
const ViewClass<MajestyWindow> majestyWindow{
    WINDOW_MAJESTY, STAYS, opensOn(GC_MAJESTY_PANEL, &MajestyWindow::fill, {.shown = Shown::OnTop})};

using Source = MajestyPriorModelData;

// Explains the composition of the player's strength.
class MajestyAttackInfoDialog final : public DialogFlat {
 public:
  MajestyAttackInfoDialog() : DialogFlat({.title = "majesty.priorInfo", .width = 412, .height = 582}) {}

 private:
  void initialize() override {
    auto* rows = addTable<Source>(
        {18, 62, 376, 446}, {{"majesty.source", 3, &Source::name}, {"majesty.prior", 2, &Source::value1}},
        {.rowHeight = 44});
    auto* total = addTitle({30, 520, 352}, {});
    // rows and total are local pointers and are captured by value, because the handler runs after
    // initialize has returned.
    asks(CG_MAJESTY_PRIOR_PANEL, GC_MAJESTY_PRIOR_PANEL, [=](const auto& reply) {
      rows->setItems(reply.rows);
      total->setText(tr("majesty.total") + ":" + std::to_string(reply.total));
    });
  }
};
const ViewClass<MajestyAttackInfoDialog> majestyAttackInfoDialog{WINDOW_MAJESTY_OWNINFO};

// Sets the player's strength against that of another lord, source by source. In each row value1
// belongs to the player and value2 to the opponent.
class MajestyAttackCompareDialog final : public DialogFlat {
 public:
  MajestyAttackCompareDialog()
      : DialogFlat({.title = "majesty.comparePrior",
                    .width = 550,
                    .height = 582,
                    .textures = "mainCity",
                    .textureID = 42}) {}

 private:
  void initialize() override {
    // Colours a number by its rival: 120 against 100 is GOOD, and 100 against 120 is VALUE. Equal
    // numbers are VALUE on both sides, so neither stands out.
    auto against = [](i32 one, i32 other) {
      return Cell(std::to_string(one), one > other ? Ink::GOOD : Ink::VALUE);
    };
    addImage({235, 58, 80, 48}, "vs");
    rows_ = addTable<Source>(
        {18, 106, 514, 380},
        {{"majesty.opponent", 1, [=](const Source& row) { return against(row.value2, row.value1); }},
         {"majesty.source", 1, &Source::name},
         {"majesty.self", 1, [=](const Source& row) { return against(row.value1, row.value2); }}},
        {.rowHeight = 37});
    addPanel({18, 494, 514, 72}, Panel::Lit);
    other_ = addLabel({18, 502, 171}, {}, {.style = Looks::WARNING, .align = Align::Center});
    addLabel({189, 502, 171}, "majesty.total", {.style = Looks::HEADING, .align = Align::Center});
    own_ = addLabel({360, 502, 171}, {}, {.style = Looks::GOOD, .align = Align::Center});
    arrow_ = addImage({390, 534, 24, 24}, "c_upArrow", {.hidden = true});
    difference_ = addLabel({420, 534, 110}, {}, {.style = Looks::SMALL});
    takes(COMPARISON_WITH_LORD, [this](const Long& roleId) { roleId_ = roleId; });
    // The id is read when the request goes out, after the opening has delivered it to the handler
    // above.
    asks([this] { CG_MAJESTY_PRIOR_VS_PANEL(roleId_); }, GC_MAJESTY_PRIOR_VS_PANEL,
         &MajestyAttackCompareDialog::fill);
  }

  void fill(const Of<GC_MAJESTY_PRIOR_VS_PANEL>& reply) {
    // Positive when the player is ahead. With 900 against 1200 it is -300, which is shown as 300
    // with the down arrow, so the arrow alone carries the sign.
    const i64 lead = i64{reply.ownTotal} - reply.otherTotal;
    rows_->setItems(reply.rows);
    other_->setText(std::to_string(reply.otherTotal));
    own_->setText(std::to_string(reply.ownTotal));
    difference_->setText(std::to_string(std::abs(lead)));
    // A lead of 0 also picks the down arrow here, but the next line hides it.
    arrow_->setTexture(texture(lead > 0 ? "c_upArrow" : "c_downArrow"));
    arrow_->setVisible(lead != 0);
  }

  Long roleId_;
  Table<Source>* rows_ = nullptr;
  GLabel *other_ = nullptr, *own_ = nullptr, *difference_ = nullptr;
  GImage* arrow_ = nullptr;
};
const ViewClass<MajestyAttackCompareDialog> majestyAttackCompareDialog{WINDOW_MAJESTY_COMPARE};

// The player's amount of a currency.
class MyallInfoItem final : public RowOf<i32> {
 public:
  MyallInfoItem() {
    setSize(376, 40);
    // The tip is given as a function, so it looks up the description for the current type_ when
    // needed. A fixed text would be made before fill has set a type.
    TipManager::registTip(info_, [this] { return ResourceDescManager::getDesc(type_); });
    info_->addImage({0, 0, 30, 30}, "chakannew");
  }

 private:
  void fill(const i32& type) override {
    type_ = type;
    // Shades every other row, starting with the first, because index 0 is even.
    shade_->setVisible(index() % 2 == 0);
    name_->setText(CapitalType::getName(type) + ":");
    // The sign for more information is hidden for a currency without a description, which would
    // have an empty tip.
    info_->setVisible(!ResourceDescManager::getDesc(type).empty());
    // The cast makes std::to_string print a whole number. A floating-point count of 1234 would
    // otherwise read 1234.000000.
    amount_->show(texture(CapitalType::getIcon(type)),
                  std::to_string(static_cast<i64>(CapitalType::getCount(type))));
  }

  // Kept for the tip, which is asked for long after fill has returned.
  i32 type_ = 0;
  // Declared first, so it is added before the other parts of the row and lies behind them.
  GImage* shade_ = addPanel({0, 0, 376, 40}, Panel::Plate);
  Group* info_ = addGroup({6, 5});
  GLabel* name_ = addLabel({40, 0, 164, 40}, {}, {.align = Align::Right, .shrinks = true});
  Amount* amount_ = addAmount({212, 5, 160});
};

class MyallInfoDialog final : public DialogFlat {
 public:
  MyallInfoDialog() : DialogFlat({.title = "MyResource.myresourceTxt", .width = 412, .height = 582}) {}

 private:
  void initialize() override { rows_ = addList<MyallInfoItem>({18, 64, 376, 500}, {.selectable = false}); }

  void onOpen() override {
    // Rows appear in the order of this list. Each number is passed to CapitalType for its name,
    // icon and count, so it has to be a type known there.
    const List<i32> kinds{2,  3,  4,  5,  6,  7,  8,  9,  11, 13, 16, 17,
                          26, 28, 35, 36, 38, 41, 42, 46, 47, 49, 50, 51};
    rows_->reset();
    rows_->setItems(kinds);
    // A change of any one of these currencies refreshes the whole list. The subscriptions last
    // while the dialog is open, so they are made anew on each opening.
    for (const i32 kind : kinds) CapitalType::follow(kind, whileOpen(), [this] { rows_->refresh(); });
  }

  GList* rows_ = nullptr;
};
const ViewClass<MyallInfoDialog> myallInfoDialog{WINDOW_MAJESTY_RESOURCE};

}  // namespace

}  // namespace game
