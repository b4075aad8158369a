/*
 * Checks the form of names and card numbers without asking any service.
 */
#include "game/service/account/identity.h"

#include "engine/codec/encoding.h"

namespace game {

bool isRealName(std::string_view name) { return matches(name, R"(^[\u4e00-\u9fa5]{2,6}\z)"); }

bool checkIDLastbit(std::string_view number) {
  constexpr std::string_view SHAPE =
      R"(^[1-9][0-9]{5}(18|19|2[0-9])[0-9]{2}(0[1-9]|1[0-2])(0[1-9]|[12][0-9]|3[01])[0-9]{3}[0-9Xx]\z)";
  if (number.size() != 18 || !matches(number, SHAPE)) return false;
  constexpr int WEIGHTS[] = {7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2};
  int sum = 0;
  for (std::size_t i = 0; i < std::size(WEIGHTS); ++i) sum += (number[i] - '0') * WEIGHTS[i];
  // The remainder selects the check digit: a sum of 167 leaves 2, which stands for X.
  return number[17] == "10X98765432"[sum % 11];
}

}  // namespace game
