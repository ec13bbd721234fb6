#include "menus/shop/ShopTabButton.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/Translation.h"
#include "menus/shop/strip/ContinuousTabSegment.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/countdowns/UiLockAnim.h"
#include "ui/effects/PulseController.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CShopTabButton::Construct(CPlayerDataProgressManager& progress, CPlayerDataCustomFlagsManager& flags,
                               CPulseController& pulses) {
    progressManager = progress;
    customFlags = flags;
    pulseController = pulses;
}

void CShopTabButton::Init(ITabMenu& tabMenu, int index) {
    if (const auto tab = static_cast<EShopMenuTab>(index); tab == EShopMenuTab::BestOffer) {
        unlockLevel = CConfigStaticStoreSortiment::SPECIAL_OFFERS_UNLOCK_LEVEL;
        seenFlag = ECustomPlayerData::SpecialOffersUnlockSeen;
    } else if (tab == EShopMenuTab::SkipIts) {
        unlockLevel = CConfigStaticStoreSortiment::SKIP_ITS_UNLOCK_LEVEL;
        seenFlag = ECustomPlayerData::SkipItsUnlockSeen;
    }
    CTabButton::Init(tabMenu, index);
    progressManager->OnSeenLevelChanged += Bind(this, &CShopTabButton::Refresh);
    CTranslation::Instance().OnLanguageChanged += Bind(this, &CShopTabButton::Refresh);
}

void CShopTabButton::EnableAnimations(bool state) {
    animationsEnabled = state;
    if (state) {
        Refresh();
    }
}

void CShopTabButton::SetLocked() {
    const bool hasLevel = progressManager->HasReached(unlockLevel);
    isLocked = !hasLevel || !segment->IsValid();
    lockedText->SetText(hasLevel && isLocked ? Tr("ShopMenu.TabComingSoon") : Tr("ShopMenu.TabLocked", unlockLevel));
}

void CShopTabButton::Refresh() {
    SetLocked();
    SetState(isLocked ? ETabMenuState::Locked : IsActive() ? ETabMenuState::Active : ETabMenuState::Inactive);
}

void CShopTabButton::SetState(ETabMenuState state) {
    if (state != ETabMenuState::Active) {
        selectPunchTween.CompleteAndKill();
    } else if (!IsActive()) {
        selectPunchTween = tweens::PunchScale(*icon, Vec3(0.1f), 0.3f, 0, 0).OnComplete(Bind(this, [this] {
            icon->SetLocalScale(1);
        }));
    }
    CTabButton::SetState(state);
    if (animationsEnabled && !unlockTween.IsActive()) {
        RefreshLockOverlay();
    }
}

void CShopTabButton::RefreshLockOverlay() {
    if (!isLocked && seenFlag != ECustomPlayerData::None && !customFlags->GetValueBool(seenFlag)) {
        AnimateUnlock();
    } else {
        lockedCG->SetShown(isLocked);
    }
}

void CShopTabButton::AnimateUnlock() {
    const auto punch = [this] { return tweens::PunchScale(*icon, Vec3(0.1f), 0.5f, 0, 1); };
    lockedCG->SetShown(true);
    unlockTween = tweens::Sequence(*this)
                      .AppendInterval(0.5f)
                      .AppendCallback(Bind(this,
                                           [this] {
                                               if (animationsEnabled) {
                                                   lockAnim->PlayUnlockAnim();
                                               }
                                           }))
                      .AppendInterval(0.7f)
                      .Append(tweens::Fade(*lockedCG, 0, 0.5f))
                      .Append(punch())
                      .Append(punch())
                      .Append(tweens::Scale(*icon, 1, 0.1f))
                      .InsertCallback(0.05f, Bind(this, [this] { customFlags->SetBool(seenFlag, true); }));
}

void CShopTabButton::OnMenuCloseEnd() {
    unlockTween.CompleteAndKill();
    if (lockAnim->IsPlaying()) {
        lockAnim->SetActiveObject(false);
    }
}

void CShopTabButton::ShowTooltipOnTabLocked() {
    if (progressManager->HasReached(unlockLevel)) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.NoSpecialOffers");
        return;
    }
    CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.TabLockedTooltip", unlockLevel);
    pulseController->Pulse(EPulseTarget::Level);
}

} // namespace tramvik
