#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

class CContractsMenuTabContentPoolHandler;
class CPlayerDataManagerFacade;
class CanvasGroup;
class GameObject;
class Image;
class Label;
class RectTransform;

/// The panel after a tab's last card, which says what opens the next slot: a story contract or a region.
class CContractsMenuComingSoon final : public UiComponent {
public:
    static CContractsMenuComingSoon& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);

    void SetActive(bool state) { Object().SetActive(state); }
    void Repaint(const CContractsMenuTabContentPoolHandler& poolHandler, bool isMaxCountInRegion,
                 EStoryContract storyContractToComplete);
    void Animate(float animationDelay);
    /// While the next slot needs a region there is no button, and this is the region's picture.
    RectTransform& GoToButtonRectTransform() const;

private:
    ERegion GetNextRegion(const CContractsMenuTabContentPoolHandler& poolHandler) const;
    void ShowNewRegion();
    void GoToContract();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CanvasGroup> holder;
    Ref<GameObject> storyContracts;
    Ref<RectTransform> goToButton;
    Ref<GameObject> newRegion;
    Ref<Label> regionUnlockLevel;
    Ref<Label> regionNumber;
    Ref<Label> infoText;
    Ref<Image> regionImage;
    Ref<Image> regionPicture;
    Tween dropAnimationSequence;
    bool maxCountInRegion = false;
    EStoryContract storyContract = EStoryContract::None;
    ERegion nextRegion = ERegion::None;
};

} // namespace tramvik
