/*
 * Builds machine parts from simple shapes hung on a parent prop, and the settings of the particles
 * that go with them. Whatever is to move or light up gets a joint of its own, which is returned,
 * while still pieces go straight on the parent. Shapes added later lie over earlier ones, so the
 * order of calls is what hides joins and forms rims.
 */
#include "art/kit/Machinery.h"

#include "art/models/Palette.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Shape.h"

#include <cmath>

namespace tramvik::machinery {

namespace {

// Degrees run anticlockwise from the right: `Around(90, r)` is `(0, r)`, straight up.
Vec2 Around(float degrees, float radius) {
    return Vec2(std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))) * radius;
}

// What the one-shot effects share: the particles leave together at time 0, are pulled down, and
// keep their size for 60% of their life before shrinking to nothing. Callers set life, speed and
// size.
ParticleSettings Burst(Color color, int count, float spread) {
    return {.duration = 0.1f,
            .loop = false,
            .rateOverTime = 0,
            .bursts = {{0, count}},
            .shape = {.radius = 10, .angle = spread},
            .color = {color, theme::Lighter(color, 0.45f)},
            .acceleration = {0, -700, 0},
            .sizeOverLife = Curve{{0, 1}, {0.6f, 1}, {1, 0}},
            .sprite = IconSprite(std::string_view("⚪"))};
}

} // namespace

// Each bar crosses the centre and makes two opposite teeth, so four bars 45 degrees apart give
// eight. The first disc then hides all but their ends.
Prop Gear(Prop parent, Vec2 at, float diameter, Color color) {
    const Prop gear = parent.Joint(at);
    for (const float degrees : {0.f, 45.f, 90.f, 135.f}) {
        gear.Flat({0, 0}, {diameter, diameter * 0.19f}, color, diameter * 0.04f).Turned(degrees);
    }
    gear.Disc({0, 0}, diameter * 0.78f, color);
    gear.Disc({0, 0}, diameter * 0.52f, color.Shaded(0.78f));
    gear.Disc({0, 0}, diameter * 0.2f, palette::Chrome);
    return gear;
}

Prop Wheel(Prop parent, Vec2 at, float diameter, Color color) {
    const Prop wheel = parent.Joint(at);
    for (const float degrees : {0.f, 60.f, 120.f}) {
        wheel.Flat({0, 0}, {diameter * 0.9f, std::max(4.f, diameter * 0.05f)}, color.Shaded(0.85f)).Turned(degrees);
    }
    wheel.Ring({0, 0}, diameter, std::min(14.f, diameter * 0.13f), color);
    wheel.Disc({0, 0}, std::min(30.f, diameter * 0.26f), palette::Chrome);
    return wheel;
}

Prop SawBlade(Prop parent, Vec2 at, float diameter) {
    const float radius = diameter / 2;
    const Prop blade = parent.Joint(at);
    for (float degrees = 0; degrees < 360; degrees += 24) {
        // A tooth starts every 24 degrees, fifteen in all, and its back slopes down over 28, so
        // neighbours overlap by 4 and leave no gap. The steep edge faces clockwise, the way
        // `Motion::Spin` turns.
        blade.Polygon({Around(degrees, radius), Around(degrees, radius * 0.7f), Around(degrees + 28, radius * 0.78f)},
                      palette::Concrete);
    }
    // Covers the teeth's inner corners, which lie at 0.7 and 0.78 of the radius.
    blade.Disc({0, 0}, diameter * 0.82f, palette::Chrome);
    blade.Ring({0, 0}, diameter * 0.6f, 3, palette::Grey);
    for (const float degrees : {0.f, 120.f, 240.f}) {
        blade.Disc(Around(degrees, radius * 0.42f), diameter * 0.08f, palette::Grey);
    }
    blade.Disc({0, 0}, diameter * 0.22f, palette::Red);
    return blade;
}

// The face goes on the parent and only the needle on the joint, so turning the result leaves the
// face still.
Prop Gauge(Prop parent, Vec2 at, float diameter) {
    parent.Disc(at, diameter, palette::Charcoal).Disc({0, 0}, diameter - 8, palette::White);
    const Prop needle = parent.Joint(at);
    needle.Rod({0, 0}, {0, diameter * 0.3f}, 4, palette::Red);
    needle.Disc({0, 0}, 8, palette::Charcoal);
    return needle;
}

// Two lamps in one place: a dark one that stays on the parent, and a bright one on the unseen
// joint. Showing the joint covers the dark one, so nothing needs recolouring.
Prop SignalLamp(Prop parent, Vec2 at, Color color, float diameter) {
    parent.Disc(at, diameter + 5, palette::Charcoal).Disc({0, 0}, diameter, color.Shaded(0.45f));
    const Prop light = parent.Joint(at).Unseen();
    light.Glow({0, 0}, Vec2(diameter * 2.2f), color.WithAlpha(0.6f));
    light.Disc({0, 0}, diameter, theme::Lighter(color, 0.45f));
    return light;
}

std::vector<Prop> LampRow(Prop parent, Vec2 middle, int count, Color color, float pitch) {
    std::vector<Prop> lights;
    for (int i = 0; i < count; ++i) {
        // Centres the row on `middle`: four lamps at a pitch of 24 stand at -36, -12, 12 and 36.
        const float x = pitch * (static_cast<float>(i) - static_cast<float>(count - 1) / 2);
        lights.push_back(SignalLamp(parent, middle + Vec2(x, 0), color, 13));
    }
    return lights;
}

Prop Beacon(Prop parent, Vec2 foot, Color color) {
    parent.Block(foot + Vec2(0, 17), {28, 34}, color.Shaded(0.55f), 14);
    const Prop light = parent.Joint(foot + Vec2(0, 17)).Unseen();
    light.Glow({0, 4}, {80, 70}, color.WithAlpha(0.65f));
    light.Block({0, 0}, {28, 34}, theme::Lighter(color, 0.25f), 14);
    parent.Flat(foot + Vec2(0, 4), {38, 10}, palette::Charcoal, 3);
    return light;
}

Prop Casing(Prop parent, Vec2 middle, Vec2 size, Color color) {
    // The plate shows 3 units on each side, and its corner of 17 is the casing's 14 plus 3, which
    // keeps the rim even around the bends.
    parent.Flat(middle, size + Vec2(6), color.Shaded(0.6f), 17);
    const Prop casing = parent.Block(middle, size, color, 14);
    for (const Vec2& side : {Vec2(-1, -1), Vec2(-1, 1), Vec2(1, 1), Vec2(1, -1)}) {
        casing.Disc(side * (size / 2.f - Vec2(12)), 7, color.Shaded(0.62f));
    }
    return casing;
}

// Draws the whole course dark and thick, then the lighter cores over it. In a single pass the dark
// edge of one stretch would cut across the core before it at a bend. Fewer than two points draw
// nothing.
void Pipe(Prop parent, const std::vector<Vec2>& course, float thickness, Color color) {
    for (size_t i = 1; i < course.size(); ++i) {
        parent.Rod(course[i - 1], course[i], thickness, color.Shaded(0.8f));
    }
    for (size_t i = 1; i < course.size(); ++i) {
        parent.Rod(course[i - 1], course[i], thickness * 0.55f, color)
            .Flat({0, 0}, {8, thickness + 8}, color.Shaded(0.66f), 3);
    }
}

void Chimney(Prop parent, Vec2 foot, float height, Color color) {
    parent.Block(foot + Vec2(0, height / 2), {30, height}, color, 2);
    parent.Flat(foot + Vec2(0, height), {42, 12}, color.Shaded(0.7f), 4);
}

void WarningStripes(Prop parent, Vec2 middle, Vec2 size) {
    const Prop band = parent.Flat(middle, size, palette::Yellow, 2);
    const Vec2 half = size / 2.f;
    // A stripe shifts right by the band's height, so it leans 45 degrees; it is 12 wide with 14 of
    // yellow after it. The test drops one that would cross the right edge: a band of 120 by 20
    // gets four, from -57, -31, -5 and 21.
    for (float x = 3 - half.x; x + 12 + size.y < half.x; x += 26) {
        band.Polygon({{x, -half.y}, {x + size.y, half.y}, {x + 12 + size.y, half.y}, {x + 12, -half.y}},
                     palette::Charcoal);
    }
}

void Vent(Prop parent, Vec2 middle, float width, int slats) {
    for (int i = 0; i < slats; ++i) {
        const float y = 11 * (static_cast<float>(i) - static_cast<float>(slats - 1) / 2);
        parent.Flat(middle + Vec2(0, y), {width, 5}, palette::Charcoal.WithAlpha(0.55f), 3);
    }
}

void Barrel(Prop parent, Vec2 foot, Color color) {
    const Prop barrel = parent.Block(foot + Vec2(0, 32), {48, 64}, color, 8);
    for (const float y : {-14.f, 14.f}) {
        barrel.Flat({0, y}, {52, 5}, color.Shaded(0.7f), 2);
    }
}

void Crate(Prop parent, Vec2 foot, float size) {
    const Prop crate = parent.Block(foot + Vec2(0, size / 2), {size * 1.2f, size}, palette::Wood, 4);
    crate.Flat({0, size * 0.3f}, {size * 0.24f, size * 0.4f}, palette::Cream);
    crate.Flat({size * 0.3f, -size * 0.26f}, {size * 0.3f, size * 0.18f}, palette::White, 1);
}

// Both tongues share one outline scaled from the foot, so scaling the joint makes the flame grow
// upwards. The inner one comes second to lie in front.
Prop Flame(Prop parent, Vec2 foot, float height, Color outer, Color inner) {
    const Prop flame = parent.Joint(foot);
    for (const auto& [size, color] : {std::pair(height, outer), std::pair(height * 0.58f, inner)}) {
        flame.Polygon({{0, 0},
                       Vec2(-0.22f, 0.08f) * size,
                       Vec2(-0.3f, 0.28f) * size,
                       Vec2(-0.22f, 0.56f) * size,
                       {0, size},
                       Vec2(0.22f, 0.56f) * size,
                       Vec2(0.3f, 0.28f) * size,
                       Vec2(0.22f, 0.08f) * size},
                      color);
    }
    return flame;
}

ParticleSettings Smoke(Color color) {
    return {.rateOverTime = 7,
            .shape = {.radius = 6, .angle = 14},
            .life = {1.3f, 1.9f},
            .speed = {45.f, 65.f},
            .size = {60.f, 90.f},
            .color = color.WithAlpha(0.85f),
            .acceleration = {22, 0, 0},
            .sizeOverLife = Curve{{0, 0.35f}, {1, 1}},
            .colorOverLife = Gradient::Fade(0.1f, 0.4f)};
}

ParticleSettings Bubbles(Color color, float width) {
    return {.rateOverTime = 9,
            .shape = {.kind = EmitterShape::Kind::Box, .scale = {width, 4, 0}},
            .life = {0.8f, 1.3f},
            .speed = {45.f, 80.f},
            .size = {8.f, 20.f},
            .color = color.WithAlpha(0.8f),
            .colorOverLife = Gradient::Fade(0.15f, 0.7f),
            .sprite = IconSprite(std::string_view("⚪"))};
}

ParticleSettings Sparks(Color color) {
    ParticleSettings sparks = Burst(color, 22, 80);
    sparks.life = {0.3f, 0.6f};
    sparks.speed = {200.f, 400.f};
    sparks.size = {4.f, 7.f};
    sparks.facing = ParticleFacing::Velocity;
    sparks.stretch = 3.5f;
    return sparks;
}

// At no more than 300 units a second, a drop stops rising within 0.43 seconds, before the shortest
// life of 0.5 ends, so each is seen to fall.
ParticleSettings Splash(Color color) {
    ParticleSettings drops = Burst(color, 16, 32);
    drops.life = {0.5f, 0.75f};
    drops.speed = {170.f, 300.f};
    drops.size = {9.f, 19.f};
    return drops;
}

ParticleSettings Chips(Color color) {
    ParticleSettings chips = Burst(color, 12, 60);
    chips.life = {0.45f, 0.7f};
    chips.speed = {110.f, 240.f};
    chips.size = {7.f, 13.f};
    chips.rotation = {0.f, 360.f};
    chips.spin = {-400.f, 400.f};
    // A disc would not show the spin, so squares replace it.
    chips.sprite = IconSprite(std::string_view("⬜"));
    return chips;
}

} // namespace tramvik::machinery
