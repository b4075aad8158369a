// The festival book's two quiz games: find the heroes that fit a description, and find the stratagem that an
// adviser used.
#include "engine/core/random.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/jiajie/mini_game_window.h"
#include "game/module/events/jiajie/openings.h"
#include "game/module/rewards/common/reward_parts.h"

namespace game {
namespace {

using namespace HuanqingbaodianCGMessage;
using namespace HuanqingbaodianGCMessage;

// Both windows give 15 seconds for each pass, and both hero windows below load their pictures
// under PICK_TEXTURES.
constexpr i32 SECONDS = 15, PICK_TEXTURES = WindowType::WINDOW_SHEN_JIANG_CHUAN_QI;

using PickOption = BaoDianMiniGameShenJiangOptionInfoMsgData;

// A hero in the grid of choices.
struct HeroOfPass : RowOf<PickOption> {
  // The width of 142 is also built into GRID of ShenJiangChuanQiWindow, so a change here must be
  // made there too.
  HeroOfPass() { setSize(142, 142); }
  GImage* frame = addImage({0, 0, 142, 142}, "sjcq_wujtouxiang");
  GIcon* head = addIcon({3, 3, 136, 136});
  GImage* band = addImage({3, 107, 136, 32}, "sjcq_item_name");
  GLabel* name = addLabel({6, 107, 130, 32}, {}, centredLine(Looks::SMALL));

  // Fills only the shared parts. The result row calls this first and then adds its marks.
  void fill(const PickOption& option) override {
    head->setSource(ResourcePath::getHeroHeadImage(option.heroIcon));
    name->setText(option.heroName);
  }
};

struct ShenJiangChuanHeroItem final : HeroOfPass {
  ShenJiangChuanHeroItem() { addChoiceGlow(); }
};

// The row is 200 high instead of 142, because the tick sits below the portrait, from y 148 to 192.
// The base is built first, so the veil is added after the portrait that it covers.
struct ResultShenJiangChuanHeroItem final : HeroOfPass {
  ResultShenJiangChuanHeroItem() { setSize(142, 200); }
  GImage* veil = addImage({3, 3, 136, 136}, "sjcqbantouming");
  GImage* tick = addImage({49, 148, 44, 44}, "sjcq_gou");

  void fill(const PickOption& option) override {
    HeroOfPass::fill(option);
    // Exactly one of the two marks is visible: the tick for the value 1, the veil for every other
    // value.
    tick->setVisible(option.isRight == 1);
    veil->setVisible(option.isRight != 1);
  }
};

// Shows whether the answer was right. Both games use it.
void showVerdict(GLabel* title, i32 passResult) {
  // Every value other than RIGHT gets the title and colour of a wrong answer.
  title->setText(passResult == PassResult::RIGHT ? tr("ShenJiangChuanQi.resultTitle")
                                                 : tr("ShenJiangChuanQi.resultTitle2"));
  title->setColor(passResult == PassResult::RIGHT ? Ink::GOOD : Ink::WARNING);
}

// One pass runs through two groups in the same window. fill() shows pick_ and starts the timer,
// send() posts the choice, showResult() switches to result_, and the button there asks for the
// next pass, whose message leads back to fill().
class ShenJiangChuanQiWindow final : public MiniGameWindow {
 public:
  ShenJiangChuanQiWindow() : MiniGameWindow("shenJiangChuanQi", PICK_TEXTURES, "miniGame_bg2") {}

  // Runs again for each pass, so everything left from the pass before has to be reset here.
  void fill(const Of<GC_MINI_GAME_SHEN_JIANG_PASS_INFO>& pass) {
    showPass(pass.currPassId, pass.totalNum);
    // limit() casts this value to an unsigned size, where a negative number would become a huge
    // one, so it is kept at zero or above.
    selectLimit_ = std::max(pass.selectLimit, 0);
    // Must be set before turnTo(), which reads it to label the button.
    isLast_ = pass.currPassId == pass.totalNum;
    title_->setText(pass.passName);
    options_->setItems(pass.optionInfos);
    // The old selection is dropped before showCount(), so that the count starts from zero.
    options_->setSelectedIndex(-1);
    showCount();
    turnTo(pick_);
    timer_->start();
  }

 private:
  // The width of five columns with four gaps: 5 * 142 + 4 * 14 = 766. The lists are centred by
  // this width and get 4 more as slack.
  static constexpr float GRID = 5 * 142 + 4 * 14;

  void initialize() override {
    addClose({WIDTH - 62, 16});
    title_ = addTitle({340, 18, 600, 50}, {});

    pick_ = addGroup({});
    pick_->addLabel({240, 76, 800, 28}, "ShenJiangChuanQi.subTitleName", centredLine(Looks::CAPTION));
    options_ = pick_->addList<ShenJiangChuanHeroItem>({(WIDTH - GRID) / 2, 124, GRID + 4, 306},
                                                      {.kind = ListLayout::Kind::TiledRows, .gap = 14});
    options_->editItemLayout().horizontalAlign = Align::Center;
    options_->allowMultipleSelection = true;
    options_->addEventListener(CHANGE, this, &ShenJiangChuanQiWindow::limit);
    pick_->addPanel({280, 438, 720, 66}, Panel::Plate);
    count_ = pick_->addLabel({300, 466, 330, 34}, {}, centredLine(Looks::HEADING));
    // The timeout goes straight to send() and so skips the check of the confirm button. Only on
    // this path can the selection still be too small.
    addTimer({650, 464, 330}, ClockType::CLOCK_JIAJIE_SHEN_JIANG_CHUAN_QI, SECONDS, "JiCeDaShi.jicedaojishu",
             [this] { send(); });
    pick_->addLabel({300, 442, 680, 24}, "ShenJiangChuanQi.descDowm", centredLine(Looks::HINT));
    pick_->addButton({546, 508, 188, 58}, "common.confirm", [this] {
      if (picked() < selectLimit_) return TipManager::bubble(tr("ShenJiangChuanQi.tip2"), this);
      send();
    });

    result_ = addGroup({});
    result_->addPanel({390, 66, 500, 38}, Panel::Plate);
    verdict_ = result_->addLabel({400, 66, 480, 38}, {}, centredLine(Looks::TITLE));
    answers_ = result_->addList<ResultShenJiangChuanHeroItem>(
        {(WIDTH - GRID) / 2, 106, GRID + 4, 404},
        {.kind = ListLayout::Kind::TiledRows, .gap = 4, .selectable = false});
    answers_->editItemLayout().horizontalAlign = Align::Center;
    // The label stays empty here because turnTo() sets it according to isLast_.
    proceed_ = result_->addButton({546, 508, 188, 58}, {}, [this] {
      timer_->stop();
      startNextPass();
    });
    hears(GC_MINI_GAME_SHEN_JIANG_PASS_RESULT, &ShenJiangChuanQiWindow::showResult);
    // The same message opens the result window below, which takes the place of this one.
    hears(GC_MINI_GAME_FINAL_RESULT, [this] { close(); });
  }

  // Shows one group and hides the other. The timer is added to the window and not to pick_, so it
  // has to be switched separately.
  void turnTo(Group* part) {
    pick_->setVisible(part == pick_);
    timer_->setVisible(part == pick_);
    result_->setVisible(part == result_);
    proceed_->setLabel(isLast_ ? tr("common.confirm") : tr("ShenJiangChuanQi.resultBtn"));
  }

  int picked() const { return static_cast<int>(options_->selectedIndices().size()); }
  // Runs after each change of the selection. With a limit of 3 and four selected indices, the list
  // keeps the first three that selectedIndices() returns. Should setting them raise CHANGE again,
  // the nested call finds 3 > 3 false and only refreshes the count.
  void limit() {
    if (picked() > selectLimit_) {
      std::vector<int> first = options_->selectedIndices();
      first.resize(static_cast<std::size_t>(selectLimit_));
      options_->setSelectedIndices(first);
      TipManager::bubble(tr("ShenJiangChuanQi.tip1"), this);
    }
    showCount();
  }
  void showCount() { count_->setText(tr("ShenJiangChuanQi.selectedHeroNum", picked(), selectLimit_)); }

  // When the time runs out, the selection is filled up with the first unselected options.
  void send() {
    // Stopped first, so that an answer confirmed by the button is not sent a second time when the
    // time runs out.
    timer_->stop();
    std::vector<int> choice = options_->selectedIndices();
    const int all = options_->dataProvider()->length();
    // With a limit of 3, option 4 selected and six options in all, this adds 0 and 1, which gives
    // 4, 0, 1. A full selection is left as it is, and the bound on i ends the loop if there are
    // fewer options than the limit.
    for (int i = 0; i < all && std::ssize(choice) < selectLimit_; ++i)
      if (!std::ranges::count(choice, i)) choice.push_back(i);
    // The server gets the option ids joined by commas, not the positions in the list.
    const Text ids = StringUtil::join(choice, ",", [this](int index) {
      return std::to_string(options_->dataProvider()->getItemAt(index).as<PickOption>()->optionId);
    });
    CG_MINI_GAME_SHEN_JIANG_SELECT(player().miniGameId, player().passId, ids);
  }

  // Takes the pass numbers from the result itself and updates isLast_ before turnTo() uses it for
  // the button.
  void showResult(const Of<GC_MINI_GAME_SHEN_JIANG_PASS_RESULT>& result) {
    showPass(result.currPassId, result.totalNum);
    isLast_ = result.currPassId == result.totalNum;
    showVerdict(verdict_, result.passResult);
    answers_->setItems(result.optionInfos);
    turnTo(result_);
  }

  // Never negative, see fill().
  i32 selectLimit_ = 0;
  bool isLast_ = false;
  GLabel *title_ = nullptr, *count_ = nullptr, *verdict_ = nullptr;
  Group *pick_ = nullptr, *result_ = nullptr;
  GList *options_ = nullptr, *answers_ = nullptr;
  GButton* proceed_ = nullptr;
};
// The message of a pass both opens the window and fills it, so each further pass arrives through
// the same entry.
const ViewClass<ShenJiangChuanQiWindow> shenJiangChuanQiWindow{
    WindowType::WINDOW_SHEN_JIANG_CHUAN_QI, STAYS,
    opensOn(GC_MINI_GAME_SHEN_JIANG_PASS_INFO, &ShenJiangChuanQiWindow::fill)};

// The result window of both quiz games.
class ShenJiangChuanResultWindow final : public SettlementWindow {
 public:
  ShenJiangChuanResultWindow() : SettlementWindow("shenJiangChuanQi", PICK_TEXTURES, "miniGame_bg") {}

  // The message carries the totals of the whole game, so one window can serve both games without
  // knowing which was played.
  void fill(const Of<GC_MINI_GAME_FINAL_RESULT>& game) {
    showResult({{"js_shengli", "Jiajie.won", game.winNum}, {"js_shibai", "Jiajie.lost", game.loseNum}},
               game.bonusInfo, game.extraInfo);
  }
};
const ViewClass<ShenJiangChuanResultWindow> shenJiangChuanResultWindow{
    WindowType::WINDOW_SHEN_JIANG_CHUAN_QI_RESULT, STAYS,
    opensOn(GC_MINI_GAME_FINAL_RESULT, &ShenJiangChuanResultWindow::fill)};

using Stratagem = BaoDianMiniGameIdeaManOptionInfoMsgData;

// The members are initialized before the constructor body runs, so the glow is added after the
// card and the name.
struct JicedashiItem final : RowOf<Stratagem> {
  JicedashiItem() {
    setSize(270, 72);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 270, 72}, Panel::Card);
  GLabel* name = addLabel({16, 6, 238, 60}, {}, centredLine(Looks::TITLE));
  void fill(const Stratagem& option) override { name->setText(option.skillName); }
};

// A tooltip that describes a stratagem.
class JiceTip final : public Group {
 public:
  static constexpr float WIDTH = 460, HEIGHT = 190;
  void show(const Text& name, const Text& description) {
    name_->setText(name);
    text_->setText(description);
  }

 private:
  // Members are initialized in the order of their declaration. The paper has to stay first, so
  // that the labels are added on top of it.
  GImage* ground_ = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Paper);
  GLabel* name_ =
      addLabel({24, 20, WIDTH - 48, 40}, {},
               {.style = Looks::PAPER_TITLE, .align = Align::Center, .bold = true, .shrinks = true});
  GLabel* text_ = addText({28, 72, WIDTH - 56, HEIGHT - 92}, {}, {.style = Looks::PAPER_BODY});
};

// Works in the same two steps as the hero game, but with a single choice. Each selection shows a
// tooltip beside the list, and the name of the stratagem stays masked under the portrait until the
// result arrives.
class JicedashiPanel final : public MiniGameWindow {
 public:
  JicedashiPanel() : MiniGameWindow("jicedashi", WindowType::WINDOW_JICEDASHI, "jiceBg") {}

  void fill(const Of<GC_MINI_GAME_IDEAMAN_PASS_INFO>& pass) {
    showPass(pass.currPassId, pass.totalNum);
    portrait_->setSource(ResourcePath::getHeroHalfImage(pass.ideamanIcon));
    name_->setText(pass.ideamanName);
    // Masks the name again, since the pass before left its answer here.
    showStratagem("？？？？");
    options_->setItems(pass.optionInfos);
    options_->setSelectedIndex(-1);
    // Set explicitly, so that the button is off even if clearing the selection raises no CHANGE.
    confirm_->setEnabled(false);
    turnTo(pick_);
    timer_->start();
  }

 private:
  // OPTION repeats the height of JicedashiItem. STEP adds the gap of 10 to it, and showTip() uses
  // the same STEP to find the row.
  static constexpr float OPTIONS = 190, OPTION = 72, STEP = 82;

  void initialize() override {
    addClose({WIDTH - 62, 16});
    portrait_ = addIcon({10, 90, 420, 395});
    addPanel({50, 430, 340, 120}, Panel::Plate);
    name_ = addLabel({60, 436, 320, 46}, {}, centredLine(Looks::HEADLINE));
    stratagem_ = addLabel({60, 490, 320, 46}, {}, centredLine(Looks::AMOUNT));

    pick_ = addGroup({});
    pick_->addTitle({430, 76, 520, 48}, "JiCeDaShi.SelectJiCe");
    // On timeout a selection already made is kept. Otherwise one of the first four options at most
    // is drawn: with four options, a random 0.6 gives 2.4, cut to index 2. With no options nothing
    // is selected, and choose() then sends nothing.
    addTimer({960, 80, 280}, ClockType::CLOCK_JIAJIE_JICHEDASHI_QI, SECONDS, "JiCeDaShi.jicedaojishu",
             [this] {
               constexpr int OFFERED = 4;
               const int count = std::min(options_->dataProvider()->length(), OFFERED);
               if (options_->selectedIndex() < 0 && count > 0)
                 options_->setSelectedIndex(static_cast<int>(randomUnit() * count));
               choose();
             });
    pick_->addLabel({430, 134, 800, 30}, "JiCeDaShi.tip", {.style = Looks::OVER_SCENE, .shrinks = true});
    options_ = pick_->addList<JicedashiItem>({430, OPTIONS, 270, 4 * STEP},
                                             {.gap = STEP - OPTION, .name = "stratagem"});
    // CHANGE may also come from clearing the selection. Then there is no option, so the button
    // goes off and no tooltip is requested. The tooltip command is dispatched locally and comes
    // back to showTip() through the listener below.
    options_->addEventListener(CHANGE, this, [this] {
      auto* option = options_->chosen<Stratagem>();
      confirm_->setEnabled(option != nullptr);
      if (option)
        NResponder::dispatch(ApplicationCMD::GC_MINI_GAME_SHOWTIP, options_->selectedIndex(), *option);
    });
    confirm_ = pick_->addButton({471, 526, 188, 58}, "common.confirm", &JicedashiPanel::choose);
    pick_->addImage({850, 250, 200, 200}, "jice_fan");
    // Belongs to the window and not to pick_, so hiding pick_ does not hide it. turnTo() does
    // that.
    tip_ = put({720, OPTIONS}, make<JiceTip>());

    result_ = addGroup({});
    result_->addPanel({580, 96, 500, 52}, Panel::Plate);
    verdict_ = result_->addLabel({590, 100, 480, 44}, {}, centredLine(Looks::TITLE));
    answer_ = result_->put({600, 180}, make<JiceTip>());
    proceed_ = result_->addButton({736, 480, 188, 58}, {}, [this] {
      timer_->stop();
      startNextPass();
    });
    hears(GC_MINI_GAME_IDEAMAN_PASS_RESULT, &JicedashiPanel::showResult);
    hears(GC_MINI_GAME_FINAL_RESULT, [this] { close(); });
    hears(ApplicationCMD::GC_MINI_GAME_SHOWTIP, &JicedashiPanel::showTip);
  }

  // Also hides the tooltip on every switch, so a new pass starts without the description of an old
  // option.
  void turnTo(Group* part) {
    pick_->setVisible(part == pick_);
    timer_->setVisible(part == pick_);
    result_->setVisible(part == result_);
    tip_->setVisible(false);
  }
  void showStratagem(const Text& name) { stratagem_->setText(tr("JiCeDaShi.JiCe") + "：" + name); }

  // Aligns the tooltip with the chosen row: index 2 gives 190 + 82 * 2 = 354. LOWEST caps this, so
  // that the tooltip ends at least 16 above the lower edge of the window.
  void showTip(i32 index, const Stratagem& option) {
    constexpr float LOWEST = HEIGHT - JiceTip::HEIGHT - 16;
    tip_->setVisible(true);
    tip_->setY(std::min(OPTIONS + STEP * index, LOWEST));
    tip_->show(option.skillName, option.skillDesc);
  }

  // Shared by the button and the timeout. It returns before it touches the timer if nothing is
  // selected, so the countdown goes on in that case.
  void choose() {
    auto* option = options_->chosen<Stratagem>();
    if (!option) return;
    timer_->stop();
    CG_MINI_GAME_IDEAMAN_SELECT(player().miniGameId, player().passId, option->optionId);
  }

  void showResult(const Of<GC_MINI_GAME_IDEAMAN_PASS_RESULT>& result) {
    showVerdict(verdict_, result.passResult);
    showStratagem(result.skillName);
    answer_->show(result.skillName, result.skillDesc);
    // A next pass beyond the total means that this was the last one: with five passes, 6 gives the
    // confirm label and 5 the label for going on.
    proceed_->setLabel(result.nextPassId > result.totalNum ? tr("common.confirm") : tr("Jiajie.xiayiguan"));
    turnTo(result_);
  }

  GIcon* portrait_ = nullptr;
  GLabel *name_ = nullptr, *stratagem_ = nullptr, *verdict_ = nullptr;
  Group *pick_ = nullptr, *result_ = nullptr;
  GList* options_ = nullptr;
  // Two separate tooltips: tip_ follows the selection, answer_ shows the right stratagem in the
  // result.
  JiceTip *tip_ = nullptr, *answer_ = nullptr;
  GButton *confirm_ = nullptr, *proceed_ = nullptr;
};
const ViewClass<JicedashiPanel> jicedashiPanel{
    WindowType::WINDOW_JICEDASHI, STAYS, opensOn(GC_MINI_GAME_IDEAMAN_PASS_INFO, &JicedashiPanel::fill)};

}  // namespace
}  // namespace game
