/*
 * Describes each kind of map in one constant table: its screen, size and music, and the functions
 * that give the addresses of its files and pictures. traitsOf() picks the entry, whose file and
 * picture functions then take an id and a name. Maps that look like another one, such as the far
 * army's and the home map, simply name the same functions.
 */
#include "game/model/world/map_kind.h"

#include "game/constant/screen_type.h"
#include "game/constant/sound_type.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

using Path = ResourcePath;

// The file functions share one signature so that the table can hold them as pointers. Only the
// dynasty maps depend on the id; the other functions leave it unnamed and ignore it.
Text homeFile(i32, const Text& name) { return Path::getWorldConfigPath(name); }
Text crossFile(i32, const Text& name) { return Path::getWorldConfigPath(name, true); }
Text dynastyFile(i32 id, const Text& name) { return Path::getWangchaoWorldConfigPath(id, name); }
Text teamFile(i32, const Text& name) { return Path::getCrossCountryTeamWorldConfigpath(name); }
Text dreamFile(i32, const Text& name) { return Path::getDreamLandCinfigPath(name); }
Text jiudingFile(i32, const Text& name) { return Path::getCrossJiuDingCinfigPath(name); }

// These follow the same pattern as the file functions, but the image functions of ResourcePath
// return an object, of which only the address is passed on.
Text homePicture(i32, const Text& name) { return Path::getWorldBlockImage(name).address; }
Text crossPicture(i32, const Text& name) { return Path::getWorldBlockImage(name, true).address; }
Text dynastyPicture(i32 id, const Text& name) { return Path::getWangchaoWorldBlockImage(id, name).address; }
Text teamPicture(i32, const Text& name) { return Path::getCrossCountryTeamWorldBlockImage(name).address; }
Text jiudingPicture(i32, const Text& name) { return Path::getCrossJiuDingBlockImage(name).address; }

using namespace ScreenType;
using Kind = MapKind;
using Family = MapFamily;
// Every entry of the table uses this constant, so a change here affects all maps.
constexpr const char* MARCH = SoundType::MUSIC_RAIDFACE;

// The order must follow MapKind, as traitsOf() uses the number of the kind as an index and does
// not look at .kind. Fields left out take their default from MapTraits. The dream land combines
// files of its own with the pictures of the home map.
constexpr MapTraits MAPS[MAP_KINDS] = {
    {.kind = Kind::Home,
     .family = Family::Home,
     .screen = WORLD_SCREEN,
     .width = 4096,
     .height = 4096,
     .file = homeFile,
     .picture = homePicture,
     .music = MARCH,
     .asksAtEveryEntry = false,
     .hasBoxesAndFog = true,
     .hasTeams = true},
    {.kind = Kind::CrossWorld,
     .family = Family::Cross,
     .screen = CROSS_WORLD_SCREEN,
     .width = 1536,
     .height = 1536,
     .file = crossFile,
     .picture = crossPicture,
     .music = MARCH,
     .hasHiddenBlocks = true},
    {.kind = Kind::CrossCountry,
     .family = Family::Cross,
     .screen = CROSS_COUNTRY_SCREEN,
     .width = 4096,
     .height = 4096,
     .file = homeFile,
     .picture = homePicture,
     .music = MARCH},
    {.kind = Kind::FarArmy,
     .family = Family::Cross,
     .screen = CROSS_WORLD_FAR_ARMY_SCREEN,
     .width = 4096,
     .height = 4096,
     .file = homeFile,
     .picture = homePicture,
     .music = MARCH},
    {.kind = Kind::Dynasty,
     .family = Family::Dynasty,
     .screen = WANGCHAO_SCREEN,
     .width = 3584,
     .height = 2560,
     .file = dynastyFile,
     .picture = dynastyPicture,
     .music = MARCH,
     .leastZoomShare = 0.25},
    {.kind = Kind::CrossTeam,
     .family = Family::Cross,
     .screen = CROSSTEAM_SCREEN,
     .width = 4608,
     .height = 3072,
     .file = teamFile,
     .picture = teamPicture,
     .music = MARCH,
     .asksAtEveryEntry = false},
    {.kind = Kind::CrossAlliance,
     .family = Family::Cross,
     .screen = CROSSALLIANCE_SCREEN,
     .width = 4608,
     .height = 3072,
     .file = teamFile,
     .picture = teamPicture,
     .music = MARCH,
     .asksAtEveryEntry = false},
    {.kind = Kind::DreamLand,
     .family = Family::DreamLand,
     .screen = DREAMLAND_SCREEN,
     .width = 4096,
     .height = 4096,
     .file = dreamFile,
     .picture = homePicture,
     .music = MARCH},
    {.kind = Kind::Jiuding,
     .family = Family::Cross,
     .screen = CROSS_JIUDING_SCREEN,
     .width = 6144,
     .height = 4096,
     .file = jiudingFile,
     .picture = jiudingPicture,
     .music = MARCH},
};

}  // namespace

// The kind must have an entry in the table, as the index is not checked. The reference stays valid
// for the whole run.
const MapTraits& traitsOf(MapKind kind) { return MAPS[static_cast<std::size_t>(kind)]; }

}  // namespace game
