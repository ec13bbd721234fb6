#include "menus/factory/UiMenuFactoryMaterialsPanel.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "menus/factory/UiMenuFactoryRequiredMaterialsPanel.h"
#include "platform/base/Rect.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/MaterialId.h"
#include "ui/effects/PulseController.h"
#include "ui/tooltips/UiSimpleTooltip.h"

#include <algorithm>

namespace tramvik {

void CUiMenuFactoryMaterialsPanel::Construct(CPulseController& pulses) {
    pulseController = pulses;
}

void CUiMenuFactoryMaterialsPanel::OnFactoryChanged(const CFactoryDataPrototype&, bool isInitialSet) {
    if (!isInitialSet) {
        return;
    }
    listedCount = 0;
    for (const auto& recipe : CConfigStatic::Factories().GetFactory(Factory().BuildingId())->FactoryMaterials) {
        if (CConfigStaticFactories::IsFactoryMaterialAvailable(facade->Progress->Level(), recipe.UnlockLevel())) {
            if (listedCount == cards.size()) {
                cards.push_back(BuildCard(listedCount));
            }
            SetData(cards[listedCount++], recipe);
        }
    }
    for (size_t i = 0; i < cards.size(); ++i) {
        cards[i].Rect->Object().SetActive(i < listedCount);
    }
    Deselect();
    scroll->SetNormalizedPosition(AxisY, 1);
}

void CUiMenuFactoryMaterialsPanel::SetData(SCard& card, const CConfigStaticFactoryMaterial& recipe) {
    const int level = facade->Progress->LastSeenLevel();
    const std::int64_t seconds = facade->Factories->GetMaterialProductionTime(recipe.Id, Factory().BuildingId(), level);
    const bool isBoosted = seconds < recipe.GetProductionTime(level);
    card.Product = recipe.Id;
    card.Rect->Object().SetName(Format("{0}", recipe.Id));
    card.Icon->SetSprite(SpriteOf(recipe.Id));
    card.Amount->SetText(Format("x{0}", recipe.Amount));
    card.Time->SetText(SKalvexTimeSpan(seconds, SKalvexTimeSpan::FormatWithNoTrailingZeros()).GetTime());
    card.Time->SetColor(isBoosted ? theme::Confirm : theme::SoftInk);
    card.Lock->SetActive(!facade->Progress->HasReached(recipe.UnlockLevel()));
    card.Level->SetText(Tr("BuildingDetail.Tab.Upgrade.LevelMax", recipe.UnlockLevel()));
}

RectTransform* CUiMenuFactoryMaterialsPanel::Reveal(EMaterialId product) {
    for (size_t i = 0; i < listedCount; ++i) {
        if (product != EMaterialId::None && cards[i].Product != product) {
            continue;
        }
        const Rect card = cards[i].Rect->RectIn(scroll->Viewport());
        const Rect view = scroll->Viewport().LocalRect();
        const float below = std::max(0.f, view.y - card.y);
        const float above = std::max(0.f, card.y + card.height - view.y - view.height);
        RectTransform& content = *scroll->Content();
        tweens::Kill(content);
        tweens::AnchoredMoveY(content, content.AnchoredPosition().y + below - above, 0.1f);
        return cards[i].Rect.Get();
    }
    return nullptr;
}

void CUiMenuFactoryMaterialsPanel::Deselect() {
    for (const SCard& card : cards) {
        card.Confirm->SetActive(false);
    }
    requiredMaterialsPanel->Disable();
}

void CUiMenuFactoryMaterialsPanel::button_ClickOnMaterial(size_t index) {
    const SCard& card = cards.at(index);
    const CConfigStaticFactoryMaterial& recipe = RecipeOf(card.Product);
    Deselect();
    Reveal(card.Product);
    if (!facade->Progress->HasReached(recipe.UnlockLevel())) {
        CUiSimpleTooltip::Shared().ShowLocalized("Factory.UnlocksAt", NameOf(card.Product), recipe.UnlockLevel());
        pulseController->Pulse(EPulseTarget::Level);
        return;
    }
    card.Confirm->SetActive(true);
    requiredMaterialsPanel->Show(recipe, *card.Rect);
}

void CUiMenuFactoryMaterialsPanel::button_ConfirmProduction(size_t index) {
    switch (facade->Factories->RequestFactoryMakeMaterial(Factory(), cards.at(index).Product)) {
    case EFactoryErrorState::EverythingOk:
        PlaySound(EAudioSound::ProductionButton);
        Deselect();
        break;
    case EFactoryErrorState::NotEnoughMaterials:
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        requiredMaterialsPanel->PulseMissing();
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughMaterial");
        break;
    case EFactoryErrorState::QueueFull:
        CUiSimpleTooltip::Shared().ShowLocalized("FactoryMenu.TicketQueue.Full");
        break;
    default:
        break;
    }
}

} // namespace tramvik
