#include "menus/cityhall/CityHallMenuButtonMail.h"

#include "art/kit/Faces.h"
#include "city/GameModeControllerCity.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "config/city/ConfigStaticCityHall.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/Analytics.h"
#include "ui/ads/AdButton.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

namespace tramvik {

void CCityHallMenuButtonMail::Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes, CMainMenu& menu) {
    facade = managers;
    gameModeManager = modes;
    mainMenu = menu;
}

void CCityHallMenuButtonMail::Init(Action<> onClaimed) {
    onMailClaimed = std::move(onClaimed);
    facade->Progress->OnSeenLevelChanged += Bind(this, [this](int) { Repaint(); });
    facade->Materials->OnMaterialChanged += Bind(this, [this](const CPlayerDataMaterialsManager::CMaterialChangeData&) {
        if (IsActiveAndEnabled()) {
            Repaint();
        }
    });
    Object().SetActive(IsUnlocked());
}

void CCityHallMenuButtonMail::SetActive(bool state) {
    isWanted = state;
    Repaint();
}

bool CCityHallMenuButtonMail::IsUnlocked() const {
    return facade->Progress->LastSeenLevel() >= CConfigStaticCityHall::ClaimMailFeatureLevelUnlock;
}

CCityBuildingPackageManager* CCityHallMenuButtonMail::Packages() const {
    const auto* city = gameModeManager->TryGetGameModeController<CGameModeControllerCity>(EGameMode::City);
    const CCityBuildingManager* buildings = city ? city->BuildingManager.Get() : nullptr;
    return buildings ? buildings->PackageManager.Get() : nullptr;
}

void CCityHallMenuButtonMail::Repaint() {
    Object().SetActive(isWanted && IsUnlocked());
    if (!Object().IsActiveSelf()) {
        return;
    }
    if (CCityBuildingPackageManager* packages = Packages()) {
        packages->UpdateBuildingPackages();
        const EButtonState withoutMail =
            packages->CanGetBonusMail() ? EButtonState::ClaimAd : EButtonState::Unavailable;
        const bool fits = packages->CanClaimPackagesInCity() && !facade->Materials->WarehouseIsFull();
        currentState = packages->IsAnyBuildingReadyToClaim() ? EButtonState::ClaimAll : withoutMail;
        nextAvailableTime = packages->GetNextAvailablePackageClaimTime();
        claimMailAllButton->Get<kit::ButtonFace>().SetRole(fits ? kit::Role::Confirm : kit::Role::Unavailable);
        remainingAds->SetText(Tr("Generic.AvailableCount", packages->BonusMailRemainingAdsToday()));
    }
    claimMailAllButton->SetActive(currentState == EButtonState::ClaimAll);
    claimMailAdGraphics->SetActive(currentState == EButtonState::ClaimAd);
    unavailableButton->SetActive(currentState == EButtonState::Unavailable);
    bonusMailAmount->SetText("+" + CValueFormatter::ToStringIntFormat(CConfigStaticCityHall::GetBonusMailAmount(
                                       facade->Progress->HighestUnlockedRegion())));
}

void CCityHallMenuButtonMail::Update() {
    if (currentState != EButtonState::Unavailable) {
        return;
    }
    const std::int64_t left = nextAvailableTime - CBaseGameShortcut::EpochTime();
    unavailableTime.SetValue(SKalvexTimeSpan(left));
    if (left < 0 && nextAvailableTime > 0) {
        Repaint();
    }
}

RectTransform* CCityHallMenuButtonMail::GetActiveButton() const {
    if (!Object().IsActiveSelf() || currentState == EButtonState::Unavailable) {
        return nullptr;
    }
    return &RectOf(currentState == EButtonState::ClaimAll ? *claimMailAllButton : *claimMailAdButton);
}

void CCityHallMenuButtonMail::ClaimAll() {
    if (facade->Materials->WarehouseIsFull() ||
        Packages()->TryClaimPackagesInCity(&RectOf(*claimMailAllButton)) != EClaimMailError::None) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
    } else {
        OnClaimDone();
    }
}

void CCityHallMenuButtonMail::ClaimBonus() {
    if (CCityBuildingPackageManager* packages = Packages()) {
        packages->TryClaimBonusMail(&RectOf(*claimMailAdButton), Bind(this, &CCityHallMenuButtonMail::OnClaimDone));
    } else {
        mainMenu->TooltipWithGoTo->Show(
            std::make_shared<CGoToBuilding>()->SetGoToSpecial(CGoToBuilding::EBuildingFlag::BuildingWithMail),
            Tr("InsufficientMaterial.Mail.Tooltip"));
    }
}

void CCityHallMenuButtonMail::OnClaimDone() {
    Repaint();
    onMailClaimed();
    CAnalytics::ClaimAllMail();
}

} // namespace tramvik
