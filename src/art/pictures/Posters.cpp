/*
 * Composes show scenes as single meshes and paints them into sprites. `BuildEventScene` and
 * `BuildPassScene` set plinths and models on a lawn whose top is at y = 0, and `PaintScene` and
 * `PaintBanner` take such a mesh and render it. Nothing is cached here, so the caller keeps both
 * mesh and sprite. The painting closures copy the mesh pointer, and the scene must not be null.
 */
#include "art/pictures/Posters.h"

#include "art/buildings/BuildingModels.h"
#include "art/models/ItemModels.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Props.h"
#include "art/pictures/Backdrop.h"
#include "art/vehicles/VehicleModels.h"
#include "platform/render/Mesh.h"
#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr ModelView BannerView{.yaw = -24, .pitch = 17};

/// As long as `length`, whatever its kind.
void AddShowpiece(MeshBuilder& mesh, Vec3 at, float yaw, float length, const Mesh& model) {
    // The longest side decides the scale: a model of 2 by 4 by 8 with a `length` of 6 shrinks by
    // 0.75 to 1.5 by 3 by 6. That side must not be zero, being the divisor.
    const Vec3 size = model.LocalBounds().Size();
    const auto pose = mesh.At(at, yaw, length / std::max({size.x, size.y, size.z}));
    mesh.Append(model);
}

// The coloured disc adds 0.1 to `height`. Callers set the showpiece on top of it, so a plinth of
// 1.5 carries its model at 1.6; change both together.
void AddPlinth(MeshBuilder& mesh, Vec3 at, float radius, float height, Color color) {
    mesh.Cylinder(at, radius, height, palette::White, 32);
    mesh.Cylinder(at + Vec3(0, height, 0), radius * 0.9f, 0.1f, color, 32);
}

void AddLawn(MeshBuilder& mesh, Vec2 size) {
    mesh.Box({0, -0.9f, 0}, {size.x, 0.5f, size.y}, palette::Soil);
    mesh.Box({0, -0.4f, 0}, {size.x, 0.4f, size.y}, palette::Grass);
}

} // namespace

MeshPtr BuildEventScene(const BuildingLook& hall, std::span<const EVehicleId> vehicles) {
    constexpr int MostShown = 3;
    constexpr float PlinthRadius = 2.3f;
    constexpr float Pitch = 6.2f;
    MeshBuilder mesh;
    AddLawn(mesh, {20, 10.5f});
    mesh.Patch({0, 0.02f, -1.4f}, {19, 5.8f}, palette::Pavement);
    {
        // The block ends this shift before the trees and flags are placed.
        const auto lot = mesh.At({0, 0.03f, 2.4f});
        mesh.Append(*BuildingModels::Generate(hall, {6, 5}, 3).mesh);
    }
    mesh.Mirrored([&] {
        props::Tree(mesh, {4.6f, 0, 4}, 2.8f);
        props::Pine(mesh, {6.4f, 0, 3.2f}, 3.2f);
        props::Tree(mesh, {8.6f, 0, 4.2f}, 2.6f);
        props::Flag(mesh, {9.2f, 0, 1.2f}, 3.4f, hall.accent);
        props::Flag(mesh, {4.2f, 0, 1.2f}, 3.4f, hall.accent);
    });

    // Vehicles past the third are left out, and an empty span gives a hall without plinths.
    const int count = std::min(MostShown, static_cast<int>(vehicles.size()));
    for (int place = 0; place < count; ++place) {
        // Centres the row for any count: three stand at -6.2, 0 and 6.2, two at -3.1 and 3.1, one
        // at 0. The division is done in floats, so that half steps survive.
        const Vec3 at(Pitch * static_cast<float>(2 * place - count + 1) / 2, 0, -2.4f);
        AddPlinth(mesh, at, PlinthRadius, 0.3f, hall.accent);
        AddShowpiece(mesh, at + Vec3(0, 0.4f, 0), 118, 2.1f * PlinthRadius, *VehicleModels::Of(vehicles[place]).whole);
    }
    return mesh.Build();
}

MeshPtr BuildPassScene(PassPrizes prizes, Color color) {
    const bool isLeague = prizes == PassPrizes::League;
    const auto first = VehicleModels::Generate(
        {.family = isLeague ? VehicleFamily::Express : VehicleFamily::Steam, .color = palette::Red}, 3);
    const auto second = VehicleModels::Generate(
        {.family = isLeague ? VehicleFamily::Liner : VehicleFamily::Airliner, .color = palette::Navy}, 3);
    MeshBuilder mesh;
    AddLawn(mesh, {19, 8});
    AddPlinth(mesh, {0, 0, 0.6f}, 2.5f, 1.5f, color);
    AddShowpiece(mesh, {0, 1.6f, 0.6f}, 0, 3.4f, *BuildItem(Item::Chest, palette::Gold));
    AddPlinth(mesh, {-5.8f, 0, 0}, 2.9f, 0.8f, color);
    AddShowpiece(mesh, {-5.8f, 0.9f, 0}, 118, 6, *first.whole);
    AddPlinth(mesh, {5.8f, 0, 0}, 2.9f, 0.5f, color);
    AddShowpiece(mesh, {5.8f, 0.6f, 0}, 118, 6, *second.whole);

    const MeshPtr coin = BuildItem(Item::Token, palette::Gold);
    // The angle grows with x, from -48 degrees on the left to 54 on the right, so that the coins
    // fan out.
    for (const Vec3& at : {Vec3(-2.4f, 0, -2.8f), Vec3(-1.1f, 0, -3.2f), Vec3(1.5f, 0, -3), Vec3(2.7f, 0, -2.4f)}) {
        AddShowpiece(mesh, at, 20 * at.x, 1.1f, *coin);
    }
    mesh.Mirrored([&] {
        props::Flag(mesh, {3, 0, 3}, 4.6f, color);
        props::Flag(mesh, {9, 0, 3}, 3.6f, color);
        props::Bush(mesh, {8.7f, 0, -3.2f}, 0.5f);
        props::Tree(mesh, {7.2f, 0, 3.4f}, 2.4f);
    });
    return mesh.Build();
}

SpritePtr PaintScene(const MeshPtr& scene, Int2 pixels, ModelView view) {
    const TexturePtr texture = Texture::CreateUnpainted(pixels);
    texture->Paint(Int2(0), pixels, [=] { return PaintModel(*scene, pixels.x, pixels.y, view); });
    return Sprite::Create(texture);
}

SpritePtr PaintBanner(const MeshPtr& scene, Color color, Int2 size) {
    constexpr int Detail = 2;
    constexpr float SceneShare = 0.94f;
    // A `size` of 600 by 300 gives a backdrop of 1200 by 600 pixels and a scene of 1128 by 564.
    // With two pixels to a unit, set below, the banner still measures 600 by 300.
    const Int2 sceneSize(Vec2(size * Detail) * SceneShare);
    const SpritePtr banner = PaintBackdrop(
        color, size * Detail, [=] { return PaintModel(*scene, sceneSize.x, sceneSize.y, BannerView); }, size);
    banner->pixelsPerUnit = Detail;
    return banner;
}

} // namespace tramvik
