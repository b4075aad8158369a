/*
 * Shows a ranking of lords in a table and, beside it, the player's own standing with the reward to
 * claim. One GC_COMMON_RANK reply feeds both halves: the window fills the table and passes the
 * reply on to the details panel. The answer to a claim goes through the same template as the
 * reward part of the ranking, so the panel is brought up to date without a new ranking. The claim
 * button depends on three flags that arrive by different paths, and each path ends by working out
 * the button again. A concrete ranking adds just its rank type and four captions.
 */
#include "game/module/campaigns/attackCity/common_rank_window.h"

#include "game/component/juewei_level_item.h"

namespace game {

using namespace RankCGMessage;
using namespace RankGCMessage;

namespace {

struct HeroSuccessItem final : RowOf<HeroSuccessCountData> {
  HeroSuccessItem() { setSize(80, 126); }
  GImage* frame = addPanel({4, 0, 72, 72}, Panel::Card);
  GIcon* head = addIcon({7, 3, 66, 66});
  GLabel* name = addLabel({0, 76, 80}, {}, {.style = Looks::TINY, .align = Align::Center, .shrinks = true});
  GLabel* count = addLabel({0, 98, 80}, {}, {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});

  void fill(const HeroSuccessCountData& hero) override {
    head->setSource(ResourcePath::getHeroHeadImage(hero.headIconId));
    name->setText(hero.name);
    name->setColor(ColorUtil::getColorByQuality(hero.quality));
    count->setText(std::to_string(hero.successCount));
  }
};

}  // namespace

class AttackCityDetailsPanel final : public Group {
 public:
  AttackCityDetailsPanel(Parts* view, i16 rankType, Words countCaption) : Group(view) {
    addPanel({0, 0, 446, 496}, Panel::Raised);
    title_ = addTitle({20, 14, 406}, {});
    count_ = addPair({28, 70}, countCaption);
    rank_ = addPair({28, 102}, "attackCity.myRank");
    toNext_ = addPair({28, 134}, "attackCity.toNext");
    addHeading({20, 172, 406}, "attackCity.heroes");
    // Five items of 80 with four gaps of 4 fill the width of 416 exactly.
    heroes_ = addList<HeroSuccessItem>({15, 212, 416, 126},
                                       {.kind = ListLayout::Kind::Horizontal, .gap = 4, .selectable = false});
    addHeading({20, 344, 406}, "attackCity.reward");
    reward_ = addRewards({28, 392, 84, 78});
    needs_ = addLabel({118, 392, 160}, {}, {.style = Looks::HINT});
    // The handler copies rankType, because the constructor's parameter is gone by the time of the
    // tap.
    claim_ = addButton({284, 406, 144, 50}, "kit.claim", [=, this] {
      CG_RECEIVE_COMMON_RANK_BONUS(rankType);
      lockUntil(GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS, {claim_});
    });
    hint_ = addRedPoint({412, 398});
  }

  // Can run before or after the reward is known: showClaim combines the stored flags, so the order
  // does not matter.
  void onNum(bool hasBonus) {
    hasBonus_ = hasBonus;
    showClaim();
  }

  void updateView(const Of<GC_COMMON_RANK>& standing) {
    // Stored before the call of updateReceiveCommonRankBouns, which compares this number with the
    // one needed. The answer to a claim is then measured against the same stored number.
    successes_ = standing.successCount;
    title_->setText(standing.title);
    count_->setText(std::to_string(standing.successCount));
    // A rank of 0 or less means that the player has no place yet.
    rank_->setText(standing.currentRoundRank > 0 ? std::to_string(standing.currentRoundRank)
                                                 : tr("kit.unranked"));
    toNext_->setText(std::to_string(standing.rankupNeedSuccess));
    heroes_->setItems(standing.heros);
    updateReceiveCommonRankBouns(standing);
  }

  // Serves both replies, the ranking and the answer to a claim, so both must have all the reward
  // fields read here.
  template <class Reply>
  void updateReceiveCommonRankBouns(const Reply& reward) {
    const bool isOver = reward.receivedAllBonus != 0;
    // Both conditions must hold: if 10 successes and level 30 are needed, 12 successes at level 29
    // are not enough.
    const bool isEarned = successes_ >= reward.bonusNeedCount && player().level >= reward.bonusNeedLevel;
    reward_->setItems(isOver ? List<BonusInfoData>{}
                             : List<BonusInfoData>{{reward.bonusType, reward.bonusValue}});
    needs_->setText(isOver ? tr("attackCity.allTaken")
                           : tr("attackCity.needs", reward.bonusNeedLevel, reward.bonusNeedCount));
    // A bonusType of 0 stands for no reward. The text beside it still appears when all rewards are
    // taken, since it then carries that message.
    reward_->setVisible(reward.bonusType != 0);
    needs_->setVisible(isOver || reward.bonusType != 0);
    isEarned_ = isEarned;
    isTaken_ = isOver || reward.rankBonusReceived != 0;
    showClaim();
  }

 private:
  // The button is also active if the server's mark says that something can be claimed.
  void showClaim() {
    claim_->setLabel(isTaken_ ? tr("kit.claimed") : tr("kit.claim"));
    claim_->setEnabled(!isTaken_ && (isEarned_ || hasBonus_));
    hint_->setVisible(!isTaken_ && hasBonus_);
  }

  bool hasBonus_ = false, isEarned_ = false, isTaken_ = false;
  i32 successes_ = 0;
  GLabel *title_ = nullptr, *needs_ = nullptr;
  SimpleLabel *count_ = nullptr, *rank_ = nullptr, *toNext_ = nullptr;
  GList *heroes_ = nullptr, *reward_ = nullptr;
  GButton* claim_ = nullptr;
  GImage* hint_ = nullptr;
};

void CommonRankWindow::initialize() {
  ranks_ =
      addTable<CommonRankData>({10, 6, 464, 496}, {{captions_[0], 87, placeOf(&CommonRankData::rank)},
                                                   {captions_[1], 74, lordLevelOf(&CommonRankData::level)},
                                                   {captions_[2], 173, &CommonRankData::playerName},
                                                   {captions_[3], 126, &CommonRankData::successCount}});
  details_ = put({484, 6}, make<AttackCityDetailsPanel>(this, rankType_, captions_[3]));
  asks([this] { CG_REQUEST_COMMON_RANK(rankType_); }, GC_COMMON_RANK, &CommonRankWindow::fill,
       Opens::WithAnswer);
  hears(GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS, &CommonRankWindow::onClaimed);
}

void CommonRankWindow::fill(const Of<GC_COMMON_RANK>& reply) {
  // The message names its rank type, and a ranking of another type must not overwrite this one.
  if (reply.rankType != rankType_) return;
  takeHint(reply.extraInfo);
  showRanking(*ranks_, reply.ranks);
  details_->updateView(reply);
}

// The mark is taken from a reply of any rank type, the reward from one of this window's type.
void CommonRankWindow::onClaimed(const Of<GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS>& reply) {
  takeHint(reply.extraInfo);
  if (reply.rankType == rankType_) details_->updateReceiveCommonRankBouns(reply);
}

// If the reply lacks the key, the mark keeps its last value.
void CommonRankWindow::takeHint(const Extra& extraInfo) {
  if (extraInfo.json().has("hasReceivedBonus")) details_->onNum(extraInfo["hasReceivedBonus"].toBool());
}

namespace {

struct AttackCityWindow final : CommonRankWindow {
  AttackCityWindow()
      : CommonRankWindow(CommonRankType::CITIES_ATTACKED, {"attackCity.rank", "attackCity.level",
                                                           "attackCity.name", "attackCity.winningNum"}) {}
};

const ViewClass<AttackCityWindow> attackCityWindow{WindowType::WINDOW_ATTACK_CITY};

}  // namespace
}  // namespace game
