#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticWeekendMiniEvents.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/daily/ConfigStaticDailyLoginRewards.h"
#include "config/daily/ConfigStaticDailyRewards.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/passes/ConfigStaticLeaguePass.h"
#include "config/passes/ConfigStaticTransportPass.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "platform/base/Exception.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

void ExpectRewardRows(const std::vector<ERewardId>& ids) {
    for (const ERewardId id : ids) {
        EXPECT_TRUE(id == ERewardId::None || CConfigStatic::Rewards().Find(id)) << EnumName(id);
    }
}

template <class TItems> void ExpectRewardRowsOf(const TItems& items) {
    for (const auto& item : items) {
        ExpectRewardRows(item.Rewards);
    }
}

TEST(Rewards, EveryRowGrantsSomethingThatExists) {
    const auto& rewards = CConfigStatic::Rewards();
    EXPECT_EQ(rewards.Count(), 443);
    EXPECT_EQ(rewards.VehicleBoxes.Count(), 17);
    EXPECT_THROW(rewards[ERewardId::StarterPack], Exception);

    for (const ERewardId id : EnumValues<ERewardId>()) {
        const auto* bundle = rewards.Find(id) ? rewards[id].As<CRewardConstant>() : nullptr;
        if (!bundle) {
            continue;
        }
        for (const CRewardVehicle& vehicle : bundle->vehicles) {
            EXPECT_NE(CConfigStatic::Vehicles().GetVehicle(vehicle.vehicleId), nullptr) << EnumName(id);
        }
        for (const CRewardBuilding& building : bundle->buildings) {
            EXPECT_NE(CConfigStatic::CityBuildings().GetBuilding(building.buildingId), nullptr) << EnumName(id);
        }
    }
}

TEST(Rewards, EveryRewardThatAnotherTableNamesHasARow) {
    for (const auto& [id, product] : CConfigStatic::StoreSortiment().Products) {
        ExpectRewardRows(product->rewards);
    }
    for (const ELeague league : CConfigStatic::Leagues().GetAllLeagues()) {
        const auto& pass = *CConfigStatic::LeaguePass().GetPass(league);
        ExpectRewardRowsOf(pass.FreeItems);
        ExpectRewardRowsOf(pass.PremiumItems);
        ExpectRewardRows(pass.ExtraRewards);
    }
    for (const ETransportPassPreset preset : CConfigStaticTransportPass::PresetsOrder) {
        const auto& pass = *CConfigStatic::TransportPass().GetPreset(preset);
        ExpectRewardRowsOf(pass.TransportPassItemsFree);
        ExpectRewardRowsOf(pass.TransportPassItemsPremium);
        ExpectRewardRowsOf(pass.SpecialRewardsSet.Free.SpecialRewards);
        ExpectRewardRowsOf(pass.SpecialRewardsSet.Premium.SpecialRewards);
        ExpectRewardRows(pass.ExtraRewards);
    }
    for (const auto& first : CConfigStatic::TransportPass().FinalRewards) {
        ExpectRewardRows({first.RewardId});
    }
    for (const ESpecialRewardPack pack : {ESpecialRewardPack::WelcomeBack, ESpecialRewardPack::LuckyDay}) {
        for (const auto& step : CConfigStatic::Rewards().GetSpecialRewardPack(pack)->RewardIds) {
            ExpectRewardRows(step.RewardIds);
        }
    }
    for (int day = 1; day <= 400; ++day) {
        ExpectRewardRows({CConfigStatic::DailyLoginRewards().GetReward(day).RewardId,
                          CConfigStatic::DailyRewards().GetDailyReward(day - 1)});
    }
    ExpectRewardRowsOf(CConfigStatic::WeekendMiniEvents().LeaderboardRewards);
}

TEST(Rewards, RowsKeepTheirContentVisualAndClaimMode) {
    const auto& rewards = CConfigStatic::Rewards();
    const auto& pack = *rewards[ERewardId::DispatcherPermanentPack2].As<CRewardConstant>();
    EXPECT_EQ(pack.reward.at(0).GetBaseCurrency(), (SCurrency{ECurrency::HardCurrency, 500}));
    EXPECT_EQ(pack.dispatchers.at(0).durationInMinutes, CDispatcherReward::Permanent);

    const auto& screws = *rewards[ERewardId::SpecialOffer_Screw1].As<CRewardConstant>();
    EXPECT_FALSE(screws.isAutoClaim);
    EXPECT_EQ(screws.reward.at(1).GetModifiedCurrency(ERegion::Region2, true),
              (SCurrency{ECurrency::LegendaryScrew, 60}));

    EXPECT_FALSE(rewards[ERewardId::DailyRewardsDay2].isAutoClaim);
    EXPECT_TRUE(rewards[ERewardId::DailyLoginVigor].isAutoClaim);
    EXPECT_EQ(rewards[ERewardId::WinterBox].As<CRewardGeneratedVehicle>()->EventId, ELiveEvent::Winter);
    EXPECT_EQ(rewards[ERewardId::StoryProgressionHardCurrencyFactorySlot].As<CRewardConstant>()->reward.at(0).value.max,
              30);
    EXPECT_EQ(
        rewards.PredefinedTypesToDropFromFirstCratesInRegion.At(ERegion::Region1).TransportTypes[0].OverrideRarity,
        ERarity::Legendary);
}

TEST(Rewards, DropChancesCarryTheServersFloatError) {
    const auto& rewards = CConfigStatic::Rewards();
    const auto& chances = rewards[ERewardId::VehicleBox].As<CRewardGenerated>()->sortedRarities;
    EXPECT_EQ(chances.front().dropChance, 0.4999999888241291);
    EXPECT_EQ(chances.back().dropChance, 0.019999999552965164);
    EXPECT_EQ(rewards[ERewardId::LuckyDayPack2_Crate].As<CRewardGenerated>()->sortedRarities[0].dropChance,
              1.0000000447034836);
}

TEST(Rewards, MissingSoftCurrencyIsPricedByTheBiggestPackThatItFills) {
    constexpr std::pair<int, int> prices[] = {{1, 1},       {500, 30},     {999, 60},      {9999, 600},
                                              {10000, 500}, {99999, 5000}, {100000, 4500}, {250000, 11250}};
    for (const auto& [soft, hard] : prices) {
        EXPECT_EQ(CConfigStatic::Rewards().GetExchangeHardCurrencyPrice(soft, ERegion::Region1), hard) << soft;
    }
    EXPECT_EQ(CConfigStatic::Rewards().GetExchangeHardCurrencyPrice(500, ERegion::Region3), 15);
    EXPECT_EQ(CConfigStatic::Rewards().GetSoftCurrencyReward(ERewardId::VehicleBox, ERegion::Region1), 0);
}

TEST(Rewards, ADuplicateVehicleIsPaidInTheScrewsThatUpgradeIt) {
    const auto screws = CConfigStaticRewards::GetVehicleCurrencyCompensation(EVehicleId::BigBoy, ERegion::Region1);
    EXPECT_THAT(screws, testing::Contains(testing::Field(&SCurrency::Id, ECurrency::LegendaryScrew)));
    EXPECT_THAT(screws, testing::Each(testing::Field(&SCurrency::Value, testing::Gt(0))));
    EXPECT_THROW(CConfigStaticRewards::GetScrewByRarity(ERarity::Top2), Exception);
    EXPECT_THROW(CConfigStaticRewards::GetRarityFromScrew(ECurrency::SoftKey), Exception);
}

} // namespace
} // namespace tramvik
