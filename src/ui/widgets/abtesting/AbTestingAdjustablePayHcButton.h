#pragma once

#include "ui/widgets/abtesting/AbTestingAdjustable.h"

namespace tramvik {

class CPriceButton;
class CUiHardCurrencyConfirmOverlay;

struct CAbTestState {
    std::string AbTestValue;
};

/// Buys one missing unit for hard currency, with a second tap. It exists only in some variants of its test.
class CAbTestingAdjustablePayHcButton final : public CAbTestingAdjustable<CAbTestState>,
                                              public IMenuPartOpenStart,
                                              public IMenuPartCloseStart {
public:
    using CAbTestingAdjustable::CAbTestingAdjustable;
    static CAbTestingAdjustablePayHcButton& Build(GameObject& root);

    /// `onFailed` gets the price that the player could not pay.
    void Init(Action<> onSuccess, Action<int> onFailed);
    void SetBuyData(int price);
    void DisableButton();
    bool TrySetVariant() override;
    RectTransform& RectTransformBuyButton() const;

    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override;

private:
    void DoPayWithHc();

    Ref<CPriceButton> payWithHcButton;
    Ref<CUiHardCurrencyConfirmOverlay> confirmOverlay;
    Action<> onBuySuccess;
    Action<int> onBuyFailed;
};

} // namespace tramvik
