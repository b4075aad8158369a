/*
 * Runs callbacks with a feature's help texts once the server's reply arrives. A reply finds its
 * callbacks by help id in a table that also keeps the objects to hide for that id, so an entry
 * stays after its callbacks have run.
 */
#include "game/component/managers/help_manager.h"

#include "game/net/message/common.h"

namespace game {
namespace {

struct Help {
  std::unique_ptr<Signal<List<Markup>>> waiting;
  List<Weak<DisplayObject>> hidden;
};
std::unordered_map<i32, Help>& helps() {
  static auto* all = new std::unordered_map<i32, Help>;
  return *all;
}
Help& helpOf(i32 helpId) { return helps()[helpId]; }

}  // namespace

void HelpManager::ask(i32 helpId, Owner& owner, std::function<void(const List<Markup>&)> onTexts) {
  auto& waiting = helpOf(helpId).waiting;
  if (!waiting) waiting = std::make_unique<Signal<List<Markup>>>();
  waiting->add(&owner, std::move(onTexts));
  CommonCGMessage::CG_GET_HELP_INFO(helpId);
}

void HelpManager::onHelpInfo(i32 helpId, const List<Markup>& lines) {
  auto help = helps().find(helpId);
  if (help == helps().end()) return;  // not requested
  // Moving the signal out first leaves the entry empty: a second reply calls nothing, and a
  // callback that asks again starts a new signal.
  if (auto waiting = std::move(help->second.waiting)) (*waiting)(lines);
}

void HelpManager::setHideObject(i32 helpId, DisplayObject* object) {
  auto& hidden = helpOf(helpId).hidden;
  // Removes dead entries and the object itself, so a repeated call does not list it twice.
  std::erase_if(hidden, [&](const auto& one) { return !one || one.get() == object; });
  hidden.emplace_back(object);
}

List<DisplayObject*> HelpManager::getHideList(i32 helpId) {
  List<DisplayObject*> objects;
  for (const auto& one : helpOf(helpId).hidden)
    if (one) objects.push_back(one.get());
  return objects;
}

}  // namespace game
