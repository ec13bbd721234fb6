#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"

namespace tramvik {

class CTransportPassMenuChallenges;
class CTransportPassMenuChallengesItemClaimBar;
class CTransportPassMenuChallengesItemProgressBar;
class CTransportPassMenuChallengesItemRewardBar;
class CTransportPassMenuChallengesLock;
class CanvasGroup;
class GameObject;
class Image;
class Label;

/// The card of one daily challenge.
class CTransportPassMenuChallengesItem final : public UiComponent, public ISimplePoolable {
public:
    static constexpr Vec2 Size{288, 456};
    static constexpr float LeftPadding = 14;

    static CTransportPassMenuChallengesItem& Build(GameObject& root);

    void Init(CTransportPassMenuChallenges& menu);
    void Repaint(float posX, const std::string& challengeGuid);
    void Repaint();

    /// The entrance, at a time counted as `Time::SinceLoad`. Nothing happens if that has passed.
    void PlayScaleAnim(float scaleStartTime);
    /// Shrinks away and grows back, in `duration` each.
    void DoScaleAnim(float duration);
    void DoPulseAnim();

    void Enable() override;
    void Disable(Action<> onComplete) override;

    const std::shared_ptr<CChallengeDataDecorator>& ChallengeData() const { return challengeData; }
    RectTransform& GotoArrowPoint() const { return *gotoArrowPoint; }
    bool IsLockAnimation() const;

private:
    Ref<RectTransform> gotoArrowPoint;
    Ref<Transform> centerContentWrapper;
    Ref<Image> bgImage;
    Ref<Image> bgIcon;
    Ref<Label> labelText;
    Ref<CTransportPassMenuChallengesItemClaimBar> claimBar;
    Ref<CTransportPassMenuChallengesItemRewardBar> rewardsBar;
    Ref<CTransportPassMenuChallengesItemProgressBar> progressBar;
    Ref<CTransportPassMenuChallengesLock> lockAnim;
    Ref<CanvasGroup> canvasGroup;
    Ref<CTransportPassMenuChallenges> parentMenu;
    std::shared_ptr<CChallengeDataDecorator> challengeData;
};

} // namespace tramvik
