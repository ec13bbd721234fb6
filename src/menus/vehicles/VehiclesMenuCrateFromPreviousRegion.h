#pragma once

#include "menus/vehicles/VehiclesMenuItem.h"

namespace tramvik {

class CUiRegionIcon;

/// The last cell of an earlier region's list, which leads to the crate that holds its missing vehicles.
class CVehiclesMenuCrateFromPreviousRegion final : public UiComponent,
                                                   public IUiPooledLayoutObject<CVehiclesMenuItemData> {
public:
    static CVehiclesMenuCrateFromPreviousRegion& Build(GameObject& root);
    static bool ShouldBeVisible(const CPlayerDataManagerFacade& player, ERegion region);

    void Set(const std::shared_ptr<CVehiclesMenuItemData>& data) override;

private:
    void GoToShop();

    Ref<Image> crateImage;
    Ref<CUiRegionIcon> regionNumber;
    ERegion region{};
};

} // namespace tramvik
