#pragma once

#include "config/buildings/CityBuildingType.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;
class GameObject;
class Label;

/// The counts and badges on the catalogue's tabs.
class CBuildingsMenuMarkersController final : public UiComponent {
public:
    struct CTabMarker {
        ECityBuildingType type;
        Ref<Label> text;
        Ref<GameObject> countBadge;
        CUiMarkerWrapper marker;
    };

    /// The copies that the player may still build, by the last level that they have seen.
    static int GetBuildingCount(const CPlayerDataManagerFacade& managers, ECityBuildingId building);
    /// The offers of a type that wait to be revealed.
    static int SpecialOfferMarkerValue(const CPlayerDataManagerFacade& managers, ECityBuildingType type);
    static int StashedCount(const CPlayerDataManagerFacade& managers);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu);
    void Set();
    void SetZeroes();

    std::vector<CTabMarker> markerValues;

private:
    int CountOnTab(ECityBuildingType type) const;
    int UrgentOnTab(ECityBuildingType type) const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
};

} // namespace tramvik
