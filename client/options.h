#pragma once
#include <map>

#include "engine/app/application.h"

// The command line options.
struct Options {
  engine::Settings window{.title = "Three Kingdoms"};
  engine::Text userFolder;  // for File::setFolders(); empty: the system's default
  bool gallery = false;
  engine::Text page;                              // first page of the gallery
  bool log = false;                               // prints log lines of all levels to the terminal
  std::map<engine::Text, engine::Text> elements;  // elements that replace those of media/gameConfig.xml
  engine::Text serviceList;                       // an address that replaces the built-in one
  engine::Text practiceStore;       // address of the simulated store; set only by the practice realm
  engine::List<engine::Text> sdks;  // ids of the native extensions that the script simulates
  engine::Text drive;               // a script for the driver; "-" is the standard input
  bool realTime = false;            // plays the script in real time, as with a display
  engine::Text screenshot;          // file for a screenshot; the client ends afterwards
  double seconds = 1;               // until the screenshot
};

// Parses the command line. Returns an exit status when the client should not start.
std::optional<int> readOptions(int count, const char* const* arguments, Options& options);
