/*
 * Shows three country cards and hands the chosen one on to the making of a lord. The lord
 * templates come in through takes() and are only kept here, until goOn() passes them on together
 * with country_. Every choice, by tap or by onOpen(), goes through choose(), which updates all
 * cards so that just one is lit.
 */
#include "game/module/login/createRole/select_force_window.h"

#include "engine/controls/touch_tools.h"
#include "engine/core/random.h"
#include "engine/tween/tween.h"
#include "game/base/application_manager.h"
#include "game/constant/report_type.h"
#include "game/module/login/login/login_screen.h"

namespace game {

// A country: its ruler, its name and what it stands for.
class ForceCard final : public Group {
 public:
  static constexpr float WIDTH = 300, HEIGHT = 440;
  ForceCard(Parts* view, i32 country) : Group(view), country(country) {
    addImage({0, 0, WIDTH, HEIGHT}, PictureFamily{"force_", "force_1"}[country]);
    addLabel({0, 292, WIDTH}, chosenText("SelectForce.name", country, {}),
             {.style = StyleManager::STYLE_BLACK_30, .align = Align::Center});
    addLabel({24, 336, WIDTH - 48}, chosenText("SelectForce.about", country, {}),
             {.style = Looks::SMALL, .align = Align::Center});
    glow_ =
        addImage({-14, -14, WIDTH + 28, HEIGHT + 28}, "force_chosen", {.hidden = true, .touchable = false});
    touchGroup = true;
    // The card is placed by its centre and also grows and shrinks about it, so setChosen() does
    // not shift it sideways.
    setPivot(WIDTH / 2, HEIGHT / 2);
  }
  void setChosen(bool isChosen) {
    glow_->setVisible(isChosen);
    ColorUtil::addDisplayObjectLight(this, isChosen ? 1 : 0.75f);
    tween(this, 0.2).scale(isChosen ? 1.06f : 0.96f);
  }
  const i32 country;

 private:
  GImage* glow_ = nullptr;
};

void SelectForceWindow::initialize() {
  RoleView::initialize();
  constexpr float STEP = 350;
  addTitle(*middle_, {410, 24, 460, 64}, "img_select_force", "SelectForce.title");
  for (i32 country : {1, 2, 3}) {
    // Country 2 stands in the middle at x = 640, 1 at 290 and 3 at 990, which leaves 50 between
    // cards 300 wide.
    auto* card = middle_->put({WIDTH / 2 + STEP * (country - 2), 346}, make<ForceCard>(middle_, country));
    whenTapped(card, this, [this, country] { choose(country); });
    cards_.push_back(card);
  }
  middle_->addPictureButton({475, 602}, "dl_kaishiyouxi", &SelectForceWindow::goOn, "SelectForce.start",
                            {.name = "btn_force_start", .letters = ENTRANCE_LETTERS});
  takes(CHOICE_OF_FORCE, [this](const List<InitRoleTemplateData>& lords) { templates_ = lords; });
}

void SelectForceWindow::onOpen() {
  ApplicationManager::webLoadingReport(ReportType::LP_CREATE_ROLE, ReportType::STEP_SELECT_COUNTRU);
  // A country_ of 0 means that nothing has been chosen yet; three cards then give 1 to 3. An
  // earlier choice is kept when the view opens again.
  choose(country_ ? country_ : 1 + randomBelow(static_cast<int>(cards_.size())));  // spreads the undecided
}

void SelectForceWindow::choose(i32 country) {
  country_ = country;
  for (ForceCard* card : cards_) card->setChosen(card->country == country);
}

void SelectForceWindow::goOn() { goTo(CREATION_OF_ROLE, {.lords = templates_, .country = country_}); }

}  // namespace game
