#include "menus/unlocks/MenuNewMaterial.h"

#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/screens/UiCameraEffectNarrowScreen.h"
#include "engine/input/InputController.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "services/analytics/Analytics.h"
#include "world/regions/BuildingManagerWorld.h"

namespace tramvik {

void CMenuNewMaterial::Construct(CInputController& input, CBuildingManagerWorld& buildings,
                                 CUiCameraEffectNarrowScreen& letterbox) {
    inputController = input;
    buildingManager = buildings;
    narrowScreen = letterbox;
}

void CMenuNewMaterial::InitData(EMaterialId material) {
    materialIcon->SetSprite(SpriteOf(material, EImageSize::L_or_Xl));
    materialName->SetText(NameOf(material));
}

void CMenuNewMaterial::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    newMaterialAudio = PlaySound(EAudioSound::NewMaterialIntro);
    newMaterialAudio->OnStoppedPlaying += Bind(this, [this](IAudioSourceHandler&) { newMaterialAudio.Reset(); });
    narrowScreen->Hide();
}

void CMenuNewMaterial::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    buildingManager->RemoveLock();
    inputController->AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CMenuNewMaterial::OnPointer));
    tweener->Tween();
}

void CMenuNewMaterial::OnPointer(EInputKeyState state) {
    if (state == EInputKeyState::Up) {
        QueuCloseThisMenu();
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ConfirmedNewMaterialIronOre);
    }
}

void CMenuNewMaterial::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    inputController->RemoveKeyListener(EInputKey::LeftMouseButton, Bind(this, &CMenuNewMaterial::OnPointer));
    buildingManager->OnNewMaterialMenuCloseStart();
}

void CMenuNewMaterial::MenuCloseEnd() {
    constexpr float FadeSeconds = 0.5f;
    buildingManager->OnNewMaterialMenuCloseEnd();
    tweener->Stop();
    if (newMaterialAudio) {
        newMaterialAudio->FadeOut(FadeSeconds, 0, Bind(this, [this] {
                                      if (const auto faded = std::exchange(newMaterialAudio, {})) {
                                          faded->StopPlaying();
                                      }
                                  }));
    }
    CMenuTramvikBase::MenuCloseEnd();
}

} // namespace tramvik
