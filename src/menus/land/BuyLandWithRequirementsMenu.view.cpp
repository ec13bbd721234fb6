/*
 * Registers the land dialog under its menu id and builds it, with a strip about the plot and a row
 * for each possible requirement.
 */
#include "menus/land/BuyLandWithRequirementsMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "platform/text/Label.h"
#include "protocol/ids/AdType.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

// An object at namespace scope, so the menu is registered during static initialisation and no
// other code has to call for it.
const CMenuRegistration buyLandMenu(ECityMenuId::BuyLand,
                                    Template<CBuyLandWithRequirementsMenu>("BuyLand",
                                                                           &CBuyLandWithRequirementsMenu::Build));

CBuyLandWithRequirementsMenu& CBuyLandWithRequirementsMenu::Build(GameObject& root) {
    // Read from the type of the price's material array, so the number of rows follows its size.
    // The coins need one more row below: three materials make four rows.
    constexpr int MostMaterials = std::tuple_size_v<decltype(CConfigStaticLandForSalePrice::Materials)>;
    auto& menu = root.Add<CBuyLandWithRequirementsMenu>();
    const auto dialog = kit::Dialog(root, "BuyLand.Title", 1100);
    // With four rows it would reach the status bar.
    dialog.root.Pad({theme::GapLarge, theme::GapLarge, 112, theme::GapLarge});

    const auto plot =
        dialog.body.Row("Plot", theme::GapLarge).Pad(theme::GapLarge, 4).Paint(theme::Mint, theme::CardCorner);
    plot.Icon("Icon", theme::IconMedium, "🏞️");
    plot.Label("Text", theme::Paragraph.Left(), "BuyLand.Info").Grow();
    // Stays empty here, as MenuOpenStart fills in the size.
    menu.area = plot.Label("Area", theme::Heading);
    menu.UseRequirements(dialog, MostMaterials + 1, "BuyLand.Confirm", EAdType::BuySpecialItemCityExpansions);
    return menu;
}

} // namespace tramvik
