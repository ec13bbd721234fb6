/*
 * Shows what the current order pays, on a panel that rises when the train is no longer awaited.
 * SetRewards moves the panel, sizes it, and then fills pooled slots with the materials first and
 * one currency after them. The sizing also picks the set of places, and the move decides whether
 * icons appear as on a first opening, so these steps depend on their order. A slot holds either a
 * material or a currency, and setting one clears the other.
 */
#include "menus/hyperloop/HyperloopMenuRewards.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "engine/tweens/Tweener.h"
#include "engine/widgets/UiGraphicBase.h"
#include "menus/hyperloop/HyperloopMenu.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/hyperloop/PlayerDataHyperloop.h"
#include "protocol/ids/Currency.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/ValueFormatter.h"

#include <utility>

namespace tramvik {

void CHyperloopMenuRewardsTemplate::SetMaterial(SMaterial material, bool animate, bool isHidden, bool isInitialSet) {
    // Set before the check for a change, because the same material can go from hidden to revealed
    // when the last requirement is met. On the first showing there is no old icon to fade out,
    // hence 0.
    AnimateHideMaterial(animate, isHidden ? questionMarkSprite : SpriteOf(material.Id, EImageSize::L_or_Xl),
                        isInitialSet ? 0 : IconFadeSeconds);
    if (std::exchange(materialData, material) == material) {
        return;
    }
    // Clearing the other kind means that a slot which later returns to the same currency sees a
    // change and repaints.
    currencyData = {};
    SetBg(CConfigStatic::Materials().IsMaterialSpecialItem(material.Id));
    SetValue(material.Value);
    SetBonusGraphicsActive(false);
}

void CHyperloopMenuRewardsTemplate::SetCurrency(SCurrency currency, bool animate, bool isInitialSet) {
    // A currency is never hidden, so an unchanged one needs no new icon either.
    if (std::exchange(currencyData, currency) == currency) {
        return;
    }
    materialData = {};
    SetBg(false);
    AnimateHideMaterial(animate, SpriteOf(currency.Id, EImageSize::L_or_Xl), isInitialSet ? 0 : IconFadeSeconds);
    SetValue(currency.Value);
    SetBonusGraphicsActive(true);
}

void CHyperloopMenuRewardsTemplate::SetBg(bool isSpecialItem) {
    // A special item swaps the glow for its own background image.
    glowObject->SetActive(!isSpecialItem);
    rewardBgMi->SetImage(isSpecialItem ? 1 : 0);
}

void CHyperloopMenuRewardsTemplate::SetValue(int value) {
    materialValue->SetText(CValueFormatter::ToStringTimes(value));
}

void CHyperloopMenuRewardsTemplate::SetBonusGraphicsActive(bool state) {
    bonusGraphics->SetActive(state);
    CTweenerExtensions::TweenOrStop(*bonusGraphicsAnimation, state);
}

void CHyperloopMenuRewardsTemplate::OnMenuOpenStart() {
    // Closing stopped the animation, and SetCurrency returns early for an unchanged currency, so
    // it has to be restarted here.
    SetBonusGraphicsActive(currencyData.Id != ECurrency::None);
}

void CHyperloopMenuRewardsTemplate::OnMenuCloseStart() {
    bonusGraphicsAnimation->Stop();
}

const CPlayerDataHyperloopRewards& CHyperloopMenuRewards::ActiveRewards() const {
    return ParentMenu->CurrentValidRequirements().Rewards;
}

void CHyperloopMenuRewards::SetRewards(bool animateIcons, bool animateRewardWindow) {
    const bool isAway = ParentMenu->HyperloopManager().CurrentState() == EHyperloopState::Waiting;
    rewardsGraphicsRectTransform->Object().SetActive(!isAway);
    // May set initialOpening, which SetRewardGraphics reads below; it is cleared afterwards so
    // that later repaints fade icons the usual way.
    DoMoveUp(!isAway, animateRewardWindow);
    if (isAway) {
        SetTemplateCount(0);
    } else {
        // Must precede the slots, as it decides which set of places they use.
        SetWindowWidth();
        SetRewardGraphics(animateIcons);
        initialOpening = false;
    }
}

void CHyperloopMenuRewards::SetWindowWidth() {
    constexpr float UsualX = 327;
    constexpr float NarrowX = 357;
    const int count = CountOf(ActiveRewards().Materials) + CountOf(ActiveRewards().Currencies);
    // Both must hold: four rewards on a wide screen keep the usual layout, and so do three on a
    // narrow one.
    canUseExtraRewardsPositions = count > MaxTemplates && safeAreaRectTransform->Width() < MinMenuWidth;
    windowRectTransform->SetWidth(
        canUseExtraRewardsPositions ? MinRewardsViewWidth : TemplateWidth * static_cast<float>(count) + WindowPadding);
    windowRectTransform->SetAnchoredPosition(
        {canUseExtraRewardsPositions ? NarrowX : UsualX, windowRectTransform->AnchoredPosition().y});
}

void CHyperloopMenuRewards::DoMoveUp(bool moveUp, bool doAnimate) {
    RectTransform& window = *rewardsGraphicsRectTransform;
    if (!moveUp) {
        tweens::Kill(window);
        window.SetAnchoredPosition(initialRewardsAnchoredPos);
    } else if (tweens::IsTweening(window) || CUiGraphicBase::IsFloatEqual(window.AnchoredPosition().y, 0)) {
        return;
    } else if (doAnimate) {
        window.SetAnchoredPosition(initialRewardsAnchoredPos);
        tweens::AnchoredMoveY(window, 0, 0.5f);
        initialOpening = true;
    } else {
        window.SetAnchoredPosition({initialRewardsAnchoredPos.x, 0});
    }
}

void CHyperloopMenuRewards::SetRewardGraphics(bool animateIcons) {
    const auto& [materials, currencies] = ActiveRewards();
    const auto& places = rewardsPositionsManager.GetRewardPositions(canUseExtraRewardsPositions);
    // Three materials and a currency need 4 places; without a currency they need 3.
    const int count = CountOf(materials) + (currencies.empty() ? 0 : 1);
    // This is a reference to the manager's list, and the loop ends only because AddPlace makes
    // that list longer.
    while (CountOf(places) < count) {
        AddPlace();
    }
    SetTemplateCount(count);
    size_t index = 0;
    for (CHyperloopMenuRewardsTemplate* slot : ActiveTemplates()) {
        slot->SetPosition(*places.at(index));
        if (index < materials.size()) {
            // The first material stays a question mark until nothing is missing from the order.
            const bool isHidden = index == 0 && ParentMenu->GetRequirementsNotMet() > 0;
            slot->SetMaterial(materials[index], animateIcons, isHidden, initialOpening);
        } else {
            // Reached only when there is a currency, since the count has room for one more slot
            // just in that case.
            slot->SetCurrency(currencies.front(), animateIcons, initialOpening);
        }
        ++index;
    }
}

CPlayerDataHyperloopManager::CRewardsParticleSource CHyperloopMenuRewards::GetRewardsParticleSource() const {
    CPlayerDataHyperloopManager::CRewardsParticleSource sources;
    for (const CHyperloopMenuRewardsTemplate* slot : ActiveTemplates()) {
        if (slot->HasMaterialReward()) {
            // Hands out the rectangles of the slots themselves, so the particles start where each
            // reward is shown.
            sources.AddMaterialsParticles(slot->MaterialData().Id, &slot->GetRectTransform());
        } else {
            sources.SetCurrencyParticles(&slot->GetRectTransform());
        }
    }
    return sources;
}

} // namespace tramvik
