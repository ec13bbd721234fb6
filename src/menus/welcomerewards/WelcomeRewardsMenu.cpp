/*
 * Keeps the row of day cards and the large preview in step with the claimed days. Opening the menu
 * fills both and subscribes to fresh user data, which fills them again while the menu is open;
 * closing it unsubscribes. The preview calls back into ClaimReward and SetRewardToBeCollected, so
 * that the cards follow its button.
 */
#include "menus/welcomerewards/WelcomeRewardsMenu.h"

#include "menus/welcomerewards/WelcomeRewardsMenuItem.h"
#include "menus/welcomerewards/WelcomeRewardsMenuPreview.h"
#include "platform/base/Lists.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

void CWelcomeRewardsMenu::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CWelcomeRewardsMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    OnMenuOpen(false);
    facade->RefreshUser->OnNewDataLoaded += Bind(this, &CWelcomeRewardsMenu::OnDailyReset);
}

void CWelcomeRewardsMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    facade->RefreshUser->OnNewDataLoaded -= Bind(this, &CWelcomeRewardsMenu::OnDailyReset);
}

void CWelcomeRewardsMenu::OnMenuOpen(bool onDailyReset) {
    const int claimedDay = facade->WelcomeRewards->ClaimedDayIndex();
    for (int day = 0; day < CountOf(items); ++day) {
        // Set comes first because it resets the card. With a claimed index of 2, cards 0 to 2 are
        // then ticked, card 3 stands out and the rest stay plain.
        items.at(day)->Set(day, facade->Progress->HighestUnlockedRegion());
        if (day <= claimedDay) {
            items.at(day)->SetFinished(false);
        } else if (day == claimedDay + 1) {
            items.at(day)->SetToBeCollected(false);
        }
    }
    preview->Set(onDailyReset);
}

EDailyRewardState CWelcomeRewardsMenu::ClaimReward(RectTransform& source) {
    // Read before the claim, which may move the index on.
    const int claimed = facade->WelcomeRewards->ClaimedDayIndex() + 1;
    const EDailyRewardState state = facade->WelcomeRewards->ClaimReward(&source);
    items.at(claimed)->SetFinished(true);
    return state;
}

void CWelcomeRewardsMenu::SetRewardToBeCollected() {
    if (const int next = facade->WelcomeRewards->ClaimedDayIndex() + 1; next < CountOf(items)) {
        items.at(next)->SetToBeCollected(true);
    }
}

} // namespace tramvik
