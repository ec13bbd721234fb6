#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToContracts.h"

namespace tramvik {

class CContractsMenu;

/// Opens the contracts menu on the right tab, and points at what is to be done there.
class CGoToHandlerContracts final : public CGoToHandler<CGoToContracts> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    /// False when it has refused the request.
    bool TryProcessSpecificContract(CGoToContracts& request);
    void ProcessDiscard();
    void ProcessAnyContract(const CGoToContracts& request);
    void ProcessType(const CGoToContracts& request, EContractType type);
    void OpenContractsMenu(EContractType type);
    Routine ShowRequiredXp();
    CContractsMenu& Menu() const;
};

} // namespace tramvik
