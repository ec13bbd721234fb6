#include "menus/warehouse/WarehouseMenu.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/warehouse/WarehouseMenuContent.h"
#include "menus/warehouse/WarehouseTabButton.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "ui/ads/AdsAccessibilityManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabMenuBase.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CWarehouseMenu::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CAdsAccessibilityManager& ads) {
    facade = managers;
    mainMenu = menu;
    adsAccessibilityManager = ads;
}

CMenuBase& CWarehouseMenu::Init(CMenuManagerBase& menuManager) {
    const Action<> repaint = Bind(this, [this] {
        if (IsActive()) {
            SetSlider();
        }
    });
    facade->Materials->OnMaterialChanged.AddListener(
        Bind(this, [repaint](const CPlayerDataMaterialsManager::CMaterialChangeData&) { repaint(); }));
    facade->Materials->OnWarehouseCapacityChange.AddListener(repaint);
    facade->Profile->OnWarehouseUpgradeSeen.AddListener(repaint);
    adsAccessibilityManager->RegisterOnAdReady(EAdType::BuySpecialItemWarehouseIncrease, repaint);
    return CTabMenuBase::Init(menuManager);
}

void CWarehouseMenu::MenuOpenStart() {
    SetSlider();
    CTabMenuBase::MenuOpenStart();
    EnableTabAnimations(true);
}

void CWarehouseMenu::MenuOpenEnd() {
    CTabMenuBase::MenuOpenEnd();
    SetSlider();
}

void CWarehouseMenu::MenuCloseStart() {
    CTabMenuBase::MenuCloseStart();
    upgradeMarker.Recycle();
}

void CWarehouseMenu::MenuCloseEnd() {
    EnableTabAnimations(false);
    CTabMenuBase::MenuCloseEnd();
}

void CWarehouseMenu::EnableTabAnimations(bool state) {
    for (const auto& button : tabButtons) {
        button->EnableAnimations(state);
    }
}

void CWarehouseMenu::PulseDestroyButtons() {
    // Where the player was last, the arrow might point at the bin of a rare item.
    OverrideTabIndexOnMenuOpen(defaultTabIndex);
    WhenOpen(Bind(this, [this] { GetTabContent<CWarehouseMenuContent>(CurrentActiveTab())->PulseDestroyButtons(); }));
}

void CWarehouseMenu::OnButtonUpgrade() {
    if (facade->Progress->TutorialState() < ETutorialState::Done) {
        CUiSimpleTooltip::Shared().ShowLocalized("Tutorial.Tooltip.CompleteTutorialFirst");
        return;
    }
    mainMenu->MenuManagerGlobal->OpenWarehouseUpgradeMenu();
}

void CWarehouseMenu::SetSlider() {
    const int capacity = facade->Materials->WarehouseMaxCapacity();
    const int stored = facade->Materials->GetTotalMaterialsAmount();
    capacitySlider->SetValue(static_cast<float>(stored) / static_cast<float>(capacity));
    sliderText->SetText(Format("{0}/{1}", stored, capacity));
    const bool isMissing = facade->Profile->HasMissingRequirementsToUpgradeWarehouse(false);
    upgradeButton->Get<kit::ButtonFace>().SetRole(isMissing ? kit::Role::Navigate : kit::Role::Confirm);
    upgradeMarker.Set(*mainMenu->MarkerManager, Bind(this, &CWarehouseMenu::UpgradeMarkerValue),
                      EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

int CWarehouseMenu::UpgradeMarkerValue() const {
    if (!IsActive() || facade->Progress->TutorialStateCityBuilding() != ETutorialStateCityBuilding::Done ||
        !CConfigStatic::Profile().GetWarehouseLevelInfo(facade->Profile->WarehouseLevel() + 1)) {
        return 0;
    }
    const bool offersAd = adsAccessibilityManager->IsAccessible(EAdType::BuySpecialItemWarehouseIncrease) &&
                          !facade->Profile->WarehouseUpgradeSeenToday();
    return offersAd || !facade->Profile->HasMissingRequirementsToUpgradeWarehouse(false) ? 1 : 0;
}

} // namespace tramvik
