#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/base/Trackable.h"
#include "protocol/ids/InAppPrice.h"

#include <optional>
#include <string>
#include <vector>

namespace tramvik {

struct CInAppProductDto;

/// The store product behind each price tier, as the server names them at every connection.
class CInAppPricer : public Trackable {
public:
    /// The first entry of a tier wins.
    void AddPrices(const std::vector<CInAppProductDto>& prices);
    /// The tier's store product id. Logs a tier that the server did not send.
    std::optional<std::string> GetPrice(EInAppPrice id) const;

private:
    OrderedMap<EInAppPrice, std::string> inApps;
};

} // namespace tramvik
