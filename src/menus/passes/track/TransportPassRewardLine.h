#pragma once

#include "menus/passes/track/EventPassReward.h"

namespace tramvik {

class Label;

/// The number of a tier, on a sign that lights up once the train has come by.
class CTransportPassRewardTier final : public UiComponent {
public:
    static CTransportPassRewardTier& Build(GameObject& root);

    /// `number` counts from 0.
    void Set(int number, bool reached);

private:
    Ref<Image> tierSign;
    Ref<Label> tierNumber;
};

/// Both rewards of a tier, one above and one below its sign on the rail.
class CTransportPassRewardLine final : public UiComponent, public IUiPooledLayoutObject<CTransportPassLineData> {
public:
    static CTransportPassRewardLine& Build(GameObject& root, EPassTileKind freeKind, EPassTileKind premiumKind);

    void Init() override;
    void OnRecycle() override;
    void Set(const std::shared_ptr<CTransportPassLineData>& data) override;

    /// Whether either tile has one to show.
    bool ShowHintArrows();
    RectTransform& TierSign() const { return tierNumber->GetRectTransform(); }
    CEventPassReward& FreeReward() const { return *freeReward; }
    CEventPassReward& PremiumReward() const { return *premiumReward; }

private:
    Ref<CEventPassReward> freeReward;
    Ref<CEventPassReward> premiumReward;
    Ref<CTransportPassRewardTier> tierNumber;
};

} // namespace tramvik
