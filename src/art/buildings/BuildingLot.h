#pragma once

#include "art/buildings/BuildingModels.h"
#include "art/models/Props.h"

namespace tramvik {

/// How a block's windows are set.
enum class Facade { Blank, Windows, Bands, Curtain };

/// Where one building is put together: its plot, and the parts that the families' builders share.
class BuildingLot {
public:
    static constexpr float Storey = 0.45f;
    /// The top of the pavement.
    static constexpr float Ground = 0.05f;

    BuildingLot(const BuildingLook& look, Vec2 footprint, int stage);

    /// From `first` at the first stage to `last` at the sixth.
    float Grown(float first, float last) const;
    int Count(int first, int last) const;

    /// The plot's pavement, with `cover` inside its kerb.
    void Pave(Color cover = palette::Pavement);
    /// A lawn with trees round its edge, more at each stage.
    void Garden();
    /// A pavement with trees and lamps along its front, more at each stage.
    void Plaza();

    /// These give the middle of their top, to stack the next part on.
    Vec3 Block(Vec3 base, Vec2 size, int storeys, Facade facade, Color color);
    Vec3 Block(Vec3 base, Vec2 size, int storeys, Facade facade) { return Block(base, size, storeys, facade, wall); }
    Vec3 FlatRoof(Vec3 base, Vec2 size);
    Vec3 HipRoof(Vec3 base, Vec2 size, float height);
    Vec3 GableRoof(Vec3 base, Vec2 size, float height, bool ridgeAlongX);
    /// Glazed storeys between `radius` and `topRadius`; `bulge` swells the middle.
    Vec3 RoundTower(Vec3 base, float radius, float topRadius, int storeys, int sides, float bulge = 0);
    /// A flat-roofed works with skylights; `storeys` counts those above its doors.
    Vec3 Hall(Vec3 base, Vec2 size, int storeys, Color color);
    Vec3 Colonnade(Vec3 base, float width, float height, int columns);

    /// The rest look along -z, and `at` is on the wall or the ground.
    void Door(Vec3 at, float width = 0.32f);
    void Awning(Vec3 at, float width);
    void GarageDoors(Vec3 at, float width, int count);
    void Shed(Vec3 base, Vec2 size, float height);
    /// Every other place has two, one on the other.
    void ContainerStack(Vec3 first, Vec3 last, int count);
    /// A thin steel chimney.
    void Vent(Vec3 at, float height);
    /// A clock face on each side of a square tower.
    void Clocks(Vec3 centre, float towerWidth);
    void Spire(Vec3 base, float height);
    void Chimney(Vec3 at, float radius, float height);
    void Emblem(Vec3 at, float size = 1);
    /// A part that moves about the origin of the frame that is being drawn in.
    void Moving(MovingPart::Motion motion, FunctionRef<void(MeshBuilder&)> draw);

    const Color wall;
    const Color accent;
    const tramvik::Emblem emblem;
    const int style;
    const int stage;
    const float width;
    const float depth;
    MeshBuilder mesh{MeshBuilder::Undersides::Drop};
    std::vector<Vec3> smoke;
    std::vector<MovingPart> moving;
};

} // namespace tramvik
