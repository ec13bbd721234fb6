#include "menus/shop/cards/SpecialRewardPack.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/WaitingScreen.h"
#include "menus/shop/cards/SpecialRewardPackDay.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"

namespace tramvik {

bool CSpecialRewardPack::IsOpen(const ISpecialOffersShop& shop, ESpecialRewardPack pack) {
    const auto record = shop.StoreManager().GetPack(pack);
    return record && record->LastGenerationTime > 0 &&
           record->ClaimedIndex.LocalValue + 1 <
               CountOf(RequireRow(CConfigStatic::Rewards().GetSpecialRewardPack(pack), pack).RewardIds);
}

void CSpecialRewardPack::Construct(CGameModeManager& gameModes, CMainMenu& menu) {
    gameModeManager = gameModes;
    mainMenu = menu;
}

void CSpecialRewardPack::Init(ISpecialOffersShop& shop) {
    CShopMenuSpecialOfferItemBase::Init(shop);
    for (int index = 0; index < CountOf(days); ++index) {
        days[static_cast<size_t>(index)]->Init(id, index, *this);
    }
}

bool CSpecialRewardPack::ShouldBeVisible() const {
    return IsOpen(*parentMenu, id);
}

int CSpecialRewardPack::GetSortingOrder() const {
    const auto record = StoreManager().GetPack(id);
    return record ? record->SortingOrder : std::numeric_limits<int>::max();
}

RectTransform& CSpecialRewardPack::GetBuyButtonRectTransform() const {
    // The last day that was claimed, or the first one.
    const int claimed = StoreManager().GetPack(id)->ClaimedIndex.LocalValue;
    return days.at(static_cast<size_t>(std::clamp(claimed, 0, CountOf(days) - 1)))->GetClaimButtonRectTransform();
}

void CSpecialRewardPack::SetActive(bool state) {
    CShopMenuSpecialOfferItemBase::SetActive(state);
    for (const Ref<CSpecialRewardPackDay>& day : days) {
        day->SetActive(state);
    }
}

void CSpecialRewardPack::Set(bool animate) {
    if (waitingForSpin || !Object().IsActiveInHierarchy()) {
        return;
    }
    for (const Ref<CSpecialRewardPackDay>& day : days) {
        day->Set(animate);
    }
}

void CSpecialRewardPack::Claim(CSpecialRewardPackDay& day) {
    CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::SoftCurrency);
    facade->QueuedRewards->InsertDelay(ClaimSeconds);
    GetTransform().Object().SetAsLastSibling();
    if (day.HasCrate()) {
        StayForCrate();
        waitingForSpin = true;
        mainMenu->InputBlocker->AddLock(inputLocker);
        gameModeManager->OnGameModeChange += Bind(this, &CSpecialRewardPack::OnGameModeChange);
        day.AnimateCrate(Bind(this, &CSpecialRewardPack::OnCrateAnimationComplete));
    }
    waitingForClaim = true;
    StoreManager().ClaimSpecialPack(id, day.CurrencyPlaces(), Bind(this, [this] { waitingForClaim = false; }));
    Set(true);
}

void CSpecialRewardPack::OnCrateAnimationComplete() {
    if (waitingForClaim) {
        CBaseGame::Instance().WaitingScreen->Show();
        waitingScreenActive = true;
    }
    mainMenu->InputBlocker->RemoveLock(inputLocker);
}

void CSpecialRewardPack::OnGameModeChange(EGameMode mode) {
    if (mode != EGameMode::CrateOpening || !std::exchange(waitingForSpin, false)) {
        return;
    }
    HideWaitingScreen();
    gameModeManager->OnGameModeChange -= Bind(this, &CSpecialRewardPack::OnGameModeChange);
}

void CSpecialRewardPack::HideWaitingScreen() {
    if (std::exchange(waitingScreenActive, false)) {
        CBaseGame::Instance().WaitingScreen->HideInstant();
    }
}

void CSpecialRewardPack::OnDestroy() {
    // A new day makes the shop's cards anew, also while one of them waits for its crate.
    HideWaitingScreen();
}

} // namespace tramvik
