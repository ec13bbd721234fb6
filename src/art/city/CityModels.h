#pragma once

#include "art/models/MeshBuilder.h"
#include "platform/base/Rect.h"
#include "platform/render/RenderFwd.h"
#include <span>

namespace tramvik {
class MeshBuilder;
class Random;
} // namespace tramvik

namespace tramvik::cityModels {

// The fittings of the city scene, in cells. Each stands on the origin.

/// Unturned, an end opens to -z, a turn to -z and -x, and a tee to all sides but +z. A zebra's stripes are at +z.
enum class RoadShape { Single, End, Straight, Drain, Zebra, Turn, Tee, Cross };

MeshPtr RoadTile(RoadShape shape);
/// A straight tile with a car or a lorry at one of its kerbs. `look` may be any number from 0.
MeshPtr RoadTileWithParked(int look);
/// 1 for the kerb at its +x, -1 for the other.
float SideOfParked(int look);
/// The same car or lorry by itself, facing +z. It needs no shadow.
MeshPtr StreetVehicle(int look);

// For a see-through material.
MeshPtr Area(Vec2 size, Color color);
MeshPtr GridPatch(int radius);
/// A light square on each of the cells with these centres.
MeshPtr Squares(std::span<const Vec3> centers);
/// A cube of side 1.
MeshPtr Glow(Color color);

/// Points along z.
MeshPtr Arrow(Color color);
/// Comes along z and bends to +x or, for a `side` of -1, to -x.
MeshPtr TurnArrow(float side);
MeshPtr Pennant(Color color);

/// A tree of a kind and size that are drawn from `random`.
void AddWildTree(MeshBuilder& mesh, Vec3 at, Random& random);
/// The trees of a plot of 10 x 10, which leave its middle free.
MeshPtr PlotTrees(int look);
MeshPtr PlotCentre(int look);
/// Its rough grass, bushes and stones, and what takes their place during a live event.
MeshPtr PlotProps(int look);
MeshPtr PlotFair(Color theme);
MeshPtr SaleSign();

MeshPtr ConstructionSite(Vec2 footprint, int look);
MeshPtr RubbishHeap();
MeshPtr Skip();
MeshPtr DronePad();
MeshPtr Drone();
/// The tube runs from the station's middle along x, at `HyperloopTubeHeight`.
constexpr float HyperloopTubeHeight = 1.3f;
MeshPtr HyperloopStation(float tubeLength);
MeshPtr HyperloopPod();

enum class Advert { Coins, Gift, Banknotes };
MeshPtr Billboard(Advert advert);

/// Low cloud over an area of x and z. Its light is painted on: draw it unlit.
MeshPtr FogBank(const Rect& area);
/// About 1 across, and to be drawn in the same way.
MeshPtr SmogPuff();
/// A wheel as it looks while it turns fast.
MeshPtr Blurred(const Mesh& wheel, Vec3 axis);

} // namespace tramvik::cityModels
