/*
 * Runs the pass entry on the main menu, made of a challenges button and a rewards button.
 * CTransportPassButton listens to the managers and answers a change by repainting: it follows the
 * unlock state first and then either repaints both buttons or disables them. The buttons read
 * their state afresh from the managers on each repaint, so repeated calls do no harm. Construct
 * has to come before Init, which uses the managers.
 */
#include "menus/passes/entry/TransportPassButton.h"

#include "core/modes/GameModeManager.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/Translation.h"
#include "platform/base/Lists.h"
#include "platform/base/Utf8.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/VariableUIElement.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CTransportPassChallengesButton::Construct(CPlayerDataChallengesManager& challenges, CMainMenu& menu,
                                               CMenuManagerGlobal& menus) {
    challengesManager = challenges;
    mainMenu = menu;
    menuManager = menus;
}

void CTransportPassChallengesButton::Init() {
    foreground->Init();
    Object().Get<Button>().OnClick.AddListener(
        Bind(this, [this] { menuManager->OpenTransportPass(/*goToChallenges=*/true); }));
    // The text holds a translated word, so a change of language needs a repaint of its own.
    CTranslation::Instance().OnLanguageChanged += Bind(this, &CTransportPassChallengesButton::Repaint);
}

void CTransportPassChallengesButton::Repaint() {
    int total = 0;
    int claimed = 0;
    int toClaim = 0;
    int unseen = 0;
    challengesManager->GetChallengesByType(EChallengeType::Daily, tempChallenges);
    for (const auto& challenge : tempChallenges) {
        // Special daily challenges count here but not in the progress below. With three ordinary
        // ones, one of them claimed, and a special one ready, the bar stands at a third and the
        // marker shows 1.
        toClaim += challenge->Data->ReadyToClaim();
        if (!challenge->IsSpecialDailyChallenge()) {
            ++total;
            claimed += challenge->Data->IsClaimed.LocalValue;
            unseen += !challenge->IsChallengeSeen();
        }
    }
    // Without ordinary challenges the total is zero and must not be divided by.
    fill->SetFillAmount(total > 0 ? static_cast<float>(claimed) / static_cast<float>(total) : 0);
    text->SetText(claimed == total ? Tr("Generic.Done") : CValueFormatter::ToStringProgress(claimed, total));
    // There are two images, so several claimable challenges still choose index 1.
    foreground->SetImage(std::min(toClaim, 1));
    const bool canClaim = toClaim > 0;
    // Rewards to claim take precedence and show their number; unseen challenges give a mere
    // exclamation mark, and only when nothing can be claimed.
    marker.Set(*mainMenu->MarkerManager, canClaim ? toClaim : unseen,
               canClaim ? EUiMarkerType::Critical : EUiMarkerType::Info,
               canClaim ? EUiMarkerTextType::Number : EUiMarkerTextType::ExclamationMark);
}

void CTransportPassChallengesButton::Disable() {
    // The marker is handed back while the button is out of use; the next Repaint sets it again.
    marker.Recycle();
}

void CTransportPassRewardsButton::Construct(CPlayerDataTransportPassManager& transportPass, CMainMenu& menu,
                                            CMenuManagerGlobal& menus) {
    transportPassManager = transportPass;
    mainMenu = menu;
    menuManager = menus;
}

std::string CTransportPassRewardsButton::CountdownText(std::int64_t timeLeft) {
    constexpr int LongestPrefixBesideTheTime = 14;
    // The placeholder is filled with nothing, because the time is added separately below and must
    // not break within itself.
    const std::string prefix = Tr("TransportPassMenu.SeasonEndsIn", "");
    // A prefix of 14 UTF-16 units still shares the line with the time, while one of 15 pushes it
    // to the next.
    return prefix + (Utf16Length(prefix) > LongestPrefixBesideTheTime ? "\n" : "") +
           Format("<nobr>{0}</nobr>", CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(timeLeft));
}

void CTransportPassRewardsButton::Init() {
    countdown->Init(&CTransportPassRewardsButton::CountdownText);
    Object().Get<Button>().OnClick.AddListener(
        Bind(this, [this] { menuManager->OpenTransportPass(/*goToChallenges=*/false, /*goToRewards=*/true); }));
}

void CTransportPassRewardsButton::Repaint() {
    const bool isReady = transportPassManager->HasRewardReady();
    readyToClaimCG->SetShown(isReady);
    notReadyToClaimCG->SetShown(!isReady);
    // The marker gets a function in place of a number, so the count can be asked for again without
    // a repaint.
    marker.Set(*mainMenu->MarkerManager, Bind(this, [this] { return transportPassManager->HasRewardReady() ? 1 : 0; }),
               EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
    SetTextPulsing(isReady);
    countdown->SetEnabled(!isReady);
    // With a reward ready, the countdown and the tier keep their old values, as the group for the
    // unready state is hidden.
    if (!isReady) {
        countdown->SetTargetTime(transportPassManager->SeasonEndTime());
        // The tier index counts from zero: index 4 of 30 tiers reads as 5 of 30.
        tierStatus->SetText(CValueFormatter::ToStringProgress(transportPassManager->GetCurrentTierIndex(true) + 1,
                                                              CountOf(transportPassManager->GetFreeRewards())));
    }
}

void CTransportPassRewardsButton::Disable() {
    SetTextPulsing(false);
    countdown->SetEnabled(false);
    marker.Recycle();
}

void CTransportPassRewardsButton::SetTextPulsing(bool state) {
    constexpr float Pause = 6;
    // Repaint comes often, and a pulse already running is left alone. Restarting it would begin
    // the pause of 6 anew, so frequent changes could keep the text from ever pulsing.
    if (state && !textPulseTween.IsActive()) {
        textPulseTween = tweens::Sequence(*this)
                             .AppendInterval(Pause)
                             .Append(tweens::PunchScale(*collectText, {0.25f, 0.25f, 0}, 0.5f, 0, 0).SetLoops(2))
                             .SetLoops(Tween::Forever);
    } else if (!state) {
        textPulseTween.CompleteAndKill();
    }
}

void CTransportPassButton::Construct(CPlayerDataCurrencyManager& currencies, CGameModeManager& modes,
                                     CPlayerDataTransportPassManager& transportPass,
                                     CPlayerDataChallengesManager& challenges, CPlayerDataProgressManager& progress,
                                     CPlayerDataRefreshUserManager& refreshUser) {
    currencyManager = currencies;
    gameModeManager = modes;
    transportPassManager = transportPass;
    challengesManager = challenges;
    progressManager = progress;
    refreshManager = refreshUser;
}

void CTransportPassButton::Init() {
    // Both buttons have to be set up before the first Repaint at the end of this method reaches
    // them.
    challengesButton->Init();
    rewardsButton->Init();
    // Inactive parents are searched too, since the element may be hidden at this point.
    uiElement = Object().FindInParents<CVariableUIElement>(Inactive::Include);

    const Action<> repaint = Bind(this, &CTransportPassButton::Repaint);
    // Events that carry arguments need a wrapper that drops them; the plain ones share the action
    // above.
    currencyManager->OnChangeSpecific.At(ECurrency::TransportToken) +=
        Bind(this, [this](int, RectTransform*) { Repaint(); });
    transportPassManager->OnChange += repaint;
    challengesManager->OnChallengeUpdated += repaint;
    challengesManager->OnChallengeUnlockSeen += repaint;
    progressManager->OnSeenLevelChanged += Bind(this, [this](int) { Repaint(); });
    refreshManager->OnNewDataLoaded += repaint;
    gameModeManager->OnGameModeChange += Bind(this, [this](EGameMode) { Repaint(); });
    // No event has to come for the first state, so it is painted here.
    Repaint();
}

void CTransportPassButton::Repaint() {
    // This updates the lock flag that the next test reads, so it has to come first.
    FollowUnlock();
    if (locked || !uiElement->ShouldBeVisible(gameModeManager->ActiveGameMode())) {
        challengesButton->Disable();
        rewardsButton->Disable();
    } else {
        challengesButton->Repaint();
        rewardsButton->Repaint();
    }
}

void CTransportPassButton::FollowUnlock() {
    const bool shouldBeLocked = !transportPassManager->TransportPassUnlocked();
    // The exchange stores the new state and returns the old one, so the element is told only when
    // the lock changes and not on each repaint.
    if (std::exchange(locked, shouldBeLocked) != shouldBeLocked) {
        uiElement->OverrideHide(shouldBeLocked);
    }
}

} // namespace tramvik
