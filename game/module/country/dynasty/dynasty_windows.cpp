/*
 * Shows the player's dynasty, the raid on its map and the dialog for changing its short name. The
 * main window asks for its panel, and fill spreads the answer over the king, the experience bar,
 * the two rivals and the declaration. Editing the declaration swaps widgets in place, and a later
 * panel message ends the edit once the text has been sent. The rename button only asks for a
 * quote; the answer opens the dialog, which sends the new name. The tab group of the country
 * windows is registered here too.
 */
#include "game/component/kit.h"
#include "game/module/country/country/activity_panels.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/world.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace DynastyCGMessage;

// A maxExp of zero or less means there is no further level: the bar is filled as 1 of 1, and its
// text is set last so that show can't replace it. With 300 of 1200 the bar gets those two numbers
// as they are.
void showExperience(GProgressBar* bar, i32 exp, i32 maxExp) {
  if (maxExp > 0) return bar->show(exp, maxExp);
  bar->show(1, 1);
  bar->setStateText(tr("CountryTechnology.lvFull"));
}

class WangchaoWindow final : public TabWindow {
  // Widgets of one step along the experience bar. setExpProgress matches them to the server's
  // nodes by index.
  struct Node {
    GLabel *exp = nullptr, *name = nullptr;
    GImage* mark = nullptr;
  };
  // Widgets of one rival's row. The others are children of all, so showing or hiding that group
  // does it for the whole row.
  struct Rival {
    Group* all = nullptr;
    GImage* badge = nullptr;
    GLabel *shortName = nullptr, *name = nullptr;
    GProgressBar* bar = nullptr;
  };

  void initialize() override {
    setTabBackground("warBg");
    addKing();
    addPanel({350, 60, 580, 250}, Panel::Raised);
    level_ = addLabel({350, 16, 250}, {}, {.style = Looks::TITLE});
    addLabel({370, 68, 300}, "WangChao.countryExp", {.style = Looks::CAPTION});
    bar_ = addBar({370, 130, 510, 26});
    // x is the centre of a node on the bar and takes the values 540, 710 and 880. The bar runs
    // from 370 to 370 + 510 = 880, so the last node lies on its right end and gets no dividing
    // line.
    for (float x = 540; Node & node : nodes_) {
      if (&node != &nodes_.back()) addImage({x - 2, 128}, "lines");
      node = {
          addLabel({x - 46, 100, 92}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true}),
          addLabel({x - 140, 164, 170}, {},
                   {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true}),
          addImage({x - 20, 123, 40, 40}, {}, {.hidden = true})};
      x += 170;
    }
    // The rows lie at 204 and 254 and stay hidden until fill has an entry for them.
    for (float y = 204; Rival & rival : rivals_) {
      Group* all = addGroup({370, y}, {.hidden = true});
      rival = {
          all, all->addImage({0, 0, 44, 44}, {}),
          all->addLabel({2, 10, 40}, {},
                        {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 18, .shrinks = true}),
          all->addLabel({54, 10, 170}, {}, {.shrinks = true}), all->addBar({230, 11, 310, 22})};
      y += 50;
    }
    addDeclaration();
    rename_ = addButton({580, 446}, "WangChao.changeGuohao", CG_DYNASTY_CHANGE_SHORT_NAME_PANEL,
                        {.style = Looks::SECOND_BUTTON, .enabled = false});
    task_ = addButton({758, 446}, "WangChao.task", &WangchaoWindow::startTask, {.enabled = false});
    // The wait can end with no message from the server, so the callback enables the task button
    // itself, using the authority that the last fill stored.
    wait_ = addCountdown(
        {620, 22, 250}, ClockType::CLOCK_WANGCHAO_TASK,
        {.says = "WangChao.taskIn", .hidesAtEnd = true, .style = Looks::WARNING, .align = Align::Right},
        [this] { task_->setEnabled(hasAuthority_); });
    auto* help = put({10, 12}, make<CountryHelp>());
    hears(GC_COUNTRY_HELP_DESC, [help](const Of<GC_COUNTRY_HELP_DESC>& told) { help->showDesc(told.desc); });
    asks(CG_DYNASTY_PANEL, GC_DYNASTY_PANEL, &WangchaoWindow::fill);
  }
  // Each opening begins with the declaration shown for reading, whatever state an earlier edit was
  // left in.
  void onOpen() override { setEditing(false); }

  void addKing() {
    addPanel({10, 10, 330, 490}, Panel::Raised);
    portrait_ = addIcon({20, 24, 310, 276});
    addImage({18, 14}, "dynasty_flag");
    flag_ = addLabel({26, 56, 56}, {},
                     {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 30, .shrinks = true});
    king_ = addTitle({20, 300, 310, 44}, {});
    history_ = addText({28, 356, 294, 130}, {}, {.style = Looks::SMALL});
  }

  // The text and the input lie over the same piece of paper, as do the edit button and the publish
  // and cancel pair. setEditing shows one set or the other.
  void addDeclaration() {
    addPanel({350, 316, 580, 122}, Panel::Paper);
    declarationTitle_ = addLabel({370, 324, 540}, {}, {.style = Looks::PAPER_TITLE, .size = 22});
    declaration_ = addText({370, 358, 540, 70}, "WangChao.canEdit", {.style = Looks::PAPER_CAPTION});
    input_ = addInput({362, 356, 556, 74}, {.prompt = "WangChao.canEdit", .multiline = true, .size = 20});
    input_->setName("declaration");
    // The draft starts from declared_ and not from the label, because the label may still hold the
    // hint that is shown when there is no declaration.
    edit_ = addButton({354, 446}, "WangChao.xuanyanEdit",
                      [this] {
                        input_->setText(declared_);
                        setEditing(true);
                      },
                      {.style = Looks::SECOND_BUTTON, .enabled = false});
    // Publishing leaves the editor open and remembers what was sent. fill closes it when the next
    // panel message arrives.
    publish_ = addButton({350, 446, 110}, "WangChao.publishXy", [this] {
      CG_DYNASTY_CHANGE_DECLARATION(input_->text());
      published_ = input_->text();
    });
    cancel_ = addButton({466, 446, 106}, "WangChao.cancelEdit", [this] { setEditing(false); },
                        {.style = Looks::SECOND_BUTTON});
  }

  void fill(const Of<GC_DYNASTY_PANEL>& dynasty) {
    king_->setText(dynasty.shortName + tr("WangChao.wang") + dynasty.kingName);
    declarationTitle_->setText(dynasty.shortName + tr("WangChao.xuanyanTips"));
    level_->setText(tr("WangChao.level", dynasty.dynastyLv));
    portrait_->setSource(ResourcePath::getCharacterHalfImage(dynasty.kingIcon));
    flag_->setText(dynasty.shortName);
    history_->setText(dynasty.history);
    // An empty declaration changes neither the label nor declared_, so the hint from
    // addDeclaration remains if no text has come before.
    if (!dynasty.declaration.empty()) declaration_->setText(declared_ = dynasty.declaration);
    showExperience(bar_, dynasty.currExp, dynasty.maxExp);
    setExpProgress(dynasty.nodes);
    // Must follow both calls above: showExperience sets the bar's text, and setExpProgress decides
    // whether the last mark is visible. With 500 of 500 and the last node fought or won, the text
    // is blanked.
    if (dynasty.currExp >= dynasty.maxExp && nodes_.back().mark->visible()) bar_->setStateText({});
    // The smaller of the two sizes is the limit, so a third entry is ignored and a missing one
    // isn't read.
    for (std::size_t i = 0; i < std::min(rivals_.size(), dynasty.expInfos.size()); ++i) {
      const DynastyExpInfoModelData& told = dynasty.expInfos[i];
      rivals_[i].all->setVisible(true);
      rivals_[i].badge->setTexture(texture(PictureFamily{"round", "round1"}[told.countryType]));
      rivals_[i].shortName->setText(told.shortName);
      rivals_[i].name->setText(told.name);
      showExperience(rivals_[i].bar, told.currExp, told.maxExp);
    }
    // An unset published_ equals no text, not even an empty one, so a panel message that arrives
    // while the player is still writing leaves the editor open. If he sent a text and has typed
    // more since, the two differ and his draft stays as well.
    if (published_ == input_->text()) setEditing(false);
    wait_->start(dynasty.countDown);
    hasAuthority_ = dynasty.authority != 0;
    // Comes after both start and the new authority, so this line has the last word on the button.
    // With authority and a countDown of 0 it is enabled now; with 30 it waits for the callback of
    // wait_.
    task_->setEnabled(hasAuthority_ && dynasty.countDown <= 0);
    edit_->setEnabled(hasAuthority_);
    rename_->setEnabled(hasAuthority_);
  }

  void setExpProgress(const List<DynastyNodeModelData>& told) {
    using namespace DynastyNode;
    // Hides every mark first, so a node that the message leaves out doesn't keep its old one.
    for (Node& node : nodes_) node.mark->setVisible(false);
    for (std::size_t i = 0; i < std::min(nodes_.size(), told.size()); ++i) {
      nodes_[i].exp->setText(std::to_string(told[i].exp));
      nodes_[i].name->setText(told[i].name);
      // Any state other than FOUGHT or WON has no mark. The next line still gives it the battle
      // picture, which isn't seen while the mark is hidden.
      nodes_[i].mark->setVisible(told[i].state == FOUGHT || told[i].state == WON);
      nodes_[i].mark->setTexture(texture(told[i].state == WON ? "win" : "battle"));
    }
  }

  // Forgets published_ on entering as well as on leaving, so a text sent during an earlier edit
  // can't close a new one.
  void setEditing(bool isEditing) {
    published_.reset();
    declaration_->setVisible(!isEditing);
    edit_->setVisible(!isEditing);
    input_->setVisible(isEditing);
    cancel_->setVisible(isEditing);
    publish_->setVisible(isEditing);
  }

  void startTask() {
    askPlayer(tr("WangChao.taskAlets"), {this, [] { ActivityCGMessage::CG_COUNTRY_UPGRADE(); }});
  }

  GIcon* portrait_ = nullptr;
  GLabel *flag_ = nullptr, *king_ = nullptr, *history_ = nullptr, *level_ = nullptr,
         *declarationTitle_ = nullptr, *declaration_ = nullptr;
  GProgressBar* bar_ = nullptr;
  std::array<Node, 3> nodes_{};
  std::array<Rival, 2> rivals_{};
  InputField* input_ = nullptr;
  GButton *edit_ = nullptr, *cancel_ = nullptr, *publish_ = nullptr, *rename_ = nullptr, *task_ = nullptr;
  Countdown* wait_ = nullptr;
  // The last declaration received that wasn't empty, and the start of the next draft.
  Text declared_;
  std::optional<Text> published_;  // since he began to write
  // Kept from fill because the countdown's callback needs it later, when the message is gone.
  bool hasAuthority_ = false;
};

// The raid on the dynasty map.
class WangchaoCopy final : public TabWindow {
  void initialize() override {
    addIcon({0, 110, 404, 380}, ResourcePath::getHeroHalfImage(30000));
    title_ =
        addLabel({400, 30, 520}, {}, {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    info_ = put({400, 110}, make<ActivityInfo>(this, true));
    asks(CG_DYNASTY_ATTACK_PANEL, GC_DYNASTY_ATTACK_PANEL, &WangchaoCopy::fill);
  }

  void onOpen() override { info_->setShowScrollText(true); }

  // The activity and the ranks come from the message, but the city shown is the one in the
  // player's own data.
  void fill(const Of<GC_DYNASTY_ATTACK_PANEL>& attack) {
    info_->showPanelInfo(attack.activityDetailInfo, attack.characterRankInfo);
    info_->showCityInfo(player().cityId, tr("common.countryCopy"));
    title_->setText(attack.activityDetailInfo.activityName);
  }

  GLabel* title_ = nullptr;
  ActivityInfo* info_ = nullptr;
};

class ChangeWangchaoNameDialog final : public DialogFlat {
 public:
  ChangeWangchaoNameDialog() : DialogFlat({.title = "WangChao.tips"}) {}

  // The quoted gold is kept for confirm, while maxGold appears in the explanation and nowhere
  // else.
  void fill(const Of<GC_DYNASTY_CHANGE_SHORT_NAME_PANEL>& quote) {
    gold_ = quote.gold;
    explanation_->setText(tr("WangChao.guohaoTips", quote.maxGold));
  }

 private:
  void initialize() override {
    explanation_ = addLabel({50, 84, 444}, {}, {.align = Align::Center, .html = true});
    name_ = addInput({122, 196, 300}, {.prompt = "WangChao.shuruTips"});
    name_->setName("short_name");
    addButton({84, 286}, "common.confirm", &ChangeWangchaoNameDialog::confirm);
    addButton({292, 286}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
  }

  // An empty name gets a hint and the dialog stays open. A price of zero or less renames at once;
  // a price of 50 is put to the player first, and if he declines, the dialog closes.
  void confirm() {
    if (name_->text().empty()) return TipManager::bubble(tr("WangChao.shuruTips"));
    if (gold_ <= 0) return rename();
    askPlayer(tr("WangChao.changeNameAlet", gold_), {this, &ChangeWangchaoNameDialog::rename},
              {this, [this] { close(); }});
  }

  // Reads the name after close, so closing must leave the text of the input as it is.
  void rename() {
    close();
    CG_DYNASTY_CHANGE_SHORT_NAME(name_->text());
  }

  GLabel* explanation_ = nullptr;
  InputField* name_ = nullptr;
  i32 gold_ = 0;
};

const ViewClass<WangchaoWindow> wangchaoWindow{WindowType::WINDOW_WANGCHAO};
// Names its windows by type, so views registered in other files, such as the mobilisation window,
// take their place among the tabs.
const TabGroup countryGroup{
    WindowType::GROUP_COUNTRY,
    {WindowType::WINDOW_WANGCHAO, WindowType::WINDOW_COUNTRY, WindowType::WINDOW_TASK_BUILD_COUNTRY,
     WindowType::WINDOW_NATIONAL_TREASURY, WindowType::WINDOW_JUNZI_PREPARE, WindowType::WINDOW_INVEST,
     WindowType::WINDOW_WANGCHAO_COPY, WindowType::WINDOW_WAR, WindowType::WINDOW_JUN_ZI,
     WindowType::WINDOW_BLOC, WindowType::WINDOW_GUOZHAN_DONGYUAN, WindowType::WINDOW_COUNTRY_TRANSPORT},
    {.texture = "country"}};
const ViewClass<WangchaoCopy> wangchaoCopy{WindowType::WINDOW_WANGCHAO_COPY};
// The quote itself opens the dialog and is handed to fill, which is how the price gets here.
const ViewClass<ChangeWangchaoNameDialog> nameDialog{
    WindowType::WINDOW_CHANGGE_WANGCHAO,
    opensOn(GC_DYNASTY_CHANGE_SHORT_NAME_PANEL, &ChangeWangchaoNameDialog::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
