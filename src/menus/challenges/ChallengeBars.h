#pragma once

#include "platform/canvas/UiComponent.h"

#include <memory>

namespace tramvik {

class CChallengeDataDecorator;
class CGoToButton;
class CTransportPassMenuChallenges;
class CTransportPassMenuChallengesItem;
class CTweener;
class GameObject;
class Label;
class Slider;

/// The foot of a challenge's card: a way to where it is met, the claim button, or word that it is claimed.
class CTransportPassMenuChallengesItemClaimBar final : public UiComponent {
public:
    static CTransportPassMenuChallengesItemClaimBar& Build(GameObject& root);

    void Init(CTransportPassMenuChallenges& menu, CTransportPassMenuChallengesItem& item);
    void Repaint(const std::shared_ptr<CChallengeDataDecorator>& data, bool lockAnimIsComplete);

private:
    void ClaimChallenge();

    Ref<GameObject> oneClamButtonLayout;
    Ref<CTweener> oneClamButtonTweener;
    Ref<GameObject> claimedText;
    Ref<CGoToButton> goToButtonScript;
    Ref<RectTransform> currencyParticleStartPoint;
    std::shared_ptr<CChallengeDataDecorator> challengeData;
    Ref<CTransportPassMenuChallengesItem> parentItem;
    Ref<CTransportPassMenuChallenges> challengesMenu;
};

class CTransportPassMenuChallengesItemProgressBar final : public UiComponent {
public:
    static CTransportPassMenuChallengesItemProgressBar& Build(GameObject& root);

    void Repaint(const CChallengeDataDecorator& data, bool lockAnimIsComplete);

private:
    Ref<Label> progressText;
    Ref<Slider> slider;
};

class CTransportPassMenuChallengesItemRewardBar final : public UiComponent {
public:
    static CTransportPassMenuChallengesItemRewardBar& Build(GameObject& root);

    void Repaint(const CChallengeDataDecorator& data, bool lockAnimIsComplete);

private:
    Ref<Label> rewardText;
};

} // namespace tramvik
