#include "art/sites/SiteModels.h"

#include "art/models/Props.h"

#include <algorithm>
#include <map>

namespace tramvik {
namespace {

using namespace palette;

constexpr int SiteStage = 3;
constexpr float BuildingSiteGround = 0.12f;

BuildingModel FinishedSite(const SiteLook& site) {
    BuildingModel model = BuildingModels::Generate(site.look, SiteModels::Footprint / site.scale, SiteStage);
    MeshBuilder mesh;
    const auto scaled = mesh.At({}, 0, site.scale);
    mesh.Append(*model.mesh);
    for (Vec3& chimney : model.smoke) {
        chimney *= site.scale;
    }
    return {mesh.Build(), SiteModels::Footprint, model.height * site.scale, std::move(model.smoke)};
}

/// Presses all that is above `height` into a bare floor at that height.
MeshPtr BuiltUpTo(const Mesh& finished, float height) {
    std::vector<Vertex> vertices(finished.Vertices().begin(), finished.Vertices().end());
    for (Vertex& vertex : vertices) {
        if (vertex.position.y > height && vertex.normal.y > 0.1f) {
            vertex.normal = {0, 1, 0};
            vertex.color = Concrete;
        }
        vertex.position.y = std::min(vertex.position.y, height);
    }
    return Mesh::Create(vertices, finished.Indices());
}

void AddBuildersYard(MeshBuilder& mesh) {
    const Vec2 half = SiteModels::Footprint / 2.0f - 0.15f;
    mesh.Around(2, [&] {
        props::Fence(mesh, {-half.x, 0, half.y}, {half.x * 0.6f, 0, half.y}, 0.4f, Orange);
        props::Fence(mesh, {half.x, 0, -half.y}, {half.x, 0, half.y}, 0.4f, Orange);
    });
    props::Container(mesh, {0.5f - half.x, 0, 0.9f - half.y}, {0.6f, 0.6f, 1.3f}, Blue);
    props::Heap(mesh, {half.x - 0.7f, 0, 0.7f - half.y}, {1.1f, 0.6f, 1}, Sand);
}

BuildingModel UnfinishedSite(const BuildingModel& finished, float progress) {
    const Vec2 size = SiteModels::Footprint;
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    AddBuildersYard(mesh);
    if (progress <= 0) {
        mesh.Box({}, {size.x, BuildingSiteGround, size.y}, Soil);
        mesh.Around(2, [&] { mesh.Mirrored([&] { props::Flag(mesh, {1.8f, 0, 1.4f}, 0.9f, Red); }); });
        props::Rock(mesh, {-0.5f, 0, 0.4f}, 0.6f);
        props::Logs(mesh, {0.9f, BuildingSiteGround, -0.3f}, {0.8f, 0.45f, 1.4f});
    } else {
        const float height = std::lerp(0.25f, std::max(0.5f, finished.height * 0.8f), progress);
        mesh.Append(*BuiltUpTo(*finished.mesh, height));
        props::Scaffold(mesh, {}, {size.x * 0.62f, height + 0.4f, size.y * 0.62f});
        props::Crane(mesh, {0.7f - size.x / 2, 0, size.y / 2 - 0.7f}, height + 2.6f, 3);
    }
    const MeshPtr built = mesh.Build();
    return {built, size, built->LocalBounds().Max().y};
}

/// The first contract's road, under what has come down from the slope beside it.
BuildingModel BlockedRoad() {
    const Vec2 size = SiteModels::Footprint;
    const float top = BuildingSiteGround + 0.01f;
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    mesh.Box({}, {size.x, BuildingSiteGround, size.y}, Grass);
    mesh.Patch({0, top, 0}, {size.x, 1.5f}, Asphalt);
    mesh.Row(7, {0.4f - size.x / 2, top + 0.01f, 0}, {size.x / 2 - 0.4f, top + 0.01f, 0},
             [&] { mesh.Patch({}, {0.5f, 0.08f}, White); });

    props::Heap(mesh, {0, 0, 2.1f}, {4.6f, 2.6f, 1.8f}, Stone);
    props::Heap(mesh, {0.1f, 0, 0.7f}, {3.2f, 1.3f, 2.6f}, Rock);
    for (const Vec4& boulder :
         {Vec4(-0.9f, 0.1f, -0.2f, 0.75f), Vec4(0.7f, 0.1f, -0.4f, 0.95f), Vec4(0, 0.7f, 0.7f, 0.7f),
          Vec4(1.7f, 0.1f, 0.5f, 0.5f), Vec4(-1.7f, 0.1f, 0.6f, 0.55f), Vec4(-0.2f, 0.1f, -1.2f, 0.4f)}) {
        props::Rock(mesh, boulder, boulder.w, boulder.w > 0.7f ? Rock : Stone);
    }
    props::Logs(mesh, {-1.3f, 0.5f, 0.9f}, {1.2f, 0.4f, 0.4f});
    mesh.Mirrored([&] {
        props::Fence(mesh, {2.5f, top, -0.8f}, {2.5f, top, 0.8f}, 0.45f, Orange);
        props::Flag(mesh, {2.5f, top, -1}, 1, Red);
        props::Pine(mesh, {2.7f, 0, 1.9f}, 1.6f);
        props::Tree(mesh, {2.2f, 0, -2}, 1.2f);
    });
    const MeshPtr built = mesh.Build();
    return {built, size, built->LocalBounds().Max().y};
}

} // namespace

const BuildingModel& SiteModels::Of(EStoryContract story, int tasksDone, int taskCount) {
    static std::map<std::pair<EStoryContract, float>, BuildingModel> cache;
    const float progress = tasksDone >= taskCount ? 1 : static_cast<float>(tasksDone) / static_cast<float>(taskCount);
    const auto key = std::pair(story, progress);
    if (!cache.contains(key)) {
        const bool isBlockedRoad = story == EStoryContract::Region1_RoadClosed && progress <= 0;
        cache[key] = isBlockedRoad  ? BlockedRoad()
                     : progress < 1 ? UnfinishedSite(Of(story, 1, 1), progress)
                                    : FinishedSite(LookOf(story));
    }
    return cache[key];
}

const BuildingModel& SiteModels::Of(EContractPosition position) {
    static std::map<EContractPosition, BuildingModel> cache;
    if (!cache.contains(position)) {
        cache[position] = FinishedSite(LookOf(position));
    }
    return cache[position];
}

} // namespace tramvik
