/*
 * Draws the cells of the mining minigame as small 3D models and keeps the finished pictures.
 * MiningPictures::OfCell turns the hits left into hits taken, looks in its cache, and on a miss
 * has Pictures render a model made by BuildCell. BuildCell lays a full-cell background first and
 * then adds cracks, nuggets, a chest or gas. The pieces overlap by depth, where a larger value is
 * nearer the viewer.
 */
#include "art/pictures/MiningPictures.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/pictures/Pictures.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"

#include <map>

namespace tramvik {
namespace {

using namespace palette;

constexpr int MiningCellPixels = 210;

constexpr Color Clay = Color::Hex(0xB98450);
constexpr Color Stone = Color::Hex(0x9AA3AE);
constexpr Color Basalt = Color::Hex(0x56658C);
constexpr Color Poison = Color::Hex(0x3F7A3A);
constexpr Color Fumes = Color::Hex(0xB6F04A);

// A cell is one unit wide and high, with its front toward -z.

/// Lays what is drawn in it against the cell: x is right, z up and y toward the viewer.
MeshBuilder::Frame AgainstCell(MeshBuilder& mesh, Vec2 middle, float depth = 0) {
    // Turning by -90 degrees about x sends local y to -z, toward the viewer, and local z up. Depth
    // is negated for the same reason.
    return mesh.Turned({middle.x, middle.y, -depth}, {1, 0, 0}, -90);
}

/// Bevelled, so that it catches the light.
void Block(MeshBuilder& mesh, Vec2 middle, Vec2 size, Color color, float depth = 0, float bevel = 0.05f) {
    const auto facing = AgainstCell(mesh, middle, depth);
    // The front face loses the bevel on both sides: a 1 by 1 block with bevel 0.05 has a 0.9 by
    // 0.9 front. Keep each side above twice the bevel.
    mesh.Taper({}, {size.x, 0.08f, size.y}, size - Vec2(2 * bevel), color);
}

void Nugget(MeshBuilder& mesh, Vec2 middle, float radius, Paint paint, int sides = 6) {
    const auto facing = AgainstCell(mesh, middle, 0.07f);
    mesh.Lathe({}, {{radius, 0}, {radius * 0.62f, radius * 0.5f}, {0, radius * 0.6f}}, paint, sides);
}

void Pebble(MeshBuilder& mesh, Vec2 middle, float radius, Color color) {
    const auto facing = AgainstCell(mesh, middle, 0.07f);
    mesh.Lathe({}, {{radius, 0}, {radius * 0.7f, 0.03f}, {0, 0.035f}}, color, 11);
}

void Ground(MeshBuilder& mesh, Color color) {
    Block(mesh, {0, 0.5f}, {1, 1}, color);
    Pebble(mesh, {-0.2f, 0.68f}, 0.15f, color.Shaded(0.92f));
    Pebble(mesh, {0.2f, 0.32f}, 0.19f, color.Shaded(0.94f));
    Pebble(mesh, {0.26f, 0.76f}, 0.08f, color.Shaded(1.06f));
    Pebble(mesh, {-0.24f, 0.24f}, 0.1f, color.Shaded(1.05f));
}

/// Four stones that leave no gaps.
void Boulders(MeshBuilder& mesh, Color color) {
    // This dark slab shows in the joints, such as the 0.02 between the upper stones, from x 0.07
    // to 0.09.
    Block(mesh, {0, 0.5f}, {1, 1}, color.Shaded(0.62f));
    Block(mesh, {-0.2f, 0.72f}, {0.54f, 0.5f}, color, 0.05f, 0.08f);
    Block(mesh, {0.28f, 0.7f}, {0.38f, 0.54f}, color.Shaded(0.92f), 0.05f, 0.08f);
    Block(mesh, {-0.27f, 0.24f}, {0.4f, 0.42f}, color.Shaded(0.9f), 0.05f, 0.08f);
    Block(mesh, {0.21f, 0.22f}, {0.52f, 0.38f}, color.Shaded(1.04f), 0.05f, 0.08f);
}

/// One hard block with a bright seam of crystal.
void Bedrock(MeshBuilder& mesh) {
    Block(mesh, {0, 0.5f}, {1, 1}, Basalt.Shaded(0.7f));
    Block(mesh, {0, 0.5f}, {0.9f, 0.9f}, Basalt, 0.05f, 0.2f);
    for (const Vec2& corner : {Vec2(-0.36f, 0.14f), Vec2(0.36f, 0.14f), Vec2(-0.36f, 0.86f), Vec2(0.36f, 0.86f)}) {
        Nugget(mesh, corner, 0.09f, Chrome, 4);
    }
}

/// Jagged gaps, of which each further hit opens one.
void Cracks(MeshBuilder& mesh, int count) {
    using Course = std::array<Vec2, 4>;
    constexpr Course courses[] = {
        {{{-0.34f, 0.96f}, {-0.1f, 0.66f}, {-0.16f, 0.42f}, {0.06f, 0.2f}}},
        {{{0.42f, 0.8f}, {0.14f, 0.62f}, {0.1f, 0.44f}, {-0.12f, 0.4f}}},
        {{{0.3f, 0.04f}, {0.2f, 0.26f}, {0.3f, 0.42f}, {0.1f, 0.52f}}},
        {{{-0.46f, 0.3f}, {-0.3f, 0.36f}, {-0.24f, 0.2f}, {-0.04f, 0.1f}}},
    };
    constexpr float widths[] = {0.1f, 0.085f, 0.065f, 0.02f};
    constexpr float Front = -0.24f;
    // The cap matters, since Rock asks for three cracks per hit and would run past the four
    // courses on its second.
    for (int i = 0; i < std::min<int>(count, std::size(courses)); ++i) {
        for (std::size_t j = 1; j < courses[i].size(); ++j) {
            const Vec2 from = courses[i][j - 1];
            const Vec2 to = courses[i][j];
            const Vec2 along = glm::normalize(to - from);
            // A quarter turn of the direction, used to give the crack its width on both sides of
            // the course.
            const Vec2 side{along.y, -along.x};
            const Vec2 before = side * (widths[j - 1] / 2);
            const Vec2 after = side * (widths[j] / 2);
            const auto at = [](Vec2 point) { return Vec3(point, Front); };
            // Both ways round, since the course may run up or down.
            mesh.Face({at(from - before), at(from + before), at(to + after), at(to - after)}, Charcoal);
            mesh.Face({at(to - after), at(to + after), at(from + before), at(from - before)}, Charcoal);
        }
    }
}

void Chest(MeshBuilder& mesh) {
    Block(mesh, {0, 0.36f}, {0.68f, 0.36f}, Wood, 0.08f);
    Block(mesh, {0, 0.64f}, {0.74f, 0.24f}, Wood.Shaded(1.15f), 0.1f, 0.07f);
    for (const float x : {-0.25f, 0.25f}) {
        Block(mesh, {x, 0.47f}, {0.1f, 0.6f}, Gold, 0.14f, 0.02f);
    }
    Block(mesh, {0, 0.5f}, {0.18f, 0.2f}, Yellow, 0.18f, 0.03f);
}

void GasPocket(MeshBuilder& mesh) {
    Nugget(mesh, {-0.3f, 0.26f}, 0.15f, Paint::Glow(Fumes), 10);
    Nugget(mesh, {0.33f, 0.3f}, 0.12f, Paint::Glow(Fumes), 10);
    Nugget(mesh, {0.3f, 0.84f}, 0.08f, Paint::Glow(Fumes), 10);
    Nugget(mesh, {-0.33f, 0.8f}, 0.1f, Paint::Glow(Fumes), 10);
    // A warning sign.
    const auto triangle = [&](float size, float depth, Paint paint) {
        const Vec2 middle{0, 0.5f};
        const auto at = [&](float x, float y) { return Vec3(middle + Vec2(x, y) * size, -depth); };
        mesh.Face({at(-0.5f, -0.4f), at(0, 0.5f), at(0.5f, -0.4f)}, paint);
    };
    // Each layer sits 0.02 nearer than the last, so the dark rim, the yellow face and the mark do
    // not fight for the same depth.
    triangle(0.92f, 0.2f, Charcoal);
    triangle(0.72f, 0.22f, Paint::Glow(Yellow));
    mesh.Panel({0, 0.44f, -0.24f}, {0.09f, 0.22f}, Charcoal);
    mesh.Panel({0, 0.32f, -0.24f}, {0.09f, 0.08f}, Charcoal);
}

void BuildCell(MeshBuilder& mesh, EMiningCellType type, int hitsTaken) {
    switch (type) {
    case EMiningCellType::Rock:
        Boulders(mesh, Stone);
        // A single hit already opens three of the four cracks, while DurableRock opens one per
        // hit.
        Cracks(mesh, 3 * hitsTaken);
        break;
    case EMiningCellType::DurableRock:
        Bedrock(mesh);
        Cracks(mesh, hitsTaken);
        break;
    case EMiningCellType::GoldenVein:
        Ground(mesh, Clay.Shaded(0.86f));
        Nugget(mesh, {-0.16f, 0.58f}, 0.25f, Gold);
        Nugget(mesh, {0.22f, 0.74f}, 0.15f, Yellow);
        Nugget(mesh, {0.2f, 0.38f}, 0.2f, Yellow);
        Nugget(mesh, {-0.2f, 0.24f}, 0.13f, Gold);
        break;
    case EMiningCellType::RandomReward:
        Ground(mesh, Clay.Shaded(0.8f));
        Chest(mesh);
        break;
    case EMiningCellType::ExplosionGas:
        Ground(mesh, Poison);
        GasPocket(mesh);
        break;
    default:
        Ground(mesh, Clay);
        break;
    }
}

} // namespace

SpritePtr MiningPictures::OfCell(EMiningCellType type, int hitsLeft) {
    // Callers must be ready for a null picture here.
    if (type == EMiningCellType::None) {
        return nullptr;
    }
    // Zero hits left counts as one, so a broken cell keeps its last cracked look. With a
    // durability of 3, hits left of 3, 2, 1 and 0 give 0, 1, 2 and 2 taken.
    const int hitsTaken = CConfigStaticLiveEventMiniGameMining::MaxDurability(type) - std::max(hitsLeft, 1);
    static std::map<std::pair<EMiningCellType, int>, SpritePtr> cells;
    // A new key gets an empty entry, which the reference then fills in place, so each type and
    // damage is modelled once.
    SpritePtr& picture = cells[{type, hitsTaken}];
    if (!picture) {
        // Copies the type and hits, so the builder does not depend on this call's variables.
        const auto build = [=] {
            MeshBuilder mesh;
            BuildCell(mesh, type, hitsTaken);
            return mesh.Build();
        };
        picture = Pictures::OfModel(build, Int2(MiningCellPixels), {0, 0});
    }
    return picture;
}

} // namespace tramvik
