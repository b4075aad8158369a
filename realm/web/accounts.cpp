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

Text ok(std::initializer_list<Text> fields = {}) {
  Text reply = "ok";
  for (const Text& field : fields) reply += ":" + field;
  return reply;
}
Text fail(int code) { return "fail:" + std::to_string(code); }

Text randomDigits(int count) {
  Text digits;
  while (count-- > 0) digits += static_cast<char>('0' + randomBelow(10));
  return digits;
}

// Names travel between colons.
bool isName(const Text& name) { return matches(name, R"(^[^:\s]{4,64}$)"); }
bool isPassword(const Text& password) { return matches(password, R"(^[^:]{6,20}$)"); }

// The key is a setting that the client shares with the service.
bool isSigned(const Fields& query, std::initializer_list<const char*> parts, const Text& key) {
  Text joined;
  for (const char* part : parts) joined += query.contains(part) ? query.at(part) : Text();
  return query.contains("sign") && query.at("sign") == md5(bytesOf(joined + key));
}

// The realm's registry knows the cards of the capital alone, so that a refusal can be seen as well.
bool certify(Account& account, const Text& card) {
  const bool isKnown = matches(card, R"(^11\d{15}[\dX]$)");
  account.isCertified |= isKnown;
  return isKnown;
}

// An account that somebody else vouches for: it logs in with a token in place of a password.
Account& accountOf(Accounts& accounts, const Text& name) {
  Account* account = accounts.find(name);
  if (!account) account = accounts.add(name, randomDigits(12));
  if (account->token.empty()) account->token = randomDigits(24);
  return *account;
}

}  // namespace

ANSWERS {
  Accounts& accounts = realm.accounts;
  // The query's fields; those that are missing are empty.
  auto script = [&web](const Text& name, auto answer) {
    web.on(name, [answer](const WebRequest& request) -> WebAnswer {
      Fields fields = request.query;
      return answer(fields);
    });
  };

  script("/client.starts.php", [](Fields&) { return ok(); });
  script("/client.reportdata.php", [](Fields& query) {
    note("The client reports " + query["title"] + ": " + query["info"]);
    return ok();
  });

  script("/client.quickreg.php", [&accounts](Fields& query) {
    const Text& device = query["deviceudid"];
    if (device.empty()) return fail(1);
    if (Account* known = accounts.findDevice(device))
      return ok({"2", std::to_string(known->id), known->name, "", "0", ""});
    Text name = "guest" + randomDigits(8), password = randomDigits(12);
    Account* account = accounts.add(name, password);
    if (!account) return fail(2);
    account->device = device;
    return ok({"1", std::to_string(account->id), name, password});
  });
  script("/client.reg.php", [&accounts](Fields& query) {
    if (!isName(query["username"]) || !isPassword(query["password"])) return fail(1);
    Account* account = accounts.add(query["username"], query["password"]);
    return account ? ok({std::to_string(account->id)}) : fail(2);
  });
  script("/client.userverify.php", [&accounts](Fields& query) {
    if (!isName(query["username"])) return fail(1);
    return accounts.find(query["username"]) ? fail(2) : ok();
  });
  script("/client.modpwd.php", [&accounts](Fields& query) {
    if (!isPassword(query["newpassword"])) return fail(1);
    Account* account = accounts.find(query["username"]);
    if (!account) return fail(-1);
    if (account->password != query["password"]) return fail(-2);
    if (account->password == query["newpassword"]) return fail(-3);
    account->password = query["newpassword"];
    return ok();
  });

  script("/client.fbreg.php", [&accounts](Fields& query) {
    if (query["fbid"].empty()) return fail(1);
    Account& account = accountOf(accounts, "fb_" + query["fbid"]);
    return ok({std::to_string(account.id), account.name, account.token});
  });
  script("/client.apreg.php", [&accounts](Fields& query) {
    if (query["apid"].empty()) return fail(1);
    Account& account = accountOf(accounts, "ap_" + query["apid"]);
    return ok({std::to_string(account.id), account.name, account.token});
  });
  script("/client.thirdreg.php", [&accounts](Fields& query) {
    if (query["thirdaccount"].empty()) return fail(1);
    Account& account = accountOf(accounts, "tap_" + query["thirdaccount"]);
    return ok({std::to_string(account.id), account.name, account.password});
  });
  script("/client.thirdcheckbind.php", [&accounts](Fields& query) {
    Account* account = accounts.find(std::atoi(query["userid"].c_str()));
    if (!account) return fail(2);
    return ok({account->mail.empty() ? "0" : "1", account->mail});
  });

  script("/local.changeuserstatus.php", [&accounts, &realm](Fields& query) {
    if (!isSigned(query, {"timestamp", "userid", "ip", "gameid", "serverid", "action"}, realm.requestKey))
      return fail(1);
    Account* account = accounts.find(std::atoi(query["userid"].c_str()));
    if (!account) return fail(2);
    if (account->isClosed) return fail(3);
    account->isClosed = query["action"] == "disable";
    return account->isClosed ? ok({"1"}) : fail(4);
  });
  script("/local.faceid.php", [&accounts, &realm](Fields& query) {
    if (!isSigned(query, {"timestamp", "idcard", "gameid", "userid"}, realm.requestKey)) return fail(1);
    Account* account = accounts.find(std::atoi(query["userid"].c_str()));
    if (!account) return fail(2);
    if (query["name"].empty()) return fail(3);
    return certify(*account, query["idcard"]) ? ok({"1"}) : fail(4);
  });
  web.on("/idVerification/verification", [&accounts](const WebRequest& request) {
    auto field = [&](const Text& name) {  // {'uid':5,'name':...}
      std::size_t at = request.body.find("'" + name + "':");
      const Text rest = at == Text::npos ? "" : request.body.substr(at + name.size() + 3);
      return rest.substr(0, rest.find_first_of(",}"));
    };
    Account* account = accounts.find(std::atoi(field("uid").c_str()));
    bool isGood = account && certify(*account, field("idCard"));
    const char* words = isGood ? "Thank you. Your name is confirmed. | 实名认证成功。"
                               : "This number belongs to no identity card. | 身份证号码无效。";
    return writeJson(Value::table(
        {{"errorCode", isGood ? "0" : "2"}, {"msg", inLanguage(account ? account->language : "", words)}}));
  });

  // ---- what a player does to his account from within the game

  server.on(PlayerCGMessage::CG_QUICKER_BIND, [&accounts](Session& player, const Text& quick, const Text&,
                                                          const Text& name, const Text& password) {
    Account* account = accounts.find(quick);
    Account* other = accounts.findToken(name);  // of somebody who vouches for him
    if (!other) other = accounts.find(name);
    const char* problem =
        !account || account != player.account ? "This is not a guest's account. | 这不是游客账号。"
        : !other                              ? "There is no such account. | 该账号不存在。"
        : other->token != name && other->password != password ? "The password is wrong. | 密码错误。"
        : !other->roles.empty() ? "This account has lords of its own. | 该账号已有角色。"
                                : nullptr;
    if (problem)
      return player.send(PlayerGCMessage::GC_QUICKER_BIND_RESULT,
                         {.success = 0, .message = say(player, problem)});
    other->roles.splice(other->roles.end(), account->roles);
    account->device.clear();
    player.account = other;
    player.send(PlayerGCMessage::GC_QUICKER_BIND_RESULT, {.success = 1});
  });
  server.on(BindingCGMessage::CG_BINDING, [&accounts](Session& player, const Text& mail,
                                                      const Text& password) {
    using BindingGCMessage::GC_BINDING;
    if (!player.account || !isName(mail) || !isPassword(password))
      return player.send(
          GC_BINDING,
          {.email = mail,
           .success = 0,
           .tips = sayInAnswer("This address or password cannot be used. | 该邮箱或密码不可用。")});
    if (accounts.find(mail))
      return player.send(
          GC_BINDING,
          {.email = mail, .success = 0, .tips = sayInAnswer("This address is taken. | 该邮箱已被使用。")});
    player.account->mail = player.account->name = mail;
    player.account->password = password;
    player.send(GC_BINDING, {.email = mail, .success = 1});
  });
  server.on(PlayerCGMessage::CG_DELETE_USER,
            [](Session& player, const Text&, const Text&, const Text& extra) {
              if (!player.account) return;
              const Text password =
                  parseJson(extra).value_or(Value())["password"].toText();  // none: it was not asked for
              if (!password.empty() && password != player.account->password)
                return player.send(PlayerGCMessage::GC_FAILED_MSG,
                                   {.message = sayInAnswer("The password is wrong. | 密码错误。")});
              player.account->isClosed = true;
              player.account->device.clear();
              player.send(PlayerGCMessage::GC_LOGIN_FAILED,
                          {.message = sayInAnswer("This account was closed. | 该账号已注销。")});
              player.hangUp();
            });
}

}  // namespace realm
