#pragma once
// What the country's duties share: they go round their phases, and what is given to them has a cooldown.
#include <set>

#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/activity.h"
#include "practice/features/world/map/maps.h"
#include "practice/server/belongings.h"
#include "practice/server/item_catalogue.h"
#include "practice/server/kept.h"
#include "practice/server/realm.h"
#include "practice/server/words.h"

namespace practice {

namespace Cities {
inline constexpr i32 LUOYANG = 1, CHENGDU = 5, HANZHONG = 6, XIANGYANG = 13, JIANGLING = 14, TONGGUAN = 25,
                     WAN = 29, WUDU = 33, SHANGYONG = 34, JIANGE = 35, BAXI = 36, WUXIAN = 37, JIANGZHOU = 38,
                     WULING = 39, CHANGSHA = 50, QIANG = 58;
}

// The cities of the lord's country that its duties speak of.
struct Homeland {
  List<i32> convoy;  // the road from the capital
  std::array<i32, 2> fields;
  i32 fief, friendsFief, raided, tribe, buildingSite, nextSite;
  std::array<std::pair<i32, i32>, 3> passages;  // the first begins where the heroes stand at first
};
const Homeland& homelandOf(Session& player);

// Seconds that run out, as fast as the client's clock.
class Wait {
 public:
  i32 left(Session& player) const;
  void set(Session& player, i32 seconds);
  void add(Session& player, i32 seconds) { set(player, left(player) + seconds); }

 private:
  i64 end_ = 0;
};

// Phases that follow each other for ever, each for its seconds. The first begins when the lord first looks.
class Phases {
 public:
  Phases(List<i32> seconds, i32 first = 0) : seconds_(std::move(seconds)), phase_(first) {}
  i32 now(Session& player);
  i32 left(Session& player) { return now(player), wait_.left(player); }
  void enter(Session& player, i32 phase);
  bool hasBegun() const { return hasBegun_; }
  i32 round = 0;  // how often the first phase has come again

 private:
  List<i32> seconds_;
  i32 phase_;
  Wait wait_;
  bool hasBegun_ = false;
};

// For what changes by itself: look() is called after each request of a lord, so with his pings at the latest.
void watch(GameServer& server, void (*look)(Session&));

// Something that the country collects.
struct Collection {
  static constexpr i32 COOLDOWN = 600, LIMIT = 1500;  // the third gift in a row is the last
  i32 currency = CapitalType::SILVER, perTime = 1000, given = 0, needed = 10'000;
  Wait cooldown = {};
  bool receive(Session& player, i32 exp);  // false when the lord cannot give
  bool isFull() const { return given >= needed; }
};
Collection* collectionOf(std::span<Collection> collections, i32 currency);

inline constexpr i32 RESET_GOLD = 10, KING_ICON = 20029;
Text lordName(Session& player, i32 n);                             // of the other lords of the country
void reward(Session& player, const List<BonusInfoData>& bonuses);  // gives and tells
CharacterRankInfoData standingOf(bool isRanked, bool isPaid);

// For visits: the phases of a feature, whose state begins anew.
template <class State>
void restart(Session& player, const char* name, i32 phase) {
  player.role().features[name] = Value();
  kept<State>(player, name).phases.enter(player, phase);
}
// Each feature names how its state is put into a phase.
std::map<Text, std::function<void(Session&, i32)>>& phaseSetters();
template <class State>
struct Phased {
  explicit Phased(const char* name) : name(name) {
    phaseSetters()[name] = [name](Session& player, i32 phase) { restart<State>(player, name, phase); };
  }
  State& operator()(Session& player) const { return kept<State>(player, name); }
  const char* name;
};

}  // namespace practice
