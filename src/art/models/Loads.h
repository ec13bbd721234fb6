#pragma once

#include "art/models/MeshBuilder.h"

namespace tramvik {

/// What stands on a lorry's bed, a wagon, a ship's deck or a shop's roof.
enum class Load {
    None,
    Box,
    Canvas,
    Tank,
    Tipper,
    Mixer,
    Containers,
    Heap,
    Logs,
    Crates,
    Barrels,
    Gifts,
    Crane,
    Ladder,
    Cannon,
    Rocket,
    Pumpkin,
    Radar,
    Palms,
    Plough,
    Siren,
};

/// Fills the box of `size` that stands on `at`, lengthwise along z.
void AddLoad(MeshBuilder& mesh, Load load, Vec3 at, Vec3 size, Color color);

} // namespace tramvik
