#pragma once
#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/types.h"

namespace engine {

// A program's command line options: a table to which each feature adds its rows.
//   line.add({"--log", "prints every line of the log", options.log});
//   line.add({"--size", "WxH", "the size of the window", [&](std::string_view text) { return read(text); }});
class CommandLine {
 public:
  struct Option {
    Option(std::string_view name, std::string_view help, bool& flag);
    Option(std::string_view name, std::string_view argument, std::string_view help, Text& text);
    // The function returns false for an invalid argument.
    Option(std::string_view name, std::string_view argument, std::string_view help,
           std::function<bool(std::string_view)> apply);
    std::string_view name;
    std::string_view argument;  // the argument's name in the help text; empty for options without one
    std::string_view help;
    std::function<bool(std::string_view)> apply;
  };
  void add(Option option) { options_.push_back(std::move(option)); }
  // Returns the exit status if help was requested or an argument is invalid, and prints either.
  std::optional<int> parse(int count, const char* const* arguments) const;
  Text help() const;

 private:
  std::vector<Option> options_;
};

struct Settings;
// Adds --headless, --size and --platform.
void addWindowOptions(CommandLine& line, Settings& settings);

}  // namespace engine
