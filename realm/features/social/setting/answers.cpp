/*
 * Keeps for each player the set of push types that are switched off, under the key "push". A
 * config request combines that set with the fixed list of notices, and an update message rebuilds
 * the set from the entries that arrive with isNotice false. Since just the silenced types are
 * stored, an empty set means that all notices are on. Closing an account sets a flag on it and
 * confirms this to the client.
 */
#include <set>
#include "engine/store/file.h"
#include "game/net/message/kakao.h"
#include "game/net/message/xingpush.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The server side of the settings: the types of push notifications, and the deletion of an account.

namespace realm {
namespace {
using namespace XingpushCGMessage;

// The position gives the push type id, counted from 1, so "New mail" is 5. Inserting or reordering
// entries would make the kept ids silence other notices.
constexpr const char* NOTICES[] = {"Buildings finished | 建筑完成",
                                   "City under attack | 城池被攻",
                                   "Banquet ready | 宴会恢复",
                                   "Kingdom war | 国战开启",
                                   "New mail | 新邮件",
                                   "Events | 活动开启"};

}  // namespace

ANSWERS {
  using Silenced = std::set<i32>;
  server.on(CG_REQUEST_PUSH_CONFIG, [](Session& player) {
    List<XinGePushConfigInfoData> kinds;
    for (const char* name : NOTICES) {
      const auto id = static_cast<i32>(kinds.size() + 1);
      kinds.push_back({.pushTypeId = id,
                       .isNotice = !kept<Silenced>(player, "push").contains(id),
                       .noticeName = say(player, name)});
    }
    player.send(XingpushGCMessage::GC_PLAYER_PUSH_CONFIG, {.configs = kinds});
  });
  server.on(CG_PLAYER_PUSH_CONFIG_UPDATE, [](Session& player, const List<XinGePushConfigInfoData>& kinds) {
    // The old set is emptied before the loop, so a type that the message leaves out counts as
    // switched on again.
    Silenced& silenced = kept<Silenced>(player, "push") = {};
    for (const XinGePushConfigInfoData& kind : kinds)
      if (!kind.isNotice) silenced.insert(kind.pushTypeId);
  });
  server.on(KakaoCGMessage::CG_TUO_TUI, [](Session& player) {
    player.account->isClosed = true;
    player.send(KakaoGCMessage::GC_GET_TUO_TUI, {});
  });
  web.on("/privacy_brix.html", [](const WebRequest&) {
    return WebAnswer::file(File::application().resolve("pages"), "privacyzolt.html");
  });
}

}  // namespace realm
