/*
 * Moves one factory's production line along by the clock. The front unit of the queue is the one
 * being made; once finished it goes to the store, and the next begins if the store has room.
 * Player actions take a snapshot, change the item and end in FinishPlayerAction, while a timer
 * drives the line when nobody acts. Both paths run RefreshFactory first and then raise
 * OnFactoryChanged with the snapshot. A negative completion time marks a line that stands still.
 */
#include "playerdata/factories/PlayerDataFactoryDecorator.h"

#include <algorithm>
#include <string>

#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Callback.h"
#include "platform/base/Format.h"
#include "platform/base/Numeric.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "services/notifications/NotificationsZT.h"

namespace tramvik {

CPlayerDataFactoryDecorator::CPlayerDataFactoryDecorator(std::shared_ptr<CFactoryItem> item, CTimer& lineTimer,
                                                         bool notificationsSettings,
                                                         CPlayerDataFactoriesManager& manager)
    : factory(std::move(item)), timer(lineTimer), factoriesManager(manager) {
    TrySetupTimer();
    if (notificationsSettings) {
        TrySetNotification();
    }
}

std::int64_t CPlayerDataFactoryDecorator::ServerTime() const {
    return CBaseGameShortcut::EpochTime();
}

// The front unit stays in the queue until it completes, so it is returned even while the line
// stands for lack of room in the store.
Nullable<CFactoryPlayerMaterial> CPlayerDataFactoryDecorator::MaterialInProcess() const {
    return IsAnythingInQueue() ? MaterialsInQueue().front() : nullptr;
}

Nullable<CFactoryPlayerMaterial> CPlayerDataFactoryDecorator::LastMaterialInQueue() const {
    return IsAnythingInQueue() ? MaterialsInQueue().back() : nullptr;
}

Nullable<CFactoryPlayerMaterial> CPlayerDataFactoryDecorator::GetFactoryMaterial(std::string_view guid) const {
    const auto hasGuid = [&](const CFactoryPlayerMaterial& unit) { return unit.Guid.LocalValue == guid; };
    const auto finished = FindLastItem(MaterialsInFinalState(), hasGuid);
    return finished ? finished : FindLastItem(MaterialsInQueue(), hasGuid);
}

bool CPlayerDataFactoryDecorator::IsMaterialInProcess() const {
    return IsAnythingInQueue() && MaterialsInQueue().front()->Id.LocalValue != EMaterialId::None;
}

float CPlayerDataFactoryDecorator::MaterialMakeDuration() const {
    return IsAnythingInQueue() ? static_cast<float>(CompletionTime() - StartTime()) : 0;
}

// With a start at 100 and a completion at 160, the time 130 gives 0.5. The result is not capped:
// 166 gives 1.1 if the unit has not been moved on yet. A queue held up by a full store shows 1,
// because StopProduction sets both times to the same value and the duration is then 0.
float CPlayerDataFactoryDecorator::MaterialMakeProgress() const {
    if (!IsAnythingInQueue()) {
        return 0;
    }
    const float duration = MaterialMakeDuration();
    return duration == 0 ? 1 : static_cast<float>(ServerTime() - StartTime()) / duration;
}

std::int64_t CPlayerDataFactoryDecorator::GetProductionStopTime() const {
    const int room = QueueSlots() - CountOf(MaterialsInFinalState());
    std::int64_t stopTime = CompletionTime();
    // The front unit is already covered by CompletionTime, so the sum starts at place 1. With 3
    // slots, 1 finished unit, completion at 100 and 60 seconds a unit, places 1 and 2 are added
    // and the line stops at 220. Each start time is passed on because it can change the duration.
    for (int place = 1; place <= room && place < CountOf(MaterialsInQueue()); ++place) {
        stopTime += ProductionTime(*MaterialsInQueue()[place], stopTime);
    }
    return stopTime;
}

bool CPlayerDataFactoryDecorator::IsMaterialReadyToCollect(EMaterialId material) const {
    return std::ranges::any_of(MaterialsInFinalState(),
                               [&](const auto& unit) { return unit->Id.LocalValue == material; });
}

bool CPlayerDataFactoryDecorator::CanSpeedUpMaterialByAds() const {
    constexpr int SecondsNotWorthAnAd = 60;
    // Exactly 60 seconds left is not enough, 61 is. A standing line has a negative completion time
    // and so never qualifies.
    return IsAnythingInQueue() && RemainingTime() > SecondsNotWorthAnAd;
}

void CPlayerDataFactoryDecorator::SetQueueSlots(int slots) {
    const CFactoryDataPrototype before = GetPrototype();
    factory->QueueSlots.LocalValue = slots;
    FinishPlayerAction(before);
}

// Does not look at IsQueueFull, so the caller has to. On a standing line with room in the store,
// the refresh starts the front unit at once.
std::shared_ptr<CFactoryPlayerMaterial> CPlayerDataFactoryDecorator::AddToQueue(EMaterialId material,
                                                                                int materialProductionStartLevel) {
    const CFactoryDataPrototype before = GetPrototype();
    auto unit = std::make_shared<CFactoryPlayerMaterial>(material, materialProductionStartLevel);
    factory->MaterialsInQueue.push_back(unit);
    FinishPlayerAction(before);
    return unit;
}

// Taking a unit out makes room in the store, so the refresh that follows can restart a line that
// stood because it was full.
void CPlayerDataFactoryDecorator::CollectMaterial(std::string_view guid) {
    const CFactoryDataPrototype before = GetPrototype();
    RemoveFirst(factory->MaterialsInFinalState, GetFactoryMaterial(guid));
    FinishPlayerAction(before);
}

void CPlayerDataFactoryDecorator::DoMaterialSpeedup() {
    const CFactoryDataPrototype before = GetPrototype();
    // The refresh in FinishPlayerAction now finds the unit due, moves it to the store and starts
    // the next one from this moment. Nothing here checks that a unit is being made; that is up to
    // the caller.
    factory->CompletionTime.LocalValue = ServerTime();
    FinishPlayerAction(before);
}

void CPlayerDataFactoryDecorator::RefreshFactory(std::int64_t currentTime, bool isUserInvokedAction) {
    const EPlayerDataType dataType = isUserInvokedAction ? EPlayerDataType::Local : EPlayerDataType::All;
    // One pass finishes one unit, so a long absence is caught up in order. With completion at 100,
    // two more units of 60 seconds queued, room for all and a current time of 250, units finish at
    // 100, 160 and 220, and then the line stops.
    while (CompletionTime() <= currentTime) {
        if (CompletionTime() < 0) {
            TryAddToProduction(currentTime, dataType);
            return;
        }
        // Reached after the last unit too: TryAddToProduction leaves the times alone when the
        // queue is empty, so the old completion time is still due and the line is stopped here.
        if (!IsMaterialInProcess()) {
            StopProduction(dataType);
            return;
        }
        DoCompleteMaterial();
        TryAddToProduction(currentTime, dataType);
    }
}

void CPlayerDataFactoryDecorator::UpdateServerData(const CFactoryItemDto& modifiedFactory) {
    // The slots do not depend on where the line stands.
    factory->QueueSlots.UpdateValue(modifiedFactory.QueueSlots, EPlayerDataType::Remote);
    // If the line here completes at 500, a record that says 440 still describes an earlier unit
    // and would throw the line back.
    const bool isBehind = IsMaterialInProcess() && modifiedFactory.CompletionTime < CompletionTime();
    // A later completion time is held off as well while finished units wait here, since taking the
    // record over would replace them.
    const bool isAhead = IsThereAnythingToClaim() && modifiedFactory.CompletionTime > CompletionTime();
    if (!isBehind && !isAhead) {
        factory->UpdateData(modifiedFactory, EPlayerDataType::Remote);
    }
}

void CPlayerDataFactoryDecorator::TrySetupTimer() {
    if (IsEnoughSpaceForFinishedMaterials() && CompletionTime() > 0) {
        timer->StopTimer(currentTimerId);
        // The extra second makes the timer fire after the completion time rather than right on it.
        currentTimerId = timer->AddTimer(Bind(this, &CPlayerDataFactoryDecorator::OnCompletionTimer),
                                         static_cast<float>(RemainingTime() + 1), false);
    }
}

void CPlayerDataFactoryDecorator::TrySetNotification() const {
    constexpr int FirstNotificationId = 2000;
    const int building = ToUnderlying(BuildingId());
    CNotificationsZT& notifications = *CBaseGame::Instance().Notifications;
    // Each building has its own id, 2000 plus its number. The old notification goes first, so a
    // line that stands or has run out leaves none behind.
    notifications.CancelDynamicNotificationDevice(FirstNotificationId + building);
    const int delay = WrapToInt(GetProductionStopTime() - ServerTime());
    if (delay > 0) {
        const std::string name = Tr(Format("Factory.{0}.Name", building));
        notifications.SetNotificationDevice(delay, Tr("Notification.Dynamic.Factory.Title"),
                                            Tr("Notification.Dynamic.Factory.Content", name),
                                            FirstNotificationId + building);
    }
}

std::int64_t CPlayerDataFactoryDecorator::ProductionTime(const CFactoryPlayerMaterial& unit,
                                                         std::int64_t startTime) const {
    return factoriesManager->GetMaterialProductionTime(unit.Id.LocalValue, BuildingId(),
                                                       unit.MaterialProductionStartLevel.LocalValue, startTime);
}

// Needs a unit in the queue, which RefreshFactory checks first. Room in the store is not checked
// here, because TryAddToProduction did so before the unit began.
void CPlayerDataFactoryDecorator::DoCompleteMaterial() {
    Units& queue = factory->MaterialsInQueue;
    factory->MaterialsInFinalState.push_back(queue.front());
    queue.erase(queue.begin());
}

void CPlayerDataFactoryDecorator::TryAddToProduction(std::int64_t currentTime, EPlayerDataType dataType) {
    if (!IsAnythingInQueue()) {
        return;
    }
    timer->StopTimer(currentTimerId);
    if (!IsEnoughSpaceForFinishedMaterials()) {
        StopProduction(dataType);
        return;
    }
    // The next unit begins when the previous one completed, not when that was noticed, so no time
    // is lost between them. Only a standing line starts from the current time. The value is read
    // before CompletionTime is overwritten below.
    const std::int64_t begin = CompletionTime() > 0 ? CompletionTime() : currentTime;
    factory->StartTime.UpdateValue(begin, dataType);
    factory->CompletionTime.UpdateValue(begin + ProductionTime(*MaterialInProcess(), begin), dataType);
    TrySetupTimer();
}

void CPlayerDataFactoryDecorator::StopProduction(EPlayerDataType dataType) {
    factory->CompletionTime.UpdateValue(CFactoryItem::Standing, dataType);
    factory->StartTime.UpdateValue(CFactoryItem::Standing, dataType);
}

void CPlayerDataFactoryDecorator::OnCompletionTimer() {
    const CFactoryDataPrototype before = GetPrototype();
    // Up to the unit's own completion only, so that after an absence the listeners see each one finish.
    RefreshFactory(CompletionTime(), false);
    OnFactoryChanged.Invoke(*this, before);
}

// The refresh comes first, so listeners get the settled line together with the snapshot from
// before the action.
void CPlayerDataFactoryDecorator::FinishPlayerAction(const CFactoryDataPrototype& before) {
    RefreshFactory(ServerTime(), true);
    OnFactoryChanged.Invoke(*this, before);
}

} // namespace tramvik
