/*
 * Turns a hero's counters into events for the texts that rise on his side. raiseFloatTexts() walks
 * the table RULES from top to bottom, looks up each key, lets holds() decide whether the value
 * counts and textOf() build the text, then dispatches the event for the rule's line. The table
 * holds the whole behaviour, and its order matters because of the chains.
 */
#include "game/module/battle/battle/float_texts.h"

#include "framework/core/responder/n_responder.h"
#include "game/base/words.h"
#include "game/constant/application_cmd.h"
#include "game/constant/color_util.h"

namespace game {
namespace {

enum When : u8 { Set, Above0, From0 };  // From0: the value 0 clears the line
enum Line : u8 { First, Second, Third, FirstSoul, SecondSoul };

// A rule without a text is one for a soul line, which sends the bare number. The colour reaches
// only the event of the first line.
constexpr struct Rule {
  const char* key = nullptr;
  When when;
  Line line;
  const char* says = nullptr;
  char sign = '+';
  u8 chain = 0;  // only the first matching rule of a chain is applied
  u32 color = 0;
  i32 most = 0;  // from this value on, "MAX" is shown
} RULES[] = {
    {"scarCount", Set, First, "Battle.chuangyi", '+', 1},
    {"conquerCount", Set, First, "Battle.zhiba", '+', 1},
    {"curse2", Set, First, "Battle.zhuyin1", '+', 1},
    {"mr1", Set, Second, "DispatchShop.mengruiD", '+', 2},
    {"fierceCount", Set, First, "Battle.hanzhan", '+', 2},
    {"beautiesCount", Set, First, "Battle.hongyan", '*', 2},
    {"advBeautiesCount", Set, First, "Battle.hongyan", '*', 2, ColorUtil::RED},
    {"langGuCount", Set, First, "Battle.langgu", '+', 2},
    {"ld_t", Set, First, "Battle.longdan", '*', 2, 0, 99},
    {"nmxq_t", Above0, First, "Battle.xiangyin", '+', 2},
    {"studyDiligentlyCount", Above0, First, "Battle.qinxue", '+', 2},
    {"dy_1", Above0, First, "Battle.yudi", '+', 2},
    {"kn2", Above0, First, "Battle.kuangnu", '+', 2},
    {"ywYj", Above0, Second, "Battle.yongwu"},
    {"czsy1", Above0, First, "Battle.shiyi"},
    {"czjy1", Above0, Second, "Battle.jiuyi"},
    {"czhq1", Above0, Third, "Battle.haoqi"},
    {"mzh0", Above0, First, "Battle.huanshou"},
    {"xl1", From0, FirstSoul, nullptr, '+', 3},
    {"yj1", From0, SecondSoul, nullptr, '+', 3},
    {"md1", Above0, Second, "Battle.mouduan"},
    {"bm1", Above0, First, "Battle.beimin"},
    {"tq1", Above0, First, "Battle.shiqi"},
    {"yh1", Above0, First, "Battle.yihen"},
    {"llqwsc1", From0, First, "Battle.wushuang"},
    {"ln0", Above0, First, "Battle.nuhuo"},
    {"sy2", Above0, Second, "Battle.xianji"},
    {"tpds0", Above0, First, "Battle.daoshu", '*'},
    {"qbct", From0, First, "Battle.quanbian", '*'},
    {"jh0", From0, First, "Battle.henyi"},
};

// A missing counter never holds. Set accepts any text except an empty one and "0", even if it is
// no number; Above0 needs at least 1, and From0 also takes 0 but nothing negative.
bool holds(const Rule& rule, const Value& value) {
  if (value.isNone()) return false;
  if (rule.when == Set) return !value.toText().empty() && value.toText() != "0";
  return value.toInt() >= (rule.when == Above0 ? 1 : 0);
}

Text textOf(const Rule& rule, const Value& value) {
  if (rule.when == From0 && value.toInt() == 0) return {};
  // For "ld_t", whose limit is 99, the value 98 ends in "*98" and 120 in "*MAX". A limit of 0
  // means there is none.
  return tr(Words::key(rule.says)) + rule.sign +
         (rule.most > 0 && value.toInt() >= rule.most ? "MAX" : value.toText());
}

}  // namespace

void raiseFloatTexts(const Extra& counters, bool isLeft) {
  using namespace ApplicationCMD;
  u8 spentChain = 0;
  for (const Rule& rule : RULES) {
    const Value& value = counters[rule.key];
    // If "scarCount" and "conquerCount" are both set, only the first is shown. Just the last
    // applied chain is remembered, so rules of one chain must stay next to each other in the
    // table. A rule that does not hold leaves its chain open for the next one.
    if ((rule.chain != 0 && rule.chain == spentChain) || !holds(rule, value)) continue;
    spentChain = rule.chain;
    switch (rule.line) {
      case First: NResponder::dispatch(BATTLE_CALL_TEXT, isLeft, textOf(rule, value), rule.color); break;
      case Second: NResponder::dispatch(BATTLE_CALL_TEXT2, isLeft, textOf(rule, value)); break;
      case Third: NResponder::dispatch(BATTLE_CALL_TEXT3, isLeft, textOf(rule, value)); break;
      case FirstSoul:
      case SecondSoul:
        NResponder::dispatch(BATTLE_SOUL_BUFF_TEXT, rule.line == FirstSoul ? 1 : 2, isLeft, value.toInt());
    }
  }
}

}  // namespace game
