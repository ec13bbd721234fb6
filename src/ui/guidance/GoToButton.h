#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToData.h"

namespace tramvik {

class CAbTestingAdjustableButton;

enum class EChallengeId : int;

/// Leads to where something that the player lacks can be had.
class CGoToButton final : public UiComponent {
public:
    static CGoToButton& Build(GameObject& root);

    void SetGoTo(ECurrency currency, int currencyAmount, const CGoToSource& source);
    void SetGoTo(EMaterialId material, int amount, int totalAmount, const CGoToSource& source);
    void SetGoTo(EChallengeId challengeId, EGoToSource source);
    /// To its repair.
    void SetGoTo(EVehicleId vehicle);
    void SetGoTo(ECityBuildingId building, const CGoToSource& source, CGoToBuilding::EBuildingFlag flag = {});
    void SetGoToContracts(EContractType contractType, const CGoToSource& source);
    /// For a request that names a place, such as a building or the contracts.
    void SetGoToPlace(GoToDataPtr request, const std::optional<CGoToSource>& source);

    /// The look for a place has a magnifying glass.
    void SetButtonVariant(bool isFind);
    /// 0 is the look of finding, 1 the plain one, 2 that of a repair that can be paid.
    void SetBgImage(int index);
    void SetActive(bool state);
    /// Hides the button where the player already is at the place that it leads to.
    void BlockGoTo(bool state) { SetActive(!state); }
    void GoTo();

private:
    Ref<CAbTestingAdjustableButton> abTestingAdjustableButton;
    GoToDataPtr goToData;
    std::optional<CGoToSource> goToSource;
};

} // namespace tramvik
