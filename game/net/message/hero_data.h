#pragma once
#include "framework/core/model/model.h"
#include "game/constant/battle_type.h"
#include "game/constant/map_family.h"
#include "game/net/family.h"

namespace game {

constexpr MapFamily heroWorld(bool iscrossworld, bool iswangchao, bool isCrossTeam = false,
                              bool isCrossAlliance = false) {
  if (iscrossworld || isCrossTeam || isCrossAlliance) return MapFamily::Cross;
  return iswangchao ? MapFamily::Dynasty : MapFamily::Home;
}
MapFamily currentHeroWorld();  // where the player is
MapFamily writtenHeroWorld();  // what a hero message speaks of: the same, unless HeroData names another

// A number that a hero has once on each map. Reading gives that of the map on which the player is; writing
// changes that one alone.
template <class T>
class PerWorld {
 public:
  using Plain = T;
  PerWorld(T value = 0) : values_{value, value, value} {}
  PerWorld(const PerWorld&) = default;
  PerWorld& operator=(const PerWorld& other) {
    at(writtenHeroWorld()) = other;
    return *this;
  }
  operator T() const { return at(currentHeroWorld()); }
  T& at(MapFamily map) { return values_[place(map)]; }
  T at(MapFamily map) const { return values_[place(map)]; }

 private:
  static std::size_t place(MapFamily map) {
    return map == MapFamily::DreamLand ? 0 : static_cast<std::size_t>(map);
  }
  std::array<T, 3> values_;
};

template <class T>
void readValue(ByteReader& in, PerWorld<T>& value) {
  T plain{};
  wire::readValue(in, plain);
  value = plain;
}
template <class T>
void writeValue(ByteBuffer& out, const PerWorld<T>& value) {
  wire::writeValue(out, static_cast<T>(value));
}

struct TacticInfoData {
  i32 tacticId = 0;
  i32 icon = 0;
  Text name;
  Text suffix;  // behind the name
  Extra extraInfo;
  FIELDS(tacticId, icon, name, suffix, extraInfo)
};

// A hero as the server describes it.
class HeroData : public Model {
 public:
  Long heroUUID;   // this one hero
  i32 heroID = 0;  // which hero of the roster it is
  Text name;
  i16 level = 0;
  i32 headIconID = 0;
  i32 modelID = 0;  // the half-body picture without a skin
  i16 quality = 0;
  i8 sex = 0;
  i32 skillID = 0;
  Text skillName;
  Text skillSuffix;
  List<TacticInfoData> tacticInfos;
  i32 atk = 0;
  i32 brave = 0;
  i32 govern = 0;
  i32 defence = 0;
  PerWorld<i32> hp;  // troops
  i32 block = 0;
  i32 hpMax = 0;
  i32 expMax = 0;
  i32 currentExp = 0;
  i32 soldierType = 0;
  Text soldierName;
  i32 recruitCostGrain = 0;
  PerWorld<i16> cityID;
  PerWorld<i32> heroState;  // bits of BattleType::SOLDIER_STATE_...
  i8 order = 0;             // in the line-up, from 0
  i32 matrixSoldier = 0;
  i32 hireDateInSeconds = 0;
  Text terrainTalentName;
  Text terrainTalentSuffix;
  Text terrainTalentDesc;
  Text heroTalent;
  Extra extraInfo;
  FIELDS(heroUUID, heroID, name, level, headIconID, modelID, quality, sex, skillID, skillName, skillSuffix,
         tacticInfos, atk, brave, govern, defence, hp, block, hpMax, expMax, currentExp, soldierType,
         soldierName, recruitCostGrain, cityID, heroState, order, matrixSoldier, hireDateInSeconds,
         terrainTalentName, terrainTalentSuffix, terrainTalentDesc, heroTalent, extraInfo)

  i32 getHeroState(bool iscrossworld, bool iswangchao, bool isCrossTeam) const {
    return heroState.at(heroWorld(iscrossworld, iswangchao, isCrossTeam));
  }
  i32 getCityID(bool inCross, bool iswangchao = false, bool isCrossTeam = false,
                bool isCrossAlliance = false) const {
    return cityID.at(heroWorld(inCross, iswangchao, isCrossTeam, isCrossAlliance));
  }
  void setCityID(i32 value, bool inCross = false, bool inwangchao = false, bool inCrossTeam = false,
                 bool isCrossAlliance = false) {
    cityID.at(heroWorld(inCross, inwangchao, inCrossTeam, isCrossAlliance)) = static_cast<i16>(value);
    update(cityID);
  }

  // Other than -1: which map the next hero messages speak of.
  static inline i32 crossState = -1, wangchaoState = -1;
};

// One of the player's own heroes, for as long as he has it. In lists of slots a heroID of 0 is an empty slot,
// a negative one a locked slot, -300 the player's own bag; a modelID of -100 is a slot for sale.
class UserHeroData final : public HeroData {
 public:
  UserHeroData() { isPersistant = true; }

  i32 soldierQuality = 0;
  bool adornState = false;  // the place for an adornment is open
  i32 damageRate = 0, decrdamageRate = 0;
  i32 skillAtk = 0, skillDefence = 0, skillDamageRate = 0, skillDecrdamageRate = 0;
  i32 cardSkillID = 0;                          // of the deputy card
  bool isWaiting = false;                       // in reserve, not fighting
  i32 extraAtk = 0, extraDef = 0, extraHp = 0;  // gained by training
  i32 houseSpeed = 0;
  i32 heroSkinID = 0, skinNameIcon = 0;                          // 0: wears none
  i32 attackType = 0, deffenceType = 0, eleAtk = 0, eleDef = 0;  // elements

  // From extraInfo.
  // Awakened, broken through, reborn, hallowed.
  bool waked = false, broke = false, recd = false, hald = false;
  i32 wakeTempId = 0, brokeTempId = 0;                                // heroID of that form
  i32 imIcon = 0, imValue = 0, imState = 0, imDesc = 0, imPrice = 0;  // the ideaman
  i32 hisLv = 0;                                                      // the highest level it ever had
  i32 marryId = 0, assistId = 0;                                      // heroID of the hero bound by a talent
  bool soulContracts = false, soulFlash = false;
  Text soulQueueIcon;
  Text forceMid;
  i32 zhuoshengLevel = 0;  // stars of ascension
  bool isCanzhuosheng = false, isOpenzhuosheng = false;
  FIELDS_AFTER(HeroData, soldierQuality, adornState, damageRate, decrdamageRate, skillAtk, skillDefence,
               skillDamageRate, skillDecrdamageRate, cardSkillID, isWaiting, extraAtk, extraDef, extraHp,
               waked, wakeTempId, broke, recd, hald, brokeTempId, houseSpeed, skinNameIcon, attackType,
               deffenceType, eleAtk, eleDef, imIcon, imValue, imState, imDesc, imPrice, hisLv, heroSkinID,
               marryId, assistId, soulContracts, soulQueueIcon, soulFlash, forceMid, zhuoshengLevel,
               isCanzhuosheng, isOpenzhuosheng)

  void inject(const HeroData& hero);  // takes over what the server says now
};

namespace ApplicationCMD {
inline constexpr Action<UserHeroData*> ON_HERO_STATE_CHANGE{"ApplicationCMD_ON_HERO_STATE_CHANGE"};
}
}  // namespace game
