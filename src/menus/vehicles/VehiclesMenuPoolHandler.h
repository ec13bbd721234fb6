#pragma once

#include "menus/vehicles/VehiclesMenuItem.h"

namespace tramvik {

class CHintArrowController;

/// The cards of one region.
class CVehiclesMenuPoolHandler final : public CUiPooledLayout<CVehiclesMenuItemData> {
public:
    enum class EVehiclesToPointAt { Any, CanBeEvolved, CanBeUpgraded, CanBeEvolvedButHasMissingRequirements };

    static constexpr int Rows = 2;
    static constexpr int InitialPoolSize = 10;

    explicit CVehiclesMenuPoolHandler(ERegion region) : menuTabRegion(region) {}

    /// In display order. A premium vehicle is listed only once it is owned.
    static Items GetVehicles(const CPlayerDataManagerFacade& player, ERegion region);

    void Construct(CPlayerDataManagerFacade& facade, CHintArrowController& arrows, CMenuManagerGlobal& globalMenus);
    ERegion MenuTabRegion() const { return menuTabRegion; }
    /// Reads the fleet again.
    void Refresh();
    /// Scrolls to the first vehicle of the kind, and puts an arrow on all that are then in sight.
    void PointAtVehicles(EVehiclesToPointAt kind);

private:
    bool IsOfKind(EVehicleId id, EVehiclesToPointAt kind) const;
    void ShowArrows(EVehiclesToPointAt kind);

    ERegion menuTabRegion;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CHintArrowController> arrowController;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
