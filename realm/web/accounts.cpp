/*
 * Answers requests about accounts, both those that arrive over the web and those that a player
 * sends from within the game. A web request is led by PAGES to a function that reads the query,
 * finds or adds an Account where it needs one, and replies through ok() or fail(). The two pages
 * under /local. also demand a signature. The functions for the game work on player.account and
 * answer with messages instead. Both sides share the device of an account: registerGuest()
 * recognises a returning guest by it, so bindGuest() and deleteAccount() clear it.
 */
#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "engine/core/errors.h"
#include "engine/core/random.h"
#include "game/net/message/binding.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The operator's account service. A reply is a text of fields between colons: "ok" and what was asked for, or
// "fail" and a code.

namespace realm {
namespace {

using Fields = std::map<Text, Text>;

// ok({"1", "25"}) gives "ok:1:25". An empty field keeps its colon, so the fields behind it stay in
// their places. A field must not contain a colon itself.
Text ok(std::initializer_list<Text> fields = {}) {
  Text reply = "ok";
  for (const Text& field : fields) reply += ":" + field;
  return reply;
}
Text fail(int code) { return "fail:" + std::to_string(code); }

// Built digit by digit as text, so zeros at the front are kept and the length is exactly count.
Text randomDigits(int count) {
  Text digits;
  while (count-- > 0) digits += static_cast<char>('0' + randomBelow(10));
  return digits;
}

// Names travel between colons.
bool isName(const Text& name) { return matches(name, R"(^[^:\s]{4,64}$)"); }
// A password may contain spaces, unlike a name, but no colon. The 12 digits that registerGuest()
// draws fit this rule.
bool isPassword(const Text& password) { return matches(password, R"(^[^:]{6,20}$)"); }

// The key is a setting that the client shares with the service.
bool isSigned(const Fields& query, std::initializer_list<const char*> parts, const Text& key) {
  // The values are joined in the order of parts with nothing between them, and the key comes last.
  // A missing field adds nothing, so the caller's list must keep the order in which the client
  // signs.
  Text joined;
  for (const char* part : parts) joined += query.contains(part) ? query.at(part) : Text();
  return query.contains("sign") && query.at("sign") == md5(bytesOf(joined + key));
}

// The realm's registry knows the cards of the capital alone, so that a refusal can be seen as well.
bool certify(Account& account, const Text& card) {
  // This takes 18 characters: 11, then 15 digits, then a digit or a capital X. A small x is
  // refused.
  const bool isKnown = matches(card, R"(^11\d{15}[\dX]$)");
  // A later check that fails does not take the confirmation away again.
  account.isCertified |= isKnown;
  return isKnown;
}

// An account that somebody else vouches for: it logs in with a token in place of a password.
Account& accountOf(Accounts& accounts, const Text& name) {
  // The first visit adds the account, and later visits find it by the same name. A token is drawn
  // only while there is none, so it stays the same from visit to visit.
  Account* account = accounts.find(name);
  if (!account) account = accounts.add(name, randomDigits(12));
  if (account->token.empty()) account->token = randomDigits(24);
  return *account;
}

// ---- the pages of the service, each with the fields of its query; missing fields are empty

Text confirmStart(Realm&, Fields&) { return ok(); }

Text takeReport(Realm&, Fields& query) {
  note("The client reports " + query["title"] + ": " + query["info"]);
  return ok();
}

// The first field of the reply tells the two cases apart: 2 for a device that already has an
// account, 1 for a guest who has just been added. Only the new guest is told his password here.
Text registerGuest(Realm& realm, Fields& query) {
  const Text& device = query["deviceudid"];
  // An empty device stands for no device at all, as bindGuest() and deleteAccount() leave it, so
  // it cannot identify a guest.
  if (device.empty()) return fail(1);
  if (Account* known = realm.accounts.findDevice(device))
    return ok({"2", std::to_string(known->id), known->name, "", "0", ""});
  Text name = "guest" + randomDigits(8), password = randomDigits(12);
  Account* account = realm.accounts.add(name, password);
  if (!account) return fail(2);
  account->device = device;
  return ok({"1", std::to_string(account->id), name, password});
}

// Code 1 means that the name or password has the wrong form, and code 2 that add() returned no
// account.
Text registerPlayer(Realm& realm, Fields& query) {
  if (!isName(query["username"]) || !isPassword(query["password"])) return fail(1);
  Account* account = realm.accounts.add(query["username"], query["password"]);
  return account ? ok({std::to_string(account->id)}) : fail(2);
}

// Code 2 means that the name is taken. Nothing is reserved, so registerPlayer() can still fail
// after an ok from here.
Text checkName(Realm& realm, Fields& query) {
  if (!isName(query["username"])) return fail(1);
  return realm.accounts.find(query["username"]) ? fail(2) : ok();
}

// The checks run from the form of the new password to the account, the old password and the
// comparison of both. The first that fails sets the code, so a wrong old password gives -2 even if
// the new one equals the stored one.
Text changePassword(Realm& realm, Fields& query) {
  if (!isPassword(query["newpassword"])) return fail(1);
  Account* account = realm.accounts.find(query["username"]);
  if (!account) return fail(-1);
  if (account->password != query["password"]) return fail(-2);
  if (account->password == query["newpassword"]) return fail(-3);
  account->password = query["newpassword"];
  return ok();
}

// The prefix keeps the ids of different services apart: id 42 becomes "fb_42" here and "ap_42" in
// registerApple().
Text registerFacebook(Realm& realm, Fields& query) {
  if (query["fbid"].empty()) return fail(1);
  Account& account = accountOf(realm.accounts, "fb_" + query["fbid"]);
  return ok({std::to_string(account.id), account.name, account.token});
}

Text registerApple(Realm& realm, Fields& query) {
  if (query["apid"].empty()) return fail(1);
  Account& account = accountOf(realm.accounts, "ap_" + query["apid"]);
  return ok({std::to_string(account.id), account.name, account.token});
}

Text registerThirdParty(Realm& realm, Fields& query) {
  if (query["thirdaccount"].empty()) return fail(1);
  Account& account = accountOf(realm.accounts, "tap_" + query["thirdaccount"]);
  return ok({std::to_string(account.id), account.name, account.password});
}

Text checkMail(Realm& realm, Fields& query) {
  // atoi() gives 0 for a text that does not start with a number, so a missing userid is looked up
  // as 0.
  Account* account = realm.accounts.find(std::atoi(query["userid"].c_str()));
  if (!account) return fail(2);
  // The first field says whether an address is bound. Without one the reply is "ok:0:", with the
  // second field still present but empty.
  return ok({account->mail.empty() ? "0" : "1", account->mail});
}

Text closeAccount(Realm& realm, Fields& query) {
  // The order of these names is part of the signature, as isSigned() joins the values in this
  // order.
  if (!isSigned(query, {"timestamp", "userid", "ip", "gameid", "serverid", "action"}, realm.requestKey))
    return fail(1);
  Account* account = realm.accounts.find(std::atoi(query["userid"].c_str()));
  if (!account) return fail(2);
  if (account->isClosed) return fail(3);
  // An action other than "disable" leaves the account open and is answered with code 4. An account
  // that is already closed has been turned away with code 3 before.
  account->isClosed = query["action"] == "disable";
  return account->isClosed ? ok({"1"}) : fail(4);
}

Text checkIdentity(Realm& realm, Fields& query) {
  if (!isSigned(query, {"timestamp", "idcard", "gameid", "userid"}, realm.requestKey)) return fail(1);
  Account* account = realm.accounts.find(std::atoi(query["userid"].c_str()));
  if (!account) return fail(2);
  // The name is only required to be there. It is checked before certify(), so a request without a
  // name does not mark the account.
  if (query["name"].empty()) return fail(3);
  return certify(*account, query["idcard"]) ? ok({"1"}) : fail(4);
}

// Ties a path to the function that answers it. The answer is a plain function pointer, so a new
// page needs a free function of this form and a row in PAGES.
struct Page {
  const char* path;
  Text (*answer)(Realm& realm, Fields& query);
};
constexpr Page PAGES[] = {
    {"/client.starts.php", confirmStart},          {"/client.reportdata.php", takeReport},
    {"/client.quickreg.php", registerGuest},       {"/client.reg.php", registerPlayer},
    {"/client.userverify.php", checkName},         {"/client.modpwd.php", changePassword},
    {"/client.fbreg.php", registerFacebook},       {"/client.apreg.php", registerApple},
    {"/client.thirdreg.php", registerThirdParty},  {"/client.thirdcheckbind.php", checkMail},
    {"/local.changeuserstatus.php", closeAccount}, {"/local.faceid.php", checkIdentity}};

// Another service for the same check. Its request is a text such as {'uid':5,'name':...}, its answer is JSON.
Text verifyIdentity(Accounts& accounts, const Text& body) {
  // Finds 'name': in the body and returns what follows up to the next comma or closing brace. For
  // uid in {'uid':5,'name':...} it skips the 3 letters and 3 more characters, two quotes and a
  // colon, and returns "5". A field that is not there gives an empty text.
  auto field = [&](const Text& name) {
    std::size_t at = body.find("'" + name + "':");
    const Text rest = at == Text::npos ? "" : body.substr(at + name.size() + 3);
    return rest.substr(0, rest.find_first_of(",}"));
  };
  Account* account = accounts.find(std::atoi(field("uid").c_str()));
  // certify() runs only if the account exists, and it marks the account as well as judging the
  // number.
  bool isGood = account && certify(*account, field("idCard"));
  const char* words = isGood ? "Thank you. Your name is confirmed. | 实名认证成功。"
                             : "This is not a valid identity number. | 身份证号码无效。";
  return writeJson(Value::table(
      {{"errorCode", isGood ? "0" : "2"}, {"msg", inLanguage(account ? account->language : "", words)}}));
}

// ---- what a player does to his account from within the game

// Moves the lords of a guest's account to the account that the player names.
void bindGuest(Accounts& accounts, Session& player, const Text& quick, const Text& name,
               const Text& password) {
  Account* account = accounts.find(quick);
  Account* other = accounts.findToken(name);  // of somebody who vouches for him
  if (!other) other = accounts.find(name);
  // The first problem that applies is reported. The order matters, because the later conditions
  // use account and other, which the earlier ones have found to exist. A guest can bind only the
  // account he is playing with, and whoever was found by token needs no password.
  const char* problem =
      !account || account != player.account ? "This is not a guest account. | 这不是游客账号。"
      : !other                              ? "There is no such account. | 该账号不存在。"
      : other->token != name && other->password != password ? "The password is wrong. | 密码错误。"
      : !other->roles.empty() ? "This account has lords of its own. | 该账号已有角色。"
                              : nullptr;
  if (problem)
    return player.send(PlayerGCMessage::GC_QUICKER_BIND_RESULT,
                       {.success = 0, .message = say(player, problem)});
  // Splicing moves the list's nodes without copying them. The lords keep their place in memory,
  // and the guest's own list is left empty.
  other->roles.splice(other->roles.end(), account->roles);
  // Otherwise registerGuest() would lead this device back to the emptied guest account instead of
  // adding a new one.
  account->device.clear();
  player.account = other;
  player.send(PlayerGCMessage::GC_QUICKER_BIND_RESULT, {.success = 1});
}

void bindMail(Accounts& accounts, Session& player, const Text& mail, const Text& password) {
  // The address becomes the login name, so it must pass isName(): 4 to 64 characters without
  // colons or spaces.
  const char* problem = !player.account || !isName(mail) || !isPassword(password)
                            ? "This address or password cannot be used. | 该邮箱或密码不可用。"
                        : accounts.find(mail) ? "This address is taken. | 该邮箱已被使用。"
                                              : nullptr;
  if (problem)
    return player.send(BindingGCMessage::GC_BINDING,
                       {.email = mail, .success = 0, .tips = say(player, problem)});
  // From now on checkMail() reports the address. Unlike in bindGuest(), the device stays, so
  // registerGuest() still finds this account by it.
  player.account->mail = player.account->name = mail;
  player.account->password = password;
  player.send(BindingGCMessage::GC_BINDING, {.email = mail, .success = 1});
}

void deleteAccount(Session& player, const Text& extra) {
  if (!player.account) return;
  // The client sends no password when it did not ask for one.
  const Text password = parseJson(extra).value_or(Value())["password"].toText();
  if (!password.empty() && password != player.account->password)
    return player.send(PlayerGCMessage::GC_FAILED_MSG,
                       {.message = say(player, "The password is wrong. | 密码错误。")});
  // The account is marked as closed but not removed here, and its name and lords are left as they
  // are.
  player.account->isClosed = true;
  player.account->device.clear();
  player.send(PlayerGCMessage::GC_LOGIN_FAILED,
              {.message = say(player, "This account has been deleted. | 该账号已注销。")});
  // Hanging up comes last, since the player must be sent the reason while he is still connected.
  player.hangUp();
}

}  // namespace

ANSWERS {
  for (const Page& page : PAGES)
    web.on(page.path, [&realm, answer = page.answer](const WebRequest& request) -> WebAnswer {
      // The pages read fields with [], which inserts an empty text for a missing one. That needs a
      // copy that may be changed.
      Fields query = request.query;
      return answer(realm, query);
    });
  Accounts& accounts = realm.accounts;
  web.on("/idVerification/verification",
         [&accounts](const WebRequest& request) { return verifyIdentity(accounts, request.body); });

  server.on(PlayerCGMessage::CG_QUICKER_BIND,
            [&accounts](Session& player, const Text& quick, const Text&, const Text& name,
                        const Text& password) { bindGuest(accounts, player, quick, name, password); });
  server.on(BindingCGMessage::CG_BINDING,
            [&accounts](Session& player, const Text& mail, const Text& password) {
              bindMail(accounts, player, mail, password);
            });
  server.on(PlayerCGMessage::CG_DELETE_USER, [](Session& player, const Text&, const Text&,
                                                const Text& extra) { deleteAccount(player, extra); });
}

}  // namespace realm
