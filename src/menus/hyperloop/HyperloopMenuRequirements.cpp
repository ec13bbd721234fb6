/*
 * Fills the order's slots from the menu's current order and the player's stock. SetRequirements
 * makes enough bays and slots, then gives each slot its material; the slot sets its icon and moves
 * its bar, and the end of that move leads to SetFinished, which writes the amounts and swaps the
 * marks. Stock is read afresh at every step and never stored, so a repaint is all that a change of
 * stock needs. While the train is not in the city the amounts, the marks and the button are off.
 */
#include "menus/hyperloop/HyperloopMenuRequirements.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigColors.h"
#include "core/assets/ids/ImageSize.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "engine/widgets/UiGraphicBase.h"
#include "menus/hyperloop/HyperloopMenu.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/items/UiPlusIcon.h"
#include "ui/widgets/prices/ValueFormatter.h"

#include <algorithm>

namespace tramvik {

namespace {

// Shared by the bar and the marks, so that they move at one pace.
constexpr float OrderSlotSeconds = 0.5f;

/// Shows or hides a mark, by growing or shrinking it if it is animated.
void ShowOrderMark(RectTransform& mark, bool isShown, bool animate) {
    // A shrink that is still running would otherwise switch the mark off at its end, even if it
    // has been shown again since.
    tweens::Kill(mark);
    if (!animate) {
        // An earlier shrink leaves the scale at 0, so showing a mark has to set it again.
        mark.SetLocalScale(1);
        mark.Object().SetActive(isShown);
    } else if (isShown) {
        mark.SetLocalScale(0);
        mark.Object().SetActive(true);
        tweens::Scale(mark, 1, OrderSlotSeconds);
    } else {
        tweens::Scale(mark, 0, OrderSlotSeconds).OnComplete(Bind(&mark, [&mark] { mark.Object().SetActive(false); }));
    }
}

} // namespace

bool CHyperloopMenuRequirementsTemplate::IsHyperloopReady() const {
    return ParentMenu->HyperloopManager().IsHyperloopInCity();
}

int CHyperloopMenuRequirementsTemplate::CurrentTotal() const {
    return ParentMenu->PlayerDataManagerFacade->Materials->GetAmount(requiredMaterial.Id);
}

int CHyperloopMenuRequirementsTemplate::RemainingMaterial() const {
    // Never negative: with 30 required and 45 in stock this is 0, which is why HasEnoughMaterial
    // can simply compare with 0.
    return std::max(0, requiredMaterial.Value - CurrentTotal());
}

void CHyperloopMenuRequirementsTemplate::SetRequirement(SMaterial material, int index, bool animate) {
    // Both fields are set before the repaint, because the icon and the bar are worked out from
    // them.
    requiredMaterial = material;
    requirementIndex = index;
    RepaintMaterialRequirement(animate);
}

void CHyperloopMenuRequirementsTemplate::RepaintMaterialRequirement(bool animate) {
    SetIcon(animate);
    SetFill(animate);
}

void CHyperloopMenuRequirementsTemplate::SetIcon(bool animate) {
    constexpr float QuestionMarkScale = 1.3f;
    // The configuration is asked about the first three slots only, and only while the train is
    // away. Once it is in the city, or in a fourth slot, the real material shows.
    const bool canBeHidden = !IsHyperloopReady() && requirementIndex < CHyperloopMenuRequirements::MaxTemplates;
    if (canBeHidden && CConfigStatic::Hyperloop().ShouldPlayerSeeQuestionMark(
                           requirementIndex, ParentMenu->CurrentValidRequirements().TaskOrder)) {
        AnimateHideMaterial(animate, questionMarkSprite, IconFadeSeconds, QuestionMarkScale);
    } else {
        AnimateHideMaterial(animate, SpriteOf(requiredMaterial.Id, EImageSize::L_or_Xl), IconFadeSeconds);
    }
}

void CHyperloopMenuRequirementsTemplate::SetFill(bool animate) {
    // With 40 required and 10 in stock, 30 remain and the bar goes to 1 - 30 / 40 = 0.25. Taking
    // the full case first also avoids dividing by zero for a requirement of 0.
    const float target = HasEnoughMaterial()
                             ? 1
                             : 1 - static_cast<float>(RemainingMaterial()) / static_cast<float>(requiredMaterial.Value);
    // Drops the previous move along with its completion, which belongs to an older target. The new
    // move starts from wherever the bar stands.
    tweens::Kill(*materialAmountImage);
    materialValueGraphics->SetActive(IsHyperloopReady());
    // Without a move there is no completion to wait for, so the texts and marks are refreshed
    // directly: another order can have the same share but different amounts. This path plays no
    // particles, so repainting a slot that is already full does not celebrate again.
    if (!IsHyperloopReady() || CUiGraphicBase::IsFloatEqual(target, materialAmountImage->FillAmount())) {
        SetFinished(false);
        return;
    }
    if (!animate) {
        // Or the last order's amounts would show for a frame.
        SetFinished(false);
    }
    // When animated, the text, the button and the marks keep their old state until the bar
    // arrives. Without animation the move takes 0 seconds but still ends in the same completion.
    tweens::Fill(*materialAmountImage, target, animate ? OrderSlotSeconds : 0).OnComplete(Bind(this, [this] {
        SetFinished(true);
        if (HasEnoughMaterial()) {
            finishedProgressParticles->Play();
        }
    }));
}

void CHyperloopMenuRequirementsTemplate::SetFinished(bool animate) {
    // Three cases follow: away, with neither mark; here and loaded, with the tick; here and short,
    // with the plus and a button that can be pressed.
    const bool isHere = IsHyperloopReady();
    const bool isDone = isHere && HasEnoughMaterial();
    const bool isMissing = isHere && !isDone;
    const CConfigColors& colors = CResources::Instance().ConfigColors;
    materialValue->SetText(Format("{0} / {1}", CValueFormatter::ToStringIntFormat(CurrentTotal()),
                                  CValueFormatter::ToStringIntFormat(requiredMaterial.Value)));
    materialBgImage->SetColor(isDone ? colors.ContractMaterialBgHaveMaterial : colors.ContractMaterialBgMissesMaterial);
    button->SetEnabled(isMissing);
    // When the train is away both marks vanish at once, whatever the caller asked for.
    ShowOrderMark(*inProgressGraphics, isMissing, animate && isHere);
    ShowOrderMark(*progressDoneGraphics, isDone, animate && isHere);
    if (isMissing) {
        ActivatePlusIcon(true);
    }
}

void CHyperloopMenuRequirementsTemplate::ActivatePlusIcon(bool state) {
    // Longer than the half second in which the mark grows, so the pulse does not begin on a mark
    // that is still growing.
    constexpr float PulseDelay = 0.6f;
    inProgressPlusIcon->SetActive(state, PulseDelay);
}

void CHyperloopMenuRequirementsTemplate::OnMenuCloseStart() {
    // Comes before clearing the particles, since a bar that finished later would play them again
    // on a closing menu.
    KillTweens();
    finishedProgressParticles->StopAndClear();
}

void CHyperloopMenuRequirementsTemplate::KillTweens() {
    tweens::Kill(*materialAmountImage);
    tweens::Kill(*progressDoneGraphics);
    tweens::Kill(*inProgressGraphics);
}

void CHyperloopMenuRequirementsTemplate::OnClick() {
    // The stock may have changed since the last repaint enabled the button, so it is checked
    // again. Clicks also wait for the bar to stop.
    if (HasEnoughMaterial() || !IsHyperloopReady() || tweens::IsTweening(*materialAmountImage)) {
        return;
    }
    // With 40 required and 10 in stock, this asks for 30 and passes 40 as the full requirement.
    ParentMenu->MenuManagerGlobal->OpenNeedMoreResources(requiredMaterial.Id, RemainingMaterial(),
                                                         EGoToSource::Hyperloop, {}, requiredMaterial.Value);
    CAudioController::Instance().PlayClipOnButtonClick();
}

void CHyperloopMenuRequirements::SetRequirements(bool animate) {
    const std::vector<SMaterial>& materials = ParentMenu->CurrentValidRequirements().RequiredMaterials;
    // Bays come first, because every slot taken below is placed on the bay with its own index. The
    // slot count equals the material count, which keeps both lookups in range.
    MakeRoomFor(CountOf(materials));
    SetTemplateCount(CountOf(materials));
    int index = 0;
    for (CHyperloopMenuRequirementsTemplate* slot : ActiveTemplates()) {
        slot->SetPosition(*positions.at(index));
        slot->SetRequirement(materials[index], index, animate);
        ++index;
    }
}

void CHyperloopMenuRequirements::MakeRoomFor(int materials) {
    // Two materials still show three bays at full scale. Four add a bay and scale the row to 3 / 4
    // = 0.75. Bays are kept for later and merely switched off when a shorter order follows.
    const int count = std::max(materials, MaxTemplates);
    while (CountOf(positions) < count) {
        AddBay();
    }
    for (int bay = 0; bay < CountOf(positions); ++bay) {
        positions[bay]->Object().SetActive(bay < count);
    }
    // An order longer than usual still fits the capsule.
    bays->GetTransform().SetLocalScale(static_cast<float>(MaxTemplates) / static_cast<float>(count));
}

void CHyperloopMenuRequirements::RepaintMaterials(bool animate) {
    for (CHyperloopMenuRequirementsTemplate* slot : ActiveTemplates()) {
        slot->RepaintMaterialRequirement(animate);
    }
}

void CHyperloopMenuRequirements::PointAtMissing(CHintArrowController& arrows) const {
    for (const CHyperloopMenuRequirementsTemplate* slot : ActiveTemplates()) {
        // Asks for an arrow at every slot that is short, not just at the first.
        if (!slot->HasEnoughMaterial()) {
            arrows.ShowAt(slot->GetRectTransform(), EArrowDirection::Up, 0);
        }
    }
}

int CHyperloopMenuRequirements::GetRequirementsNotMet() const {
    // Counts the slots in use, not the order itself, so SetRequirements must have run for the
    // current order; with no slots the answer is 0.
    return static_cast<int>(
        std::ranges::count_if(ActiveTemplates(), [](const auto* slot) { return !slot->HasEnoughMaterial(); }));
}

void CHyperloopMenuRequirementsTitle::Init(CHyperloopMenu& menu) {
    hyperloopMenu = menu;
}

void CHyperloopMenuRequirementsTitle::Repaint() {
    const bool isAway = hyperloopMenu->HyperloopManager().CurrentState() == EHyperloopState::Waiting;
    // The offer is tested first: it is made before the train's time, while it may still count as
    // away, and would otherwise get the heading of an expected order.
    text->SetText(Tr(hyperloopMenu->IsOfferingCall() ? "HyperloopMenu.OrderOfCall"
                     : isAway                        ? "HyperloopMenu.ExpectedOrder"
                                                     : "HyperloopMenu.GetMaterials"));
}

} // namespace tramvik
