#pragma once

#include "art/kit/Icons.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"

namespace tramvik {

class CConstantHeightImage;
class CTransportPassExtraRewardVisual;
class CanvasGroup;
class ITransportPassRewardsAdapter;
class Slider;

/// The counter above a pass's track: the way to the next tier, or to the next extra reward once the tiers are done.
class CTransportPassTokensDisplay : public CCurrencyDisplay {
public:
    static CTransportPassTokensDisplay& Build(GameObject& root);

    using CCurrencyDisplay::Init;
    virtual void Init(CMainMenu& menu, CPlayerDataManagerFacade& facade, ITransportPassRewardsAdapter& pass);
    void SetValue(int value) override;

    /// The track's, whose picture stands for the next extra reward.
    Ref<CTransportPassExtraRewardVisual> extraRewardVisual;

protected:
    /// For the views of subclasses.
    void BuildParts(const Picture& tokens);
    /// Takes the currency of the pass.
    virtual void SetPassType();

    Ref<ITransportPassRewardsAdapter> rewardsAdapter;

private:
    void ShowNextTier(int value, bool areTiersDone);
    void FollowCompletion();

    Ref<Label> nextTierText;
    Ref<Slider> slider;
    Ref<CanvasGroup> nextTierCG;
    Ref<CConstantHeightImage> infinityReward;
    Ref<CanvasGroup> finishFlag;
};

} // namespace tramvik
