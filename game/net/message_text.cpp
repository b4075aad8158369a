/*
 * Turns the bytes of a message into a line for the log by walking the text of its declaration in
 * step with a byte reader. Reading does all the work in its constructor; text() and misfit() only
 * report what it found. Secrets are masked on the way, by field name, by family and, inside JSON,
 * by entry name. Both public functions look up the layout by number and are handed to
 * messageWatch() when the statics are initialized.
 */
#include "game/net/message_text.h"

#include <set>

#include "engine/codec/json.h"
#include "engine/core/bytes.h"
#include "engine/core/utf8.h"
#include "framework/logger/log.h"
#include "framework/net/socket/message_watch.h"
#include "game/net/message_name.h"

namespace game {
using namespace framework;
namespace {

// Secret are the texts of fields, and the entries of extras, whose names contain one of these words...
constexpr std::string_view SECRETS[] = {
    "password", "passwd",      "pwd",        "token",    "cookie",      "secret",      "signature",
    "session",  "idcard",      "passport",   "realname", "phone",       "mobile",      "email",
    "birth",    "account",     "deviceuuid", "udid",     "idfa",        "imei",        "devicemac",
    "openid",   "bindingcode", "userid",     "username", "platformuid", "purchasedata"};
// ...or are one of these names...
constexpr std::string_view SECRET_NAMES[] = {"sign", "sid", "uid", "key", "code", "ip", "idno"};
// ...and all plain texts in the families that log in, identify the player or pay: there the log shows only
// extras in JSON and the markup that the player reads.
constexpr std::string_view SECRET_FAMILIES[] = {"player", "charge", "kakao", "binding", "lock"};
constexpr std::string_view HIDDEN = "***";

struct Layout {
  i32 id;
  std::string_view family, fields;  // as declared: "i32 id, List<Markup> descs"
};
struct RecordLayout {
  std::string_view name, fields;
};
constexpr Layout MESSAGES[] = {
#define RECORD(NAME, FIELDS)
#define MESSAGE(ID, FAMILY, FIELDS) {ID, FAMILY, FIELDS},
#include "layouts.inc"  // made by the build
#undef MESSAGE
#undef RECORD
};
constexpr RecordLayout RECORDS[] = {
#define RECORD(NAME, FIELDS) {#NAME, FIELDS},
#define MESSAGE(ID, FAMILY, FIELDS)
#include "layouts.inc"
#undef MESSAGE
#undef RECORD
};

// Lowers ASCII letters first, because the lists are in lower case. "userToken" is caught by the
// part "token", while "sid" must match as a whole, so "side" stays visible.
bool isSecret(std::string_view name) {
  Text lower(name);
  std::ranges::transform(lower, lower.begin(),
                         [](char c) { return c >= 'A' && c <= 'Z' ? c + ('a' - 'A') : c; });
  return std::ranges::find(SECRET_NAMES, lower) != std::end(SECRET_NAMES) ||
         std::ranges::any_of(SECRETS, [&](std::string_view part) { return lower.find(part) != Text::npos; });
}

// Declared ahead because the two overloads call each other: a text may hold JSON whose entries are
// again texts with JSON.
Text withoutSecrets(const Text& text);

// A number of up to six digits is a count of tokens or the key of an attribute.
bool isCount(const Value& value) {
  return value.kind() == Value::Kind::Bool ||
         (value.kind() == Value::Kind::Int && std::abs(value.toNumber()) < 1'000'000);
}
Value withoutSecrets(const Value& value) {
  if (value.isTable()) {
    Value shown = Value::table();
    // A secret entry is masked whole, even if it is a table or a list. {"token": 5} passes as a
    // count, but {"token": "5"} is masked.
    for (const auto& [name, entry] : value.entries())
      shown.set(name, isSecret(name) && !isCount(entry) ? Value(Text(HIDDEN)) : withoutSecrets(entry));
    return shown;
  }
  if (value.isList()) {
    Value shown = Value::list();
    for (const Value& item : value.items()) shown.append(withoutSecrets(item));
    return shown;
  }
  return value.kind() == Value::Kind::Text ? Value(withoutSecrets(value.toText())) : value;
}
bool mayBeJson(const Text& text) { return text.starts_with('{') || text.starts_with('['); }
// JSON is parsed, masked and written anew, so its spacing may differ from what was received. A
// text that only begins like JSON goes on to the test for an address.
Text withoutSecrets(const Text& text) {
  if (mayBeJson(text))
    if (const std::optional<Value> json = parseJson(text)) return writeJson(withoutSecrets(*json));
  // The query of an address often holds a token.
  const std::size_t query = text.find("://") == Text::npos ? Text::npos : text.find('?');
  return query == Text::npos ? text : text.substr(0, query + 1) + Text(HIDDEN);
}

// Reads a body by the text of its declaration.
class Reading {
 public:
  Reading(const Layout& layout, ByteView body)
      : in_(body),
        size_(body.size()),
        isSecretFamily_(std::ranges::find(SECRET_FAMILIES, layout.family) != std::end(SECRET_FAMILIES)) {
    readFields(layout.fields, {});
  }
  const Text& text() const { return text_; }
  // A body fits only if no read failed and no byte is left. The failure is tested first, since it
  // names the field.
  Text misfit() const {
    const Text length = std::to_string(size_) + " bytes, ";
    if (in_.failed()) return length + "ends at " + end_;
    return in_.bytesAvailable() == 0 ? Text() : length + std::to_string(in_.bytesAvailable()) + " left over";
  }

 private:
  // Takes one field up to ", " and splits it at its last space: "List<Markup> descs" gives the
  // type "List<Markup>" and the name "descs". After a failed read the loop ends, so later fields
  // do not appear.
  void readFields(std::string_view fields, const Text& path) {
    text_ += '{';
    for (bool isFirst = true; !fields.empty() && !in_.failed(); isFirst = false) {
      const std::string_view field = fields.substr(0, fields.find(", "));
      // No separator follows the last field, so the step is capped at what is left; remove_prefix
      // must not go beyond the end.
      fields.remove_prefix(std::min(field.size() + 2, fields.size()));
      const std::size_t space = field.rfind(' ');
      const std::string_view name = field.substr(space + 1);
      text_.append(isFirst ? "" : ", ").append(name).append(": ");
      read(field.substr(0, space), name, path.empty() ? Text(name) : path + "." + Text(name));
    }
    text_ += '}';
  }
  // Peels one layer of the type per call, until a record or a plain type remains. Every branch
  // must consume exactly the bytes of its type, or all later fields are read from the wrong place.
  void read(std::string_view type, std::string_view name, const Text& path) {
    const std::size_t bracket = type.find('<');
    if (type.starts_with("List<")) {
      // Drops the wrapper's name, its bracket and the last character: "List<Ref<A>>" leaves
      // "Ref<A>".
      readList(type.substr(bracket + 1, type.size() - bracket - 2), name, path);
    } else if (bracket != type.npos) {  // Ref and PerWorld are only kept in another way
      read(type.substr(bracket + 1, type.size() - bracket - 2), name, path);
    } else if (const auto record = std::ranges::find(RECORDS, type, &RecordLayout::name);
               record != std::end(RECORDS)) {
      readFields(record->fields, path);
    } else {
      text_ += readPlain(type, name);
    }
    // The innermost call returns first and sets the path, and the outer ones find it filled. So
    // the report says "bonus[1].extraInfo" and not just "bonus".
    if (in_.failed() && end_.empty()) end_ = path;
  }
  void readList(std::string_view type, std::string_view name, const Text& path) {
    constexpr int SHOWN = 50;  // the whole world map would fill the log
    // A negative count is treated as an empty list.
    const int count = std::max<int>(in_.readI16(), 0);
    text_ += '[';
    for (int i = 0; i < count && !in_.failed(); ++i) {
      const std::size_t before = text_.size();
      if (i > 0) text_ += ", ";
      read(type, name, path + "[" + std::to_string(i) + "]");
      // Items from index 50 on are still read, because the next field begins behind them; only
      // their text is cut off again, with its comma. A count of 53 shows 50 items and ", and 3
      // more".
      if (i >= SHOWN) text_.resize(before);
    }
    if (count > SHOWN) text_ += ", and " + std::to_string(count - SHOWN) + " more";
    text_ += ']';
  }
  // Numbers return before the masking below, so a secret name hides only texts. A type that is not
  // listed here, such as Markup or Extra, is read as a text.
  Text readPlain(std::string_view type, std::string_view name) {
    if (type == "i8") return std::to_string(in_.readI8());
    if (type == "bool") return in_.readI8() ? "true" : "false";
    if (type == "i16") return std::to_string(in_.readI16());
    if (type == "i32") return std::to_string(in_.readI32());
    if (type == "float") return Value(in_.readF32()).toText();
    if (type == "Long") return std::to_string(in_.readU64());
    const Text text = madeWhole(in_.readText());
    // Passing here is not enough for an extra: its secret entries are still masked by
    // withoutSecrets() below.
    const bool isShown =
        !isSecretFamily_ || type == "Markup" || (type == "Extra" && mayBeJson(text) && parseJson(text));
    // An empty text is shown even under a secret name, so the log tells that nothing was sent.
    if (!text.empty() && (isSecret(name) || !isShown)) return Text(HIDDEN);
    const Text shown = withoutSecrets(text);
    // Valid JSON is put in as it is; writing it once more would wrap it in quotes and escape its
    // own. Other texts become quoted JSON strings.
    return mayBeJson(shown) && parseJson(shown) ? shown : writeJson(shown);
  }

  ByteReader in_;
  const std::size_t size_;
  const bool isSecretFamily_;
  Text text_;
  Text end_;  // the field at which a short body ends
};

// Once for each message: a client keeps few lines.
void reportMisfit(i32 id, ByteView body) {
  // Never freed, so it can still be used while other statics are destroyed at exit.
  static auto& reported = *new std::set<i32>;
  if (reported.insert(id).second)
    Log::fatal(nullptr, Text(messageName(id)) + " (" + std::to_string(id) +
                            ") is not as declared: " + messageMisfit(id, body));
}

// The constant exists for its initializer: the comma expression installs both functions and then
// yields true.
[[maybe_unused]] const bool isWatching = (messageWatch() = {&messageText, &reportMisfit}, true);

}  // namespace

Text messageText(i32 id, ByteView body) {
  const Text name = messageName(id).empty() ? std::to_string(id) : Text(messageName(id));
  const auto layout = std::ranges::find(MESSAGES, id, &Layout::id);
  // Without a layout only the size can be told, as in "CG_PING of 12 bytes".
  if (layout == std::end(MESSAGES)) return name + " of " + std::to_string(body.size()) + " bytes";
  const Reading reading(*layout, body);
  return name + " " + reading.text() + (reading.misfit().empty() ? "" : " (" + reading.misfit() + ")");
}

// Also empty for a message without a layout, as there is nothing to compare it with.
Text messageMisfit(i32 id, ByteView body) {
  const auto layout = std::ranges::find(MESSAGES, id, &Layout::id);
  return layout == std::end(MESSAGES) ? Text() : Reading(*layout, body).misfit();
}

}  // namespace game
