/*
 * Holds the text keys of the music and the sounds, so that callers name a constant and a
 * misspelling fails to compile. The keys are character arrays, apart from BLOWS, an array of
 * pointers from which a battle can pick by number.
 */
#pragma once

namespace game {

namespace SoundType {

// Here and below, the text is the constant's own name in lower case.
inline constexpr char MUSIC_CITY[] = "music_city";
inline constexpr char MUSIC_COUNTRYBATTLE[] = "music_countrybattle";
inline constexpr char MUSIC_FARMLAND[] = "music_farmland";
inline constexpr char MUSIC_LOGIN[] = "music_login";
inline constexpr char MUSIC_RAIDBATTLE[] = "music_raidbattle";
inline constexpr char MUSIC_RAIDFACE[] = "music_raidface";
inline constexpr char SOUND_BATTLEWIN[] = "sound_battlewin";
inline constexpr char SOUND_SACRIFICE[] = "sound_sacrifice";
inline constexpr char SOUND_BUILDINGLEVELUP[] = "sound_buildinglevelup";
inline constexpr char SOUND_CLICK[] = "sound_click";
inline constexpr char SOUND_EQUIPDROPDOWN[] = "sound_equipdropdown";
inline constexpr char SOUND_EQUIPDROPUP[] = "sound_equipdropup";
inline constexpr char SOUND_EQUIPWASH[] = "sound_equipwash";
inline constexpr char SOUND_IDEASUCCEED[] = "sound_ideasucceed";
inline constexpr char SOUND_NEWMESSAGE[] = "sound_newmessage";
inline constexpr char SOUND_PLAYERLEVELUP[] = "sound_playerlevelup";
inline constexpr char SOUND_SHOPREFRESH[] = "sound_shoprefresh";
inline constexpr char SOUND_SKILLSTART[] = "sound_skillstart";
inline constexpr char SOUND_TASKCOMPLETE[] = "sound_taskcomplete";
inline constexpr char SOUND_USEITEM[] = "sound_useitem";
inline constexpr char SOUND_PRINT[] = "sound_print";
// BLOWS starts with this key, so it must be declared before that array, and a new text here also
// changes the first blow there.
inline constexpr char SOUND_WEAPON[] = "sound_weapon";
// Blows that follow each other in a battle sound different.
inline constexpr const char* BLOWS[] = {SOUND_WEAPON, "sound_weapon_2", "sound_weapon_3", "sound_weapon_4"};
inline constexpr char MUSIC_LIUBEI[] = "music_liubei";
inline constexpr char MUSIC_CAOCAO[] = "music_caocao";
inline constexpr char MUSIC_SUNQUAN[] = "music_sunquan";

}  // namespace SoundType
}  // namespace game
