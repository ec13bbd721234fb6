#pragma once

#include "platform/base/Color.h"
#include "platform/render/RenderFwd.h"

#include <optional>
#include <string_view>

namespace tramvik {

/// How to make an icon out of emoji: `{.emoji = "🪨", .tint = theme::Danger, .copies = 3, .badge = "🔥"}`.
struct IconRecipe {
    std::string_view emoji;
    /// Repaints the emoji in this colour, keeping its light and shade.
    std::optional<Color> tint = std::nullopt;
    /// Two or three make a pile.
    int copies = 1;
    /// A small emoji in the bottom right corner.
    std::string_view badge = {};
    bool mirrored = false;
    /// Redrawn sharply at three times the size, for a picture that fills a good part of the screen.
    bool large = false;
};

/// White line signs, to be tinted.
enum class Symbol { Close, Plus, Minus, Check, Left, Right, Up, Down, Info, Question, Alert };

/// An icon's sprite is painted once and then shared.
SpritePtr IconSprite(std::string_view emoji);
SpritePtr IconSprite(const IconRecipe& recipe);
SpritePtr IconSprite(Symbol symbol);
bool IsSymbol(const SpritePtr& sprite);

/// Whatever a kit function takes as a picture: an emoji, a recipe, a symbol, a sprite, or `{}` for none yet.
struct Picture {
    Picture() = default;
    Picture(const char* emoji) : sprite(IconSprite(std::string_view(emoji))) {}
    Picture(std::string_view emoji) : sprite(IconSprite(emoji)) {}
    Picture(const IconRecipe& recipe) : sprite(IconSprite(recipe)) {}
    Picture(Symbol symbol) : sprite(IconSprite(symbol)) {}
    Picture(SpritePtr ready) : sprite(std::move(ready)) {}

    SpritePtr sprite;
};

} // namespace tramvik
