#include "menus/contracts/SkipMenu.h"

#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/base/Log.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/Currency.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/ads/AdButton.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CSkipMenu::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus) {
    facade = managers;
    menuManagerGlobal = globalMenus;
}

CMenuBase& CSkipMenu::Init(CMenuManagerBase& menuManager) {
    hcButton->AddListener(Bind(this, &CSkipMenu::OnHcDiscard));
    // Whatever is given up counts the use of the ad.
    adButton->Init(EAdType::None, ERewardedVideoSource::None, Bind(this, &CSkipMenu::OnAdDiscard));
    adButton->SetOnClickCallback(Bind(this, [this] { return !TryShowSpeedupNotPossible(); }));
    return CMenuTramvikBase::Init(menuManager);
}

void CSkipMenu::Set(const SSkipMenuInputData& input, Action<const SSkipMenuResult&> onSkipDone) {
    inputData = input;
    onConfirm = std::move(onSkipDone);
    totalEndTime = CBaseGameShortcut::EpochTime() + input.TimeNeededForFreeDiscard;
    ClosesAt(input.EndTime);
    Repaint();
}

void CSkipMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    hcButton->EnableRefresh(false);
    onConfirm = {};
}

std::int64_t CSkipMenu::RemainingTime() const {
    return totalEndTime - CBaseGameShortcut::EpochTime();
}

void CSkipMenu::Repaint() {
    lossText->Object().SetActive(!inputData.Loss.empty());
    lossText->SetText(inputData.Loss);
    for (const Ref<GameObject>& part : freeVariant) {
        part->SetActive(inputData.IsDiscardFree);
    }
    for (const Ref<GameObject>& part : waitingVariant) {
        part->SetActive(!inputData.IsDiscardFree);
    }
    if (inputData.IsDiscardFree) {
        freeDiscardText->SetText(Tr(inputData.FreeDiscardLanguageKey));
        return;
    }
    upperText->SetText(Tr(inputData.NonFreeDiscardLanguageKey));
    adButton->ChangeAdType(inputData.AdType, inputData.RewardedVideoSource);
    adButton->SetActiveObject(true);
    hcButton->SetPrice(ECurrency::HardCurrency, inputData.DiscardPriceInHc);
    hcButton->EnableRefresh(true);
}

void CSkipMenu::Update() {
    if (inputData.IsDiscardFree) {
        return;
    }
    if (RemainingTime() < 0) {
        inputData.IsDiscardFree = true;
        Repaint();
    } else {
        durationText.SetValue(SKalvexTimeSpan(RemainingTime(), SKalvexTimeSpan::DefaultFormatTwoParts()));
    }
}

bool CSkipMenu::TryShowSpeedupNotPossible() {
    constexpr int TooLateSeconds = 2;
    const bool isTooLate = RemainingTime() <= TooLateSeconds;
    if (isTooLate) {
        CUiSimpleTooltip::Shared().ShowLocalized("ConfirmHardCurrency.SpeedupTooLate");
    }
    return isTooLate;
}

void CSkipMenu::OnHcDiscard() {
    if (TryShowSpeedupNotPossible()) {
        return;
    }
    if (menuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, inputData.DiscardPriceInHc})) {
        Finish({.HcUsed = true, .HcParticleSource = hcButton->GetRectTransform()});
    }
}

void CSkipMenu::Finish(const SSkipMenuResult& result) {
    // What it asks about may have ended over the video, and closed it.
    if (!onConfirm) {
        return;
    }
    RunGuarded([&] { std::exchange(onConfirm, {})(result); });
    if (result.AdUsed || result.HcUsed) {
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
        CAudioController::Instance().PlayClipOnSpeedUp();
    }
    QueuCloseThisMenu();
}

} // namespace tramvik
