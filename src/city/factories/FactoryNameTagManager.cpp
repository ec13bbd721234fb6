/*
 * Keeps one record for each spawned factory and shows a tag from it while tags are enabled.
 * Spawning adds the record, enabling shows the tags that are missing, and disabling releases the
 * tags but keeps the records, so they can come back later. Shown tags get new progress and time on
 * each update, while the material icons are rebuilt when a tag first appears or the factory's
 * state changes. `Construct` has to come before `Init`, which subscribes to the factories manager.
 */
#include "city/factories/FactoryNameTagManager.h"

#include "engine/logging/Debug.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "protocol/ids/MaterialId.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

void CFactoryNameTagManager::Construct(CPlayerDataFactoriesManager& factories, CUiNameTagManagerCity& tags) {
    factoriesManager = factories;
    nameTagManager = tags;
}

void CFactoryNameTagManager::Init() {
    factoriesManager->OnFactorySpawned += Bind(this, &CFactoryNameTagManager::OnFactorySpawned);
    factoriesManager->OnFactoryStateChange +=
        Bind(this, [this](CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype&) {
            OnFactoryStateChange(factory);
        });
}

void CFactoryNameTagManager::OnFactorySpawned(CPlayerDataFactoryDecorator& factory, Vec3 position) {
    // A second spawn of the same factory is logged and ignored, so the first position and its tag
    // stay in place.
    if (!factoryData.TryAdd(factory.BuildingId(), {position})) {
        CDebug::LogError(Format("Factory {0} is already present", factory.BuildingId()));
    } else if (isEnabled) {
        // Goes over all records, but those with a tag are skipped, so in effect only the new
        // factory gets one.
        EnableNameTags();
    }
}

void CFactoryNameTagManager::EnableNameTags() {
    isEnabled = true;
    for (auto& [id, record] : factoryData) {
        if (!record.NameTag.IsShown()) {
            ShowNameTag(id, record, true);
            // Raised after the tag is shown, so a listener can already ask for its rectangle. It
            // is raised again when tags return after being disabled.
            OnNameTagFactorySpawned.Invoke(id);
        }
    }
}

void CFactoryNameTagManager::DisableNameTags() {
    // Cleared so that a factory that spawns while tags are off gets a record but no tag until they
    // are enabled.
    isEnabled = false;
    for (auto& [id, record] : factoryData) {
        record.NameTag.Release();
    }
}

RectTransform* CFactoryNameTagManager::GetNameTagTutorialRectTransform(EFactoryBuildingId factory) const {
    const CFactoryData* record = factoryData.Find(factory);
    return record ? record->NameTag.Rectangle() : nullptr;
}

void CFactoryNameTagManager::Update() {
    for (auto& [id, record] : factoryData) {
        if (record.NameTag.IsShown()) {
            // Progress and remaining time run on without an event, so they are read each time. The
            // icons are left out because they follow state changes, and rebuilding them here would
            // count the finished materials again on each update.
            ShowNameTag(id, record, false);
        }
    }
}

void CFactoryNameTagManager::OnFactoryStateChange(CPlayerDataFactoryDecorator& factory) {
    // A factory without a shown tag needs nothing here: the next `EnableNameTags` builds its icons
    // from the state at that time.
    if (CFactoryData* record = factoryData.Find(factory.BuildingId()); record && record->NameTag.IsShown()) {
        ShowNameTag(factory.BuildingId(), *record, true);
    }
}

void CFactoryNameTagManager::ShowNameTag(EFactoryBuildingId id, CFactoryData& record, bool withMaterials) {
    const CPlayerDataFactoryDecorator& factory = factoriesManager->GetOrAddFactory(id);
    CNameTagDataFactory data;
    if (withMaterials) {
        data.SetMaterialData(GetFactoryMaterials(factory));
    }
    data.SetFactoryBuildingId(id)
        .SetCompleteAmount(std::clamp(factory.MaterialMakeProgress(), 0.0f, 1.0f))
        .SetRemainingTime(std::max<std::int64_t>(0, factory.RemainingTime()))
        .SetBlockedProduction(factory.IsAnythingInQueue() && !factory.IsEnoughSpaceForFinishedMaterials())
        .SetWorldPosition(record.Position);
    record.NameTag.Show(*nameTagManager, ENameTagType::Factory, data);
}

std::vector<CFactoryMaterialData>
CFactoryNameTagManager::GetFactoryMaterials(const CPlayerDataFactoryDecorator& factory) {
    constexpr std::size_t mostIcons = 4;
    OrderedMap<EMaterialId, int> finished;
    for (const auto& unit : factory.MaterialsInFinalState()) {
        // Equal materials share one icon with a count: two units of one and one of another give
        // two icons, with 2 and 1.
        ++finished[unit->Id.LocalValue];
    }
    std::vector<CFactoryMaterialData> icons;
    if (factory.IsMaterialInProcess()) {
        // The material in process goes first so that the cut below cannot drop it. It keeps its
        // own icon even if finished units of the same material exist.
        icons.push_back({factory.MaterialInProcess()->Id.LocalValue, 1});
    }
    for (const auto& [material, count] : finished) {
        icons.push_back({material, count});
    }
    // Cuts the list and never lengthens it. One material in process and five finished kinds make
    // six icons, of which the first and three finished kinds remain.
    icons.resize(std::min(icons.size(), mostIcons));
    return icons;
}

} // namespace tramvik
