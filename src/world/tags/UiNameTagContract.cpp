#include "world/tags/UiNameTagContract.h"

#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/tweens/Tweener.h"
#include "platform/base/Random.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/tags/UiNameTagItemBase.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "ui/tags/UiNameTagText.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/JumpToWorldController.h"

namespace tramvik {

void CUiNameTagContract::OnNameTagSpawned(const CNameTagDataBase& data) {
    if (const auto* site = data.As<CNameTagDataContract>()) {
        contractId = site->ContractId;
        ShowCustomer(*Facade().Contracts->GetContract(contractId));
    }
    contractState = ENameTagContractState::None;
    claimButtonState = false;
    claimCanvasGroup->SetShown(false);
    newState = false;
    newCanvasGroup->SetAlpha(0);
    CUiNameTagBaseText::OnNameTagSpawned(data);
    currentProgress = targetProgress;
    slider->SetValue(currentProgress);
}

void CUiNameTagContract::ShowCustomer(const CPlayerDataContractDecorator& contract) {
    const CResources& resources = CResources::Instance();
    const CConfigCustomer& customer = resources.Customers[contract.Customer()];
    icon->SetSprite(customer.NameTagSprite());
    SetNameTagText(customer.contractorName);
    contractItemBase->UpdateMaterial(contract.MaterialToTransport());
    for (const auto& [type, decoration] : decorations) {
        decoration->SetActive(type == contract.Type());
    }
    for (const Ref<Image>& background : backgrounds) {
        background->SetColor(resources.ConfigColors.GetContractColors(contract.Type()).InProgress);
    }
}

void CUiNameTagContract::UpdateData(const CNameTagDataBase& data) {
    if (const auto* site = data.As<CNameTagDataContract>()) {
        const auto contract = Facade().Contracts->GetContract(contractId);
        requiredMaterial = contract->InitialMaterialAmount();
        carriedMaterial = requiredMaterial - contract->RemainingMaterialAmount();
        targetProgress = static_cast<float>(carriedMaterial) / static_cast<float>(std::max(requiredMaterial, 1));
        ShowMaterialAmount();
        if (carriedMaterial == requiredMaterial && !site->IsDone) {
            const auto dispatcher = Facade().Contracts->GetLongestActiveDispatcherForContract(contractId);
            contractTextState = EContractTextState::RemainingTime;
            completionTime = dispatcher ? dispatcher->CompletionTime() : 0;
        }
        if (site->State != contractState) {
            OnContractStateChanged(site->State);
        }
        OnContractDone(site->IsClaimActive);
        SetNewState(site->IsNew && contractState == ENameTagContractState::Unlocked);
    }
    CUiNameTagBaseText::UpdateData(data);
}

void CUiNameTagContract::UpdateElement() {
    CUiNameTagBaseText::UpdateElement();
    currentProgress = CMath::MoveTowards(currentProgress, targetProgress, Time::Delta() * SliderSpeed);
    if (std::abs(slider->Value() - currentProgress) > 0.01f || currentProgress == targetProgress) {
        slider->SetValue(currentProgress);
    }
    if (contractTextState == EContractTextState::RemainingTime) {
        UpdateRemainingTime();
    }
}

void CUiNameTagContract::ShowMaterialAmount() {
    contractTextState = EContractTextState::MaterialAmount;
    remainingTimeCached = 0;
    contractText->SetText(Format("{0}/{1}", carriedMaterial, requiredMaterial));
}

void CUiNameTagContract::UpdateRemainingTime() {
    const std::int64_t remainingTime = completionTime - CBaseGameShortcut::EpochTime();
    if (remainingTime < 1) {
        ShowMaterialAmount();
    } else if (std::exchange(remainingTimeCached, remainingTime) != remainingTime) {
        contractText->SetText(SKalvexTimeSpan(remainingTime).GetTime());
    }
}

void CUiNameTagContract::OnContractDone(bool isClaimActive) {
    if (std::exchange(claimButtonState, isClaimActive) == isClaimActive) {
        return;
    }
    StopJumping();
    CTweenerExtensions::TweenOrStop(*claimTween, isClaimActive);
    claimButtonTween.Kill();
    claimButtonTween = tweens::Fade(*claimCanvasGroup, isClaimActive ? 1 : 0, FadeTime).OnComplete(Bind(this, [this] {
        claimCanvasGroup->SetShown(claimButtonState);
    }));
}

void CUiNameTagContract::SetNewState(bool isNew) {
    if (std::exchange(newState, isNew) == isNew) {
        return;
    }
    newFadeTween.Kill();
    newFadeTween =
        tweens::Fade(*newCanvasGroup, isNew ? 1 : 0, FadeDuration)
            .OnComplete(Bind(this, isNew ? &CUiNameTagContract::StartJumping : &CUiNameTagContract::StopJumping));
}

void CUiNameTagContract::StartJumping() {
    StopJumping();
    newAnimationSequence = tweens::Sequence(*this);
    float order = 0;
    for (const CUiNameTagAnimationTween& part : jumpingParts) {
        const float start = order * 0.1f;
        const float crouch = 0.4f + start;
        newAnimationSequence.Insert(start, tweens::AnchoredJump(*part.Transform, part.Origin, -5, 1, crouch));
        newAnimationSequence.Insert(start + crouch,
                                    tweens::AnchoredJump(*part.Transform, part.Origin, 10 - 2 * order, 1, 0.25f));
        ++order;
    }
    newAnimationSequence.PrependInterval(1.5f).SetDelay(SharedRandom::Range(0.f, 0.5f)).SetLoops(Tween::Forever);
}

void CUiNameTagContract::StopJumping() {
    newAnimationSequence.Kill();
    for (CUiNameTagAnimationTween& part : jumpingParts) {
        part.Release();
    }
}

void CUiNameTagContract::OnNameTagReleased() {
    CUiNameTagBaseText::OnNameTagReleased();
    claimButtonTween.Kill();
    claimTween->Stop();
    newFadeTween.Kill();
    StopJumping();
}

void CUiNameTagContract::OnButtonClick() {
    PlaySound(EAudioSound::TabOpen);
    WorldTags().GameModeControllerWorld->jumpToWorldController->OnContractClicked(contractId);
}

void CUiNameTagContract::Pulse() {
    CTweenExtensions::DoSmallPunchScaleXY(*pulsed);
}

} // namespace tramvik
