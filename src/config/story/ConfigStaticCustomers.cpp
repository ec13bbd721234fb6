/*
 * Fills a fixed customer table at construction and answers lookups from it; both public list
 * getters share GetCustomers, which filters by the story flag.
 */
#include "config/story/ConfigStaticCustomers.h"

namespace tramvik {

CConfigStaticCustomers::CConfigStaticCustomers() {
    using enum ECustomer;
    for (const ECustomer id : {Foreman, Naturalist, Scientist, Senator}) {
        customers.Add(id, {.OpeningRegion = ERegion::Region1, .IsStoryCustomer = true});
    }
    // These four open one region later, so ValidateCustomerRegion logs a Region1 story contract
    // that names, say, Merchant.
    for (const ECustomer id : {AgentSmith, Bob, Merchant, Showman}) {
        customers.Add(id, {.OpeningRegion = ERegion::Region2, .IsStoryCustomer = true});
    }
    for (const ECustomer id :
         {Contractor01, Contractor02, Contractor03, Contractor04, Contractor05, Contractor06, Contractor07}) {
        customers.Add(id, {.OpeningRegion = ERegion::Region1, .IsStoryCustomer = false});
    }
}

// Null for an id without a row. The pointer aims into the table, so it lives no longer than this
// object.
const CConfigStaticCustomer* CConfigStaticCustomers::GetCustomer(ECustomer id) const {
    return customers.Find(id);
}

std::vector<ECustomer> CConfigStaticCustomers::GetStoryCustomers() const {
    return GetCustomers(true);
}

std::vector<ECustomer> CConfigStaticCustomers::GetNonStoryCustomers() const {
    return GetCustomers(false);
}

std::vector<ECustomer> CConfigStaticCustomers::GetCustomers(bool isStoryCustomer) const {
    std::vector<ECustomer> ids;
    for (const auto& [id, customer] : customers) {
        if (customer.IsStoryCustomer == isStoryCustomer) {
            ids.push_back(id);
        }
    }
    return ids;
}

} // namespace tramvik
