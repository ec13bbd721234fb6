#pragma once

#include "tutorial/framework/TutorialControllerBase.h"

#include <memory>

namespace tramvik {

class CTutorialPhaseMiniGame;
enum class EMiniGame : int;

/// Teaches the live event's mini-game, inside the event's menu. It goes on whenever that opens, until it is done.
class CTutorialControllerLiveEvent final : public CTutorialControllerBase {
public:
    CTutorialControllerLiveEvent();
    ~CTutorialControllerLiveEvent() override;

    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

private:
    void OnNewDataLoaded();

    /// Another event may bring the other game.
    EMiniGame taughtGame{};
    std::unique_ptr<CTutorialPhaseMiniGame> phase;
};

} // namespace tramvik
