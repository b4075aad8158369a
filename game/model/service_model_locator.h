#pragma once
#include "engine/core/value.h"

namespace game {
using namespace engine;

// The service list of this run and what the login makes of it. Entries are tables of texts.
class ServiceModelLocator : public Object {
 public:
  static ServiceModelLocator& getInstance();
  ServiceModelLocator();  // throws for a second one

  static constexpr i32 SERVER_STATE_RECOMMEND = 1, SERVER_STATE_NEW = 2, SERVER_STATE_NORMAL = 3,
                       SERVER_STATE_BUSY = 4, SERVER_STATE_MAINTAIN = 5;

  Value serviceData;  // the whole list
  Value globalData;
  Value appList;     // a list, like the next ones
  Value checkList;   // client versions that a store is reviewing
  Value checkDic;    // the same by their server's address
  Value serverList;  // in the order of the document
  Value groupData;   // each with its servers, once they are arranged
  Value checkData;   // this client's version, when it is listed
  Value serverData;  // the chosen server
  Value appData;     // this application
  bool v = false;    // this version is under review
  i32 veryType = 1;  // of the recharge list
  bool isQuickLogin = true, isAutoLogin = true;
  bool reportErrorLog = false;
  bool isMaintenance = false;

  void updateGroupData();         // puts the offered servers into their groups
  void createDefaultGroupData();  // one group with every server
};

}  // namespace game
