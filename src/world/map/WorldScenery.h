#pragma once

#include "platform/render/RenderFwd.h"
#include "world/map/WorldLayout.h"

#include <utility>
#include <vector>

namespace tramvik {

enum class EPlotUse;

/// The meshes that furnish the world map. Each is made on first use and kept. Main thread only.
class WorldScenery {
public:
    static constexpr int WildPlotKinds = 7;

    static constexpr int ShorePlant = 3;

    /// One of the region's three plants or that of its shore, a unit high.
    static const MeshPtr& Plant(ERegion region, int which);
    /// A plot that no story has built on yet: a grove, a croft, an orchard or a camp site.
    static const MeshPtr& WildPlot(ERegion region, int kind);
    /// Null for a use that is no more than terrain and trees.
    static const MeshPtr& SparePlot(ERegion region, EPlotUse use, int kind);
    static const MeshPtr& PlayerCity(ERegion region);
    /// The parts of the camp beside a building site, with their places on the plot.
    static const std::vector<std::pair<MeshPtr, Vec3>>& BuildersCamp();
    static const MeshPtr& Rockfall();

    /// A unit in radius, for an unlit material.
    static const MeshPtr& Cloud();
    static const MeshPtr& SailingBoat();
    static const MeshPtr& Balloon();
};

} // namespace tramvik
