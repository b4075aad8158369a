/*
 * Runs the window in which the lord settles affairs and collects the loyalty box. Opening it
 * requests an affair, whose answer goes to fill; a tap on an option goes to adopt, and the answer
 * to that requests the next affair. The buttons of both options are locked through this whole
 * round. Apart from the window, two permanent listeners show the rewards as bubbles, so these
 * appear even when it is closed.
 */
#include "engine/controls/lock.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/sound_type.h"
#include "game/model/capital_type.h"
#include "game/model/sound_model_locator.h"
#include "game/module/home/government/politics_details.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

constexpr i32 HELP = 148;

// A tip for the loyalty box that explains how to open it.
class PoliticesTipRender final : public BaseTipRenderer {
 public:
  PoliticesTipRender() {
    addImage({0, 0, 300, 90}, "tip_bg", {.grid = Rect{13, 13, 74, 74}});
    addLabel({16, 14, 268}, "Politics.boxTip", {.style = Looks::SMALL});
  }
};

// Told also when the window was closed meanwhile. The next affair is there at once, so the bubble stays above its
// text.
constexpr auto tellRewards = [](const auto& decision) {
  const Text lines = StringUtil::join(decision.bonuses, "\n", [](const BonusInfoData& reward) {
    return CapitalType::getName(reward.bonusType) + "+" + std::to_string(reward.bonusValue);
  });
  BubbleArgs look{.size = 25, .color = Ink::GOOD, .bold = true};
  // Only an open window has a position to align with; otherwise the bubble keeps its default
  // place.
  if (WindowManager::isOpen(WindowType::WINDOW_GOVER)) {
    const Window* window = WindowManager::getWindow(WindowType::WINDOW_GOVER);
    look.offset = Point{0, window->y() + 105};
    look.range = 20;
  }
  TipManager::bubble(lines, nullptr, look);
};
const AlwaysHears decisions{ApplicationCMD::GC_ADOPT_EVENT, tellRewards};
const AlwaysHears boxes{ApplicationCMD::GC_UPDATE_LOYAL, tellRewards};

// The affairs of the day: each is settled in one of two ways, and the people think the better of the lord.
class PoliticsWindow final : public TextureWindow {
 public:
  PoliticsWindow() : TextureWindow({.textures = "politics", .textureID = 3001}) {}

 protected:
  void initialize() override {
    addImage({}, "politics_bg");
    addLabel({0, 16, 960}, "Politics.title",
             {.style = StyleManager::STYLE_BLACK_30, .color = Ink::BRIGHT, .align = Align::Center});
    leadsOut(addPictureButton({900, 8}, "politics_btn_close", CLOSES));
    addHelp({20, 12}, HELP, "Politics.lblZw", Align::Left);

    left_ = addPair({48, 76}, "Politics.lblZw");
    addLabel({470, 76}, "Politics.lblMz", {.color = Ink::CAPTION});
    loyalty_ = addBar({570, 74, 240, 30});
    shine_ = addMovie({810, 33, 112, 112}, "effect_shine", 10);
    box_ = addPictureButton({836, 62}, "medalBox_4", &PoliticsWindow::takeReward);

    picture_ = addIcon({48, 128, 400, 210});
    addImage({42, 122}, "politics_frame", {.touchable = false});
    about_ = addLabel({480, 140, 424}, {});
    about_->setLeading(6);
    // The two options stand side by side, at x = 36 and x = 484. Both report to the same adopt,
    // which tells them apart by the choice they pass.
    for (std::size_t i = 0; i < choices_.size(); ++i)
      choices_[i] =
          put({36 + 448.f * i, 366},
              make<PoliticsDetails>(this, [this](const PoliticesEventInfo& choice) { adopt(choice); }));

    asks([this] { askForAffair(); }, ApplicationCMD::GC_UPDATE_EVENT_INFO, &PoliticsWindow::fill);
    hears(ApplicationCMD::GC_UPDATE_LOYAL, &PoliticsWindow::onLoyalty);
    hears(ApplicationCMD::GC_ADOPT_EVENT, &PoliticsWindow::onAdopted);
    // Puts the box into its closed state, with the tip and without the shine, until the first
    // answer brings the real loyalty.
    showBox(false);
  }

 private:
  // An affair looks much like the next one. From a decision until that has appeared, no tap decides anything.
  template <class R>
  void restUntil(const Reply<R>& reply) {
    lockUntil(reply, {choices_[0]->button(), choices_[1]->button()});
  }
  void endRest() {
    for (PoliticsDetails* choice : choices_) unlock(*choice->button());
  }
  // Used for the first affair and after each decision. Locking comes before the request, so no tap
  // slips in between.
  void askForAffair() {
    restUntil(ApplicationCMD::GC_UPDATE_EVENT_INFO);
    PoliticsCGMessage::CG_REQUEST_EVENT_INFO();
  }

  void fill(const Of<ApplicationCMD::GC_UPDATE_EVENT_INFO>& affair) {
    left_->setText(outOf(affair.politicsAmount, affair.politicsMaxAmount));
    picture_->setSource(ResourcePath::getPoliticsImage(affair.backgroundIcon));
    showLoyalty(affair.loyalty, affair.maxLoyalty);
    about_->setText(affair.name);
    // Bounded by both sizes: the message may hold fewer events than there are options, or more, of
    // which the surplus is ignored.
    for (std::size_t i = 0; i < std::min(affair.events.size(), choices_.size()); ++i)
      choices_[i]->updateView(affair.events[i]);
    for (PoliticsDetails* choice : choices_)
      if (stage()) stage()->quieten(*choice);
  }
  // The box opens at exactly the maximum: 99 of 100 still shows the tip, 100 of 100 the shine.
  // Both the affair and the loyalty answer pass through here, so bar and box agree.
  void showLoyalty(i32 loyalty, i32 most) {
    loyalty_->show(loyalty, most);
    showBox(loyalty == most);
  }
  // The tip and the reward exclude each other. A full box loses its tip, so that a tap on it
  // serves to collect; one that is not full gets the tip back, as after a reward was taken.
  void showBox(bool isFull) {
    isFull_ = isFull;
    shine_->setVisible(isFull_);
    if (isFull_)
      TipManager::unRegistTip(box_);
    else
      TipManager::registTip(box_, true, {.renderer = TipRender<PoliticesTipRender>()});
  }
  void onLoyalty(const Of<ApplicationCMD::GC_UPDATE_LOYAL>& reply) {
    showLoyalty(reply.loyalty, reply.maxLoyalty);
  }
  // The lock of the decision is followed at once by the one for the next affair, so the old
  // options cannot be chosen a second time.
  void onAdopted() {
    SoundModelLocator::instance().playSound(SoundType::SOUND_PRINT);  // the seal under the decision
    askForAffair();
  }
  // Locks first, whatever the price. A free option is sent directly; one that costs gold goes
  // through buy, which gets onYes to renew the lock and endRest to give the buttons back if
  // nothing is bought.
  void adopt(const PoliticesEventInfo& choice) {
    restUntil(ApplicationCMD::GC_ADOPT_EVENT);
    if (choice.gold <= 0) return PoliticsCGMessage::CG_ADOPT_EVENT(choice.eventId);
    const auto onYes = [this] {
      endRest();  // the time for the answer begins anew
      restUntil(ApplicationCMD::GC_ADOPT_EVENT);
    };
    buy(this, ConsumeType::ADOPT_EVENT, {choice.eventId}, onYes, &PoliticsWindow::endRest);
  }
  // The box can be tapped at any time, but a request goes out only when it is full. The bar is not
  // touched here; it changes with the answer, in onLoyalty.
  void takeReward() {
    if (isFull_) PoliticsCGMessage::CG_GIVE_LOYAL_REWARD();
  }

  SimpleLabel* left_ = nullptr;
  GProgressBar* loyalty_ = nullptr;
  GButton* box_ = nullptr;
  MovieClip* shine_ = nullptr;
  GIcon* picture_ = nullptr;
  GLabel* about_ = nullptr;
  std::array<PoliticsDetails*, 2> choices_;
  bool isFull_ = false;
};
// The class is local to this source, so this object is what ties it to its window type.
const ViewClass<PoliticsWindow> politicsWindow{WindowType::WINDOW_GOVER};

}  // namespace
}  // namespace game
