/*
 * Keeps one scene for each factory and decides when the shown one starts, runs on or rests.
 * SetActiveFactory swaps the scenes, OnFactoryChanged clears the scene when the order at the head
 * is no longer the one in materialInProduction, and SetMaterialInProduction starts it for a new
 * order. Apart from the menu's opening and closing, what reaches the active scene relies on an
 * earlier SetActiveFactory.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBridge.h"

#include "core/assets/BundleManager.h"
#include "core/root/BaseGame.h"
#include "engine/logging/Debug.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"

#include <algorithm>

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationBridge::Init(const std::vector<EFactoryBuildingId>& availableFactories,
                                                     CUiMenuFactory& menu) {
    factoryMenu = menu;
    InitFactoryAnimations(availableFactories);
}

void CUiMenuFactoryMaterialMakeAnimationBridge::InitFactoryAnimations(
    const std::vector<EFactoryBuildingId>& availableFactories) {
    for (const EFactoryBuildingId id : availableFactories) {
        // Makes repeated calls harmless, so SetActiveFactory can ask for its factory each time,
        // whether or not Init has made the scene.
        if (animationsDb.contains(id)) {
            continue;
        }
        const auto entry = std::ranges::find(animations, id, &CFactoryAnimation::factoryId);
        if (entry == animations.end()) {
            CDebug::LogError(Format("{0} has no animation, so none is shown", id));
        } else if (auto* scene = CBaseGame::BundleManager().Instantiate<CUiMenuFactoryMaterialMakeAnimationBase>(
                       entry->animation, &Object(), EBundleCacheType::Persistent)) {
            // Hides the new scene and leaves it at rest until SetActiveFactory shows it.
            scene->Init();
            animationsDb[id] = scene;
        }
    }
}

std::vector<SBundleLink> CUiMenuFactoryMaterialMakeAnimationBridge::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    for (const CFactoryAnimation& entry : animations) {
        links.push_back(entry.animation);
    }
    return links;
}

void CUiMenuFactoryMaterialMakeAnimationBridge::SetActiveFactory(EFactoryBuildingId buildingId) {
    InitFactoryAnimations({buildingId});
    if (activeAnimation) {
        activeAnimation->SetActive(false);
    }
    // Forgets the last factory's order, so that the next one isn't compared with it.
    materialInProduction.reset();
    activeAnimation = animationsDb.at(buildingId);
    // Comes before SetActive, which asks the factory whether a kept production can go on.
    activeAnimation->SetFactory(*factoryMenu->CurrentFactory);
    activeAnimation->SetActive(true);
}

RectTransform& CUiMenuFactoryMaterialMakeAnimationBridge::GetFinalMaterialsQueueWrapper() const {
    return activeAnimation->FinalMaterialsQueueWrapper();
}

RectTransform& CUiMenuFactoryMaterialMakeAnimationBridge::GetFinalMaterialsQueueStartPoint() const {
    return activeAnimation->FinalMaterialsQueueStartPoint();
}

void CUiMenuFactoryMaterialMakeAnimationBridge::OnMenuOpenStart() {
    // Activating a shown scene again would reset its load count and refill its belts.
    if (activeAnimation && !activeAnimation->Object().IsActiveSelf()) {
        activeAnimation->SetActive(true);
    }
}

void CUiMenuFactoryMaterialMakeAnimationBridge::OnMenuCloseEnd() {
    if (activeAnimation) {
        activeAnimation->SetActive(false);
    }
}

void CUiMenuFactoryMaterialMakeAnimationBridge::OnFactoryChanged(CPlayerDataFactoryDecorator& factory,
                                                                 const CFactoryDataPrototype& before, bool isInitialSet,
                                                                 bool) {
    if (isInitialSet || factory.QueueSlots() != before.QueueSlots) {
        activeAnimation->SetMaxSlotsCount(factory.QueueSlots());
    }
    const std::string head = factory.GetPrototype().MaterialInProduction().Guid;
    const bool hasEnded = materialInProduction && materialInProduction->MaterialGuid != head;
    // The scene runs on between two orders, and the second may end before its ticket has started it.
    const bool runsInVain = activeAnimation->IsProducing() && !activeAnimation->CanProduce();
    // Say order A ends and B moves up: the tickets differ, and the scene runs on for B with
    // nothing remembered. If B ends too before it is started, there is no ticket to compare, and
    // only runsInVain brings the scene to rest.
    if (hasEnded || runsInVain) {
        ClearCurrent();
    }
    // Other changes only clear; starting the next order is left to a separate call of
    // SetMaterialInProduction.
    if (isInitialSet) {
        SetMaterialInProduction(head, true);
    }
}

void CUiMenuFactoryMaterialMakeAnimationBridge::SetMaterialInProduction(const std::string& materialGuid,
                                                                        bool isInitialSet) {
    const SFactoryMaterial head = factoryMenu->CurrentFactory->GetPrototype().MaterialInProduction();
    const bool isAnimated = materialInProduction && materialInProduction->MaterialGuid == materialGuid;
    // Ignores an order that is already animated, and a ticket that is no longer at the head.
    if (!isAnimated && activeAnimation->CanProduce() && head.Guid == materialGuid) {
        materialInProduction = {materialGuid, head.Id};
        activeAnimation->StartAnimation(*materialInProduction, isInitialSet);
    }
}

void CUiMenuFactoryMaterialMakeAnimationBridge::ClearCurrent() {
    materialInProduction.reset();
    activeAnimation->Clear();
}

} // namespace tramvik
