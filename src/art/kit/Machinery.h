#pragma once

#include "art/kit/Prop.h"
#include "platform/particles/ParticleSettings.h"

#include <vector>

/// The parts that drawn machines are made of. Each function adds one to `parent`.

namespace tramvik::machinery {

using kit::Prop;

// These return the joint to turn.
Prop Gear(Prop parent, Vec2 at, float diameter, Color color);
Prop Wheel(Prop parent, Vec2 at, float diameter, Color color);
Prop SawBlade(Prop parent, Vec2 at, float diameter);
/// Its needle.
Prop Gauge(Prop parent, Vec2 at, float diameter = 44);

// These return the light, which is unseen at rest.
Prop SignalLamp(Prop parent, Vec2 at, Color color, float diameter = 16);
std::vector<Prop> LampRow(Prop parent, Vec2 middle, int count, Color color, float pitch = 24);
/// A dome that stands on `foot`.
Prop Beacon(Prop parent, Vec2 foot, Color color);

/// A painted steel box with a rivet in each corner.
Prop Casing(Prop parent, Vec2 middle, Vec2 size, Color color);
void Pipe(Prop parent, const std::vector<Vec2>& course, float thickness, Color color);
void Chimney(Prop parent, Vec2 foot, float height, Color color);
/// Yellow and black.
void WarningStripes(Prop parent, Vec2 middle, Vec2 size);
void Vent(Prop parent, Vec2 middle, float width, int slats);
void Barrel(Prop parent, Vec2 foot, Color color);
void Crate(Prop parent, Vec2 foot, float size);
/// Returns the joint at its foot.
Prop Flame(Prop parent, Vec2 foot, float height, Color outer, Color inner);

// Particles, in canvas units.
ParticleSettings Smoke(Color color);
ParticleSettings Bubbles(Color color, float width);
// Each play is one burst.
ParticleSettings Sparks(Color color);
ParticleSettings Splash(Color color);
ParticleSettings Chips(Color color);

} // namespace tramvik::machinery
