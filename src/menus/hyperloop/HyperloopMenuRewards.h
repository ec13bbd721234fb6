#pragma once

#include "engine/menus/MenuPart.h"
#include "menus/hyperloop/HyperloopMenuMaterialsBase.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

namespace tramvik {

class CMultiImage;
class CTweener;
class GameObject;
class RectTransform;
struct CPlayerDataHyperloopRewards;

/// One reward of the run: a material, or the bonus currency.
class CHyperloopMenuRewardsTemplate final : public CHyperloopMenuMaterialsTemplateBase,
                                            public IMenuPartOpenStart,
                                            public IMenuPartCloseStart {
public:
    static CHyperloopMenuRewardsTemplate& Build(GameObject& root);

    /// An initial set leaves out the fading of the icon before.
    void SetMaterial(SMaterial material, bool animate, bool isHidden, bool isInitialSet);
    void SetCurrency(SCurrency currency, bool animate, bool isInitialSet);
    SMaterial MaterialData() const { return materialData; }
    bool HasMaterialReward() const { return materialData.Id != EMaterialId::None; }

    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override;

private:
    void SetBg(bool isSpecialItem);
    void SetValue(int value);
    void SetBonusGraphicsActive(bool state);

    Ref<CMultiImage> rewardBgMi;
    Ref<GameObject> glowObject;
    Ref<GameObject> bonusGraphics;
    Ref<CTweener> bonusGraphicsAnimation;
    /// At most one of the two is set.
    SMaterial materialData;
    SCurrency currencyData;
};

/// The places of the rewards: the usual ones, and closer ones for a narrow screen.
struct CHyperLoopRewardsPositionsManager {
    const std::vector<Ref<RectTransform>>& GetRewardPositions(bool isExtra) const {
        return isExtra ? extraPositions : normalPositions;
    }

    std::vector<Ref<RectTransform>> normalPositions;
    std::vector<Ref<RectTransform>> extraPositions;
};

/// What the run pays. It rises out of the platform while the train is in the city.
class CHyperloopMenuRewards final : public CHyperloopMenuMaterialsBase<CHyperloopMenuRewardsTemplate> {
public:
    /// On a narrower screen, four rewards stand closer together.
    static constexpr float MinMenuWidth = 1350;
    static constexpr float MinRewardsViewWidth = 770;

    static CHyperloopMenuRewards& Build(GameObject& root, RectTransform& safeArea);

    void SetRewards(bool animateIcons, bool animateRewardWindow);
    CPlayerDataHyperloopManager::CRewardsParticleSource GetRewardsParticleSource() const;

private:
    static constexpr float TemplateWidth = 220;
    static constexpr float WindowPadding = 48;

    void AddPlace();
    const CPlayerDataHyperloopRewards& ActiveRewards() const;
    void SetWindowWidth();
    void DoMoveUp(bool moveUp, bool doAnimate);
    void SetRewardGraphics(bool animateIcons);

    CHyperLoopRewardsPositionsManager rewardsPositionsManager;
    Ref<RectTransform> safeAreaRectTransform;
    Ref<RectTransform> rewardsGraphicsRectTransform;
    Ref<RectTransform> windowRectTransform;
    /// Out of sight.
    Vec2 initialRewardsAnchoredPos{0};
    bool canUseExtraRewardsPositions = false;
    /// It has just begun to rise.
    bool initialOpening = false;
};

} // namespace tramvik
