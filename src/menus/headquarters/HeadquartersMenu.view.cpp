#include "menus/headquarters/HeadquartersMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"
#include "menus/headquarters/HeadquartersMenuCompanyStatistics.h"
#include "platform/text/TextField.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

CHeadquartersMenu& CHeadquartersMenu::Build(GameObject& root) {
    auto& tab = root.Add<CHeadquartersMenu>();
    const auto page = kit::Node(root).Row(theme::GapLarge);

    const auto company = kit::Card(page, "Company").Grow();
    tab.visuals = kit::CardArt(company, theme::Sky, 320)
                      .Part<CHeadquartersMenuCompanyLogoVisuals>("Logo", 280.0f)
                      .At(anchor::Center);
    company.Label("NameCaption", theme::Caption.Left(), "BuildingDetail.Tab.Headquarters.CompanyName");
    const auto name = company.Row("Naming", theme::Gap);
    tab.companyNameInputField = kit::TextField(name, "CompanyName").Grow();
    OnTap(kit::IconButton(name, "EditName", kit::Role::Navigate, "✏️"), Bind(&tab, &CHeadquartersMenu::OnEditName));
    company.Spacer();

    const auto looks = company.Row("Looks", theme::Gap);
    const auto logo =
        kit::Button(looks, "EditLogo", kit::Role::Navigate, "BuildingDetail.Tab.Headquarters.CompanyLogo").Grow();
    const auto frame =
        kit::Button(looks, "EditFrame", kit::Role::Navigate, "BuildingDetail.Tab.Headquarters.CompanyFrame").Grow();
    tab.logoMarker.Holder = OnTap(logo, Bind(&tab, &CHeadquartersMenu::OnEditLogo));
    tab.frameMarker.Holder = OnTap(frame, Bind(&tab, &CHeadquartersMenu::OnEditFrame));

    tab.statistics = page.Box("Record").Grow().Part<CHeadquartersMenuCompanyStatistics>("Statistics").Fill();
    return tab;
}

} // namespace tramvik
