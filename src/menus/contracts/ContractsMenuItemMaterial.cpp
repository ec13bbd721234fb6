#include "menus/contracts/ContractsMenuItemMaterial.h"

#include "art/theme/Theme.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigColors.h"
#include "core/assets/ids/ImageSize.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "menus/contracts/ContractsMenuItem.h"
#include "menus/contracts/WeekendEventVisuals.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Routine.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/UiPlusIcon.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

float CContractsMenuItemMaterial::ProgressShare(int remaining, int initial) {
    if (remaining <= 0) {
        return 1;
    }
    return std::clamp(1 - static_cast<float>(remaining) / static_cast<float>(initial), 0.f,
                      MAXProgressBarValueNotFinished);
}

void CContractsMenuItemMaterial::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus) {
    facade = managers;
    menuManagerGlobal = globalMenus;
}

void CContractsMenuItemMaterial::Init(CContractsMenuItem& card) {
    parent = card;
}

RectTransform& CContractsMenuItemMaterial::MaterialIcon() const {
    return materialImage->GetRectTransform();
}

void CContractsMenuItemMaterial::SetMaterialData() {
    const EMaterialId id = parent->ContractData()->MaterialToTransport();
    materialImage->SetSprite(SpriteOf(id, EImageSize::L_or_Xl));
    materialName->SetText(NameOf(id));
    SetRemainingMaterial(false);
    SetTravelTime();
    if (!progressAnimation.IsRunning()) {
        ShowProgress();
    }
}

void CContractsMenuItemMaterial::ShowProgress() {
    const CPlayerDataContractDecorator& contract = *parent->ContractData();
    progressBar->SetValue(ProgressShare(contract.RemainingMaterialAmount(), contract.InitialMaterialAmount()));
    parent->SetFinished(contract.AllMaterialTransported());
}

void CContractsMenuItemMaterial::SetRemainingMaterial(bool animate) {
    const int remaining = parent->ContractData()->RemainingMaterialAmount();
    remainingText->Object().SetActive(remaining != 0);
    remainingText->SetText(CValueFormatter::ToStringIntFormat(remaining));
    const int initial = parent->ContractData()->InitialMaterialAmount();
    progressText->SetText(Format("{0} / {1}", CValueFormatter::ToStringIntFormat(initial - remaining),
                                 CValueFormatter::ToStringIntFormat(initial)));
    if (animate) {
        CTweenExtensions::DoHugePunchScaleXY(remainingText->GetTransform());
    }
    SetMissing();
}

void CContractsMenuItemMaterial::SetMissing() {
    const CPlayerDataContractDecorator& contract = *parent->ContractData();
    const bool isMissingMaterial =
        !facade->Materials->HaveMaterial(contract.MaterialToTransport(), contract.RemainingMaterialAmount());
    const CConfigColors& colors = CResources::Instance().ConfigColors;
    materialBg->SetColor(isMissingMaterial ? colors.ContractMaterialBgMissesMaterial
                                           : colors.ContractMaterialBgHaveMaterial);
    materialBg->raycastTarget = isMissingMaterial && contract.IsUnlocked();
    plusIcon->SetActive(materialBg->raycastTarget);
}

void CContractsMenuItemMaterial::SetTravelTime() {
    const CPlayerDataContractDecorator& contract = *parent->ContractData();
    const CWeekendEventColorBasedText fasterMailDelivery(*travelTime, EWeekendEventBonus::FasterMailDelivery,
                                                         *facade->WeekendMiniEvents);
    // Whatever its name says, the bonus shortens the trips of every contract.
    if (!fasterMailDelivery.TrySetDuration()) {
        travelTime->SetText(CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(contract.TravelTime()));
    }
    if (!fasterMailDelivery.TrySetColor()) {
        travelTime->SetColor(theme::Ink);
    }
}

void CContractsMenuItemMaterial::SetDuration(bool isFullyTransported) {
    duration->SetActive(!isFullyTransported);
    finishedIcon->SetActive(isFullyTransported);
}

void CContractsMenuItemMaterial::DoAnimateMaterialProgress() {
    StopRoutine(progressAnimation);
    SetRemainingMaterial(true);
    if (Object().IsActiveInHierarchy()) {
        progressAnimation = StartRoutine(AnimateProgress());
    }
}

Routine CContractsMenuItemMaterial::AnimateProgress() {
    const int remaining = parent->ContractData()->RemainingMaterialAmount();
    const float target = ProgressShare(remaining, parent->ContractData()->InitialMaterialAmount());
    for (float fill = progressBar->Value(); fill < target;
         fill += Time::Delta() * CConfigStaticContracts::ContractProgressBarSpeed) {
        progressBar->SetValue(fill);
        co_await WaitFrame();
    }
    ShowProgress();
    if (remaining == 0) {
        PlayBurst();
    }
}

void CContractsMenuItemMaterial::PlayBurst() {
    constexpr float Seconds = 0.7f;
    constexpr float Reach = 110;
    float angle = 0;
    for (const Ref<Image>& spark : sparks) {
        angle += glm::radians(360.f) / static_cast<float>(sparks.size());
        spark->GetRectTransform().SetAnchoredPosition({0, 0});
        spark->SetColor(theme::White);
        tweens::AnchoredMove(spark->GetRectTransform(), Vec2(std::cos(angle), std::sin(angle)) * Reach, Seconds);
        tweens::Fade(*spark, 0, Seconds).SetEase(Ease::InQuad);
    }
}

void CContractsMenuItemMaterial::Cleanup() {
    StopRoutine(progressAnimation);
    plusIcon->SetActive(false);
    for (const Ref<Image>& spark : sparks) {
        tweens::Complete(*spark);
    }
}

void CContractsMenuItemMaterial::OnButtonClick() {
    if (const CPlayerDataContractDecorator* contract = parent->ContractData()) {
        const EMaterialId id = contract->MaterialToTransport();
        const int wanted = contract->RemainingMaterialAmount();
        menuManagerGlobal->OpenNeedMoreResources(id, wanted - facade->Materials->GetAmount(id), EGoToSource::Contract,
                                                 {}, wanted);
    }
}

} // namespace tramvik
