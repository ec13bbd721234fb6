#pragma once

#include "engine/events/Event.h"
#include "platform/scene/Component.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

class CMenuLiveEventMiniGameMining;

struct SAutoMiningProcessData {
    float Progress() const { return static_cast<float>(ProcessedItems) / static_cast<float>(MaxCountItems); }

    int MaxCountItems = 0;
    int ProcessedItems = 0;
};

/// Taps one cell after another for the player.
class CAutoMiningProcessController final : public Component {
public:
    void Init(CMenuLiveEventMiniGameMining& owner) { tab = owner; }
    void StartProcess(int countItems);
    void Stop(EAutoMiningFinishState state);
    bool IsProcessing() const { return isProcessing; }

    CEvent<const SAutoMiningProcessData&> OnProcessChanged;
    CEvent<> OnProcessFinished;

private:
    Routine Process();
    bool CanContinue() const;

    Ref<CMenuLiveEventMiniGameMining> tab;
    SAutoMiningProcessData progress;
    bool isProcessing = false;
    RoutineHandle processRoutine;
};

} // namespace tramvik
