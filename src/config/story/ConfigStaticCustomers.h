/*
 * Describes a customer by opening region and story flag, and declares the table that is filled at
 * construction and only read after it.
 */
#pragma once

#include "platform/base/OrderedMap.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/Region.h"

#include <vector>

namespace tramvik {

struct CConfigStaticCustomer {
    // Compared by order with a contract's region, so ERegion must list the regions in opening
    // order.
    ERegion OpeningRegion = ERegion::None;
    bool IsStoryCustomer = false;
};

/// The characters who order contracts.
class CConfigStaticCustomers {
public:
    CConfigStaticCustomers();

    const CConfigStaticCustomer* GetCustomer(ECustomer id) const;
    std::vector<ECustomer> GetStoryCustomers() const;
    std::vector<ECustomer> GetNonStoryCustomers() const;

private:
    std::vector<ECustomer> GetCustomers(bool isStoryCustomer) const;

    OrderedMap<ECustomer, CConfigStaticCustomer> customers;
};

} // namespace tramvik
