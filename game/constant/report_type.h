#pragma once

namespace game {

// The values of the loading report: points (LP_) and steps within a point.
namespace ReportType {

inline constexpr char LP_PRELOADER[] = "1000";        // the preloader
inline constexpr char LP_QUICK_LOGIN[] = "1001";      // the quick login
inline constexpr char LP_CREATE_ACCOUNT[] = "1002";   // account creation
inline constexpr char LP_COOKIE[] = "1003";           // the cookie login (login with a token)
inline constexpr char LP_CONN_SERVER[] = "1004";      // the connection to the game server
inline constexpr char LP_CREATE_ROLE[] = "1005";      // role creation
inline constexpr char LP_TEXTURE_LOADING[] = "1006";  // texture loading
inline constexpr char STEP_START[] = "1";             // start
inline constexpr char STEP_END[] = "2";               // end
inline constexpr char STEP_CORE_LOADING[] = "3";      // loading the game core
inline constexpr char STEP_SUCCESS[] = "4";           // success
inline constexpr char STEP_FAILED[] = "5";            // failure
inline constexpr char STEP_SELECT_COUNTRU[] = "7";    // choosing a country
inline constexpr char STEP_SELECT_ROLE[] = "8";       // choosing a role

}  // namespace ReportType
}  // namespace game
