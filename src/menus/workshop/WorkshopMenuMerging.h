#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/widgets/UiSlider.h"
#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CAbTestingAdjustableImage;
class CHintButton;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPriceButton;
class CTweener;
class CUiHardCurrencyConfirmOverlay;
class CUiMaterialWrapper;
class CUiPlusIcon;
class CWorkshopMenu;
class CWorkshopMenuMergingAnimationController;
class GameObject;
class Label;
class RectTransform;

/// One of the items that a merge uses up.
class CWorkshopMenuMergingItemRequired final : public UiComponent {
public:
    static CWorkshopMenuMergingItemRequired& Build(GameObject& root, Vec2 place);

    void Construct(CMenuManagerGlobal& globalMenus);
    /// Also brings it back from the machine.
    void Set(EMaterialId item, bool haveEnough);
    void PulseIfMissing();
    /// Out of sight, and ready to grow again.
    void Hide();

private:
    void TweenScaleUp();
    void OpenGetMissingMaterialMenu();

    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CUiMaterialWrapper> icon;
    Ref<Label> amount;
    Ref<CUiPlusIcon> plusIcon;
    Ref<CAbTestingAdjustableImage> plusIconAbTest;
    EMaterialId evolutionItem = EMaterialId::None;
    Vec2 defaultAnchoredPosition{0};
    Tween pulse;
    Tween scaleUpTween;
    bool playerOwns = false;
};

/// The workshop's panel: three items, what they become, how long it takes, and the one button.
class CWorkshopMenuMerging final : public UiComponent, public IMenuPartCloseStart {
public:
    static CWorkshopMenuMerging& Build(GameObject& root, CWorkshopMenu& tab);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus);
    /// With `onMergeStart` the three items are drawn into the result.
    void Repaint(bool onMergeStart);
    void PulseMissingMaterials();
    void OnMenuCloseStart() override;

    RectTransform& MainItemIcon() const;
    RectTransform& MergeButtonRectTransform() const;

    std::vector<Ref<CWorkshopMenuMergingItemRequired>> requiredItems;
    Ref<CUiHardCurrencyConfirmOverlay> hardCurrencyConfirm;

private:
    void Update() override;
    void RepaintButton();
    void RepaintProgress();
    void RepaintIngredients(bool onMergeStart);
    void OnInfoButtonClick();

    Ref<CWorkshopMenu> workshopMenu;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<Label> titleText;
    Ref<CHintButton> infoButton;
    Ref<CUiMaterialWrapper> mainItem;
    Ref<GameObject> finishedIcon;
    Ref<CWorkshopMenuMergingAnimationController> mergingAnimationController;
    Ref<GameObject> duration;
    CUiText durationText;
    CUiSlider progressBar;
    Ref<CPriceButton> mergingButton;
    Ref<CTweener> pulseTween;
    std::int64_t shownSecondsLeft = 0;
};

} // namespace tramvik
