#include "ui/hud/tray/TrayIconBar.h"

#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "engine/injection/ContainerInjector.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/hud/tray/DynamicPopUpOfferTrayIcon.h"

namespace tramvik {

void CTrayIconBar::Construct(CPlayerDataStoreManager& store, CPlayerDataRefreshUserManager& days,
                             Container& container) {
    storeManager = store;
    refreshUser = days;
    diContainer = container;
}

void CTrayIconBar::Init() {
    for (const Ref<CTrayIconBase>& icon : icons) {
        icon->Init();
        icon->OnVisibleChange += Bind(this, &CTrayIconBar::RefreshDynamic);
    }
    CSceneManager& scenes = *CBaseGame::Instance().SceneManager;
    scenes.OnLoadingStart += Bind(this, [this] { SetActive(false); });
    scenes.OnLoadingDone +=
        Bind(this, [this](EGameMode mode, EContinent) { SetActive(!HasAnyFlag(gameModesWithoutTrayIcons, mode)); });
    storeManager->OnDynamicOffersChanged += Bind(this, &CTrayIconBar::RefreshDynamic);
    refreshUser->OnNewDataLoaded += Bind(this, &CTrayIconBar::RefreshDynamic);
}

void CTrayIconBar::SetActive(bool state) {
    for (const Ref<CTrayIconBase>& icon : icons) {
        icon->SetActive(state);
    }
    // An offer's bundles come with the load.
    if (state) {
        RefreshDynamic();
    }
}

void CTrayIconBar::RefreshDynamic() {
    for (const Ref<CDynamicPopUpOfferTrayIcon>& icon : dynamicIcons) {
        icon->SetGuid("");
    }
    auto shown = std::ranges::count_if(icons, [](const auto& icon) { return icon->ShouldBeVisible(); });
    for (const auto& offerSet : storeManager->DynamicOffers()) {
        if (shown < MaxIcons && CDynamicPopUpOfferTrayIcon::IsPopUpSet(*offerSet)) {
            CDynamicPopUpOfferTrayIcon& icon = TakeDynamicIcon();
            icon.SetGuid(offerSet->First().OfferGuid);
            shown += icon.IsAvailable() ? 0 : 1;
        }
    }
}

CDynamicPopUpOfferTrayIcon& CTrayIconBar::TakeDynamicIcon() {
    const auto available = std::ranges::find_if(dynamicIcons, [](const auto& icon) { return icon->IsAvailable(); });
    if (available != dynamicIcons.end()) {
        return **available;
    }
    const Template<CDynamicPopUpOfferTrayIcon> view("OfferTrayIcon", &CDynamicPopUpOfferTrayIcon::Build);
    auto& icon = CContainerInjector::InstantiateTemplate(*diContainer, view, Object());
    dynamicIcons.emplace_back(icon);
    icon.Init();
    return icon;
}

CDynamicPopUpOfferTrayIcon* CTrayIconBar::GetDynamicTrayIcon(std::string_view guid) const {
    const auto found = std::ranges::find_if(dynamicIcons, [guid](const auto& icon) { return icon->Guid() == guid; });
    return found == dynamicIcons.end() ? nullptr : found->Get();
}

} // namespace tramvik
