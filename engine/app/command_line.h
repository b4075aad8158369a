#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "engine/core/types.h"

namespace engine {

// The options of a program: a table of rows, to which each feature adds its own.
//   line.add({"--size", "WxH", "the size of the window", [&](std::string_view text) { return readSize(text);
//   }});
class CommandLine {
 public:
  struct Option {
    std::string_view name;
    std::string_view argument;  // what the help calls it; none: the option stands alone
    std::string_view help;
    std::function<bool(std::string_view)> apply;  // false: the argument makes no sense
  };
  void add(Option option) { options_.push_back(std::move(option)); }
  bool parse(int count,
             const char* const* arguments);  // false, with the reason printed, when it cannot go on
  Text help() const;

 private:
  std::vector<Option> options_;
};

struct Settings;
// --headless, --size and --platform.
void addWindowOptions(CommandLine& line, Settings& settings);

}  // namespace engine
