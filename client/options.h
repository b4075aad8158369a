#pragma once
#include <map>

#include "engine/app/application.h"

// What the command line asks for.
struct Options {
  engine::Settings window{.title = "Three Kingdoms"};
  engine::Text userFolder;  // for File::setFolders(); none: the system's own place
  bool gallery = false;
  engine::Text page;                              // of the gallery, to begin with
  bool log = false;                               // every line of every level goes to the terminal
  std::map<engine::Text, engine::Text> elements;  // of media/gameConfig.xml, in place of the file's own texts
  engine::Text serviceList;                       // an address in place of the built-in one
  engine::Text practiceStore;                     // its address; none outside the practice realm
  engine::List<engine::Text> sdks;                // ids of native extensions whose part the script plays
  engine::Text drive;                             // a script that plays a player; "-" is the standard input
  bool realTime = false;                          // the script is played as if somebody watched
  engine::Text screenshot;                        // a picture to write after a second, before the client ends
  double seconds = 1;                             // until the screenshot
};

// The status to end with at once, when there is nothing to start.
std::optional<int> readOptions(int count, const char* const* arguments, Options& options);
