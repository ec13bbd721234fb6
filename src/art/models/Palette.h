#pragma once

#include "platform/base/Color.h"

/// The colours that models are painted in.
namespace tramvik::palette {

// clang-format off
inline constexpr Color White      = Color::Hex(0xF4F4F0);
inline constexpr Color Cream      = Color::Hex(0xF3E3B8);
inline constexpr Color Sand       = Color::Hex(0xE2C98F);
inline constexpr Color Stone      = Color::Hex(0xD9CDB4);
inline constexpr Color Concrete   = Color::Hex(0xC9CED1);
inline constexpr Color Pavement   = Color::Hex(0xD5D9D6);
inline constexpr Color Grey       = Color::Hex(0x939DA6);
inline constexpr Color Slate      = Color::Hex(0x56637A);
inline constexpr Color Asphalt    = Color::Hex(0x55606C);
inline constexpr Color Charcoal   = Color::Hex(0x363C46);
inline constexpr Color Chrome     = Color::Hex(0xDDE5EC);

inline constexpr Color Red        = Color::Hex(0xDE4A3F);
inline constexpr Color Maroon     = Color::Hex(0x93323A);
inline constexpr Color Brick      = Color::Hex(0xC8694A);
inline constexpr Color Terracotta = Color::Hex(0xD8763C);
inline constexpr Color Orange     = Color::Hex(0xF29A2E);
inline constexpr Color Yellow     = Color::Hex(0xF5CD47);
inline constexpr Color Gold       = Color::Hex(0xE8B330);
inline constexpr Color Lime       = Color::Hex(0x9CCB4A);
inline constexpr Color Green      = Color::Hex(0x3FA55A);
inline constexpr Color Olive      = Color::Hex(0x6F7B45);
inline constexpr Color Teal       = Color::Hex(0x35ADA5);
inline constexpr Color Sky        = Color::Hex(0x7DBDE8);
inline constexpr Color Blue       = Color::Hex(0x2F7FD6);
inline constexpr Color Navy       = Color::Hex(0x2C4777);
inline constexpr Color Purple     = Color::Hex(0x8558C2);
inline constexpr Color Pink       = Color::Hex(0xEE8FB2);
inline constexpr Color Brown      = Color::Hex(0x80553A);
inline constexpr Color Wood       = Color::Hex(0xC4935A);

inline constexpr Color Glass      = Color::Hex(0x5AA7D6);
inline constexpr Color DarkGlass  = Color::Hex(0x3A6488);
inline constexpr Color Lamp       = Color::Hex(0xFFF0B0);

inline constexpr Color Grass      = Color::Hex(0x8BC85A);
inline constexpr Color Leaf       = Color::Hex(0x5BAE45);
inline constexpr Color Needle     = Color::Hex(0x2F8A4F);
inline constexpr Color Autumn     = Color::Hex(0xE9A23B);
inline constexpr Color Water      = Color::Hex(0x4FB0E3);
inline constexpr Color Soil       = Color::Hex(0xA98458);
inline constexpr Color Rock       = Color::Hex(0x9A9A96);
inline constexpr Color Snow       = Color::Hex(0xF2F7FB);

// clang-format on

} // namespace tramvik::palette
