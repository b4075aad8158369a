#pragma once
#include <cstdlib>

#include "engine/store/file.h"

// A folder of its own for everything that a test stores; gone afterwards.
struct TempFolder {
  TempFolder() {
    char name[] = "/tmp/engine-test-XXXXXX";
    if (::mkdtemp(name)) folder = engine::File(name);
    engine::File::setFolders("test", folder.path());
  }
  ~TempFolder() { folder.deleteTree(); }
  engine::File folder;
};
