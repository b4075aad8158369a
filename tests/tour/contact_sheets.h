#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// A group of screenshots, printed together with nine on a page.
struct ContactSheet {
  Text name;
  List<Text> shots;  // the files of the screenshots
};

void addShot(List<ContactSheet>& sheets, const Text& sheetName, const Text& file);
void writeContactSheets(const List<ContactSheet>& sheets, const Text& folder);  // writes sheet.NAME.PAGE.png

}  // namespace game
