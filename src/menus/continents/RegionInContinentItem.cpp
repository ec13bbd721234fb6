#include "menus/continents/RegionInContinentItem.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/TranslationLibrary.h"
#include "engine/math/Math.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/UiMaterials.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/WorldBuildingId.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/items/UiPlusIcon.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"
#include "ui/widgets/texts/TranslationUnlockAtLevel.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMaterialInRegion::Set(EMaterialId material, bool isLocked) {
    id = material;
    Object().SetActive(id != EMaterialId::None);
    if (id != EMaterialId::None) {
        image->SetSprite(SpriteOf(id));
        image->SetMaterial(isLocked ? uiMaterials::Grey() : uiMaterials::Default());
        lockedOverlay->SetActive(isLocked);
        plusIcon->SetActive(!isLocked);
        plusIconAbTest->TrySetVariant();
    }
}

void CRegionInContinentItem::Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes,
                                       CMenuManagerGlobal& globalMenus, CPulseController& pulses) {
    facade = managers;
    gameModeManager = modes;
    menuManager = globalMenus;
    pulseController = pulses;
}

void CRegionInContinentItem::Set(ERegion region) {
    regionId = region;
    Object().SetActive(region != ERegion::None);
    if (region == ERegion::None) {
        percentageFinished = 1;
        return;
    }
    regionNumber->SetRegionNumber(ToUnderlying(region));
    title->SetText(NameOf(region));
    const CConfigRegion& look = CResources::Instance().Regions[region];
    backdrop->SetShape(
        {.top = theme::Lighter(look.packColor1, 0.65f), .bottom = theme::Lighter(look.packColor1, 0.2f)});
    background->SetSprite(look.ContinentsMenuImage());
    percentageFinished = facade->Contracts->RegionCompleteness.GetRegionCompleteness(region);
    progress->SetText(Format("{0}%", CMath::RoundToInt(percentageFinished * 100)));

    const int level = CConfigStatic::Regions().RequireRegion(region).RequiredPlayerLevel;
    locked = !facade->Progress->HasReached(level);
    lockedOverlay->SetActive(locked);
    lockedText->SetText(Format("Lvl {0}", level));
    SetMaterials();
}

void CRegionInContinentItem::SetMaterials() {
    auto rows = CConfigStatic::Materials().GetMaterialsFromRegion(regionId);
    std::erase_if(rows, [](const CConfigStaticMaterialItem* row) { return !row->Raw; });
    for (size_t i = 0; i < materials.size(); ++i) {
        const EMaterialId id = i < rows.size() ? rows[i]->MaterialId : EMaterialId::None;
        const auto* site = i < rows.size() ? CConfigStatic::WorldBuildings().GetBuildingByMaterial(id) : nullptr;
        materials[i]->Set(id, locked || !site || facade->Materials->IsWorldBuildingLocked(site->Id));
    }
}

void CRegionInContinentItem::OnClick() {
    if (locked) {
        CUiSimpleTooltip::Shared().Show(CTranslationUnlockAtLevel::GetLocalizedTextWithDetail(regionId));
        pulseController->Pulse(EPulseTarget::Level);
        return;
    }
    menuManager->CloseMenu(EGlobalMenuId::Continents);
    gameModeManager->LoadGameMode(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(regionId));
}

void CRegionInContinentItem::GoToMaterial(EMaterialId material) {
    if (locked) {
        OnClick();
        return;
    }
    if (!CheckMaterialRegion(material) || !CheckMaterialStoryLocked(material)) {
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        return;
    }
    menuManager->CloseMenu(EGlobalMenuId::Continents);
    gameModeManager->LoadGameMode(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetMaterial(material));
    const auto* site = CConfigStatic::WorldBuildings().GetBuildingByMaterial(material);
    CAnalytics::MovePlayerTo(Format("{0}", EGoToSource::ContinentsMenu),
                             Format("{0}", site ? site->Id : EWorldBuildingId::None));
}

bool CRegionInContinentItem::CheckMaterialRegion(EMaterialId material) {
    const ERegion region = RequireRow(CConfigStatic::Materials().GetMaterial(material), material).Region;
    if (region <= facade->Progress->HighestUnlockedRegion()) {
        return true;
    }
    CUiSimpleTooltip::Shared().Show(
        CTranslationLibrary::GetTranslationText(ETranslationLibraryStatic::RegionLocked, ToUnderlying(region)));
    return false;
}

bool CRegionInContinentItem::CheckMaterialStoryLocked(EMaterialId material) {
    const auto* site = CConfigStatic::WorldBuildings().GetBuildingByMaterial(material);
    if (!site || !facade->Materials->IsWorldBuildingLocked(site->Id)) {
        return true;
    }
    const auto* story = CConfigStatic::StoryContracts().GetStoryContractWithFinalRewardAsWorldBuilding(site->Id);
    if (story && !facade->Progress->HasReached(story->GetUnlockLevel())) {
        CTranslationUnlockAtLevel::ShowUnlockWorldBuildingTooltip(site->Id, *facade->Progress);
        pulseController->Pulse(EPulseTarget::Level);
        return false;
    }
    if (story && !facade->Contracts->IsStoryContractFinished(story->StoryContract)) {
        CUiSimpleTooltip::Shared().ShowLocalized("StoryContract.Locked");
        return false;
    }
    return true;
}

} // namespace tramvik
