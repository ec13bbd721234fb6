#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "playerdata/factories/PlayerDataFactories.h"

#include <vector>

namespace tramvik {

class CPlayerDataFactoriesManager;
class CPulseController;
class Label;

/// A finished batch that can be collected on the spot.
class CNeedMoreResourcesMenuCollectFactoryProduceItem final : public UiComponent, public IMenuPartCloseStart {
public:
    static CNeedMoreResourcesMenuCollectFactoryProduceItem& Build(GameObject& root);

    void Construct(CPlayerDataFactoriesManager& factories, CPulseController& pulses);
    void SetData(EFactoryBuildingId factory, const SFactoryMaterial& unit);
    void OnMenuCloseStart() override { Object().SetActive(false); }

    /// Runs whatever came of the tap.
    Action<> onClaimDone;

private:
    void Claim();

    Ref<CPlayerDataFactoriesManager> factoriesManager;
    Ref<CPulseController> pulseController;
    EFactoryBuildingId factoryId{};
    SFactoryMaterial targetMaterial;
};

/// The batches of a missing material that wait in the factories, or whether any is on its way.
class CNeedMoreResourcesMenuFactoryProduceContent final : public UiComponent {
public:
    static CNeedMoreResourcesMenuFactoryProduceContent& Build(GameObject& root);

    void Construct(CPlayerDataFactoriesManager& factories);
    void Init(const Action<>& onClaimDone);
    void TryShow(EMaterialId material);
    void Hide() { Object().SetActive(false); }

private:
    Ref<CPlayerDataFactoriesManager> factoriesManager;
    Ref<Label> infoText;
    std::vector<Ref<CNeedMoreResourcesMenuCollectFactoryProduceItem>> collectItems;
};

} // namespace tramvik
