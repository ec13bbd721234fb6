#pragma once

#include "engine/events/Event.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "platform/base/Vector.h"
#include "platform/json/Nullable.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/factories/FactoryItemDto.h"
#include <string>
#include <vector>

namespace tramvik {

class CFactoryItem;
class CModifiedDataHandler;
class CPlayerDataFactories;
class CPlayerDataFactoryDecorator;
class CPlayerDataManagerFacade;
class CPlayerDataTimer;
class RectTransform;
struct CFactoryDataPrototype;
enum class EFactoryClaimSource : int;

// clang-format off
TRAMVIK_ENUM(EFactoryErrorState, int,
    None = 0,
    EverythingOk = 1,
    NotEnoughMaterials = 2,
    NotEnoughHardCurrency = 3,
    WarehouseFull = 4,
    QueueFull = 5,
    NotEnoughSpaceForFinishedMaterial = 6,
    SpeedUpTooLate = 7)
// clang-format on

/// The factories: checks, pays for and reports what the player orders. Each decorator times its own line.
class CPlayerDataFactoriesManager final : public CPlayerDataManagerBase<CPlayerDataFactories>, public Disposable {
public:
    using Factory = CPlayerDataFactoryDecorator;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler, CPlayerDataTimer& timer);
    void Initialize() override;
    void Dispose() override;

    Factory& GetOrAddFactory(EFactoryBuildingId factoryId);
    /// Seconds for one batch that was ordered at that player level.
    std::int64_t GetMaterialProductionTime(EMaterialId materialId, EFactoryBuildingId factoryId,
                                           int materialProductionStartLevel) const;
    /// For one that begins at a time, which decides whether a weekend speeds it up.
    std::int64_t GetMaterialProductionTime(EMaterialId materialId, EFactoryBuildingId factoryId,
                                           int materialProductionStartLevel, std::int64_t startTime) const;
    static bool IsFactoryAllowedForManufacturerMania(EFactoryBuildingId factoryId);
    static bool IsFactoryAllowedForMailManufacturerMania(EFactoryBuildingId factoryId);
    EFactoryErrorState IsFactoryMaterialReadyToMake(const Factory& factory, EMaterialId material) const;
    static bool IsSpeedupTooLate(const Factory& factory);
    /// Whether a finished batch waits in a factory that makes the material.
    bool IsMaterialReady(EMaterialId material) const;
    static bool IsMaterialReady(EMaterialId material, const Factory& factory);
    /// By an advert.
    bool CanSpeedupMaterialInAnyFactory(Nullable<Factory>& factoryWithMaterialToSpeedUp) const;

    EFactoryErrorState RequestFactoryMakeMaterial(Factory& factory, EMaterialId material);
    /// Gives what the main tutorial's first order lacks. The server does so as it takes that order.
    void TopUpFirstOrder(EFactoryBuildingId factoryId);
    /// Buys one queue slot for the given price.
    EDispatcherErrorState RequestFactoryUpgrade(Factory& factory, int amountOfHc,
                                                RectTransform* spendMoneyPosition = nullptr);
    EFactoryErrorState RequestFactorySpeedup(Factory& factory, bool isSpedUpByAd,
                                             RectTransform* spendMoneyPosition = nullptr);
    EFactoryErrorState RequestFactoryCollect(EFactoryBuildingId factoryId, std::string materialGuid,
                                             RectTransform* particleSource, EFactoryClaimSource claimSource);

    void CallOnFactorySpawned(EFactoryBuildingId factory, Vec3 position);
    void UpdateFactoriesServerData(const std::vector<CFactoryItemDto>& records);
    void UpdateFactoryServerData(const CFactoryItemDto& record);

    OrderedMap<EFactoryBuildingId, std::shared_ptr<Factory>> Factories;
    /// With a snapshot from before the change.
    CEvent<Factory&, const CFactoryDataPrototype&> OnFactoryStateChange;
    /// The city scene has placed a factory at that world position.
    CEvent<Factory&, Vec3> OnFactorySpawned;

private:
    Factory& AddDecorator(const std::shared_ptr<CFactoryItem>& item);
    EFactoryErrorState PayForSpeedup(const Factory& factory, RectTransform* spendMoneyPosition);
    template <class Response> void OnFactoryResponse(const Response& response);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataTimer> globalTimer;
};

} // namespace tramvik
