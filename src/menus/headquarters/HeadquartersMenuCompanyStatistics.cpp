#include "menus/headquarters/HeadquartersMenuCompanyStatistics.h"

#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/MaterialId.h"
#include "ui/widgets/effects/TweenExtensions.h"

#include <utility>

namespace tramvik {

void CHeadquartersMenuCompanyStatisticsRow::SetValue(std::string_view caption, int present, int previous) {
    sequence.Complete();
    presentValue = present;
    previousValue = previous;
    text->SetText(caption);
    value->SetText(Format("{0}", previous));
    obtainedValue->SetText({});
}

void CHeadquartersMenuCompanyStatisticsRow::TryTweenValues() {
    if (presentValue == previousValue || sequence.IsActive()) {
        return;
    }
    obtainedValue->SetColor(presentValue > previousValue ? theme::Confirm : theme::Danger);
    ShowValue(previousValue);
    sequence = tweens::Sequence(*this)
                   .AppendInterval(1)
                   .Append(tweens::Counter(*this, previousValue, presentValue, 1,
                                           Bind(this, &CHeadquartersMenuCompanyStatisticsRow::ShowValue)))
                   .Append(tweens::PunchScale(value->GetTransform(), CTweenExtensions::SmallPunchScaleXY, 0.5f, 0, 0))
                   .Join(tweens::Fade(*obtainedValue, 0, 1));
}

void CHeadquartersMenuCompanyStatisticsRow::ShowValue(std::int64_t shown) {
    value->SetText(Format("{0}", shown));
    obtainedValue->SetText(Format("{0}{1}", presentValue > previousValue ? "+" : "", presentValue - shown));
}

void CHeadquartersMenuCompanyStatistics::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CHeadquartersMenuCompanyStatistics::Init() {
    using enum EStatisticsRow;
    for (const auto& [id, row] : rows) {
        const bool countsFromZero = id == LeaguesWon || id == ContainersClaimed || id == WasteDumpsClaimed;
        const std::string key = Format("{0}", id);
        valuesDb[id] = CPlayerPrefsX::GetInt(key, countsFromZero ? 0 : ValueOf(id));
        CPlayerPrefsX::SetInt(key, valuesDb[id]);
    }
}

void CHeadquartersMenuCompanyStatistics::RepaintRows() {
    for (const auto& [id, row] : rows) {
        const int present = ValueOf(id);
        row->SetValue(CaptionOf(id), present, std::exchange(valuesDb[id], present));
        CPlayerPrefsX::SetInt(Format("{0}", id), present);
    }
}

void CHeadquartersMenuCompanyStatistics::TryTweenObtainedValues() {
    for (const auto& [id, row] : rows) {
        row->TryTweenValues();
    }
}

std::string CHeadquartersMenuCompanyStatistics::CaptionOf(EStatisticsRow id) {
    if (id == EStatisticsRow::MailGenerated) {
        return Tr("Generic.PerHoursGenerated", NameOf(EMaterialId::Mail));
    }
    if (id == EStatisticsRow::ContractsFinished) {
        return Tr("BuildingDetail.Tab.Headquarters.Statistic.ContractsCompleted");
    }
    return Tr(Format("BuildingDetail.Tab.Headquarters.Statistic.{0}", id));
}

int CHeadquartersMenuCompanyStatistics::ValueOf(EStatisticsRow id) const {
    switch (id) {
    case EStatisticsRow::VehiclesOwned:
        return facade->Vehicles->GetVehicleCount();
    case EStatisticsRow::MailGenerated:
        return facade->City->GetTotalMailGeneratedPerDay();
    case EStatisticsRow::Population:
        return facade->City->Population;
    case EStatisticsRow::ContractsFinished:
        return facade->Contracts->TotalNumberOfContractsFinished();
    case EStatisticsRow::TransportPassesFinished:
        return facade->Progress->CompletedTransportPasses();
    case EStatisticsRow::TransportPassesPremiumFinished:
        return facade->Progress->CompletedPremiumTransportPasses();
    case EStatisticsRow::LeaguesWon:
        return facade->Progress->FirstPlaceLeaguePlacementsCount();
    case EStatisticsRow::HyperloopsFinished:
        return facade->Hyperloop->CompletedHyperloops();
    case EStatisticsRow::ContainersClaimed:
        return facade->Progress->ClaimedContainersCount();
    case EStatisticsRow::WasteDumpsClaimed:
        return facade->Progress->ClaimedWasteDumpsCount();
    default:
        CDebug::LogError(Format("Nothing counts the statistic {0}, so it shows 0", id));
        return 0;
    }
}

} // namespace tramvik
