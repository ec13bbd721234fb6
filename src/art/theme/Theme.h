#pragma once

#include "platform/base/Color.h"
#include "platform/base/Vector.h"
#include "platform/text/TextStyle.h"
#include "protocol/ids/Rarity.h"

/// The colours, measures and type of every screen. Lengths are canvas units.
namespace tramvik::theme {

inline constexpr Vec2 ReferenceResolution{1920, 1080};

inline constexpr Color White = Color::Hex(0xFFFFFF);
inline constexpr Color Ink = Color::Hex(0x22344A);
inline constexpr Color SoftInk = Color::Hex(0x64778E);
inline constexpr Color Panel = Color::Hex(0xEAF1F8);
inline constexpr Color Card = White;
inline constexpr Color HeaderTop = Color::Hex(0x2F6FB5);
inline constexpr Color HeaderBottom = Color::Hex(0x245A97);
inline constexpr Color HudPill = Color::Hex(0x16283F, 0.85f);
/// The empty part of a bar, a divider, a locked tab.
inline constexpr Color Track = Color::Hex(0xCBD7E4);
inline constexpr Color Shadow = Color::Hex(0x0E1C30, 0.28f);
/// Dims what lies behind a dialog.
inline constexpr Color Scrim = Color::Hex(0x16283F, 0.6f);
/// Pales a picture of what the player cannot use.
inline constexpr Color Veil = Panel.WithAlpha(0.62f);

inline constexpr Color Confirm = Color::Hex(0x4CB944);
inline constexpr Color Navigate = Color::Hex(0x2B87E3);
inline constexpr Color Spend = Color::Hex(0xF59F1B);
inline constexpr Color Danger = Color::Hex(0xE5484D);
inline constexpr Color Special = Color::Hex(0x9558E0);
inline constexpr Color Disabled = Color::Hex(0xAAB7C6);

// Backdrops for pictures.
inline constexpr Color Sky = Color::Hex(0x9FD6F6);
inline constexpr Color Sand = Color::Hex(0xFFD888);
inline constexpr Color Mint = Color::Hex(0xB5E5A2);
inline constexpr Color Rose = Color::Hex(0xFFBDBD);
inline constexpr Color Lilac = Color::Hex(0xD5BDF7);
inline constexpr Color Mist = Color::Hex(0xD9DEE4);

constexpr Color RarityColor(ERarity rarity) {
    switch (rarity) {
    case ERarity::Uncommon:
        return Confirm;
    case ERarity::Rare:
        return Navigate;
    case ERarity::Epic:
        return Special;
    case ERarity::Legendary:
        return Color::Hex(0xF2B01E);
    default:
        return Color::Hex(0x8E9CAD);
    }
}

constexpr Color Lighter(Color color, float share) {
    return Color::Lerp(color, White.WithAlpha(color.a), share);
}

inline constexpr float GapSmall = 8;
inline constexpr float Gap = 16;
inline constexpr float GapLarge = 24;
inline constexpr float GapHuge = 40;

inline constexpr float WindowCorner = 32;
inline constexpr float CardCorner = 24;
inline constexpr float ButtonCorner = 20;
inline constexpr float InsetCorner = 16;
/// Makes the short sides of any box half circles.
inline constexpr float Round = 1000;

inline constexpr float IconSmall = 36;
inline constexpr float IconMedium = 56;
inline constexpr float IconLarge = 88;
inline constexpr float IconHuge = 152;

inline constexpr Vec2 WindowLarge{1600, 900};
inline constexpr Vec2 WindowMedium{1280, 820};
inline constexpr float DialogWidth = 880;
/// The tiles over the scene: those that every player needs, and those of a column of many.
inline constexpr Vec2 HudTile{144, 148};
inline constexpr Vec2 HudTileSmall{108, 104};
inline constexpr float HeaderHeight = 104;
inline constexpr float ButtonHeight = 88;
inline constexpr float SmallButtonHeight = 64;
inline constexpr float TabHeight = 68;
inline constexpr float BarHeight = 36;

inline constexpr float SmallestType = 22;

constexpr TextStyle Type(float size, FontWeight weight, Color color) {
    return {.size = size, .minSize = SmallestType, .weight = weight, .color = color};
}

/// The same type in white, for a coloured or dark ground.
constexpr TextStyle OnColor(const TextStyle& style) {
    return style.Colored(White).Shadowed(2, Shadow);
}

/// The same type in white with a dark rim, for text straight over the scene or a picture.
constexpr TextStyle OnScene(const TextStyle& style) {
    return style.Colored(White).Outlined(style.size / 10, Ink).Shadowed(3, Shadow);
}

inline constexpr TextStyle Display = Type(72, FontWeight::ExtraBold, Ink);
inline constexpr TextStyle Title = Type(48, FontWeight::ExtraBold, Ink);
inline constexpr TextStyle Heading = Type(34, FontWeight::ExtraBold, Ink);
inline constexpr TextStyle ButtonText = OnColor(Type(32, FontWeight::ExtraBold, Ink));
inline constexpr TextStyle Strong = Type(28, FontWeight::Bold, Ink);
inline constexpr TextStyle Body = Type(28, FontWeight::Medium, Ink);
inline constexpr TextStyle Paragraph = Body.Wrapped();
inline constexpr TextStyle Caption = Type(24, FontWeight::Medium, SoftInk);
inline constexpr TextStyle SmallStrong = Type(24, FontWeight::Bold, Ink);

} // namespace tramvik::theme
