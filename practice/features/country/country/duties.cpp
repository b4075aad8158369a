#include "practice/features/country/country/duties.h"

#include "practice/server/leaps.h"

namespace practice {
namespace {

struct Lead {
  i64 milliseconds = 0;
};
Text nameOf(Session& player, const BonusInfoData& bonus) {
  switch (bonus.bonusType) {
    case CapitalType::GOLD: return say(player, "gold | 金币");
    case CapitalType::SILVER: return say(player, "silver | 银币");
    case CapitalType::WOOD: return say(player, "wood | 木材");
    case CapitalType::STEEL: return say(player, "steel | 镔铁");
    case CapitalType::FOOD: return say(player, "food | 粮食");
    case CapitalType::COUPON: return say(player, "coupons | 礼券");
    case CapitalType::SPIRIT: return say(player, "hero spirit | 将魂");
    case CapitalType::WAKEN_TOKEN: return say(player, "awakening tokens | 觉醒令");
    case CapitalType::EXP: return say(player, "experience | 经验");
    case 51: return say(player, "five-zhu coins | 五铢钱");
    default: return bonus.extraInfo["name"].toText();
  }
}

i64& leadOf(Session& player) { return kept<Lead>(player, "dutiesLead").milliseconds; }

}  // namespace

const Homeland& homelandOf(Session& player) {
  static const Homeland OF_COUNTRY[] = {
      {{3, 23, 26, 2}, {18, 17}, 27, 25, 31, 56, 24, 26, {{{22, 29}, {4, 6}, {31, 46}}}},     // Wei
      {{5, 35, 6, 34}, {35, 38}, 37, 33, 39, 58, 36, 6, {{{34, 29}, {6, 25}, {37, 14}}}},     // Shu
      {{9, 49, 10, 51}, {12, 11}, 48, 50, 52, 60, 46, 10, {{{47, 13}, {12, 32}, {50, 14}}}},  // Wu
  };
  return OF_COUNTRY[std::clamp<i32>(player.role().info.country, 1, 3) - 1];
}

i32 Wait::left(Session& player) const {
  return static_cast<i32>(std::max<i64>(end_ - Clock::now() - leadOf(player) + 500, 0) / 1000);
}

void Wait::set(Session& player, i32 seconds) { end_ = Clock::now() + leadOf(player) + i64{seconds} * 1000; }

i32 Phases::now(Session& player) {
  if (!hasBegun_) {
    enter(player, phase_);
  } else if (wait_.left(player) <= 1) {
    enter(player, (phase_ + 1) % static_cast<i32>(seconds_.size()));
    round += phase_ == 0;
  }
  return phase_;
}

void Phases::enter(Session& player, i32 phase) {
  hasBegun_ = true;
  phase_ = phase;
  wait_.set(player, seconds_.at(static_cast<std::size_t>(phase)));
}

void watch(GameServer& server, void (*look)(Session&)) {
  server.answered.add(&server, [&server, look](Session& player) {
    if (server.speaksUnasked && player.isInGame()) look(player);
  });
}

bool Collection::receive(Session& player, i32 exp) {
  if (isFull()) return tell(player, say(player, "Nothing more is needed. | 已经筹满")), false;
  if (cooldown.left(player) > LIMIT || !take(player, {{static_cast<i16>(currency), perTime}})) return false;
  given = std::min(given + perTime, needed);
  cooldown.add(player, COOLDOWN);
  reward(player, {{CapitalType::EXP, exp}});
  return true;
}

Collection* collectionOf(std::span<Collection> collections, i32 currency) {
  const auto found = std::ranges::find(collections, currency, &Collection::currency);
  return found == collections.end() ? nullptr : &*found;
}

Text lordName(Session& player, i32 n) {
  static constexpr const char* NAMES[] = {"Old Huang | 老黄",   "Swift Lin | 林如风", "Shen Yue | 沈月",
                                          "Iron Tang | 唐铁衣", "Mo Qing | 莫青",     "Song Rui | 宋睿",
                                          "Jiang Lan | 江兰",   "Xu Feng | 徐峰"};
  return say(player, NAMES[static_cast<std::size_t>(n) % std::size(NAMES)]);
}

void reward(Session& player, const List<BonusInfoData>& bonuses) {
  give(player, bonuses);
  Text gains;
  for (const BonusInfoData& bonus : bonuses)
    gains += (gains.empty() ? "" : ", ") + std::to_string(bonus.bonusValue) + " " + nameOf(player, bonus);
  tell(player, say(player, "Received {0} | 获得 {0}", gains));
}

CharacterRankInfoData standingOf(bool isRanked, bool isPaid) {
  constexpr i32 VANGUARD = 9001;
  if (!isRanked) return {};
  return {.rankIndex = "4",
          .title = VANGUARD,
          .rankBonuses = {{CapitalType::SILVER, 8000}, {CapitalType::FOOD, 5000}},
          .extraRankBonuses = {itemBonus(ItemId::CHEST)},
          .bonusReceived = isPaid,
          .hasExtraBonus = isPaid};
}

std::map<Text, std::function<void(Session&, i32)>>& phaseSetters() {
  static std::map<Text, std::function<void(Session&, i32)>> setters;
  return setters;
}

ANSWERS {
  clientLeapt().add(&server, [](Session& player, i64 gained) {
    if (player.isInGame()) leadOf(player) += gained;
  });
}

}  // namespace practice
