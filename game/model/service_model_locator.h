#pragma once
#include "engine/core/value.h"

namespace game {
using namespace engine;

// The service list and the data that the login derives from it. Entries are tables of texts.
class ServiceModelLocator : public Object {
 public:
  static ServiceModelLocator& getInstance();
  ServiceModelLocator();  // throws if there is already one

  static constexpr i32 SERVER_STATE_RECOMMEND = 1, SERVER_STATE_NEW = 2, SERVER_STATE_NORMAL = 3,
                       SERVER_STATE_BUSY = 4, SERVER_STATE_MAINTAIN = 5;

  Value serviceData;  // the complete list
  Value globalData;
  Value appList;     // a list, like the following
  Value checkList;   // client versions under review by a store
  Value checkDic;    // the same by server address
  Value serverList;  // in document order
  Value groupData;   // groups with their servers, after updateGroupData()
  Value checkData;   // the entry of this client version, if it is under review
  Value serverData;  // the selected server
  Value appData;     // the entry of this application
  bool v = false;    // true if this version is under review
  i32 veryType = 1;  // type of the recharge list
  bool isQuickLogin = true, isAutoLogin = true;
  bool reportErrorLog = false;
  bool isMaintenance = false;

  void updateGroupData();         // assigns the offered servers to their groups
  void createDefaultGroupData();  // creates a single group with all servers
};

inline ServiceModelLocator& services() { return ServiceModelLocator::getInstance(); }

}  // namespace game
