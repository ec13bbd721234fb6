#pragma once

#include "platform/base/OrderedMap.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"

#include <vector>

namespace tramvik {

/// A place on the world map where contracts are delivered.
struct CConfigStaticContractPositionItem {
    EContractPosition Position = EContractPosition::None;
    ERegion Region = ERegion::None; ///< delivering vehicles must belong to it
    ETransportType AcceptedTransport = ETransportType::None;
    EContractType ContractType = EContractType::None;
};

/// All contract positions.
class CConfigStaticContractsPositions {
public:
    using Item = CConfigStaticContractPositionItem;

    /// Found by GetContractPosition, but in none of the lists and not counted.
    static constexpr Item PremiumLeaguePosition{EContractPosition::Region2_LeaguePremiumPosition, ERegion::Region2,
                                                ETransportType::Sea | ETransportType::Air, EContractType::League};

    CConfigStaticContractsPositions();

    const Item* GetContractPosition(EContractPosition position) const;
    int GetContractPositionsCount() const;
    /// In row order.
    std::vector<const Item*> GetAllContractPositions(ERegion region) const;
    /// Last row first.
    std::vector<const Item*> GetContractsInRegion(ERegion region, EContractType contractType) const;
    std::vector<const Item*> GetContractsUpToRegion(ERegion region, EContractType contractType) const;

private:
    OrderedMap<EContractPosition, Item> allContractsPositions;
};

} // namespace tramvik
