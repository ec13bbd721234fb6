/*
 * Gives the pages of the building menu their common start and their show-and-repaint behaviour,
 * and maps buildings to the tab made for them.
 */
#include "menus/buildingdetail/MenuBuildingDetailTab.h"

#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"

namespace tramvik {

EBuildingDetailTabId CMenuBuildingDetailTab::CityBuildingIdToTabId(ECityBuildingId building) {
    switch (building) {
    case ECityBuildingId::Headquarters:
        return EBuildingDetailTabId::Headquarters;
    case ECityBuildingId::CityHall:
        return EBuildingDetailTabId::CityHall;
    case ECityBuildingId::Workshop:
        return EBuildingDetailTabId::Workshop;
    // Other buildings have no tab of their own kind.
    default:
        return EBuildingDetailTabId::None;
    }
}

void CMenuBuildingDetailTab::Init(CMenuBuildingDetail& menu) {
    detailMenu = menu;
    facade = menu.PlayerDataFacade;
    Object().SetActive(false);
}

void CMenuBuildingDetailTab::SetActive(bool state) {
    Object().SetActive(state);
    // The object is activated first, since Repaint may count on being shown.
    if (state) {
        Repaint();
    }
}

} // namespace tramvik
