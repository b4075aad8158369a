/*
 * Fills the tavern's detail panels for military and civil heroes and turns their buttons into
 * requests. updateView() of a panel calls OfferPanel::show() for the common part and stops if that
 * returns false. show() also stores the id, lock state and price, which hire() and fire() read on
 * a later click. A promotion takes a detour: askForNextForm() requests the hero's next state, and
 * showNextForm() opens the preview when the reply arrives.
 */
#include "game/module/heroes/pub/pub_panels.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/ui_name_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/pub/hero_to_item_manager.h"
#include "game/resource/resource_path.h"
#include "game/service/hero_dismissal.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HeroCGMessage;

// Sizes for two or three buttons on one line. The widths add up to 2 * 200 = 400 or 3 * 140 = 420,
// which leaves space for gaps and margins in the panel's 490.
constexpr Rect ONE_OF_TWO{0, 0, 200, 54}, ONE_OF_THREE{0, 0, 140, 54};

// The lock state selects the row of the card table, so a locked hero needs a different entry from
// an unlocked one. A card of 0 means that the table has no entry, and it is rejected before the
// bag is searched.
bool ownsNextCard(const UserCivilHeroInfoData& offer) {
  const i32 status =
      offer.extraInfo["locked"].toBool() ? HeroToItemManager::LOCKED : HeroToItemManager::UNLOCKED;
  const i32 card = HeroToItemManager::getWenguan(offer.realTempId, status);
  return card != 0 && items().getItemNumberByTemplateIdAndBagId(card) > 0;
}

// 0 if the hero does not belong to the player or is completely promoted.
i32 nextStepOf(const UserMilitaryHeroInfoData& offer) {
  // The player's hero may be found under either id of the offer, so the second is tried when the
  // first finds nothing.
  const UserHeroData* hero = player().getUserHeroDataByHeroID(offer.heroID);
  if (!hero) hero = player().getUserHeroDataByHeroID(offer.realTempId);
  if (!offer.hired || !hero || hero->hald) return 0;
  // The flags are checked from the latest step back to the earliest, so the furthest one reached
  // decides. A hero with waked and broke but without recd gets REINCARNATE.
  if (hero->recd) return GrowthStep::HALLOW;
  if (hero->broke) return GrowthStep::REINCARNATE;
  return hero->waked ? GrowthStep::BREAK_THROUGH : GrowthStep::AWAKEN;
}

}  // namespace

Text growthStepName(i32 step) {
  switch (step) {
    case GrowthStep::AWAKEN: return tr("pub.awakeBtn");
    case GrowthStep::BREAK_THROUGH: return tr("SuperiorWeapon.bagBtnBroke");
    case GrowthStep::REINCARNATE: return tr("Zhuansheng.zhuanshengBtn");
    case GrowthStep::HALLOW: return tr("Hald.huasheng");
    default: return {};
  }
}

void PubWgItem::fill(const UserCivilHeroInfoData& offer) {
  show(offer, offer.strategy);
  redPoint->setVisible(ownsNextCard(offer));
}

OfferPanel::OfferPanel(Parts* view, i8 heroType, const char* hireName, const Rect& button)
    : Group(view), heroType_(heroType) {
  addPanel({0, 0, 490, 640}, Panel::Window);
  content_ = addGroup({}, {.hidden = true});
  content_->addImage({14, 14}, "pub_alcove");
  picture_ = content_->addIcon({67, 14, ResourcePath::HALF_IMAGE_WIDTH_3, ResourcePath::HALF_IMAGE_HEIGHT_3});
  content_->addPanel({14, 318, 462, 46}, Panel::Plate);
  name_ = content_->addLabel({60, 323, 370}, {},
                             {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
  price_ = content_->addAmount({LEFT, 522, INNER}, {.caption = "pub.price", .align = Align::Center});
  lockedHint_ = content_->addLabel({LEFT, 526, INNER}, "pub.lockedHint",
                                   {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  buttons_ = content_->addRow({LEFT, 566}, {.gap = 7});
  // The main button does what the lock state suggests, and otherWay_ does the opposite. Both read
  // isLocked_ when clicked, so they follow the offer shown at that time.
  hire_ = content_->addButton({161, 566}, {}, [this] { hire(isLocked_); }, {.name = hireName});
  otherWay_ = content_->addButton({336, 566, 126}, {}, [this] { hire(!isLocked_); },
                                  {.style = Looks::SECOND_BUTTON, .hidden = true});
  // Has its own column aligned to the right, at the same height as buttons_. It therefore keeps
  // its place when a button of that row is hidden.
  fire_ = content_->addColumn({LEFT, 566, INNER}, {.align = Align::Right})
              ->addButton(button, "HeroWindow.fire", [this] { fire(); }, {.style = Looks::SECOND_BUTTON});
  setVisible(false);
}

// Fills the parts common to both kinds of heroes; the member pointer names the field that holds
// the picture's id. For null or an empty tile it hides the content and returns false before
// changing any stored value, so heroID_ and the rest still describe the previous offer.
template <class Offer>
bool OfferPanel::show(const Offer* offer, i32 Offer::*picture) {
  content_->setVisible(offer && offer->heroID != 0);
  if (!content_->visible()) return false;
  heroID_ = offer->heroID;
  isLocked_ = isLocked(*offer);
  // An unlocked military offer counts as certain only if its data contain the key "locked" at all.
  // Without the key the state is an assumption, and the second button can become available.
  isKnownFree_ = !isLocked_ && (heroType_ == HeroType::CIVIL || offer->extraInfo.json().has("locked"));
  picture_->setSource(ResourcePath::getHeroHalfImage(offer->*picture));
  ColorUtil::showGray(picture_, isLocked_);
  showName(name_, offer->name, offer->quality);
  price_->setVisible(!offer->hired && !isLocked_);
  lockedHint_->setVisible(isLocked_);
  currency_ = offer->hireCurrencyType;
  cost_ = offer->hireCost;
  price_->showCost(currency_, cost_);
  hire_->setLabel(isLocked_ ? tr("pub.unlock") : tr("pub.hire"));
  otherWay_->setLabel(isLocked_ ? tr("pub.hire") : tr("pub.unlock"));
  // Appears only for an offer that is not hired, whose hero has already been tried, and whose lock
  // state is not certain. For another hero the ids differ and it stays hidden.
  otherWay_->setVisible(!offer->hired && triedID_ == heroID_ && !isKnownFree_);
  hire_->setVisible(!offer->hired);
  fire_->setVisible(offer->hired);
  buttons_->setVisible(offer->hired);
  // Registers the buttons again, so that the tutorial finds those of the current panel.
  hire_->setName(hire_->name());
  fire_->setName(UINameType::BUTTON_PUB_FIRE);
  return true;
}

void OfferPanel::hire(bool isUnlocking) {
  // The id is copied, since the panel may show a different offer by the time the player has agreed
  // to the price.
  auto request = [this, isUnlocking, heroID = heroID_] {
    // If the hero is still shown and not hired a second after the request, the opposite action is
    // offered. triedID_ lets show() keep that button when the same offer is drawn again.
    setTimeout(this, 1000, [this, heroID] {
      triedID_ = heroID;
      otherWay_->setVisible(hire_->visible() && heroID_ == heroID && !isKnownFree_);
    });
    if (!isUnlocking) return CG_RECURIT_HERO(heroType_, heroID);
    (heroType_ == HeroType::CIVIL ? CG_CIVIL_UNLOCK : CG_HERO_UNLOCK)(heroID);
  };
  askIfGold(currency_, isUnlocking ? 0 : cost_, "consume.hireHero", {this, request});  // a card unlocks
}

// fireHero() asks for confirmation only for military heroes.
void OfferPanel::fire() {
  // Copies the type, id and name, so the confirmation dismisses the hero it names even if the
  // panel has changed. Military heroes skip the question here, otherwise the player would be asked
  // twice.
  auto dismiss = [heroType = heroType_, heroID = heroID_, name = name_->text()] {
    fireHero(heroType, heroID, name);
  };
  if (heroType_ == HeroType::MILITARY)
    dismiss();
  else
    askPlayer(tr("dialog.dialogFireHero", name_->text()), {this, dismiss});
}

MilitaryInfoPanel::MilitaryInfoPanel(Parts* view, i8 heroType)
    : OfferPanel(view, heroType, UINameType::BUTTON_PUB_COLLECT, ONE_OF_TWO) {
  govern_ = addValueLine(content_, {LEFT, 378, 196}, "HeroWindow.govern");
  brave_ = addValueLine(content_, {LEFT + INNER - 196, 378, 196}, "HeroWindow.brave");
  soldiers_ = addValueLine(content_, {LEFT, 414, INNER}, "pub.arm");
  skill_ = addValueLine(content_, {LEFT, 450, INNER}, "HeroWindow.skill");
  terrain_ = addValueLine(content_, {LEFT, 486, INNER}, "HeroWindow.terrain");
  grow_ = buttons_->addButton(ONE_OF_TWO, {}, [this] { askForNextForm(); }, {.name = "btn_growHero"});
}

void MilitaryInfoPanel::updateView(const UserMilitaryHeroInfoData* offer) {
  // Drops a pending request for the next form, so a late reply about the previous hero does not
  // open a preview for the new one. It comes before the early return, so it also applies to an
  // empty tile.
  hasAsked_ = false;
  if (!show<UserMilitaryHeroInfoData>(offer, &UserMilitaryHeroInfoData::modelID)) return;
  offer_ = *offer;
  govern_->setText(std::to_string(offer->govern));
  brave_->setText(std::to_string(offer->brave));
  soldiers_->setText(offer->soldierName);
  skill_->setText(offer->skillName + offer->skillSuffix);
  terrain_->setText(offer->terrainTalentName + offer->terrainTalentSuffix);
  showGrowth();
}

// Step 0 has no name, and the button is hidden. The step is computed from the player's current
// hero data, so it can change while offer_ stays the same.
void MilitaryInfoPanel::showGrowth() {
  const i32 step = nextStepOf(offer_);
  grow_->setLabel(growthStepName(step));
  grow_->setVisible(step != 0);
}

void MilitaryInfoPanel::askForNextForm() {
  hasAsked_ = true;
  CG_REQUEST_SHOW_TAVERN_MILITARY_HERO(offer_.heroID, heroType_, offer_.quality);
}

void MilitaryInfoPanel::showNextForm(const MilitaryHeroInfoData& next) {
  // Ignores replies that this panel has not asked for. Clearing the flag at the same time makes
  // one click open one preview at most.
  if (!std::exchange(hasAsked_, false)) return;
  // The step is determined again at this point, from the hero data at the time of the reply.
  // value1 is the offer on display and value2 the state just received.
  WindowManager::showWindow(
      PREVIEW_OF_GROWTH,
      {.windowType = heroType_ == HeroType::SPECIAL ? GrowthPreview::OF_SPECIAL_HERO : 1,
       .type = nextStepOf(offer_),
       .value1 = offer_,
       .value2 = UserMilitaryHeroInfoData(next)},
      Shown::OnTop);
}

CivilInfoPanel::CivilInfoPanel(Parts* view)
    : OfferPanel(view, HeroType::CIVIL, UINameType::BUTTON_PUB_CIVIL_COLLECT, ONE_OF_THREE) {
  strategy_ = addValueLine(content_, {LEFT, 378, INNER}, "pub.strategy");
  serves_ = addValueLine(content_, {LEFT, 414, INNER}, "pub.serves");
  about_ = content_->addText({LEFT, 450, INNER, 70}, {}, {.style = Looks::SMALL, .html = true});
  post_ = buttons_->addButton(ONE_OF_THREE, "CivilAwack.peizhi", [this] { post(); });
  wake_ = buttons_->addButton(ONE_OF_THREE, "pub.awakeBtn", [this] { CG_CIVIL_WAKE(heroID_); });
}

void CivilInfoPanel::updateView(const UserCivilHeroInfoData* offer) {
  if (!show<UserCivilHeroInfoData>(offer, &UserCivilHeroInfoData::headIconID)) return;
  offer_ = *offer;
  // Null if the civil hero serves nobody or if the lookup finds no such hero; the panel then shows
  // the word for none.
  const UserHeroData* served = player().getUserHeroDataByHeroID(offer->civilHero);
  strategy_->setText(offer->strategy + " " + levelText(offer->strategyLevel));
  serves_->setText(served ? served->name : tr("HeroWindow.none"));
  about_->setText(offer->strategyDescription);
  // Lies in the row that show() displays only for hired heroes, so this condition applies in
  // addition to that one.
  wake_->setVisible(hasUnknownCards || ownsNextCard(*offer));
}

void CivilInfoPanel::post() {
  // Set before the window opens; its closeDialog() resets the id to 0.
  player().curPubHeroId = heroID_;
  WindowManager::showWindow(POST_OF_CIVIL_HERO, offer_, Shown::OnTop);
}

}  // namespace game
