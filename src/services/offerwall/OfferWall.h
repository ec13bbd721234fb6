#pragma once

#include "platform/scene/Component.h"
#include "platform/scene/Routine.h"

#include <string>

namespace tramvik {

/// Connects to the offerwall service and keeps its content ready to be shown.
class COfferWall final : public Component {
public:
    /// Only the first call counts.
    void Init(const std::string& playerId);
    bool IsAvailable() const;
    /// Does nothing unless it is available.
    void ShowOfferwall();

private:
    void Connect();
    void OnConnectAnswered(bool succeeded);
    Routine ConnectLater();
    void RequestContent();

    std::string userId;
    bool initCalled = false;
    bool isConnected = false;
};

} // namespace tramvik
