/*
 * Shows the privileges and deputies of a post with the actions open to the player, and remembers
 * the last offer outside the panel. The method show passes the server's two numbers through
 * offerOf before it sets the buttons. A tap marks the remembered post as asked by way of
 * attackPost or applyForPost, then raises done. If the same post returns with the same numbers
 * while the mark stands, offerOf fills in the missing option.
 */
#include "game/module/home/area/palace_details.h"

#include "engine/controls/scroll_text.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/net/message/battle.h"
#include "game/net/message/official.h"
#include "game/service/battle_manager.h"

namespace game {
namespace {

using namespace PostApplication;

constexpr StateLook APPLY[] = {{CAN_APPLY, "PalaceScreen.btnApply"}, {HAS_APPLIED, "PalaceScreen.btnGiveup"}};

// One record serves the whole program, so showing another post forgets the request for the one
// before.
struct ShownPost {
  i32 palaceId = 0;
  PostOffer told;
  bool isAsked = false;  // the player has tried to take the post without effect
} shownPost;
// A battle message shows that a request had an effect, so only the mark is taken back; the logout
// clears the whole record.
const AlwaysHears fight{BattleGCMessage::GC_BATTLE_INFO, [] { shownPost.isAsked = false; }};
const AlwaysHears logout{ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, [] { shownPost = {}; }};

}  // namespace

PostOffer offerOf(i32 palaceId, const PostOffer& told) {
  // Compared before the record is overwritten in the next statement. Changed numbers count as an
  // effect and drop the mark.
  const bool isInVain = shownPost.isAsked && shownPost.palaceId == palaceId && shownPost.told == told;
  shownPost = {palaceId, told, isInVain};
  if (!isInVain) return told;
  // A missing number takes the value of the other: {0, 2} becomes {2, 2}, and {1, 0} becomes {1,
  // 1}. Two zeros stay zeros, so a post without options gains none.
  return {told.attack ? told.attack : told.apply, told.apply ? told.apply : told.attack};
}

// The mark goes to the record of the last offerOf call whatever palaceId is, so that call must
// have been for the same post.
void attackPost(i32 palaceId) {
  shownPost.isAsked = true;
  BattleManager::requestOfficialBattleInfo(palaceId);
}

void applyForPost(i32 palaceId, i32 applyState) {
  shownPost.isAsked = true;
  if (applyState == CAN_APPLY)
    OfficialCGMessage::CG_APPLY_PALACE(palaceId);
  else
    OfficialCGMessage::CG_GIVEUP_PALACE(palaceId);
}

PalaceDetails::PalaceDetails(Parts* view) : Group(view) {
  addImage({0, 0, SIZE, SIZE}, "tipBg", {.grid = Rect{20, 20, 60, 60}});
  addImage({3, 6, SIZE - 6, 36}, "tip_bar");
  title_ = addLabel({0, 12, SIZE}, {}, {.style = Looks::SMALL, .color = Ink::TITLE, .align = Align::Center});
  noPrivilege_ = addLabel({20, 110, SIZE - 40}, "PalaceScreen.noPrivilege",
                          {.style = Looks::SMALL, .align = Align::Center, .hidden = true});
  privileges_ = put({14, 46}, make<ScrollText>());
  privileges_->setSize(SIZE - 24, 160);
  StyleWather::styleLabel(privileges_->label(), *StyleManager::getTextStyle(Looks::SMALL));
  privileges_->label()->editTextRendererProperties().isHTML = true;
  addImage({3, 208, SIZE - 6, 32}, "tip_bar");
  deputy_ = addPair({0, 214, SIZE}, {}, {}, {.align = Align::Center, .size = 18, .titleColor = Ink::BODY});
  battle_ = addButton({12, 243, 140, 48}, "PalaceScreen.btnBattle",
                      [this] { attackPost(curPalaceId_), done(); }, {.style = Looks::SECOND_BUTTON});
  apply_ = addStateButton({148, 243, 140, 48}, APPLY,
                          [this] { applyForPost(curPalaceId_, apply_->state()), done(); });
  // Lies in the same place as apply_, which is why show sets that one to NOTHING for the player's
  // own post.
  goOfficial_ = addButton({148, 243, 140, 48}, "PalaceScreen.btnGoOfficial",
                          [] { WindowManager::showWindow(WindowType::WINDOW_OFFICIAL); });
}

void PalaceDetails::show(i32 palaceId, i8 attack, i8 apply, const List<Markup>& authority,
                         const Text& deputyOfficialName, const Text& officialName, i32 position) {
  curPalaceId_ = palaceId;
  noPrivilege_->setVisible(authority.empty());
  privileges_->setVisible(!authority.empty());
  Text privileges;
  for (const Text& line : authority) privileges += (&line == &authority.front() ? "" : "<br>") + line;
  privileges_->setText(privileges);
  // The text of the previous post may have been scrolled down.
  privileges_->scrollToPosition(0, 0);
  title_->setText(tr("PalaceScreen.officialPrivilege", officialName));
  deputy_->setTitle(tr("PalaceScreen.officialDeputy", ""));
  deputy_->setText(deputyOfficialName);
  const bool isOwn = position > 0;
  const PostOffer offer = offerOf(palaceId, {attack, apply});
  battle_->setVisible(offer.attack > 0 && !isOwn);
  // Numbers beyond the known states are drawn to the nearer end of the range.
  apply_->setState(isOwn ? NOTHING : std::clamp<i32>(offer.apply, NOTHING, HAS_APPLIED));
  goOfficial_->setVisible(isOwn);
  setVisible(true);
}

}  // namespace game
