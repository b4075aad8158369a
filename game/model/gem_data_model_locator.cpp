/*
 * Counts refined gems and keeps a working copy of the loose ones, from which gems are taken and
 * put back one at a time. beginFeeding must fill the copy first; stacks are then matched by their
 * index.
 */
#include "game/model/gem_data_model_locator.h"

#include "game/model/item_model_locator.h"

namespace game {
namespace {

i16 indexOf(const Ref<CommonItem>& gem) { return gem->index; }

}  // namespace

i32 GemDataModelLocator::currentRefineGemNum() const {
  i32 count = 0;
  for (const auto& gem : items().gems)
    if (gem->itemType == ItemType::REFINED_GEM) count += gem->count;
  return count;
}

void GemDataModelLocator::beginFeeding() {
  set(gemsShow, deepCopy(itemsWith(items().getFilterGemArr(), [](const CommonItem& gem) {
        return gem.itemType != ItemType::REFINED_GEM;
      })));
}

void GemDataModelLocator::minisCommonItem(const CommonItem& gem) {
  auto stack = std::ranges::find(gemsShow, gem.index, indexOf);
  if (stack == gemsShow.end()) return;
  // A used-up stack disappears, so plusCommonItem may have to create it again.
  if (--(*stack)->count <= 0) gemsShow.erase(stack);
  update(gemsShow);
}

void GemDataModelLocator::plusCommonItem(const CommonItem& gem) {
  auto stack = std::ranges::find(gemsShow, gem.index, indexOf);
  if (stack == gemsShow.end()) {
    auto lower =
        std::ranges::find_if(gemsShow, [&](const auto& other) { return other->templateId < gem.templateId; });
    // The new stack goes before the first one with a lower templateId: 4 lands between 5 and 3.
    // The clone brings its own count, which is zeroed so that the increment below makes it 1.
    stack = gemsShow.insert(lower, gem.clone());
    (*stack)->count = 0;
  }
  ++(*stack)->count;
  update(gemsShow);
}

}  // namespace game
