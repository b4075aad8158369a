/*
 * Loads packets of battle animations and shares them between those who ask for the same one.
 * BattlePacketManager turns an icon, effect or portrait into a packet address and keeps one Reel
 * per address. The Reel loads its packet asynchronously and fills its clips in the callback, so
 * callers may hold it before there is anything to draw. Portraits find their type in a table
 * shared by all managers, which loadKinds() must have filled first; until then generals use the
 * plainest type.
 */
#include "game/module/battle/playback/reel.h"

#include "engine/codec/xml.h"
#include "engine/net/load.h"
#include "framework/util/string_util.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {
constexpr i32 PLAINEST = 1;  // the default for soldiers and skills
const Text PLAINEST_GENERAL = "warrior";

std::unordered_map<Text, Text>& kinds() {  // type of general by portrait
  static std::unordered_map<Text, Text> all;
  return all;
}
}  // namespace

Reel::Reel(Text url, Text spareUrl) : url_(std::move(url)), spareUrl_(std::move(spareUrl)) { load(); }

Reel::~Reel() { ResourceManager::removePacket(url_); }

void Reel::load() {
  ResourceManager::usePacket(url_);
  ResourceManager::loadPacket(url_, this, [this](TexturePacket* packet) {
    const TextureAtlas* atlas = packet->textureAtlas().get();
    if (!atlas && !spareUrl_.empty()) {
      // The spare address moves into url_ and spareUrl_ becomes empty, so there is at most one
      // retry. The old packet is released here and the destructor releases the new one, which
      // keeps each usePacket() paired with one removePacket().
      ResourceManager::removePacket(std::exchange(url_, std::exchange(spareUrl_, {})));
      return load();
    }
    constexpr const char* FACING[] = {"R_", "L_"};
    // The order must match the Move enum, and R_ must stay first, because move() indexes the clips
    // by enum value and by location != 0. For example, moves_[1][2] plays "L_Attack".
    constexpr const char* MOVES[] = {"Idle", "Run", "Attack", "Hurt", "Die"};
    for (std::size_t side = 0; side < std::size(FACING); ++side)
      for (std::size_t move = 0; move < std::size(MOVES); ++move)
        moves_[side][move] = {atlas, packet->animationXML(), Text(FACING[side]) + MOVES[move]};
    effect_ = {atlas, packet->animationXML(), "L"};
  });
}

Ref<Reel> BattlePacketManager::loadOneAnimation(const Text& url, const Text& spareUrl) {
  Ref<Reel>& reel = reels_[url];
  // The reel stays filed under the requested address even if it ends up showing the spare packet.
  // A spare equal to the address is dropped, since trying the same packet twice gains nothing.
  if (!reel) reel = make<Reel>(url, spareUrl == url ? Text() : spareUrl);
  return reel;
}

Ref<Reel> BattlePacketManager::soldiers(i32 soldierIcon) {
  return loadOneAnimation(ResourcePath::getCharacterRes(soldierIcon),
                          ResourcePath::getCharacterRes(PLAINEST));
}

void BattlePacketManager::loadKinds(Object* owner, std::function<void()> callback) {
  load(owner, {.url = ResourcePath::getGeneralsConfigPath("generals")}, [callback](Answer& answer) {
    // On failure the table stays as it was and the callback is not run.
    if (!answer) return;
    // One row serves several portraits: heroes "12,57" gives the entries "12" and "57", both with
    // the row's kind.
    for (const Xml& row : Xml::parse(answer.text()).children("general"))
      for (const Text& hero : StringUtil::split(Text(row["heroes"]), ',')) kinds()[hero] = row["kind"];
    callback();
  });
}

// A packet contains the animations for one side only.
Ref<Reel> BattlePacketManager::general(i32 heroHairIcon, i32 location) {
  auto packetOf = [location](const Text& kind) {
    return ResourcePath::getCharacterRes("general_" + kind + (location == 0 ? "_R" : "_L"));
  };
  auto kind = kinds().find(std::to_string(heroHairIcon));
  // A portrait without an entry at location 0 gets "general_warrior_R". The spare is for the same
  // side, so the general still faces the right way.
  return loadOneAnimation(packetOf(kind == kinds().end() ? PLAINEST_GENERAL : kind->second),
                          packetOf(PLAINEST_GENERAL));
}

Ref<Reel> BattlePacketManager::skill(i32 effectId) {
  return loadOneAnimation(ResourcePath::getSkillRes(effectId), ResourcePath::getSkillRes(PLAINEST));
}

Ref<Reel> BattlePacketManager::effect(const Text& name) {
  return loadOneAnimation(ResourcePath::getSkillRes(name));
}

}  // namespace game
