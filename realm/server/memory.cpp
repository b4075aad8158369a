/*
 * Rebuilds the realm by feeding a log of sealed events through the same server calls that live
 * clients cause. The constructor locks the folder, loads the log, sets the clock to manual and
 * seeds the random generator, so it has to run before a Realm draws its first secret. recall()
 * then replays the events and only afterwards connects the handlers that append new ones. Without
 * the lock, file_ stays -1 and write() does nothing.
 */
#include "realm/server/memory.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/random.h"
#include "engine/store/secrets.h"

namespace realm {
namespace {

Memory* current = nullptr;

// Returns a hash of the role's main values. A replay that produces another hash has changed the role.
u32 markOf(const Session& player) {
  if (!player.isHere() || !player.isInGame()) return 0;
  u32 mark = 2'166'136'261;
  // Each number is mixed into the result so far, so the order counts too: the same heroes in
  // another order give another hash.
  auto add = [&](i32 number) { mark = (mark ^ static_cast<u32>(number)) * 16'777'619; };
  using namespace RoleProperties;
  for (i32 key : {ROLEBASE_LEVEL, ROLEBASE_SILVER, ROLEBASE_GOLDOFGIFT, ROLEBASE_GOLDOFCHARGE})
    add(player.number(key));
  for (const Hero& hero : player.role().heroes) add(hero.heroID), add(hero.level);
  // 0 means that there was no role to hash, and recall() skips such marks. A real hash of 0
  // therefore becomes 1.
  return std::max(mark, 1u);
}

void writeLong(ByteBuffer& to, ByteView bytes) {
  to.writeI32(static_cast<i32>(bytes.size()));
  to.writeBytes(bytes);
}
ByteView readLong(ByteReader& from) { return from.readBytes(from.readU32()); }

}  // namespace

Memory::Memory(const File& folder, u32 seed) : past_(folder.resolve("past")), now_(Clock::now()) {
  current = this;
  folder.makeFolder();
  folder_ = ::open(folder.path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  // The lock lasts as long as folder_ is open. LOCK_NB makes a second process fail here at once
  // instead of waiting.
  if (folder_ >= 0 && ::flock(folder_, LOCK_EX | LOCK_NB) == 0) {
    // Reads before opening for appending, because read() also rewrites the file through compact().
    read();
    file_ = ::open(past_.path().c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
  }
  // The replay starts at the time of the first event, not at the present; recall() moves the clock
  // on from there.
  Clock::useManual(events_.empty() ? now_ : events_.front().time);
  if (events_.empty()) {
    ByteBuffer first;
    first.writeI32(static_cast<i32>(seed));
    write(Kind::Begun, first);
    // Added here as well, because write() stores nothing without a file and the seed is read from
    // the first event in either case.
    events_.push_back({Kind::Begun, now_, Bytes(first.view().begin(), first.view().end())});
  }
  seedRandom(ByteReader(events_.front().what).readU32());
}

Memory::~Memory() {
  // The folder is closed last, so the lock is held until the log is closed.
  for (int file : {file_, folder_})
    if (file >= 0) ::close(file);
  current = nullptr;
}

// Each line contains the events of a period. The last line may be incomplete when the realm was terminated
// while writing.
void Memory::read() {
  const Bytes bytes = past_.readAll().value_or(Bytes());
  for (std::string_view lines = textOf(bytes); !lines.empty();) {
    const std::string_view line = lines.substr(0, lines.find('\n'));
    lines.remove_prefix(std::min(lines.size(), line.size() + 1));
    const auto opened = Secrets::open(line);
    // Stops at the first line that cannot be opened. Later events would build on ones that are
    // lost.
    if (!opened) break;
    ByteReader reader(bytesOf(*opened));
    while (reader.bytesAvailable() > 0) {
      const auto kind = static_cast<Kind>(reader.readI8());
      const auto time = static_cast<i64>(reader.readU64());
      const ByteView what = readLong(reader);
      if (!reader.failed()) events_.push_back({kind, time, Bytes(what.begin(), what.end())});
    }
  }
  // A log without its seed cannot be replayed, so it is dropped, and compact() then empties the
  // file.
  if (!events_.empty() && events_.front().kind != Kind::Begun) events_.clear();
  // Must run before the secrets are taken out of events_, or the rewritten file would lack them at
  // the next start.
  compact();
  std::erase_if(events_, [this](const Event& event) {
    if (event.kind != Kind::Secret) return false;
    secrets_.emplace_back(textOf(event.what));
    return true;
  });
}

// Writes all events as one line, which is read about a hundred times faster than one line per event.
void Memory::compact() const {
  ByteBuffer all;
  for (const Event& event : events_) {
    all.writeI8(static_cast<i32>(event.kind));
    all.writeU64(static_cast<u64>(event.time));
    writeLong(all, event.what);
  }
  past_.writeAll(events_.empty() ? Text() : Secrets::seal(textOf(all.view())) + "\n");
}

void Memory::write(Kind kind, ByteView what) {
  if (file_ < 0) return;
  ByteBuffer event;
  event.writeI8(static_cast<i32>(kind));
  event.writeU64(static_cast<u64>(Clock::now()));
  writeLong(event, what);
  const Text line = Secrets::seal(textOf(event.view())) + "\n";
  // A partial write counts as a failure too, since it leaves an incomplete line.
  if (::write(file_, line.data(), line.size()) == std::ssize(line)) return;
  note("The realm can no longer write down what happens: the next start will not know it");
  ::close(std::exchange(file_, -1));  // the log would have a gap, so nothing after it could be replayed
}

bool Memory::recall(Realm& realm) {
  server_ = &realm.server;
  // Later requests overwrite the entry, so only the last comparison of each role decides. Sessions
  // outside the game share the null key.
  std::map<const Role*, bool> isSame;  // whether the role matched its hash after its last request
  for (const Event& event : events_) {
    forgetWhoLeft();  // at once, because pending timers of that session must not run any more
    // Moves the clock by the difference: with the clock at 4200, an event at 5000 advances it by
    // 800 milliseconds.
    Clock::advance(event.time - Clock::now());
    ByteReader what(event.what);
    if (event.kind == Kind::Visited) {
      WebRequest request{.path = Text(textOf(readLong(what)))};
      request.body = textOf(readLong(what));
      while (what.bytesAvailable() > 0) {
        Text name(textOf(readLong(what)));
        request.query[name] = textOf(readLong(what));
      }
      realm.web.answer(request);
      continue;
    }
    const i32 number = event.kind == Kind::Begun ? 0 : what.readI32();
    // Restores the logged number, so that onCame() continues after the highest one and does not
    // reuse it.
    if (event.kind == Kind::Came) guests_[lastGuest_ = number] = &server_->welcome();
    const auto guest = guests_.find(number);
    if (guest == guests_.end()) continue;
    // Holds the session while it is handled, independently of its entry in guests_.
    const Ref<Session> player = guest->second;
    if (event.kind == Kind::Left) {
      player->hangUp();
    } else if (event.kind == Kind::Asked && player->isHere()) {
      const i32 id = what.readI32();
      const u32 mark = what.readU32();
      server_->hear(*player, id, what.readBytes(what.bytesAvailable()));
      if (mark != 0) isSame[player->isInGame() ? &player->role() : nullptr] = mark == markOf(*player);
    }
  }
  events_.clear();
  forgetWhoLeft();
  // Returns before the handlers are connected, so a realm that failed to replay adds nothing to
  // the log.
  if (std::ranges::any_of(isSame, [](const auto& lord) { return !lord.second; })) return false;

  // Connected only now, because otherwise the replay would log its own events a second time.
  server_->came.add(this, &Memory::onCame);
  server_->heard.add(this, &Memory::onHeard);
  server_->left.add(this, &Memory::onLeft);
  realm.web.answered.add(this, &Memory::onVisited);
  // These clients were still connected when the realm ended.
  while (!server_->sessions().empty()) Ref(server_->sessions().back())->hangUp();
  // Comes after hanging up, so that onLeft() logs those sessions with the time of the last event
  // and not of this start.
  Clock::advance(now_ - Clock::now());
  return true;
}

// Logged secrets are handed out oldest first, and new ones are drawn and logged once these are
// used up. This works only if a replay asks for secrets in the same order as the first run.
Text Memory::secret(int digits) {
  if (!current) return secretDigits(digits);
  if (!current->secrets_.empty()) {
    Text again = std::move(current->secrets_.front());
    current->secrets_.erase(current->secrets_.begin());
    return again;
  }
  Text fresh = secretDigits(digits);
  current->write(Kind::Secret, bytesOf(fresh));
  return fresh;
}

void Memory::onCame(Session& session) {
  guests_[++lastGuest_] = &session;
  ByteBuffer what;
  what.writeI32(lastGuest_);
  write(Kind::Came, what);
}

void Memory::onHeard(Session& session, i32 id, ByteView body) {
  const auto guest =
      std::ranges::find(guests_, &session, [](const auto& entry) { return entry.second.get(); });
  if (guest == guests_.end()) return;
  ByteBuffer what;
  what.writeI32(guest->first);
  what.writeI32(id);
  // Logged with the request so that recall() can compare it with the hash after replaying that
  // request.
  what.writeI32(static_cast<i32>(markOf(session)));
  what.writeBytes(body);
  write(Kind::Asked, what);
  // Also removes a session that this request disconnected, because onLeft() returns early in that
  // case.
  forgetWhoLeft();
}

void Memory::onLeft(Session& session) {
  const auto guest =
      std::ranges::find(guests_, &session, [](const auto& entry) { return entry.second.get(); });
  if (guest == guests_.end()) return;
  ByteBuffer what;
  // The disconnect is caused by a request, and replaying that request repeats it.
  if (server_->isHearing()) return;
  what.writeI32(guest->first);
  write(Kind::Left, what);
  forgetWhoLeft();
}

void Memory::forgetWhoLeft() {
  std::erase_if(guests_, [](const auto& entry) { return !entry.second->isHere(); });
}

void Memory::onVisited(const WebRequest& request) {
  ByteBuffer what;
  writeLong(what, bytesOf(request.path));
  writeLong(what, bytesOf(request.body));
  // The pairs need no count: they come last, and recall() reads until the event ends.
  for (const auto& [name, value] : request.query)
    writeLong(what, bytesOf(name)), writeLong(what, bytesOf(value));
  write(Kind::Visited, what);
}

}  // namespace realm
