#pragma once

#include "engine/pools/PoolIdBase.h"

namespace tramvik {

/// Sends its pooled object back some seconds of scaled time after it was handed out.
class CReturnToPoolAfterTime : public Component, public IPoolable {
public:
    /// Starts the countdown.
    void Init();
    /// Takes the delay from the longest particle system of the tree, if there is one.
    void RefreshDuration();

    void OnPoolInit() override;
    void OnReturnToPool() override;
    void OnGetFromPool() override;

    float destroyDelay = 3;
    bool returnToParent = false;

protected:
    virtual void DestroyObject();

private:
    void Update() override;

    Ref<CPoolIdBase> poolId;
    float destroyTime = 0;
};

} // namespace tramvik
