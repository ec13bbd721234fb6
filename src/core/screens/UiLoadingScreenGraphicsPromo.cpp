#include "core/screens/UiLoadingScreenGraphicsPromo.h"

#include "art/pictures/Posters.h"
#include "art/theme/Theme.h"
#include "core/assets/Resources.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

void CUiLoadingScreenGraphicsPromo::Construct(CPlayerDataRefreshUserManager& refreshUser, CGameModeManager& modes) {
    gameModeManager = modes;
    refreshUser.OnNewDataLoaded +=
        Bind(&provider.emplace(), &CUiLoadingScreenGraphicsPromoDataProvider::RestartRotation);
}

void CUiLoadingScreenGraphicsPromo::ResetObject() {
    provider.reset();
}

bool CUiLoadingScreenGraphicsPromo::TryShow() {
    Hide();
    if (!provider || IsSideModeInvolved()) {
        return false;
    }
    const auto ask = [this, now = CBaseGameShortcut::EpochTime()] {
        return provider->GetData(*CBaseGame::Instance().GetPlayerDataInternal(), now);
    };
    // The first answer only tells whether anything is due, and hands the turn on: the second is the one to paint.
    const bool isShown = ask().Content != ELoadingScreenPromotionContent::None && RunGuarded([&] { Repaint(ask()); });
    Object().SetActive(isShown);
    return isShown;
}

void CUiLoadingScreenGraphicsPromo::Hide() {
    Object().SetActive(false);
}

bool CUiLoadingScreenGraphicsPromo::IsSideModeInvolved() const {
    const auto& request = gameModeManager->LoadingRequestData();
    return Contains(CGameModeManager::SideGameModes, gameModeManager->ActiveGameMode()) ||
           (request && Contains(CGameModeManager::SideGameModes, request->GameMode));
}

void CUiLoadingScreenGraphicsPromo::Repaint(const CUiLoadingScreenPromotionInfo& info) {
    const bool isStarting = info.Phase == ELoadingScreenPromotionPhase::StartingSoon;
    title->SetText(Tr(isStarting ? "LoadingScreen.Promo.StartingSoon" : "LoadingScreen.Promo.EndingSoon"));
    titleBackground->SetColor(isStarting ? theme::Confirm : theme::Danger);
    duration->SetText(Tr(isStarting ? "LoadingScreen.Promo.Starts" : "LoadingScreen.Promo.Remaining",
                         SKalvexTimeSpan(info.RemainingTime).GetTime()));

    const CResources& resources = CResources::Instance();
    const bool isLeague = info.Content == ELoadingScreenPromotionContent::LeaguePass;
    passPrizes->Object().SetActive(info.Content != ELoadingScreenPromotionContent::LiveEvent);
    currencyIcon->Object().SetActive(isLeague);
    if (info.Content == ELoadingScreenPromotionContent::LiveEvent) {
        const CConfigLiveEvent& event = resources.LiveEvents[info.LiveEvent];
        secondaryTitle->SetText(event.Name());
        mainImage->SetSprite(event.BigEventBanner(info.LiveEventOrderIndex));
    } else {
        secondaryTitle->SetText(Tr(isLeague ? "ContractsMenu.Item.Locked.LeaguePass"
                                            : "ShopMenu.SpecialOffers.SeasonPassPromo.SeasonPass"));
        mainImage->SetSprite(
            resources.Passes[isLeague ? EPassType::League : EPassType::Transport].GetBackgroundImage());
        const MeshPtr prizes = isLeague ? BuildPassScene(PassPrizes::League, theme::Spend)
                                        : BuildPassScene(PassPrizes::Transport, theme::Navigate);
        passPrizes->SetSprite(PaintScene(prizes, PassPrizesSize, {.yaw = -20, .pitch = 16}));
    }
}

} // namespace tramvik
