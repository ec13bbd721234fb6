#include "menus/cityhall/CityHallMenu.h"

#include "config/city/ConfigStaticCityHall.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/tweens/Tweener.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/cityhall/CityHallElement.h"
#include "menus/cityhall/CityHallMenuButtonMail.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "services/ads/AdProvider.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/ads/AdButton.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>
#include <utility>

namespace tramvik {

void CCityHallMenu::Construct(CAdsManagerFacade& ads) {
    adsManager = ads;
}

void CCityHallMenu::Init(CMenuBuildingDetail& menu) {
    CMenuBuildingDetailTab::Init(menu);
    cityHallButtonsMail->Init();
}

void CCityHallMenu::Repaint() {
    UpdateCityHallData();
    cityHallButtonsMail->Repaint();
}

void CCityHallMenu::Update() {
    const CPlayerDataCityHallHandler& hall = *facade->City->CityHall;
    // A new day may end the pass, or the league, that adds to them.
    if (dailyCoins != hall.GetCityHallMaxReward()) {
        UpdateCityHallData();
    }
    if (claimState != hall.IsClaimAvailable() || offersExtra != hall.SeriesAd() ||
        isWaiting != (hall.RemainingTime() >= 0)) {
        UpdateClaim();
    }
    // Taxes go on coming in while the page is open.
    if (const std::int64_t now = CBaseGameShortcut::EpochTime(); std::exchange(countedAt, now) != now) {
        seriesClaimText->SetText(std::to_string(hall.GetCityHallRewardApproximation()));
    }
    remainingTimeText.SetValue(SKalvexTimeSpan(hall.RemainingTime()));
}

void CCityHallMenu::UpdateCityHallData() {
    dailyCoins = facade->City->CityHall->GetCityHallMaxReward();
    double bonusPercentSum = 0;
    int bonusCoinsSum = 0;
    for (const auto& element : elements) {
        element->UpdateData();
        bonusPercentSum += element->GetBonusValue();
        bonusCoinsSum += element->GetCoinsValue();
    }
    populationText->SetText(std::to_string(facade->City->Population));
    bonusSumText->SetText(Format("{0}%", CMath::Round(std::max(0.0, bonusPercentSum), 1)));
    coinsSumText->SetText(std::to_string(std::max(0, bonusCoinsSum)));
    UpdateClaim();
}

void CCityHallMenu::UpdateClaim() {
    const CPlayerDataCityHallHandler& hall = *facade->City->CityHall;
    offersExtra = hall.SeriesAd();
    claimState = hall.IsClaimAvailable();

    buttonClaim->SetActive(claimState && !offersExtra);
    buttonAd->SetActive(offersExtra);
    unavailableButton->SetActive(!claimState);
    CTweenerExtensions::TweenOrStopCarefully(*claimTween, claimState);
    seriesClaimText->SetText(std::to_string(hall.GetCityHallRewardApproximation()));
    seriesAdText->SetText(std::to_string(hall.ExtraReward()));
    isWaiting = hall.RemainingTime() >= 0;
    unavailableTime->SetActive(isWaiting);
    nothingText->Object().SetActive(!isWaiting);
    const char* idleKey = claimState  ? "CityHallMenu.Ready"
                          : isWaiting ? "CityHallMenu.NextClaim"
                                      : "CityHallMenu.NoTaxes";
    seriesExtraText->SetText(offersExtra
                                 ? Tr("CityHallMenu.GetExtra", Format("{0}%", CConfigStaticCityHall::AdSeenBonus * 100))
                                 : Tr(idleKey));
}

void CCityHallMenu::ClaimCityHallCoins(bool adSeen) {
    facade->City->CityHall->ClaimCityHallCoins(adSeen, &RectOf(adSeen ? *buttonAd : *buttonClaim));
    UpdateCityHallData();
}

void CCityHallMenu::OnAdButton() {
    if (std::exchange(isProcessing, true)) {
        return;
    }
    const auto onWatched = [this] {
        isProcessing = false;
        ClaimCityHallCoins(true);
    };
    adsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, onWatched), Bind(this, [this] { isProcessing = false; }),
                          ERewardedVideoSource::CityHallClaim, &RectOf(*buttonAd));
}

void CCityHallMenu::ExplainNoCoins() const {
    CUiSimpleTooltip::Shared().ShowLocalized(isWaiting ? "CityHallMenu.Unavailable" : "CityHallMenu.NothingInfo");
}

void CCityHallMenu::PointAtPopulation() {
    detailMenu->PointAt(populationText->GetRectTransform(), EArrowDirection::DownLeft);
}

void CCityHallMenu::PointAtClaimCoinsButton() {
    if (facade->City->CityHall->IsClaimAvailable()) {
        detailMenu->PointAt(RectOf(facade->City->CityHall->SeriesAd() ? *buttonAd : *buttonClaim));
    }
}

void CCityHallMenu::PointAtClaimMailButton() {
    if (RectTransform* button = cityHallButtonsMail->GetActiveButton()) {
        detailMenu->PointAt(*button);
    }
}

} // namespace tramvik
