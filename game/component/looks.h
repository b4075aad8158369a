#pragma once
#include "engine/core/name.h"

namespace game {
using namespace engine;

// The colours of texts by what they mean: for `.color`, `setColor()` and `ColorUtil::addHtmlColor()`.
namespace Ink {
// On lacquer and other dark ground.
inline constexpr u32 TITLE = 0xFFE377;
inline constexpr u32 BODY = 0xF0E1B6;
inline constexpr u32 BRIGHT = 0xFFE9B8;  // over pictures and on red
inline constexpr u32 CAPTION = 0xEAC99F;
inline constexpr u32 VALUE = 0xFFFFFF;
inline constexpr u32 AMOUNT = 0xFFBC01;
inline constexpr u32 HINT = 0xB9A58A;
inline constexpr u32 GOOD = 0x8FE36A;
inline constexpr u32 WARNING = 0xFF6A50;
// On paper and gold.
inline constexpr u32 PAPER_BODY = 0x3A1A0C;
inline constexpr u32 PAPER_TITLE = 0x7A2418;
inline constexpr u32 PAPER_CAPTION = 0x6B4A2C;
inline constexpr u32 PAPER_GOOD = 0x1C6B2A;
inline constexpr u32 PAPER_WARNING = 0xB81C0C;
inline constexpr u32 OUTLINE = 0x1A0C08;  // around letters that stand over a scene
}  // namespace Ink

// The styles of texts and buttons by what they are for:
//   addLabel({40, 90, 300}, "shop.limit", {.style = Looks::CAPTION, .align = Align::Center});
namespace Looks {
// On dark ground, from large to small.
inline constexpr Name HEADLINE{"look-headline"};  // 40, brushed: the name of a window on its own picture
inline constexpr Name TITLE{"look-title"};        // 30
inline constexpr Name HEADING{"look-heading"};    // 24: of a section
inline constexpr Name LARGE{"black-24"};          // 24: a sentence that matters
inline constexpr Name AMOUNT{"look-amount"};      // 24, gold: the number that a window is about
inline constexpr Name NAME{"look-name"};          // 22: of a hero, an item, a row
inline constexpr Name BODY{"black-22"};           // 22: what a label is unless it says otherwise
inline constexpr Name VALUE{"look-value"};        // 22, white: what a caption announces
inline constexpr Name GOOD{"look-good"};          // 22
inline constexpr Name WARNING{"look-warning"};    // 22
inline constexpr Name OVER_SCENE{"look-scene"};   // 22, outlined: over maps and pictures
inline constexpr Name CAPTION{"look-caption"};    // 20: of a value or a column
inline constexpr Name SMALL{"black-20"};          // 20: descriptions
inline constexpr Name HINT{"look-hint"};          // 19, dim: rules and footnotes
inline constexpr Name TINY{"black-16"};           // 16, white: on badges and icons
// On paper.
inline constexpr Name PAPER_TITLE{"look-paper-title"};      // 26
inline constexpr Name PAPER_BODY{"look-paper-body"};        // 22
inline constexpr Name PAPER_GOOD{"look-paper-good"};        // 22
inline constexpr Name PAPER_WARNING{"look-paper-warning"};  // 22
inline constexpr Name PAPER_CAPTION{"look-paper-caption"};  // 20

// Buttons, 168 x 54 unless their place says otherwise.
inline constexpr Name MAIN_BUTTON{"style_btn_new_white"};  // gold: what a button is unless it says otherwise
inline constexpr Name SECOND_BUTTON{"style_btn_new_brown"};  // cancel, go, details
}  // namespace Looks

// The grounds that all views share; each stretches to any size.
enum class Panel : u8 {
  Window,  // with cast corners: the ground of a window that has no picture of its own
  Inset,   // dark and sunken: behind lists and texts
  Raised,  // lighter: a section
  Card,    // a row or cell
  Lit,     // the row or cell that stands out: the player's own, the one that is reached
  Glow,    // a shining border over what is chosen or can be claimed
  Paper,   // light: takes the PAPER looks
  Plate,   // translucent and without a rim: behind a value, or a text over a scene
  Band,    // red, fading at both ends: behind a title or the captions of columns
};

}  // namespace game
