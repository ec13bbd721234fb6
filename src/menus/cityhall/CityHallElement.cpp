#include "menus/cityhall/CityHallElement.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/math/Math.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/League.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToPasses.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

namespace tramvik {

void CCityHallElement::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu) {
    facade = managers;
    mainMenu = menu;
}

double CCityHallElement::ComputeBonus() const {
    switch (kind) {
    case EKind::TaxRate:
        return facade->City->GetTaxRate();
    case EKind::Region:
        return CConfigStatic::Regions().GetAvailableRegionCount(facade->Progress->Level()) *
               CConfigStaticCityHall::BonusPerRegion;
    case EKind::Vehicle:
        return facade->Vehicles->GetVehicleCountWithMaxCapacity() * CConfigStaticCityHall::BonusPerVehicle;
    case EKind::TransportPass:
        return CConfigStaticCityHall::BonusPerActiveTransportPass;
    case EKind::LeagueTaxRate: {
        const ELeague league = facade->League->CurrentLeague();
        return league == ELeague::None
                   ? 0
                   : RequireRow(CConfigStatic::Leagues().GetLeague(league), league).Reward.TaxRateBonus * 100.0;
    }
    case EKind::Pollution:
        return facade->City->Pollution > 0 ? -facade->City->Pollution : 0;
    default:
        return 0;
    }
}

bool CCityHallElement::IsBonusValid() const {
    return kind != EKind::TransportPass || facade->TransportPass->IsPremiumEnabled();
}

void CCityHallElement::UpdateData() {
    // A loss is rounded as the claim rounds it, so that the lines add up to what is paid.
    const double bonus = ComputeBonus();
    elementBonus = std::copysign(CMath::Round(std::abs(bonus), 1), bonus);
    const int coins = CMath::FloorToInt(facade->City->Population / 100.0 * std::abs(elementBonus));
    elementCoins = elementBonus < 0 ? -coins : coins;

    const Color gain = IsBonusValid() ? theme::Ink : theme::Disabled;
    const Color color = elementBonus < 0 ? theme::Danger : gain;
    bonusText->SetText(Format("{0}%", elementBonus));
    bonusText->SetColor(color);
    coinsText->SetText(std::to_string(elementCoins));
    coinsText->SetColor(color);
    invalidBonus->SetActive(!IsBonusValid());
}

void CCityHallElement::OnInfoButtonClick() {
    constexpr double PollutionPerStep = 0.5;
    const auto percent = [](double value) { return Format("{0}%", value); };
    const CGoToSource source(std::string("CityHall"));
    CUiSimpleTooltip& tooltip = CUiSimpleTooltip::Shared();
    switch (kind) {
    case EKind::TaxRate:
        return tooltip.ShowLocalized("CityHallMenu.Info.TaxRate",
                                     percent(CConfigStaticCityBuildings::CityHallTaxRateIncrease));
    case EKind::Region:
        return tooltip.ShowLocalized("CityHallMenu.Info.Region", percent(CConfigStaticCityHall::BonusPerRegion));
    case EKind::Vehicle:
        return tooltip.ShowLocalized("CityHallMenu.Info.Vehicles", percent(CConfigStaticCityHall::BonusPerVehicle));
    case EKind::TransportPass:
        return mainMenu->TooltipWithGoTo->ShowLocalized(std::make_shared<CGoToTransportPass>()->SetBuyPremium(), source,
                                                        "CityHallMenu.Info.TransportPass",
                                                        percent(CConfigStaticCityHall::BonusPerActiveTransportPass));
    case EKind::LeagueTaxRate:
        return tooltip.ShowLocalized("CityHallMenu.Info.LeagueTaxRate");
    case EKind::Pollution:
        return mainMenu->TooltipWithGoTo->ShowLocalized(
            std::make_shared<CGoToBuilding>()->SetGoToSpecial(CGoToBuilding::EBuildingFlag::AnyRecyclingCenter), source,
            "CityHallMenu.Info.Pollution", percent(PollutionPerStep));
    case EKind::Corporation:
        return tooltip.ShowLocalized("CityHallMenu.Info.Corporation");
    }
}

} // namespace tramvik
