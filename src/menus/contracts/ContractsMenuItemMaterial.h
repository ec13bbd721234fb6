#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/scene/Routine.h"

namespace tramvik {

class CContractsMenuItem;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CUiPlusIcon;
class GameObject;
class Image;
class Label;
class RectTransform;
class Slider;

/// What a contract asks for: the material, how much is still to be sent, and how long a delivery takes.
class CContractsMenuItemMaterial final : public UiComponent {
public:
    /// The bar never looks full while anything is missing.
    static constexpr float MAXProgressBarValueNotFinished = 0.98f;

    /// `bar` is a `kit::ProgressBar` elsewhere on the card.
    static CContractsMenuItemMaterial& Build(GameObject& root, GameObject& bar);
    static float ProgressShare(int remaining, int initial);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus);
    void Init(CContractsMenuItem& card);

    void SetMaterialData();
    void SetMissing();
    void SetDuration(bool isFullyTransported);
    void DoAnimateMaterialProgress();
    void Cleanup();
    RectTransform& MaterialIcon() const;

private:
    void SetRemainingMaterial(bool animate);
    void SetTravelTime();
    void ShowProgress();
    Routine AnimateProgress();
    void PlayBurst();
    void OnButtonClick();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CContractsMenuItem> parent;
    Ref<Image> materialBg;
    Ref<Image> materialImage;
    Ref<CUiPlusIcon> plusIcon;
    Ref<Label> remainingText;
    Ref<Label> materialName;
    Ref<Slider> progressBar;
    Ref<Label> progressText;
    Ref<GameObject> duration;
    Ref<Label> travelTime;
    Ref<GameObject> finishedIcon;
    std::vector<Ref<Image>> sparks;
    RoutineHandle progressAnimation;
};

} // namespace tramvik
