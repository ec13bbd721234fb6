#pragma once

#include "engine/events/Event.h"
#include "platform/base/Trackable.h"
#include "platform/di/Lifecycles.h"
#include "protocol/shop/PlayerPurchasesInfoDto.h"

namespace tramvik {

/// Holds the summary of what the player has spent.
class CPlayerDataPurchasesManager final : public Trackable, public Disposable {
public:
    explicit CPlayerDataPurchasesManager(const SPlayerPurchasesInfo& info) : currentData(info) {}

    void Dispose() override { OnDataChanged.RemoveAllListeners(); }

    const SPlayerPurchasesInfo& CurrentData() const { return currentData; }
    void SetNewData(const SPlayerPurchasesInfo& newData) {
        currentData = newData;
        OnDataChanged.Invoke(currentData);
    }

    CEvent<const SPlayerPurchasesInfo&> OnDataChanged;

private:
    SPlayerPurchasesInfo currentData;
};

} // namespace tramvik
