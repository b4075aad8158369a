// Finds the house of a player: the user selects a server, then a player.
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/constant/screen_type.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/service/cross_training_model_locator.h"

namespace game {
namespace {

using namespace CrosstrainingCGMessage;
using namespace CrosstrainingGCMessage;

// The server stored by ChaxunWindow::goOn. It is kept in the player model because several windows
// need it: the list of players for its title, the result for its way back. It is null after goOn
// has stored an empty Value, so callers check it before use.
const TrainingServerNameModelData* chosenServer() {
  return player().serverData.as<TrainingServerNameModelData>();
}

// Four tiles fit across the list in ChaxunWindow: 4 * 179 + 3 * 10 = 746 of 759. A fifth would
// need 935.
struct ServerTile final : RowOf<TrainingServerNameModelData> {
  static constexpr float WIDTH = 179, HEIGHT = 60;
  ServerTile() {
    setSize(WIDTH, HEIGHT);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GLabel* name = addLabel({8, 17, WIDTH - 16}, {}, {.align = Align::Center, .shrinks = true});

  void fill(const TrainingServerNameModelData& server) override { name->setText(server.name); }
  void setSelected(bool selected) override {
    // The old state is compared before the base class receives the new one, so a repeated call
    // with the same state writes nothing to the player model.
    if (item() && selected != isSelected()) player().set(player().selecetServer, item()->name);
    RowOf::setSelected(selected);
  }
};

class ChaxunWindow final : public DialogFlat {
 public:
  ChaxunWindow() : DialogFlat({.title = "CrossTraining.fwqcx", .width = 786, .height = 527}) {}
  // Each answer starts the choice anew. The button is turned off here because it could otherwise
  // stay enabled from a choice made in an earlier answer; the list's CHANGE event turns it on
  // again.
  void fill(const Of<GC_CROSS_TRAINING_SERVER_NAME_LIST>& answer) {
    servers_->setItems(answer.servers);
    servers_->reset();
    next_->setEnabled(false);
  }

 private:
  void initialize() override {
    servers_ = addList<ServerTile>({20, 62, 759, 374}, {.kind = ListLayout::Kind::TiledRows, .gap = 10});
    servers_->addEventListener(
        CHANGE, this, [this] { next_->setEnabled(servers_->chosen<TrainingServerNameModelData>()); });
    next_ = addButton({309, 456}, "CrossTraining.xiayibu", &ChaxunWindow::goOn, {.enabled = false});
  }

  // Stores the choice before it closes and asks, because the next windows read the server from the
  // player model and not from this list. The list of players is not opened here: the server's
  // answer opens it. Without a choice the stored value is emptied and the window closes without a
  // request.
  void goOn() {
    const auto* server = servers_->chosen<TrainingServerNameModelData>();
    player().serverData = server ? Value::box(*server) : Value();
    close();
    if (chosenServer()) CG_CROSS_TRAINING_CHARACTER_NAME_LIST(chosenServer()->serverId);
  }

  GList* servers_ = nullptr;
  GButton* next_ = nullptr;
};

// A row of up to three player names.
using NameRow = List<TrainingCharacterNameModelData>;
// One row of the list stands for up to three players, so a tap on the row does not yet tell which
// one is meant. onTouch works that out from the position.
struct ChaxunListItem final : RowOf<NameRow> {
  static constexpr float WIDTH = 761, HEIGHT = 41, CELL = 253;
  ChaxunListItem() {
    setSize(WIDTH, HEIGHT);
    band_ = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    for (std::size_t i = 0; i < cells_.size(); ++i) {
      cells_[i] = addLabel({CELL * i, 8, CELL}, {}, {.align = Align::Center, .shrinks = true});
    }
    addEventListener(TOUCH, this, &ChaxunListItem::onTouch);
  }
  void fill(const NameRow& lords) override {
    // Rows with an even index have a full band and the others a half transparent one, which keeps
    // neighbouring rows apart.
    band_->setAlpha(index() % 2 == 0 ? 1 : 0.5f);
    // Goes over all labels and not only over the names, so that a short row empties the cells it
    // does not use and shows no names from earlier data.
    for (std::size_t i = 0; i < cells_.size(); ++i)
      cells_[i]->setText(i < lords.size() ? lords[i].name : Text());
  }

 private:
  void onTouch(TouchEvent& event) {
    const Touch* touch = event.getTouch(this, TouchPhase::Ended);
    if (!touch || !item()) return;
    // At x = 600 the division gives 2.37 and thus cell 2. The limit to 0 comes before the cast,
    // since converting a negative float to an unsigned type is undefined. At the right edge 760 /
    // 253 gives cell 3, which the size check below rejects, as it does an empty cell of a short
    // row.
    const auto cell = static_cast<std::size_t>(std::max(touch->location(this).x / CELL, 0.f));
    if (cell < item()->size()) CG_CROSS_TRAINING_CHARACTER_SEAT_INFO((*item())[cell].charId);
  }
  GImage* band_ = nullptr;
  std::array<GLabel*, 3> cells_{};
};

class ChaxunListWindow final : public DialogFlat {
 public:
  ChaxunListWindow()
      : DialogFlat({.width = 786,
                    .height = 527,
                    .textures = "crossTraining",
                    .textureID = ScreenType::CROSS_TRAINING_SCREEN,
                    .releasesTextures = true}) {}
  void fill(const Of<GC_CROSS_TRAINING_CHARACTER_NAME_LIST>& answer) {
    setTitle((chosenServer() ? chosenServer()->name + " " : Text()) + tr("CrossTraining.fwqwj"));
    // The answer is a flat list, while the rows take groups of three: seven names become rows of
    // 3, 3 and 1.
    List<NameRow> nameList;
    for (std::size_t i = 0; i < answer.names.size(); ++i) {
      // Index 0 already opens a row, so back() below is not called on an empty list.
      if (i % 3 == 0) nameList.emplace_back();
      nameList.back().push_back(answer.names[i]);
    }
    names_->setItems(nameList);
    // Without names the picture with its text takes the place of the hint; exactly one of the two
    // is visible.
    nobody_->setVisible(nameList.empty());
    hint_->setVisible(!nameList.empty());
  }

 private:
  void initialize() override {
    names_ = addList<ChaxunListItem>({12, 62, 766, 335}, {.gap = 1, .selectable = false, .empty = {}});
    nobody_ = addGroup({273, 120});
    nobody_->addImage({0, 0, 240, 200}, "diwen");
    nobody_->addLabel({-100, 206, 440}, "CrossTraining.nobodys",
                      {.style = Looks::HINT, .align = Align::Center});
    hint_ = addLabel({20, 412, 746}, "CrossTraining.zldesc", {.style = Looks::HINT, .align = Align::Center});
    // The way back is a new request: its answer opens ChaxunWindow with a fresh list of servers.
    addButton({309, 456}, "pub.returnBtn", [this] {
      close();
      CG_CROSS_TRAINING_SERVER_NAME_LIST();
    });
  }
  void onClose() override { names_->setItems(List<NameRow>()); }

  GList* names_ = nullptr;
  Group* nobody_ = nullptr;
  GLabel* hint_ = nullptr;
};

class ChaxunResoultWindow final : public DialogFlat {
 public:
  ChaxunResoultWindow() : DialogFlat({.title = "CrossTraining.wjxx", .width = 786, .height = 259}) {}
  void fill(const Of<GC_CROSS_TRAINING_CHARACTER_SEAT_INFO>& lord) {
    charId_ = lord.charId;
    name_->setText(lord.userName);
    room_->setText(lord.roomName);
    // The level has two forms: the badge if getLevelIsOn accepts it, or else a text such as
    // "Lv80". The other form is hidden or emptied each time, since an earlier answer may have used
    // it.
    const bool isTitle = JueWeiModelLocator::getLevelIsOn(lord.userLevel);
    level_->setText(isTitle ? Text() : "Lv" + std::to_string(lord.userLevel));
    badge_->setVisible(isTitle);
    badge_->setData(lord.userLevel);
  }

 private:
  void initialize() override {
    addPanel({5, 62, 776, 36}, Panel::Band);
    addPanel({5, 104, 776, 46}, Panel::Card);
    // The three columns join without gaps: 5 + 217 = 222, 222 + 327 = 549 and 549 + 232 = 781,
    // which is the right edge of both panels. The badge lies within the middle column, so a change
    // of the widths has to move it too.
    name_ = addColumnOf(5, 217, "Priororder.lblName");
    level_ = addColumnOf(222, 327, "CrossTraining.wjdjs");
    badge_ = put({320, 111}, make<JueweiLevelItem>());
    room_ = addColumnOf(549, 232, "CrossTraining.suozaifang");
    addButton({192, 182}, "CrossTraining.qianwangT", &ChaxunResoultWindow::visit);
    addButton({426, 182}, "pub.returnBtn", &ChaxunResoultWindow::goBack, {.style = Looks::SECOND_BUTTON});
  }
  // Returns only the lower label, which fill writes to; the caption above it stays as it is.
  GLabel* addColumnOf(float x, float width, Words caption) {
    addLabel({x, 68, width}, caption, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    return addLabel({x, 114, width}, {}, {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});
  }

  // Asks again for the players of the stored server, and the answer opens their list. If no server
  // is stored, the window only closes.
  void goBack() {
    close();
    if (chosenServer()) CG_CROSS_TRAINING_CHARACTER_NAME_LIST(chosenServer()->serverId);
  }
  void visit() {
    close();
    CrossTrainingModelLocator::instance().challenge(charId_);
  }

  // Kept from the last answer for visit, because the labels show the player's name but not the id
  // that the challenge needs.
  Text charId_;
  GLabel *name_ = nullptr, *level_ = nullptr, *room_ = nullptr;
  JueweiLevelItem* badge_ = nullptr;
};

// Each window of the search is opened by the answer it displays. The steps are therefore linked by
// requests, and no window opens the next one itself.
const ViewClass<ChaxunWindow> chaxunWindow{
    WindowType::WINDOW_CHAXUN,
    opensOn(GC_CROSS_TRAINING_SERVER_NAME_LIST, &ChaxunWindow::fill, {.shown = Shown::OnTop})};
const ViewClass<ChaxunListWindow> chaxunListWindow{
    WindowType::WINDOW_CHAXUN_LIST,
    opensOn(GC_CROSS_TRAINING_CHARACTER_NAME_LIST, &ChaxunListWindow::fill, {.shown = Shown::OnTop})};
const ViewClass<ChaxunResoultWindow> chaxunResoultWindow{
    WindowType::WINDOW_CHAXUN_RESOULT,
    opensOn(GC_CROSS_TRAINING_CHARACTER_SEAT_INFO, &ChaxunResoultWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
