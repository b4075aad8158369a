/*
 * Shows the player's portrait, rank, post, bonuses and salary, with buttons to collect the salary
 * and to resign. The owner passes the server's data to updateView, and the buttons send their
 * requests from here. Whether resigning is possible comes from the player model instead, so it
 * also changes without new data.
 */
#include "game/module/home/official/panel/official_details_panel.h"

#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/home/official/official_enum.h"
#include "game/net/message/official.h"

namespace game {
namespace {

constexpr float WIDTH = 300, HEIGHT = 516;

}  // namespace

OfficialDetailsPanel::OfficialDetailsPanel(Parts* view) : Group(view) {
  addImage({0, 0, WIDTH, HEIGHT}, "windowBox", {.grid = Rect{10, 10, 40, 40}, .touchable = false});
  addImage({78, 14, 144, 144}, "itemIcon_bg", {.grid = Rect{10, 10, 58, 58}});
  head_ = addIcon({83, 19, 134, 134});
  auto* lines = addColumn({26, 176}, {.gap = 10});
  rank_ = lines->addPair(NEXT, "official.labelRank");
  grade_ = lines->addPair(NEXT, "official.labelGrade");
  post_ = lines->addPair(NEXT, "official.labelOffcial");
  material_ = lines->addPair(NEXT, "official.labelMaterial");
  steel_ = lines->addPair(NEXT, "official.labelSteel");
  salary_ = lines->addPair(NEXT, "official.labelSalary");
  salary_->setIcon(StyleManager::getTexture(CapitalType::getIcon(CapitalType::OFFICIAL_SILVER)),
                   SimpleLabel::IconSide::Right, 32);
  // A tap only sends the request. The button is disabled when the owner hears the answer and calls
  // setBtnSalarySt.
  btnSalary_ = addButton({66, 392}, "official.btnGetSalary", OfficialCGMessage::CG_GET_SALARY,
                         {.name = UINameType::BUTTON_SALARY_RECEIVE});
  btnResign_ = addButton({66, 450}, "official.btnGiveupOfficial", [this] { resign(); },
                         {.style = Looks::SECOND_BUTTON, .enabled = false});
  // Disabled at first, then follows the level: a plain citizen holds no office that could be given
  // up.
  player().bind(player().officialLevel, btnResign_,
                [this](i32 level) { btnResign_->setEnabled(level > OfficialLevel::CITIZEN); });
}

// The portrait is taken from the player model, everything else from the message.
void OfficialDetailsPanel::updateView(const Of<RankGCMessage::GC_SELF_OFFICIAL_RANK_INFO>& own) {
  head_->setSource(ResourcePath::getCharacterHeadImage(player().hairImg));
  // Rank 0 stands for a place outside the ranking and is shown as "100+"; 37 is shown as "37".
  rank_->setText(own.selfRank == 0 ? "100+" : std::to_string(own.selfRank));
  grade_->setText(OfficialEnum::getOfficialGrade(own.grade));
  post_->setText(OfficialEnum::getOfficialType(own.officialType));
  material_->setText(std::to_string(own.normalResourceAddition));
  steel_->setText(std::to_string(own.steelAddition));
  salary_->setText(NumberFormatter::formatRound(own.salary));
  // Collecting is possible only while the message reports 0, that is, nothing received yet.
  setBtnSalarySt(own.salaryReceived == 0);
}

void OfficialDetailsPanel::setBtnSalarySt(bool enabled) { btnSalary_->setEnabled(enabled); }

// Asks first; the request to give up the office is passed along as the action to run on consent.
void OfficialDetailsPanel::resign() {
  askPlayer(tr("official.dialogSureGiveupCurrentOffcial"), {this, OfficialCGMessage::CG_GIVEUP_OFFICIAL});
}

}  // namespace game
