// Advisers with their fate bonds and books.
#include "game/model/capital_type.h"
#include "game/net/message/ideaman.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IdeamanCGMessage;
using namespace IdeamanGCMessage;

// A lesson adds LESSON points and a book takes at most LESSONS of them, so one book is worth up to
// 50 and all three up to 150. FEE is paid for each lesson, GIFT once.
constexpr i32 ADVISERS[] = {Roster::PANG_TONG, Roster::GUO_JIA, Roster::XUN_YU, Roster::LU_SU},
              FATED = Roster::GUO_JIA, BOOKS = 3, LESSON = 10, LESSONS = 5, FEE = 5, GIFT = 5'000;
constexpr const char* TITLES[BOOKS] = {"The Art of War | 孙子兵法", "Six Secret Teachings | 六韬",
                                       "Three Strategies | 三略"};

// Gift and lessons belong to the adviser, not to the hero served, so they survive reassignment.
// The lessons are indexed by book, in the order of TITLES.
struct Adviser {
  i32 heroID = 0;  // the hero to whom the adviser is assigned
  bool hasGift = false;
  std::array<i32, BOOKS> lessons{};
};
struct Council {
  std::map<i32, Adviser> advisers;
};
// The map creates an empty entry at the first request for an id. References to entries stay valid
// when others are added, so callers may hold one across further calls.
Adviser& adviserOf(Session& player, i32 id) {
  Adviser& adviser = kept<Council>(player, "council").advisers[id];
  // Clearing the link on each access means that no caller sees a hero who is gone, and the adviser
  // is free again without any handler for dismissals.
  if (!findHero(player.role(), adviser.heroID)) adviser.heroID = 0;  // the hero has been dismissed
  return adviser;
}

// With a govern of 90 and lessons of 5, 2 and 0 the worth is 90 + 50 + 20 = 160.
i32 worthOf(Session& player, i32 id) {
  i32 worth = findFigure(id)->govern;
  for (i32 lessons : adviserOf(player, id).lessons) worth += LESSON * lessons;
  return worth;
}

// Returns 0 when nobody serves the hero. Since 0 also marks a free adviser, asking for hero 0
// would find the first free one; count and sendPanel look up the hero before they ask.
i32 servantOf(Session& player, i32 heroID) {
  for (i32 id : ADVISERS)
    if (adviserOf(player, id).heroID == heroID) return id;
  return 0;
}

Text effectOf(Session& player, i32 id) { return say(player, "Attack +{0} | 攻击+{0}", worthOf(player, id)); }

Text fateOf(Session& player, i32 id) {
  return id != FATED                     ? say(player, "none | 无")
         : adviserOf(player, id).hasGift ? say(player, "Effect +10% | 效果提升10%")
                                         : say(player, "awaits a gift | 赠予后激活");
}

// Updates a hero's bonus from the adviser.
void count(Session& player, i32 heroID) {
  // Handlers may pass 0 for an adviser who serves nobody; there is then no bonus to update.
  Hero* hero = findHero(player.role(), heroID);
  if (!hero) return;
  const i32 id = servantOf(player, heroID), worth = id ? worthOf(player, id) : 0;
  // The bonus is overwritten, not added to, so recounting is harmless and a hero without an
  // adviser drops to 0. Multiplying before dividing keeps the tenth in whole numbers: 160 becomes
  // 176, and 165 becomes 181, rounded down.
  hero->bonuses["adviser"].atk = id && adviserOf(player, id).hasGift ? worth * 11 / 10 : worth;
  tellHero(player, *hero);
}

void sendPanel(Session& player, i32 heroID) {
  const Hero* hero = findHero(player.role(), heroID);
  if (!hero) return;
  Of<GC_IDEAMAN_PANEL> panel{.heroId = hero->uuid,
                             .name = say(player, findFigure(heroID)->name),
                             .ideamanId = servantOf(player, heroID)};
  for (i32 id : ADVISERS) {
    const Adviser& adviser = adviserOf(player, id);
    // The hero's own adviser is tested first; anyone else with a heroID serves another hero and is
    // out of reach. Adding hasGift moves the bond state one past AWAITS_GIFT once the gift is
    // made.
    const IdeamanMsgModelData entry{
        .id = id,
        .name = say(player, findFigure(id)->name),
        .icon = id,
        .ideaValue = worthOf(player, id),
        .effectDesc = effectOf(player, id),
        .luckyHeroState = id == FATED ? IdeamanBond::AWAITS_GIFT + adviser.hasGift : 0,
        .luckyEffectDesc = fateOf(player, id),
        .state = id == panel.ideamanId ? IdeamanState::SERVES
                 : adviser.heroID      ? IdeamanState::OUT_OF_REACH
                                       : IdeamanState::FREE};
    panel.ideamans.push_back(entry);
    // Repeats the serving adviser's values in the panel's own fields. Without an adviser ideamanId
    // is 0, nothing matches and they keep their defaults.
    if (id == panel.ideamanId)
      std::tie(panel.ideaValue, panel.effectDesc, panel.luckyEffectDesc, panel.luckyHeroState) =
          std::tie(entry.ideaValue, entry.effectDesc, entry.luckyEffectDesc, entry.luckyHeroState);
  }
  player.send(GC_IDEAMAN_PANEL, panel);
}

void sendBooks(Session& player, i32 id) {
  Of<GC_IDEAMAN_BOOK_LEARN_PANEL> panel{id};
  // The book number advances with the lessons and picks the title, so both arrays must keep the
  // same order and length.
  for (i32 book = 0; i32 lessons : adviserOf(player, id).lessons) {
    panel.books.push_back(
        {.id = book,
         .name = say(player, TITLES[book]),
         .icon = 2050201 + book,
         .desc = say(player, "Each lesson adds {0} strategy. | 每次研习增加{0}点谋略。", LESSON),
         .ideaValue = LESSON * lessons,
         .maxIdeaValue = LESSON * LESSONS,
         .prize = FEE,
         .state = 1});
    ++book;
  }
  player.send(GC_IDEAMAN_BOOK_LEARN_PANEL, panel);
}

}  // namespace

ANSWERS {
  server.helps[83] = {"From level 88 on a hero may take one adviser. | 武将88级后可配备一名谋士。"};
  server.on(CG_IDEAMAN_PANEL, sendPanel);
  server.on(CG_IDEAMAN_EQUIP, [](Session& player, i32 heroID, i32 id) {
    // The list is checked first, so an unknown id never creates an entry in the council. An
    // adviser who already serves someone is not taken away.
    if (std::ranges::count(ADVISERS, id) > 0 && adviserOf(player, id).heroID == 0) {
      // A hero has one adviser, so the former one is released before the new one is linked. One
      // count afterwards is enough, as it replaces the old bonus.
      if (const i32 former = servantOf(player, heroID)) adviserOf(player, former).heroID = 0;
      adviserOf(player, id).heroID = heroID;
      count(player, heroID);
    }
    sendPanel(player, heroID);
  });
  server.on(CG_IDEAMAN_UNEQUIP, [](Session& player, i32, i32 id) {
    // The hero is taken from the adviser's record, not from the request. The link is cleared
    // before counting, so that servantOf finds nobody and the bonus falls to 0.
    const i32 heroID = std::exchange(adviserOf(player, id).heroID, 0);
    count(player, heroID);
    sendPanel(player, heroID);
  });
  outfitsSwapped().add(&server, [](Session& player, const OutfitSwap& swap) {
    if (!(swap.parts & OutfitSwap::ADVISER)) return;
    // All advisers are moved before either hero is counted, because each bonus depends on the
    // final assignment.
    for (i32 id : ADVISERS) adviserOf(player, id).heroID = swap.ownerAfter(adviserOf(player, id).heroID);
    for (i32 heroID : {swap.heroID, swap.otherID}) count(player, heroID);
  });
  heroLookedOver().add(&server, [](Session& player, const Hero& hero, auto& info) {
    if (const i32 id = servantOf(player, hero.heroID)) {
      info.ideamanBaseInfo = effectOf(player, id);
      info.ideamanLuckyInfo = fateOf(player, id);
    }
  });
  server.on(CG_IDEAMAN_LUCKYDESC_LIST, [](Session& player) {
    player.send(GC_IDEAMAN_LUCKYDESC_LIST,
                {.luckyIdeaManList = {
                     {say(player, findFigure(FATED)->name), say(player, "{0} silver | {0}银币", GIFT)}}});
  });
  server.on(CG_IDEAMAN_LUCKY_ACTIVE, [](Session& player, i32 heroID, i32 id) {
    // Payment comes last, so neither a wrong adviser nor a second gift costs silver. The panel is
    // sent in any case and shows the unchanged state after a refusal.
    if (id == FATED && !adviserOf(player, id).hasGift && take(player, {{CapitalType::SILVER, GIFT}})) {
      adviserOf(player, id).hasGift = true;
      count(player, heroID);
    }
    sendPanel(player, heroID);
  });
  server.on(CG_IDEAMAN_BOOK_LEARN_PANEL,
            [](Session& player, i32 heroID) { sendBooks(player, servantOf(player, heroID)); });
  server.on(CG_IDEAMAN_BOOK_LEARN, [](Session& player, i32 id, i32 book) {
    // at throws for a book outside 0 to 2, before any token is taken. The reference remains valid
    // through the adviserOf calls below.
    i32& lessons = adviserOf(player, id).lessons.at(book);
    if (lessons < LESSONS && take(player, {{CapitalType::WAKEN_TOKEN, FEE}})) {
      ++lessons;
      // If the adviser serves nobody, heroID is 0 and both calls return without effect. The lesson
      // is kept and counts once a hero is assigned.
      count(player, adviserOf(player, id).heroID);
      sendPanel(player, adviserOf(player, id).heroID);
    }
    sendBooks(player, id);
  });
}

}  // namespace realm
