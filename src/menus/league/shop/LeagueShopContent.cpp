/*
 * Shows the league shop's offers as a scrolling pool of cards and keeps them in step with the
 * player's data. Construct must come before Init, which already uses the stored references and
 * subscribes to user refreshes. SetActive then does the main work: it restarts the countdown,
 * rebuilds the list and plays the drop-in, and a refresh simply runs it again while the tab is
 * active. The animations and PointAtItems work on what SetData last gave the pool.
 */
#include "menus/league/shop/LeagueShopContent.h"

#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "menus/league/LeagueCardDropIn.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

namespace {

std::string CountdownText(std::int64_t timeLeft) {
    return Tr("LeagueMenu.Shop.RefreshCountdown", CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(timeLeft));
}

} // namespace

void CLeagueShopContent::Construct(Container& container, CMainMenu& menu, CPlayerDataManagerFacade& facade) {
    diContainer = container;
    mainMenu = menu;
    playerDataManagerFacade = facade;
}

void CLeagueShopContent::Init(CMenuBase& menu) {
    constexpr int PreloadedViews = 5;
    playerDataManagerFacade->RefreshUser->OnNewDataLoaded += Bind(this, &CLeagueShopContent::OnNewDataLoaded);
    pool->Init(*diContainer, PreloadedViews);
    coinsDisplay->Init(*mainMenu, *playerDataManagerFacade);
    countdown->Init(&CountdownText);
    CTabContent::Init(menu);
}

void CLeagueShopContent::SetActive(bool state) {
    // Read before the base call, which may change it. A refresh passes true while the tab is
    // already active, and the coins display must not be told again that it was uncovered.
    const bool wasActive = IsActive();
    CTabContent::SetActive(state);
    header->SetActive(state);
    countdown->SetEnabled(state);
    if (state) {
        countdown->SetTargetTime(playerDataManagerFacade->League->ShopExpirationTime());
        SetData();
    } else {
        pointing.Kill();
    }
    pool->SetActive(state);
    if (state != wasActive) {
        state ? coinsDisplay->OnUnhidden() : coinsDisplay->OnHidden();
    }
    // A menu that is still opening plays the drop-in through MenuOpenStart and MenuOpenEnd, so
    // this is just for a menu that is already open.
    if (state && parentMenu->MenuState() == EMenuState::Opened) {
        PrimeOpenAnimation();
        RunOpenAnimation();
    }
}

void CLeagueShopContent::OnNewDataLoaded() {
    if (IsActive()) {
        SetActive(true);
    }
}

void CLeagueShopContent::SetData() {
    CLeagueShopPool::Items items;
    for (const auto& offer : playerDataManagerFacade->League->ShopWares()) {
        items.push_back(std::make_shared<CLeagueShopData>(offer, CountOf(items)));
    }
    ScrollRect& scroll = pool->GetScrollRect();
    // The right edge of the last column plus half a gap. With three offers the last lies at x =
    // 535 with a margin of 165, so the width is 535 + 165 + 10 = 710.
    const float end =
        items.empty() ? 0 : items.back()->Position.x + items.back()->Margin.x + CLeagueShopData::Spacing / 2;
    scroll.Content()->SetWidth(end);
    scroll.SetNormalizedPosition(AxisX, 0);
    pool->SetData(std::move(items));
}

void CLeagueShopContent::PrimeOpenAnimation() {
    for (CLeagueShopItem* item : pool->GetAllActive()) {
        item->DropIn().Prime();
    }
}

void CLeagueShopContent::RunOpenAnimation() {
    constexpr float DelayForEach = 0.05f;
    float delay = 0;
    for (CLeagueShopItem* item : pool->GetAllActive()) {
        item->DropIn().Run(delay);
        delay += DelayForEach;
    }
}

void CLeagueShopContent::PointAtItems(EMaterialId specialItem) {
    constexpr float Duration = 0.5f;
    const int current = static_cast<int>(playerDataManagerFacade->League->CurrentLeague());
    const auto wanted = std::ranges::find_if(pool->Data, [&](const std::shared_ptr<CLeagueShopData>& item) {
        return static_cast<int>(item->data->UnlockLeague) <= current &&
               (specialItem == EMaterialId::None || item->data->ContainsSpecialItem(specialItem, 0));
    });
    ScrollRect& scroll = pool->GetScrollRect();
    // How far the list can travel. With a content width of 1410, a viewport of 910 and an offer
    // whose left edge is at 370, the target is 370 / 500 = 0.74. No match gives 0, and so does a
    // list that fits the view, which also avoids dividing by zero.
    const float hidden = scroll.Content()->Width() - scroll.Viewport().Width();
    const float left = wanted == pool->Data.end() ? 0 : (*wanted)->Position.x - (*wanted)->Margin.x;
    pointing.Kill();
    pointing = tweens::ScrollX(scroll, hidden > 0 ? std::clamp(left / hidden, 0.f, 1.f) : 0, Duration)
                   .OnComplete(Bind(this, &CLeagueShopContent::PulseOffers));
}

void CLeagueShopContent::PulseOffers() {
    constexpr float Pause = 0.6f;
    for (CLeagueShopItem* item : pool->GetAllActive()) {
        if (!item->IsLocked()) {
            item->DoPulseAnim(Pause);
        }
    }
}

} // namespace tramvik
