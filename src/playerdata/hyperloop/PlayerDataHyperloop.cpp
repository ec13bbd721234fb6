/*
 * Holds the current and the next hyperloop task with the times of the run and of the wait after
 * it. Activating sets both times, completing clears the expiration, and either can move the next
 * task into the current place. When no newer task is at hand, a flag asks the server for one, and
 * a newer current task in a later update clears it. Task orders only go up, so late answers cannot
 * bring back an old task.
 */
#include "playerdata/hyperloop/PlayerDataHyperloop.h"

#include "config/logistics/ConfigStaticHyperloop.h"
#include "platform/base/Format.h"

namespace tramvik {

// Without a record the order stays at -1, so a task numbered 0 or more counts as newer.
CPlayerDataHyperloopRequirements::CPlayerDataHyperloopRequirements(const Nullable<CHyperloopRequirementDto>& dto) {
    if (!dto) {
        return;
    }
    TaskOrder = dto->TaskOrder;
    RequiredMaterials = dto->Materials;
    DebugData = dto->DebugData;
    if (dto->Reward) {
        Rewards = {dto->Reward->Materials, dto->Reward->Currencies};
    }
}

std::string CPlayerDataHyperloopRequirements::ToString() const {
    const SMaterial first = RequiredMaterials.empty() ? SMaterial() : RequiredMaterials.front();
    return Format("Task Order:{0}, first required material:{1}, value:{2}", TaskOrder, first.Id, first.Value);
}

CPlayerDataHyperloop::CPlayerDataHyperloop(const CHyperloopDto& dto)
    : CompletedHyperloops(dto.CompletedTaskCount), ExpirationTime(dto.ExpirationTime),
      NextAvailableTime(dto.NextAvailableTime), CurrentRequirements(dto.CurrentRequirement),
      NextRequirements(dto.NextRequirement) {}

void CPlayerDataHyperloop::ActivateHyperloop(std::int64_t hyperloopDuration, SHyperloopCooldown cooldown) {
    const auto hasPassed = [&](const CDataLong& time) {
        return time.LocalValue > 0 && cooldown.CurrentTime >= time.LocalValue;
    };
    // A run that expired, or a wait that passed in full, costs the player the current task. A call
    // before the wait is over keeps it. A time of 0 is not set and does not count as passed.
    if (hasPassed(ExpirationTime) || hasPassed(NextAvailableTime)) {
        SetNewRequirements();
    }
    ExpirationTime.LocalValue = cooldown.CurrentTime + hyperloopDuration;
    // GetNextArrival also reads ExpirationTime, so the new expiration has to be stored first.
    NextAvailableTime.LocalValue = GetNextArrival(ExpirationTime.LocalValue, cooldown);
}

void CPlayerDataHyperloop::CompleteHyperloop(bool isClaim, SHyperloopCooldown cooldown) {
    // Has to come before the expiration is cleared, since an unreduced wait counts from the
    // planned expiration and not from now.
    NextAvailableTime.LocalValue = GetNextArrival(cooldown.CurrentTime, cooldown);
    ExpirationTime.LocalValue = 0;
    if (isClaim) {
        ++CompletedHyperloops.LocalValue;
    }
    SetNewRequirements();
}

std::int64_t CPlayerDataHyperloop::GetNextArrival(std::int64_t departure, SHyperloopCooldown cooldown) const {
    return CConfigStaticHyperloop::GetNextArrival(ExpirationTime.LocalValue, departure,
                                                  cooldown.IsReduced ? std::optional(cooldown.Cooldown) : std::nullopt);
}

void CPlayerDataHyperloop::SetNewRequirements() {
    // With tasks 4 and 5 held, the first call makes 5 current. Both are then 5, so a second call
    // before the server sends 6 keeps task 5 and raises the flag.
    if (NextRequirements.TaskOrder > CurrentRequirements.TaskOrder) {
        CurrentRequirements = NextRequirements;
    } else {
        NeedDataFromServer = true;
    }
}

void CPlayerDataHyperloop::UpdateData(const CHyperloopDto& dto, EPlayerDataType dataType) {
    CompletedHyperloops.UpdateValue(dto.CompletedTaskCount, dataType);
    ExpirationTime.UpdateValue(dto.ExpirationTime, dataType);
    NextAvailableTime.UpdateValue(dto.NextAvailableTime, dataType);
    UpdateCurrentRequirements(dto.CurrentRequirement);
    UpdateNextRequirements(dto.NextRequirement);
}

void CPlayerDataHyperloop::UpdateCurrentRequirements(const Nullable<CHyperloopRequirementDto>& dto) {
    // Only a newer current task clears the flag; a newer next task alone leaves it raised.
    if (dto && dto->TaskOrder > CurrentRequirements.TaskOrder) {
        NeedDataFromServer = false;
        CurrentRequirements = CPlayerDataHyperloopRequirements(dto);
    }
}

void CPlayerDataHyperloop::UpdateNextRequirements(const Nullable<CHyperloopRequirementDto>& dto) {
    if (dto && dto->TaskOrder > NextRequirements.TaskOrder) {
        NextRequirements = CPlayerDataHyperloopRequirements(dto);
    }
}

} // namespace tramvik
