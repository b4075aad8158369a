#pragma once
#include "game/base/words.h"

namespace game::Outfit {

// The parts of a hero's equipment. In a bit mask, each part has the bit of its number.
enum Category : i32 {
  EQUIPMENT,
  SHI_PIN,
  FU_JIANG,
  QI_LING,
  JIANG_XING,
  WEN_GUAN,
  ZUO_QI,
  MOU_SHI,
  TIAN_MING,
  BAO_WU,
  ZHAN_HUN,
  COUNT
};
inline constexpr Words NAMES[COUNT] = {"Dianjiang.equip",  "Dianjiang.shipin",   "Dianjiang.fujiang",
                                       "Dianjiang.qiling", "Dianjiang.xingtu",   "Dianjiang.wenguan",
                                       "Dianjiang.zuoqi",  "Adviser.moushiDesc", "Destiny.helpDestinyBtn",
                                       "Baowu.baowuHelps", "FightSoul.title"};

}  // namespace game::Outfit
