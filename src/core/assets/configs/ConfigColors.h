#pragma once

#include "platform/base/Color.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/ContractType.h"

namespace tramvik {

/// A colour that can also go into a rich text.
struct SColor {
    SColor(Color value = {}) : color(value) {}

    operator Color() const { return color; }
    /// "RRGGBBAA", without the "#".
    std::string Code() const { return color.ToString().substr(1); }

    Color color;
};

struct CContractColors {
    EContractType ContractType = EContractType::None;
    SColor InProgress;
    SColor Finished;
    SColor CustomerBg;
};

struct LeagueColors {
    SColor Dark;
    SColor Light;
};

/// The colours that code, not a view, chooses between.
struct CConfigColors {
    CConfigColors();

    /// The first entry for a type that has none.
    const CContractColors& GetContractColors(EContractType contractType) const;

    SColor InsufficientAmount;
    SColor TemporaryDispatcherText;
    SColor ContractInfoText;
    SColor ContractValueText;
    SColor ContractMaterialBgHaveMaterial;
    SColor ContractMaterialBgMissesMaterial;
    SColor ContractBackgroundComingSoon;
    std::vector<CContractColors> ContractRewardsBg;
    SColor DispatchMenuVehicleCapacityText;
    SColor DispatchMenuVehicleWillFinishText;
    SColor DispatchMenuVehicleNotFullCapacityText;
    std::vector<SColor> TrafficEnviro;
    /// Wood, bronze, silver and gold.
    std::vector<LeagueColors> League;
    SColor WeekendMiniEventValue;
};

struct CConfigMaterials {
    MaterialPtr UIGrayScale() const;
};

} // namespace tramvik
