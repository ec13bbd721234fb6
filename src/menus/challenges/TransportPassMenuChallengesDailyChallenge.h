#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/widgets/UiText.h"
#include "menus/challenges/ChallengeClaimBar.h"

namespace tramvik {

class Label;
class Slider;

class CTransportPassMenuChallengesSpecialDailyChallengeReward final : public UiComponent {
public:
    static CTransportPassMenuChallengesSpecialDailyChallengeReward& Build(GameObject& root);

    void Repaint(const CChallengeDataDecorator& challenge);

private:
    Ref<GameObject> hardKeysImage;
    Ref<GameObject> softCurrencyImage;
    Ref<Label> rewardValue;
};

/// Shows the points that have arrived, which may be fewer than the player has.
class CTransportPassMenuChallengesSpecialDailyChallengeProgress final : public UiComponent {
public:
    static CTransportPassMenuChallengesSpecialDailyChallengeProgress& Build(GameObject& root);

    void Repaint();
    void SetPoints(int current);
    void SetMaxPoints(int points);
    void IncreaseProgressPoint();
    int CurrentPoints() const { return currentPoints; }

private:
    Ref<Label> progressText;
    Ref<Slider> slider;
    int currentPoints = 0;
    int maxPoints = 0;
};

class CTransportPassMenuChallengesSpecialDailyChallengeClaimBar final : public CChallengeClaimBar {
public:
    static CTransportPassMenuChallengesSpecialDailyChallengeClaimBar& Build(GameObject& root);

    void Init(CTransportPassMenuChallenges& menu);
    void Repaint(const std::shared_ptr<CChallengeDataDecorator>& data, int currentProgress);

private:
    void OnClaimButton();
};

/// The challenge that counts the other dailies. Its points tick up as they fly in.
class CTransportPassMenuChallengesDailyChallenge final : public UiComponent,
                                                         public IMenuPartAutoEnable,
                                                         public IMenuPartOpenStart,
                                                         public IMenuPartCloseEnd {
public:
    static CTransportPassMenuChallengesDailyChallenge& Build(GameObject& root);

    void Init(CTransportPassMenuChallenges& menu);
    void InitChallenge(std::shared_ptr<CChallengeDataDecorator> challenge);
    /// Shows all points of the player at once.
    void RepaintPoints();
    void IncreaseProgressPoint();
    Vec3 PointsIncreaseParticleTargetPoint() const;

    void OnMenuOpenStart() override;
    void OnMenuCloseEnd() override;

private:
    void Update() override;
    void Repaint();

    Ref<Transform> challengeLogo;
    Ref<CTransportPassMenuChallengesSpecialDailyChallengeReward> reward;
    Ref<CTransportPassMenuChallengesSpecialDailyChallengeClaimBar> claimBar;
    Ref<CTransportPassMenuChallengesSpecialDailyChallengeProgress> progressBar;
    Ref<Transform> pointsIncreaseParticleTargetPoint;
    CUiText dailyChallengesCountdown;
    std::shared_ptr<CChallengeDataDecorator> challengeData;
};

} // namespace tramvik
