#pragma once

#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataProgressManager;
class CPlayerDataTransportPassManager;

/// The badges on the two tabs of the transport pass. A tab without one shows a plain count.
class CTransportPassMenuMarkersController final : public UiComponent {
public:
    /// `root` is the tab bar.
    static CTransportPassMenuMarkersController& Build(GameObject& root, GameObject& rewardsTab,
                                                      GameObject& challengesTab);

    void Construct(CMainMenu& menu, CPlayerDataChallengesManager& challenges, CPlayerDataProgressManager& progress,
                   CPlayerDataTransportPassManager& transportPass);
    /// Whether it follows the player's data.
    void SetActive(bool state);
    void SetMarkers(bool shown);

private:
    void Refresh() { SetMarkers(true); }
    void SetChallengesMarker();
    int UnseenChallenges();
    int OpenChallenges();

    CUiMarkerWrapper challengesMarker;
    CUiMarkerWrapper newChallengesMarker;
    CUiMarkerWrapper rewardsMarker;
    /// The plain counts.
    Ref<GameObject> rewardsSumNumber;
    Ref<GameObject> challengesSumNumber;
    Ref<Label> rewardsSumNumberText;
    Ref<Label> challengesSumNumberText;
    CPlayerDataChallengesManager::Buffer tempChallenges{10};
    bool active = false;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataChallengesManager> challengesManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataTransportPassManager> transportPassManager;
};

} // namespace tramvik
