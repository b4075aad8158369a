#include "game/component/drag_order.h"
#include "game/component/kit.h"
#include "game/component/simple_flat_window.h"
#include "game/net/message/crossrank.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

using namespace CrossrankCGMessage;
using namespace CrossrankGCMessage;
using Hero = CrossRankFormationHeroModelData;

// A hero at his place in a team, or a free place.
class BattleArrayItem final : public Group {
 public:
  static constexpr float WIDTH = 164, HEIGHT = 184;
  BattleArrayItem() {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    addPanel({12, 10, WIDTH - 24, WIDTH - 24}, Panel::Inset);
    head_ = addIcon({16, 14, WIDTH - 32, WIDTH - 32});
    level_ = addLabel({0, HEIGHT - 32, WIDTH}, {}, {.style = Looks::VALUE, .align = Align::Center});
  }
  const std::optional<Hero>& data() const { return data_; }
  void setData(std::optional<Hero> hero) {
    data_ = std::move(hero);
    head_->setSource(data_ ? PictureSource(ResourcePath::getHeroHeadImage(data_->icon)) : PictureSource());
    level_->setText(data_ ? tr("Arena.level", data_->level) : Text());
  }

 private:
  std::optional<Hero> data_;
  GIcon* head_;
  GLabel* level_;
};

// One of the two teams, in the order in which it fights.
class RaceTeam final : public Group {
 public:
  RaceTeam(Parts* view, i32 number, const Text& caption) : Group(view), number_(number) {
    addPanel({0, 0, 1220, 258}, Panel::Raised);
    addLabel({20, 12}, caption, {.style = Looks::HEADING});
    prior_ = addLabel({230, 14}, {}, {.style = Looks::AMOUNT});
    order_ = put({20, 50}, make<DragOrder>(Point{171, 0}));
    for (int place = 0; place < PLACES; ++place) order_->addSlot(make<BattleArrayItem>());
    order_->canMove = [](DisplayObject* slot) {
      return static_cast<BattleArrayItem*>(slot)->data().has_value();
    };
    for (int place = 0; place < PLACES; ++place)
      addLabel({20 + 171 * static_cast<float>(place), 234, BattleArrayItem::WIDTH}, std::to_string(place + 1),
               {.style = Looks::TINY, .align = Align::Center});
    addButton({948, 76, 200, 56}, "RankRace.updateTeam", [number] { CG_CROSS_RANK_SAVE_FORMATION(number); });
    addButton({948, 150, 200, 56}, "RankRace.huifuTeam",
              [number] { CG_CROSS_RANK_RECOVER_FORMATION(number); }, {.style = Looks::SECOND_BUTTON});
  }

  void show(const CrossRankFormationModelData& team) {
    received_ = team.heros;
    prior_->setText("(" + tr("RankRace.xiangongLb") + " " + std::to_string(team.priorValue) + ")");
    std::size_t place = 0;
    for (BattleArrayItem* slot : order_->slots<BattleArrayItem>()) {
      slot->setData(place < team.heros.size() ? std::optional(team.heros[place]) : std::nullopt);
      ++place;
    }
  }

  // Sends the order when the player has changed it.
  void save() {
    List<Long> heroes;
    for (const BattleArrayItem* slot : order_->slots<BattleArrayItem>())
      if (slot->data()) heroes.push_back(slot->data()->heroId);
    const auto same = std::ranges::mismatch(heroes, received_, {}, {}, &Hero::heroId);
    if (same.in1 != heroes.end()) CG_CROSS_RANK_SAVE_FORMATION_ORDERS(number_, heroes);
  }

 private:
  static constexpr int PLACES = 5;
  const i32 number_;
  List<Hero> received_;
  GLabel* prior_;
  DragOrder* order_;
};

class BattleArrayPanel final : public SimpleFlatWindow {
  void initialize() override {
    teams_[0] = put({30, 76}, make<RaceTeam>(this, 0, tr("RankRace.chuzhan")));
    teams_[1] = put({30, 344}, make<RaceTeam>(this, 1, tr("RankRace.yingzhan")));
    addLabel({50, 616}, "World.info", {.style = Looks::HEADING});
    addLabel({50, 648, 1180, 62}, "RankRace.arrayDesc", {.html = true, .shrinks = true});
    asks(CG_CROSS_RANK_FORMATION, GC_CROSS_RANK_FORMATION, [this](const Of<GC_CROSS_RANK_FORMATION>& reply) {
      for (std::size_t team = 0; team < std::min(reply.formations.size(), std::size(teams_)); ++team)
        teams_[team]->show(reply.formations[team]);
    });
  }
  void onClose() override {
    for (RaceTeam* team : teams_) team->save();
  }

  RaceTeam* teams_[2]{};
};

const ViewClass<BattleArrayPanel> battleArrayPanel{"BattleArrayPanel"};

}  // namespace
}  // namespace game
