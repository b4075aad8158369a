/*
 * Sells card packages for tokens and hands out chests for the score the draws add up to. The
 * intention panel opens the window and fills packs_; later updates replace rows by index, and the
 * chests are requested when their tab is asked for. A new score goes through updateScore(), which
 * stores it in player().cardTotalScore and judges the chests again. Previewing a package sends a
 * request whose reply opens CardRewardDesc, while a large chest opens CardListReview with the
 * chest itself as the argument.
 */
#include "framework/util/number_formatter.h"
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/component/task_row.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/card/card_views.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_shops.h"

namespace game {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// Carries the judged state along with the data, so the dialog that receives a chest need not know
// the score.
struct ScoreChest {
  CardHeroScoreRewardData data;
  Claim state;
  FIELDS(data, state)
};
// Ties the sender, CardChestRow::claim(), to the receiver, takes() in CardListReview; both have to
// use this constant.
constexpr Opening<ScoreChest> REWARDS_OF_CHEST{WindowType::WINDOW_CARD_LIST_VIEW};

// Provisional: no number of a chest's status is known. The score tells which chests are open; the status of
// those beyond it is the first number, and one that is two steps further is taken for claimed.
List<ScoreChest> judged(const List<CardHeroScoreRewardData>& chests, i32 score) {
  // The first chest out of reach supplies the base status. With score 50 and chests at 30 (status
  // 2) and 60 (status 0), the second is found, claimed becomes 2 and the first chest counts as
  // taken.
  auto beyond = std::ranges::find_if(chests, [=](const auto& chest) { return chest.needScore > score; });
  // With no chest out of reach there is no base to read, so 0 is used and a status of 2 or more
  // means taken.
  const i32 claimed = (beyond == chests.end() ? 0 : beyond->status) + 2;
  List<ScoreChest> rows;
  // The score is tested first, so a chest out of reach is NotYet whatever its status says.
  for (const CardHeroScoreRewardData& chest : chests)
    rows.push_back({chest, chest.needScore > score   ? Claim::NotYet
                           : chest.status >= claimed ? Claim::Taken
                                                     : Claim::Ready});
  return rows;
}

template <class Row>
void replaceByIndex(List<Row>& rows, const List<Row>& changed) {
  // A changed row whose index is unknown is dropped: an update can neither add rows nor alter
  // their order.
  for (const Row& row : changed)
    if (auto known = std::ranges::find(rows, row.index, &Row::index); known != rows.end()) *known = row;
}

struct CardPackageItem final : RowOf<CardHeroPackageData> {
  CardPackageItem() { setSize(320, 480); }
  void fill(const CardHeroPackageData& pack) override {
    figure->setSource(ResourcePath::getHeroHalfImage(pack.halfIcon));
    // Rarities outside 4 to 6 use the nearest picture: 2 is drawn as 4, and 9 as 6.
    niche->setTexture(texture(PictureFamily{"card_bg_", "card_bg_4"}[std::clamp(pack.rarity, 4, 6)]));
    showName(name, pack.name, pack.rarity);
    price->show(texture("deputyHeroToken"), pack.needToken);
    // cd is in seconds, as coolDown() takes off 1 each second. It is widened to i64 before the
    // multiplication, because an i32 would overflow from about 2.1 million seconds, some 24 days.
    wait->setText(pack.cd > 0 ? tr("CardReturn.again", NumberFormatter::formatTime(i64{pack.cd} * 1000))
                              : Text());
  }
  void drawFrom(const CardHeroPackageData& pack) { CG_CARD_HERO_INTENTION_RANDOM(pack.index); }
  void preview(const CardHeroPackageData& pack) { CG_CARD_HERO_INTENTION_DETAIL(pack.index); }

  // Member initialisers run in declaration order, so the ground is added before the parts that
  // stand on it. Keep it first.
  GImage* ground = addPanel({0, 0, 320, 480}, Panel::Card);
  GImage* niche = addImage({10, 10, 300, 290}, "card_bg_6");
  GIcon* figure = addIcon({14, 22, 292, 275});
  GLabel* name = addTitle({10, 300, 300}, {});
  Amount* price = addAmount({20, 348, 280}, {.align = Align::Center});
  GLabel* wait = addLabel({20, 384, 280}, {}, {.style = Looks::WARNING, .align = Align::Center, .size = 19});
  GButton* look = addButton({16, 416, 136, 50}, "CardReturn.contents",
                            [this] { withItem(&CardPackageItem::preview); }, {.style = Looks::SECOND_BUTTON});
  GButton* draw =
      addButton({168, 416, 136, 50}, "CardReturn.draw", [this] { withItem(&CardPackageItem::drawFrom); });
};

struct CardChestRow final : TaskRow<ScoreChest> {
  CardChestRow() : TaskRow({.width = 1096}) {}
  Task describe(const ScoreChest& chest) override {
    return {.title = tr("CardReturn.atScore", chest.data.needScore),
            .rewards = chest.data.bonusInfos,
            .state = chest.state};
  }
  // For large chests the player selects one of the rewards.
  void claim(const ScoreChest& chest) override {
    if (chest.data.boss) return WindowManager::showWindow(REWARDS_OF_CHEST, chest, Shown::OnTop);
    // The second argument is the place of the selected reward. An ordinary chest offers no choice
    // and sends 0.
    CG_CARD_HERO_INTENTION_SCORE_REWARD(chest.data.index, 0);
  }
};

// Sells packages of cards for tokens, and has chests for the total score of the draws.
class CardReturnWindow final : public TabWindow {
 public:
  CardReturnWindow() : TabWindow(cardTextures()) {}

  void initPanelData(const Of<GC_CARD_HERO_INTENTION_PANEL>& panel) {
    // Kept so that ask(0) can send them back to request the packages again. Until a panel has come
    // both are 0 and ask(0) sends nothing.
    intentionTypes = panel.intentionType;
    intentionIds = panel.intentionId;
    left_->start(panel.leftTime);
    // Must precede showFigures(), which puts packs_ into the list.
    packs_ = panel.packs;
    showFigures(panel.token, panel.score);
  }

 private:
  void initialize() override {
    _tabContainer->setScale(1);
    // The tab numbers are shared: 0 and 1 mean the same here, in setPage() and in ask().
    tabs_ = addTabs({12, 10}, {"CardReturn.packages", "CardReturn.chests"}, &CardReturnWindow::ask);
    tokens_ = addAmount({400, 20, 220}, {.caption = "card.deputyHeroToken"});
    score_ = addPair({640, 22, 200}, "CardReturn.score");
    left_ = addCountdown({840, 22, 280}, "cardReturn",
                         {.says = "CardReturn.left", .inWords = true, .align = Align::Right}, CLOSES);
    addPanel({8, 66, 1120, 588});
    packList_ = tabs_->setPage(
        0, addList<CardPackageItem>({68, 120, 1000, 480},
                                    {.kind = ListLayout::Kind::Horizontal, .gap = 20, .selectable = false}));
    chestList_ =
        tabs_->setPage(1, addList<CardChestRow>({20, 78, 1096, 564}, {.gap = 6, .selectable = false}));

    hears(CardheroGCMessage::GC_CARD_HERO_GET, [](const auto& draw) { presentDraw(draw); });
    hears(GC_CARD_HERO_INTENTION_UPDATE, [this](const auto& update) {
      replaceByIndex(packs_, update.packs);
      showFigures(update.token, update.score);
    });
    hears(GC_CARD_HERO_INTENTION_SCORE_PANEL, [this](const auto& panel) {
      // Stored before updateScore(), since that call judges and shows whatever chests_ holds.
      chests_ = panel.rows;
      updateScore(panel.score);
    });
    // No score is read from this message, so the changed chests are judged by the one that
    // updateScore() stored last.
    hears(GC_CARD_HERO_INTENTION_SCORE_UPDATE, [this](const auto& update) {
      replaceByIndex(chests_, update.rows);
      updateScore(player().cardTotalScore);
    });
  }

  void onOpen() override {
    CardHeroManager::loadConfigs();
    tabs_->setSelectedIndex(0);
    setInterval(whileOpen(), 1000, [this] { coolDown(); });
  }

  void coolDown() {
    // Spares the list a refill each second while no package is waiting. When the last cd goes from
    // 1 to 0 the list is still refilled once, which clears the waiting text.
    if (std::ranges::none_of(packs_, [](const auto& pack) { return pack.cd > 0; })) return;
    // The lower bound matters when waits differ: with 3 and 0 the next tick gives 2 and 0, not -1.
    for (CardHeroPackageData& pack : packs_) pack.cd = std::max(pack.cd - 1, 0);
    packList_->setItems(packs_);
  }

  void ask(int tab) {
    if (tab == 1) return CG_CARD_HERO_INTENTION_SCORE_PANEL();
    if (intentionTypes && intentionIds) CG_INTENTIONB_IN(intentionTypes, intentionIds);
  }

  void showFigures(i32 tokens, i32 score) {
    tokens_->show(texture("deputyHeroToken"), tokens);
    updateScore(score);
    packList_->setItems(packs_);
  }

  // A chest's state depends on the score, so the whole list is rebuilt even if no chest has
  // changed.
  void updateScore(i32 score) {
    player().cardTotalScore = score;
    score_->setText(std::to_string(score));
    chestList_->setItems(judged(chests_, score));
  }

  i32 intentionTypes = 0, intentionIds = 0;
  // A local copy whose cd runs down between messages; a package in an update overwrites its row,
  // cd included.
  List<CardHeroPackageData> packs_;
  List<CardHeroScoreRewardData> chests_;
  Tabs* tabs_ = nullptr;
  Amount* tokens_ = nullptr;
  SimpleLabel* score_ = nullptr;
  Countdown* left_ = nullptr;
  GList *packList_ = nullptr, *chestList_ = nullptr;
};
const ViewClass<CardReturnWindow> cardReturnWindow{
    WindowType::WINDOW_CARD_RETURN, opensOn(GC_CARD_HERO_INTENTION_PANEL, &CardReturnWindow::initPanelData)};
const TabGroup cardReturnGroup{WindowType::GROUP_CARD_RETURN,
                               {WindowType::WINDOW_CARD_RETURN},
                               {.texture = "card", .textureID = WindowType::GROUP_CARD}};

class CardRewardDesc final : public DialogFlat {
 public:
  CardRewardDesc() : DialogFlat({.title = "CardReturn.jichu", .width = 600, .height = 290}) {}
  void fill(const Of<GC_CARD_HERO_INTENTION_DETAIL>& detail) {
    const Text name = detail.extraInfo["cardHeroBag"].toText();
    // Sets the title in both cases, so a package without a name does not keep the title of the one
    // shown before.
    setTitle(name.empty() ? tr("CardReturn.jichu") : name);
    rewards_->setItems(detail.rewardDetails);
  }

 private:
  void initialize() override {
    rewards_ = addList<BonusitemLarge>({40, 84, 520, 172},
                                       {.kind = ListLayout::Kind::TiledRows, .gap = 14, .selectable = false});
  }
  GList* rewards_ = nullptr;
};
const ViewClass<CardRewardDesc> cardRewardDesc{
    WindowType::WINDOW_CARD_RETURN_DESC,
    opensOn(GC_CARD_HERO_INTENTION_DETAIL, &CardRewardDesc::fill, {.shown = Shown::OnTop})};

struct CardRewardInfo final : BonusitemLarge {
  CardRewardInfo() { addChoiceGlow(); }
};

class CardListReview final : public DialogFlat {
 public:
  CardListReview() : DialogFlat({.title = "CardReturn.baoxiang", .width = 640, .height = 400}) {}

 private:
  void initialize() override {
    rewards_ = addList<CardRewardInfo>(
        {60, 84, 520, 172}, {.kind = ListLayout::Kind::Horizontal, .gap = 20, .keepsChoice = byPlace});
    addLabel({30, 274, 580}, "CardReturn.cardDesc", {.style = Looks::HINT, .align = Align::Center});
    claim_ = addButton({236, 318}, "HallOfHonor.receive", [this] {
      // Sends the place in the list as the choice, so the rows have to stay in the order of
      // bonusInfos.
      CG_CARD_HERO_INTENTION_SCORE_REWARD(chest_, rewards_->selectedIndex());
      close();
    });
    takes(REWARDS_OF_CHEST, [this](const ScoreChest& chest) {
      chest_ = chest.data.index;
      player().cardState = chest.data.status;
      rewards_->setItems(chest.data.bonusInfos);
      // For a chest that is not ready, or has no rewards, the dialog merely shows the contents.
      claim_->setEnabled(chest.state == Claim::Ready && !chest.data.bonusInfos.empty());
    });
  }

  i32 chest_ = 0;
  GList* rewards_ = nullptr;
  GButton* claim_ = nullptr;
};
const ViewClass<CardListReview> cardListReview{WindowType::WINDOW_CARD_LIST_VIEW};

}  // namespace
}  // namespace game
