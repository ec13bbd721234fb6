#pragma once

#include "platform/base/Ref.h"
#include <memory>
#include <vector>

namespace tramvik {

class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;

/// Tells the menus when a league pass or a day refresh changes what the premium league contracts may do.
class CPlayerDataContractsLeaguePremiumEnabled final : public Trackable {
public:
    explicit CPlayerDataContractsLeaguePremiumEnabled(CPlayerDataManagerFacade& managers);

    /// For as long as it lives.
    void SubscribeToEvents();

private:
    using Contracts = std::vector<std::shared_ptr<CPlayerDataContractDecorator>>;

    Contracts GetPremiumLeagueContracts() const;
    void OnPremiumLeaguePassEnabled(bool isEnabled, bool isExtra);
    void NotifyPremiumLeagueContracts();

    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
