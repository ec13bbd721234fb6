#include "menus/headquarters/HeadquartersMenu.h"

#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "core/requests/ServerHits.h"
#include "core/settings/TextValidationTramvik.h"
#include "engine/menus/MenuBase.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"
#include "menus/headquarters/HeadquartersMenuCompanyStatistics.h"
#include "platform/text/TextField.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/widgets/hints/UiMarker.h"

#include <utility>

namespace tramvik {

void CHeadquartersMenu::Construct(CTextValidationTramvik& validation) {
    textValidation = validation;
}

void CHeadquartersMenu::Init(CMenuBuildingDetail& menu) {
    CMenuBuildingDetailTab::Init(menu);
    statistics->Init();
    tabMarker.Holder = menu.GetButton(EBuildingDetailTabId::Headquarters);
    companyNameInputField->SetFilter(Bind(this, [this](const std::string& text, int index, char32_t typed) {
        return textValidation->ParseCompanyName(text, index, typed);
    }));
    companyNameInputField->OnDeselected.AddListener(Bind(this, &CHeadquartersMenu::OnNameSubmit));
    CServerHits::Current().OnBeforeExit += Bind(this, &CHeadquartersMenu::SendNewName);
    facade->Profile->OnCompanyVisualChanged += Bind(this, &CHeadquartersMenu::RepaintCompanyLogoVisuals);
    menu.MenuManagerCity->OnMenuClosedCallback += Bind(this, [this](CMenuBase&) {
        if (detailMenu->IsActive()) {
            RefreshMarkers();
        }
    });
}

void CHeadquartersMenu::Repaint() {
    companyNameInputField->SetTextWithoutNotify(newName.value_or(facade->Profile->CompanyName()));
    RepaintCompanyLogoVisuals();
    statistics->RepaintRows();
    if (detailMenu->MenuState() == EMenuState::Opened) {
        statistics->TryTweenObtainedValues();
    }
}

void CHeadquartersMenu::RepaintCompanyLogoVisuals() {
    visuals->Set(facade->Profile->CompanyIcon(), facade->Profile->CompanyIconFrame());
}

void CHeadquartersMenu::RefreshMarkers() {
    if (facade->Progress->LastSeenLevel() < CConfigStaticHeadquarters::UnlockLevel) {
        return;
    }
    const auto show = [this](CUiMarkerWrapper& marker, int count) {
        marker.Set(*detailMenu->MainMenu->MarkerManager, count, EUiMarkerType::Critical, EUiMarkerTextType::Number);
    };
    const int icons = facade->Profile->GetIconsNotSeenCount();
    const int frames = facade->Profile->GetFramesNotSeenCount();
    show(tabMarker, icons + frames);
    show(logoMarker, icons);
    show(frameMarker, frames);
}

void CHeadquartersMenu::OnMenuOpenEnd() {
    if (IsShown()) {
        statistics->TryTweenObtainedValues();
    }
}

void CHeadquartersMenu::OnMenuCloseStart() {
    tabMarker.Recycle();
    logoMarker.Recycle();
    frameMarker.Recycle();
    SendNewName();
}

void CHeadquartersMenu::SendNewName() {
    companyNameInputField->Unfocus();
    if (const auto name = std::exchange(newName, std::nullopt)) {
        facade->Profile->RequestChangeCompanyName(*name);
    }
}

void CHeadquartersMenu::OnNameSubmit(const std::string& name) {
    if (CConfigStatic::Headquarters().IsCompanyNameValid(name)) {
        newName = name;
    } else {
        newName.reset();
        companyNameInputField->SetTextWithoutNotify(facade->Profile->CompanyName());
    }
}

void CHeadquartersMenu::OnEditName() {
    companyNameInputField->Focus();
}

void CHeadquartersMenu::OnEditLogo() {
    detailMenu->MenuManagerCity->OpenCompanyVisualsMenu(ECompanyVisualChange::Icon);
}

void CHeadquartersMenu::OnEditFrame() {
    detailMenu->MenuManagerCity->OpenCompanyVisualsMenu(ECompanyVisualChange::Frame);
}

} // namespace tramvik
