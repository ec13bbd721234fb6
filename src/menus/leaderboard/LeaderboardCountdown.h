#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CUiCountdown;
class GameObject;
class ILeaderboardCountdownProvider;
class Label;

/// The time left in a leaderboard, and which of the competition's leaderboards it is.
class CLeaderboardCountdown final : public UiComponent {
public:
    static CLeaderboardCountdown& Build(GameObject& root);

    void Init(ILeaderboardCountdownProvider& provider);
    void SetActive(bool state);

    /// Shown in its place, when there is such a thing.
    Ref<GameObject> tokensToHide;

private:
    void Show(bool state);

    Ref<CUiCountdown> countdown;
    Ref<Label> description;
    Ref<ILeaderboardCountdownProvider> countdownProvider;
};

} // namespace tramvik
