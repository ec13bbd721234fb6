#include "ui/hud/toasts/UiToastFactory.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "ui/hud/toasts/UiToastManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"

namespace tramvik {

CToastDataFactory& CToastDataFactory::SetFactoryBuilding(CPlayerDataFactoryDecorator& factory) {
    FactoryBuilding = factory;
    return *this;
}

CToastDataFactory& CToastDataFactory::SetMaterial(const SFactoryMaterial& batch, int count) {
    Material = batch;
    Count = count;
    return *this;
}

void CUiToastFactory::UpdateData(const CToastDataBase& data) {
    const auto& batch = dynamic_cast<const CToastDataFactory&>(data);
    factory = batch.FactoryBuilding;
    material = batch.Material;
    icon->SetSprite(SpriteOf(factory->BuildingId()));
    materialIcon->SetSprite(SpriteOf(material.Id));
    materialText->SetText(Format("{0}x", batch.Count));
}

bool CUiToastFactory::IsOutdated() const {
    return !factory->GetFactoryMaterial(material.Guid);
}

void CUiToastFactory::OnButtonClick() {
    CGameModeManager& modes = *manager->GameModeManager;
    if (modes.ActiveGameMode() == EGameMode::City) {
        manager->MenuManagerCity->OpenFactoryMenu(factory->BuildingId(), material.Id, EFactoryOpenSource::Toast);
    } else {
        modes.LoadGameMode(EGameMode::City, std::make_shared<CGameModeDataCity>()
                                                ->SetFactory(factory->BuildingId())
                                                ->SetFactoryMaterial(material.Id)
                                                ->SetFactorySource(EFactoryOpenSource::Toast));
    }
    CUiToastBase::OnButtonClick();
}

void CUiToastSpawner::Construct(CPlayerDataFactoriesManager& factories) {
    factoriesManager = factories;
}

void CUiToastSpawner::Init(CUiToastManager& toasts) {
    toastManager = toasts;
    factoriesManager->OnFactoryStateChange += Bind(this, &CUiToastSpawner::OnFactoryStateChange);
}

void CUiToastSpawner::OnFactoryStateChange(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before) {
    const Ref<CMenuManagerCity>& cityMenus = toastManager->MenuManagerCity;
    const bool isOnTime = std::abs(CBaseGameShortcut::EpochTime() - before.CompletionTime) < FactorySpeedUpSync;
    if (!isOnTime || (cityMenus && cityMenus->IsMenuActive(ECityMenuId::Factories))) {
        return;
    }
    const auto& finished = factory.MaterialsInFinalState();
    for (auto unit = finished.rbegin(); unit != finished.rend(); ++unit) {
        const SFactoryMaterial batch = (*unit)->GetPrototype();
        if (!Contains(before.MaterialsInFinalState, batch)) {
            const int count =
                RequireRow(CConfigStatic::Factories().GetFactory(factory.BuildingId()), factory.BuildingId())
                    .GetFactoryMaterial(batch.Id)
                    ->Amount;
            toastManager->SpawnToast(EToastType::Factory,
                                     CToastDataFactory().SetFactoryBuilding(factory).SetMaterial(batch, count));
        }
    }
}

} // namespace tramvik
