/*
 * Builds and plays the camera flight that opens a new player's game. Build creates a point in the
 * scene and a clip that drives FlyTo from 0 to 1, and FlyTo moves the point along a smooth curve
 * through the planned viewpoints. Play hands that point to the camera effects, holds back the
 * interface meanwhile, and restores it at the end. Construct has to run before Play, which uses
 * the references it sets without checking them.
 */
#include "tutorial/main/FirstTutorialIntro.h"

#include "art/sounds/AudioSound.h"
#include "core/audio/AnimationSoundTrigger.h"
#include "core/auth/AuthToken.h"
#include "core/camera/CameraEffectController.h"
#include "core/camera/Movement.h"
#include "engine/math/Math.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/base/Lists.h"
#include "platform/scene/GameObject.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "ui/guidance/TutorialPlayedBeforeButtonController.h"
#include "ui/hud/levelup/LevelUpLocker.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/GameModeControllerWorld.h"
#include "world/map/WorldLayout.h"

namespace tramvik {

namespace {

// Both the length of the clip and the time of its last key. The sounds in Build are set in
// seconds, the last at 5.8, so they do not move along when this changes.
constexpr float FlightSeconds = 8;

/// A smooth way through four points, from the second to the third.
Vec3 BetweenPoints(const Vec3 (&p)[4], float t) {
    // A Catmull-Rom curve: t = 0 gives p[1] and t = 1 gives p[2]. The outer points only shape the
    // bend. The slope at p[1] is half of p[2] - p[0], so neighbouring legs join without a kink.
    return 0.5f * ((2.f * p[1]) + (p[2] - p[0]) * t + (2.f * p[0] - 5.f * p[1] + 4.f * p[2] - p[3]) * t * t +
                   (3.f * p[1] - p[0] - 3.f * p[2] + p[3]) * t * t * t);
}

} // namespace

CFirstTutorialIntro& CFirstTutorialIntro::Build(GameObject& root) {
    auto& intro = root.Add<CFirstTutorialIntro>();
    GameObject& point = root.CreateChild("CameraPoint");
    intro.animateCamPointHolder = point.GetTransform();
    intro.flight = PlanFlight();
    // The clip's sound events call anim_Sound on this component.
    root.Add<CAnimationSoundTrigger>().is2d = true;
    intro.anim = root.Add<ClipPlayer>();
    intro.anim->Add(AnimationClip("Flight", FlightSeconds)
                        .Drive(Bind(&intro, &CFirstTutorialIntro::FlyTo), {{0, 0}, {FlightSeconds, 1}})
                        .Event(0.1f, &CAnimationSoundTrigger::anim_Sound, EAudioSound::ShipHorn)
                        .Event(3.4f, &CAnimationSoundTrigger::anim_Sound, EAudioSound::CarHorn)
                        .Event(5.8f, &CAnimationSoundTrigger::anim_Sound, EAudioSound::CameraBuildWhoosh));
    return intro;
}

std::vector<CFirstTutorialIntro::SViewpoint> CFirstTutorialIntro::PlanFlight() {
    constexpr auto Land = EContinent::Continent1_America;
    const auto at = [](float x, float height, float z) {
        // Only the point on the ground is bent; the height is added afterwards and stays as given.
        return WorldLayout::Bend(Land, {x, 0, z}) + Vec3(0, height, 0);
    };
    const Vec3 site = WorldLayout::Site(EContractPosition::Region1_Road).Position();
    const Vec3 town = WorldLayout::Home(Land).Position();
    // Each entry holds where the camera is and what it looks at. In the last one both are the
    // site, until Play raises the eye by the camera's zoom.
    return {
        {at(-20, 16, -75), at(60, 0, -20)}, // in from the sea
        {at(58, 13, -48), town},
        {town + Vec3(-36, 19, -36), town + Vec3(0, 6, 0)}, // past the town's roofs
        {site + Vec3(-36, 12, -20), site + Vec3(0, 2, 4)}, // to the rocks on the road
        {site, site},                                      // up to where the game is played from
    };
}

void CFirstTutorialIntro::FlyTo(float share) {
    // Five viewpoints make four legs. A share of 0.6 gives place 2.4, which is leg 2 at t = 0.4:
    // between viewpoints 2 and 3, with 1 and 4 shaping the curve.
    const float place = share * static_cast<float>(flight.size() - 1);
    // At share 1 the place is 4, and the limit keeps it on leg 3 with t = 1, which is the last
    // viewpoint itself.
    const int leg = std::min(static_cast<int>(place), CountOf(flight) - 2);
    const auto point = [&](int index) -> const SViewpoint& {
        // The first leg asks for index -1 and the last for index 5. Clamping repeats the end
        // viewpoints there.
        return flight[static_cast<size_t>(std::clamp(index, 0, CountOf(flight) - 1))];
    };
    const auto between = [&](Vec3 SViewpoint::* part) {
        return BetweenPoints({point(leg - 1).*part, point(leg).*part, point(leg + 1).*part, point(leg + 2).*part},
                             place - static_cast<float>(leg));
    };
    animateCamPointHolder->SetPosition(between(&SViewpoint::eye));
    // Comes after the position, since the direction to the target depends on where the point
    // stands.
    animateCamPointHolder->LookAt(between(&SViewpoint::target));
}

void CFirstTutorialIntro::Construct(CGameModeControllerWorld& world, CMainMenu& menu, CMenuManagerGlobal& globalMenus,
                                    CCameraEffectController& cameraEffects,
                                    CTutorialPlayedBeforeButtonController& playedBefore) {
    gameModeControllerWorld = world;
    mainMenu = menu;
    menuManagerGlobal = globalMenus;
    cameraEffectController = cameraEffects;
    playedBeforeButtonController = playedBefore;
}

Routine CFirstTutorialIntro::Play() {
    // A local of the routine, so it lasts through every wait until Play ends. The name tags are
    // hidden and shown again with this same lock.
    const CInputLock playing("TutorialIntro");
    CUiNameTagManagerWorld& nameTags = *gameModeControllerWorld->NameTagManager;
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowIntro);
    nameTags.HideNameTags(true, playing, true);
    gameModeControllerWorld->CameraMovement->AddInputLock(playing);
    mainMenu->InputBlocker->AddLock(playing);
    // This lock and the hiding of the buttons are undone by matching calls after the flight.
    // Whatever is added here needs its counterpart there.
    menuManagerGlobal->LevelUpLocker.Lock(ELevelUpLocker::ContractIntro);
    menuManagerGlobal->HideAllButtons(true);
    mainMenu->HideButtonsAnim(true, *this);

    // Has to be set before the clip starts, so that the flight ends at the zoom the game goes on
    // with. It is worked out from the target, so playing again does not add the zoom twice.
    flight.back().eye = flight.back().target + gameModeControllerWorld->CameraMovement->TargetZoom();
    cameraEffectController->PlayEffect(*animateCamPointHolder, ECameraEffect::Nothing, anim->Length(), 1, {}, true);
    anim->Play();
    co_await WaitFrame();
    gameModeControllerWorld->MenuManagerWorld->KillAllMenus();
    // The full length is waited for after the extra frame above, so the camera is not released
    // before the clip's time is up.
    co_await WaitSeconds(anim->Length());
    cameraEffectController->Release(true);

    menuManagerGlobal->HideAllButtons(false);
    mainMenu->HideButtonsAnim(false, *this);
    nameTags.HideNameTags(false, playing);
    menuManagerGlobal->LevelUpLocker.Unlock(ELevelUpLocker::ContractIntro);
    // The button is only for players who are not signed in with any service.
    if (!CAuthToken().IsAuthorizedByAnyService()) {
        playedBeforeButtonController->CreatePlayedBeforeButton();
    }
}

} // namespace tramvik
