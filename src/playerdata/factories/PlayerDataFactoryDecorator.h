#pragma once

#include <cstdint>
#include <memory>
#include <string_view>

#include "config/factories/ConfigStaticFactories.h"
#include "engine/events/Event.h"
#include "engine/timers/Timer.h"
#include "platform/base/Lists.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "platform/json/Nullable.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/factories/FactoryItemDto.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CPlayerDataFactoriesManager;

/// Runs one factory's production line on the client.
class CPlayerDataFactoryDecorator final : public Trackable,
                                          public std::enable_shared_from_this<CPlayerDataFactoryDecorator> {
public:
    using Units = ItemList<CFactoryPlayerMaterial>;

    CPlayerDataFactoryDecorator(std::shared_ptr<CFactoryItem> item, CTimer& lineTimer, bool notificationsSettings,
                                CPlayerDataFactoriesManager& manager);

    EFactoryBuildingId BuildingId() const { return factory->Building; }
    const Units& MaterialsInQueue() const { return factory->MaterialsInQueue; }
    const Units& MaterialsInFinalState() const { return factory->MaterialsInFinalState; }
    std::int64_t StartTime() const { return factory->StartTime.LocalValue; }
    std::int64_t CompletionTime() const { return factory->CompletionTime.LocalValue; }
    int QueueSlots() const { return factory->QueueSlots.LocalValue; }
    std::int64_t ServerTime() const;
    CFactoryDataPrototype GetPrototype() const { return factory->GetPrototype(); }

    Nullable<CFactoryPlayerMaterial> MaterialInProcess() const;
    Nullable<CFactoryPlayerMaterial> LastMaterialInQueue() const;
    /// Looks in the store, then in the queue.
    Nullable<CFactoryPlayerMaterial> GetFactoryMaterial(std::string_view guid) const;
    bool IsMaterialInProcess() const;
    int MaterialInProcessToInt() const { return IsMaterialInProcess() ? 1 : 0; }
    float MaterialMakeDuration() const;
    /// 0 for an empty line, 1 for a unit that takes no time.
    float MaterialMakeProgress() const;
    std::int64_t RemainingTime() const { return CompletionTime() - ServerTime(); }
    /// When the line will stand if the player collects nothing.
    std::int64_t GetProductionStopTime() const;

    bool IsAnythingInQueue() const { return !MaterialsInQueue().empty(); }
    bool IsQueueFull() const { return CountOf(MaterialsInQueue()) >= LineCapacity(); }
    bool IsEnoughSpaceForFinishedMaterials() const { return CountOf(MaterialsInFinalState()) < LineCapacity(); }
    bool IsThereAnythingToClaim() const { return !MaterialsInFinalState().empty(); }
    bool IsMaterialReadyToCollect(EMaterialId material) const;
    bool CanSpeedUpMaterialByAds() const;

    void SetQueueSlots(int slots);
    std::shared_ptr<CFactoryPlayerMaterial> AddToQueue(EMaterialId material, int materialProductionStartLevel);
    void CollectMaterial(std::string_view guid);
    void DoMaterialSpeedup();
    /// Finishes what is due by `currentTime`. What the clock alone causes is written to both copies, since the
    /// server does the same without telling.
    void RefreshFactory(std::int64_t currentTime, bool isUserInvokedAction);
    /// Takes only the slots from a record that the line has since moved away from.
    void UpdateServerData(const CFactoryItemDto& modifiedFactory);
    void TrySetupTimer();
    void TrySetNotification() const;
    void Dispose() { OnFactoryChanged.RemoveAllListeners(); }

    /// Carries the factory as it was before the change.
    CEvent<CPlayerDataFactoryDecorator&, const CFactoryDataPrototype&> OnFactoryChanged;

private:
    int LineCapacity() const { return CConfigStaticFactories::GetLineCapacity(QueueSlots()); }
    std::int64_t ProductionTime(const CFactoryPlayerMaterial& unit, std::int64_t startTime) const;
    void DoCompleteMaterial();
    void TryAddToProduction(std::int64_t currentTime, EPlayerDataType dataType);
    void StopProduction(EPlayerDataType dataType);
    void OnCompletionTimer();
    void FinishPlayerAction(const CFactoryDataPrototype& before);

    std::shared_ptr<CFactoryItem> factory;
    Ref<CTimer> timer;
    Ref<CPlayerDataFactoriesManager> factoriesManager;
    TimerId currentTimerId = TimerId::None;
};

} // namespace tramvik
