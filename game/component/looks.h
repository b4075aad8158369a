#pragma once
#include "engine/core/name.h"

namespace game {
using namespace engine;

// Text colours by their meaning, for `.color`, `setColor()` and `ColorUtil::addHtmlColor()`.
namespace Ink {
// On dark backgrounds.
inline constexpr u32 TITLE = 0xFFE377;
inline constexpr u32 NAME = 0xFFF6E0;
inline constexpr u32 BODY = 0xF0E1B6;
inline constexpr u32 BRIGHT = 0xFFE9B8;  // on images and on red
inline constexpr u32 CAPTION = 0xEAC99F;
inline constexpr u32 VALUE = 0xFFFFFF;
inline constexpr u32 AMOUNT = 0xFFBC01;
inline constexpr u32 HINT = 0xCDBB9C;
inline constexpr u32 GOOD = 0x8FE36A;
inline constexpr u32 WARNING = 0xFF6A50;
// On paper and gold.
inline constexpr u32 PAPER_BODY = 0x3A1A0C;
inline constexpr u32 PAPER_TITLE = 0x7A2418;
inline constexpr u32 PAPER_CAPTION = 0x6B4A2C;
inline constexpr u32 PAPER_GOOD = 0x1C6B2A;
inline constexpr u32 PAPER_WARNING = 0xB81C0C;
inline constexpr u32 OUTLINE = 0x1A0C08;  // of text outlines on scenes
}  // namespace Ink

// Names of text and button styles by their purpose:
//   addLabel({40, 90, 300}, "shop.limit", {.style = Looks::CAPTION, .align = Align::Center});
namespace Looks {
// On dark backgrounds, from large to small. Numbers are the letter size.
inline constexpr Name HEADLINE{"look-headline"};  // 40, calligraphic: the title on a window's own picture
inline constexpr Name TITLE{"look-title"};        // 30, bold
inline constexpr Name HEADING{"look-heading"};    // 24, bold: the heading of a section
inline constexpr Name LARGE{"black-24"};          // 24: an important sentence
inline constexpr Name AMOUNT{"look-amount"};      // 24, bold, gold: the main number of a window
inline constexpr Name NAME{"look-name"};          // 22, bold: the name of a hero, item or row
inline constexpr Name BODY{"black-22"};           // 22: the default style of labels
inline constexpr Name VALUE{"look-value"};        // 22, white: the value behind a caption
inline constexpr Name GOOD{"look-good"};          // 22
inline constexpr Name WARNING{"look-warning"};    // 22
inline constexpr Name OVER_SCENE{"look-scene"};   // 22, outlined: on maps and images
inline constexpr Name CAPTION{"look-caption"};    // 20: the caption of a value or column
inline constexpr Name SMALL{"black-20"};          // 20: descriptions
inline constexpr Name HINT{"look-hint"};          // 20, dim: rules and notes
inline constexpr Name TINY{"look-tiny"};          // 18, white: on badges and icons
// On paper.
inline constexpr Name PAPER_TITLE{"look-paper-title"};      // 26
inline constexpr Name PAPER_BODY{"look-paper-body"};        // 22
inline constexpr Name PAPER_GOOD{"look-paper-good"};        // 22
inline constexpr Name PAPER_WARNING{"look-paper-warning"};  // 22
inline constexpr Name PAPER_CAPTION{"look-paper-caption"};  // 20

// Buttons, 168 x 54 by default.
inline constexpr Name MAIN_BUTTON{"style_btn_new_white"};    // gold: the default
inline constexpr Name SECOND_BUTTON{"style_btn_new_brown"};  // for cancelling and secondary actions
}  // namespace Looks

// Backgrounds that can have any size.
enum class Panel : u8 {
  Window,  // with ornamented corners: a window without its own background image
  Inset,   // dark and recessed: behind lists and texts
  Raised,  // lighter: a section
  Card,    // a row or cell
  Lit,     // a highlighted row or cell, for example the player's own
  Glow,    // a glowing border for what is selected or can be claimed
  Paper,   // light: for the PAPER styles
  Plate,   // semi-transparent, without a border: behind a value, or a text on a scene
  Band,    // red with faded ends: behind a title or column captions
};

}  // namespace game
