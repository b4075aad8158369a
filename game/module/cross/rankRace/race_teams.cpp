/*
 * Shows the player's two teams and lets the player change the order in which their heroes fight.
 * The reply fills both teams, and each keeps the heroes it received beside the editable order. A
 * changed order is not sent while the player is arranging; it goes out when the window closes, by
 * comparing the two.
 */
#include "game/component/kit.h"
#include "game/component/simple_flat_window.h"
#include "game/module/cross/line_up_order.h"
#include "game/net/message/crossrank.h"

namespace game {
namespace {

using namespace CrossrankCGMessage;
using namespace CrossrankGCMessage;
using Hero = CrossRankFormationHeroModelData;

// One of the player's two teams, with its heroes in fighting order.
class RaceTeam final : public Group {
 public:
  RaceTeam(Parts* view, i32 number, const Text& caption) : Group(view), number_(number) {
    addPanel({0, 0, 1220, 258}, Panel::Raised);
    addLabel({20, 12}, caption, {.style = Looks::HEADING});
    prior_ = addLabel({230, 14}, {}, {.style = Looks::AMOUNT});
    order_ = put({20, 50}, make<LineUpOrder>(171.f));
    addButton({948, 76, 200, 56}, "RankRace.updateTeam", [this] {
      order_->reset();
      CG_CROSS_RANK_SAVE_FORMATION(number_);
    });
    addButton({948, 150, 200, 56}, "RankRace.huifuTeam",
              [this] {
                order_->reset();
                CG_CROSS_RANK_RECOVER_FORMATION(number_);
              },
              {.style = Looks::SECOND_BUTTON});
  }

  void show(const CrossRankFormationModelData& team) {
    // Kept as the state known to the server, against which save compares.
    received_ = team.heros;
    prior_->setText("(" + tr("RankRace.xiangongLb") + " " + std::to_string(team.priorValue) + ")");
    List<PlacedHero> heroes;
    for (const Hero& hero : team.heros) heroes.push_back({hero.heroId, hero.icon, hero.level});
    order_->show(heroes);
  }

  // Sends the order only when the player has changed it.
  void save() {
    List<Long> heroes = order_->order();
    // Empty slots are removed first, so a gap alone does not count as a change and the message
    // holds real heroes.
    std::erase(heroes, Long());
    // Compares position by position. With 11, 12, 13 received and 12, 11, 13 arranged, the first
    // position differs and the order is sent. Before the first reply both lists are empty, there
    // is no difference, and nothing is sent.
    const auto same = std::ranges::mismatch(heroes, received_, {}, {}, &Hero::heroId);
    if (same.in1 != heroes.end()) CG_CROSS_RANK_SAVE_FORMATION_ORDERS(number_, heroes);
  }

 private:
  const i32 number_;
  List<Hero> received_;
  GLabel* prior_ = nullptr;
  LineUpOrder* order_ = nullptr;
};

class BattleArrayPanel final : public SimpleFlatWindow {
  void initialize() override {
    teams_[0] = put({30, 76}, make<RaceTeam>(this, 0, tr("RankRace.chuzhan")));
    teams_[1] = put({30, 344}, make<RaceTeam>(this, 1, tr("RankRace.yingzhan")));
    addLabel({50, 616}, "World.info", {.style = Looks::HEADING});
    addLabel({50, 648, 1180, 62}, "RankRace.arrayDesc", {.html = true, .shrinks = true});
    asks(CG_CROSS_RANK_FORMATION, GC_CROSS_RANK_FORMATION, [this](const Of<GC_CROSS_RANK_FORMATION>& reply) {
      // The position in the reply is the team's number, the same 0 and 1 that the teams send back.
      // Missing teams stay as they are and surplus ones are ignored.
      for (std::size_t team = 0; team < std::min(reply.formations.size(), std::size(teams_)); ++team)
        teams_[team]->show(reply.formations[team]);
    });
  }
  void onClose() override {
    for (RaceTeam* team : teams_) team->save();
  }

  RaceTeam* teams_[2]{};
};

const ViewClass<BattleArrayPanel> battleArrayPanel{WindowType::WINDOW_RANK_RACE_TEAM};

}  // namespace
}  // namespace game
