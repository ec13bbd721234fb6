#include "world/story/StoryContractsManager.h"

#include "world/story/StoryContractController.h"

namespace tramvik {

void CRegionStoryContractsManager::Initialize() {
    for (const auto& site : storyContracts) {
        site->Init();
    }
}

void CRegionStoryContractsManager::Dispose() {
    for (const auto& site : storyContracts) {
        site->Dispose();
    }
}

void CStoryContractsManager::AddStoryContracts(const std::vector<Ref<CStoryContractController>>& sites) {
    contracts.insert(contracts.end(), sites.begin(), sites.end());
}

void CStoryContractsManager::OnContractClick(const std::string& contractId, bool isClickedFromContractMenu,
                                             bool gameModeChanged) {
    for (const auto& site : contracts) {
        if (site->StoryContractId() == contractId) {
            site->OnContractClicked(isClickedFromContractMenu, gameModeChanged);
            return;
        }
    }
}

} // namespace tramvik
