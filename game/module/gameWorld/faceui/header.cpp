/*
 * Shows the player's portrait, name, level, VIP level, experience and season beside a strip with
 * the capital. The constructor binds these to the player model, so a change there redraws its
 * part. A pushed season goes into the model first and reaches the badge through that binding. Taps
 * are caught by invisible areas laid over the pictures, apart from the drawing.
 */
#include "game/module/gameWorld/faceui/header.h"

#include "game/common/model/player_model_locator.h"
#include "game/component/capital.h"
#include "game/component/g_progress_bar.h"
#include "game/component/kit.h"
#include "game/constant/others_type.h"
#include "game/constant/window_type.h"
#include "game/module/gameWorld/faceui/face_menu.h"
#include "game/net/message/season.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

const LabelLook SMALL{.style = StyleManager::STYLE_BLACK_16, .align = Align::Center};
PlayerModelLocator& player() { return PlayerModelLocator::instance(); }

// Takes taps over a place without showing anything.
void addTap(Group& at, const Rect& place, std::function<void()> call) {
  // The quad has zero alpha but still takes touches. The listener holds it by plain pointer, since
  // an owning one stored in the quad's own listener would keep it alive.
  auto* spot = at.put({place.x, place.y}, make<Quad>(place.width, place.height, 0, 0.f));
  spot->addEventListener(TOUCH, &at, [spot, call = std::move(call)](TouchEvent& event) {
    // Acting on the end of the touch gives one call per tap, not one for each phase.
    if (event.getTouch(spot, TouchPhase::Ended)) call();
  });
}

}  // namespace

Header::Header() {
  addImage({0, 8}, "face_header", {.touchable = false});
  portrait_ = addIcon({12, 20, 92, 92});
  // The mask is in the icon's own coordinates, hence 0, 0 and not 12, 20.
  portrait_->setCircleMask(Rect{0, 0, 92, 92});
  addImage({35, 100}, "face_level", {.touchable = false});
  level_ = addLabel({35, 100, 46, 26}, {}, SMALL);
  name_ = addLabel({118, 26, 150, 26}, {}, {.style = StyleManager::STYLE_BLACK_20, .color = 0xFFE9B8});
  addImage({118, 58}, "face_vip", {.touchable = false});
  vip_ = addLabel({118, 58, 62, 24}, {},
                  {.style = StyleManager::STYLE_BLACK_16, .color = 0x3A1C05, .align = Align::Center});
  experience_ = addBar({118, 90, 196, 12}, StyleManager::STYLE_PROGRESSBAR_EXP);
  season_ = addImage({276, 26}, "face_season1");
  // Tap areas come after the pictures, so that they lie on top of them.
  addTap(*this, {0, 8, 112, 118}, [] { openFace(WindowType::WINDOW_MAJESTY); });
  addTap(*this, {118, 54, 62, 32}, [] { openFace(OthersType::GROUP_VERY); });
  addTap(*this, {272, 22, 44, 44}, [] { SeasonCGMessage::CG_SHOW_SEASON_EXPLAIN_PANEL(); });

  // Places inside the strip count from its corner: the tap area of 650 reaches from 352 to 1002 in
  // the header.
  auto* strip = addGroup({352, 4});
  strip->addImage({}, "face_capital", {.touchable = false});
  strip->put({12, 7}, make<Capital>());
  addTap(*strip, {0, 0, 650, 40}, [] { openFace(WindowType::GROUP_RES_INFO); });

  auto& model = player();
  model.bind(model.hairImg, this, &Header::showPortrait);
  model.bind(model.name, this, &Header::showName);
  model.bind(model.level, level_, &GLabel::setText);
  model.bind(model.vipLevel, this, [this] { vip_->setText(tr("face.vip", player().vipLevel)); });
  // The bar depends on both values, so either one redraws it; when both change, it is drawn twice.
  model.bind(model.currentExp, this, &Header::showExperience);
  model.bind(model.expMax, this, &Header::showExperience);
  model.bind(model.season, this, &Header::showSeason);
  NResponder::add(ApplicationCMD::GC_SEASON_EXPLAIN_PANEL, this, &Header::explainSeason);
  NResponder::add(ApplicationCMD::GC_PUSH_SEASON, this,
                  [](i32 season) { player().set(player().season, season); });
}

// Reads four parts anew; level and VIP level are left to their bindings.
void Header::onRefresh() {
  showPortrait();
  showName();
  showExperience();
  showSeason();
}

void Header::showPortrait() { portrait_->setSource(ResourcePath::getCharacterHeadImage(player().hairImg)); }
void Header::showName() { name_->setText(player().getRoleNameExceptServerName()); }

void Header::showExperience() {
  const auto& model = player();
  experience_->show(model.currentExp, model.expMax);
}

void Header::showSeason() {
  const i32 season = player().season;
  // Pictures are asked for seasons 1 to 4 alone. Season 3 takes face_season3, while 0 hides the
  // badge and skips the lookup, which would build a name outside that range.
  season_->setVisible(season >= 1 && season <= 4);
  if (season_->visible()) season_->setTexture(texture("face_season" + std::to_string(season)));
}

void Header::explainSeason(const List<Text>& texts) {
  Text all;
  for (const Text& text : texts) all += (all.empty() ? "" : "\n") + text;
  // An answer without text opens no tip.
  if (!all.empty()) TipManager::tip(all, 0, "");
}

}  // namespace game
