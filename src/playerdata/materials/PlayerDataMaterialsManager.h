#pragma once

#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/WorldBuildingId.h"
#include "protocol/values/MaterialAmount.h"
#include <vector>

namespace tramvik {

class CMaterialItem;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CPlayerDataMaterials;
class CWorldBuildingItem;
class RectTransform;
struct CMaterialItemDto;
struct CWorldBuildingItemDto;
struct SModifiedMaterial;

TRAMVIK_ENUM(EMaterialsErrorState, int, None = 0, EverythingOk = 1, NotEnoughCurrency = 2)

/// The warehouse with its stock, and the world's sites that yield material.
class CPlayerDataMaterialsManager final : public CPlayerDataManagerBase<CPlayerDataMaterials>,
                                          public Tickable,
                                          public Disposable {
public:
    struct CMaterialChangeData {
        EMaterialId Id = EMaterialId::None;
        int Amount = 0; ///< Negative when spent.
        Ref<RectTransform> ParticleSourceOrTarget;
    };

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler);
    void Initialize() override;
    /// Tells of space that has come or gone with a league, a season or an event.
    void Tick() override;
    void Dispose() override;

    int WarehouseMaxCapacity() const;
    int WarehouseMaxCapacityWithoutBonuses() const;
    int GetTotalWarehouseBonusCapacity() const;
    int GetTotalMaterialsAmount() const;
    bool WarehouseIsFull() const;
    int GetWarehouseSpaceLeft() const;
    bool HaveSpaceForMaterial(int materialAmount) const;
    /// Raises the warehouse to its next level, for the coins and materials that it costs.
    void RequestUpgradeWarehouse();
    void NotifyUpgradeWarehouse();
    void NotifyWarehouseCapacityChange();

    /// Makes the item of a material that was never held.
    CMaterialItem& GetMaterial(EMaterialId id);
    Nullable<CMaterialItem> GetOwnedMaterial(EMaterialId id) const;
    /// The local stock.
    int GetAmount(EMaterialId id) const;
    bool HaveMaterial(SMaterial material) const { return HaveMaterial(material.Id, material.Value); }
    bool HaveMaterial(EMaterialId id, int amount) const { return GetAmount(id) >= amount; }
    /// The stock and what dispatchers are bringing.
    int GetOwnedOrIncomingMaterialValue(EMaterialId id) const;
    /// Spends when negative. It stores whatever it is given: those who can refuse ask for space first.
    void AddMaterial(EMaterialId materialId, int amount, RectTransform* particleSource = nullptr);
    /// Throws it away, to make room.
    void RequestDestroyMaterial(EMaterialId materialId, int amount);

    Nullable<CWorldBuildingItem> GetWorldBuilding(EWorldBuildingId id) const;
    bool IsWorldBuildingLocked(EWorldBuildingId id) const;
    void UnlockWorldBuilding(EWorldBuildingId id);

    void UpdateMaterials(const std::vector<CMaterialItemDto>& materials,
                         const std::vector<CWorldBuildingItemDto>& modifiedWorldBuildings, EPlayerDataType dataType,
                         const std::vector<SModifiedMaterial>& analyticsData);
    void UpdateMaterial(const CMaterialItemDto& material, EPlayerDataType dataType);

    /// In hard currency, as `RequestBuyMaterialForHc` charges it.
    int GetMissingMaterialPrice(EMaterialId materialId, int materialAmount, bool isDirectPurchase) const;
    EMaterialsErrorState RequestBuyMaterialForHc(EMaterialId materialId, int materialAmount,
                                                 RectTransform* materialSourceTransform, bool forAd,
                                                 bool isDirectPurchase, RectTransform* spendMoneyTransform);
    void TryBuySpecialItemForAd(EMaterialId material, EAdType adType, RectTransform* sourceTrans);

    CEvent<> OnWarehouseCapacityChange;
    /// Local changes only.
    CEvent<const CMaterialChangeData&> OnMaterialChanged;
    CEvent<EWorldBuildingId> OnWorldBuildingUnlocked;

private:
    void InitWorldBuildings();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    /// With hard currency, in requests that may not have left yet.
    std::vector<EMaterialId> materialsBeingBought;
    /// As of the last frame.
    int knownCapacity = 0;
};

} // namespace tramvik
