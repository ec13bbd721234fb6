#include "ui/widgets/texts/TranslationUnlockAtLevel.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/assets/Looks.h"
#include "engine/localisation/TranslationLibrary.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

/// At which level it opens, and where else its material comes from. Empty for a building that no story contract
/// rewards.
std::string LockedBuildingText(EWorldBuildingId worldBuilding, const CPlayerDataProgressManager& progress) {
    const auto* contract =
        CConfigStatic::StoryContracts().GetStoryContractWithFinalRewardAsWorldBuilding(worldBuilding);
    if (!contract) {
        return {};
    }
    const std::string name =
        CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::WorldBuildingName, worldBuilding);
    const std::string text = Tr("Factory.UnlocksAt", name, contract->GetUnlockLevel());

    const EMaterialId material =
        RequireRow(CConfigStatic::WorldBuildings().GetBuilding(worldBuilding), worldBuilding).GeneratedMaterial;
    const CConfigStaticFactories& factories = CConfigStatic::Factories();
    const auto* factory = factories.GetFactory(factories.GetFactoryThatCanMake(material));
    if (!factory) {
        return text;
    }
    const int level = factory->GetFactoryMaterial(material)->UnlockLevel();
    const char* source = !progress.IsCityOpen()       ? "Factory.UnlocksAt.MadeInCity.CityClosed"
                         : progress.HasReached(level) ? "Factory.UnlocksAt.MadeInCity.Already"
                                                      : "Factory.UnlocksAt.MadeInCity";
    return text + " " + Tr(source, NameOf(factory->Id), NameOf(material), level);
}

} // namespace

std::string CTranslationUnlockAtLevel::GetLocalizedTextWithDetail(ERegion region) {
    const auto* row = CConfigStatic::Regions().GetRegion(region);
    if (!row) {
        return CTranslationLibrary::GetTranslationText(ETranslationLibraryStatic::RegionLocked);
    }
    const std::string name = CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::RegionName, region);
    return CTranslationLibrary::GetTranslationText(ETranslationLibraryStatic::RegionLockedDetailed,
                                                   ToUnderlying(region), name, row->RequiredPlayerLevel);
}

void CTranslationUnlockAtLevel::ShowUnlockWorldBuildingTooltip(EWorldBuildingId worldBuilding,
                                                               const CPlayerDataProgressManager& progress) {
    if (const std::string text = LockedBuildingText(worldBuilding, progress); !text.empty()) {
        CUiSimpleTooltip::Shared().Show(text);
    }
}

} // namespace tramvik
