/*
 * Lists the player's past fights, one row per fight with both opponents facing each other and the
 * result and time between them. The reply's records go unchanged into the list, and each row hands
 * the fields ending in _0 to its left side and those ending in _1 to its right side. The player
 * can be on either side, so a row compares ids to find out whose name to highlight and from whose
 * view to tell the result.
 */
#include "game/base/server_date.h"
#include "game/component/kit.h"
#include "game/component/simple_flat_window.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/crossrank.h"

namespace game {
namespace {

using namespace CrossrankGCMessage;

// One of the two opponents in a report. The right side is mirrored.
class RaceSide final : public Group {
  static constexpr float WIDTH = 500, HEAD = 54;

 public:
  // Heads run from the outer edge towards the middle in steps of 62. On the left they stand at 0,
  // 62, 124 and so on, on the right at 446, 384, 322 and so on, so the first hero is outermost on
  // both sides.
  RaceSide(Parts* view, bool isLeft) : Group(view) {
    const Align align = isLeft ? Align::Left : Align::Right;
    name_ = addLabel({0, 0, WIDTH}, {}, {.style = Looks::NAME, .align = align, .shrinks = true});
    facts_ = addLabel({0, 30, WIDTH}, {},
                      {.style = Looks::CAPTION, .align = align, .html = true, .shrinks = true});
    for (std::size_t i = 0; i < std::size(heads_); ++i) {
      const float x = (HEAD + 8) * i;
      heads_[i] = addIcon({isLeft ? x : WIDTH - HEAD - x, 58, HEAD, HEAD});
      levels_[i] =
          addLabel({heads_[i]->x(), 90, HEAD}, {},
                   {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 15, .shrinks = true});
    }
  }

  void show(const Text& server, const Text& name, i32 level, i32 prior, i32 score, const Text& grade,
            i32 change, const List<CrossRankRecordHeroInfoData>& heroes, bool isOwn) {
    name_->setText(server + " " + name);
    name_->setColor(isOwn ? Ink::TITLE : Ink::BODY);
    // A negative number brings its own minus, so just the plus is added: 12 becomes +12 and -5
    // stays -5. No change counts as good and reads +0.
    const Text gained = ColorUtil::addHtmlColor(change < 0 ? Ink::WARNING : Ink::GOOD,
                                                (change < 0 ? "" : "+") + std::to_string(change));
    facts_->setText(
        tr("RankRace.reportFacts", grade, JueWeiModelLocator::getLevelText(level), prior, score, gained));
    // There are five slots. Heroes beyond the fifth are not shown, and slots without a hero are
    // emptied, so nothing of an earlier record remains when the row is filled again.
    for (std::size_t i = 0; i < std::size(heads_); ++i) {
      const bool isThere = i < heroes.size();
      heads_[i]->setSource(isThere ? PictureSource(ResourcePath::getHeroHeadImage(heroes[i].icon))
                                   : PictureSource());
      levels_[i]->setText(isThere ? tr("Arena.level", heroes[i].level) : Text());
    }
  }

 private:
  GLabel *name_ = nullptr, *facts_ = nullptr;
  GIcon* heads_[5];
  GLabel* levels_[5];
};

// The sides take 24 to 524 and 696 to 1196 of the 1220 wide row, which leaves the middle column
// from 534 to 686 for result and time. The members are created in the order written, the ground
// first.
struct ReprotItem final : RowOf<CrossRankRecordModelData> {
  ReprotItem() { setSize(1220, 132); }
  GImage* ground = addPanel({0, 0, 1220, 132}, Panel::Card);
  RaceSide* left = put({24, 10}, make<RaceSide>(this, true));
  RaceSide* right = put({696, 10}, make<RaceSide>(this, false));
  GLabel* result =
      addLabel({534, 32, 152}, {}, {.style = Looks::TITLE, .align = Align::Center, .bold = true});
  GLabel* time =
      addLabel({534, 78, 152}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});

  void fill(const CrossRankRecordModelData& record) override {
    const Long own = player().roleUUID;
    left->show(record.serverName_0, record.roleName_0, record.level_0, record.priorValue_0, record.score_0,
               record.rankLevel_0, record.scoreAlter_0, record.heroInfos_0, record.charId_0 == own);
    right->show(record.serverName_1, record.roleName_1, record.level_1, record.priorValue_1, record.score_1,
                record.rankLevel_1, record.scoreAlter_1, record.heroInfos_1, record.charId_1 == own);
    // Compares the winner with the player's own side. If the player is not on the right, the left
    // side is taken.
    const bool hasWon = record.winner == (record.charId_1 == own ? record.charId_1 : record.charId_0);
    result->setText(hasWon ? tr("RankRace.won") : tr("RankRace.lost"));
    result->setColor(hasWon ? Ink::GOOD : Ink::WARNING);
    const Clock::Date date = serverDate(static_cast<i64>(record.battleTime.value));
    char text[16];
    // Months count from 0, hence the + 1: month 6, day 3 at 9:05 gives 07-03 09:05. That is 11
    // characters and fits the buffer with its end mark.
    std::snprintf(text, sizeof text, "%02d-%02d %02d:%02d", date.month + 1, date.day, date.hours,
                  date.minutes);
    time->setText(text);
  }
};

class RankRaceReportWindow final : public SimpleFlatWindow {
  void initialize() override {
    records_ = addList<ReprotItem>({30, 76, 1220, 634}, {.gap = 6, .selectable = false});
    asks(CrossrankCGMessage::CG_CROSS_RANK_RECORDS, GC_CROSS_RANK_RECORDS,
         [this](const Of<GC_CROSS_RANK_RECORDS>& reply) { records_->setItems(reply.records); });
  }
  GList* records_ = nullptr;
};

const ViewClass<RankRaceReportWindow> rankRaceReportWindow{WindowType::WINDOW_RANK_REPORT};

}  // namespace
}  // namespace game
