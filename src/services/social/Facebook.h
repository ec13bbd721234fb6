#pragma once

#include "platform/base/Ref.h"

namespace tramvik {

class CRunOnMainThread;
struct SAdFinishData;

/// Starts the social network's service and tells it of watched ads.
class CFacebook final : public Trackable {
public:
    void Init(CRunOnMainThread& runner);
    static bool IsValidDevice();
    void LogAdImpressionEvent(const SAdFinishData& data) const;

    bool IsInitialized = false;
    bool InitializationFailed = false;
    bool IsProcessingInitialization = false;

private:
    void FinishInitialization();

    Ref<CRunOnMainThread> runOnMainThread;
};

} // namespace tramvik
