#pragma once
#include <span>

#include "engine/net/load.h"
#include "game/base/words.h"

namespace game {
using namespace framework;

// A response of the account service: fields separated by colons, the first of which is "ok" or "fail".
class AccountReply {
 public:
  enum class Kind { Ok, Fail, Unreadable, IoError, SecurityError };
  explicit AccountReply(const Answer& answer);

  bool isOk() const { return kind == Kind::Ok; }
  std::size_t count() const { return fields_.size(); }
  const Text& field(std::size_t number) const;   // counted from 1; empty if it does not exist
  const Text& code() const { return field(2); }  // the error code
  Kind kind;
  Text text;

 private:
  List<Text> fields_;
};

// The messages for failed requests; an empty key shows none.
struct AccountTexts {
  struct Code {
    std::string_view code, key;
  };
  std::span<const Code> codes;
  std::string_view ioError = {}, securityError = {};
  std::string_view otherCode = "system.systemError";
  std::string_view unreadable = "system.returnError";

  Text of(const AccountReply& reply) const;
  void bubble(const AccountReply& reply) const;
};

// The web service that manages the operator's accounts.
//   AccountService::ask(this, "client.userverify.php", {{"username", name}}, &Dialog::onVerified);
class AccountService {
 public:
  // Values of secret fields are not logged; they are recognised by their names.
  template <class O, class F>
  static LoadId ask(O* owner, std::string_view script, const Fields& fields, F onReply) {
    return send(*owner, address(script, getKeyValue(fields)),
                ownedCallable<void, const AccountReply&>(owner, std::move(onReply)));
  }

  static Owner& always();  // owner for requests that must outlive views

  static Text platformUrl();  // both are read once
  static Text gameId();
  static Text fValue();  // id of the channel from which this client was installed

  static Text now();                                                        // in seconds
  static Text getKeyValue(const Fields& fields, const Text& time = now());  // the query string
  static Text address(std::string_view script, const Text& query);
  static LoadId send(Owner& owner, Text address, std::function<void(const AccountReply&)> onReply);

  // Returns the signature in lower-case hexadecimal digits. Empty, with a log line, if this client was built
  // without the key.
  static std::optional<Text> sign(std::string_view script, std::initializer_list<std::string_view> parts);
};

}  // namespace game
