/*
 * Pins down which parts of the player data the consistency check visits and in which order. The
 * data is built from one server state, so its local and server values agree at first. Server
 * values are then falsified one after another, from the end of the walk to its start, and never
 * repaired. As the check stops at the first mismatch, a new fault is reported only if it is
 * reached before those already there. Read from the bottom up, the spoil calls therefore give the
 * order of the walk.
 */
#include <gtest/gtest.h>
#include <string>
#include <string_view>

#include "platform/base/Format.h"
#include "playerdata/PlayerData.h"
#include "playerdata/account/PlayerDataAds.h"
#include "playerdata/account/PlayerDataCustomFlags.h"
#include "playerdata/challenges/PlayerDataChallenges.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataOwnedLandForSale.h"
#include "playerdata/contracts/PlayerDataContracts.h"
#include "playerdata/currencies/PlayerDataCurrencies.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewards.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewards.h"
#include "playerdata/dispatchers/PlayerDataDispatchers.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/hyperloop/PlayerDataHyperloop.h"
#include "playerdata/league/PlayerDataLeague.h"
#include "playerdata/liveevents/PlayerDataLiveEvents.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheel.h"
#include "playerdata/materials/PlayerDataMaterials.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/passes/PlayerDataTransportPass.h"
#include "playerdata/profile/PlayerDataProfile.h"
#include "playerdata/progress/PlayerDataProgress.h"
#include "playerdata/store/PlayerDataStoreSortiment.h"
#include "playerdata/story/PlayerDataStoryProgression.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/vehicles/PlayerDataVehicles.h"
#include "playerdata/waste/PlayerDataWasteContainers.h"
#include "playerdata/waste/PlayerDataWasteDumps.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEvents.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "protocol/state/TransportUserInfoDto.h"
#include "sandbox/player/Player.h"
#include "support/ExpectedErrors.h"
#include "support/app/Journey.h"

namespace tramvik {

TEST(ConsistencyJourney, TheWalkReachesEveryPartInOrder) {
    const Journey game(ELikeABossPreset::PlayerLevel75);
    CTransportUserInfoDto state = game.Server().Player().state;
    // The collections filled here get one entry apiece, because the test later falsifies a value
    // inside their first element and an empty one would offer nothing to reach.
    state.Materials = {{EMaterialId::Coal, 1}};
    state.Factories = {{}};
    state.CustomPlayerData = {{}};
    state.Challenges.ActiveChallenges = {{}};
    // A building with a bonus allows a check two collections deep.
    state.City.Buildings = {{.CityBuildingId = ECityBuildingId::ClassicTownhouse, .Level = 1, .Bonuses = {{}}}};
    const CPlayerData data(state);
    // Returns a reference to the first mapped value, so the map must not be empty. Maps not filled
    // above have to come with entries from the preset.
    const auto first = [](auto& map) -> auto& { return map.Collection.begin()->second; };

    // The const of data does not extend to the parts it points to, so their values can be changed.
    // These three stay wrong for the rest of the test, and if the walk reached one of them, the
    // check right below would fail.
    data.City->CityHall.LastChangeTime.ServerValue = -1;
    data.WeekendMiniEvents->LeaderboardPoints.ServerValue = -1;
    data.StoryProgression->GetTask(EStoryProgressionTaskId::Region1_1).Progress.ServerValue = -1;
    EXPECT_TRUE(CPlayerDataProperties::ValidateObject(&data, false, true)) << "these are not visited";

    // Last part first: each new fault must hide the ones behind it.
    const auto spoil = [&](auto& serverValue, std::string_view member) {
        // The type is taken from the argument, so one lambda serves counts, times and other
        // values. The braces refuse to compile for a type that cannot hold the number.
        serverValue = std::remove_reference_t<decltype(serverValue)>{-12345};
        // The blank after the name ends the match there, so that "Xp" does not also accept a
        // longer member name beginning with the same letters.
        const std::string line = Format("Inconsistent player data on {0} ", member);
        const ExpectedErrors errors{line};
        EXPECT_FALSE(CPlayerDataProperties::ValidateObject(&data, false, true));
        // Exactly one line, although the faults of earlier calls are still in place: the walk must
        // end at the newest.
        EXPECT_EQ(errors.Count(), 1) << member;
    };
    // For a collection it is the item count reported by the server that is falsified, and the
    // error names the collection itself.
    spoil(data.TradeCenter->TradeOffers.ServerItemsCount, "TradeOffers");
    spoil(data.DailyRewards->TimeToClaimNextReward.ServerValue, "TimeToClaimNextReward");
    // The end time is optional, so emplace gives it a value first; without one there would be
    // nothing to falsify.
    spoil(data.LiveEvents->LeaderboardEndTime.emplace().ServerValue, "LeaderboardEndTime");
    spoil(data.League->Pass.LeaguePassPoints.ServerValue, "LeaguePassPoints");
    spoil(data.Hyperloop->NextAvailableTime.ServerValue, "NextAvailableTime");
    spoil(data.WasteContainers->ContainerRewards.ServerItemsCount, "ContainerRewards");
    // The story part is visited for this id, while the task progress set to -1 above is passed
    // over.
    spoil(data.StoryProgression->HighestCompletedStoryProgressionTaskId.ServerValue,
          "HighestCompletedStoryProgressionTaskId");
    spoil(data.WasteDumps->Rewards.ServerItemsCount, "Rewards");
    spoil(data.LuckyWheel->PerfectSpins.ServerValue, "PerfectSpins");
    spoil(data.WelcomeRewards->LastAvailableClaimDay.ServerValue, "LastAvailableClaimDay");
    spoil(data.StoreSortiment->SpecialOfferPacks.ServerItemsCount, "SpecialOfferPacks");
    spoil(data.TransportPass->SeasonEndTime.ServerValue, "SeasonEndTime");
    spoil(first(data.Challenges->ActiveChallenges)->ProgressPoints.ServerValue, "ProgressPoints");
    spoil(first(data.Ads->AdsDb)->RemainingUses.ServerValue, "RemainingUses");
    // Goes through a building to its bonus; the error names the innermost member, not the building
    // or the city.
    spoil(data.City->Buildings.Collection[0]->Bonuses.Collection[0]->EffectStrength.ServerValue, "EffectStrength");
    spoil(data.OwnedLandForSale->Lands.ServerItemsCount, "Lands");
    spoil(first(data.CustomData->Data).IntValue.ServerValue, "IntValue");
    spoil(first(data.Factories->Factories)->QueueSlots.ServerValue, "QueueSlots");
    spoil(data.Dispatchers->Dispatchers.Collection.at(0)->CompletionTime.ServerValue, "CompletionTime");
    spoil(first(data.Materials->MaterialsOwned)->Amount.ServerValue, "Amount");
    spoil(first(data.Vehicles->AllVehicles)->StarsCount.ServerValue, "StarsCount");
    // A balance has no member name of its own, so the error says "Value" whichever currency is
    // wrong.
    spoil(first(data.Currencies->Currencies).ServerValue, "Value");
    spoil(first(data.Contracts->AllContracts)->RemainingMaterialAmount.ServerValue, "RemainingMaterialAmount");
    spoil(data.Profile->WarehouseLevel.ServerValue, "WarehouseLevel");
    // Progress comes first in the walk, so this fault has to hide the 24 placed before it.
    spoil(data.Progress->Xp.ServerValue, "Xp");
}

} // namespace tramvik
