#include "ui/ads/AdButton.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/ids/AdType.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/ads/AdButtonSkipIts.h"
#include "ui/ads/SkipItGraphics.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CAdButton& CAdButton::Build(GameObject& root, float height) {
    auto& ad = root.Add<CAdButton>();
    const auto button = kit::MakeButton(root, kit::Role::Special, {}, height).MinWidth(190);
    const auto token = button.Part<CAdButtonSkipIts>("SkipIts", button["Icon"].GetRectTransform().Width());
    token.Object().SetSiblingIndex(button["Caption"].Object().SiblingIndex());
    ad.skipIts = token;
    root.Get<Button>().OnClick.AddListener(Bind(&ad, &CAdButton::OnButtonClick));
    root.Add<DeliberateTaps>();
    return ad;
}

void CAdButton::Construct(CPlayerDataManagerFacade& facade, CAdsManagerFacade& ads) {
    playerDataFacade = facade;
    adsManager = ads;
}

void CAdButton::Init(EAdType type, ERewardedVideoSource source, Action<> onSuccess, Action<> onFailed) {
    ChangeAdType(type, source);
    onAdSuccess = std::move(onSuccess);
    onAdFailed = std::move(onFailed);
    nextAdIsFree = false;
}

void CAdButton::ChangeAdType(EAdType type, ERewardedVideoSource source) {
    adType = type;
    rewardedVideoSource = source;
}

void CAdButton::SetDelayedActionBeforeClick(Action<> action, float delay) {
    actionWithDelayBeforeClick = {std::move(action), delay};
}

void CAdButton::SetOnClickCallback(Callback<bool()> callback, bool playButtonSound) {
    onClick = std::move(callback);
    onClickButtonSound = playButtonSound;
}

void CAdButton::SetActiveObject(bool state) {
    Object().SetActive(state && adType != EAdType::None);
}

void CAdButton::SetInteractable(bool state) {
    Object().Get<Button>().SetInteractable(state);
}

bool CAdButton::IsAdUsable() const {
    const auto remainingAds = playerDataFacade->Ads->Get(adType);
    return remainingAds && remainingAds->IsUsable();
}

void CAdButton::Update() {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const auto remainingAds = playerDataFacade->Ads->Get(adType);
    const bool hasToken = skipIts->HaveSkipItTokens();
    const bool isUsable = IsAdUsable();

    deactivated = false;
    if (nextAdIsFree) {
        Show(true, EPayment::None, Tr("CAdButton.Free"));
    } else if (hasToken && isUsable) {
        Show(true, EPayment::Token, Tr("CAdButton.Skip"));
    } else if (remainingAds && !isUsable && now < remainingAds->NextUseTime.LocalValue) {
        Show(false, hasToken ? EPayment::Token : EPayment::Video,
             CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(remainingAds->NextUseTime.LocalValue - now));
    } else {
        deactivated = now < completionTime && now + ThresholdForDeactivation >= completionTime;
        Show(isUsable && !deactivated, EPayment::Video, Tr("CAdButton.Watch"));
    }
}

void CAdButton::Show(bool inColor, EPayment payment, const std::string& caption) {
    auto& face = Object().Get<kit::ButtonFace>();
    face.SetRole(inColor ? kit::Role::Special : kit::Role::Unavailable);
    face.SetCaption(caption);
    skipIts->SetActive(payment == EPayment::Token, !inColor);
    if (std::exchange(shownPayment, payment) != payment) {
        face.SetIcon(payment == EPayment::Video ? CSkipItGraphics::VideoIcon : Picture());
        Object().Get<DeliberateTaps>().SetEnabled(payment != EPayment::None);
    }
}

void CAdButton::OnButtonClick() {
    const bool isAllowed = !onClick || onClick();
    if (onClickButtonSound) {
        PlaySound(isAllowed && (nextAdIsFree || IsAdUsable()) ? EAudioSound::ButtonDefault
                                                              : EAudioSound::ButtonDecline);
    }
    if (!isAllowed) {
        return;
    }
    if (deactivated) {
        CUiSimpleTooltip::Shared().ShowLocalized("Ads.EndsSoon");
        return;
    }
    if (std::exchange(buttonActionInProgress, true)) {
        return;
    }
    if (const auto before = std::exchange(actionWithDelayBeforeClick, std::nullopt)) {
        before->Action();
        // A tween, because the action may hide this button, which would end a routine.
        tweens::DelayedCall(*this, before->Delay, Bind(this, &CAdButton::CallAd));
    } else {
        CallAd();
    }
}

void CAdButton::CallAd() {
    if (std::exchange(nextAdIsFree, false)) {
        Finish(true);
    } else if (IsAdUsable()) {
        adsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, [this] { Finish(true); }),
                              Bind(this, [this] { Finish(false); }), rewardedVideoSource, &GetRectTransform());
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("Ads.Depleted");
        Finish(false);
    }
}

void CAdButton::Finish(bool succeeded) {
    buttonActionInProgress = false;
    (succeeded ? onAdSuccess : onAdFailed)();
}

} // namespace tramvik
