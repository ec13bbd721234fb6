#include "city/atmosphere/CityFogController.h"

#include "art/city/CityModels.h"
#include "city/landscape/CityLooks.h"
#include "core/camera/Movement.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/tweens/Interpolation.h"
#include "platform/animation/Ease.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"

namespace tramvik {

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
    static const MeshPtr mesh = cityModels::FogBank(Rect::FromMinMax({-21, -17.5f}, {19, 11}));
    clouds = cityLooks::AddFlat(Object(), "Clouds", mesh, Material::Create("Unlit"));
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
    reveal = tweens::Value(*this, 0.0f, 1.0f, RevealDuration, Bind(this, &CCityFogController::SetRevealProgress))
                 .SetEase(Ease::Linear)
                 .OnComplete(Bind(this, &CCityFogController::Release));
}

void CCityFogController::SetRevealProgress(float share) {
    clouds->OwnMaterial().SetFloat("_RevealIntensity", Interpolation(share));
}

void CCityFogController::Release() {
    mainMenu->InputBlocker->RemoveLock(inputLock);
    movement->RemoveInputLock(inputLock);
    std::exchange(clouds, nullptr)->Object().Destroy();
}

} // namespace tramvik
