/*
 * Builds three windows about a league war: what each post is entitled to, the win rule, and a
 * table of kills. The privilege list and the kill table pair a request with a handler for its
 * reply while initialize builds their controls, so they start empty and fill when the server
 * answers. The rule dialog sends no request: the message that opens it also carries its text to
 * fill. The constants at the end bind each class to its window type.
 */
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/net/message/crossleague.h"

namespace game {
namespace {

using namespace CrossleagueCGMessage;
using namespace CrossleagueGCMessage;

struct AllianceHelpItem final : RowOf<CrossLgOfficialPrivilegeModelData> {
  static constexpr float HEIGHT = 99;  // all five posts fit without scrolling
  AllianceHelpItem() { setSize(428, HEIGHT); }
  GImage* ground = addPanel({0, 0, 428, HEIGHT}, Panel::Card);
  GLabel* official = addLabel({16, 8, 396}, {}, {.style = Looks::HEADING, .shrinks = true});
  GLabel* rights = addLabel({16, 39, 396, 54}, {}, {.style = Looks::SMALL});
  void fill(const CrossLgOfficialPrivilegeModelData& post) override {
    official->setText(post.officialName);
    rights->setText(post.desc);
  }
};

// Lists the privileges of each post in a league.
class CrossAllianceScheduleHelp final : public DialogFlat {
 public:
  CrossAllianceScheduleHelp()
      : DialogFlat({.title = "CrossAlliance.tequanInfo", .width = 458, .height = 595}) {}

 private:
  void initialize() override {
    // Five rows of 99 and the four gaps of 6 between them take 519 of the 520 units of height. A
    // taller row or a wider gap would use up the one spare unit.
    posts_ = addList<AllianceHelpItem>({15, 60, 428, 520}, {.gap = 6, .selectable = false});
    asks(CG_CROSS_LG_OFFICIAL_PRIVILEGE_DESC, GC_CROSS_LG_OFFICIAL_PRIVILEGE_DESC,
         [this](const auto& rights) { posts_->setItems(rights.privilege); });
  }

  GList* posts_ = nullptr;
};

class CrossAllianceWinRuleDialog final : public Dialog {
 public:
  CrossAllianceWinRuleDialog() : Dialog({.title = "CrossAlliance.WinRule", .width = 460, .height = 320}) {}
  // Writes into labels that initialize creates, so the controls must be built before the message
  // is handed over.
  void fill(const Of<GC_CROSS_LG_SEASON_WIN_RULE>& rule) {
    league_->setText(rule.title);
    rule_->setText(rule.ruleDesc);
  }

 private:
  void initialize() override {
    league_ = addLabel({20, 66, 420}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    rule_ = addText({30, 106, 400, 190}, {});
  }

  GLabel *league_ = nullptr, *rule_ = nullptr;
};

// Ranking by enemies killed in this war.
class CrossAlliaceRank final : public DialogFlat {
  using Lord = CrossLgKillRankModelData;

 public:
  CrossAlliaceRank() : DialogFlat({.title = "Priororder.ranktitle", .width = 738, .height = 574}) {}

 private:
  void initialize() override {
    ranks_ = addTable<Lord>({14, 58, 710, 500},
                            {{"Priororder.lblNo", 0.8f, placeOf(&Lord::index)},
                             {"Priororder.lblName", 2, faceOf},
                             {"Priororder.lblLevel", 1, levelOf},
                             {"official.labelOffcial", 1.2f, postOf},
                             {"CrossBattle.killedEnemyLabel", 1.2f, &Lord::kill}},
                            {.rowHeight = 58,
                             .ownRow = true,
                             .ownCaption = "KillDZ.myRank",
                             .unranked = "Priororder.weishangbang"});
    // This request takes an argument, so it is wrapped in a lambda; the privilege request above
    // takes none and is passed as it is.
    asks([] { CG_CROSS_LG_KILL_RANK(0); }, GC_CROSS_LG_KILL_RANK,
         [this](const auto& reply) {
           ranks_->setItems(reply.ranks);
           // The player's own entry comes in a separate field of the reply, not as part of ranks.
           ranks_->setOwn(reply.selfRank);
         });
  }

  static Cell faceOf(const Lord& lord) {
    return Cell::pictured(ResourcePath::getHeroHeadImage(lord.icon), lord.name);
  }
  static Text levelOf(const Lord& lord) { return JueWeiModelLocator::getLevelText(lord.level); }
  // An empty official means the lord holds no post, and a fixed text then stands in the column
  // instead of a blank cell.
  static Text postOf(const Lord& lord) {
    return lord.official.empty() ? tr("common.countryNo") : lord.official;
  }

  Table<Lord>* ranks_ = nullptr;
};

const ViewClass<CrossAllianceScheduleHelp> privilegeDialog{WindowType::WINDOW_CROSSALLIANCE_HELP};
const ViewClass<CrossAllianceWinRuleDialog> ruleDialog{
    WindowType::WINDOW_CROSSALLIANCE_WINRULE_DIALOG,
    opensOn(GC_CROSS_LG_SEASON_WIN_RULE, &CrossAllianceWinRuleDialog::fill)};
const ViewClass<CrossAlliaceRank> killRank{WindowType::WINDOW_CROSSALLIANCE_KILL_RANK};

}  // namespace
}  // namespace game
