#include <gtest/gtest.h>

// The packaged test library was built for an older C++ standard and lacks the function that prints char8_t
// texts.
namespace testing::internal {

void PrintU8StringTo(const std::u8string& text, std::ostream* out) {
  PrintTo(std::string{text.begin(), text.end()}, out);
}

void PrintTo(const char8_t* text, std::ostream* out) {
  text ? PrintU8StringTo(text, out) : PrintTo("NULL", out);
}

}  // namespace testing::internal
