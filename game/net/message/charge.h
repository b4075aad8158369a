/*
 * Declares the messages of paying: requests to check a purchase, list prices, read a balance, open
 * an order or have a payment signed, and the replies to them. ChargeCGMessage holds what goes out
 * and ChargeGCMessage what comes in; price offers arrive as ChargeInfoData inside GC_CHARGE_LIST.
 * The using directive at the end makes the replies reachable through ApplicationCMD, which other
 * families fill in the same way, so a reply's name must not occur in two of them, or its use there
 * becomes ambiguous.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// Something that is sold for money. Every family's answer to "may I buy this" carries one.
struct ChargeInfoData {
  i32 chargeID = 0;
  i32 icon = 0;
  i32 platformMount = 0;  // the price, in the money of the store
  i32 gold = 0;
  // The key is "productid" in lower case, while the messages below spell the name productId; a
  // lookup has to use the key as listed here.
  Extra extraInfo;  // "productid", "des", "title", "itemId"
  FIELDS(chargeID, icon, platformMount, gold, extraInfo)
};

// A pair for CG_CHARGE_REPORT. The value is Text whatever the key, so numbers have to be written
// out first.
struct ChargeReportEntry {
  i32 key = 0;
  Text value;
  FIELDS(key, value)
};

namespace ChargeCGMessage {
REQUEST(7628, CG_IOS_CHARGE_CHECK, Text chargeData);
REQUEST(7644, CG_IOS_CHARGE_CHECK_ENCODING, Text chargeData);
REQUEST(7664, CG_IOS_CHARGE_CHECK_ENCODING_NEW, Text chargeData, i8 secret);
REQUEST(7629, CG_IOS_CHARGE_KINDS, Text apptype, Text clientVersion);
REQUEST(7635, CG_REQUEST_TAKE_URL, i32 urlType, i32 platformID);
REQUEST(7633, CG_GET_ACCOUNT_BALANCE, i32 platformID);
REQUEST(7634, CG_REQUEST_CHARGE_LIST, i32 platformID);
REQUEST(7653, CG_THIRD_CHARGED_LIST, i32 platformID);
REQUEST(7654, CG_TENCENT_CHARGED_LIST);
// The charge comes before the platform here, while the order requests begin with the platform.
// Both are i32, so swapped arguments would compile.
REQUEST(7632, CG_CHARGE_EXCHANGE, i32 chargeID, i32 platformID);
REQUEST(7639, CG_REQUEST_ORDER_ID, i32 platformID, Text platformUID, Text token, Text otherInfo,
        i32 chargeKindsID);
REQUEST(451, CG_PLATFORM_RECIEPT_VERIFY, i32 platformId, Text data, Text extraInfo);
REQUEST(7641, CG_REQUEST_TW_MYCARD_CHARGE_INFO);
REQUEST(7643, CG_REFRESH_MYCARD_BALLANCE_INFO);
REQUEST(7645, CG_REQUEST_H5_TAKE_URL, Text parameters);
REQUEST(7647, CG_REFRESH_MIDAS_BALLANCE, Text params, Text extra);
REQUEST(7649, CG_MIDAS_TAKE, Text params, i32 chargeID, Text extra);
REQUEST(7650, CG_CHARGE_REPORT, List<ChargeReportEntry> entries);
REQUEST(7660, CG_CHARGE_LOG, Text apptype, Text funcId, Text productId, Text stepId, Text extInfo);
REQUEST(7665, CG_HUAWEI_QUICK_PAY_SIGN, Text content, Text orderId);
REQUEST(7667, CG_OPPO_H5_PAY_SIGN, Text content, Text orderNo);
// Begins with the five parameters of CG_REQUEST_ORDER_ID in the same order; the three added Texts
// follow chargeKindsID.
REQUEST(7669, CG_REQUEST_OPPO_H5_ORDER_ID, i32 platformID, Text platformUID, Text token, Text otherInfo,
        i32 chargeKindsID, Text appId, Text appVersion, Text engineVersion);
REQUEST(7671, CG_REQUEST_VIVO_H5_CHARGE, i32 platformID, Text platformUID, i32 chargeKindsID,
        Text packageName, Text version);
// The signature holds for the exact characters of the data, so the string must go out as it was
// received; parsing and rebuilding it could make the check fail.
REQUEST(7673, CG_HUAWEI_VERIFY_CHECK, Text inAppPurchaseDataStr, Text inAppPurchaseDataSignature);
REQUEST(7681, CG_HONOR_VERIFY_CHECK, Text inAppPurchaseDataStr, Text inAppPurchaseDataSignature);
}  // namespace ChargeCGMessage

namespace ChargeGCMessage {
REPLY(7631, GC_IOS_CHARGE_KINDS, List<Text> kinds, Extra extraInfo);
REPLY(7651, GC_IOS_CHARGED_LIST, List<Text> chargedList, Extra extraInfo);
REPLY(7638, GC_TAKE_URL_RESPONSE, Text url, Extra extraInfo);
REPLY(7636, GC_ACCOUNT_BALANCE, i32 balance, Extra extraInfo);
REPLY(7637, GC_CHARGE_LIST, List<ChargeInfoData> charges, Extra extraInfo);
REPLY(7652, GC_CHARGED_LIST, List<Text> chargedList, Extra extraInfo);
REPLY(7640, GC_ORDER_ID, Text orderID, Text token, Extra extraInfo);
REPLY(452, GC_PLATFORM_RECIEPT_VERIFY_RESULT, i32 platformId, Text itemId, Text fullData, Extra extraInfo);
REPLY(7648, GC_REFRESH_MIDAS_BALLANCE, i32 balance, Extra extraInfo);
// Provisional: of the rest only the widths are known; the names are those of the calls that they fit.
REPLY(7630, GC_IOS_CHARGE_CHECK, Text transactionId, i8 result, Text productId, Text message,
      Extra extraInfo);
REPLY(7642, GC_TW_MYCARD_CHARGE_INFO, Text url, Text info, Extra extraInfo);
REPLY(7646, GC_H5_TAKE_URL, Text url, Extra extraInfo);
REPLY(7663, GC_TRACKINGIO_PAYMENT_REPORT, Text transactionId, Text paymentType, Text currencyType,
      Text currencyAmount, Extra extraInfo);
// Carries the two texts of CG_HUAWEI_VERIFY_CHECK again, so a listener can tell which purchase the
// result belongs to.
REPLY(7674, GC_HUAWEI_VERIFY_CHECK_RESULT, i32 result, Text inAppPurchaseDataStr,
      Text inAppPurchaseDataSignature, Text extradataDataStr, Extra extraInfo);
REPLY(7682, GC_HONOR_VERIFY_CHECK_RESULT, i32 result, Text inAppPurchaseDataStr,
      Text inAppPurchaseDataSignature, Text extradataDataStr, Extra extraInfo);
}  // namespace ChargeGCMessage

namespace ApplicationCMD {
using namespace ChargeGCMessage;
}
}  // namespace game
