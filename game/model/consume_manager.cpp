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
         if (!sheet) return note("the sheet of paid actions is missing: " + answer.problem);
         noticeList.clear();
         mustNotices_.clear();
         for (const Xml& one : sheet.first("mustNotices").children("notice"))
           mustNotices_.push_back(one.number("type"));
         for (const Xml& one : sheet.first("notices").children("notice")) {
           Notice& notice = noticeList.emplace_back();
           notice.type = one.number("type");
           notice.name = one["name"];
           notice.info = one["info"];
           for (const Text& type : StringUtil::split(one["data"], ','))
             notice.consumeTypes.push_back(Value(type).toInt());
         }
         if (callback) callback();
       });
}

void ConsumeManager::setSelect(i32 groupType, bool selected) {
  for (const Notice& notice : noticeList)
    if (groupType == 0 || notice.type == groupType)
      AlertModelLocator::instance().changeState(notice.alertID(), selected);
}

i32 ConsumeManager::alertOf(i32 consumeType) {
  if (std::ranges::find(mustNotices_, consumeType) != mustNotices_.end()) return -1;
  for (const Notice& notice : noticeList)
    if (std::ranges::find(notice.consumeTypes, consumeType) != notice.consumeTypes.end())
      return notice.alertID();
  return -1;
}

Text ConsumeManager::coveredBy(i32 alertID) {
  const auto notice = std::ranges::find(noticeList, alertID, &Notice::alertID);
  return notice == noticeList.end() ? Text() : notice->info;
}

bool ConsumeManager::checkNeedAlertOther(i32 groupType) {
  auto notice = std::ranges::find(noticeList, groupType, &Notice::type);
  return notice == noticeList.end() || notice->isSelected();
}

}  // namespace game
