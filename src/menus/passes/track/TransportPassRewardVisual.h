#pragma once

#include "menus/passes/track/TransportPassRewardsLayout.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/Rarity.h"

namespace tramvik {

class CGraphicGroupShading;
class CPassRewardsAdapterBase;
class CPlayerDataProgressManager;
class CRewardConstant;
class CUiRarityIconWithBg;
class GameObject;
class Image;
class Label;

/// The picture on a pass tile of whatever the tier gives, with its amount, or its name and rarity.
class CTransportPassRewardVisual final : public UiComponent {
public:
    static CTransportPassRewardVisual& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress);
    void Set(const CTransportPassRewardData& record, const CPassRewardsAdapterBase& pass);
    /// Darkens the tile and puts the tick on it.
    void AnimateClaim();
    void PunchChest();
    void StopPunch();

    /// Where the feedback of a gain starts.
    RectTransform& CurrencyParticleStart() const;

    /// Darkened with the picture once the reward is taken.
    Ref<CGraphicGroupShading> shadingGroup;

private:
    /// Keeps the longest names of buildings and events to two lines.
    static constexpr float SmallestCaption = 20;
    static constexpr float PictureSize = 104;
    static constexpr float FramePictureSize = 84;

    void SetPictureSize(float size);
    void ShowBundle(const CRewardConstant& bundle, int amount, const CPassRewardsAdapterBase& pass);

    Ref<Image> picture;
    Ref<Label> caption;
    Ref<Label> vehicleCapacity;
    Ref<GameObject> vehicleCapacityRow;
    Ref<CUiRarityIconWithBg> rarityIcon;
    Ref<GameObject> checkmark;
    Ref<CPlayerDataProgressManager> progressManager;
};

} // namespace tramvik
