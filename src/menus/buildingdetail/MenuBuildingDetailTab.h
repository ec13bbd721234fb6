#pragma once

#include "core/assets/ids/BuildingDetailTabId.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

class CMenuBuildingDetail;
class CPlayerDataManagerFacade;

/// One page of a building's menu. Its object is active only while it is the one shown.
class CMenuBuildingDetailTab : public UiComponent {
public:
    static EBuildingDetailTabId CityBuildingIdToTabId(ECityBuildingId building);

    virtual void Init(CMenuBuildingDetail& menu);
    /// Called only while the tab is shown.
    virtual void Repaint() = 0;
    virtual void SetActive(bool state);
    bool IsShown() const { return Object().IsActiveSelf(); }
    EBuildingDetailTabId TabId() const { return tabId; }

protected:
    explicit CMenuBuildingDetailTab(EBuildingDetailTabId id) : tabId(id) {}

    Ref<CMenuBuildingDetail> detailMenu;
    Ref<CPlayerDataManagerFacade> facade;

private:
    EBuildingDetailTabId tabId;
};

} // namespace tramvik
