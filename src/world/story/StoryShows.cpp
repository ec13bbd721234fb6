#include "world/story/StoryShows.h"

#include "art/kit/Confetti.h"
#include "art/models/Palette.h"
#include "art/sites/ShowParts.h"
#include "art/sites/SiteFamilies.h"
#include "art/sites/SiteModels.h"
#include "platform/animation/AnimationClip.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "world/map/WorldLayout.h"
#include "world/map/WorldScenery.h"
#include "world/story/StoryContractAnimation.h"

namespace tramvik {

namespace {

constexpr float Scale = WorldLayout::SiteScale;

/// At `position`, which like the part itself is in the site's units.
GameObject& AddPart(GameObject& stage, std::string name, void (*draw)(MeshBuilder& mesh), Vec3 position = {}) {
    MeshBuilder mesh;
    draw(mesh);
    GameObject& part = stage.CreateChild(std::move(name));
    part.GetTransform().SetLocalPosition(position * Scale);
    part.GetTransform().SetLocalScale(Vec3(Scale));
    part.Add<MeshRenderer>(mesh.Build());
    return part;
}

/// Plays each time that a clip switches it on.
void AddEmitter(GameObject& parent, std::string name, Vec3 position, ParticleSettings settings) {
    GameObject& emitter = parent.CreateChild(std::move(name));
    emitter.GetTransform().SetLocalPosition(position);
    settings.playOnEnable = true;
    emitter.Add<ParticleSystem>(std::move(settings));
    emitter.SetActive(false);
}

ParticleSettings Plume(Color color, float seconds) {
    return {.duration = seconds,
            .loop = false,
            .rateOverTime = 26,
            .shape = {.radius = 1.4f, .angle = 60},
            .life = {1.2f, 2.2f},
            .speed = {2.f, 9.f},
            .size = {3.f, 6.5f},
            .color = color,
            .drag = 1.4f,
            .colorOverLife = Gradient::Fade(0.08f, 0.35f)};
}

ParticleSettings Splash() {
    return {.duration = 0.4f,
            .loop = false,
            .rateOverTime = 0,
            .bursts = {{0, 36}},
            .shape = {.radius = 2, .angle = 40},
            .life = {0.6f, 1.1f},
            .speed = {5.f, 11.f},
            .size = {0.6f, 1.5f},
            .color = Color::Hex(0xE4F6FF),
            .acceleration = {0, -16, 0},
            .colorOverLife = Gradient::Fade(0.02f, 0.6f)};
}

ParticleSettings Firework(Color color, float delay) {
    return {.duration = 0.2f,
            .loop = false,
            .startDelay = delay,
            .rateOverTime = 0,
            .bursts = {{0, 70}},
            .shape = {.kind = EmitterShape::Kind::Sphere, .radius = 0.3f},
            .life = {0.9f, 1.5f},
            .speed = {8.f, 11.f},
            .size = {0.5f, 0.9f},
            .color = color,
            .acceleration = {0, -4, 0},
            .drag = 1.8f,
            .colorOverLife = Gradient::Fade(0.02f, 0.55f)};
}

void AddFireworks(GameObject& stage, AnimationClip& clip, float height) {
    GameObject& sky = stage.CreateChild("Fireworks");
    const std::array colors{palette::Red, palette::Yellow, palette::Sky, palette::Pink, palette::Lime};
    for (std::size_t i = 0; i < colors.size(); ++i) {
        const float step = static_cast<float>(i);
        GameObject& burst = sky.CreateChild("Burst");
        burst.GetTransform().SetLocalPosition({-7 + 3.4f * step, height + (i % 2 == 0 ? 3.f : 0.f), 2});
        burst.Add<ParticleSystem>(Firework(colors[i], 0.45f * step));
    }
    sky.SetActive(false);
    clip.Active("Fireworks", {{0, true}}).Event(0, &CStoryContractAnimation::anim_Sound, EAudioSound::Fireworks);
}

/// Up from its pad, and down again on its own flame.
void AddLaunch(GameObject& stage, AnimationClip& clip) {
    GameObject& rocket = AddPart(stage, "Rocket", &shows::Rocket);
    AddEmitter(rocket, "Flame", {-0.3f, 0.3f, 0.3f},
               {.duration = 9,
                .loop = true,
                .rateOverTime = 45,
                .shape = {.radius = 0.1f, .angle = 8},
                .life = {0.3f, 0.5f},
                .speed = {-5.f, -3.f},
                .size = {0.7f, 1.3f},
                .color = palette::Orange,
                .colorOverLife = Gradient::Fade(0.02f, 0.3f)});
    AddEmitter(stage, "Plume", {-0.8f, 0.6f, 0.8f}, Plume(palette::White, 2.4f));
    AddEmitter(stage, "Landing", {-0.8f, 0.6f, 0.8f}, Plume(palette::Cream, 1.2f));
    // The outro's first shot sees it off, and the second one sees it land.
    clip.Position("Rocket", Axes::Y, {{0.9f, 0}, {3.4f, 95, Ease::InQuad}, {3.7f, 95}, {6.5f, 0, Ease::OutQuad}})
        .Active("Rocket/Flame", {{0.3f, true}, {6.6f, false}})
        .Active("Plume", {{0.3f, true}, {5, false}})
        .Active("Landing", {{5.5f, true}, {9, false}})
        .Event(0.1f, &CStoryContractAnimation::anim_Sound, EAudioSound::RocketX_1)
        .Event(0.9f, &CStoryContractAnimation::anim_Sound, EAudioSound::RocketLiftOff)
        .Event(4.6f, &CStoryContractAnimation::anim_Sound, EAudioSound::RocketX_2)
        .Event(0.9f, &CStoryContractAnimation::anim_Shake, 0.25f);
}

void AddHatch(GameObject& stage, AnimationClip& clip) {
    AddPart(stage, "EastDoor", &shows::HatchDoor);
    AddPart(stage, "WestDoor", [](MeshBuilder& mesh) {
        const auto turned = mesh.At({}, 180);
        shows::HatchDoor(mesh);
    });
    GameObject& saucer = AddPart(stage, "Saucer", &shows::Saucer, {0, -1, 0});
    saucer.SetActive(false);
    clip.Position("EastDoor", Axes::X, {{0.2f, 0}, {1.4f, 4.4f}, {7.6f, 4.4f}, {8.8f, 0}})
        .Position("WestDoor", Axes::X, {{0.2f, 0}, {1.4f, -4.4f}, {7.6f, -4.4f}, {8.8f, 0}})
        .Active("Saucer", {{0, false}, {1, true}, {8.2f, false}})
        .Position("Saucer", Axes::Y, {{1, -2.6f}, {3.4f, 9}, {4.4f, 7.5f}, {5.4f, 9}, {8, -2.6f}})
        .Rotation("Saucer", Axes::Y, {{1, 0}, {8, 1080, Ease::InOutSine}})
        .Event(0.2f, &CStoryContractAnimation::anim_Sound, EAudioSound::Construction_Machinery_Start)
        .Event(1.4f, &CStoryContractAnimation::anim_Shake, 0.12f);
}

void AddLeaps(GameObject& stage, AnimationClip& clip) {
    // Out of the water, over and in again, with its nose ahead.
    constexpr Vec3 Pen{0, -0.4f, -4};
    GameObject& whale = AddPart(
        stage, "Whale",
        [](MeshBuilder& mesh) {
            const auto turned = mesh.At({}, 90);
            shows::LevelWhale(mesh);
        },
        Pen);
    AddEmitter(stage, "SplashWest", Vec3(-1.5f, -0.35f, -4) * Scale, Splash());
    AddEmitter(stage, "SplashEast", Vec3(1.5f, -0.35f, -4) * Scale, Splash());
    whale.GetTransform().SetLocalPosition(Pen * Scale);
    constexpr float Reach = 4.4f;
    constexpr float Deep = -3.6f;
    constexpr float High = 4.6f;
    clip.Position("Whale", Axes::X,
                  {{0, 0},
                   {0.1f, -Reach},
                   {1.9f, Reach, Ease::Linear},
                   {2.5f, Reach},
                   {2.6f, -Reach},
                   {4.4f, Reach, Ease::Linear},
                   {4.9f, Reach},
                   {5, 0}})
        .Position("Whale", Axes::Y,
                  {{0, -1},
                   {0.1f, Deep},
                   {1, High, Ease::OutQuad},
                   {1.9f, Deep, Ease::InQuad},
                   {2.6f, Deep},
                   {3.5f, High, Ease::OutQuad},
                   {4.4f, Deep, Ease::InQuad},
                   {5, -1, Ease::OutQuad}})
        .Rotation("Whale", Axes::Z,
                  {{0, 0}, {0.1f, 55}, {1.9f, -55, Ease::Linear}, {2.6f, 55}, {4.4f, -55, Ease::Linear}, {5, 0}})
        .Active("SplashWest", {{0, false}, {0.35f, true}, {2.2f, false}, {2.85f, true}, {4.9f, false}})
        .Active("SplashEast", {{0, false}, {1.6f, true}, {3.2f, false}, {4.1f, true}, {6, false}})
        .Event(0.35f, &CStoryContractAnimation::anim_Sound, EAudioSound::WaterSplash)
        .Event(1.6f, &CStoryContractAnimation::anim_Sound, EAudioSound::WaterSplash)
        .Event(2.85f, &CStoryContractAnimation::anim_Sound, EAudioSound::WaterSplash)
        .Event(4.1f, &CStoryContractAnimation::anim_Sound, EAudioSound::WaterSplash);
}

void AddUnveiling(GameObject& stage, AnimationClip& clip) {
    AddPart(stage, "Cover", [](MeshBuilder& mesh) {
        mesh.Lathe({0, 1.7f, 0}, {{1.35f, 0}, {1.2f, 1.6f}, {0.95f, 3.4f}, {0.3f, 5}, {0, 5.1f}}, palette::White, 12);
        mesh.Lathe({0, 1.7f, 0}, {{1.36f, 0.3f}, {1.34f, 0.55f}}, palette::Red, 12);
    }).SetActive(false);
    clip.Active("Cover", {{0, true}, {1.9f, false}})
        .Scale("Cover", {{0.6f, Vec3(Scale)}, {1.8f, Vec3(Scale * 1.3f, 0.05f, Scale * 1.3f), Ease::InQuad}});
    AddFireworks(stage, clip, 19);
    clip.Event(1.8f, &CStoryContractAnimation::anim_Sound, EAudioSound::Statue);
}

void AddSpin(GameObject& stage, AnimationClip& clip) {
    AddPart(stage, "Ring", &shows::CentrifugeRing);
    clip.Rotation("Ring", Axes::Y, {{0, 0}, {6, 2160, Ease::InOutCubic}})
        .Event(0, &CStoryContractAnimation::anim_Sound, EAudioSound::Centrifuge_1)
        .Event(2, &CStoryContractAnimation::anim_Sound, EAudioSound::Centrifuge_2)
        .Event(3, &CStoryContractAnimation::anim_Shake, 0.1f);
}

void AddBalloons(GameObject& stage, AnimationClip& clip) {
    const std::array places{Vec3(-5, 0, -4), Vec3(4, 0, 2), Vec3(0, 0, -5)};
    for (std::size_t i = 0; i < places.size(); ++i) {
        const std::string name = "Balloon" + std::to_string(i);
        GameObject& balloon = stage.CreateChild(name);
        balloon.GetTransform().SetLocalPosition(places[i]);
        balloon.GetTransform().SetLocalScale(Vec3(0.85f));
        balloon.Add<MeshRenderer>(WorldScenery::Balloon());
        balloon.SetActive(false);
        const float start = 0.7f * static_cast<float>(i);
        const Vec3 aloft = places[i] + Vec3(static_cast<float>(i) * 5 - 3, 34, 6);
        clip.Active(name, {{0, false}, {start, true}, {7, false}})
            .Scale(name, {{start, Vec3(0.05f)}, {start + 0.7f, Vec3(0.85f), Ease::OutBack}})
            .Position(name, {{start + 0.7f, places[i]}, {7, aloft, Ease::InQuad}});
    }
    AddFireworks(stage, clip, 14);
}

void AddGiftFlight(GameObject& stage, AnimationClip& clip) {
    constexpr Vec3 Rest = Vec3(0, 0, -0.8f) * Scale;
    AddPart(stage, "Plane", &shows::GiftPlane, {0, 0, -0.8f});
    AddPart(stage, "Lid", &shows::GiftLid, {0, 1.2f, -0.8f}).SetActive(false);
    // The lid flies off, the plane takes off towards the east, and comes back round from the west.
    clip.Active("Lid", {{0, true}, {1.4f, false}})
        .Position("Lid", {{0.3f, Rest + Vec3(0, 3, 0)}, {1.4f, Rest + Vec3(-3, 16, 8), Ease::OutQuad}})
        .Rotation("Lid", Axes::X, {{0.3f, 0}, {1.4f, 200, Ease::Linear}})
        .Position("Plane", {{1.2f, Rest},
                            {2.6f, Rest + Vec3(9, 0, 0), Ease::InQuad},
                            {5, Rest + Vec3(60, 24, 4), Ease::InQuad},
                            {5.1f, Rest + Vec3(-60, 24, 4)},
                            {7.6f, Rest + Vec3(-7, 0, 0), Ease::OutQuad},
                            {8.8f, Rest, Ease::OutQuad}})
        .Rotation("Plane", Axes::Z, {{2.4f, 0}, {3, 17}, {5, 17}, {5.1f, -14}, {7, -8}, {7.6f, 0}})
        .Event(0, &CStoryContractAnimation::anim_Sound, EAudioSound::GiftUnwrap)
        .Event(0.3f, &CStoryContractAnimation::anim_Sound, EAudioSound::GiftReveal)
        .Event(1.2f, &CStoryContractAnimation::anim_Sound, EAudioSound::Vehicle_Engine_Loop);
}

void AddShipLaunch(GameObject& stage, AnimationClip& clip) {
    AddPart(stage, "Ship", &shows::Ship);
    AddEmitter(stage, "Splash", Vec3(0, -0.35f, -3.4f) * Scale, Splash());
    clip.Position("Ship", {{0.5f, Vec3(0)},
                           {2.4f, Vec3(0, -1.9f, -13), Ease::InQuad},
                           {5.2f, Vec3(0, -1.9f, -26), Ease::OutQuad},
                           {5.3f, Vec3(0, -9, 0)},
                           {6.2f, Vec3(0), Ease::OutBack}})
        .Rotation("Ship", Axes::X, {{0.5f, 0}, {1.2f, -6}, {2.4f, 4}, {3, -2}, {3.6f, 0}})
        .Active("Splash", {{0, false}, {2, true}, {4, false}})
        .Event(2, &CStoryContractAnimation::anim_Sound, EAudioSound::WaterSplash);
    AddFireworks(stage, clip, 13);
}

using Show = void (*)(GameObject& stage, AnimationClip& celebration);

Show ShowOf(EStoryContract story) {
    switch (story) {
    case EStoryContract::Region1_NPCCity:
        return &AddBalloons;
    case EStoryContract::Region1_GiftFromForeman:
        return &AddGiftFlight;
    case EStoryContract::Region1_SpaceXRamp:
        return &AddLaunch;
    case EStoryContract::Region1_UndergroundBase:
        return &AddHatch;
    case EStoryContract::Region1_NaturalistOrcinusOrca:
        return &AddLeaps;
    case EStoryContract::Region1_StatueOfLiberty:
        return &AddUnveiling;
    case EStoryContract::Region1_GiantCentrifuge:
        return &AddSpin;
    case EStoryContract::Region2_Shipbuilding:
        return &AddShipLaunch;
    default:
        return nullptr;
    }
}

using Family = void (*)(BuildingLot&);

Family FamilyOf(EStoryContract story) {
    return SiteModels::LookOf(story).look.build;
}

} // namespace

bool HasLife(EStoryContract story) {
    const Family family = FamilyOf(story);
    return family == buildings::Windmill || family == buildings::WindFarm || family == buildings::SaucerPark;
}

void AddLife(GameObject& stage, EStoryContract story, AnimationClip& running) {
    const Family family = FamilyOf(story);
    if (family == buildings::Windmill) {
        AddPart(stage, "Sails", &shows::MillSails, {0, 2.5f, -1});
        running.Rotation("Sails", Axes::Z, {{0, 0}, {9, 360, Ease::Linear}});
    } else if (family == buildings::WindFarm) {
        const float size = SiteModels::LookOf(story).scale;
        for (const auto& [name, hub] :
             {std::pair("WestRotor", Vec3(-1.2f, 3.16f, -0.24f)), std::pair("EastRotor", Vec3(1.2f, 3.16f, 0.06f))}) {
            AddPart(stage, name, &shows::WindRotor, hub * size).GetTransform().SetLocalScale(Vec3(size * Scale));
        }
        running.Rotation("WestRotor", Axes::Z, {{0, 0}, {5, 360, Ease::Linear}})
            .Rotation("EastRotor", Axes::Z, {{0, 70}, {5, 430, Ease::Linear}});
    } else {
        AddPart(stage, "Saucer", &shows::Saucer, {0, 2.1f, 0});
        running.Position("Saucer", Axes::Y, {{0, 5.4f}, {3, 6.6f}, {6, 5.4f}})
            .Rotation("Saucer", Axes::Y, {{0, 0}, {6, 180, Ease::Linear}});
    }
    running.Loop();
}

bool HasShow(EStoryContract story) {
    return ShowOf(story) != nullptr;
}

void AddShow(GameObject& stage, EStoryContract story, AnimationClip& celebration) {
    ShowOf(story)(stage, celebration);
}

void AddFestivity(GameObject& stage, EStoryContract story, AnimationClip& celebration) {
    using namespace buildings;
    const BuildingModel& model = SiteModels::Of(story, 1, 1);
    const Family family = FamilyOf(story);
    const auto isAny = [=](std::initializer_list<void (*)(BuildingLot&)> families) {
        return std::ranges::count(families, family) > 0;
    };
    if (isAny({Arena,    Circus,     Racetrack,   Circuit,     Statue,    Colossus, Buddha,
               Monument, Palace,     Shikhara,    EasternHall, Pagoda,    Fort,     BillboardTower,
               Tenshu,   GatePalace, RoundTemple, LotusTemple, GreatWall, Town})) {
        AddFireworks(stage, celebration, model.height * Scale + 4);
        return;
    }
    ParticleSettings burst = kit::ConfettiSettings(90, 0.05f);
    if (isAny({Works, Refinery, Mine, PowerStation, Sawmill, Silos, Halt, RailHub, RailYard, Geothermal})) {
        burst = Plume(palette::White, 1.2f);
    } else if (isAny({Riverside, Lake, Ponds, Oasis, Spa, WaterGiant, Penguins, SeaPens, Quayside, Shipyard, Dam,
                      Barrage, Beach, OilRig})) {
        burst = Splash();
    }
    AddEmitter(stage, "Celebration", {0, 5, 0}, std::move(burst));
    celebration.Active("Celebration", {{0, true}});
}

} // namespace tramvik
