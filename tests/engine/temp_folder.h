#pragma once
#include <cstdlib>

#include "engine/store/file.h"

// A temporary folder for the files of a test. It is deleted with the object.
struct TempFolder {
  TempFolder() {
    char name[] = "/tmp/engine-test-XXXXXX";
    if (::mkdtemp(name)) folder = engine::File(name);
    engine::File::setFolders("test", folder.path());
  }
  ~TempFolder() { folder.deleteTree(); }
  engine::File folder;
};
