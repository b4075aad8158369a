/*
 * Shows a picture from the server with four possible answers and a countdown. Each challenge
 * passes through fill(), which starts decoding the picture and sets the clock going; a tap on an
 * answer sends its index, 0 to 3, and hides the window.
 */
#include "engine/codec/encoding.h"
#include "engine/codec/image.h"
#include "game/component/kit.h"
#include "game/component/managers/layer_manager.h"
#include "game/net/message/common.h"

namespace game {
namespace {

// The server wants to know that somebody is there. It alone judges the answer, or the lack of one.
class SecurityWindow final : public Dialog {
 public:
  SecurityWindow() : Dialog({.title = "Security.codeTitle", .width = 402, .height = 443}) {}

  // The container passed in is ignored, and the window goes to the tip layer instead.
  void show(Container*, ShowVars vars, ViewCallback onOpen, ViewCallback onClose) override {
    Dialog::show(LayerManager::getLayer(LayerManager::LAYER_NAME_TIP), std::move(vars), std::move(onOpen),
                 std::move(onClose));
  }
  void fill(const Of<CommonGCMessage::GC_LOCAL_STRVERIFY>& challenge) {
    // The picture of an earlier challenge may still be decoding. If it were not cancelled, it
    // could finish late and cover the new one.
    cancelTicket(decoding_);
    // Text that isn't valid base64 becomes empty bytes. If decoding yields no pixels, the picture
    // is left as it was.
    decoding_ = decodeImage(this, fromBase64(challenge.url).value_or(Bytes()), [this](Pixels& pixels) {
      if (!pixels.isEmpty()) picture_->setSource(Texture::fromPixels(std::move(pixels)));
    });
    left_->start(challenge.time);
  }

 private:
  void initialize() override {
    addPanel({95, 64, 212, 112});
    picture_ = addIcon({101, 70, 200, 100});
    List<Text> labels = StringUtil::split(tr("Security.options"), ',');
    // A translation that doesn't split into exactly four parts is replaced by letters, so the
    // indices stay 0 to 3.
    if (labels.size() != 4) labels = {"A", "B", "C", "D"};
    for (i8 answer = 0; const Text& label : labels) {
      // Fills the left column first: 0 and 1 stand at x 26, 2 and 3 at x 208, with the even one on
      // top.
      const Rect place{answer < 2 ? 26.f : 208.f, answer % 2 == 0 ? 190.f : 252.f};
      addButton(place, label, [this, answer] { selectHandler(answer); });
      ++answer;
    }
    addImage({148, 320, 28, 28}, "icon_time");
    left_ = addCountdown({184, 321}, ClockType::CLOCK_SECURITY, {.style = Looks::WARNING});
    addLabel({26, 360, 350}, "Security.codeDesction", {.style = Looks::SMALL, .align = Align::Center});
  }
  void selectHandler(i8 answer) {
    CommonCGMessage::CG_LOCAL_STRVERIFY_RESULT(answer);
    hide();
  }
  GIcon* picture_ = nullptr;
  Countdown* left_ = nullptr;
  TicketId decoding_ = 0;
};
const ViewClass<SecurityWindow> securityWindow{
    WindowType::WINDOW_SECURITY, STAYS,
    opensOn(CommonGCMessage::GC_LOCAL_STRVERIFY, &SecurityWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
