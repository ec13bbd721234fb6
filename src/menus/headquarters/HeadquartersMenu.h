#pragma once

#include "core/assets/ids/BuildingDetailTabId.h"
#include "engine/menus/MenuPart.h"
#include "menus/buildingdetail/MenuBuildingDetailTab.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CHeadquartersMenuCompanyLogoVisuals;
class CHeadquartersMenuCompanyStatistics;
class CMenuBuildingDetail;
class CTextValidationTramvik;
class GameObject;
class TextField;

/// The headquarters' tab: the company's name, logo and figures.
class CHeadquartersMenu final : public CMenuBuildingDetailTab,
                                public IMenuPartOpenStart,
                                public IMenuPartOpenEnd,
                                public IMenuPartCloseStart {
public:
    CHeadquartersMenu() : CMenuBuildingDetailTab(EBuildingDetailTabId::Headquarters) {}
    static CHeadquartersMenu& Build(GameObject& root);

    void Construct(CTextValidationTramvik& validation);
    void Init(CMenuBuildingDetail& menu) override;
    void Repaint() override;
    void OnMenuOpenStart() override { RefreshMarkers(); }
    void OnMenuOpenEnd() override;
    void OnMenuCloseStart() override;

private:
    void RepaintCompanyLogoVisuals();
    void RefreshMarkers();
    void OnNameSubmit(const std::string& name);
    /// When the menu closes, or the game.
    void SendNewName();
    void OnEditName();
    void OnEditLogo();
    void OnEditFrame();

    Ref<CTextValidationTramvik> textValidation;
    Ref<TextField> companyNameInputField;
    Ref<CHeadquartersMenuCompanyLogoVisuals> visuals;
    Ref<CHeadquartersMenuCompanyStatistics> statistics;
    CUiMarkerWrapper tabMarker;
    CUiMarkerWrapper logoMarker;
    CUiMarkerWrapper frameMarker;
    std::optional<std::string> newName;
};

} // namespace tramvik
