/*
 * Lets the player look through the skins of one hero, unlock them and choose the one he wears. The
 * opening sets the hero, the request for the list uses his heroID, and the reply fills the list.
 * Selecting a row updates the large picture, the description and the button. A tap on the button
 * only sends a request; the rows change when the server's reply reaches replace().
 */
#include "game/component/kit.h"
#include "game/constant/sex.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/hero/openings.h"
#include "game/net/message/skin.h"

namespace game {
namespace {

using namespace SkinCGMessage;
using namespace SkinGCMessage;

constexpr i32 HELP = 74;
enum SkinState { LOCKED, OWNED, WORN };
constexpr StateLook BUTTON[] = {
    {LOCKED, "HeroSkin.unlock"}, {OWNED, "HeroSkin.use"}, {WORN, "HeroSkin.binguse", false}};

// The skin with skinId 0 is not locked whatever its unlock says. For others the lock comes first:
// unlock 0 gives LOCKED even if show is 1.
SkinState stateOf(const HeroSkinData& skin) {
  if (skin.skinId != 0 && skin.unlock == 0) return LOCKED;
  return skin.show == 0 ? OWNED : WORN;
}

struct SkinRender final : RowOf<HeroSkinData> {
  SkinRender() {
    setSize(231, 137);
    addChoiceGlow();
  }
  void fill(const HeroSkinData& skin) override {
    picture->setSource(ResourcePath::getHeroHalfImage(skin.skinIcon));
    ColorUtil::showGray(picture, stateOf(skin) == LOCKED);
    name->setText(skin.skinName);
    lock->setVisible(stateOf(skin) == LOCKED);
    tick->setVisible(stateOf(skin) == WORN);
  }
  GImage* ground = addPanel({0, 0, 231, 137}, Panel::Card);
  GIcon* picture = addIcon({48, 4, 136, 128});
  GImage* plate = addPanel({6, 100, 219, 31}, Panel::Plate);
  GLabel* name =
      addLabel({12, 102, 207}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  // Lock and tick share one place, which works because stateOf() returns a single state.
  GImage* lock = addImage({184, 8}, "lockImg");
  GImage* tick = addImage({184, 8}, "tick");
};

// The skins of a hero.
class HeroSkinDialog final : public DialogFlat {
 public:
  HeroSkinDialog() : DialogFlat({.title = "HeroSkin.heroskin", .width = 955, .height = 590}) {}

 private:
  void initialize() override {
    scene_ = addIcon({280, 62, 655, 512});
    picture_ = addIcon({356, 62, HALF_WIDTH, HALF_HEIGHT});
    picture_->setTouchable(false);
    // Three rows fill a page exactly: 3 * 137 + 2 * 20 = 451.
    list_ = addList<SkinRender>({28, 90, 231, 451}, {.gap = 20, .pages = true, .empty = {}});
    list_->addEventListener(CHANGE, this, &HeroSkinDialog::showSkin);
    addPanel({280, 490, 655, 84}, Panel::Plate);
    about_ = addText({298, 502, 436, 62}, {}, {.style = Looks::SMALL, .html = true});
    button_ = addStateButton({752, 505}, BUTTON, &HeroSkinDialog::act);
    addHelp({886, 70}, HELP, "HeroSkin.skinExplain");

    takes(SKINS_OF_HERO, &HeroSkinDialog::choose);
    // Reads heroID_ when the request is sent, so choose() has to have run by then.
    asks([this] { CG_SKIN_LIST(heroID_); });
    hears(GC_SKIN_LIST, &HeroSkinDialog::fill);
    hears(GC_SKIN_UNLOCK, [this](const auto& reply) { replace({reply.skin}); });
    hears(GC_SKIN_SHOW, [this](const auto& reply) { replace(reply.skins); });
  }
  // Clears the view while the skins of the new hero are being requested.
  void choose(const Ref<UserHeroData>& chosen) {
    const Ref<UserHeroData> hero = heroOrFirst(chosen);
    heroID_ = hero ? hero->heroID : 0;
    scene_->setSource(ResourcePath::getBackgrounds(hero && hero->sex == Sex::WOMAN ? "skinBg2" : "skinBg1"));
    skins_.clear();
    showList(-1);
  }
  void fill(const Of<GC_SKIN_LIST>& reply) {
    // A reply for another hero is dropped only if the player has that hero; one with a heroId he
    // doesn't have is taken as the answer.
    const bool isLate = reply.heroId != heroID_ && player().getUserHeroDataByHeroID(reply.heroId) != nullptr;
    if (isLate) return;
    skins_ = reply.skins;
    showList(skins_.empty() ? -1 : 0);
  }
  // Overwrites skins with the same skinId in place, so order and selection stay; a skin not yet in
  // the list is not added.
  void replace(const List<HeroSkinData>& changed) {
    for (HeroSkinData& skin : skins_)
      for (const HeroSkinData& now : changed)
        if (now.skinId == skin.skinId) skin = now;
    showList(list_->selectedIndex());
  }
  // The index is passed in because the items are set anew before it is applied; -1 selects
  // nothing. The direct call of showSkin() updates the view even if the index is the same as
  // before.
  void showList(int selected) {
    list_->setItems(skins_);
    list_->setSelectedIndex(selected);
    showSkin();
  }
  void showSkin() {
    const auto* skin = list_->chosen<HeroSkinData>();
    picture_->setVisible(skin);
    about_->setVisible(skin);
    button_->setState(skin ? stateOf(*skin) : OWNED);
    if (!skin) return;
    subject_.turnTo(skin->skinId, {button_});
    picture_->setSource(ResourcePath::getHeroHalfImage(skin->skinIcon));
    const char* color = stateOf(*skin) == LOCKED ? ColorUtil::RED_STRING : ColorUtil::GREEN_STRING;
    about_->setText(skin->skinId == 0 ? Text(skin->desc) : ColorUtil::addHtmlColor(color, skin->desc));
  }
  // Unlocking names just the skin, wearing also the hero. Skin 0 can only take the second way, as
  // it is not locked.
  void act() {
    const auto* skin = list_->chosen<HeroSkinData>();
    if (!skin) return;
    if (stateOf(*skin) == LOCKED)
      CG_SKIN_UNLOCK(skin->skinId);
    else
      CG_SKIN_SHOW(heroID_, skin->skinId);
  }

  i32 heroID_ = 0;
  Subject subject_;
  List<HeroSkinData> skins_;
  GIcon *scene_ = nullptr, *picture_ = nullptr;
  GList* list_ = nullptr;
  GLabel* about_ = nullptr;
  StateButton* button_ = nullptr;
};
const ViewClass<HeroSkinDialog> heroSkinDialog{WindowType::WINDOW_HERO_SKIN};

}  // namespace
}  // namespace game
