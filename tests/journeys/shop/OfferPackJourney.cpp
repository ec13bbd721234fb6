#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "journeys/shop/OfferShop.h"
#include "platform/base/Lists.h"
#include "support/app/Economy.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr int ADay = 86'400;

/// Claims each day as soon as it is ready, and comes back for the next one.
void ClaimDayByDay(Journey& game, const std::string& card, ESpecialRewardPack pack) {
    const auto& days = CConfigStatic::Rewards().GetSpecialRewardPack(pack)->RewardIds;
    for (size_t i = 0; i < days.size(); ++i) {
        OpenShopAt(game, "BestOfferTab");
        ScrollToCard(game, card);
        const std::string day = Format("{0}/Day#{1}/", card, static_cast<int>(i) + 1);
        game.Shot(Format("pack-{0}-{1}", card, static_cast<int>(i) + 1));
        if (i + 1 < days.size()) {
            EXPECT_FALSE(game.CanTap(Format("{0}/Day#{1}/Claim", card, static_cast<int>(i) + 2)));
        }
        const bool hasCrate = game.Sees(day + "Crate");
        game.Tap(day + "Claim");
        EXPECT_FALSE(game.CanTap(day + "Claim"));
        if (hasCrate) {
            OpenBoughtCrate(game);
        }
        game.Settle();
        game.Wait(1);
        PassTime(game, CConfigStaticRewards::SpecialPackDayInterval + 1);
    }
    game.Wait(1);
    EXPECT_FALSE(Contains(CardsInShop(game), card));
    // What the challenges of the days before still owed arrives.
    game.Reconnect();
    ReconnectAndCompare(game);
    OpenShopAt(game, "BestOfferTab");
    EXPECT_FALSE(Contains(CardsInShop(game), card));
}

TEST(OfferPackJourney, AReturningPlayerIsWelcomedDayByDay) {
    Journey game(Shopper());
    Rearrange(game, [](sandbox::SPlayer& player) { player.events.lastConnectTime -= 60 * ADay; });
    ClaimDayByDay(game, "WelcomeBackPack", ESpecialRewardPack::WelcomeBack);
}

TEST(OfferPackJourney, ALuckyDayBringsItsGift) {
    Journey game(Shopper());
    Rearrange(game, [](sandbox::SPlayer& player) { player.state.Profile.FirstEntryTime -= 60 * ADay; });
    ClaimDayByDay(game, "LuckyDayPack", ESpecialRewardPack::LuckyDay);
}

} // namespace

} // namespace tramvik
