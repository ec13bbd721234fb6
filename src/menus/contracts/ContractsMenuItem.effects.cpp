#include "menus/contracts/ContractsMenuItem.h"

#include "art/sounds/AudioSound.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "menus/contracts/ContractsMenu.h"
#include "menus/contracts/ContractsMenuItemFinalReward.h"
#include "menus/contracts/ContractsMenuItemLocked.h"
#include "menus/contracts/ContractsMenuItemRewardsPool.h"
#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Routine.h"
#include "platform/text/Label.h"
#include "platform/tween/Tween.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

Tween CContractsMenuItem::DropIn(CanvasGroup& holder, float delay) {
    constexpr float Seconds = 0.3f;
    RectTransform& rect = holder.GetRectTransform();
    rect.SetAnchoredPosition({0, 100});
    holder.SetAlpha(0);
    holder.SetBlocksRaycasts(false);
    return tweens::Sequence(holder)
        .AppendInterval(delay)
        .Append(tweens::AnchoredMoveY(rect, 0, Seconds))
        .Join(tweens::Fade(holder, 1, Seconds))
        .OnComplete(Bind(&holder, [&holder] { holder.SetShown(true); }));
}

void CContractsMenuItem::TryDropIn() {
    const CContractsMenu& menu = *itemData->PoolHandler->ContractsMenu;
    if (menu.DoAnimation && (!menu.NewAddedContract || menu.NewAddedContract == itemData->ContractDecorator)) {
        dropIn.Complete();
        dropIn = DropIn(*holder, itemData->AnimationDelay);
    }
}

void CContractsMenuItem::ActivateContract() {
    constexpr float Seconds = 0.5f;
    slideMask->SetEnabled(true);
    waitingOverlay->SetActive(true);
    activeContract->SetAnchoredPosition({0, -Size.y});
    activation = tweens::Sequence(*this)
                     .Append(tweens::AnchoredMoveY(*activeContract, 0, Seconds))
                     .Join(tweens::AnchoredMoveY(waitingOverlay->GetRectTransform(), Size.y, Seconds))
                     .OnComplete(Bind(this, [this] {
                         EndActivation();
                         TryPulseDeleteButton(0);
                     }));
}

void CContractsMenuItem::EndActivation() {
    slideMask->SetEnabled(false);
    activeContract->SetAnchoredPosition({0, 0});
    waitingOverlay->GetRectTransform().SetAnchoredPosition({0, 0});
    waitingOverlay->SetActive(false);
}

void CContractsMenuItem::FillFinalReward() {
    if (const auto* reward = ShownFinalReward()) {
        finalReward->Set(*reward);
    }
}

void CContractsMenuItem::SwitchFinalReward(bool show, bool animate) {
    constexpr float FadeSeconds = 0.3f;
    constexpr float ExtraHeight = 130;
    finalRewardFade.Kill();
    isFinalRewardShown = show;
    auto& panel = finalReward->Object().Get<CanvasGroup>();
    auto& tiles = rewards->Object().Get<CanvasGroup>();
    RectTransform& background = rewardsBg->GetRectTransform();
    const float height = rewardsDefaultHeight + (show ? ExtraHeight : 0);
    rewardsTitle->SetText(Tr(show ? "ContractsMenu.Item.FinalReward" : "ContractsMenu.Item.Rewards"));
    const auto settle = [this, show, height, &panel, &tiles, &background] {
        background.SetHeight(height);
        panel.SetShown(show);
        tiles.SetShown(!show);
        materialInfo->SetShown(!show);
    };
    if (!animate) {
        settle();
        return;
    }
    finalRewardFade = tweens::Sequence(*this).Append(tweens::Fade(show ? tiles : panel, 0, FadeSeconds));
    if (show) {
        finalRewardFade.Join(tweens::Fade(*materialInfo, 0, FadeSeconds));
    }
    finalRewardFade.Join(tweens::SizeY(background, height, 0.5f))
        .Append(tweens::Fade(show ? panel : tiles, 1, FadeSeconds));
    if (!show) {
        finalRewardFade.Join(tweens::Fade(*materialInfo, 1, FadeSeconds));
    }
    finalRewardFade.OnComplete(Bind(this, settle));
}

void CContractsMenuItem::SetNewContractLabel() {
    StopNewContractLabel();
    if (ContractData()->Story.IsUnlocked && !ContractData()->SeenContract()) {
        newLabel->SetAlpha(1);
        seenTimer = StartRoutine(WaitUntilSeen());
    }
}

Routine CContractsMenuItem::WaitUntilSeen() {
    co_await WaitUntil([this] {
        const RectTransform& view = itemData->PoolHandler->GetRectTransform();
        const Rect card = GetRectTransform().RectIn(view);
        return card.x >= view.LocalRect().x && card.XMax() <= view.LocalRect().XMax();
    });
    co_await WaitSeconds(ContractData()->Type() == EContractType::Story
                             ? CConfigStaticContracts::TimeForPlayerToSeeNewContractIndicator
                             : 1.5f);
    setAsSeen = true;
    PlaySound(EAudioSound::Unlock);
    newLabelTween = tweens::Sequence(*newLabel)
                        .Append(tweens::Scale(newLabel->GetTransform(), 1.4f, 1))
                        .Join(tweens::Fade(*newLabel, 0, 1));
}

void CContractsMenuItem::StopNewContractLabel() {
    StopRoutine(seenTimer);
    newLabelTween.Kill();
    newLabel->SetAlpha(0);
    newLabel->GetTransform().SetLocalScale(1);
}

void CContractsMenuItem::OnParticleEmitted() {
    CTweenExtensions::DoSmallPunchScaleXY(MaterialImageRT(), 0.2f);
}

void CContractsMenuItem::DoPulse(float initialWaitingInterval) {
    startPulse = false;
    if (!pulse.IsActive()) {
        pulse = tweens::PunchScale(holder->GetTransform(), {0.03f, 0.03f, 0}, 0.4f, 0, 0)
                    .SetLoops(2)
                    .SetDelay(initialWaitingInterval);
    }
}

void CContractsMenuItem::DoPulseDiscardButton(float initialWaitingInterval) {
    if (ContractData() && mainButtonState == EMainActionButtonState::Skip && !pulse.IsActive()) {
        deleteButtonPulse.Complete();
        pulse = tweens::PunchScale(MainActionButtonRT(), {0.1f, 0.1f, 0}, 0.4f, 0, 0)
                    .SetLoops(2)
                    .SetDelay(initialWaitingInterval);
    }
}

void CContractsMenuItem::TryPulseDeleteButton(float delay) {
    const auto isEnabled = CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::CanPulseDeleteContractButton);
    if (isEnabled && isEnabled->BoolValue && mainButtonState == EMainActionButtonState::Skip &&
        ContractData()->IsUnlocked() && facade->Vehicles->GetUsableVehiclesFor(*ContractData(), false) == 0) {
        deleteButtonPulse.Complete();
        deleteButtonPulse = tweens::Scale(MainActionButtonRT(), 1.35f, 0.28f)
                                .SetEase(Ease::InOutSine)
                                .SetLoops(10, LoopType::Yoyo)
                                .SetDelay(delay);
    }
}

} // namespace tramvik
