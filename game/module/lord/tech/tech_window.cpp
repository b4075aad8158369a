/*
 * Lists the techs with their research countdowns, and offers a second window in which resources
 * are added to one tech and its research is started. The list reply is sorted and each tech gets
 * an end time on the local clock, from which a timer redraws the visible rows every second. The
 * buttons of a row pass its tech on to the second window or ask to finish the research. Both
 * windows listen to the same item update, so a step made in one appears in both. Neither changes a
 * tech by itself: new values come from server messages.
 */
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/small_controls.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/module/lord/tech/openings.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace TechnologyCGMessage;

constexpr PaidAction RESEARCH{"TECHNOLOGY_CD"};  // finishes it at once; its parameter is the tech's id

// Decides between adding resources and starting the research, in the row and in the second window
// alike. A tech with no steps at all counts as filled.
bool isFilled(const TechnologyInfoData& tech) { return tech.investStep == tech.totalInvestStep; }

// Techs that can be researched come first. The other keys are compared as text in descending order: 900 comes
// before 1000.
bool standsBefore(const TechnologyInfoData& a, const TechnologyInfoData& b) {
  // The arrays are compared key by key. A running tech with 120 seconds left precedes one with 0,
  // then unlocked 1 precedes 0, then step 3 precedes step 2; but step 9 also precedes step 10.
  auto texts = [](const TechnologyInfoData& tech) {
    return std::array{std::to_string(tech.leftResearchTime), std::to_string(tech.unlocked),
                      std::to_string(tech.investStep)};
  };
  return a.researched != b.researched ? a.researched < b.researched : texts(a) > texts(b);
}

struct Tech {
  // The end time counts from this construction, so a Tech has to be built when its message
  // arrives. The factor is widened first because 32 bits would overflow beyond 2,147,483 seconds,
  // about 25 days.
  explicit Tech(const TechnologyInfoData& told)
      : data(told), readyAt(Clock::millis() + i64{told.leftResearchTime} * 1000) {}
  TechnologyInfoData data;
  i64 readyAt;  // Provisional: the research times are taken for seconds.
  // The first test matters: a tech that is not being researched has a readyAt equal to its
  // creation time and would otherwise count as over at once.
  bool isOver() const { return data.leftResearchTime > 0 && Clock::millis() >= readyAt; }
  FIELDS(data, readyAt)
};

class TechItem final : public RowOf<Tech> {
 public:
  TechItem() {
    setSize(901, 96);
    addChoiceGlow();
  }

  void showTime() {
    // A renderer may hold no item at the moment, and the timer calls this on any renderer it
    // finds.
    if (const Tech* tech = item()) {
      // Rounds up to whole seconds, so 1 ms still shows as 1 and 4001 ms as 5. Once the end has
      // passed, the value stays at 0 until the server reports the new state.
      const i64 left = std::max<i64>((tech->readyAt - Clock::millis() + 999) / 1000, 0);
      progress_->show(static_cast<double>(tech->data.totalResearchTime - left), tech->data.totalResearchTime);
      progress_->setStateText(NumberFormatter::formatTime(left * 1000));
    }
  }

 private:
  void fill(const Tech& shown) override {
    const TechnologyInfoData& tech = shown.data;
    // An unlocked tech that is not yet researched is in one of three states. With no time left,
    // step 3 of 5 offers injection and 5 of 5 offers research; with 120 seconds left, only the
    // hurry button and the progress bar show.
    const bool isAhead = tech.unlocked != 0 && tech.researched == 0,
               isRunning = isAhead && tech.leftResearchTime > 0;
    icon_->setSource(ResourcePath::getTechIcon(tech.icon));
    ColorUtil::showGray(icon_, tech.unlocked == 0);
    name_->setText(tech.name);
    effect_->setText(tech.effectDescription);
    stars_->setMaxStar(tech.totalInvestStep);
    stars_->setStar(tech.investStep);
    stars_->setVisible(isAhead && !isRunning);
    progress_->setVisible(isRunning);
    condition_->setText(tech.unlocked == 0 ? tech.unlockDescription : Text());
    inject_->setVisible(isAhead && !isRunning && !isFilled(tech));
    research_->setVisible(isAhead && !isRunning && isFilled(tech));
    hurry_->setVisible(isRunning);
    done_->setVisible(tech.researched != 0);
    // The question whether to hurry has lost its subject once the research is not running.
    if (!isRunning) running_.endAll();
    showTime();
  }

  // Serves both the inject and the research button; the actual requests are sent from the window
  // that opens.
  void open() { WindowManager::showWindow(INJECTION_INTO_TECH, item()->data, Shown::OnTop); }

  void hurry() {
    // Copied now, because the row may show another tech by the time the question is answered.
    const i32 id = item()->data.techID;
    buyOrAsk(&running_, RESEARCH, {id}, "TechWindow.reallyHurry",
             [id] { CG_CLEAR_TECHNOLOGY_RESEARCH_CD(id); });
  }

  // Shared by three buttons, of which fill shows at most one.
  static constexpr Rect BUTTON{744, 24, 140, 48};
  Owner running_;  // while it is researched, for the question whether to hurry
  // Members are initialised in the order of declaration, so the card is added before the controls
  // that lie on it.
  GImage* card_ = addPanel({0, 0, 901, 96}, Panel::Card);
  ItemIcon* icon_ = addItem({10, 9, 78, 78});
  GLabel* name_ = addLabel({104, 14, 380}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* effect_ = addLabel({104, 41, 390, 46}, {}, {.style = Looks::SMALL, .shrinks = true});
  Star* stars_ = put({520, 32}, make<Star>());
  GProgressBar* progress_ = addBar({520, 36, 204, 24});
  GLabel* condition_ =
      addLabel({520, 0, 364, 96}, {}, {.style = Looks::WARNING, .align = Align::Right, .size = 19});
  GButton* inject_ =
      addButton(BUTTON, "TechWindow.btnInject", [this] { open(); }, {.name = UINameType::BUTTON_TECH_INJECT});
  GButton* research_ = addButton(BUTTON, "TechWindow.btnDevelop", [this] { open(); },
                                 {.name = UINameType::BUTTON_TECH_RESEARCH});
  GButton* hurry_ = addButton(BUTTON, "TechWindow.hurry", [this] { hurry(); },
                              {.style = Looks::SECOND_BUTTON, .name = UINameType::BUTTON_TECH_CD});
  Group* done_ = addStamp({750, 23}, "TechWindow.researched");
};

class TechWindow final : public TabWindow {
 public:
  TechWindow() { offsetX = 10; }

 private:
  void initialize() override {
    // Those that are mastered stand below the others: the bar tells that there is more.
    list_ = addList<TechItem>({12, 20, 901, 497}, {.gap = 5, .bar = ScrollBarMode::Right});
    // Only remembered here, since the list arrives later; showAll then selects the tech.
    takes(TECHS_AT, [this](i32 techID) { wanted_ = techID; });
    asks(CG_REQUEST_TECHNOLOGY_LIST, ApplicationCMD::GC_TECH_LIST, &TechWindow::showAll);
    hears(ApplicationCMD::GC_TECH_ITEM_UPDATE, &TechWindow::replace);
  }

  void onOpen() override {
    setViewInterval(whileOpen(), 1000, [this] {
      for (int row = 0; row < std::ssize(techs_); ++row)
        if (auto* item = static_cast<TechItem*>(list_->rendererAt(row))) item->showTime();
      // Requests the list if a research has ended without a message from the server.
      if (std::ranges::none_of(techs_, &Tech::isOver) || Clock::millis() < asksAt_) return;
      // Without this pause the request would go out every second until an answer arrives. Starting
      // from 0, the first one is sent at once and the next no sooner than 10 seconds later.
      asksAt_ = Clock::millis() + 10'000;
      CG_REQUEST_TECHNOLOGY_LIST();
    });
  }

  void onClose() override {
    // Otherwise the next opening without an argument would return to the old tech.
    wanted_ = 0;
    list_->reset();
  }

  void showAll(List<TechnologyInfoData> techs) {
    std::ranges::stable_sort(techs, standsBefore);
    // Built from the sorted list, so an index is valid in techs, techs_ and the list control
    // alike.
    techs_ = List<Tech>(techs.begin(), techs.end());
    list_->setItems(techs_);
    // An id of 0 means no wish and selects the first row. An empty list or an unknown id ends in
    // techs.end(), and nothing is selected.
    const auto wanted =
        wanted_ == 0 ? techs.begin() : std::ranges::find(techs, wanted_, &TechnologyInfoData::techID);
    if (wanted == techs.end()) return;
    list_->setSelectedIndex(static_cast<int>(wanted - techs.begin()));
    list_->scrollToDisplayIndex(list_->selectedIndex());
  }

  void replace(const TechnologyInfoData& tech) {
    auto known = std::ranges::find(techs_, tech.techID, [](const Tech& row) { return row.data.techID; });
    // A tech that is not in the list is ignored. A known one keeps its row even if its sort keys
    // changed; the order is renewed only by showAll.
    if (known == techs_.end()) return;
    *known = Tech(tech);
    // Both copies must change: the timer tests techs_, while the row draws from the data provider.
    list_->dataProvider()->setItemAt(Value::box(*known), static_cast<int>(known - techs_.begin()));
  }

  i32 wanted_ = 0;
  i64 asksAt_ = 0;
  List<Tech> techs_;
  GList* list_ = nullptr;
};
const ViewClass<TechWindow> techWindow{WindowType::WINDOW_TECH};
const TabGroup techGroup{WindowType::GROUP_TECH,
                         {WindowType::WINDOW_TECH, WindowType::WINDOW_COUNTRY_TECHNOLOGY}};

// Resources are added to a tech in several steps; then it can be researched.
class TechRejectWindow final : public Window {
  void initialize() override {
    addPanel({0, 0, 660, 380}, Panel::Window);
    icon_ = addItem({36, 36, 120, 120});
    name_ = addLabel({176, 36, 450}, {}, {.style = Looks::TITLE, .shrinks = true});
    effect_ = addLabel({176, 70, 450, 46}, {}, {.style = Looks::SMALL, .shrinks = true});
    stars_ = put({176, 122}, make<Star>());
    addHeading({30, 176, 600}, "TechWindow.injectCost");
    costs_ = put({44, 226}, make<CapitalCostor>(0.f, 0.f));
    inject_ = addButton({130, 298}, "TechWindow.btnInject", [this] { CG_TECHNOLOGY_INVEST(techID_); },
                        {.name = UINameType::BUTTON_TECH_INJECT2});
    // Each tap adds one step, so several taps in a row are normal here.
    inject_->takesQuickTaps = true;
    research_ = addButton({130, 298}, "TechWindow.btnDevelop", &TechRejectWindow::research,
                          {.name = UINameType::BUTTON_TECH_RESEARCH2});
    leadsOut(addButton({362, 298}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON}));
    takes(INJECTION_INTO_TECH, &TechRejectWindow::fill);
    hears(ApplicationCMD::GC_TECH_ITEM_UPDATE, [this](const TechnologyInfoData& tech) {
      // Updates for other techs arrive here too and must not replace the one on display.
      if (tech.techID == techID_) fill(tech);
    });
  }

  void fill(const TechnologyInfoData& tech) {
    techID_ = tech.techID;
    icon_->setSource(ResourcePath::getTechIcon(tech.icon));
    name_->setText(tech.name);
    effect_->setText(tech.effectDescription);
    stars_->setMaxStar(tech.totalInvestStep);
    stars_->setStar(tech.investStep);
    // The two buttons share one position, and exactly one of them is visible. When the update for
    // the last step arrives, research takes the place of injection.
    inject_->setVisible(!isFilled(tech));
    research_->setVisible(isFilled(tech));
    costs_->updateCost(tech.investSilverCost, tech.investWoodCost, tech.investSteelCost, tech.investFoodCost);
  }

  void research() {
    hide();
    CG_TECHNOLOGY_RESEARCH(techID_);
  }

  i32 techID_ = 0;
  ItemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *effect_ = nullptr;
  Star* stars_ = nullptr;
  CapitalCostor* costs_ = nullptr;
  GButton *inject_ = nullptr, *research_ = nullptr;
};
const ViewClass<TechRejectWindow> techRejectWindow{WindowType::WINDOW_TECH_REGIST};

}  // namespace

}  // namespace game
