#include "playerdata/contracts/PlayerDataContractsRegionCompleteness.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"

namespace tramvik {

CPlayerDataContractsRegionCompleteness::CRegionStoryCompleteness
CPlayerDataContractsRegionCompleteness::CRegionStoryCompleteness::Of(int finishedStories, int allStories) {
    const float portion = allStories > 0 ? 1.0f / static_cast<float>(allStories) : 0.0f;
    return {.RegionCompleteness = portion * static_cast<float>(finishedStories), .SingleContractPortion = portion};
}

bool CPlayerDataContractsRegionCompleteness::CRegionStoryCompleteness::IsRegionComplete() const {
    return CMath::Approx1(RegionCompleteness);
}

void CPlayerDataContractsRegionCompleteness::CRegionStoryCompleteness::AddNewCompletedStoryContract() {
    RegionCompleteness = CMath::Clamp01(RegionCompleteness + SingleContractPortion);
}

CPlayerDataContractsRegionCompleteness::CPlayerDataContractsRegionCompleteness(
    const CPlayerDataContractsManager& contractsManager) {
    for (const CConfigStaticRegionItem& region : CConfigStatic::Regions().GetAllRegions()) {
        const auto stories = CConfigStatic::StoryContracts().GetContractsFromRegion(region.Region);
        const auto finished = std::ranges::count_if(
            stories, [&](const auto* story) { return contractsManager.IsStoryContractFinished(story->StoryContract); });
        completenessDb.Add(region.Region, CRegionStoryCompleteness::Of(static_cast<int>(finished), CountOf(stories)));
    }
}

void CPlayerDataContractsRegionCompleteness::SetContractFinished(ERegion region) {
    completenessDb[region].AddNewCompletedStoryContract();
}

bool CPlayerDataContractsRegionCompleteness::IsRegionStoryComplete(ERegion region) const {
    return completenessDb.GetOr(region).IsRegionComplete();
}

float CPlayerDataContractsRegionCompleteness::GetRegionCompleteness(ERegion region) const {
    return completenessDb.GetOr(region).RegionCompleteness;
}

} // namespace tramvik
