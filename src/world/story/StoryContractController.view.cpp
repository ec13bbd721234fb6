#include "world/story/StoryContractController.h"

#include "art/kit/Confetti.h"
#include "art/models/Palette.h"
#include "art/sites/SiteModels.h"
#include "art/sites/SiteSounds.h"
#include "config/ConfigStatic.h"
#include "config/ids/BundleId.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "traffic/semaphores/TrafficSemaphoreGraphics.h"
#include "world/map/SiteGround.h"
#include "world/map/WorldLayout.h"
#include "world/map/WorldScenery.h"
#include "world/map/WorldTrafficPlan.h"
#include "world/regions/BuildingMaterial.h"
#include "world/story/StoryContractAnimation.h"
#include "world/story/StoryContractCameraIntro.h"
#include "world/story/StoryShows.h"
#include "world/story/WorldContractsBatcher.h"

namespace tramvik {

namespace {

using StoryRow = CConfigStaticStoryContractItem;

constexpr Vec3 SiteModelScale{WorldLayout::SiteScale};
constexpr Vec3 FlattenedSite{WorldLayout::SiteScale, 0.02f, WorldLayout::SiteScale};

EBundleId SiteBundle(ERegion region) {
    return static_cast<EBundleId>(ToUnderlying(EBundleId::WorldRegion1Core) + ToUnderlying(region) - 1);
}

std::string StageName(const StoryRow& story, std::string_view kind, int task) {
    return Format("{0}_{1}{2}", story.StoryContract, kind, task);
}

std::string CampName(float turn) {
    return turn == 0 ? "Camp" : Format("Camp{0}", turn);
}

std::string FinalStageName(const StoryRow& story) {
    return Format("{0}_Final", story.StoryContract);
}

const BuildingModel& StageModel(const StoryRow& story, int tasksDone) {
    return SiteModels::Of(story.StoryContract, tasksDone, story.GetLastTask());
}

MeshRenderer& AddSitePart(GameObject& root, std::string name, MeshPtr mesh, Vec3 scale = SiteModelScale) {
    GameObject& part = root.CreateChild(std::move(name));
    part.GetTransform().SetLocalScale(scale);
    return part.Add<MeshRenderer>(std::move(mesh));
}

/// Looks at the site from `yaw` degrees round from its front.
Transform& AddViewpoint(GameObject& root, std::string name, float yaw, float pitch, float distance,
                        float aimHeight = 4) {
    Transform& view = root.CreateChild(std::move(name)).GetTransform();
    view.SetLocalRotation(Euler(pitch, yaw, 0));
    view.SetLocalPosition(Vec3(0, aimHeight, 0) - view.LocalRotation() * Vec3(0, 0, distance));
    return view;
}

void AddDust(GameObject& root) {
    // High enough that the ground cuts no edge across a puff.
    GameObject& dust = root.CreateChild("Dust");
    dust.GetTransform().SetLocalPosition({0, 3, 0});
    dust.Add<ParticleSystem>(ParticleSettings{.duration = 0.8f,
                                              .loop = false,
                                              .rateOverTime = 30,
                                              .bursts = {{0, 20}},
                                              .shape = {.kind = EmitterShape::Kind::Box, .scale = {18, 1, 15}},
                                              .life = {0.6f, 0.9f},
                                              .speed = {3.f, 7.f},
                                              .size = {4.f, 6.f},
                                              .color = palette::Cream,
                                              .colorOverLife = Gradient::Fade(0.1f, 0.4f)});
}

void AddConfetti(GameObject& parent, std::string name) {
    GameObject& confetti = parent.CreateChild(std::move(name));
    confetti.GetTransform().SetLocalPosition({0, 5, 0});
    confetti.Add<ParticleSystem>(kit::ConfettiSettings(90, 0.05f));
}

void AddSmoke(GameObject& root, const BuildingModel& model, Color color) {
    for (const Vec3& top : model.smoke) {
        GameObject& chimney = root.CreateChild("Smoke");
        chimney.GetTransform().SetLocalPosition(top * WorldLayout::SiteScale);
        chimney.Add<ParticleSystem>(ParticleSettings{.prewarm = true,
                                                     .rateOverTime = 2,
                                                     .life = 3.f,
                                                     .speed = 2.f,
                                                     .size = {1.6f, 2.6f},
                                                     .color = color,
                                                     .acceleration = {0.5f, 0, 0},
                                                     .colorOverLife = Gradient::Fade(0.1f, 0.4f)});
    }
}

/// What burns smokes darkly.
Color SmokeAt(EStoryContract story) {
    return SiteModels::IsTrouble(story) ? palette::Charcoal : palette::White;
}

void BuildWildPlot(GameObject& root, ERegion region, int kind) {
    root.Add<CStoryContractTierGraphics>().ObjectsToBake.emplace_back(
        AddSitePart(root, "Model", WorldScenery::WildPlot(region, kind), Vec3(1)));
}

/// `turn` is that of its site, whose east side the camp keeps to.
void BuildCamp(GameObject& root, float turn) {
    const Quat back = Euler(0, -turn, 0);
    auto& tier = root.Add<CStoryContractTierGraphics>();
    for (const auto& [mesh, position] : WorldScenery::BuildersCamp()) {
        MeshRenderer& part = AddSitePart(root, "Part", mesh, Vec3(1));
        part.GetTransform().SetLocalPosition(back * position);
        part.GetTransform().SetLocalRotation(back);
        tier.ObjectsToBake.emplace_back(part);
    }
}

void AddStage(GameObject& root, const StoryRow& story, const BuildingModel& model) {
    root.Add<CStoryContractTierGraphics>().ObjectsToBake.emplace_back(
        AddSitePart(root, "Model", OnGroundOf(story.Region, model.mesh)));
}

void BuildUntouched(GameObject& root, const StoryRow* story) {
    const BuildingModel& model = SiteModels::Untouched(story->StoryContract);
    AddStage(root, *story, model);
    AddSmoke(root, model, palette::White);
}

void BuildTaskStage(GameObject& root, const StoryRow* story, int task) {
    const BuildingModel& model = StageModel(*story, task - 1);
    AddStage(root, *story, model);
    AddSmoke(root, model, SmokeAt(story->StoryContract));
}

/// The stage with `tasksDone` rises out of a cloud of dust, as the one before it sinks.
void BuildRise(GameObject& root, const StoryRow* story, int tasksDone) {
    AnimationClip rise("Rise", 1.7f);
    if (tasksDone > 0) {
        AddSitePart(root, "Before", OnGroundOf(story->Region, StageModel(*story, tasksDone - 1).mesh));
        rise.Scale("Before", {{0, SiteModelScale}, {0.5f, FlattenedSite}}).Active("Before", {{0, true}, {0.5f, false}});
    }
    AddSitePart(root, "After", OnGroundOf(story->Region, StageModel(*story, tasksDone).mesh));
    rise.Active("After", {{0, false}, {0.5f, true}})
        .Scale("After", {{0.5f, FlattenedSite}, {1.4f, SiteModelScale, Ease::OutBack}})
        .Event(0.5f, &CStoryContractAnimation::anim_Sound,
               WorkSound(story->StoryContract, tasksDone, story->GetLastTask()))
        .Event(1.0f, &CStoryContractAnimation::anim_Shake, 0.12f);
    AddDust(root);
    root.Add<CStoryContractAnimation>();
    root.Add<ClipPlayer>().Add(std::move(rise));
}

/// How it came to what the first task finds, in a story that begins with trouble or with a find; else a glimpse of
/// what is to be built.
void BuildIntroVision(GameObject& root, const StoryRow* story) {
    const BuildingModel& found = StageModel(*story, 0);
    AnimationClip vision("Vision");
    if (SiteModels::IsTrouble(story->StoryContract)) {
        constexpr float Moment = 1.1f;
        AddSitePart(root, "Plot", OnGroundOf(story->Region, SiteModels::Untouched(story->StoryContract).mesh));
        GameObject& trouble = root.CreateChild("Vision");
        AddSitePart(trouble, "Model", OnGroundOf(story->Region, found.mesh));
        AddSmoke(trouble, found, palette::Charcoal);
        AddDust(trouble);
        root.Add<CStoryContractAnimation>();
        vision.Active("Plot", {{0, true}, {Moment, false}})
            .Active("Vision", {{0, false}, {Moment, true}})
            .Event(Moment, &CStoryContractAnimation::anim_Sound, TroubleSound(story->StoryContract))
            .Event(Moment, &CStoryContractAnimation::anim_Shake, 0.3f);
    } else if (SiteModels::IsFind(story->StoryContract)) {
        AddSitePart(root, "Plot", OnGroundOf(story->Region, found.mesh));
        AddDust(root);
        root.Add<CStoryContractAnimation>();
        vision.Scale("Plot", {{0.6f, FlattenedSite}, {1.6f, SiteModelScale, Ease::OutBack}})
            .Event(0.6f, &CStoryContractAnimation::anim_Sound, EAudioSound::Construction_Swoosh02);
    } else {
        AddSitePart(root, "Plot", OnGroundOf(story->Region, found.mesh));
        AddSitePart(root, "Vision", OnGroundOf(story->Region, StageModel(*story, story->GetLastTask()).mesh));
        vision.Active("Plot", {{0, true}, {1.5f, false}})
            .Active("Vision", {{0, false}, {1.5f, true}})
            .Scale("Vision", {{1.5f, FlattenedSite}, {2.8f, SiteModelScale, Ease::OutBack}})
            .Event(1.5f, &CStoryContractAnimation::anim_Sound, EAudioSound::Construction_Swoosh02);
        root.Add<CStoryContractAnimation>();
    }
    root.Add<ClipPlayer>().Add(std::move(vision)).SetPlaysAutomatically();
}

void AddShowcase(GameObject& root, Animator& animator, EMaterialId material) {
    GameObject& burst = root.CreateChild("Burst");
    burst.Add<CBuildingMaterialParticle>();
    AddConfetti(burst, "Confetti");
    animator.AddState(AnimationClip("Showcase", 3.2f)
                          .Event(1.8f, &CBuildingMaterial::anim_PlayParticle, EBuildingMaterialParticleType::None)
                          .Event(3.0f, &CBuildingMaterial::anim_ShowMaterialMenu));
    root.Add<CBuildingMaterial>(material, AddViewpoint(root, "CameraRoot", 25, 24, 84, 0.5f));
}

/// `None` unless the story ends with a showcase.
EMaterialId ShowcasedMaterial(const StoryRow& story) {
    const auto* building =
        story.FinalReward ? CConfigStatic::WorldBuildings().GetBuilding(story.FinalReward->WorldBuilding) : nullptr;
    const bool isShown = building && CConfigStatic::Materials().IsMaterialShowcase(building->GeneratedMaterial);
    return isShown ? building->GeneratedMaterial : EMaterialId::None;
}

void BuildFinalStage(GameObject& root, const StoryRow* story) {
    const bool hasShow = HasShow(story->StoryContract);
    const bool hasLife = HasLife(story->StoryContract);
    const BuildingModel& model =
        hasShow || hasLife ? SiteModels::Standing(story->StoryContract) : StageModel(*story, story->GetLastTask());
    AddStage(root, *story, model);
    AddSmoke(root, model, palette::White);
    if (const ETrafficInjectType bridge = BridgeSuppliedBy(story->StoryContract); bridge != ETrafficInjectType::None) {
        CTrafficSemaphoreGraphics::BuildInjected(root.CreateChild("Bridge"), bridge);
    }

    AnimationClip special("Special", 2.5f);
    root.Add<CStoryContractAnimation>();
    hasShow ? AddShow(root, story->StoryContract, special) : AddFestivity(root, story->StoryContract, special);
    auto& animator = root.Add<Animator>();
    constexpr int CelebrationLayer = 1;
    AnimationClip running("Running");
    if (hasLife) {
        AddLife(root, story->StoryContract, running);
    }
    animator.AddState(std::move(running));
    animator.AddState(AnimationClip("Idle"), CelebrationLayer);
    animator.AddState(std::move(special), CelebrationLayer);
    animator.AddTransition("Idle", "Special", CelebrationLayer)
        .OnTrigger(std::string(CFinalContractAnimation::Trigger));
    animator.AddTransition("Special", "Idle", CelebrationLayer);
    // Out of step with its neighbours.
    root.Add<CFinalContractAnimation>().delayBetweenSpecialAnimIsPlayedAgain +=
        static_cast<float>(ToUnderlying(story->StoryContract) * 37 % 120);

    if (const EMaterialId material = ShowcasedMaterial(*story); material != EMaterialId::None) {
        AddShowcase(root, animator, material);
    }
}

template <class... Arguments>
void Provide(AssetCatalog& catalog, ERegion region, std::string name, void (*build)(GameObject&, Arguments...),
             std::type_identity_t<Arguments>... arguments) {
    catalog.Add(EnumName(SiteBundle(region)),
                AnyTemplate(std::move(name), [=](GameObject& root) { build(root, arguments...); }));
}

void ProvideStory(AssetCatalog& catalog, const StoryRow& story) {
    for (int task = story.GetFirstTask(); task <= story.GetLastTask(); ++task) {
        Provide(catalog, story.Region, StageName(story, "Task", task), &BuildTaskStage, &story, task);
        Provide(catalog, story.Region, StageName(story, "Rise", task), &BuildRise, &story, task);
    }
    Provide(catalog, story.Region, StageName(story, "Untouched", 0), &BuildUntouched, &story);
    Provide(catalog, story.Region, StageName(story, "Rise", 0), &BuildRise, &story, 0);
    Provide(catalog, story.Region, StageName(story, "Intro", 0), &BuildIntroVision, &story);
    Provide(catalog, story.Region, FinalStageName(story), &BuildFinalStage, &story);
}

const AssetProvider storySiteAssets([](AssetCatalog& catalog) {
    for (const SWorldRegion& land : WorldLayout::Regions()) {
        for (const float turn : {-180.f, -90.f, 0.f, 90.f, 180.f}) {
            Provide(catalog, land.region, CampName(turn), &BuildCamp, turn);
        }
        for (int kind = 0; kind < WorldScenery::WildPlotKinds; ++kind) {
            Provide(catalog, land.region, Format("WildPlot{0}", kind), &BuildWildPlot, land.region, kind);
        }
        for (const StoryRow* story : CConfigStatic::StoryContracts().GetContractsFromRegion(land.region)) {
            ProvideStory(catalog, *story);
        }
    }
});

/// A wild plot would not fit the ground there, or would hide what the story is about.
bool HasPast(const StoryRow& story) {
    return WorldLayout::Site(story.Position).ground != EGround::Level || SiteModels::IsTrouble(story.StoryContract) ||
           SiteModels::WayOf(SiteModels::LookOf(story.StoryContract)).shape != SiteWay::Shape::None;
}

CStoryContractCameraIntro& AddCameraIntro(GameObject& root, const StoryRow& story) {
    using enum ECameraEffectPosition;
    // A shot that slides sideways starts beside the site, so as to pass it half way.
    const auto& shots = story.CameraIntroEffects.empty() ? story.CameraOutroEffects : story.CameraIntroEffects;
    const CCameraEffectData& first = shots.front();
    const float slide = first.Effect == ECameraEffect::RightLinear  ? -1
                        : first.Effect == ECameraEffect::LeftLinear ? 1
                                                                    : 0;
    Transform& front = AddViewpoint(root, "ShotA", 28, 26, 84);
    front.SetLocalPosition(front.LocalPosition() +
                           front.LocalRotation() * Vec3(slide * first.Speed * first.Duration / 2, 0, 0));

    auto& intro = root.Add<CStoryContractCameraIntro>();
    intro.sound = EAudioSound::Construction_Swoosh01;
    intro.positionData = {
        {A, front}, {B, AddViewpoint(root, "ShotB", -30, 28, 58)}, {C, AddViewpoint(root, "ShotC", 55, 32, 76)}};
    return intro;
}

} // namespace

CStoryContractController& CStoryContractController::Build(GameObject& root, const StoryRow& story) {
    auto& site = root.Add<CStoryContractController>(story);
    const EBundleId bundle = SiteBundle(story.Region);
    site.baseTemplate = {bundle, HasPast(story) ? StageName(story, "Untouched", 0)
                                                : Format("WildPlot{0}", ToUnderlying(story.StoryContract) %
                                                                            WorldScenery::WildPlotKinds)};
    const SWorldSite& place = WorldLayout::Site(story.Position);
    const float turn = TurnToPlayer(place);
    root.GetTransform().SetLocalRotation(Euler(0, turn, 0));
    if (place.ground != EGround::Sea) {
        site.deposTemplate = {bundle, CampName(turn)};
    }
    site.firstTaskRevealAnimation = {bundle, StageName(story, "Rise", 0)};
    site.finalLevelTemplate = {.levelTemplate = {bundle, FinalStageName(story)}};
    for (int task = story.GetFirstTask(); task <= story.GetLastTask(); ++task) {
        site.tasks.push_back(
            {task, {bundle, StageName(story, "Task", task)}, {bundle, StageName(story, "Rise", task)}});
    }
    if (!story.CameraIntroEffects.empty()) {
        site.introAnimation = {bundle, StageName(story, "Intro", 0)};
    }
    if (!story.CameraIntroEffects.empty() || !story.CameraOutroEffects.empty()) {
        site.cameraIntro = AddCameraIntro(root, story);
    }
    return site;
}

} // namespace tramvik
