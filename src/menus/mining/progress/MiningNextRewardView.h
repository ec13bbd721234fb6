#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CMenuLiveEventMiniGameMining;
class CRewardTile;
class Image;
class Label;

/// The reward of the tier that is being filled. Once earned, it flies to the rewards button.
class CMiningNextRewardView final : public UiComponent {
public:
    static CMiningNextRewardView& Build(GameObject& root);

    void Init(CMenuLiveEventMiniGameMining& owner);
    /// The tier that the player fills now, with nothing on its way any more.
    void ShowAtOnce();

private:
    void Repaint(int tier);
    void OnRewardTierChanged(int nextTier);
    void OnRewardArrived(int nextTier);
    void TryPreviewReward();

    Ref<Label> tierNumber;
    Ref<CRewardTile> reward;
    Ref<GameObject> previewIcon;
    Ref<Image> flyingRewardIcon;
    Ref<GameObject> rewardRoot;
    Ref<GameObject> allRewardsClaimed;
    Ref<CMenuLiveEventMiniGameMining> tab;
    ERewardId tierRewardId{};
    Tween flight;
};

} // namespace tramvik
