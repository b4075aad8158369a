/*
 * Lets the player claim granted gifts from a list and redeem a typed code. Both windows send the
 * same request and hear the same answer, GC_GET_PRIZE. One listener outside the windows shows the
 * outcome, while the gift list loads itself again and the code window unlocks its button.
 */
#include "game/component/kit.h"
#include "game/component/task_row.h"
#include "game/constant/others_type.h"
#include "game/net/message/prize.h"

namespace game {
namespace {
using namespace PrizeCGMessage;
using namespace PrizeGCMessage;
using namespace GiftStatus;

struct GiftRow final : TaskRow<PrizeInfoData> {
  GiftRow() : TaskRow({.width = 640, .rewards = 0}) {}
  // The status from the server is turned into the row's claim state by comparing it with WAITING
  // and TAKEN.
  Task describe(const PrizeInfoData& gift) override {
    return {.title = gift.title,
            .text = gift.prizeDesc,
            .state = claimOf(gift.status, WAITING, TAKEN),
            .isGuess = true};
  }
  void claim(const PrizeInfoData& gift) override { CG_GET_PRIZE(gift.id); }
};

// Registered once for both windows, so that the outcome is announced once, whichever of them sent
// the request. Every status other than TAKEN is shown as a refusal.
const AlwaysHears outcomes{GC_GET_PRIZE, [](const auto& outcome) {
                             outcome.status == TAKEN
                                 ? TipManager::bubble(tr("Very.giftTaken"), nullptr, {.color = Ink::GOOD})
                                 : TipManager::bubble(tr("Very.giftRefused"));
                           }};

// Gifts that the operator has granted to the player.
class GiftWindow final : public TabWindow {
 public:
  GiftWindow() : TabWindow({.textures = "windowVery", .textureID = OthersType::WINDOW_VERY}) {}

 private:
  void initialize() override {
    addImage({10, 140}, "gift_parcel");
    addPanel({274, 12, 656, 520});
    gifts_ = addList<GiftRow>({282, 20, 640, 504}, {.gap = 6, .selectable = false});
    asks(CG_PRIZE_LIST, GC_PRIZE_LIST,
         [this](const Of<GC_PRIZE_LIST>& list) { gifts_->setItems(list.prizes); });
    // The list is requested again after any outcome, also after a refusal, so the rows show the
    // server's state instead of one guessed here.
    hears(GC_GET_PRIZE, [] { CG_PRIZE_LIST(); });
  }
  GList* gifts_ = nullptr;
};

class GiftCodeWindow final : public TabWindow {
 public:
  GiftCodeWindow() : TabWindow({.textures = "windowVery", .textureID = OthersType::WINDOW_VERY}) {}

 private:
  void initialize() override {
    addPanel({170, 12, 600, 520});
    addImage({345, 40}, "gift_parcel");
    addLabel({200, 304, 540, 40}, "Very.codeHint",
             {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    code_ = addInput({270, 360, 400}, {.prompt = "Very.code", .maxLength = 32});
    redeem_ = addButton({386, 444}, "Very.redeem", &GiftCodeWindow::redeem);
  }
  // Provisional: no request takes a code; it is sent as the id of its gift.
  void redeem() {
    // An empty input shows the hint and sends nothing, so the button is not locked for an answer
    // that would not come.
    if (code_->text().empty()) return TipManager::bubble(tr("Very.codeHint"));
    CG_GET_PRIZE(code_->text());
    // The button stays locked until the answer, so that a second tap does not send the code twice.
    lockUntil(GC_GET_PRIZE, {redeem_});
  }

  InputField* code_ = nullptr;
  GButton* redeem_ = nullptr;
};

const ViewClass<GiftWindow> giftWindow{OthersType::WINDOW_GIFT};
const ViewClass<GiftCodeWindow> giftCodeWindow{OthersType::WINDOW_GIFTCODE};

}  // namespace

}  // namespace game
