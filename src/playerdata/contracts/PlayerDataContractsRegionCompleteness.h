#pragma once

#include "platform/base/OrderedMap.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CPlayerDataContractsManager;

/// The share of each region's stories that the player has finished.
class CPlayerDataContractsRegionCompleteness {
public:
    struct CRegionStoryCompleteness {
        /// A region without stories stays at 0.
        static CRegionStoryCompleteness Of(int finishedStories, int allStories);

        bool IsRegionComplete() const;
        void AddNewCompletedStoryContract();

        float RegionCompleteness = 0.0f;
        float SingleContractPortion = 0.0f;
    };

    CPlayerDataContractsRegionCompleteness() = default;
    explicit CPlayerDataContractsRegionCompleteness(const CPlayerDataContractsManager& contractsManager);

    void SetContractFinished(ERegion region);
    bool IsRegionStoryComplete(ERegion region) const;
    float GetRegionCompleteness(ERegion region) const;

private:
    OrderedMap<ERegion, CRegionStoryCompleteness> completenessDb;
};

} // namespace tramvik
