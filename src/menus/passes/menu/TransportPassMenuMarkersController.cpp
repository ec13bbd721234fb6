#include "menus/passes/menu/TransportPassMenuMarkersController.h"

#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CTransportPassMenuMarkersController::Construct(CMainMenu& menu, CPlayerDataChallengesManager& challenges,
                                                    CPlayerDataProgressManager& progress,
                                                    CPlayerDataTransportPassManager& transportPass) {
    mainMenu = menu;
    challengesManager = challenges;
    progressManager = progress;
    transportPassManager = transportPass;
}

void CTransportPassMenuMarkersController::SetActive(bool state) {
    if (std::exchange(active, state) == state) {
        return;
    }
    const Action<> refresh = Bind(this, &CTransportPassMenuMarkersController::Refresh);
    const Action<> onSeen = Bind(this, &CTransportPassMenuMarkersController::SetChallengesMarker);
    if (state) {
        challengesManager->OnChallengeUpdated += refresh;
        progressManager->OnSeenLevelChanged += Bind(this, &CTransportPassMenuMarkersController::Refresh);
        challengesManager->OnChallengeUnlockSeen += onSeen;
    } else {
        challengesManager->OnChallengeUpdated -= refresh;
        progressManager->OnSeenLevelChanged -= Bind(this, &CTransportPassMenuMarkersController::Refresh);
        challengesManager->OnChallengeUnlockSeen -= onSeen;
    }
    SetMarkers(state);
}

void CTransportPassMenuMarkersController::SetMarkers(bool shown) {
    CUiMarkerManager& markers = *mainMenu->MarkerManager;
    rewardsMarker.Set(markers, Bind(this, [this, shown] { return shown ? transportPassManager->RewardsReady() : 0; }),
                      EUiMarkerType::Critical, EUiMarkerTextType::Number);
    rewardsSumNumber->SetActive(!rewardsMarker.IsActive());
    rewardsSumNumberText->SetText(CValueFormatter::ToStringProgress(transportPassManager->GetCurrentTierIndex(true) + 1,
                                                                    CountOf(transportPassManager->GetFreeRewards())));
    challengesMarker.Set(
        markers,
        Bind(this, [this, shown] { return shown ? challengesManager->ChallengesToClaim(EChallengeType::Daily) : 0; }),
        EUiMarkerType::Critical, EUiMarkerTextType::Number);
    SetChallengesMarker();
}

void CTransportPassMenuMarkersController::SetChallengesMarker() {
    newChallengesMarker.Set(*mainMenu->MarkerManager, Bind(this, [this] { return UnseenChallenges(); }),
                            EUiMarkerType::Info, EUiMarkerTextType::ExclamationMark);
    challengesSumNumber->SetActive(!challengesMarker.IsActive() && !newChallengesMarker.IsActive());
    challengesSumNumberText->SetText(Format("{0}", OpenChallenges()));
}

int CTransportPassMenuMarkersController::UnseenChallenges() {
    if (!active || challengesManager->HasChallengesToClaim(EChallengeType::Daily)) {
        return 0;
    }
    challengesManager->GetChallengesByType(EChallengeType::Daily, tempChallenges);
    return static_cast<int>(
        std::ranges::count_if(tempChallenges, [](const auto& challenge) { return !challenge->IsChallengeSeen(); }));
}

int CTransportPassMenuMarkersController::OpenChallenges() {
    challengesManager->GetChallengesByType(EChallengeType::Daily, tempChallenges);
    const bool countsSpecial = std::ranges::any_of(tempChallenges, [](const auto& challenge) {
        return challenge->IsSpecialDailyChallenge() && !challenge->Data->IsClaimed.LocalValue;
    });
    return std::max(challengesManager->ActiveChallenges(EChallengeType::Daily) - countsSpecial, 0);
}

} // namespace tramvik
