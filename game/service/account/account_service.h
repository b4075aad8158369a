#pragma once
#include <span>

#include "engine/net/load.h"
#include "game/component/words.h"

namespace game {
using namespace framework;

// What the account service said: a text of fields between colons, the first of them "ok" or "fail".
class AccountReply {
 public:
  enum class Kind { Ok, Fail, Unreadable, IoError, SecurityError };
  explicit AccountReply(const Answer& answer);

  bool isOk() const { return kind == Kind::Ok; }
  std::size_t count() const { return fields_.size(); }
  const Text& field(std::size_t number) const;   // from 1; empty when there is none
  const Text& code() const { return field(2); }  // of a failure
  Kind kind;
  Text text;

 private:
  List<Text> fields_;
};

// What the player hears when a request fails; an empty key says nothing.
struct AccountTexts {
  struct Code {
    std::string_view code, key;
  };
  std::span<const Code> codes;
  std::string_view ioError = {}, securityError = {};
  std::string_view otherCode = "system.systemError.@text";
  std::string_view unreadable = "system.returnError.@text";

  Text of(const AccountReply& reply) const;
  void bubble(const AccountReply& reply) const;
};

// The web service that keeps the operator's accounts.
//   AccountService::ask(this, "client.userverify.php", {{"username", name}}, &Dialog::onVerified);
class AccountService {
 public:
  // Fields whose values never reach the log are known by their names.
  template <class O, class F>
  static LoadId ask(O* owner, std::string_view script, const Fields& fields, F onReply) {
    return send(*owner, address(script, getKeyValue(fields)),
                ownedCallable<void, const AccountReply&>(owner, std::move(onReply)));
  }

  static Owner& always();  // of requests that outlive every view

  static Text platformUrl();  // both are read once and kept
  static Text gameId();
  static Text fValue();  // of the channel that this client came by

  static Text now();                                                        // in whole seconds
  static Text getKeyValue(const Fields& fields, const Text& time = now());  // the query
  static Text address(std::string_view script, const Text& query);
  static LoadId send(Owner& owner, Text address, std::function<void(const AccountReply&)> onReply);

  // In small hexadecimal digits; none when this client was built without the key, and a line in the log.
  static std::optional<Text> sign(std::string_view script, std::initializer_list<std::string_view> parts);
};

}  // namespace game
