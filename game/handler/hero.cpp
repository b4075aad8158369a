#include "game/net/message/hero.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"
#include "game/service/new_hero.h"

namespace game {
namespace {

using namespace HeroGCMessage;
using Heros = List<Ref<UserHeroData>>;

enum class Line { Fighting, Waiting };

// Updates a known hero in place, because views are bound to the object and it contains his values on other
// maps.
void keep(Heros& all, const HeroData& told, Line line) {
  Ref<UserHeroData> hero = player().getUserHeroDataByHeroUUID(told.heroUUID);
  if (!hero) hero = make<UserHeroData>();
  hero->inject(told);
  hero->set(hero->isWaiting, line == Line::Waiting);
  std::erase_if(all, [&](const auto& other) { return other->heroUUID == told.heroUUID; });
  all.push_back(hero);
}

void replace(Line line, const List<Ref<HeroData>>& told) {
  Heros all = line == Line::Waiting ? player().heros : player().herosWaiting;
  for (const Ref<HeroData>& hero : told) keep(all, *hero, line);
  player().setHeros(std::move(all));
}

void add(Line line, const HeroData& told) {
  Heros all = player().herosAll;
  keep(all, told, line);
  player().setHeros(std::move(all));
}

// Provisional: "cross" or "wangchao" in extraInfo says whether it speaks of the cross-server map, of the
// dynasty map or, when false, of the home map. Without them, an update is of the map that the player is on.
void onUpdate(const Of<GC_HERO_UPDATE>& reply) {
  if (reply.extraInfo.json().has("wangchao") || reply.extraInfo.json().has("cross")) {
    HeroData::crossState = reply.extraInfo["cross"].toBool();
    HeroData::wangchaoState = reply.extraInfo["wangchao"].toBool();
  }
  struct Restore {
    ~Restore() { HeroData::crossState = HeroData::wangchaoState = -1; }
  } restore;
  player().updateUserHeroData(*reply.hero);
}

void onDelete(const Of<GC_HERO_DELETE>& reply) {
  Heros all = player().herosAll;
  if (std::erase_if(all, [&](const auto& hero) { return hero->heroID == reply.heroID; }))
    player().setHeros(std::move(all));
}

// Provisional: the lowest bit of the mark is taken for an adornment that the hero may wear before his level.
void openFunctions(const Of<GC_HERO_OPEN_FUNC>& reply) {
  for (const HeroOpenFuncData& functions : reply.funcs)
    if (UserHeroData* hero = player().getUserHeroDataByHeroUUID(functions.heroUUID))
      hero->set(hero->adornState, (functions.openFunMark & 1) != 0);
}

void tellHeroCheck(const Of<GC_TAVERN_CIVIL_HERO_LIST>& reply) {
  if (!WindowManager::isOpen(WindowType::WINDOW_QUICKEXCHANGE_HEROCHECK)) return;
  NResponder::dispatch(ApplicationCMD::GC_CHECKPANEL_CIVIL,
                       List<UserCivilHeroInfoData>(reply.offers.begin(), reply.offers.end()));
}

void announce(const Of<GC_HERO_ADD_POP>& reply) {
  tryShowNewHero({.heroType = reply.heroType,
                  .heroName = reply.heroName,
                  .halfBodyID = reply.halfBodyID,
                  .force = reply.extraInfo["force"].toInt(),
                  .command = reply.extraInfo["command"].toInt(),
                  .stratagem = reply.extraInfo["stratagem"].toText()});
}

}  // namespace

RECEIVE(HeroGCMessage)
    .on(GC_HERO_LIST, [](const auto& reply) { replace(Line::Fighting, reply.heros); })
    .on(GC_WAITING_HERO_LIST, [](const auto& reply) { replace(Line::Waiting, reply.heros); })
    .on(GC_HERO_ADD, [](const auto& reply) { add(Line::Fighting, *reply.hero); })
    .on(GC_WAITING_HERO_ADD, [](const auto& reply) { add(Line::Waiting, *reply.hero); })
    .on(GC_HERO_DELETE, onDelete)
    .on(GC_HERO_UPDATE, onUpdate)
    .on(GC_HERO_OPEN_FUNC, openFunctions)
    .on(GC_OPEN_WAITING_HERO_SLOT_COST,
        [](const auto& reply) { player().set(player().openHeroSlotCost, reply.cost); })
    .after(GC_HERO_ADD_POP, announce)
    .after(GC_TAVERN_CIVIL_HERO_LIST, tellHeroCheck);

}  // namespace game
