#include "city/atmosphere/CityFogController.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/models/Props.h"
#include "city/landscape/CityLooks.h"
#include "game/camera/Movement.h"
#include "game/modes/GameMode.h"
#include "game/modes/GameModeManager.h"
#include "platform/animation/Ease.h"
#include "platform/base/Random.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/mainmenu/MainMenu.h"

namespace tramvik {

namespace {

MeshPtr BuildTownClouds() {
    constexpr float spacing = 5;
    Random random(1);
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    // From the far side, so that the near ones are drawn over them.
    for (float z = 7; z > -19; z -= spacing) {
        for (float x = 17; x > -20; x -= spacing) {
            const float size = 4 + static_cast<float>(random.Next(20)) / 10;
            const float lift = 3 + static_cast<float>(random.Next(15)) / 10;
            props::Cloud(mesh, {x + size - 6, lift, z}, size, palette::Snow);
        }
    }
    return mesh.Build();
}

} // namespace

void CCityFogController::Construct(CPlayerDataProgressManager& progress, CGameModeManager& modes,
                                   CMovement& cameraMovement, CMainMenu& menu) {
    progressManager = progress;
    gameModeManager = modes;
    movement = cameraMovement;
    mainMenu = menu;
}

void CCityFogController::Init() {
    if (progressManager->TutorialStateCityBuilding() >= ETutorialStateCityBuilding::Started) {
        return;
    }
    static const MeshPtr mesh = BuildTownClouds();
    clouds = cityLooks::AddFlat(Object(), "Clouds", mesh);
    clouds->OwnMaterial().SetKeyword("_NO_SHADOWS", true);
    progressManager->OnTutorialStateCityBuildingUpgradeChanged += Bind(this, &CCityFogController::ProcessCityReveal);
    gameModeManager->OnGameModeChange += Bind(this, &CCityFogController::ProcessCityReveal);
}

void CCityFogController::ProcessCityReveal() {
    constexpr Vec3 targetPosition{2.5f, 0, -9};
    if (!IsActive() || reveal.IsActive() || gameModeManager->ActiveGameMode() != EGameMode::City ||
        progressManager->TutorialStateCityBuilding() != ETutorialStateCityBuilding::Started) {
        return;
    }
    mainMenu->InputBlocker->AddLock(inputLock);
    movement->AddInputLock(inputLock);
    movement->MoveToWorldPosition(targetPosition);
    clouds->OwnMaterial().blend = Blend::Alpha;
    clouds->OwnMaterial().SetKeyword("_REVEAL", true);
    reveal = tweens::Value(*this, 0.0f, 1.0f, RevealDuration, Bind(this, &CCityFogController::SetRevealIntensity))
                 .SetEase(Ease::InOutQuad)
                 .OnComplete(Bind(this, &CCityFogController::Release));
}

void CCityFogController::SetRevealIntensity(float intensity) {
    clouds->OwnMaterial().SetFloat("_RevealIntensity", intensity);
}

void CCityFogController::Release() {
    mainMenu->InputBlocker->RemoveLock(inputLock);
    movement->RemoveInputLock(inputLock);
    std::exchange(clouds, nullptr)->Object().Destroy();
}

} // namespace tramvik
