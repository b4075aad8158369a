#include "game/service/account/account_service.h"

#include "engine/codec/encoding.h"
#include "engine/core/clock.h"
#include "engine/core/utf8.h"
#include "framework/logger/log.h"
#include "game/base/game_config.h"
#include "game/component/managers/tip_manager.h"
#include "game/model/service_manager.h"

namespace game {
namespace {

// Values that are never logged. Signatures are included, because the few possible identity numbers could be
// tried against them.
constexpr std::string_view KEPT_FROM_LOG[] = {"password", "newpassword", "fbtoken", "aptoken",
                                              "name",     "idcard",      "sign"};

Text orNull(const Value& value) { return value.isNone() ? "null" : value.toText(); }

Text forLog(const Text& address) {
  std::size_t query = address.find('?');
  if (query == Text::npos) return address;
  Text shown = address.substr(0, query);
  char joint = '?';
  for (const Text& field : StringUtil::split(address.substr(query + 1), '&')) {
    std::string_view name = std::string_view(field).substr(0, field.find('='));
    bool isKept =
        std::find(std::begin(KEPT_FROM_LOG), std::end(KEPT_FROM_LOG), name) != std::end(KEPT_FROM_LOG);
    shown += joint;
    shown += isKept ? Text(name) + "=" : field;
    joint = '&';
  }
  return shown;
}

}  // namespace

AccountReply::AccountReply(const Answer& answer)
    : text(madeWhole(Text(answer.text()))), fields_(StringUtil::split(text, ':')) {
  const Text& first = field(1);
  kind = !answer           ? answer.isIoError() ? Kind::IoError : Kind::SecurityError
         : first == "ok"   ? Kind::Ok
         : first == "fail" ? Kind::Fail
                           : Kind::Unreadable;
}

const Text& AccountReply::field(std::size_t number) const {
  static const Text none;
  return number <= fields_.size() ? fields_[number - 1] : none;
}

Text AccountTexts::of(const AccountReply& reply) const {
  std::string_view key;
  switch (reply.kind) {
    case AccountReply::Kind::Ok: return {};
    case AccountReply::Kind::Unreadable: key = unreadable; break;
    case AccountReply::Kind::IoError: key = ioError; break;
    case AccountReply::Kind::SecurityError: key = securityError; break;
    case AccountReply::Kind::Fail: {
      auto known =
          std::find_if(codes.begin(), codes.end(), [&](auto& each) { return each.code == reply.code(); });
      key = known == codes.end() ? otherCode : known->key;
    }
  }
  return key.empty() ? Text() : Words::key(key).text();
}

void AccountTexts::bubble(const AccountReply& reply) const {
  if (Text says = of(reply); !says.empty()) TipManager::bubble(says);
}

Owner& AccountService::always() {
  static auto* owner = new Owner;
  return *owner;
}

// Read once; later changes of the service list have no effect.
Text AccountService::platformUrl() {
  static Text kept;
  if (kept.empty()) kept = ServiceManager::getGlobalValueByName("platformDomain").toText();
  return kept;
}
Text AccountService::gameId() {
  static Value kept;
  if (kept.isNone()) kept = ServiceManager::getGlobalValueByName("gameID");
  return orNull(kept);
}
Text AccountService::fValue() { return orNull(ServiceManager::getFValue()); }
Text AccountService::now() { return std::to_string(Clock::now() / 1000); }

Text AccountService::getKeyValue(const Fields& fields, const Text& time) {
  Text query = "timestamp=" + time;
  for (const auto& [name, value] : fields) query += "&" + name + "=" + urlEncode(value, "!*'()");
  return query;
}

Text AccountService::address(std::string_view script, const Text& query) {
  return platformUrl() + Text(script) + "?" + query;
}

LoadId AccountService::send(Owner& owner, Text address, std::function<void(const AccountReply&)> onReply) {
  Log::log(classOf<AccountService>, "[" + forLog(address) + "]");
  return load(
      &owner,
      {.url = std::move(address), .headers = ServiceManager::requestHeaders(), .mostBytes = MOST_TEXT},
      [onReply = std::move(onReply)](Answer& answer) { onReply(AccountReply(answer)); });
}

std::optional<Text> AccountService::sign(std::string_view script,
                                         std::initializer_list<std::string_view> parts) {
  if (GameConfig::requestKey.empty()) {
    Log::warn(classOf<AccountService>, "not asked without a key:", script);
    return {};
  }
  Text joined;
  for (std::string_view part : parts) joined += part;
  return md5(bytesOf(joined + GameConfig::requestKey));
}

}  // namespace game
