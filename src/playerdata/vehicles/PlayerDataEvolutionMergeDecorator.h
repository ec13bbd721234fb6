#pragma once

#include <cstdint>
#include <memory>

#include "engine/events/Event.h"
#include "engine/timers/Timer.h"
#include "platform/base/Enum.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "playerdata/vehicles/PlayerDataEvolution.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CPlayerDataTimer;

TRAMVIK_ENUM(EMergeState, int, None = 0, InProgress = 1, Collect = 2, Done = 3)

/// A running merge with the timer that tells when it can be collected.
class CPlayerDataEvolutionMergeDecorator final
    : public Trackable,
      public std::enable_shared_from_this<CPlayerDataEvolutionMergeDecorator> {
public:
    CPlayerDataEvolutionMergeDecorator(std::shared_ptr<CEvolutionMergeItem> item, CPlayerDataTimer& dataTimer);

    int WorkshopGuid() const { return Item->WorkshopGuid.LocalValue; }
    EMaterialId ItemToEvolve() const { return Item->EvolutionItem.LocalValue; }
    std::int64_t CompletionTime() const { return Item->CompletionTime.LocalValue; }
    /// Negative once it is complete.
    std::int64_t SecondsLeft() const;

    void InitState();
    void StartMergeTimer();
    /// Goes straight to `Done`.
    void OnSpeedup();
    void InvokeChangeState(EMergeState state);
    void SetCurrentState(EMergeState state) { CurrentState = state; }
    void Dispose() { OnChangeState.RemoveAllListeners(); }

    const std::shared_ptr<CEvolutionMergeItem> Item;
    EMergeState CurrentState = EMergeState::None;
    CEvent<CPlayerDataEvolutionMergeDecorator&> OnChangeState;

private:
    Ref<CPlayerDataTimer> timer;
    TimerId runningMergeTimer = TimerId::None;
};

} // namespace tramvik
