/*
 * Runs four dialogs for the look of a lord: picking an avatar, picking a skin of one hero,
 * unlocking the lord's own skins, and unlocking, wearing or taking off titles. The server supplies
 * each list, and the CHANGE event of the list decides which buttons can be used for the chosen
 * entry. Buttons send a request with the id of that entry. An avatar that belongs to a hero leads
 * from the first dialog to the second, and a choice made there closes both.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/majesty/openings.h"
#include "game/net/message/skin.h"
#include "game/net/message/title.h"

namespace game {
namespace {

using namespace MajestyCGMessage;
using namespace MajestyGCMessage;
using namespace SkinGCMessage;
using namespace TitleCGMessage;
using Look = MajestySimpleModelData;

// For a hero, only skins that the player owns can be selected.
template <bool MUST_BE_OWNED>
struct MajestyAvatarItem final : RowOf<Look> {
  MajestyAvatarItem() {
    setSize(152, 152);
    addChoiceGlow();
  }
  void fill(const Look& look) override {
    // With MUST_BE_OWNED false this is true for every look, so hasGot is not consulted. With it
    // true, a look with hasGot 0 is drawn at light 0.3 and the row is disabled. Both values are
    // set on each fill, so a row filled again loses its earlier dimming.
    const bool canBeChosen = !MUST_BE_OWNED || look.hasGot != 0;
    head->setSource(ResourcePath::getHeroHeadImage(look.headIconId));
    ColorUtil::addDisplayObjectLight(head, canBeChosen ? 1 : 0.3f);
    setEnabled(canBeChosen);
    setName("look" + std::to_string(look.id));
  }
  ItemIcon* head = addItem({12, 12, 128, 128});
};

class MajestyAvatarChangeWindow final : public DialogFlat {
 public:
  MajestyAvatarChangeWindow()
      : DialogFlat({.title = "majesty.avatars",
                    .width = 1075,
                    .height = 638,
                    .textures = "mainCity",
                    .textureID = 42,
                    .releasesTextures = true}) {}

 private:
  void initialize() override {
    addPanel({40, 66, 995, 480});
    looks_ = addList<MajestyAvatarItem<false>>({66, 74, 944, 464},
                                               {.kind = ListLayout::Kind::TiledRows, .gap = 4});
    looks_->addEventListener(CHANGE, this, [this] { change_->setEnabled(looks_->chosen<Look>()); });
    addLabel({50, 574, 780}, "majesty.changeTip", {.style = Looks::HINT, .shrinks = true});
    change_ = addButton({866, 560}, "majesty.changeAvatar2", &MajestyAvatarChangeWindow::change,
                        {.enabled = false});
    asks(CG_MAJESTY_MODEL_LIST, GC_MAJESTY_MODEL_LIST, [this](const auto& reply) {
      looks_->reset();
      looks_->setItems(reply.models);
    });
  }

  void onOpen() override { looks_->reset(); }

  // Runs from change_, which is enabled only while a look is chosen, so the pointer is used
  // without a null test. The look is copied first, which keeps its id usable after hide().
  void change() {
    const Look look = *looks_->chosen<Look>();
    // A hero entry sends no request here. The whole look is handed to MajestyAvatarDialog, which
    // asks for the skins of that hero.
    if (look.modelType == LookKind::OF_HERO)
      return WindowManager::showWindow(LOOKS_OF_HERO, look, Shown::OnTop);
    // The window stays open in one case: a TO_BE_GOT look with hasGot 0. The request below is sent
    // in either case.
    if (look.modelType != LookKind::TO_BE_GOT || look.hasGot != 0) hide();
    CG_MAJESTY_MODEL_CHANGE(look.id);
  }

  GList* looks_ = nullptr;
  GButton* change_ = nullptr;
};
const ViewClass<MajestyAvatarChangeWindow> majestyAvatarChangeWindow{WindowType::WINDOW_MAJESTY_AVATARS,
                                                                     STAYS};

class MajestyAvatarDialog final : public DialogFlat {
 public:
  MajestyAvatarDialog()
      : DialogFlat({.title = "majesty.changeTitle", .width = 820, .height = 378, .closesOutside = true}) {}

 private:
  void initialize() override {
    looks_ = addList<MajestyAvatarItem<true>>(
        {91, 80, 638, 152}, {.kind = ListLayout::Kind::Horizontal, .gap = 10, .arrows = true});
    looks_->addEventListener(CHANGE, this, [this] { change_->setEnabled(looks_->chosen<Look>()); });
    addLabel({40, 248, 740}, "majesty.changeSkinTip", {.style = Looks::HINT, .align = Align::Center});
    change_ = addButton({326, 298}, "majesty.change", &MajestyAvatarDialog::change, {.enabled = false});
    takes(LOOKS_OF_HERO, [this](const Look& hero) { heroId_ = hero.id; });
    // The id is read when the request is sent, not while the dialog is being set up, so it is the
    // one that came with the latest opening.
    asks([this] { CG_MAJESTY_HERO_MODEL_LIST(heroId_); }, GC_MAJESTY_HERO_MODEL_LIST,
         [this](const auto& reply) { offer(reply.models); });
  }

  // Empties the list at once, so the skins of the hero shown before do not stay visible until the
  // new reply arrives.
  void onOpen() override { offer({}); }

  void offer(const List<Look>& looks) {
    looks_->reset();
    looks_->setItems(looks);
  }

  // Depends on change_ being enabled only with a choice. The id is taken before hide(), because
  // the pointer leads into the list of a dialog that is about to close. The avatar window
  // underneath is closed as well, since the choice made here also settles the one begun there.
  void change() {
    const i32 id = looks_->chosen<Look>()->id;
    hide();
    WindowManager::hideWindow(WindowType::WINDOW_MAJESTY_AVATARS);
    CG_MAJESTY_MODEL_CHANGE(id);
  }

  i32 heroId_ = 0;
  GList* looks_ = nullptr;
  GButton* change_ = nullptr;
};
const ViewClass<MajestyAvatarDialog> majestyAvatarDialog{WindowType::WINDOW_MAJESTY_SELECT_AVATAR};

struct ImageryHeadItem final : RowOf<LordSkinData> {
  ImageryHeadItem() {
    setSize(130, 130);
    addChoiceGlow();
  }
  void fill(const LordSkinData& skin) override {
    head->setSource(ResourcePath::getHeroHeadImage(skin.skinIconId));
    // A skin that is not owned is gray but can still be chosen, unlike in MajestyAvatarItem,
    // because choosing it is the way to the unlock button.
    ColorUtil::showGray(head, skin.hasGot == 0);
  }
  ItemIcon* head = addItem({8, 8, 114, 114});
};

// The lord's own skins.
class ImageryDialog final : public DialogFlat {
 public:
  ImageryDialog() : DialogFlat({.title = "ImageryDialog.titles", .width = 800, .height = 600}) {}

  // The skins are kept in skins_ as well as in the list, because onUnlocked changes one of them
  // and passes them on again.
  void fill(const Of<GC_LORD_SKIN_LIST>& reply) {
    skins_ = reply.skins;
    list_->setItems(skins_);
  }

 private:
  void initialize() override {
    addPanel({20, 64, 150, 516});
    list_ =
        addList<ImageryHeadItem>({30, 72, 130, 500}, {.keepsChoice = by<&LordSkinData::skinId>, .empty = {}});
    list_->addEventListener(CHANGE, this, &ImageryDialog::describe);
    addPanel({180, 64, 600, 516}, Panel::Raised);
    portrait_ = addIcon({291, 100, 377, 355});
    name_ = addTitle({280, 74, 400}, {});
    text_ = addLabel({200, 462, 560}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    // The callback uses the choice without a null test. This holds because describe shows the
    // button only for a chosen skin with hasGot 0.
    unlock_ = addButton({396, 510}, "ImageryDialog.unlock",
                        [this] { SkinCGMessage::CG_LORD_SKIN_UNLOCK(list_->chosen<LordSkinData>()->skinId); },
                        {.hidden = true});
    owned_ = addLabel({200, 522, 560}, "ImageryDialog.openinfo",
                      {.style = Looks::GOOD, .align = Align::Center, .hidden = true});
    hears(GC_LORD_SKIN_UNLOCK, &ImageryDialog::onUnlocked);
  }

  void onClose() override { list_->reset(); }

  // Shows the unlock button for a skin with hasGot 0 and the owned text for other values. Without
  // a choice both are hidden, and the portrait, name and text keep their last content.
  void describe() {
    const auto* skin = list_->chosen<LordSkinData>();
    unlock_->setVisible(skin && skin->hasGot == 0);
    owned_->setVisible(skin && skin->hasGot != 0);
    if (!skin) return;
    subject_.turnTo(skin->skinId, {unlock_});
    name_->setText(skin->skinName);
    portrait_->setSource(ResourcePath::getHeroHalfImage(skin->skinIconId));
    text_->setText(skin->desc);
  }

  // Updates the stored skin instead of asking for a new list, then hands the list over again so
  // that the rows are filled with the new state. A result other than 1 or an id that is not in
  // skins_ changes nothing.
  void onUnlocked(const Of<GC_LORD_SKIN_UNLOCK>& reply) {
    auto skin = std::ranges::find(skins_, reply.skinId, &LordSkinData::skinId);
    if (reply.result != 1 || skin == skins_.end()) return;
    skin->hasGot = 1;
    list_->setItems(skins_);
  }

  List<LordSkinData> skins_;
  Subject subject_;
  GList* list_ = nullptr;
  GIcon* portrait_ = nullptr;
  GLabel *name_ = nullptr, *text_ = nullptr, *owned_ = nullptr;
  GButton* unlock_ = nullptr;
};
// The reply with the skins opens this window and goes to fill. The imagery button of the majesty
// window sends the request for it.
const ViewClass<ImageryDialog> imageryDialog{
    WindowType::WINDOW_CHANGEIMAGERY,
    opensOn(GC_LORD_SKIN_LIST, &ImageryDialog::fill, {.shown = Shown::OnTop})};

// Depends on the numeric order of TitleState: a state with a value up to OWNED counts as owned.
// Keep this in mind when adding or renumbering states.
bool isOwned(const TitleInfoMsgData& title) { return title.titleState <= TitleState::OWNED; }

// Splits hours into days and a rest, leaving out a part that is zero: 50 gives 2 days and 2 hours,
// 48 gives 2 days, 5 gives 5 hours. Zero and negative values give the text for no time.
Text spanOf(i32 hours) {
  if (hours <= 0) return tr("titleInfo.noTime");
  const Text days = hours >= 24 ? std::to_string(hours / 24) + tr("titleInfo.days") : Text();
  return hours % 24 > 0 ? days + std::to_string(hours % 24) + tr("titleInfo.hours") : days;
}

// A duration from 0 up is a limited title. Once owned, it shows what is left, with seconds cut
// down to full hours: 7199 becomes 1 hour, and 3599 becomes 0 and so the text for no time. Before
// that it shows the whole duration, which is already in hours. A duration of -1 never ends, and
// other negative values get a label of their own.
Text lifeOf(const TitleInfoMsgData& title) {
  constexpr i32 FOR_EVER = -1;
  if (title.duration >= 0)
    return isOwned(title) ? tr("titleInfo.timeoutLabel", spanOf(title.leftTime / 3600))
                          : spanOf(title.duration);
  if (title.duration != FOR_EVER) return tr("titleInfo.timeoutLabel4");
  return isOwned(title) ? tr("titleInfo.timeoutLabel2") : tr("titleInfo.timeoutLabel3");
}

struct TitleItemRenderer final : RowOf<TitleInfoMsgData> {
  TitleItemRenderer() {
    setSize(280, 92);
    addChoiceGlow();
  }
  void fill(const TitleInfoMsgData& title) override {
    icon->setSource(ResourcePath::getTitleIcon(title.titleIcon));
    ColorUtil::showGray(icon, !isOwned(title));
    worn->setVisible(title.titleState == TitleState::WORN);
    setName("title" + std::to_string(title.titleId));
  }
  // Members are initialised in the order written, so the card is added before the icon and the
  // tick that share its area.
  GImage* card = addPanel({0, 0, 280, 92}, Panel::Card);
  GIcon* icon = addIcon({20, 10, 240, 72});
  GImage* worn = addImage({244, 6, 30, 30}, "tick");
};

class TitleInfoDialog final : public TextureWindow {
 public:
  TitleInfoDialog() : TextureWindow({.textures = "mainCity", .textureID = 42, .releasesTextures = true}) {}

 private:
  void initialize() override {
    constexpr i32 HELP = 152;
    addPanel({0, 0, 1100, 640}, Panel::Window);
    addTitle({350, 16, 400}, "majesty.titleInfoBtn");
    addClose({1040, 14});
    addImage({20, 66, 470, 554}, "majesty_screen");
    portrait_ = addIcon({27, 188, 456, 429});
    icon_ = addIcon({105, 84, 300, 90});
    count_ = addLabel({506, 70, 400}, {}, {.style = Looks::HEADING});
    addPanel({500, 106, 584, 300});
    titles_ = addList<TitleItemRenderer>(
        {508, 112, 568, 288},
        {.kind = ListLayout::Kind::TiledRows, .gap = 4, .keepsChoice = by<&TitleInfoMsgData::titleId>});
    titles_->addEventListener(CHANGE, this, &TitleInfoDialog::describe);
    auto* details = addColumn({512, 420, 560}, {.gap = 10});
    effect_ = details->addPair({.width = 560}, "titleInfo.titleBuffLabel", {}, {.color = Ink::GOOD});
    source_ = details->addPair({.width = 560}, "titleInfo.titleGetLabel");
    life_ = details->addPair({.width = 560}, "titleInfo.useTime1");
    unlock_ = addButton({620, 562}, "titleInfo.unlockBtn", [this] { CG_UNLOCK_TITLE(chosen()->titleId); },
                        {.hidden = true});
    // Takes the same place as unlock_. The two never show together, because describe ties them to
    // different states.
    use_ = addButton({620, 562}, "titleInfo.useBtn", [this] { CG_USE_TITLE(chosen()->titleId); },
                     {.hidden = true});
    worn_ = addGroup({}, {.hidden = true});
    worn_->addStamp({640, 564}, "titleInfo.worn");
    worn_->addButton({820, 562}, "titleInfo.takeoffBtn", CG_REMOVE_TITLE, {.style = Looks::SECOND_BUTTON});
    addHelp({984, 14}, HELP, "titleInfo.helpTitle");
    // No reply is named here, because the titles arrive as an untyped Value under an application
    // command. The handler below converts it to a list.
    asks(CG_REQUEST_TITLE_PANEL);
    hears(ApplicationCMD::GC_TITLE_INFO_PANEL,
          [this](const Value& titles) { fill(*titles.as<List<TitleInfoMsgData>>()); });
  }

  // The list keeps its choice by titleId when its items are replaced, so the choice of the last
  // visit has to be dropped here to start at the first title.
  void onOpen() override {
    titles_->reset();
    titles_->setSelectedIndex(0);
  }

  // Updates the majesty window below, unless all windows are closing.
  void onClose() override {
    // The zero delay moves the test behind the current closing calls. Tested at once, the majesty
    // window could still count as open although it is about to close too.
    setTimeout(this, 0, [] {
      if (WindowManager::isOpen(WindowType::WINDOW_MAJESTY)) CG_MAJESTY_PANEL(player().roleUUIDStr);
    });
  }

  // Null while nothing is chosen. The callbacks of unlock_ and use_ skip the test, because
  // describe hides both buttons in that case.
  const TitleInfoMsgData* chosen() const { return titles_->chosen<TitleInfoMsgData>(); }

  void fill(const List<TitleInfoMsgData>& titles) {
    count_->setText(tr("titleInfo.titleNum") + outOf(std::ranges::count_if(titles, isOwned), titles.size()));
    portrait_->setSource(ResourcePath::getCharacterHalfImage(player().icon));
    titles_->setItems(titles);
  }

  // Shows at most one of the three controls, according to the state of the title. Without a choice
  // all three are hidden and the texts stay as they were.
  void describe() {
    const TitleInfoMsgData* title = chosen();
    worn_->setVisible(title && title->titleState == TitleState::WORN);
    use_->setVisible(title && title->titleState == TitleState::OWNED);
    unlock_->setVisible(title && title->titleState == TitleState::NOT_OWNED);
    if (!title) return;
    subject_.turnTo(title->titleId, {unlock_, use_});
    icon_->setSource(ResourcePath::getTitleIcon(title->titleIcon));
    effect_->setText(title->titleDesc);
    source_->setText(title->titleGetDesc);
    // The caption changes together with the value: lifeOf gives the time left for an owned title
    // and the full duration for one still to be gained.
    life_->setTitle(isOwned(*title) ? tr("titleInfo.useTime1") : tr("titleInfo.useTime2"));
    life_->setText(lifeOf(*title));
  }

  Subject subject_;
  GIcon *portrait_ = nullptr, *icon_ = nullptr;
  GLabel* count_ = nullptr;
  GList* titles_ = nullptr;
  SimpleLabel *effect_ = nullptr, *source_ = nullptr, *life_ = nullptr;
  GButton *unlock_ = nullptr, *use_ = nullptr;
  Group* worn_ = nullptr;
};
const ViewClass<TitleInfoDialog> titleInfoDialog{WindowType::WINDOW_CHANGE_TITLE};

}  // namespace

}  // namespace game
