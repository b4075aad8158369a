/*
 * Finds out whether a paid action must be confirmed before it goes ahead. loadDatas fills two
 * static lists from an XML sheet, alertOf matches an action against them, and the resulting alert
 * id leads to the player's setting in AlertModelLocator. While both lists are empty, alertOf gives
 * -1, so the action is confirmed.
 */
#include "game/model/consume_manager.h"

#include "engine/core/errors.h"
#include "engine/net/load.h"
#include "framework/util/string_util.h"
#include "game/model/alert_model_locator.h"
#include "game/resource/resource_path.h"

namespace game {

bool ConsumeManager::isWanted(i32 alertID) {
  return alertID == -1 || AlertModelLocator::instance().getState(alertID);
}

bool ConsumeManager::Notice::isSelected() const { return isWanted(alertID()); }

void ConsumeManager::loadDatas(std::function<void()> callback) {
  load(&AlertModelLocator::instance(), {.url = ResourcePath::getConsumeConfigPath("consume")},
       [callback = std::move(callback)](Answer& answer) {
         const Xml sheet = answer ? Xml::parse(answer.text()) : Xml();
         // A failed load returns before the lists are cleared, so groups from an earlier load stay
         // in use and the callback does not run.
         if (!sheet) return note("the sheet of paid actions is missing: " + answer.problem);
         noticeList.clear();
         mustNotices_.clear();
         for (const Xml& one : sheet.first("mustNotices").children("notice"))
           mustNotices_.emplace_back(one["name"], one.number("type"));
         for (const Xml& one : sheet.first("notices").children("notice")) {
           Notice& notice = noticeList.emplace_back();
           notice.type = one.number("type");
           notice.name = one["name"];
           notice.info = one["info"];
           // "7,abc" puts 7 into consumeTypes and "abc" into names.
           for (const Text& type : StringUtil::split(one["data"], ','))
             if (const i32 number = Value(type).toInt(); number != 0)
               notice.consumeTypes.push_back(number);
             else if (!type.empty())  // it would stand for all actions that have no name
               notice.names.push_back(type);
         }
         if (callback) callback();
       });
}

void ConsumeManager::setSelect(i32 groupType, bool selected) {
  for (const Notice& notice : noticeList)
    if (groupType == 0 || notice.type == groupType)
      AlertModelLocator::instance().changeState(notice.alertID(), selected);
}

i32 ConsumeManager::alertOf(const PaidAction& action) {
  // The name counts even where the operator has given the action no number.
  const i32 consumeType = action;
  const Text name = action.name().empty() ? PaidAction::taughtName(consumeType) : Text(action.name());
  // This test comes first, so an action listed here is confirmed even if a group contains it too.
  // Without the check for an empty name, an entry with no name would match every nameless action.
  if (std::ranges::any_of(mustNotices_, [&](const auto& must) {
        return must.second == consumeType || (!name.empty() && must.first == name);
      }))
    return -1;
  for (const Notice& notice : noticeList)
    if (std::ranges::count(notice.names, name) > 0) return notice.alertID();
  // Numbers are tried only after the names of all groups, so a name in a later group beats a
  // number in an earlier one.
  for (const Notice& notice : noticeList)
    if (std::ranges::count(notice.consumeTypes, consumeType) > 0) return notice.alertID();
  return -1;
}

Text ConsumeManager::coveredBy(i32 alertID) {
  const auto notice = std::ranges::find(noticeList, alertID, &Notice::alertID);
  return notice == noticeList.end() ? Text() : notice->info;
}

bool ConsumeManager::checkNeedAlertOther(i32 groupType) {
  // A group that the sheet lacks counts as wanted.
  auto notice = std::ranges::find(noticeList, groupType, &Notice::type);
  return notice == noticeList.end() || notice->isSelected();
}

}  // namespace game
