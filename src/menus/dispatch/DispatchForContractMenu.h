#pragma once

#include "menus/dispatch/DispatchMenuBase.h"
#include "playerdata/contracts/ContractObservers.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/VehicleId.h"
#include "services/analytics/TutorialContractAnalytics.h"

namespace tramvik {

class CContractsMenuItem;
class CMenuBase;
class CMenuManagerBase;
class CPlayerDataContractDecorator;
class GameObject;
class RectTransform;

/// Sends material from the warehouse to one contract, and claims its reward once all has arrived.
class CDispatchForContractMenu final : public CDispatchMenuBaseBase, public IContractRemoved {
public:
    static CDispatchForContractMenu& Build(GameObject& root);

    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void SetMenuData(EVehicleId changedVehicle, bool updateMaterialFromWarehouse) override;

    const std::string& TargetId() const;
    /// Of the card on show; empty and `None` while the menu is closed.
    std::string ActualContractId() const;
    EStoryContract ActualStoryContractId() const;
    RectTransform& GetMoreMaterialsButton() const;
    RectTransform& MaterialForContractRect() const;

    void OnContractComplete();

private:
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    bool CanRefreshActiveMenuOnWorldReEntered() const override;
    void ShowMaterialFromWarehouse() override;

    void TryShowPlayerHint(const CPlayerDataContractDecorator& contract, bool materialFullyTransported);
    void TrySendQuickOfferTrigger();
    void OnPremiumLeagueContractChanged(CPlayerDataContractDecorator& contract, EPremiumContractChangeState);
    void OnContractRemoved(CPlayerDataContractDecorator& contract) override;
    void Leave();

    Ref<CContractsMenuItem> contractMenuItem;
    CTutorialContractCompletedMenuSeenAnalytics tutorialAnalytics;
    /// Until the menu has closed: its contract was claimed or taken away.
    bool isContractGone = false;
};

} // namespace tramvik
