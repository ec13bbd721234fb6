#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "protocol/ids/StoryContract.h"
#include "services/analytics/Funnels.h"

namespace tramvik {

class CPlayerDataContractDecorator;
class CPlayerDataMaterialsManager;

/// Reports the step of the first tutorial that an action on a story contract stands for.
class CTutorialContractEventsAnalyticsBase {
public:
    virtual ~CTutorialContractEventsAnalyticsBase() = default;

    virtual void ProcessContract(const CPlayerDataContractDecorator* contract);

protected:
    using Steps = OrderedMap<EStoryContract, EFirstTimeGameProgress2>;

    explicit CTutorialContractEventsAnalyticsBase(Steps steps) : contractsWhichTriggerEvents(std::move(steps)) {}

private:
    Steps contractsWhichTriggerEvents;
};

/// For a click on a contract.
class CTutorialContractClickAnalytics final : public CTutorialContractEventsAnalyticsBase {
public:
    explicit CTutorialContractClickAnalytics(CPlayerDataMaterialsManager& materialsManager);

    void ProcessContract(const CPlayerDataContractDecorator* contract) override;

private:
    Ref<CPlayerDataMaterialsManager> materials;
};

/// For the choice of a vehicle in the dispatch menu.
class CTutorialVehicleSendAnalytics final : public CTutorialContractEventsAnalyticsBase {
public:
    CTutorialVehicleSendAnalytics();
};

/// For the confirmation of that choice.
class CTutorialVehicleSendConfirmAnalytics final : public CTutorialContractEventsAnalyticsBase {
public:
    CTutorialVehicleSendConfirmAnalytics();
};

/// For the contract-completed menu being seen.
class CTutorialContractCompletedMenuSeenAnalytics final : public CTutorialContractEventsAnalyticsBase {
public:
    CTutorialContractCompletedMenuSeenAnalytics();
};

/// For the claim of a contract's reward.
class CTutorialContractClaimAnalytics final : public CTutorialContractEventsAnalyticsBase {
public:
    CTutorialContractClaimAnalytics();
};

} // namespace tramvik
