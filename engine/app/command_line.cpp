/*
 * Matches program arguments against a table of options and writes the results straight into
 * variables that the caller owns. Whichever constructor builds an option, it ends as one function
 * that takes the argument text and reports whether it was acceptable. Parsing finds the option by
 * its exact name and calls that function, so flags, texts and sizes all take the same path. The
 * variables are captured by reference and must still exist when the arguments are parsed.
 */
#include "engine/app/command_line.h"

#include <charconv>
#include <cstdio>

#include "engine/app/application.h"

namespace engine {

// The lambda returns the value it assigns, so a flag is never rejected. The empty argument name
// tells parse() not to consume another word.
CommandLine::Option::Option(std::string_view name, std::string_view help, bool& flag)
    : Option(name, {}, help, [&flag](std::string_view) { return flag = true; }) {}
CommandLine::Option::Option(std::string_view name, std::string_view argument, std::string_view help,
                            Text& text)
    : Option(name, argument, help, [&text](std::string_view given) {
        text = given;
        return !given.empty();
      }) {}
CommandLine::Option::Option(std::string_view name, std::string_view argument, std::string_view help,
                            std::function<bool(std::string_view)> apply)
    : name(name), argument(argument), help(help), apply(std::move(apply)) {}

Text CommandLine::help() const {
  Text text;
  auto line = [&](std::string_view name, std::string_view argument, std::string_view help) {
    Text use = Text(name) + (argument.empty() ? "" : " ") + Text(argument);
    // Pads to 28 characters, or by two spaces if the text is longer: "--size WxH" has 10 and gets
    // 18 spaces, while 27 characters grow to 29.
    use.resize(std::max<std::size_t>(use.size() + 2, 28), ' ');
    text += "  " + use + Text(help) + "\n";
  };
  for (const Option& option : options_) line(option.name, option.argument, option.help);
  line("--help, -h", {}, "shows these lines");
  return text;
}

std::optional<int> CommandLine::parse(int count, const char* const* arguments) const {
  // Argument 0 is the program's own name.
  for (int i = 1; i < count; ++i) {
    std::string_view name = arguments[i];
    if (name == "--help" || name == "-h") {
      std::fputs(help().c_str(), stdout);
      return 0;
    }
    auto option =
        std::find_if(options_.begin(), options_.end(), [&](const Option& o) { return o.name == name; });
    bool known = option != options_.end(), stands = known && option->argument.empty();
    // The index moves on only for an option that takes an argument, and only if a word is left.
    // "--size" as the last word therefore reaches the message below without a call of apply.
    if (known && (stands || i + 1 < count) && option->apply(stands ? "" : arguments[++i])) continue;
    std::fprintf(stderr, "%s %s\n%s", known ? "wrong use of" : "unknown option", Text(name).c_str(),
                 help().c_str());
    return 2;
  }
  return {};
}

void addWindowOptions(CommandLine& line, Settings& settings) {
  line.add({"--headless", "draws off screen, without a display", settings.headless});
  line.add({"--size", "WxH", "the size of the window", [&](std::string_view text) {
              const char* end = text.data() + text.size();
              // For "800x600" the first number stops at the x and the second must stop at the end,
              // so "800x600px" is refused.
              auto [cross, error] = std::from_chars(text.data(), end, settings.width);
              if (error != std::errc{} || cross == end || *cross != 'x') return false;
              auto [last, wrong] = std::from_chars(cross + 1, end, settings.height);
              return wrong == std::errc{} && last == end && settings.width > 0 && settings.height > 0;
            }});
  line.add({"--platform", "pc|android|ios", "follows the rules of this platform", [&](std::string_view text) {
              constexpr std::string_view NAMES[] = {"pc", "android", "ios"};
              auto at = std::find(std::begin(NAMES), std::end(NAMES), text);
              // The position in NAMES becomes the enum value, so both must keep the same order.
              settings.platform = static_cast<Platform>(at - std::begin(NAMES));
              return at != std::end(NAMES);
            }});
}

}  // namespace engine
