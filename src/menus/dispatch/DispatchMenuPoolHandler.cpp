#include "menus/dispatch/DispatchMenuPoolHandler.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "engine/menus/MenuBase.h"
#include "menus/contracts/ContractsMenuItem.h"
#include "menus/dispatch/DispatchMenuAdButton.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/dispatch/DispatchMenuVehicleItem.h"
#include "menus/dispatch/DispatchMenuVehicleItemData.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/controls/Scrollbar.h"
#include "platform/di/Container.h"
#include "platform/scene/Time.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/VehicleId.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

namespace {

constexpr float VehicleCardPitch =
    CDispatchMenuPoolHandler::DefaultItemWidth + CDispatchMenuPoolHandler::DefaultSpacing;

int VehicleStateRank(EVehicleState state) {
    constexpr std::array order{EVehicleState::Collect, EVehicleState::Free, EVehicleState::InProgress,
                               EVehicleState::CargoTerminal};
    return static_cast<int>(std::ranges::find(order, state) - order.begin());
}

/// Ascending: loads to collect, then what suits the task, and among equals the better vehicle.
auto VehicleCardKey(const std::shared_ptr<CDispatchMenuVehicleItemData>& entry) {
    const auto& vehicle = entry->VehicleDecorator;
    const bool isToCollect = entry->VehicleState() == EVehicleState::Collect;
    return std::tuple(!isToCollect, !isToCollect && !entry->IsRelevant, VehicleStateRank(entry->VehicleState()),
                      vehicle ? vehicle->AssignedDispatcher->CompletionTime() : 0,
                      vehicle ? -vehicle->GetCurrentCapacity() : 0, entry->TravelTime,
                      -ToUnderlying(entry->VehicleSeverData.Rarity), -ToUnderlying(entry->VehicleId()));
}

} // namespace

CDispatchMenuPoolHandler& CDispatchMenuPoolHandler::Build(GameObject& parent) {
    const auto area = kit::ScrollArea(parent, "Row", AxisX);
    kit::TuckScrollbar(area);
    auto& handler = area.view.Fill().Add<CDispatchMenuPoolHandler>();
    handler.viewTemplate = Template<CDispatchMenuVehicleItem>("VehicleCard", &CDispatchMenuVehicleItem::Build);
    handler.canvasGroup = area.view.Add<CanvasGroup>();
    handler.dispatchMenuAdButton = area.content.Part<CDispatchMenuAdButton>("GetMore")
                                       .Size(CDispatchMenuVehicleItem::Size)
                                       .At(anchor::Left, {DefaultLeftPadding, 0});
    return handler;
}

float CDispatchMenuPoolHandler::GetFirstItemHorizontalPos(bool withOffset) {
    return DefaultLeftPadding + DefaultItemWidth / 2 + (withOffset ? VehicleCardPitch : 0);
}

void CDispatchMenuPoolHandler::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CDispatchMenuPoolHandler::Init(CDispatchMenuBaseBase& menu, Container& container) {
    parentMenu = menu;
    dispatchMenuAdButton->Init(menu, *this);
    CUiSimplePooledScrollRect::Init(container, 5);
    SetActive(false);
}

void CDispatchMenuPoolHandler::OnMenuOpenStart() {
    GetScrollRect().SetNormalizedPosition(AxisX, 0);
    Repaint();
}

void CDispatchMenuPoolHandler::Update() {
    if (updateTimer > 0) {
        updateTimer -= Time::Delta();
        Repaint();
    }
}

void CDispatchMenuPoolHandler::RegisterContractItem(CContractsMenuItem& card) {
    contractsMenuItem = card;
}

CContractsMenuItem* CDispatchMenuPoolHandler::GetContractItem() const {
    return contractsMenuItem.Get();
}

std::shared_ptr<CDispatchMenuVehicleItemData> CDispatchMenuPoolHandler::GetPooledVehicle(EVehicleId vehicleId) const {
    const auto found = std::ranges::find(Data, vehicleId, &CItemData::VehicleId);
    return found == Data.end() ? nullptr : *found;
}

void CDispatchMenuPoolHandler::Set(const CConfigStaticWorldBuildingItem& building, EVehicleId changedVehicle) {
    Refresh({building.GeneratedMaterial, {}, 0, building.AcceptedTransport, building.Region, building.Rarity},
            changedVehicle);
}

void CDispatchMenuPoolHandler::Set(const CPlayerDataContractDecorator& contract, EVehicleId changedVehicle) {
    const ETransportType accepted =
        RequireRow(CConfigStatic::ContractsPositions().GetContractPosition(contract.ContractPosition()),
                   contract.ContractPosition())
            .AcceptedTransport;
    int weekendTime = 0;
    const bool isWeekendFaster = facade->Dispatchers->MiniEventsHelper.TryGetTravelDuration(weekendTime);
    Refresh({contract.MaterialToTransport(), contract.Id(), isWeekendFaster ? weekendTime : contract.TravelTime(),
             accepted, contract.Region(), contract.Rarity()},
            changedVehicle);
}

void CDispatchMenuPoolHandler::Refresh(CVehicleRequirementsData task, EVehicleId changedVehicle) {
    vehicleRequirements = std::move(task);
    ListVehicles(changedVehicle);
    std::ranges::sort(Data, {}, &VehicleCardKey);
    dispatchMenuAdButton->Refresh(IsMaterialForContractFullyTransported());
    const int cards = CountOf(Data) + (dispatchMenuAdButton->IsVisible() ? 1 : 0);
    GetScrollRect().Content()->SetWidth(VehicleCardPitch * static_cast<float>(cards) - DefaultSpacing +
                                        2 * DefaultLeftPadding);
    UpdateVehiclesPosition(parentMenu->MenuState() == EMenuState::Opening);
    updateTimer = 0.6f;
    ShowVehicles(true);
    TryEnableScrolling();
}

void CDispatchMenuPoolHandler::ListVehicles(EVehicleId changedVehicle) {
    Items listed;
    const auto list = [&](const CConfigStaticVehicleItem& row, std::shared_ptr<CPlayerDataVehicleDecorator> vehicle,
                          bool isRelevant) {
        auto entry = GetPooledVehicle(row.VehicleId);
        if (!entry) {
            entry = std::make_shared<CItemData>(row, *this, *parentMenu);
        } else if (row.VehicleId == changedVehicle) {
            entry->DoStateSpecificAnimation = true;
        }
        entry->UpdateData(vehicleRequirements.TransportingMaterial, vehicleRequirements.AssignedContract,
                          GetVehicleTravelTime(row.VehicleId), std::move(vehicle), isRelevant);
        listed.push_back(std::move(entry));
    };

    const bool canSend = !facade->Dispatchers->IsEveryoneBusy() && !IsMaterialForContractFullyTransported();
    IsAnyRelevantVehicleActive = false;
    for (const auto& vehicle : facade->Vehicles->GetAllVehicles()) {
        if (IsVehicleSuitableForThisTask(vehicle->StaticVehicleCfg(), vehicle->VehicleRegion())) {
            const bool isRelevant = IsRelevant(*vehicle, canSend);
            IsAnyRelevantVehicleActive |= isRelevant || vehicle->State == EVehicleState::Collect;
            if (isRelevant || canSend) {
                list(vehicle->StaticVehicleCfg(), vehicle, isRelevant);
            }
        }
    }
    for (const CConfigStaticVehicleItem& row : CConfigStatic::Vehicles().GetAllVehicleItems()) {
        if (canSend && !row.IsPremium && !facade->Vehicles->ContainsVehicle(row.VehicleId) &&
            IsVehicleSuitableForThisTask(row, row.Region)) {
            list(row, nullptr, false);
        }
    }
    IsAnyUnavailableVehicleActive =
        std::ranges::any_of(listed, [](const auto& entry) { return !entry->VehicleDecorator; });
    for (const auto& former : std::exchange(Data, listed)) {
        if (!Contains(listed, former)) {
            former->ReturnAfterFade();
        }
    }
}

bool CDispatchMenuPoolHandler::IsMaterialForContractFullyTransported() const {
    return IsForContract() &&
           facade->Contracts->GetMaterialMissingForContract(vehicleRequirements.AssignedContract) == 0;
}

bool CDispatchMenuPoolHandler::IsVehicleSuitableForThisTask(const CConfigStaticVehicleItem& row, ERegion region) const {
    const CVehicleRequirementsData& task = vehicleRequirements;
    return region == task.Region && (task.Rarity == ERarity::None || (row.Rarity & task.Rarity) == row.Rarity) &&
           (row.Type & task.AcceptedTransport) != ETransportType::None;
}

bool CDispatchMenuPoolHandler::IsRelevant(const CPlayerDataVehicleDecorator& vehicle, bool canSend) const {
    const CPlayerDataDispatcherDecorator& dispatcher = *vehicle.AssignedDispatcher;
    const std::string contractId = dispatcher.ContractId().value_or("");
    switch (vehicle.State) {
    case EVehicleState::Free:
        return canSend;
    case EVehicleState::InProgress:
        return contractId == vehicleRequirements.AssignedContract &&
               dispatcher.MaterialId() == vehicleRequirements.TransportingMaterial;
    case EVehicleState::Collect:
        return contractId.empty() != IsForContract();
    default:
        return vehicle.State == EVehicleState::None;
    }
}

std::int64_t CDispatchMenuPoolHandler::GetVehicleTravelTime(EVehicleId vehicleId) const {
    const CConfigStaticVehicle& table = CConfigStatic::Vehicles();
    return IsForContract() ? table.GetTravelTime(vehicleRequirements.ContractTravelTime, vehicleId)
                           : table.GetTravelTime(vehicleRequirements.TransportingMaterial, vehicleId,
                                                 facade->Progress->Level(), facade->Progress->TutorialState());
}

void CDispatchMenuPoolHandler::UpdateVehiclesPosition(bool isMenuOpening) {
    const ScrollRect& scroll = GetScrollRect();
    const float visibleEdge = scroll.Viewport().Width() - scroll.Content()->AnchoredPosition().x + DefaultItemWidth / 2;
    float x = GetFirstItemHorizontalPos(dispatchMenuAdButton->IsVisible());
    for (const auto& entry : Data) {
        entry->MoveTo({x, 0, 0}, !isMenuOpening && x < visibleEdge);
        x += VehicleCardPitch;
    }
}

void CDispatchMenuPoolHandler::ShowVehicles(bool state) {
    SetActive(state);
    canvasGroup->SetShown(state);
}

void CDispatchMenuPoolHandler::EnableScrolling(bool state) {
    GetScrollRect().horizontal = state;
    Object().FindInChildren<Scrollbar>(Inactive::Include)->Object().SetActive(state);
}

void CDispatchMenuPoolHandler::PulseAdButton() {
    dispatchMenuAdButton->DoPulse();
}

void CDispatchMenuPoolHandler::TryEnableScrolling() {
    switch (vehicleRequirements.Region) {
    case ERegion::Region1:
        EnableScrolling(facade->Progress->TutorialState() == ETutorialState::Done);
        break;
    case ERegion::Region2:
        EnableScrolling(!facade->Progress->CanStartRegion2OpeningTutorial());
        break;
    default:
        EnableScrolling(true);
    }
}

} // namespace tramvik
