#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CContainerMenu;
class CUiMaterialWrapperEvolutionGraphics;
class CanvasGroup;
class CanvasParticles;
class GameObject;
class Image;
class Label;
class RectTransform;
struct CConfigStaticWasteContainerReward;

/// One of a container's three rewards: on show at first, then in a box that may be picked.
class CContainerMenuRewardTemplate final : public UiComponent {
public:
    static constexpr float SpeedUpTimeScale = 2.4f;

    static CContainerMenuRewardTemplate& Build(GameObject& root, CContainerMenu& menu);

    void SetInitialState(const CConfigStaticWasteContainerReward& reward);
    void HideReward();
    void PullOutBox(const RectTransform& container, float delay);
    /// Shakes, opens on the reward, and has the menu show the others and then pay.
    void Open(const CConfigStaticWasteContainerReward& reward);
    void OnDifferentRewardChosen();
    void SetRevealNonWiningReward(const CConfigStaticWasteContainerReward& reward);
    void SpeedUp();
    void StopAnimations();
    RectTransform& RewardIcon() const;

private:
    void SetReward(const CConfigStaticWasteContainerReward& reward);
    void OnBoxLanded();
    void Levitate();
    void Reveal();
    void TurnRays(float secondsPerTurn);
    Tween Run(Tween animation);

    Ref<CContainerMenu> parentMenu;
    Ref<CanvasGroup> boxObject;
    Ref<RectTransform> box;
    Ref<Image> boxGlow;
    Ref<CanvasGroup> unpackedObject;
    Ref<RectTransform> rays;
    Ref<Image> rewardIcon;
    Ref<Label> rewardValue;
    Ref<CUiMaterialWrapperEvolutionGraphics> evolutionStars;
    Ref<CanvasParticles> confetti;
    std::vector<Tween> animations;
};

} // namespace tramvik
