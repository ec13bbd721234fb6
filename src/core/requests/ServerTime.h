#pragma once

#include "platform/base/DateTime.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// The server's clock: its last time stamp plus the time that has passed here, read once a frame.
class CServerTime final : public Component {
public:
    void Init();
    void OnTimestampReceived(std::int64_t timestampInMs);

    std::int64_t GetTime() const { return EpochTime; }
    /// When the server handed over the player's data, in Unix seconds.
    std::int64_t GetConnectTime() const { return lastServerTimestampInMs / 1000; }
    DateTime EpochDateTime() const { return DateTime::FromUnixSeconds(EpochTime); }
    std::int64_t RealtimeSinceStartupInMs() const;
    /// Whether the device's clock has been set since the last time stamp, and has moved this one further than the
    /// server tolerates.
    bool HasBeenSet() const { return hasBeenSet; }
    /// Reads the device's clock.
    void Update() override;

    /// Both in Unix seconds.
    std::int64_t EpochTime = 0;
    std::int64_t DayRefreshTime = 0;

private:
    DateTime appStartupTime;
    DateTime processStartTime;
    std::int64_t lastServerTimestampInMs = 0;
    bool hasBeenSet = false;
};

} // namespace tramvik
