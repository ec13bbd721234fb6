#pragma once

#include <string>

namespace tramvik {

class CPlayerDataContractDecorator;

/// An observer of the contracts manager. It inherits the interfaces of the changes that it wants to hear of, and is
/// also a `Trackable`.
class IContractsBase {
public:
    virtual ~IContractsBase() = default;
};

class IContractAdded : public virtual IContractsBase {
public:
    /// `replacedContractId` is empty when the contract takes no other's place.
    virtual void OnContractAdded(const std::string& contractId, const std::string& replacedContractId) = 0;
};

class IContractRemoved : public virtual IContractsBase {
public:
    virtual void OnContractRemoved(CPlayerDataContractDecorator& contract) = 0;
};

class IContractFinished : public virtual IContractsBase {
public:
    virtual void OnContractFinished(CPlayerDataContractDecorator& contract) = 0;
};

class IContractMaterialChanged : public virtual IContractsBase {
public:
    /// `materialCarried` is all that has been dispatched so far.
    virtual void OnContractMaterialChanged(const std::string& contractId, int materialCarried) = 0;
};

class IContractFullyTransported : public virtual IContractsBase {
public:
    virtual void OnContractFullyTransported(const std::string& contractId) = 0;
};

class IContractUnlocked : public virtual IContractsBase {
public:
    virtual void OnContractUnlocked(const std::string& contractId) = 0;
};

class IContractIsAvailable : public virtual IContractsBase {
public:
    virtual void OnContractIsAvailable(const std::string& contractId) = 0;
};

} // namespace tramvik
