#include "menus/dailyrewards/DailyRewardsMenu.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

const CMenuRegistration dailyRewardsMenu(ECityMenuId::DailyRewards,
                                         Template<CDailyRewardsMenu>("DailyRewards", &CDailyRewardsMenu::Build));

} // namespace

CDailyRewardsMenu& CDailyRewardsMenu::Build(GameObject& root) {
    auto& menu = root.Add<CDailyRewardsMenu>();
    const auto window = kit::Window(root, kit::Literal(""));
    menu.UseWindow(window);
    menu.title = window.title;

    const auto page = window.body.Row("Page", theme::GapLarge).Grow();
    const auto days = page.Column("Days", theme::Gap).Grow();
    const auto addCard = [&](const kit::Node& row, float share,
                             CDailyRewardsMenuReward::ERank rank = CDailyRewardsMenuReward::ERank::Ordinary) {
        const auto card = row.Box(Format("Day{0}", menu.rewards.size() + 1), kit::Stretch::Both).Grow(share);
        menu.rewards.push_back(CDailyRewardsMenuReward::Build(card, rank));
    };
    // Pairs, so that the cards of both rows are in line although the seventh is twice as wide.
    const auto addPair = [&](const kit::Node& row) {
        const auto pair = row.Row("Pair", theme::Gap).Grow();
        addCard(pair, 1);
        addCard(pair, 1);
    };
    const auto first = days.Row("First", theme::Gap).Grow();
    addPair(first);
    addPair(first);
    const auto second = days.Row("Second", theme::Gap).Grow();
    addPair(second);
    addCard(second, 1, CDailyRewardsMenuReward::ERank::Finest);

    const auto claim = kit::SmallButton(menu.rewards.front()->ClaimButtonHolder().Object(), "Claim", kit::Role::Spend,
                                        "Generic.Claim");
    menu.claimButton =
        OnTap(claim.Width(190).At(anchor::Center), Bind(&menu, &CDailyRewardsMenu::OnClaimButtonClicked));
    menu.claimPulse = claim.Add<CTweener>(tweenAssets::Pulse(), false);

    const auto column = page.Box("Highlights", kit::Stretch::Both).Width(CDailyRewardsMenuHighlightReward::Width);
    menu.highlights = CDailyRewardsHighlights::Build(column);
    return menu;
}

} // namespace tramvik
