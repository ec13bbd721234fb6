#include "core/graphics/EventDressing.h"

#include "art/models/Props.h"
#include "config/ids/BundleId.h"
#include "core/graphics/LiveEventBasedGraphics.h"
#include "core/settings/QualityBasedDisabler.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/Camera.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

namespace {

using namespace palette;

constexpr const char* Winter = "WinterDressing";
constexpr const char* WinterSight = "WinterSight";
constexpr const char* Spooky = "SpookyDressing";
constexpr const char* Spring = "SpringDressing";
constexpr const char* Festive = "FestiveDressing";

const char* DressingFor(ELiveEvent liveEvent) {
    switch (liveEvent) {
    case ELiveEvent::Christmas:
    case ELiveEvent::Winter:
    case ELiveEvent::NewYearsEve:
        return Winter;
    case ELiveEvent::Halloween:
        return Spooky;
    case ELiveEvent::StPatricksDay:
    case ELiveEvent::Easter:
        return Spring;
    default:
        return Festive;
    }
}

void PlaceDressings(GameObject& scene, Vec3 position, float scale, FunctionRef<const char*(ELiveEvent)> nameFor) {
    GameObject& place = scene.CreateChild("EventDressing");
    place.GetTransform().SetLocalPosition(position);
    place.GetTransform().SetLocalScale(Vec3(scale));
    auto& spawner = place.Add<CLiveEventBasedGraphicsSpawnObject>();
    for (const ELiveEvent liveEvent : EnumValues<ELiveEvent>()) {
        if (liveEvent != ELiveEvent::None) {
            spawner.liveEventObjects.push_back({liveEvent, nameFor(liveEvent)});
        }
    }
}

/// The town's and the map's, each while its scene is open.
std::vector<Ref<CEventDressing>> shownDressings;

/// Colours what its own camera draws, and so no picture that is painted meanwhile.
class CSeasonFilter final : public Component, public CameraHooks {
public:
    void OnPreRender() override { Apply(CEventDressing::SeasonColor()); }
    void OnPostRender() override { Apply(Color::Clear); }

private:
    static void Apply(Color season) {
        PropertyBlock::Globals().SetVector("_SeasonColor", {season.r, season.g, season.b, season.a});
    }
};

void AddSight(GameObject& root, FunctionRef<void(MeshBuilder&)> draw) {
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    draw(mesh);
    root.CreateChild("Sight").Add<MeshRenderer>(mesh.Build());
}

ParticleSettings FallingOver(Vec3 area, Gradient colors) {
    return {.prewarm = true,
            .rateOverTime = 14,
            .shape = {.kind = EmitterShape::Kind::Box, .scale = area},
            .life = 5.f,
            .speed = 0.f,
            .size = {0.25f, 0.5f},
            .color = colors,
            .acceleration = {0.1f, -1.1f, 0}};
}

/// Not worth its cost on a slow device.
void AddFall(GameObject& root, const ParticleSettings& settings) {
    GameObject& fall = root.CreateChild("Fall");
    fall.GetTransform().SetLocalPosition({0, 15, 0});
    fall.Add<ParticleSystem>(settings);
    auto& disabler = root.Add<CQualityBasedDisabler>();
    disabler.minimumQualityLevel = EQualitySettings::Medium;
    disabler.objects = {fall};
}

void BuildWinterSight(GameObject& root) {
    AddSight(root, [](MeshBuilder& mesh) {
        mesh.Cylinder({}, 0.5f, 1.4f, Brown, 6);
        for (const auto& [height, radius] : {std::pair(1.2f, 3.1f), {3.8f, 2.4f}, {6.2f, 1.7f}}) {
            mesh.Cone({0, height, 0}, radius, 3.8f, Needle, 9);
            mesh.Around(7, [&] { mesh.Ball({radius * 0.83f, height + 0.5f, 0}, 0.32f, Paint::Glow(Red), 5); });
            mesh.Around(5, [&] { mesh.Ball({0, height + 1.5f, radius * 0.6f}, 0.28f, Paint::Glow(Yellow), 5); });
        }
        mesh.Ball({0, 10.2f, 0}, 0.6f, Paint::Glow(Gold), 5);
        for (const auto& [at, wrapping] : {std::pair(Vec3(2.4f, 0, -2.2f), Red), {Vec3(-2.6f, 0, -1.8f), Blue}}) {
            mesh.Box(at, {1.4f, 1.1f, 1.4f}, wrapping);
            mesh.Box(at, {0.3f, 1.16f, 1.46f}, Gold);
        }
    });
    root.Add<CEventDressing>(Color::Hex(0xF6F8FD).WithAlpha(0.9f));
}

void BuildWinter(GameObject& root) {
    BuildWinterSight(root);
    AddFall(root, FallingOver({34, 2, 34}, White));
}

void BuildSpooky(GameObject& root) {
    AddSight(root, [](MeshBuilder& mesh) {
        const auto pumpkin = [&](Vec3 at, float size) {
            const auto frame = mesh.At(at, 0, size);
            mesh.Around(7, [&] { mesh.Ball({0.45f, 0.75f, 0}, 0.72f, Orange, 7); });
            mesh.Cylinder({0, 1.35f, 0}, 0.12f, 0.5f, Leaf, 5);
            mesh.Mirrored([&] { mesh.Pyramid({0.4f, 0.85f, -1.1f}, {0.35f, 0.35f, 0.2f}, Paint::Glow(Yellow)); });
            mesh.Box({0, 0.4f, -1.1f}, {0.8f, 0.18f, 0.2f}, Paint::Glow(Yellow));
        };
        pumpkin({}, 2.6f);
        pumpkin({-3.2f, 0, -1.4f}, 1.2f);
        pumpkin({2.9f, 0, -2}, 1);
        mesh.Rod({2.4f, 0, 1.6f}, {2.1f, 7, 1.6f}, 0.35f, Charcoal, 5);
        mesh.Rod({2.2f, 4, 1.6f}, {4.6f, 6.4f, 1.2f}, 0.2f, Charcoal);
        mesh.Rod({2.2f, 5, 1.6f}, {-0.4f, 7.4f, 1.8f}, 0.2f, Charcoal);
    });
    root.Add<CEventDressing>(Color::Hex(0x75609F).WithAlpha(0.9f));
}

void BuildSpring(GameObject& root) {
    AddSight(root, [](MeshBuilder& mesh) {
        const auto egg = [&](Vec3 at, float size, Color shell, Color band) {
            const auto frame = mesh.At(at, 0, size);
            mesh.Lathe({}, {{0.5f, 0}, {0.95f, 0.6f}}, shell, 9);
            mesh.Lathe({0, 0.6f, 0}, {{0.95f, 0}, {0.98f, 0.5f}}, band, 9);
            mesh.Lathe({0, 1.1f, 0}, {{0.98f, 0}, {0.7f, 0.7f}, {0, 1.2f}}, shell, 9);
        };
        egg({0, 0, 0.5f}, 2.3f, Sky, Yellow);
        egg({-3, 0, -1}, 1.5f, Pink, White);
        egg({2.7f, 0, -1.5f}, 1.3f, Lime, Purple);
        for (int flower = 0; flower < 12; ++flower) {
            const float turn = 0.52f * static_cast<float>(flower);
            const Vec3 at{4.6f * std::sin(turn), 0, 3.6f * std::cos(turn)};
            mesh.Cylinder(at, 0.08f, 0.8f, Leaf, 4);
            mesh.Ball(at + Vec3(0, 1, 0), 0.36f, flower % 3 == 0 ? Red : flower % 3 == 1 ? Yellow : Pink, 5);
        }
    });
    root.Add<CEventDressing>(Color::Hex(0xE8F28C).WithAlpha(0.4f));
}

void BuildFestive(GameObject& root) {
    AddSight(root, [](MeshBuilder& mesh) {
        constexpr Color Colors[] = {Red, Yellow, Blue, Lime, Orange, Purple};
        mesh.Mirrored([&] { mesh.Rod({5, 0, 0}, {5, 6.6f, 0}, 0.16f, White, 5); });
        for (int flag = 0; flag < 12; ++flag) {
            const float x = -4.6f + 0.84f * static_cast<float>(flag);
            const float height = 5.2f + 0.055f * x * x;
            mesh.Profile({{-0.02f, height}, {0.02f, height}, {0, height - 1.3f}}, 0.7f, Colors[flag % 6], x);
        }
        mesh.Mirrored([&] {
            for (int balloon = 0; balloon < 3; ++balloon) {
                const Vec3 at{5 + 0.9f * static_cast<float>(balloon - 1), 7.6f + 0.7f * static_cast<float>(balloon % 2),
                              0};
                mesh.Rod({5, 6.4f, 0}, at, 0.04f, White);
                mesh.Ball(at + Vec3(0, 0.6f, 0), 0.75f, Colors[balloon * 2], 7);
            }
        });
    });
    root.Add<CEventDressing>(Color::Clear);
}

const AssetProvider eventDressings([](AssetCatalog& catalog) {
    using enum EBundleId;
    for (const EBundleId bundle : {EventsQ1, EventsQ2, EventsQ3, EventsQ4}) {
        catalog.Add(EnumName(bundle), AnyTemplate(Winter, &BuildWinter));
        catalog.Add(EnumName(bundle), AnyTemplate(WinterSight, &BuildWinterSight));
        catalog.Add(EnumName(bundle), AnyTemplate(Spooky, &BuildSpooky));
        catalog.Add(EnumName(bundle), AnyTemplate(Spring, &BuildSpring));
        catalog.Add(EnumName(bundle), AnyTemplate(Festive, &BuildFestive));
    }
});

} // namespace

void CEventDressing::PlaceIn(GameObject& scene, Vec3 square, float scale) {
    PlaceDressings(scene, square, scale, &DressingFor);
}

void CEventDressing::PlaceSightIn(GameObject& scene, Vec3 position, float scale) {
    PlaceDressings(scene, position, scale, [](ELiveEvent liveEvent) {
        const char* dressing = DressingFor(liveEvent);
        return dressing == Winter ? WinterSight : dressing;
    });
}

Color CEventDressing::SeasonColor() {
    return shownDressings.empty() ? Color::Clear : shownDressings.back()->seasonColor;
}

void CEventDressing::OnEnable() {
    // An event's dressing stays until the next one comes.
    for (GameObject* earlier : Object().Parent()->Children()) {
        if (earlier != &Object()) {
            earlier->Destroy();
        }
    }
    shownDressings.emplace_back(*this);
}

void CEventDressing::Update() {
    // The scene may have been dressed before its camera was there.
    if (Camera* camera = hasFilter ? nullptr : Camera::Main()) {
        camera->Object().GetOrAdd<CSeasonFilter>();
        hasFilter = true;
    }
}

void CEventDressing::OnDisable() {
    std::erase_if(shownDressings, [&](const Ref<CEventDressing>& shown) { return !shown || shown.Get() == this; });
}

} // namespace tramvik
