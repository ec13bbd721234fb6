#pragma once

#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CCityBuildingPackageManager;
class CGameModeManager;
class CMainMenu;
class CPlayerDataManagerFacade;
class GameObject;
class Label;
class RectTransform;

/// Claims all of the city's mail; without any, offers some for a video or counts down to the next.
class CCityHallMenuButtonMail final : public UiComponent {
public:
    enum class EButtonState { Unavailable, ClaimAll, ClaimAd };

    static CCityHallMenuButtonMail& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes, CMainMenu& menu);
    void Init(Action<> onClaimed = {});
    void Repaint();
    /// It stays hidden until the player's level unlocks it.
    void SetActive(bool state);
    /// Null while there is nothing to claim.
    RectTransform* GetActiveButton() const;

private:
    void Update() override;
    bool IsUnlocked() const;
    /// Null until the city has been loaded.
    CCityBuildingPackageManager* Packages() const;
    void ClaimAll();
    void ClaimBonus();
    void OnClaimDone();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMainMenu> mainMenu;
    Ref<GameObject> claimMailAllButton;
    Ref<GameObject> claimMailAdGraphics;
    Ref<GameObject> claimMailAdButton;
    Ref<GameObject> unavailableButton;
    Ref<Label> bonusMailAmount;
    Ref<Label> remainingAds;
    CUiText unavailableTime;
    Action<> onMailClaimed;
    EButtonState currentState = EButtonState::ClaimAd;
    std::int64_t nextAvailableTime = 0;
    bool isWanted = true;
};

} // namespace tramvik
