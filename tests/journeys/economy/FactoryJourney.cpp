/*
 * Plays factory and material-purchase scenarios through the managers of a simulated game and
 * checks the returned error states, stock and balances. The tests share one starting stock, and
 * the smelter helpers look the factory up again on each call, so they still work after a
 * reconnect. Orders consume stock at once, finished batches wait in the factory, and collecting
 * moves them to the warehouse. Each test also reconnects and compares, so a result has to outlive
 * the session that produced it.
 */
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticAds.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/SpecialItemType.h"
#include "platform/base/Lists.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "sandbox/Sandbox.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

constexpr auto FactoryOk = EFactoryErrorState::EverythingOk;
constexpr int SteelPerBatch = 40;

// Two orders leave 40 of the 80 ore, so a batch takes 20 and the stock covers four. No test here
// orders more than three, so a refusal is never caused by missing ore.
JourneyOptions WithOreForSteel() {
    return {.preset = ELikeABossPreset::Test_PlayerLevel25, .arrange = [](sandbox::SPlayer& player) {
                player.state.Materials = {{EMaterialId::IronOre, 80}, {EMaterialId::Coal, 100}};
            }};
}

CPlayerDataFactoryDecorator& Smelter(Journey& game) {
    return game.Managers().Factories->GetOrAddFactory(EFactoryBuildingId::SmeltFactory);
}

EFactoryErrorState OrderSteel(Journey& game) {
    return game.Managers().Factories->RequestFactoryMakeMaterial(Smelter(game), EMaterialId::Steel);
}

// Takes the first finished batch by its guid, so at least one batch must be finished before the
// call, or at(0) has nothing to return.
EFactoryErrorState CollectSteel(Journey& game) {
    const std::string guid = Smelter(game).MaterialsInFinalState().at(0)->Guid.LocalValue;
    return game.Managers().Factories->RequestFactoryCollect(EFactoryBuildingId::SmeltFactory, guid, nullptr, {});
}

} // namespace

TEST(FactoryJourney, QueuedBatchesAreCollectedUnlessTheWarehouseIsFull) {
    Journey game(WithOreForSteel());
    // The stock holds only ore and coal, and this refusal must not use up either: the ore count
    // below allows for the two steel orders alone.
    EXPECT_EQ(game.Managers().Factories->RequestFactoryMakeMaterial(Smelter(game), EMaterialId::Sulfur),
              EFactoryErrorState::NotEnoughMaterials);
    ASSERT_EQ(OrderSteel(game), FactoryOk);
    ASSERT_EQ(OrderSteel(game), FactoryOk);
    EXPECT_EQ(OrderSteel(game), EFactoryErrorState::QueueFull);
    EXPECT_EQ(game.Stock(EMaterialId::IronOre), 40);

    // A batch takes 180 seconds and they run one after the other, so 181 finishes the first only.
    // The second wait finishes the other.
    PassTime(game, 181);
    EXPECT_EQ(CountOf(Smelter(game).MaterialsInFinalState()), 1);
    // Leaves room for exactly one batch of 40, so the first collection fits and the second is
    // refused.
    FillWarehouse(game, SteelPerBatch);
    PassTime(game, 181);
    EXPECT_EQ(CollectSteel(game), FactoryOk);
    EXPECT_EQ(CollectSteel(game), EFactoryErrorState::WarehouseFull);

    ReconnectAndCompare(game);
    // The refused batch is not lost: 40 steel are in stock and the other 40 still wait in the
    // factory.
    EXPECT_EQ(game.Stock(EMaterialId::Steel), SteelPerBatch);
    EXPECT_TRUE(game.Managers().Factories->IsMaterialReady(EMaterialId::Steel));
}

TEST(FactoryJourney, SpeedUpsFillTheStoreAndABoughtSlotRestartsTheLine) {
    Journey game(WithOreForSteel());
    CPlayerDataFactoriesManager& factories = *game.Managers().Factories;
    const int gold = game.Balance(ECurrency::HardCurrency);
    EXPECT_EQ(factories.RequestFactorySpeedup(Smelter(game), false), EFactoryErrorState::SpeedUpTooLate);
    // Both ways of speeding up finish a batch at once. Neither batch is collected, so together
    // they fill the factory's store.
    for (const bool byAd : {true, false}) {
        ASSERT_EQ(OrderSteel(game), FactoryOk);
        ASSERT_EQ(factories.RequestFactorySpeedup(Smelter(game), byAd), FactoryOk);
    }
    ASSERT_EQ(OrderSteel(game), FactoryOk);
    EXPECT_EQ(factories.RequestFactorySpeedup(Smelter(game), false),
              EFactoryErrorState::NotEnoughSpaceForFinishedMaterial);
    game.Settle();

    EXPECT_EQ(factories.RequestFactoryUpgrade(Smelter(game), CConfigStaticFactories::FactoryUpgradePrice(1)),
              EDispatcherErrorState::EverythingOk);
    // The third batch could not start while the store was full. The extra slot lets it begin now,
    // with its whole 180 seconds ahead.
    EXPECT_EQ(Smelter(game).RemainingTime(), 180);
    // The paid speed-up and the slot cost 31 together; the advert and the refused speed-ups cost
    // nothing.
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), gold - 1 - 30);
    const std::int64_t completion = Smelter(game).CompletionTime();
    ReconnectAndCompare(game);
    EXPECT_EQ(Smelter(game).CompletionTime(), completion);
    EXPECT_EQ(Smelter(game).QueueSlots(), 2);
}

TEST(MaterialJourney, LotsBoughtInQuickSuccessionCostWhatTheyShowed) {
    Journey game(WithOreForSteel());
    // Sends three purchases without settling in between, so each is priced before the earlier ones
    // are known to be answered.
    for (int lot = 0; lot < 3; ++lot) {
        game.Managers().Materials->RequestBuyMaterialForHc(EMaterialId::Coal, 1, nullptr, false, true, nullptr);
    }
    ReconnectAndCompare(game);
}

TEST(MaterialJourney, MissingMaterialIsBoughtForHardCurrencyOrAnAdvert) {
    Journey game(WithOreForSteel());
    CPlayerDataMaterialsManager& materials = *game.Managers().Materials;
    const auto buy = [&](EMaterialId material, int amount, bool forAd) {
        return materials.RequestBuyMaterialForHc(material, amount, nullptr, forAd, true, nullptr);
    };
    // Priced before buying, because only these 10 steel may cost hard currency; the adverts and
    // the refused order must leave the balance alone.
    const int expected =
        game.Balance(ECurrency::HardCurrency) - materials.GetMissingMaterialPrice(EMaterialId::Steel, 10, true);

    EXPECT_EQ(buy(EMaterialId::Steel, 10, false), EMaterialsErrorState::EverythingOk);
    EXPECT_EQ(buy(EMaterialId::Coal, 1, true), EMaterialsErrorState::EverythingOk);
    EXPECT_FALSE(game.Managers().Ads->Get(EAdType::BuyMaterial)->IsUsable());
    const auto* part =
        CConfigStatic::Materials().GetMaterialsBySpecialItemType(ESpecialItemType::WarehouseIncreaseItem).at(0);
    materials.TryBuySpecialItemForAd(part->MaterialId, CConfigStaticAds::GetAdForSpecialItem(part->SpecialItemType),
                                     nullptr);
    {
        const ExpectedErrors tooDear{"Not enough hard currency"};
        EXPECT_EQ(buy(EMaterialId::Steel, 100'000, false), EMaterialsErrorState::NotEnoughCurrency);
    }

    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), expected);
    // 80 ore and 100 coal make 180, then come 10 steel, 1 coal and 1 special item; the refused
    // 100,000 add nothing.
    EXPECT_EQ(materials.GetTotalMaterialsAmount(), 180 + 10 + 1 + 1);
    ReconnectAndCompare(game);
}

} // namespace tramvik
