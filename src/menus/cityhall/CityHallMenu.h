#pragma once

#include "art/kit/Node.h"
#include "core/assets/ids/BuildingDetailTabId.h"
#include "engine/widgets/UiText.h"
#include "menus/buildingdetail/MenuBuildingDetailTab.h"

namespace tramvik {

class CAdsManagerFacade;
class CCityHallElement;
class CCityHallMenuButtonMail;
class CMenuBuildingDetail;
class CTweener;
class GameObject;
class Label;

/// The city hall's tab: what the taxes add up to, their claim, and the city's mail.
class CCityHallMenu final : public CMenuBuildingDetailTab {
public:
    CCityHallMenu() : CMenuBuildingDetailTab(EBuildingDetailTabId::CityHall) {}
    static CCityHallMenu& Build(GameObject& root);

    void Construct(CAdsManagerFacade& ads);
    void Init(CMenuBuildingDetail& menu) override;
    void Repaint() override;

    void PointAtPopulation();
    void PointAtClaimCoinsButton();
    void PointAtClaimMailButton();

private:
    void BuildTreasury(kit::Node card);

    void Update() override;
    void UpdateCityHallData();
    void UpdateClaim();
    void ClaimCityHallCoins(bool adSeen);
    void OnAdButton();
    void ExplainNoCoins() const;

    Ref<CAdsManagerFacade> adsManager;
    std::vector<Ref<CCityHallElement>> elements;
    Ref<Label> populationText;
    Ref<Label> bonusSumText;
    Ref<Label> coinsSumText;
    Ref<GameObject> buttonClaim;
    Ref<GameObject> buttonAd;
    Ref<GameObject> unavailableButton;
    Ref<GameObject> unavailableTime;
    Ref<Label> nothingText;
    Ref<Label> seriesClaimText;
    Ref<Label> seriesAdText;
    Ref<Label> seriesExtraText;
    Ref<CTweener> claimTween;
    CUiText remainingTimeText;
    Ref<CCityHallMenuButtonMail> cityHallButtonsMail;
    std::int64_t countedAt = 0;
    int dailyCoins = 0;
    bool claimState = false;
    bool offersExtra = false;
    /// The next claim has yet to fall due.
    bool isWaiting = false;
    /// A video is playing for the extra coins.
    bool isProcessing = false;
};

} // namespace tramvik
