/*
 * Derives the colours of menus, contracts and traffic from the theme and the model palette, so a
 * change there carries over to them. The constructor fills everything, and no separate Init is
 * needed.
 */
#include "core/assets/configs/ConfigColors.h"

#include "art/models/Palette.h"
#include "art/theme/Theme.h"
#include "platform/canvas/UiMaterials.h"

namespace tramvik {

CConfigColors::CConfigColors() {
    InsufficientAmount = theme::Danger;
    TemporaryDispatcherText = theme::Spend;
    ContractInfoText = theme::SoftInk;
    ContractValueText = theme::Ink;
    ContractMaterialBgHaveMaterial = theme::Lighter(theme::Mint, 0.4f);
    ContractMaterialBgMissesMaterial = theme::Panel;
    ContractBackgroundComingSoon = theme::Mist;
    DispatchMenuVehicleCapacityText = theme::Ink;
    DispatchMenuVehicleWillFinishText = theme::Confirm;
    DispatchMenuVehicleNotFullCapacityText = theme::Spend;
    WeekendMiniEventValue = theme::Special;

    // Casual has to stay first, because GetContractColors falls back on the front entry.
    for (const auto& [type, backdrop] : {std::pair{EContractType::Casual, theme::Sky},
                                         {EContractType::Story, theme::Sand},
                                         {EContractType::Vip, theme::Lilac},
                                         {EContractType::League, theme::Rose}}) {
        // Each entry holds the type, the backdrop lightened by 0.6, mint, and the plain backdrop.
        // For Vip, that is light lilac, mint and lilac.
        ContractRewardsBg.push_back({type, theme::Lighter(backdrop, 0.6f), theme::Mint, backdrop});
    }
    TrafficEnviro = {palette::Red, palette::Blue, palette::Yellow, palette::White, palette::Teal, palette::Orange};
    // The order sets the index: wood is entry 0 and gold entry 3. Each holds a darker shade first,
    // then a lighter one.
    for (const Color metal : {palette::Wood, palette::Terracotta, theme::Disabled, palette::Gold}) {
        League.push_back({metal.Shaded(0.7f), theme::Lighter(metal, 0.3f)});
    }
}

const CContractColors& CConfigColors::GetContractColors(EContractType contractType) const {
    const auto found = std::ranges::find(ContractRewardsBg, contractType, &CContractColors::ContractType);
    // A type without an entry gets the Casual colours. The list must not be empty, as front would
    // then be undefined.
    return found == ContractRewardsBg.end() ? ContractRewardsBg.front() : *found;
}

MaterialPtr CConfigMaterials::UIGrayScale() const {
    return uiMaterials::Grey();
}

} // namespace tramvik
