#pragma once

#include "core/modes/GameMode.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CDynamicPopUpOfferTrayIcon;
class CPlayerDataRefreshUserManager;
class CPlayerDataStoreManager;
class CTrayIconBase;
class Container;

/// The column of small icons that show only while they have something to offer.
class CTrayIconBar final : public UiComponent {
public:
    static CTrayIconBar& Build(GameObject& root);

    void Construct(CPlayerDataStoreManager& store, CPlayerDataRefreshUserManager& days, Container& container);
    void Init();
    void RefreshDynamic();
    void SetActive(bool state);

    /// Null when no icon shows that offer.
    CDynamicPopUpOfferTrayIcon* GetDynamicTrayIcon(std::string_view guid) const;

private:
    /// Offers get only the places that the fixed icons leave.
    static constexpr int MaxIcons = 4;

    CDynamicPopUpOfferTrayIcon& TakeDynamicIcon();

    std::vector<Ref<CTrayIconBase>> icons;
    std::vector<Ref<CDynamicPopUpOfferTrayIcon>> dynamicIcons;
    EGameMode gameModesWithoutTrayIcons = EGameMode::VehicleLive | EGameMode::BuildingLive | EGameMode::CrateOpening;
    Ref<CPlayerDataStoreManager> storeManager;
    Ref<CPlayerDataRefreshUserManager> refreshUser;
    Ref<Container> diContainer;
};

} // namespace tramvik
