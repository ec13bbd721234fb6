#include "menus/liveevent/challenges/MenuLiveEventChallengeItem.h"

#include "art/sounds/AudioSound.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigEvents.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "menus/contracts/SkipMenu.h"
#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/liveevent/challenges/UiDifficultyLabel.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/tween/Tweens.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/guidance/GoToButton.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <algorithm>

namespace tramvik {

void CMenuLiveEventChallengeItem::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& menus) {
    facade = managers;
    menuManagerGlobal = menus;
}

void CMenuLiveEventChallengeItem::Disable(Action<> onComplete) {
    claimButtonTweener->Stop();
    Object().SetActive(false);
    onComplete();
}

void CMenuLiveEventChallengeItem::SetData(std::shared_ptr<CChallengeDataDecorator> challenge) {
    currentChallenge = std::move(challenge);
    Object().SetName(EnumName(currentChallenge->Data->Id));
    Repaint();
}

void CMenuLiveEventChallengeItem::Repaint() {
    if (!facade->LiveEvents->IsEventActive()) {
        return;
    }
    const CChallengeData& challenge = *currentChallenge->Data;
    const CConfigChallenge& look = CResources::Instance().Challenges[challenge.Id];
    bgIcon->SetSprite(look.BgSprite());
    bgImage->SetColor(look.bgImageColor);
    label->SetText(Tr(Format("Challenge.{0}.Info", ToUnderlying(challenge.Id))));
    difficultyLabel->Repaint(challenge.Difficulty);

    const bool isLocked = facade->LiveEvents->IsLocked();
    const int progress = isLocked ? 0 : challenge.ProgressPoints.LocalValue;
    progressBarFill->SetValue(static_cast<float>(progress) / static_cast<float>(challenge.TargetProgressPoints));
    progressBarLabel->SetText(Format("{0}/{1}", progress, challenge.TargetProgressPoints));
    currencyValue->SetText(Format("{0}", challenge.GetRewardValue(ECurrency::EventToken)));
    RepaintTools();
    goToButton->SetGoTo(challenge.Id, EGoToSource::LiveEventChallenges);
    RepaintButtons(isLocked);
    SetPremiumRibbon();
}

void CMenuLiveEventChallengeItem::RepaintTools() {
    const auto& rewards = currentChallenge->Data->Rewards;
    const auto tool = std::ranges::find_if(rewards, [](const auto& each) { return each.Id != ECurrency::EventToken; });
    const bool hasTool = tool != rewards.end();
    toolIcon->Object().SetActive(hasTool);
    toolValue->Object().SetActive(hasTool);
    if (hasTool) {
        toolIcon->SetSprite(SpriteOf(tool->Id));
        toolValue->SetText(Format("{0}", tool->Value));
    }
}

void CMenuLiveEventChallengeItem::RepaintButtons(bool isLocked) {
    const CChallengeData& challenge = *currentChallenge->Data;
    const bool isClaimable = !isLocked && challenge.ProgressPoints.LocalValue >= challenge.TargetProgressPoints;
    goToButton->SetActive(!isClaimable);
    claimButton->SetActive(isClaimable);
    if (isClaimable) {
        claimButtonTweener->Tween();
    } else {
        claimButtonTweener->Stop();
    }
}

void CMenuLiveEventChallengeItem::SetPremiumRibbon() {
    const bool isPremium = currentChallenge->Data->IsPremiumChallenge;
    onlyWithPremiumWrapper->SetActive(isPremium && !facade->LiveEvents->IsExtraPremiumEnabled());
    const bool isLocked = isPremium && !facade->LiveEvents->IsAnyPremiumEnabled();
    onlyWithPremiumWrapperGoToButton->SetActive(isLocked);
    // The successor of a locked one is locked as well.
    discardButton->SetActive(!isLocked);
}

void CMenuLiveEventChallengeItem::OnLocked() {
    if (!facade->LiveEvents->IsAnyPremiumEnabled()) {
        Object().FindInParents<CMenuLiveEvent>()->GoToBuyExtraPremiumPass();
    }
}

void CMenuLiveEventChallengeItem::OnClaim() {
    PlaySound(EAudioSound::ClaimChallenges);
    facade->Challenges->ClaimChallenge(currentChallenge->Data->Guid, std::array{currencyIcon.Get()});
}

void CMenuLiveEventChallengeItem::OnDiscard() {
    const std::int64_t wait = std::max<std::int64_t>(
        facade->LiveEvents->NextAvailableChallengeDiscardTime() - CBaseGameShortcut::EpochTime(), 0);
    SSkipMenuInputData question{.IsDiscardFree = wait == 0,
                                .TimeNeededForFreeDiscard = wait,
                                .FreeDiscardLanguageKey = "EventsMenu.ChallengeDiscard.AreYouSure",
                                .NonFreeDiscardLanguageKey = "SkipMenu.UpperTextChallengeSkip",
                                .ConfirmHardCurrencyLanguageKey = "ConfirmHardCurrency.Challenge.Speedup",
                                .AdType = EAdType::EventChallengeDiscard,
                                .RewardedVideoSource = ERewardedVideoSource::DiscardChallenge,
                                .DiscardPriceInHc = CConfigStaticLiveEvents::DiscardHardCurrencyPrice,
                                .EndTime = facade->LiveEvents->EventLockTime()};
    if (const int progress = currentChallenge->Data->ProgressPoints.LocalValue; progress > 0) {
        question.Loss = Tr("EventsMenu.ChallengeDiscard.Progress",
                           Format("{0}/{1}", progress, currentChallenge->Data->TargetProgressPoints));
    }
    // By then the card may show another challenge.
    const auto discard = [this, guid = currentChallenge->Data->Guid](const SSkipMenuResult& answer) {
        // Nor may there be anything left to pay for.
        const bool isFree = facade->LiveEvents->NextAvailableChallengeDiscardTime() < CBaseGameShortcut::EpochTime();
        facade->Challenges->DiscardChallenge(guid, answer.AdUsed, answer.HcUsed && !isFree,
                                             answer.HcParticleSource.Get());
        PlaySound(EAudioSound::Discard);
    };
    menuManagerGlobal->OpenSkipMenu(question, Bind(this, discard));
}

void CMenuLiveEventChallengeItem::PlayInitialAnim(float delay) {
    constexpr float Duration = 0.15f;
    constexpr float Drop = 100;
    tweens::Kill(*contentWrapper);
    tweens::Kill(*canvasGroup);
    canvasGroup->SetAlpha(0);
    contentWrapper->SetAnchoredPosition({0, Drop});
    tweens::AnchoredMoveY(*contentWrapper, 0, Duration).SetDelay(delay);
    tweens::Fade(*canvasGroup, 1, Duration).SetDelay(delay);
}

void CMenuLiveEventChallengeItem::DoPulseAnim(float startDelay) {
    constexpr float Swell = 1.06f;
    constexpr float Step = 0.1f;
    pulse.Kill();
    pulse = tweens::Sequence(*this).AppendInterval(startDelay);
    for (int time = 0; time < 2; ++time) {
        pulse.Append(tweens::Field(*this, pulseScale, Swell, Step))
            .Append(tweens::Field(*this, pulseScale, 1, Step))
            .AppendInterval(2 * Step);
    }
}

void CMenuLiveEventChallengeItem::SetPosition(float x) {
    GetRectTransform().SetAnchoredPosition({x, 0});
}

void CMenuLiveEventChallengeItem::UpdateWidth(float fraction) {
    const float scale = pulseScale * fraction;
    contentWrapper->SetLocalScale({scale, scale, 1});
}

} // namespace tramvik
