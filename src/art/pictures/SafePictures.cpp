/*
 * Models the boxes and keys of the safes game and paints them through `Pictures::OfModel`. Each
 * public method looks in its own map through `Kept` and paints only what is missing. Boxes are
 * built in a unit square seen from -z, keys at one unit to a cell around the origin, and
 * `AtNativeSize` gives the results a common scale. A key part is not painted by itself: it is a
 * cell cut from the picture of the standing key.
 */
#include "art/pictures/SafePictures.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/pictures/Pictures.h"
#include "config/minigames/MiniGameSafeRules.h"
#include "platform/render/Sprite.h"

#include <map>

namespace tramvik {
namespace {

using namespace palette;

/// A cell of the grid, painted at twice its size.
constexpr int CellPixels = 210;
// A cell of 210 pixels thus measures 105 units.
constexpr float SafePixelsPerUnit = 2;

constexpr Color Bronze = Color::Hex(0xC9793F);
constexpr Color Brass = Color::Hex(0xD9A441);
constexpr Color Steel = Color::Hex(0x8FA3B8);

// Boxes, one unit wide, with their fronts toward -z.

void Planks(MeshBuilder& mesh, Color color) {
    constexpr int Count = 4;
    for (int i = 0; i < Count; ++i) {
        // The planks stand at -0.33, -0.11, 0.11 and 0.33 and reach 0.44 to either side; the frame
        // covers the rest up to 0.5. Alternate shades keep the seams visible.
        const float x = 0.22f * (static_cast<float>(i) - 1.5f);
        mesh.Taper({x, 0.05f, 0.1f}, {0.22f, 0.9f, 0.16f}, {0.22f, 0.16f}, color.Shaded(i % 2 == 0 ? 0.86f : 0.96f));
    }
}

/// Bevelled, so that it catches the light.
void Beam(MeshBuilder& mesh, Vec2 middle, Vec2 size, float angle, Color color, float depth = 0.02f) {
    // The inner turn swings the beam's height toward the viewer, and the outer one then tilts it
    // within the picture. From a `depth` of 0.02 the front comes to z = -0.07.
    const auto turned = mesh.Turned({middle.x, middle.y, depth}, {0, 0, 1}, angle);
    const auto facing = mesh.Turned({}, {1, 0, 0}, -90);
    mesh.Taper({}, {size.x, 0.09f, size.y}, size - Vec2(0.05f), color);
}

void Frame(MeshBuilder& mesh, float width, Color color) {
    const float side = 0.5f - width / 2;
    for (const float x : {-side, side}) {
        Beam(mesh, {x, 0.5f}, {width, 1}, 0, color);
    }
    for (const float y : {width / 2, 1 - width / 2}) {
        // The rails fit between the posts instead of crossing them. With a width of 0.15 the posts
        // stand at 0.425 to either side and the rails are 0.7 long.
        Beam(mesh, {0, y}, {1 - 2 * width, width}, 0, color);
    }
}

void Rivets(MeshBuilder& mesh, float inset, Color color) {
    for (const float x : {inset - 0.5f, 0.5f - inset}) {
        for (const float y : {inset, 1 - inset}) {
            mesh.Ball({x, y, -0.08f}, 0.045f, color);
        }
    }
}

/// A jagged gap, and the dark behind it.
void Crack(MeshBuilder& mesh) {
    constexpr Vec2 course[] = {{-0.3f, 0.98f}, {-0.08f, 0.72f}, {-0.2f, 0.55f},
                               {0.12f, 0.38f}, {0.02f, 0.2f},   {0.26f, 0.02f}};
    // One width for each point of the course, so both lists must be equally long. Sharing the
    // width at a point makes neighbouring pieces meet edge to edge.
    constexpr float widths[] = {0.03f, 0.07f, 0.11f, 0.11f, 0.07f, 0.03f};
    for (std::size_t i = 1; i < std::size(course); ++i) {
        const auto [from, to] = std::pair(course[i - 1], course[i]);
        const float before = widths[i - 1] / 2;
        const float after = widths[i] / 2;
        // In front of the beams, which end at z = -0.07, and of the rivets, which end at -0.125;
        // farther back the crack would vanish behind them.
        mesh.Face({{from.x - before, from.y, -0.14f},
                   {from.x + before, from.y, -0.14f},
                   {to.x + after, to.y, -0.14f},
                   {to.x - after, to.y, -0.14f}},
                  Charcoal);
    }
}

void BuildBox(MeshBuilder& mesh, SMiniGameSafeBox box) {
    switch (box.Type) {
    case EMiniGameSafeBoxType::Reinforced:
        Planks(mesh, Brown);
        Frame(mesh, 0.15f, Steel);
        Beam(mesh, {0, 0.5f}, {0.7f, 0.16f}, 0, Steel.Shaded(0.9f));
        Rivets(mesh, 0.08f, Chrome);
        break;
    case EMiniGameSafeBoxType::Golden:
        Planks(mesh, Gold);
        Frame(mesh, 0.14f, Yellow);
        Beam(mesh, {0, 0.5f}, {0.36f, 0.36f}, 45, Cream);
        // Starts at z = -0.08, just before the face of the larger diamond at -0.07, which would
        // otherwise hide it.
        Beam(mesh, {0, 0.5f}, {0.24f, 0.24f}, 45, Red, -0.08f);
        Rivets(mesh, 0.08f, Cream);
        break;
    default:
        Planks(mesh, Wood);
        Beam(mesh, {0, 0.5f}, {0.13f, 1}, -42, Wood.Shaded(1.06f));
        Frame(mesh, 0.13f, Wood.Shaded(1.12f));
        break;
    }
    // Any state but intact gets the same crack; `OfBox` has already turned away destroyed boxes.
    if (box.Durability != EMiniGameSafeBoxDurability::Intact) {
        Crack(mesh);
    }
}

// Keys, standing in the plane of the picture, one unit to a cell, with the middle of the whole at the origin.

/// Lays what is drawn in it flat against the picture: x is right, z up and y toward the viewer.
MeshBuilder::Frame AgainstPicture(MeshBuilder& mesh) {
    return mesh.Turned({}, {1, 0, 0}, -90);
}

void Ring(MeshBuilder& mesh, Vec2 middle, float radius, float width, Color color, int sides = 24) {
    const auto at = mesh.At({middle.x, 0, middle.y});
    // The side of a polygon drawn around the circle, plus a little overlap. A `radius` of 0.33
    // with 6 sides gives 0.66 * tan 30° + 0.01, about 0.39. `radius` reaches the outer edge, and
    // few sides make a deliberate hexagon or square. At least 3 are needed.
    const float outer = 2 * radius * std::tan(DegToRad * 180 / static_cast<float>(sides)) + 0.01f;
    mesh.Around(sides, [&] {
        mesh.Taper({0, 0, radius - width / 2}, {outer, 0.12f, width}, {outer * 0.94f, width * 0.45f}, color);
    });
}

void Bar(MeshBuilder& mesh, Vec2 middle, Vec2 size, Color color) {
    mesh.Taper({middle.x, 0, middle.y}, {size.x, 0.13f, size.y}, size - Vec2(std::min(size.x, size.y) * 0.45f), color);
}

/// A shaft down to the foot of the key, with a collar and two teeth.
void Blade(MeshBuilder& mesh, float top, float foot, Color color) {
    Bar(mesh, {0, (top + foot) / 2}, {0.17f, top - foot}, color);
    Bar(mesh, {0, top - 0.36f}, {0.34f, 0.1f}, color.Shaded(1.1f));
    Bar(mesh, {0, top - 0.5f}, {0.28f, 0.08f}, color.Shaded(1.1f));
    // Both teeth start at x = 0.04, inside the shaft, whose half width is 0.085, so no gap shows.
    Bar(mesh, {0.2f, foot + 0.08f}, {0.32f, 0.16f}, color);
    Bar(mesh, {0.17f, foot + 0.34f}, {0.26f, 0.14f}, color);
}

void Gem(MeshBuilder& mesh, Vec2 middle, float radius, Color color) {
    mesh.Lathe({middle.x, 0.05f, middle.y}, {{radius, 0}, {radius * 0.55f, 0.12f}, {0, 0.14f}}, color, 8);
}

/// A hand wheel with a knob at the end of each spoke.
void HandWheel(MeshBuilder& mesh, Vec2 middle, float radius, Color rim, Color spokes) {
    const auto at = mesh.At({middle.x, 0, middle.y});
    mesh.Around(6, [&] {
        Bar(mesh, {0, radius * 0.5f}, {0.13f, radius}, spokes);
        mesh.Ball({0, 0.1f, radius}, 0.13f, spokes.Shaded(1.15f));
    });
    // Still relative to `middle`, because `at` is in force until the end of the function.
    Ring(mesh, {}, radius * 0.8f, 0.2f, rim);
    mesh.Lathe({}, {{0.3f, 0.08f}, {0.3f, 0.16f}, {0.2f, 0.24f}}, rim.Shaded(1.1f), 12);
    mesh.Lathe({}, {{0.12f, 0.2f}, {0.1f, 0.3f}}, spokes, 8);
}

// Each shape must stay within its cells. A small key runs from -0.94 to 0.86, just under two
// cells, and a big one from -1.45 to 1.37 at most, just under three.
void BuildKey(MeshBuilder& mesh, EMiniGameSafeItem key) {
    switch (key) {
    case EMiniGameSafeItem::SmallKeyBronze:
        Blade(mesh, 0.22f, -0.94f, Bronze);
        Ring(mesh, {0, 0.53f}, 0.33f, 0.19f, Bronze, 6);
        break;
    case EMiniGameSafeItem::SmallKeyGold:
        Blade(mesh, 0.22f, -0.94f, Gold);
        Ring(mesh, {0, 0.53f}, 0.33f, 0.18f, Gold, 4);
        Gem(mesh, {0, 0.53f}, 0.15f, Red);
        break;
    case EMiniGameSafeItem::BigKeyBrass:
        Blade(mesh, 0.62f, -1.45f, Brass);
        for (const Vec2& leaf : {Vec2(-0.22f, 0.85f), Vec2(0.22f, 0.85f), Vec2(0, 1.2f)}) {
            Ring(mesh, leaf, 0.17f, 0.13f, Brass, 14);
        }
        Bar(mesh, {0, -0.2f}, {0.28f, 0.12f}, Brass.Shaded(1.1f));
        break;
    case EMiniGameSafeItem::BigKeySilver:
        Blade(mesh, 0.62f, -1.45f, Chrome);
        Ring(mesh, {0, 1}, 0.35f, 0.18f, Chrome, 8);
        Gem(mesh, {0, 1}, 0.17f, Blue);
        Bar(mesh, {0, -0.2f}, {0.28f, 0.12f}, White);
        break;
    case EMiniGameSafeItem::SmallWheel:
        HandWheel(mesh, {}, 0.85f, Red, Chrome);
        break;
    // Whatever is not named above is drawn as the large wheel, so a new key needs a case of its
    // own.
    default:
        Bar(mesh, {0, -0.55f}, {0.34f, 1.7f}, Chrome);
        Bar(mesh, {0, -1.2f}, {1.1f, 0.42f}, Slate.Shaded(1.3f));
        for (const float x : {-0.38f, 0.38f}) {
            Gem(mesh, {x, -1.2f}, 0.11f, Chrome);
        }
        HandWheel(mesh, {0, 0.55f}, 0.82f, Blue, Gold);
        break;
    }
}

SpritePtr AtNativeSize(const SpritePtr& painted, const Rect& part) {
    // Works on a copy, since `OfKeyPart` passes in the cached picture of a whole key, which must
    // keep its own rect.
    Sprite sprite = *painted;
    sprite.rect = part;
    sprite.pixelsPerUnit = SafePixelsPerUnit;
    return std::make_shared<Sprite>(std::move(sprite));
}

SpritePtr PaintKey(EMiniGameSafeItem key, SGrid2 cells, float turn) {
    const auto build = [=] {
        MeshBuilder mesh;
        {
            // The order matters: the key is first laid against the picture by `flat` and then
            // turned within it. At 90 degrees the head, which was up, points left.
            const auto turned = mesh.Turned({}, {0, 0, 1}, turn);
            const auto flat = AgainstPicture(mesh);
            BuildKey(mesh, key);
        }
        return mesh.Build();
    };
    const SpritePtr painted = Pictures::OfModel(build, Int2(cells.width, cells.height) * CellPixels, {0, 0});
    return AtNativeSize(painted, painted->rect);
}

/// One cache for each kind of picture.
template <class Key> SpritePtr Kept(std::map<Key, SpritePtr>& pictures, Key key, FunctionRef<SpritePtr()> paint) {
    // The caller supplies the map because standing and lying keys have the same key type; in a
    // common map one would be returned for the other.
    SpritePtr& picture = pictures[key];
    if (!picture) {
        picture = paint();
    }
    return picture;
}

SpritePtr StandingKey(EMiniGameSafeItem key) {
    static std::map<EMiniGameSafeItem, SpritePtr> keys;
    return Kept(keys, key, [key] { return PaintKey(key, safes::ItemSize(key), 0); });
}

} // namespace

SpritePtr SafePictures::OfBox(SMiniGameSafeBox box) {
    // Checked before the map is touched, so that no empty entries are stored.
    if (box.Type == EMiniGameSafeBoxType::None || safes::IsDestroyed(box)) {
        return nullptr;
    }
    static std::map<std::pair<EMiniGameSafeBoxType, EMiniGameSafeBoxDurability>, SpritePtr> boxes;
    return Kept(boxes, {box.Type, box.Durability}, [box] {
        const auto build = [box] {
            MeshBuilder mesh;
            BuildBox(mesh, box);
            return mesh.Build();
        };
        const SpritePtr painted = Pictures::OfModel(build, Int2(CellPixels), {0, 0});
        return AtNativeSize(painted, painted->rect);
    });
}

SpritePtr SafePictures::OfKey(EMiniGameSafeItem key) {
    if (!safes::IsKey(key)) {
        return nullptr;
    }
    const SGrid2 size = safes::ItemSize(key);
    // Items wider than one cell stand upright and share their picture with `OfKeyPart`. Narrow
    // ones lie down, so width and height swap: 1 by 3 cells become 3 by 1.
    if (size.width > 1) {
        return StandingKey(key);
    }
    static std::map<EMiniGameSafeItem, SpritePtr> lyingKeys;
    return Kept(lyingKeys, key, [key, size] { return PaintKey(key, {size.height, size.width}, 90); });
}

SpritePtr SafePictures::OfKeyPart(EMiniGameSafeItem key, EMiniGameSafeItemPart part) {
    static std::map<std::pair<EMiniGameSafeItem, EMiniGameSafeItemPart>, SpritePtr> parts;
    return Kept(parts, {key, part}, [key, part] {
        const SpritePtr whole = StandingKey(key);
        const int width = static_cast<int>(safes::ItemSize(key).width);
        // Parts are numbered row by row from the top, while the rect counts y from the bottom. In
        // a key 2 wide and 3 high, part 3 is column 1, row 1; if the whole lies at 0, 0 and is 630
        // high, its cell starts at x = 210, y = 630 - 420 = 210. The part must be one that the key
        // has.
        const int column = safes::ToIndex(part) % width;
        const int row = safes::ToIndex(part) / width;
        constexpr float Side = CellPixels;
        const float top = whole->rect.y + whole->rect.height;
        return AtNativeSize(whole, {whole->rect.x + Side * static_cast<float>(column),
                                    top - Side * static_cast<float>(row + 1), Side, Side});
    });
}

} // namespace tramvik
