// The overview of the fighting heroes and their equipment.
#include "engine/codec/json.h"
#include "game/constant/consume_type.h"
#include "game/constant/role_properties.h"
#include "realm/features/heroes/card/cards.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

// Describes one hero and what he wears as lines of text, swaps a fighting hero with a waiting one,
// and sells places for waiting heroes. Attribute numbers from equipment, adornment and treasure
// all pass through one function that names and formats them. The describing functions write into a
// shared reply, which is sent once, after the worn items and the listeners of the look-over event
// have had their turn.
List<AttributeInfoMsgData> linesOf(Session& player, const std::map<i32, i32>& sums) {
  using namespace RoleProperties;
  List<AttributeInfoMsgData> lines;
  for (auto [key, name] :
       {std::pair(HERO_ATK, "Attack | 攻击"), std::pair(HERO_DEFENCE, "Defence | 防御"),
        std::pair(HERO_MATRIX_SOLIDER, "Troops | 兵力"), std::pair(HERO_BRAVE, "Valour | 武力"),
        std::pair(HERO_GOVERN, "Command | 统率"), std::pair(HERO_SKILL_ATK, "Tactic attack | 战法攻击"),
        std::pair(HERO_SKILL_DEFENCE, "Tactic defence | 战法防御")})
    if (auto sum = sums.find(key); sum != sums.end() && sum->second != 0)
      lines.push_back({say(player, name), "+" + std::to_string(sum->second)});
  return lines;
}

// Returns the sum of the attributes of the items at these positions.
List<AttributeInfoMsgData> gainsOf(Session& player, const Hero& hero, i32 firstPosition, i32 lastPosition) {
  return linesOf(player, sumsOfWorn(player, hero.uuid, firstPosition, lastPosition));
}

// Adds up repeated keys first, so that an attribute listed twice on the item gives one line with
// the total.
List<AttributeInfoMsgData> ownGainsOf(Session& player, const CommonItem& item) {
  std::map<i32, i32> sums;
  for (const AttrDescBaseData& attribute : item.baseAttrs)
    sums[attribute.key] += Value(attribute.mainValue).toInt();
  return linesOf(player, sums);
}

// Returns the bonuses added to an item, given as pairs of attribute and value. For carvings it also contains
// whether the value is at its maximum.
List<AttributeInfoMsgData> additionsOf(Session& player, const Value& pairs) {
  List<AttributeInfoMsgData> lines;
  // The map passed to linesOf has a single entry, so the inner loop runs once, or not at all when
  // the attribute has no name in linesOf or its value is 0.
  for (const Value& pair : pairs.items())
    for (AttributeInfoMsgData& line : linesOf(player, {{pair.at(0).toInt(), pair.at(1).toInt()}})) {
      line.extraInfo = writeJson(Value::table({{"fullState", pair.at(3).toInt()}}));
      lines.push_back(std::move(line));
    }
  return lines;
}

void describeAdornment(Session& player, const CommonItem& item,
                       Of<HeroGCMessage::GC_SHOW_WAITING_HERO_INFO>& info) {
  info.adornAttrs = ownGainsOf(player, item);
  info.adornCaveAttrs = additionsOf(player, item.extraInfo["AdornProperty"]);
  // An adornment without a skill name leaves adornSkill untouched.
  if (const Text skill = item.extraInfo["AdornSkillName"].toText(); !skill.empty())
    info.adornSkill = {skill + ": " + item.extraInfo["AdornShowDesc"].toText()};
}

void describeTreasure(Session& player, const CommonItem& item,
                      Of<HeroGCMessage::GC_SHOW_WAITING_HERO_INFO>& info) {
  info.cimeliaAttrs = ownGainsOf(player, item);
  info.cimeliaExtraAttrs = additionsOf(player, item.extraInfo["CimeliaProperty"]);
  // The first element of a skill is the item level it needs: one with 10 there is left out for a
  // treasure of level 9 and listed from level 10 on. The next five elements are its text.
  for (const Value& skill : item.extraInfo["CimeliaSkillInfo"].items())
    if (item.level >= skill.at(0).toInt())
      info.cimeliaSkill.push_back(StringUtil::substitute("[{0},{1},{2},{3},{4}]", skill.at(1).toText(),
                                                         skill.at(2).toText(), skill.at(3).toText(),
                                                         skill.at(4).toText(), skill.at(5).toText()));
}

}  // namespace

ANSWERS {
  using namespace HeroCGMessage;
  using namespace HeroGCMessage;
  static constexpr i32 PLACE = 200;
  server.entered.add(&server, [](Session& player) { player.send(GC_OPEN_WAITING_HERO_SLOT_COST, {PLACE}); });
  server.sells(ConsumeType::OPEN_DIANJIANG_SLOT, PLACE,
               [](Session& player) { player.add(RoleProperties::ROLEBASE_WAITING_MAX_HERO_COUNT, 1); });
  server.on(CG_SWAP_HEROS_STATE, [](Session& player, i32 fightingID, i32 waitingID) {
    Hero *fighting = findHero(player.role(), fightingID), *waiting = findHero(player.role(), waitingID);
    // The order of the two ids matters: the first must be fighting and the second waiting,
    // otherwise nothing changes.
    if (!fighting || !waiting || fighting->isWaiting || !waiting->isWaiting) return;
    // The newcomer takes over the place and the city of the hero he replaces, and the other way
    // round.
    std::swap(fighting->order, waiting->order);
    std::swap(fighting->cityId, waiting->cityId);
    setWaiting(player, *fighting, true);
    setWaiting(player, *waiting, false);
    tellHeroes(player);
  });
  server.on(CG_SHOW_WAITING_HERO_INFO, [](Session& player, i32 heroID) {
    using namespace ItemPosition;
    const Hero* hero = findHero(player.role(), heroID);
    if (!hero) return;
    Of<GC_SHOW_WAITING_HERO_INFO> info{.equipAttrs = gainsOf(player, *hero, 1, LAST_EQUIP),
                                       .cardHeroAttrs = cardValuesOf(player, hero->uuid)};
    // The suit position counts only as a fallback, when the ordinary equipment positions yield no
    // lines.
    if (info.equipAttrs.empty()) info.equipAttrs = gainsOf(player, *hero, SUIT, SUIT);
    for (const auto& item : itemsIn(player, BagKind::WORN, hero->uuid)) {
      if (item->position == ADORN) describeAdornment(player, *item, info);
      if (item->position == TREASURE) describeTreasure(player, *item, info);
    }
    // Has to run before the send, since anything written to info afterwards would come too late
    // for this reply.
    heroLookedOver()(player, *hero, info);
    player.send(GC_SHOW_WAITING_HERO_INFO, info);
  });
}

}  // namespace realm
