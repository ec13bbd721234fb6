#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CMenuManagerGlobal;
class CMultiImage;
class CPlayerDataCurrencyManager;
class CPlayerDataProgressManager;
class CPlayerDataRefreshUserManager;
class CPlayerDataTransportPassManager;
class CUiCountdown;
class CVariableUIElement;
class CanvasGroup;
class Image;
class Label;

/// The way to the daily challenges: how many are claimed, and a badge for those that wait.
class CTransportPassChallengesButton final : public UiComponent {
public:
    static CTransportPassChallengesButton& Build(GameObject& root);

    void Construct(CPlayerDataChallengesManager& challenges, CMainMenu& menu, CMenuManagerGlobal& menus);
    void Init();
    void Repaint();
    void Disable();

private:
    Ref<Image> fill;
    Ref<CMultiImage> foreground;
    Ref<Label> text;
    CUiMarkerWrapper marker;
    CPlayerDataChallengesManager::Buffer tempChallenges{10};
    Ref<CPlayerDataChallengesManager> challengesManager;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManager;
};

/// The way to the reward track: the tier and the end of the season, or a call to collect.
class CTransportPassRewardsButton final : public UiComponent {
public:
    static CTransportPassRewardsButton& Build(GameObject& root);

    void Construct(CPlayerDataTransportPassManager& transportPass, CMainMenu& menu, CMenuManagerGlobal& menus);
    void Init();
    void Repaint();
    void Disable();

private:
    static std::string CountdownText(std::int64_t timeLeft);
    void SetTextPulsing(bool state);

    Ref<Label> tierStatus;
    Ref<CUiCountdown> countdown;
    Ref<Transform> collectText;
    Ref<CanvasGroup> readyToClaimCG;
    Ref<CanvasGroup> notReadyToClaimCG;
    CUiMarkerWrapper marker;
    Tween textPulseTween;
    Ref<CPlayerDataTransportPassManager> transportPassManager;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManager;
};

/// The main menu's place of the transport pass, with a button for each of its tabs. It stays hidden until the pass is
/// unlocked.
class CTransportPassButton final : public UiComponent, public IMainMenuButton {
public:
    static CTransportPassButton& Build(GameObject& root);

    void Construct(CPlayerDataCurrencyManager& currencies, CGameModeManager& modes,
                   CPlayerDataTransportPassManager& transportPass, CPlayerDataChallengesManager& challenges,
                   CPlayerDataProgressManager& progress, CPlayerDataRefreshUserManager& refreshUser);
    void Init() override;

    /// For tutorials.
    RectTransform& ChallengesButtonRect() const { return challengesButton->GetRectTransform(); }

private:
    void Repaint();
    void FollowUnlock();

    Ref<CTransportPassChallengesButton> challengesButton;
    Ref<CTransportPassRewardsButton> rewardsButton;
    /// On the place that holds this button.
    Ref<CVariableUIElement> uiElement;
    bool locked = false;
    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataTransportPassManager> transportPassManager;
    Ref<CPlayerDataChallengesManager> challengesManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataRefreshUserManager> refreshManager;
};

} // namespace tramvik
