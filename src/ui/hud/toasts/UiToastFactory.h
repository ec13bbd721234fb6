#pragma once

#include "playerdata/factories/PlayerDataFactories.h"
#include "ui/hud/toasts/UiToastBase.h"

namespace tramvik {

class CPlayerDataFactoriesManager;
class CPlayerDataFactoryDecorator;
class CUiToastManager;
class Image;
class Label;

struct CToastDataFactory final : CToastDataBase {
    CToastDataFactory& SetFactoryBuilding(CPlayerDataFactoryDecorator& factory);
    CToastDataFactory& SetMaterial(const SFactoryMaterial& batch, int count);

    Ref<CPlayerDataFactoryDecorator> FactoryBuilding;
    SFactoryMaterial Material;
    int Count = 0;
};

/// Says that a factory has made something, and leads there.
class CUiToastFactory final : public CUiToastBase {
public:
    static CUiToastFactory& Build(GameObject& root);

    EToastType Type() const override { return EToastType::Factory; }
    void UpdateData(const CToastDataBase& data) override;
    bool IsOutdated() const override;
    void OnButtonClick() override;

private:
    Ref<Image> materialIcon;
    Ref<Label> materialText;
    Ref<CPlayerDataFactoryDecorator> factory;
    SFactoryMaterial material;
};

/// Asks for a toast whenever a factory finishes a batch on time.
class CUiToastSpawner final : public Component {
public:
    /// A batch that ends further than this from its time was sped up, or ended while the player was away.
    static constexpr int FactorySpeedUpSync = 10;

    void Construct(CPlayerDataFactoriesManager& factories);
    void Init(CUiToastManager& toasts);

private:
    void OnFactoryStateChange(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before);

    Ref<CUiToastManager> toastManager;
    Ref<CPlayerDataFactoriesManager> factoriesManager;
};

} // namespace tramvik
