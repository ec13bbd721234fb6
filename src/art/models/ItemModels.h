#pragma once

#include "art/models/MeshBuilder.h"

namespace tramvik {

// clang-format off
/// Goods and parts that no emoji shows.
TRAMVIK_ENUM(Item, int,
    None, Ore, Crystals, Powder, Ingots, Girder, Planks, Sack, Drum, Roll, Panes, Bucket, Bearing, Filter, Mixer,
    Motor, SawBlade, Vise, Table, Rack, Tripod, Hydrant, Boiler, Cooler, Disc, Screw, JetEngine, Propeller, Wheel,
    Axle, Token, Drill, Wrench, Plans, Barricade, Camcorder, Padlock, Chest)
// clang-format on

/// About one unit across, standing on the origin, with its best side toward -z.
MeshPtr BuildItem(Item item, Color color);

} // namespace tramvik
