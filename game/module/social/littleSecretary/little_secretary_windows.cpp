/*
 * Two windows let the player ask an adviser for help. The first sends the number of the tapped
 * topic to the server; the GC_SECRETARY_DETAIL that comes back opens the second and fills its list
 * with answers. An answer that leads somewhere has a button that sends its id to the server. Both
 * windows take their frame, picture and close button from one base, which leaves the column right
 * of the picture to them.
 */
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/login_model_locator.h"
#include "game/net/message/littlesecretary.h"

namespace game {
namespace {
using namespace LittlesecretaryCGMessage;
using namespace WindowType;

// The adviser stands at the left of what she says.
class SecretaryWindow : public TextureWindow {
 public:
  SecretaryWindow()
      : TextureWindow(
            {.textures = "littleSecretary", .textureID = WINDOW_LITTLE_SECRETARY, .releasesTextures = true}) {
  }

 protected:
  static constexpr float LEFT = 360, WIDTH = 610;
  GLabel* addFrame(Words title) {
    addPanel({0, 0, 1000, 560}, Panel::Window);
    addImage({14, 14, 336, 532}, "secretaryBg");
    addClose({942, 12});
    return addTitle({LEFT + 60, 18, WIDTH - 120}, title);
  }
};

class LittleSecretaryWindow final : public SecretaryWindow {
  void initialize() override {
    constexpr Words TOPICS[] = {"Secretary.levelUpBtn", "Secretary.resourceBtn", "Secretary.strengthBtn",
                                "Secretary.heroBtn"};
    addFrame("Secretary.secretaryTitle");
    addPanel({LEFT, 78, WIDTH, 110}, Panel::Paper);
    addLabel({LEFT + 26, 78, WIDTH - 52, 110}, "Secretary.question", {.style = Looks::PAPER_BODY});
    for (i32 place = 0; const Words& words : TOPICS) {
      const i32 topic = place + 1;
      // Two cards to a row: place 3 has column 1 and row 1, so it stands at x 360 + 310 = 670 and
      // y 204 + 140 = 344. Its topic, counted from 1, is 4.
      Group* card = addGroup({LEFT + 310.f * (place % 2), 204 + 140.f * (place / 2)});
      card->addPanel({0, 0, 300, 130}, Panel::Card);
      card->addImage({10, 21, 88, 88}, PictureFamily{"secretary_topic", "secretary_topic1"}[topic]);
      // The topic is captured by value, because the tap comes long after the loop has ended.
      card->addButton({104, 38, 184}, words, [topic] { CG_OPEN_SECRETARY_DETAIL(topic); });
      ++place;
    }
    bubble_ = addCheck({LEFT + 6, 492}, "Secretary.setshowBubble");
    bubble_->addEventListener(TRIGGERED, this, &LittleSecretaryWindow::onBubble);
    functions().bind(functions().quickSecretary, bubble_, &GCheck::setVisible);
  }
  void onOpen() override { bubble_->setSelected(login().showSecretaryBubble); }
  // The choice is kept in the login model, where onOpen finds it again. The tip is told true only
  // if the function itself is open as well.
  void onBubble() {
    login().showSecretaryBubble = bubble_->isSelected();
    NResponder::dispatch(ApplicationCMD::GC_SECRETARY_TIP,
                         bubble_->isSelected() && functions().quickSecretary);
  }
  GCheck* bubble_ = nullptr;
};
const ViewClass<LittleSecretaryWindow> littleSecretaryWindow{WINDOW_LITTLE_SECRETARY};

struct SecretaryQuestionItem final : RowOf<AnswerInfoData> {
  void fill(const AnswerInfoData& answer) override {
    title->setText(answer.title);
    condition->setText(answer.condition);
    detail->setText(answer.detail);
    go->setVisible(answer.forward != 0);
    // The detail starts at 50 and keeps 16 free below it, so its text must be set before it is
    // measured. A detail 100 high gives a row of 166; one of 40 stays at the least height, 120.
    const float height = std::max(120.f, 66 + detail->Aheight());
    card->setHeight(height);
    setSize(610, height);
  }
  void forwardHandler(const AnswerInfoData& answer) { CG_SECRETARY_FORWARD(answer.answerId); }
  GImage* card = addPanel({0, 0, 610, 120}, Panel::Card);
  GLabel* title = addLabel({18, 12, 320}, {}, {.style = Looks::HEADING, .shrinks = true});
  GLabel* condition =
      addLabel({346, 16, 246}, {}, {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
  GLabel* detail = addLabel({18, 50, 440}, {}, {.style = Looks::SMALL, .html = true});
  GButton* go =
      addButton({474, 54, 120}, "kit.go", [this] { withItem(&SecretaryQuestionItem::forwardHandler); });
};

class LittleSecretaryDescWindow final : public SecretaryWindow {
 public:
  void fill(const Of<LittlesecretaryGCMessage::GC_SECRETARY_DETAIL>& topic) {
    title_->setText(chosenText("Secretary.descTitle", topic.title, "Secretary.anyTopic"));
    answers_->reset();
    answers_->setItems(topic.answers);
    // The rows must be laid out before showArrow reads how far the list can scroll.
    answers_->validate();
    showArrow();
  }

 private:
  static constexpr float PAGE = 400;
  void initialize() override {
    title_ = addFrame({});
    answers_ = addList<SecretaryQuestionItem>({LEFT, 76, WIDTH, PAGE}, {.gap = 10, .selectable = false});
    answers_->addEventListener(SCROLL, this, &LittleSecretaryDescWindow::showArrow);
    addButton({LEFT, 488}, "Secretary.back", [] { WindowManager::showWindow(WINDOW_LITTLE_SECRETARY); },
              {.style = Looks::SECOND_BUTTON});
    down_ = addPictureButton({LEFT + WIDTH / 2 - 24, 490}, "arrowPoint", [this] {
      // One tap moves on by a page but stops at the end: from 300 with a maximum of 550 it goes to
      // 550, not 700.
      answers_->scrollToPosition(
          0, std::min(answers_->verticalScrollPosition() + PAGE, answers_->maxVerticalScrollPosition()), 0.5);
    });
  }
  void showArrow() {
    // The last unit counts as the end, so that a fraction left over from scrolling doesn't keep
    // the arrow: with a maximum of 550 it goes at 549.
    down_->setVisible(answers_->verticalScrollPosition() < answers_->maxVerticalScrollPosition() - 1);
  }
  GLabel* title_ = nullptr;
  GList* answers_ = nullptr;
  GButton* down_ = nullptr;
};
const ViewClass<LittleSecretaryDescWindow> littleSecretaryDescWindow{
    WINDOW_LITTLE_SECRETARY_DESC,
    opensOn(LittlesecretaryGCMessage::GC_SECRETARY_DETAIL, &LittleSecretaryDescWindow::fill)};

}  // namespace
}  // namespace game
