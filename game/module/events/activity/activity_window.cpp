/*
 * Shows a notice from the server in a small window whose button reports the click and opens a web
 * page. Text and label are read from WorldModelLocator at each opening, the address only at the
 * click. Both buttons end in close(), which hides the window and resumes the tutorial if a flag on
 * the player asks for it.
 */
#include "engine/media/other_programs.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/common.h"
#include "game/service/quest_manager.h"

namespace game {
namespace {

constexpr Rect TEXT{42, 38, 420, 120};

// A notice with a link to a web page of the operator.
class ActivityWindow final : public TextureWindow {
 protected:
  void initialize() override {
    viewPort = Rect{0, 0, 510, 240};
    addImage({0, 17, 505, 206}, "windowBox3", {.grid = Rect{30, 30, 10, 10}});
    auto* scroller = put(TEXT, make<ScrollContainer>());
    scroller->setSize(TEXT.width, TEXT.height);
    label_ = StyleManager::createLabelByStyle(Looks::BODY, {}, 0, 0, {}, Align::Center, 410);
    label_->setIsHTML(true);
    scroller->addChild(label_);
    accept_ = addPictureButton({162, 158}, "act_btn", &ActivityWindow::accept);
    accept_->editContentLayout().labelOffsetY = -3;
    accept_->labelMargin = 12;  // the label's text and length come from the server
    leadsOut(addPictureButton({462, 4, 44, 44}, "close", &ActivityWindow::close));
  }
  void onOpen() override {
    const WorldModelLocator& world = WorldModelLocator::getInstance();
    label_->setText(world.activityMsg);
    // Centres short text: a label 60 high in the area of 120 starts at y 30. Taller text would get
    // a negative y, so it is held at 0 and scrolls from its first line.
    label_->setY(std::max(0.f, std::floor((TEXT.height - label_->Aheight()) / 2)));
    accept_->setLabel(world.activityBtnLabel.empty() ? tr("kit.go") : world.activityBtnLabel);
    isOpening = true;
  }

 private:
  void accept() {
    constexpr i32 ACTIVITY = 4;
    CommonCGMessage::CG_ALERT_BOX_CLICK(ACTIVITY);
    openInBrowser(WorldModelLocator::getInstance().activityUrl);
    close();
  }
  void close() {
    hide();
    isOpening = false;
    // The flag is cleared before the tutorial runs, so a later close does not run it again.
    if (!player().outActivity_OpenEbale) return;
    player().set(player().outActivity_OpenEbale, false);
    QuestManager::instance().executeTutorial();
  }

  Ref<GLabel> label_;
  GButton* accept_ = nullptr;
  bool isOpening = false;
};

const ViewClass<ActivityWindow> activityWindow{WindowType::WINDOW_ACTIVITY};

}  // namespace
}  // namespace game
