/*
 * Copies the login data between the fields of LoginModelLocator and a stored record of keys and
 * values. Tables pair keys with member pointers, and load() and save() walk the same tables, so a
 * new row is handled in both directions. Secrets pass through readSecret() and writeSecret(),
 * which encrypt them in the record. The daily flags are stored as date stamps, which contain the
 * account's name and server, so load() has to restore the account before it compares them.
 */
#include "game/model/login_model_locator.h"

#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "engine/store/secrets.h"
#include "framework/logger/log.h"

namespace game {
namespace {

using Login = LoginModelLocator;
template <class T>
struct Stored {
  const char* key = nullptr;
  T Login::*field;
};

constexpr Stored<Text> TEXTS[] = {
    {"userName", &Login::userName},         {"userServer", &Login::userServer},
    {"userServerId", &Login::userServerId}, {"quickUserName", &Login::quickUserName},
    {"platformUid", &Login::platformUid},   {"bindMail", &Login::bindMail},
    {"consumes", &Login::consumes}};
constexpr Stored<Text> SECRETS[] = {
    {"userPassword", &Login::userPassword}, {"quickUserPassword", &Login::quickUserPassword},
    {"bindPassword", &Login::bindPassword}, {"fbToken", &Login::fbToken},
    {"realName", &Login::realName},         {"IdNumber", &Login::IdNumber},
    {"phoneNum", &Login::phoneNum}};
constexpr Stored<i32> NUMBERS[] = {{"isTH", &Login::isTH},
                                   {"isAutoSellSelect", &Login::isAutoSellSelect},
                                   {"autoBattleBtnCount", &Login::autoBattleBtnCount},
                                   {"quickBattleBtnCount", &Login::quickBattleBtnCount},
                                   {"helpBattleBtnCount", &Login::helpBattleBtnCount},
                                   {"selectedRoleIndex", &Login::selectedRoleIndex}};
// The members are spread over a base and a derived class, which structured bindings cannot unpack,
// so the loops over FLAGS name them. With isText, save() writes the text "1" or "0" instead of a
// number; load() compares the text form in both cases.
struct StoredFlag : Stored<bool> {
  bool otherwise = false;  // value if nothing is stored
  bool isText = false;
};
constexpr StoredFlag FLAGS[] = {{{"isQuickUser", &Login::isQuickUser}, false, true},
                                {{"isThirdLogin", &Login::isThirdLogin}, false, true},
                                {{"isBindMail", &Login::isBindMail}},
                                {{"isMovieClear", &Login::isMovieClear}},
                                {{"isAutoSell", &Login::isAutoSell}},
                                {{"isFacebook", &Login::isFacebook}},
                                {{"isAppleLogin", &Login::isAppleLogin}},
                                {{"isPrayCheck", &Login::isPrayCheck}},
                                {{"showChatBubble", &Login::showChatBubble}, true},
                                {{"showSecretaryBubble", &Login::showSecretaryBubble}, true},
                                {{"isShowWashEffect", &Login::isShowWashEffect}, true}};
// Their values are not stored: save() writes today's stamp, and load() sets a flag if the stored
// stamp differs.
constexpr Stored<bool> ONCE_A_DAY[] = {{"shanghuiPopinMain", &Login::shanghuiPopinMain},
                                       {"shilianPopinMain", &Login::shilianPopinMain}};

// Marks encrypted secrets. Earlier versions stored them unencrypted and without this mark.
constexpr std::string_view SEALED = "sealed:";
// Text without the mark is returned unchanged; marked text that cannot be decrypted gives an empty
// secret.
Text readSecret(const Text& stored) {
  if (!stored.starts_with(SEALED)) return stored;
  return Secrets::open(std::string_view(stored).substr(SEALED.size())).value_or("");
}
// Encrypting the same text again gives another result. An unchanged secret therefore keeps its stored form,
// so that it does not overwrite what another client has stored.
void writeSecret(Value& data, const char* key, const Text& secret) {
  // Unmarked text is encrypted at the next save even if the secret is the same.
  const Text stored = data[key].toText();
  if (secret.empty())
    data.set(key, "");
  else if (!stored.starts_with(SEALED) || readSecret(stored) != secret)
    data.set(key, Text(SEALED) + Secrets::seal(secret));
}

}  // namespace

void LoginModelLocator::load(const Value& data) {
  for (auto [key, field] : TEXTS) this->*field = data[key].toText();
  for (auto [key, field] : SECRETS) this->*field = readSecret(data[key].toText());
  for (auto [key, field] : NUMBERS) this->*field = data[key].toInt();
  // has() separates a missing key from a stored 0: showChatBubble is true without an entry, but
  // false if 0 was stored.
  for (const StoredFlag& flag : FLAGS)
    this->*flag.field = data.has(flag.key) ? data[flag.key].toText() == "1" : flag.otherwise;

  // Earlier versions stored the account that the guest was being bound to beside him.
  if (Text binding = data["bindingName"].toText(); !binding.empty() && isGuest())
    setAccount(binding, readSecret(data["bindingPassword"].toText()));

  keptPasswords_ = data["passwords"].isTable() ? data["passwords"] : Value::table();
  certUserId.reset();
  if (Text certified = data["certUserId"].toText(); !certified.empty()) certUserId = certified;
  servers = data["servers"].toText();
  serverArr = fromValue<List<Text>>(parseJson(servers).value_or(Value()));
  Log::log(this, "load isThirdLogin:", isThirdLogin);
  // Must follow the restoring of the account, because today() uses userName and userServer, and
  // the old binding above may have changed the name.
  for (auto [key, field] : ONCE_A_DAY) set(this->*field, data[key].toText() != today());
}

void LoginModelLocator::save(Value& data) {
  // The text is rebuilt from serverArr, so a change made only to servers is lost.
  servers = writeJson(toValue(serverArr));
  data.set("servers", servers);
  data.set("passwords", keptPasswords_);
  data.set("certUserId", certUserId.value_or(""));
  for (auto [key, field] : TEXTS) data.set(key, this->*field);
  for (auto [key, field] : SECRETS) writeSecret(data, key, this->*field);
  // Removed so that the next load() does not apply the old binding again.
  for (const char* old : {"bindingName", "bindingPassword", "isBindingAsked"}) data.erase(old);
  for (auto [key, field] : NUMBERS) data.set(key, this->*field);
  for (const StoredFlag& flag : FLAGS) {
    bool isSet = this->*flag.field;
    data.set(flag.key, flag.isText ? Value(isSet ? "1" : "0") : Value(isSet ? 1 : 0));
  }
  // Written whatever the flags are: after a save, the same account and server load them as false
  // for the rest of the day.
  for (auto [key, field] : ONCE_A_DAY) data.set(key, today());
}

void LoginModelLocator::setAccount(const Text& name, const Text& password) {
  // A caller that needs one of these marks has to set it after this call.
  isFacebook = isAppleLogin = isTaptapLogin = false;
  userName = name;
  userPassword = password;
}

bool LoginModelLocator::isGuest() const {
  // Matching names are not enough: after a token login, userName may still hold the guest's name.
  return isQuickUser && userName == quickUserName && !hasToken() && !isTaptapLogin;
}
bool LoginModelLocator::keepsGuest() const { return isQuickUser && !isGuest(); }

void LoginModelLocator::keepPassword(const Text& name, const Text& password) {
  keptPasswords_ = keptPasswords_.clone();  // copied, because the store compares with its former content
  writeSecret(keptPasswords_, name.c_str(), password);
}

Text LoginModelLocator::keptPassword(const Text& name) const {
  return readSecret(keptPasswords_[name].toText());
}

// An entry may be an address or an id, so both are removed before the insertion. With the id "7",
// the address "a" and the history "5", "a", "7", the result is "7", "5".
void LoginModelLocator::addServer() {
  std::erase_if(serverArr, [this](const Text& entry) {
    return entry == userServer || (!userServerId.empty() && entry == userServerId);
  });
  serverArr.insert(serverArr.begin(), userServerId.empty() ? userServer : userServerId);
}

Text LoginModelLocator::today() const {
  auto date = Clock::localDate();
  // For example "3/7_lord_s1" on 7 March. Another account or server gives another stamp and so
  // sets the daily flags again.
  return std::to_string(date.month) + "/" + std::to_string(date.day) + "_" + userName + "_" + userServer;
}

}  // namespace game
