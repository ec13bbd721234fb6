/*
 * Checks the logic that record types carry beside their data: parsing and writing road strings,
 * comparing leagues, ranking ways to pay, picking a sign-in token or preset, and summarising. Each
 * test builds its records directly and needs no codec, socket or shared state.
 */
#include "protocol/account/ConnectionDataDto.h"
#include "protocol/account/ServiceAuth.h"
#include "protocol/city/RoadString.h"
#include "protocol/inbox/MessagesData.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/logistics/HyperloopDto.h"
#include "protocol/shop/PlayerDataDynamicOffersDto.h"
#include "protocol/shop/PlayerPurchasesInfoDto.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

TEST(Records, RoadStringsDropWhatIsNotANewCell) {
    const std::vector<SInt2> cells{{3, 7}, {-3, 8}};

    EXPECT_EQ(ToRoadString(cells), "3;7;-3;8");
    EXPECT_EQ(ToRoadString({}), "");
    // Values are read in pairs: 3;7 is kept, x;1 is dropped whole, the second 3;7 is a duplicate,
    // -3;8 is kept, and the 9 has no partner.
    EXPECT_EQ(ParseRoadString("3;7;x;1;3;7;-3;8;9"), cells);
    EXPECT_TRUE(ParseRoadString("").empty());
}

TEST(Records, LeaguesCompareTheirPlayersByPublicUid) {
    const CCompetitionPlayerDto ann{.Points = 1, .PublicUid = "ann"};
    const CCompetitionPlayerDto bob{.Points = 2, .PublicUid = "bob"};
    CCompetitionPlayerDto annLater = ann;
    annLater.PointsChangeTime = 50;
    CCompetitionPlayerDto bobOnline = bob;
    bobOnline.IsOnline = true;
    const CLeagueDto league{.Players = std::vector{ann, bob}};

    // The other guid, the later change time and the absent bob do not count as differences. Only
    // players found on both sides are compared, while IsOnline and LeaguePoints do matter below.
    EXPECT_TRUE(league.IsEqual({.LeagueGuid = "another", .Players = std::vector{annLater}}));
    EXPECT_TRUE(league.IsEqual({}));
    EXPECT_TRUE(CLeagueDto().IsEqual(league));
    EXPECT_FALSE(league.IsEqual({.Players = std::vector{bobOnline}}));
    EXPECT_FALSE(league.IsEqual({.LeaguePoints = 1}));
    EXPECT_EQ(league.GetModifiedPlayers({}).size(), 2u);
    // The result holds the league's own players that changed or have no counterpart. Bob is listed
    // twice, and the identical second entry does not hide the difference in the first; ann differs
    // only in a time that is ignored.
    EXPECT_THAT(league.GetModifiedPlayers({bobOnline, annLater, bob}),
                testing::ElementsAre(testing::Field(&CCompetitionPlayerDto::PublicUid, "bob")));
}

// Fields are set from the weakest to the strongest and not cleared, so each step also shows that
// the new way beats those before it: real money, then game currency, then advert, then free.
TEST(Records, AnOfferIsPaidInTheFirstWayThatApplies) {
    SClientDynamicOfferPrice price;
    EXPECT_EQ(price.Payment(), EOfferPayment::Free);
    price.IsObtainableByWatchingAd = true;
    EXPECT_EQ(price.Payment(), EOfferPayment::Advert);
    price.InGameCurrencyPrice = {ECurrency::HardCurrency, 100};
    EXPECT_EQ(price.Payment(), EOfferPayment::InGameCurrency);
    price.PriceId = EInAppPrice::Usd5;
    EXPECT_EQ(price.Payment(), EOfferPayment::RealMoney);
}

TEST(Records, SignInDataNamesItsTokenAndPreset) {
    // Both tokens are present throughout, so only LoginService decides which one is returned. A
    // service without data here gives no token rather than another service's.
    CServiceAuth auth{.GoogleData = CGoogleLoginData{.Token = "g"}, .AppleData = CAppleAuth{"a"}};
    const std::pair<ELoginService, std::optional<std::string>> tokens[] = {
        {ELoginService::DeviceId, std::nullopt},
        {ELoginService::GooglePlay, "g"},
        {ELoginService::AppleLogin, "a"},
        {ELoginService::FaceBook, std::nullopt},
    };
    for (const auto& [service, token] : tokens) {
        auth.LoginService = service;
        EXPECT_EQ(auth.GetToken(), token);
    }

    CConnectionDataDto connection{.ManualPlayerPreset = "mine"};
    EXPECT_EQ(connection.GetPreset(), "mine");
    // An enum preset takes precedence over the manual one, which stays set, and is returned by its
    // name.
    connection.PlayerPreset = ELikeABossPreset::PlayerLevel3;
    EXPECT_EQ(connection.GetPreset(), "PlayerLevel3");
}

TEST(Records, SummariseThemselves) {
    // Six different numbers make a swapped or lost field show up in the round trip.
    const SPlayerPurchasesInfo spending{1, 2, 3, 4, 5, 6};
    const CMessagesData inbox{.Messages = {{.IsClaimed = true}, {}, {}}};
    const CHyperloopDebugData debug{{{EMaterialId::Coal, 1}, {EMaterialId::Steel, 2}}, 3};

    EXPECT_EQ(spending.GetTransportData().GetApplicationData(), spending);
    EXPECT_EQ(inbox.NotClaimedMessagesCount(), 2);
    EXPECT_EQ(inbox.NotClaimedNewsCount(), 0);
    EXPECT_EQ(debug.ToString(), "EngagementBoostValue: 3, RootMaterials: Coal 1-Steel 2");
}

} // namespace
} // namespace tramvik
