#include "playerdata/vehicles/PlayerDataEvolutionMergeDecorator.h"

#include "core/root/BaseGameShortcut.h"
#include "platform/base/Callback.h"
#include "playerdata/model/PlayerDataTimer.h"

namespace tramvik {

CPlayerDataEvolutionMergeDecorator::CPlayerDataEvolutionMergeDecorator(std::shared_ptr<CEvolutionMergeItem> item,
                                                                       CPlayerDataTimer& dataTimer)
    : Item(std::move(item)), timer(dataTimer) {
    InitState();
}

std::int64_t CPlayerDataEvolutionMergeDecorator::SecondsLeft() const {
    return CompletionTime() - CBaseGameShortcut::EpochTime();
}

void CPlayerDataEvolutionMergeDecorator::InitState() {
    CurrentState = EMergeState::InProgress;
    StartMergeTimer();
}

void CPlayerDataEvolutionMergeDecorator::StartMergeTimer() {
    if (CurrentState == EMergeState::InProgress) {
        runningMergeTimer = timer->AddTimer(Bind(this, [this] { InvokeChangeState(EMergeState::Collect); }),
                                            static_cast<float>(SecondsLeft()), false);
    }
}

void CPlayerDataEvolutionMergeDecorator::OnSpeedup() {
    timer->StopTimer(runningMergeTimer);
    InvokeChangeState(EMergeState::Done);
}

void CPlayerDataEvolutionMergeDecorator::InvokeChangeState(EMergeState state) {
    const auto held = weak_from_this().lock();
    CurrentState = state;
    OnChangeState.Invoke(*this);
}

} // namespace tramvik
