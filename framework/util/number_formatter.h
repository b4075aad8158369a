#pragma once
#include <concepts>

#include "engine/core/types.h"
#include "framework/core/model/long.h"

namespace framework {

// Anything that can be formatted as a number: numbers, ids, and texts that contain one ("abc" gives "NaN").
struct Amount {
  template <class T>
  requires std::is_arithmetic_v<T> Amount(T number) : value(static_cast<double>(number)) {}
  Amount(Long number) : value(number.toNumber()) {}
  template <std::convertible_to<std::string_view> T>
  Amount(const T& text) : value(read(text)) {}
  double value;

 private:
  static double read(std::string_view text);
};

// Formats amounts in the units of the player's language, and durations.
class NumberFormatter {
 public:
  static const Text& locale();
  static void setLocale(Text code);

  static Text formatRound(Amount amount);   // 12345: 1.2万, or 12.34k; truncated, not rounded
  static Text formatRound2(Amount amount);  // the same with up to two decimals: 1.23万
  static Text formatWanCarryNumber(Amount amount, std::array<std::string_view, 2> postfix = {"亿", "万"});
  static Text formatWanCarryNumber2(Amount amount, std::array<std::string_view, 2> postfix = {"亿", "万"});
  static Text formatThousandsCarryNumber(Amount amount,
                                         std::array<std::string_view, 3> postfix = {"b", "m", "k"});

  static Text format(Amount amount, int decimals = 0, bool siStyle = false);  // 1,234.50; siStyle: 1.234,50
  // Formats milliseconds as 01:02:03. The hours are left out when they are 0.
  static Text formatTime(i64 time, bool reserveSecond = true, bool reserveMS = false);
  static Text formatTime2(i64 time, bool reserveSecond = true, bool reserveMS = false);  // always with hours
};

}  // namespace framework
