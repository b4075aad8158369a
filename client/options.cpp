/*
 * Fills an Options by registering the switches with CommandLine, which then parses the arguments.
 * Most switches are tied directly to a field; the others use a small function that stores the
 * argument and returns false to refuse it.
 */
#include "client/options.h"

#include "engine/app/command_line.h"
#include "engine/core/value.h"

using namespace engine;

std::optional<int> readOptions(int count, const char* const* arguments, Options& options) {
  CommandLine line;
  addWindowOptions(line, options.window);
  line.add({"--user-dir", "DIR", "keeps everything that the client stores below DIR", options.userFolder});
  line.add({"--set", "ELEMENT=TEXT", "replaces an element of media/gameConfig.xml, such as Language",
            [&](std::string_view text) {
              // The split is at the first '=', so "Title=a=b" stores "a=b" under "Title". A
              // missing or leading '=' is refused, while "Title=" stores an empty text. If an
              // element is given twice, the last text stays.
              std::size_t equals = text.find('=');
              if (equals == 0 || equals == text.npos) return false;
              options.elements[Text(text.substr(0, equals))] = text.substr(equals + 1);
              return true;
            }});
  line.add({"--service-list", "URL", "asks this address for the list of servers", options.serviceList});
  line.add({"--practice-store", "URL", "stands in for a store's SDK; the practice realm names it",
            options.practiceStore});
  line.add({"--sdk", "ID", "lets the script play a store's SDK, such as com.lumsee.oppo",
            [&](std::string_view id) {
              options.sdks.emplace_back(id);
              return !id.empty();
            }});
  line.add({"--log", "prints every line of the log", options.log});
  line.add({"--drive", "FILE", "plays a player by a script; - reads the standard input", options.drive});
  line.add({"--real-time", "a script plays at a player's pace, even off screen", options.realTime});
  line.add({"--screenshot", "FILE", "writes a picture after a second and ends", options.screenshot});
  line.add({"--after", "SECONDS", "when the picture is taken", [&](std::string_view text) {
              // Text that is not a number becomes 0 and is refused together with zero and negative
              // numbers.
              options.seconds = textToNumber(text).value_or(0);
              return options.seconds > 0;
            }});
  line.add({"--gallery", "shows the controls in place of the game", options.gallery});
  line.add({"--page", "TITLE", "begins the gallery with this page", options.page});
  return line.parse(count, arguments);
}
