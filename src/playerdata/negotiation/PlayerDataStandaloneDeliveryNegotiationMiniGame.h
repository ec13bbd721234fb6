#pragma once

#include <optional>

#include "playerdata/minigames/BaseStandaloneMiniGame.h"
#include "playerdata/negotiation/StandaloneDeliveryNegotiationMiniGameAttemptTiersManager.h"
#include "playerdata/negotiation/StandaloneDeliveryNegotiationMiniGamePatienceManager.h"
#include "playerdata/negotiation/StandaloneDeliveryNegotiationMiniGameTier.h"

namespace tramvik {

class CConfigStaticMiniGameDeliveryNegotiation;
class CModifiedDataHandler;
class Container;
class RectTransform;
struct CHitDeliveryNegotiationAttemptAddNewMaterialsResponse;

/// Delivery negotiation: the player finds the right slot of each material of a delivery, row after row.
class CPlayerDataStandaloneDeliveryNegotiationMiniGame final : public CBaseStandaloneMiniGame {
public:
    using Tier = CStandaloneDeliveryNegotiationMiniGameTier;
    using Material = CStandaloneDeliveryNegotiationMiniGameMaterial;

    explicit CPlayerDataStandaloneDeliveryNegotiationMiniGame(const CDeliveryNegotiationDto& dto);

    void Construct(Container& container, CModifiedDataHandler& modifiedData,
                   CPlayerDataManagerFacade& playerDataManagerFacade);
    void Initialize() override;
    void Dispose() override;

    EStandAloneMiniGame Id() const override { return EStandAloneMiniGame::DeliveryNegotiation; }
    static const CConfigStaticMiniGameDeliveryNegotiation& GetServerConfig();
    bool IsTutorialDone() const;

    /// From 1.
    int ActiveTier() const { return activeTier; }
    /// The active tier has yet to arrive. `OnTierChanged` tells when it has; nothing can be placed until then.
    bool IsWaitingForTier() const { return !tiersMap.Contains(activeTier); }
    /// A miss is logged.
    Nullable<Tier> GetTier(int tier) const;
    /// In slot order. Without a number, these two read the active tier.
    ItemList<Material> GetAllMaterials(std::optional<int> tier = std::nullopt) const;
    /// Those that are not found, and unless `skipDuplicatesCheck` not in the row in progress either.
    ItemList<Material> GetAvailableMaterials(std::optional<int> tier = std::nullopt,
                                             bool skipDuplicatesCheck = false) const;
    ECustomer GetAdvisorForCurrentTier() const;

    /// The caller has spent the patience. `isComplete` tells that every slot of the row now holds a material.
    void RequestAssignMaterialToSlot(EMaterialId id, int slotIndex, std::int64_t assignedTimeInSecs, bool isComplete,
                                     RectTransform* particlesTransform = nullptr);
    /// Gives the point of patience back.
    void RequestReturnMaterialFromSlot(EMaterialId materialId);
    void RegisterNewGeneratedTier(const CDeliveryNegotiationTierDto& dto);

    CStandaloneDeliveryNegotiationMiniGameAttemptTiersManager AttemptTiersManager;
    CStandaloneDeliveryNegotiationMiniGamePatienceManager PatienceManager;
    CEvent<Tier&> OnTierChanged;
    CEvent<const Material&> OnMaterialAssigned;

private:
    Nullable<Tier> FindActiveTier() const;
    void FinishTier(const Tier& tier, RectTransform* source);
    void OnAssignResponse(const CHitDeliveryNegotiationAttemptAddNewMaterialsResponse& response,
                          std::int64_t assignedTime);
    /// Tells the device when patience will be full again.
    void RefreshPatienceNotification();

    Ref<CModifiedDataHandler> modifiedDataHandler;
    ItemMap<int, Tier> tiersMap;
    /// What the row in progress holds.
    std::vector<EMaterialId> currentTierMaterials;
    int activeTier;
};

} // namespace tramvik
