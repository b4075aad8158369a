/*
 * Turns the coded effects of card combinations into display texts and hides the news lines of the
 * prayer window while pop-ups are open. Pop-ups report their opening and closing by commands,
 * which the constructor ties to a counter. getMajorStr() reads the first key of a code, which
 * decides the wording, and fetches the values by key with valueOf().
 */
#include "game/model/card_hero_model_locator.h"

#include <cmath>

#include "engine/display/display_object.h"
#include "game/base/words.h"
#include "game/constant/application_cmd.h"
#include "game/constant/role_properties.h"
#include "game/model/attribute_name.h"

namespace game {
namespace {

using namespace RoleProperties;

// The value of "KEY=VALUE;".
Text valueOf(std::string_view code, i32 key) {
  const Text start = std::to_string(key) + "=";
  const std::size_t at = code.find(start);
  if (at == std::string_view::npos) return {};
  code.remove_prefix(at + start.size());
  // The last pair may lack its ';': find() then gives npos and substr() takes the rest.
  return Text(code.substr(0, code.find(';')));
}

}  // namespace

CardHeroModelLocator::CardHeroModelLocator() {
  NResponder::add(ApplicationCMD::CARD_HERO_PRAY_POP_WINDOW_OPEN, this, [this] { countPopUps(1); });
  NResponder::add(ApplicationCMD::CARD_HERO_PRAY_POP_WINDOW_CLOSE, this, [this] { countPopUps(-1); });
}

// Moving leaves the former model without sheets, so it must not be used for lookups afterwards.
// The count of pop-ups is not taken over.
void CardHeroModelLocator::carryOver(CardHeroModelLocator& former) {
  cardHerosXml = std::move(former.cardHerosXml);
  cardSkillsXml = std::move(former.cardSkillsXml);
  heroSlotXml = std::move(former.heroSlotXml);
  cardStarXml = std::move(former.cardStarXml);
  prayScrollTextSelf = former.prayScrollTextSelf;
  prayScrollTextWorld = former.prayScrollTextWorld;
}

void CardHeroModelLocator::countPopUps(i32 more) {
  // Without the limit, a window that closes after prayPopCountReset() would bring the count to -1
  // and hide the news.
  popCount_ = std::max(0, popCount_ + more);
  for (DisplayObject* news : {prayScrollTextSelf.get(), prayScrollTextWorld.get()})
    if (news) news->setVisible(popCount_ == 0);
}

Text CardHeroModelLocator::stepText(i32 step) { return tr("CardUpdate.jieshu", step); }

Text CardHeroModelLocator::getMajorStr(std::string_view str, bool isMajar) {
  // "201=8;202=8" gives 201. A code without '=', such as "2", is taken whole.
  const i32 key = Value(str.substr(0, str.find('='))).toInt();
  const Text value = valueOf(str, key);
  const double number = textToNumber(value).value_or(0);
  switch (key) {
    case 1: return tr("CardUpdate.noweak");
    case 2: return tr("CardUpdate.hunluan");
    case 3: return tr("CardUpdate.meihuo");
    case HERO_GOVERN:
    case HERO_BRAVE: return tr("CardUpdate.wulis", valueOf(str, HERO_BRAVE), valueOf(str, HERO_GOVERN));
    case HERO_ATK:
    case HERO_DEFENCE:
    case HERO_MATRIX_SOLIDER: {
      // Relies on the rates following HERO_ATK_RATE in the same order and at the same distances as
      // the keys follow HERO_ATK.
      const Text name = attributeName(key - HERO_ATK + HERO_ATK_RATE);
      if (!isMajar) return name + "+" + value;
      // The value is in hundredths of a percent: 130 is shown as 1.3%.
      return tr("CardUpdate.jichu") + name + "+" + numberToText(number / 100) + "%";
    }
    case HERO_BLOCK: {
      constexpr double ROUNDING = 1e-9;  // 0.29 * 100 is slightly less than 29
      // Here the value is a fraction, and parts of a percent are cut off: 0.295 is shown as 29%.
      return attributeName(key) + "+" + numberToText(std::floor(number * 100 + ROUNDING)) + "%";
    }
    case HERO_SKILL_ATK:
    case HERO_NORMAL_DAMAGE_FINAL:
    case HERO_NORMAL_DECRDAMAGE_FINAL:
    case HERO_SKILL_DAMAGE_FINAL:
    case HERO_SKILL_DECRDAMAGE_FINAL: return attributeName(key) + "+" + value;
    default: return {};
  }
}

}  // namespace game
