#pragma once

#include "core/audio/LoopingSound.h"
#include "core/input/InputLock.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Region.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/effects/UiSpeedUpAnimationController.h"

namespace tramvik {

class CAdButton;
class CAnimaRenderer;
class CContainerMenuDumpster;
class CContainerMenuRewardTemplate;
class CGameModeManager;
class CGradualTextEffect;
class CInputController;
class CMenuBase;
class CMenuManagerBase;
class CPlayerDataManagerFacade;
class CTweener;
class CWasteContainerObject;
class CanvasGroup;
class GameObject;
class RawImage;
class RectTransform;
struct CConfigStaticWasteContainerRewardConfig;

/// A waste container's three boxes, one of which a video opens. The server has chosen what it holds.
class CContainerMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static constexpr int RequiredPlayerLevelForSpeedUp = 66;

    static CContainerMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CAnimaRenderer& renderer, CGameModeManager& modes,
                   CInputController& input);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;
    /// False while it serves another container, and when the day has none left.
    bool TrySetRewardForMenuToOpen(CWasteContainerObject& container);
    /// From its tap until the menu has closed.
    const Ref<CWasteContainerObject>& ActiveContainerObject() const { return activeContainerObject; }

    // For the cards.
    ERegion RewardRegion() const;
    bool IsSpedUp() const { return speedUp->IsSpeedUp(); }
    void ChooseReward(CContainerMenuRewardTemplate& card);
    void RevealOtherRewards();
    void ClaimReward();

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void SetWorldLocked(bool isLocked);
    void Say();
    void SetRewardsAndButtons();
    void HideOffer();
    void OnAdFailed();
    void StartRevealRewardPhase();
    /// The server takes a token with the claim if there is one, so the claim must go before the shop can sell any.
    void ClaimIfShopIsOpen();
    void TrySpeedUp();
    void SkipReward();
    /// Once for each opening.
    void Finish(bool isSkipped);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CAnimaRenderer> animaRenderer;
    Ref<CGameModeManager> gameModeManager;
    Ref<RawImage> homelessImage;
    Ref<CGradualTextEffect> gradualTitleText;
    Ref<CanvasGroup> buttonsCg;
    Ref<CAdButton> adButton;
    Ref<CTweener> adButtonTweener;
    Ref<CContainerMenuDumpster> dumpster;
    std::vector<Ref<CContainerMenuRewardTemplate>> rewards;
    Ref<CContainerMenuRewardTemplate> chosenCard;
    std::optional<CUiSpeedUpAnimationController> speedUp;
    CLoopingSound fliesSound;
    Tween talkingTail;
    /// While it opens.
    CInputLock mapLock{"ContainerMenu"};
    Ref<CWasteContainerObject> activeContainerObject;
    /// A copy, since the container is back in its pool when a late video pays.
    std::string spawnPositionName;
    const CConfigStaticWasteContainerRewardConfig* rewardSet = nullptr;
    int finalRewardId = 0;
    bool isGivingReward = false;
    bool isFinished = true;
};

} // namespace tramvik
