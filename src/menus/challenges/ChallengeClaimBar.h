#pragma once

#include "platform/canvas/UiComponent.h"

#include <memory>

namespace tramvik {

class CChallengeDataDecorator;
class CGoToButton;
class CTransportPassMenuChallenges;
class CTweener;
class GameObject;

/// The foot of a challenge: a way to where it is met, the claim button, or word that it is claimed.
class CChallengeClaimBar : public UiComponent {
protected:
    /// For views. The bar's object is a row from then on.
    void BuildParts(Action<> onClaim);
    /// A challenge that is still locked shows nothing.
    void Show(const std::shared_ptr<CChallengeDataDecorator>& challenge, bool isUnlocked, bool isComplete);
    /// The reward flies from here.
    void Claim();

    std::shared_ptr<CChallengeDataDecorator> challengeData;
    Ref<CTransportPassMenuChallenges> challengesMenu;

private:
    Ref<GameObject> claimButton;
    Ref<CTweener> claimPulse;
    Ref<GameObject> claimedText;
    Ref<CGoToButton> goToButton;
};

} // namespace tramvik
