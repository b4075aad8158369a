#pragma once
#include "engine/core/types.h"

// Events for advertising and analytics services. Each service has its own condition: the edition, the
// channel, or a key in the service list.
namespace game::Analytics {
using namespace engine;

void startUp();
void initGame();
void resume();
void beforeLogin();
void login();
void beforeRole();
void roleAsked();  // the player has tapped "create"
void roleCreated();
void enterGame();
void order(const Text& orderID);
void logout();
void exit();

// For services that record accounts and payments.
void yregister(const Text& accountID);
void ylogin(const Text& accountID);
void yorder(const Text& transactionId, const Text& currencyType, const Text& currencyAmount);
void yvery(const Text& transactionId, const Text& paymentType, const Text& currencyType,
           const Text& currencyAmount);
void yevent(const Text& event);
void yexit();
void takeEvent(i32 platform, i32 veryGold, i32 coin, const Text& currencyType);

}  // namespace game::Analytics
