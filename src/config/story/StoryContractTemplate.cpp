#include "config/story/StoryContractTemplate.h"

#include "protocol/contracts/ContractsDto.h"

namespace tramvik {

CContractItemDto CStoryContractTemplate::ToContract() const {
    return {
        .Id = Id,
        .Type = Type,
        .Customer = Customer,
        .Rarity = Rarity,
        .Region = Region,
        .MaterialToTransport = MaterialToTransport,
        .InitialMaterialAmount = InitialMaterialAmount,
        .RemainingMaterialAmount = InitialMaterialAmount,
        .TravelTime = TravelTime,
        .Rewards = {.Xp = Rewards.Xp, .Rewards = Rewards.Currencies, .Materials = Rewards.Materials},
        .ContractPosition = ContractPosition,
        .ContractStoryContext = {.Story = ContractStoryContext.Story, .ActualTask = ContractStoryContext.ActualTask},
    };
}

} // namespace tramvik
