/*
 * Keeps a password for each player, which has to be entered once per session before guarded
 * actions go on. Other features ask asksForLock(), while the handlers set, open, change and remove
 * the lock, each by way of knows() and finish(). A lock without a password counts as open.
 */
#include "realm/features/social/passwordProtect/lock.h"

#include "game/net/message/lock.h"
#include "realm/features/social/security/challenge.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The password lock guards what is dear. Who misses it three times gets the security challenge.

namespace realm {
namespace {
using namespace LockCGMessage;

struct Lock {
  Text password;
  bool isGiven = false;  // entered in this session
  i32 misses = 0;
};
Lock& lockOf(Session& player) { return kept<Lock>(player, "lock"); }

// A miss has side effects: the player is told, and the miss is counted. The 3rd, 6th and each
// further third miss bring the challenge, so call this once per request.
bool knows(Session& player, const Text& password) {
  Lock& lock = lockOf(player);
  if (password == lock.password) return true;
  tell(player, "The password is wrong. | 密码错误。");
  if (++lock.misses % 3 == 0) challenge(player);
  return false;
}

void finish(Session& player, const Text& password, bool isGiven, const char* words) {
  // Replaces the whole lock, which also puts misses back to 0.
  lockOf(player) = {password, isGiven};
  player.send(LockGCMessage::GC_LOCK_CLOSE_PANEL, {});
  tell(player, words);
}

void showLock(Session& player) {
  player.send(LockGCMessage::GC_LOCK_PANEL,
              {.state = !lockOf(player).password.empty(), .isAuthorized = lockOf(player).isGiven});
}

}  // namespace

bool asksForLock(Session& player) {
  if (lockOf(player).password.empty() || lockOf(player).isGiven) return false;
  // The panel goes out from here, so a caller that gets true only has to stop.
  showLock(player);
  return true;
}

ANSWERS {
  server.helps[82] = {
      "The lock is a password of eight digits, apart from that of your account. | "
      "安全锁是独立于账号密码的8位数字密码。",
      "You are asked for it before you sell superior weapons, or gear that is crimson or better. | "
      "出售神兵或赤焰以上装备前需要输入。",
      "Once you have given it, it stays open until you leave the game. | 解锁后，在退出游戏前无需再次输入。"};
  server.entered.add(&server, [](Session& player) { lockOf(player).isGiven = false; });
  server.on(CG_LOCK_PANEL, showLock);
  server.on(CG_LOCK_PASSOWRD, [](Session& player, const Text& password) {
    // A new lock starts closed, so the next guarded sale asks for the password even in this
    // session.
    if (knows(player, "")) finish(player, password, false, "The lock is set. | 安全锁已设置。");
  });
  server.on(CG_LOCK_AUTHORIZE, [](Session& player, const Text& password) {
    if (knows(player, password)) finish(player, password, true, "The lock is open. | 已解锁。");
  });
  server.on(CG_LOCK_UPDATE_PASSOWRD, [](Session& player, const Text& old, const Text& password) {
    // The old password has just been given, so the lock stays open under the new one.
    if (knows(player, old)) finish(player, password, true, "Your password has been changed. | 密码已修改。");
  });
  server.on(CG_LOCK_SHUTDOWN, [](Session& player, const Text& password) {
    if (knows(player, password)) finish(player, "", false, "The lock has been removed. | 安全锁已关闭。");
  });
}

}  // namespace realm
