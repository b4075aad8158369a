/*
 * Lists the officials in a table beside a panel with the player's own rank and salary. One request
 * is sent on opening; the ranking fills the list and the player's own data the panel, each through
 * its own message. The window appears with the second of these. A salary answer goes to the panel
 * as well, where it disables the button.
 */
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/model/player_model_locator.h"
#include "game/module/home/official/official_enum.h"
#include "game/module/home/official/panel/official_details_panel.h"
#include "game/net/message/official.h"
#include "game/net/message/rank.h"

namespace game {
namespace {

constexpr float WIDTH = 610, ROW = 52;

struct Column {
  const char* caption = nullptr;
  float x, width;
};
// Captions and cells share these positions. Each x is the sum of the widths before it, and the
// last column ends at 440 + 170 = 610, which is WIDTH; change them together.
constexpr Column COLUMNS[] = {{"official.rank", 0, 80},
                              {"official.level", 80, 80},
                              {"official.name", 160, 160},
                              {"official.grade", 320, 120},
                              {"official.type", 440, 170}};

class OfficialItem final : public RowOf<OfficialRankInfoData> {
 public:
  OfficialItem() {
    addFrame(WIDTH, ROW);
    for (std::size_t i = 0; i < cells_.size(); ++i)
      cells_[i] = addLabel({COLUMNS[i].x, 0, COLUMNS[i].width, ROW}, {},
                           {.style = Looks::SMALL, .align = Align::Center});
  }

 protected:
  void fill(const OfficialRankInfoData& official) override {
    // The order must match COLUMNS, since texts and cells are paired by index. A new column needs
    // an entry in both.
    const Text texts[] = {std::to_string(official.rank), JueWeiModelLocator::getLevelText(official.level),
                          official.playerName, OfficialEnum::getOfficialGrade(official.grade),
                          OfficialEnum::getOfficialType(official.officialType)};
    // The own row is recognised by the player's name. The colour is set in both cases, because a
    // row may be filled again with another official.
    const bool isOwn = official.playerName == player().name;
    for (std::size_t i = 0; i < cells_.size(); ++i) {
      cells_[i]->setText(texts[i]);
      cells_[i]->setColor(isOwn ? Ink::AMOUNT : Ink::VALUE);
    }
  }

 private:
  std::array<GLabel*, std::size(COLUMNS)> cells_;
};

// The officials of the server by their standing, and the player's own.
class OfficialWindow final : public TabWindow {
 protected:
  void initialize() override {
    // Shifted by 8 like the list below, so that the captions stand above their cells.
    for (const Column& column : COLUMNS)
      addLabel({8 + column.x, 14, column.width}, Words::key(column.caption),
               {.style = Looks::CAPTION, .align = Align::Center});
    list_ = addList<OfficialItem>({8, 44, WIDTH, 484}, {.gap = 4, .selectable = false});
    panel_ = put({632, 12}, make<OfficialDetailsPanel>(this));
    // The ranking is only heard, not waited for: the window opens with the own data, whether or
    // not the list has been filled by then.
    hears(ApplicationCMD::GC_OFFICIAL_RANK, &OfficialWindow::fill);
    hears(ApplicationCMD::GC_SALARY, [this] { panel_->setBtnSalarySt(false); });
    asks(RankCGMessage::CG_REQUEST_OFFICIAL_RANK, ApplicationCMD::GC_SELF_OFFICIAL_RANK_INFO,
         &OfficialWindow::fillOwn, Opens::WithAnswer);
  }
  void onClose() override { list_->reset(); }

 private:
  void fill(const Of<ApplicationCMD::GC_OFFICIAL_RANK>& ranking) {
    list_->setItems(ranking.officials);
    // Brings the player's own row into view, found by name like the highlighted one.
    GList::scrollToIndex(list_, &OfficialRankInfoData::playerName, player().name);
  }
  void fillOwn(const Of<RankGCMessage::GC_SELF_OFFICIAL_RANK_INFO>& own) { panel_->updateView(own); }
  GList* list_ = nullptr;
  OfficialDetailsPanel* panel_ = nullptr;
};
const ViewClass<OfficialWindow> officialWindow{WindowType::WINDOW_OFFICIAL};

}  // namespace
}  // namespace game
