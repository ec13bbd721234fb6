/*
 * Builds a small coloured town out of box meshes and points a camera at it. Each model gathers its
 * boxes into one mesh with colours on the vertices, and placed objects draw such meshes. The
 * constructor runs the steps in turn: sun, land and trees, blocks of towers, chimney, lorry, then
 * camera and fog. The town is centred on the origin, and its road slab, camera and fog scale with
 * its side length.
 */
#include "support/platform/ToyTown.h"

#include "platform/base/Random.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/RenderSettings.h"
#include "support/platform/Studio.h"

namespace tramvik {
namespace {

// World units from one plot's centre to the next. A plot is 6.4 wide, so 1.6 of road shows between
// neighbours.
constexpr float TownBlock = 8;

class BoxModel {
public:
    /// `foot` is the middle of the box's underside.
    BoxModel& Add(Vec3 foot, Vec3 size, std::uint32_t rgb) {
        // Marks where this box's vertices begin, so that the colouring below leaves earlier boxes
        // alone.
        const std::size_t first = vertices.size();
        Mesh::Cube()->AppendTo(vertices, indices, PoseMatrix(foot + axis::Up * size.y / 2.f, Euler(0, 0, 0), size));
        for (Vertex& vertex : std::span(vertices).subspan(first)) {
            vertex.color = Color::Hex(rgb);
        }
        return *this;
    }

    MeshPtr Finish() const { return Mesh::Create(vertices, indices); }

private:
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
};

MeshRenderer& PlaceModel(const MeshPtr& mesh, Vec3 position) {
    GameObject& object = GameObject::Create("Model");
    object.GetTransform().SetPosition(position);
    return object.Add<MeshRenderer>(mesh);
}

MeshPtr TowerModel(int floors, std::uint32_t wall) {
    BoxModel model;
    const float height = static_cast<float>(floors) * 0.6f + 0.3f;
    model.Add(Vec3(0), {2.2f, height, 2.2f}, wall);
    for (int floor = 0; floor < floors; ++floor) {
        for (const float across : {-0.65f, 0.f, 0.65f}) {
            const float sill = 0.3f + 0.6f * static_cast<float>(floor);
            // Each box runs right through the tower and sticks out 0.02 beyond the 2.2 wide walls,
            // so one box makes windows on two opposite faces. With 2 floors the height is 1.5 and
            // the top windows span 0.9 to 1.22.
            model.Add({across, sill, 0}, {0.36f, 0.32f, 2.24f}, 0x4F86B5);
            model.Add({0, sill, across}, {2.24f, 0.32f, 0.36f}, 0x4F86B5);
        }
    }
    model.Add({0, height, 0}, {2.35f, 0.12f, 2.35f}, 0xF4F4F0).Add({0, height, 0}, {2.f, 0.16f, 2.f}, 0x98A2AE);
    return model.Add({0.3f, height, 0.2f}, {0.6f, 0.4f, 0.6f}, 0xC9CED4).Finish();
}

void BuildTownBlocks(int blocks) {
    const MeshPtr towers[] = {TowerModel(2, 0xF2D37A), TowerModel(3, 0xE2795B), TowerModel(4, 0xD5E3EA),
                              TowerModel(7, 0xBFE3E6)};
    const MeshPtr plot = BoxModel().Add(Vec3(0), {6.4f, 0.08f, 6.4f}, 0xD9DCDD).Finish();
    const float side = static_cast<float>(blocks) * TownBlock;
    Random random(7);
    for (int block = 0; block < blocks * blocks; ++block) {
        // The column is the remainder and the row the quotient. With 2 blocks a side, block 3
        // gives (1.5, 0, 1.5) * 8 - 8, a centre at x = z = 4.
        const Vec3 center =
            (Vec3(block % blocks, 0, block / blocks) + Vec3(0.5f, 0, 0.5f)) * TownBlock - Vec3(side, 0, side) / 2.f;
        PlaceModel(plot, center).shadowCasting = ShadowCasting::Off;
        for (const Vec3& corner : {Vec3(1, 0, 1), Vec3(-1, 0, 1), Vec3(1, 0, -1), Vec3(-1, 0, -1)}) {
            PlaceModel(towers[random.Next(4)], center + corner * 1.5f);
        }
    }
}

void BuildTownLand(float side) {
    BoxModel land;
    // The grass tops out at y = -0.05 and the road slab at 0, so the two surfaces do not share a
    // plane and flicker.
    land.Add({0, -1.05f, 0}, {600, 1, 600}, 0x8CC95E).Add({0, -1, 0}, {side + 2, 1, side + 2}, 0x56616F);
    PlaceModel(land.Finish(), Vec3(0)).shadowCasting = ShadowCasting::Off;

    BoxModel model;
    model.Add(Vec3(0), {0.2f, 0.6f, 0.2f}, 0x7A5236).Add({0, 0.5f, 0}, {1.f, 0.7f, 1.f}, 0x2F8F4E);
    const MeshPtr tree = model.Add({0, 1.2f, 0}, {0.55f, 0.5f, 0.55f}, 0x3FA55B).Finish();
    Random random(3);
    for (int attempt = 0; attempt < 900; ++attempt) {
        const Vec3 spot = Vec3{random.NextDouble() - 0.5, 0, random.NextDouble() - 0.5} * (side + 70);
        // Keeps trees outside the town's square. With a side of 40, spots reach 55 along each
        // axis, and those within 22.5 are dropped without another try.
        if (std::max(std::abs(spot.x), std::abs(spot.z)) > side / 2 + 2.5f) {
            PlaceModel(tree, spot);
        }
    }
}

void BuildTownChimney(Vec3 foot) {
    BoxModel model;
    model.Add(Vec3(0), {0.7f, 6, 0.7f}, 0xE8E8E4).Add({0, 4.8f, 0}, {0.74f, 0.6f, 0.74f}, 0xD8433F);
    GameObject& smoke = PlaceModel(model.Finish(), foot).Object().CreateChild("Smoke");
    smoke.GetTransform().SetLocalPosition({0, 6, 0});
    smoke.Add<ParticleSystem>(ParticleSettings{.prewarm = true,
                                               .worldSpace = true,
                                               .rateOverTime = 6,
                                               .life = 4.f,
                                               .speed = {1.f, 1.4f},
                                               .size = {2.f, 2.8f},
                                               .acceleration = {0.25f, 0, 0},
                                               .sizeOverLife = {{0, 0.3f}, {1, 1}},
                                               .colorOverLife = Gradient::Fade(0.05f, 0.3f)});
}

} // namespace

ToyTown::ToyTown(Camera& camera, int blocks) {
    const float side = static_cast<float>(blocks) * TownBlock;
    Studio::Sun({50, -25, 0});
    BuildTownLand(side);
    BuildTownBlocks(blocks);
    BuildTownChimney({-side / 2 - 2, 0, 0});
    BoxModel model;
    model.Add(Vec3(0), {1.2f, 0.7f, 0.6f}, 0xF4F4F0).Add({0.85f, 0, 0}, {0.4f, 0.55f, 0.6f}, 0x2B87E3);
    lorry = &PlaceModel(model.Finish(), {0, 0, -side / 2}).GetTransform();

    camera.fieldOfView = 30;
    camera.nearClip = 5;
    // The position comes first because LookAt turns the camera from where it stands. The centre is
    // about 1.996 sides away, so the fog, which starts at 2, begins just behind it.
    camera.GetTransform().SetPosition(Vec3(-1.1f, 1.25f, -1.1f) * side);
    camera.GetTransform().LookAt(Vec3(0));
    RenderSettings::Current().fog = {.enabled = true, .start = side * 2, .end = side * 7};
}

} // namespace tramvik
