#include "menus/factory/UiMenuFactoryCompletedMaterialsQueue.h"

#include "art/sounds/AudioSound.h"
#include "config/factories/ConfigStaticFactories.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "protocol/ids/MaterialId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/effects/PulseController.h"
#include "ui/effects/TweenExtensions.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CUiMenuFactoryCompletedMaterialsQueue::Construct(CPulseController& pulses) {
    pulseController = pulses;
}

void CUiMenuFactoryCompletedMaterialsQueue::OnFactoryChanged(const CFactoryDataPrototype& before, bool isInitialSet) {
    const auto& finished = Factory().MaterialsInFinalState();
    for (size_t i = 0; i < slots.size(); ++i) {
        SSlot& slot = slots[i];
        const bool isFilled = i < finished.size();
        slot.Place->SetActive(static_cast<int>(i) <= Factory().QueueSlots());
        slot.Card->Object().SetActive(isFilled);
        slot.Unit = isFilled ? finished[finished.size() - 1 - i]->GetPrototype() : SFactoryMaterial();
        if (isFilled) {
            slot.Icon->SetSprite(SpriteOf(slot.Unit.Id));
            slot.Amount->SetText(Format("x{0}", RecipeOf(slot.Unit.Id).Amount));
        }
    }
    if (!isInitialSet && finished.size() > before.MaterialsInFinalState.size()) {
        CTweenExtensions::DoHugePunchScaleXY(*slots.front().Card);
    }
}

RectTransform* CUiMenuFactoryCompletedMaterialsQueue::FindCard(EMaterialId material) const {
    for (const SSlot& slot : slots) {
        if (slot.Unit.Id != EMaterialId::None && (material == EMaterialId::None || slot.Unit.Id == material)) {
            return slot.Card.Get();
        }
    }
    return nullptr;
}

void CUiMenuFactoryCompletedMaterialsQueue::button_Claim(size_t index) {
    const SSlot& slot = slots.at(index);
    const EFactoryErrorState answer = facade->Factories->RequestFactoryCollect(
        Factory().BuildingId(), slot.Unit.Guid, &RectOf(*slot.Place), EFactoryClaimSource::Factory);
    if (answer == EFactoryErrorState::EverythingOk) {
        PlaySound(EAudioSound::Box);
    } else if (answer == EFactoryErrorState::WarehouseFull) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        pulseController->Pulse(EPulseTarget::Warehouse);
    }
}

} // namespace tramvik
