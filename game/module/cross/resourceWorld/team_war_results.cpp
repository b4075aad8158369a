// The team war: the ranking of the countries, rewards and records.
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/reward_tier.h"
#include "game/component/table.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_type.h"
#include "game/model/capital_type.h"
#include "game/module/cross/resourceWorld/team_war.h"
#include "game/net/message/crossteambattle.h"
#include "game/resource/resource_manager.h"
#include "game/service/paid_action.h"

namespace game {

namespace {
// Null for a country without an emblem. The textures are named by country number.
Ref<Texture> emblemOf(i32 country) {
  // The check relies on the country numbers running without gaps from COUNTRY_WEI to COUNTRY_WU.
  // Numbers outside that range return before a texture name is built from them.
  if (country < BattleType::COUNTRY_WEI || country > BattleType::COUNTRY_WU) return {};
  return StyleManager::getTexture(PictureFamily{"", "1"}[country],
                                  ResourceManager::getTextureResource(TeamWar::TEXTURES));
}
}  // namespace

void TeamWar::showEmblem(GImage* image, i32 country) {
  const Ref<Texture> emblem = emblemOf(country);
  // List rows are filled again with other data, so the image is shown or hidden on each call. A
  // hidden image keeps its previous texture, which does no harm because the next valid country
  // replaces it.
  image->setVisible(emblem);
  if (emblem) image->setTexture(emblem);
}

namespace {

using namespace ApplicationCMD;
using namespace CrossteambattleCGMessage;
using namespace CrossteambattleGCMessage;
using namespace TeamWar;

// ---- the ranking

struct TeamRankItem final : RowOf<TeamRankInfoData> {
  static constexpr float WIDTH = 916, HEIGHT = 74, NAME = 150, SCORE = 390, MEMBERS = 530, HEAD = 54;
  static constexpr std::size_t MOST_MEMBERS = 6;
  TeamRankItem() {
    setSize(WIDTH, HEIGHT);
    for (std::size_t i = 0; i < MOST_MEMBERS; ++i) {
      // Each head takes 54 plus a gap of 8. The sixth starts at 530 + 5 * 62 = 840 and ends at
      // 894, inside the row width of 916, so a seventh would not fit.
      const float x = MEMBERS + (HEAD + 8) * i;
      heads[i] = addIcon({x, 10, HEAD, HEAD});
      leaders[i] = addImage({x + 34, 6, 26, 26}, "leader");
    }
  }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GImage* own = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Lit);
  GImage* medal = addImage({52, 15, 44, 44}, "paihangsz_1");
  GLabel* place = addLabel({20, 22, 108}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
  GImage* emblem = addImage({NAME, 15, 44, 44}, "1");
  GLabel* name = addLabel({NAME + 54, 24, 180}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* score = addLabel({SCORE, 24, 120}, {}, {.style = Looks::VALUE, .align = Align::Center});
  std::array<GIcon*, MOST_MEMBERS> heads{};
  std::array<GImage*, MOST_MEMBERS> leaders{};

  void fill(const TeamRankInfoData& country) override {
    // Ranks 1 to 3 show a medal in place of the number: rank 2 leaves place empty, while rank 4
    // hides the medal and prints "4".
    const bool hasMedal = country.rank >= 1 && country.rank <= 3;
    // Reads the shared rank, which the window has to store before it hands the rows to the list.
    own->setVisible(country.rank == war().ownCountryRank);
    medal->setVisible(hasMedal);
    if (hasMedal) medal->setTexture(texture(PictureFamily{"paihangsz_", "paihangsz_1"}[country.rank]));
    place->setText(hasMedal ? Text() : std::to_string(country.rank));
    showEmblem(emblem, country.country);
    name->setText(country.countryName);
    score->setText(std::to_string(country.score));
    const auto& members = country.teamBattleMemberInfo;
    // Runs over all the slots and not just the members, so that heads, leader marks and tips from
    // an earlier fill are cleared. Members after the sixth are not shown.
    for (std::size_t i = 0; i < MOST_MEMBERS; ++i) {
      const bool isThere = i < members.size();
      heads[i]->setSource(isThere ? PictureSource(ResourcePath::getCharacterHeadImage(members[i].icon))
                                  : PictureSource());
      leaders[i]->setVisible(isThere && members[i].isLeader != 0);
      TipManager::registTip(heads[i], isThere ? members[i].name + " " + lordLevel(members[i].level) : Text());
    }
  }
};

// The ranking with the reward for the player's own country. The rank info fills the list and the
// reward area together; a successful pick refreshes just the reward area, through the same
// showReward.
class TeamRankWindow final : public TeamWarTab {
 private:
  void initialize() override {
    setHelp(42, "TeamWar.rankDesc");
    struct Caption {
      float x, width;
      Words text;
    };
    addPanel({12, 2, 916, 36}, Panel::Band);
    // The captions reuse the column positions of TeamRankItem. The added 12 is the left edge of
    // the list, so the score caption starts at 12 + 390 = 402, right above its column.
    for (const Caption& caption :
         {Caption{20, 108, "official.rank"}, Caption{TeamRankItem::NAME, 230, "Chat.webScopeCountry"},
          Caption{TeamRankItem::SCORE, 120, "TeamWar.teamScore"},
          Caption{TeamRankItem::MEMBERS, 370, "TeamWar.teamMember"}})
      addLabel({12 + caption.x, 8, caption.width}, caption.text,
               {.style = Looks::CAPTION, .align = Align::Center});
    ranks_ = addList<TeamRankItem>({12, 44, 916, 356}, {.gap = 5, .selectable = false});

    addPanel({12, 408, 916, 92}, Panel::Raised);
    rank_ = addPair({36, 420}, "TeamWar.ownRank", Text("1"));
    rewardBox_ = addRow({36, 456, 420, 34}, {.gap = 16, .align = Align::Center});
    rewardBox_->addLabel(NEXT, "countryTask.rankReward", {.style = Looks::CAPTION});
    for (Amount*& reward : rewards_) reward = rewardBox_->addAmount(NEXT);
    pick_ = addButton({738, 432}, "MailWindow.receiveRewards", &TeamRankWindow::pick, {.hidden = true});
    description_ = addLabel({470, 442, 440}, "TeamWar.rankRewardDesc",
                            {.style = Looks::HINT, .align = Align::Right, .hidden = true});
    price_ = addAmount({560, 444, 160}, {.align = Align::Right, .hidden = true});
    limit_ = addLabel(
        {470, 446, 250}, "TeamWar.rewardMax",
        {.style = Looks::WARNING, .align = Align::Right, .size = 19, .hidden = true, .shrinks = true});

    asks(CG_TEAM_BATTLE_REQ_RANK_INFO, GC_CROSS_RANK_INFO, [this](const Of<GC_CROSS_RANK_INFO>& info) {
      // Has to come before setItems, because each row compares its rank with this value to light
      // up the player's own country.
      war().ownCountryRank = info.ownCountryRank;
      // Has to be set before showReward, which reads it to decide whether a reward is due.
      state_ = info.teamBattleState;
      rank_->setText(std::to_string(info.ownCountryRank));
      ranks_->setItems(info.teamRankInfo);
      showReward(info.rankBonus, info.costMount, info.isMaxGetRankBonus);
    });
    // This handler leaves state_ alone, so showReward goes on with the state from the last rank
    // info.
    hears(GC_GET_RANK_BONUS_SUCCESS, [this](const Of<GC_GET_RANK_BONUS_SUCCESS>& picked) {
      showReward(picked.rankBonus, picked.costMount, picked.isMaxGetRankBonus);
    });
  }

  // Switches the lower area between the explanation, shown while the match is being fought, and
  // the reward with its button. A limit above zero means that no further pick is possible.
  void showReward(const List<BonusInfoData>& bonus, i32 cost, i32 limit) {
    cost_ = cost;
    const bool isDue = state_ != TeamWarStage::FIGHTING;
    rewardBox_->setVisible(isDue);
    for (std::size_t i = 0; i < rewards_.size(); ++i) {
      // The second amount appears only if the list has exactly two entries. One entry shows the
      // first amount, two show both, and three show the first alone.
      const bool isShown = i < bonus.size() && (i == 0 || bonus.size() == rewards_.size());
      rewards_[i]->setVisible(isShown);
      if (isShown) rewards_[i]->show(bonus[i]);
    }
    pick_->setVisible(isDue);
    description_->setVisible(!isDue);
    // With a negative cost the button's label and enabled state, the limit note and the price all
    // stay as they were.
    if (isDue && cost < 0) return;
    pick_->setEnabled(limit <= 0);
    // The label for a first claim needs both a cost of 0 and an open limit. At the limit the
    // button reads as a repeated pick but is disabled.
    pick_->setLabel(cost == 0 && limit <= 0 ? tr("MailWindow.receiveRewards") : tr("TeamWar.pickAgain"));
    limit_->setVisible(isDue && limit > 0);
    // The price and the limit note overlap on the panel. Their conditions on limit exclude each
    // other, so at most one of them is visible.
    price_->setVisible(isDue && limit <= 0 && cost > 0);
    price_->show(CapitalType::GOLD, cost);
  }

  // A pick that costs something goes through buy. A free one is requested directly, with the
  // button locked until the success message, so that a second click sends no second request.
  void pick() {
    if (cost_ > 0) return buy(this, ConsumeType::RESOURCE_BATTLE_RANK_REWARD);
    lockUntil(GC_GET_RANK_BONUS_SUCCESS, {pick_});
    CG_TEAM_BATTLE_REQ_RANK_BONUS();
  }

  // cost_ holds the price of the next pick as last reported and decides which way pick takes.
  i32 state_ = 0, cost_ = 0;
  GList* ranks_ = nullptr;
  SimpleLabel* rank_ = nullptr;
  Group* rewardBox_ = nullptr;
  std::array<Amount*, 2> rewards_{};
  GButton* pick_ = nullptr;
  GLabel *description_ = nullptr, *limit_ = nullptr;
  Amount* price_ = nullptr;
};

// ---- rewards by place

struct TeamWarRewardItem final : RewardTierRow<ValuableBonusInfoData> {
  TeamWarRewardItem() : RewardTierRow({.width = 500, .height = 73}) {}
  RewardTier describe(const ValuableBonusInfoData& tier) override {
    // The player's own tier is found by comparing levels with the shared ownCountryReward, which
    // the window stores before it fills the list.
    return {.name = tier.levelName, .rewards = tier.bonus, .isOwn = tier.level == war().ownCountryReward};
  }
};

// Lists the rewards by tier between two hero pictures and offers the claim button. The whole
// content depends on one panel message, requested through asks.
class TeamWarRewardWindow final : public TeamWarTab {
 private:
  void initialize() override {
    setHelp(41, "Supreme.getRewardTop16");
    constexpr i32 LEFT_HERO = 20023, RIGHT_HERO = 20032;
    constexpr float ACROSS = ResourcePath::HALF_IMAGE_WIDTH_6, TALL = ResourcePath::HALF_IMAGE_HEIGHT_6;
    addIcon({0, 140, ACROSS, TALL}, ResourcePath::getHeroHalfImage(LEFT_HERO))->setTouchable(false);
    addIcon({WIDTH - ACROSS, 140, ACROSS, TALL}, ResourcePath::getHeroHalfImage(RIGHT_HERO))
        ->setTouchable(false);
    addPanel({204, 2, 532, 412}, Panel::Window);
    tiers_ = addList<TeamWarRewardItem>({220, 12, 500, 393}, {.gap = 7, .selectable = false});
    addLabel({204, 418, 532}, "TeamWar.rewardDesc", {.style = Looks::HINT, .align = Align::Center});
    // Starts disabled and sends its message without a handler in between; the panel message
    // decides whether it becomes usable.
    claim_ = addButton({386, 448}, "Supreme.getReward", CG_TEAM_BATTLE_VALUABLE_BONUS, {.enabled = false});
    asks(CG_TEAM_BATTLE_VALUABLE_BONUS_PANEL, GC_CROSS_VALUABLE_BONUS_PANEL,
         [this](const Of<GC_CROSS_VALUABLE_BONUS_PANEL>& panel) {
           // Stored before setItems, since the rows read it while they describe their tier.
           war().ownCountryReward = panel.rank;
           claim_->setEnabled(panel.isCanGetBonus == 1);
           tiers_->setItems(panel.valuableBonusInfo);
         });
  }

  GList* tiers_ = nullptr;
  GButton* claim_ = nullptr;
};

// ---- past matches

class RecordWindow final : public DialogFlat {
 public:
  RecordWindow()
      : DialogFlat({.title = "TeamWar.title3",
                    .width = 673,
                    .height = 422,
                    .textures = "teamWar",
                    .textureID = TEXTURES}) {}
  // Replaces all rows with those of the message; the table shows its own text when there are none.
  void fill(const Of<GC_CROSS_BATTLE_RECORD>& reply) { records_->setItems(reply.countryBattleRecord); }

 private:
  using Record = CountryBattleRecordData;
  void initialize() override {
    records_ = addTable<Record>(
        {24, 62, 625, 336},
        {{"TeamWar.title4", 2, &Record::battleTimes},
         {"TeamWar.title5", 4,
          [](const Record& match) { return Cell::pictured(emblemOf(match.country), match.deffencer); }},
         {"TeamWar.title6", 2,
          [](const Record& match) {
            // Text and colour come from the same result value and have to be changed together.
            return Cell(resultText(match.battleResult), resultColor(match.battleResult));
          }},
         {"TeamWar.title7", 2, &Record::score},
         {"TeamWar.title8", 2, &Record::rank}},
        {.empty = "TeamWar.noRecords"});
  }
  Table<Record>* records_ = nullptr;
};

const ViewClass<TeamRankWindow> teamRank{WindowType::WINDOW_TEAMWAR_RANK};
const ViewClass<TeamWarRewardWindow> teamWarReward{WindowType::WINDOW_RESOURCE_TEAMWAR_REWARD};
// The window makes no request of its own: it opens when the records arrive and gets its rows from
// that same message.
const ViewClass<RecordWindow> recordWindow{
    WindowType::WINDOW_RECORD, opensOn(GC_CROSS_BATTLE_RECORD, &RecordWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
