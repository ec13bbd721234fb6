#pragma once

#include "platform/canvas/controls/Slider.h"
#include "protocol/ids/ContractType.h"
#include "ui/tags/UiNameTagBase.h"

namespace tramvik {

class CPlayerDataContractDecorator;
class CTweener;
class CUiNameTagText;
class CanvasGroup;
class Image;
class CUiNameTagItemBase;

/// Over a contract's site: the customer, what has been carried, and the button that collects the reward.
class CUiNameTagContract : public CUiNameTagBaseText {
public:
    static CUiNameTagContract& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::Contract; }
    void UpdateElement() override;
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;

    void Pulse();

protected:
    void BuildView();
    virtual void OnContractStateChanged(ENameTagContractState state) { contractState = state; }

    ENameTagContractState contractState = ENameTagContractState::None;
    std::string contractId;
    Ref<GameObject> progress;

private:
    enum class EContractTextState { None, MaterialAmount, RemainingTime };

    static constexpr float FadeTime = 0.3f;
    static constexpr float SliderSpeed = 1;

    void ShowCustomer(const CPlayerDataContractDecorator& contract);
    void ShowMaterialAmount();
    void UpdateRemainingTime();
    void OnContractDone(bool isClaimActive);
    void SetNewState(bool isNew);
    void StartJumping();
    void StopJumping();

    Ref<CUiNameTagItemBase> contractItemBase;
    Ref<CUiNameTagText> contractText;
    Ref<Slider> slider;
    Ref<CanvasGroup> claimCanvasGroup;
    Ref<CTweener> claimTween;
    Ref<CanvasGroup> newCanvasGroup;
    Ref<RectTransform> pulsed;
    std::vector<Ref<Image>> backgrounds;
    std::map<EContractType, Ref<GameObject>> decorations;
    std::vector<CUiNameTagAnimationTween> jumpingParts;

    EContractTextState contractTextState = EContractTextState::None;
    Tween newAnimationSequence;
    Tween newFadeTween;
    Tween claimButtonTween;
    int carriedMaterial = 0;
    int requiredMaterial = 0;
    float targetProgress = 0;
    float currentProgress = 0;
    std::int64_t completionTime = 0;
    std::int64_t remainingTimeCached = 0;
    bool claimButtonState = false;
    bool newState = false;
};

} // namespace tramvik
