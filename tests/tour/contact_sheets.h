#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Screenshots that are looked at together, nine on a page.
struct ContactSheet {
  Text name;
  List<Text> shots;  // their files
};

void addShot(List<ContactSheet>& sheets, const Text& sheetName, const Text& file);
void writeContactSheets(const List<ContactSheet>& sheets, const Text& folder);  // sheet.NAME.PAGE.png

}  // namespace game
