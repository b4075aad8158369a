/*
 * Shows the lord's portrait, name, level, experience, season and five resources in the header. The
 * constructor lays out the elements and binds each to its value in the player model, so later
 * changes appear without a call from outside. Taps go to invisible areas above the pictures, which
 * open a window or send a request. onRefresh repeats part of this by hand after a change of
 * account.
 */
#include "game/module/home/faceui/header.h"

#include "engine/controls/touch_tools.h"
#include "framework/util/number_formatter.h"
#include "game/component/g_progress_bar.h"
#include "game/component/kit.h"
#include "game/component/swell.h"
#include "game/constant/others_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/home/faceui/face_menu.h"
#include "game/net/message/majesty.h"
#include "game/net/message/season.h"

namespace game {
namespace {

const LabelLook SMALL{.style = Looks::TINY, .align = Align::Center};

// Adds an invisible button.
void addTap(Group& at, const Text& name, const Rect& place, std::function<void()> call) {
  auto* spot = at.put({place.x, place.y}, make<Container>());
  // The quad is fully transparent; it only gives the empty container an area that can be tapped.
  spot->add<Quad>(place.width, place.height, 0, 0.f);
  UIModelLocator::instance().addUI(name, spot);
  whenTapped(spot, &at, std::move(call));
}

// The lord's resources. An amount is red if its store is full; gold has no limit and can be bought.
using P = PlayerModelLocator;
// `amount` and `limit` point to fields of the player model. Both are null for gold, and addPurse
// recognises gold by the missing amount.
constexpr struct Purse {
  i32 type;
  double P::*amount = nullptr;
  i32 P::*limit = nullptr;
} PURSES[] = {{CapitalType::GOLD},
              {CapitalType::SILVER, &P::silver, &P::silverMax},
              {CapitalType::WOOD, &P::wood, &P::woodMax},
              {CapitalType::FOOD, &P::food, &P::foodMax},
              {CapitalType::STEEL, &P::steel, &P::steelMax}};

void addPurse(Group& at, const Purse& purse) {
  const bool isGold = !purse.amount;
  at.addImage({0, 2}, "face_purse");
  at.addImage({-4, -2, 36, 36}, CapitalType::getIcon(purse.type));
  if (isGold) at.addImage({98, 4}, "face_more");
  auto* label =
      at.addLabel({isGold ? 22.f : 30, 2, 86, 30}, {}, {.style = Looks::SMALL, .align = Align::Center});
  addTap(at, "face_purse_" + std::to_string(purse.type), {0, -8, 124, 46},
         [isGold] { openFace(isGold ? OthersType::GROUP_VERY : WindowType::GROUP_RES_INFO); });

  // `purse` is captured by reference, which is only valid because it is an element of the static
  // PURSES table. A temporary would be gone when the binding calls this.
  auto show = [label, &purse, isGold] {
    constexpr double EXACT_BELOW = 100'000;
    const double amount = std::floor(CapitalType::getCount(purse.type));
    // Gold is exact below 100,000: 99,999 is written in full, while 100,000 is already rounded.
    // The other resources are always rounded.
    label->setText(isGold && amount < EXACT_BELOW ? std::to_string(static_cast<i64>(amount))
                                                  : NumberFormatter::formatRound(amount));
    // Gold must be tested first, as its null pointers can't be followed. A store counts as full
    // when the amount equals the limit.
    label->setColor(isGold                                            ? Ink::AMOUNT
                    : player().*purse.amount >= player().*purse.limit ? Ink::WARNING
                                                                      : Ink::VALUE);
  };
  // Mutable because `rise` is kept inside the listener and used again at every change.
  CapitalType::follow(purse.type, label, [show, &purse, rise = RiseSign(label)]() mutable {
    show();
    rise.show(CapitalType::getCount(purse.type));
  });
  // A new limit can change the colour while the amount stays the same, so it is followed too.
  if (purse.limit) player().bind(player().*purse.limit, label, show);
}

}  // namespace

Header::Header() {
  addImage({0, 8}, "face_header", {.touchable = false});
  portrait_ = addIcon({12, 20, 92, 92});
  portrait_->setCircleMask(Rect{0, 0, 92, 92});
  addImage({35, 100}, "face_level", {.touchable = false});
  level_ = addLabel({35, 100, 46, 26}, {}, SMALL);
  name_ = addLabel({118, 26, 150, 26}, {}, {.style = Looks::SMALL, .color = Ink::BRIGHT, .shrinks = true});
  addImage({118, 58}, "face_vip", {.touchable = false});
  vip_ = addLabel({118, 58, 62, 24}, {},
                  {.style = Looks::TINY, .color = Ink::PAPER_BODY, .align = Align::Center});
  experience_ = addBar({118, 90, 196, 12}, StyleManager::STYLE_PROGRESSBAR_EXP);
  season_ = addImage({276, 26}, "face_season1");
  addTap(*this, "face_lord", {0, 8, 112, 118},
         [] { MajestyCGMessage::CG_MAJESTY_PANEL(player().roleUUIDStr); });
  addTap(*this, "face_vip", {118, 54, 62, 32}, [] { openFace(OthersType::GROUP_VERY); });
  addTap(*this, UINameType::TIP_SEASON, {272, 22, 44, 44},
         [] { SeasonCGMessage::CG_SHOW_SEASON_EXPLAIN_PANEL(); });

  // exchange returns the old x and then advances it, so the five purses stand at 356, 490, 624,
  // 758 and 892.
  float x = 356;
  for (const Purse& purse : PURSES) addPurse(*addGroup({std::exchange(x, x + 134), 8}), purse);

  // Either value can decide the portrait, so both lead to showPortrait.
  player().bind(player().hairImg, this, &Header::showPortrait);
  player().bind(player().icon, this, &Header::showPortrait);
  player().bind(player().name, this, &Header::showName);
  player().bind(player().level, level_, &GLabel::setText);
  player().bind(player().vipLevel, this, [this] { vip_->setText(tr("face.vip", player().vipLevel)); });
  player().bind(player().currentExp, this, &Header::showExperience);
  player().bind(player().expMax, this, &Header::showExperience);
  player().bind(player().season, this, &Header::showSeason);
  NResponder::add(ApplicationCMD::GC_SEASON_EXPLAIN_PANEL, this,
                  [](const auto& reply) { explainSeason(reply.texts); });
}

// Covers the parts that have a method of their own; level, VIP level and resources rely on their
// bindings alone.
void Header::onRefresh() {
  showPortrait();
  showName();
  showExperience();
  showSeason();
}

// Changing the look only changes `icon`; `hairImg` is the face selected when the lord was created.
void Header::showPortrait() {
  // An icon of 0 means that no look was chosen: icon 0 with hairImg 12 shows 12, and icon 30 shows
  // 30.
  const i32 look = player().icon != 0 ? player().icon : player().hairImg;
  portrait_->setSource(ResourcePath::getCharacterHeadImage(look));
}

void Header::showName() { name_->setText(player().getRoleNameExceptServerName()); }

void Header::showExperience() { experience_->show(player().currentExp, player().expMax); }

void Header::showSeason() {
  const i32 season = player().season;
  // Only seasons 1 to 4 have a picture. The texture is looked up only while the image is visible,
  // so other numbers never reach the picture family.
  season_->setVisible(season >= 1 && season <= 4);
  if (season_->visible()) season_->setTexture(texture(PictureFamily{"face_season", "face_season1"}[season]));
}

// An empty reply shows no tip.
void Header::explainSeason(const List<Markup>& texts) {
  if (!texts.empty()) TipManager::tip(StringUtil::join(texts, "\n"), 0, "");
}

}  // namespace game
