#include "menus/cityhall/CityHallElement.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "art/theme/Theme.h"
#include "platform/text/Label.h"
#include "protocol/ids/Currency.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

CCityHallElement& CCityHallElement::Build(GameObject& root, EKind kind, const char* picture) {
    auto& element = root.Add<CCityHallElement>(kind);
    const auto row = kit::Node(root).Row(12).Pad(12, 0).Height(64).Paint(theme::Panel, theme::InsetCorner);
    row.Icon("Icon", 44, picture);
    row.Label("Name", theme::Body.Left(), Format("CityHallMenu.Element.{0}", kind)).Grow();
    element.invalidBonus = row.Icon("Locked", theme::IconSmall, "🔒");
    element.bonusText = row.Label("Bonus", theme::Strong.Right()).Width(120);
    element.coinsText = row.Label("Coins", theme::Strong.Right()).Width(130);
    row.Icon("Coin", theme::IconSmall, Pictures::Of(ECurrency::SoftCurrency));
    OnTap(kit::IconButton(row, "Info", kit::Role::Navigate, Symbol::Info, 52),
          Bind(&element, &CCityHallElement::OnInfoButtonClick));
    return element;
}

} // namespace tramvik
