/*
 * Answers lookups over the contract positions. The list queries build on one another: all rows of
 * a region, then those of one contract type reversed, then the same for a run of regions. They
 * return pointers to the stored items, so the results hold only as long as this object and its map
 * stay as they are.
 */
#include "config/contracts/ConfigStaticContractsPositions.h"

#include <algorithm>

namespace tramvik {

auto CConfigStaticContractsPositions::GetContractPosition(EContractPosition position) const -> const Item* {
    // The premium position has to be compared by hand because it is a constant outside the map.
    return position == PremiumLeaguePosition.Position ? &PremiumLeaguePosition : allContractsPositions.Find(position);
}

int CConfigStaticContractsPositions::GetContractPositionsCount() const {
    return allContractsPositions.Count();
}

auto CConfigStaticContractsPositions::GetAllContractPositions(ERegion region) const -> std::vector<const Item*> {
    std::vector<const Item*> items;
    for (const auto& [position, item] : allContractsPositions) {
        if (item.Region == region) {
            items.push_back(&item);
        }
    }
    return items;
}

auto CConfigStaticContractsPositions::GetContractsInRegion(ERegion region, EContractType contractType) const
    -> std::vector<const Item*> {
    std::vector<const Item*> items = GetAllContractPositions(region);
    std::erase_if(items, [&](const Item* item) { return item->ContractType != contractType; });
    std::ranges::reverse(items);
    return items;
}

auto CConfigStaticContractsPositions::GetContractsUpToRegion(ERegion region, EContractType contractType) const
    -> std::vector<const Item*> {
    std::vector<const Item*> items;
    for (const ERegion candidate : EnumValues<ERegion>()) {
        // Relies on the regions' numeric order: Region3 takes in Region1 and Region2 as well. The
        // reversal applies within each region, not across the joined list.
        if (candidate <= region) {
            const auto inRegion = GetContractsInRegion(candidate, contractType);
            items.insert(items.end(), inRegion.begin(), inRegion.end());
        }
    }
    return items;
}

} // namespace tramvik
