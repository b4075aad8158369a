/*
 * Lists guides and shows the page of the chosen one, inside the window where the web view can be
 * embedded, otherwise as a title and an address with a button for the browser. The server's reply
 * fills the list and selects the first guide, and a CHANGE of the list runs showPage(). The web
 * view is created in onOpen() and given up in onClose(), so methods that use it test for null
 * first.
 */
#include "engine/app/application.h"
#include "engine/media/other_programs.h"
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/simple_flat_window.h"
#include "game/constant/application_cmd.h"
#include "game/net/message/strategy.h"

namespace game {
namespace {

using namespace StrategyGCMessage;

struct StrategyItem final : RowOf<StrategyInfoData> {
  StrategyItem() { addFrame(276, 64); }
  GLabel* title =
      addLabel({14, 14, 248, 36}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  void fill(const StrategyInfoData& guide) override { title->setText(guide.title); }
};

bool isWebAddress(const Text& address) {
  return address.starts_with("http://") || address.starts_with("https://");
}

// Guides to the game, each a page on the operator's site.
class StrategyWindow final : public SimpleFlatWindow {
  static constexpr Rect BOX{314, 80, 950, 620};

  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("tabbg"));
    addImage({16, 80, 286, 48}, "strategy_title");
    addLabel({26, 86, 266, 36}, "StrategyWindow.lblTitle", {.align = Align::Center, .shrinks = true});
    guides_ = addList<StrategyItem>({21, 138, 276, 562}, {.gap = 7});
    guides_->addEventListener(CHANGE, this, &StrategyWindow::showPage);
    addPanel(BOX, Panel::Raised);
    outside_ = addGroup({BOX.x, BOX.y}, {.hidden = true});
    outside_->addImage({385, 70, 180, 180}, "strategy_book");
    title_ = outside_->addLabel({40, 262, 870, 44}, {},
                                {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    outside_->addLabel({40, 324, 870}, "StrategyWindow.outside", {.align = Align::Center});
    address_ = outside_->addLabel({40, 366, 870, 28}, {},
                                  {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    outside_->addButton({391, 430}, "StrategyWindow.read", &StrategyWindow::readOutside);
    asks(StrategyCGMessage::CG_STRATEGY_LIST, GC_STRATEGY_LIST, &StrategyWindow::strategyListHandler);
  }
  void onOpen() override {
    page_ = make<WebView>();
    page_->stage = &Application::nativeStage();
    // The new view has no viewPort yet, so it is placed here instead of waiting for the next
    // resize.
    onResize();
  }
  void onResize() override {
    constexpr float MARGIN = 10;
    if (!page_) return;
    const auto pixels = static_cast<float>(StageManager::scaleFactor);
    // The view is placed in stage pixels, not in window coordinates, so both corners of the inset
    // BOX are converted and then scaled. For an unscaled window at the origin and a factor of 2, x
    // is (314 + 10) * 2 = 648 and the width is (950 - 20) * 2 = 1860.
    const Point from = localToGlobal({BOX.x + MARGIN, BOX.y + MARGIN});
    const Point to = localToGlobal({BOX.x + BOX.width - MARGIN, BOX.y + BOX.height - MARGIN});
    page_->viewPort = {from.x * pixels, from.y * pixels, (to.x - from.x) * pixels, (to.y - from.y) * pixels};
  }
  void onClose() override {
    if (page_) page_->dispose();
    // Cleared as well as disposed, so that the null checks in onResize() and showPage() hold after
    // closing.
    page_ = nullptr;
  }

  void strategyListHandler(const Of<GC_STRATEGY_LIST>& reply) {
    guides_->reset();
    guides_->setItems(reply.strategies);
    // An empty reply selects nothing, and showPage() then finds no guide.
    guides_->setSelectedIndex(reply.strategies.empty() ? -1 : 0);
  }
  // Where pages cannot show inside the client, a browser opens only when the player asks for it.
  void showPage() {
    // Hidden before the early returns, so that the previous guide's title and address do not stay
    // on screen.
    outside_->setVisible(false);
    const auto* guide = guides_->chosen<StrategyInfoData>();
    if (!guide || !page_) return;
    // No slash is put between address and language, so strategyAddress has to end in one. Language
    // "en" and url "start" append "en/start.html".
    const Text address = GameConfig::strategyAddress + GameConfig::language + "/" + guide->url + ".html";
    Log::log(this, "url->", address);
    if (!isWebAddress(address)) return;
    if (page_->isEmbedded()) return page_->loadURL(address);
    outside_->setVisible(true);
    title_->setText(guide->title);
    address_->setText(address);
  }
  void readOutside() {
    // The address is read back from the label, so the label must hold it unaltered. showPage()
    // fills it only after isWebAddress() has accepted it.
    if (!openInBrowser(address_->text())) TipManager::bubble(tr("StrategyWindow.noBrowser"));
  }

  GList* guides_ = nullptr;
  Group* outside_ = nullptr;
  GLabel *title_ = nullptr, *address_ = nullptr;
  Ref<WebView> page_;
};

const ViewClass<StrategyWindow> strategyWindow{WindowType::WINDOW_STRATEGY, ALONE};

}  // namespace
}  // namespace game
