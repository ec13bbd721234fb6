/*
 * Paints icon sprites pixel by pixel: emoji are tinted, piled, badged and perhaps enlarged, and
 * line symbols are drawn from strokes. Recipes and symbols each have a static map that is searched
 * first; on a miss the atlas is given a size and a painting function, and the sprite it returns is
 * kept. Emoji pixels are blended premultiplied but stored with plain alpha, so their reads and
 * writes go through a pair of converting functions.
 */
#include "art/kit/Icons.h"

#include "art/kit/Enlarge.h"
#include "platform/base/Vector.h"
#include "platform/render/Screen.h"
#include "platform/render/SpriteAtlas.h"
#include "platform/text/Emoji.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <tuple>

namespace tramvik {

namespace {

/// A square within the icon, in fractions of its side.
struct IconSlot {
    Vec2 corner;
    float side;
};

// Indexed by the number of copies less one, with y up. Later slots are painted over earlier ones,
// so the back of the pile comes first.
const std::vector<IconSlot> PileSlots[] = {
    {{{0.00f, 0.00f}, 1.00f}},
    {{{0.26f, 0.24f}, 0.74f}, {{0.00f, 0.02f}, 0.74f}},
    {{{0.19f, 0.36f}, 0.62f}, {{0.00f, 0.02f}, 0.62f}, {{0.38f, 0.02f}, 0.62f}},
};
const IconSlot BadgeSlot{{0.48f, 0.00f}, 0.52f};

Vec4 PremultipliedPixel(const Bitmap& picture, int x, int y) {
    // Clear outside the picture, so that sampling past the border fades out instead of smearing
    // the outer pixels across the icon.
    if (x < 0 || y < 0 || x >= picture.Width() || y >= picture.Height()) {
        return Vec4(0);
    }
    const Color32 pixel = picture.Pixel(x, y);
    return Vec4(Vec3(pixel.r, pixel.g, pixel.b) / 255.0f, 1) * (static_cast<float>(pixel.a) / 255);
}

void StorePremultiplied(Bitmap& picture, int x, int y, Vec4 color) {
    // At zero alpha there is no colour to recover. Painting a slot loses nothing by this, as the
    // blend is clear only where the icon already was.
    if (color.a <= 0) {
        return;
    }
    // Clamped before the cast below, since converting a float that does not fit into a byte is
    // undefined.
    const Vec4 bytes = glm::round(glm::clamp(Vec4(Vec3(color) / color.a, color.a), 0.0f, 1.0f) * 255.0f);
    const auto channel = [&](int index) { return static_cast<std::uint8_t>(bytes[index]); };
    picture.SetPixel(x, y, Color32{channel(0), channel(1), channel(2), channel(3)});
}

Vec4 SampleBilinear(const Bitmap& picture, Vec2 uv) {
    const Vec2 at = uv * Vec2(picture.Width(), picture.Height()) - 0.5f;
    const Int2 cell(glm::floor(at));
    const Vec2 share = glm::fract(at);
    const auto row = [&](int y) {
        return glm::mix(PremultipliedPixel(picture, cell.x, y), PremultipliedPixel(picture, cell.x + 1, y), share.x);
    };
    return glm::mix(row(cell.y), row(cell.y + 1), share.y);
}

void PaintInSlot(Bitmap& icon, const Bitmap& picture, const IconSlot& slot, bool mirrored) {
    for (int y = 0; y < icon.Height(); ++y) {
        for (int x = 0; x < icon.Width(); ++x) {
            // The position within the slot, from 0 to 1 inside it; further out the sample is clear
            // and the icon's pixel stays. Both axes are divided by the width, so the icon must be
            // square. For the badge on an icon 100 wide, x = 48 gives (0.485 - 0.48) / 0.52, about
            // 0.01, which is its left edge.
            const Vec2 uv = ((Vec2(x, y) + 0.5f) / static_cast<float>(icon.Width()) - slot.corner) / slot.side;
            // Mirroring flips the picture inside its slot, not the layout of the pile.
            const Vec4 above = SampleBilinear(picture, {mirrored ? 1 - uv.x : uv.x, uv.y});
            StorePremultiplied(icon, x, y, above + PremultipliedPixel(icon, x, y) * (1 - above.a));
        }
    }
}

/// The picture's average brightness becomes the tint; darker parts go towards black and lighter ones towards white.
void Recolor(Bitmap& picture, Color tint) {
    const Vec3 lumaWeights(0.299f, 0.587f, 0.114f);
    Vec4 total(0);
    for (int y = 0; y < picture.Height(); ++y) {
        for (int x = 0; x < picture.Width(); ++x) {
            total += PremultipliedPixel(picture, x, y);
        }
    }
    // Dividing by the summed alpha lets faint pixels count for less. The floor of 1 avoids a
    // division by zero when the picture is clear.
    const float average = glm::dot(Vec3(total), lumaWeights) / std::max(total.a, 1.0f);
    const Vec3 middle(tint.r, tint.g, tint.b);
    for (int y = 0; y < picture.Height(); ++y) {
        for (int x = 0; x < picture.Width(); ++x) {
            const Vec4 pixel = PremultipliedPixel(picture, x, y);
            if (pixel.a > 0) {
                // With an average of 0.6, a pixel of brightness 0.8 goes 28% of the way to white,
                // and one of 0.1 goes 70% of the way to black.
                const float lighter = 1.4f * (glm::dot(Vec3(pixel), lumaWeights) / pixel.a - average);
                const Vec3 color = glm::mix(middle, Vec3(lighter > 0 ? 1 : 0), std::min(std::abs(lighter), 1.0f));
                StorePremultiplied(picture, x, y, Vec4(color, 1) * pixel.a);
            }
        }
    }
}

/// How many times the size of its emoji a large icon needs on this screen, of whose 1080 units it takes up to 320.
int LargeIconScale() {
    constexpr float MostUnits = 320;
    const float pixels = MostUnits * static_cast<float>(Screen::LargestHeight()) / 1080;
    return std::clamp(static_cast<int>(std::ceil(pixels / Emoji::Side)), 2, 3);
}

std::function<Bitmap()> IconPainter(const IconRecipe& recipe) {
    // The captures are worked out now, so the painter does not hold the recipe itself, whose
    // string views may end sooner. Clamping the copies keeps the index into `PileSlots` valid.
    return [paintSubject = Emoji::Painter(recipe.emoji),
            paintBadge = recipe.badge.empty() ? nullptr : Emoji::Painter(recipe.badge), tint = recipe.tint,
            copies = std::clamp(recipe.copies, 1, 3), mirrored = recipe.mirrored,
            enlargement = recipe.large ? LargeIconScale() : 1] {
        Bitmap subject = paintSubject();
        if (tint) {
            Recolor(subject, *tint);
        }
        Bitmap icon(Emoji::Side, Emoji::Side);
        for (const IconSlot& slot : PileSlots[copies - 1]) {
            PaintInSlot(icon, subject, slot, mirrored);
        }
        if (paintBadge) {
            // Painted after the tint and the pile, so the badge keeps its own colours and lies on
            // top.
            PaintInSlot(icon, paintBadge(), BadgeSlot, false);
        }
        // Enlarging comes last, so that the outlines between the copies and around the badge are
        // sharpened too.
        return enlargement > 1 ? EnlargeSharply(icon, enlargement) : icon;
    };
}

constexpr const char* SymbolSpriteName = "Symbol";
constexpr int SymbolSide = 96;
constexpr float SymbolGrid = 24;
constexpr float SymbolStrokeRadius = 2.1f;

using SymbolStroke = std::vector<Vec2>;

/// On a grid of 24 by 24, y up, in the order of `Symbol`.
const std::vector<SymbolStroke> SymbolStrokes[] = {
    {{{5, 5}, {19, 19}}, {{5, 19}, {19, 5}}},
    {{{4, 12}, {20, 12}}, {{12, 4}, {12, 20}}},
    {{{4, 12}, {20, 12}}},
    {{{3.5f, 11.5f}, {9.5f, 5.5f}, {20.5f, 18}}},
    {{{15, 20}, {7, 12}, {15, 4}}},
    {{{9, 20}, {17, 12}, {9, 4}}},
    {{{4, 9}, {12, 17}, {20, 9}}},
    {{{4, 15}, {12, 7}, {20, 15}}},
    {{{12, 4}, {12, 13.5f}}, {{12, 19.8f}, {12, 20}}},
    {{{7, 17},
      {8, 19.3f},
      {10, 20.7f},
      {12.5f, 21},
      {15, 20.3f},
      {16.7f, 18.3f},
      {16.8f, 16},
      {15.3f, 14},
      {12.8f, 12.3f},
      {12, 10}},
     {{12, 3.6f}, {12, 3.4f}}},
    {{{12, 20}, {12, 10.5f}}, {{12, 4.2f}, {12, 4}}},
};

float DistanceToStrokes(Vec2 point, const std::vector<SymbolStroke>& strokes) {
    float nearest = SymbolGrid;
    for (const SymbolStroke& stroke : strokes) {
        for (std::size_t i = 1; i < stroke.size(); ++i) {
            const Vec2 along = stroke[i] - stroke[i - 1];
            // Clamping to the segment gives strokes round ends: from (4, 12) to (20, 12), the
            // point (22, 12) has a share of 1.125, cut to 1, and so a distance of 2. A segment
            // needs some length, or this divides by zero; that is why dots are very short strokes.
            const float share = std::clamp(glm::dot(point - stroke[i - 1], along) / glm::dot(along, along), 0.0f, 1.0f);
            nearest = std::min(nearest, glm::distance(point, stroke[i - 1] + along * share));
        }
    }
    return nearest;
}

Bitmap PaintSymbol(Symbol symbol) {
    constexpr float PixelsPerCell = SymbolSide / SymbolGrid;
    Bitmap picture(SymbolSide, SymbolSide);
    for (int y = 0; y < SymbolSide; ++y) {
        for (int x = 0; x < SymbolSide; ++x) {
            const float distance =
                DistanceToStrokes((Vec2(x, y) + 0.5f) / PixelsPerCell, SymbolStrokes[static_cast<int>(symbol)]);
            // A ramp one pixel wide along the rim: at a distance of 2.1 the coverage is 0.5, and
            // it reaches 1 and 0 half a pixel, or 0.125 cells, to either side.
            const float coverage = std::clamp((SymbolStrokeRadius - distance) * PixelsPerCell + 0.5f, 0.0f, 1.0f);
            picture.SetPixel(x, y, Color32{255, 255, 255, static_cast<std::uint8_t>(coverage * 255)});
        }
    }
    return picture;
}

} // namespace

SpritePtr IconSprite(std::string_view emoji) {
    return emoji.empty() ? nullptr : Emoji::ToSprite(emoji);
}

SpritePtr IconSprite(const IconRecipe& recipe) {
    using Key = std::tuple<std::string, std::string, int, bool, bool, float, float, float>;
    static std::map<Key, SpritePtr> sprites;
    // Stands for "no tint" in the key. The alpha of a tint is left out of the key because
    // `Recolor` does not use it.
    const Color tint = recipe.tint.value_or(Color{-1, -1, -1, -1});
    SpritePtr& sprite =
        sprites[Key(recipe.emoji, recipe.badge, recipe.copies, recipe.mirrored, recipe.large, tint.r, tint.g, tint.b)];
    if (!sprite) {
        // Must match the bitmap that the painter returns, which takes its factor from the same
        // function.
        const int side = Emoji::Side * (recipe.large ? LargeIconScale() : 1);
        sprite =
            Emoji::Atlas().Add(Int2(side), IconPainter(recipe), std::string(recipe.emoji) + std::string(recipe.badge));
    }
    return sprite;
}

SpritePtr IconSprite(Symbol symbol) {
    static std::map<Symbol, SpritePtr> sprites;
    SpritePtr& sprite = sprites[symbol];
    if (!sprite) {
        sprite = Emoji::Atlas().Add(Int2(SymbolSide), [symbol] { return PaintSymbol(symbol); }, SymbolSpriteName);
    }
    return sprite;
}

bool IsSymbol(const SpritePtr& sprite) {
    // Symbols share one sprite name, while a recipe's sprite is named after its emoji and badge.
    return sprite && sprite->name == SymbolSpriteName;
}

} // namespace tramvik
