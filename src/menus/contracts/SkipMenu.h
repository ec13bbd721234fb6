#pragma once

#include "engine/widgets/UiText.h"
#include "protocol/ids/AdType.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CAdButton;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPriceButton;
class GameObject;
class Label;
class RectTransform;

/// What a `CSkipMenu` asks about.
struct SSkipMenuInputData {
    bool IsDiscardFree = true;
    std::int64_t TimeNeededForFreeDiscard = -1;
    std::string FreeDiscardLanguageKey{};
    std::string NonFreeDiscardLanguageKey{};
    /// Carried for the caller, and not shown.
    std::string ConfirmHardCurrencyLanguageKey{};
    EAdType AdType = EAdType::None;
    ERewardedVideoSource RewardedVideoSource{};
    int DiscardPriceInHc = 0;
    /// When there is nothing left to give up.
    std::int64_t EndTime = std::numeric_limits<std::int64_t>::max();
    /// What else the player loses by it, in a sentence; empty if nothing.
    std::string Loss{};
};

struct SSkipMenuResult {
    bool AdUsed = false;
    bool HcUsed = false;
    Ref<RectTransform> HcParticleSource{};
};

/// Asks whether to give something up, and offers to skip the wait while that is not free. It changes nothing itself.
class CSkipMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CSkipMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    /// `onSkipDone` runs once at most, and not when the dialog is closed without a choice.
    void Set(const SSkipMenuInputData& input, Action<const SSkipMenuResult&> onSkipDone);

private:
    void Update() override;
    void MenuCloseStart() override;

    std::int64_t RemainingTime() const;
    void Repaint();
    bool TryShowSpeedupNotPossible();
    void OnFreeDiscard() { Finish({}); }
    void OnHcDiscard();
    void OnAdDiscard() { Finish({.AdUsed = true}); }
    void Finish(const SSkipMenuResult& result);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    std::vector<Ref<GameObject>> freeVariant;
    std::vector<Ref<GameObject>> waitingVariant;
    Ref<Label> freeDiscardText;
    Ref<Label> upperText;
    Ref<Label> lossText;
    CUiText durationText;
    Ref<CPriceButton> hcButton;
    Ref<CAdButton> adButton;
    SSkipMenuInputData inputData;
    Action<const SSkipMenuResult&> onConfirm;
    std::int64_t totalEndTime = 0;
};

} // namespace tramvik
