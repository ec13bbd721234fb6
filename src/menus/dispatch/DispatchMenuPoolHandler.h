#pragma once

#include "engine/menus/MenuPart.h"
#include "menus/dispatch/DispatchMenuVehicleItem.h"
#include "menus/dispatch/DispatchMenuVehicleItemData.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/VehicleId.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CContractsMenuItem;
class CDispatchMenuAdButton;
class CDispatchMenuBaseBase;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;
class CPlayerDataVehicleDecorator;
class CanvasGroup;
class Container;
class GameObject;
struct CConfigStaticVehicleItem;
struct CConfigStaticWorldBuildingItem;

/// The row of vehicle cards of a dispatch menu: which vehicles get one, in what order, and where it stands.
class CDispatchMenuPoolHandler final
    : public CUiSimplePooledScrollRect<CDispatchMenuVehicleItem, CDispatchMenuVehicleItemData>,
      public IMenuPartOpenStart,
      public IMenuPartAutoEnable {
public:
    using CItemData = CDispatchMenuVehicleItemData;

    /// The task that the vehicles are listed for.
    struct CVehicleRequirementsData {
        EMaterialId TransportingMaterial = EMaterialId::None;
        /// Empty when material is fetched.
        std::string AssignedContract;
        std::int64_t ContractTravelTime = 0;
        ETransportType AcceptedTransport = ETransportType::None;
        ERegion Region = ERegion::None;
        /// `None` admits every rarity.
        ERarity Rarity = ERarity::None;
    };

    static constexpr float DefaultLeftPadding = 30;
    static constexpr float DefaultSpacing = 15;
    static constexpr float DefaultItemWidth = 350;

    static CDispatchMenuPoolHandler& Build(GameObject& parent);
    /// The middle of the first card, which the get-more button pushes along by one place.
    static float GetFirstItemHorizontalPos(bool withOffset);

    void Construct(CPlayerDataManagerFacade& managers);
    void Init(CDispatchMenuBaseBase& menu, Container& container);
    void OnMenuOpenStart() override;

    void Set(const CConfigStaticWorldBuildingItem& building, EVehicleId changedVehicle);
    void Set(const CPlayerDataContractDecorator& contract, EVehicleId changedVehicle);
    void ShowVehicles(bool state);
    void EnableScrolling(bool state);
    void PulseAdButton();

    std::shared_ptr<CItemData> GetPooledVehicle(EVehicleId vehicleId) const;
    const CVehicleRequirementsData& Requirements() const { return vehicleRequirements; }
    CDispatchMenuAdButton& GetMoreButton() const { return *dispatchMenuAdButton; }
    void RegisterContractItem(CContractsMenuItem& card);
    /// Null in the material menu.
    CContractsMenuItem* GetContractItem() const;

    bool IsAnyUnavailableVehicleActive = false;
    /// Also one that only waits to be unloaded.
    bool IsAnyRelevantVehicleActive = false;

private:
    void Update() override;

    void Refresh(CVehicleRequirementsData task, EVehicleId changedVehicle);
    void ListVehicles(EVehicleId changedVehicle);
    bool IsForContract() const { return !vehicleRequirements.AssignedContract.empty(); }
    bool IsMaterialForContractFullyTransported() const;
    bool IsVehicleSuitableForThisTask(const CConfigStaticVehicleItem& row, ERegion region) const;
    bool IsRelevant(const CPlayerDataVehicleDecorator& vehicle, bool canSend) const;
    std::int64_t GetVehicleTravelTime(EVehicleId vehicleId) const;
    void UpdateVehiclesPosition(bool isMenuOpening);
    void TryEnableScrolling();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CDispatchMenuBaseBase> parentMenu;
    Ref<CDispatchMenuAdButton> dispatchMenuAdButton;
    Ref<CContractsMenuItem> contractsMenuItem;
    Ref<CanvasGroup> canvasGroup;
    CVehicleRequirementsData vehicleRequirements;
    /// Seconds for which the row keeps repainting, because cards are moving into sight.
    float updateTimer = 0;
};

} // namespace tramvik
