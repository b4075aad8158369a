/*
 * Formats amounts and times as short texts. The current locale decides whether formatRound() and
 * formatRound2() count in units of 1e4 and 1e8 or in thousands; both ways end in carry(). format()
 * writes the full number with grouped digits, and clockText() serves both time formats.
 */
#include "framework/util/number_formatter.h"

#include <charconv>

#include "engine/core/value.h"

namespace framework {
namespace {

Text& currentLocale() {
  static Text code = "zh_CN";
  return code;
}

std::optional<std::array<std::string_view, 2>> wanUnits() {
  const Text& code = currentLocale();
  if (code == "zh_CN") return {{"亿", "万"}};
  if (code == "zh_TW") return {{"億", "萬"}};
  if (code == "ja_JP") return {{"億", "万"}};
  if (code == "ko_KR") return {{"억", "만"}};
  return {};
}

// Truncates instead of rounding, so that an amount is never shown larger than it is.
Text carry(double amount, int decimals, std::initializer_list<std::pair<double, std::string_view>> units) {
  double shift = std::pow(10, decimals);
  // Units must be listed from large to small, since the first that fits is used. With one decimal,
  // 12345 is divided by 1000, cut to 12 and shown as 1.2 with the unit for 1e4. Amounts below the
  // smallest unit, negative ones included, are written out in full.
  for (auto [size, name] : units)
    if (amount >= size) return numberToText(std::floor(amount / (size / shift)) / shift).append(name);
  return numberToText(amount);
}

Text twoDigits(i64 number) { return (number < 10 ? "0" : "") + std::to_string(number); }

Text clockText(i64 time, bool withHours, bool withSeconds, bool withMillis) {
  time = std::max<i64>(time, 0);
  withMillis = withMillis && withSeconds;
  // Rounds to the nearest second, so 1500 ms show as 2 s, unless the milliseconds follow; then the
  // seconds must be cut off.
  i64 seconds = withMillis ? time / 1000 : (time + 500) / 1000;
  i64 hours = seconds / 3600;
  // Hours appear unasked when there are any: with seconds, 3725000 gives 01:02:05.
  Text text = hours > 0 || withHours ? twoDigits(hours) + ":" : Text();
  text += twoDigits(seconds / 60 % 60);
  if (withSeconds) text += ":" + twoDigits(seconds % 60);
  if (withMillis) text += ":" + twoDigits(time % 1000);
  return text;
}

}  // namespace

// Unreadable text becomes NaN, which fits no unit in carry() and skips the digit grouping in
// format().
double Amount::read(std::string_view text) { return text.empty() ? 0 : textToNumber(text).value_or(NAN); }

const Text& NumberFormatter::locale() { return currentLocale(); }
void NumberFormatter::setLocale(Text code) { currentLocale() = std::move(code); }

Text NumberFormatter::formatRound(Amount amount) {
  auto units = wanUnits();
  return units ? formatWanCarryNumber(amount, *units) : formatThousandsCarryNumber(amount);
}
Text NumberFormatter::formatRound2(Amount amount) {
  auto units = wanUnits();
  return units ? formatWanCarryNumber2(amount, *units) : formatThousandsCarryNumber(amount);
}
Text NumberFormatter::formatWanCarryNumber(Amount amount, std::array<std::string_view, 2> postfix) {
  return carry(amount.value, 1, {{1e8, postfix[0]}, {1e4, postfix[1]}});
}
Text NumberFormatter::formatWanCarryNumber2(Amount amount, std::array<std::string_view, 2> postfix) {
  return carry(amount.value, 2, {{1e8, postfix[0]}, {1e4, postfix[1]}});
}
Text NumberFormatter::formatThousandsCarryNumber(Amount amount, std::array<std::string_view, 3> postfix) {
  return carry(amount.value, 2, {{1e9, postfix[0]}, {1e6, postfix[1]}, {1e3, postfix[2]}});
}

Text NumberFormatter::format(Amount amount, int decimals, bool siStyle) {
  decimals = std::clamp(decimals, 0, 20);
  double shift = std::pow(10, decimals);
  // Rounds halves up, also for negative numbers.
  double rounded = std::floor(amount.value * shift + 0.5) / shift;
  if (!(std::fabs(rounded) < 1e21)) return numberToText(rounded);
  // A sign, 21 digits, the point and at most 20 decimals make 43 characters, which fit.
  char buffer[64];
  Text text(buffer,
            std::to_chars(buffer, buffer + sizeof buffer, rounded, std::chars_format::fixed, decimals).ptr);
  // Without decimals there is no point, and the end of the text takes its place.
  std::size_t point = std::min(text.find('.'), text.size());
  if (siStyle && point < text.size()) text[point] = ',';
  std::size_t first = text.starts_with('-') ? 1 : 0;
  // 1234567.50 has its point at 7, so separators go in at 4 and then 1, giving 1,234,567.50.
  // Counting from first keeps -123 from becoming -,123.
  for (std::size_t at = point; at > first + 3;) text.insert(at -= 3, 1, siStyle ? '.' : ',');
  return text;
}

Text NumberFormatter::formatTime(i64 time, bool reserveSecond, bool reserveMS) {
  return clockText(time, false, reserveSecond, reserveMS);
}
Text NumberFormatter::formatTime2(i64 time, bool reserveSecond, bool reserveMS) {
  return clockText(time, true, reserveSecond, reserveMS);
}

}  // namespace framework
