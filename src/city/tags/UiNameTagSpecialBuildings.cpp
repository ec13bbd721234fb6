/*
 * Fills the tags of vehicle buildings, the headquarters and the workshop. Each tag's UpdateData
 * checks that the data is of its own kind, stores the building's uid, passes the building state to
 * upgradeState and then calls the base. The workshop also keeps a copy of its data, from which
 * UpdateElement advances the ring and the remaining time, and OnButtonClick chooses the menu.
 */
#include "city/tags/UiNameTagSpecialBuildings.h"

#include "art/kit/Faces.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "platform/canvas/Image.h"
#include "platform/text/RichText.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/widgets/items/UiMaterialWrapper.h"

namespace tramvik {

void CUiNameTagVehicleBuilding::UpdateData(const CNameTagDataBase& data) {
    if (const auto* building = data.As<CNameTagDataVehicleBuilding>()) {
        buildingUid = building->BuildingUid;
        icon->SetSprite(SpriteOf(building->CityBuildingId));
        upgradeState->UpdateData(building->BuildingState);
    }
    CUiNameTagUpgradable::UpdateData(data);
}

void CUiNameTagHeadquarters::UpdateData(const CNameTagDataBase& data) {
    if (const auto* headquarters = data.As<CNameTagDataHeadquarters>()) {
        // Must come before MarkerCount, which looks the building up by this uid.
        buildingUid = headquarters->BuildingUid;
        upgradeState->UpdateData(headquarters->BuildingState);
        // Escaped so that markup characters in the name appear as plain text.
        SetNameTagText(RichText::Escape(headquarters->Name));
        marker->SetCount(MarkerCount());
    }
    CUiNameTagUpgradable::UpdateData(data);
}

void CUiNameTagHeadquarters::OnNameTagReleased() {
    CUiNameTagUpgradable::OnNameTagReleased();
    marker->SetCount(0);
}

int CUiNameTagHeadquarters::MarkerCount() const {
    const auto building = Facade().City->GetBuilding(buildingUid);
    // No count before the unlock level has been seen, without a building, or while an upgrade runs
    // or a level-up is ready. Otherwise 2 new icons and 3 new frames give 5.
    if (Facade().Progress->LastSeenLevel() < CConfigStaticHeadquarters::UnlockLevel || !building ||
        building->IsUpgradeRunning() || building->IsReadyForLevelUp()) {
        return 0;
    }
    return Facade().Profile->GetIconsNotSeenCount() + Facade().Profile->GetFramesNotSeenCount();
}

void CUiNameTagItemWorkshop::UpdateData(EMaterialId shown) {
    SetState(shown != EMaterialId::None);
    if (shown != EMaterialId::None) {
        materialWrapper->Set(shown);
        SetFillAmount(0);
    }
}

void CUiNameTagWorkshop::UpdateData(const CNameTagDataBase& data) {
    if (const auto* workshop = data.As<CNameTagDataWorkshop>()) {
        nameTagData = *workshop;
        buildingUid = workshop->BuildingId;
        // Remaining seconds are never below 0, so -1 forces the next UpdateElement of a running
        // merge to write ring and text.
        cachedTime = -1;
        SetNameTagText("");
        materialItem->UpdateData(workshop->Material);
        upgradeState->UpdateData(workshop->BuildingState);
    }
    CUiNameTagUpgradable::UpdateData(data);
}

void CUiNameTagWorkshop::UpdateElement() {
    CUiNameTagUpgradable::UpdateElement();
    if (!IsMerging()) {
        return;
    }
    const std::int64_t seconds =
        std::max<std::int64_t>(0, nameTagData->CompletionTime - CBaseGameShortcut::EpochTime());
    if (std::exchange(cachedTime, seconds) == seconds) {
        return;
    }
    // At least 1, so equal start and completion times don't divide by zero.
    const auto duration =
        static_cast<float>(std::max<std::int64_t>(1, nameTagData->CompletionTime - nameTagData->StartTime));
    // Start 100, completion 300 and time 250 leave 50 of 200 seconds, so 0.75 goes to
    // ShownProgress.
    materialItem->SetFillAmount(CUiNameTagItemBase::ShownProgress(1 - static_cast<float>(seconds) / duration));
    SetNameTagText(seconds > 0 ? CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(seconds) : "");
}

void CUiNameTagWorkshop::OnNameTagReleased() {
    CUiNameTagUpgradable::OnNameTagReleased();
    // Ends IsMerging, so a released tag neither counts down nor reacts to a tap.
    nameTagData.reset();
}

void CUiNameTagWorkshop::OnButtonClick() {
    if (IsMerging()) {
        PlaySound(EAudioSound::ButtonDefault);
        CityTags().MenuManagerCity->OpenWorkshopMenu(buildingUid, true);
    } else if (nameTagData) {
        CUiNameTagUpgradable::OnButtonClick();
    }
}

} // namespace tramvik
