#pragma once

#include "menus/passes/track/TransportPassRewardsContent.h"

namespace tramvik {

class CLeaguePassPointsDisplay;
class CMainMenu;
class CMenuManagerGlobal;
class CMultiImage;
class CPlayerDataLeagueManager;
class CUiCountdown;
class Label;

/// Which league's pass it is, and when it ends.
class CLeaguePassSeasonDisplay final : public UiComponent {
public:
    static CLeaguePassSeasonDisplay& Build(GameObject& root);

    void Construct(CPlayerDataLeagueManager& league);
    void Init();
    void SetActive(bool state);

private:
    Ref<CUiCountdown> countdown;
    /// A ticket of wood, bronze, silver or gold.
    Ref<CMultiImage> ticket;
    Ref<Label> text;
    Ref<CPlayerDataLeagueManager> leagueManager;
};

/// The reward track of the league's pass. What belongs to it in the menu's header shows with it.
class CLeaguePassContent final : public CTransportPassRewardsContent {
public:
    static CLeaguePassContent& Build(GameObject& root, GameObject& header);

    void Construct(CMenuManagerGlobal& menus, CMainMenu& menu);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;

private:
    CPlayerDataLeagueManager& League() const;
    void RefreshPremium();
    void OnNewDataLoaded();
    void ReportSeenSeason() const;
    void OnBuy();

    Ref<GameObject> headerParts;
    Ref<CLeaguePassPointsDisplay> pointsDisplay;
    Ref<CLeaguePassSeasonDisplay> seasonDisplay;
    Ref<GameObject> buyPremiumButton;
    Ref<CMenuManagerGlobal> globalMenuManager;
    Ref<CMainMenu> mainMenu;
};

} // namespace tramvik
