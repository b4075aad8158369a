/*
 * Turns the flat list of servers into groups. updateGroupData() keeps the groups already held in
 * groupData, makes sure that a recommended and a default one exist, and fills them anew from
 * ServiceManager::getAllServers(). createDefaultGroupData() instead puts the whole serverList into
 * one group. Both replace groupData.
 */
#include "game/model/service_model_locator.h"

#include <stdexcept>

#include "framework/core/singleton_factory.h"
#include "framework/util/string_util.h"
#include "game/model/service_manager.h"

namespace game {
using namespace framework;
namespace {

Value createNewGroupDataStruct(const char* id = "default", const char* groupName = "Default") {
  return Value::table({{"id", id}, {"groupName", groupName}, {"servers", Value::list()}});
}

}  // namespace

ServiceModelLocator& ServiceModelLocator::getInstance() { return SingletonFactory<ServiceModelLocator>(); }

ServiceModelLocator::ServiceModelLocator() {
  static bool exists = false;
  // The flag is never reset, so a second construction throws even after the first instance is
  // gone.
  if (std::exchange(exists, true))
    throw std::logic_error("ServiceModelLocator instance has already been constructed!");
}

void ServiceModelLocator::createDefaultGroupData() {
  Value group = createNewGroupDataStruct();
  group.set("servers", Value::list(serverList.items()));
  groupData = Value::list({group});
}

void ServiceModelLocator::updateGroupData() {
  List<Value> groups = groupData.items();
  const auto find = [&](std::string_view id) {
    auto at =
        std::find_if(groups.begin(), groups.end(), [id](const Value& group) { return group["id"] == id; });
    return at == groups.end() ? Value() : *at;
  };
  if (find("recommend").isNone())
    groups.insert(groups.begin(), createNewGroupDataStruct("recommend", "Recommend"));
  if (find("default").isNone()) groups.push_back(createNewGroupDataStruct());
  for (Value& group : groups) group.set("servers", Value::list());

  const auto add = [&](std::string_view id, const Value& server) {
    Value group = find(id);
    if (group.isNone()) return;
    Value(group["servers"]).append(server);  // lists are reference types
  };
  for (const Value& server : ServiceManager::getAllServers()) {
    if (server["serverState"].toInt() == SERVER_STATE_RECOMMEND) add("recommend", server);
    List<Text> ids = StringUtil::split(server["groupDepend"].toText(), ',');
    // A server without groups goes to the default one, while "2,5" puts it into both of these,
    // besides the recommended group if its state is 1.
    if (ids.empty()) add("default", server);
    // The id passes through an integer, so only numeric group ids can match; an id without a group
    // is skipped by add().
    for (Text& id : ids) add(std::to_string(Value(std::move(id)).toInt()), server);
  }
  // An empty recommended group stays, but an empty default group is removed like the others.
  std::erase_if(
      groups, [](const Value& group) { return group["id"] != "recommend" && group["servers"].size() == 0; });
  groupData = Value::list(std::move(groups));
}

}  // namespace game
