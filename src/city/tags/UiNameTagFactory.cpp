#include "city/tags/UiNameTagFactory.h"

#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/canvas/Image.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagText.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CUiNameTagItemFactory::Show(const CFactoryMaterialData& slot) {
    UpdateMaterial(slot.Material);
    elementText->SetText(slot.Count == 1 ? "" : CValueFormatter::ToStringTimes(slot.Count));
    SetState(true);
    SetFillAmount(1);
}

void CUiNameTagItemFactory::SetWarning(bool state) {
    if (std::exchange(warningState, state) != state) {
        warning->SetActive(state);
        SetFillAmount(fillImage->FillAmount());
    }
}

void CUiNameTagItemFactory::SetFillAmount(float amount) {
    CUiNameTagItemBase::SetFillAmount(amount);
    if (warningState) {
        fillImage->SetColor(ProcessingColor);
    }
}

void CUiNameTagFactory::OnNameTagSpawned(const CNameTagDataBase& data) {
    if (const auto* factory = data.As<CNameTagDataFactory>()) {
        factoryBuilding = factory->FactoryBuildingId;
        icon->SetSprite(SpriteOf(factoryBuilding));
        RebuildSlots({});
    }
    CUiNameTagBaseText::OnNameTagSpawned(data);
}

void CUiNameTagFactory::UpdateData(const CNameTagDataBase& data) {
    if (const auto* factory = data.As<CNameTagDataFactory>()) {
        if (factory->MaterialData && *factory->MaterialData != materialData) {
            RebuildSlots(*factory->MaterialData);
        }
        items.front()->SetWarning(factory->BlockedProduction);
        if (remainingTime != factory->RemainingTime) {
            ShowProduction(factory->CompleteAmount, factory->RemainingTime);
        }
    }
    CUiNameTagBaseText::UpdateData(data);
}

void CUiNameTagFactory::RebuildSlots(const std::vector<CFactoryMaterialData>& slots) {
    materialData = slots;
    remainingTime.reset();
    for (size_t i = 0; i < items.size(); ++i) {
        if (i < slots.size()) {
            items[i]->Show(slots[i]);
        } else {
            items[i]->SetState(false);
        }
    }
}

void CUiNameTagFactory::ShowProduction(float amount, std::int64_t seconds) {
    remainingTime = seconds;
    items.front()->SetFillAmount(seconds > 0 ? CUiNameTagItemBase::ShownProgress(amount) : 1);
    SetNameTagText(seconds > 0 ? SKalvexTimeSpan(seconds).GetTime() : "");
}

void CUiNameTagFactory::OnButtonClick() {
    PlaySound(EAudioSound::ButtonDefault);
    CityTags().MenuManagerCity->OpenFactoryMenu(factoryBuilding, EFactoryOpenSource::NameTag);
}

} // namespace tramvik
