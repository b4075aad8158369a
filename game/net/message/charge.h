#pragma once
#include "game/net/family.h"

namespace game {

// Something that is sold for money. Every family's answer to "may I buy this" carries one.
struct ChargeInfoData {
  i32 chargeID = 0;
  i32 icon = 0;
  i32 platformMount = 0;  // the price, in the money of the store
  i32 gold = 0;
  Extra extraInfo;  // "productid", "des", "title", "itemId"
  FIELDS(chargeID, icon, platformMount, gold, extraInfo)
};

struct ChargeReportEntry {
  i32 key = 0;
  Text value;
  FIELDS(key, value)
};

namespace ChargeCGMessage {
REQUEST(CG_IOS_CHARGE_CHECK, Text chargeData);
REQUEST(CG_IOS_CHARGE_CHECK_ENCODING, Text chargeData);
REQUEST(CG_IOS_CHARGE_CHECK_ENCODING_NEW, Text chargeData, i8 secret);
REQUEST(CG_IOS_CHARGE_KINDS, Text apptype, Text clientVersion);
REQUEST(CG_REQUEST_TAKE_URL, i32 urlType, i32 platformID);
REQUEST(CG_GET_ACCOUNT_BALANCE, i32 platformID);
REQUEST(CG_REQUEST_CHARGE_LIST, i32 platformID);
REQUEST(CG_THIRD_CHARGED_LIST, i32 platformID);
REQUEST(CG_TENCENT_CHARGED_LIST);
REQUEST(CG_CHARGE_EXCHANGE, i32 chargeID, i32 platformID);
REQUEST(CG_REQUEST_ORDER_ID, i32 platformID, Text platformUID, Text token, Text otherInfo, i32 chargeKindsID);
REQUEST(CG_PLATFORM_RECIEPT_VERIFY, i32 platformId, Text data, Text extraInfo);
REQUEST(CG_REQUEST_TW_MYCARD_CHARGE_INFO);
REQUEST(CG_REFRESH_MYCARD_BALLANCE_INFO);
REQUEST(CG_REQUEST_H5_TAKE_URL, Text parameters);
REQUEST(CG_REFRESH_MIDAS_BALLANCE, Text params, Text extra);
REQUEST(CG_MIDAS_TAKE, Text params, i32 chargeID, Text extra);
REQUEST(CG_CHARGE_REPORT, List<ChargeReportEntry> entries);
REQUEST(CG_CHARGE_LOG, Text apptype, Text funcId, Text productId, Text stepId, Text extInfo);
REQUEST(CG_HUAWEI_QUICK_PAY_SIGN, Text content, Text orderId);
REQUEST(CG_OPPO_H5_PAY_SIGN, Text content, Text orderNo);
REQUEST(CG_REQUEST_OPPO_H5_ORDER_ID, i32 platformID, Text platformUID, Text token, Text otherInfo,
        i32 chargeKindsID, Text appId, Text appVersion, Text engineVersion);
REQUEST(CG_REQUEST_VIVO_H5_CHARGE, i32 platformID, Text platformUID, i32 chargeKindsID, Text packageName,
        Text version);
REQUEST(CG_HUAWEI_VERIFY_CHECK, Text inAppPurchaseDataStr, Text inAppPurchaseDataSignature);
REQUEST(CG_HONOR_VERIFY_CHECK, Text inAppPurchaseDataStr, Text inAppPurchaseDataSignature);
}  // namespace ChargeCGMessage

namespace ChargeGCMessage {
REPLY(GC_IOS_CHARGE_KINDS, List<Text> kinds, Extra extraInfo);
REPLY(GC_IOS_CHARGED_LIST, List<Text> chargedList, Extra extraInfo);
REPLY(GC_TAKE_URL_RESPONSE, Text url, Extra extraInfo);
REPLY(GC_ACCOUNT_BALANCE, i32 balance, Extra extraInfo);
REPLY(GC_CHARGE_LIST, List<ChargeInfoData> charges, Extra extraInfo);
REPLY(GC_CHARGED_LIST, List<Text> chargedList, Extra extraInfo);
REPLY(GC_ORDER_ID, Text orderID, Text token, Extra extraInfo);
REPLY(GC_PLATFORM_RECIEPT_VERIFY_RESULT, i32 platformId, Text itemId, Text fullData, Extra extraInfo);
REPLY(GC_REFRESH_MIDAS_BALLANCE, i32 balance, Extra extraInfo);
// Provisional: of the rest only the widths are known; the names are those of the calls that they fit.
REPLY(GC_IOS_CHARGE_CHECK, Text transactionId, i8 result, Text productId, Text message, Extra extraInfo);
REPLY(GC_TW_MYCARD_CHARGE_INFO, Text url, Text info, Extra extraInfo);
REPLY(GC_H5_TAKE_URL, Text url, Extra extraInfo);
REPLY(GC_TRACKINGIO_PAYMENT_REPORT, Text transactionId, Text paymentType, Text currencyType,
      Text currencyAmount, Extra extraInfo);
REPLY(GC_HUAWEI_VERIFY_CHECK_RESULT, i32 result, Text inAppPurchaseDataStr, Text inAppPurchaseDataSignature,
      Text extradataDataStr, Extra extraInfo);
REPLY(GC_HONOR_VERIFY_CHECK_RESULT, i32 result, Text inAppPurchaseDataStr, Text inAppPurchaseDataSignature,
      Text extradataDataStr, Extra extraInfo);
}  // namespace ChargeGCMessage

namespace ApplicationCMD {
using namespace ChargeGCMessage;
}
}  // namespace game
