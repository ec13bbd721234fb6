#pragma once

#include "engine/pools/SimplePoolable.h"
#include "engine/sheetparticles/UiSheetParticleModule.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

/// A module for one flight of a material, whose particles show an evolution item's stars.
class CUiSheetParticleModulePooled final : public CUiSheetParticleModule, public ISimplePoolable {
public:
    static CUiSheetParticleModulePooled& Build(GameObject& root, bool forSpecialItems);

    using CUiSheetParticleModule::CUiSheetParticleModule;

    void Enable() override;
    void Disable(Action<> onComplete) override;
    void SetSpecialItem(EMaterialId material);

    int StarCount = 0;

private:
    CUiSheetParticle& CreateParticle() override;

    bool showsStars = false;
};

} // namespace tramvik
