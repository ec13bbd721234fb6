#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/RewardId.h"

#include <deque>

namespace tramvik {

class CTransportPassRewardsContent;
class GameObject;
class Image;
class Label;

/// A button with a picture of the next special premium reward, which leads there.
class CTransportPassRewardsNavigationIcon final : public UiComponent {
public:
    static CTransportPassRewardsNavigationIcon& Build(GameObject& root);

    void Init(CTransportPassRewardsContent& rewardsTrack);
    /// Nothing special lies beyond the end of the track.
    void Set(bool isAtEnd);

private:
    /// The farthest of the latest answers, so that the picture does not flicker while the player scrolls back.
    int GetNextSpecialTier();
    Routine SettleTargets();
    void SetForTier(int tier);
    void ShowPicture(const SpritePtr& sprite);
    void OnNavigationSpecial();

    Ref<GameObject> face;
    Ref<Image> picture;
    Ref<CTransportPassRewardsContent> track;
    /// The oldest first.
    std::deque<int> lastTargets;
    bool movedInThisFrame = false;
    RoutineHandle settleRoutine;
};

/// The buttons that lie over a pass's track and lead back to the train, or on to the next special reward.
class CTransportPassRewardsNavigation final : public UiComponent {
public:
    static CTransportPassRewardsNavigation& Build(GameObject& root);

    void Init(CTransportPassRewardsContent& rewardsTrack);
    void SetVisibility();

private:
    enum class ETrainSide { InView, Left, Right };

    /// Leaves no scrap of a tier's sign beside the button that covers its number.
    void LateUpdate() override;
    ETrainSide FindTrain() const;
    void OnNavigationTrain();

    Ref<CTransportPassRewardsNavigationIcon> specialNavigationIcon;
    Ref<GameObject> leftTrainButton;
    Ref<GameObject> rightTrainButton;
    Ref<Label> leftNumber;
    Ref<Label> rightNumber;
    Ref<CTransportPassRewardsContent> track;
};

} // namespace tramvik
