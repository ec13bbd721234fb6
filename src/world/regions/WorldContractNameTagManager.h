#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "playerdata/contracts/ContractObservers.h"
#include "ui/tags/NameTagData.h"

namespace tramvik {

class CContractsPositionsManager;
class CHintArrowController;
class CMenuManagerWorld;
class CPlayerDataContractsManager;
class CPlayerDataDispatcherDecorator;
class CPlayerDataDispatchersManager;
class CRegionManager;
class CUiNameTagContract;
class CUiNameTagManagerWorld;
class RectTransform;
struct CContractDataPrototype;
struct CDispatcherItemPrototype;

enum class EPremiumContractChangeState : int;

/// Keeps one name tag over each available contract of the regions that are shown.
class CWorldContractNameTagManager final : public Component,
                                           public IContractAdded,
                                           public IContractRemoved,
                                           public IContractMaterialChanged,
                                           public IContractUnlocked,
                                           public IContractFullyTransported,
                                           public IContractIsAvailable {
public:
    void Construct(CUiNameTagManagerWorld& nameTags, CRegionManager& regions, CContractsPositionsManager& positions,
                   CPlayerDataContractsManager& contracts, CPlayerDataDispatchersManager& dispatchers,
                   CMenuManagerWorld& worldMenus, CHintArrowController& hintArrows);
    void Init();

    void SpawnNameTags();
    /// Forgets the tags, which their manager has just released.
    void OnWorldGameModeDisabled();

    /// Null for a contract without a tag.
    RectTransform* GetNameTagTutorialRectTransform(const std::string& contractId) const;
    void PulseContractNameTag(const std::string& contractId);

    void OnContractAdded(const std::string& contractId, const std::string&) override { SpawnNameTag(contractId); }
    void OnContractIsAvailable(const std::string& contractId) override;
    void OnContractRemoved(CPlayerDataContractDecorator& contract) override;
    void OnContractMaterialChanged(const std::string& contractId, int) override { UpdateNameTag(contractId); }
    void OnContractUnlocked(const std::string& contractId) override { UpdateNameTag(contractId); }
    void OnContractFullyTransported(const std::string& contractId) override { UpdateNameTag(contractId); }

private:
    using Contract = CPlayerDataContractDecorator;

    void OnDestroy() override;
    /// Keeps the tags of contracts that are delivered to one place side by side.
    void LateUpdate() override;
    void OnContractChanged(Contract& contract, const CContractDataPrototype& before);
    void OnPremiumLeagueContractChange(Contract& contract, EPremiumContractChangeState);
    void OnDispatcherChanged(CPlayerDataDispatcherDecorator& dispatcher, const CDispatcherItemPrototype& before);

    void SpawnNameTag(const std::string& contractId);
    void UpdateNameTags();
    void UpdateNameTag(const std::string& contractId);
    void ReleaseNameTag(const std::string& contractId);
    void FindSharedSites();
    CUiNameTagContract* FindNameTag(const std::string& contractId) const;

    CNameTagDataContract GetNameTagContractData(const Contract& contract) const;
    ENameTagContractState GetContractState(const Contract& contract) const;
    Vec3 GetContractPosition(const Contract& contract) const;

    OrderedMap<std::string, int> contractNameTags;
    /// More than one at each.
    std::vector<std::vector<Ref<CUiNameTagContract>>> sharedSites;
    bool areSitesKnown = false;
    Ref<CUiNameTagManagerWorld> nameTagManager;
    Ref<CRegionManager> regionManager;
    Ref<CContractsPositionsManager> contractPositionManager;
    Ref<CPlayerDataContractsManager> playerDataContractManager;
    Ref<CPlayerDataDispatchersManager> playerDataDispatchersManager;
    Ref<CMenuManagerWorld> menuManagerWorld;
    Ref<CHintArrowController> hintArrowController;
};

} // namespace tramvik
