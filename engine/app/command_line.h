#pragma once
#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/types.h"

namespace engine {

// The options of a program: a table of rows, to which each feature adds its own.
//   line.add({"--log", "prints every line of the log", options.log});
//   line.add({"--size", "WxH", "the size of the window", [&](std::string_view text) { return read(text); }});
class CommandLine {
 public:
  struct Option {
    Option(std::string_view name, std::string_view help, bool& flag);
    Option(std::string_view name, std::string_view argument, std::string_view help, Text& text);
    // False: the argument makes no sense.
    Option(std::string_view name, std::string_view argument, std::string_view help,
           std::function<bool(std::string_view)> apply);
    std::string_view name;
    std::string_view argument;  // what the help calls it; none: the option stands alone
    std::string_view help;
    std::function<bool(std::string_view)> apply;
  };
  void add(Option option) { options_.push_back(std::move(option)); }
  // The status to end with, when help was asked for or something makes no sense; either is printed.
  std::optional<int> parse(int count, const char* const* arguments) const;
  Text help() const;

 private:
  std::vector<Option> options_;
};

struct Settings;
// --headless, --size and --platform.
void addWindowOptions(CommandLine& line, Settings& settings);

}  // namespace engine
