// A hero reads books from the bag.
#include "game/net/message/item.h"
#include "practice/server/belongings.h"
#include "practice/server/heroes.h"
#include "practice/server/realm.h"

namespace practice {
namespace {

// Serves both requests, a single use being times = 1. Nothing is used up until the stack, the hero
// and the experience have been checked.
void read(Session& player, i16 bag, i16 index, Long heroUUID, i32 times) {
  CommonItem* stack = itemAt(player, bag, index);
  Hero* hero = findHero(player.role(), heroUUID);
  if (!stack || !hero || times < 1) return;
  // Asking for 10 from a stack of 3 reads 3.
  const i32 books = std::min<i32>(times, stack->count);
  const i32 exp = stack->extraInfo["exp"].toInt() * books;
  // An item that carries no "exp" is not a book, so it stays in the bag untouched.
  if (exp == 0) return;
  useUp(player, *stack, books);
  giveHeroExp(player, *hero, exp);
}

}  // namespace

ANSWERS {
  server.on(ItemCGMessage::CG_USE_ITEM, [](Session& player, i16 bag, i16 index, Long heroUUID) {
    read(player, bag, index, heroUUID, 1);
  });
  server.on(ItemCGMessage::CG_USE_ITEM_TIMES, read);
}

}  // namespace practice
