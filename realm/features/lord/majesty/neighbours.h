#pragma once
#include "engine/core/types.h"

namespace realm {
using namespace engine;

// Simulated players of the realm. They write in the chat and have a profile.
struct Neighbour {
  u64 id;
  const char* name = nullptr;
  i32 country, icon, level;
  const char* mark = nullptr;
  const char *title = "", *titleIcon = "";
};
inline constexpr Neighbour NEIGHBOURS[] = {
    {11, "Lady Zhen | 甄夫人", 1, 100004, 62, ""},
    {12, "Old Huang | 老黄", 2, 100001, 71, "Army Inspector | 监军"},
    {13, "Sun the Quick | 孙快手", 3, 100002, 58, ""},
    {14, "Master Lu | 鲁大师", 3, 100003, 66, "", "Pillar of State | 国之栋梁", "3_en | 3"},
    {15, "Iron Meng | 铁蒙", 1, 100001, 49, ""}};

}  // namespace realm
