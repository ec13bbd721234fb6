#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/story/StoryProgressionTask.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "platform/base/Lists.h"
#include "protocol/league/LeagueHits.h"
#include "sandbox/player/Draws.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/player/Records.h"
#include "sandbox/player/SpecialItems.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

void GiveLeagueGoods(CTurn& turn, SCurrency currency, ESpendCurrencySource source) {
    turn.Give(CConfigStatic::Regions().GetModifiedCurrency(currency, turn.Region(), false), source);
}

/// One of the parts. Before vehicles evolve, as many ordinary items as are worth it.
SMaterial DrawEvolutionPart(const auto& parts, int level, int ordinaryItems) {
    return level < CConfigStaticVehicleEvolution::MinEvolutionLevel ? SMaterial{DrawOrdinaryItem(), ordinaryItems}
                                                                    : SMaterial{DrawOne(parts), 1};
}

void StockLeagueShop(CTurn& turn) {
    using enum ELeague;
    struct SWare {
        ELeague from;
        int charges;
        int price;
        SCurrency currency = {};
        SMaterial material = {};
        ERewardId crate = ERewardId::None;
    };
    // clang-format off
    const SWare wares[] = {
        {Wood1,   5, 40,   {ECurrency::SoftCurrency, 500}},
        {Wood1,   3, 60,   {ECurrency::CommonScrew, 60}},
        {Wood1,   3, 50,   {}, {DrawOrdinaryItem(), 1}},
        {Wood2,   2, 150,  {ECurrency::SoftKey, 50}},
        {Wood3,   3, 120,  {}, DrawEvolutionPart(CConfigStaticMerging::OneStarEvolutionItems, turn.Level(), 3)},
        {Bronze1, 2, 400,  {}, {}, ERewardId::AdvancedVehicleBox},
        {Bronze2, 3, 200,  {ECurrency::EpicScrew, 20}},
        {Silver1, 2, 350,  {}, DrawEvolutionPart(CConfigStaticMerging::TwoStarsEvolutionItems, turn.Level(), 9)},
        {Silver2, 1, 1200, {}, {}, ERewardId::EpicVehicleBox},
        {Gold1,   1, 3000, {}, {}, ERewardId::LegendaryVehicleBox},
    };
    // clang-format on

    CPlayerDataLeagueShopDto& shop = turn.state.LeagueShop;
    shop = {.ExpirationTime = LocalMidnight(turn, LocalDay(turn, LatestTime(turn)) + 1)};
    for (const SWare& ware : wares) {
        auto& item = shop.Items.emplace_back(CServerData::GetUidShort(), ware.from, ware.charges,
                                             SCurrency{ECurrency::LeagueCoin, ware.price});
        if (ware.crate != ERewardId::None) {
            item.RewardIds = {ware.crate};
        } else if (ware.currency.Id != ECurrency::None) {
            item.CurrencyRewards = {ware.currency};
        } else {
            item.MaterialRewards = {ware.material};
        }
    }
}

CFreeLeagueRewardDto DrawFreeLeagueReward() {
    const auto drawn = DrawOne(CConfigStatic::Leagues().FreeLeagueRewards.Currencies);
    return {.Currency = {drawn.Id, drawn.Value.Value()}};
}

void OpenLeagueShop(CTurn& turn) {
    if (turn.state.League && !turn.state.League->FreeRewards) {
        turn.state.League->FreeRewards =
            CFreeLeagueRewardsDto{DrawFreeLeagueReward(), DrawFreeLeagueReward(), turn.Time()};
        StockLeagueShop(turn);
    }
}

void RestockLeagueShop(CTurn& turn) {
    if (turn.state.League) {
        StockLeagueShop(turn);
    }
}

void BuyFromLeagueShop(CTurn& turn, const CHitBuyFromLeagueShopRequest& request,
                       CHitBuyFromLeagueShopResponse& response) {
    auto& item =
        RequireBy(turn.state.LeagueShop.Items, &CPlayerDataLeagueShopItemDto::Guid, request.Guid, "league offer");
    Require(turn.state.League->CurrentLeague >= item.UnlockLeague, "it takes the league {0}", item.UnlockLeague);
    Require(item.RemainingCharges > 0, "it is sold out");
    --item.RemainingCharges;
    turn.Spend(item.Price, ESpendCurrencySource::LeagueShop);
    for (const SCurrency& currency : item.CurrencyRewards) {
        GiveLeagueGoods(turn, currency, ESpendCurrencySource::LeagueShop);
    }
    for (const SMaterial& material : item.MaterialRewards) {
        turn.Give(material, ESpendMaterialSource::LeagueShop);
    }
    for (const ERewardId crate : item.RewardIds) {
        Queue(turn, {crate, ESpendCurrencySource::LeagueShop, request.OverrideRegion});
    }
    AdvanceStory(turn, EStoryProgressionRequirement::BuyItemFromLeagueShop);
    turn.Count(EChallengeId::BuyLeagueItem);
    response.NewItemData = item;
    AnswerPurchase(turn, response);
}

void ClaimFreeLeagueReward(CTurn& turn, const CHitClaimFreeLeagueRewardRequest&,
                           CHitClaimFreeLeagueRewardResponse& response) {
    Require(turn.state.League && turn.Time() >= turn.state.League->FreeRewards->NextClaimTime, "no free reward waits");
    CFreeLeagueRewardsDto& rewards = *turn.state.League->FreeRewards;
    GiveLeagueGoods(turn, rewards.CurrentReward->Currency, ESpendCurrencySource::FreeLeagueReward);
    turn.Give(rewards.CurrentReward->Material, ESpendMaterialSource::FreeLeagueReward);
    rewards = {rewards.NextReward, DrawFreeLeagueReward(),
               turn.Time() + CConfigStaticLeagues::DelayBetweenFreeRewardsClaim};
    response.FreeRewards = rewards;
    response.ModifiedData = turn.Changes();
}

void ServeLeagueShop(CRouter& router) {
    router.On(BuyFromLeagueShop);
    router.On(ClaimFreeLeagueReward);
}

const FeatureRegistration leagueShop({.name = "league shop",
                                      .serve = ServeLeagueShop,
                                      .onConnect = OpenLeagueShop,
                                      .onNewDay = RestockLeagueShop,
                                      .onLevelClaimed = OpenLeagueShop});

} // namespace

} // namespace tramvik::sandbox
