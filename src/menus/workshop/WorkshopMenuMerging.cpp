#include "menus/workshop/WorkshopMenuMerging.h"

#include "art/kit/Faces.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/tweens/Tweener.h"
#include "menus/workshop/WorkshopMenu.h"
#include "menus/workshop/WorkshopMenuMergingAnimationController.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionMergeDecorator.h"
#include "protocol/values/CurrencyAmount.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/items/UiPlusIcon.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/HintButton.h"

#include <algorithm>

namespace tramvik {

void CWorkshopMenuMergingItemRequired::Construct(CMenuManagerGlobal& globalMenus) {
    menuManagerGlobal = globalMenus;
}

void CWorkshopMenuMergingItemRequired::Set(EMaterialId item, bool haveEnough) {
    constexpr float NotOwnedMaterialAlpha = 0.75f;
    evolutionItem = item;
    playerOwns = haveEnough;
    icon->Set(item);
    icon->SetAlpha(haveEnough ? 1 : NotOwnedMaterialAlpha);
    amount->SetColor(haveEnough ? theme::Ink : CValueFormatter::InsufficientColor());
    Object().SetActive(true);
    plusIcon->SetActive(!haveEnough);
    plusIconAbTest->TrySetVariant();
    TweenScaleUp();
}

void CWorkshopMenuMergingItemRequired::TweenScaleUp() {
    GetRectTransform().SetAnchoredPosition(defaultAnchoredPosition);
    if (!scaleUpTween.IsActive() && GetTransform().LocalScale().x < 1) {
        scaleUpTween = tweens::Scale(GetTransform(), 1.0f, 0.3f);
    }
}

void CWorkshopMenuMergingItemRequired::Hide() {
    pulse.Kill();
    scaleUpTween.Kill();
    GetTransform().SetLocalScale(0.0f);
    Object().SetActive(false);
}

void CWorkshopMenuMergingItemRequired::PulseIfMissing() {
    if (!playerOwns) {
        PulseTwice(GetTransform(), pulse, 0.1f, 0);
    }
}

void CWorkshopMenuMergingItemRequired::OpenGetMissingMaterialMenu() {
    if (!playerOwns) {
        menuManagerGlobal->OpenNeedMoreResources(evolutionItem, 1, EGoToSource::Workshop, {}, 1);
    }
}

void CWorkshopMenuMerging::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus) {
    facade = managers;
    menuManagerGlobal = globalMenus;
}

void CWorkshopMenuMerging::Repaint(bool onMergeStart) {
    const bool isMerging = workshopMenu->RunningMerge() != nullptr;
    mainItem->Set(CConfigStatic::Merging().GetEvolutionItemOneTierHigher(workshopMenu->SelectedItem()));
    titleText->SetText(Tr(isMerging ? "BuildingDetail.Tab.Workshop.Merging.Title.Merge"
                                    : "BuildingDetail.Tab.Workshop.Merging.Title"));
    infoButton->SetActive(true);
    if (isMerging) {
        mergingAnimationController->Play();
    } else {
        mergingAnimationController->Stop();
    }
    RepaintIngredients(onMergeStart);
    RepaintProgress();
    RepaintButton();
}

void CWorkshopMenuMerging::RepaintIngredients(bool onMergeStart) {
    if (onMergeStart) {
        std::vector<Ref<RectTransform>> items;
        for (const auto& slot : requiredItems) {
            items.push_back(slot->GetRectTransform());
        }
        return mergingAnimationController->PlayMergeStartAnimation(items, mainItem->GetRectTransform());
    }
    mergingAnimationController->StopMergeStartAnimation();
    int left = facade->Materials->GetAmount(workshopMenu->SelectedItem());
    for (const auto& slot : requiredItems) {
        if (workshopMenu->RunningMerge()) {
            slot->Hide();
        } else {
            slot->Set(workshopMenu->SelectedItem(), left-- > 0);
        }
    }
}

void CWorkshopMenuMerging::RepaintProgress() {
    const auto merge = workshopMenu->RunningMerge();
    const std::int64_t total = std::max<std::int64_t>(1, workshopMenu->MergingDuration());
    shownSecondsLeft = merge ? merge->SecondsLeft() : total;
    const bool isFinished = merge && merge->CurrentState != EMergeState::InProgress;
    finishedIcon->SetActive(isFinished);
    duration->SetActive(!isFinished);
    durationText.SetValue(SKalvexTimeSpan(shownSecondsLeft, merge ? SKalvexTimeSpan::DefaultFormat()
                                                                  : SKalvexTimeSpan::FormatWithNoTrailingZeros()));
    progressBar.SceneObject().SetActive(merge && !mergingAnimationController->IsAnimationActive());
    progressBar.SetValue(1 - std::clamp(static_cast<float>(shownSecondsLeft) / static_cast<float>(total), 0.0f, 1.0f));
}

void CWorkshopMenuMerging::RepaintButton() {
    const auto merge = workshopMenu->RunningMerge();
    const bool isFinished = merge && merge->CurrentState != EMergeState::InProgress;
    auto& face = mergingButton->Object().Get<kit::ButtonFace>();
    CTweenerExtensions::TweenOrStopCarefully(*pulseTween, isFinished);
    // To speed a merge up is asked again, and to collect its item costs nothing.
    mergingButton->Object().Get<DeliberateTaps>().SetEnabled(!merge);
    if (isFinished) {
        face.SetCaption(Tr("Generic.Collect"));
        face.SetRole(facade->Materials->HaveSpaceForMaterial(1) ? kit::Role::Confirm : kit::Role::Unavailable);
        face.HidePrice();
        return;
    }
    const SCurrency price = workshopMenu->Price();
    const bool isPossible = facade->Currency->HaveCurrency(price) && (merge || workshopMenu->HasAllToMerge());
    const kit::Role role = merge ? kit::Role::Spend : kit::Role::Confirm;
    face.SetCaption(Tr(merge ? "Generic.SpeedUp" : "Generic.Merge"));
    face.SetRole(isPossible ? role : kit::Role::Unavailable);
    face.SetPrice(SpriteOf(price.Id), {});
    mergingButton->SetPrice(price.Id, price.Value);
}

void CWorkshopMenuMerging::Update() {
    const auto merge = workshopMenu->RunningMerge();
    if (merge && !workshopMenu->IsMergeStarting() && merge->SecondsLeft() != shownSecondsLeft) {
        RepaintProgress();
        RepaintButton();
    }
}

void CWorkshopMenuMerging::OnMenuCloseStart() {
    mergingAnimationController->Stop();
    infoButton->SetActive(false);
    pulseTween->Stop();
}

void CWorkshopMenuMerging::PulseMissingMaterials() {
    for (const auto& slot : requiredItems) {
        slot->PulseIfMissing();
    }
}

RectTransform& CWorkshopMenuMerging::MainItemIcon() const {
    return mainItem->IconRectTransform();
}

RectTransform& CWorkshopMenuMerging::MergeButtonRectTransform() const {
    return mergingButton->GetRectTransform();
}

void CWorkshopMenuMerging::OnInfoButtonClick() {
    menuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::Merging);
}

} // namespace tramvik
