#include "support/app/Windfall.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "sandbox/player/Records.h"
#include "sandbox/progress/Levels.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

/// Crates and vehicles of several kinds, up to three of them.
void QueueRewards(sandbox::CTurn& turn, Random& random) {
    using enum ERewardId;
    static constexpr ERewardId Spun[] = {ScrewBox, AdvancedScrewBox, SpecialItemBox, AdvancedVehicleBox};
    for (int left = random.Next(1, 4); left > 0; --left) {
        switch (random.Next(4)) {
        case 0:
            sandbox::Queue(
                turn, {.reward = Spun[random.Next(CountOf(Spun))], .product = EProductId::SpecialOffer_SmartGuyOffer});
            break;
        case 1:
            sandbox::Queue(turn, {.reward = VehicleBox});
            break;
        case 2:
            sandbox::QueueVehicle(turn, random.Next(2) == 0 ? EVehicleId::Petercar351 : EVehicleId::LX4Heavy,
                                  ERegion::Region1);
            break;
        default:
            sandbox::QueueDynamic(turn, {.reward = VehicleBox, .product = EProductId::NullProductToSpin});
        }
    }
}

void GiveMoneyAndTools(sandbox::SPlayer& player, Random& random) {
    Give(player, {ECurrency::HardCurrency, random.Next(3) == 0 ? 5 : 20'000});
    Give(player, {ECurrency::SoftCurrency, random.Next(3) == 0 ? 50 : 5'000'000});
    Give(player, {ECurrency::SoftKey, random.Next(200)});
    Give(player, {ECurrency::HardKey, random.Next(200)});
    for (const ECurrency tool :
         {ECurrency::EventToken, ECurrency::MiniGameSafesHammer, ECurrency::MiniGameSafesLightning,
          ECurrency::MiniGameSafesBomb, ECurrency::MiniGameSafesDrill, ECurrency::MiniGameMiningPickaxe,
          ECurrency::MiniGameMiningDynamite, ECurrency::MiniGameMiningDrill}) {
        Give(player, {tool, random.Next(tool == ECurrency::MiniGameMiningPickaxe ? 300 : 60)});
    }
}

/// Some lack little, and some stories are at their last task.
void BringContractsForward(sandbox::SPlayer& player, Random& random) {
    for (CContractItemDto& contract : player.state.Contracts.Contracts) {
        // It would be finished before the vehicle gets there.
        if (sandbox::FindBy(player.state.Dispatchers, &CDispatcherItemDto::ContractId, contract.Id)) {
            continue;
        }
        if (random.Next(3) == 0) {
            contract.RemainingMaterialAmount = std::min(contract.RemainingMaterialAmount, 2);
            Give(player, {contract.MaterialToTransport, 30});
        }
        const EStoryContract story = contract.ContractStoryContext.Story;
        if (story != EStoryContract::None && random.Next(4) == 0) {
            contract.ContractStoryContext.ActualTask =
                CConfigStatic::StoryContracts().GetStoryContract(story)->GetLastTask();
            contract.RemainingMaterialAmount = 0;
        }
    }
}

} // namespace

void GiveWindfall(sandbox::SPlayer& player, std::int64_t now, Random& random) {
    sandbox::CTurn turn(player, now, {.develop = true});
    GiveMoneyAndTools(player, random);
    // Nobody gets far without the story that opens the city, where lessons wait.
    const bool isBeginner =
        !Contains(player.state.StoryContracts.CompletedContracts, EStoryContract::Region1_NuclearPlantAccident);
    if (!isBeginner && turn.Level() == turn.SeenLevel()) {
        sandbox::GiveXp(turn, CConfigStatic::Profile().GetXpNeededForNextLevel(turn.Level()));
    }
    for (CMaterialItemDto& stock : player.state.Materials) {
        // The first lessons need what they gave.
        stock.Amount = random.Next(2) == 0 && !isBeginner ? stock.Amount / 4 : stock.Amount + 20;
    }
    BringContractsForward(player, random);
    for (CVehicleItemDto& vehicle : player.state.Vehicles.Vehicles) {
        if (vehicle.IsOwned && turn.Level() > 30 && random.Next(30) == 0) {
            vehicle.Reliability = 0;
        }
    }
    if (random.Next(3) == 0) {
        QueueRewards(turn, random);
    }
}

void RestoreFirstTimes(sandbox::SPlayer& player, Random& random) {
    /// These lessons come so early that nobody has them ahead later on.
    constexpr int LastLevelOfBeginners = 12;
    const int level = player.state.Progress.Level;
    CTutorialStatesDto& lessons = player.state.Progress.TutorialStates;
    const auto restore = [&](auto& lesson, bool isPossible = true) {
        if (isPossible && random.Next(3) == 0) {
            lesson = {};
        }
    };
    restore(lessons.TutorialStateStateVehicle, level < LastLevelOfBeginners);
    restore(lessons.TutorialStateTransportPass, level < LastLevelOfBeginners);
    restore(lessons.TutorialStateLeagues);
    restore(lessons.TutorialStateSafes);
    restore(lessons.TutorialStateMining);
    restore(lessons.TutorialStateDeliveryNegotiation);
    restore(lessons.TutorialStateCargoTerminal, level < CConfigStaticCargoTerminal::UnlockLevel);
    if (random.Next(3) == 0) {
        player.state.DailyRewards = {.ClaimedDay = -1, .LastAvailableClaimDay = 1};
    }
}

} // namespace tramvik
