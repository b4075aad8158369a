/*
 * Loads the four sheets of deputy cards into CardHeroModelLocator and answers questions from them
 * and from the player's cards. loadConfigs() hands each caller to one shared loader, which
 * requests the sheets that are still empty and calls back when no request is open. The lookups
 * search the lists of the model from the start and load nothing themselves, so before
 * loadConfigs() has completed they find no rows and return null, 0 or an empty result.
 */
#include "game/model/card_hero_manager.h"

#include <ranges>

#include "engine/codec/xml.h"
#include "engine/net/load.h"
#include "game/model/player_model_locator.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

CardHeroModelLocator& model() { return CardHeroModelLocator::getInstance(); }

// Returns the first match. The pointer leads into the list itself, so it must not be kept while
// the list can grow or be replaced.
template <class Row, class Key>
const Row* rowWith(const List<Row>& rows, Key Row::*field, i32 wanted) {
  auto row = std::ranges::find(rows, wanted, field);
  return row == rows.end() ? nullptr : &*row;
}

CardheroXmlData cardOf(const Xml& row) {
  CardheroXmlData card{.id = row.number("id"),
                       .name = Text(row["name"]),
                       .quality = row.number("quality"),
                       .half = row.number("half"),
                       .icon = row.number("icon"),
                       .price = row.number("price"),
                       .token = row.number("token"),
                       .heroId1 = row.number("heroId1"),
                       .heroId2 = row.number("heroId2"),
                       .heroId3 = row.number("heroId3"),
                       .heroName1 = Text(row["heroName1"]),
                       .heroName2 = Text(row["heroName2"]),
                       .heroName3 = Text(row["heroName3"]),
                       .heroSkillDesc1 = Text(row["heroSkillDesc1"]),
                       .heroSkillDesc2 = Text(row["heroSkillDesc2"]),
                       .heroSkillDesc3 = Text(row["heroSkillDesc3"])};
  // The order of the elements is the number of stars: the first becomes star[0], the bonus at one
  // star. Nothing sorts them here.
  for (const Xml& star : row.children("star"))
    card.star.push_back({star.number("atk"), star.number("def"), star.number("hp"), star.number("skillAtk"),
                         star.number("skillDef")});
  return card;
}

CardskillXmlData combinationOf(const Xml& row) {
  CardskillXmlData skill{.id = row.number("id"), .name = Text(row["name"]), .cards = Text(row["cards"])};
  for (const Xml& effect : row.children("cardskillEffect"))
    skill.cardskillEffect.push_back(
        {effect.number("count"), effect.number("type"), Text(effect["param"]), Text(effect["desc"])});
  return skill;
}

CardstarXmlData starOf(const Xml& row) { return {row.number("level"), row.number("maxExp")}; }

HeroslotXmlData slotsOf(const Xml& row) {
  constexpr i32 MOST = 100;  // the number of stars that fit
  HeroslotXmlData slots{.quality = row.number("quality"), .maxSize = std::min(row.number("maxSize"), MOST)};
  // "1,20,40" gives the levels 1, 20 and 40 for the posts 0, 1 and 2.
  for (auto level : row["slots"] | std::views::split(','))
    slots.slots.push_back(Value(Text(level.begin(), level.end())).toInt());
  return slots;
}

// Collects the callers and counts the open requests, so that callers who come during a load share
// it.
class Sheets : public Object {
 public:
  // If a sheet could not be loaded, the next caller loads it again.
  void need(Object* owner, std::function<void()> onComplete) {
    // A callback needs an owner: with a null one, tellWaiting() drops it as if the owner had
    // ended.
    if (onComplete) waiting_.emplace_back(owner, std::move(onComplete));
    // During a load the sheets are still empty, so going on would request them again and append
    // their rows twice.
    if (loading_ > 0) return;
    loadRows("cardhero", model().cardHerosXml, cardOf);
    loadRows("cardskill", model().cardSkillsXml, combinationOf);
    loadRows("cardstar", model().cardStarXml, starOf);
    loadRows("heroslot", model().heroSlotXml, slotsOf);
    // If all sheets are there already, no answer will come that could tell the caller.
    tellWaiting();
  }

 private:
  template <class Row>
  void loadRows(const Text& name, List<Row>& rows, Row (*read)(const Xml&)) {
    if (!rows.empty()) return;
    ++loading_;
    load(this, {.url = ResourcePath::getCardConfigPath(name + "Sheet")}, [=, this, &rows](Answer& answer) {
      if (answer)
        for (const Xml& row : Xml::parse(answer.text()).children(name)) rows.push_back(read(row));
      // Counted down after a failure too; otherwise the callers would wait forever. They must
      // therefore expect lookups that find nothing.
      --loading_;
      tellWaiting();
    });
  }
  void tellWaiting() {
    if (loading_ > 0) return;
    // The list is emptied before the calls, since a callback may call need() again, which appends
    // to waiting_ and would invalidate the loop.
    for (auto& [owner, onComplete] : std::exchange(waiting_, {}))
      if (owner) onComplete();
  }

  int loading_ = 0;
  // The weak references let an owner end during the load without being called afterwards.
  List<std::pair<Weak<Object>, std::function<void()>>> waiting_;
};

}  // namespace

void CardHeroManager::loadConfigs(Object* owner, std::function<void()> onComplete) {
  static auto* sheets = make<Sheets>().detach();
  sheets->need(owner, std::move(onComplete));
}

const CardheroXmlData* CardHeroManager::getCardHeroXmlByID(i32 id) {
  return rowWith(model().cardHerosXml, &CardheroXmlData::id, id);
}

const CardskillXmlData* CardHeroManager::getCardSkillsByCardID(i32 skillId) {
  return rowWith(model().cardSkillsXml, &CardskillXmlData::id, skillId);
}

// Also 0 while the sheet is not loaded, so 0 alone does not prove that the highest star is
// reached.
i32 CardHeroManager::getMaxExpByLevel(i32 level) {
  const CardstarXmlData* star = rowWith(model().cardStarXml, &CardstarXmlData::level, level);
  return star ? star->maxExp : 0;
}

const CardHeroData* CardHeroManager::getCardHeroDataByID(i32 id) {
  return rowWith(model().cardHeros, &CardHeroData::id, id);
}

i32 CardHeroManager::getCardActive(i32 cardId) { return getCardHeroDataByID(cardId) ? 1 : 0; }

UserHeroData* CardHeroManager::getHeroDataByID(Long heroUuid) {
  return player().getUserHeroDataByHeroUUID(heroUuid);
}

// The result has a slot for each post, empty ones included, so that its index is the post. With a
// maxSize of 3 and one card at post 1, three slots are returned and only the second has a card. A
// quality without a row gives an empty list.
List<CardHeroManager::Slot> CardHeroManager::getCardHerosByHeroID(Long heroUuid, i32 quality) {
  const HeroslotXmlData* row = rowWith(model().heroSlotXml, &HeroslotXmlData::quality, quality);
  if (!row) return {};
  List<Slot> slots;
  for (i32 post = 0; post < row->maxSize; ++post) {
    Slot& slot = slots.emplace_back();
    // Posts for which the sheet lists no level keep the openLevel 0.
    if (post < std::ssize(row->slots)) slot.openLevel = row->slots[post];
    for (const CardHeroData& card : model().cardHeros)
      if (card.heroUuid == heroUuid && card.post == post) slot.card = card;
  }
  return slots;
}

// Each star counts as one card.
CardHeroManager::Proceeds CardHeroManager::sellCardHero(const CardHeroData& card) {
  // Only calculates; the card stays in the model and nothing is sent.
  const CardheroXmlData* row = getCardHeroXmlByID(card.id);
  if (!row) return {};
  // Level 0 counts as one star: at a price of 50, level 0 and level 1 bring 50, level 3 brings
  // 150.
  const i32 stars = std::max<i32>(1, card.cardHeroLevel);
  return {row->price * stars, row->token * stars};
}

}  // namespace game
