/*
 * Declares the dialog that asks for a rating. Build supplies the view references and Construct the
 * trigger and the renderer, and both are needed before the menu opens.
 */
#pragma once

#include "platform/tween/Tween.h"
#include "protocol/ids/StoryContract.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CAnimaRenderer;
class CGradualTextEffect;
class CRateUsTrigger;
class CanvasParticles;
class RawImage;

/// The advisor asks the player to rate the game.
class CRateUsMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CRateUsMenu& Build(GameObject& root);

    void Construct(CRateUsTrigger& trigger, CAnimaRenderer& renderer);
    // Call this before the menu opens, because MenuOpenStart uses the contract to name its
    // analytics event.
    void SetStoryContractTriggeringMenu(EStoryContract storyContract) { storyContractTrigger = storyContract; }

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;

    void RateUs();
    void AnimateStars();

    Ref<RawImage> devazImage;
    Ref<CGradualTextEffect> titleText;
    std::vector<Ref<GameObject>> stars;
    Ref<CanvasParticles> confetti;
    // Loops from the end of opening until closing starts.
    Tween starsSequence;
    Ref<CRateUsTrigger> rateUsTrigger;
    Ref<CAnimaRenderer> animaRenderer;
    EStoryContract storyContractTrigger{};
};

} // namespace tramvik
