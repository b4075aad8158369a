// The equipment of the five troop types.
#include "game/model/capital_type.h"
#include "game/net/message/ordnance.h"
#include "realm/features/bag/weapon/smithy.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace OrdnanceCGMessage;
using namespace OrdnanceGCMessage;

// A level takes STROKES strokes, so a finished piece has 10 * 5 = 50. COST is the ordnance for one
// forging; the steel is twice that.
constexpr i32 PIECES = 3, TOP_LEVEL = 10, STROKES = 5, COST = 10;
// Rows follow the kinds, which count from 1. With the skill in column 0, a type from 1 to 3 is
// directly the column of its piece.
constexpr const char* NAMES[][PIECES + 1] = {  // first the skill, then the pieces
    {"Shield Wall | 盾阵", "Sabres | 战刀", "Tower Shields | 大盾", "Marching Boots | 战靴"},
    {"Arrow Storm | 箭雨", "Longbows | 长弓", "Leather Coats | 皮甲", "Signal Horns | 号角"},
    {"Thunder of Hooves | 铁骑", "Lances | 骑枪", "Steel Helms | 铁盔", "Remounts | 战马"},
    {"Wall Breaker | 破城", "Rams | 冲锤", "Iron Gears | 机括", "Scaling Ladders | 云梯"},
    {"One Will | 同心", "War Drums | 战鼓", "Banners | 军旗", "Field Tents | 营帐"}};
constexpr const char* EFFECTS[PIECES] = {"Attack | 攻击", "Defence | 防御", "Troops | 兵力"};

// Only strokes are kept. Levels, progress and the skill are derived from them each time, so they
// cannot disagree.
struct Workshop {
  std::array<std::array<i32, PIECES>, std::size(NAMES)> strokes{};
};
// The first kind starts at levels 2, 1 and 10, the second at 1, 0 and 0. The other kinds start
// with no strokes.
constexpr Workshop BEGUN{.strokes = {{{12, 6, TOP_LEVEL* STROKES}, {7, 2, 0}}}};

// Does not check the kind, so call isKind first. Returns a reference into the kept state, through
// which forge writes.
auto& strokesOf(Session& player, i32 kind) { return keptFrom(player, "ordnance", BEGUN).strokes[kind - 1]; }
bool isKind(i32 kind) { return kind >= 1 && kind <= std::ssize(NAMES); }

OrdnanceInfoData pieceOf(Session& player, i32 kind, i32 type) {
  // 12 strokes are level 2 with 2 of 5 strokes towards the next, an effect of +40 now and +60
  // next. At 50 strokes the remainder would be 0, so a full piece reports the whole rate instead.
  const i32 strokes = strokesOf(player, kind)[type - 1], level = strokes / STROKES;
  const Text effect = say(player, EFFECTS[type - 1]);
  return {.type = type,
          .name = say(player, NAMES[kind - 1][type]),
          .icon = std::to_string(10 * kind + type),
          .level = level,
          .desc = say(player, "Issued to every soldier of this kind. | 配发给该兵种的每一名士兵。"),
          .effectDesc = effect + " +" + std::to_string(20 * level),
          .currEffectInfo = effect + " +" + std::to_string(20 * level),
          .nextEffectInfo = effect + " +" + std::to_string(20 * level + 20),
          .full = level == TOP_LEVEL,
          .rate = level == TOP_LEVEL ? STROKES : strokes % STROKES,
          .maxRate = STROKES,
          .stillCost = 2 * COST,
          .ordnanceCost = COST};
}

OrdnanceEffectInfoData skillOf(Session& player, i32 kind) {
  // The lowest piece decides. Strokes of 12, 6 and 50 give 6 / 5 = level 1 and 2% damage.
  const i32 level = std::ranges::min(strokesOf(player, kind)) / STROKES;
  return {
      .name = say(player, NAMES[kind - 1][0]),
      .icon = std::to_string(10 * kind),
      .level = level,
      .desc = say(player, "Damage +{0}%. Rises with the lowest piece. | 伤害提高{0}%，随最低等级的军械提升。",
                  2 * level)};
}

// An unknown kind gets no answer; the test has to come before skillOf and pieceOf, which index by
// it.
void showKind(Session& player, i32 kind) {
  if (!isKind(kind)) return;
  Of<GC_ORDNANCE_PANEL> panel{.ordnanceEffectInfo = skillOf(player, kind), .soldierType = kind};
  for (i32 type = 1; type <= PIECES; ++type) panel.ordnanceInfo.push_back(pieceOf(player, kind, type));
  player.send(GC_ORDNANCE_PANEL, panel);
}

void forge(Session& player, i32 kind, i32 type) {
  // A full piece is turned down before anything is paid. The range tests come first because
  // pieceOf indexes by kind and type.
  if (!isKind(kind) || type < 1 || type > PIECES || pieceOf(player, kind, type).full) return;
  if (!take(player, {{CapitalType::ORDNANCE, COST}, {CapitalType::STEEL, 2 * COST}})) return;
  i32& strokes = strokesOf(player, kind)[type - 1];
  const i32 multiple = luckyStroke();
  // Strokes beyond the maximum are lost: 48 with a multiple of 5 ends at 50.
  strokes = std::min(strokes + multiple, TOP_LEVEL * STROKES);
  // Built after the strokes are stored. The skill goes along because this piece may have been the
  // lowest one.
  player.send(GC_ORDNANCE_UPDATE, {.soldierType = kind,
                                   .ordnanceType = type,
                                   .ordnanceInfo = pieceOf(player, kind, type),
                                   .ordnanceEffectInfo = skillOf(player, kind),
                                   .forgeRate = multiple});
}

}  // namespace

ANSWERS {
  server.on(CG_ORDNANCE_PANEL, showKind);
  server.on(CG_ORDNANCE_FORGE, forge);
  server.helps[48] = {"Ordnance strengthens all troops of its kind. | 军械可强化对应兵种的全部士兵。",
                      "Hold the button to keep crafting. | 长按按钮可连续打造。",
                      "The stages of the campaign yield the materials. | 所需材料可在战役关卡中获得。"};
  server.helps[51] = {"A kind's skill is as high as its lowest piece. | 特技等级取决于等级最低的军械。"};
}

}  // namespace realm
