/*
 * Declares the order's side of the menu: pooled slots that each show one material, the list that
 * places them on bays, and the heading above. The menu calls the list, the list passes material
 * and index to its slots, and the slots look up the train's state and the stock through their
 * parent menu. A slot also listens to the menu's closing, to stop what it has in motion.
 */
#pragma once

#include "engine/menus/MenuPart.h"
#include "menus/hyperloop/HyperloopMenuMaterialsBase.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/values/MaterialAmount.h"

namespace tramvik {

class Button;
class CHintArrowController;
class CHyperloopMenu;
class CUiPlusIcon;
class CanvasParticles;
class GameObject;
class Image;
class Label;
class RectTransform;

/// One material of the order, with how much of it the warehouse holds.
class CHyperloopMenuRequirementsTemplate final : public CHyperloopMenuMaterialsTemplateBase,
                                                 public IMenuPartCloseStart,
                                                 public IMenuPartCloseEnd {
public:
    static CHyperloopMenuRequirementsTemplate& Build(GameObject& root);

    // The index is the place in the order; it decides whether the material may hide behind a
    // question mark.
    void SetRequirement(SMaterial material, int index, bool animate);
    void RepaintMaterialRequirement(bool animate);
    bool HasEnoughMaterial() const { return RemainingMaterial() == 0; }

    void OnMenuCloseStart() override;
    // The plus keeps pulsing while the menu closes; the other tweens stop at the start of closing.
    void OnMenuCloseEnd() override { ActivatePlusIcon(false); }

private:
    bool IsHyperloopReady() const;
    int CurrentTotal() const;
    int RemainingMaterial() const;
    void SetIcon(bool animate);
    void SetFill(bool animate);
    void SetFinished(bool animate);
    void ActivatePlusIcon(bool state);
    void KillTweens();
    void OnClick();

    Ref<Image> materialBgImage;
    Ref<GameObject> materialValueGraphics;
    // Its fill amount doubles as the record of the share last shown, against which a repaint
    // compares the new one.
    Ref<Image> materialAmountImage;
    Ref<RectTransform> progressDoneGraphics;
    /// Holds the plus, which scales itself when it pulses.
    Ref<RectTransform> inProgressGraphics;
    Ref<CUiPlusIcon> inProgressPlusIcon;
    Ref<Button> button;
    Ref<CanvasParticles> finishedProgressParticles;
    // Kept with its index so that the slot can repaint after a change of stock without being given
    // the order again.
    SMaterial requiredMaterial;
    int requirementIndex = 0;
};

/// The order's slots.
class CHyperloopMenuRequirements final : public CHyperloopMenuMaterialsBase<CHyperloopMenuRequirementsTemplate> {
public:
    static CHyperloopMenuRequirements& Build(GameObject& root);

    /// Shows the menu's order.
    void SetRequirements(bool animate);
    void RepaintMaterials(bool animate);
    bool AreAllRequirementsMet() const { return GetRequirementsNotMet() == 0; }
    int GetRequirementsNotMet() const;
    void PointAtMissing(CHintArrowController& arrows) const;

private:
    void AddBay();
    void MakeRoomFor(int materials);

    Ref<GameObject> bays;
    // Bay by index, matching the slot of the same index. It grows for long orders and never
    // shrinks.
    std::vector<Ref<RectTransform>> positions;
};

/// The heading of the order.
class CHyperloopMenuRequirementsTitle final : public UiComponent {
public:
    /// What its background is wider than its text.
    static constexpr float AdditionalWidth = 40;

    static CHyperloopMenuRequirementsTitle& Build(GameObject& root);

    // Must come before Repaint, which reads the menu.
    void Init(CHyperloopMenu& menu);
    void Repaint();

private:
    Ref<CHyperloopMenu> hyperloopMenu;
    Ref<Label> text;
};

} // namespace tramvik
