// The training ground: four places, two of which are open at the start.
#include "game/model/capital_type.h"
#include "game/net/message/drill.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace DrillCGMessage;
using namespace DrillGCMessage;

// Prices and experience of one lesson, before the school's city and the improvements of the place
// are counted.
constexpr i32 WOOD = 400, WOOD_EXP = 6'000, GOLD = 5, GOLD_EXP = 20'000;
constexpr i32 MANY = 10, PLACES = 4, UNLOCK_PRICE = 50, IMPROVEMENT_PRICE = 5'000, MOST_IMPROVEMENTS = 5,
              SCHOOL_CITY = Cities::XIANGYANG;

// A heroID of 0 marks an empty place.
struct Place {
  i32 heroID = 0;
  i8 improvements = 0;  // each one increases the experience from wood and gold by 10 %
};
struct DrillField {
  // The key is the number of the place, and having an entry is what makes it open. Places 3 and 4
  // are missing here and therefore locked.
  std::map<i32, Place> open{{1, {Roster::HUANG_ZHONG}}, {2, {}}};
};
std::map<i32, Place>& placesOf(Session& player) { return kept<DrillField>(player, "drill").open; }

// The place must be open, since at() throws for a missing key. For an empty place the hero's
// fields keep their defaults.
DrillUnLockInfoData describe(Session& player, i32 id) {
  const Place& place = placesOf(player).at(id);
  // Three improvements give 130 %, and the text then offers 140 % for 5,000 silver. At the limit
  // the offer is left out.
  const i32 effect = 100 + 10 * place.improvements;
  DrillUnLockInfoData info{.drillId = id,
                           .enhance = place.improvements,
                           .drillDesc = place.improvements == MOST_IMPROVEMENTS
                                            ? say(player, "Wood and gold: {0}% | 木材、金币{0}%", effect)
                                            : say(player,
                                                  "Wood and gold: {0}%, {1} silver for {2}% | "
                                                  "木材、金币{0}%，{1}银币升至{2}%",
                                                  effect, IMPROVEMENT_PRICE, effect + 10)};
  if (const Hero* hero = findHero(player.role(), place.heroID)) {
    const Ref<HeroData> data = dataOf(player, *hero);
    info.heroTemplateId = info.heroIcon = hero->heroID;
    info.name = data->name;
    info.curExp = data->currentExp;
    info.maxExp = data->expMax;
    info.herolevel = hero->level;
  }
  return info;
}

void sendPlaces(Session& player) {
  Of<GC_ALL_DRILL> all;
  // Goes through all four numbers and not only the map, so that locked places appear with their
  // price.
  for (i8 id = 1; id <= PLACES; ++id) {
    if (placesOf(player).contains(id))
      all.drillUnLocks.push_back(describe(player, id));
    else
      all.drillLocks.push_back({id, say(player, "Unlocks for {0} gold | 花费{0}金币开启", UNLOCK_PRICE)});
  }
  player.send(GC_ALL_DRILL, all);
}

// Adds 20 % while the player's country holds the school's city.
i32 taughtBy(Session& player, i32 exp) {
  // A wood lesson rises from 6,000 to 7,200 experience, a gold lesson from 20,000 to 24,000.
  return isOwn(player, mapOf(player), SCHOOL_CITY) ? exp + exp / 5 : exp;
}

void sendPanel(Session& player) {
  sendPlaces(player);
  player.send(GC_DRILL_UPDATE_PANEL,
              {.wood = WOOD,
               .woodExp = taughtBy(player, WOOD_EXP),
               .gold = GOLD,
               .goldExp = taughtBy(player, GOLD_EXP),
               .specialCityID = SCHOOL_CITY,
               .specialCityName = mapOf(player).nameOf(SCHOOL_CITY),
               .specialCityDesc = say(player, "Wood and gold give a fifth more | 木材、金币训练经验提升20%"),
               .isSpecialCityOccupying = isOwn(player, mapOf(player), SCHOOL_CITY),
               .extraInfo = say(player, R"({"exp0":{0},"exp1":{1}})", ItemId::expOf(ItemId::EXP_BOOK),
                                ItemId::expOf(ItemId::GREAT_EXP_BOOK))});
}

// The check for an entry matters: operator[] would create a missing one and so open a locked place
// for free.
Hero* heroAt(Session& player, i32 id) {
  return placesOf(player).contains(id) ? findHero(player.role(), placesOf(player)[id].heroID) : nullptr;
}

// The place must be open, as operator[] would otherwise open it. Callers make sure of that by
// finding a hero there first.
i32 lessonAt(Session& player, i32 id, i32 exp) {
  exp = taughtBy(player, exp);
  // Improvements build on the city's bonus: 7,200 with three of them gives 7,200 + 720 * 3 =
  // 9,360.
  return exp + exp / 10 * placesOf(player)[id].improvements;
}

// Nobody pays for lessons from which the hero learns nothing.
i32 lessonsAt(Session& player, i32 id, i32 exp, i32 times) {
  const Hero* hero = heroAt(player, id);
  // At least one lesson is counted, so the price does not drop to zero. Whether the hero can learn
  // at all is left to canLearn in the callers. Without a hero the full number is returned.
  return hero ? std::max(usefulLessons(player, *hero, lessonAt(player, id, exp), times), 1) : times;
}

// Gives the experience and reports the deed, but takes no payment. Callers have to settle that
// before.
void drill(Session& player, i32 id, i32 exp, i32 times) {
  Hero* hero = heroAt(player, id);
  if (!hero) return;
  giveHeroExp(player, *hero, times * lessonAt(player, id, exp));
  reportDeed(player, Deed::TrainHero, times);
}

// Makes the handler for one lesson or for ten. Price and training use the same number of lessons:
// if only 4 of 10 are useful, the player pays 1,600 wood.
auto drillingWithWood(i32 times) {
  return [times](Session& player, i32 id) {
    const Hero* hero = heroAt(player, id);
    const i32 lessons = lessonsAt(player, id, WOOD_EXP, times);
    // Payment comes last in the condition, so no wood is taken when the place is empty or the hero
    // cannot learn.
    if (hero && canLearn(player, *hero) && takeCurrency(player, CapitalType::WOOD, WOOD * lessons))
      drill(player, id, WOOD_EXP, lessons);
  };
}

// Runs on the heroGainedExp event, which is why drill sends no update itself. Heroes who stand in
// no place cause no message.
void tellGain(Session& player, const Hero& hero, i32 exp) {
  for (const auto& [id, place] : placesOf(player)) {
    if (place.heroID != hero.heroID) continue;
    player.send(GC_UPDATE_DRILL, {.drill = describe(player, id)});
    player.send(GC_DRILL_ADDEXP, {.exp = exp, .color = 3, .heroTemplateId = hero.heroID});
  }
}

}  // namespace

ANSWERS {
  server.helps[151] = {
      "Put a hero into a slot of the drill ground, then pay with books, wood or gold. | "
      "将武将放入训练位，即可使用经验书、木材或金币训练。",
      "Keep your finger on the button to use book after book. | 长按训练按钮可连续使用经验书。",
      "A hero's level cannot exceed yours. | 武将等级不能超过主公等级。"};
  server.entered.add(&server, [](Session& player) {
    // Merely asking for the places is enough to set up the field with its first hero, and this
    // check keeps that to the first entry.
    if (player.role().features.contains("drill")) return;
    placesOf(player);
  });
  heroGainedExp().add(&server, tellGain);

  server.on(CG_DRILL_PANEL, sendPanel);
  server.on(CG_ADD_EXP, drillingWithWood(1));
  server.on(CG_TEN_ADD_EXP, drillingWithWood(MANY));
  const auto lessons = [](Session& player, const List<i32>& order) {
    // The order begins with the place. A second number, whatever its value, asks for ten lessons,
    // and without it there is one.
    return order.size() > 1 ? lessonsAt(player, order.front(), GOLD_EXP, MANY) : 1;
  };
  server.sells(
      ConsumeType::DRILL_ADD_EXP,
      [=](Session& player, const List<i32>& order) { return GOLD * lessons(player, order); },
      [=](Session& player, const List<i32>& order) {
        const Hero* hero = order.empty() ? nullptr : heroAt(player, order.front());
        // The gold is already paid when this runs, so it is given back if nobody can be trained.
        // Nothing has changed the hero in between, so the lessons counted for the refund match
        // those of the price.
        if (hero && canLearn(player, *hero))
          drill(player, order.front(), GOLD_EXP, lessons(player, order));
        else
          giveCurrency(player, CapitalType::GOLD, GOLD * lessons(player, order));
      });
  server.on(CG_MOVE_DRILL, [](Session& player, i32 target, i32 heroID) {
    // The target receives the hero, and any other place that held him is emptied, so he cannot
    // stand in two. Moving the hero of place 1 to place 2 clears place 1 and sends away whoever
    // was in place 2. A heroID of 0 just empties the target.
    for (auto& [id, place] : placesOf(player))
      if (id == target || place.heroID == heroID) place.heroID = id == target ? heroID : 0;
    sendPlaces(player);
  });
  server.on(CG_ENHANCE_DRILL, [](Session& player, i32 id) {
    if (!placesOf(player).contains(id)) return;
    // This refers to the stored number, so raising it below changes the place itself.
    i8& improvements = placesOf(player)[id].improvements;
    if (improvements == MOST_IMPROVEMENTS)
      return tell(player, "It cannot be improved further. | 已强化至最高");
    if (takeCurrency(player, CapitalType::SILVER, IMPROVEMENT_PRICE)) {
      ++improvements;
      tell(player, "Improved for {0} silver. | 已花费{0}银币强化", IMPROVEMENT_PRICE);
    }
    // The update goes out even if the silver was lacking, and then repeats the old state.
    player.send(GC_UPDATE_DRILL, {.drill = describe(player, id)});
  });
  server.on(CG_UNLOCK_DRILL, [](Session& player, i32 id) {
    // An open place must be refused, because the assignment below would wipe its hero and its
    // improvements.
    if (id < 1 || id > PLACES || placesOf(player).contains(id)) return;
    if (takeCurrency(player, CapitalType::GOLD, UNLOCK_PRICE)) placesOf(player)[id] = {};
    sendPlaces(player);
  });
}

}  // namespace realm
