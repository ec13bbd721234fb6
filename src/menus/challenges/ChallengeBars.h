/*
 * Declares the bars of a challenge card, each a component with its own Build and Repaint. They do
 * not know one another and are given the same data and lock state.
 */
#pragma once

#include "menus/challenges/ChallengeClaimBar.h"

namespace tramvik {

class CTransportPassMenuChallengesItem;
class Label;
class Slider;

/// The foot of a card.
class CTransportPassMenuChallengesItemClaimBar final : public CChallengeClaimBar {
public:
    static CTransportPassMenuChallengesItemClaimBar& Build(GameObject& root);

    void Init(CTransportPassMenuChallenges& menu, CTransportPassMenuChallengesItem& item);
    // Takes a shared pointer because the base class keeps the challenge for a later tap. The other
    // two bars only read theirs while painting.
    void Repaint(const std::shared_ptr<CChallengeDataDecorator>& data, bool lockAnimIsComplete);

private:
    void ClaimChallenge();

    // The card to fold away after a claim.
    Ref<CTransportPassMenuChallengesItem> parentItem;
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
