#include "menus/headquarters/MenuSelectCompany.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

const CMenuRegistration selectCompanyMenu(ECityMenuId::CompanyVisuals,
                                          Template<CMenuSelectCompany>("CompanyVisuals", &CMenuSelectCompany::Build));

CMenuSelectCompanyItemTemplate& CMenuSelectCompanyItemTemplate::Build(GameObject& root) {
    auto& item = root.Add<CMenuSelectCompanyItemTemplate>();
    const auto cell = OnTap(kit::Node(root).Tappable(), Bind(&item, &CMenuSelectCompanyItemTemplate::OnButtonClicked));
    item.selectedGraphics = cell.Box("Selected").Fill(Padding::All(-6)).Paint(theme::Confirm, theme::CardCorner + 6);
    cell.Box("Face").Fill().Paint(theme::Card, theme::CardCorner);
    item.visuals = cell.Part<CHeadquartersMenuCompanyLogoVisuals>("Graphic", 168.0f).At(anchor::Center);
    const auto lock = cell.Box("Lock").Fill().Paint(theme::Track.WithAlpha(0.65f), theme::CardCorner);
    lock.Icon("Icon", theme::IconMedium, "🔒").At(anchor::BottomRight, {-theme::GapSmall, theme::GapSmall});
    item.lockGraphics = lock;
    item.marker = kit::Marker(cell);
    return item;
}

CMenuSelectCompany& CMenuSelectCompany::Build(GameObject& root) {
    auto& menu = root.Add<CMenuSelectCompany>();
    const auto window = kit::Window(root, {}, theme::WindowMedium);
    menu.UseWindow(window);
    menu.title = window.title;

    const auto list = kit::ScrollArea(window.body, "Graphics");
    list.content.Grid({180, 180}, theme::Gap, 6).Pad(0, theme::Gap).Align(anchor::Top);
    menu.itemsPanel = list.view.Add<CUiPooledLayout<CCompanyGraphicData>>();
    menu.itemsPanel->pooledObjectTemplates = {
        Template<CMenuSelectCompanyItemTemplate>("Graphic", &CMenuSelectCompanyItemTemplate::Build)};

    const auto foot = window.body.Row("Foot", 0).Align(anchor::Center);
    OnTap(kit::Button(foot, "Confirm", kit::Role::Confirm, "ConfirmOverlay.Confirm").Width(400),
          Bind(&menu, &CMenuSelectCompany::OnConfirmButtonClicked));
    return menu;
}

} // namespace tramvik
